// Reading NPCs.
#include "game/tables/npc_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

void CNpcTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {{"Normal", eNpcType_Normal}};
  m_dicNpcType.Load(types);
}

std::string CNpcTable::GetNpcName(int32_t nNpcID) {
  const CNpcPair* npc = GetNpcPair(nNpcID);
  // The name is returned by value, so the caller keeps its own text. An unknown NPC gives an empty
  // one and no error.
  return npc ? npc->m_strNpcName : "";
}

void CNpcQieCuoPair::Init() { m_lstShowItemIDs = ReadDistinctNumbers<uint16_t>(m_strShowIDs); }

} // namespace orvane
