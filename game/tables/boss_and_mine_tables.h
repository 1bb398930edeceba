// The world boss, and the mines that players fight for.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"

#include <array>
#include <map>

namespace orvane {

CSV_COLUMNS(CChallengeBossColumns, INT(m_nID), INT(m_nType), INT(m_nIndex), INT(m_nHarm), INT(m_nMin), INT(m_nMax),
            TEXT(m_strReward))

// Type 0: a reward for the damage of a day, by tiers. Type 1: one for the ranks of a week.
struct CChallengeBossPair : CChallengeBossColumns {
  ItemCounts m_lstRewardItem;
  void Init() { m_lstRewardItem = ReadItemCounts(m_strReward); }
};

class CChallengeBossTable : public CsvTable {
  CSV_TABLE_BODY(ChallengeBoss)
public:
  using Numbers = TwoKeyIndex<CChallengeBossPair>::Group;
  static const Numbers& GetChallengeBossToType(int32_t nType); // its rows by number
  static const CChallengeBossPair* GetChallengeBossExPair(int32_t nType, int32_t nID);
  static int32_t GetChallengeBossByRankID(int32_t nType, int32_t nRank); // a row's id, 0 for a rank without reward
  // The highest tier that the damage reaches, at least the one claimed last.
  static uint8_t GetChallengeBossByIndex(uint8_t byIndex, int64_t n64Harm);
  static uint8_t GetChallengeBossMaxIndex() { return Instance()->_byMaxIndex; }
  static uint8_t GetChallengeBossMaxWeekIndex() { return Instance()->_byWeekMaxIndex; }
  void LoadPair(const CChallengeBossPair& row);

private:
  TwoKeyIndex<CChallengeBossPair> _dicType;
  uint8_t _byMaxIndex = 0, _byWeekMaxIndex = 0;
};

// Points are per minute, the times minutes.
CSV_COLUMNS(CContendMinesPair, INT(m_nID), TEXT(m_strName), INT(m_nHierarchy), INT(m_nPage), INT(m_nPos),
            INT(m_nBaseVar), INT(m_nVipVar), INT(m_nSaveTime), INT(m_nTimeMax), TEXT(m_strIcon))

class CContendMinesTable : public CsvTable {
  CSV_TABLE_BODY(ContendMines)
public:
  static int32_t GetHierarchyCount(int32_t nLayer) { return static_cast<int32_t>(GetHierarchyIndex(nLayer).size()); }
  static std::span<const int32_t> GetHierarchyIndex(int32_t nLayer); // the mines of a layer
  static const CContendMinesPair* GetContendMinesExPair(int32_t nLayer, int32_t nPage, int32_t nPos);
  void LoadPair(const CContendMinesPair& row);

private:
  std::map<int32_t, std::vector<int32_t>> mapHierarchyIDCfg;
  std::map<std::array<int32_t, 3>, const CContendMinesPair*> mapContendType; // by layer, page and place
};

CSV_COLUMNS(CContendMinesPointsColumns, INT(m_nID), INT(m_nNeedVar), TEXT(m_strReward))

struct CContendMinesPointsPair : CContendMinesPointsColumns {
  uint16_t ustItemIDs[2] = {};
  uint32_t ustItemCounts[2] = {};
  void Init();
};
CSV_TABLE(ContendMinesPoints)

} // namespace orvane
