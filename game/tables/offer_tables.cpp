// Offers, rising prices and rebates.
#include "game/tables/offer_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

namespace orvane {

void CRandomShop_wzPair::FixData() {
  if (m_nItemNum == 0) m_nItemNum = 1;
  if (m_nQuality == 0) m_nQuality = 1;
}

const CRefreshConsumePair* CRefreshConsumeTable::GetRefreshConsumePairByID(int32_t nID) {
  const CRefreshConsumePair* row = GetRefreshConsumePair(nID);
  const auto rows = Rows();
  return !row && nID >= 1 && !rows.empty() ? &rows[rows.size() - 1] : row;
}

void CRebates_wzPair::Init() {
  if (!ReadItemSlots(m_strItem, ustItemIDs, ustItemCounts))
    DebugCustom::LogError(FormatText("Rebates_wz is ERROR!!! MCID={0}", {m_nID}));
}

void CRebates_wzTable::LoadPair(const CRebates_wzPair& row) {
  if (std::find(m_mapRebatesTaskID.begin(), m_mapRebatesTaskID.end(), row.m_nTaskID) == m_mapRebatesTaskID.end())
    m_mapRebatesTaskID.push_back(row.m_nTaskID);
}

} // namespace orvane
