// The day of a player: tasks, the chests that they open, and how often activities are free.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

enum class eDailyTasks_wz_TaskType : int32_t {
  eTaskType_None,
  eTaskType_CaiJi,
  eTaskType_WaJue,
  eTaskType_ZhuZao,
  eTaskType_LianDan,
  eTaskType_QieCuo,
  eTaskType_QiYu,
  eTaskType_JingMai,
  eTaskType_WuXue,
  eTaskType_TanSuo,
  eTaskType_JiTui,
  eTaskType_LiLian,
  eTaskType_XunBao,
  eTaskType_LianGong,
  eTaskType_TunDanYao,
  eTaskType_ZhuangBeiShengJi,
  eTaskType_Max,
};

CSV_COLUMNS(CDailyTasks_wzColumns, INT(m_nDTID), INT(m_nTaskTyp), TEXT(m_strTitle), TEXT(m_strIconName),
            INT(m_nNeedCount), INT(m_nRewardValue), TEXT(m_strExtendedValue), INT(m_nJumoToUI))

struct CDailyTasks_wzPair : CDailyTasks_wzColumns {
  int32_t m_narrExtendedValue[10]; // -1 where there is none
  eDailyTasks_wz_TaskType TaskType() const { return static_cast<eDailyTasks_wz_TaskType>(m_nTaskTyp); }
  void Init();
};
CSV_TABLE(DailyTasks_wz)

CSV_COLUMNS(CDailyTasks_BaoXiang_wzColumns, INT(m_nBXID), TEXT(m_strBXName), INT(m_nNeedActiveValue),
            TEXT(m_strRewardItems))

struct CDailyTasks_BaoXiang_wzPair : CDailyTasks_BaoXiang_wzColumns {
  int32_t m_narrRewardItems[10]; // -1 where there is none
  int32_t m_narrRewardCounts[10] = {};
  void Init();
};

class CDailyTasks_BaoXiang_wzTable : public CsvTable {
  CSV_TABLE_BODY(DailyTasks_BaoXiang_wz)
public:
  // The chest that so many activity points open, or null.
  static const CDailyTasks_BaoXiang_wzPair* GetBaoXiangPairByActiveValue(int32_t nActiveValue);
};

enum eActivityCount : int32_t {
  eActivityCount_QuickBattle = 0, // its TaskID is a task counter: today's quick battles
  eActivityCount_13 = 13,         // its TaskID is a variable: the room of the bag of idle exploration
};

CSV_PLAIN_TABLE(ActivityCount, INT(m_nID), TEXT(m_strInfo), INT(m_nTaskID), INT(m_nInitCount), INT(m_nVip1),
                INT(m_nVip2), INT(m_nVip3))

} // namespace orvane
