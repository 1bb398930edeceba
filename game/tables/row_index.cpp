// Finding rows by their number.
#include "game/tables/row_index.h"

namespace orvane {

void KeyIndex::Expect(int32_t lowest, int32_t highest, size_t count) {
  const uint64_t range = static_cast<uint64_t>(int64_t{highest} - lowest) + 1;
  if (!m_close.empty() || range > 1024 + 32 * uint64_t{count}) return;
  m_lowest = lowest;
  m_close.resize(range);
}

bool KeyIndex::Add(int32_t key, void* row) {
  const uint32_t slot = static_cast<uint32_t>(key) - static_cast<uint32_t>(m_lowest);
  if (slot >= m_close.size()) return m_spread.emplace(key, row).second;
  if (m_close[slot]) return false;
  m_close[slot] = row;
  return true;
}

void* KeyIndex::FindSpread(int32_t key) const {
  const auto found = m_spread.find(key);
  return found == m_spread.end() ? nullptr : found->second;
}

} // namespace orvane
