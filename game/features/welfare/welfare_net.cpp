// Treasure hunt, daily tasks, sign-in calendar and gifts.
#include "game/features/welfare/welfare_net.h"

#include "game/data/server_time.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/welfare/platform_gifts.h"
#include "game/features/welfare/vip_data.h"
#include "game/features/welfare/welfare_window.h"
#include "game/tables/daily_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_replies.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

void WZ_Net::Send_C_S_Tesk_XunBao_BaoXiang_Get(int32_t byBaoXiangIdx) {
  if (CItemBag2::GetInstance().GetNullItemCount() > 0)
    SendValues<Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get>(byBaoXiangIdx);
  else
    Say(UICommon::GetString(eEnumType_AckFetchItem4));
}

// Replies

static void InstallTreasureHuntReplies() {
  using Push = Msg_S_C_Ack_Tesk_XunBao_Push;
  OnReply<Push>({.take = [](const Push& msg) {
    HeroFeatures* features = FeaturesOfHero();
    if (!features) return;
    STesk_XunBao& hunt = features->m_sTeskXunBao;
    hunt.byXBCount = msg.byXBCount;
    hunt.ustTodayXBCount = msg.usTodayXBCount;
    hunt.usrXBKu.Set(msg.byGridIdx, msg.ustKuID);
  }});
  using Info = Msg_S_C_Tell_Tesk_XunBao_Info;
  OnReply<Info>({.take = Take(&Info::sXunBao, &HeroFeatures::m_sTeskXunBao)});
  using Chest = Msg_S_C_Tell_Tesk_XunBao_BaoXiang_Get;
  OnReply<Chest>({.code = &Chest::byResult,
                  .take =
                      [](const Chest& msg) {
                        if (HeroFeatures* features = FeaturesOfHero())
                          features->m_sTeskXunBao.byClaimBaoXiang = msg.byBaoXiangIdx;
                      },
                  .redraw = Redraw::Always});
}

static void RefreshWelfare(WZ_FuliLogic::emFuliPage page) { TellWindow(&WZ_FuliLogic::RefreshIf, page); }

static SAchievement* DailyTasksOfHero() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? &hero->m_welfare.GetDailyTasks() : nullptr;
}

static void TakeDailyTask(const Msg_S_C_Tell_Tesk_Daily_Tasks_Single& msg) {
  SAchievement* tasks = DailyTasksOfHero();
  if (!tasks || !WelfareRecords::IsLegalDailyTaskID(msg.sTask.iID)) return;
  tasks->iCurGameScore = msg.iCurGameScore;
  tasks->AchArray.Set(0, msg.sGlobal);
  tasks->AchArray.Set(msg.sTask.iID, msg.sTask);
  RefreshWelfare(WZ_FuliLogic::emRiChange);
}

static void InstallDailyTaskReplies() {
  OnMessage<Msg_S_C_Tell_Tesk_Daily_Tasks_Single>(TakeDailyTask);
  OnMessage<Msg_S_C_Tell_Tesk_Daily_Tasks_Get>([](const auto& msg) {
    if (SAchievement* tasks = DailyTasksOfHero()) *tasks = msg.sDailyTasks;
    RefreshWelfare(WZ_FuliLogic::emRiChange);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Daily_Tasks_Claim>([](const auto& msg) {
    const CDailyTasks_wzPair* row =
        msg.byResult == 0 ? CDailyTasks_wzTable::GetDailyTasks_wzPair(msg.ustDTID) : nullptr;
    if (row) Say(UICommon::GetString(eEnumType_WZ_DailyTasks_ActiveValueAdd, row->m_nRewardValue));
  });
  OnMessage<Msg_S_C_Ack_Tesk_Daily_Tasks_ClaimBaoXiang>([](const auto& msg) {
    SAchievement* tasks = DailyTasksOfHero();
    if (msg.byResult != 0 || !tasks) return;
    tasks->AchArray[0].iID = msg.ustBaoXiangIdx; // the first element is none: it says which chests were claimed
    RefreshWelfare(WZ_FuliLogic::emRiChange);
  });
}

static void InstallCalendarReplies() {
  using Calendar = Msg_S_C_Tell_Tesk_Monthly_Calendar_Get;
  OnReply<Calendar>({.take = Take(&Calendar::sMonthlyCalendar, &HeroFeatures::m_sTeskMonthlyCalendar),
                     .tell = [] { RefreshWelfare(WZ_FuliLogic::emQianDan); },
                     .redraw = Redraw::Never});
  OnMessage<Msg_S_C_Ack_Tesk_Monthly_Calendar_Sign>([](const auto& msg) {
    HeroFeatures* features = FeaturesOfHero();
    if (msg.byResult != 0 || !features) return;
    features->m_sTeskMonthlyCalendar.SignDay(CServerTime::Instance().GetServerTime().Parts());
    RefreshWelfare(WZ_FuliLogic::emQianDan);
  });
  OnMessage<Msg_S_C_Ack_Tesk_Monthly_Calendar_ReSign>([](const auto&) {}); // the calendar comes by itself
  OnMessage<Msg_S_C_Ack_Tesk_ChengZhang_JiJin_Claim>([](const auto&) {});
}

static void InstallGiftReplies() {
  using Create = Msg_S_C_Ack_DyCreateGift;
  OnReply<Create>({.code = &Create::byResult,
                   .then = [](const Create& msg) { TellWindow(&DyRuKouLogic::ShowGift, msg.bShortcut); },
                   .refusals = {{2, 3, eEnumType_DyGetReward_Tips4}},
                   .redraw = Redraw::Always});
  using Claim = Msg_S_C_Ack_DyGetReward;
  OnReply<Claim>({.code = &Claim::byResult,
                  .then =
                      [](const Claim& msg) {
                        if (!msg.bShortcut) return TellWindow(&DyRuKouLogic::ShowGift, false);
                        TellWindow(&DyRuKouLogic::Close);
                      },
                  .refusals = {{2, 2, eEnumType_FilledItem}, {3, 5, eEnumType_DyGetReward_Tips1}},
                  .redraw = Redraw::Always});
}

void InstallWelfareReplies() {
  InstallVipReplies();
  InstallTreasureHuntReplies();
  InstallDailyTaskReplies();
  InstallCalendarReplies();
  InstallGiftReplies();
}

} // namespace orvane
