// A walk through a map by keys, and the cameras for it.
#include "game/world/camera/game_main_camera.h"
#include "game/world/roaming/roam_cameras.h"
#include "game/world/roaming/roaming.h"
#include "platform/drawing/camera.h"
#include "platform/input.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "platform/object_template.h"
#include "platform/ui/ui_root.h"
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
  Frame();
  const Quaternion view = Camera::Main()->Object().Rotation();
  Hold(Key::W, 20);
  const Vector3 ahead = m_walker->Position();
  EXPECT_GT(Dot(ahead, view * Vector3{0, 0, 1}), 1.4f) << "as the camera looks";
  EXPECT_NEAR(Dot(ahead, view * Vector3{1, 0, 0}), 0, 0.2f);
  for (int i = 0; i < 10; i++) Frame(0.05);
  EXPECT_LT((m_walker->Position() - ahead).Length(), 0.3f);
  Hold(Key::A, 20);
  EXPECT_LT(Dot(m_walker->Position() - ahead, view * Vector3{1, 0, 0}), -2);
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

TEST_F(RoamingTest, EscapeShowsHisMenu) {
  m_walker->AddComponent<AloneRoamMainPlayerAI>();
  const auto press = [&](Key key, Vector2 place) {
    Input::GetInstance().FeedPointer(place);
    for (const bool down : {true, false}) {
      Input::GetInstance().FeedKey(key, down);
      Input::GetInstance().StartFrame();
      UiRoot::GetInstance().Step();
      Frame();
    }
  };
  EXPECT_FALSE(SceneObject::Find("RoamMenu"));
  press(Key::Escape, {});
  ASSERT_TRUE(SceneObject::Find("RoamMenu"));
  press(Key::MouseLeft, {360, 110});
  EXPECT_EQ(GameMainCamera::getSingleton()->ThisRoamMode(), GameMainCamera::FullRoam);
  press(Key::MouseLeft, {230, 110});
  const Vector3 before = m_walker->Position();
  Hold(Key::W, 10);
  EXPECT_EQ(m_walker->Position(), before) << "the mouse is over the menu";
  press(Key::Escape, {});
  EXPECT_FALSE(SceneObject::Find("RoamMenu"));
}

// --- The camera that follows ---

class RoamCamera : public RoamingTest {
protected:
  RoamCamera() {
    m_camera->SetEditorReferenceTransform(*m_walker);
    m_walker->SetPosition({3, 0, 4});
  }
  float Away() const { return (m_camera->Object().Position() - m_walker->Position()).Length(); }
  AloneRoamCameraCtrl* m_camera = SceneObject::Create("roam")->AddComponent<AloneRoamCameraCtrl>();
};

TEST_F(RoamCamera, TheWheelBringsItNearer) {
  Frame();
  EXPECT_NEAR(Away(), 15, 1e-3);
  Input::GetInstance().FeedWheel(5);
  Input::GetInstance().StartFrame();
  Frame(0.1);
  Input::GetInstance().StartFrame();
  for (int i = 0; i < 10; i++) Frame(0.1);
  EXPECT_NEAR(Away(), 10, 1e-3);
  m_camera->CompetionView();
  for (int i = 0; i < 10; i++) Frame(0.1);
  EXPECT_NEAR(Away(), 8, 1e-3);
}

TEST_F(RoamCamera, AScenesAuthorSaysHowItStands) {
  RegisterComponent<AloneRoamCameraCtrl>("AloneRoamCameraCtrl");
  const auto object = ParseTemplate(
      "<object name='own'> <AloneRoamCameraCtrl thisRoamMode='0' distcMax='20' _ViewAngleLock='30' _angleYLock='0'"
      " roleCentreOffsetYLock='2'/> </object>");
  auto* own = BuildTemplate(*object)->GetComponent<AloneRoamCameraCtrl>();
  own->SetEditorReferenceTransform(*m_walker);
  Frame();
  const Vector3 away = own->Object().Position() - m_walker->Position();
  EXPECT_NEAR(away.x, 20 * std::cos(0.5236f), 1e-3);
  EXPECT_NEAR(away.y, 10, 1e-3);
  const Vector3 forward = own->Object().Forward();
  EXPECT_NEAR(forward.y / forward.x, (away.y - 2) / away.x, 1e-3) << "at a point above him";
}

TEST_F(RoamCamera, TheFirstModeKeepsHowItLooks) {
  m_camera->LockView(false);
  Frame();
  const Vector3 free = m_camera->Object().Forward();
  Hold(Key::F1, 2);
  EXPECT_EQ(m_camera->ThisRoamMode(), AloneRoamCameraCtrl::NormalReal);
  const Vector3 held = m_camera->Object().Forward();
  EXPECT_NEAR(std::atan2(held.x, held.z), std::atan2(free.x, free.z), 1e-3) << "but for its pitch";
}

TEST_F(RoamCamera, FliesToAPlaceAndThenFollowsAgain) {
  Frame();
  m_camera->MoveTo({3, 20, 60}, {}, 100);
  Frame(0.1);
  EXPECT_EQ(m_camera->Object().Rotation(), Quaternion());
  EXPECT_EQ(m_camera->ThisRoamMode(), AloneRoamCameraCtrl::FullRoam);
  for (int i = 0; i < 20; i++) Frame(0.1);
  EXPECT_EQ(m_camera->ThisRoamMode(), AloneRoamCameraCtrl::Normal);
  EXPECT_NEAR(Away(), 15, 1e-3);
}

TEST_F(RoamCamera, TurnsAroundHimButNeverLooksFromRightAbove) {
  m_camera->SetRoamMode(AloneRoamCameraCtrl::HalfRoam);
  Input::GetInstance().FeedKey(Key::MouseRight, true);
  for (int i = 0; i < 60; i++) {
    Input::GetInstance().FeedPointer({static_cast<float>(i), 40.f * static_cast<float>(i)});
    Input::GetInstance().StartFrame();
    Frame(0.1);
    ASSERT_LT(std::abs(m_camera->Object().Forward().y), std::sin(75 * 0.01745f));
  }
  EXPECT_NEAR(Away(), 15, 1);
  Input::GetInstance().ReleaseAll();
}
