// Reading what opens a feature.
#include "game/tables/feature_table.h"

#include "game/slots/edition.h"

namespace orvane {

void CSystemLimit_wzTable::LoadEnumType() {
  static constexpr EnumTexts::Entry openTypes[] = {
#define TYPE(name) {#name, eOpenType_##name},
      ORVANE_OPEN_TYPES(TYPE)
#undef TYPE
  };
  m_dicOpenType.Load(openTypes);
  static constexpr EnumTexts::Entry limitTypes[] = {
      {"Task", eLimitType_Task}, {"Level", eLimitType_Level}, {"CharVar", eLimitType_CharVar}};
  m_dicLimitType.Load(limitTypes);
}

void CSystemLimit_wzPair::Init() { LimitType = CSystemLimit_wzTable::GetLimitType(m_strLimitType); }

int32_t CSystemLimit_wzPair::GetNeedID() const { return Edition::m_bPalor ? m_nAlternativeNeedID : m_nTaskId; }

int32_t CSystemLimit_wzPair::GetNeedLevel() const { return Edition::m_bPalor ? m_nAlternativeLevel : m_nLevel; }

} // namespace orvane
