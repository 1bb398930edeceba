// The arena: what its ranks, its track of levels and its daily challenges give.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

CSV_COLUMNS(CBiWuDaHuiColumns, INT(m_nID), INT(m_nRanking), INT(m_nType), TEXT(m_strReward), INT(m_nIntegral),
            TEXT(m_strShowItem))

// One rank in one division.
struct CBiWuDaHuiPair : CBiWuDaHuiColumns {
  ItemCounts m_lstConsumeItem, m_lstShowItem;
  void Init();
};

class CBiWuDaHuiTable : public CsvTable {
  CSV_TABLE_BODY(BiWuDaHui)
public:
  using Ranks = TwoKeyIndex<CBiWuDaHuiPair>::Group;
  static const Ranks& GetBiWuDaHuiByToType(int32_t nType);
  // Whoever stands below the last row of his division gets that row.
  static const CBiWuDaHuiPair* GetBiWuDaHuiPair(int32_t nType, int32_t nRank);
  void LoadPair(const CBiWuDaHuiPair& row);

private:
  TwoKeyIndex<CBiWuDaHuiPair> _dicType;
};

CSV_COLUMNS(CBiWuDaHui_ShowRankColumns, INT(m_nID), INT(m_nMin), INT(m_nMax), TEXT(m_strNewRewardItem),
            TEXT(m_strOldRewardItem))

// A range of ranks, open when its end lies before its beginning.
struct CBiWuDaHui_ShowRankPair : CBiWuDaHui_ShowRankColumns {
  ItemCounts m_lstNewRewardItem; // in division 0
  ItemCounts m_lstOldRewardItem; // in all others
  void Init();
};
CSV_TABLE(BiWuDaHui_ShowRank)

CSV_COLUMNS(CBiWuZhiLuColumns, INT(m_nLevel), INT(m_nNeedExp), TEXT(m_strFreeReward), TEXT(m_strVipReward),
            INT(m_nShowReward))

struct CBiWuZhiLuPair : CBiWuZhiLuColumns {
  SRefundMaterial m_sFreeReward;
  FlatMap<int32_t, SRefundMaterial> m_lstVipReward; // by the place in the cell
  SRefundMaterial GetBaoDianVipReward(int32_t nIndex) const;
  void Init();
};

class CBiWuZhiLuTable : public CsvTable {
  CSV_TABLE_BODY(BiWuZhiLu)
public:
  static int32_t GetLevelMax() { return Highest(Rows(), &CBiWuZhiLuPair::m_nLevel); }
  static int32_t GetShowLevelMax() { return Instance()->m_nShowLevelMax; }
  static ItemCounts GetBiWuZhiLuVipRewardCfg() { return Instance()->m_lstReward; }
  // What a player gets at once who buys the member track at a level, with the free rewards drawn up to another one.
  static ItemCounts GetBuyVipGetReward(int32_t nLevel, int32_t nDrawLevel);
  // The first level above the present one that the points and those to be added do not reach.
  static int32_t GetAddExpAfterLevel(int32_t nCurLv, int32_t nIntegral, int32_t nAddVar);
  void LoadPair(const CBiWuZhiLuPair& row);

private:
  int32_t m_nShowLevelMax = 0;
  ItemCounts m_lstReward; // member rewards of the whole track
};

CSV_COLUMNS(CBwdh_FightRewardPair, INT(m_nID), INT(m_nNeedSilver), TEXT(m_strReward), INT(m_nPoints))

class CBwdh_FightRewardTable : public CsvTable {
  CSV_TABLE_BODY(Bwdh_FightReward)
public:
  static int32_t GetMax() { return Highest(Rows(), &CBwdh_FightRewardPair::m_nID); } // challenges a day
};

} // namespace orvane
