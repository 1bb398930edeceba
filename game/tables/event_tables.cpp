// Reading treasure maps, the calendar and escorts.
#include "game/tables/event_tables.h"

#include "engine/core/debug_custom.h"

namespace orvane {

void CXunBao_Ku_wzPair::Init() { CellReader(m_strKUItemID, WrongCount::SkipShort).Next(KuItemID, KuItemCount); }

void CXunBao_Ku_wzTable::LoadPair(const CXunBao_Ku_wzPair& row) {
  if (row.KuItemID != 0) dicShowItem.Add(row.KuItemID, row.KuItemCount);
}

std::vector<const CXunBao_Ku_wzPair*> CXunBao_Ku_wzTable::GetKuList(int32_t nXunBaoTuID) {
  return RowsWhere(Rows(), [&](const CXunBao_Ku_wzPair& row) { return row.m_nXBID == nXunBaoTuID; });
}

static bool ReadChest(std::string_view cell, CXunBao_Tu_wzPair::BaoXiang& chest) {
  CellReader items(cell, WrongCount::Stop, std::size(chest));
  for (CXunBao_Tu_wzPair::CBaoXiangItem item; items.Next(item.ItemID, item.Count);) chest[items.Index()] = item;
  return !items.Stopped();
}

void CXunBao_Tu_wzPair::Init() {
  m_ulstZhuYaoItemID = ReadNumbers<uint16_t>(m_strZhuYaoItemID);
  const struct {
    int32_t digs;
    const std::string& cell;
    BaoXiang& chest;
  } chests[] = {
      {30, m_strBaoXiang30, m_BaoXiang30}, {60, m_strBaoXiang60, m_BaoXiang60}, {90, m_strBaoXiang90, m_BaoXiang90}};
  for (const auto& [digs, cell, chest] : chests)
    if (!ReadChest(cell, chest))
      return DebugCustom::LogError(FormatText("XunBao_Tu_wz BaoXiang{0} is ERROR!!! Index={1}", {digs, m_nXBID}));
}

void CMonthlyCalendarSign_wzPair::Init() {
  if (!ReadItemSlots(m_strGiveItem, ustItemIDs, ustItemCounts))
    DebugCustom::LogError(FormatText("MonthlyCalendarSign_wz is ERROR!!! MCID={0}", {m_nMCID}));
}

void CMonthlyCalendarSign_wzTable::LoadPair(const CMonthlyCalendarSign_wzPair& row) {
  if (!m_mapCalendarSign.Add(static_cast<uint8_t>(row.m_nMonth), static_cast<uint8_t>(row.m_nDay), row))
    LogRepeatedRow();
}

const CMonthlyCalendarSign_wzTable::Days& CMonthlyCalendarSign_wzTable::GetMonth(uint8_t byMonth) {
  return Instance()->m_mapCalendarSign.FindGroup(byMonth >= 1 && byMonth <= 12 ? byMonth : -1);
}

const CMonthlyCalendarSign_wzPair* CMonthlyCalendarSign_wzTable::GetDay(uint8_t byMonth, uint8_t byDay) {
  const CMonthlyCalendarSign_wzPair* const* row = GetMonth(byMonth).Find(byDay);
  return row ? *row : nullptr;
}

void CYaBiao_wzPair::Init() {
  CellReader rewards(m_strReward, WrongCount::Stop);
  m_dicRewardItem = ReadItemCounts(rewards);
  if (rewards.Stopped()) DebugCustom::LogError("YaBiao.csv的Reward配置错误：" + m_strReward);
}

} // namespace orvane
