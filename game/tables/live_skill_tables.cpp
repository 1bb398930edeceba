// The crafts by type.
#include "game/tables/live_skill_tables.h"

namespace orvane {

// Ties the craft texts to their enum numbers and picks the column of one craft out of a level's
// row.
void CLiveSkill_wzTable::LoadEnumType() {
  // Written out by hand, these numbers must match eLiveSkill_wz_Type, from eType_WaKuang at 1 to
  // eType_ZhuZao at 4.
  static constexpr EnumTexts::Entry types[] = {{"WaKuang", 1}, {"CaiJi", 2}, {"LianDan", 3}, {"ZhuZao", 4}};
  m_dicType.Load(types);
}

std::string CLiveSkillExp_wzPair::GetLiveSkillTitle(eLiveSkill_wz_Type type) const {
  switch (type) {
  case eLiveSkill_wz_Type::eType_WaKuang: return m_strKuangTitle;
  case eLiveSkill_wz_Type::eType_CaiJi: return m_strCaiJiTitle;
  case eLiveSkill_wz_Type::eType_LianDan: return m_strLianDanTitle;
  case eLiveSkill_wz_Type::eType_ZhuZao: return m_strZhuZaoTitle;
  // eType_None and eType_Max end here too, with an empty title.
  default: return {};
  }
}

int64_t CLiveSkillExp_wzPair::GetLiveSkillExp(eLiveSkill_wz_Type type) const {
  switch (type) {
  case eLiveSkill_wz_Type::eType_WaKuang: return m_lKuangExp;
  case eLiveSkill_wz_Type::eType_CaiJi: return m_lCaiJiExp;
  case eLiveSkill_wz_Type::eType_LianDan: return m_lLianDanExp;
  case eLiveSkill_wz_Type::eType_ZhuZao: return m_lZhuZaoExp;
  // The same answer as for a column that holds 0.
  default: return 0;
  }
}

} // namespace orvane
