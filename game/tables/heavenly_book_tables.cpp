// Reading the heavenly book.
#include "game/tables/heavenly_book_tables.h"

#include "engine/core/debug_custom.h"
#include "engine/core/lookups.h"
#include "game/tables/cell_reader.h"

namespace orvane {

// Turns the text cells of the book's rows and the move rows into numbers and lists, then answers
// what a move is worth at a given level of the book. Init has to run first, since the queries read
// only what it parsed. They all go through GetLevels, which picks one list by type, and GetDesc
// chains book level to move level to value.
void CTianShu_LvPair::Init() {
  ReadValues(m_strConsumeItem, '*', m_nConsumeItemID, m_nConsumeItemCount);
  ReadValues(m_strThroughItem, '*', m_nThroughItemID, m_nThroughItemCount);
}

// "move level*book level*value"; attributes have a number before the value that means nothing here.
static bool ReadLevels(std::string_view cell, CTianShu_ZSPair::Levels& levels, bool isAttribute) {
  CellReader entries(cell, WrongCount::Stop);
  int32_t moveLevel;
  CTianShu_ZSPair::Level level;
  std::string_view ignored;
  while (isAttribute ? entries.Next(moveLevel, level.unlock, ignored, level.value)
                     : entries.Next(moveLevel, level.unlock, level.value))
    if (!levels.Add(moveLevel, level)) LogTwice(entries.Entry(), "a level");
  // A repeated level is logged but does not make the cell bad.
  return !entries.Stopped();
}

static void LogBadMove(std::string_view column, int32_t id) {
  DebugCustom::LogError(FormatText("TianShu_ZS is ERROR!!! {0}={1}", {column, id}));
}

void CTianShu_ZSPair::Init() {
  // The first bad cell ends the row, so the lists after it stay empty.
  if (!ReadLevels(m_strRate, dicRate, false)) return LogBadMove("m_strRate", m_nID);
  if (!ReadLevels(m_strBasePro, dicBasePro, true)) return LogBadMove("m_strBasePro", m_nID);
  if (!ReadLevels(m_strFightPro, dicFightPro, true)) return LogBadMove("m_strFightPro", m_nID);
}

static bool ComesByChance(int32_t type) { return type >= 1 && type <= 6; }

const CTianShu_ZSPair::Levels& CTianShu_ZSPair::GetLevels() const {
  static const Levels none;
  if (ComesByChance(m_nType)) return dicRate;
  return m_nType == 7 ? dicBasePro : m_nType == 8 ? dicFightPro : none;
}

// Stops at the first level still locked, so unlocks must rise along the list. With unlocks 1, 10
// and 20 for levels 1, 2 and 3, a book at 15 gives 2.
int32_t CTianShu_ZSPair::GetZhaoShiLevel(int32_t bookLevel) const {
  int32_t reached = 0;
  for (const auto& [moveLevel, level] : GetLevels()) {
    if (level.unlock > bookLevel) break;
    reached = moveLevel;
  }
  return reached;
}

int32_t CTianShu_ZSPair::GetZhaoShiUnLockLevel(int32_t moveLevel) const {
  return ValueOr(GetLevels(), moveLevel).unlock;
}

bool CTianShu_ZSPair::IsUpLevel(int32_t bookLevel) const {
  for (const auto& [moveLevel, level] : GetLevels())
    if (level.unlock == bookLevel) return true;
  return false;
}

float CTianShu_ZSPair::GetAddProVar(int32_t moveLevel) const {
  const float value = static_cast<float>(ValueOr(GetLevels(), moveLevel).value);
  // Types 1 to 6 hold tenths and type 8 hundredths: 125 becomes 12.5 or 1.25, but stays 125 for
  // type 7.
  return ComesByChance(m_nType) ? value / 10 : m_nType == 8 ? value / 100 : value;
}

std::string CTianShu_ZSPair::GetDesc(int32_t bookLevel) const {
  return FormatText(m_strDesc, {GetAddProVar(GetZhaoShiLevel(bookLevel))});
}

} // namespace orvane
