#include "game/world/npc/meeting.h"

#include "game/slots/creature_slots.h"
#include "game/slots/hero_slots.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/main_role_player.h"

namespace orvane {

bool IsClimbingTower(const CMainRolePlayer& hero) {
  return hero.m_values.Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState == SBabelTowerLog::eTowerState_Fighting;
}

bool Meeting::HasBegun(Vector2 center, float range) {
  const CBiology* hero = CreatureSlots::Get().hero();
  if (!hero || hero->IsInState(StateID_Move)) return false;
  const bool isNear = hero->IsInValidRadius(center.x, center.y, range);
  if (!isNear || m_bCheckMessage) {
    m_bCheckMessage = isNear;
    return false;
  }
  m_bCheckMessage = true;
  HeroSlots::Get().stopWalking();
  return true;
}

Vector2 CenterOf(const CVisibleBiology& thing) {
  const Entity* body = thing.ModelOf(CVisibleBiology::Body);
  const Vector3 center =
      body && body->GetMeshBounds().size != Vector3() ? body->GetMeshBounds().center : thing.GetPos();
  return {center.x, center.z};
}

} // namespace orvane
