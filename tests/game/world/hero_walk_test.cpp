// Where keys and far goals send the local hero.
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/hero_keys.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "tests/support/client_test.h"

using namespace orvane;

TEST(HeroKeysTest, PairsWalkBetweenTheirDirections) {
  struct Case {
    uint32_t keys;
    Vector2 way; // of length 1.5, or none
    int32_t direction;
  };
  constexpr float kSlant = 1.06066f;
  const Vector3 ahead{0, -1, 1}; // the camera looks down to the north
  for (const Case& test : {Case{eMST_Up, {0, 1.5f}, 0},
                           {eMST_Left, {-1.5f, 0}, 2},
                           {eMST_Up | eMST_Right, {kSlant, kSlant}, 7},
                           {eMST_Left | eMST_Down, {-kSlant, -kSlant}, 5},
                           {eMST_Up | eMST_Down, {}, -1},
                           {eMST_Up | eMST_Down | eMST_Left, {}, -1},
                           {eMST_None, {}, -1}}) {
    const KeyStep step = StepOfKeys(test.keys, ahead);
    EXPECT_EQ(step.direction, test.direction) << test.keys;
    EXPECT_NEAR(step.way.x, test.way.x, 1e-4f) << test.keys;
    EXPECT_NEAR(step.way.y, test.way.y, 1e-4f) << test.keys;
  }
}

namespace {

struct AutoPathTest : PlayTest {
  AutoPathTest() { GamePlayerMgr::GetInstance().CreateMaster<HeroBody>(1); }
  // Where the hero is sent on from the map, behind the first point of his way.
  std::vector<int32_t> WayOn(int32_t from, int32_t to) {
    CMainRolePlayer::Get()->SetMapID(from);
    CAutoFindPath::Instance().Start(to, 5, 6);
    std::vector<int32_t> maps;
    for (const SMapAcrossMapInfo& hop : CAutoFindPath::Instance().Hops()) maps.push_back(hop.nToMapID);
    return maps;
  }
};

} // namespace

TEST_F(AutoPathTest, TheWayClimbsOnlyAsHighAsItMust) {
  using testing::ElementsAre;
  using testing::IsEmpty;
  // 30 is above 20 and 21; 20 is above 10 and 11; 21 leads on only by somebody to talk to. 40 lies elsewhere.
  CAcrossMapFindConfig::Instance().LoadXML(R"(<maps>
    <Map mapid="30" FatherMap="-1"><MapConveyPos posx="1" posy="2" targetMapID="20" special="0"/><MapConveyPos posx="1" posy="2" targetMapID="21" special="0"/></Map>
    <Map mapid="20" FatherMap="30"><MapConveyPos posx="1" posy="2" targetMapID="30" special="0"/><MapConveyPos posx="1" posy="2" targetMapID="10" special="0"/>
                                   <MapConveyPos posx="1" posy="2" targetMapID="11" special="0"/></Map>
    <Map mapid="21" FatherMap="30"><MapConveyPos posx="1" posy="2" targetMapID="30" special="1" npcname="ferryman"/></Map>
    <Map mapid="10" FatherMap="20"><MapConveyPos posx="1" posy="2" targetMapID="20" special="0"/></Map>
    <Map mapid="11" FatherMap="20"><MapConveyPos posx="1" posy="2" targetMapID="20" special="0"/></Map>
    <Map mapid="40" FatherMap="-1"/>
  </maps>)");
  EXPECT_THAT(WayOn(10, 11), ElementsAre(11, 11)); // the last one is the goal itself
  EXPECT_THAT(WayOn(10, 30), ElementsAre(30, 30));
  EXPECT_THAT(WayOn(20, 10), ElementsAre(10));
  EXPECT_THAT(WayOn(21, 30), IsEmpty());           // the player has to talk
  EXPECT_THAT(WayOn(10, 40), ElementsAre(30, 40)); // as high as the maps lead
}
