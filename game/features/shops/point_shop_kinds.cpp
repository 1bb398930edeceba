// Where each shop keeps its offers, and what it asks of the server.
#include "game/features/shops/point_shop_kinds.h"

#include "game/data/system_common.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/window_ids/shops.h"

namespace orvane {

using Hero = SCharOtherDataClient_9;

// Describes each of the two points shops as one entry of constants and function pointers, so that
// the window's code needs no knowledge of their records. Data flows from the hero's log to an
// offer, which is an id and a count bought, and from that id through the shop's table to the goods
// with stock and price. The time of the next offers is worked out from the common settings and the
// hero's last reset. PointShopKindOf picks the entry by its position in the array.
static int64_t CoolDown(const OrderedMap<int32_t, uint32_t>& byRank, uint32_t otherwise) {
  constexpr int32_t kRank = 1; // everybody's
  const uint32_t* seconds = byRank.Find(kRank);
  // A rank without an entry is no error; the caller's value, the shop's maximum, stands in for it.
  return seconds ? *seconds : otherwise;
}

// The lambdas capture nothing, which lets them turn into the plain function pointers of
// PointShopKind. One that captured something would not compile here.
static constexpr PointShopKind kKinds[] = {
    {
        .window = eUI_WZ_ShengWangShop,
        .word = "ShengWang",
        .helpText = eEnumType_WZ_ShengWangShop_HelpInfoDesc,
        .emptyText = eEnumType_WZ_ShengWangShop_NoItem,
        .refusals = eEnumType_WZ_ShengWangShop_By_Condition_Err1,
        .sellsPets = true,
        .points = [](const Hero& hero) { return hero.m_sShengWangShopLog.nShengWangPoint; },
        .offer =
            [](const Hero& hero, int32_t place) {
              const auto offer = hero.m_sShengWangShopLog.stShengWangShopItems.Get(place);
              return PointOffer{offer.ustShengWangShopID, offer.ustPurchaseCount};
            },
        .goods = [](int32_t id) -> std::optional<PointGoods> {
          const auto* row = CShengWangShop_wzTable::GetShengWangShop_wzPair(id);
          // An unknown id gives an empty optional, by which the window leaves the place out of its
          // list or refuses the purchase.
          if (!row) return {};
          // Filled by position: item, stock, price, text. The first three are all integers, so a
          // swap would go unnoticed by the compiler. The text is only a view and owns nothing, so
          // it must not outlive what it points to.
          return PointGoods{row->m_nItemID, row->m_nMaxItemNum, row->m_nShengWangPrice, row->m_strItemDesc};
        },
        .nextOffers =
            [](const Hero& hero) {
              const SystemCommon& settings = SystemCommon::Instance();
              // The cool-down is the one for rank 1 if the map has it, and otherwise the maximum
              // from the same settings.
              return NextReset({.timeOfDay = settings.m_hrShengWangShopResetCoolDownDaily,
                                .dayOfWeek = settings.m_nShengWangShopResetCoolDownWeekly,
                                .lastReset = hero.m_sShengWangShopLog.nLastResetTime,
                                .coolDown = CoolDown(settings.m_mapShengWangShopResetCoolDown,
                                                     settings.m_uiShengWangShopCoolDownMax)});
            },
        .reset = WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset,
        .buy = WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShopBy,
    },
    {
        .window = eUI_WZ_WuShiShop,
        .word = "WuShi",
        .helpText = eEnumType_WZ_WuShiShop_HelpInfoDesc,
        .emptyText = eEnumType_WZ_WuShiShop_NoItem,
        .refusals = eEnumType_WZ_WuShiShop_Buy_Condition_Err1,
        .sellsPets = false,
        .points = [](const Hero& hero) { return hero.m_sWuShiShopLog.nWuShiPoint; },
        .offer =
            [](const Hero& hero, int32_t place) {
              const auto offer = hero.m_sWuShiShopLog.stWuShiShopItems.Get(place);
              return PointOffer{offer.ustWuShiShopID, offer.ustPurchaseCount};
            },
        .goods = [](int32_t id) -> std::optional<PointGoods> {
          const auto* row = CWuShiShop_wzTable::GetWuShiShop_wzPair(id);
          if (!row) return {};
          // The same order as in the entry above, with the price taken from this shop's own
          // column.
          return PointGoods{row->m_nItemID, row->m_nMaxItemNum, row->m_nWuShiPrice, row->m_strItemDesc};
        },
        .nextOffers =
            [](const Hero& hero) {
              const SystemCommon& settings = SystemCommon::Instance();
              return NextReset(
                  {.timeOfDay = settings.m_hrWuShiShopResetCoolDownDaily,
                   .dayOfWeek = settings.m_nWuShiShopResetCoolDownWeekly,
                   .lastReset = hero.m_sWuShiShopLog.nLastResetTime,
                   .coolDown = CoolDown(settings.m_mapWuShiShopResetCoolDown, settings.m_uiWuShiShopCoolDownMax)});
            },
        .reset = WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Reset,
        .buy = WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Buy,
    },
};

// The comparison serves as the index: false is 0 and true is 1. Any window but eUI_WZ_WuShiShop
// therefore gets the first entry, and the two entries must not change places. The array is static,
// so the reference can be kept, as PointShop does.
const PointShopKind& PointShopKindOf(eAllUIs window) { return kKinds[window == eUI_WZ_WuShiShop]; }

} // namespace orvane
