#include "game/world/fight/fight_auras.h"

#include "engine/core/number.h"
#include "game/tables/effect_tables.h"
#include "game/world/fight/fight_info.h"

#include <map>

namespace orvane {

static const size_t kMostAuras = 16;

bool CFightAuras::ApplyAuras(uint16_t shAurasID, uint16_t shAurasLevel) {
  if (m_Auras.size() >= kMostAuras) return false;
  const auto [known, isNew] = m_Auras.emplace(shAurasID, shAurasLevel);
  if (!isNew && known->second >= shAurasLevel) return false;
  known->second = shAurasLevel;
  return true;
}

void CFightAuras::ApplyAurasAttr(CBaseFightInfo& fightInfo) const {
  ClearLayer(fightInfo.m_sFightLV1, DataFlag_auras);
  ClearLayer(fightInfo.m_sFightLV2, DataFlag_auras);
  std::map<int32_t, SCharAttrChangeUnionData> sums; // several auras may change one attribute
  for (const auto& [id, level] : m_Auras) {
    const CAurasPair* row = CAurasTable::GetAuras(id, level);
    if (!row) continue;
    for (const auto& [attribute, change] : row->m_FightLV1)
      if (attribute >= 0 && attribute < BATTR_MAX) {
        int32_t& sum = fightInfo.m_sFightLV1.sBaseAttr[static_cast<size_t>(attribute)].auras_extra;
        sum = WrapAdd(sum, static_cast<int32_t>(change));
      }
    for (const auto& [attribute, change] : row->m_FightLV2) {
      SCharAttrChangeUnionData& sum = sums.try_emplace(attribute).first->second;
      sum.fValue += change.fValue;
      sum.i64Value = WrapAdd(sum.i64Value, change.i64Value);
    }
  }
  for (const auto& [attribute, sum] : sums) SetLayer(fightInfo.m_sFightLV2, attribute, DataFlag_auras, sum);
  UpdateFinal(fightInfo.m_sFightLV2);
}

} // namespace orvane
