// Maps and the ways between them, the points on them, and the monsters met there.
#include "game/tables/map_point_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/tables/world_map_tables.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

using WorldTablesTest = TableTest;
using MapTable = CWorldMapCfgTable;

static std::vector<int32_t> Ids(const MapTable::Maps& maps) {
  std::vector<int32_t> ids;
  for (const CWorldMapCfgPair* map : maps) ids.push_back(map->m_nMapId);
  return ids;
}

TEST_F(WorldTablesTest, MapsByTheirKind) {
  EXPECT_EQ(MapTable::GetMainCity(), nullptr);
  // The types used here are 4 for stages, 2 for fights and 1 for cities. Each row sets only the
  // cells that put it into one of the lists or keep it out.
  LoadTable(
      "WorldMapCfg",
      TableRow<CWorldMapCfgPair>({{"MapId", "1"}, {"MapTypeID", "4"}, {"SceneID", "7"}}) +
          TableRow<CWorldMapCfgPair>({{"MapId", "2"}, {"MapTypeID", "4"}, {"OnceDayLimitCount", "3"}}) +
          TableRow<CWorldMapCfgPair>({{"MapId", "3"}, {"MapTypeID", "2"}, {"IsCacheMap", "True"}, {"SceneID", "7"}}) +
          TableRow<CWorldMapCfgPair>({{"MapId", "4"}, {"MapTypeID", "2"}}) +
          TableRow<CWorldMapCfgPair>({{"MapId", "5"},
                                      {"MapTypeID", "1"},
                                      {"IsCity", "True"},
                                      {"MapName", "青石\\n镇"},
                                      {"DifficultyNum", "2"}}) +
          TableRow<CWorldMapCfgPair>({{"MapId", "6"}, {"MapTypeID", "1"}, {"IsCity", "True"}}));
  // Of the two cities the first one read is the main city.
  EXPECT_EQ(MapTable::GetMainCity()->m_nMapId, 5);
  EXPECT_THAT(Ids(MapTable::GetShowCityList()), ElementsAre(5, 6));
  EXPECT_THAT(Ids(MapTable::GetPageInfo()), ElementsAre(2)); // stages, but never the first map
  EXPECT_THAT(Ids(MapTable::GetLstWorldMapCfgBySceneID(7)), ElementsAre(1, 3));
  // This list holds map numbers, not rows. Map 4 has the same type as map 3 but is no cache map,
  // so it is missing.
  EXPECT_THAT(MapTable::GetFightMap(), ElementsAre(3));
  EXPECT_THAT(MapTable::GetResetTimeMap(), ElementsAre(2));
  EXPECT_EQ(MapTable::GetWordMapType(MapTable::GetWorldMapCfgPair(3)), eMapType_ZhanDou);
  EXPECT_EQ(MapTable::GetWordMapType(nullptr), eMapType_Max);
  // The argument is a place counted from 0, so 4 means the fifth row, map 5. GetMapPageNameByID
  // takes the map's number instead.
  EXPECT_EQ(MapTable::GetMapPageName(4), "青石\n镇");
  EXPECT_EQ(MapTable::GetMapPageNameByID(5), "青石\n镇");
  EXPECT_EQ(MapTable::GetDifficultyNum(5), 2);
  // Six rows make 0 to 5 the valid places; these are the neighbours on both sides.
  for (int32_t index : {-1, 6}) EXPECT_EQ(MapTable::GetMapPageName(index), "") << index;
  EXPECT_EQ(MapTable::GetMapPageNameByID(7), "");
  EXPECT_EQ(MapTable::GetDifficultyNum(7), 0);
}

TEST_F(WorldTablesTest, WhatACityShows) {
  LoadTable("WorldMapCfg", TableRow<CWorldMapCfgPair>({{"MapId", "1"},
                                                       {"MapBtnPos", "-20|40.5|1"},
                                                       {"NPCs", "3|x|5"},
                                                       {"Rewards", "107*100|5*1|5*2|9|8*1"},
                                                       {"ActTask", "3001*-1"},
                                                       {"NextMap", "2|3"}}) +
                               TableRow<CWorldMapCfgPair>({{"MapId", "2"}, {"MapBtnPos", "1|2"}, {"ActTask", "3001"}}));
  const CWorldMapCfgPair& city = *MapTable::GetWorldMapCfgPair(1);
  EXPECT_EQ(city.m_vecMapBtnPos, (Vector3{-20, 40.5f, 1}));
  EXPECT_THAT(city.m_lstShowNpc, ElementsAre(3, 5));
  // The first count of 5 stands, and 8*1 is lost because the reading has ended before it. The map
  // keeps the order of reading, which is why 107 comes before 5.
  EXPECT_EQ(Join(city.m_dicRewardItem), "107*100 5*1 ");
  EXPECT_TRUE(m_log.Has("WorldMapCfg.csv的RewardItem配置错误：107*100|5*1|5*2|9|8*1"));
  EXPECT_EQ(city.m_nActTaskID, 3001);
  EXPECT_EQ(city.m_nActTaskState, -1);
  EXPECT_THAT(city.GetNextMaps(), ElementsAre(2, 3));
  EXPECT_THAT(city.GetPreMaps(), IsEmpty());
  const CWorldMapCfgPair& other = *MapTable::GetWorldMapCfgPair(2);
  // A position needs all three numbers; with two it stays at zero as a whole.
  EXPECT_EQ(other.m_vecMapBtnPos, Vector3());
  // A quest without a state is not taken at all, so its number stays 0 too.
  EXPECT_EQ(other.m_nActTaskID, 0);
  EXPECT_TRUE(m_log.Has("WorldMapCfg.csv的ActTask配置错误：3001"));
}

TEST_F(WorldTablesTest, ABadNumberOfAQuestIsLoggedOnce) {
  LoadTable("WorldMapCfg", TableRow<CWorldMapCfgPair>({{"MapId", "1"}, {"ActTask", "3001*x"}}));
  // The readable 3001 is not kept on its own. Exactly one error may appear, so the unreadable
  // number and the broken cell must not both be reported.
  EXPECT_EQ(MapTable::GetWorldMapCfgPair(1)->m_nActTaskID, 0);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

// Neighbours are followed only in the direction in which they are written: 1 reaches 7, but 7
// names no neighbour and cannot get back. Where no way exists, the answer is the target alone,
// which a caller has to tell apart from a real way.
TEST_F(WorldTablesTest, TheWayFromCityToCity) {
  const auto load = [](int32_t cities) {
    const std::pair<const char*, const char*> neighbours[] = {{"1", "2|3"}, {"2", "1|5"}, {"3", "1|5|9"}, {"4", "4"},
                                                              {"5", "2|6"}, {"6", "7"},   {"7", ""}};
    std::string rows;
    for (const auto& [city, others] : neighbours)
      rows += TableRow<CWorldMapCfgPair>(
          {{"MapId", city}, {"NeighbourCitys", others}, {"IsCity", cities-- > 0 ? "True" : "False"}});
    LoadTable("WorldMapCfg", rows);
  };
  load(7);
  const struct {
    int32_t from, to;
    std::vector<int32_t> way;
  } cases[] = {
      {1, 2, {1, 2}},
      {1, 5, {1, 2, 5}}, // of two ways as long, the one through the first neighbour
      {1, 7, {1, 2, 5, 6, 7}},
      {1, 9, {1, 3, 9}}, // the target needs no row
      {7, 1, {1}},       // there is none
      {8, 1, {}},        // from nowhere
      {4, 4, {4, 4}},
      {1, 1, {1, 2, 1}},
  };
  for (const auto& test : cases) EXPECT_EQ(MapTable::GetCityPath(test.from, test.to), test.way) << test.from << test.to;

  // The rows of the first load must go before the same map numbers are loaded again.
  DestroySingleInstances();
  AllTableDefines::RegisteAllTables();
  load(3); // a way leads through no more cities than the world map shows
  // With three cities a way may take three steps: 1 to 6 takes exactly three, 1 to 7 would need
  // four and counts as none. Cities 5 and 6 may be passed although they are not marked as cities.
  EXPECT_THAT(MapTable::GetCityPath(1, 6), ElementsAre(1, 2, 5, 6));
  EXPECT_THAT(MapTable::GetCityPath(1, 7), ElementsAre(7));
}

TEST_F(WorldTablesTest, RoadsLeadBothWays) {
  EXPECT_THAT(CWorldCityCfgTable::GetMovePath(3, 5), IsEmpty());
  LoadTable("WorldCityCfg", "1,3,4,9*9\n2,3,5,10*20|30*-40|50*60\n3,7,8,10*20|30|50*60\n");
  const Vector3 a{10, 20, 0}, b{30, -40, 0}, c{50, 60, 0};
  EXPECT_THAT(CWorldCityCfgTable::GetMovePath(3, 5), ElementsAre(a, b, c));
  // The road is written once, from 3 to 5; asked for the other way round, its points come in
  // reverse.
  EXPECT_THAT(CWorldCityCfgTable::GetMovePath(5, 3), ElementsAre(c, b, a));
  EXPECT_THAT(CWorldCityCfgTable::GetMovePath(4, 5), IsEmpty());
  // Reading ends at the part 30, which lacks its second number. The point before it is kept, and
  // the message names the starting city 7 rather than row 3.
  EXPECT_THAT(CWorldCityCfgTable::GetMovePath(7, 8), ElementsAre(a));
  EXPECT_TRUE(m_log.Has("City MovePos is ERROR!!! Index=7"));
}

TEST_F(WorldTablesTest, PointsOfAMap) {
  using Points = CMapPointTable;
  EXPECT_TRUE(Points::GetMapPointCSV(2).empty());
  LoadTable("MapPoint", "5,,2,1.5,2,NPC|人物,7,0,,90,0\n3,,1,0,0,Transport,0,0,,0,2\n4,,2,0,0,Transport,0,0,,0,3\n"
                        "6,,2,0,0,Transport,0,0,,0,3\n");
  // Points stand in the order of reading, not by their numbers.
  EXPECT_THAT(Points::GetMapPointCSV(2),
              ElementsAre(Points::GetMapPointPair(5), Points::GetMapPointPair(4), Points::GetMapPointPair(6)));
  EXPECT_TRUE(Points::GetMapPointCSV(3).empty());
  // This looks for map 2 and the value 3 in the last column. Points 4 and 6 both fit, and the
  // first one read is returned. On map 1 only the value 2 occurs.
  EXPECT_EQ(Points::GetMapPointPair(2, 3), Points::GetMapPointPair(4));
  EXPECT_EQ(Points::GetMapPointPair(1, 3), nullptr);

  EXPECT_EQ(Points::GetMatchType(Points::GetMapPointPair(5)->m_strMatchType), eMatchType_NPC);
  EXPECT_EQ(Points::GetMatchType("npc"), eMatchType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=npc"));
  std::string name, text;
  EXPECT_TRUE(Points::GetMatchTypeString(eMatctType_CaiJi, name, text));
  EXPECT_EQ(name + " " + text, "eMatctType_CaiJi CaiJi");
  EXPECT_FALSE(Points::GetMatchTypeString(eMatchType_Max, name, text));
}

// The map stands in the upper 16 bits, and the kind adds a multiple of 10000 to the index. For a
// monster that is 3 * 65536 + 20000 + 5 = 216613. Parsing gives back map and index, but not the
// kind.
TEST_F(WorldTablesTest, NumbersOfPointsOnGeneratedMaps) {
  const struct {
    eMapPoint_MatchType kind;
    uint32_t id;
  } cases[] = {{eMatchType_Stronghold, 3 * 65536 + 10005},
               {eMatchType_Monster, 216613},
               {eMatchType_PickItem, 3 * 65536 + 30005},
               {eMatchType_NPC, 3 * 65536 + 5}};
  for (const auto& test : cases) {
    EXPECT_EQ(CMapPointTable::MakeOnlyID(3, 5, test.kind), test.id);
    uint16_t map = 0, index = 0;
    CMapPointTable::ParseOnlyID(test.id, map, index);
    EXPECT_EQ(map, 3);
    EXPECT_EQ(index, 5);
  }
}

// Takes only ids that the test has loaded, since the result is dereferenced as it comes.
static const CSceneMapPointPair& SpawnPoint(int32_t id) { return *CSceneMapPointTable::GetSceneMapPointPair(id); }

TEST_F(WorldTablesTest, MonstersOfASpawnPoint) {
  LoadTable("SceneMapPoint", "1,0,1001*2|1002|x|1003*4*5|1004*y|1005|1006|1007,1,2,,5701|5801,9\n2,0,,0,0,,,0\n");
  const CSceneMapPointPair& point = SpawnPoint(1);
  std::string monsters;
  for (const auto& [id, count] : point.m_lstMonsterID) monsters += FormatText("{0}*{1} ", {id, count});
  // An id alone counts as one, and so does 1003*4*5 with its extra part. Entries with an
  // unreadable id or count, x and 1004*y, are dropped, and the reading goes on.
  EXPECT_EQ(monsters, "1001*2 1002*1 1003*1 1005*1 1006*1 1007*1 ");
  // Only the first four monsters are taken, keyed by their place from 0.
  EXPECT_EQ(Join(point.m_lstPaTaMonsters), "0*1001 1*1002 2*1003 3*1005 ");
  EXPECT_THAT(point.m_lstDropInfo, ElementsAre(5701, 5801));
  EXPECT_FALSE(point.IsHaveBoss());
  EXPECT_EQ(point.GetMonsterID(1), 1002);
  for (int32_t index : {-1, 6}) EXPECT_EQ(point.GetMonsterID(index), 0) << index;
  int32_t monster = 0, count = 0;
  EXPECT_FALSE(SpawnPoint(2).CreateMonsterIDAndNum(monster, count));
  std::set<int32_t> counts;
  // The choice is random, so it is repeated until both counts have almost surely turned up; any
  // other count would show in the set.
  for (int i = 0; i < 100; i++) {
    ASSERT_TRUE(point.CreateMonsterIDAndNum(monster, count));
    counts.insert(count);
  }
  EXPECT_THAT(counts, ElementsAre(1, 2));
}

// Points 1 to 4 ask for a fixed number of draws. The given monster takes 0.6 of them, rounded up,
// and the rest go to the point's own list: of 5 draws, 3 are 1001 and 2 bring 1002*2 each, which
// makes 4.
TEST_F(WorldTablesTest, GroupsAroundAMonster) {
  LoadTable("SceneMapPoint", "1,0,1002*2,5,5,,,0\n2,0,1002,1,1,,,0\n3,0,1002,25,25,,,0\n4,0,1002,0,0,,,0\n"
                             "5,0,1002,3,2,,,0\n6,0,1002*2147483647,2,2,,,0\n7,0,1002,2000000000,2000000000,,,0\n");
  const struct {
    int32_t point, monster;
    bool isBoss, isTowerBoss;
    const char* team;
  } cases[] = {
      {1, 1001, false, false, "1001*3 1002*4 "},
      {1, 0, true, false, "1002*10 "},
      {2, 1001, true, false, "1001*1 "},
      {1, 1002, false, true, "1002*9 "},
      {3, 1001, false, false, "1001*16 1002*9 "}, // 25 * 0.6 in single precision is a little more than 15
      {4, 1001, true, false, "1001*1 "},
      {4, 1001, false, false, ""},
      {5, 0, false, false, ""},
      {6, 0, false, false, "1002*2147483647 "}, // the sum stops at the type's end
      {7, 0, false, false, "1002*1000 "},       // more would take for ever
  };
  for (const auto& c : cases)
    EXPECT_EQ(Join(SpawnPoint(c.point).GetCurMonsterTeam(c.monster, c.isBoss, c.isTowerBoss)), c.team)
        << c.point << " " << c.monster;

  CSceneMapPointPair::Team team;
  CSceneMapPointPair::GetConfigTeam(team, {7, 7, 7}, 5, true); // no more than there are
  // Without the last flag an entry may be drawn repeatedly, so 8 comes five times; with it, each
  // of the three sevens is used at most once.
  CSceneMapPointPair::GetConfigTeam(team, {8}, 5, false);
  // A monster already in the team keeps its count: 7 stays at 3 in spite of the 9, and only 6 is
  // added.
  CSceneMapPointPair::GetConfigTeam(team, {{7, 9}, {6, 2}});
  EXPECT_EQ(Join(team), "7*3 8*5 6*2 ");
}
