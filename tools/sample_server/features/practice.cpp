// A hero who practises with an elixir.
#include "game/features/home/practice/practice.h"
#include "game/data/cfg_data.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kWrongElixir = 3, kDoneForToday = 7, kPractises = 8, kNotTaken = 9, kNoElixir = 11;

static bool IsOver(const Practice_Hero& practice) {
  return !practice.IsIdle() && ServerNow() >= practice.nStartTime + Cfg_Data::Instance().GetHeroPracticeTime();
}

static Practice_Hero_Log& LogOfToday(SamplePlayer& player) {
  Practice_Hero_Log& log = RecordOf(player).sPracticeHeroLog;
  if (log.nLastResetTime < LastTimeOf(0)) log = {.nLastResetTime = ServerNow()};
  return log;
}

static int32_t ReasonAgainst(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Practice& request) {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const Practice_Hero& practice = RecordOf(player).sPracticeHero;
  if (!practice.IsIdle()) return IsOver(practice) ? kNotTaken : kPractises;
  if (LogOfToday(player).GetCount(request.dwOnlyHeroID) >= settings.m_nPractice_MaxNum) return kDoneForToday;
  if (std::ranges::count(settings.m_lstPractice_UseItem, request.ustItemID) == 0) return kWrongElixir;
  return PayThing(player, request.ustItemID, settings.m_nPractice_CostItemNum) ? kDone : kNoElixir;
}

static void BeginPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Practice& request) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  const TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  if (!hero) return;
  const int32_t reason = ReasonAgainst(player, request);
  if (reason == kDone) {
    practice = {hero->nOnlyHeroID, request.ustItemID, ServerNow(), hero->nLevel, hero->SumXiuWeiValue()};
    Practice_Hero_Log& log = LogOfToday(player);
    auto entry = std::ranges::find(log.stPracticeLog, hero->nOnlyHeroID, &Practice_Hero_Log::Practice_Log::nOnlyHeroID);
    if (entry == log.stPracticeLog.end())
      entry = std::ranges::find(log.stPracticeLog, 0, &Practice_Hero_Log::Practice_Log::nOnlyHeroID);
    if (entry != log.stPracticeLog.end()) *entry = {hero->nOnlyHeroID, static_cast<uint16_t>(entry->ustCount + 1)};
    Tell<Msg_S_C_Ack_Tesk_Practice_Log>(player, log);
    CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_LianGong);
  }
  Tell<Msg_S_C_Ack_Tesk_Start_Practice>(player, reason, practice);
}

static void EndPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Practice&) {
  const Practice_Hero& practice = RecordOf(player).sPracticeHero;
  Tell<Msg_S_C_Ack_Tesk_Result_Practice>(player, IsOver(practice) ? kDone : kFailed, practice);
}

// Also without that request: he may have finished while the player was away.
static void TakePractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Practice&) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  const bool isOver = IsOver(practice);
  if (isOver) {
    TESKHeroInfo* hero = HeroOf(player, practice.nOnlyHeroID);
    if (!hero) return;
    const auto gain = PracticeGainOf(practice.nStartLevel, practice.nSumXiuWei, practice.ustItemID);
    practice = {};
    TeachHero(player, *hero, gain ? gain->Total() : 0);
  }
  Tell<Msg_S_C_Ack_Tesk_Take_Practice>(player, isOver ? kDone : kFailed, practice);
}

SampleFeature PracticeFeature() { return {{Answer(BeginPractice), Answer(EndPractice), Answer(TakePractice)}}; }

} // namespace orvane
