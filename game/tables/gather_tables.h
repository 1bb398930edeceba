// What can be gathered in the world, and the experience that heroes need.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

enum class eCollectRes_wz_MatType : int32_t {
  eMatType_None,
  eMatType_KuangShi,
  eMatType_CaoYao,
  eMatType_PingGuan, // gathered at once, without the window
  eMatType_Max,
};

CSV_COLUMNS(CCollectRes_wzColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), WORD(m_strMatType), TEXT(m_strDropIDs),
            TEXT(m_strShowIDs), INT(m_nNeedItem), INT(m_nNeedJinglI), INT(m_nLevel), INT(m_nAddExp),
            INT(m_nCollectTime), INT(m_nMinNum), INT(m_nMaxNum), INT(m_nResID))

struct CCollectRes_wzPair : CCollectRes_wzColumns {
  std::vector<uint16_t> m_lstShowItemIDs;
  void Init();
};

class CCollectRes_wzTable : public CsvTable {
  CSV_TABLE_BODY(CollectRes_wz)
public:
  ENUM_TEXTS(MatType, eCollectRes_wz_MatType)

private:
  void LoadEnumType() override;
};

// Experience counts from 0 in each level; the totals add up those below.
CSV_PLAIN_TABLE(ExpAndLevel, INT(m_nLV), INT64(m_lLvexp), INT64(m_lTotalExp), INT64(m_lPetLvexp), INT64(m_lPetTotalExp),
                TEXT(m_strNeedItem), INT(m_nNextLv), TEXT(m_strSkillNeedItem), INT(m_nSkillNextLv))

} // namespace orvane
