// The film with which a map opens.
#include "game/world/map_films.h"

#include "engine/world/game_scene_animation_mgr.h"
#include "game/slots/world_slots.h"
#include "game/ui/window_ids/items.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/main_role_player.h"
#include "net/messages/combat_requests.h"
#include "platform/animation/motion.h"
#include "platform/world_components.h"
#include "tests/support/content_play_test.h"

using namespace orvane;

namespace {

struct MapFilmsTest : ContentPlayTest {
  MapFilmsTest() {
    RegisterWorldComponents();
    GameData::ReadAllScenesData();
    SetMotions("flight", WriteMotions({{"flight", 9, false, {{"", {{}, {}}, {{1, 2, 3}, {1, 2, 3}}}}, {}}}));
    Films().m_dicClips["canal_arrival"] =
        *ParseTemplate("<object name='canal_arrival'> <MotionPlayer motions='flight'/>"
                       " <SceneAnimCmd_MoveCamera index='0' link='true' interval='2'/> </object>");
    auto* camera = SceneObject::Create("camera");
    camera->SetTag("MainCamera");
    camera->AddComponent<Camera>();
    m_control = camera->AddComponent<GameMainCamera>();
    GameMain::GetInstance().SwitchGameState(eGameState::eProbe);
  }
  ~MapFilmsTest() override { ForgetMotions("flight"); }

  static GameSceneAnimationMgr& Films() { return GameSceneAnimationMgr::Instance(); }
  static void Arrive(int32_t map) {
    CMainRolePlayer::Get()->SetMapID(map);
    WorldSlots::Get().mapShown();
  }
  int Ends() {
    Frames(0.2); // sends what waits
    return static_cast<int>(std::ranges::count(SentTypes(), Msg_C_S_PlayAnimationEnd::Type));
  }

  GameMainCamera* m_control;
};

} // namespace

TEST_F(MapFilmsTest, AFilmPlaysOnceAndHasTheCameraMeanwhile) {
  constexpr int32_t kMapleBridge = 12, kFerry = 3;
  Arrive(kFerry);
  EXPECT_FALSE(Films().HasClip());
  EXPECT_FALSE(TapFilm());
  Arrive(kMapleBridge);
  EXPECT_TRUE(Films().HasClip());
  EXPECT_FALSE(m_control->Enabled());
  Frames(1);
  EXPECT_NEAR((m_control->Object().Position() - Vector3{1, 2, 3}).Length(), 0, 0.01f);
  Films().SingletonUpdate({0, 3});
  EXPECT_FALSE(Films().HasClip());
  EXPECT_TRUE(m_control->Enabled());
  EXPECT_EQ(Ends(), 1);
  EXPECT_EQ(Sent<Msg_C_S_PlayAnimationEnd>().strAniName, "canal_arrival");
  Arrive(kMapleBridge);
  EXPECT_FALSE(Films().HasClip()) << "he has seen it";
}

TEST_F(MapFilmsTest, ATapEndsIt) {
  Arrive(12);
  EXPECT_TRUE(TapFilm());
  EXPECT_FALSE(Films().HasClip());
  EXPECT_EQ(Ends(), 1);
  EXPECT_FALSE(TapFilm());
}

TEST_F(MapFilmsTest, NoneIsMissedBehindAnOpenPage) {
  Logic* bag = FindLogic(eUI_WZ_GameMain_Pack);
  for (const bool isOpen : {true, false}) {
    bag->SetVisible(isOpen);
    Arrive(12);
    EXPECT_EQ(Films().HasClip(), !isOpen);
  }
}
