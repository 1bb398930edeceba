#include "game/world/monster/enmity.h"

#include "engine/config/globle_config.h"

#include <algorithm>

namespace orvane {

static const int32_t kForgotten = -11;

const tagEnmity* CEnmity::GetEnmity(uint64_t id) const {
  const auto found = std::ranges::find(m_lst, id, &tagEnmity::nID);
  return found == m_lst.end() ? nullptr : &*found;
}

bool CEnmity::RemoveEnmity(uint64_t id) {
  const auto found = std::ranges::find(m_lst, id, &tagEnmity::nID);
  if (found == m_lst.end()) return false;
  m_lst.erase(found);
  return true;
}

void CEnmity::FastFillEnmity(uint64_t id, int32_t value) {
  const auto found = std::ranges::find(m_lst, id, &tagEnmity::nID);
  if (found == m_lst.end())
    m_lst.push_back({id, 0});
  else
    found->nEnmity = std::max(found->nEnmity, value);
}

bool CEnmity::UpdateEnmity(float fDTime) {
  m_dwLastDecEnmityTime += fDTime;
  if (m_dwLastDecEnmityTime < GlobleConfig::UpdateEnmityRate) return false;
  m_dwLastDecEnmityTime = 0;
  for (tagEnmity& entry : m_lst) entry.nEnmity--;
  std::erase_if(m_lst, [](const tagEnmity& entry) { return entry.nEnmity <= kForgotten; });
  return true;
}

uint64_t CEnmity::GetMaxEnmityChar() {
  std::ranges::stable_sort(m_lst, {}, &tagEnmity::nEnmity); // the order stays, and decides the next tie
  return m_lst.empty() ? 0 : m_lst.back().nID;
}

} // namespace orvane
