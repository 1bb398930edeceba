// Reading and sorting fate stones.
#include "game/tables/fate_stone_tables.h"

#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/tables/cell_reader.h"

namespace orvane {

void CMingGe_wzPair::Init() {
  CellReader levels(m_strLevelPro, WrongCount::Stop);
  int32_t level;
  for (int32_t value; levels.Next(level, value);)
    if (!m_dicLevelPro.Add(level, value)) LogTwice(levels.Entry(), "a level");
  if (levels.Stopped()) DebugCustom::LogError("CMingGe_wz.csv的LevelPro配置错误：" + m_strLevelPro);
}

int32_t CMingGe_wzPair::GetProByLevel(int32_t level) const { return ValueOr(m_dicLevelPro, std::max(level, 1)); }

const std::vector<uint16_t>& CMingGe_wzTable::GetMingGeSorted() {
  if (Instance()->m_lstMingGeItemId.empty()) Instance()->SortMingGe();
  return Instance()->m_lstMingGeItemId;
}

void CMingGe_wzTable::SortMingGe() {
  auto stones = RowsWhere(Rows(), [](const CMingGe_wzPair&) { return true; });
  std::ranges::sort(stones, [](const CMingGe_wzPair* a, const CMingGe_wzPair* b) {
    return a->m_nQuality != b->m_nQuality ? a->m_nQuality > b->m_nQuality : a->m_nID < b->m_nID;
  });
  for (const CMingGe_wzPair* stone : stones) m_lstMingGeItemId.push_back(static_cast<uint16_t>(stone->m_nID));
}

} // namespace orvane
