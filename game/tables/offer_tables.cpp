// Offers, rising prices and rebates.
#include "game/tables/offer_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

namespace orvane {

void CRandomShop_wzPair::FixData() {
  // Only an exact 0 is replaced; other values stay as the file has them.
  if (m_nItemNum == 0) m_nItemNum = 1;
  if (m_nQuality == 0) m_nQuality = 1;
}

const CRefreshConsumePair* CRefreshConsumeTable::GetRefreshConsumePairByID(int32_t nID) {
  const CRefreshConsumePair* row = GetRefreshConsumePair(nID);
  // An ID below 1 without a row stays null. Any other missing one gets the last row: with rows 1
  // to 20, the 25th time costs what row 20 says.
  return row || nID < 1 ? row : Rows().At(static_cast<int32_t>(Rows().size()) - 1);
}

void CRebates_wzPair::Init() {
  if (!ReadItemSlots(m_strItem, ustItemIDs, ustItemCounts))
    DebugCustom::LogError(FormatText("Rebates_wz is ERROR!!! MCID={0}", {m_nID}));
}

void CRebates_wzTable::LoadPair(const CRebates_wzPair& row) {
  if (std::ranges::count(m_mapRebatesTaskID, row.m_nTaskID) == 0) m_mapRebatesTaskID.push_back(row.m_nTaskID);
}

} // namespace orvane
