// Pets, the tower, the arena, the world boss and the mines.
#include "game/tables/arena_tables.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/pet_tables.h"
#include "game/tables/tower_tables.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using ModeTablesTest = TableTest;

// The expected values show the search. The talent in force belongs to the highest grade already
// reached, or is the first one if none is reached, and next is the one after it. With 1*101|3*102,
// grade 2 gives 101 and 102, and grade 3 gives 102 and 0. Grade -1 falls back to the first talent,
// as grade 0 does.
TEST_F(ModeTablesTest, APetsTalentsFollowItsGrade) {
  LoadTable("AttributePet_wz", "1,,0,2,1.5,x,90,,3,1*101|3*102\n2,,0,1,1,0,0,,3,1*1|2*2|3*3|4*4|5*5|9\n"
                               "3,,0,2,2,2,2,,3,1*101|7\n4,,0,,,,,,3,\n");
  // Pet 2 has a fifth talent and nothing behind it, so grade 5 names that talent as its own
  // successor. Pet 1 has a free place after its second talent and gets 0 there.
  const struct {
    int32_t pet;
    int16_t grade;
    uint32_t now, next; // talents
  } cases[] = {{1, 0, 101, 102},  {1, 2, 101, 102}, {1, 3, 102, 0}, {1, 9, 102, 0},
               {1, -1, 101, 102}, {2, 5, 5, 5},     {2, 4, 4, 5},   {4, 1, 0, 0}};
  for (const auto& test : cases) {
    SCOPED_TRACE(test.pet * 100 + test.grade);
    // Fresh for each case, so a pair left over from the case before cannot pass for an answer.
    SCommonKeyValue now, next;
    const CAttributePet_wzPair* pet = CAttributePet_wzTable::GetAttributePet_wzPair(test.pet);
    EXPECT_EQ(pet->GetNowTianFuNadNextTianFu(test.grade, now, next), test.now != 0);
    EXPECT_EQ(now.unValue, test.now);
    EXPECT_EQ(next.unValue, test.next);
  }
  const CAttributePet_wzPair* pet = CAttributePet_wzTable::GetAttributePet_wzPair(1);
  EXPECT_EQ(pet->ResScale, 2);
  EXPECT_EQ(pet->UIRotateX, 0);
  EXPECT_EQ(pet->UIRotateY, 90);
  // Row 3 has 2 in all its columns around the scale, yet ResScale reads 1: the loose 7 among the
  // talents costs the row its scale, while the talent before it is kept.
  const CAttributePet_wzPair* broken = CAttributePet_wzTable::GetAttributePet_wzPair(3);
  EXPECT_EQ(broken->unlockTF[0].unValue, 101u);
  EXPECT_EQ(broken->ResScale, 1);
  EXPECT_TRUE(m_log.Has("AttributePet_wz.csv is UnlockTF ERROR!!! APetID=3"));
  // The loose 9 behind the fifth talent of pet 2 and the empty list of pet 4 must not be reported,
  // so the one error is that of pet 3.
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

// An attribute list is read up to its eighth entry, so the loose 9 in row 10 goes unreported,
// while the loose 2 in row 11 is logged and leaves 1*11 in place. GetFightLV2Att takes the number
// before the star and gives the one behind it, or 0 if the row lacks it.
TEST_F(ModeTablesTest, APetsLevels) {
  LoadTable("AttributePet_Level_wz", "10,1,1,5,6,1*10|2*20|3*30|4*40|5*50|6*60|7*70|8*80|9\n11,1,3,5,7,1*11|2\n"
                                     "12,1,3,5,8,\n13,2,-1,0,0,\n");
  const CAttributePet_Level_wzPair* level = CAttributePet_Level_wzTable::GetAPetLevelCsv(1, 1);
  ASSERT_NE(level, nullptr);
  EXPECT_EQ(level->GetFightLV2Att(8), 80u);
  EXPECT_EQ(level->GetFightLV2Att(9), 0u);
  level = CAttributePet_Level_wzTable::GetAPetLevelCsv(1, 3);
  EXPECT_EQ(level->m_nID, 11); // the first one of the two
  EXPECT_EQ(level->upgradeNeedItem.unValue, 7u);
  EXPECT_EQ(level->GetFightLV2Att(1), 11u);
  EXPECT_TRUE(m_log.Has("AttributePet_Level_wz.csv fightLV2Att is ERROR!!! ID=11 APetID=1 Level=3"));
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
  // Pet 1 has levels 1 and 3, and the gap between them is not filled from a neighbour.
  EXPECT_EQ(CAttributePet_Level_wzTable::GetAPetLevelCsv(1, 2), nullptr);
  // The maximum does not fall below 0: the one row of pet 2 has level -1, and pet 3 has no row.
  for (const auto& [pet, highest] : {std::pair(1, 3), {2, 0}, {3, 0}})
    EXPECT_EQ(CAttributePet_Level_wzTable::GetAPetMaxLevel(pet), highest) << pet;

  LoadTable("AttributePet_GradeLevel_wz", "1,1,0,5,6,1*10\n2,1,2,5,7,\n");
  EXPECT_EQ(CAttributePet_GradeLevel_wzTable::GetAPetGradeLevelCsv(1, 0)->GetFightLV2Att(1), 10u);
  EXPECT_EQ(CAttributePet_GradeLevel_wzTable::GetAPetGradeMaxLevel(1), 2);
}

TEST_F(ModeTablesTest, TheLastOpenCheckpointOfTheTower) {
  EXPECT_EQ(CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(9), nullptr);
  EXPECT_TRUE(CBabelTowerCheckPointTable::GetBabelTowerCheckPointByGroup(1).empty());
  LoadTable("BabelTowerCheckPoint", "1,1,0,1\n2,10,10,1\n3,12,10,2\n4,20,20,2\n");
  // The third column decides: the highest value not above the floor wins, and the first row among
  // equals. Floor 15 is past 0 and 10, and row 2 comes before row 3, which has 10 as well. The 12
  // in row 3's second column plays no part.
  for (const auto& [floor, checkpoint] : {std::pair(0, 1), {15, 2}, {25, 4}})
    EXPECT_EQ(CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(floor)->m_nIndex, checkpoint) << floor;
  // The lowest value is 0, so no checkpoint lies at or below -1.
  EXPECT_EQ(CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(-1), nullptr);
  const auto group = CBabelTowerCheckPointTable::GetBabelTowerCheckPointByGroup(2);
  ASSERT_EQ(group.size(), 2u);
  EXPECT_EQ(group[0]->m_nIndex, 3);
  EXPECT_TRUE(CBabelTowerCheckPointTable::GetBabelTowerCheckPointByGroup(3).empty());
}

// The five weights are judged by their sum. Row 3 has 5 and -5, so the sum is 0 and all five
// become 100; row 2 has a single 5, so its zeros stay. The value before them is replaced on its
// own: a 0 there becomes 10000 even in row 4, whose weights are kept.
TEST_F(ModeTablesTest, FloorsWithoutWeightsCountAllAlike) {
  // The weights of row 5 add up to 4294967296, which is 0 in 32 bits.
  LoadTable("BabelTowerFloor", "1,0,0,0,0,0,0,0,0\n2,0,0,500,5,0,0,0,0\n3,0,0,0,5,-5,0,0,0\n4,0,0,0,1,2,3,4,5\n"
                               "5,0,0,0,2147483647,2147483647,2,0,0\n");
  const struct {
    // Box stands before boss here, but the columns have them the other way round: row 4 ends in
    // 1,2,3,4,5 and gives boss 2 and box 3.
    int32_t floor, passed, monster, box, boss, herbs, ore;
  } cases[] = {{1, 10000, 100, 100, 100, 100, 100},
               {2, 500, 5, 0, 0, 0, 0},
               {3, 10000, 100, 100, 100, 100, 100},
               {4, 10000, 1, 3, 2, 4, 5},
               {5, 10000, 100, 100, 100, 100, 100}}; // the sum wraps to 0
  for (const auto& test : cases) {
    const CBabelTowerFloorPair* floor = CBabelTowerFloorTable::GetBabelTowerFloorPair(test.floor);
    EXPECT_EQ(floor->m_nProbeValue_Passed, test.passed) << test.floor;
    EXPECT_THAT(floor->aryProbeValue_Element,
                ElementsAre(0, 0, 0, test.monster, 0, 0, 0, 0, 0, test.box, test.boss, 0, 0, 0, test.herbs, test.ore));
    // The elements are numbered 0 to 15, so these are the nearest numbers outside on either side.
    for (int32_t unknown : {-1, 16}) EXPECT_EQ(floor->GetElementProbeValue(unknown), 0);
    EXPECT_EQ(floor->GetElementProbeValue(9), test.box);
  }
}

TEST_F(ModeTablesTest, ArenaRewardsByDivisionAndRank) {
  LoadTable("BiWuDaHui", "1,1,0,,0,1001*5|1001*7|1*2*3|x*1|1002*1\n2,2,0,,0,\n3,3,0,,0,\n4,10,0,,0,\n"
                         "5,10,1,,0,\n6,1,1,,0,\n7,2,1,,0,\n8,2,1,,0,\n");
  // A repeated item keeps its first count, 5, and an entry with three parts or an unreadable
  // number is dropped without harm to those after it.
  EXPECT_EQ(Join(CBiWuDaHuiTable::GetBiWuDaHuiPair(1)->m_lstShowItem), "1001*5 1002*1 ");
  const struct {
    int32_t division, rank, row; // 0 for none
  } cases[] = {{0, 2, 2}, {0, 50, 4}, {0, 5, 0}, {0, 0, 0}, {1, 10, 7}, {1, 3, 7}, {1, 1, 6}, {2, 1, 0}};
  // The last row of a division stands for its own rank and those beyond it, and is preferred to an
  // exact match. Division 0 ends with rank 10, so 50 gets row 4, while 5 lies before it and has no
  // row. Division 1 ends with row 7 at rank 2, so rank 10 gets row 7 and not row 5.
  for (const auto& test : cases) {
    const CBiWuDaHuiPair* row = CBiWuDaHuiTable::GetBiWuDaHuiPair(test.division, test.rank);
    EXPECT_EQ(row ? row->m_nID : 0, test.row) << test.division << " " << test.rank;
  }
  EXPECT_TRUE(m_log.Has("csv: CBiWuDaHuiTable 8 repeats an earlier row"));

  LoadTable("BiWuDaHui_ShowRank", "1,1,1,5*1,6*2|7*3\n");
  const CBiWuDaHui_ShowRankPair* range = CBiWuDaHui_ShowRankTable::GetBiWuDaHui_ShowRankPair(1);
  EXPECT_EQ(Join(range->m_lstNewRewardItem), "5*1 ");
  EXPECT_EQ(Join(range->m_lstOldRewardItem), "6*2 7*3 ");
}

TEST_F(ModeTablesTest, TheArenasTrack) {
  EXPECT_EQ(CBiWuZhiLuTable::GetLevelMax(), 0);
  EXPECT_TRUE(CBiWuZhiLuTable::GetBuyVipGetReward(5, 0).empty());
  // The counts double from level to level, so a sum tells which levels went into it: 31 is
  // 1+2+4+8+16, the whole track.
  LoadTable("BiWuZhiLu", "1,0,8|9*1,100*1,0\n2,100,9*2,100*2|7|101*1,1\n3,200,9*4,100*4,0\n4,300,9*8,100*8,1\n"
                         "5,400,,100*16,0\n");
  EXPECT_EQ(CBiWuZhiLuTable::GetLevelMax(), 5);
  // The highest level with 1 in its last column, which is 4 although the track runs on to 5.
  EXPECT_EQ(CBiWuZhiLuTable::GetShowLevelMax(), 4);
  EXPECT_EQ(Join(CBiWuZhiLuTable::GetBiWuZhiLuVipRewardCfg()), "100*31 101*1 ");

  const CBiWuZhiLuPair* second = CBiWuZhiLuTable::GetBiWuZhiLuPair(2);
  EXPECT_EQ(CBiWuZhiLuTable::GetBiWuZhiLuPair(1)->m_sFreeReward.ustItemId, 9);
  // An unreadable VIP entry keeps its place: the 7 leaves an empty reward at 1, and 101 stays at
  // 2. The free column takes its first readable entry instead, so 8|9*1 gives 9.
  EXPECT_EQ(second->GetBaoDianVipReward(1).ustItemId, 0);
  EXPECT_EQ(second->GetBaoDianVipReward(2).ustItemId, 101);

  // VIP rewards count from level 1 up to the first argument, free ones from just above the second.
  // So 100 comes to 1+2+4 = 7, and 9 to 2+4 = 6 from levels 2 and 3.
  EXPECT_EQ(Join(CBiWuZhiLuTable::GetBuyVipGetReward(3, 1)), "100*7 9*6 101*1 ");
  EXPECT_EQ(Join(CBiWuZhiLuTable::GetBuyVipGetReward(0, 0)), "");
  EXPECT_EQ(Join(CBiWuZhiLuTable::GetBuyVipGetReward(5, 4)), "100*31 101*1 0*0 "); // no free reward counts too

  // The level reached is the first whose points are not below the sum: 150+50 = 200 is level 3,
  // and 201 is already level 4. Above 400 the answer is 6, one past the last level, even when the
  // sum no longer fits in a signed 32-bit number.
  for (const auto& [bonus, level] : {std::pair(50, 3), {51, 4}, {251, 6}, {INT32_MAX, 6}})
    EXPECT_EQ(CBiWuZhiLuTable::GetAddExpAfterLevel(1, 150, bonus), level) << bonus;

  LoadTable("Bwdh_FightReward", "1,0,,0\n5,20,,0\n3,10,,0\n");
  // The highest number counts, neither the last row, 3, nor the number of rows.
  EXPECT_EQ(CBwdh_FightRewardTable::GetMax(), 5);
}

TEST_F(ModeTablesTest, TheWorldBossPaysTiersAndRanks) {
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossByIndex(2, 100), 0);
  LoadTable("ChallengeBoss", "1,0,1,100,0,0,5*1|5*2\n2,0,2,500,0,0,\n3,0,3,2000,0,0,\n4,1,1,0,1,1,\n5,1,2,0,2,3,\n"
                             "6,1,3,0,4,10,\n7,1,4,0,11,0,\n8,0,256,1,0,0,\n9,1,2,0,50,60,\n");
  EXPECT_EQ(Join(CChallengeBossTable::GetChallengeBossPair(1)->m_lstRewardItem), "5*1 ");
  // The answer is the higher of the claimed tier and the one that the damage reaches, held to the
  // last tier. A claimed 1 with 50 damage stays 1, 1999 falls short of the 2000 for tier 3, and a
  // claimed 9 comes down to 3.
  const struct {
    uint8_t claimed;
    int64_t damage;
    int32_t tier;
  } tiers[] = {{0, 0, 0}, {0, 100, 1}, {0, 1999, 2}, {0, 10000000000, 3}, {1, 50, 1}, {2, 100, 2}, {9, 0, 3}};
  for (const auto& test : tiers)
    EXPECT_EQ(CChallengeBossTable::GetChallengeBossByIndex(test.claimed, test.damage), test.tier) << test.damage;
  // Rows 4 to 6 cover ranks 1, 2 to 3 and 4 to 10. Row 7 runs from 11 to 0 and so holds no rank.
  // Row 9 would cover 50, but it repeats the second and third columns of row 5 and does not count.
  for (const auto& [rank, row] : {std::pair(1, 4), {3, 5}, {10, 6}, {11, 0}, {50, 0}})
    EXPECT_EQ(CChallengeBossTable::GetChallengeBossByRankID(1, rank), row) << rank;
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossByRankID(2, 1), 0);
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossExPair(0, 2)->m_nID, 2);
  // In eight bits 256 would turn into 0, so row 8 has to be turned away rather than stored under a
  // wrong number.
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossExPair(0, 256), nullptr);
  // The two maxima are kept apart by the second column: rows with 0 there go up to 3, rows with 1
  // up to 4.
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossMaxIndex(), 3);
  EXPECT_EQ(CChallengeBossTable::GetChallengeBossMaxWeekIndex(), 4);
  EXPECT_TRUE(m_log.Has("csv: CChallengeBossTable 8 has no number from 0 to 255"));
}

TEST_F(ModeTablesTest, MinesByTheirPlace) {
  std::string rows;
  // Nine mines in groups of four: id 5 gives group (5-1)/4+1 = 2 and place (5-1)%4+1 = 1, and id 9
  // is alone in group 3. That is why group 3 has no place 2 below.
  for (int32_t id = 1; id <= 9; id++)
    rows += FormatText("{0},,1,{1},{2},0,0,0,0,\n", {id, (id - 1) / 4 + 1, (id - 1) % 4 + 1});
  LoadTable("ContendMines", rows + "20,,2,1,1,0,0,0,0,\n21,,2,1,1,0,0,0,0,\n");
  EXPECT_EQ(CContendMinesTable::GetHierarchyCount(1), 9);
  EXPECT_THAT(CContendMinesTable::GetHierarchyIndex(1), ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9));
  EXPECT_EQ(CContendMinesTable::GetHierarchyCount(3), 0);
  EXPECT_EQ(CContendMinesTable::GetContendMinesExPair(1, 2, 1)->m_nID, 5);
  EXPECT_EQ(CContendMinesTable::GetContendMinesExPair(2, 1, 1)->m_nID, 20);
  EXPECT_EQ(CContendMinesTable::GetContendMinesExPair(1, 3, 2), nullptr);
  EXPECT_TRUE(m_log.Has("csv: CContendMinesTable 21 repeats an earlier row"));

  // Two rewards are read, so the loose 7 in row 1 is not an error. In row 2 the loose 6 is logged
  // and the first reward stays. In row 3, 70000 does not fit in 16 bits and leaves 0, yet the
  // second reward keeps its place.
  LoadTable("ContendMinesPoints", "1,0,5*1|6*2|7\n2,0,5*1|6\n3,0,70000*1|6*2\n");
  const struct {
    int32_t row;
    uint16_t first, second;
  } rewards[] = {{1, 5, 6}, {2, 5, 0}, {3, 0, 6}};
  for (const auto& test : rewards) {
    const CContendMinesPointsPair* row = CContendMinesPointsTable::GetContendMinesPointsPair(test.row);
    EXPECT_THAT(row->ustItemIDs, ElementsAre(test.first, test.second)) << test.row;
  }
  EXPECT_TRUE(m_log.Has("ContendMinesPoints is ERROR!!! ID =2"));
  EXPECT_FALSE(m_log.Has("ERROR!!! ID =1"));
}
