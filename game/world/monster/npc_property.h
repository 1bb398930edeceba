// What the server tells of a creature that is no player.
#pragma once
#include <cstdint>

namespace orvane {

struct S_NpcProperty {
  int32_t nNpcID = 0; // its row: of the monsters, or of the NPCs
  uint16_t nLevel = 0;
  uint16_t x = 0, y = 0; // where it came into sight, in whole units
  uint8_t byType = 0;    // CNpcCEnterMySight::stCharType
  int32_t nHPCur = 0, nHPMaxCur = 0;
  uint16_t nMoveSpeedLevel = 0;
  uint8_t nOccupation = 0;

  // What every such creature answers with.
  uint32_t Hp() const { return nHPCur > 0 ? static_cast<uint32_t>(nHPCur) : 0; }
  uint32_t MaxHp() const { return nHPMaxCur > 0 ? static_cast<uint32_t>(nHPMaxCur) : 3; }
  float TimePerTile() const { return nMoveSpeedLevel ? 60.f / nMoveSpeedLevel : 99.999f; } // seconds for half a unit
};

} // namespace orvane
