// The secret realm, treasures and the tower of fights.
#include "game/tables/secret_realm_tables.h"
#include "game/tables/tower_tables.h"
#include "game/tables/treasure_table.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using SecretRealmTablesTest = TableTest;

TEST_F(SecretRealmTablesTest, AStageGivesItsItemsAndItsPoints) {
  EXPECT_EQ(CMiJing_DifficultyTable::GetMax(), 0);
  // The loose 7 and the second 5 are dropped. The last two columns hold stage*amount for items
  // 60165 and 117: in row 2, stage 3 brings 40 of 60165, and stage 7 brings 9 though it has no
  // items of its own.
  LoadTable("MiJing_Difficulty", "2,,0,,,1001*5|7,,,,3*40|7*9,\n1,,0,117*8|5*1|5*2,,,,,,,1*3\n");
  EXPECT_EQ(CMiJing_DifficultyTable::GetMax(), 2);
  // The two point items are added even with amount 0. The exception is difficulty 1, stage 1,
  // where Reward1 already holds 117: its 8 stays, and the 3 from the last column is neither added
  // nor listed again. The first case is repeated at the end to show that asking leaves the stored
  // rewards unchanged.
  const struct {
    int32_t difficulty, stage;
    const char* rewards;
  } cases[] = {{2, 3, "1001*5 60165*40 117*0 "}, {2, 7, "60165*9 117*0 "},     {2, 0, "60165*0 117*0 "},
               {2, 1, "60165*0 117*0 "},         {1, 1, "117*8 5*1 60165*0 "}, {2, 3, "1001*5 60165*40 117*0 "}};
  EXPECT_TRUE(m_log.Has("csv: CMiJing_DifficultyTable 1 Reward1 has an item twice"));
  for (const auto& test : cases)
    EXPECT_EQ(Join(CMiJing_DifficultyTable::GetMiJing_DifficultyPair(test.difficulty)->GetRewardCfg(test.stage)),
              test.rewards)
        << test.difficulty << " " << test.stage;
  EXPECT_TRUE(m_log.Has("MiJing_Difficulty 1 has item 117 in Reward1"));
}

TEST_F(SecretRealmTablesTest, BuffTypesAreNumbers) {
  // Even without a table an empty text has an answer.
  EXPECT_EQ(CMiJing_BuffTable::GetType(""), eMiJing_Buff_Type::eType_None);
  LoadTable("MiJing_Buff", "1,,,,0,0,3\n");
  EXPECT_EQ(CMiJing_BuffTable::GetType("8"), eMiJing_Buff_Type::eType_8);
  EXPECT_EQ(CMiJing_BuffTable::GetType("9"), eMiJing_Buff_Type::eType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=9"));
  std::string name, text;
  EXPECT_TRUE(CMiJing_BuffTable::GetTypeString(3, name, text));
  // Name and text are both the number itself, hence 33 for type 3.
  EXPECT_EQ(name + text, "33");
  for (int32_t unknown : {0, 9}) EXPECT_FALSE(CMiJing_BuffTable::GetTypeString(unknown, name, text)) << unknown;
}

TEST_F(SecretRealmTablesTest, TheBoardsPiecesByCycle) {
  // The sixth column holds type*reward*count and the last one the cycle. Piece 7 lacks the count
  // and piece 8 has an unreadable one, and such an entry is dropped as a whole, so even the
  // readable 2001 and 5 become 0.
  LoadTable("MiJing_ChessboardItem", "5,1,,,,0*2001*3,0,2\n9,2,,,,1*5*1,0,1\n7,3,,,,0*2001,0,2\n8,1,,,,0*5*x,0,4\n");
  const auto piece = CMiJing_ChessboardItemTable::GetMiJing_ChessboardItemPair;
  // Pieces of a cycle come in the order of the rows.
  EXPECT_THAT(CMiJing_ChessboardItemTable::GetChessboardItemList(2), ElementsAre(piece(5), piece(7)));
  EXPECT_TRUE(CMiJing_ChessboardItemTable::GetChessboardItemList(3).empty());
  // The highest id, although the last row has 8.
  EXPECT_EQ(CMiJing_ChessboardItemTable::GetMaxID(), 9);
  EXPECT_EQ(CMiJing_ChessboardItemTable::GetMaxIndex(), 3);
  const struct {
    int32_t piece, type, reward, count;
  } cases[] = {{5, 0, 2001, 3}, {9, 1, 5, 1}, {7, 0, 0, 0}, {8, 0, 0, 0}};
  for (const auto& test : cases) {
    EXPECT_EQ(piece(test.piece)->m_nType, test.type) << test.piece;
    EXPECT_EQ(piece(test.piece)->m_ustRewardID, test.reward) << test.piece;
    EXPECT_EQ(piece(test.piece)->m_nRewardCount, test.count) << test.piece;
  }
}

TEST_F(SecretRealmTablesTest, RewardsOfMerging) {
  // Two rewards are read, so 7*3 in row 1 is passed over. Reading stops at the first broken entry:
  // row 3 starts with one and stays empty although 6*2 is sound, while row 2 keeps the 5 before
  // it.
  LoadTable("MiJing_Consume", "1,50,5*1|6*2|7*3\n3,60,5|6*2\n2,70,5*1|6\n");
  EXPECT_EQ(CMiJing_ConsumeTable::GetMaxID(), 3);
  const auto row = CMiJing_ConsumeTable::GetMiJing_ConsumePair;
  EXPECT_THAT(row(1)->ustItemIDs, ElementsAre(5, 6));
  EXPECT_THAT(row(1)->ustItemCounts, ElementsAre(1, 2));
  EXPECT_THAT(row(3)->ustItemIDs, ElementsAre(0, 0));
  EXPECT_THAT(row(2)->ustItemIDs, ElementsAre(5, 0));
  for (const char* id : {"2", "3"}) EXPECT_TRUE(m_log.Has(std::string("MiJing_Consume is ERROR!!! ID =") + id)) << id;
}

TEST_F(SecretRealmTablesTest, WhatAPassGives) {
  LoadTable("MiJing_PassLevel", "1,100,10*1,20*5,,0\n2,200,x|3001*7|10*9,20*6,30*1,0\n3,300,10*4,21*1,30*2,0\n");
  const CMiJing_PassLevelPair* second = CMiJing_PassLevelTable::GetMiJing_PassLevelPair(2);
  // The first readable entry counts, so x is skipped and 10*9 is not reached.
  EXPECT_EQ(second->m_sFreeReward.ustItemId, 3001);
  EXPECT_EQ(second->m_sFreeReward.nItemCount, 7);
  // An empty reward has item 65535 with count 0, which is why 65535*0 shows up in the sums below.
  EXPECT_EQ(CMiJing_PassLevelTable::GetMiJing_PassLevelPair(1)->m_sAdvancedReward.ustItemId, 65535);
  EXPECT_EQ(CMiJing_PassLevelTable::GetPassLevelMax(), 3);
  EXPECT_EQ(Join(CMiJing_PassLevelTable::GetPassLevelTotalReward(emPassLevelType_Intermediate)), "20*11 21*1 ");
  EXPECT_EQ(Join(CMiJing_PassLevelTable::GetPassLevelTotalReward(emPassLevelType_Advanced)), "65535*0 30*3 ");

  // The level reached is the first whose points are not below the sum: 150+50 = 200 is level 2,
  // and 201 is level 3. Past the 300 of the last level the answer is 4, also for the largest sum,
  // which does not fit in 32 signed bits.
  const struct {
    int32_t level, points, added, reached;
  } cases[] = {{1, 150, 50, 2}, {1, 150, 51, 3}, {3, 0, 1000, 4}, {1, 2147483647, 2147483647, 4}};
  for (const auto& test : cases)
    EXPECT_EQ(CMiJing_PassLevelTable::GetAddExpAfterLevel(test.level, test.points, test.added), test.reached)
        << test.level << " " << test.added;

  // The paid rewards run from level 1, so 20 comes to 5+6 = 11, while the free ones start above
  // the second argument and add just level 2. The flags choose the Intermediate and the Advanced
  // rewards.
  EXPECT_EQ(Join(CMiJing_PassLevelTable::GetBuyVipGetReward(2, 1, true, false)), "20*11 3001*7 ");
  EXPECT_EQ(Join(CMiJing_PassLevelTable::GetBuyVipGetReward(3, 3, false, true)), "65535*0 30*3 ");
  EXPECT_EQ(Join(CMiJing_PassLevelTable::GetBuyVipGetReward(0, 0, true, true)), "");
}

TEST_F(SecretRealmTablesTest, TheRealmsShopSellsTreasuresAndItems) {
  LoadTable("MiJing_Shop", "1,0,,,,,,,,,\n2,1,,,,,,,,,\n3,2,,,,,,,,,\n4,3,,,,,,,,,\n");
  std::string kinds;
  // 1 is a treasure and 2 an item. The numbers on either side, 0 and 3, are neither.
  for (const CMiJing_ShopPair& row : CMiJing_ShopTable::Rows())
    kinds += row.IsBaoWu() ? "treasure " : row.IsItem() ? "item " : "none ";
  EXPECT_EQ(kinds, "none treasure item none ");
  EXPECT_EQ(CMiJing_ShopTable::GetType("2"), emMj_Shop_Item);
  EXPECT_EQ(CMiJing_ShopTable::GetType("3"), emMj_Shop_None);
}

TEST_F(SecretRealmTablesTest, RewardsOfTheTowerOfFights) {
  const auto items = [](const std::vector<SReward>& rewards) {
    std::string text;
    for (const SReward& reward : rewards)
      text += std::to_string(reward.nItemID) + "*" + std::to_string(reward.nItemCnt) + " ";
    return text;
  };
  // Unlike the items of the realm's stages, a repeated item is kept here, so 101 appears twice.
  // Entries without exactly two readable numbers are dropped, and if the first reward is one, as
  // in row 2, its item is 0.
  LoadTable("PaTa", "1,,,,,,,100*1,101*2|9|101*5,102*3*4|7*x|8*1,,,\n2,,,,,,,100,,,,,\n101,,,,,,,,,,,,\n");
  const CPaTaPair* floor = CPaTaTable::GetPaTaPair(1);
  EXPECT_EQ(floor->m_pMatch_FirstReward.nItemID, 100);
  EXPECT_EQ(items(floor->m_lstMatch_NormalReward), "101*2 101*5 ");
  EXPECT_EQ(items(floor->m_lstMatch_AllReward), "8*1 ");
  EXPECT_EQ(CPaTaTable::GetPaTaPair(2)->m_pMatch_FirstReward.nItemID, 0);
  // The number of rows, not the highest floor, which is 101.
  EXPECT_EQ(CPaTaTable::GetPaTaListCount(), 3);
}

TEST_F(SecretRealmTablesTest, TreasuresByTheirStars) {
  EXPECT_EQ(CTreasureTable::GetMaxID(), 0);
  std::string many = "1";
  // Builds 1*2*...*35, where the value for a star is the star itself, so the cases show how far
  // the list is read: star 30 still has its value, and star 31 gives 0.
  for (int32_t star = 2; star <= 35; star++) many += "*" + std::to_string(star);
  LoadTable("Treasure", TableRow<CTreasurePair>({{"ID", "4"},
                                                 {"Name", "佩"},
                                                 {"Quality", "3"},
                                                 {"Icon", "a"},
                                                 {"DebrisIcon", "b"},
                                                 {"ItemDesc", "一\\n层|{0}/{1}"},
                                                 {"Comment", "甲\\n乙"},
                                                 {"Single", "100"},
                                                 {"Layer", many},
                                                 {"AddPro", "1*7"},
                                                 {"Main", "5*x*7"},
                                                 {"Hero", "8*9"},
                                                 {"ConsumeFragment", "10*20*30"},
                                                 {"ConsumeMoney", "100*200"}}) +
                            TableRow<CTreasurePair>({{"ID", "2"}, {"AddPro", "1"}, {"Layer", "9"}}));
  EXPECT_EQ(CTreasureTable::GetMaxID(), 4);
  const CTreasurePair* treasure = CTreasureTable::GetTreasurePair(4);
  // The cost of raising a star starts at star 0, so 10*20*30 gives 20 for star 1. Layers and the
  // main bonus start at star 1 and give 0 for star 0. An unreadable value becomes 0 without moving
  // those behind it: 5*x*7 gives 0 for star 2 and 7 for star 3.
  const struct {
    uint8_t star;
    int32_t fragments, layers, main;
  } cases[] = {{0, 10, 0, 0},  {1, 20, 1, 5}, {2, 30, 2, 0}, {3, 0, 3, 7},
               {30, 0, 30, 0}, {31, 0, 0, 0}, {255, 0, 0, 0}};
  for (const auto& test : cases) {
    EXPECT_EQ(treasure->GetTreasureUpStarFragment(test.star), test.fragments) << int{test.star};
    EXPECT_EQ(treasure->GetTreasureStarLayerMax(test.star), test.layers) << int{test.star};
    EXPECT_EQ(treasure->GetTreasureStarMainAddVar(test.star), test.main) << int{test.star};
  }
  EXPECT_EQ(treasure->GetTreasureStarHeroAddVar(2), 9);
  EXPECT_EQ(treasure->GetTreasureUpStarMoney(1), 200);
  EXPECT_EQ(treasure->_nProType, 1);
  EXPECT_EQ(treasure->_nType, 7);
  // The description is cut at its bars into text, values and a main part, and a part that is
  // absent stays empty.
  EXPECT_EQ(treasure->_strItemDesc, "一\n层");
  EXPECT_EQ(treasure->_strItemDescVar, "{0}/{1}");
  EXPECT_EQ(treasure->_strItemDescMain, "");
  EXPECT_EQ(treasure->m_strComment, "甲\n乙");

  // A layer takes 100 experience, so 399 fills 3 and leaves 99. Star 2 allows 2 layers and caps
  // the answer, while star 5 does not.
  EXPECT_EQ(treasure->GetLayers(5, 399), 3);
  EXPECT_EQ(treasure->GetLayers(2, 399), 2);
  EXPECT_EQ(treasure->GetLayerProgress(399), 99);
  const CTreasurePair* bare = CTreasureTable::GetTreasurePair(2); // without experience for a layer
  // With no experience set for a layer there is nothing to divide by: no layer is filled, and the
  // progress is the whole 399.
  EXPECT_EQ(bare->GetLayers(1, 399), 0);
  EXPECT_EQ(bare->GetLayerProgress(399), 399);
  // AddPro needs two numbers, so the lone 1 of this row is not taken as a type.
  EXPECT_EQ(bare->_nProType, 0);
}
