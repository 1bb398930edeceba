// What cameras see and renderers show, by numbers and by the pixels of pictures.
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/graphics_context.h"
#include "platform/drawing/light.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/drawing/scene_look.h"
#include "platform/drawing/scene_picture.h"
#include "platform/drawing/sky_box_helper.h"
#include "platform/drawing/world.h"
#include "platform/face.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/painter.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/texture.h"
#include "tests/support/temp_folders.h"

#include <gmock/gmock.h>

#include <functional>

using namespace orvane;
using testing::ElementsAre;

namespace {

// A square of two paces that looks towards -z.
Mesh Sign(const std::string& bone = "") {
  Mesh mesh;
  for (const Vector2 corner : {Vector2{-1, -1}, {-1, 1}, {1, 1}, {1, -1}})
    mesh.vertices.push_back({.position = {corner.x, corner.y, 0}, .normal = {0, 0, -1}, .color = {160, 20, 20, 0}});
  mesh.indices = {0, 1, 2, 0, 2, 3};
  mesh.parts = {{0, 6}};
  if (!bone.empty()) mesh.bones = {{bone, {}, {}}};
  mesh.UpdateBounds();
  return mesh;
}

class WorldTest : public testing::Test {
protected:
  ~WorldTest() override {
    for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
    Scene::GetInstance().EndFrame();
    DestroySingleInstances();
  }

  Camera& AddCamera(Vector3 position, Vector3 degrees) {
    SceneObject* object = SceneObject::Create("camera");
    object->SetPosition(position);
    object->SetRotation(Quaternion::FromEuler(degrees));
    Camera::SetScreen({180, 320});
    return *object->AddComponent<Camera>();
  }
  template <class T> T& AddSign(Vector3 position, const std::string& bone = "") {
    SceneObject* object = SceneObject::Create("sign");
    object->SetPosition(position);
    T* renderer = object->AddComponent<T>();
    renderer->SetMesh(std::make_shared<const Mesh>(Sign(bone)));
    return *renderer;
  }
  static bool Red(const Picture& picture, Vector2 at) { // pixels, y down
    const uint32_t pixel =
        picture.pixels.at(static_cast<size_t>(at.y) * static_cast<size_t>(picture.width) + static_cast<size_t>(at.x));
    return (pixel >> 16 & 0xFF) > (pixel & 0xFF) * 2 + 20;
  }
  // Two shades of each colour, with red and blue exchanged.
  static std::string BlueForRed() {
    Picture strip{4, 2, std::vector<uint32_t>(8)};
    for (uint32_t i = 0; i < 8; i++) {
      const uint32_t red = i % 2, blue = i / 2 % 2, green = i / 4;
      strip.pixels[i] = 0xFF000000 | blue * 0xFF0000 | green * 0xFF00 | red * 0xFF;
    }
    SavePng(strip, TemporaryFolder().Path("strip.png"));
    return TemporaryFolder().Read("strip.png").value_or("");
  }
  static Picture DrawWorldNow() {
    DrawList list;
    DrawWorld({180, 320}, list);
    return OpenHeadless(180, 320)->Capture(list);
  }

  TempFolders m_folders;
};

} // namespace

TEST_F(WorldTest, ThePlaceOfAThingOnTheScreenLeadsBackToIt) {
  const Camera& camera = AddCamera({3, 17, -20}, {45, 10, 0});
  for (const Vector3 thing : {Vector3{4, 0, -5}, {2, 1, 9}, {-9, 0.5f, 24}}) { // the last ones are drawn lower
    const Vector3 seen = camera.WorldToScreen(thing);
    EXPECT_GT(seen.z, 0);
    const std::vector<Vector3> way = camera.WayInto({seen.x, seen.y});
    float nearest = 100;
    for (size_t i = 0; i + 1 < way.size(); i++)
      for (float part = 0; part <= 1; part += 0.01f)
        nearest = std::min(nearest, (Lerp(way[i], way[i + 1], part) - thing).Length());
    EXPECT_LT(nearest, 0.15f);
  }
  EXPECT_LT(camera.WorldToScreen({3, 17, -60}).z, 0);
}

TEST_F(WorldTest, AThingIsInViewWhenItIsDrawnThere) {
  const Camera& camera = AddCamera({0, 17, 0}, {45, 0, 0});
  const auto sees = [&](Vector3 place) { return Camera::Touches(camera.FrustumPlanes(), {place, {1, 1, 1}}); };
  EXPECT_TRUE(sees({0, 0, 17}));
  EXPECT_TRUE(sees({0, 0, 50})); // the ground that falls away brings it into the picture
  EXPECT_FALSE(sees({0, 0, -5}));
  EXPECT_FALSE(sees({40, 0, 17}));
  EXPECT_FALSE(sees({0, 0, 500}));
}

TEST_F(WorldTest, DrawsAThingWhereTheCameraSaysItIs) {
  const Camera& camera = AddCamera({0, 12, -12}, {45, 0, 0});
  AddSign<MeshRenderer>({1, 0, 2});
  const Vector3 seen = camera.WorldToScreen({1, 0, 2});
  const Picture picture = DrawWorldNow();
  EXPECT_TRUE(Red(picture, {seen.x, 320 - seen.y}));
  EXPECT_FALSE(Red(picture, {180 - seen.x, 320 - seen.y}));
}

TEST_F(WorldTest, AStripOfColoursTakesThePlaceOfAllOthers) {
  AddCamera({0, 0, -12}, {});
  AddSign<MeshRenderer>({});
  ASSERT_TRUE(Red(DrawWorldNow(), {90, 160}));
  SetTexture("swapped", BlueForRed());
  SceneLook::GetInstance().grading = "swapped";
  EXPECT_FALSE(Red(DrawWorldNow(), {90, 160}));
  SceneLook::GetInstance().grading = "none";
  EXPECT_TRUE(Red(DrawWorldNow(), {90, 160}));
}

TEST_F(WorldTest, BonesTakeTheMeshAlong) {
  AddCamera({0, 0, -12}, {});
  SkinnedRenderer& figure = AddSign<SkinnedRenderer>({}, "hand");
  SceneObject* hand = SceneObject::Create("hand", &figure.Object());
  hand->SetLocalPosition({2.5f, 0, 0});
  Picture picture = DrawWorldNow();
  EXPECT_FALSE(Red(picture, {90, 160}));
  EXPECT_TRUE(Red(picture, {170, 160}));

  SceneObject* copy = SceneObject::Instantiate(figure.Object());
  EXPECT_EQ(copy->GetComponent<SkinnedRenderer>()->Bones().front(), copy->Child("hand"));
}

TEST_F(WorldTest, FiguresOfWindowsStandThereAndNotInTheWorld) {
  AddCamera({0, 0, -12}, {});
  SceneObject* window = SceneObject::Create("window");
  MeshRenderer& sign = AddSign<MeshRenderer>({});
  sign.Object().SetParent(window);
  sign.Object().SetLocalPosition({100, 50, 0});
  sign.Object().SetLocalScale({20, 20, 20});
  window->SetLayerBelow(20);
  EXPECT_FALSE(Red(DrawWorldNow(), {90, 160}));

  // A frame of 100 pixels about the figure, two pixels for one unit of the window, over white.
  const Rect frame{40, 60, 100, 100};
  const Picture picture = OpenHeadless(180, 320)->Capture(
      {{.rect = {0, 0, 180, 320}},
       {.kind = DrawCommand::Scene, .rect = frame, .size = 2, .scene = window, .sceneMiddle = {100, 50}}});
  EXPECT_TRUE(Red(picture, {90, 110}));
  EXPECT_TRUE(Red(picture, {55, 110}));
  EXPECT_EQ(picture.pixels[65 * 180 + 45], 0xFFFFFFFF);
}

TEST_F(WorldTest, TheHeroAndWhoIsMarkedAreSeenThroughAWall) {
  AddCamera({0, 0, -12}, {});
  MeshRenderer& hidden = AddSign<MeshRenderer>({0, 0, 4});
  MeshRenderer& wall = AddSign<MeshRenderer>({0, 0, 0});
  wall.Object().SetLocalScale({3, 3, 1});
  wall.SetSharedMaterial(
      std::make_shared<Material>(Material{.colors = {{"_Color", {0.3f, 2, 2, 1}}}})); // no longer red
  ASSERT_FALSE(Red(DrawWorldNow(), {90, 160}));
  hidden.SetSharedMaterial(
      std::make_shared<Material>(Material{.name = "XRay", .colors = {{"_XRayColor", {1, 0, 0, 1}}}}));
  const Picture picture = DrawWorldNow();
  EXPECT_TRUE(Red(picture, {90, 160}));
  EXPECT_FALSE(Red(picture, {140, 160})) << "the wall beside it";

  hidden.SetSharedMaterials({});
  ASSERT_FALSE(Red(DrawWorldNow(), {90, 160}));
  hidden.Object().SetLayer(16);
  EXPECT_TRUE(Red(DrawWorldNow(), {90, 160}));
}

TEST_F(WorldTest, WhatStandsBeforeTheHeroGrowsThin) {
  constexpr int kHeroLayer = 16;
  const Camera& camera = AddCamera({0, 12, -12}, {45, 0, 0});
  AddSign<SkinnedRenderer>({0, 0, 0}).Object().SetLayer(kHeroLayer);
  AddSign<MeshRenderer>({0, 3, -2});     // a crown between the camera and him
  AddSign<MeshRenderer>({4, 3, -2});     // beside
  AddSign<MeshRenderer>({0, 3, 2});      // behind
  AddSign<MeshRenderer>({0, -0.4f, -2}); // he looks over it
  const auto thin = [&](double seconds) {
    Clock& clock = Clock::GetInstance();
    clock.SetManual();
    clock.StartFrame(seconds);
    std::vector<bool> things;
    for (const ScenePicture::Piece& piece : GatherWorld(camera).pieces) things.push_back(piece.seenThrough > 0.5f);
    clock.EndFrame();
    return things;
  };
  EXPECT_THAT(thin(0.02), ElementsAre(false, false, false, false, false)) << "not at once";
  EXPECT_THAT(thin(0.5), ElementsAre(false, true, false, false, false));
}

TEST_F(WorldTest, APictureThatFollowsAnotherLooksAsIfPaintedWhole) {
  const std::unique_ptr<GraphicsContext> graphics = OpenGraphicsWithoutDisplay();
  Painter kept;
  const auto draw = [](Painter& painter) {
    DrawList list;
    DrawWorld({180, 320}, list);
    return painter.Capture(list, 180, 320, true).pixels;
  };
  SceneObject& eye = AddCamera({0, 0, -20}, {}).Object();
  SceneObject &goes = AddSign<MeshRenderer>({-2, 3, 0}).Object(), &walks = AddSign<MeshRenderer>({0, 0, 0}).Object();
  MeshRenderer& bends = AddSign<SkinnedRenderer>({1, -4, 3}, "bone");
  SceneObject* bone = SceneObject::Create("bone", &bends.Object());
  const std::function<void()> changes[] = {
      [] {},
      [&] {
        walks.SetPosition({1, 0.5f, -2});
      },
      [&] {
        bone->SetLocalPosition({0, 2, 0});
      },
      [&] { goes.SetActive(false); },
      [&] {
        bends.SetTouch({.color = {0, 0, 1, 1}});
      },
      [&] {
        AddSign<MeshRenderer>({-2, -5, 1});
      },
      [&] {
        eye.SetPosition({1, 0, -18});
      },
  };
  for (const auto& change : changes) {
    for (int picture = 0; picture < 12; picture++) draw(kept); // until it keeps what stands still
    change();
    Painter fresh;
    const auto whole = draw(fresh), followed = draw(kept);
    EXPECT_EQ(whole, followed) << "after change " << &change - changes;
  }
}

TEST_F(WorldTest, AnOwnMaterialIsACopyThatLeavesTheSharedOneAlone) {
  MeshRenderer& one = AddSign<MeshRenderer>({});
  const auto shared = std::make_shared<Material>(Material{.name = "wood"});
  one.SetSharedMaterials({shared});
  const std::shared_ptr<Material> own = one.OwnMaterial();
  EXPECT_NE(own, shared);
  EXPECT_EQ(own->name, "wood");
  EXPECT_EQ(one.OwnMaterial(), own);
  one.SetSharedMaterial(shared);
  EXPECT_NE(one.OwnMaterial(), shared);
}

namespace {
class Watcher : public Component, public SeenWatcher {
public:
  int seen = 0;
  void OnWillBeDrawn() override { seen++; }
};
} // namespace

TEST_F(WorldTest, WatchersHearWhenTheirRendererIsInViewAlsoWithoutAPicture) {
  AddCamera({0, 0, -12}, {});
  Watcher* inView = AddSign<MeshRenderer>({}).Object().AddComponent<Watcher>();
  Watcher* behind = AddSign<MeshRenderer>({0, 0, -40}).Object().AddComponent<Watcher>();
  Watcher* alone = SceneObject::Create("alone")->AddComponent<Watcher>();
  DrawList list;
  DrawWorld({180, 320}, list);
  EXPECT_THAT((std::vector{inView->seen, behind->seen, alone->seen}), ElementsAre(1, 0, 0));
}

TEST_F(WorldTest, AFigureInAWindowIsSeenAlsoWhereThereIsNoWorld) {
  constexpr int kLayerOfWindows = 5;
  AddCamera({0, 0, -12}, {});
  SceneObject& figure = AddSign<MeshRenderer>({0, 0, -40}).Object();
  const Watcher* watcher = figure.AddComponent<Watcher>();
  figure.SetLayerBelow(kLayerOfWindows);
  DrawList list;
  DrawWorld({180, 320}, list);
  EXPECT_TRUE(list.empty());
  EXPECT_EQ(watcher->seen, 1) << "otherwise he would not breathe there";
}

TEST_F(WorldTest, TheSkyIsSeenBehindTheEndOfTheScene) {
  Camera& camera = AddCamera({0, 0, -12}, {});
  camera.SetFar(60);
  SceneLook& look = SceneLook::GetInstance();
  look.fog = true, look.fogStart = 900, look.fogEnd = 1000;
  Mesh dome = Sign();
  dome.vertices.push_back({.position = {0, 0, -3}}); // it lies around the camera
  dome.UpdateBounds();
  MeshRenderer& sky = AddSign<MeshRenderer>({0, 0, 500});
  sky.SetMesh(std::make_shared<const Mesh>(dome));
  sky.Object().SetLocalScale({200, 200, 200});
  EXPECT_FALSE(Red(DrawWorldNow(), {90, 160}));
  sky.Object().AddComponent<SkyBoxHelper>();
  EXPECT_TRUE(Red(DrawWorldNow(), {90, 160}));
  EXPECT_EQ(camera.Far(), 60);
}

TEST_F(WorldTest, GroundHasAHeightWhereItLies) {
  Mesh mesh;
  for (const Vector3 corner : {Vector3{0, 0, 0}, {0, 2, 4}, {4, 0, 0}})
    mesh.vertices.push_back({.position = corner, .surface = Surface::Ground});
  mesh.indices = {0, 1, 2};
  mesh.UpdateBounds();
  EXPECT_NEAR(mesh.GroundHeight(1, 2).value_or(-1), 1, 1e-4);
  EXPECT_FALSE(mesh.GroundHeight(3, 3)); // within the box around it
}
