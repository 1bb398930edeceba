// Finding the points of a map, and reading the conditions of its obstacles.
#include "game/tables/map_point_tables.h"

#include "game/tables/cell_reader.h"

namespace orvane {

void CMapPointTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {
      {"NPC", eMatchType_NPC},
      {"Transport", eMatchType_Transport},
      {"Monster", eMatchType_Monster},
      {"BornPoint", eMatchType_BornPoint},
      {"TreasureBox", eMatchType_TreasureBox},
      {"Boss", eMatchType_BOSS, "BOSS"},
      {"CaiJi", eMatctType_CaiJi, "eMatctType_CaiJi"}, // whole, as their prefix is another one
      {"WaKuang", eMatctType_WaKuang, "eMatctType_WaKuang"},
  };
  m_dicMatchType.Load(types);
}

// Walks the rows in table order and returns null when no point of the map leads to the target.
const CMapPointPair* CMapPointTable::GetMapPointPair(int32_t nMapID, int32_t nTargetMapID) {
  for (const CMapPointPair& point : Rows())
    if (point.m_nSceneID == nMapID && point.m_nTargetMapID == nTargetMapID) return &point;
  return nullptr;
}

const CMapPointTable::Points& CMapPointTable::GetMapPointCSV(int32_t nMapID) {
  return Instance()->m_mapMapCSV.Find(nMapID);
}

static constexpr uint32_t s_indexesOfAKind = 10000;

// The map takes the upper 16 bits, the index the lower 16. Strongholds, monsters and pick-up items
// shift their index by 10000, 20000 and 30000; other kinds add nothing and so share one range. Map
// 5, index 7, a monster: 5 << 16 | 20007 = 347687.
uint32_t CMapPointTable::MakeOnlyID(uint16_t usMapID, uint16_t usIndex, eMapPoint_MatchType eType) {
  uint32_t index = usIndex;
  // Relies on these three enumerators standing next to each other; moving them in the enum changes
  // the numbers.
  if (eType >= eMatchType_Stronghold && eType <= eMatchType_PickItem)
    index += s_indexesOfAKind * static_cast<uint32_t>(eType - eMatchType_Stronghold + 1);
  return uint32_t{usMapID} << 16 | (index & 0xFFFF);
}

void CMapPointTable::ParseOnlyID(uint32_t unOnlyID, uint16_t& usMapID, uint16_t& usIndex) {
  usMapID = static_cast<uint16_t>(unOnlyID >> 16);
  // The remainder drops the shift of the kind, so 20007 gives 7 again, but the kind itself is not
  // handed back.
  usIndex = static_cast<uint16_t>((unOnlyID & 0xFFFF) % s_indexesOfAKind);
}

void CMapColliderPair::Init() {
  // Reads into a fresh local, so a cell that cannot be read leaves the condition unset instead of
  // half filled.
  if (CMapColliderCondition read; ReadValues(m_strCondition, '*', read.m_nType, read.nValue1, read.nValue2))
    m_pConTask = read;
  if (CMapColliderCondition read; ReadValues(m_strConTime, '*', read.nValue1, read.nValue2)) m_pConTime = read;
}

} // namespace orvane
