// The auras that work on one creature, and what they add to its fight attributes. Who stands in which aura,
// GameAurasMgr knows.
#pragma once
#include <cstdint>
#include <unordered_map>

namespace orvane {

struct CBaseFightInfo;

class CFightAuras {
public:
  // Both tell whether something changed; then ApplyAurasAttr is due. A creature bears 16 at most.
  bool ApplyAuras(uint16_t shAurasID, uint16_t shAurasLevel); // or a higher level of one that is there
  bool DelAuras(uint16_t shAurasID) { return m_Auras.erase(shAurasID) > 0; }
  void ApplyAurasAttr(CBaseFightInfo& fightInfo) const; // rewrites the layer of the auras

  bool Has(uint16_t shAurasID) const { return m_Auras.contains(shAurasID); }

private:
  std::unordered_map<uint16_t, uint16_t> m_Auras; // levels by id
};

} // namespace orvane
