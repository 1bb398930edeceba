// What a creature brings into a fight: its attributes, and the statuses and auras that change them.
//
//   if (CreatureFight* fight = creature.Fight()) fight->AddStatus(creature, 2400, 1, master);
#pragma once
#include "game/world/fight/fight_auras.h"
#include "game/world/fight/fight_info.h"
#include "game/world/fight/fight_status.h"

namespace orvane {

class CBiology;

class CreatureFight {
public:
  CBaseFightInfo m_FightInfo;
  CCharaFightStatus m_cFightStatus;

  // The creature that it belongs to comes with each call. The dead take neither statuses nor auras.
  bool AddStatus(CBiology& creature, int32_t nStatusID, int32_t nStatusLevel, const CBiology& master);
  void CheckStatuses(float fTime); // those whose time is over end
  bool AddAuras(CBiology& creature, uint16_t shAurasId, uint16_t shAurasLevel);
  bool DelAuras(CBiology& creature, uint16_t shAurasId);

private:
  void ApplyStatusAttr();

  CFightAuras m_cFightAuras;
  std::unordered_map<uint16_t, uint32_t> m_dicAurasEffectID;
};

// What the server says of a creature's attributes, one by one. Those that its kind does not know change nothing.
void ApplyAttrs(CBiology& creature, std::span<const SCharAttrChange> changes);

} // namespace orvane
