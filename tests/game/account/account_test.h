// A client between its start and the world: all windows, its texts, a network in the test's hand and a player who
// presses things.
#pragma once
#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/account/login_register.h"
#include "game/account/select_logic.h"
#include "game/account/select_net.h"
#include "game/core/config.h"
#include "game/core/game_main.h"
#include "game/start/connect_login.h"
#include "game/start/replies.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/client_texts.h"
#include "game/tables/ui_texts.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "net/msg_mgr.h"
#include "net/network_helper.h"
#include "net/network_msg.h"
#include "net/network_utility.h"
#include "platform/files.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/fake_socket.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/message_frames.h"

namespace orvane {

class AccountTest : public WindowTest {
protected:
  AccountTest() { Prepare(); }
  ~AccountTest() override { NetworkHelper::GameState = nullptr; }

  // The end of the client and a new one, with the same files.
  void Restart() {
    DestroySingleInstances();
    Clock::GetInstance().SetManual();
    RegisterWidgets();
    UseMainUI(SceneObject::Create("main"));
    m_socket.Cut(0);
    Prepare();
  }

  void OpenLogin(std::string_view servers = "<s>"
                                            "<server id='1' name='east' ip='east' port='10' Backip='e2' Backport='11' "
                                            "IsNew='0' ShowName='East' defsel='0'/>"
                                            "<server id='2' name='west' ip='west' port='20' Backip='w2' Backport='21' "
                                            "IsNew='1' ShowName='West' defsel='1'/></s>") {
    ServerListXML::Instance().LoadXML(servers);
    GameMain::GetInstance().SwitchGameState(eGameState::eLogin);
    Frame();
  }

  void Frame(double seconds = 0.05) {
    const FrameTime time{Clock::GetInstance().RealTime(), Clock::GetInstance().RealDelta()};
    GameMain::GetInstance().SingletonBeforeUpdate(time);
    MsgMgr::GetInstance().SingletonBeforeUpdate(time);
    GameMain::GetInstance().SingletonUpdate(time);
    WindowTest::Frame(seconds);
    GameMain::GetInstance().SingletonAfterUpdate(time);
  }
  void Frames(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.05) Frame();
  }

  // A press on the window's widget of this name, which the player must see.
  void Click(eAllUIs window, std::string_view widget) {
    Frame(); // what has just been shown takes its place
    const SceneObject* object = FindLogic(window)->GetRootObj()->FindBelow(widget);
    ASSERT_TRUE(object && object->ActiveInHierarchy()) << widget;
    WindowTest::Click(object);
    Frame();
  }
  // What the message box says, which is then confirmed; empty when there is none.
  std::string ReadBox(std::string_view answer = "Button_Confirm") {
    if (!FindLogic(eUI_MessageBox)->IsShow()) return "";
    const std::string text = MessageBoxLogic::GetInstance()->GetUI()->Label_MessageInfo->Text();
    Click(eUI_MessageBox, answer);
    return text;
  }

  template <class T> void Receive(T&& msg) {
    msg.Init(0);
    m_socket.Push(0, WriteFrame(msg));
    Frame();
  }
  std::vector<int> SentTypes() const {
    std::vector<int> types;
    for (const auto& sent : m_socket.m_sent) types.push_back(FrameType(sent.frame));
    return types;
  }
  // The last request of this type.
  template <class T> T Sent() const {
    T msg;
    for (const auto& sent : m_socket.m_sent) {
      if (FrameType(sent.frame) != T::Type) continue;
      EXPECT_EQ(ReadRequest(sent.frame, msg), nullptr);
    }
    return msg;
  }

  static eGameState State() { return GameMain::GetInstance().GetGameState(); }
  static LoginLogic& Login() { return *LoginLogic::GetInstance(); }

private:
  static void LoadTexts(eAllTables table, const char* file) {
    const auto text = Folder(ORVANE_SOURCE_DIR "/content/csv").Read(file);
    ASSERT_TRUE(text && CsvManager::GetInstance().GetOrCreateGetCsv(table)->Load(*text, file));
  }
  static void Prepare() {
    AllTableDefines::RegisteAllTables();
    LoadTexts(eTable_String_client, "String_client.csv");
    LoadTexts(eTable_UserAgreement_String, "UserAgreement_String.csv");
    Config::GetInstance().ParseIni("LastServerID=1\n");
    NetworkUtility::SetGetMsgByTypeCallBack(NetworkMsg::GetMsgByType);
    NetworkUtility::SetRegisterProcessMsgCallBack(NetworkHelper::RegisterProcessMsg);
    NetworkUtility::SetCanDoProcessCallBack(NetworkHelper::CanDoProcessMsg);
    NetworkHelper::GameState = [] { return static_cast<int>(State()); };
    NetworkUtility::InitSocket();
    InstallReplies();
    ConnectLogin();
    MakeWindows();
  }

protected:
  FakeSocket m_socket;
};

} // namespace orvane
