// The camera behind a creature, how near the player comes, slow motion, and the zones of a map.
#include "engine/formats/scene_info.h"
#include "game/core/game_main.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/game_slow_mgr.h"
#include "game/world/game_zone_mgr.h"
#include "game/world/hero/hero_body.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/random.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/settings.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

class Walker : public HeroBody {
public:
  Walker() : HeroBody(7) {}
  bool IsInited() const override { return true; }
  bool IsDied() const override { return false; }
  Vector3 GetPos() const override { return m_pos; }
  Quaternion GetRotate() const override { return Quaternion::FromYaw(90); }
  Vector3 m_pos{50, 3, 60};
};

class CameraTest : public testing::Test {
protected:
  CameraTest() {
    Clock::GetInstance().SetManual();
    Camera::SetScreen({540, 960});
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    m_object = SceneObject::Create("GameMainCamera");
    m_camera = m_object->AddComponent<GameMainCamera>();
    m_zoom = m_object->AddComponent<CameraZoom>();
    m_zoom->SetRange({.ZoomMin = 5, .ZoomMax = 15, .SavedZoomValue = 10});
    m_camera->viewMax = 44;
    m_camera->TakeMap(GameMainCamera::OrdinaryMap);
    m_row.fDistance = 21.6f;
    m_row.fAngleY = 270;
    m_row.fViewAngle = 56.3f;
    m_row.fOffsetY = 6;
    m_camera->TakeScene(m_row);
    m_camera->Follow(&m_hero);
    Frames(2);
  }
  ~CameraTest() override {
    m_object->DestroyNow();
    Scene::GetInstance().EndFrame();
    DestroySingleInstances();
  }

  static void Frames(int count, double seconds = 0.02) {
    for (int i = 0; i < count; i++) {
      Clock::GetInstance().StartFrame(seconds);
      Input::GetInstance().StartFrame();
      Scene::GetInstance().StepFrame();
      Scene::GetInstance().EndFrame();
      Clock::GetInstance().EndFrame();
    }
  }
  Vector3 Place() const { return m_object->Position() - m_hero.m_pos; }
  Vector3 HeroOnScreen() const { return m_object->GetComponent<Camera>()->WorldToScreen(m_hero.m_pos); }
  static void Pinch(float from, float to) {
    for (const float width : {from, to}) {
      Input::GetInstance().FeedTouch(0, true, {100, 100});
      Input::GetInstance().FeedTouch(1, true, {100 + width, 100});
      Frames(1);
    }
  }

  TempFolders m_folders;
  LogCapture m_log;
  SceneObject* m_object = nullptr;
  GameMainCamera* m_camera = nullptr;
  CameraZoom* m_zoom = nullptr;
  SceneData m_row;
  Walker m_hero;
};

} // namespace

TEST_F(CameraTest, TheHeroWalksInTheLowerHalfOfThePicture) {
  for (const Vector3 place : {Vector3{50, 3, 60}, Vector3{80, 5, 20}}) {
    m_hero.m_pos = place;
    Frames(1);
    EXPECT_NEAR(HeroOnScreen().x, 270, 1);
    EXPECT_NEAR(HeroOnScreen().y, 960 * 0.3, 60);
    EXPECT_LT(Place().z, -10) << "it looks north";
  }
  EXPECT_NEAR(m_object->GetComponent<Camera>()->FieldOfView(), 44, 1e-3);
  m_hero.m_pos = {1, 0, 1};
  m_camera->SetEnabled(false); // a cut-scene flies it
  const Vector3 before = m_object->Position();
  Frames(3);
  EXPECT_EQ(m_object->Position(), before);
}

TEST_F(CameraTest, CompetitionsAndFightsHaveViewsOfTheirOwn) {
  m_row.uType = 1;
  m_camera->TakeScene(m_row);
  Frames(200);
  EXPECT_NEAR(Place().Length(), 8, 1e-2);
  m_camera->FightView();
  Frames(200);
  EXPECT_NEAR(Place().Length(), 13, 1e-2);
}

TEST_F(CameraTest, WheelAndFingersBringThePlayerNearer) {
  const float far = Place().Length();
  Input::GetInstance().FeedWheel(3);
  Frames(200);
  EXPECT_NEAR(m_camera->OrthographicSize(), 7, 1e-2);
  EXPECT_NEAR(Place().Length(), far * 0.7f, 0.1f);
  EXPECT_NEAR(HeroOnScreen().y, 960 * 0.3, 60) << "he stays where he is in the picture";

  Input::GetInstance().FeedWheel(50);
  Frames(200);
  EXPECT_NEAR(m_camera->OrthographicSize(), 5, 1e-2);
  Frames(500);
  EXPECT_NEAR(Settings::GetInstance().GetFloat("camerazoom"), 5, 1e-2);

  Pinch(300, 200);
  EXPECT_GT(m_camera->OrthographicSize(), 5.5f);
  EXPECT_FALSE(GameMain::GetInstance().CanProcessInput) << "two fingers pick nothing";
  const float size = m_camera->OrthographicSize();
  Frames(20);
  EXPECT_EQ(m_camera->OrthographicSize(), size) << "it rests with them";
  for (const int finger : {0, 1}) Input::GetInstance().FeedTouch(finger, false, {});
  Frames(2);
  Input::GetInstance().FeedTouch(0, true, {100, 100});
  Frames(1);
  EXPECT_TRUE(GameMain::GetInstance().CanProcessInput);
}

TEST_F(CameraTest, AnExploredMapIsSeenFromOneDistance) {
  m_zoom->SetCameraZoom(14);
  m_camera->TakeMap(GameMainCamera::ExploreMap);
  Input::GetInstance().FeedWheel(3);
  Frames(50);
  EXPECT_EQ(m_camera->OrthographicSize(), 10);
  m_camera->TakeMap(GameMainCamera::OrdinaryMap);
  EXPECT_EQ(m_camera->OrthographicSize(), 10);
}

TEST_F(CameraTest, ARememberedSizeOutsideTheRangeCountsForNothing) {
  for (const float stored : {0.f, -3.f, 1e9f, std::nanf("")}) {
    Settings::GetInstance().SetFloat("camerazoom", stored);
    m_zoom->SetRange({.ZoomMin = 5, .ZoomMax = 15, .SavedZoomValue = 12});
    EXPECT_EQ(m_camera->OrthographicSize(), 12) << stored;
  }
  Settings::GetInstance().SetFloat("camerazoom", 8);
  m_zoom->SetRange({.ZoomMin = 5, .ZoomMax = 15, .SavedZoomValue = 12});
  EXPECT_EQ(m_camera->OrthographicSize(), 8);
}

TEST_F(CameraTest, BlowsShakeAndPushIt) {
  Random::SetSource([] { return ~0u; });
  const Vector3 still = Place();
  m_camera->Shake(0.5f, 0.5f);
  Frames(1);
  EXPECT_NEAR((Place() - still).y, 0.425f, 0.02f);
  Frames(40);
  EXPECT_NEAR((Place() - still).Length(), 0, 1e-4);
  Random::SetSource({});

  m_camera->OnShakePoint("ShakePointStart|5|0.5");
  Frames(10);
  EXPECT_NEAR((Place() - still).x, 0.5f, 1e-3) << "along his facing";
  m_camera->OnShakePoint("ShakePointEnd|5");
  Frames(10);
  EXPECT_NEAR((Place() - still).Length(), 0, 1e-4);
  m_camera->OnShakePoint("ShakePointStart|x");
  EXPECT_TRUE(m_log.Has("震屏点字串错误"));
}

TEST_F(CameraTest, ItFliesAlongAPathAndBack) {
  SceneObject* path = SceneObject::Create("way");
  for (const float x : {0.f, 10.f, 20.f}) SceneObject::Create("point", path)->SetPosition({x, 9, 0});
  int arrived = 0;
  m_camera->StartPathMove(
      "way", {0, 0, 50}, [&] { arrived++; }, false, 1, Ease::Linear);
  Frames(25);
  EXPECT_NEAR(m_object->Position().x, 10, 0.5f);
  Frames(50);
  EXPECT_NEAR(m_object->Position().x, 20, 1e-3);
  EXPECT_EQ(arrived, 1);
  EXPECT_EQ(m_camera->ThisRoamMode(), GameMainCamera::PathMove);

  m_camera->SetRoamMode(GameMainCamera::NormalReal);
  m_camera->StartPathMove(
      "way", {0, 0, 50}, [&] { arrived++; }, true, 1, Ease::Linear);
  Frames(60);
  EXPECT_EQ(arrived, 1);
  EXPECT_EQ(m_camera->ThisRoamMode(), GameMainCamera::NormalReal);
  m_camera->MoveTo({0, 5, 0}, {}, 1000);
  Frames(20);
  EXPECT_LT((m_object->Position() - Vector3{0, 5, 0}).Length(), 21);
  path->DestroyNow();
}

TEST_F(CameraTest, SlowMotionLastsForRealSeconds) {
  GameSlowMgr& slow = GameSlowMgr::Instance();
  const Clock& clock = Clock::GetInstance();
  EXPECT_FLOAT_EQ(slow.SetSlowMotion(2, 0.3f), 1.4f);
  slow.Update({0, 1});
  EXPECT_FLOAT_EQ(clock.TimeScale(), 0.3f);
  EXPECT_FLOAT_EQ(clock.FixedStep(), 0.006f);

  slow.Pause(true);
  EXPECT_TRUE(GameSlowMgr::IsPause());
  slow.Update({0, 5});
  slow.Play();
  EXPECT_TRUE(slow.IsStart());
  EXPECT_EQ(clock.TimeScale(), 1) << "it goes on at full speed";
  slow.Update({0, 1});
  EXPECT_FALSE(slow.IsStart());
  EXPECT_FLOAT_EQ(clock.FixedStep(), 0.02f);

  EXPECT_EQ(slow.SetSlowMotion(0, 0.5f), 0);
  slow.Update({0, 0.01f});
  EXPECT_EQ(clock.TimeScale(), 1);
}

TEST_F(CameraTest, TheFirstZoneThatHoldsTheHeroCounts) {
  GameZoneMgr& zones = GameZoneMgr::GetInstance();
  const std::vector<CClientZoneInfo> list = {{{0, 0, 10, 10}, 1, true, false}, {{5, 0, 20, 10}, 2, false, true}};
  zones.LoadZoneInfo(&list);
  struct Case {
    Vector3 at;
    bool canPK, guild;
  };
  for (const Case& test : std::vector<Case>{{{0, 7, 0}, true, false},
                                            {{7, 0, 5}, true, false},
                                            {{10, 0, 5}, false, true},
                                            {{25, 0, 5}, false, false},
                                            {{3, 0, 10}, false, false}}) {
    m_hero.m_pos = test.at;
    zones.Update();
    EXPECT_EQ(zones.CanPK(), test.canPK) << test.at.x;
    EXPECT_EQ(zones.MapGuildCanPK(), test.guild) << test.at.x;
  }
  EXPECT_EQ(zones.CheckZoneInfo(nullptr), nullptr);
}
