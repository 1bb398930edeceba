// Navigation meshes, ways over them, and agents that walk by themselves.
#include "platform/clock.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// 40 × 40 units of gently bent ground with a long wall across, open at its far end, and a high block.
class NavigationTest : public testing::Test {
protected:
  NavigationTest() {
    Clock::GetInstance().SetManual();
    std::vector<float> heights(41 * 41);
    for (size_t i = 0; i < heights.size(); i++) heights[i] = static_cast<float>(i % 41) * 0.05f;
    SceneObject* ground = SceneObject::Create("ground", m_scene);
    ground->SetLayer(30);
    ground->AddComponent<MeshCollider>()->SetMesh(CollisionMesh::FromHeights(heights, 41, 41));
    AddBox({20, 1, 15}, {1, 6, 30});
    AddBox({8, 1, 34}, {6, 8, 6});
  }
  ~NavigationTest() override { DestroySingleInstances(); }

  void AddBox(Vector3 center, Vector3 size) {
    SceneObject* object = SceneObject::Create("box", m_scene);
    object->SetPosition(center);
    object->AddComponent<WorldBoxCollider>()->SetSize(size);
  }
  static NavAgent* AddAgent(Vector3 place) {
    SceneObject* object = SceneObject::Create("agent");
    object->SetPosition(place);
    return object->AddComponent<NavAgent>();
  }
  static void Pass(float seconds, int frames) {
    for (int i = 0; i < frames; i++) {
      Clock::GetInstance().StartFrame(seconds / static_cast<float>(frames));
      Scene::GetInstance().StepFrame();
      Scene::GetInstance().EndFrame();
      Clock::GetInstance().EndFrame();
    }
  }

  SceneObject* m_scene = SceneObject::Create("scene");
};

} // namespace

TEST_F(NavigationTest, WaysLeadAroundWhatStandsInThem) {
  Navigation& navigation = Navigation::GetInstance();
  EXPECT_FALSE(navigation.Nearest({1, 0, 1}));
  const std::string file = BuildNavMesh(CollectNavGround(*m_scene, 1u << 30));
  const int32_t mesh = navigation.Add(file);
  ASSERT_TRUE(navigation.Valid(mesh));

  const NavPath around = navigation.FindPath({10, 0, 5}, {30, 0, 5}); // at height 0, where callers do not know it
  EXPECT_TRUE(around.complete);
  EXPECT_GT(around.Length(), 50);
  EXPECT_LT(around.Length(), 60);
  EXPECT_NEAR(navigation.FindPath({2, 0, 5}, {15, 0, 5}).Length(), 13, 0.2f);

  const auto beside = navigation.Nearest({8, 10, 33}); // nobody gets onto the block
  ASSERT_TRUE(beside);
  EXPECT_LT(beside->y, 2);
  EXPECT_GT(std::max(std::fabs(beside->x - 8), std::fabs(beside->z - 34)), 3.2f);
  EXPECT_FALSE(navigation.Nearest({500, 0, 500}));
  EXPECT_FALSE(navigation.Nearest({std::nanf(""), 0, 0}));

  navigation.Remove(mesh);
  EXPECT_FALSE(navigation.Valid(mesh));
  EXPECT_TRUE(navigation.FindPath({2, 0, 5}, {15, 0, 5}).corners.empty());
}

TEST_F(NavigationTest, OnlyTheLargestFloorMayBeSmall) {
  const auto floor = [](float x, float side) { return Triangle{{x, 0, 0}, {x, 0, 2 * side}, {x + 2 * side, 0, 0}}; };
  const int32_t mesh = Navigation::GetInstance().Add(BuildNavMesh({{floor(0, 2), floor(10, 4), floor(30, 2)}, {}}));
  ASSERT_TRUE(Navigation::GetInstance().Valid(mesh));
  for (const float x : {1.f, 12.f, 31.f})
    EXPECT_EQ(Navigation::GetInstance().Nearest({x, 0, 1}, 1).has_value(), x == 12) << x;
}

TEST_F(NavigationTest, DamagedDataIsRefused) {
  LogCapture log;
  std::string file = BuildNavMesh(CollectNavGround(*m_scene, 1u << 30));
  for (size_t at : {size_t(0), size_t(20), file.size() / 2, file.size() - 1}) {
    std::string damaged = file;
    damaged[at] = static_cast<char>(damaged[at] ^ 4);
    EXPECT_EQ(Navigation::GetInstance().Add(damaged), 0) << at;
  }
  EXPECT_EQ(Navigation::GetInstance().Add(std::string_view(file).substr(0, file.size() / 2)), 0);
  EXPECT_EQ(Navigation::GetInstance().Add(""), 0);
  EXPECT_EQ(BuildNavMesh({}), "");
}

TEST_F(NavigationTest, AnAgentWalksTurnsAndArrives) {
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_scene, 1u << 30)));
  NavAgent* agent = AddAgent({10, 5, 5});
  ASSERT_TRUE(agent->Warp({10, 0, 5}));
  EXPECT_NEAR(agent->Object().Position().y, 0.5f, 0.01f);
  EXPECT_TRUE(agent->OnMesh());
  EXPECT_FALSE(agent->Warp({300, 0, 5}));
  agent->m_speed = 5;
  ASSERT_TRUE(agent->SetDestination({15, 0, 5}));
  EXPECT_NEAR(agent->RemainingDistance(), 5, 0.1f);
  Pass(0.5f, 10);
  EXPECT_NEAR(agent->Object().Position().x, 12.5f, 0.05f);
  EXPECT_NEAR(agent->Object().Rotation().Euler().y, 90, 0.5f);
  EXPECT_NEAR(agent->Object().Position().y, 0.625f, 0.01f);
  agent->Stop();
  Pass(0.5f, 10);
  EXPECT_NEAR(agent->Object().Position().x, 12.5f, 0.05f);
  EXPECT_TRUE(agent->HasPath());
  agent->Resume();
  Pass(0.6f, 3);
  EXPECT_NEAR(agent->Object().Position().x, 15, 0.05f);
  EXPECT_FALSE(agent->HasPath());
  EXPECT_EQ(agent->RemainingDistance(), 0);

  agent->SetDestination({30, 0, 5}); // around the wall, in long frames
  Pass(20, 30);
  EXPECT_NEAR(agent->Object().Position().x, 30, 0.1f);
  agent->Move({30, 0, 0}); // as far as the mesh goes
  EXPECT_NEAR(agent->Object().Position().x, 39.7f, 0.3f);
}

TEST_F(NavigationTest, ACrowdThatStartsAtOnceFindsItsWaysWithinAFewFrames) {
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_scene, 1u << 30)));
  std::vector<NavAgent*> crowd;
  for (int i = 0; i < 50; i++)
    crowd.push_back(AddAgent({static_cast<float>(i % 10) + 2, 0, static_cast<float>(i / 10) + 2}));
  int waiting = 0;
  for (NavAgent* agent : crowd) {
    EXPECT_TRUE(agent->SetDestination({35, 0, 35}));
    waiting += agent->PathPending();
  }
  EXPECT_EQ(waiting, 30);
  Pass(0.1f, 3);
  for (const NavAgent* agent : crowd) EXPECT_TRUE(agent->HasPath());
  Pass(30, 100);
  for (const NavAgent* agent : crowd) EXPECT_LT((agent->Object().Position() - Vector3{35, 1.75f, 35}).Length(), 0.2f);
}
