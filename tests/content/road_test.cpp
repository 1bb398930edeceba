// The whole way from the start of the client into the world, on the packed content, with a real server and a player who
// presses what there is to press.
#include "game/account/purchase.h"
#include "game/core/game_main.h"
#include "game/tables/recharge_tables.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "net/network_utility.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"
#include "tests/support/server_process.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_server.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace orvane;

TEST(RoadTest, TheTutorialLeadsANewPlayerToHisFirstQuests) {
  const TempFolders folders;
  const LogCapture log;
  SampleServer server(0, [](const std::string& fault) { ADD_FAILURE() << fault; });
  server.ForgetCharacter();
  Client client(server.Port(), InBuild("content"), AutoPlayer::Quests);
  EXPECT_TRUE(client.Play()) << client.Missing() << "\n" << testing::PrintToString(server.Requests());
}

TEST(RoadTest, TheJourneyLeadsThroughTheArenaAndTheTower) {
  const TempFolders folders;
  const LogCapture log;
  BeginOnMondayNoon(); // the arena has its hours
  SampleServer server(0, [](const std::string& fault) { ADD_FAILURE() << fault; });
  Client client(server.Port(), InBuild("content"), AutoPlayer::Battles);
  EXPECT_TRUE(client.Play()) << client.Missing() << "\n" << testing::PrintToString(server.Requests());
}

// It finds the goods in its own tables.
TEST(RoadTest, RealMoneyBuysSilverFromTheServerOfTheGame) {
  const TempFolders folders;
  const LogCapture log;
  ServerProcess server;
  Client client(server.Port(), InBuild("content"));
  ASSERT_TRUE(client.Play()) << client.Missing();
  constexpr int32_t kSilver = 11; // the smallest amount
  const auto silver = [] { return CMainRolePlayer::Get()->m_values.GetData(TYPE_Silver); };
  const auto before = silver();
  EXPECT_TRUE(Purchase::GetInstance().StartPay(*CDiamondTable::GetDiamondPair(kSilver), false));
  for (int frames = 0; frames < 500 && silver() == before; frames++) client.Frame();
  EXPECT_GT(silver(), before);
  EXPECT_EQ(server.Complaints(), "");
}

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
    SampleServer server(0, [&](const std::string& fault) { ADD_FAILURE() << test.name << ": " << fault; });
    server.Make(test.trouble);
    Client client(server.Port(), InBuild("content"));
    EXPECT_TRUE(client.Play()) << test.name << ": " << client.Missing() << "\n"
                               << testing::PrintToString(server.Requests());
  }
}

TEST(RoadTest, AHeroWhoWasCutOffComesBackToWhereHeStood) {
  struct Case {
    const char* name;
    int request; // that finds the connection cut
  };
  for (const auto& [name, request] : {Case{"travelling", Msg_C_S_Req_Tesk_FlyToMap::Type},
                                      {"arriving", Msg_C_S_Req_Tesk_MapLoaded::Type},
                                      {"walking", Msg_C_S_CheckMovePos::Type},
                                      {"meeting a monster", Msg_C_S_Req_Tesk_FightFront::Type},
                                      {"in a battle", Msg_C_S_Req_Tesk_FightResult::Type}}) {
    const TempFolders folders;
    const LogCapture log;
    SampleServer server(0, [&, name = name](const std::string& fault) { ADD_FAILURE() << name << ": " << fault; });
    server.Make({request, 0, true});
    Client client(server.Port(), InBuild("content"), AutoPlayer::Battles);
    Ref<CBiology> known; // each entry into the world makes a new hero
    Vector3 place;
    bool hasPlayed = false;
    int returns = 0;
    while (client.Playing() && returns == 0) {
      client.Frame();
      HeroBody* hero = HeroBody::Get();
      if (!hero || GameMain::GetInstance().GetGameState() != eGameState::eGame) continue;
      if (hero != known.Get() && std::exchange(hasPlayed, true)) {
        returns++;
        EXPECT_LT((hero->GetPos() - place).Length(), 5) << name; // from where he is let in to the gate he came by
      }
      known = hero;
      if (NetworkUtility::IsConnected(0)) place = hero->GetPos();
    }
    EXPECT_EQ(returns, 1) << name << ": " << client.Missing();
  }
}

TEST(RoadTest, WhoIsCutOffOnHisWayFindsNoPageOfWhereHeWas) {
  const TempFolders folders;
  const LogCapture log;
  SampleServer server(0, [](const std::string& fault) { ADD_FAILURE() << fault; });
  server.Make({.request = Msg_C_S_Req_Tesk_FlyToMap::Type, .cut = true, .isHeard = true});
  Client client(server.Port(), InBuild("content"), AutoPlayer::Battles);
  const auto hasArrived = [&] {
    return std::ranges::count(server.Requests(), int{Msg_C_S_Req_Tesk_MapLoaded::Type}) > 0 &&
           !GameMain::GetInstance().IsLoginingMap();
  };
  while (client.Playing() && !hasArrived()) client.Frame();
  ASSERT_TRUE(client.Playing()) << client.Missing();
  EXPECT_FALSE(FindLogic(eUI_WZ_CityDetail)->IsShow()) << "it would lie over the city";
}

namespace {

// He begins the tutorial, and the server hangs up once.
struct NewPlayer {
  explicit NewPlayer(SampleServer::Trouble trouble) {
    server.ForgetCharacter();
    server.Make(trouble);
  }
  const TempFolders folders;
  const LogCapture log;
  SampleServer server{0, [](const std::string& fault) { ADD_FAILURE() << fault; }};
  Client client{server.Port(), InBuild("content"), AutoPlayer::Quests};
};

} // namespace

TEST(RoadTest, WhoIsCutOffInHisFirstTalkIsLedBackToIt) {
  constexpr int kStepsBefore = 2;
  NewPlayer player({.request = MsgReqScript::Type, .cut = true, .isHeard = true});
  const auto timesLed = [&] {
    return std::ranges::count(player.server.Requests(), int{Msg_C_S_REQ_DoneGuild::Type}) - kStepsBefore;
  };
  while (player.client.Playing() && timesLed() < 2) player.client.Frame();
  EXPECT_EQ(timesLed(), 2) << player.client.Missing();
}

TEST(RoadTest, WhoIsCutOffAsHeSetsOutFindsNoPageThatNothingPointsAt) {
  NewPlayer player({.request = Msg_C_S_Req_Tesk_FlyToMap::Type, .cut = true});
  const auto isBack = [&] { // on the map, a second time
    return std::ranges::count(player.server.Requests(), int{MsgMapLoaded::Type}) == 2 &&
           !GameMain::GetInstance().IsLoginingMap();
  };
  while (player.client.Playing() && !isBack()) player.client.Frame();
  ASSERT_TRUE(player.client.Playing()) << player.client.Missing();
  EXPECT_FALSE(FindLogic(eUI_WZ_CityDetail)->IsShow());
}

TEST(RoadTest, WhoIsCutOffAsHeArrivesIsSpokenToThere) {
  NewPlayer player({.request = Msg_C_S_Req_Tesk_FlyToMap::Type, .cut = true, .isHeard = true});
  EXPECT_TRUE(player.client.Play()) << player.client.Missing() << "\n"
                                    << testing::PrintToString(player.server.Requests());
}
