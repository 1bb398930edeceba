// The local save of accounts that enter the world one after the other, and what the windows learn of the hero.
#include "game/data/auto_scene_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/start/connect_hero.h"
#include "game/ui/system_unlock.h"
#include "game/world/main_role_player.h"
#include "net/messages/character_info.h"
#include "net/messages/combat_requests.h"
#include "net/messages/time_and_old_shops.h"
#include "platform/files.h"
#include "tests/game/account/account_test.h"

#include <filesystem>

using namespace orvane;

namespace {

struct ConnectHeroTest : AccountTest {
  // Answers which generated maps the account finds.
  std::vector<int32_t> EnterWorld(const std::string& account, int32_t server) {
    ConnectHero();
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

TEST_F(ConnectHeroTest, AReconnectWhileTheDiskIsFullLosesNothing) {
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

TEST_F(ConnectHeroTest, EveryAccountAndServerFindsItsOwn) {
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

TEST_F(ConnectHeroTest, AbsenceIsRewardedOnceForEachEntry) {
  constexpr int32_t kMap = 3;
  LoadContentTable("WorldMapCfg");
  ConnectHero();
  m_socket.Connect("gate", 1, 0);
  GameMain::GetInstance().SwitchGameState(eGameState::eGame);
  MsgSendRealTime time;
  time.strTime = "Mon Jan 05 12:00:00 2015";
  const auto reports = [&] { return std::ranges::count(SentTypes(), Msg_C_S_Req_ChangeMapLevelsData::Type); };
  for (const int entries : {1, 2}) {
    MsgAckEnterWorld2 letIn;
    letIn.charinfo.otherdataclient_1.sclient0.pos.dwMapID = kMap;
    letIn.charinfo.otherdataclient_8.sMapLevels[kMap] = {.stMapID = kMap, .nTime = 600, .nFightCnt = 20, .nWinCnt = 10};
    GameMain::GetInstance().AckEnterWorld(letIn);
    CMainRolePlayer::Get()->m_welfare.SetTime(eRT_OutLine, 1420455600 - 3600);
    Receive(time);
    Receive(time);
    EXPECT_EQ(reports(), entries);
  }
}

TEST_F(ConnectHeroTest, AFeatureOpensWithTheLevelOfAHeroOfTheRoster) {
  LoadTable("SystemLimit_wz", "1,Practice,,Level,5,0,0,0,0,to level 5\n");
  EnterWorld("ann", 1);
  EXPECT_FALSE(CheckSystemUnlocked(1));
  GameHeroMgr::GetInstance().UpdataHero({.bMain = true, .nOnlyHeroID = 7, .nLevel = 5});
  GameHeroMgr::GetInstance().UpdataHero({.nOnlyHeroID = 8, .nLevel = 4});
  EXPECT_TRUE(CheckSystemUnlocked(1)) << "without another id it is the main hero";
  EXPECT_TRUE(CheckSystemUnlocked(1, 7));
  EXPECT_FALSE(CheckSystemUnlocked(1, 8));
}
