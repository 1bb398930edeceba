// What lies under the pointer in the world: the ground, and a creature on it.
#pragma once
#include "game/world/creature/biology.h"

#include <optional>
#include <vector>

namespace orvane {

class Entity;

struct PickResult {
  Ref<CBiology> CurPickCreature; // null for none
  Vector3 CurPickPos;
  bool bPickTerrain = false;
};

class WorldPick {
public:
  static WorldPick& GetInstance();

  void Update();          // once a frame, before all else
  bool ProcessRayCheck(); // again, at once; false when no creature is there
  const PickResult& GetRayCheckResult() const { return m_curPickResult; }
  static std::optional<Vector3> PointAtHeight(float y); // under the pointer, whether there is ground or not
  static bool IsFocusInUI();

private:
  void ProcessTransparentObjs(); // what hides the hero is drawn see-through

  PickResult m_curPickResult;
  std::vector<Ref<Entity>> m_lstTransparencyEntity;
};

} // namespace orvane
