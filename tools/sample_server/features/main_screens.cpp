// What the main screens ask for beside travel.
#include "engine/core/text.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/tables/daily_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/world/welfare_records.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/old_arena.h"
#include "net/messages/server_control.h"
#include "net/messages/time_and_old_shops.h"
#include "net/messages/world_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/idle_income.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_edition.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_memberships.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <utility>

namespace orvane {

constexpr int32_t kPotential = 4; // as an item

static void FightQuickly(SamplePlayer& player, const MSG_C_S_REQ_QuickBattle&) {
  const CActivityCountPair* rule = CActivityCountTable::GetActivityCountPair(eActivityCount_QuickBattle);
  SampleCounts& counts = player.Part<SampleCounts>();
  const int32_t used = rule ? counts.values[rule->m_nTaskID] : 0;
  const CRefreshConsumePair* price = CRefreshConsumeTable::GetRefreshConsumePairByID(used);
  MSG_S_C_ACK_QuickBattle reply;
  reply.stResult = !rule || used >= rule->m_nInitCount + SumOfTiers(player, &CDiamondPair::m_nAddQuickBattleCnt) ||
                   !price || !PayUnboundSilver(player, static_cast<uint32_t>(price->m_nSFSilver));
  if (reply.stResult != 0) return player.Send(reply);
  counts.Add(player, rule->m_nTaskID);
  const IdleIncome income = IncomeOf(player, 2 * kHour);
  reply.dwMoney = income.money;
  reply.dwPotential = income.potential;
  reply.sRewardItem[0] = {5701, 3};
  reply.sRewardItem[1] = {5841, 2};
  for (const auto& [id, count] : reply.sRewardItem) // the reply tells of them
    if (count) player.Part<SampleBag>().Give(player, SampleBag::Make(id, count), false);
  GiveMoney(player, reply.dwMoney);
  GiveThing(player, kPotential, reply.dwPotential);
  player.Send(reply);
}

// Both monthly cards; they make battles faster.
static void GiveCards(SamplePlayer& player, int64_t days) {
  for (const uint16_t card : {eType_LastSaveTime_SoulAthletics, eType_LastSaveTime_FristJoinTheActivity_91}) {
    const int64_t end = ServerNow() + days * 24 * 3600;
    player.character.otherdataclient_6.sLast_SaveTime.nLastTime.Set(card, end);
    Tell<Msg_S_C_Ack_UpdateLastSaveTime>(player, card, end);
  }
}

// A switch that belongs to no single number is one of the modules.
static void Switch(SamplePlayer& player, const std::vector<std::string_view>& words) {
  constexpr int32_t kModules = 1300;
  const int32_t whose = words.size() > 2 ? ParseNumber<int32_t>(words[1]).value_or(0) : kModules;
  if (whose == kModules) TeskModuleCfgMgr::GetInstance().Analyze(words.back()); // this server goes by it, too
  Msg_S_C_Control_ModelEX control;
  control.m_control = {whose, std::string(words.back())};
  player.Send(control);
}

static void GiveItem(SamplePlayer& player, std::string_view item, std::string_view count) {
  const auto id = ParseNumber<uint16_t>(item), number = ParseNumber<uint16_t>(count);
  if (id && number && CItemDetail::GetTheItemDetail().GetItemByID(*id)) GiveThing(player, *id, *number);
}

// To and fro. It is told again whenever his client comes back.
static void ChangeEdition(SamplePlayer& player) {
  int16_t& edition = player.Part<SampleEdition>().workType;
  edition = !edition;
  Msg_S_C_Control_CDCode control;
  control.stWorkType = edition;
  player.Send(control);
}

// What developers say: "#addmoney 10000", "#cards 30" for so many days, "#map 7" to be there, "#contest 20" for a
// battle of the arena against heroes of that level, and "#away 7200" as if the player had been away for two hours.
// "#give 5701 3" gives three of an item or a currency, "#edition" changes to the other edition and back.
// "#switch yabiao_close|1" turns a feature off, "#switch 1326 label|1" another server's switch by its number.
static void HearCommand(SamplePlayer& player, const MsgChat& request) {
  const std::vector<std::string_view> words = Split(std::string_view(request.szString), ' ');
  if (words[0] == "#switch" && words.size() > 1) return Switch(player, words);
  if (words[0] == "#give" && words.size() == 3) return GiveItem(player, words[1], words[2]);
  if (words[0] == "#edition") return ChangeEdition(player);
  const auto number = words.size() == 2 ? ParseNumber<uint32_t>(words[1]) : std::nullopt;
  if (number && words[0] == "#addmoney") GiveMoney(player, *number);
  if (number && words[0] == "#cards") GiveCards(player, *number);
  if (number && words[0] == "#map") FlyTo(player, static_cast<int32_t>(std::min(*number, 1000u)));
  if (number && words[0] == "#contest") FightContest(player, 0, static_cast<int32_t>(std::min(*number, 100u)));
  if (number && words[0] == "#away") WelcomeBack(player, *number);
}

namespace {
struct Code {
  bool isUsed = false;
  static constexpr std::string_view kKeptAs = "code";
  WIRE(isUsed)
};
} // namespace

// There is one code, good for one time.
static void RedeemCode(SamplePlayer& player, const Msg_C_S_ReqUsePropsCard& request) {
  enum { Redeemed, Used = 4, Unknown = 5 };
  if (request.m_szItemCard != "YUNSHAN") return Tell<Msg_S_C_AckUsePropsCard>(player, Unknown);
  if (std::exchange(player.Part<Code>().isUsed, true)) return Tell<Msg_S_C_AckUsePropsCard>(player, Used);
  GiveThing(player, 5702, 2);
  Tell<Msg_S_C_AckUsePropsCard>(player, Redeemed);
}

SampleFeature MainScreensFeature() { return {{Answer(FightQuickly), Answer(HearCommand), Answer(RedeemCode)}}; }

} // namespace orvane
