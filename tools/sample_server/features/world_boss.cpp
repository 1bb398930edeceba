// The world boss.
#include "game/data/system_common.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/offer_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_rivals.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <array>

namespace orvane {

namespace {
struct BossWeek {
  int64_t harm = 0;
  bool begun = false; // he has been here before
  static constexpr std::string_view kKeptAs = "boss";
  WIRE(harm, begun)
};
} // namespace

static constexpr int32_t kBossRivals = 20;

static ChallengeBossData& BossOf(SamplePlayer& player) { return RecordOf(player).sChallengeBossData; }

static int64_t HarmOfRival(int32_t number) { return 900000 - number * 30000; }

// The player's place; 0 when he has done no harm.
static int32_t PlaceByHarm(int64_t harm) {
  int32_t place = harm > 0;
  for (int32_t i = 0; i < kBossRivals && harm > 0; i++) place += HarmOfRival(i) >= harm;
  return place;
}

template <class Reply> static Reply BossRanking(SamplePlayer& player, int64_t harm) {
  Reply reply;
  const int32_t own = PlaceByHarm(harm);
  for (int32_t i = 0, place = 1; i < kBossRivals; place++)
    if (place == own)
      reply.stData.Set(place - 1, {player.character.baseinfo.aptotic.szCharacterName, SamplePlayer::kCharacter, harm});
    else
      reply.stData.Set(place - 1, {NameOfRival(i), kFirstRival + i, HarmOfRival(i)}), i++;
  return reply;
}

static void ShowBoss(SamplePlayer& player) {
  const ChallengeBossData& boss = BossOf(player);
  auto today = BossRanking<Msg_S_C_Ack_ChallengeBoss_Top>(player, boss.n64TotalHarm);
  today.nMyRank = PlaceByHarm(boss.n64TotalHarm);
  today.n64MyHarm = boss.n64TotalHarm;
  today.bOpenRank = true;
  player.Send(today);
  Tell<Msg_S_C_Ack_ChallengeBossData>(player, boss);
  const int64_t harm = player.Part<BossWeek>().harm;
  auto week = BossRanking<Msg_S_C_Ack_ChallengeBoss_WeekRank_All>(player, harm);
  week.nWeekRank = PlaceByHarm(harm);
  week.n64Harm = harm;
  player.Send(week);
}

static void CountHarm(SamplePlayer& player, int32_t harm) {
  BossOf(player).n64TotalHarm += harm;
  player.Part<BossWeek>().harm += harm;
}

static void RewardHarm(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  const uint8_t reached = CChallengeBossTable::GetChallengeBossByIndex(boss.byRewardIndex, boss.n64TotalHarm);
  for (const auto& [number, row] : CChallengeBossTable::GetChallengeBossToType(0))
    if (number > boss.byRewardIndex && number <= reached) GiveThings(player, row->m_strReward);
  boss.byRewardIndex = reached;
}

// The chests that he has not opened are opened for him: he may have been fighting for them until now.
void BeginDayOfBoss(SamplePlayer& player) {
  RewardHarm(player);
  ChallengeBossData& boss = BossOf(player);
  boss.byRewardIndex = 0;
  boss.n64TotalHarm = 0;
  player.Part<SampleVariables>().Set(player, SystemCommon::Instance().m_nChallengeBoss_TaskID, 0);
  ShowBoss(player);
}

// The week's prize waits for him; that of the week before is gone.
void BeginWeekOfBoss(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  boss.nWeeklyRanking = PlaceByHarm(std::exchange(player.Part<BossWeek>().harm, 0));
  boss.byClaimWeeklyRanking = boss.nWeeklyRanking > 0;
  ShowBoss(player);
}

// Each day has its own; the next one comes at 22:00.
static int32_t BossOfToday() {
  const std::tm now = ServerDate();
  return SystemCommon::Instance().GetChallengeBossMonsterCfg((now.tm_wday + now.tm_hour / 22) % 7).nBossId;
}

static bool PayChallenge(SamplePlayer& player) {
  const int32_t challenges = SystemCommon::Instance().m_nChallengeBoss_TaskID;
  const auto* price = CRefreshConsumeTable::GetRefreshConsumePairByID(TimesTaken(player, challenges));
  if (!price || !PaySilver(player, static_cast<uint32_t>(price->m_nCBossSliver))) return false;
  CountTaken(player, challenges);
  return true;
}

static void FightBoss(SamplePlayer& player) {
  if (!PayChallenge(player)) return;
  const std::array team{BossOfToday()};
  const auto map = static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID);
  const auto judge = [&](bool, int32_t harm) {
    ChallengeBossData& boss = BossOf(player);
    const bool isRecord = harm > boss.nSingleHarm;
    CountHarm(player, harm);
    boss.nSingleHarm = std::max(boss.nSingleHarm, harm);
    return BattleGains{.exp = isRecord, .money = harm};
  };
  constexpr int kRounds = 12; // that he has for it
  FightMonsters(player, map, team, judge, nullptr, kRounds);
}

static void MopUp(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  if (boss.nSingleHarm < 1) return player.Refuse("he has never fought it");
  if (PayChallenge(player)) CountHarm(player, boss.nSingleHarm);
}

static void RewardWeek(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  const auto* row =
      CChallengeBossTable::GetChallengeBossPair(CChallengeBossTable::GetChallengeBossByRankID(1, boss.nWeeklyRanking));
  if (row && boss.byClaimWeeklyRanking != 0) GiveThings(player, row->m_strReward);
  boss.byClaimWeeklyRanking = 0;
}

static void AnswerBoss(SamplePlayer& player, const Msg_C_S_Req_ChallengeBoss& request) {
  using Request = Msg_C_S_Req_ChallengeBoss;
  switch (request.byIndex) {
  case Request::Ranking: break;
  case Request::Fighting: FightBoss(player); break;
  case Request::MopUp: MopUp(player); break;
  case Request::DayReward: RewardHarm(player); break;
  case Request::WeekReward: RewardWeek(player); break;
  default: return player.Refuse("nobody does that with the boss");
  }
  ShowBoss(player);
}

// When he comes for the first time, last week's reward waits for him.
static void EnterBoss(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  if (std::exchange(player.Part<BossWeek>().begun, true)) return;
  boss.nWeeklyRanking = 21;
  boss.byClaimWeeklyRanking = 1;
  Tell<Msg_S_C_Ack_ChallengeBossData>(player, boss);
}

SampleFeature WorldBossFeature() { return {{Answer(AnswerBoss)}, EnterBoss}; }

} // namespace orvane
