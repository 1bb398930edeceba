// The tutorial leads a new player; the sample server keeps how far he is.
#include "game/data/system_common.h"
#include "game/features/guide/guide_conditions.h"
#include "game/features/guide/guide_data.h"
#include "game/features/guide/guide_window.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/profile/profile_window.h"
#include "game/features/tasks/task_window.h"
#include "game/slots/battle_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/ui/message_box.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/boxes.h"
#include "game/ui/window_ids/heroes.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/waiting.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_updates.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/world.h"
#include "tests/support/client_test.h"

using namespace orvane;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

constexpr int16_t kFirst = 5101, kSecond = 5102;
constexpr int32_t kGirl = 6;

struct GuideTest : PlayTest {
  using Main = WZ_GameMainLogic;

  GuideTest() {
    SystemCommon& settings = SystemCommon::Instance();
    settings.m_nGuildQuestID = 5100;
    settings.m_nGuideQuestId_Begin = kFirst;
    settings.m_nGuideQuestId_End = 5150;
    Tell(5100, 0);
    FindLogic(eUI_WZ_GameMain)->Open(Main::eType_Home);
    m_socket.m_sent.clear();
  }
  ~GuideTest() override { GuideData::GetInstance() = {}; }

  static std::string Guide(std::string_view id, std::string_view quest, std::string_view steps,
                           std::pair<std::string_view, std::string_view> more = {"Comment", ""}) {
    return TableRow<CGuidePair>({{"ID", id}, {"QuestId", quest}, {"Steps", steps}, more});
  }
  static std::string Step(std::string_view id, std::string_view window, std::string_view widget, bool delegates = false,
                          std::string_view condition = "") {
    return TableRow<CGuideStepCfgPair>({{"Index", id},
                                        {"UIName", window},
                                        {"CtrlName", widget},
                                        {"SelIndex", "-1"},
                                        {"SelListIndex", "-1"},
                                        {"Size", "200.7|80.2|1"},
                                        {"IsFinish", delegates ? "False" : "True"},
                                        {"Delegate", delegates ? "True" : "False"},
                                        {"FinishCount", condition},
                                        {"ShowBg", "True"}});
  }
  void Tell(int16_t quest, int8_t state) {
    MsgTellCharVar msg;
    msg.states.push_back({quest, state});
    msg.nStateCount = 1;
    Receive(msg);
    Frame();
  }
  static int State(int32_t quest) { return CMainRolePlayer::Get()->GetCharVar(quest); }
  static void Ask() { UIUpdate::Instance().NowUpdateGuide(); }
  static bool IsShown() { return FindLogic(eUI_Guide)->IsShow(); }
  static WZ_GameMainLogic::EShowType Tab() { return WZ_GameMainLogic::GetInstance()->CurShowType; }
  void Tap() {
    SendEvent(*GuideLogic::GetInstance()->GetUI()->Sprite_GuildCutOutBg,
              [](WidgetEvents& events) { events.OnClick(); });
    Frame();
  }
};

} // namespace

TEST_F(GuideTest, EachTapPressesWhatItPointsAtAndTheServerKeepsIt) {
  LoadTable("Guide", Guide("1", "5101", "11|12") + Guide("2", "5102", "13", {"NeedPreID", "1"}));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Profile") + Step("12", "WZ_GameMain", "Button_Pack") +
                                Step("13", "WZ_GameMain", "Button_Home"));
  Ask();
  Frame();
  ASSERT_TRUE(IsShown());
  const auto& hole = GuideLogic::GetInstance()->GetUI()->Sprite_GuildCutOutBg;
  EXPECT_EQ(hole->Width(), 200);
  EXPECT_EQ(hole->Height(), 80);
  Tap();
  EXPECT_EQ(Tab(), Main::eType_Profile);
  EXPECT_EQ(State(kFirst), 1);
  EXPECT_TRUE(IsShown());

  GuideData::GetInstance() = {}; // he comes back later
  FindLogic(eUI_Guide)->SetVisible(false);
  Ask();
  Frame();
  Tap();
  EXPECT_EQ(Tab(), Main::eType_Pack);
  EXPECT_EQ(State(kFirst), -1);
  Frame();
  Tap();
  EXPECT_EQ(Tab(), Main::eType_Home);
  EXPECT_EQ(State(kSecond), -1);
  Frame(); // the city has asked for the treasure map in between
  EXPECT_EQ(State(5100), -1) << "the tutorial is over for good";
  Ask();
  Frame();
  EXPECT_FALSE(IsShown());
}

TEST_F(GuideTest, ALastStepThatWasLostWithTheLineIsRepeatedOrReportedAgain) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Pack"));
  const auto comeBack = [this] {
    EXPECT_EQ(State(kFirst), -1);
    Tell(5100, 0);
    Tell(kFirst, 0);
    Ask();
    Frame();
  };
  Ask();
  Frame();
  Tap();
  comeBack();
  EXPECT_TRUE(IsShown()) << "what he pressed is still there";
  Tap();
  FindLogic(eUI_WZ_GameMain)->SetVisible(false);
  comeBack();
  EXPECT_FALSE(IsShown());
  EXPECT_EQ(State(kFirst), -1) << "the next guide would wait for it";
}

TEST_F(GuideTest, WhatItSaysCanBeReadWhereverItPoints) {
  const auto& ui = *GuideLogic::GetInstance()->GetUI();
  for (const char* target : {"Button_Home", "Button_Pack"}) { // at both edges
    LoadTable("Guide", Guide("1", "5101", "11"));
    LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", target));
    FindLogic(eUI_Guide)->SetVisible(false);
    GuideData::GetInstance() = {};
    Ask();
    Frame();
    ASSERT_TRUE(IsShown());
    const float middle = ui.Sprite_GuildBg.GetObject()->Position().x, edge = 360;
    EXPECT_LT(std::abs(middle) + static_cast<float>(ui.Sprite_GuildBg->Width()) / 2, edge) << target;
  }
}

TEST_F(GuideTest, ItWaitsUntilTheServerHasToldHowFarHeIs) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Profile"));
  QuestStates& quests = CMainRolePlayer::Get()->m_quests;
  quests = {};
  quests.AddMissingQuests(); // all as if he had never played
  Ask();
  Frame();
  EXPECT_FALSE(IsShown());
  Receive(MsgTellCharVar()); // he has not
  Frame();
  EXPECT_TRUE(IsShown());
}

TEST_F(GuideTest, ItWaitsForTheCurtain) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Profile"));
  Logic* curtain = FindLogic(eUI_LoadingMap);
  curtain->SetVisible(true);
  Ask();
  Frame();
  EXPECT_FALSE(IsShown());
  curtain->SetVisible(false);
  Frame();
  EXPECT_TRUE(IsShown());
}

TEST_F(GuideTest, ItWaitsWhileHeReadsWhatHeHasGot) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Profile"));
  for (const eAllUIs box : {eUI_GeneralGetItemTipsBox, eUI_WZ_OutLineReward}) {
    Ask();
    Frame();
    EXPECT_TRUE(IsShown());
    FindLogic(box)->SetVisible(true);
    Ask();
    Frames(0.2);
    EXPECT_FALSE(IsShown());
    EXPECT_TRUE(FindLogic(box)->IsShow());
    Click(box, "Button_Close");
    Frames(0.2);
    EXPECT_TRUE(IsShown());
  }
}

TEST_F(GuideTest, ItCoversNothingWhenItsTargetIsGone) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain_Home", "Button_Treasure"));
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"another tab", [] { WZ_GameMainLogic::GetInstance()->ShowGameMain(Main::eType_Pack); }},
      {"a battle", [] { BattleSlots::Get().isFight = [] { return true; }; }},
  };
  for (const auto& [name, end] : ends) {
    const auto isFight = BattleSlots::Get().isFight;
    WZ_GameMainLogic::GetInstance()->ShowGameMain(Main::eType_Home);
    Ask();
    Frame();
    EXPECT_TRUE(IsShown()) << name;
    end();
    Frame();
    EXPECT_FALSE(IsShown()) << name;
    BattleSlots::Get().isFight = isFight;
  }
}

TEST_F(GuideTest, ItWaitsForWhatLiesOverItsTarget) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain_Home", "Button_Treasure"));
  ShowNotice("江湖告示");
  Ask();
  Frame();
  EXPECT_FALSE(IsShown());
  FindLogic(eUI_MessageBox)->SetVisible(false);
  Frames(0.2);
  EXPECT_TRUE(IsShown());
  ShowNotice("江湖告示");
  Frame();
  EXPECT_FALSE(IsShown());
}

TEST_F(GuideTest, WhoOpensTheCityLaterIsStillLedIn) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_CityDetail", "Button_Close"));
  LoadContentTable("WorldMapCfg");
  Ask();
  Frame();
  EXPECT_FALSE(IsShown());
  FindLogic(eUI_WZ_CityDetail)->Open(1);
  Frames(0.2);
  EXPECT_TRUE(IsShown());
}

TEST_F(GuideTest, AToggleChangesAsUnderAFinger) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain_Task", "RadioButton_Skill"));
  auto* tasks = WZ_GameMain_TaskLogic::GetInstance();
  tasks->Open(eTask_Main);
  Ask();
  Frame();
  Tap();
  EXPECT_TRUE(tasks->GetUI()->RadioButton_Skill->Value());
}

TEST_F(GuideTest, AWindowThatTookOverClosesOnceTheGuideHasNothingMoreToSay) {
  LoadTable("Guide", Guide("1", "5101", "11|12"));
  LoadTable("GuideStepCfg", Step("11", "WZ_Profile_Attribute", "Button_Detail", true) +
                                Step("12", "WZ_GameMain_Home", "Button_Treasure"));
  WZ_GameMainLogic::GetInstance()->ShowGameMain(Main::eType_Profile);
  Logic* window = FindLogic(eUI_WZ_Profile_Attribute);
  window->SetVisible(true);
  Ask();
  Frame();
  Tap();
  EXPECT_FALSE(IsShown());
  EXPECT_EQ(GuideData::GetInstance().CurUIType(), eUI_WZ_Profile_Attribute);
  Click(eUI_WZ_Profile_Attribute, "Button_Close"); // the next step is on another tab
  EXPECT_FALSE(window->IsShow());
  EXPECT_EQ(GuideData::GetInstance().CurUIType(), eUI_None);
}

TEST_F(GuideTest, AStepThatAsksForASkillNeedsOne) {
  LoadTable("GuideStepCfg", TableRow<CGuideStepCfgPair>(
                                {{"Index", "11"}, {"FinishType", "SkillAdvancedLv"}, {"FinishCount", "ge|0|-1|0"}}));
  EXPECT_FALSE(IsGuideStepFinish(*CGuideStepCfgTable::GetGuideStepCfgPair(11))) << "none is being trained";
}

TEST_F(GuideTest, SomebodySpeaksOnlyWhereHeStands) {
  LoadTable("Guide", Guide("1", "5101", "11"));
  LoadTable("GuideStepCfg", TableRow<CGuideStepCfgPair>({{"Index", "11"}, {"NpcID", "6"}, {"IsFinish", "True"}}));
  bool isOnFightTab = true;
  MeetingSlots::Get().isOnFightTab = [&] { return isOnFightTab; };
  const auto asks = [&] {
    Ask();
    Frames(0.2);
    return testing::Value(SentTypes(), Contains(int{MsgReqScript::Type}));
  };
  EXPECT_FALSE(asks());
  GameNpcMgr::GetInstance().Create(9)->m_nNpcID = kGirl;
  GameNpcMgr::GetInstance().SetNpcServerID(kGirl, 0);
  EXPECT_FALSE(asks()) << "the server does not know her";
  GameNpcMgr::GetInstance().SetNpcServerID(kGirl, 106);
  isOnFightTab = false;
  EXPECT_FALSE(asks());
  isOnFightTab = true;
  FindLogic(eUI_WZ_Fight_MonsterInfo)->SetVisible(true);
  EXPECT_FALSE(asks()) << "a monster waits for an answer";
  FindLogic(eUI_WZ_Fight_MonsterInfo)->SetVisible(false);
  EXPECT_EQ(State(kFirst), 0) << "nothing is reported before she speaks";
  EXPECT_TRUE(asks());
  EXPECT_EQ(State(kFirst), -1);
}

TEST_F(GuideTest, WhoHasDoneTheQuestNeedsNoGuide) {
  LoadTable("Guide", Guide("1", "5101", "11", {"CheckCondition", "Task|3010*0*1"}));
  LoadTable("GuideStepCfg", Step("11", "WZ_GameMain", "Button_Pack"));
  Tell(3010, -1);
  EXPECT_EQ(State(kFirst), 0) << "the states of a message count from the next one on";
  Tell(3011, 1);
  EXPECT_EQ(State(kFirst), -1);
}

TEST_F(GuideTest, WhatGuidesAskFor) {
  CMainRolePlayer::Get()->ChangeQuestState(3010, 1);
  GuideData::GetInstance().m_lastFight = {{1004, 1005}, true};
  SystemCommon::Instance().SignleSkillVersion = true;
  const std::pair<const char*, bool> starts[] = {
      {"", true},
      {"Other|1*1", true},
      {"Task|3010*0*1", true},
      {"Task|3010*0|3099*2", false},
      {"TaskFight|3010*1*1005*1", true},
      {"TaskFight|3010*1*1006*1", false},
      {"TaskFight|3010*1*1005*0", false},
      {"Variable|skillver*1", true},
      {"Variable|skillver*0", false},
      {"Variable|skillver", false},
      {"Task|3010*1#Variable|skillver*0", false},
  };
  for (const auto& [cell, holds] : starts) {
    CGuidePair guide;
    guide.m_strCheckCondition = cell;
    guide.Init();
    EXPECT_EQ(IsGuideMeetConditions(guide), holds) << cell;
  }
  SystemCommon::Instance().SignleSkillVersion = false;

  LoadTable("Guide", "1\n"); // from then on the names of the types are known
  const int heroes = GameHeroMgr::GetInstance().GetHeroListCount(-1);
  ASSERT_GT(heroes, 1);
  const std::tuple<const char*, std::string, bool> ends[] = {
      {"Task_State", "3010|1", true},
      {"Task_State", "3010|0", false},
      {"Hero_Count", "EQ|" + std::to_string(heroes), true},
      {"Hero_Count", "lt|" + std::to_string(heroes), false},
      {"Hero_Count", "like|" + std::to_string(heroes), false},
      {"Battle_Count", "ge|1", true},
      {"Equip_Count", "ge|0*1", true},
      {"Equip_Count", "ge|-1*0", false}, // of all heroes: never
      {"Equip_Count", "ge|9999*0", false},
      {"Skill_Count", "ge|-1*99*0", true},
      {"Skill_Count", "ge|9999*99*0", false},
      {"Skill_Learned", "ge|-1*1*64000*1", false},
      {"Skill_Learned", "le|-1*3*64000*0", true}, // an unknown check measures 0
      {"Skill_Used", "eq|0*2*99*3", true},        // all three places are counted, empty ones too
      {"Skill_Used", "ue|0*1*99*64000", true},
      {"Skill_Used", "eq|0*1*99*64000", false},
      {"Skill_Used", "ue|9999*1*99*64000", false},
  };
  for (const auto& [type, cell, holds] : ends) {
    CGuidePair guide;
    guide.m_strFinishType = type;
    guide.m_strFinishCount = cell;
    guide.Init();
    EXPECT_EQ(CheckGuideFinishedConditions(guide), holds) << type << " " << cell;
  }
}
