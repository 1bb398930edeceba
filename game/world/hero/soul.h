// A place that the hero goes to, and what he does there. Nobody sees it.
#pragma once
#include "game/world/creature/biology.h"

namespace orvane {

class CSoul : public CBiology {
public:
  CSoul(Vector2 place, uint32_t map, uint32_t use)
      : CBiology(0), mapId(map), useId(use), stateId(use == kNone ? StateID_Null : StateID_Dialog), m_place(place) {
    m_classId = tEntity_Class_Soul;
  }

  const uint32_t mapId, useId; // a scene, and who waits there; kNone for nobody
  const StateID stateId;       // what he does when he has come

  void Destroy() override {}
  void Update(float fTime, float fElsp) override { SetUpdateTime(fTime, fElsp); }
  bool IsNative() const override { return true; }
  bool IsDied() const override { return false; }
  Vector3 GetPos() const override { return {m_place.x, 0, m_place.y}; }
  void SetPos(float x, float z, float /*fHeight*/) override { m_place = {x, z}; }

private:
  Vector2 m_place;
};

} // namespace orvane
