// Shops for silver and money: the mall, the random shop.
#include "game/data/cfg_data.h"
#include "game/tables/jump_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/shop_tables.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// What a shop answers in each case; every shop has codes of its own.
struct SaleCodes {
  uint16_t sold, poor, full;
};

static uint16_t Sell(SamplePlayer& player, const SCharItem& item, bool (*pay)(SamplePlayer&, uint32_t), int64_t price,
                     const SaleCodes& codes) {
  SampleBag& bag = player.Part<SampleBag>();
  if (!bag.HasRoom()) return codes.full;
  if (!pay(player, static_cast<uint32_t>(price))) return codes.poor;
  bag.Give(player, item);
  return codes.sold;
}

static void SellInMall(SamplePlayer& player, const Msg_C_S_Req_Tesk_Shops_Buy& request) {
  const CShops_wzPair* goods = CShops_wzTable::GetShops_wzPair(request.ustIdx);
  if (!goods || request.ustBuyGroup < 1) return player.Refuse("the mall does not sell that");
  uint16_t result = 0;
  if (goods->m_nGoodsShelf == eShopsGoodsShelf_Hero) {
    result = HasHero(player, goods->m_nGoodsID) || !PaySilver(player, static_cast<uint32_t>(goods->m_nGroupPrice));
    if (result == 0) AddHero(player, goods->m_nGoodsID);
  } else {
    const int count = goods->m_nGroupCount * request.ustBuyGroup;
    result = Sell(player, SampleBag::Make(static_cast<uint16_t>(goods->m_nGoodsID), count), PaySilver,
                  int64_t(goods->m_nGroupPrice) * request.ustBuyGroup, {0, 1, 1});
  }
  Tell<Msg_S_C_Ack_Tesk_Shops_Buy>(player, request.ustIdx, request.ustBuyGroup, result);
}

static void SellOnTheSpot(SamplePlayer& player, const Msg_C_S_Req_Tesk_JumpToShop_Buy& request) {
  const CJumpToShop_wzPair* goods = CJumpToShop_wzTable::GetJumpToShop_wzPair(request.ustIdx);
  if (!goods || request.ustBuyCount < 1) return player.Refuse("that is not sold on the spot");
  const uint16_t result = Sell(player, SampleBag::Make(static_cast<uint16_t>(goods->m_nItemID), request.ustBuyCount),
                               PaySilver, int64_t(goods->m_nSilverPrice) * request.ustBuyCount, {0, 5, 6});
  Tell<Msg_S_C_Ack_Tesk_JumpToShop_Buy>(player, request.ustIdx, request.ustBuyCount, result);
}

// The random shop

static void StockRandomShop(RandomShop_Log& shop) {
  const auto rows = CRandomShop_wzTable::Rows();
  shop.nLastResetTime = ServerNow();
  for (size_t i = 0; i < shop.stRandomShopItem.size() && !rows.empty(); i++) {
    const CRandomShop_wzPair& row = rows[(i + shop.ustResetCountDaily * 3) % rows.size()];
    shop.stRandomShopItem[i] = {static_cast<uint16_t>(row.m_nID),
                                SampleBag::Make(static_cast<uint16_t>(row.m_nItemID), row.m_nItemNum)};
  }
}

void BeginDayOfRandomShop(SamplePlayer& player) {
  RandomShop_Log& shop = RecordOf(player).m_sRandomShopLog;
  shop.ustResetCountDaily = 0;
  StockRandomShop(shop);
  Tell<Msg_S_C_Ack_Tesk_RandomShop_Log>(player, shop);
}

static void ResetRandomShop(SamplePlayer& player, const Msg_C_S_Req_Tesk_RandomShop_Reset& request) {
  constexpr uint16_t kNotEnoughSilver = 4;
  const Cfg_Data& rules = Cfg_Data::Instance();
  RandomShop_Log& shop = RecordOf(player).m_sRandomShopLog;
  const bool paid =
      request.bTimeEnd || PaySilver(player, NextPrice(rules.m_mapRandomShopResetPrice, shop.ustResetCountDaily,
                                                      rules.m_uiRandomShopResetPriceMax));
  if (paid) {
    if (!request.bTimeEnd) shop.ustResetCountDaily++;
    StockRandomShop(shop);
  }
  Tell<Msg_S_C_Ack_Tesk_RandomShop_Reset>(player, paid ? 0 : kNotEnoughSilver, shop);
}

static void SellRandomly(SamplePlayer& player, const Msg_C_S_Req_Tesk_RandomShop_Buy& request) {
  RandomShop_Log& shop = RecordOf(player).m_sRandomShopLog;
  const CRandomShop_wzPair* row = CRandomShop_wzTable::GetRandomShop_wzPair(request.ustRandomShopId);
  constexpr int32_t kGone = 5;
  if (!row || shop.stRandomShopItem.Get(request.ustIndex).ustRandomShopID != request.ustRandomShopId)
    return Tell<Msg_S_C_Ack_Tesk_RandomShop_Buy>(player, kGone, request.ustIndex, request.ustRandomShopId, shop);
  RandomShop_Log::RandomShopItem& offer = shop.stRandomShopItem[request.ustIndex];
  const uint16_t result = row->m_nSilverPrice > 0
                              ? Sell(player, offer.stItem, PaySilver, row->m_nSilverPrice, {0, 6, 9})
                              : Sell(player, offer.stItem, PayMoney, row->m_nMoneyPrice, {0, 7, 9});
  if (result == 0) offer = {};
  Tell<Msg_S_C_Ack_Tesk_RandomShop_Buy>(player, result, request.ustIndex, request.ustRandomShopId, shop);
}

static void OpenMarket(SamplePlayer& player) {
  SCharOtherDataClient_9& record = RecordOf(player);
  if (record.m_sRandomShopLog.nLastResetTime == 0) StockRandomShop(record.m_sRandomShopLog);
  Tell<Msg_S_C_Ack_Tesk_RandomShop_Log>(player, record.m_sRandomShopLog);
}

SampleFeature ShopsFeature() {
  return {{
              Answer(SellInMall),
              Answer(SellOnTheSpot),
              Answer(ResetRandomShop),
              Answer(SellRandomly),
          },
          OpenMarket};
}

} // namespace orvane
