// The tabs that frame the game, the city's doors, and which features are open.
#include "game/core/server_controls.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/main_screens/buffs.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/main_screens/home_tab.h"
#include "game/features/main_screens/main_menu.h"
#include "game/slots/hero_slots.h"
#include "game/slots/screen_slots.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/heroes.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/tower.h"
#include "game/world/main_role_player.h"
#include "net/messages/character_info.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/fake_hero.h"
#include "tests/support/standing_hero.h"

using namespace orvane;

namespace {

using Main = WZ_GameMainLogic;

class MainScreensTest : public WindowTest {
protected:
  MainScreensTest() {
    LoadTable("SystemLimit_wz", "1,Practice,,Level,5,0,0,0,0,to level 5\n2,Alchemy,,Task,0,3002,-1,0,0,after 3002\n"
                                "3,Smith,,CharVar,0,2110,1,0,0,learn it\n4,Smelt,,Level,-1,0,0,0,0,never\n");
    MakeWindows();
    HeroSlots::Get().levelOf = [this](int64_t) { return m_level; };
  }
  static bool Shown(eAllUIs window) { return FindLogic(window)->IsShow(); }
  static std::string ShownTabs() {
    std::string shown;
    for (const auto& [window, name] : {std::pair{eUI_WZ_GameMain_Home, "home "},
                                       {eUI_WZ_GameMain_Fight, "fight "},
                                       {eUI_WZ_GameMain_Profile, "profile "},
                                       {eUI_WZ_HeroBattle, "team "},
                                       {eUI_WZ_GameMain_Pack, "pack "}})
      if (Shown(window)) shown += name;
    return shown;
  }

  FakeHero m_hero;
  int32_t m_level = 1; // of his entry in the roster
};

} // namespace

TEST_F(MainScreensTest, OneTabIsShownAtATime) {
  Main* menu = Main::GetInstance();
  int stops = 0, saves = 0;
  const StandingHero walker;
  JoyStickLogic::GetInstance()->UseJoyStick = true; // which lets him go
  HeroSlots::Get().command = [&](HeroSlots::State state) { stops += state == HeroSlots::StateID_Stand; };
  HeroSlots::Get().saveFormation = [&] { saves++; };
  menu->SetVisible(true);
  EXPECT_EQ(ShownTabs(), "fight ");
  EXPECT_EQ(stops, 0);
  for (const eAllUIs page : {eUI_WZ_Shops, eUI_WZ_Home_Mail}) FindLogic(page)->SetVisible(true);
  menu->ClickTab(Main::eType_Team);
  EXPECT_EQ(ShownTabs(), "team ");
  for (const eAllUIs page : {eUI_WZ_Shops, eUI_WZ_Home_Mail}) EXPECT_FALSE(Shown(page)) << "it would hide the tab";
  EXPECT_EQ(stops, 1);
  menu->ClickTab(Main::eType_Task);
  EXPECT_EQ(ShownTabs(), "");
  EXPECT_EQ(saves, 1);
  EXPECT_TRUE(Shown(eUI_WZ_GameMain_Task));
  FindLogic(eUI_WZ_GameMain_Task)->SetVisible(false);
  menu->Refresh();
  EXPECT_EQ(ShownTabs(), "team ") << "there is nothing else to see on that tab";
  menu->SetVisible(false);
  menu->Open(Main::eType_Home);
  EXPECT_EQ(ShownTabs(), "home ");
  EXPECT_EQ(menu->GetUI()->Button_Home->Object().LocalScale().x, 1.2f);
  EXPECT_EQ(menu->GetUI()->Button_Team->Object().LocalScale().x, 1);

  menu->ClickTab(Main::eType_Task);
  menu->ClickTab(Main::eType_Home); // beside the tasks
  EXPECT_FALSE(Shown(eUI_WZ_GameMain_Task));

  Frame();
  bool isGuided = false;
  ScreenSlots::Get().checkGuide = [&] { isGuided = true; };
  menu->Open(Main::eType_Profile); // a window leads there
  Frame();
  EXPECT_EQ(ShownTabs(), "profile ");
  EXPECT_TRUE(isGuided) << "a guide may begin on that tab";

  CMainRolePlayer::EnterWorld({}).SetBattleStage(eBattleStage_Ing);
  menu->ClickTab(Main::eType_Pack);
  menu->Open(Main::eType_Home);
  EXPECT_EQ(ShownTabs(), "profile ");
}

TEST_F(MainScreensTest, WhatIsLockedTellsWhatIsMissing) {
  struct Case {
    int32_t system;
    std::function<void()> reach;
  };
  const Case cases[] = {{1, [&] { m_level = 5; }},
                        {2, [&] { m_hero.quests[3002].bDone = true; }},
                        {3, [&] { m_hero.variables[2110] = 1; }}};
  for (const Case& test : cases) {
    EXPECT_FALSE(CheckSystemUnlocked(test.system)) << test.system;
    test.reach();
    EXPECT_TRUE(CheckSystemUnlocked(test.system)) << test.system;
  }
  EXPECT_FALSE(CheckSystemUnlocked(4));
  EXPECT_TRUE(CheckSystemUnlocked(99)); // nothing limits it
  HeroView::Set(nullptr);
  EXPECT_FALSE(CheckSystemUnlocked(1));
}

TEST_F(MainScreensTest, ADoorOpensWithItsFeature) {
  auto* home = WZ_GameMain_HomeLogic::GetInstance();
  home->SetVisible(true);
  EXPECT_TRUE(Main::GetInstance()->IsShow()); // it never stands without its tabs
  const auto click = [&] { UIMessageManager::GetInstance().OnClick(home->GetUI()->Button_Practise); };
  click();
  EXPECT_FALSE(Shown(eUI_WZ_Home_Practice));
  m_level = 5;
  click();
  EXPECT_TRUE(Shown(eUI_WZ_Home_Practice));
}

TEST_F(MainScreensTest, TreasuresWaitForAHeroWhoHasComeFar) {
  const auto& treasures = WZ_GameMain_HomeLogic::GetInstance()->GetUI()->Button_Treasure;
  LoadTable("String_client", "1307,,at level {0} and floor {1},\n");
  SystemCommon::Instance().m_nOpenLevel = 45;
  const auto toast = [&](int32_t floor) {
    SystemCommon::Instance().m_nOpenLayer = floor;
    UIMessageManager::GetInstance().OnClick(treasures);
    Frame(2);
    Frame(2);
    return FindLogic(eUI_MessageTips)->GetRootObj()->GetComponentsBelow<Label>().back()->Text();
  };
  EXPECT_EQ(toast(30), "at level 45 and floor 30");
  EXPECT_FALSE(Shown(eUI_WZ_Home_Treasure));
  toast(0);
  EXPECT_TRUE(Shown(eUI_WZ_Home_Treasure));
}

TEST_F(MainScreensTest, TheFightTabOffersWhatFitsThePlace) {
  auto* tab = WZ_GameMain_FightLogic::GetInstance();
  const auto& ui = *tab->GetUI();
  const auto shown = [](const Bound<Button>& button) { return button.GetObject()->ActiveSelf(); };
  tab->UpdateShow(false, false);
  EXPECT_TRUE(shown(ui.Button_QuickFinsh) && shown(ui.Button_BabelTower) && shown(ui.Button_BiWu));
  EXPECT_FALSE(shown(ui.Button_Team));
  tab->UpdateShow(true, false); // in the wild
  EXPECT_FALSE(shown(ui.Button_QuickFinsh));
  EXPECT_TRUE(shown(ui.Button_BabelTower));
  tab->UpdateShow(true, true); // on a floor of the tower
  EXPECT_FALSE(shown(ui.Button_BabelTower) || shown(ui.Button_BiWu));
  EXPECT_TRUE(shown(ui.Probe.Button_AutoHangup));
  ServerControls::Instance().bCloseAutoHangup = true;
  tab->UpdateShow(true, true);
  EXPECT_FALSE(shown(ui.Probe.Button_AutoHangup));
  ServerControls::Instance().Control_BiWuDaHuiForceClose = true;
  tab->UpdateShow(false, false);
  EXPECT_FALSE(shown(ui.Button_BiWu));
}

TEST_F(MainScreensTest, BuffsRunOut) {
  Buffs& buffs = Buffs::Instance();
  CServerTime::Instance().SetServerTime("Mon Jan 05 10:00:00 2015");
  const int64_t now = CServerTime::Instance().GetNowTime();
  const CMainRoleStatusInfo records[] = {
      {2501, 90, 0, now - 31}, {}, {2502, 60, 0, now + 5}, {2503, 10, 0, now - 5}, {2503, 600, 0, now - 5}};
  buffs.Set(records);
  ASSERT_EQ(buffs.All().size(), 3u); // one of an id, with what was said last
  EXPECT_TRUE(Buffs::TimeText(Buffs::SecondsLeft(buffs.All()[0])).ends_with("00:59"));
  EXPECT_EQ(Buffs::SecondsLeft(buffs.All()[1]), 0); // has not begun
  EXPECT_EQ(Buffs::SecondsLeft(buffs.All()[2]), 595);
  EXPECT_FALSE(buffs.DropExpired());
  auto* tab = WZ_GameMain_FightLogic::GetInstance();
  tab->RefresheBuffInfo();
  EXPECT_EQ(tab->GetUI()->Grid.GetObject()->Children().size(), 3u);

  CServerTime::Instance().SetServerTime("Mon Jan 05 10:01:05 2015");
  tab->OnSecond();
  ASSERT_EQ(buffs.All().size(), 1u);
  EXPECT_EQ(buffs.All()[0].nStatusID, 2503);
}
