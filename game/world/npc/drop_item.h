// Items on the ground. They have no model: the client asks for each as soon as the hero may have it, wherever he is.
#pragma once
#include "game/world/creature/biology.h"

namespace orvane {

struct CItemCommon;

struct Drop {
  uint16_t itemID = 0, count = 0;
  uint64_t owner = 0;        // the low half is the number of his character
  bool isHisAlone = false;   // else everybody may take it
  int32_t protectedTime = 0; // seconds before it can be taken
  int32_t quality = 1, intensifyLevel = 1;
};

class CItem : public CBiology {
public:
  CItem(uint64_t uid, const Drop& drop, Vector2 place);

  int32_t m_nPointIndex = -1; // of the map, if it lies on one
  uint64_t GetMasterID() const { return m_drop.owner; }
  const CItemCommon* ItemInfo() const; // null for one that the tables do not know
  bool IsForHero() const;

  // --- CBiology ---
  void Update(float fTime, float fElsp) override;
  bool IsDied() const override { return false; }
  void SetName() override;
  Vector3 GetPos() const override { return m_place; }
  void OnMsgExitMySight(bool /*bDie*/) override { SetKilled(true); }

private:
  Drop m_drop;
  Vector3 m_place;
  float m_protect_time;
  bool m_bSend = false; // it was asked for
};

} // namespace orvane
