// The whole way from the start of the client into the world, on the packed content, with a real server and a player who
// presses what there is to press.
#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/account/server_list.h"
#include "game/core/first_scene.h"
#include "game/data/game_xml_mgr.h"
#include "game/start/auto_player.h"
#include "game/start/qy_m_game.h"
#include "game/ui/register_ui.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "platform/input.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"
#include "platform/web.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"
#include "tools/sample_server/sample_server.h"

#include <gtest/gtest.h>
#include <thread>

using namespace orvane;

namespace {

class Client {
public:
  explicit Client(int serverPort) {
    s_serverPort = serverPort;
    ApplicationFolder().SetRoot(ORVANE_BUILD_DIR "/content");
    Clock::GetInstance().SetManual();
    RegisterWidgets();
    RegisterUiComponents();
    RegisterComponent<QyMGame>("QyMGame");
    OpenFirstScene();
    Frame();
    // The list names a fixed port; here the server has any free one.
    GameXMLMgr::s_loadServerList = [](std::string_view text) {
      ServerListXML::Instance().LoadXML(ReplaceAll(text, "10000", std::to_string(s_serverPort)));
    };
  }
  ~Client() {
    Scene::GetInstance().Quit();
    for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
    Scene::GetInstance().EndFrame();
    DestroySingleInstances();
  }

  // Sixteen times as fast as a player would see it.
  void Frame() {
    Clock& clock = Clock::GetInstance();
    clock.StartFrame(0.016);
    Input::GetInstance().StartFrame();
    m_playing = m_player.Step();
    UiRoot::GetInstance().Step();
    Web::GetInstance().Step();
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    clock.EndFrame();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  bool Play() {
    while (m_playing) Frame();
    return m_player.Entered();
  }
  const std::string& Missing() const { return m_player.Missing(); }

private:
  static inline int s_serverPort = 0;
  AutoPlayer m_player{60};
  bool m_playing = true;
};

} // namespace

// All in one process, so each client also starts where another one has ended.
TEST(RoadTest, LeadsIntoTheWorldWhateverTheConnectionDoes) {
  struct Case {
    const char* name;
    SampleServer::Trouble trouble;
  };
  const Case cases[] = {
      {"all is well", {}},
      {"a slow gate", {Msg_G2GW_AllocClient::Type, 300, false}},
      {"cut before the edition is known", {Msg_C_S_Req_ServerInfo::Type, 0, true}},
      {"cut at the login", {MsgLogin3::Type, 0, true}},
      {"cut at the gate", {Msg_G2GW_AllocClient::Type, 0, true}},
      {"cut before the characters", {MsgGetCharacter::Type, 0, true}},
      {"cut on the way into the world", {MsgEnterWorld::Type, 0, true}},
  };
  for (const Case& test : cases) {
    const TempFolders folders;
    const LogCapture log;
    SampleServer server;
    server.Make(test.trouble);
    Client client(server.Port());
    EXPECT_TRUE(client.Play()) << test.name << ": " << client.Missing() << "\n"
                               << testing::PrintToString(server.Requests());
  }
}
