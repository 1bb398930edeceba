// The turnplate: one draw or ten, for silver or tickets.
#include "game/data/cfg_data.h"
#include "game/tables/bag_tables.h"
#include "game/tables/item_detail.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static Lottery_Log& LotteryOf(SamplePlayer& player) { return RecordOf(player).m_sLotteryLog; }

static void Fill(Lottery_Log& log) {
  const auto rows = CLotteryItem_wzTable::Rows();
  const size_t first = rows.empty() ? 0 : static_cast<size_t>(Random::Range(0, static_cast<int>(rows.size())));
  for (size_t i = 0; i < log.ustLotteryID.size() && !rows.empty(); i++)
    log.ustLotteryID[i] = static_cast<uint16_t>(rows[(first + i) % rows.size()].m_nID);
  log.nResetTime = ServerNow();
}

static void FillAnew(SamplePlayer& player, const Msg_C_S_Req_Tesk_Lottery_Reset& request) {
  constexpr uint16_t kNotEnoughSilver = 3;
  const bool paid = request.bTimeEnd || PaySilver(player, Cfg_Data::Instance().m_uiLotteryResetItemsPrice);
  if (paid) Fill(LotteryOf(player));
  Tell<Msg_S_C_Ack_Tesk_Lottery_Reset>(player, paid ? 0 : kNotEnoughSilver, LotteryOf(player));
}

// Whatever can be won finds a place in his bag.
static bool HasRoom(const SampleBag& bag, int draws) {
  int newThings = 0;
  for (const CLotteryItem_wzPair& prize : CLotteryItem_wzTable::Rows())
    newThings += bag.Count(static_cast<uint16_t>(prize.m_nItemID)) == 0;
  return std::ranges::count_if(bag.slots, &SCharItem::IsNull) >= std::min(newThings, draws);
}

static uint16_t Pay(SamplePlayer& player, const Msg_C_S_Req_Tesk_Lottery_Item& request) {
  enum { Paid, NotEnoughSilver = 4, FullBag, NotEnoughTickets };
  const Cfg_Data& rules = Cfg_Data::Instance();
  const uint16_t draws = request.ustLotteryNum;
  if (!HasRoom(player.Part<SampleBag>(), draws)) return FullBag;
  if (!request.bUseTicket)
    return PaySilver(player, rules.GetLotteryPrice(draws, request.bRepeat)) ? Paid : NotEnoughSilver;
  int32_t& tickets = LotteryOf(player).nLotteryTicket;
  const auto price = static_cast<int32_t>(rules.GetLotteryTicket(draws, request.bRepeat));
  if (tickets < price) return NotEnoughTickets;
  tickets -= price;
  return Paid;
}

static int QualityAt(const Lottery_Log& log, int place) {
  const auto* prize = CLotteryItem_wzTable::GetLotteryItem_wzPair(log.ustLotteryID.Get(place));
  const CItemCommon* item = prize ? CItemDetail::GetTheItemDetail().GetItemByID(prize->m_nItemID) : nullptr;
  return item ? item->ustLevel : 0;
}

// Where the light stops. Something rare comes once in so many draws at least.
static int ChoosePlace(Lottery_Log& log) {
  constexpr int kRank = 3, kLongestWait = 50, kRareQuality = 5;
  const int places = static_cast<int>(log.ustLotteryID.size());
  const bool isDue = log.GetLotteryNum(kRank) >= kLongestWait;
  int place = Random::Range(0, places);
  for (int i = 0; i < places && isDue; i++)
    if (QualityAt(log, i) > QualityAt(log, place)) place = i;
  for (uint16_t& draws : log.ustLotteryNum) draws++;
  if (isDue || QualityAt(log, place) >= kRareQuality) log.ustLotteryNum[kRank - 1] = 0;
  return place;
}

static void Draw(SamplePlayer& player, const Msg_C_S_Req_Tesk_Lottery_Item& request) {
  if (request.ustLotteryNum != 1 && request.ustLotteryNum != eCI_Lottery_Result_Max)
    return player.Refuse("nobody draws so often");
  Lottery_Log& log = LotteryOf(player);
  Msg_S_C_Ack_Tesk_Lottery_Item reply;
  reply.ustLotteryNum = request.ustLotteryNum;
  reply.bRepeat = request.bRepeat;
  reply.ustResult = Pay(player, request);
  for (int i = 0; i < request.ustLotteryNum && reply.ustResult == 0; i++) {
    const int place = ChoosePlace(log);
    const auto* prize = CLotteryItem_wzTable::GetLotteryItem_wzPair(log.ustLotteryID.Get(place));
    if (!prize) return player.Refuse("the turnplate is empty");
    reply.ucLotteryIndex[reply.ucItemCnt++] = static_cast<uint8_t>(place);
    reply.stItems.push_back(SampleBag::Make(static_cast<uint16_t>(prize->m_nItemID), prize->m_nItemNum));
    GiveThing(player, prize->m_nItemID, prize->m_nItemNum, false);
  }
  reply.stLog = log;
  player.Send(reply);
}

static void ShowTurnplate(SamplePlayer& player) {
  if (LotteryOf(player).nResetTime == 0) {
    Fill(LotteryOf(player));
    LotteryOf(player).nLotteryTicket = 12;
  }
  Tell<Msg_S_C_Ack_Tesk_Lottery_Log>(player, LotteryOf(player));
}

SampleFeature TurnplateFeature() { return {{Answer(FillAnew), Answer(Draw)}, ShowTurnplate}; }

} // namespace orvane
