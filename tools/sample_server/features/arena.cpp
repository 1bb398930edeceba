// The arena and its track. Whom the player meets there has a team like his own.
#include "game/data/system_common.h"
#include "game/tables/arena_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_memberships.h"
#include "tools/sample_server/sample_rivals.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/show_text.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <array>
#include <functional>

namespace orvane {

namespace {

struct Contests {
  int32_t points = 1070;
  int32_t settled = 12;               // his place of the last evening, which the reward goes by
  int32_t drawn = 0;                  // how many opponents he has been offered
  std::vector<BiWuDaHui_Log> fights = // the oldest first
      {{1, NameOfRival(13), true, 15, Rival(13).n64Fight},
       {1, NameOfRival(9), false, 12, Rival(9).n64Fight},
       {0, NameOfRival(14), true, 0, Rival(14).n64Fight}};
  static constexpr std::string_view kKeptAs = "arena";
  WIRE(points, settled, drawn, fights)
};

} // namespace

static constexpr int32_t kRivals = 20;
static constexpr int32_t kBest = 11; // those who stand before him at first

const std::string& NameOfRival(int32_t number) {
  static const std::string names[] = {"1.柳三变", "1.铁观音", "1.陆小刀", "1.白无衣", "1.燕十三",
                                      "1.秋水",   "1.顾长风", "1.沈半山", "1.温如玉", "1.杜青娘",
                                      "1.谢晚舟", "1.南宫雪", "1.唐无影", "1.云间客", "1.何九娘",
                                      "1.石惊天", "1.叶孤鸿", "1.花弄影", "1.雷万壑", "1.江听雨"};
  return names[static_cast<size_t>(number) % std::size(names)];
}

static int32_t PointsOfRival(int32_t number) { return 1500 - number * 40; }

int32_t LevelOfRival(int32_t number) {
  constexpr int32_t kBestLevel = 32;
  return kBestLevel - number % kRivals * 3 / 2;
}

static void ShowTeam(SBiWuDaHuiClientData& fighter, const std::vector<TESKHeroInfo>& heroes) {
  fighter.n64Fight = PowerOf(heroes);
  int32_t place = 0;
  for (const TESKHeroInfo& hero : heroes)
    fighter.sHeroInfo.Set(place++, {hero.ustHeroCsvID, hero.nQuality, hero.sTianShu.byLevel});
}

SBiWuDaHuiClientData Rival(int32_t number) {
  SBiWuDaHuiClientData rival;
  rival.n64CharacterID = kFirstRival + number;
  rival.charName = NameOfRival(number);
  rival.nRank = number + 1;
  rival.nPoints = PointsOfRival(number);
  if (number % 4 != 3) {
    rival.byWeaponID = static_cast<uint8_t>(1 + number % 5);
    rival.ustWeaponLevel = static_cast<uint16_t>(std::max(30 - number, 1));
    rival.byWeaponStar = 20;
  }
  ShowTeam(rival, MakeRivals(LevelOfRival(number)));
  return rival;
}

bool FightContest(SamplePlayer& player, uint8_t type, int32_t level, const BattleJudge& judge) {
  CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_QieCuo);
  const std::vector<TESKHeroInfo> rivals = MakeRivals(level);
  Msg_S_C_Ack_BiWuDaHui_Pvp team;
  team.byType = type;
  std::ranges::copy(rivals, team.stData.begin());
  player.Send(team);
  return FightHeroes(player, rivals, judge);
}

// --- The ranking, which goes by points ---

static int32_t PlaceInArena(SamplePlayer& player) {
  const int32_t points = player.Part<Contests>().points;
  int32_t place = 1;
  for (int32_t i = 0; i < kRivals; i++) place += PointsOfRival(i) >= points;
  return place;
}

static SBiWuDaHuiClientData RankedRival(SamplePlayer& player, int32_t number) {
  SBiWuDaHuiClientData rival = Rival(number);
  rival.nRank += PlaceInArena(player) <= rival.nRank;
  return rival;
}

static SBiWuDaHuiClientData RankedPlayer(SamplePlayer& player) {
  SBiWuDaHuiClientData own;
  own.n64CharacterID = SamplePlayer::kCharacter;
  own.charName = player.character.baseinfo.aptotic.szCharacterName;
  own.nRank = PlaceInArena(player);
  own.nPoints = player.Part<Contests>().points;
  const SWeaponData& weapons = RecordOf(player).sWeaponData;
  const SWeaponTemplate weapon = weapons.GetWeaponTemplateByIndex(weapons.bySelectID - 1);
  own.byWeaponID = weapon.byID;
  own.ustWeaponLevel = weapon.ustLevel;
  own.byWeaponStar = weapon.byStar;
  ShowTeam(own, HeroesInLineUp(player));
  return own;
}

void SettleArena(SamplePlayer& player) {
  player.Part<Contests>().settled = PlaceInArena(player);
  player.Part<SampleVariables>().Set(player, SystemCommon::Instance().nBiWuDaHui_ClaimRewardTaskIDTaskID, 0);
}

// Three others each time.
static void OfferOpponents(SamplePlayer& player) {
  Contests& contests = player.Part<Contests>();
  Msg_S_C_Ack_BiWuDaHui_Refresh reply;
  reply.nMyRank = PlaceInArena(player);
  reply.nMyPoints = contests.points;
  std::array<int32_t, eCI_BiWuDaHui_EnemyCount> rivals;
  for (int32_t& rival : rivals) rival = kBest - 1 - contests.drawn++ % kBest;
  std::ranges::sort(rivals, std::greater()); // the strongest is worth most
  for (int32_t i = 0; i < eCI_BiWuDaHui_EnemyCount; i++) {
    const SBiWuDaHuiClientData rival = RankedRival(player, rivals[static_cast<size_t>(i)]);
    reply.stData.Set(i, rival);
    reply.sBwdhEnemy.sEnemy.Set(i, {rival.n64CharacterID, rival.nPoints, 10 + i * 5});
  }
  RecordOf(player).sBwdhEnemy = reply.sBwdhEnemy;
  player.Send(reply);
}

static void OfferOthers(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Refresh&) {
  using Reply = Msg_S_C_Ack_BiWuDaHui_Refresh;
  const SystemCommon& rules = SystemCommon::Instance();
  if (TimesTaken(player, rules.nBiWuDaHui_EnemyTaskID) >= rules.nBiWuDaHui_EnemyTaskMax) {
    Reply reply;
    reply.byResult = Reply::emRE_NotCount;
    return player.Send(reply);
  }
  CountTaken(player, rules.nBiWuDaHui_EnemyTaskID);
  OfferOpponents(player);
}

static void ShowBest(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Top&) {
  Msg_S_C_Ack_BiWuDaHui_TopData reply;
  reply.stData.Set(PlaceInArena(player) - 1, RankedPlayer(player));
  for (int32_t i = 0; i < kRivals; i++) {
    const SBiWuDaHuiClientData rival = RankedRival(player, i);
    reply.stData.Set(rival.nRank - 1, rival);
  }
  player.Send(reply);
}

void BeginSeasonOfArena(SamplePlayer& player) {
  player.Part<Contests>().points = SystemCommon::Instance().nBiWuDaHui_InitScore;
  OfferOpponents(player);
}

static void ShowFights(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Log& = {}) {
  const auto& fights = player.Part<Contests>().fights;
  Msg_S_C_Ack_BiWuDaHui_Log reply;
  const size_t count = std::min(fights.size(), reply.stData.size()); // the latest, which the client shows first
  std::copy(fights.end() - static_cast<std::ptrdiff_t>(count), fights.end(), reply.stData.begin());
  player.Send(reply);
}

// --- The track ---

static void GoOnTrack(SamplePlayer& player, int32_t points) {
  SBiWuZhiLuData& track = RecordOf(player).sBiWuZhiLu;
  track.ustIntegral = static_cast<uint16_t>(track.ustIntegral + points);
  for (const CBiWuZhiLuPair& row : CBiWuZhiLuTable::Rows())
    if (row.m_nNeedExp <= track.ustIntegral)
      track.byLevel = std::max(track.byLevel, static_cast<uint8_t>(row.m_nLevel));
  Tell<Msg_S_C_Ack_BiWuZhiLuData>(player, 0, track);
}

void BeginArenaTrack(SamplePlayer& player) {
  RecordOf(player).sBiWuZhiLu = {.n64LastTime = EndOfArenaTrack()};
  GoOnTrack(player, 0);
}

// All that he has reached, and what a new member missed.
static void RewardTrack(SamplePlayer& player, const Msg_C_S_Req_BiWuZhiLu&) {
  SBiWuZhiLuData& track = RecordOf(player).sBiWuZhiLu;
  if (track.byDrawLevel == track.byLevel) return ShowText(player, "没有可领取的奖励");
  for (const CBiWuZhiLuPair& row : CBiWuZhiLuTable::Rows()) {
    if (row.m_nLevel <= track.byDrawLevel || row.m_nLevel > track.byLevel) continue;
    GiveThings(player, row.m_strFreeReward);
    if (track.bVip) GiveThings(player, row.m_strVipReward);
  }
  track.byDrawLevel = track.byLevel;
  GoOnTrack(player, 0);
}

void JoinArenaTrack(SamplePlayer& player) {
  SBiWuZhiLuData& track = RecordOf(player).sBiWuZhiLu;
  track.bVip = true;
  for (const CBiWuZhiLuPair& row : CBiWuZhiLuTable::Rows())
    if (row.m_nLevel <= track.byDrawLevel) GiveThings(player, row.m_strVipReward);
  GoOnTrack(player, SystemCommon::Instance().nBiWuZhiLu_VipAddIntegral);
}

// --- A fight ---

static void Challenge(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Fight& request) {
  const int32_t fights = SystemCommon::Instance().nBiWuDaHui_TaskID;
  const auto enemies = RecordOf(player).sBwdhEnemy.sEnemy;
  const auto enemy = std::ranges::find(enemies, request.n64CharacterID, &SBwdhEnemyCfg::n64CharacterID);
  if (request.n64CharacterID == 0) return player.Refuse("that one is no opponent of his");
  if (enemy == enemies.end()) return; // he pressed twice, and others have taken their places
  const auto* price = CBwdh_FightRewardTable::GetBwdh_FightRewardPair(TimesTaken(player, fights) + 1);
  if (!price || !PaySilver(player, static_cast<uint32_t>(price->m_nNeedSilver))) return;
  CountTaken(player, fights);

  Contests& contests = player.Part<Contests>();
  const auto number = static_cast<int32_t>(request.n64CharacterID - kFirstRival);
  const SBiWuDaHuiClientData rival = Rival(number);
  FightContest(player, 0, LevelOfRival(number), [&](bool won, int32_t) {
    const int32_t points = won ? enemy->nWinPoints : 0;
    contests.points += points;
    contests.fights.push_back({0, rival.charName, won, static_cast<uint16_t>(points), rival.n64Fight});
    return BattleGains{points, price->m_nPoints, ReadItemCounts(price->m_strReward)};
  });
  GoOnTrack(player, price->m_nPoints);
  OfferOpponents(player);
  ShowFights(player);
}

static void RewardRank(SamplePlayer& player, const Msg_C_S_Req_BiWuDaHui_Reward&) {
  using Reply = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
  constexpr int32_t kDivision = 1, kRewards = 0; // the reply's number stands for the other one of the table
  const int32_t claims = SystemCommon::Instance().nBiWuDaHui_ClaimRewardTaskIDTaskID;
  const int32_t rank = player.Part<Contests>().settled;
  const auto* row = CBiWuDaHuiTable::GetBiWuDaHuiPair(kRewards, rank);
  const bool isClaimed = TimesTaken(player, claims) > 0;
  Tell<Reply>(player, isClaimed ? Reply::emRE_Fail : row ? Reply::emRE_Success : Reply::emRE_NotCount, rank, kDivision);
  if (isClaimed || !row) return;
  GiveThings(player, row->m_strReward);
  CountTaken(player, claims);
}

// He has come a good way on the track, and not claimed the last of it.
static void EnterArena(SamplePlayer& player) {
  SBiWuZhiLuData& track = RecordOf(player).sBiWuZhiLu;
  if (track.n64LastTime == 0) {
    track = {.byDrawLevel = 2, .n64LastTime = EndOfArenaTrack()};
    GoOnTrack(player, 340);
  }
  OfferOpponents(player);
}

SampleFeature ArenaFeature() {
  return {{
              Answer(RewardTrack),
              Answer<Msg_C_S_Req_BiWuDaHui_SignUp>([](SamplePlayer& player, const auto&) { OfferOpponents(player); }),
              Answer(OfferOthers),
              Answer(ShowBest),
              Answer(Challenge),
              Answer(ShowFights),
              Answer(RewardRank),
          },
          EnterArena};
}

} // namespace orvane
