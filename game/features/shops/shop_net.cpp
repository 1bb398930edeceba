// What the shops ask of the server, and its answers.
#include "game/features/shops/shop_net.h"

#include "game/account/purchase.h"
#include "game/features/heroes/skill_windows.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/shops/npc_shop.h"
#include "game/features/shops/point_shop.h"
#include "game/features/shops/random_shop.h"
#include "game/features/shops/rebates.h"
#include "game/features/shops/turnplate_window.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/quest_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/shop_tables.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/common/waiting_reche.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/mode_replies.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

static bool HasFreeSlot() {
  const bool free = CItemBag2::GetInstance().GetNullItemCount() > 0;
  if (!free) Say(UICommon::GetString(eEnumType_AckFetchItem4));
  return free;
}

void WZ_Net::Send_C_S_Tesk_ShowNpcShopItem(int32_t ustNpcID) {
  if (!CNpcShopListTable::GetNpcShopItems(ustNpcID).empty()) SendValues<Msg_C_S_Req_Tesk_ShowNpcShopItem>(ustNpcID);
}

// What the profiteer offers changes by the day, so a place of his list that was sold is none.
static bool IsOnSale(const CNpcShopItemPair& row, int32_t index) {
  const HeroFeatures* features = FeaturesOfHero();
  return !row.IsProfiteerShop() || (features && features->cShopNpcSellItem.Get(index) != 0);
}

void WZ_Net::Send_C_S_Tesk_BuyNpcShopItem(int32_t ustIndex, int32_t ustID, int32_t ustNum) {
  const CNpcShopItemPair* row = CNpcShopItemTable::GetNpcShopItemPair(ustID);
  if (row && CItemDetail::GetTheItemDetail().GetItemByID(row->m_nItemId) && IsOnSale(*row, ustIndex))
    SendValues<Msg_C_S_Req_Tesk_BuyNpcShopItem>(ustIndex, ustID, row->m_nItemId, ustNum);
}

void WZ_Net::Send_C_S_Tesk_Shops_Buy(int32_t ustGoodsIdx, int32_t ustBuyGroup) {
  if (HasFreeSlot()) SendValues<Msg_C_S_Req_Tesk_Shops_Buy>(ustGoodsIdx, ustBuyGroup);
}

void WZ_Net::Send_C_S_Tesk_Shops_MonthlyCardDayReceive(int32_t emMCard) {
  if (HasFreeSlot()) SendValues<Msg_C_S_Req_Tesk_Shops_MonthlyCard_Day_Receive>(emMCard);
}

void WZ_Net::SendMsg_C_S_ReqIAppPay(int32_t nPayEnum, const std::string& strSendString) {
  constexpr int32_t kSecondWay = 2;
  if (const CDiamondPair* row = CDiamondTable::GetDiamondPairBySendString(strSendString))
    Purchase::GetInstance().StartPay(*row, nPayEnum == kSecondWay);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_Lottery_Reset(bool bTimeEnd) {
  SendValues<Msg_C_S_Req_Tesk_Lottery_Reset>(bTimeEnd);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset(bool bTimeEnd) {
  SendValues<Msg_C_S_Req_Tesk_RandomShop_Reset>(bTimeEnd);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Reset(bool bTimeEnd) {
  SendValues<Msg_C_S_Req_Tesk_WuShiShop_Reset>(bTimeEnd);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_WuShiShop_Buy(int32_t ustIndex, int32_t ustWuShiShopId, int32_t ustQuantity) {
  SendValues<Msg_C_S_Req_Tesk_WuShiShop_Buy>(ustIndex, ustWuShiShopId, ustQuantity);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShop_Reset(bool bTimeEnd) {
  SendValues<Msg_C_S_Req_Tesk_ShengWangShop_Reset>(bTimeEnd);
}

void WZ_Net::Send_Msg_C_S_Req_Tesk_ShengWangShopBy(int32_t ustIndex, int32_t ustShengWangShopId, int32_t ustQuantity) {
  SendValues<Msg_C_S_Req_Tesk_ShengWangShopBy>(ustIndex, ustShengWangShopId, ustQuantity);
}

// Replies

static void ClearSoldGoods(const Msg_S_C_Ack_Tesk_BuyNpcShopItem& msg) {
  const CNpcShopItemPair* row = CNpcShopItemTable::GetNpcShopItemPair(msg.ustID);
  HeroFeatures* features = FeaturesOfHero();
  if (row && row->IsProfiteerShop() && features) features->cShopNpcSellItem.Set(msg.ustIndex, 0);
}

static void ShowNpcShop(const Msg_S_C_Ack_Tesk_ShowNpcShopItem& msg) {
  if (MeetingSlots::Get().isOnFightTab()) TellWindow(&WZ_NpcShopLogic::ShowShop, msg.ustNpcID);
}

static void InstallNpcShopReplies() {
  using Show = Msg_S_C_Ack_Tesk_ShowNpcShopItem;
  OnReply<Show>({.code = &Show::ustResult, .then = ShowNpcShop, .tell = [] { QuestSlots::Get().talkAnswered(); }});
  using Buy = Msg_S_C_Ack_Tesk_BuyNpcShopItem;
  OnReply<Buy>({.code = &Buy::ustResult,
                .take = ClearSoldGoods,
                .then = [](const Buy&) { TellWindow(&WZ_NpcShopLogic::CloseQuantity); },
                .refusals = {{4, 4, kNotSilver}, {2, 13, eEnumType_WZ_NpcShop_Condition_Err2}},
                .otherwise = eEnumType_WZ_NpcShop_Condition_Err1});
  using Goods = Msg_S_C_Tell_Tesk_Profiteer_ShopIds;
  OnReply<Goods>({.take = Take(&Goods::cShopNpcSellItem, &HeroFeatures::cShopNpcSellItem)});
}

static void InstallMallReplies() {
  using Buy = Msg_S_C_Ack_Tesk_Shops_Buy; // a refusal says nothing
  OnReply<Buy>({.code = &Buy::byResult, .then = [](const Buy& msg) {
                  if (msg.ustBuyGroup == 0) Purchase::GetInstance().ReportPurchase(msg.ustIdx);
                }});
  using Jump = Msg_S_C_Ack_Tesk_JumpToShop_Buy;
  OnReply<Jump>({.code = &Jump::byResult,
                 .refusals = {{2, 7, eEnumType_WZ_JumpToShop_Buy_Condition_Err1}},
                 .otherwise = eEnumType_Fail});
  using Rebates = MSG_S_C_ACK_TESK_Rebates;
  OnReply<Rebates>({.code = &Rebates::ustResult,
                    .refusals = {{2, 3, eEnumType_WZ_RebatesItem_Err2}},
                    .otherwise = eEnumType_WZ_RebatesItem_Err1});
  using Discount = Msg_S_C_Ack_Tesk_Discount;
  OnReply<Discount>({.code = &Discount::ustResult,
                     .refusals = {{1, 1, eEnumType_Fail}, {2, 2, kNotSilver}, {3, 3, eEnumType_WZ_Discount_Tips3}}});
  using Card = Msg_S_C_Ack_YueKa_Reward;
  OnReply<Card>({.code = &Card::byResult, .refusals = {{1, 2, eEnumType_YueKaRewar_NoVip}}, .redraw = Redraw::Always});
  OnMessage<MSG_S_C_ACK_TESK_Play>([](const auto& msg) {
    if (auto* cover = WaitingRecheLogic::GetInstance()) cover->ShowWaitInfo(false, "");
    RechargeTotal::GetInstance().yuan = msg.nTotalPlay;
  });
}

static void InstallLotteryReplies() {
  const auto reset = [] { TellWindow(&WZ_Home_LotteryLogic::OnNewPrizes); };
  using Reset = Msg_S_C_Ack_Tesk_Lottery_Reset;
  OnReply<Reset>({.code = &Reset::ustResult,
                  .take = Take(&Reset::stLog, &HeroFeatures::m_sLotteryLog),
                  .tell = reset,
                  .refusals = {{2, 2, eEnumType_WZ_Lottery_Condition_Err2}, {3, 3, kNotSilver}},
                  .otherwise = eEnumType_WZ_Lottery_Condition_Err1});
  using Draw = Msg_S_C_Ack_Tesk_Lottery_Item;
  OnReply<Draw>({.code = &Draw::ustResult,
                 .take = Take(&Draw::stLog, &HeroFeatures::m_sLotteryLog),
                 .then = [](const Draw& msg) { TellWindow(&WZ_Home_LotteryLogic::TakeResult, msg); },
                 .refused = [] { TellWindow(&WZ_Home_LotteryLogic::OnDrawRefused); },
                 .refusals = {{2, 3, eEnumType_WZ_Lottery_Condition_Err5},
                              {4, 4, kNotSilver},
                              {5, 6, eEnumType_WZ_Lottery_Condition_Err7}},
                 .otherwise = eEnumType_WZ_Lottery_Condition_Err4});
  using Log = Msg_S_C_Ack_Tesk_Lottery_Log;
  OnReply<Log>({.take = Take(&Log::stLog, &HeroFeatures::m_sLotteryLog), .tell = reset});
}

// A shop whose goods change: new ones, a purchase, and what it has now.
template <class Reset, class Buy, class Log, class Record> struct ChangingShop {
  Record HeroFeatures::*log;
  std::function<void()> reset, bought;
  CodeTexts resetRefusals, buyRefusals;

  void Install() const {
    OnReply<Reset>({.code = &Reset::ustResult,
                    .take = Take(&Reset::stLog, log),
                    .tell = reset,
                    .refusals = {resetRefusals},
                    .otherwise = eEnumType_Fail});
    OnReply<Buy>({.code = &Buy::ustResult,
                  .take = Take(&Buy::stLog, log),
                  .then = [bought = bought](const Buy&) { bought(); },
                  .refusals = {buyRefusals},
                  .otherwise = eEnumType_Fail});
    OnReply<Log>({.take = Take(&Log::stLog, log), .tell = reset});
  }
};

static void TellPointShop(eAllUIs window, void (PointShop::*operation)()) {
  if (PointShop* shop = PointShop::Find(window)) (shop->*operation)();
}

static void InstallChangingShopReplies() {
  ChangingShop<Msg_S_C_Ack_Tesk_RandomShop_Reset, Msg_S_C_Ack_Tesk_RandomShop_Buy, Msg_S_C_Ack_Tesk_RandomShop_Log,
               RandomShop_Log>{.log = &HeroFeatures::m_sRandomShopLog,
                               .reset = [] { TellWindow(&WZ_Home_RandomShopLogic::OnNewOffers); },
                               .bought = [] {},
                               .resetRefusals = {2, 4, eEnumType_WZ_Home_RandomShop_Reset_Condition_Err1},
                               .buyRefusals = {2, 10, eEnumType_WZ_Home_RandomShop_Buy_Condition_Err1}}
      .Install();
  ChangingShop<Msg_S_C_Ack_Tesk_ShengWangShop_Reset, Msg_S_C_Ack_Tesk_ShengWangShop_By,
               Msg_S_C_Ack_Tesk_ShengWangShop_Log, SShengWangShopLog>{
      .log = &HeroFeatures::m_sShengWangShopLog,
      .reset = [] { TellPointShop(eUI_WZ_ShengWangShop, &PointShop::OnNewOffers); },
      .bought = [] { TellPointShop(eUI_WZ_ShengWangShop, &PointShop::CloseQuantity); },
      .resetRefusals = {2, 4, eEnumType_WZ_ShengWangShop_Reset_Condition_Err1},
      .buyRefusals = {2, 12, eEnumType_WZ_ShengWangShop_By_Condition_Err1}}
      .Install();
  ChangingShop<Msg_S_C_Ack_Tesk_WuShiShop_Reset, Msg_S_C_Ack_Tesk_WuShiShop_Buy, Msg_S_C_Ack_Tesk_WuShiShop_Log,
               SWuShiShopLog>{.log = &HeroFeatures::m_sWuShiShopLog,
                              .reset = [] { TellPointShop(eUI_WZ_WuShiShop, &PointShop::OnNewOffers); },
                              .bought = [] { TellPointShop(eUI_WZ_WuShiShop, &PointShop::CloseQuantity); },
                              .resetRefusals = {2, 4, eEnumType_WZ_WuShiShop_Reset_Condition_Err1},
                              .buyRefusals = {2, 12, eEnumType_WZ_WuShiShop_Buy_Condition_Err1}}
      .Install();
}

void InstallShopReplies() {
  InstallNpcShopReplies();
  InstallMallReplies();
  InstallLotteryReplies();
  InstallChangingShopReplies();
}

} // namespace orvane
