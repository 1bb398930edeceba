// Shops whose offers the server draws anew, the rising prices of paid repetitions, and rebates for recharging.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

// Offers that cost silver where there is such a price, and otherwise money.
CSV_COLUMNS(CRandomShop_wzColumns, INT(m_nID), INT(m_nItemID), INT(m_nQuality), INT(m_nItemNum), INT(m_nMinLevel),
            INT(m_nMaxLevel), INT(m_nShelfKind), INT(m_nSilverPrice), INT(m_nMoneyPrice), TEXT(m_strItemDesc),
            TEXT(m_strComment))

struct CRandomShop_wzPair : CRandomShop_wzColumns {
  void FixData(); // one piece of the first quality where the file says 0
  void Init() { FixData(); }
};
CSV_TABLE(RandomShop_wz)

enum eRecruitShops_ItemType : int32_t { eItemType_None, eItemType_Hero, eItemType_Item, eItemType_Max };

CSV_COLUMNS(CRecruitShops_wzPair, INT(m_nID), INT(m_nItemType), INT(m_nItemID), INT(m_nItemCount), INT(m_nSilverPrice),
            INT(m_nMoneyPrice), INT(m_nWeight), TEXT(m_strItemDesc), TEXT(m_strcomment))

class CRecruitShops_wzTable : public CsvTable {
  CSV_TABLE_BODY(RecruitShops_wz)
public:
  ENUM_TEXTS(ItemType, eRecruitShops_ItemType)

private:
  void LoadEnumType() override { m_dicItemType.LoadNumbers(2); }
};

// Goods for reputation points, and for martial points.
CSV_PLAIN_TABLE(ShengWangShop_wz, INT(m_nID), INT(m_nItemID), INT(m_nQuality), INT(m_nMaxItemNum),
                INT(m_nShengWangPrice), TEXT(m_strItemDesc), TEXT(m_strComment))
CSV_PLAIN_TABLE(WuShiShop_wz, INT(m_nID), INT(m_nItemID), INT(m_nQuality), INT(m_nMaxItemNum), INT(m_nWuShiPrice),
                TEXT(m_strItemDesc), TEXT(m_strComment))

// What the next time costs in silver, by how often it was paid for today.
CSV_COLUMNS(CRefreshConsumePair, INT(m_nIndex),
            INT(m_nSFSilver), // a quick battle; below 0 there is none to buy
            INT(m_nWHMoney), INT(m_nWHSliver), INT(m_nCJGMoney), INT(m_nCJGSliverOne), INT(m_nCJGSliverTen),
            INT(m_nHSSliver), INT(m_nTXBSliver), INT(m_nTLSliver),
            INT(m_nSDSliver),    // going through the tower at once
            INT(m_nCBossSliver)) // the world boss

class CRefreshConsumeTable : public CsvTable {
  CSV_TABLE_BODY(RefreshConsume)
public:
  // The last row holds for all times after it.
  static const CRefreshConsumePair* GetRefreshConsumePairByID(int32_t nID);
};

// A reward for recharging up to an amount. The variable tells whether it was claimed.
CSV_COLUMNS(CRebates_wzColumns, INT(m_nID), INT(m_nRmb), TEXT(m_strItem), INT(m_nTaskID))

struct CRebates_wzPair : CRebates_wzColumns {
  uint16_t ustItemIDs[2] = {};
  uint32_t ustItemCounts[2] = {};
  void Init();
};

class CRebates_wzTable : public CsvTable {
  CSV_TABLE_BODY(Rebates_wz)
public:
  static CsvRows<CRebates_wzPair> GetRebatesList() { return Rows(); }
  void LoadPair(const CRebates_wzPair& row);
  std::vector<int32_t> m_mapRebatesTaskID; // the variables, each once
};

} // namespace orvane
