// Finding titles.
#include "game/tables/title_table.h"

#include "game/tables/cell_reader.h"

namespace orvane {

void CreputelistPair::Init() {
  CellReader bonuses(m_strReputeAttr, WrongCount::Skip);
  int16_t attribute;
  for (int32_t bonus; bonuses.Next(attribute, bonus);)
    if (!mapAttr.Add(attribute, bonus)) LogTwice(bonuses.Entry(), "an attribute");
}

static const CreputelistPair* FirstTitle(auto test) {
  for (const CreputelistPair& title : CreputelistTable::Rows())
    if (test(title)) return &title;
  return nullptr;
}

const CreputelistPair* CreputelistTable::GetReputeByName(std::string_view strName) {
  if (strName.empty()) return nullptr;
  const std::string name = ToLower(strName);
  return FirstTitle([&](const CreputelistPair& title) { return ToLower(title.m_strReputeName) == name; });
}

const CreputelistPair* CreputelistTable::GetReputeByToptitleIndex(uint16_t usIndex) {
  constexpr uint16_t lastRanking = 57;
  if (usIndex > lastRanking) return nullptr;
  return FirstTitle([&](const CreputelistPair& title) { return title.m_nHasRankTop == usIndex; });
}

} // namespace orvane
