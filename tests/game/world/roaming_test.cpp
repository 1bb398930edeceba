// A walk through a map by keys, and the camera that flies along a line of places.
#include "game/world/roaming/roaming.h"
#include "platform/drawing/camera.h"
#include "platform/input.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "tests/support/world_test.h"

using namespace orvane;

class RoamingTest : public WorldTest {
protected:
  RoamingTest() {
    StandOn(0);
    const Vector3 a{-50, 0, -50}, b{-50, 0, 50}, c{50, 0, 50}, d{50, 0, -50};
    Navigation::GetInstance().Add(BuildNavMesh({{{a, b, c}, {a, c, d}}, {}}));
    SceneObject* camera = SceneObject::Create("camera");
    camera->SetTag("MainCamera");
    camera->AddComponent<Camera>();
    m_walker = SceneObject::Create("walker");
    m_walker->AddComponent<NavAgent>();
  }
  void Hold(Key key, int frames) {
    Input::GetInstance().FeedKey(key, true);
    for (int i = 0; i <= frames; i++) {
      if (i == frames) Input::GetInstance().FeedKey(key, false);
      Input::GetInstance().StartFrame();
      Frame(0.05);
    }
  }
  SceneObject* m_walker;
};

TEST_F(RoamingTest, KeysSteerHimAndLettingGoStopsHim) {
  m_walker->AddComponent<AloneRoamMainPlayerAI>();
  Hold(Key::W, 20);
  const Vector3 ahead = m_walker->Position();
  EXPECT_TRUE(ahead.z > 2 && std::abs(ahead.x) < 0.2f);
  for (int i = 0; i < 10; i++) Frame(0.05);
  EXPECT_LT((m_walker->Position() - ahead).Length(), 0.3f);
  Hold(Key::A, 20);
  EXPECT_LT(m_walker->Position().x, -2);
}

TEST_F(RoamingTest, HeWalksToAMark) {
  auto* roaming = m_walker->AddComponent<AloneRoamMainPlayerAI>();
  roaming->GoToMark({4, 0, 3});
  EXPECT_FALSE(roaming->IsArriveMapMark());
  ASSERT_TRUE(FramesUntil([&] { return roaming->IsArriveMapMark(); }));
  EXPECT_LT((m_walker->Position() - Vector3{4, 0, 3}).Length(), 0.5f);
}

TEST_F(RoamingTest, TheCameraFliesFromPlaceToPlace) {
  SceneObject* places = SceneObject::Create("places");
  SceneObject::Create("second", places)->SetPosition({0, 0, 60});
  places->AddComponent<WaypointCam>();
  SceneObject* camera = SceneObject::Create("flying");
  camera->SetPosition({0, 0, -40});
  auto* flight = camera->AddComponent<FlyCam>();
  EXPECT_TRUE(FramesUntil([&] { return flight->currentWaypoint == 1; }));
  EXPECT_TRUE(FramesUntil([&] { return flight->currentWaypoint == 0; })) << "round again";
}
