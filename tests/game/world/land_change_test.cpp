// The server sends the hero from map to map.
#include "game/world/land_change.h"

#include "game/core/game_data.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/loading_map.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "net/messages/combat_requests.h"
#include "net/messages/session_requests.h"
#include "net/messages/world.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"

using namespace orvane;

namespace {

// Feeds the map messages of the server to the client and checks the hero's map, the game state and
// what is sent back. The fixture loads the map tables, reads the scenes and puts the hero in the
// forest, so that a move elsewhere can be seen. Some tests go through received messages, others
// call LandChange directly for the city and for a map that does not come.
struct LandChangeTest : PlayTest {
  static constexpr int32_t kTown = 1, kForest = 2, kFerry = 3;
  LandChangeTest() {
    LoadContentTable("WorldMapCfg");
    LoadContentTable("Scene");
    // Runs after both tables are loaded, because the scenes are put together from loaded data.
    GameData::GetInstance().ReadAllScenesData();
    Hero().SetMapID(kForest);
  }
  static CMainRolePlayer& Hero() { return *CMainRolePlayer::Get(); }
};

} // namespace

TEST_F(LandChangeTest, TheServerNamesAMapAndAPlace) {
  MsgChangeMap change;
  change.m_sMap.dwMapId = kFerry;
  Receive(change);
  EXPECT_EQ(State(), eGameState::eLoading);
  EXPECT_EQ(Hero().GetMapID(), kFerry);
  EXPECT_EQ(MapState::GetInstance().LastFlyMapID, kForest);

  // Drops what the first change sent, so that the list below holds only the answer to the second.
  m_socket.m_sent.clear();
  Receive(change); // he is there already
  Frame();
  EXPECT_THAT(SentTypes(), testing::ElementsAre(MsgMapLoaded::Type));

  MsgFlyToMap flight;
  flight.dwMapID = kForest;
  Receive(flight);
  EXPECT_EQ(Hero().GetMapID(), kForest);
}

// The server has no list of what stands there, so nothing else would end the loading.
TEST_F(LandChangeTest, TheMainCityIsOpenAtOnce) {
  // Puts the game into loading by hand, with no map on its way, so only EnterMainCity can end it.
  GameMain::GetInstance().SwitchGameState(eGameState::eLoading);
  EXPECT_TRUE(GameMain::GetInstance().IsLoginingMap());
  LandChange::GetInstance().EnterMainCity();
  Frames(0.2);
  EXPECT_EQ(State(), eGameState::eGame);
  EXPECT_FALSE(GameMain::GetInstance().IsLoginingMap());
  EXPECT_FALSE(LoadingMapLogic::GetInstance()->IsShow());
}

TEST_F(LandChangeTest, WhoseMapNeverComesIsTakenHome) {
  const CWorldMapCfgPair* city = MapState::GetMapPair(12);
  // The test rests on map 12 being a city in the content tables; without that the rest would prove
  // nothing.
  ASSERT_TRUE(city && city->m_bIsCity);
  // Looks for the request among all that was sent, since a frame may send other messages too.
  const auto asksToGoHome = [&] {
    return std::ranges::count(SentTypes(), static_cast<int>(Msg_C_S_ReturnMainCity::Type)) > 0;
  };
  Hero().SetMapID(12);
  LandChange::GetInstance().LeaveStuckMap();
  Frame();
  EXPECT_EQ(Hero().GetMapID(), 12) << "once more";
  EXPECT_FALSE(asksToGoHome());
  // The first call kept him on map 12 and sent no request. The second one asks to go home and
  // tells the player in a box.
  LandChange::GetInstance().LeaveStuckMap();
  Frame();
  EXPECT_TRUE(asksToGoHome());
  EXPECT_NE(ReadBox(), "");
}
