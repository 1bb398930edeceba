// Scanning a scene for walkable ground.
#include "engine/world/grid_generate.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Scans scenes built of boxes and checks which cells are blocked and which height counts as
// ground. AddBox places a collider on a layer, and Row shows one line of the result along x, with
// '#' for blocked cells. The scanner keeps its settings, so a change holds for the later scans of
// a test.
class GridGenerateTest : public testing::Test {
protected:
  ~GridGenerateTest() override { DestroySingleInstances(); }
  static SceneObject* AddBox(Vector3 center, Vector3 size, int layer) {
    SceneObject* object = SceneObject::Create("box");
    object->SetLayer(layer);
    object->SetPosition(center);
    object->AddComponent<WorldBoxCollider>()->SetSize(size);
    return object;
  }
  static std::string Row(const GridGenerate::Result& result, int32_t z) {
    std::string row;
    for (int32_t x = 0; x < result.width; x++)
      row += result.blocks[static_cast<size_t>(x + z * result.width)] ? '#' : '.';
    return row;
  }
  GridGenerate m_scan;
};

} // namespace

TEST_F(GridGenerateTest, GroundEndsOneCellBeforeItsEdgeUnlessItIsMarked) {
  SceneObject* ground = AddBox({5, 1, 5}, {10, 2, 10}, 31);
  const GridGenerate::Result safe = m_scan.Scan(10, 10, 0.5f);
  EXPECT_EQ(safe.width, 20);
  // Heights are taken at whole units, both ends included, while 10 / 0.5 gives 20 cells a side.
  EXPECT_EQ(safe.heights.size(), 11u * 11);
  EXPECT_EQ(safe.heights[5 * 11 + 5], 2);
  EXPECT_EQ(Row(safe, 0), "####################");
  EXPECT_EQ(Row(safe, 1), "#..................#");
  ground->SetTag("CanWalkingNav");
  EXPECT_EQ(Row(m_scan.Scan(10, 10, 0.5f), 0), "....................");
  m_scan.erodeIterations = 2;
  // Two rounds take two cells from each side, although the ground is still marked.
  EXPECT_EQ(Row(m_scan.Scan(10, 10, 0.5f), 3), "##................##");
  EXPECT_EQ(Row(m_scan.Scan(10, 10, 2), 0), "#####") << "too coarse";
}

TEST_F(GridGenerateTest, OfTwoFloorsTheLowestWithRoomAboveItCounts) {
  m_scan.collision.collisionMode = eCM_DownUp;
  AddBox({5, 0, 5}, {20, 0.2f, 20}, 8);
  SceneObject* upper = AddBox({5, 1.6f, 5}, {20, 0.2f, 20}, 8);
  const auto height = [&] { return m_scan.collision.CheckHeight({5, 0, 5}).point.y; };
  // The gap between the slabs is 0.2 to 1.5 at most, too low to stand in, so the upper top at 1.7
  // counts. Raised to 3.1, it leaves room and the lower top at 0.1 wins.
  EXPECT_NEAR(height(), 1.7f, 0.01f);
  upper->SetPosition({5, 3.1f, 5});
  EXPECT_NEAR(height(), 0.1f, 0.01f);
  upper->SetLayer(13);
  EXPECT_TRUE(m_scan.collision.CheckHeight({5, 0, 5}).walkable);
  upper->SetPosition({5, 1, 5});
  EXPECT_FALSE(m_scan.collision.CheckHeight({5, 0, 5}).walkable) << "an obstacle lies on the ground";
}
