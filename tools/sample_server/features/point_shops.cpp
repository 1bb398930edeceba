// The two weekly shops, which sell for reputation and for martial points.
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/companions.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static SShengWangShopLog& Reputation(SamplePlayer& player) { return RecordOf(player).m_sShengWangShopLog; }
static SWuShiShopLog& Martial(SamplePlayer& player) { return RecordOf(player).m_sWuShiShopLog; }

static void Fill(auto& offers, const auto& rows) {
  for (size_t i = 0; i < std::min(rows.size(), offers.size()); i++)
    offers[i] = {static_cast<uint16_t>(rows[i].m_nID), 0};
}
static void Stock(SShengWangShopLog& shop) {
  Fill(shop.stShengWangShopItems, CShengWangShop_wzTable::Rows());
  shop.nLastResetTime = ServerNow();
}
static void Stock(SWuShiShopLog& shop) {
  Fill(shop.stWuShiShopItems, CWuShiShop_wzTable::Rows());
  shop.nLastResetTime = ServerNow();
}

template <class Log> static void BeginWeek(SamplePlayer& player, auto& shop) {
  shop.ustResetCountCycle = 0;
  Stock(shop);
  Tell<Log>(player, shop);
}
void BeginWeekOfReputationShop(SamplePlayer& player) {
  BeginWeek<Msg_S_C_Ack_Tesk_ShengWangShop_Log>(player, Reputation(player));
}
void BeginWeekOfMartialShop(SamplePlayer& player) {
  BeginWeek<Msg_S_C_Ack_Tesk_WuShiShop_Log>(player, Martial(player));
}

template <class Reply> static void Reset(SamplePlayer& player, auto& shop, bool isTime) {
  constexpr uint32_t kPrices[] = {50, 100, 200};
  const bool paid = isTime || PaySilver(player, kPrices[std::min<size_t>(shop.ustResetCountCycle, 2)]);
  if (paid) {
    if (!isTime) shop.ustResetCountCycle++;
    Stock(shop);
  }
  Tell<Reply>(player, int{paid ? Reply::e_Succeed : Reply::e_SilverNotEnough}, shop);
}

// What is wrong with a purchase, or nothing: then it is done.
template <class Reply>
static uint16_t Sell(SamplePlayer& player, const auto& row, int count, int32_t& points, int price, uint16_t& bought,
                     uint16_t tooPoor) {
  SampleBag& bag = player.Part<SampleBag>();
  if (bought + count > row.m_nMaxItemNum) return Reply::e_ItemNotEnough;
  if (points < price * count) return tooPoor;
  if (!bag.HasRoom()) return Reply::e_ItemBagFull;
  points -= price * count;
  bought = static_cast<uint16_t>(bought + count);
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(row.m_nItemID);
  if (item && item->IsPet())
    AddPet(player, item->shUseGetSkill[0]);
  else
    GiveThing(player, row.m_nItemID, count);
  return Reply::e_Success;
}

static void SellForReputation(SamplePlayer& player, const Msg_C_S_Req_Tesk_ShengWangShopBy& request) {
  using Reply = Msg_S_C_Ack_Tesk_ShengWangShop_By;
  SShengWangShopLog& shop = Reputation(player);
  const auto* row = CShengWangShop_wzTable::GetShengWangShop_wzPair(request.ustShengWangShopId);
  if (!row || request.ustQuantity < 1 ||
      shop.stShengWangShopItems.Get(request.ustIndex).ustShengWangShopID != request.ustShengWangShopId)
    return Tell<Reply>(player, int{Reply::e_ItemNoInSale}, request.ustIndex, request.ustShengWangShopId,
                       request.ustQuantity, shop);
  const uint16_t result =
      Sell<Reply>(player, *row, request.ustQuantity, shop.nShengWangPoint, row->m_nShengWangPrice,
                  shop.stShengWangShopItems[request.ustIndex].ustPurchaseCount, Reply::e_ShengWangNotEnough);
  Tell<Reply>(player, result, request.ustIndex, request.ustShengWangShopId, request.ustQuantity, shop);
}

static void SellForMartialPoints(SamplePlayer& player, const Msg_C_S_Req_Tesk_WuShiShop_Buy& request) {
  using Reply = Msg_S_C_Ack_Tesk_WuShiShop_Buy;
  SWuShiShopLog& shop = Martial(player);
  const auto* row = CWuShiShop_wzTable::GetWuShiShop_wzPair(request.ustWuShiShopId);
  if (!row || request.ustQuantity < 1 ||
      shop.stWuShiShopItems.Get(request.ustIndex).ustWuShiShopID != request.ustWuShiShopId)
    return Tell<Reply>(player, int{Reply::e_ItemNoInSale}, request.ustIndex, request.ustWuShiShopId,
                       request.ustQuantity, shop);
  const uint16_t result =
      Sell<Reply>(player, *row, request.ustQuantity, shop.nWuShiPoint, row->m_nWuShiPrice,
                  shop.stWuShiShopItems[request.ustIndex].ustPurchaseCount, Reply::e_WuShiNotEnough);
  Tell<Reply>(player, result, request.ustIndex, request.ustWuShiShopId, request.ustQuantity, shop);
}

static void OpenShops(SamplePlayer& player) {
  if (Reputation(player).nLastResetTime == 0) {
    Stock(Reputation(player));
    Stock(Martial(player));
    Reputation(player).nShengWangPoint = Martial(player).nWuShiPoint = 1500;
    Reputation(player).i64nAccTotalShengWangPoint = 1500;
  }
  Tell<Msg_S_C_Ack_Tesk_ShengWangShop_Log>(player, Reputation(player));
  Tell<Msg_S_C_Ack_Tesk_WuShiShop_Log>(player, Martial(player));
}

SampleFeature PointShopsFeature() {
  return {{
              Answer<Msg_C_S_Req_Tesk_ShengWangShop_Reset>([](SamplePlayer& player, const auto& request) {
                Reset<Msg_S_C_Ack_Tesk_ShengWangShop_Reset>(player, Reputation(player), request.bTimeEnd);
              }),
              Answer<Msg_C_S_Req_Tesk_WuShiShop_Reset>([](SamplePlayer& player, const auto& request) {
                Reset<Msg_S_C_Ack_Tesk_WuShiShop_Reset>(player, Martial(player), request.bTimeEnd);
              }),
              Answer(SellForReputation),
              Answer(SellForMartialPoints),
          },
          OpenShops};
}

} // namespace orvane
