// Meshes and motions on their way through files, whole and damaged.
#include "platform/animation/motion.h"
#include "platform/drawing/mesh.h"

#include <gtest/gtest.h>

#include <random>

using namespace orvane;

static Mesh TriangleMesh() {
  Mesh mesh;
  mesh.vertices.resize(3);
  mesh.vertices[1].position = {0, 2, 0};
  mesh.vertices[2].position = {4, 0, -1};
  mesh.vertices[2].bones = {1, 0, 0, 0};
  mesh.indices = {0, 1, 2};
  mesh.parts = {{0, 3}};
  mesh.bones = {{"Root_node", {}, {}}, {"Bip001", {0, 0.94f, 0}, Quaternion::FromYaw(30)}};
  mesh.UpdateBounds();
  return mesh;
}

static MotionSet Nod() {
  Motion nod{"nod", 0.5f, true, {{"Head", {{}, Quaternion::FromYaw(90)}, {}}}, {{0.25f, "HitPoint", "a|1"}}};
  return {nod};
}

TEST(ModelFiles, ComeBackAsTheyWereWritten) {
  const auto mesh = ReadMesh(WriteMesh(TriangleMesh()));
  ASSERT_TRUE(mesh);
  EXPECT_EQ(mesh->vertices[2].position, (Vector3{4, 0, -1}));
  EXPECT_EQ(mesh->bones[1].name, "Bip001");
  EXPECT_EQ(mesh->bounds, (Bounds{{2, 1, -0.5f}, {4, 2, 1}}));

  const auto motions = ReadMotions(WriteMotions(Nod()));
  ASSERT_TRUE(motions);
  EXPECT_TRUE(motions->front().loops);
  EXPECT_EQ(motions->front().events[0].argument, "a|1");
  EXPECT_NEAR(motions->front().tracks[0].rotations[1].Euler().y, 90, 0.02);
}

// Whoever uses what was read trusts its indices.
TEST(ModelFiles, DamageGivesNoneOrSomethingUsable) {
  std::mt19937 random(7);
  for (int round = 0; round < 20000; round++) {
    std::string mesh = WriteMesh(TriangleMesh()), motions = WriteMotions(Nod());
    for (std::string* file : {&mesh, &motions}) {
      (*file)[random() % file->size()] = static_cast<char>(random());
      if (round % 3 == 0) file->resize(random() % file->size());
    }
    if (const auto read = ReadMesh(mesh)) {
      for (uint32_t index : read->indices) ASSERT_LT(index, read->vertices.size());
    }
    if (const auto read = ReadMotions(motions)) {
      for (const Motion& motion : *read)
        for (const Motion::Track& track : motion.tracks) ASSERT_EQ(track.rotations.size(), motion.Frames());
    }
  }
}
