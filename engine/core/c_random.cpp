// A deck of numbers in random order.
#include "engine/core/c_random.h"

#include "platform/random.h"

#include <algorithm>

namespace orvane {

void CRandom::Init(int32_t n) {
  listRandom.clear();
  m_nCurr = 0;
  m_nSize = std::max(n, 0);
}

void CRandom::Create(int32_t n) {
  Init(n);
  for (int32_t i = 0; i < m_nSize; i++) listRandom.push_back(i);
  Reset();
}

void CRandom::Reset() {
  m_nCurr = 0;
  // Each place is exchanged with one of the whole deck, not of its rest, so some orders come up more often than others.
  for (int32_t& card : listRandom) std::swap(card, listRandom[static_cast<size_t>(Random::Range(0, m_nSize))]);
}

int32_t CRandom::GetRandom() {
  if (listRandom.empty()) return -1;
  if (m_nCurr == m_nSize) Reset();
  return listRandom[static_cast<size_t>(m_nCurr++)];
}

} // namespace orvane
