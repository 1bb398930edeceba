// The world boss.
#include "game/data/system_common.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/offer_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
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

static ChallengeBossData& BossOf(SamplePlayer& player) { return RecordOf(player).sChallengeBossData; }

template <class Reply> static Reply BossRanking() {
  Reply reply;
  for (int32_t i = 0; i < 20; i++) reply.stData.Set(i, {NameOfRival(i), kFirstRival + i, 900000 - i * 30000});
  return reply;
}

static void ShowBoss(SamplePlayer& player) {
  const ChallengeBossData& boss = BossOf(player);
  auto today = BossRanking<Msg_S_C_Ack_ChallengeBoss_Top>();
  today.nMyRank = boss.n64TotalHarm > 0 ? 21 : 0;
  today.n64MyHarm = boss.n64TotalHarm;
  today.bOpenRank = true;
  player.Send(today);
  Tell<Msg_S_C_Ack_ChallengeBossData>(player, boss);
  auto week = BossRanking<Msg_S_C_Ack_ChallengeBoss_WeekRank_All>();
  week.nWeekRank = boss.nWeeklyRanking;
  week.n64Harm = boss.n64TotalHarm;
  player.Send(week);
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
  FightMonsters(player, map, team, [&](bool, int32_t harm) {
    ChallengeBossData& boss = BossOf(player);
    const bool isRecord = harm > boss.nSingleHarm;
    boss.n64TotalHarm += harm;
    boss.nSingleHarm = std::max(boss.nSingleHarm, harm);
    return BattleGains{.exp = isRecord, .money = harm};
  });
}

static void MopUp(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  if (boss.nSingleHarm < 1) return player.Refuse("he has never fought it");
  if (PayChallenge(player)) boss.n64TotalHarm += boss.nSingleHarm;
}

static void RewardHarm(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  const uint8_t reached = CChallengeBossTable::GetChallengeBossByIndex(boss.byRewardIndex, boss.n64TotalHarm);
  for (const auto& [number, row] : CChallengeBossTable::GetChallengeBossToType(0))
    if (number > boss.byRewardIndex && number <= reached) GiveThings(player, row->m_strReward);
  boss.byRewardIndex = reached;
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

// Last week's reward waits for him.
static void EnterBoss(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  if (boss.nWeeklyRanking != 0) return;
  boss.nWeeklyRanking = 21;
  boss.byClaimWeeklyRanking = 1;
  Tell<Msg_S_C_Ack_ChallengeBossData>(player, boss);
}

SampleFeature WorldBossFeature() { return {{Answer(AnswerBoss)}, EnterBoss}; }

} // namespace orvane
