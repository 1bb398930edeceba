// The one list of what begins anew, and when.
#include "tools/sample_server/days.h"

#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/recharge_tables.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"

#include <algorithm>

namespace orvane {

namespace {
struct Days {
  // 0 stands for a player for whom BeginWhatIsDue has never run.
  int64_t seen = 0; // until when all that had begun was dealt with
  static constexpr std::string_view kKeptAs = "days";
  WIRE(seen)
};
} // namespace

// --- When ---

static constexpr int kSunday = 0, kMonday = 1;
static constexpr std::time_t kEvening = 22 * kHour; // the client closes the arena for ten minutes then

static const SystemCommon& Rules() { return SystemCommon::Instance(); }

static std::time_t LastMidnight() { return LastTimeOf(0); }
// LastTimeOf wants seconds since midnight, while the rules hold a TimeSpan.
static std::time_t Last(TimeSpan timeOfDay) { return LastTimeOf(timeOfDay.TotalSeconds()); }
static std::time_t Last(TimeSpan timeOfDay, int weekday) { return LastTimeOf(timeOfDay.TotalSeconds(), weekday); }
static std::time_t MorningOfShops() { return Last(Cfg_Data::Instance().m_hrRandomShopResetCoolDownDaily); }
// On the 15th this goes back 14 days from the last midnight, on the 1st none.
static std::time_t StartOfMonth() { return LastMidnight() - (ServerDay().day - 1) * kDay; }

// At least 1, since StartOfTrack divides by it.
static std::time_t DaysOfTrack() { return std::max(Rules().nBiWuZhiLu_Period, 1); }
// Tracks follow each other without a gap, counted in whole days from the epoch. With 7 days a
// track and day 20000, 20000 % 7 is 1, so the track began one midnight before the last one.
static std::time_t StartOfTrack() { return LastMidnight() - LastMidnight() / kDay % DaysOfTrack() * kDay; }
std::time_t EndOfArenaTrack() { return StartOfTrack() + DaysOfTrack() * kDay; }

// Every other week.
static std::time_t StartOfRealmSeason() {
  const std::time_t week = Last(Rules().m_hrMiJingResetCoolDownDaily, Rules().m_nMiJingResetCoolDownWeekly);
  // Weeks are counted from the epoch, and a season starts in an even one. In week 2857 the
  // remainder is 1 and the start lies a week back, in 2856; week 2858 starts a season itself.
  return week - week / (7 * kDay) % 2 * 7 * kDay;
}
std::time_t EndOfRealmSeason() { return StartOfRealmSeason() + 14 * kDay; }

// --- What ---

static void Forget(SamplePlayer& player, std::initializer_list<int32_t> variables) {
  // Those that stand at 0 already are left alone, so nothing is set without need.
  for (const int32_t variable : variables)
    if (TimesTaken(player, variable) != 0) player.Part<SampleVariables>().Set(player, variable, 0);
}

static void BeginDay(SamplePlayer& player) {
  player.Part<SampleCounts>().BeginAnew(player);
  Forget(player, {kSignedToday, Rules().nBiWuDaHui_TaskID, Rules().nBiWuDaHui_EnemyTaskID, Rules().nYueKaRewardTask,
                  Rules().m_nTesk_JiTan_CharVarID, Cfg_Data::Instance().m_nPaTaSaoDang_TaskID});
  RestoreEnergy(player);
}

static void BeginWeekOfPacks(SamplePlayer& player) {
  constexpr int32_t kWeekly = 1;
  // Packs with another show type keep their counts here.
  for (const CDiscount_wzPair& pack : CDiscount_wzTable::Rows())
    if (pack.m_nShowType == kWeekly) Forget(player, {pack.m_nTaskID});
}

// Functions rather than times, because the last beginning moves on with the clock and is asked for
// at each call. Rows that are due run from top to bottom: on Sunday at 22:00 the arena is settled
// before its new season begins.
static constexpr struct {
  std::time_t (*began)(); // the last time
  void (*begin)(SamplePlayer& player);
} kBeginnings[] = {
    {LastMidnight, BeginDay},
    {LastMidnight, BeginDayOfTasks},
    {LastMidnight, BeginDayOfHunt},
    {LastMidnight, BeginDayOfGifts},
    {LastMidnight, BeginDayOfMaps},
    {LastMidnight, BeginDayOfMines},
    {LastMidnight, BeginDayOfAutomaticPlay},
    {[] { return LastTimeOf(0, kMonday); }, BeginWeekOfPacks},
    {StartOfMonth, BeginMonthOfSignIn},
    {MorningOfShops, BeginDayOfRandomShop},
    {MorningOfShops, BeginDayOfRealm}, // as its page says
    {[] { return Last(Cfg_Data::Instance().m_hrRecruitHeroResetCoolDownDaily); }, BeginDayOfRecruits},
    {[] { return Last(Cfg_Data::Instance().m_hrBabelTowerResetCoolDownDaily); }, BeginDayOfTower},
    {[] { return Last(Rules().m_hrWuShiShopResetCoolDownDaily, Rules().m_nWuShiShopResetCoolDownWeekly); },
     BeginWeekOfMartialShop},
    {[] { return Last(Rules().m_hrShengWangShopResetCoolDownDaily, Rules().m_nShengWangShopResetCoolDownWeekly); },
     BeginWeekOfReputationShop},
    {[] { return Last(Rules().m_hrChallengeBoss_ResetTime, Rules().m_nChallengeBoss_Weekly); }, BeginWeekOfBoss},
    {[] { return Last(Rules().m_hrChallengeBoss_ResetTime); }, BeginDayOfBoss},
    {[] { return LastTimeOf(kEvening); }, SettleArena},
    {[] { return LastTimeOf(kEvening, kSunday); }, BeginSeasonOfArena},
    {StartOfTrack, BeginArenaTrack},
    {StartOfRealmSeason, BeginSeasonOfRealm},
    {StartOfRealmSeason, BeginSeasonOfMergeBoard},
};

void BeginWhatIsDue(SamplePlayer& player) {
  // The new time is stored before any beginning runs, and also when none is due.
  const int64_t now = ServerNow(), seen = std::exchange(player.Part<Days>().seen, now);
  if (seen == 0) return; // nothing has run out for somebody who has just begun
  // Each row runs at most once a call, however much was missed. Last seen on Friday at 23:00 and
  // back on Monday at 8:00, the player gets one BeginDay, not three, and the weekly packs too, as
  // Monday's midnight lies in between. A beginning at the very second of the last call is not
  // repeated, since the comparison is strict.
  for (const auto& [began, begin] : kBeginnings)
    if (seen < began()) begin(player);
}

} // namespace orvane
