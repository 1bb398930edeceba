// Money and potential for each minute, also of an absence, and the bag of the hero's finds, which fills meanwhile.
#include "tools/sample_server/idle_income.h"

#include "game/tables/recharge_tables.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/item_requests.h"
#include "net/messages/old_arena.h"
#include "net/messages/world_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_memberships.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {
// Income and finds are worked out from two stored times, up to which the player has been paid and
// has searched; each payout moves its time forward, so no span counts twice. Return settles a
// longer absence in one sum and reports it, while Go pays the full minutes since the last payment.
// Both also let the hero search, and what he finds gathers in a store of its own until TakeFinds
// moves it to the bag.
struct Idling {
  // Starting two hours back gives a new player six searches of twenty minutes at once.
  int64_t paidUntil = ServerNow(), searchedUntil = ServerNow() - 2 * kHour; // he has been out before
  static constexpr std::string_view kKeptAs = "idling";
  WIRE(paidUntil, searchedUntil)
};
} // namespace

static constexpr int64_t kLongestAbsence = kDay, kShortestAbsence = 5 * kMinute;

// --- Income ---

IdleIncome IncomeOf(SamplePlayer& player, int64_t seconds) {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(CityOfStay(player));
  if (!city) return {};
  // Tiers add to a base of 100 percent. A started minute earns nothing here, so callers must keep
  // the rest for later or let it go.
  const int64_t percent = 100 + SumOfTiers(player, &CDiamondPair::m_nAddExp), minutes = seconds / kMinute;
  // The amount is rounded down for one minute before it is multiplied: 7 at 150 percent is 10, so
  // ten minutes give 100 and not 105. That way the sum doesn't depend on how the minutes are split
  // among calls.
  const auto income = [&](int32_t aMinute) { return static_cast<uint32_t>(aMinute * percent / 100 * minutes); };
  return {income(city->m_nSecondsExp), income(city->m_nSecondsMoney), income(city->m_nSecondsPotential)};
}

static void Add(SamplePlayer& player, const IdleIncome& income) {
  SCharLiveInfo& owned = player.character.baseinfo.liveinfo;
  owned.dwAutomaticExp += income.exp;
  owned.dwMoney += income.money;
  owned.dwAutomaticPotential += income.potential;
  // The client gets the new totals, not the gain.
  Tell<MSG_S_C_ACK_AddHangUpOnline>(player, owned.dwAutomaticExp, owned.dwMoney, owned.dwAutomaticPotential);
}

// This doesn't touch paidUntil. The caller has to move it, or PayMinutes would pay the same time
// again.
void WelcomeBack(SamplePlayer& player, int64_t seconds) {
  constexpr uint16_t kPill = 5701;
  const IdleIncome income = IncomeOf(player, seconds);
  Add(player, income);
  Msg_S_C_TBowl_AckOutTimeReward reward;
  reward.n64OutTime = seconds;
  reward.n64AddExp = income.exp;
  reward.n64AddMoney = income.money;
  reward.n64AddPotential = income.potential;
  // One pill for each full hour; below an hour the count is 0 and the reward has no item.
  if (const auto hours = static_cast<uint16_t>(seconds / kHour)) {
    reward.sRewardItem[0] = {kPill, hours};
    GiveThing(player, kPill, hours, false);
  }
  player.Send(reward);
}

// Each full minute.
static void PayMinutes(SamplePlayer& player) {
  Idling& idling = player.Part<Idling>();
  const int64_t minutes = (ServerNow() - idling.paidUntil) / kMinute;
  if (minutes < 1) return;
  // Only the paid minutes are added: after 150 seconds two are paid, and the other 30 seconds
  // count towards the next.
  idling.paidUntil += minutes * kMinute;
  Add(player, IncomeOf(player, minutes * kMinute));
}

// --- Finds ---

static auto& FindsOf(SamplePlayer& player) { return player.character.baseinfo.liveinfo.stTbowlItem; }

static void Find(SamplePlayer& player, uint16_t thing, int64_t count) {
  auto& finds = FindsOf(player);
  const auto isFree = [](const CCharItemOverview& slot) { return slot.m_ustItemCount == 0; };
  // A slot is free by its count alone, so an id left in an empty one doesn't match. Things already
  // found are topped up before a free slot is used; with neither, the find is lost. A stack stops
  // at 999.
  auto slot = std::ranges::find_if(
      finds, [&](const CCharItemOverview& each) { return !isFree(each) && each.m_ustItemID == thing; });
  if (slot == finds.end()) slot = std::ranges::find_if(finds, isFree);
  if (slot == finds.end() || count < 1) return;
  const int64_t before = isFree(*slot) ? 0 : slot->m_ustItemCount;
  *slot = {thing, static_cast<uint16_t>(std::min<int64_t>(before + count, 999))};
}

// Something every twenty minutes, for a day at most.
static void Search(SamplePlayer& player) {
  constexpr int64_t kSearch = 20 * kMinute;
  Idling& idling = player.Part<Idling>();
  const int64_t searches = (ServerNow() - idling.searchedUntil) / kSearch;
  if (searches < 1) return;
  // The time moves past all searches, though at most 72, a day's worth, bring something. After 30
  // hours 90 are due, and the other 18 lapse.
  idling.searchedUntil += searches * kSearch;
  const int64_t found = std::min(searches, kLongestAbsence / kSearch);
  Find(player, 5701, found);
  // Halves are dropped: one search brings none of these, five bring two.
  Find(player, 5811, found / 2);
  Find(player, 5841, found * 2);
}

static void TellFinds(SamplePlayer& player) {
  Msg_S_C_TBowl_AckTBowl finds;
  finds.sRewardItem = FindsOf(player);
  player.Send(finds);
}

static void TakeFinds(SamplePlayer& player, const Msg_C_S_TBowl_ReqFetchItem&) {
  Msg_S_C_TBowl_AckFetchItem reply;
  reply.ustResult = reply.E_SUCCESS;
  size_t taken = 0;
  for (CCharItemOverview& slot : FindsOf(player)) {
    if (slot.m_ustItemCount == 0) continue;
    // Room is checked anew for each slot, as the one before may have filled the bag. What doesn't
    // fit stays among the finds for the next request.
    if (!player.Part<SampleBag>().HasRoom()) {
      reply.ustResult = reply.E_SUCCESS_BUT_LESS;
      break;
    }
    GiveThing(player, slot.m_ustItemID, slot.m_ustItemCount);
    reply.ustItemID[taken] = slot.m_ustItemID;
    reply.ustItemCnt[taken++] = slot.m_ustItemCount;
    slot = {};
  }
  player.Send(reply);
}

// --- ---

static void Return(SamplePlayer& player) {
  int64_t& paidUntil = player.Part<Idling>().paidUntil;
  const int64_t away = std::min<int64_t>(ServerNow() - paidUntil, kLongestAbsence);
  // A shorter absence leaves paidUntil alone, so PayMinutes pays it at the next Go. A longer one
  // is settled up to now, and whatever exceeds a day is dropped.
  if (away >= kShortestAbsence) {
    paidUntil = ServerNow();
    WelcomeBack(player, away);
  }
  Search(player);
  TellFinds(player);
}

static void Go(SamplePlayer& player) {
  PayMinutes(player);
  const int64_t before = player.Part<Idling>().searchedUntil;
  Search(player);
  // Search moves this time only when a search was due, so the client isn't sent the same finds at
  // every call.
  if (before != player.Part<Idling>().searchedUntil) TellFinds(player);
}

SampleFeature IdleIncomeFeature() { return {{Answer(TakeFinds)}, Return, Go}; }

} // namespace orvane
