// The local save of accounts that enter the world one after the other.
#include "game/data/auto_scene_data.h"
#include "game/start/connect_save.h"
#include "net/messages/character_info.h"
#include "platform/files.h"
#include "tests/game/account/account_test.h"

#include <filesystem>

using namespace orvane;

namespace {

struct ConnectSaveTest : AccountTest {
  // Answers which generated maps the account finds.
  std::vector<int32_t> EnterWorld(const std::string& account, int32_t server) {
    ConnectSave();
    Login().SetAccountInfoID(account);
    Login().SetServerID(server);
    Clock::GetInstance().Advance(1000);
    MsgAckEnterWorld2 letIn;
    GameMain::GetInstance().AckEnterWorld(letIn);
    std::vector<int32_t> maps;
    for (const auto& [mapId, record] : AutoSceneDataInfo::AllAutoSceneData()) maps.push_back(mapId);
    return maps;
  }
  static void Generate(int32_t mapId) {
    AutoSceneData& record = *AutoSceneDataInfo::CreateNewSceneData(mapId);
    record.m_bHaveSaved = true;
    record.m_nMapID = mapId;
  }
  using Maps = std::vector<int32_t>;
};

} // namespace

TEST_F(ConnectSaveTest, AReconnectWhileTheDiskIsFullLosesNothing) {
  EnterWorld("ann", 1);
  Generate(5);
  UIUpdate::Instance().ExitSave();
  Generate(6);
  const std::string temporary = PersistentFolder().Path("save/tempfile.bytes");
  std::filesystem::create_directories(temporary + "/in the way"); // so that nothing can be written
  EXPECT_EQ(EnterWorld("ann", 1), Maps({5, 6}));
  std::filesystem::remove_all(temporary);
  UIUpdate::Instance().ExitSave();
  Restart();
  EXPECT_EQ(EnterWorld("ann", 1), Maps({5, 6}));
}

TEST_F(ConnectSaveTest, EveryAccountAndServerFindsItsOwn) {
  EXPECT_EQ(EnterWorld("ann", 1), Maps());
  Generate(5);
  EXPECT_EQ(EnterWorld("ann", 1), Maps({5})); // the connection was lost before the minute was over
  Generate(6);
  EXPECT_EQ(EnterWorld("bob", 1), Maps());
  EXPECT_EQ(EnterWorld("ann", 2), Maps());
  EXPECT_EQ(Config::GetInstance().GetValue("LastServerID"), "2");
  EXPECT_EQ(EnterWorld("ann", 1), Maps({5, 6}));
  Generate(7);
  UIUpdate::Instance().ExitSave();
  Restart();
  EXPECT_EQ(EnterWorld("ann", 1), Maps({5, 6, 7}));
}
