// What the server says of editions and features.
#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/slots/edition.h"
#include "game/ui/common/bull.h"
#include "net/messages/server_control.h"
#include "tests/game/account/account_test.h"

using namespace orvane;

namespace {

struct ServerControlTest : AccountTest {
  ServerControlTest() { m_socket.Connect("login", 1, 0); }
  void Control(int32_t index, const std::string& text) {
    Msg_S_C_Control_ModelEX msg;
    msg.m_control = {index, text};
    Receive(msg);
  }
};

} // namespace

TEST_F(ServerControlTest, EachTextReachesItsFeature) {
  GameMain::GetInstance().SwitchGameState(eGameState::eLogin);
  ServerControls& controls = ServerControls::Instance();
  const struct {
    int32_t index;
    bool *first, *second = nullptr;
  } switches[] = {{1312, &GameLogicManager::GetInstance().Control_ShowMingGeForceClose},
                  {1316, &controls.Control_BiWuDaHuiForceClose},
                  {1317, &controls.Control_TianShuForceClose},
                  {1318, &controls.Control_QQTipsForceClose},
                  {1322, &controls.bCloseAutoHangup},
                  {1323, &controls.IsOpenEntranceReward, &controls.IsOpenShortcutReward},
                  {1324, &controls.m_bControl_TreasureClose, &controls.m_bControl_MiJingClose},
                  {1325, &controls._bControl_ChallengeBossClose},
                  {1326, &controls._bControl_WeaponClose, &controls._bControl_ContendMinesClose}};
  for (const auto& test : switches) {
    Control(test.index, "label|5|-1");
    EXPECT_TRUE(*test.first && (!test.second || *test.second)) << test.index;
    for (const char* bad : {"", "label", "label|no|no", "label||"}) Control(test.index, bad);
    EXPECT_TRUE(*test.first && (!test.second || *test.second)) << test.index;
    Control(test.index, "label|0|1");
    EXPECT_TRUE(!*test.first && (!test.second || *test.second)) << test.index;
  }
  Control(1315, "label|1");
  EXPECT_FALSE(LogicCommon::Instance().IsOpenRc);
  Control(1315, "label|0");
  EXPECT_TRUE(LogicCommon::Instance().IsOpenRc);

  Control(1102, "group|7");
  EXPECT_EQ(GameLogicManager::GetInstance().GroupNubmer, "group|7");
  Control(1313, "Skill_Version|1");
  Control(1024, "skill_version|0"); // nobody reads it
  EXPECT_TRUE(TeskModuleCfgMgr::GetInstance().SingleSkillVersion());
  Control(1100, "one\\ntwo");
  EXPECT_EQ(WZ_BullLogic::GetInstance()->GetUI()->Label_Info->Text(), "one\ntwo");
}

TEST_F(ServerControlTest, WhatIsClosedGoesFromTheOpenTab) {
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  auto* tab = WZ_GameMain_FightLogic::GetInstance();
  tab->SetVisible(true);
  const auto& mines = tab->GetUI()->Button_Shop->Object();
  EXPECT_TRUE(mines.ActiveSelf());
  for (const bool closed : {true, false}) {
    Control(1326, closed ? "label|0|1" : "label|0|0");
    Frame();
    EXPECT_EQ(mines.ActiveSelf(), !closed);
  }
}

TEST_F(ServerControlTest, TheFirstEditionMessageDecides) {
  int decisions = 0;
  LogicCommon::Instance().m_CallbackPalor = [&](bool) { decisions++; };
  Msg_S_C_Control_CDCodeEx1 first;
  first.stWorkType = 1;
  Receive(first);
  EXPECT_TRUE(Edition::m_bRecvedLoginInfo && !Edition::m_bPalor);
  EXPECT_FALSE(LogicCommon::Instance().m_bVerifyResource);
  Msg_S_C_Control_CDCodeEx second;
  Receive(second);
  EXPECT_TRUE(Edition::m_bPalor);
  EXPECT_EQ(decisions, 1);
  Msg_S_C_Control_CDCode again;
  Receive(again);
  EXPECT_EQ(decisions, 2);
}
