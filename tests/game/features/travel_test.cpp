// The map of the world: the hero's way between its cities, the maps behind their gates, and the way back.
#include "game/battle/battle.h"
#include "game/data/system_common.h"
#include "game/features/main_screens/city_detail.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/travel.h"
#include "game/slots/hero_view.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/world.h"
#include "game/world/cities.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/main_role_player.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

using Trip = WZ_GameMain_FightData;

constexpr int32_t kTown = 1, kFerry = 3, kForge = 7, kHarbour = 11; // the last one is locked
constexpr char kSilence[] = "服务器没有回应，请稍后再试";

struct TravelTest : PlayTest {
  TravelTest() {
    for (const char* table : {"WorldMapCfg", "WorldCityCfg", "TaskHelp", "Npc", "Hero"}) LoadContentTable(table);
    SystemCommon& settings = SystemCommon::Instance();
    settings.m_nSelRecordCheckpoint_100 = 2102;
    settings.m_nSelRecordCheckpoint_0 = 2103;
    FindLogic(eUI_WZ_GameMain)->Open(WZ_GameMainLogic::eType_Fight);
    Frame();
  }
  static bool Offers(std::string_view button) {
    const Logic* city = FindLogic(eUI_WZ_CityDetail);
    return city->IsShow() && city->GetRootObj()->FindBelow(button)->ActiveInHierarchy();
  }
  void Travel(int32_t city) {
    FindLogic(eUI_WZ_CityDetail)->Open(city);
    Click(eUI_WZ_CityDetail, "Button_Go");
  }
};

} // namespace

TEST_F(TravelTest, HeWalksToACityAndThroughItsGate) {
  EXPECT_EQ(HeroCities::GetHangMapID(), kTown);
  Travel(kForge);
  EXPECT_TRUE(Trip::GetInstance().IsMoving());
  WZ_GameMainLogic::GetInstance()->ClickTab(WZ_GameMainLogic::eType_Home);
  EXPECT_FALSE(FindLogic(eUI_WZ_GameMain_Home)->IsShow()); // the tabs wait until he is there
  for (int i = 0; i < 400 && Trip::GetInstance().IsMoving(); i++) Frame();
  EXPECT_EQ(HeroCities::GetHangMapID(), kForge);
  EXPECT_TRUE(Offers("Button_Enter"));
  EXPECT_FALSE(Offers("Button_Go"));

  Click(eUI_WZ_CityDetail, "Button_Enter");
  EXPECT_EQ(HeroView::Get()->GetMapID(), kForge);
  FindLogic(eUI_BigMinimap)->SetVisible(false); // drawn without a layout, it covers the screen
  Click(eUI_WZ_CityDetail, "Button_Enter");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_FlyToMapEerro));
  Click(eUI_WZ_CityDetail, "Button_Close");
  Click(eUI_WZ_GameMain_Fight, "Button_ReturnCity");
  EXPECT_EQ(HeroView::Get()->GetMapID(), kTown);
}

TEST_F(TravelTest, APageLiesAboveTheCityThatHeComesToAndAboveATalk) {
  Travel(kForge);
  FindLogic(eUI_WZ_NpcChatDialog)->SetVisible(true);
  FindLogic(eUI_WZ_Fight_BiWuDaHui)->SetVisible(true);
  Frames(20);
  ASSERT_TRUE(Offers("Button_Enter"));
  Click(eUI_WZ_Fight_BiWuDaHui, "Button_Fight"); // which lies where they do
}

TEST_F(TravelTest, APageStaysOpenWhereverTheHeroComesTo) {
  auto* menu = WZ_GameMainLogic::GetInstance();
  GameMain& game = GameMain::GetInstance();
  Logic *page = FindLogic(eUI_WZ_Fight_BiWuDaHui), *talk = FindLogic(eUI_WZ_NpcChatDialog);
  WZ_Net::Send_C_S_ReqFlyToMap(kForge, true);
  EXPECT_FALSE(MeetingSlots::Get().isOnFightTab()) << "nobody of the old map can be met any more";
  page->SetVisible(true);
  talk->SetVisible(true);
  Frame();
  for (const eGameState state : {eGameState::eLoading, eGameState::eProbe}) game.SwitchGameState(state);
  Frame();
  EXPECT_TRUE(page->IsShow());
  EXPECT_FALSE(talk->IsShow()) << "who spoke has stayed behind";
  EXPECT_TRUE(FindLogic(eUI_WZ_GameMain_Fight)->IsShow());

  page->SetVisible(false);
  ReturnMainCity();
  menu->ClickTab(WZ_GameMainLogic::eType_Home); // before he is there
  page->SetVisible(true);
  Frames(1);
  EXPECT_EQ(HeroView::Get()->GetMapID(), kTown);
  EXPECT_TRUE(page->IsShow());
  EXPECT_EQ(menu->CurShowType, WZ_GameMainLogic::eType_Home);
}

TEST_F(TravelTest, NobodyTravelsOutOfABattle) {
  Battle().Begin(BattleMode::Arena, {});
  WZ_Net::Send_C_S_ReqFlyToMap(kForge, true);
  Frames(1);
  EXPECT_TRUE(Battle().IsFight());
  EXPECT_EQ(HeroView::Get()->GetMapID(), kTown);
}

TEST_F(TravelTest, GatesAlsoLeadBackToTheMainCity) {
  Travel(kForge);
  Frames(20);
  ASSERT_EQ(HeroCities::GetHangMapID(), kForge);
  CMainRolePlayer::Get()->SetMapID(kForge);
  WZ_Net::Send_C_S_ReqFlyToMap(kTown, true);
  Frames(0.2);
  EXPECT_EQ(HeroView::Get()->GetMapID(), kTown);
  EXPECT_EQ(HeroCities::GetHangMapID(), kTown) << "and the map of the world shows him there";
}

TEST_F(TravelTest, AWalkToAnotherMapLeadsOverTheWorldMap) {
  const auto land = [] { return HeroView::Get()->GetMapID(); };
  CAcrossMapFindConfig::Instance().LoadXML(R"(<maps>
    <Map mapid="1" FatherMap="-1"><MapConveyPos posx="0" posy="0" targetMapID="7" special="0"/>
                                  <MapConveyPos posx="0" posy="0" targetMapID="11" special="0"/>
                                  <MapConveyPos posx="0" posy="0" targetMapID="3" special="0"/></Map>
    <Map mapid="7" FatherMap="1"><MapConveyPos posx="9" posy="9" targetMapID="1" special="1" npcname="船夫"/></Map>
    <Map mapid="11" FatherMap="1"/><Map mapid="3" FatherMap="1"/></maps>)");
  CMainRolePlayer::Get()->SetMapID(kTown);
  CAutoFindPath& finder = CAutoFindPath::Instance();
  EXPECT_TRUE(finder.Start(kHarbour, 60, 60));
  EXPECT_FALSE(Trip::GetInstance().IsMoving());
  EXPECT_FALSE(finder.LeadsTo(kHarbour)) << "it is locked";

  EXPECT_TRUE(finder.Start(kForge, 60, 60));
  for (int i = 0; i < 400 && land() == kTown; i++) Frame();
  EXPECT_EQ(land(), kForge) << "he goes in by himself";

  CMainRolePlayer::Get()->SetMapID(kTown);
  EXPECT_TRUE(finder.Start(kForge, 60, 60));
  Travel(kFerry);
  EXPECT_FALSE(finder.LeadsTo(kForge)) << "the player has sent him elsewhere";
  Trip::GetInstance().UpdateTanSuo();

  EXPECT_TRUE(finder.Start(kForge, 60, 60));
  Trip::GetInstance().UpdateTanSuo();
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Task);
  EXPECT_FALSE(finder.LeadsTo(kForge)) << "he has turned to something else";

  CMainRolePlayer::Get()->SetMapID(kTown);
  GameMain::GetInstance().SetLoginingMap(true);
  EXPECT_TRUE(finder.Start(kForge, 60, 60));
  GameMain::GetInstance().SetLoginingMap(false);
  EXPECT_TRUE(finder.StartToAcrossMap());
  EXPECT_TRUE(finder.LeadsTo(kForge)) << "he sets out as soon as the map has its gates";
  Trip::GetInstance().UpdateTanSuo();

  CMainRolePlayer::Get()->SetMapID(kForge);
  EXPECT_TRUE(finder.Start(kFerry, 60, 60));
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Fight);
  Click(eUI_WZ_GameMain_Fight, "Button_ReturnCity");
  EXPECT_EQ(land(), kTown);
  EXPECT_FALSE(finder.LeadsTo(kFerry)) << "he wanted to be in the city, through which the way would have gone";

  CMainRolePlayer::Get()->SetMapID(kForge);
  ReturnMainCity();
  EXPECT_TRUE(finder.Start(kFerry, 60, 60)); // before he is there
  WZ_Net::Send_C_S_ReqFlyToMap(kTown, true); // the gate is near
  for (int i = 0; i < 400 && land() != kFerry; i++) Frame();
  EXPECT_EQ(land(), kFerry);

  CMainRolePlayer::Get()->SetMapID(kTown);
  EXPECT_TRUE(finder.Start(kForge, 60, 60));
  WorldSlots::Get().leave();
  m_socket.EnterWorld();
  EXPECT_FALSE(finder.LeadsTo(kForge) || Trip::GetInstance().IsMoving()) << "the way was another character's";
}

TEST_F(TravelTest, TheMainCityIsEnteredThroughItsPage) {
  FindLogic(eUI_WZ_CityDetail)->Open(kTown);
  Click(eUI_WZ_CityDetail, "Button_Enter");
  EXPECT_TRUE(FindLogic(eUI_WZ_GameMain_Home)->IsShow());
  EXPECT_FALSE(FindLogic(eUI_WZ_CityDetail)->IsShow());
}

TEST_F(TravelTest, ACitysSheetClosesWithItsTab) {
  FindLogic(eUI_WZ_CityDetail)->Open(kForge);
  WZ_GameMainLogic::GetInstance()->ClickTab(WZ_GameMainLogic::eType_Profile);
  EXPECT_TRUE(FindLogic(eUI_WZ_GameMain_Profile)->IsShow());
  EXPECT_FALSE(FindLogic(eUI_WZ_CityDetail)->IsShow());
}

TEST_F(TravelTest, ALockedCityTellsItsQuest) {
  FindLogic(eUI_WZ_CityDetail)->Open(kHarbour);
  EXPECT_TRUE(Offers("Label_ActTaskInfo"));
  EXPECT_FALSE(Offers("Button_Go") || Offers("Button_Enter"));
  WZ_CityDetailLogic::GetInstance()->TryGoToCity(kHarbour);
  EXPECT_FALSE(Trip::GetInstance().IsMoving());
  FindLogic(eUI_WZ_CityDetail)->Open(999);
  EXPECT_FALSE(FindLogic(eUI_WZ_CityDetail)->IsShow());
}

TEST_F(TravelTest, TheWayFollowsTheRoads) {
  const auto road = [](int32_t from, int32_t to) { return CWorldCityCfgTable::GetMovePath(from, to); };
  const auto place = [](int32_t city) { return CWorldMapCfgTable::GetWorldMapCfgPair(city)->m_vecMapBtnPos; };
  Trip& trip = Trip::GetInstance();
  trip.SetTargetCityID(kForge);
  std::vector<Vector3> expected = road(kTown, kFerry);
  expected.push_back(place(kFerry));
  for (const Vector3& point : road(kFerry, kForge)) expected.push_back(point);
  expected.push_back(place(kForge));
  EXPECT_EQ(trip.GetMovePath(), expected);
  trip.SetTargetCityID(kTown); // where he stays already
  EXPECT_FALSE(trip.IsMoving());
}

// The server's answer is lost, or none can be asked for: the map must not stay shut.
TEST_F(TravelTest, ATripEndsWithoutAnAnswer) {
  m_socket.m_loseFrames = true;
  Trip& trip = Trip::GetInstance();
  trip.SetTargetCityID(kFerry);
  trip.Update(60);
  EXPECT_TRUE(trip.IsMoving() && trip.GetMovePath().empty());
  trip.Update(5);
  EXPECT_TRUE(trip.IsMoving());
  trip.Update(5);
  EXPECT_FALSE(trip.IsMoving());
  Frame();
  EXPECT_EQ(Toast(), kSilence);
}

TEST_F(TravelTest, NobodyArrivesDuringABattle) {
  Trip& trip = Trip::GetInstance();
  trip.SetTargetCityID(kFerry);
  Battle().Begin(BattleMode::Arena, {});
  trip.Update(60);
  EXPECT_FALSE(trip.GetMovePath().empty());
  Battle().Leave();
  trip.Update(60);
  EXPECT_TRUE(trip.GetMovePath().empty());
}

TEST_F(TravelTest, WhoseJourneyNobodyAnswersLearnsWhy) {
  m_socket.m_loseFrames = true;
  WZ_Net::Send_C_S_ReqFlyToMap(kForge, true);
  Frames(7);
  EXPECT_EQ(Toast(), "");
  Frames(2);
  EXPECT_EQ(Toast(), kSilence);
}

TEST_F(TravelTest, WhoStandsOnAnEmptyMapAsksAgain) {
  m_socket.m_loseFrames = true;
  GameMain& game = GameMain::GetInstance();
  game.SwitchGameState(eGameState::eLoading);
  game.SwitchGameState(eGameState::eProbe);
  Frames(9);
  EXPECT_EQ(Toast(), "服务器没有回应，请稍候");
  BattleSlots::Get().testFight();
  m_socket.m_loseFrames = false;
  Frames(9);
  EXPECT_FALSE(game.IsLoginingMap()) << "he has asked again";
  EXPECT_TRUE(FindLogic(eUI_MainBattle)->IsShow()) << "it has waited for the map";
}
