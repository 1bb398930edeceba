// What offers, monthly cards, sign-in and VIP tiers have given the hero, and until when.
#pragma once
#include "game/world/character_values.h"
#include "game/world/quest_states.h"

namespace orvane {

// Moments that the server stores, in seconds of its clock; 0 for never.
enum ELASTSAVEITME {
  eType_LastSaveTime_DuJie,
  eType_LastSaveTime_UseMoneyTree, // the first monthly card's last claim
  eType_LastSaveTime_Sweep,
  eType_LastSaveTime_RecallFri1, // the second one's
  eType_LastSaveTime_RecallFri3, // the growth fund was bought
  eType_LastSaveTime_RecallFri6, // the gift for the first recharge was claimed
  eType_LastSaveTime_RestDiscount,
  eType_LastSaveTime_SoulAthletics,           // the first monthly card's end
  eType_LastSaveTime_FristJoinTheActivity_91, // the second one's
  eType_LastSaveTime_GetOnceDayReWard_Activiity_91,
  eType_LastSaveTime_KillPlayerInBattleField,
  eType_LastSaveTime_ByVipTime,
  eType_LastSaveTime_GuaJiJiangLi,
  eType_LastSaveTime_MianFeiChouQu,
  eType_LastSaveTime_Raffle_Hero3, // until then the hero may not fight
  eRT_CreateTime,
  eRT_OutLine,
  eType_PVPTianXiaBang,
  eType_LastSaveTime_ResetMap_Other,
  eType_LastSaveTime_ResetMap_Monster,
  eType_LastSaveTime_ResetDayTime,
  eType_LastSaveTime_ResetWeekTime,
};

enum emVq_MonthlyCardType { emVq_MonthlyCard_None, emVq_MonthlyCard_1, emVq_MonthlyCard_2 };

class WelfareRecords {
public:
  WelfareRecords(CharacterValues& values, const QuestStates& quests) : m_values(values), m_quests(quests) {}

  int64_t GetTime(int32_t eType) const { return Times().Get(eType); }
  void SetTime(int32_t eType, int64_t tm) { Times().Set(eType, tm); }

  // Monthly cards; there are two, and any other number has no time at all.
  bool Vq_IsMonthlyCard(int32_t emMCard) const;
  int64_t Vq_GetMonthlyCardActivationTime(int32_t emMCard) const; // its end
  void Vq_SetMonthlyCardActivationTime(int32_t emMCard, int64_t lnTime);
  int64_t Vq_GetMonthlyCardLastReceiveTime(int32_t emMCard) const;
  void Vq_SetMonthlyCardLastReceiveTime(int32_t emMCard, int64_t lnTime);
  int32_t Vq_GetMonthlyCardRemainingDays(int32_t emMCard) const; // whole ones
  bool Vq_ReceivedGiveBySameDay(int32_t emMCard) const;          // the server's day: the device may be on another

  bool Vq_IsChengZhangJiJinVip() const { return GetTime(eType_LastSaveTime_RecallFri3) > 0; }
  bool Vq_HaveClaimFirstChargeGiveBag() const { return GetTime(eType_LastSaveTime_RecallFri6) > 0; }
  bool IsDisgustingPlayer() const; // he may not fight for a while, and is told so

  // Sign-in.
  int32_t GetSigIn_CurMonth() const; // days of this month
  int32_t GetCurMonth() const;       // of the last one, or else now
  bool Tesk_MonthlyCalendar_TodayHasSign() const;

  // Daily tasks. The first element is none: it says which chests were claimed.
  SAchievement& GetDailyTasks() { return m_values.m_charinfo.otherdataclient_5.sAchievementData; }
  const SAchievement& GetDailyTasks() const { return m_values.m_charinfo.otherdataclient_5.sAchievementData; }
  int32_t GetDailyTasks_Current_BaoXiang_ClaimValue() const { return GetDailyTasks().AchArray[0].iID; }
  static bool IsLegalDailyTaskID(int32_t id) { return id >= 1 && id <= 255; }
  SAchElement GetDailyTask(int32_t id) const { return GetDailyTasks().AchArray.Get(id); }

  // VIP tiers, and what those that the hero has add up to.
  bool IsHaveVIP(int32_t nVIPLevel) const;
  int32_t GetVipAddQuickBattleCnt() const;
  int32_t GetVipDecTime() const;
  int32_t GetVipCangJingGe() const;
  float GetVipAutomatic() const;

private:
  struct CardSlots {
    int32_t end = -1, claim = -1;
  };
  static CardSlots SlotsOf(int32_t card);
  const Array<int64_t, 50>& Times() const { return m_values.m_charinfo.otherdataclient_6.sLast_SaveTime.nLastTime; }
  Array<int64_t, 50>& Times() { return m_values.m_charinfo.otherdataclient_6.sLast_SaveTime.nLastTime; }

  CharacterValues& m_values;
  const QuestStates& m_quests;
};

} // namespace orvane
