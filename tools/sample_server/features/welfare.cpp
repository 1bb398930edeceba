// Treasure hunt, daily tasks, sign-in calendar, growth fund and gifts.
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/tables/daily_tables.h"
#include "game/tables/event_tables.h"
#include "game/tables/recharge_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "platform/clock.h"
#include "platform/random.h"
#include "tools/sample_server/daily_tasks.h"
#include "tools/sample_server/days.h"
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
  const CXunbao_DigCfg* price = Cfg_Data::Instance().GetTeskXunBaoDigCfg(static_cast<uint16_t>(digOfToday));
  return price && player.character.baseinfo.liveinfo.dwMoney >= price->ustYinLiang &&
         PaySilver(player, price->ustYuanBao) && PayMoney(player, price->ustYinLiang);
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

// Who presses twice, or has spent his silver meanwhile, is shown how the map stands.
static void Dig(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Push& request) {
  STesk_XunBao& hunt = HuntOf(player);
  const CXunBao_Ku_wzPair* prize = FindTreasure(hunt.byCurXBID);
  if (!prize || request.byGridIdx >= hunt.usrXBKu.size()) return player.Refuse("there is nothing to dig for");
  if (hunt.usrXBKu[request.byGridIdx] != 0 || !PayDig(player, hunt.ustTodayXBCount + 1)) return TellHunt(player);
  hunt.usrXBKu[request.byGridIdx] = static_cast<uint16_t>(prize->m_nKUID);
  hunt.usrXBTuStatus[request.byGridIdx] = 1;
  hunt.byXBCount++;
  hunt.ustTodayXBCount++;
  GiveThing(player, prize->KuItemID, prize->KuItemCount);
  Tell<Msg_S_C_Ack_Tesk_XunBao_Push>(player, request.byGridIdx, prize->m_nKUID, hunt.byXBCount, hunt.ustTodayXBCount);
  CountDailyTask(player, eDailyTasks_wz_TaskType::eTaskType_XunBao);
}

static void ChangeMap(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Refresh&) {
  if (PaySilver(player, Cfg_Data::Instance().m_ustTesk_XunBao_ResetYuanBao)) BeginHunt(player);
  TellHunt(player);
}

static void ShowHunt(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_Get&) {
  if (HuntOf(player).byCurXBID == 0 || ServerNow() >= HuntOf(player).lnStartTime + kDay) BeginHunt(player);
  TellHunt(player);
}

// Named by the digs that open it. The lesser ones count as claimed with it, so it brings what they hold, too.
static void OpenHuntChest(SamplePlayer& player, const Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get& request) {
  STesk_XunBao& hunt = HuntOf(player);
  const CXunBao_Tu_wzPair* map = CXunBao_Tu_wzTable::GetXunBao_Tu_wzPair(hunt.byCurXBID);
  const uint8_t chest = request.byBaoXiangIdx;
  const std::pair<uint8_t, std::string CXunBao_Tu_wzPair::*> chests[] = {{30, &CXunBao_Tu_wzPair::m_strBaoXiang30},
                                                                         {60, &CXunBao_Tu_wzPair::m_strBaoXiang60},
                                                                         {90, &CXunBao_Tu_wzPair::m_strBaoXiang90}};
  if (!map || hunt.byXBCount < chest) return TellHunt(player); // he looked at yesterday's map
  const uint8_t claimed = hunt.byClaimBaoXiang;
  for (const auto& [digs, things] : chests)
    if (digs > claimed && digs <= chest) GiveThings(player, map->*things);
  hunt.byClaimBaoXiang = std::max(claimed, chest);
  Tell<Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get>(player, int{claimed >= chest}, chest);
}

void BeginDayOfHunt(SamplePlayer& player) {
  HuntOf(player).ustTodayXBCount = 0;
  TellHunt(player);
}

// Daily tasks. The first element is none: it says which chests were claimed.

static SAchievement& TasksOf(SamplePlayer& player) { return player.character.otherdataclient_5.sAchievementData; }

// Those that take a walk or a fight are done already; the others wait for the player.
static void BeginTasks(SamplePlayer& player) {
  using enum eDailyTasks_wz_TaskType;
  SAchievement& tasks = TasksOf(player);
  for (const CDailyTasks_wzPair& row : CDailyTasks_wzTable::Rows()) {
    SAchElement task = tasks.AchArray.Get(row.m_nDTID);
    if (task.iID == row.m_nDTID) continue;
    const auto type = row.TaskType();
    const bool isDone = type == eTaskType_CaiJi || type == eTaskType_QieCuo || type == eTaskType_TanSuo;
    task.iID = row.m_nDTID;
    task.ucSuc = static_cast<int8_t>(isDone ? row.m_nNeedCount : 0);
    tasks.AchArray.Set(row.m_nDTID, task);
  }
}

static void ShowTasks(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_Get& = {}) {
  BeginTasks(player);
  Tell<Msg_S_C_Tell_Tesk_Daily_Tasks_Get>(player, TasksOf(player));
}

void BeginDayOfTasks(SamplePlayer& player) {
  SAchievement& tasks = TasksOf(player);
  tasks = {};
  for (const CDailyTasks_wzPair& row : CDailyTasks_wzTable::Rows())
    tasks.AchArray.Set(row.m_nDTID, {.iID = row.m_nDTID});
  ShowTasks(player);
}

static void TellTask(SamplePlayer& player, const SAchElement& task) {
  SAchievement& tasks = TasksOf(player);
  tasks.AchArray.Set(task.iID, task);
  Tell<Msg_S_C_Tell_Tesk_Daily_Tasks_Single>(player, tasks.iCurGameScore, tasks.AchArray[0], task);
}

void CountDailyTask(SamplePlayer& player, eDailyTasks_wz_TaskType done) {
  for (const CDailyTasks_wzPair& row : CDailyTasks_wzTable::Rows()) {
    SAchElement task = TasksOf(player).AchArray.Get(row.m_nDTID);
    if (row.TaskType() != done || task.iID != row.m_nDTID || task.ucSuc >= row.m_nNeedCount) continue;
    task.ucSuc++;
    TellTask(player, task);
  }
}

static void RewardTask(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_Claim& request) {
  const CDailyTasks_wzPair* row = CDailyTasks_wzTable::GetDailyTasks_wzPair(request.ustDTID);
  SAchElement task = TasksOf(player).AchArray.Get(request.ustDTID);
  if (!row || task.ucSuc < row->m_nNeedCount) return ShowTasks(player); // it was done yesterday
  const bool wasClaimed = std::exchange(task.ucReWardSuc, int8_t{1}) != 0;
  Tell<Msg_S_C_Ack_Tesk_Daily_Tasks_Claim>(player, request.ustDTID, int{wasClaimed});
  if (wasClaimed) return;
  TasksOf(player).iCurGameScore += row->m_nRewardValue;
  TellTask(player, task);
}

// As with the treasure map, it brings what the lesser ones hold, too.
static void OpenTaskChest(SamplePlayer& player, const Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang& request) {
  SAchievement& tasks = TasksOf(player);
  const int32_t chest = request.ustBaoXiangIdx, claimed = tasks.AchArray[0].iID;
  if (!CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(chest) || tasks.iCurGameScore < chest)
    return ShowTasks(player);
  for (const CDailyTasks_BaoXiang_wzPair& row : CDailyTasks_BaoXiang_wzTable::Rows())
    if (row.m_nNeedActiveValue > claimed && row.m_nNeedActiveValue <= chest) GiveThings(player, row.m_strRewardItems);
  tasks.AchArray[0].iID = std::max(claimed, chest);
  Tell<Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang>(player, chest, int{claimed >= chest});
}

// The calendar: the reward of a day belongs to the sign-in of that number in its month.

static void SignOnce(SamplePlayer& player) {
  STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  const LocalDate today = ServerDay();
  calendar.SignDay(today);
  const auto* reward = CMonthlyCalendarSign_wzTable::GetDay(static_cast<uint8_t>(today.month),
                                                            static_cast<uint8_t>(calendar.GetCurrentSignDay(today)));
  if (reward) GiveThings(player, reward->m_strGiveItem);
}

static void ShowCalendar(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_Get& = {}) {
  Tell<Msg_S_C_Tell_Tesk_Monthly_Calendar_Get>(player, RecordOf(player).m_sTeskMonthlyCalendar);
}

// What was signed in this month of another year belongs to the month before.
void BeginMonthOfSignIn(SamplePlayer& player) {
  STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  calendar.byEveryDays.fill(static_cast<uint8_t>((ServerDay().month + 10) % 12 + 1));
  ShowCalendar(player);
}

static void Sign(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_Sign&) {
  SampleVariables& variables = player.Part<SampleVariables>();
  const int32_t day = ServerDay().day;
  const bool wasSigned = variables.values[kSignedToday] == day;
  if (!wasSigned) {
    variables.Set(player, kSignedToday, day);
    SignOnce(player);
  }
  Tell<Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign>(player, int{wasSigned}, day);
}

static void SignMissedDays(SamplePlayer& player, const Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign&) {
  const uint32_t price = Cfg_Data::Instance().m_unTesk_MonthlyCalendarSign;
  const STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  const bool signedToday = player.Part<SampleVariables>().values[kSignedToday] == ServerDay().day;
  const int missed = calendar.GetNoSignDays(ServerDay()) - (signedToday ? 0 : 1);
  const bool paid = missed > 0 && PaySilver(player, static_cast<uint32_t>(missed) * price);
  for (int i = 0; i < missed && paid; i++) SignOnce(player);
  Tell<Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign>(player, paid ? 0 : 1);
  ShowCalendar(player);
}

// Gifts

static void PayFund(SamplePlayer& player, const Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim& request) {
  const auto* row = CChengZhangJiJin_wzTable::GetChengZhangJiJin_wzPair(request.ustCZID);
  SampleVariables& variables = player.Part<SampleVariables>();
  const bool earned = row && player.character.baseinfo.liveinfo.ustLevel >= row->m_nMainLevel &&
                      variables.values[static_cast<int16_t>(row->m_nCharVarID)] == 0;
  if (earned) {
    GiveSilver(player, row->m_nGiveYuanBao);
    variables.Set(player, row->m_nCharVarID, 1);
  }
  Tell<Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim>(player, request.ustCZID, int{!earned});
}

enum GiftState : int8_t { GiftOpen, GiftEarned, GiftTaken };

static int32_t GiftOf(bool isShortcut) {
  const SystemCommon& settings = SystemCommon::Instance();
  return isShortcut ? settings.m_nShortcutTaskID : settings.m_nEntranceTaskID;
}

static void CreateGift(SamplePlayer& player, const Msg_C_S_DyCreateGift& request) {
  const int32_t gift = GiftOf(request.bShortcut);
  if (TimesTaken(player, gift) == GiftOpen) player.Part<SampleVariables>().Set(player, gift, GiftEarned);
  Tell<Msg_S_C_Ack_DyCreateGift>(player, request.bShortcut, 0);
}

static void GiveGift(SamplePlayer& player, const Msg_C_S_DyGetReward& request) {
  using Reply = Msg_S_C_Ack_DyGetReward;
  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t gift = GiftOf(request.bShortcut), state = TimesTaken(player, gift);
  const int32_t missing = request.bShortcut ? Reply::emErr_NoSortcut : Reply::emErr_NoEntrance;
  if (state != GiftEarned)
    return Tell<Reply>(player, request.bShortcut, state == GiftOpen ? missing : int32_t{Reply::emErr_ResetItem});
  player.Part<SampleVariables>().Set(player, gift, GiftTaken);
  for (const auto& [id, count] : request.bShortcut ? settings.m_mapShortcutReward : settings.m_mapEntranceReward)
    GiveThing(player, id, count);
  Tell<Reply>(player, request.bShortcut, 0);
}

// The shortcut is made once; whoever comes by the side entrance is rewarded each day.
void BeginDayOfGifts(SamplePlayer& player) {
  const int32_t gift = GiftOf(false);
  if (TimesTaken(player, gift) == GiftTaken) player.Part<SampleVariables>().Set(player, gift, GiftEarned);
}

// He has been here this month, but has missed a few days.
static void OpenWelfare(SamplePlayer& player) {
  constexpr int32_t kMissed = 3;
  STesk_MonthlyCalendar& calendar = RecordOf(player).m_sTeskMonthlyCalendar;
  const LocalDate today = ServerDay();
  if (calendar.byEveryDays[0] == 0)
    for (int32_t day = 1; day < today.day - kMissed; day++) calendar.SignDay(today);
  ShowCalendar(player);
  ShowTasks(player);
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
          },
          OpenWelfare};
}

} // namespace orvane
