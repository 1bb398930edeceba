// What villagers sell for money, and the profiteer, who stays for two hours with a few lots.
#include "tools/sample_server/villagers.h"
#include "game/tables/shop_tables.h"
#include "game/world/welfare_records.h"
#include "net/messages/shop_replies.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

namespace orvane {

static void OpenShop(SamplePlayer& player, const Msg_C_S_Req_Tesk_ShowNpcShopItem& request) {
  OpenVillagersShop(player, request.ustNpcID);
}

void OpenVillagersShop(SamplePlayer& player, int32_t npc) { Tell<Msg_S_C_Ack_Tesk_ShowNpcShopItem>(player, npc, 0); }

static int64_t& EndOfProfiteer(SamplePlayer& player) {
  return player.character.otherdataclient_6.sLast_SaveTime.nLastTime[eType_LastSaveTime_ResetMap_Other];
}

// He has new lots whenever he comes back.
void OpenProfiteersShop(SamplePlayer& player) {
  constexpr int64_t kStay = 2 * 3600;
  int64_t& end = EndOfProfiteer(player);
  auto& lots = RecordOf(player).cShopNpcSellItem;
  if (ServerNow() >= end) {
    end = ServerNow() + kStay;
    lots = {};
    size_t place = 0;
    for (const CNpcShopItemPair& goods : CNpcShopItemTable::Rows())
      if (goods.IsProfiteerShop() && place < lots.size()) lots[place++] = static_cast<uint16_t>(goods.m_nID);
  }
  Tell<Msg_S_C_Ack_UpdateLastSaveTime>(player, int32_t{eType_LastSaveTime_ResetMap_Other}, int64_t{end});
  Tell<Msg_S_C_Tell_Tesk_Profiteer_ShopIds>(player, lots);
  OpenVillagersShop(player, 0);
}

enum Sale { Sold, HasLeft = 2, Unknown, TooPoor = 5, UsedUp = 7, BadCount = 10, Exchanged, BagFull = 13 };

// The counter of a good that is sold only so many times, 0 for none.
static int32_t CounterOf(SamplePlayer& player, const Msg_C_S_Req_Tesk_BuyNpcShopItem& request, bool& hasEnough) {
  for (const CNpcShopListPair* row : CNpcShopListTable::GetNpcShopItems(request.ustIndex)) {
    if (row->m_nNpcShopID != request.ustID || row->m_nTaskID == 0) continue;
    hasEnough = TimesTaken(player, row->m_nTaskID) + request.ustCount <= row->m_nTaskCount;
    return row->m_nTaskID;
  }
  return 0;
}

static Sale Sell(SamplePlayer& player, const Msg_C_S_Req_Tesk_BuyNpcShopItem& request) {
  const CNpcShopItemPair* goods = CNpcShopItemTable::GetNpcShopItemPair(request.ustID);
  if (!goods) return Unknown;
  const bool isLot = goods->IsProfiteerShop(); // for one price
  auto& lots = RecordOf(player).cShopNpcSellItem;
  if (isLot && ServerNow() >= EndOfProfiteer(player)) return HasLeft;
  if (isLot && lots.Get(request.ustIndex) != request.ustID) return Exchanged;
  const auto price = static_cast<uint32_t>(goods->m_nSilverPrice);
  if (player.character.baseinfo.liveinfo.dwMoney < price) return TooPoor; // he could only ask for none
  if (request.ustCount < 1 || (isLot && request.ustCount != goods->m_nNumber)) return BadCount;
  bool hasEnough = true;
  const int32_t counter = isLot ? 0 : CounterOf(player, request, hasEnough);
  if (!hasEnough) return UsedUp;
  if (!player.Part<SampleBag>().HasRoom()) return BagFull;
  if (!PayMoney(player, price * (isLot ? 1 : request.ustCount))) return TooPoor;
  GiveThing(player, goods->m_nItemId, request.ustCount);
  if (isLot) lots.Set(request.ustIndex, 0);
  for (int32_t i = 0; counter > 0 && i < request.ustCount; i++) CountTaken(player, counter);
  return Sold;
}

static void SellGoods(SamplePlayer& player, const Msg_C_S_Req_Tesk_BuyNpcShopItem& request) {
  const Sale result = Sell(player, request);
  Tell<Msg_S_C_Ack_Tesk_BuyNpcShopItem>(player, request.ustIndex, request.ustID, request.ustItemID, request.ustCount,
                                        int{result});
}

SampleFeature VillagersFeature() { return {{Answer(OpenShop), Answer(SellGoods)}}; }

} // namespace orvane
