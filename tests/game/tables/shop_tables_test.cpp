// Shops, offers, and where to come by an item.
#include "game/tables/jump_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/shop_tables.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

using ShopTablesTest = TableTest;

// The rows are written out of index order on purpose: groups keep the order of reading, while the
// search by item goes by index.
TEST_F(ShopTablesTest, TheMallsGoodsStandInGroups) {
  const auto goods = [](const char* index, const char* item, const char* shelf, const char* hot, const char* isNew,
                        const char* showType) {
    return TableRow<CShopCenterPair>(
        {{"Index", index}, {"id", item}, {"Shelf", shelf}, {"Hot", hot}, {"New", isNew}, {"ShowType", showType}});
  };
  LoadTable("ShopCenter", goods("2", "500", "20", "True", "true", "12") +
                              goods("1", "500", "19", "True", "True", "13") + goods("3", "501", "23", "", "True", "0") +
                              goods("9", "502", "-1", "", "", "-1") + goods("5", "503", "20", "", "", ""));
  const CShopCenterTable* table = CShopCenterTable::Instance();
  const auto row = [](int32_t index) { return CShopCenterTable::GetShopCenterPair(index); };
  EXPECT_THAT(CShopCenterTable::GetShopListBySelf(20), ElementsAre(row(2), row(5)));
  EXPECT_THAT(CShopCenterTable::GetShopListBySelf(19), ElementsAre(row(1)));
  // Rows 3 and 9 do lie on shelves 23 and -1, yet these shelves get no list.
  for (int32_t shelf : {21, 23, -1}) EXPECT_TRUE(CShopCenterTable::GetShopListBySelf(shelf).empty()) << shelf;
  // Group 0 holds the hot goods and group 1 the new ones, where "true" counts as well as "True".
  // Row 1 is marked as both but lies on shelf 19 and is in neither.
  EXPECT_THAT(table->m_mapItemHotData.Find(0), ElementsAre(row(2)));
  EXPECT_THAT(table->m_mapItemHotData.Find(1), ElementsAre(row(2), row(3)));
  EXPECT_THAT(table->m_mapItemShowHotData.Find(12), ElementsAre(row(2)));
  // An empty ShowType reads as 0, so row 5 joins row 3. No group arises for 13, from row 1, or for
  // -1, from row 9, which leaves the two groups 12 and 0.
  EXPECT_THAT(table->m_mapItemShowHotData.Find(0), ElementsAre(row(3), row(5)));
  EXPECT_EQ(table->m_mapItemShowHotData.Groups().size(), 2u);

  EXPECT_EQ(CShopCenterTable::GetItemSize(), 5);
  // The search tries the indexes from 1 up to the number of rows, here 5. Item 500 is therefore
  // found at index 1 although index 2 was read first, and item 502 at index 9 is out of reach.
  EXPECT_EQ(CShopCenterTable::GetShopItemByItemID(500), row(1));
  EXPECT_EQ(CShopCenterTable::GetShopItemByItemID(503), row(5)); // past the missing index 4
  EXPECT_EQ(CShopCenterTable::GetShopItemByItemID(502), nullptr);
  EXPECT_EQ(CShopCenterTable::GetShopItemByID(9), row(9));
}

TEST_F(ShopTablesTest, AShelfStaysAsItsWindowLeavesIt) {
  EXPECT_THAT(CShops_wzTable::GetGoodsShelfFilter(3), IsEmpty());
  LoadTable("Shops_wz", "1,11,3,1,5,9\n2,12,6,1,5,9\n3,13,3,1,5,9\n4,14,0,1,5,9\n");
  const auto row = CShops_wzTable::GetShops_wzPair;
  // The list is returned by reference, so erasing changes what later calls see. Only the pointer
  // leaves the list; the row itself stays in the table.
  CShops_wzTable::Goods& heroes = CShops_wzTable::GetGoodsShelfFilter(3);
  EXPECT_THAT(heroes, ElementsAre(row(1), row(3)));
  heroes.erase(heroes.begin());
  EXPECT_THAT(CShops_wzTable::GetGoodsShelfFilter(3), ElementsAre(row(3)));
  EXPECT_NE(row(1), nullptr);
  for (int32_t shelf : {0, 6, -1, 2}) EXPECT_THAT(CShops_wzTable::GetGoodsShelfFilter(shelf), IsEmpty()) << shelf;
  // Shelf 6 has no list of its own although row 2 names it. What a caller adds to the empty list
  // it gets is gone at the next call.
  CShops_wzTable::GetGoodsShelfFilter(6).push_back(row(1));
  EXPECT_THAT(CShops_wzTable::GetGoodsShelfFilter(6), IsEmpty());
}

TEST_F(ShopTablesTest, WhatAnNpcSells) {
  LoadTable("NpcShopList", "1,7,30,0,0,\n2,8,30,0,0,\n3,7,31,0,0,\n4,7,30,6001,2,\n");
  LoadTable("NpcShopItem", "30,500,0,5,1,0,\n31,501,0,5,3,100,\n32,501,0,5,3,-1,\n");
  const auto row = CNpcShopListTable::GetNpcShopListPair;
  EXPECT_THAT(CNpcShopListTable::GetNpcShopItems(7), ElementsAre(row(1), row(3), row(4)));
  // Goods 30 are listed twice for NPC 7, in rows 1 and 4, and the repetition is kept.
  EXPECT_THAT(CNpcShopListTable::GetNpcShopItemIDs(7), ElementsAre(30, 31, 30));
  EXPECT_THAT(CNpcShopListTable::GetNpcShopItemIDs(9), IsEmpty());
  std::string profiteers;
  for (const CNpcShopItemPair& goods : CNpcShopItemTable::Rows())
    profiteers += goods.IsProfiteerShop() ? "yes " : "no ";
  // Only a value above zero in the last filled column makes a profiteer's item: 100 does, 0 and -1
  // do not.
  EXPECT_EQ(profiteers, "no yes no ");
}

// Just 0 is replaced by 1, in quality and in number alike; negative values stay as they are
// written.
TEST_F(ShopTablesTest, OffersOfNothingAreOfOne) {
  LoadTable("RandomShop_wz", "1,500,0,0\n2,500,-3,-2\n3,500,4,5\n");
  const auto row = CRandomShop_wzTable::GetRandomShop_wzPair;
  std::vector<std::pair<int32_t, int32_t>> offers;
  for (int32_t id : {1, 2, 3}) offers.emplace_back(row(id)->m_nQuality, row(id)->m_nItemNum);
  EXPECT_THAT(offers, ElementsAre(std::pair(1, 1), std::pair(-3, -2), std::pair(4, 5)));
}

TEST_F(ShopTablesTest, KindsOfRecruits) {
  LoadTable("RecruitShops_wz", "1,1,5\n");
  EXPECT_EQ(CRecruitShops_wzTable::GetItemType(""), eItemType_None);
  // The empty text gives None without an error. This must be checked before "3" is looked up,
  // which does log one.
  EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
  EXPECT_EQ(CRecruitShops_wzTable::GetItemType("2"), eItemType_Item);
  EXPECT_EQ(CRecruitShops_wzTable::GetItemType("3"), eItemType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=3"));
}

TEST_F(ShopTablesTest, TheLastPriceHoldsForAllLaterTimes) {
  EXPECT_EQ(CRefreshConsumeTable::GetRefreshConsumePairByID(1), nullptr);
  LoadTable("RefreshConsume", "0,5\n1,10\n2,20\n4,40\n3,30\n");
  const struct {
    // A number without a row takes the last row read, not the highest one: 9 costs 30 from row 3,
    // although row 4 asks 40. A negative number finds nothing.
    int32_t used, price; // 0 for none
  } cases[] = {{3, 30}, {4, 40}, {9, 30}, {0, 5}, {-1, 0}};
  for (const auto& test : cases) {
    const CRefreshConsumePair* row = CRefreshConsumeTable::GetRefreshConsumePairByID(test.used);
    EXPECT_EQ(row ? row->m_nSFSilver : 0, test.price) << test.used;
  }
}

TEST_F(ShopTablesTest, ABrokenRebateIsLoggedAndKeepsWhatReads) {
  LoadTable("Rebates_wz", "1,6,5*1|6*2|7*3,2001\n2,30,5*1|,2002\n3,98,5,2001\n4,98,,2003\n");
  const struct {
    int32_t rebate;
    uint16_t first, second;
    bool complains;
  } cases[] = {{1, 5, 6, false}, {2, 5, 0, true}, {3, 0, 0, true}, {4, 0, 0, false}};
  for (const auto& test : cases) {
    EXPECT_THAT(CRebates_wzTable::GetRebates_wzPair(test.rebate)->ustItemIDs, ElementsAre(test.first, test.second));
    EXPECT_EQ(m_log.Has("Rebates_wz is ERROR!!! MCID=" + std::to_string(test.rebate)), test.complains) << test.rebate;
  }
  // Task 2001 appears in rebates 1 and 3 but is kept once. Broken rebates still add their task.
  EXPECT_THAT(CRebates_wzTable::Instance()->m_mapRebatesTaskID, ElementsAre(2001, 2002, 2003));
}

TEST_F(ShopTablesTest, WaysToComeByAnItem) {
  LoadTable("JumpToShop_wz", "1,500,5,9,\n2,501,5,9,\n3,501,7,9,\n");
  // The key is the item, not the index, and of rows 2 and 3 the first one read is returned.
  EXPECT_EQ(CJumpToShop_wzTable::GetJumpOptionByID(501)->m_nIndex, 2);
  EXPECT_EQ(CJumpToShop_wzTable::GetJumpOptionByID(1), nullptr); // an index, but no item

  LoadTable("JumpToUI_wz", "1,3|7|3|x,,,WZ_Shops|商城,\n2,,,,WZ_Fuli,XunBao\n3,7,,,,\n");
  const auto row = CJumpToUI_wzTable::GetJumpToUI_wzPair;
  EXPECT_THAT(row(1)->m_lstJumpID, ElementsAre(3, 7));
  // A row is found under each of its numbers, with the repeated 3 and the unreadable x dropped.
  // Row 2, whose cell is empty, is not filed under 0.
  EXPECT_THAT(CJumpToUI_wzTable::GetJumpOptionByID(7), ElementsAre(row(1), row(3)));
  EXPECT_THAT(CJumpToUI_wzTable::GetJumpOptionByID(0), IsEmpty());

  const struct {
    std::string_view text;
    int32_t type;
  } types[] = {{row(1)->m_strJumpType, 5}, {row(3)->m_strJumpType, 0}, {"WZ_Home_RandomShop", 15}};
  for (const auto& test : types) EXPECT_EQ(CJumpToUI_wzTable::GetJumpType(test.text), test.type) << test.text;
  EXPECT_FALSE(m_log.Has("错误的枚举类型"));
  // The name must be written in full with its prefix: WZ_Shops is type 5, Shops is unknown and
  // logs an error. The check for a silent log therefore comes first.
  EXPECT_EQ(CJumpToUI_wzTable::GetJumpType("Shops"), eJumpType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=Shops"));
  std::string name, text;
  EXPECT_TRUE(CJumpToUI_wzTable::GetJumpTypeString(5, name, text));
  EXPECT_EQ(name + " " + text, "WZ_Shops WZ_Shops");
  // These lie just outside the known types, which end at 15.
  for (int32_t unknown : {0, 16}) EXPECT_FALSE(CJumpToUI_wzTable::GetJumpTypeString(unknown, name, text)) << unknown;
}
