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

bool SNeedMiji::Parse(std::string_view text) {
  const auto values = Split(text, '*');
  const auto number = [&](size_t index) { return ParseNumber<int16_t>(values[index]).value_or(0); };
  const int32_t type = ParseNumber<int32_t>(values[0]).value_or(0);
  if (type == eType_MijiRank && values.size() == 3) return *this = {eType_MijiRank, number(1), number(2)}, true;
  if (type == eType_MijiID && values.size() == 2) return *this = {eType_MijiID, number(1)}, true;
  return false;
}

std::vector<AttributeEffect> ReadValidEffects(std::string_view cell) {
  std::vector<AttributeEffect> effects;
  CellReader entries(cell, WrongCount::Skip);
  for (std::string_view text; entries.Next(text);)
    if (const AttributeEffect effect(text); effect.IsValid()) effects.push_back(effect);
  return effects;
}

} // namespace orvane
