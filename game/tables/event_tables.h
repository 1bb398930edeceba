// The treasure hunt, the calendar of sign-ins, and escorts.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/tables/csv_table.h"

#include <optional>

namespace orvane {

// What digging can reveal on the treasure maps.
CSV_COLUMNS(CXunBao_Ku_wzColumns, INT(m_nKUID), INT(m_nXBID), TEXT(m_strKUItemID), INT(m_nHowMany), INT(m_nShowItem))

struct CXunBao_Ku_wzPair : CXunBao_Ku_wzColumns {
  uint16_t KuItemID = 0, KuItemCount = 0;
  void Init();
};

class CXunBao_Ku_wzTable : public CsvTable {
  CSV_TABLE_BODY(XunBao_Ku_wz)
public:
  using Items = FlatMap<uint16_t, uint16_t>; // with their counts
  static std::vector<const CXunBao_Ku_wzPair*> GetKuList(int32_t nXunBaoTuID);
  static Items GetShowItem() { return Instance()->dicShowItem; } // of all maps
  void LoadPair(const CXunBao_Ku_wzPair& row);

private:
  Items dicShowItem;
};

CSV_COLUMNS(CXunBao_Tu_wzColumns, INT(m_nXBID), TEXT(m_strZhuYaoItemID), TEXT(m_strBaoXiang30), TEXT(m_strBaoXiang60),
            TEXT(m_strBaoXiang90))

// A treasure map.
struct CXunBao_Tu_wzPair : CXunBao_Tu_wzColumns {
  struct CBaoXiangItem {
    uint16_t ItemID = 0, Count = 0;
  };
  using BaoXiang = std::optional<CBaoXiangItem>[5];

  std::vector<uint16_t> m_ulstZhuYaoItemID;          // its main items
  BaoXiang m_BaoXiang30, m_BaoXiang60, m_BaoXiang90; // the chests for so many digs
  std::vector<const CXunBao_Ku_wzPair*> GetXunBaoKuList() const { return CXunBao_Ku_wzTable::GetKuList(m_nXBID); }
  void Init();
};
CSV_TABLE(XunBao_Tu_wz)

CSV_COLUMNS(CMonthlyCalendarSign_wzColumns, INT(m_nMCID), INT(m_nMonth), INT(m_nDay), TEXT(m_strGiveItem))

struct CMonthlyCalendarSign_wzPair : CMonthlyCalendarSign_wzColumns {
  uint16_t ustItemIDs[5] = {};
  uint32_t ustItemCounts[5] = {};
  void Init();
};

class CMonthlyCalendarSign_wzTable : public CsvTable {
  CSV_TABLE_BODY(MonthlyCalendarSign_wz)
public:
  using Days = TwoKeyIndex<CMonthlyCalendarSign_wzPair>::Group;
  static const Days& GetMonth(uint8_t byMonth);
  static const CMonthlyCalendarSign_wzPair* GetDay(uint8_t byMonth, uint8_t byDay);
  void LoadPair(const CMonthlyCalendarSign_wzPair& row);

private:
  TwoKeyIndex<CMonthlyCalendarSign_wzPair> m_mapCalendarSign;
};

CSV_COLUMNS(CYaBiao_wzColumns, INT(m_nQuality), TEXT(m_strName), TEXT(m_strQualityDesc), INT(m_nYbTime),
            TEXT(m_strReward), TEXT(m_strEffect), TEXT(m_strIcon))

// A cart, which is under way for some seconds.
struct CYaBiao_wzPair : CYaBiao_wzColumns {
  ItemCounts m_dicRewardItem;
  void Init();
};
CSV_TABLE(YaBiao_wz)

} // namespace orvane
