// System parameters of weekly shops, the arena, the monthly card, idle rewards and entrances.
#include "game/data/number_text.h"
#include "game/data/shop_resets.h"
#include "game/data/system_common.h"

namespace orvane {

namespace {
// The two shops differ in their names only.
struct WeeklyShop {
  // The members are references to fields of SystemCommon, so copying the struct copies no tables
  // and a write through it changes the shop itself. The fields must outlive the struct.
  OrderedMap<int32_t, int32_t>& offers;
  TimeSpan& time;
  int32_t& weekday;
  // coolDowns and prices have the same type, as do longestCoolDown and lastPrice. The struct is
  // filled by position, so swapping two of them in a caller would still compile and mix up the
  // shop's data.
  OrderedMap<int32_t, uint32_t>& coolDowns;
  uint32_t& longestCoolDown;
  OrderedMap<int32_t, uint32_t>& prices;
  uint32_t& lastPrice;
};
} // namespace

// Reads one weekly shop into the fields that the struct refers to. ListCoolDowns and ListPrices
// each fill a table together with one single number drawn from it.
static void ListWeeklyShop(XmlSettings& a, WeeklyShop shop) {
  // Empties all three tables ahead of the child sections that fill them, so a section that is
  // absent does not leave old rows behind.
  a.Clear(shop.offers, shop.coolDowns, shop.prices);
  a.AtStart([&] {
    shop.longestCoolDown = shop.lastPrice = 0;
    shop.weekday = 0;
    // The reset time starts at 22 hours and the weekday at 0. These have to be set before
    // reset_cycle is read, or they would overwrite what the file says.
    shop.time = TimeSpan::FromHours(22);
  });
  a.Children([&] {
    a.Section("shelf_types", [&] { a.Pairs("shelf_type", "type", Repeat::Replace, XmlColumn("num", shop.offers)); });
    a.Section("cool_down", [&] {
      // The reset cycle sits in the cool_down element beside the cool-down rows, so both are read
      // in this one section.
      a.ResetCycle("reset_cycle", shop.time, shop.weekday);
      ListCoolDowns(a, shop.coolDowns, shop.longestCoolDown);
    });
    a.Section("reset_prices", [&] { ListPrices(a, shop.prices, shop.lastPrice); });
  });
}

// Items and their counts. An item that comes again keeps its first count.
static void ListRewards(XmlSettings& a, const char* name, OrderedMap<int32_t, int32_t>& rewards) {
  // Needed because of KeepFirst below: an item left from an earlier load would count as the first
  // one and hold its old count against the new text.
  a.Clear(rewards);
  // ReadPairs hands its success on to Parse. If item 7 is listed with 2 and later with 5, it keeps
  // 2.
  a.Parse(name, [&](const std::string& text) { return ReadPairs(text, rewards, Repeat::KeepFirst); }, {.needed = true});
}

void SystemCommon::ListShops(XmlSettings& a) {
  a.Section("Tesk_WuShiShopCfg", [&] {
    // The order of the arguments follows the members of WeeklyShop: offers, time, weekday,
    // cool-downs, longest cool-down, prices, last price.
    ListWeeklyShop(a, {m_mapWuShiShopTypeItemCount, m_hrWuShiShopResetCoolDownDaily, m_nWuShiShopResetCoolDownWeekly,
                       m_mapWuShiShopResetCoolDown, m_uiWuShiShopCoolDownMax, m_mapWuShiShopResetPrice,
                       m_uiWuShiShopResetPriceMax});
  });
  a.Section("Tesk_ShengWangShopCfg", [&] {
    ListWeeklyShop(a, {m_mapShengWangShopTypeItemCount, m_hrShengWangShopResetCoolDownDaily,
                       m_nShengWangShopResetCoolDownWeekly, m_mapShengWangShopResetCoolDown,
                       m_uiShengWangShopCoolDownMax, m_mapShengWangShopResetPrice, m_uiShengWangShopResetPriceMax});
  });
}

void SystemCommon::ListArena(XmlSettings& a) {
  a.Section("BiWuZhiLu", [&] {
    a.Attr("UnLockLv", nBiWuZhiLu_UnLockLv);
    a.Attr("Period", nBiWuZhiLu_Period);
    a.Attr("buyVip", nBiWuZhiLu_VipID);
    a.Attr("addIntegral", nBiWuZhiLu_VipAddIntegral);
  });
  a.Section("BiWuDaHui", [&] {
    a.Attr("UnLockLv", nBiWuDaHui_UnLockLv);
    a.Attr("InitScore", nBiWuDaHui_InitScore);
    a.Attr("QuestID", nBiWuDaHui_QuestID);
    a.Attr("TaskID", nBiWuDaHui_TaskID);
    a.Attr("EnemyTaskID", nBiWuDaHui_EnemyTaskID);
    a.Attr("EnemyTaskMax", nBiWuDaHui_EnemyTaskMax);
    a.Attr("ClaimRewardTaskID", nBiWuDaHui_ClaimRewardTaskIDTaskID);
    a.Attr("BffseasonStartDay", nBffseasonStartDay);
    a.Attr("BffseasonStartHour", nBffseasonStartHour);
    a.Attr("BffseasonEndHour", nBffseasonEndHour);
  });
  a.Section("YueKaCfg", [&] {
    a.Attr("TaskID", nYueKaRewardTask);
    a.Children([&] {
      // The same item rows are gone through twice, once for each table, and each pass skips the
      // rows that belong to the other. An item may thus have one reward for a single card and
      // another for two.
      for (const bool single : {true, false})
        a.Map("item", single ? mapYueKaReward_Single : mapYueKaReward_Double, Repeat::Error,
              [&](int32_t& item, int32_t& count) {
                // Starts at the number of cards that the current pass keeps.
                int32_t cards = single ? 1 : 2;
                a.Attr("VipCount", cards);
                a.Attr("RewardItemID", item);
                a.Attr("RewardItemCount", count);
                // A row with VipCount 2 is skipped in the first pass, as false differs from true,
                // and kept in the second, where both sides are false. Any count other than 1 goes
                // to the double table.
                if ((cards == 1) != single) a.Skip();
              });
    });
  });
}

void SystemCommon::ListIdleRewards(XmlSettings& a) {
  a.Section("AutoHangup", [&] {
    a.Attr("ShowLayer", m_nAutoHangupShowLayer);
    a.Attr("UseLayer", m_nAutoHangupUseLayer);
    a.Attr("BaseTime", m_nAutoHangupBaseTime);
    a.Attr("VipValidity", m_nVipValidity);
    a.Attr("VipAddTime", m_nAutoHangupVipAddTime);
    a.Attr("VipTaskID", m_nAutoHangupVipTaskID);
    a.Attr("VipAddMoveSpeed", m_nVipAddMoveSpeed);
    a.Attr("VipAddQN", m_nVipAddQN);
    a.Attr("BuyVipShowDay", m_nAutoHangupBuyVipShowDay);
    a.Attr("BuyVipDiamondID", m_nBuyVipDiamondID);
    // Each gift holds for a span of bag sizes, which GetAutoHangupVipItemByBagSize tests.
    a.Map("element", m_mapAutoHangupVipItemCount, Repeat::Error, [&](int32_t& item, SAutoHangupBuyVipItemCfg& gift) {
      item = a.Attr("ItemID", gift.nItemID);
      a.Attr("Count", gift.nCount);
      a.Attr("BagMin", gift.nBagMin);
      a.Attr("BagMax", gift.nBagMax);
    });
  });
  a.Section("Tesk_JiTan", [&] { a.Attr("taskID", m_nTesk_JiTan_CharVarID); });
  a.Section("Shortcut", [&] {
    a.Attr("TaskID", m_nShortcutTaskID);
    ListRewards(a, "Reward", m_mapShortcutReward);
  });
  a.Section("Entrance", [&] {
    a.Attr("TaskID", m_nEntranceTaskID);
    ListRewards(a, "Reward", m_mapEntranceReward);
  });
}

// Builds a new map with every gift whose span holds the bag size, not just the first. The lower
// bound is excluded and the upper one included: with spans 0 to 50 and 50 to 100, a size of 50
// gets only the first. No match gives an empty map.
OrderedMap<int32_t, int32_t> SystemCommon::GetAutoHangupVipItemByBagSize(int32_t bagSize) const {
  OrderedMap<int32_t, int32_t> items;
  for (const auto& [item, gift] : m_mapAutoHangupVipItemCount)
    if (gift.nBagMin < bagSize && bagSize <= gift.nBagMax) items.Add(item, gift.nCount);
  return items;
}

} // namespace orvane
