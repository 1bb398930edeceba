// Treasure hunt, daily tasks, sign-in calendar, growth fund and gifts.
#include "game/tables/daily_tables.h"
#include "game/tables/event_tables.h"
#include "game/tables/recharge_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "platform/clock.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <ctime>

namespace orvane {

// The treasure hunt

static STesk_XunBao& HuntOf(SamplePlayer& player) { return RecordOf(player).m_sTeskXunBao; }

static void TellHunt(SamplePlayer& player) { Tell<Msg_S_C_Tell_Tesk_XunBao_Info>(player, HuntOf(player)); }

static void BeginHunt(SamplePlayer& player) {
  STesk_XunBao& hunt = HuntOf(player);
  const uint16_t today = hunt.ustTodayXBCount;
  const uint8_t map = hunt.byCurXBID == 1 ? 2 : 1;
  hunt = {};
  hunt.byCurXBID = map;
  hunt.ustTodayXBCount = today;
  hunt.lnStartTime = ServerNow();
}

static bool PayDig(SamplePlayer& player, int digOfToday) {
  if (digOfToday < 2) return true;
  if (digOfToday < 4) return PayMoney(player, 5000);
  return PaySilver(player, digOfToday < 8 ? 20 : 50);
}

// A prize of this map; the common ones come more often.
static const CXunBao_Ku_wzPair* FindTreasure(int map) {
  const auto prizes = CXunBao_Ku_wzTable::GetKuList(map);
  int all = 0;
  for (const auto* prize : prizes) all += prize->m_nHowMany;
  int drawn = Random::Range(0, all);
  for (const auto* prize : prizes)
    if ((drawn -= prize->m_nHowMany) < 0) return prize;
  return nullptr;
}

static void Dig(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Push& request) {
  STesk_XunBao& hunt = HuntOf(player);
  const CXunBao_Ku_wzPair* prize = FindTreasure(hunt.byCurXBID);
  if (!prize || request.byGridIdx >= hunt.usrXBKu.size() || hunt.usrXBKu[request.byGridIdx] != 0)
    return player.Refuse("there is nothing to dig for");
  if (!PayDig(player, hunt.ustTodayXBCount + 1)) return player.Refuse("he cannot pay for it");
  hunt.usrXBKu[request.byGridIdx] = static_cast<uint16_t>(prize->m_nKUID);
  hunt.usrXBTuStatus[request.byGridIdx] = 1;
  hunt.byXBCount++;
  hunt.ustTodayXBCount++;
  Tell<Msg_S_C_Ack_Tesk_XunBao_Push>(player, request.byGridIdx, prize->m_nKUID, hunt.byXBCount, hunt.ustTodayXBCount);
  GiveThing(player, prize->KuItemID, prize->KuItemCount);
}

static void ChangeMap(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Refresh&) {
  constexpr uint32_t kPrice = 50;
  if (!PaySilver(player, kPrice)) return player.Refuse("he cannot pay for another map");
  BeginHunt(player);
  TellHunt(player);
}

static void ShowHunt(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Get&) {
  if (HuntOf(player).byCurXBID == 0) BeginHunt(player);
  TellHunt(player);
}

static void OpenHuntChest(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get& request) {
  STesk_XunBao& hunt = HuntOf(player);
  const CXunBao_Tu_wzPair* map = CXunBao_Tu_wzTable::GetXunBao_Tu_wzPair(hunt.byCurXBID);
  const uint8_t chest = request.byBaoXiangIdx; // named by the digs that open it
  if (!map || (chest != 30 && chest != 60 && chest != 90) || hunt.byXBCount < chest || hunt.byClaimBaoXiang >= chest)
    return player.Refuse("that chest is closed");
  hunt.byClaimBaoXiang = chest;
  Tell<Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get>(player, 0, chest);
  GiveThings(player, chest == 30 ? map->m_strBaoXiang30 : chest == 60 ? map->m_strBaoXiang60 : map->m_strBaoXiang90);
}

// Daily tasks. The first element is none: it says which chests were claimed.

static SAchievement& TasksOf(SamplePlayer& player) { return player.character.otherdataclient_5.sAchievementData; }

static void ShowTasks(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_Get&) {
  SAchievement& tasks = TasksOf(player);
  for (const CDailyTasks_wzPair& row : CDailyTasks_wzTable::Rows()) { // all but the last one are done
    const bool done = row.m_nDTID < static_cast<int32_t>(CDailyTasks_wzTable::Rows().size());
    SAchElement task = tasks.AchArray.Get(row.m_nDTID);
    task.iID = row.m_nDTID;
    task.ucSuc = static_cast<int8_t>(done ? row.m_nNeedCount : row.m_nNeedCount / 2);
    tasks.AchArray.Set(row.m_nDTID, task);
  }
  Tell<Msg_S_C_Tell_Tesk_Daily_Tasks_Get>(player, tasks);
}

static void RewardTask(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_Claim& request) {
  SAchievement& tasks = TasksOf(player);
  const CDailyTasks_wzPair* row = CDailyTasks_wzTable::GetDailyTasks_wzPair(request.ustDTID);
  SAchElement task = tasks.AchArray.Get(request.ustDTID);
  if (!row || task.ucSuc < row->m_nNeedCount || task.ucReWardSuc != 0) return player.Refuse("that task is not done");
  task.ucReWardSuc = 1;
  tasks.AchArray.Set(request.ustDTID, task);
  tasks.iCurGameScore += row->m_nRewardValue;
  Tell<Msg_S_C_Ack_Tesk_Daily_Tasks_Claim>(player, request.ustDTID, 0);
  Tell<Msg_S_C_Tell_Tesk_Daily_Tasks_Single>(player, tasks.iCurGameScore, tasks.AchArray[0], task);
}

static void OpenTaskChest(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang& request) {
  SAchievement& tasks = TasksOf(player);
  const auto* chest = CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(request.ustBaoXiangIdx);
  if (!chest || tasks.iCurGameScore < chest->m_nNeedActiveValue || tasks.AchArray[0].iID >= chest->m_nNeedActiveValue)
    return player.Refuse("that chest is closed");
  tasks.AchArray[0].iID = request.ustBaoXiangIdx;
  Tell<Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang>(player, request.ustBaoXiangIdx, 0);
  GiveThings(player, chest->m_strRewardItems);
}

// The calendar: the reward of a day belongs to the sign-in of that number in its month.

static constexpr int32_t kSignedToday = 2000; // a variable: the day of the last sign-in

static void SignOnce(SamplePlayer& player) {
  STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  const LocalDate today = ServerDay();
  calendar.SignDay(today);
  const auto* reward = CMonthlyCalendarSign_wzTable::GetDay(static_cast<uint8_t>(today.month),
                                                            static_cast<uint8_t>(calendar.GetCurrentSignDay(today)));
  if (reward) GiveThings(player, reward->m_strGiveItem);
}

static void ShowCalendar(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_Get&) {
  Tell<Msg_S_C_Tell_Tesk_Monthly_Calendar_Get>(player, RecordOf(player).m_sTeskMonthlyCalendar);
}

static void Sign(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_Sign&) {
  SampleVariables& variables = player.Part<SampleVariables>();
  const int32_t day = ServerDay().day;
  if (variables.values[kSignedToday] == day) return player.Refuse("he has signed in today");
  SignOnce(player);
  Tell<Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign>(player, 0, day);
  variables.Set(player, kSignedToday, day);
}

static void SignMissedDays(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign&) {
  constexpr int kPrice = 100;
  const STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  const bool signedToday = player.Part<SampleVariables>().values[kSignedToday] == ServerDay().day;
  const int missed = calendar.GetNoSignDays(ServerDay()) - (signedToday ? 0 : 1);
  const bool paid = missed > 0 && PaySilver(player, static_cast<uint32_t>(missed * kPrice));
  for (int i = 0; i < missed && paid; i++) SignOnce(player);
  Tell<Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign>(player, paid ? 0 : 1);
  ShowCalendar(player, {});
}

// Gifts

static void PayFund(SamplePlayer& player, const Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim& request) {
  const auto* row = CChengZhangJiJin_wzTable::GetChengZhangJiJin_wzPair(request.ustCZID);
  SampleVariables& variables = player.Part<SampleVariables>();
  const bool earned = row && player.character.baseinfo.liveinfo.ustLevel >= row->m_nMainLevel &&
                      variables.values[static_cast<int16_t>(row->m_nCharVarID)] == 0;
  Tell<Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim>(player, request.ustCZID, earned ? 0 : 1);
  if (!earned) return;
  GiveSilver(player, row->m_nGiveYuanBao);
  variables.Set(player, row->m_nCharVarID, 1);
}

static void CreateGift(SamplePlayer& player, const Msg_C_S_DyCreateGift& request) {
  Tell<Msg_S_C_Ack_DyCreateGift>(player, request.bShortcut, 0);
}

static void GiveGift(SamplePlayer& player, const Msg_C_S_DyGetReward& request) {
  GiveThings(player, "107*100|5701*2");
  Tell<Msg_S_C_Ack_DyGetReward>(player, request.bShortcut, 0);
}

SampleFeature WelfareFeature() {
  return {{
      Answer(Dig),
      Answer(ChangeMap),
      Answer(ShowHunt),
      Answer(OpenHuntChest),
      Answer(ShowTasks),
      Answer(RewardTask),
      Answer(OpenTaskChest),
      Answer(ShowCalendar),
      Answer(Sign),
      Answer(SignMissedDays),
      Answer(PayFund),
      Answer(CreateGift),
      Answer(GiveGift),
  }};
}

} // namespace orvane
