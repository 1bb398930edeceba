// The heavenly book of a hero: its levels, and the moves that grow with it.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

CSV_COLUMNS(CTianShu_LvColumns, INT(m_nLevel), INT(m_nLibID), TEXT(m_strConsumeItem), TEXT(m_strThroughItem),
            INT(m_nHpMax), INT(m_nAttMax), INT(m_nDefMax), INT(m_nTotalHp), INT(m_nTotalAtt), INT(m_nTotalDef))

// Training takes health, attack and defence up to the limits of the level, and then it is time to break through.
struct CTianShu_LvPair : CTianShu_LvColumns {
  int32_t m_nConsumeItemID = 0, m_nConsumeItemCount = 0; // a step of training
  int32_t m_nThroughItemID = 0, m_nThroughItemCount = 0; // the next level
  void Init();
};

class CTianShu_LvTable : public CsvTable {
  CSV_TABLE_BODY(TianShu_Lv)
public:
  static int32_t GetLevelMax() { return Highest(Rows(), &CTianShu_LvPair::m_nLevel); }
};

enum class eTianShu_ZS_Type : int32_t {
  eType_None,
  eType_1, // up to 6: moves that come by chance
  eType_2,
  eType_3,
  eType_4,
  eType_5,
  eType_6,
  eType_7, // raises a base attribute
  eType_8, // raises a fight attribute
  eType_Max,
};

CSV_COLUMNS(CTianShu_ZSColumns, INT(m_nID), TEXT(m_strName), LINES(m_strDesc), TEXT(m_strIcon), TEXT(m_strTypeIcon),
            INT(m_nType), TEXT(m_strRate), TEXT(m_strBasePro), TEXT(m_strFightPro), TEXT(m_strXuMing),
            TEXT(m_strDangHun), TEXT(m_strFengXue), TEXT(m_strXuRuo), TEXT(m_strShunJi), TEXT(m_strNiFan))

// A move. Its own level, which may be 0, follows from that of the book.
struct CTianShu_ZSPair : CTianShu_ZSColumns {
  struct Level {
    int32_t unlock = 0; // the book's level from which on the move has this one
    int32_t value = 0;
  };
  using Levels = FlatMap<int32_t, Level>;

  Levels dicRate, dicBasePro, dicFightPro; // of which a move uses the one of its type
  int32_t GetZhaoShiLevel(int32_t bookLevel) const;
  int32_t GetZhaoShiUnLockLevel(int32_t moveLevel) const; // 0 for a level that the move does not have
  bool IsUpLevel(int32_t bookLevel) const;                // whether the move rises at this level of the book
  float GetAddProVar(int32_t moveLevel) const;
  std::string GetDesc(int32_t bookLevel) const;
  void Init();

private:
  const Levels& GetLevels() const;
};

class CTianShu_ZSTable : public CsvTable {
  CSV_TABLE_BODY(TianShu_ZS)
public:
  ENUM_TEXTS(Type, eTianShu_ZS_Type)

private:
  void LoadEnumType() override { m_dicType.LoadNumbers(8); }
};

// The pictures of a step of training that went better than others.
CSV_PLAIN_TABLE(TianShu_Bl, INT(m_nID), TEXT(m_strIcon))

} // namespace orvane
