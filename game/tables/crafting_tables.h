// Alchemy and smithing at home: recipes, and how likely each grade of the result is.
#pragma once
#include "game/tables/csv_table.h"

#include <algorithm>

namespace orvane {

// Prices are money, times seconds.
CSV_COLUMNS(CBook_Elixir_wzColumns, INT(m_nID), INT(m_nItemID), INT(m_nRank), INT(m_nUnlockLv), INT(m_nPrice),
            TEXT(m_strNeedItem), INT(m_nNeedItemNum), INT(m_nNeedMoney), INT(m_nNeedTime), INT(m_nRewardExp),
            TEXT(m_strItemID_Q1), TEXT(m_strItemID_Q2), TEXT(m_strItemID_Q3), TEXT(m_strItemID_Q4),
            TEXT(m_strItemID_Q5), TEXT(m_strEffect), TEXT(m_strcomment))

struct CBook_Elixir_wzPair : CBook_Elixir_wzColumns {
  std::vector<uint16_t> m_lstMaterialItemIDs; // one of them is used
  int32_t m_aryQualityItemID[6] = {};         // what is made, by grade; grade 0 makes nothing
  int32_t m_aryQualityItemCount[6] = {};
  int32_t MadeAtOnce(int32_t grade) const { return std::max(m_aryQualityItemCount[grade], 1); } // "5701" means one
  void Init();
};
CSV_TABLE(Book_Elixir_wz)

CSV_COLUMNS(CBook_Equip_wzColumns, INT(m_nID), INT(m_nItemID), INT(m_nRank), INT(m_nUnlockLv), INT(m_nPrice),
            TEXT(m_strNeedItem), INT(m_nNeedItemNum), INT(m_nNeedMoney), INT(m_nNeedTime), INT(m_nRewardExp),
            INT(m_nProductItemID), TEXT(m_strAffixNum), TEXT(m_strcomment))

struct CBook_Equip_wzPair : CBook_Equip_wzColumns {
  std::vector<uint16_t> m_lstMaterialItemIDs;
  uint16_t ustMinAffixNum = 0, ustMaxAffixNum = 0; // of the product
  void Init();
};
CSV_TABLE(Book_Equip_wz)

// The chances of grades 0 to 5 for each quality of the material, in hundredths of a per cent.
CSV_COLUMNS(MaterialBaseRate, INT(m_nQuality), INT(m_nRate0), INT(m_nRate1), INT(m_nRate2), INT(m_nRate3),
            INT(m_nRate4), INT(m_nRate5))
using CMaterialBaseRate_Elixir_wzPair = MaterialBaseRate;
using CMaterialBaseRate_Equip_wzPair = MaterialBaseRate;
CSV_TABLE(MaterialBaseRate_Elixir_wz)
CSV_TABLE(MaterialBaseRate_Equip_wz)

CSV_COLUMNS(MaterialLevelRateColumns, INT(m_nLV), TEXT(m_strRate1), TEXT(m_strRate2), TEXT(m_strRate3),
            TEXT(m_strRate4), TEXT(m_strRate5), TEXT(m_strName))

// By how many per cent a level of the craft raises those chances.
struct MaterialLevelRate : MaterialLevelRateColumns {
  FlatMap<int32_t, FlatMap<int32_t, int32_t>> m_dcitQualityRates; // by quality, then by grade
  void Init();
};
using CMaterialLevelRate_Elixir_wzPair = MaterialLevelRate;
using CMaterialLevelRate_Equip_wzPair = MaterialLevelRate;
CSV_TABLE(MaterialLevelRate_Elixir_wz)
CSV_TABLE(MaterialLevelRate_Equip_wz)

} // namespace orvane
