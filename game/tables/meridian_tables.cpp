// Reading meridians and acupoints.
#include "game/tables/meridian_tables.h"

#include "game/tables/cell_reader.h"

#include <set>

namespace orvane {

// The first two values of a cell, unless it has fewer. One that is no number counts as 0.
template <class A, class B> static void ReadPair(std::string_view cell, A& a, B& b) {
  const auto values = Split(cell, '*');
  // With fewer than two values both targets keep what they had, so an empty attribute cell leaves
  // stIndex at -1, which means no condition. A cell "7*x" does set them, to 7 and 0.
  if (values.size() < 2) return;
  a = ParseNumber<A>(values[0]).value_or(0);
  b = ParseNumber<B>(values[1]).value_or(0);
}

void CHeroJingMai_wzPair::Init() {
  sNeedSkill.Parse(m_strNeedSkill);
  ReadPair(m_strNeddAttribute, sNeddAttribute.stIndex, sNeddAttribute.stVar);
  ReadPair(m_strNeedItem, sNeedItem.stItemID, sNeedItem.stItemCount);
  // Pairs the rank with a reference to its cell, so no text is copied. The ranks are those that
  // have a column, hence the gaps: 0, 1, 3, 5, 7 and 9.
  const std::pair<int32_t, const std::string&> cells[] = {{0, m_strEffect0}, {1, m_strEffect1}, {3, m_strEffect3},
                                                          {5, m_strEffect5}, {7, m_strEffect7}, {9, m_strEffect9}};
  // A rank without valid effects gets no entry at all, so a lookup by rank has to expect none.
  for (const auto& [rank, cell] : cells)
    if (auto effects = ReadValidEffects(cell); !effects.empty()) m_dictExtraEffect.Add(rank, std::move(effects));
}

std::vector<const CHeroJingMai_wzPair*> CHeroJingMai_wzTable::GetHeroJingMaiPairByRank(int32_t rank) {
  return RowsWhere(Rows(), [&](const CHeroJingMai_wzPair& row) { return row.m_nRank == rank; });
}

int32_t CHeroJingMai_wzTable::GetHeroJinMaiRankCount() {
  // The set drops repeats. Ranks 1, 1 and 3 give 2, so the result is a count and not the highest
  // rank.
  std::set<int32_t> ranks;
  for (const CHeroJingMai_wzPair& row : Rows()) ranks.insert(row.m_nRank);
  return static_cast<int32_t>(ranks.size());
}

void CHeroXueWei_wzPair::Init() {
  ReadPair(m_strNeedMaterial, m_nItemID, m_nItemCount);
  // Stays unset for an empty cell, so readers must check it before use.
  if (!m_strActiveEffect.empty()) m_stEffect = AttributeEffect(m_strActiveEffect);
  m_lstTotalEffect = ReadValidEffects(m_strTotalActiveEffect);
}

const CHeroXueWei_wzPair* CHeroXueWei_wzTable::GetXueWei(int32_t meridian, int32_t rank, int32_t level) {
  for (const CHeroXueWei_wzPair& row : Rows())
    if (row.m_nJIngMainID == meridian && row.m_nRank == rank && row.m_nLevel == level) return &row;
  return nullptr;
}

// Leaves the level out of the match, which brings together all acupoints of one rank of the
// meridian.
std::vector<const CHeroXueWei_wzPair*> CHeroXueWei_wzTable::GetXueWei(int32_t meridian, int32_t rank) {
  return RowsWhere(Rows(),
                   [&](const CHeroXueWei_wzPair& row) { return row.m_nJIngMainID == meridian && row.m_nRank == rank; });
}

} // namespace orvane
