// Cards, sign-in and VIP tiers, by the server's clock.
#include "game/world/welfare_records.h"

#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/tables/client_texts.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/message_tips.h"

namespace orvane {

WelfareRecords::CardSlots WelfareRecords::SlotsOf(int32_t card) {
  if (card == emVq_MonthlyCard_1) return {eType_LastSaveTime_SoulAthletics, eType_LastSaveTime_UseMoneyTree};
  if (card == emVq_MonthlyCard_2) return {eType_LastSaveTime_FristJoinTheActivity_91, eType_LastSaveTime_RecallFri1};
  return {};
}

int64_t WelfareRecords::Vq_GetMonthlyCardActivationTime(int32_t emMCard) const { return GetTime(SlotsOf(emMCard).end); }
void WelfareRecords::Vq_SetMonthlyCardActivationTime(int32_t emMCard, int64_t lnTime) {
  SetTime(SlotsOf(emMCard).end, lnTime);
}
int64_t WelfareRecords::Vq_GetMonthlyCardLastReceiveTime(int32_t emMCard) const {
  return GetTime(SlotsOf(emMCard).claim);
}
void WelfareRecords::Vq_SetMonthlyCardLastReceiveTime(int32_t emMCard, int64_t lnTime) {
  SetTime(SlotsOf(emMCard).claim, lnTime);
}

bool WelfareRecords::Vq_IsMonthlyCard(int32_t emMCard) const {
  const int64_t end = Vq_GetMonthlyCardActivationTime(emMCard);
  return end > 0 && CServerTime::Instance().GetNowTime() <= end;
}

int32_t WelfareRecords::Vq_GetMonthlyCardRemainingDays(int32_t emMCard) const {
  const CServerTime& clock = CServerTime::Instance();
  const TimeSpan left = clock.secondToDataTime(Vq_GetMonthlyCardActivationTime(emMCard)) - clock.GetServerTime();
  return left.Ticks < 0 ? 0 : static_cast<int32_t>(left.Ticks / TimeSpan::FromDays(1).Ticks);
}

bool WelfareRecords::Vq_ReceivedGiveBySameDay(int32_t emMCard) const {
  const CServerTime& clock = CServerTime::Instance();
  return clock.secondToDataTime(Vq_GetMonthlyCardLastReceiveTime(emMCard)).Date() == clock.GetServerTime().Date();
}

bool WelfareRecords::IsDisgustingPlayer() const {
  const int64_t until = GetTime(eType_LastSaveTime_Raffle_Hero3);
  const int64_t left = until - CServerTime::Instance().GetNowTime();
  if (until == 0 || left < 1) return false;
  MessageTipsLogic::Toast(
      FormatText(CString_clientTable::GetString(eEnumType_WZ_DisgustingPlayer), {left / 60, left % 60}));
  return true;
}

int32_t WelfareRecords::GetSigIn_CurMonth() const {
  const uint32_t days = static_cast<uint32_t>(m_values.m_charinfo.otherdataclient_5.sSingIn.m_MonthFlag);
  const int32_t last = CServerTime::Instance().GetServerTime().DaysInMonth();
  int32_t signedIn = 0;
  for (int32_t day = 0; day <= last && day < 32; day++) signedIn += days >> day & 1;
  return signedIn;
}

int32_t WelfareRecords::GetCurMonth() const {
  const uint16_t month = m_values.m_charinfo.otherdataclient_5.sSingIn.sLastTime.wMonth;
  return month != 0 ? month : CServerTime::Instance().GetServerTime().Parts().month;
}

// The variable holds only the day, which may be one of an earlier month.
bool WelfareRecords::Tesk_MonthlyCalendar_TodayHasSign() const {
  const int32_t signedOn = m_quests.GetCharVar(Cfg_Data::Instance().m_usTesk_MonthlyCalendarSign_IsClaimCharVar);
  const LocalDate today = CServerTime::Instance().GetServerTime().Parts();
  return signedOn == today.day && m_values.Features().m_sTeskMonthlyCalendar.GetCurrentSignDay(today) > 0;
}

bool WelfareRecords::IsHaveVIP(int32_t nVIPLevel) const {
  const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(nVIPLevel);
  return tier && tier->m_nID >= 1 && m_quests.GetCharVar(tier->m_nByTaskID) > 0;
}

// Over the tiers that the hero has; values below the least one count nothing.
static int32_t SumOfTiers(const WelfareRecords& hero, int32_t CDiamondColumns::*column, int32_t least = 0) {
  int32_t sum = 0;
  for (int32_t level = 1; level <= 3; level++) {
    if (!hero.IsHaveVIP(level)) continue;
    const int32_t value = CDiamondTable::GetDiamondByVIPLevel(level)->*column;
    if (value >= least) sum += value;
  }
  return sum;
}

int32_t WelfareRecords::GetVipAddQuickBattleCnt() const {
  return SumOfTiers(*this, &CDiamondColumns::m_nAddQuickBattleCnt);
}
int32_t WelfareRecords::GetVipDecTime() const { return SumOfTiers(*this, &CDiamondColumns::m_nDecTime); }
int32_t WelfareRecords::GetVipCangJingGe() const { return SumOfTiers(*this, &CDiamondColumns::m_nCangJingGe); }
float WelfareRecords::GetVipAutomatic() const {
  return static_cast<float>(SumOfTiers(*this, &CDiamondColumns::m_nAddExp, 1)) / 100;
}

} // namespace orvane
