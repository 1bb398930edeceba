// The player's four crafts: mining, gathering, alchemy and forging.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

// Also the id of the craft's row.
enum class eLiveSkill_wz_Type : int32_t {
  eType_None,
  eType_WaKuang,
  eType_CaiJi,
  eType_LianDan,
  eType_ZhuZao,
  eType_Max,
};

CSV_COLUMNS(CLiveSkill_wzPair, INT(m_nID), TEXT(m_strName), TEXT(m_strIconFile), WORD(m_strType), INT(m_nMaxLevel),
            TEXT(m_strTitle), TEXT(m_strDesc))

class CLiveSkill_wzTable : public CsvTable {
  CSV_TABLE_BODY(LiveSkill_wz)
public:
  ENUM_TEXTS(Type, eLiveSkill_wz_Type)

private:
  void LoadEnumType() override;
};

CSV_COLUMNS(CLiveSkillExp_wzColumns, INT(m_nLevel), TEXT(m_strKuangTitle), INT64(m_lKuangExp), TEXT(m_strCaiJiTitle),
            INT64(m_lCaiJiExp), TEXT(m_strLianDanTitle), INT64(m_lLianDanExp), TEXT(m_strZhuZaoTitle),
            INT64(m_lZhuZaoExp))

struct CLiveSkillExp_wzPair : CLiveSkillExp_wzColumns {
  std::string GetLiveSkillTitle(eLiveSkill_wz_Type type) const; // of somebody with this level
  int64_t GetLiveSkillExp(eLiveSkill_wz_Type type) const;       // to get through this level
};
CSV_TABLE(LiveSkillExp_wz)

} // namespace orvane
