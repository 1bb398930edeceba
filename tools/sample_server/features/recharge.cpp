// What real money buys. Nobody is charged: each order is paid at once, and what it brings comes with the answer.
#include "engine/core/lookups.h"
#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/offer_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/world/welfare_records.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/mode_replies.h"
#include "net/messages/server_control.h"
#include "net/messages/shop_replies.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_memberships.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"

#include <algorithm>

namespace orvane {

namespace {
struct Payments {
  int32_t total = 0, count = 0; // the total in yuan
  int32_t pack = 0;             // that is sold with the next order
  int32_t refused = 0;          // the product of a pack that he cannot have: the client orders it all the same
  static constexpr std::string_view kKeptAs = "payments";
  WIRE(total, count, pack, refused)
};
} // namespace

static constexpr int32_t kHasPaid = 1100; // a variable: anything at all

static int64_t& MomentOf(SamplePlayer& player, int32_t what) {
  return player.character.otherdataclient_6.sLast_SaveTime.nLastTime[static_cast<size_t>(what)];
}

static void Remember(SamplePlayer& player, ELASTSAVEITME what, int64_t moment) {
  MomentOf(player, what) = moment;
  Tell<Msg_S_C_Ack_UpdateLastSaveTime>(player, int32_t{what}, moment);
}

static void TellTotal(SamplePlayer& player) {
  const Payments& payments = player.Part<Payments>();
  Tell<MSG_S_C_ACK_TESK_Play>(player, payments.total, payments.count);
}

static ELASTSAVEITME EndOfCard(int32_t card) {
  return card == emVq_MonthlyCard_1 ? eType_LastSaveTime_SoulAthletics : eType_LastSaveTime_FristJoinTheActivity_91;
}

static bool HasCard(SamplePlayer& player, int32_t card) { return MomentOf(player, EndOfCard(card)) >= ServerNow(); }

int32_t SumOfTiers(SamplePlayer& player, int32_t CDiamondColumns::*column) {
  int32_t sum = 0;
  for (int32_t level = 1; level <= 3; level++) {
    const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(level);
    if (tier && TimesTaken(player, tier->m_nByTaskID) > 0) sum += tier->*column;
  }
  return sum;
}

// --- Packs ---

static void GiveContents(SamplePlayer& player, const CDiscount_wzPair& pack) {
  GiveThings(player, pack.m_strItem);
  const auto* ofCamp = pack.m_mapProfessionItem.Find(player.character.baseinfo.aptotic.usProfession);
  if (ofCamp && pack.ustItemIDs[2] == 0) GiveThing(player, ofCamp->nItemID, ofCamp->nItemCount);
  CountTaken(player, pack.m_nTaskID);
}

// One that is sold for real money comes with the order that follows.
static void GivePack(SamplePlayer& player, const Msg_C_S_Req_Tesk_Discount& request) {
  enum { Given, NotEnoughSilver = 2, UsedUp = 3 };
  Payments& payments = player.Part<Payments>();
  payments.pack = payments.refused = 0;
  const CDiscount_wzPair* pack = CDiscount_wzTable::GetDiscount_wzPair(request.ustIndex);
  int32_t result = Given;
  if (pack && TimesTaken(player, pack->m_nTaskID) >= pack->m_nCount)
    result = UsedUp, payments.refused = pack->m_nDiamondID;
  else if (pack && pack->m_nDiamondID > 0)
    payments.pack = pack->m_nID;
  else if (pack && !PaySilver(player, static_cast<uint32_t>(pack->m_nSilver)))
    result = NotEnoughSilver;
  else if (pack)
    GiveContents(player, *pack);
  Tell<Msg_S_C_Ack_Tesk_Discount>(player, result);
}

// --- Orders ---

static void BringProduct(SamplePlayer& player, const CDiamondPair& product) {
  constexpr int32_t kFund = 9;
  const bool isFirst = player.Part<SampleVariables>().values[static_cast<int16_t>(product.m_nByTaskID)] == 0;
  if (product.IsMonthlyCard()) {
    GiveSilver(player, product.m_nGetDiamond);
  } else { // silver: twice as much the first time, and a present
    GiveSilver(player, product.m_nGetDiamond + (isFirst ? product.m_nGetDiamond : product.m_nGive));
    const bool hasFirst = isFirst && product.m_nFirstRechargeGetItem > 0;
    const int32_t present = hasFirst ? product.m_nFirstRechargeGetItem : product.m_nGetItem;
    if (present > 0) GiveThing(player, present, hasFirst ? product.m_nFirstRechargeGetItemNum : product.m_nGetItemNum);
  }
  if (product.m_nByTaskID > 0) player.Part<SampleVariables>().Set(player, product.m_nByTaskID, 1);
  if (product.m_nID == SystemCommon::Instance().m_nBuyVipDiamondID) ExtendPlayMembership(player);
  if (product.m_nID == kFund) Remember(player, eType_LastSaveTime_RecallFri3, ServerNow());
  if (product.m_nVipLevel != emVq_MonthlyCard_1 && product.m_nVipLevel != emVq_MonthlyCard_2) return;
  const ELASTSAVEITME end = EndOfCard(product.m_nVipLevel);
  Remember(player, end, std::max<int64_t>(ServerNow(), MomentOf(player, end)) + 30 * kDay);
}

static void BeginMembership(SamplePlayer& player, int32_t product) {
  const SystemCommon& settings = SystemCommon::Instance();
  if (product == settings.nBiWuZhiLu_VipID) JoinArenaTrack(player);
  if (product == settings.m_nContendMinesBuyVipDiamondID) JoinMines(player);
}

static const CDiamondPair* ProductOf(std::string_view order) {
  for (std::string_view part : Split(order, '&'))
    if (part.starts_with("ItemName=")) return CDiamondTable::GetDiamondPairBySendString(part.substr(9));
  return nullptr;
}

static void TakeOrder(SamplePlayer& player, const MsgReqAliOrder& request) {
  const CDiamondPair* product = ProductOf(std::string(request.m_szOrderInfo));
  if (!product) return player.Refuse("nobody sells that");
  Payments& payments = player.Part<Payments>();
  if (std::exchange(payments.refused, 0) == product->m_nID) return TellTotal(player); // nothing is to be paid
  payments.total += static_cast<int32_t>(product->RMB());
  payments.count++;
  MsgAckAliOrder order;
  order.m_szOrderID = std::to_string(payments.count);
  order.m_szOrderInfo = request.m_szOrderInfo;
  player.Send(order);

  BringProduct(player, *product);
  BeginMembership(player, product->m_nID);
  player.Part<SampleVariables>().Set(player, kHasPaid, 1);
  const CDiscount_wzPair* pack = CDiscount_wzTable::GetDiscount_wzPair(std::exchange(payments.pack, 0));
  if (pack && pack->m_nDiamondID == product->m_nID) GiveContents(player, *pack);
  Msg_P_C_Order paid;
  paid.m_n64OrderID = payments.count;
  paid.m_bSuee = true;
  paid.m_nItemID = product->m_nID;
  paid.m_nItemCount = 1;
  player.Send(paid);
  TellTotal(player);
  Tell<Msg_S_C_Ack_Tesk_Shops_Buy>(player, product->m_nID, 0, 0);
}

// --- What those who have paid may claim ---

// There is no answer but the gift: a second press in the same day gets nothing.
static void GiveMonthlyCard(SamplePlayer& player, const Msg_C_S_Req_Tesk_Shops_MonthlyCard_Day_Receive& request) {
  const bool isFirst = request.byMCard == emVq_MonthlyCard_1;
  const ELASTSAVEITME claim = isFirst ? eType_LastSaveTime_UseMoneyTree : eType_LastSaveTime_RecallFri1;
  if (!HasCard(player, request.byMCard)) return ShowText(player, "月卡已到期");
  if (MomentOf(player, claim) >= LastTimeOf(0)) return;
  GiveSilver(player, isFirst ? 100 : 250);
  Remember(player, claim, ServerNow());
}

static void RewardFirstRecharge(SamplePlayer& player, const Msg_C_S_Req_Tesk_FirstCharge_ClaimGift&) {
  if (player.Part<SampleVariables>().values[kHasPaid] == 0) return player.Refuse("he has not paid anything yet");
  if (MomentOf(player, eType_LastSaveTime_RecallFri6) != 0) return;
  const Cfg_Data& cfg = Cfg_Data::Instance();
  const int32_t sect = player.character.baseinfo.aptotic.usProfession;
  if (const uint16_t hero = ValueOr(cfg.m_mapFirstCharge_GiveHero, sect)) AddHero(player, hero);
  if (const uint16_t manual = ValueOr(cfg.m_mapFirstCharge_Miji, sect)) GiveThing(player, manual, 1);
  for (size_t i = 0; i < cfg.m_arrnFirstCharge_ItemID.size(); i++)
    if (cfg.m_arrnFirstCharge_ItemID[i] > 0)
      GiveThing(player, cfg.m_arrnFirstCharge_ItemID[i], cfg.m_arrnFirstCharge_Count[i]);
  Remember(player, eType_LastSaveTime_RecallFri6, ServerNow());
}

static void GiveRebate(SamplePlayer& player, const Msg_C_S_Req_Tesk_Rebates& request) {
  enum { Given, TooFew = 2, Claimed = 3 };
  const CRebates_wzPair* row = CRebates_wzTable::GetRebates_wzPair(request.ustIndex);
  if (!row) return player.Refuse("there is no such rebate");
  SampleVariables& variables = player.Part<SampleVariables>();
  const int32_t result = player.Part<Payments>().total < row->m_nRmb                   ? TooFew
                         : variables.values[static_cast<int16_t>(row->m_nTaskID)] != 0 ? Claimed
                                                                                       : Given;
  if (result == Given) {
    GiveThings(player, row->m_strItem);
    variables.Set(player, row->m_nTaskID, 1);
  }
  Tell<MSG_S_C_ACK_TESK_Rebates>(player, result, request.ustIndex);
}

// One for everybody, and a second one for those who have both monthly cards.
static void RewardCards(SamplePlayer& player, const Msg_C_S_Req_YueKa_Reward&) {
  using Reply = Msg_S_C_Ack_YueKa_Reward;
  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t claims = TimesTaken(player, settings.nYueKaRewardTask);
  Reply reply;
  if (claims > 1)
    reply.byResult = Reply::emRE_Claimed;
  else if (claims == 1 && !(HasCard(player, emVq_MonthlyCard_1) && HasCard(player, emVq_MonthlyCard_2)))
    reply.byResult = Reply::emRE_NotVip;
  if (reply.byResult != Reply::emRE_Success) return player.Send(reply);
  size_t place = 0;
  for (const auto& [item, count] : claims == 0 ? settings.mapYueKaReward_Single : settings.mapYueKaReward_Double) {
    reply.sReward.Set(static_cast<int32_t>(place++),
                      {.usItemID = static_cast<uint16_t>(item), .dwDamage = static_cast<uint32_t>(count)});
    GiveThing(player, item, count);
  }
  CountTaken(player, settings.nYueKaRewardTask);
  player.Send(reply);
}

static void RewardTier(SamplePlayer& player, const Msg_C_S_REQ_VIPReward& request) {
  enum { Given, NotHis, Taken };
  const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(request.stVipLevel);
  if (!tier) return player.Refuse("there is no such tier");
  SampleVariables& variables = player.Part<SampleVariables>();
  const auto is = [&](int32_t variable) { return variables.values[static_cast<int16_t>(variable)] > 0; };
  const int32_t result = !is(tier->m_nByTaskID) ? NotHis : is(tier->m_nTaskID) ? Taken : Given;
  if (result == Given) {
    GiveThing(player, tier->m_nGetItem, tier->m_nGetItemNum);
    variables.Set(player, tier->m_nTaskID, 1);
  }
  Tell<MSG_S_C_ACK_VIPRewardResult>(player, result, request.stVipLevel);
}

// The tiers are on sale for two more days.
static void OpenCounter(SamplePlayer& player) {
  TellTotal(player);
  if (MomentOf(player, eType_LastSaveTime_ByVipTime) == 0)
    Remember(player, eType_LastSaveTime_ByVipTime, ServerNow() + 2 * kDay);
  const LocalDate today = ServerDay();
  Msg_S_C_Control_ModelEX sale;
  sale.m_control = {1311, FormatText("{0}/{1}/{2}|2|1", {today.year, today.month, today.day})};
  player.Send(sale);
}

SampleFeature RechargeFeature() {
  return {{
              Answer(GivePack),
              Answer(TakeOrder),
              Answer(GiveMonthlyCard),
              Answer(RewardFirstRecharge),
              Answer(GiveRebate),
              Answer(RewardCards),
              Answer(RewardTier),
          },
          OpenCounter};
}

} // namespace orvane
