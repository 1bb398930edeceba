// Reading shared records from cells.
#include "game/tables/shared_records.h"

#include "game/tables/cell_reader.h"

namespace orvane {

bool AttributeEffect::ParseValueCfg(std::string_view text) {
  std::string_view type, index, value;
  if (!ReadValues(text, '*', type, index, value)) return false;
  m_eAttriType = static_cast<EAttriType>(ParseNumber<int32_t>(type).value_or(0));
  m_nAttriIndex = ParseNumber<int32_t>(index).value_or(0);
  m_nAttriValue = ParseNumber<int32_t>(value).value_or(0);
  return true;
}

std::vector<AttributeEffect> ReadValidEffects(std::string_view cell) {
  std::vector<AttributeEffect> effects;
  CellReader entries(cell, WrongCount::Skip);
  for (std::string_view text; entries.Next(text);)
    if (const AttributeEffect effect(text); effect.IsValid()) effects.push_back(effect);
  return effects;
}

} // namespace orvane
