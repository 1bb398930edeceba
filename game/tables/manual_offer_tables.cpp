// Reading the manuals that are asked for.
#include "game/tables/manual_offer_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

// Reads the cell of needed manuals for both kinds of row. An entry that Parse refuses is left out,
// so the list can be shorter than the cell.
static std::vector<SNeedMiji> ReadNeeds(std::string_view cell) {
  std::vector<SNeedMiji> needs;
  CellReader entries(cell, WrongCount::Skip);
  for (std::string_view text; entries.Next(text);)
    if (SNeedMiji need; need.Parse(text)) needs.push_back(need);
  return needs;
}

void CMartialConvertPair::Init() { m_lstNeedMiji = ReadNeeds(m_strNeedMiji); }

void CMartialOfferRewardTask_wzPair::Init() { m_lstNeedMiji = ReadNeeds(m_strNeedMiji); }

} // namespace orvane
