// Which days are signed, and signing: for today, and for all that were missed.
#include "game/features/welfare/sign_in.h"

#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/table_common.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/tables/event_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

namespace {

struct Month {
  LocalDate today;
  int32_t days = 0, signedDays = 0, late = 0; // late: that can be made up for
  bool isTodaySigned = true;

  bool CanSign() const { return !isTodaySigned && signedDays < days && signedDays < today.day; }
  bool CanSign(int32_t day) const { return CanSign() && day == signedDays + 1; }
  int64_t Price() const { return int64_t{late} * Cfg_Data::Instance().m_unTesk_MonthlyCalendarSign; }
};

} // namespace

static Month ThisMonth() {
  const DateTime now = CServerTime::Instance().GetServerTime();
  Month month{.today = now.Parts(), .days = now.DaysInMonth()};
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return month;
  const STesk_MonthlyCalendar& calendar = hero->m_values.Features().m_sTeskMonthlyCalendar;
  month.signedDays = calendar.GetCurrentSignDay(month.today);
  month.isTodaySigned = hero->m_welfare.Tesk_MonthlyCalendar_TodayHasSign();
  month.late = std::max(calendar.GetNoSignDays(month.today) - (month.isTodaySigned ? 0 : 1), 0);
  return month;
}

static const CMonthlyCalendarSign_wzPair* RewardOf(int32_t month, int32_t day) {
  return CMonthlyCalendarSign_wzTable::GetDay(static_cast<uint8_t>(month), static_cast<uint8_t>(day));
}

static void SignOrTell(const QD_ItemCtrl& cell) {
  if (ThisMonth().CanSign(cell.Day)) return void(SendValues<Msg_C_S_Req_Tesk_Monthly_Calendar_Sign>());
  if (const auto* reward = RewardOf(cell.Month, cell.Day)) ShowItemInfo({.itemId = reward->ustItemIDs[0]});
}

static void MakeUpForMissedDays() {
  const Month month = ThisMonth();
  if (month.late < 1) return;
  if (HeldSilver() < month.Price()) return SayNotSilver();
  AskWhether(UICommon::GetString(eEnumType_WZ_MonthlyCalendarSign_BuQian, month.Price(), month.late),
             [agreed = month.late] {
               if (ThisMonth().late != agreed) return MakeUpForMissedDays(); // a new day has begun meanwhile
               SendValues<Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign>();
             });
}

void SignInPage::InitData() {
  Button_QD_BuQian.OnClick(MakeUpForMissedDays);
  QD_Grid.OnCreate([](QD_ItemCtrl& cell) { cell.OnClick([&cell] { SignOrTell(cell); }); });
}

static void ShowDay(QD_ItemCtrl& cell, const Month& month, int32_t day) {
  cell.Month = month.today.month;
  cell.Day = day;
  if (const auto* reward = RewardOf(cell.Month, day))
    UICommon::SetItemBaseIcon(cell.Item, reward->ustItemIDs[0],
                              {.nCount = reward->ustItemCounts[0], .bIsShowCount = true, .eMeetColor = eType_MeetSet1});
  else
    UICommon::ClearItemIcon(cell.Item, true, false);
  cell.Label_Days->SetText(UICommon::GetString(eEnumType_Register_Day, day));
  cell.Sprite_HasSing.SetActive(day <= month.signedDays);
  cell.Button_Get.SetActive(month.CanSign(day));
}

void SignInPage::Refresh() {
  const Month month = ThisMonth();
  const auto days = [](int32_t count) { return UICommon::GetString(eEnumType_WZ_MonthlyCalendarSign_Days, count); };
  Label_MonthTitle->SetText(
      UICommon::GetString(eEnumType_WZ_MonthlyCalendarSign_Title, ConvertChineseNumString(month.today.month)));
  Label_QD_NowDays->SetText(days(month.today.day));
  Label_QD_DayCount->SetText(days(month.signedDays));
  Label_QD_BuQianDayCount->SetText(days(month.late));
  Label_QD_BuQianXiaohao->SetText(std::to_string(month.Price()));
  Button_QD_BuQian->SetEnabled(month.late > 0);
  QD_Grid.Fill(static_cast<size_t>(month.days),
               [&](QD_ItemCtrl& cell, size_t i) { ShowDay(cell, month, static_cast<int32_t>(i) + 1); });
}

bool SignInPage::HasAlert() { return ThisMonth().CanSign(); }

} // namespace orvane
