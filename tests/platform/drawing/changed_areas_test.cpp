// Which parts of a picture are painted anew, and what is drawn there.
#include "platform/drawing/changed_areas.h"
#include "platform/drawing/lamplight.h"
#include "platform/drawing/scene_look.h"
#include "platform/single_instance.h"
#include "platform/texture.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

using namespace orvane;

static std::shared_ptr<const Mesh> Floor(Vector3 low, Vector3 high) {
  auto mesh = std::make_shared<Mesh>();
  for (const Vector3 corner : {low, Vector3{low.x, low.y, high.z}, high, Vector3{high.x, low.y, low.z}})
    mesh->vertices.push_back({.position = corner});
  return mesh;
}

// The world bends away, so the corners of a cave's floor stand lower on the picture than its middle.
TEST(ChangedAreasTest, FloorLiesBelowWhoMovesInItsMiddle) {
  ScenePicture picture;
  picture.eye = {.position = {0, 18, -12}, .fieldOfView = 44, .bend = 0.02f};
  picture.eye.axes = {.right = {1, 0, 0}, .up = {0, 0.555f, 0.832f}, .ahead = {0, -0.832f, 0.555f}};
  picture.pieces = {{.mesh = Floor({-35, 0, -8}, {35, 0, 62}), .object = 1},
                    {.mesh = Floor({-0.4f, 0, 3}, {0.4f, 1.8f, 3.4f}), .object = 2}};
  ChangedAreas changed;
  changed.Find(picture, 540, 960);
  picture.pieces[1].pigment = {1, 0, 0, 1};
  const auto areas = changed.Find(picture, 540, 960);
  ASSERT_EQ(areas.size(), 1u);
  EXPECT_LT(areas[0].Size(), 540 * 960 / 4);
  EXPECT_TRUE(changed.IsIn(areas[0], picture.pieces[0]));
}

TEST(ChangedAreasTest, WhatRestsIsStillUntilItMovesOrTheLightChanges) {
  ScenePicture picture;
  picture.eye = {.position = {0, 18, -12}, .fieldOfView = 44};
  picture.pieces = {{.mesh = Floor({-1, 0, -1}, {1, 0, 1}), .object = 1},
                    {.mesh = Floor({3, 0, -1}, {4, 1, 1}), .object = 2}};
  const std::function<void()> changes[] = {
      [&] {
        picture.pieces[0].place = Matrix::Of({1, 0, 0}, {}, {1, 1, 1});
      },
      [&] { picture.eye.position.x = 1; },
      [&] { picture.night = true; },
      [&] { picture.lamplight = std::make_shared<const Lamplight>(); },
      [] { SceneLook::GetInstance().groundLight = "evening"; },
      [] { SetTexture("evening", "another image"); },
  };
  ChangedAreas changed;
  for (const auto& change : changes) {
    for (int i = 0; i < 12; i++) {
      changed.Find(picture, 540, 960);
      picture.pieces[1].pigment.r += 0.01f;
    }
    const size_t look = changed.StillLook();
    EXPECT_NE(look, 0u);
    EXPECT_TRUE(changed.IsStill(picture.pieces[0]));
    EXPECT_FALSE(changed.IsStill(picture.pieces[1]));
    change();
    changed.Find(picture, 540, 960);
    EXPECT_NE(changed.StillLook(), look) << "after change " << &change - changes;
    EXPECT_FALSE(changed.IsStill(picture.pieces[0]));
  }
  DestroySingleInstances();
}
