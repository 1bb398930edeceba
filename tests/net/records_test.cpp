// What can be asked of records.
#include "net/records/activity.h"
#include "net/records/bag_sort.h"
#include "net/records/character_state.h"
#include "net/records/equipment_growth.h"
#include "net/records/hero.h"
#include "net/records/login_check.h"
#include "net/records/secret_realm.h"
#include "net/records/shops.h"
#include "net/records/welfare.h"
#include "platform/clock.h"

#include <gmock/gmock.h>

namespace orvane {

TEST(ItemRecord, IsEmptyWithoutIdOrCount) {
  SCharItem item;
  EXPECT_TRUE(item.IsNull());
  item.itembaseinfo.ustItemID = 1;
  item.itembaseinfo.nOnlyInt = 5;
  item.itembaseinfo.ustItemCount = 1;
  EXPECT_FALSE(item.IsNull());
  const int affixes[5][2] = {{3, 0}, {0, 7}, {4, 9}, {0, 0}, {8, 1}};
  for (int i = 0; i < 5; i++)
    item.equipdata.sEquipAffixAttribute[i] = {uint16_t(affixes[i][0]), uint16_t(affixes[i][1])};
  EXPECT_EQ(item.CountAffixNum(), 2);

  CCharItem held = item.ToClass();
  const Ref<CCharItem> shown = &held;
  held.itembaseinfo.stPacketIdx = 9;
  held.Clear();
  EXPECT_TRUE(shown->IsNull());
  EXPECT_EQ(shown->itembaseinfo.stPacketIdx, 9) << "only what makes it an item is gone";
  EXPECT_EQ(shown->CountAffixNum(), 2);
  EXPECT_FALSE(item.IsNull());
}

TEST(ItemRecord, CountsStayWithinTheirType) {
  CCharItemOverview item = {7, 65530};
  item.AddItem(10);
  EXPECT_EQ(item.GetItemCount(), 65535);
  item.SetItemCount(5);
  item.DelItem(10);
  EXPECT_EQ(item.GetItemCount(), 0);
  EXPECT_FALSE(item.SetItem(0xFFFF, 3));
  EXPECT_EQ(item.GetItemID(), 7);
}

TEST(HeroRecord, CultivationCountsUpToItsLimit) {
  TESKHeroInfo hero;
  hero.ustKungFuRepair = {700, 0, 1000, 0, 20, 30, 40};
  hero.ustTmpKungFuRepair = {300, 0, 600};
  struct Case {
    int type, value;
  };
  const Case cases[] = {{0, 1000}, {2, 1500}, {7, 0}, {-1, 0}, {10, 1500}, {11, 30}, {12, 40}, {13, 0}};
  for (const Case& c : cases) EXPECT_EQ(hero.GetXiuWeiVar(c.type), c.value) << c.type;
  EXPECT_EQ(hero.GetSkillClassMaxXiuwei(), 1570);
  EXPECT_EQ(hero.SumXiuWeiValue(), 2590);

  TESKHeroSkillData skill;
  EXPECT_EQ(skill.JianYanLevel(), 65535);
  skill.ustBreach = 3;
  skill.ustAdvanced = 4;
  EXPECT_EQ(skill.NowBaseLevel(), 24);
}

TEST(HeroRecord, ElixirsHaveTheirOwnRangeOfIds) {
  TESKHeroItemUseInfo uses;
  for (int id : {5699, 5700, 5999, 6000}) uses.IncrementDanYaoUseCount(id);
  EXPECT_EQ(uses.GetDanYaoUseCount(5699), -1);
  EXPECT_EQ(uses.GetDanYaoUseCount(5700), 1);
  EXPECT_EQ(uses.GetDanYaoUseCount(5999), 1);
  EXPECT_EQ(uses.GetDanYaoUseCount(6000), -1);
  EXPECT_EQ(TESKHeroItemUseInfo::GetDaoYaoItemIDByIdx(299), 5999);
  EXPECT_EQ(TESKHeroItemUseInfo::GetDaoYaoItemIDByIdx(300), -1);
}

TEST(MonthlyCalendar, CountsTheMonthsOwnEntries) {
  STesk_MonthlyCalendar calendar;
  calendar.byEveryDays = {3, 3, 4};
  const LocalDate date = {2024, 3, 5};
  EXPECT_EQ(calendar.GetCurrentSignDay(date), 2);
  EXPECT_EQ(calendar.GetNoSignDays(date), 3);
  calendar.SignDay(date);
  EXPECT_EQ(calendar.byEveryDays[2], 3);
  EXPECT_EQ(calendar.GetNoSignDays({2024, 3, 1}), 0) << "never below 0";
}

TEST(SmallRecords, KeepToTheirBounds) {
  TreasureData treasures;
  treasures.SetSingleTreasureInfo(29, {1, 2, 3, 4});
  treasures.SetSingleTreasureInfo(30, {1, 2, 3, 4});
  EXPECT_EQ(treasures.GetTreasureInfoByIndex(29).byStarLevel, 2);
  EXPECT_EQ(treasures.GetTreasureInfoByIndex(30).byStarLevel, 0);
  EXPECT_EQ(treasures.GetTreasureCount(), 1);

  SExchangeLink link;
  for (int limit : {50, 200}) {
    SExchangeLink::MAX_EXCHANGELINK = static_cast<uint16_t>(limit);
    for (int slot = 0; slot < 300; slot++) link.PushBack(static_cast<uint16_t>(slot));
    EXPECT_EQ(link.nCount, std::min(limit, 108));
  }
  SExchangeLink::MAX_EXCHANGELINK = 108;

  SShengWangShopLog shop = {500, 9000, 77, 3, {{1, 2}}};
  shop.Clear();
  EXPECT_EQ(shop.ShengWangPoint(), 500) << "the player keeps the points";
  EXPECT_EQ(shop.AccTotalShengWangPoint(), 9000);
  EXPECT_EQ(shop.nLastResetTime + shop.stShengWangShopItems[0].ustPurchaseCount, 0);

  SActivity_Com activity;
  activity.sCriteria[0].nRepeatCount = activity.sCriteria[1].nRepeatCount = activity.sCriteria[3].nRepeatCount = 1;
  EXPECT_EQ(activity.GetCriteriaCount(), 2);

  S_TotalTrain train;
  train.bHaveUnSaveValue = true;
  EXPECT_TRUE(train.IsNeedSaveTrain());
  train.sTrain[2] = {-1, 7, 30};
  EXPECT_FALSE(train.IsNeedSaveTrain());
  EXPECT_EQ(train.GetTrainAttrData(7).nValue, 30);
  EXPECT_EQ(train.GetTrainAttrData(8).stAttrIndex, -1);
}

TEST(LoginCheck, FillsAsManyNumbersAsAsked) {
  MsgCheckPlayerEnterWorld check;
  EXPECT_FALSE(check.AddResult(21, 3));
  EXPECT_FALSE(check.AddResult(-1, 3));
  EXPECT_THAT(check.fCheckNum, testing::Each(0));
  EXPECT_TRUE(check.AddResult(20, 0));
  EXPECT_THAT(check.fCheckNum, testing::Each(testing::Ne(0)));
  const auto plain = check;
  EXPECT_TRUE(check.AddResult(20, 3));
  EXPECT_EQ(check.fCheckNum[3], 2 * plain.fCheckNum[4]);
  EXPECT_EQ(check.fCheckNum[4], plain.fCheckNum[3]);
}

} // namespace orvane
