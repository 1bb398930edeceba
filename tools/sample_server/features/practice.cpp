// A hero who practises with an elixir.
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

namespace orvane {

static constexpr int32_t kPracticeSeconds = 600, kPracticeGain = 5;

static void BeginPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Start_Practice& request) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  TESKHeroInfo* hero = HeroOf(player, request.dwOnlyHeroID);
  if (!hero) return;
  const bool begins = practice.IsIdle() && PayThing(player, request.ustItemID, 1);
  if (begins) {
    practice = {hero->nOnlyHeroID, request.ustItemID, ServerNow(), hero->nLevel, 0};
    hero->bBattle = eHS_Experience;
    SendHero(player, *hero);
    CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_LianGong);
  }
  Tell<Msg_S_C_Ack_Tesk_Start_Practice>(player, begins ? kDone : kFailed, practice);
}

static void EndPractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Result_Practice&) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  const bool ends = !practice.IsIdle() && ServerNow() >= practice.nStartTime + kPracticeSeconds;
  if (ends) practice.nSumXiuWei = kPracticeGain;
  Tell<Msg_S_C_Ack_Tesk_Result_Practice>(player, ends ? kDone : kFailed, practice);
}

static void TakePractice(SamplePlayer& player, const Msg_C_S_Req_Tesk_Take_Practice&) {
  Practice_Hero& practice = RecordOf(player).sPracticeHero;
  TESKHeroInfo* hero = practice.nSumXiuWei > 0 ? HeroOf(player, practice.nOnlyHeroID) : nullptr;
  if (hero) {
    hero->ustKungFuRepair[eProficient_QuanJiao] += kPracticeGain;
    hero->bBattle = eHS_Normal;
    practice = {};
    SendHero(player, *hero);
  }
  Tell<Msg_S_C_Ack_Tesk_Take_Practice>(player, hero ? kDone : kFailed, practice);
}

SampleFeature PracticeFeature() { return {{Answer(BeginPractice), Answer(EndPractice), Answer(TakePractice)}}; }

} // namespace orvane
