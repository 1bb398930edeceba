// Finding ways to come by an item.
#include "game/tables/jump_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

// Both lookups scan the rows one by one. A shop lookup ends at the first row with the item, while
// a window lookup collects each row whose parsed id list holds the id, so ParseJumpID must have
// run first.
const CJumpToShop_wzPair* CJumpToShop_wzTable::GetJumpOptionByID(int32_t nItemID) {
  for (const CJumpToShop_wzPair& row : Rows())
    if (row.m_nItemID == nItemID) return &row;
  return nullptr;
}

void CJumpToUI_wzPair::ParseJumpID() { m_lstJumpID = ReadDistinctNumbers<int32_t>(m_strJumpID); }

void CJumpToUI_wzTable::LoadEnumType() {
  // eJumpType_None has no text of its own here.
  static constexpr EnumTexts::Entry types[] = {
#define TYPE(name) {#name, eJumpType_##name},
      ORVANE_JUMP_TYPES(TYPE)
#undef TYPE
  };
  m_dicJumpType.Load(types);
}

std::vector<const CJumpToUI_wzPair*> CJumpToUI_wzTable::GetJumpOptionByID(int32_t nID) {
  return RowsWhere(Rows(), [&](const CJumpToUI_wzPair& row) { return std::ranges::count(row.m_lstJumpID, nID) > 0; });
}

} // namespace orvane
