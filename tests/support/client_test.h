// A client with all its windows, a player who presses things, and the sample server in place of the network.
#pragma once
#include "game/core/game_main.h"
#include "game/start/modules.h"
#include "game/tables/client_texts.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr.h"
#include "net/network_helper.h"
#include "net/network_utility.h"
#include "tests/game/ui/window_fixture.h"
#include "tests/support/layouts.h"
#include "tests/support/sample_network.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_clock.h"

#include <gmock/gmock.h>

namespace orvane {

class ClientTest : public WindowTest {
protected:
  explicit ClientTest(Look look = Plain) : WindowTest(look) {
    [[maybe_unused]] static const bool s_atNoon = (BeginOnMondayNoon(), true); // no day ends during a test
    Start();
  }
  ~ClientTest() override { NetworkHelper::GameState = nullptr; }

  // The end of the client and a new one, with the same files.
  void Restart() {
    DestroySingleInstances();
    Clock::GetInstance().SetManual();
    RegisterWidgets();
    UseMainUI(SceneObject::Create("main"));
    m_socket.Cut(0);
    Start();
  }

  static void Frame(double seconds = 0.05) { WindowTest::Frame(seconds); }
  static void Frames(double seconds) {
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
    Frames(0.4); // reading takes longer than a double click
    Click(eUI_MessageBox, answer);
    return text;
  }
  static std::string Toast() { // the latest one
    const auto toasts = FindLogic(eUI_MessageTips)->GetRootObj()->GetComponentsBelow<Label>();
    return toasts.empty() ? "" : toasts.back()->Text();
  }

  // What the server sends, beside its answers. Without m_socket.m_peer it answers nothing.
  template <class T> void Receive(T&& msg) {
    msg.Init(0);
    m_socket.Push(0, WriteFrame(msg));
    Frame();
  }
  // Without the clock's own request at each full hour.
  std::vector<int> SentTypes() const {
    std::vector<int> types;
    for (const auto& sent : m_socket.m_sent)
      if (const int type = FrameType(sent.frame); type != Msg_C_S_Req_ServerTime::Type) types.push_back(type);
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

private:
  void Start() {
    AllTableDefines::RegisteAllTables();
    LoadContentTable("String_client");
    LoadContentTable("UserAgreement_String");
    SingletonManager::GetInstance() = {};
    RegisterAllUpdateSingletons();
    ConnectModules();
    if (m_look == AsPlayersSee) AddLayouts(*m_mainUI);
    MakeWindows();
  }

protected:
  SampleNetwork m_socket;
};

// In the world, with the sample server: what the player presses is answered as in the game. A request that the server
// does not know, or that comes out of order, fails the test.
class PlayTest : public ClientTest {
protected:
  explicit PlayTest(Look look = AsPlayersSee) : ClientTest(look) {
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    m_socket.EnterWorld();
    Frame();
  }
  ~PlayTest() override { EXPECT_THAT(m_socket.Faults(), testing::IsEmpty()); }
};

} // namespace orvane
