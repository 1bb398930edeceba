// What becomes of surplus manuals: another manual, a task's reward, or martial points.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

CSV_COLUMNS(CMartialConvertColumns, INT(m_nID), INT(m_nMijiId), TEXT(m_strNeedMiji), INT(m_nMaxNum), INT(m_nQuestId),
            TEXT(m_strComment))

// Can be done m_nMaxNum times, which the variable m_nQuestId counts; with 0 as often as one likes.
struct CMartialConvertPair : CMartialConvertColumns {
  std::vector<SNeedMiji> m_lstNeedMiji;
  void Init();
};
CSV_TABLE(MartialConvert)

CSV_COLUMNS(CMartialOfferRewardTask_wzColumns, INT(m_nID), INT(m_nCategory), INT(m_nWuShiPoint), TEXT(m_strNeedMiji),
            INT(m_nMaxNum), INT(m_nWeight), INT(m_nNpcId), TEXT(m_strNpcText), TEXT(m_strComment))

struct CMartialOfferRewardTask_wzPair : CMartialOfferRewardTask_wzColumns {
  std::vector<SNeedMiji> m_lstNeedMiji;
  void Init();
};
CSV_TABLE(MartialOfferRewardTask_wz)

CSV_PLAIN_TABLE(MartialRecycle_wz, INT(m_nItemId), INT(m_nWuShiPoint), TEXT(m_strComment))

} // namespace orvane
