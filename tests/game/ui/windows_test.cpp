// The registry of windows, the binding of their widgets, and the windows of each state of the game.
#include "engine/config/globle_config.h"
#include "engine/world/sound_manager.h"
#include "game/slots/battle_slots.h"
#include "game/slots/login_slots.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/ui/common/waiting_reche.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/window_ids/account.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/skills.h"
#include "game/ui/window_ids/tabs.h"
#include "game/ui/window_table.h"
#include "net/messages/world.h"
#include "tests/game/ui/window_fixture.h"

#include <stdexcept>

using namespace orvane;

namespace {

struct MailUI : WidgetSet {
  WIDGETS(Label, Label_Title, Label_Missing);
  WIDGETS(Button, Button_Get);
  Numbered<SceneObject, 2> Slot{*this, "Slot_"};
  PANEL(Panel_Detail);
  WIDGETS(Label, Label_Content);
};

// Takes the place of a feature's window.
class MailLogic : public Window<MailLogic, eUI_WZ_Home_Mail, MailUI> {
public:
  using Window::m_ui;
  int m_clicks = 0, m_presses = 0;
  void OnBtnPress(SceneObject*, bool down) override { m_presses += down; }

protected:
  void InitData() override {
    m_ui.Button_Get.OnClick([this] { m_clicks++; });
  }
};

} // namespace

TEST_F(WindowTest, AllWindowsStandHiddenUnderTheirIds) {
  EXPECT_EQ(MessageBoxLogic::GetInstance(), nullptr);
  MakeWindows();
  int id = 0;
  for (const WindowEntry& entry : kWindowTable) {
    ASSERT_EQ(entry.id, ++id) << entry.rootName;
    Logic* logic = FindLogic(entry.id);
    ASSERT_TRUE(logic) << entry.rootName;
    EXPECT_EQ(logic->GetLogicType(), id);
    EXPECT_TRUE(logic->GetRootObj()) << entry.rootName;
    EXPECT_EQ(logic->IsShow(), id == eUI_ProgressBar); // only its panel hides: routines run on the root
    EXPECT_EQ(AllUIDefines::GetType(entry.rootName), id);
  }
  EXPECT_EQ(AllUIDefines::GetType("WZ_FirstChe"), eUI_WZ_FirstCharge);
  EXPECT_EQ(AllUIDefines::GetType("WZ_FirstCharge"), eUI_None);
  EXPECT_EQ(AllUIDefines::GetName(eAllUIs(id + 1)), "");
  EXPECT_TRUE(GameUIManager::GetInstance().ActiveUIs().empty());

  AllUIDefines& windows = *GameLogicManager::GetInstance().UILogic();
  Logic* mail = FindLogic(eUI_WZ_Home_Mail);
  windows.RegisterAllLogics();
  EXPECT_EQ(FindLogic(eUI_WZ_Home_Mail), mail);
  mail->SetVisible(true);
  EXPECT_FALSE(windows.ChangeTo(eUI_WZ_Home_Mail, eUI_None));
  EXPECT_TRUE(mail->IsShow());
  EXPECT_TRUE(windows.ChangeTo(eUI_WZ_Home_Mail, eUI_WZ_Vip));
  EXPECT_FALSE(mail->IsShow());
  EXPECT_EQ(GameUIManager::GetInstance().ActiveUIs(), std::vector<Logic*>{FindLogic(eUI_WZ_Vip)});
}

TEST_F(WindowTest, WidgetsAreBoundByTagAndName) {
  AllTableDefines::RegisteAllTables();
  CsvManager::GetInstance()
      .GetOrCreateGetCsv(eTable_String_UI)
      ->Load("a,b,c,d\nID,Info,InfoES,PalorInfo\nint,string,string,string\n1,领取,,取\n", "texts");
  Edition::m_bPalor = true;
  Build(R"(<object name="WZ_Home_Mail" tag="UI/WZ_Home_Mail" scale="0 1 1">
      <object name="Label_Title" tag="UI/WZ_Home_Mail"> <Label text="first"/> </object>
      <object name="Label_Title" tag="UI/WZ_Home_Mail"> <Label text="领取"/> </object>
      <object name="Label_Title" tag="UI/WZ_Vip"> <Label text="other"/> </object>
      <object name="Label_Title"> <Label text="untagged"/> </object>
      <object name="Slot_2" tag="UI/WZ_Home_Mail"/>
      <object name="Button_Get" tag="UI/WZ_Home_Mail">
        <Widget width="100" height="40" fitCollider="true"/> <BoxCollider/> <Button/>
      </object>
    </object>)");
  MailLogic mail;
  mail.InitLogic("WZ_Home_Mail");
  EXPECT_EQ(mail.m_ui.Label_Title->Text(), "取");
  EXPECT_FALSE(mail.m_ui.Label_Missing);
  EXPECT_FALSE(mail.m_ui.Slot[0]);
  EXPECT_TRUE(mail.m_ui.Slot[1]);
  mail.m_ui.Label_Missing->SetText("nobody sees it");
  mail.m_ui.Label_Missing.SetActive(true);

  mail.SetVisible(true);
  EXPECT_EQ(mail.GetRootObj()->LocalScale(), (Vector3{1, 1, 1}));
  mail.GetRootObj()->SetLocalScale({0.5f, 1, 1});
  mail.SetVisible(true);
  EXPECT_EQ(mail.GetRootObj()->LocalScale().x, 0.5f);
  Click(mail.m_ui.Button_Get.GetObject());
  EXPECT_EQ(mail.m_clicks, 1);
  EXPECT_EQ(mail.m_presses, 1);
}

TEST_F(WindowTest, WithoutAMainLayoutAWindowNeverShows) {
  GameData::GetInstance().SetGameMainUI(nullptr);
  LogCapture log;
  MailLogic mail;
  mail.InitLogic("WZ_Home_Mail");
  EXPECT_TRUE(log.Has("Did not find the root of the UI：WZ_Home_Mail"));
  mail.SetVisible(true);
  EXPECT_FALSE(mail.IsShow());
  EXPECT_EQ(mail.GetUI(), nullptr);
}

TEST_F(WindowTest, APlainLayoutHoldsEveryWidgetOnTheScreen) {
  MailLogic mail;
  mail.InitLogic("WZ_Home_Mail");
  for (const WidgetSet::Entry& entry : mail.m_ui.Entries()) EXPECT_TRUE(m_mainUI->FindBelow(entry.name)) << entry.name;
  EXPECT_EQ(mail.m_ui.Label_Content->Object().Parent(), mail.m_ui.Panel_Detail.Get());
  Frame();
  Click(mail.m_ui.Button_Get.GetObject());
  EXPECT_EQ(mail.m_clicks, 1);

  const Rect whole = WidgetBounds(*mail.GetRootObj(), *m_mainUI);
  EXPECT_GE(whole.x, -360);
  EXPECT_LE(whole.width, 720);
  EXPECT_LE(whole.height, 1280);
  std::string letter;
  for (int i = 0; i < 12; i++) letter += "line\n";
  mail.m_ui.Label_Content->SetText(letter); // takes more room than a short one
  Frame();
  EXPECT_GT(WidgetBounds(*mail.GetRootObj(), *m_mainUI).height, whole.height);
  mail.m_ui.Panel_Detail.SetActive(false); // gives its room to the others
  Frame();
  EXPECT_LT(WidgetBounds(*mail.GetRootObj(), *m_mainUI).height, whole.height);
}

TEST_F(WindowTest, AnErrorInOneWindowLeavesTheOthersAlone) {
  MakeWindows();
  MessageTipsLogic::GetInstance()->ShowTips("waits", MessageTipsLogic::eType_Delay_Fight);
  BattleSlots::Get().isFight = []() -> bool { throw std::runtime_error("no battle data"); };
  WaitingRecheLogic::GetInstance()->ShowWaitInfo(true, "");
  Frame(6);
  EXPECT_FALSE(WaitingRecheLogic::GetInstance()->IsShow()); // a later window had its turn
}

TEST_F(WindowTest, EachStateOpensItsWindows) {
  struct Case {
    eGameState state;
    bool local, loggingInAgain, firstRole;
    std::vector<eAllUIs> shown;
  };
  const eAllUIs before = eUI_WZ_Shops; // stands open when the state changes
  const std::vector<Case> cases = {
      {eGameState::eLogin, false, false, false, {eUI_Login, eUI_UserAgreementBox}},
      {eGameState::eLogin, true, false, false, {}},
      {eGameState::eSelect, false, false, false, {eUI_Select}},
      {eGameState::eSelect, false, false, true, {}},
      {eGameState::eCreate, false, false, false, {eUI_Story}},
      {eGameState::eLoading, false, false, false, {eUI_LoadingMap}},
      {eGameState::eLoading, false, true, false, {before, eUI_LoadingMap}},
      {eGameState::eGame, false, true, false, {eUI_WZ_GameMain, eUI_WZ_GameMain_Fight}},
      {eGameState::eProbe, false, false, false, {eUI_WZ_GameMain, eUI_WZ_GameMain_Fight}},
      {eGameState::eProbe, true, false, false, {}},
      {eGameState::eFight, false, false, false, {}},
      {eGameState::eArena, false, false, false, {}},
  };
  MakeWindows();
  auto& manager = GameLogicManager::GetInstance();
  GameMain& game = GameMain::GetInstance();
  SoundManager& sounds = SoundManager::GetInstance();
  for (const Case& test : cases) {
    game.SetLoginingMap(false);
    manager.UILogic()->CloseAllUI();
    FindLogic(before)->SetVisible(true);
    GlobleConfig::LocalVersion = test.local;
    game.SetReLogining(test.loggingInAgain);
    LoginSlots::Get().isCreatingFirstRole = [&] { return test.firstRole; };
    const uint32_t blow = sounds.PlaySound(1, eSG_Effect), speech = sounds.PlaySound(2, eSG_Speak);
    manager.SwitchGameStateUI(test.state);
    for (const uint32_t sound : {blow, speech})
      EXPECT_EQ(sounds.Find(sound) == nullptr, test.state == eGameState::eLogin) << int(test.state);
    std::vector<eAllUIs> shown;
    for (const Logic* logic : GameUIManager::GetInstance().ActiveUIs()) shown.push_back(logic->GetLogicType());
    EXPECT_EQ(shown, test.shown) << int(test.state);
    EXPECT_EQ(game.IsLoginingMap(), test.state == eGameState::eLoading && !test.loggingInAgain);
    GlobleConfig::LocalVersion = false;
  }
}

TEST_F(WindowTest, WhatHeHasEarnedMeanwhileIsStillToldWhenTheWorldAppears) {
  MakeWindows();
  Logic* gains = FindLogic(eUI_WZ_OutLineReward);
  GameLogicManager::GetInstance().SwitchGameStateUI(eGameState::eLoading);
  gains->SetVisible(true);
  GameLogicManager::GetInstance().SwitchGameStateUI(eGameState::eGame);
  EXPECT_TRUE(gains->IsShow());
  GameLogicManager::GetInstance().SwitchGameStateUI(eGameState::eLogin);
  EXPECT_FALSE(gains->IsShow()) << "the next player has not earned it";
}

TEST_F(WindowTest, WhoComesBeforeTheCreation) {
  struct Case {
    bool told, alternate, always, check;
    eAllUIs shown;
  };
  MakeWindows();
  for (const Case& test : std::vector<Case>{{false, false, false, false, eUI_Story},
                                            {true, false, false, true, eUI_WZ_IdentityCheck},
                                            {false, true, false, false, eUI_Story},
                                            {true, true, false, true, eUI_Create},
                                            {false, false, true, true, eUI_Create}}) {
    Edition::m_bRecvedLoginInfo = test.told;
    Edition::m_bPalor = test.alternate;
    Edition::bAlwaysSkin = test.always;
    GameMain::GetInstance().SetNeedIDCardCheck(test.check);
    GameLogicManager::GetInstance().SwitchGameStateUI(eGameState::eCreate);
    for (eAllUIs window : {eUI_Story, eUI_WZ_IdentityCheck, eUI_Create})
      EXPECT_EQ(FindLogic(window)->IsShow(), window == test.shown) << window;
  }
}

TEST_F(WindowTest, TheServerOpensWindowsAndClosesFeatures) {
  MakeWindows();
  auto& shown = GameUIManager::GetInstance().ActiveUIs();
  for (int flag : {0, 8, -1}) GameUIManager::GetInstance().OpenSpecifiedUI(flag, 0);
  EXPECT_TRUE(shown.empty());
  MsgOpenUI order;
  order.uiFlag = emWZOpenUI_MijiRecycle;
  order.ProcessMsg();
  EXPECT_EQ(shown, std::vector<Logic*>{FindLogic(eUI_WZ_MijiRecycle)});

  auto& manager = GameLogicManager::GetInstance();
  const std::vector<std::pair<const char*, bool>> texts = {{"a|1", true}, {"a", true},    {"a|x", true},
                                                           {"", true},    {"a|0", false}, {"a|1|2", true}};
  for (const auto& [text, closed] : texts) {
    manager.ParseMingGeConfig(text);
    EXPECT_EQ(manager.Control_ShowMingGeForceClose, closed) << text;
  }
}

TEST_F(WindowTest, SoundsFollowTheEdition) {
  struct Case {
    eSound_Type sound;
    bool edition;
    uint32_t played;
  };
  LoadTable("creaturesound", "1,3,10,,20\n2,3,10,,0\n6,3,-1,,20\n");
  for (const Case& test : std::vector<Case>{{eRC_SoundClick, false, 10},
                                            {eRC_SoundClick, true, 20},
                                            {eRC_SoundHover, true, 10},
                                            {eRC_SoundUseItem, true, kNoSound},
                                            {eRC_Sound_LevelUp, false, kNoSound}}) {
    Edition::m_bPalor = test.edition;
    const SoundEntity* sound = SoundManager::GetInstance().Find(GameLogicManager::AutoSound(test.sound));
    EXPECT_EQ(sound ? sound->ResId() : kNoSound, test.played);
    EXPECT_TRUE(!sound || sound->Group() == eSG_UI);
  }
}
