#include "game/world/npc/meeting.h"

#include "engine/world/game_scene_animation_mgr.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/waiting.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"

namespace orvane {

bool IsClimbingTower(const CMainRolePlayer& hero) {
  return hero.m_values.Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState == SBabelTowerLog::eTowerState_Fighting;
}

bool IsMapSeen() {
  const Logic* curtain = FindLogic(eUI_LoadingMap);
  return !(curtain && curtain->IsShow()) && !GameSceneAnimationMgr::Instance().HasClip();
}

bool HasGoneHome() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  return map && map->IsMainCity();
}

bool Meeting::HasBegun(const CBiology& thing, float range) {
  const HeroBody* hero = HeroBody::Get();
  if (!hero || hero->IsInState(StateID_Move) || hero->SetsOut() || !IsMapSeen() || HasGoneHome()) return false;
  const Vector3 place = thing.GetPos();
  const bool isNear = hero->IsInValidRadius(place.x, place.z, range);
  if (!isNear || m_bCheckMessage) {
    m_bCheckMessage = isNear;
    return false;
  }
  m_bCheckMessage = true;
  if (hero->SeeksAnother(thing) || CAutoFindPath::Instance().LeavesMap()) return false;
  HeroBody::StopWalking();
  return true;
}

} // namespace orvane
