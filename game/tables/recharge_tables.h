// What real money buys: recharge goods, VIP tiers and monthly cards, discount packs, and the growth fund.
#pragma once
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CDiamondColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strNameES), TEXT(m_strRMB), TEXT(m_strRMBES),
            INT(m_nGetDiamond), INT(m_nRandMax), INT(m_nGive), INT(m_nOnceDayGetDiamond), INT(m_nOnceDayGetGold),
            INT(m_nTaskID), INT(m_nVipLevel), INT_CALLED(BuyTaskID, m_nByTaskID), INT(m_nCanBuyCount),
            BOOL(m_bIsRecommendation), INT(m_nAddExp), INT(m_nAddHeroMax), INT(m_nAddSkillMax),
            INT(m_nAddQuickBattleCnt), INT(m_nAddTiLiMax), INT(m_nDecTime), LINES(m_strDesc), TEXT(m_strDescES),
            TEXT(m_strSnatchDesc), TEXT(m_strSnatchDescES), TEXT(m_strSendString), BOOL(m_bPrivilegeHero),
            INT(m_nGetItem), INT(m_nGetItemNum), INT(m_nFirstRechargeGetItem), INT(m_nFirstRechargeGetItemNum),
            BOOL(m_bIsGem), BOOL(m_bIsShow), INT(m_nVersionByServerContorl), INT(m_nAddTime), INT(m_nCangJingGe),
            LINES_CALLED(FirstRecharge_UITips, m_strFirstReche_UITips), LINES(m_strGive_UITips))

// Goods, or with a VIP level above 0 a tier or monthly card.
struct CDiamondPair : CDiamondColumns {
  float m_fRMB = 0, m_fRMBES = 0;
  float RMB() const { return m_fRMB; }
  bool IsMonthlyCard() const { return m_nVipLevel > 0; }
  uint16_t GetItemID() const; // goods are named by their item; 0 for a tier
  void Init();
};

// Application packages may have a table each. All of them lie in the pack, and only that of this package is taken.
class CDiamondTable : public CsvTable {
  CSV_TABLE_BODY(Diamond)
public:
  static CsvRows<CDiamondPair> GetDiamonList() { return Rows(); }
  static const CDiamondPair* GetDiamondByVIPLevel(int32_t nLevel);
  static const CDiamondPair* GetDiamondPairBySendString(std::string_view strSendString);
  static std::vector<std::string> GetProducts(); // for the store: the ids of all products, each once

private:
  bool CanLoad() override;
};

struct ProfessionItem {
  int32_t nItemID = 0, nItemCount = 0;
};

CSV_COLUMNS(CDiscount_wzColumns, INT(m_nID), INT(m_nDiamondID), INT(m_nGetIten), TEXT(m_strItem), INT(m_nTaskID),
            INT(m_nCount), INT(m_nRMB), INT(m_nSilver), INT(m_nBuckshee), INT(m_nShowType), INT(m_nUnlockLv),
            INT(m_nEffectiveTime), TEXT(m_strShowName), TEXT(m_strProfessionItem))

struct CDiscount_wzPair : CDiscount_wzColumns {
  uint16_t ustItemIDs[3] = {};
  uint32_t ustItemCounts[3] = {};
  FlatMap<int32_t, ProfessionItem> m_mapProfessionItem; // the third content, by camp
  bool IsUnlockLv(int32_t nLevel) const { return nLevel >= m_nUnlockLv; }
  int32_t TimesBought() const;
  bool IsBuy() const; // as often as it can be; false while nobody plays
  void Init();

private:
  bool ReadContents();
};

class CDiscount_wzTable : public CsvTable {
  CSV_TABLE_BODY(Discount_wz)
public:
  using Packs = std::span<const CDiscount_wzPair* const>;
  static Packs GetMapDiscountCSV(int32_t nShowType);
  static Packs GetBuckshee(); // those that cost nothing
  void LoadPair(const CDiscount_wzPair& row);

private:
  GroupBy<CDiscount_wzPair> m_mapMapCSV;
  std::vector<const CDiscount_wzPair*> m_mapBuckshee;
};

// What the growth fund gives at a level of the main hero. The variable tells whether it was claimed.
CSV_PLAIN_TABLE(ChengZhangJiJin_wz, INT(m_nCZID), INT(m_nMainLevel), INT(m_nGiveYuanBao), INT(m_nCharVarID))

} // namespace orvane
