// The login window, from its first opening to the reply of the server.
#include "game/account/account_session.h"
#include "game/data/system_common.h"
#include "game/tables/text_ids/account.h"
#include "net/messages/login.h"
#include "net/messages/server_control.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "platform/device.h"
#include "platform/settings.h"
#include "tests/game/account/account_test.h"

using namespace orvane;
using enum eGameState;

namespace {

struct LoginTest : AccountTest {
  // A player who has read everything and whose account is remembered.
  void OpenForOldPlayer() {
    Config::GetInstance().SetValue("AccountName", "hero");
    Config::GetInstance().SetValue("AccountPassWord", "swordfish");
    LoginLogic::SetAgreeUserAgreement(true);
    Settings::GetInstance().SetInt("weichengniantishi", Clock::GetInstance().Date().day);
    OpenLogin();
    Frame();
  }
  void Answer(int16_t code) {
    MsgAckLogin2 reply;
    reply.stErrorCode = code;
    reply.dwAccountID = 7;
    reply.dwSessionKey = 99;
    Receive(reply);
  }
  const std::string& Shown(std::string_view label) {
    return Login().GetRootObj()->FindBelow(label)->GetComponent<Label>()->Text();
  }
};

} // namespace

TEST_F(LoginTest, ANewPlayerReadsAndAgreesAndLogsInAsAGuest) {
  OpenLogin();
  LoginUI& ui = *Login().GetUI();
  EXPECT_EQ(ui.usename->Value(), "");
  Click(eUI_UserAgreementBox, "Button_Reject");
  ReadBox("Button_No");
  Frames(0.4);
  Click(eUI_UserAgreementBox, "Button_Accept");
  EXPECT_FALSE(ui.btn_login_ok->Object().ActiveInHierarchy());
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_WZ_WeiChengNianTiShi));
  Frame();
  EXPECT_EQ(ui.usename->Value().size(), 10u);
  EXPECT_TRUE(ui.usename->Value().starts_with("qy"));
  EXPECT_EQ(ui.password->Value().size(), 5u);
  EXPECT_FALSE(ui.password->Masked());     // to be written down
  EXPECT_EQ(Login().ServerName(), "west"); // the default

  m_socket.m_sent.clear();
  Click(eUI_Login, "btn_login_ok");
  EXPECT_EQ(ReadBox(), "请先阅读并同意用户协议与隐私说明");
  Frames(1);
  EXPECT_TRUE(m_socket.m_sent.empty());

  Click(eUI_Login, "Button_Toggle_Agree");
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  EXPECT_EQ(m_socket.Peer(0), "west");
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, ui.usename->Value());
  Answer(6);
  EXPECT_EQ(State(), eSelect);
  EXPECT_EQ(AccountSession::GetInstance().AccountID, 7u);
  EXPECT_EQ(AccountSession::GetInstance().SessionKey, 99);

  const std::string name = ui.usename->Value(), password = ui.password->Value();
  Restart();
  OpenLogin();
  Frame();
  EXPECT_EQ(ReadBox(), ""); // the tip was for one day
  EXPECT_EQ(Login().GetUI()->usename->Value(), name);
  EXPECT_EQ(Login().GetUI()->password->Value(), password);
  EXPECT_TRUE(Login().GetUI()->password->Masked());
  EXPECT_TRUE(Login().GetUI()->Button_Toggle_Agree->Value());
}

TEST_F(LoginTest, TheRequestsComeInOrderAndInTime) {
  OpenForOldPlayer();
  Login().GetUI()->password->Clear();
  Click(eUI_Login, "btn_login_ok");
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_EnterUsePass));
  Login().GetUI()->password->SetValue("swordfish");
  m_socket.m_connectDelay = 300;
  std::vector<int64_t> times;
  m_socket.m_peer = [&](int, std::string_view) { times.push_back(Clock::GetInstance().Milliseconds()); };
  Click(eUI_Login, "btn_login_ok");
  Click(eUI_Login, "btn_login_ok"); // it rests
  Frames(2);
  ASSERT_EQ(SentTypes(), (std::vector<int>{1627, 1538, 980, 1863}));
  EXPECT_GE(times[2] - times[1], 100);

  const MsgRightCheck2 check = Sent<MsgRightCheck2>();
  EXPECT_EQ(check.szUserName, "hero");
  EXPECT_EQ(check.m_sMsgHead.m_nServerID, 2);
  MsgCheckPlayerEnterWorld expected;
  expected.AddResult(check.checkplayer.nNum, check.checkplayer.nInstead);
  EXPECT_EQ(check.checkplayer.fCheckNum, expected.fCheckNum);
  const MsgLogin3 login = Sent<MsgLogin3>();
  EXPECT_EQ(login.szPassword, "swordfish");
  EXPECT_EQ(login.szGameVersion, "2041117");
  EXPECT_EQ(login.dwGameVerSion, (Array<uint32_t, 4>{2, 0, 41, 117}));
  EXPECT_FALSE(login.bReLogin);
}

TEST_F(LoginTest, ARefusalSaysWhyAndTheButtonComesBack) {
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_ok");
  Frames(0.5);
  const std::pair<int16_t, eString_client_EnumType> refusals[] = {
      {0, eEnumType_UserPassError},    {1, eEnumType_VersionError}, {2, eEnumType_UserError},
      {3, eEnumType_PasswordError},    {4, eEnumType_UseOnline},    {5, eEnumType_UsePassError_1},
      {7, eEnumType_Fail_ActiveEarly}, {8, eEnumType_UnKnown},      {11, eEnumType_DeleteAccount_Tips_3},
      {-1, eEnumType_UnKnown},         {14, eEnumType_UnKnown},
  };
  for (const auto& [code, text] : refusals) {
    Login().SetEnterOKBtnEnable(false);
    Answer(code);
    EXPECT_EQ(ReadBox(), UICommon::GetString(text)) << code;
    EXPECT_TRUE(Login().GetUI()->btn_login_ok->Enabled()) << code;
  }
  GameLogicManager::GetInstance().GroupNubmer = "12345";
  Answer(10);
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_FengHao, "12345", "hero"));

  GameMain::GetInstance().SwitchGameState(eSelect);
  MsgAckLogin old;
  old.stErrorCode = 1;
  Receive(old);
  EXPECT_EQ(State(), eLogin);
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_VersionError));
  Frame();
  EXPECT_TRUE(Login().GetUI()->btn_login_ok->Object().ActiveInHierarchy());
}

TEST_F(LoginTest, AnUnreachableServerIsTriedUntilItAnswers) {
  OpenForOldPlayer();
  m_socket.m_unreachable = {"west", "w2"};
  Click(eUI_Login, "btn_login_ok");
  Frames(16);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_TimeLongConnectFailed));
  Frames(54);
  EXPECT_GE(m_socket.m_requests.size(), 7u);
  Login().GetUI()->usename->SetValue("other");
  Click(eUI_Login, "btn_login_ok"); // the attempt goes on, with the other name
  m_socket.m_unreachable.clear();
  Frames(11);
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "other");
  EXPECT_EQ(std::ranges::count(SentTypes(), MsgLogin3::Type), 1);
}

TEST_F(LoginTest, ASilentServerIsToldWhileTheAttemptGoesOn) {
  OpenForOldPlayer();
  for (int press = 0; press < 2; press++) { // the second changes nothing
    Click(eUI_Login, "btn_login_ok");
    Frames(8);
  }
  EXPECT_EQ(Toast(), "服务器没有回应，仍在尝试连接");
  EXPECT_TRUE(NetworkUtility::IsConnected(0));
  Frames(46);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_TimeLongConnectFailed));
}

TEST_F(LoginTest, AnEmptyListOfServersIsTold) {
  OpenForOldPlayer();
  ServerListXML::Instance() = {};
  Click(eUI_Login, "btn_login_ok");
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_IPIsNull));
}

TEST_F(LoginTest, AnotherServerIsTakenAtOnceWhenTheFirstOneIsDown) {
  OpenForOldPlayer();
  m_socket.m_unreachable = {"west", "w2"};
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  Click(eUI_Login, "Button_LoginSelectServer");
  Click(eUI_Login, "1");
  Frames(15);
  EXPECT_EQ(m_socket.Peer(0), ""); // nobody said yet that this one is to be logged in to
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  EXPECT_EQ(m_socket.Peer(0), "east");
  EXPECT_EQ(Sent<MsgLogin3>().m_sMsgHead.m_nServerID, 1);
}

// Without an answer there is no login window in which another server could be chosen.
TEST_F(LoginTest, TheStartAsksAnotherServerWhenOneIsDown) {
  ServerListXML::Instance().LoadXML("<s><server id='1' name='east' ip='east' port='10' Backip='e2' Backport='11' "
                                    "IsNew='0' defsel='0'/><server id='2' name='west' ip='west' port='20' Backip='w2' "
                                    "Backport='21' IsNew='0' defsel='0'/></s>");
  Config::GetInstance().SetValue("ServerName", "west");
  for (const char* server : {"west", "east", "west"}) {
    LoginLogic::SMsg_C_S_Req_ServerInfo();
    EXPECT_EQ(m_socket.m_requests.back().address, server);
  }
  Frames(1);
  EXPECT_EQ(SentTypes(), std::vector<int>{1627}); // however often it was asked
}

TEST_F(LoginTest, ALossWhileACharacterIsChosenIsMended) {
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  Answer(6);
  for (int loss = 0; loss < 2; loss++) { // the second time, the server stays away for longer than the client waits
    if (loss == 1) m_socket.m_unreachable = {"west", "w2"};
    m_socket.Cut(0);
    m_socket.m_sent.clear();
    Frames(loss == 1 ? 45 : 3);
    m_socket.m_unreachable.clear();
    Frames(loss == 1 ? 12 : 0);
    EXPECT_TRUE(Sent<MsgLogin3>().bReLogin);
    EXPECT_EQ(Sent<MsgLogin3>().szPassword, "swordfish");
    EXPECT_EQ(SentTypes()[0], 980); // before all that waits
    Answer(6);
    EXPECT_EQ(State(), eSelect);
    GameMain::GetInstance().SetReSelect(false);
  }
}

// Else the cover over the lost connection would stay.
TEST_F(LoginTest, WhoIsNotLetBackToHisCharacterComesToTheLogin) {
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  Answer(MsgAckLogin::ret_succ);
  GameMain::GetInstance().SwitchGameState(eCreate);
  SelectNet::Instance().IsFirstLoad = true;
  m_socket.Cut(0);
  Frames(5);
  m_socket.m_sent.clear();
  Frames(40); // nobody answers
  EXPECT_TRUE(Sent<MsgLogin3>().bReLogin);
  Answer(MsgAckLogin::ret_alreadyaloginthisaccount);
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_UseOnline));
  EXPECT_EQ(State(), eLogin);

  Frame();
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  Answer(MsgAckLogin::ret_succ);
  EXPECT_TRUE(FindLogic(eUI_Select)->IsShow()); // with the way back
}

TEST_F(LoginTest, AServerThatHasBegunAnewIsLoggedInToAgain) {
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_ok");
  Frames(1);
  Answer(MsgAckLogin::ret_succ);
  GameMain::GetInstance().SwitchGameState(eGame);
  GameMain::GetInstance().SetReLogining(true);
  m_socket.m_sent.clear();
  Answer(MsgAckLogin::ret_DATA_NOT);
  EXPECT_EQ(ReadBox(), "");
  EXPECT_EQ(State(), eLogin);
  Frames(1);
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "hero");
  Answer(MsgAckLogin::ret_succ);
  EXPECT_EQ(State(), eSelect);
}

TEST_F(LoginTest, TheChosenServerIsMarkedAndRemembered) {
  OpenForOldPlayer();
  ASSERT_EQ(Login().ServerID(), 2);
  EXPECT_EQ(Shown("Label_BtnName"), UICommon::GetString(eEnumType_SelServerInfo, 2, "West"));
  for (const char* id : {"1", "2", "1"}) {
    m_socket.Connect("anywhere", 1, 0);
    Click(eUI_Login, "Button_LoginSelectServer");
    Click(eUI_Login, id);
    EXPECT_TRUE(NetworkUtility::IsClosed(0));
    Click(eUI_Login, "Button_LoginSelectServer");
    for (const char* other : {"1", "2"})
      EXPECT_EQ(Login().GetRootObj()->FindBelow(other)->FindBelow("Sprite_cursel")->ActiveSelf(),
                std::string_view(id) == other);
    Click(eUI_Login, "Button_CloseSelect");
  }
  Click(eUI_Login, "btn_login_ok");
  EXPECT_EQ(m_socket.Peer(0), "east");
  Restart();
  OpenLogin();
  EXPECT_EQ(Login().ServerID(), 1);
}

TEST_F(LoginTest, AServerWithOnlyANewPortIsSoughtAtTheOldOne) {
  OpenLogin();
  MsgMgr::GetInstance().ConnectServer(true, false); // to "west" at port 20
  const auto portAfterChange = [&](const char* address) {
    ServerListXML::Instance() = {};
    ServerListXML::Instance().LoadXML("<s><server id='2' name='west' ip='" + std::string(address) +
                                      "' port='30' Backip='w2' Backport='31' IsNew='1' ShowName='W' defsel='1'/></s>");
    MsgMgr::GetInstance().ConnectServer(true, false);
    return m_socket.m_requests.back().port;
  };
  EXPECT_EQ(portAfterChange("west"), 20);
  EXPECT_EQ(portAfterChange("moved"), 30);
}

TEST_F(LoginTest, ANewAccountIsCheckedAndLoggedIn) {
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_Register");
  LoginRegisterUI& ui = *LoginRegisterLogic::GetInstance()->GetUI();
  Click(eUI_LoginRegister, "btn_LoginRegister");
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_WZ_IdentityCheck_Tips_Err1));
  Click(eUI_LoginRegister, "btn_CheckedProtocol");

  const std::string longest(32, 'x');
  const struct {
    std::string name, password, again;
    eString_client_EnumType toast;
  } cases[] = {{"", "a", "a", eEnumType_EnterUsePass},
               {"new", "", "", eEnumType_EnterUsePass},
               {"new", longest + "x", longest + "x", eEnumType_EnterUsePass},
               {"new", "a", "b", eEnumType_LoginRegister},
               {"new", longest, longest, eEnumType_None}};
  for (const auto& test : cases) {
    ui.usename->SetValue(test.name);
    ui.password->SetValue(test.password);
    ui.password1->SetValue(test.again);
    Click(eUI_LoginRegister, "btn_LoginRegister");
    Frames(1);
    if (test.toast == eEnumType_None)
      EXPECT_EQ(Sent<MsgLogin3>().szPassword, longest);
    else
      EXPECT_EQ(Toast(), UICommon::GetString(test.toast));
  }
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "new");
  EXPECT_EQ(Config::GetInstance().GetValue("AccountName"), "new");
}

TEST_F(LoginTest, TheSettingsCanHideTheAccount) {
  SystemCommon::Instance().LoadXML("<r><login useacc='0'/></r>");
  OpenForOldPlayer();
  EXPECT_FALSE(Login().GetUI()->loginInfo->ActiveSelf());
  Click(eUI_Login, "btn_login_ok");
  Frames(0.5);
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "hero");
}

TEST_F(LoginTest, APlatformsAccountIsNotRemembered) {
  AccountSlots::Get().m_TapTapLoginCallback = [] {
    AccountSlots::Get().TapInfo = {"nick", "tap", "key"};
    Login().OnTapTapLogined();
  };
  OpenForOldPlayer();
  Click(eUI_Login, "btn_login_OtherWay");
  Frames(0.5);
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "tap");
  EXPECT_EQ(Shown("Label_UserName_taptap"), "nick");
  EXPECT_EQ(Config::GetInstance().GetValue("AccountName"), "hero");
  EXPECT_EQ(Config::GetInstance().GetValue("LastLoginType"), "taptap");
  Click(eUI_Login, "btn_login_Tap_Switch");
  Frames(5); // the button rests
  Click(eUI_Login, "btn_login_ok");
  Frames(0.5);
  EXPECT_EQ(Sent<MsgLogin3>().szUserName, "hero");
}

TEST_F(LoginTest, ANeededUpdateKeepsThePlayerOut) {
  OpenForOldPlayer();
  std::vector<std::string> opened;
  Device::GetInstance().m_openUrl = [&](const std::string& url) { opened.push_back(url); };
  Msg_S_C_Update notice;
  notice.bRecomUpdate = true;
  notice.szURL = "https://new";
  notice.szText = "better";
  m_socket.Connect("west", 20, 0);
  Receive(notice);
  for (int i = 0; i < 2; i++) EXPECT_EQ(ReadBox("Button_Yes"), UICommon::GetString(eEnumType_GengXin) + "\nbetter");
  EXPECT_EQ(opened, std::vector<std::string>(2, "https://new"));
  ReadBox("Button_No");
  EXPECT_EQ(ReadBox(), "");

  notice.m_bUpdate = true;
  notice.szURL = "file:///etc/passwd";
  Receive(notice);
  ReadBox();
  EXPECT_NE(ReadBox(), ""); // it is still there
  EXPECT_EQ(opened.size(), 2u);
  MessageBoxLogic::GetInstance()->ClearEnable();
  m_socket.m_sent.clear();
  Click(eUI_Login, "btn_login_ok");
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_GengXin));
  EXPECT_TRUE(m_socket.m_sent.empty());
}
