// From the login's reply to the request to enter the world.
#include "game/account/account_session.h"
#include "game/account/bind_account.h"
#include "game/account/create_logic.h"
#include "game/account/progress_bar.h"
#include "game/account/user_agreement_content.h"
#include "game/data/cfg_data.h"
#include "game/slots/world_slots.h"
#include "net/messages/character_info.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "platform/device.h"
#include "tests/game/account/account_test.h"

using namespace orvane;
using enum eGameState;

namespace {

struct SelectTest : AccountTest {
  SelectTest() {
    AccountSession::GetInstance() = {7, 99, "hero"};
    m_socket.Connect("login", 1, 0);
    GameMain::GetInstance().SwitchGameState(eSelect);
    ToGate("gate");
    Frames(0.2);
  }
  void ToGate(const std::string& address) {
    MsgSwitchGate gate;
    gate.szGateIP = address;
    gate.uGatePort = 20;
    gate.m_dwServerID = 5;
    Receive(gate);
  }
  void Character(const std::string& name, uint32_t id = 77) {
    MsgAckChar2 character;
    character.stWhichSlot = 0;
    character.dwCharacterID = id;
    character.baseinfo.aptotic.szCharacterName = name;
    character.baseinfo.liveinfo.ustLevel = 12;
    Receive(character);
  }
  int Count(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
  static SelectLogic& Select() { return *SelectLogic::GetInstance(); }
  static bool Covered() { return FindLogic(eUI_LoadingMap)->IsShow(); }
};

} // namespace

TEST_F(SelectTest, TheCharacterEntersAsSoonAsItIsKnown) {
  EXPECT_FALSE(Select().GetUI()->Player_0->ActiveSelf());
  EXPECT_FALSE(Select().GetUI()->btn_EnterOK->Enabled());
  ToGate(""); // changes nothing
  EXPECT_EQ(m_socket.Peer(0), "gate");
  EXPECT_EQ(Sent<Msg_G2GW_AllocClient>().m_sMsgHead.m_nServerID, 5);
  Receive(Msg_ServerAllocSuc());
  Frame();
  EXPECT_EQ(Sent<MsgGetCharacter>().nSessionKey, 99);
  EXPECT_EQ(Sent<MsgGetCharacter>().szAccount, "hero");

  Character("Li");
  Frames(0.2);
  EXPECT_EQ(Count(MsgEnterWorld::Type), 1);
  EXPECT_EQ(Sent<MsgEnterWorld>().dwCharacterID, 77u);
  EXPECT_TRUE(Covered());
  EXPECT_TRUE(Select().GetUI()->btn_EnterOK->Enabled());

  Frames(6); // no answer: the player may try again
  EXPECT_FALSE(Covered());
  Receive(MsgEndAckChar());
  Click(eUI_Select, "btn_EnterOK");
  Frame();
  EXPECT_EQ(Count(MsgEnterWorld::Type), 2);

  bool entered = false;
  WorldSlots::Get().enter = [&](MsgAckEnterWorld2&) { entered = true; };
  Receive(MsgAckEnterWorld2());
  EXPECT_TRUE(entered);
}

TEST_F(SelectTest, ASilentServerLeavesTheWayBack) {
  Frames(1);
  EXPECT_TRUE(FindLogic(eUI_WaitServer)->IsShow());
  Receive(Msg_ServerAllocSuc());
  Frames(1);
  EXPECT_TRUE(FindLogic(eUI_WaitServer)->IsShow());
  Click(eUI_Select, "ReturnSelect");
  EXPECT_EQ(State(), eLogin);
  EXPECT_FALSE(FindLogic(eUI_WaitServer)->IsShow());
}

TEST_F(SelectTest, ASilentServerIsToldAndAskedAnew) {
  Receive(Msg_ServerAllocSuc());
  Frames(15.5);
  EXPECT_EQ(Toast(), "服务器没有回应，仍在尝试连接");
  EXPECT_FALSE(GameMain::GetInstance().IsReSelect());
  Frames(16);
  EXPECT_TRUE(GameMain::GetInstance().IsReSelect()); // as after any loss
}

TEST_F(SelectTest, AnAccountWithoutACharacterMakesOne) {
  Receive(MsgEndAckChar());
  EXPECT_EQ(State(), eCreate);
  Character("Li");
  Frame();
  EXPECT_EQ(State(), eSelect);
  EXPECT_EQ(Count(MsgEnterWorld::Type), 1);
  Frames(6); // no answer, and nothing else to see
  Click(eUI_Select, "btn_EnterOK");
  EXPECT_EQ(Count(MsgEnterWorld::Type), 2);
}

TEST_F(SelectTest, ImpatientPressesMakeOneCharacter) {
  Receive(MsgEndAckChar());
  GameLogicManager::GetInstance().SetUIVisable(eUI_Story, false);
  GameLogicManager::GetInstance().SetUIVisable(eUI_Create, true);
  CreateLogic::GetInstance()->GetUI()->input_usename->SetValue("云山");
  for (int i = 0; i < 3; i++) Click(eUI_Create, "Btn_Enter");
  EXPECT_EQ(Count(MsgReqCreateCheckName::Type), 1);
  MsgAckCreateCheckName answer;
  answer.bResult = true;
  for (int i = 0; i < 2; i++) Receive(answer);
  EXPECT_EQ(Count(MsgCreateChar2::Type), 1);

  answer.bResult = false; // a name that somebody else has can be changed at once
  Frames(11);
  Click(eUI_Create, "Btn_Enter");
  Receive(answer);
  ReadBox();
  Click(eUI_Create, "Btn_Enter");
  EXPECT_EQ(Count(MsgReqCreateCheckName::Type), 3);
}

TEST_F(SelectTest, AnAgeThatMustBeProvenComesFirst) {
  Cfg_Data::Instance().IDCardCheckFromServer = true;
  GameMain::GetInstance().SetNeedIDCardCheck(true);
  Character("Li");
  Frame();
  EXPECT_EQ(Count(MsgEnterWorld::Type), 0);
  Receive(MsgEndAckChar());
  EXPECT_EQ(State(), eCreate);
  GameMain::GetInstance().SetNeedIDCardCheck(false);
  SelectNet::Instance().HavePlayer_SwitchToEnterGame();
  EXPECT_EQ(State(), eSelect);
}

// After a loss the login goes the same way again. The player sees only the cover, unless no character had come yet.
TEST_F(SelectTest, ALossLeavesTheScreenAsItWas) {
  SceneObject* cover = ProgressBarLogic::GetInstance()->GetUI()->Panel_ReLogin.Get();
  for (const bool known : {false, true}) {
    m_socket.Cut(0);
    Frames(0.2);
    EXPECT_TRUE(cover->ActiveSelf());
    EXPECT_TRUE(GameMain::GetInstance().IsReSelect());
    m_socket.Connect("login", 1, 0);
    ToGate("gate");
    Character("Li");
    Receive(MsgEndAckChar());
    Frame();
    EXPECT_EQ(Count(MsgEnterWorld::Type), 1) << known;
    EXPECT_FALSE(GameMain::GetInstance().IsReSelect());
    EXPECT_FALSE(cover->ActiveSelf());
  }
  GameMain::GetInstance().SwitchGameState(eCreate);
  m_socket.Cut(0);
  Frames(0.2);
  m_socket.Connect("login", 1, 0);
  ToGate("other gate");
  EXPECT_EQ(m_socket.m_requests.back().address, "other gate");
}

TEST_F(SelectTest, AnAccountWhoseBindingWasNeverAnsweredCanBeBoundAgain) {
  for (int i = 1; i <= 2; i++) {
    Click(eUI_Select, "btn_BindUser");
    BindAccountLogic::GetInstance()->GetUI()->usename->SetValue("yun");
    BindAccountLogic::GetInstance()->GetUI()->password->SetValue("swordfish");
    for (int press = 0; press < 2; press++) Click(eUI_BindAccount, "btn_BindAccount");
    EXPECT_EQ(Count(MsgBindAccountID::Type), i);
    Click(eUI_BindAccount, "btn_Return");
  }
}

TEST_F(SelectTest, ALostWorldIsAskedForWithItsToken) {
  GameMain& game = GameMain::GetInstance();
  game.SwitchGameState(eGame);
  MsgReLogin token;
  token.m_strMD5 = "token";
  Receive(token);
  game.SetConnectServerData();
  Receive(Msg_ServerAllocSuc());
  Frame();
  EXPECT_EQ(Sent<MsgReLogin>().m_strMD5, "token");
  EXPECT_EQ(Sent<MsgReLogin>().nAccountID, 7u);
  EXPECT_TRUE(game.IsReLogining());
}

TEST_F(SelectTest, AnAgreementIsReadInParagraphsAndItsLinksAreCopied) {
  auto& window = *UserAgreementContentLogic::GetInstance();
  const auto rows = [&] {
    std::vector<std::string> texts;
    for (const SceneObject* row : window.GetUI()->Table.GetObject()->Children())
      if (row->ActiveSelf()) texts.push_back(row->GetComponent<Label>()->Text());
    return texts;
  };
  const std::string copied = "see [url=https://orvane.example/a][u]";
  window.Show("first", "one|r|r" + copied + "|r[url=orvane.example][u]|r");
  EXPECT_EQ(rows(), (std::vector<std::string>{"one", copied, "[url=orvane.example][u]"}));
  Frame();
  WindowTest::Click(window.GetUI()->Table.GetObject()->Children()[1]);
  EXPECT_EQ(Device::GetInstance().Clipboard(), "https://orvane.example/a");
  ReadBox();

  window.Show("second", "plain|rtext");
  EXPECT_EQ(rows(), (std::vector<std::string>{"plain", "text"}));
  EXPECT_FALSE(window.GetUI()->Table.GetObject()->Children()[1]->GetComponent<BoxCollider>()->Enabled());
}
