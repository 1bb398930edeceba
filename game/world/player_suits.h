// Which parts of which suits the local hero wears. Only fine ones count, see UpdateSuits of CMainRolePlayer.
#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <map>

namespace orvane {

class CPlayerSuits {
public:
  void Clear() { m_mapEuqipSuits.clear(); }
  // A piece of armour of its own, on one of the twelve places of the body. Whatever else is worn belongs to no suit.
  void UpdateEquipPart(uint16_t partId, size_t visualPart);

  int32_t GetEquipCount(uint16_t suitId) const; // parts that are worn
  bool IsEquipPart(uint16_t partId) const;      // of its suit

private:
  using Parts = std::array<uint16_t, 12>; // by place; 0xFFFF where none of the suit is worn
  std::map<uint16_t, Parts> m_mapEuqipSuits;
};

} // namespace orvane
