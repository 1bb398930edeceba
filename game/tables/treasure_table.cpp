// Reading treasures.
#include "game/tables/treasure_table.h"

#include "game/tables/cell_reader.h"

namespace orvane {

static CTreasurePair::Stars ReadStars(std::string_view cell) {
  CTreasurePair::Stars stars{};
  CellReader values(cell, WrongCount::Skip, stars.size(), '*');
  for (int32_t value; values.Next(value);) stars[values.Index()] = value;
  return stars;
}

void CTreasurePair::Init() {
  _dicStarLayerMax = ReadStars(m_strLayer);
  _dicMainAddVar = ReadStars(m_strMain);
  _dicHeroAddVar = ReadStars(m_strHero);
  _dicConsumeFragment = ReadStars(m_strConsumeFragment);
  _dicConsumeMoney = ReadStars(m_strConsumeMoney);

  CellReader(m_strAddPro, WrongCount::SkipShort).Next(_nProType, _nType);

  std::string* const parts[] = {&_strItemDesc, &_strItemDescVar, &_strItemDescHero, &_strItemDescMain};
  CellReader texts(m_strItemDesc, WrongCount::Skip, std::size(parts));
  for (std::string_view text; texts.Next(text);) *parts[texts.Index()] = text;
}

} // namespace orvane
