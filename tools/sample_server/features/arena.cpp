// The arena, the world boss and the contested mines. Whom the player meets there has a team like his own.
#include "game/tables/arena_tables.h"
#include "game/tables/boss_and_mine_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <ctime>

namespace orvane {

static const std::string kRivals[] = {"1.柳三变", "1.铁观音", "1.陆小刀", "1.白无衣", "1.燕十三", "1.秋水"};
static constexpr int64_t kFirstRival = 7000; // their characters

namespace {

struct Contests {
  int32_t rank = 12, points = 1040;
  bool wasRewarded = false; // for yesterday
  std::vector<BiWuDaHui_Log> fights;
};

} // namespace

bool FightContest(SamplePlayer& player, uint8_t type, int32_t level) {
  const std::vector<TESKHeroInfo> rivals = MakeRivals(level);
  Msg_S_C_Ack_BiWuDaHui_Pvp team;
  team.byType = type;
  std::ranges::copy(rivals, team.stData.begin());
  player.Send(team);
  return FightHeroes(player, rivals);
}

// --- The arena ---

static SBiWuDaHuiClientData Rival(int32_t number) {
  SBiWuDaHuiClientData rival;
  rival.n64CharacterID = kFirstRival + number;
  rival.charName = kRivals[static_cast<size_t>(number) % std::size(kRivals)];
  rival.nRank = number + 1;
  rival.nPoints = 1500 - number * 40;
  rival.n64Fight = 52000 - number * 2100;
  for (int32_t hero = 0; hero < 3; hero++) rival.sHeroInfo.Set(hero, {1 + (number + hero) % 8, 3, 0});
  return rival;
}

static void ShowOpponents(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Refresh&) {
  const Contests& contests = player.Part<Contests>();
  Msg_S_C_Ack_BiWuDaHui_Refresh reply;
  reply.nMyRank = contests.rank;
  reply.nMyPoints = contests.points;
  for (int32_t i = 0; i < eCI_BiWuDaHui_EnemyCount; i++) {
    reply.stData.Set(i, Rival(contests.rank - 4 + i));
    const SBiWuDaHuiClientData& rival = reply.stData[static_cast<size_t>(i)];
    reply.sBwdhEnemy.sEnemy.Set(i, {rival.n64CharacterID, rival.nPoints, 10 + i * 5});
  }
  RecordOf(player).sBwdhEnemy = reply.sBwdhEnemy;
  player.Send(reply);
}

static void ShowBest(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Top&) {
  Msg_S_C_Ack_BiWuDaHui_TopData reply;
  for (int32_t i = 0; i < eHDCfg_Bwdh_TopMax; i++) reply.stData.Set(i, Rival(i));
  player.Send(reply);
}

static void Challenge(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Fight& request) {
  const auto& enemies = RecordOf(player).sBwdhEnemy.sEnemy;
  const auto enemy = std::ranges::find(enemies, request.n64CharacterID, &SBwdhEnemyCfg::n64CharacterID);
  if (request.n64CharacterID == 0 || enemy == enemies.end()) return player.Refuse("that one is no opponent of his");
  Contests& contests = player.Part<Contests>();
  const bool won = FightContest(player, 0, 20);
  const auto number = static_cast<size_t>(request.n64CharacterID - kFirstRival);
  const int32_t points = won ? enemy->nWinPoints : 0;
  contests.points += points;
  contests.fights.insert(contests.fights.begin(),
                         {0, kRivals[number % std::size(kRivals)], won, static_cast<uint16_t>(points), 48000});
}

static void ShowFights(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Log&) {
  const auto& fights = player.Part<Contests>().fights;
  Msg_S_C_Ack_BiWuDaHui_Log reply;
  std::copy_n(fights.begin(), std::min(fights.size(), reply.stData.size()), reply.stData.begin());
  player.Send(reply);
}

static void RewardRank(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Reward&) {
  using Reply = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
  constexpr int32_t kDivision = 0;
  Contests& contests = player.Part<Contests>();
  const auto* row = CBiWuDaHuiTable::GetBiWuDaHuiPair(kDivision == 0 ? 1 : 0, contests.rank);
  const bool gives = row && !contests.wasRewarded;
  Tell<Reply>(player, gives ? Reply::emRE_Success : Reply::emRE_NotCount, contests.rank, kDivision);
  if (gives) GiveThings(player, row->m_strReward);
  contests.wasRewarded = true;
}

// --- The world boss ---

static ChallengeBossData& BossOf(SamplePlayer& player) { return RecordOf(player).sChallengeBossData; }

template <class Reply> static Reply BossRanking() {
  Reply reply;
  for (int32_t i = 0; i < 20; i++)
    reply.stData.Set(i, {kRivals[static_cast<size_t>(i) % std::size(kRivals)], kFirstRival + i, 900000 - i * 30000});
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

static void HurtBoss(SamplePlayer& player) {
  ChallengeBossData& boss = BossOf(player);
  boss.nSingleHarm = 0;
  for (const TESKHeroInfo& hero : HeroesInLineUp(player)) boss.nSingleHarm += hero.nLevel * 400;
  boss.n64TotalHarm += boss.nSingleHarm;
  boss.nWeeklyRanking = 21;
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
  if (row && boss.byClaimWeeklyRanking == 0) GiveThings(player, row->m_strReward);
  boss.byClaimWeeklyRanking = 1;
}

static void AnswerBoss(SamplePlayer& player, const Msg_C_S_Req_ChallengeBoss& request) {
  using Request = Msg_C_S_Req_ChallengeBoss;
  switch (request.byIndex) {
  case Request::Ranking: break;
  case Request::Fighting:
  case Request::MopUp: HurtBoss(player); break;
  case Request::DayReward: RewardHarm(player); break;
  case Request::WeekReward: RewardWeek(player); break;
  default: return player.Refuse("nobody does that with the boss");
  }
  ShowBoss(player);
}

// --- The mines ---

static void ShowMines(SamplePlayer& player) {
  constexpr int64_t kHour = 3600;
  const SMyContendMines& mine = RecordOf(player).sMyContendMines;
  const std::time_t now = ServerNow();
  Tell<Msg_S_C_Ack_MyContendMinesData>(player, mine);
  Msg_S_C_Ack_ContendMines_All all;
  for (const CContendMinesPair& row : CContendMinesTable::Rows()) {
    SContendMinesSimplify holder;
    holder.ustPos = static_cast<uint16_t>(row.m_nID);
    if (row.m_nID == mine.ustPos) {
      holder.charName = player.character.baseinfo.aptotic.szCharacterName;
      holder.n64CharacterID = SamplePlayer::kCharacter;
      holder.n64CreateTime = mine.n64CollectStartTime;
      holder.n64EndTime = mine.n64CollectEndTime;
    } else if (row.m_nID % 3 == 0) {
      holder.charName = kRivals[static_cast<size_t>(row.m_nID) % std::size(kRivals)];
      holder.n64CharacterID = kFirstRival + row.m_nID;
      holder.n64Fight = 30000;
      holder.n64CreateTime = now - kHour;
      holder.n64EndTime = now + kHour;
    }
    all.stData.stInfo.Set(row.m_nID - 1, holder);
  }
  player.Send(all);
}

static void AnswerMine(SamplePlayer& player, const Msg_C_S_Req_ContendMines& request) {
  SMyContendMines& mine = RecordOf(player).sMyContendMines;
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(request.nID);
  if (request.byType != ContendMinesType_Normal && request.byType != ContendMinesType_Reward && !row)
    return player.Refuse("there is no such mine");
  switch (request.byType) {
  case ContendMinesType_LockInfo: {
    SContendMinesOccupyBattle defender;
    defender.ustPos = static_cast<uint16_t>(request.nID);
    defender.n64CharacterID = request.n64CharacterID;
    defender.charName = kRivals[static_cast<size_t>(request.nID) % std::size(kRivals)];
    defender.nFight = 30000;
    defender.sHeroInfo = Rival(request.nID).sHeroInfo;
    return Tell<Msg_S_C_Ack_ContendMines_DesignatedPlayer>(player, request.nID, defender);
  }
  case ContendMinesType_Plunder:
  case ContendMinesType_Occupy: {
    const bool won = request.n64CharacterID <= 0 || FightContest(player, 1, 15); // nobody holds a free one
    mine.byContendCount++;
    if (won && request.byType == ContendMinesType_Occupy) {
      mine.ustPos = static_cast<uint16_t>(request.nID);
      mine.n64CollectStartTime = ServerNow();
      mine.n64CollectEndTime = mine.n64CollectStartTime + row->m_nTimeMax * 60;
    }
    break;
  }
  case ContendMinesType_Reward: {
    const auto* reward = CContendMinesPointsTable::GetContendMinesPointsPair(mine.byClaimReward + 1);
    if (reward && mine.nDayPoints >= reward->m_nNeedVar) {
      GiveThings(player, reward->m_strReward);
      mine.byClaimReward++;
    }
    break;
  }
  }
  ShowMines(player);
}

SampleFeature ArenaFeature() {
  return {{
      Answer<Msg_C_S_Req_BiWuZhiLu>([](SamplePlayer& player, const auto&) {
        Tell<Msg_S_C_Ack_BiWuZhiLuData>(player, 0, RecordOf(player).sBiWuZhiLu);
      }),
      Answer<Msg_C_S_Req_BiWuDaHui_SignUp>([](SamplePlayer& player, const auto&) { ShowOpponents(player, {}); }),
      Answer(ShowOpponents),
      Answer(ShowBest),
      Answer(Challenge),
      Answer(ShowFights),
      Answer(RewardRank),
      Answer(AnswerBoss),
      Answer(AnswerMine),
  }};
}

} // namespace orvane
