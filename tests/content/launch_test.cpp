// The load chain of the start, where content or the server's word is missing or comes at another time.
#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "platform/archive.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"
#include "tests/support/temp_folders.h"
#include "tests/support/web_server.h"
#include "tests/support/whole_client.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct LaunchTest : testing::Test {
  // Content that the test may damage.
  static std::string CopyContent(const char* kind) {
    const std::string copy = TemporaryFolder().Path("content");
    std::filesystem::copy(InBuild(kind), copy, std::filesystem::copy_options::recursive);
    return copy;
  }
  static bool FramesUntil(Client& client, const std::function<bool()>& condition) {
    for (int i = 0; i < 1500 && !condition(); i++) client.Frame();
    return condition();
  }
  static bool LoginIsOpen() { return GameMain::GetInstance().GetGameState() == eGameState::eLogin; }
  static bool WarningIsSeen() {
    const SceneObject* notice = SceneObject::Find("GameDownLoadWarm");
    return notice && notice->ActiveInHierarchy() && notice->GetComponent<UiRect>()->Alpha() > 0;
  }
  static std::string Line() {
    const SceneObject* label = SceneObject::Find("Label_LoadInfo");
    return label ? label->GetComponent<Label>()->Text() : "";
  }
  static void TellEdition() { LogicCommon::Instance().OnEdition(LogicCommon::CDCodeEx, 1, true); }
  ~LaunchTest() override { GlobleConfig::SetLoadRawResource(false); }

  TempFolders m_folders;
  LogCapture m_log;
};

const char* const kAllLoaded = "Load Game Necessary Data ui_game_main";

} // namespace

TEST_F(LaunchTest, TheLoginOpensOnceBothTheDataAndTheEditionAreThere) {
  for (const bool editionFirst : {true, false}) {
    m_log.m_lines.clear();
    Client client(1, InBuild("content")); // where nobody listens
    if (editionFirst) TellEdition();
    ASSERT_TRUE(FramesUntil(client, [&] { return m_log.Has(kAllLoaded); }));
    for (int i = 0; i < 20; i++) client.Frame();
    EXPECT_EQ(LoginIsOpen(), editionFirst);
    TellEdition();
    EXPECT_TRUE(LoginIsOpen());
    EXPECT_FALSE(WarningIsSeen());
  }
}

TEST_F(LaunchTest, ASilentServerIsToldAndAskedOn) {
  Client client(1, InBuild("content")); // where nobody listens
  EXPECT_TRUE(FramesUntil(client, [] { return Line() == "正在连接服务器"; }));
  EXPECT_TRUE(FramesUntil(client, [] { return Line() == "服务器没有回应，仍在尝试连接"; }));
  EXPECT_FALSE(LoginIsOpen());
  TellEdition();
  EXPECT_TRUE(LoginIsOpen());
}

TEST_F(LaunchTest, ASilentFileServerIsToldUntilItAnswers) {
  const Folder files(InBuild("file_server"));
  const std::string versions = "orvane/Android/V3/config/versions.vxpak";
  WebServer server;
  server.Put(versions, {.body = files.Read(versions).value_or(""), .delayMilliseconds = 2500}); // 40 s for the client
  const std::string content = CopyContent("content");
  std::vector<std::pair<std::string, std::string>> parts;
  if (const auto bundle = Archive::OpenFile(content + "/first_scene.vxpak"))
    for (const std::string& name : bundle->FileNames()) parts.emplace_back(name, bundle->Load(name)->data);
  ASSERT_FALSE(parts.empty());
  parts[0].second = ReplaceAll(parts[0].second, "m_bLoadFromLocalBundle=\"true\"",
                               "FilerServerIP=\"http://127.0.0.1:" + std::to_string(server.Port()) + "\"");
  ASSERT_TRUE(Folder(content).WriteDurable("first_scene.vxpak", PackArchive(parts)));

  Client client(1, content);
  const std::string before = Line(), silence = "文件服务器没有回应，仍在尝试连接";
  EXPECT_TRUE(FramesUntil(client, [&] { return Line() == silence; }));
  EXPECT_NEAR(Clock::GetInstance().RealTime(), 16, 1);
  EXPECT_TRUE(FramesUntil(client, [&] { return Line() != silence; }));
  EXPECT_EQ(Line(), before);
}

TEST_F(LaunchTest, AMissingPackIsShownAndTheChainGoesOn) {
  const std::pair<const char*, const char*> packs[] = {{"csv", "failed to load necessary table"},
                                                       {"ini", kAllLoaded},
                                                       {"xml", kAllLoaded},
                                                       {"quest", kAllLoaded},
                                                       {"ulua", kAllLoaded},
                                                       {"res", kAllLoaded}}; // then there are no windows either
  for (const auto& [pack, end] : packs) {
    m_log.m_lines.clear();
    const std::string content = CopyContent("content");
    ASSERT_TRUE(std::filesystem::remove(content + "/config/" + pack + ".vxpak"));
    {
      Client client(1, content);
      EXPECT_TRUE(FramesUntil(client, [&, end = end] { return m_log.Has(end); })) << pack;
      TellEdition();
      for (int i = 0; i < 20; i++) client.Frame();
      EXPECT_TRUE(WarningIsSeen()) << pack;
      EXPECT_EQ(SceneObject::Find("Label_LostFile")->GetComponent<Label>()->Text(), pack + std::string(".vxpak"));
    }
    std::filesystem::remove_all(content);
  }
}

TEST_F(LaunchTest, ANecessaryResourceThatTheCatalogueDoesNotKnowHoldsNothingUp) {
  const std::string content = CopyContent("loose_content");
  std::ofstream(content + "/config/csv/NecessaryRes.csv", std::ios::app)
      << "\n12,no_such_thing,\n13,nor_this,\n14,ui_game_main,\n"; // the last is listed twice
  Client client(1, content);
  TellEdition();
  EXPECT_TRUE(FramesUntil(client, LoginIsOpen));
  EXPECT_TRUE(m_log.Has("必备资源不存在，名字：no_such_thing"));
  EXPECT_TRUE(m_log.Has("必备资源不存在，名字：nor_this"));
}

TEST_F(LaunchTest, ADamagedPictureOfTheFirstSceneIsNoStart) {
  const std::string path = CopyContent("content") + "/first_scene.vxpak";
  std::fstream file(path, std::ios::in | std::ios::out | std::ios::binary);
  file.seekp(static_cast<std::streamoff>(std::filesystem::file_size(path) / 2)) << "damage";
  file.close();
  ApplicationFolder().SetRoot(TemporaryFolder().Path("content"));
  EXPECT_FALSE(OpenFirstScene());
}

TEST_F(LaunchTest, DamagedFilesTellThePlayer) {
  for (const char* file : {"config/config/serverlist.xml", "ui/ui_game_main.object"}) {
    const std::string content = CopyContent("loose_content");
    std::ofstream(content + "/" + file) << "<servers><server id=";
    {
      Client client(1, content);
      EXPECT_TRUE(FramesUntil(client, WarningIsSeen)) << file;
    }
    std::filesystem::remove_all(content);
  }
}
