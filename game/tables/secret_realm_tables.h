// The secret realm: difficulties and their stages, the run's buffs, the merge board, the pass and the realm's shop.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"
#include "game/tables/shared_records.h"
#include "net/records/secret_realm.h"

namespace orvane {

CSV_COLUMNS(CMiJing_DifficultyColumns, INT(m_nID), TEXT(m_strName), INT(m_nCondition), TEXT(m_strReward1),
            TEXT(m_strReward2), TEXT(m_strReward3), TEXT(m_strReward4), TEXT(m_strReward5), TEXT(m_strReward6),
            TEXT(m_strIntegral), TEXT(m_strJiFen))

// Unlocked by a floor of the tower.
struct CMiJing_DifficultyPair : CMiJing_DifficultyColumns {
  ItemCounts dicReward[6];                       // by stage, from 0
  ItemCounts dicIntegral, dicJiFen;              // stage, from 1, to amount
  ItemCounts GetRewardCfg(int32_t nLevel) const; // all that a stage gives, with its integral and points as items
  void Init();
};

class CMiJing_DifficultyTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_Difficulty)
public:
  static int32_t GetMax() { return Highest(Rows(), &CMiJing_DifficultyPair::m_nID); }
};

enum class eMiJing_Buff_Type : int32_t {
  eType_None,
  eType_1,
  eType_2,
  eType_3,
  eType_4,
  eType_5,
  eType_6,
  eType_7,
  eType_8,
  eType_Max,
};

CSV_COLUMNS(CMiJing_BuffColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), TEXT(m_strIcon), INT(m_nWeight),
            INT(m_nTarget), INT(m_nType))

struct CMiJing_BuffPair : CMiJing_BuffColumns {
  int32_t m_nProType = 0, m_nProVar = 0; // an attribute and its change, for which the file has no columns yet
  int32_t AttriIndex() const { return m_nProType % AttributeEffect::PERCENT_MASK; }
  bool IsPercent() const { return m_nProType >= AttributeEffect::PERCENT_MASK; }
};

class CMiJing_BuffTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_Buff)
public:
  ENUM_TEXTS(Type, eMiJing_Buff_Type)

private:
  void LoadEnumType() override { m_dicType.LoadNumbers(8); }
};

CSV_COLUMNS(CMiJing_ChessboardItemColumns, INT(m_nID), INT(m_nIndex), TEXT(m_strName), TEXT(m_strIcon), TEXT(m_strDesc),
            TEXT(m_strReward), INT(m_nTaskID), INT(m_nCycle))

// A piece of the merge board, and what making it gives.
struct CMiJing_ChessboardItemPair : CMiJing_ChessboardItemColumns {
  int32_t m_nType = 0;        // 0 for an item, otherwise a treasure
  uint16_t m_ustRewardID = 0; // 0 for no reward
  int32_t m_nRewardCount = 0;
  void Init();
};

class CMiJing_ChessboardItemTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_ChessboardItem)
public:
  using Pieces = GroupBy<CMiJing_ChessboardItemPair>::List;
  static const Pieces& GetChessboardItemList(int32_t nType); // those of a cycle of the board
  static int32_t GetMaxID() { return Highest(Rows(), &CMiJing_ChessboardItemPair::m_nID); }
  static int32_t GetMaxIndex() { return Highest(Rows(), &CMiJing_ChessboardItemPair::m_nIndex); }
  void LoadPair(const CMiJing_ChessboardItemPair& row) { m_mapChessboardItem.Add(row.m_nCycle, row); }

private:
  GroupBy<CMiJing_ChessboardItemPair> m_mapChessboardItem;
};

CSV_COLUMNS(CMiJing_ConsumeColumns, INT(m_nID), INT(m_nNeedVar), TEXT(m_strReward))

// A reward for all that was merged on the board.
struct CMiJing_ConsumePair : CMiJing_ConsumeColumns {
  uint16_t ustItemIDs[2] = {};
  uint32_t ustItemCounts[2] = {};
  void Init();
};

class CMiJing_ConsumeTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_Consume)
public:
  static int32_t GetMaxID() { return Highest(Rows(), &CMiJing_ConsumePair::m_nID); }
};

CSV_COLUMNS(CMiJing_PassLevelColumns, INT(m_nLevel), INT(m_nNeedExp), TEXT(m_strFreeReward),
            TEXT(m_strIntermediateReward), TEXT(m_strAdvancedReward), INT(m_nShowReward))

struct CMiJing_PassLevelPair : CMiJing_PassLevelColumns {
  SRefundMaterial m_sFreeReward, m_sIntermediateReward, m_sAdvancedReward; // item 65535 for none
  void Init();
};

class CMiJing_PassLevelTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_PassLevel)
public:
  static int32_t GetPassLevelMax() { return Highest(Rows(), &CMiJing_PassLevelPair::m_nLevel); }
  static ItemCounts GetPassLevelTotalReward(int32_t emType); // what a pass gives on all of its levels
  // What a player gets at once who buys a pass at a level, with the free rewards drawn up to another one.
  static ItemCounts GetBuyVipGetReward(int32_t nLevel, int32_t nDrawLevel, bool bInt, bool bAdv);
  // The first level above the present one that the points and those to be added do not reach.
  static int32_t GetAddExpAfterLevel(int32_t nCurLv, int32_t nIntegral, int32_t nAddVar);
  void LoadPair(const CMiJing_PassLevelPair& row);

private:
  ItemCounts m_lstIntermediateReward, m_lstAdvancedReward;
};

enum emMiJing_Shop : int32_t { emMj_Shop_None, emMj_Shop_BaoWu, emMj_Shop_Item };

CSV_COLUMNS(CMiJing_ShopColumns, INT(m_nID), INT(m_nType), INT(m_nItemID), INT(m_nItemNum), INT(m_nUnLockNeedItem),
            INT(m_nNeedPrice), INT(m_nTaskID), INT(m_nTaskMax), INT(m_nDiscount), TEXT(m_strItemDesc),
            TEXT(m_strComment))

struct CMiJing_ShopPair : CMiJing_ShopColumns {
  bool IsBaoWu() const { return m_nType == emMj_Shop_BaoWu; } // a treasure
  bool IsItem() const { return m_nType == emMj_Shop_Item; }
};

class CMiJing_ShopTable : public CsvTable {
  CSV_TABLE_BODY(MiJing_Shop)
public:
  ENUM_TEXTS(Type, emMiJing_Shop)

private:
  void LoadEnumType() override { m_dicType.LoadNumbers(2); }
};

} // namespace orvane
