// What money buys, the day's tasks, and what can be gathered.
#include "engine/patcher/file_cfg.h"
#include "game/data/task_count.h"
#include "game/slots/edition.h"
#include "game/tables/all_tables.h"
#include "game/tables/daily_tables.h"
#include "game/tables/gather_tables.h"
#include "game/tables/recharge_tables.h"
#include "tests/game/tables/table_test.h"
#include "tests/support/fake_hero.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using ShopAndDayTablesTest = TableTest;

// Each file holds one row whose ID is the file's place in the list, so the surviving ID tells
// which file was taken. Names match regardless of case: package b lists Diamond_b.csv and takes
// Diamond_B.csv. An unlisted package takes diamond.csv.
TEST_F(ShopAndDayTablesTest, APackageTakesItsOwnRechargeTable) {
  const struct {
    const char* package;
    std::vector<std::string> entries;
    int32_t taken; // by its place, counted from 1; 0 for none
  } cases[] = {{"b", {"diamond.csv", "Diamond_B.csv"}, 2},
               {"b", {"diamond_b.csv", "diamond.csv"}, 1},
               {"unknown", {"Diamond_b.csv", "DIAMOND.csv"}, 2},
               {"none", {"diamond.csv", "diamond_b.csv"}, 0},
               {"b", {"recharge.csv", "diamond_b.csv"}, 1}};
  for (const auto& test : cases) {
    // Without new instances the rows of the previous case would still be in the table; the tables
    // must then be registered again.
    DestroySingleInstances();
    AllTableDefines::RegisteAllTables();
    LauncherCfg::Instance().m_sSingleFileCfg.dicFileCfg = {{"b", {"Diamond_b.csv"}}, {"none", {""}}};
    Edition::m_strBundleID = test.package;
    for (size_t i = 0; i < test.entries.size(); i++)
      CsvManager::GetInstance()
          .GetOrCreateGetCsv(eTable_Diamond)
          ->Load("ID\nID\nint\n" + std::to_string(i + 1) + "\n", test.entries[i]);
    const auto rows = CDiamondTable::GetDiamonList();
    EXPECT_EQ(rows.empty() ? 0 : rows[0].m_nID, test.taken) << test.entries[0];
    EXPECT_LE(rows.size(), 1u);
  }
  // The bundle ID is static and would otherwise carry over into later tests.
  Edition::m_strBundleID.clear();
}

// The name doubles as the item number. 107 is an item, while 会员 and 70000, which does not fit 16
// bits, give item 0 and mark a monthly card; an empty name gives 0 without being a card. A price
// without a number reads as 0.
TEST_F(ShopAndDayTablesTest, GoodsForMoneyKnowTheirItemPriceAndTier) {
  const auto goods = [](const char* id, const char* name, const char* price, const char* vip, const char* product) {
    return TableRow<CDiamondPair>(
        {{"ID", id}, {"Name", name}, {"RMB", price}, {"VipLevel", vip}, {"SendString", product}, {"Desc", "a\\nb"}});
  };
  LoadTable("Diamond", goods("1", "107", "￥6", "0", "a") + goods("2", "会员", "", "2", "b") +
                           goods("3", "70000", "贵", "2", "a") + goods("4", "", "￥1.5", "-1", ""));
  const struct {
    int32_t id, item;
    float price;
    bool card;
  } cases[] = {{1, 107, 6, false}, {2, 0, 0, true}, {3, 0, 0, true}, {4, 0, 1.5f, false}};
  for (const auto& test : cases) {
    const CDiamondPair* row = CDiamondTable::GetDiamondPair(test.id);
    EXPECT_EQ(row->GetItemID(), test.item) << test.id;
    EXPECT_EQ(row->RMB(), test.price) << test.id;
    EXPECT_EQ(row->IsMonthlyCard(), test.card) << test.id;
  }
  EXPECT_EQ(CDiamondTable::GetDiamondPair(1)->m_strDesc, "a\nb");
  // Rows 2 and 3 share level 2, and the first one read is returned. Levels 0 and -1 find nothing
  // although rows 1 and 4 carry them.
  EXPECT_EQ(CDiamondTable::GetDiamondByVIPLevel(2)->m_nID, 2);
  for (int32_t level : {0, -1, 3}) EXPECT_EQ(CDiamondTable::GetDiamondByVIPLevel(level), nullptr) << level;
  EXPECT_EQ(CDiamondTable::GetDiamondPairBySendString("a")->m_nID, 1);
  for (const char* product : {"", "A"}) EXPECT_EQ(CDiamondTable::GetDiamondPairBySendString(product), nullptr);
  EXPECT_THAT(CDiamondTable::GetProducts(), ElementsAre("a", "b"));
}

TEST_F(ShopAndDayTablesTest, ADiscountPackIsBoughtUpToItsLimit) {
  LoadTable("Discount_wz",
            "1,0,0,5*1|6*2|7*3|8*4,6000,3,0,0,1,2,20,0,,1*9*1|2*9*2\n2,0,0,5*1|6,5999,3,0,0,0,2,0,0,,1*9*1\n"
            "3,0,0,5*x|6*2,5999,2,0,0,0,1,0,0,,1*9*1|2*9\n");
  const CDiscount_wzPair* first = CDiscount_wzTable::GetDiscount_wzPair(1);
  const CDiscount_wzPair* second = CDiscount_wzTable::GetDiscount_wzPair(2);
  const CDiscount_wzPair* third = CDiscount_wzTable::GetDiscount_wzPair(3);
  EXPECT_THAT(first->ustItemIDs, ElementsAre(5, 6, 7));
  EXPECT_THAT(first->ustItemCounts, ElementsAre(1, 2, 3));
  EXPECT_EQ(first->m_mapProfessionItem.Find(2)->nItemCount, 2);
  // The missing count of 6 ends the reading: 5 is kept, the other places stay 0, and the
  // well-formed profession list is skipped too. In the third row, 5*x only leaves its own place at
  // 0, so 6 keeps the second place and the profession 1*9*1 is still read.
  EXPECT_THAT(second->ustItemIDs, ElementsAre(5, 0, 0));
  EXPECT_TRUE(second->m_mapProfessionItem.empty());
  EXPECT_THAT(third->ustItemIDs, ElementsAre(0, 6, 0));
  EXPECT_EQ(third->m_mapProfessionItem.size(), 1u);
  for (const char* id : {"2", "3"}) EXPECT_TRUE(m_log.Has(std::string("Discount_wz is ERROR!!! MCID=") + id));

  // A broken pack still stands in its group.
  EXPECT_THAT(CDiscount_wzTable::GetMapDiscountCSV(2), ElementsAre(first, second));
  EXPECT_THAT(CDiscount_wzTable::GetBuckshee(), ElementsAre(first));
  EXPECT_TRUE(CDiscount_wzTable::GetMapDiscountCSV(9).empty());
  EXPECT_TRUE(first->IsUnlockLv(20));
  EXPECT_FALSE(first->IsUnlockLv(19));

  EXPECT_FALSE(first->IsBuy()); // nobody plays
  FakeHero hero;
  hero.variables[5999] = 2;
  CTaskCount::Instance().SetTaskCount(6000, 3);
  // The first pack is counted under 6000 by CTaskCount, the others under 5999 in the hero's
  // variables. IsBuy turns true once the count reaches the limit: 3 of 3 and 2 of 2 do, 2 of 3
  // does not.
  EXPECT_TRUE(first->IsBuy());
  EXPECT_FALSE(second->IsBuy());
  EXPECT_TRUE(third->IsBuy());
}

TEST_F(ShopAndDayTablesTest, DailyTasksAndChestsFillTheirListsUp) {
  LoadTable("DailyTasks_wz", "1,9,,,0,0,,0\n2,1,,,0,0,1|x|3|4|5|6|7|8|9|10|11|12,0\n");
  const CDailyTasks_wzPair* task = CDailyTasks_wzTable::GetDailyTasks_wzPair(1);
  EXPECT_EQ(task->TaskType(), eDailyTasks_wz_TaskType::eTaskType_TanSuo);
  EXPECT_THAT(task->m_narrExtendedValue, testing::Each(-1));
  // There are ten places: the unreadable x becomes -1 without shifting the rest, and 11 and 12 are
  // dropped.
  EXPECT_THAT(CDailyTasks_wzTable::GetDailyTasks_wzPair(2)->m_narrExtendedValue,
              ElementsAre(1, -1, 3, 4, 5, 6, 7, 8, 9, 10));

  LoadTable("DailyTasks_BaoXiang_wz", "1,,60,5*1|6*2|7*3*4|8*5\n2,,60,\n");
  const CDailyTasks_BaoXiang_wzPair* chest = CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(60);
  EXPECT_EQ(chest->m_nBXID, 1);
  // Reading stops at 7*3*4, so the sound 8*5 after it is lost as well. Unused places hold item -1
  // with count 0. Both chests ask for 60, and the first one read is returned.
  EXPECT_THAT(chest->m_narrRewardItems, ElementsAre(5, 6, -1, -1, -1, -1, -1, -1, -1, -1));
  EXPECT_THAT(chest->m_narrRewardCounts, ElementsAre(1, 2, 0, 0, 0, 0, 0, 0, 0, 0));
  EXPECT_TRUE(m_log.Has("DailyTasks_BaoXiang_wz is ERROR!!! BXID=1"));
  EXPECT_EQ(CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(90), nullptr);
}

TEST_F(ShopAndDayTablesTest, AGatheringPlaceShowsEachItemOnce) {
  LoadTable("CollectRes_wz", "1,,,KuangShi|矿石,,101|102|101||abc|70000,0,0,0,0,0,0,0,0\n2,,,,,,0,0,0,0,0,0,0,0\n");
  const CCollectRes_wzPair* ore = CCollectRes_wzTable::GetCollectRes_wzPair(1);
  // The second 101, the empty part, abc and 70000 are all dropped without ending the list.
  EXPECT_THAT(ore->m_lstShowItemIDs, ElementsAre(101, 102));
  EXPECT_TRUE(CCollectRes_wzTable::GetCollectRes_wzPair(2)->m_lstShowItemIDs.empty());
  EXPECT_EQ(CCollectRes_wzTable::GetMatType(ore->m_strMatType), eCollectRes_wz_MatType::eMatType_KuangShi);
  EXPECT_EQ(CCollectRes_wzTable::GetMatType(""), eCollectRes_wz_MatType::eMatType_None);
  // This has to come before the next lookup, because the log keeps its messages. An empty type is
  // None silently, while an unknown one, even if it differs only in case, is None with an error.
  EXPECT_FALSE(m_log.Has("错误的枚举类型"));
  EXPECT_EQ(CCollectRes_wzTable::GetMatType("KUANGSHI"), eCollectRes_wz_MatType::eMatType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=KUANGSHI"));
}
