// The contested mines. A third of them has a holder, and each time the player takes a mine, somebody comes for it.
#include "engine/core/text.h"
#include "game/data/system_common.h"
#include "game/tables/boss_and_mine_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_memberships.h"
#include "tools/sample_server/sample_rivals.h"
#include "tools/sample_server/show_text.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {
struct Mines {
  SContendMines_Client all;
  std::vector<SContendMinesLog_Client> reports;
  static constexpr std::string_view kKeptAs = "mines";
  WIRE(all, reports)
};
} // namespace

static constexpr int32_t kOwnMine = 999; // of members

static SMyContendMines& MineOf(SamplePlayer& player) { return RecordOf(player).sMyContendMines; }
static bool IsMember(SamplePlayer& player) { return MineOf(player).n64ByVipEndTime > ServerNow(); }

static SContendMinesSimplify HeldByRival(int32_t mine) {
  SContendMinesSimplify holder;
  holder.charName = NameOfRival(mine);
  holder.n64CharacterID = kFirstRival + mine;
  holder.n64Fight = PowerOf(MakeRivals(LevelOfRival(mine)));
  holder.n64CreateTime = ServerNow() - (mine % 5) * kHour / 2 - 4 * kMinute; // some have just come
  holder.n64EndTime = holder.n64CreateTime + 8 * kHour;
  holder.byVip = mine % 2 == 0;
  return holder;
}

static void ShowMines(SamplePlayer& player) {
  Msg_S_C_Ack_ContendMines_All all;
  all.stData = player.Part<Mines>().all;
  Tell<Msg_S_C_Ack_MyContendMinesData>(player, MineOf(player));
  player.Send(all);
}

static void Report(SamplePlayer& player, const SContendMinesLog_Client& report) {
  player.Part<Mines>().reports.push_back(report);
  Tell<Msg_S_C_Ack_ContendMines_Log>(player, report);
}

// --- The player's own mine ---

// What it has given since he took it or since the last time. It gives nothing once his time there is over.
static void Collect(SamplePlayer& player) {
  SMyContendMines& own = MineOf(player);
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(own.ustPos);
  if (!row && own.ustPos != kOwnMine) return;
  const int32_t rate = row ? row->m_nBaseVar + (IsMember(player) ? row->m_nVipVar : 0)
                           : SystemCommon::Instance().m_strContendMines_YmAddVar;
  const int64_t worked = std::min<int64_t>(ServerNow(), own.n64CollectEndTime) - own.n64CollectStartTime;
  const auto minutes = static_cast<int32_t>(std::clamp<int64_t>(worked / kMinute, 0, own.ustSurplusTime));
  own.nTotalPoints += minutes * rate;
  own.nDayPoints += minutes * rate;
  own.ustSurplusTime = static_cast<uint16_t>(own.ustSurplusTime - minutes);
  own.n64CollectStartTime += minutes * kMinute;
  auto& holders = player.Part<Mines>().all.stInfo;
  SContendMinesSimplify holder = holders.Get(own.ustPos - 1);
  holder.n64CreateTime = own.n64CollectStartTime;
  holders.Set(own.ustPos - 1, holder);
}

static void Leave(SamplePlayer& player) {
  SMyContendMines& own = MineOf(player);
  Collect(player);
  if (own.ustPos != 0 && own.ustPos != kOwnMine) player.Part<Mines>().all.stInfo.Set(own.ustPos - 1, {});
  own.ustPos = 0;
}

static void Hold(SamplePlayer& player, int32_t mine, int64_t since) {
  SMyContendMines& own = MineOf(player);
  Mines& mines = player.Part<Mines>();
  Leave(player);
  own.ustPos = static_cast<uint16_t>(mine);
  own.n64CollectStartTime = since;
  own.n64CollectEndTime = since + own.ustSurplusTime * kMinute;
  if (mine == kOwnMine) return;
  SContendMinesSimplify holder;
  holder.charName = player.character.baseinfo.aptotic.szCharacterName;
  holder.n64CharacterID = SamplePlayer::kCharacter;
  holder.n64Fight = PowerOfLineUp(player);
  holder.n64CreateTime = since;
  holder.n64EndTime = own.n64CollectEndTime;
  holder.byVip = IsMember(player);
  holder.ustPos = own.ustPos;
  mines.all.stInfo.Set(mine - 1, holder);
}

// Whoever has held a mine for all of his time leaves it; of others, the next one is there at once.
static void EndHoldings(SamplePlayer& player) {
  const int64_t now = ServerNow();
  for (SContendMinesSimplify& holder : player.Part<Mines>().all.stInfo) {
    if (holder.IsNull() || holder.n64CharacterID == SamplePlayer::kCharacter || holder.n64EndTime > now) continue;
    const uint16_t mine = holder.ustPos;
    holder = HeldByRival(mine);
    holder.ustPos = mine;
  }
  const SMyContendMines& own = MineOf(player);
  if (own.ustPos == 0 || own.n64CollectEndTime > now) return;
  const int32_t before = own.nTotalPoints;
  Leave(player);
  ShowText(player, FormatText("占矿期满，收得{0}积分", {own.nTotalPoints - before}));
  ShowMines(player);
}

static int32_t MinutesADay(SamplePlayer& player) {
  const SystemCommon& settings = SystemCommon::Instance();
  return IsMember(player) ? settings.m_nContendMines_CollectTimeVip : settings.m_nContendMines_CollectTime;
}

void BeginDayOfMines(SamplePlayer& player) {
  SMyContendMines& own = MineOf(player);
  EndHoldings(player);
  Collect(player);
  own.byContendCount = 0;
  own.nDayPoints = 0;
  own.ustSurplusTime = static_cast<uint16_t>(MinutesADay(player));
  ShowMines(player);
}

// He has held a mine for two hours.
static void BeginMines(SamplePlayer& player) {
  constexpr int32_t kHis = 13;
  SMyContendMines& own = MineOf(player);
  Mines& mines = player.Part<Mines>();
  const bool isKnown = !std::ranges::all_of(mines.all.stInfo, &SContendMinesSimplify::IsNull);
  if (isKnown || CContendMinesTable::Rows().empty()) return;
  for (const CContendMinesPair& row : CContendMinesTable::Rows()) {
    const bool isFullPage = row.m_nHierarchy == 2 && row.m_nPage == 1;
    SContendMinesSimplify holder = row.m_nID % 3 == 0 || isFullPage ? HeldByRival(row.m_nID) : SContendMinesSimplify();
    holder.ustPos = static_cast<uint16_t>(row.m_nID);
    mines.all.stInfo.Set(row.m_nID - 1, holder);
  }
  own.nTotalPoints = 620;
  own.ustSurplusTime = static_cast<uint16_t>(MinutesADay(player));
  Hold(player, kHis, ServerNow() - 2 * kHour);
}

void JoinMines(SamplePlayer& player) {
  constexpr int64_t kTwoDays = 48 * kHour;
  const SystemCommon& settings = SystemCommon::Instance();
  SMyContendMines& own = MineOf(player);
  Collect(player); // until now without what the membership adds
  const int32_t before = MinutesADay(player);
  own.n64ByVipEndTime = std::max<int64_t>(own.n64ByVipEndTime, ServerNow()) + kTwoDays;
  const int32_t added = MinutesADay(player) - before;
  own.ustSurplusTime = static_cast<uint16_t>(own.ustSurplusTime + added);
  own.n64CollectEndTime += added * kMinute;
  auto& holders = player.Part<Mines>().all.stInfo;
  SContendMinesSimplify holder = holders.Get(own.ustPos - 1);
  holder.n64EndTime = own.n64CollectEndTime;
  holders.Set(own.ustPos - 1, holder);
  for (const auto& [item, count] : settings.m_mapContendMinesByVipItem) GiveThing(player, item, count);
  ShowMines(player);
}

// --- Requests ---

static void ShowDefender(SamplePlayer& player, int32_t mine) {
  const SBiWuDaHuiClientData rival = Rival(mine);
  SContendMinesOccupyBattle defender;
  defender.ustPos = static_cast<uint16_t>(mine);
  defender.n64CharacterID = kFirstRival + mine;
  defender.charName = NameOfRival(mine);
  defender.nFight = rival.n64Fight;
  defender.byWeaponID = rival.byWeaponID;
  defender.ustWeaponLevel = rival.ustWeaponLevel;
  defender.byWeaponStar = rival.byWeaponStar;
  defender.sHeroInfo = rival.sHeroInfo;
  Tell<Msg_S_C_Ack_ContendMines_DesignatedPlayer>(player, mine, defender);
}

// For a while after he has come.
static bool IsSafe(const SContendMinesSimplify& holder) {
  const CContendMinesPair* row = CContendMinesTable::GetContendMinesPair(holder.ustPos);
  return row && holder.n64CreateTime + row->m_nSaveTime * kMinute > ServerNow();
}

// Whoever takes a mine from another has to beat him. Meanwhile somebody else may have changed things.
static void Contend(SamplePlayer& player, int32_t mine, bool isPlunder) {
  constexpr int32_t kContests = 10;
  const SContendMinesSimplify holder = player.Part<Mines>().all.stInfo.Get(mine - 1); // none for his private one
  const bool isHeld = !holder.IsNull();
  SMyContendMines& own = MineOf(player);
  if (own.byContendCount >= kContests) return ShowText(player, "今日争夺次数已用完");
  if (mine == kOwnMine && !IsMember(player)) return ShowText(player, "矿场特权已到期");
  if (mine == own.ustPos) return; // he pressed twice
  if (isHeld != isPlunder) return ShowText(player, "此矿已经易主");
  if (isPlunder && IsSafe(holder)) return ShowText(player, "此矿尚在保护之中");
  own.byContendCount++;
  if (isPlunder && !FightContest(player, 1, LevelOfRival(mine))) return;
  Hold(player, mine, ServerNow());
  if (mine != kOwnMine) Report(player, {ServerNow(), NameOfRival(mine + 1), true});
}

static void Reward(SamplePlayer& player, int32_t mine) {
  const SMyContendMines& own = MineOf(player);
  if (mine != own.ustPos) return ShowText(player, "此矿已经易主");
  const int32_t before = own.nDayPoints;
  Collect(player);
  ShowText(player, FormatText("收得{0}积分", {own.nDayPoints - before}));
}

static void AnswerMine(SamplePlayer& player, const Msg_C_S_Req_ContendMines& request) {
  BeginMines(player);
  EndHoldings(player);
  const bool isMine = request.nID == kOwnMine || CContendMinesTable::GetContendMinesPair(request.nID);
  if (request.byType != ContendMinesType_Normal && !isMine) return player.Refuse("there is no such mine");
  switch (request.byType) {
  case ContendMinesType_LockInfo: return ShowDefender(player, request.nID);
  case ContendMinesType_Plunder:
  case ContendMinesType_Occupy: Contend(player, request.nID, request.byType == ContendMinesType_Plunder); break;
  case ContendMinesType_Reward: Reward(player, request.nID); break;
  }
  ShowMines(player);
}

static void RewardPoints(SamplePlayer& player, const Msg_C_S_Req_ContendMinesPoints&) {
  SMyContendMines& own = MineOf(player);
  const auto* tier = CContendMinesPointsTable::GetContendMinesPointsPair(own.byClaimReward + 1);
  if (tier && own.nTotalPoints >= tier->m_nNeedVar) {
    GiveThings(player, tier->m_strReward);
    own.byClaimReward++;
  }
  Tell<Msg_S_C_Ack_MyContendMinesData>(player, own);
}

static void EnterMines(SamplePlayer& player) {
  BeginMines(player);
  auto& reports = player.Part<Mines>().reports;
  if (reports.empty())
    reports = {{ServerNow() - 20 * kHour, NameOfRival(4), false, 0, 240}, {ServerNow() - kHour, NameOfRival(8), true}};
  for (const SContendMinesLog_Client& report : reports) Tell<Msg_S_C_Ack_ContendMines_Log>(player, report);
  EndHoldings(player);
  ShowMines(player);
}

SampleFeature MinesFeature() { return {{Answer(AnswerMine), Answer(RewardPoints)}, EnterMines, EndHoldings}; }

} // namespace orvane
