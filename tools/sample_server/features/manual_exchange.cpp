// What becomes of surplus manuals: another one, or martial points.
#include "game/tables/item_detail.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/manual_table.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <map>

namespace orvane {

// Takes all of them, or none.
static bool TakeManuals(SamplePlayer& player, std::span<const uint16_t> items, size_t wanted) {
  std::map<uint16_t, int> counts;
  for (const uint16_t item : items)
    if (item != 0) counts[item]++, wanted--;
  const auto has = [&](const auto& one) { return CountThing(player, one.first) >= one.second; };
  if (wanted != 0 || !std::ranges::all_of(counts, has)) return false;
  for (const auto& [item, count] : counts) PayThing(player, item, count);
  return true;
}

static void Convert(SamplePlayer& player, const Msg_C_S_Req_Tesk_Convert_Miji& request) {
  enum { Done, UsedUp = 7, NotEnough = 8 };
  const CMartialConvertPair* row = CMartialConvertTable::GetMartialConvertPair(request.ustID);
  const CMartialCheatsPair* won = row ? CMartialCheatsTable::GetMartialCheatsPair(row->m_nMijiId) : nullptr;
  if (!won) return player.Refuse("nobody converts that");
  const auto counter = static_cast<int16_t>(row->m_nQuestId);
  SampleVariables& variables = player.Part<SampleVariables>();
  int result = Done;
  if (row->m_nMaxNum > 0 && variables.values[counter] >= row->m_nMaxNum)
    result = UsedUp;
  else if (!TakeManuals(player, request.aryItemID, row->m_lstNeedMiji.size()))
    result = NotEnough;
  if (result == Done) {
    GiveThing(player, won->m_nItemId, 1);
    if (counter > 0) variables.Set(player, counter, variables.values[counter] + 1);
  }
  Tell<Msg_S_C_Ack_Tesk_Convert_Miji>(player, result, request.ustID, request.ustMijiID, request.aryItemID);
}

// Manuals that are wanted

static MijiOfferRewardTaskLog& OffersOf(SamplePlayer& player) { return RecordOf(player).m_sMijiOfferRewardTaskLog; }

static void Fill(MijiOfferRewardTaskLog& log) {
  const auto rows = CMartialOfferRewardTask_wzTable::Rows();
  for (size_t i = 0; i < std::min(rows.size(), log.stOfferRewardTask.size()); i++)
    log.stOfferRewardTask[i] = {static_cast<uint16_t>(rows[i].m_nID), 0};
  log.nLastResetTime = ServerNow();
}

static void ResetOffers(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_OfferReward_Reset& request) {
  using Reply = Msg_S_C_Ack_Tesk_Miji_OfferReward_Reset;
  constexpr uint32_t kPrice = 50;
  const bool paid = request.bTimeEnd || PaySilver(player, kPrice);
  if (paid) Fill(OffersOf(player));
  Tell<Reply>(player, paid ? Reply::e_Succeed : Reply::e_SilverNotEnough, OffersOf(player));
}

static void HandIn(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange& request) {
  using Reply = Msg_S_C_Ack_Tesk_Miji_OfferReward_Exchange;
  const auto* row = CMartialOfferRewardTask_wzTable::GetMartialOfferRewardTask_wzPair(request.ustID);
  auto& offers = OffersOf(player).stOfferRewardTask;
  const auto offer = std::ranges::find(offers, request.ustID, &MijiOfferRewardTaskLog::OfferRewardTask::ustOfferID);
  if (!row || offer == offers.end()) return player.Refuse("nobody wants that");
  int32_t result = Reply::emRE_Success;
  if (row->m_nMaxNum > 0 && offer->ustExchangeCount >= row->m_nMaxNum)
    result = Reply::emRE_AlradyMaxNum;
  else if (!TakeManuals(player, request.aryItemID, row->m_lstNeedMiji.size()))
    result = Reply::emRE_MartialNotEnough;
  if (result == Reply::emRE_Success) {
    offer->ustExchangeCount++;
    GiveThing(player, kMartialPoints, row->m_nWuShiPoint, false);
  }
  Tell<Reply>(player, result, request.ustID, row->m_nWuShiPoint, request.aryItemID, OffersOf(player));
}

// Whole stacks.
static void Recycle(SamplePlayer& player, const Msg_C_S_Req_Tesk_Miji_Recycle& request) {
  SampleBag& bag = player.Part<SampleBag>();
  int32_t points = 0;
  for (const int64_t id : request.lstItemOnlyID) {
    SCharItem* item = bag.Find(id);
    const auto* row = item ? CMartialRecycle_wzTable::GetMartialRecycle_wzPair(item->itembaseinfo.ustItemID) : nullptr;
    if (!row) continue;
    points += row->m_nWuShiPoint * item->itembaseinfo.ustItemCount;
    bag.TakeOut(player, *item, item->itembaseinfo.ustItemCount);
  }
  if (points > 0) GiveThing(player, kMartialPoints, points, false);
  Tell<Msg_S_C_Ack_Tesk_Miji_Recycle>(player, points > 0 ? 0 : 1, points, request.lstItemOnlyID);
}

static void ShowOffers(SamplePlayer& player) {
  if (OffersOf(player).nLastResetTime == 0) Fill(OffersOf(player));
  Tell<Msg_S_C_Ack_Tesk_Miji_OfferReward_Log>(player, OffersOf(player));
}

SampleFeature ManualExchangeFeature() {
  return {{Answer(Convert), Answer(ResetOffers), Answer(HandIn), Answer(Recycle)}, ShowOffers};
}

} // namespace orvane
