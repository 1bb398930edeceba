#include "game/start/connect_world.h"

#include "engine/world/entity_manager.h"
#include "engine/world/generated_maps.h"
#include "game/slots/hero_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/hero_keys.h"
#include "game/world/hero/world_pick.h"
#include "game/world/land_change.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"

namespace orvane {

// For the stick and the windows, a hero who is not there stands still.
static void ConnectWalks() {
  HeroSlots& slots = HeroSlots::Get();
  slots.isDead = [] {
    const HeroBody* hero = HeroBody::Get();
    return hero && hero->IsDied();
  };
  slots.isOnInstanceMap = [] {
    const HeroBody* hero = HeroBody::Get();
    return hero && hero->m_autoBattle.m_bIsExtypeMap;
  };
  slots.state = [] {
    const HeroBody* hero = HeroBody::Get();
    return hero && hero->m_curState ? static_cast<int32_t>(hero->m_curState->m_StateID()) : 0;
  };
  slots.command = [](HeroSlots::State state) {
    if (HeroBody* hero = HeroBody::Get()) hero->PushCommand(static_cast<StateID>(state));
  };
  slots.move = [](Vector2 way) {
    if (HeroBody* hero = HeroBody::Get()) hero->SteerBy(way);
  };
  slots.walk = [](Vector2 way, int32_t direction) {
    if (HeroBody* hero = HeroBody::Get()) hero->WalkBy(way, direction);
  };
}

void ConnectWorld() {
  WorldSlots::Get().isViewComplete = [] {
    constexpr float kSeen = 30;
    const HeroBody* hero = HeroBody::Get();
    const CWorldMapCfgPair* map = MapState::GetMapPair(MapState::GetInstance().CurMapID);
    const bool isOutside = map && !map->IsMainCity();
    if (!hero || !isOutside) return true;
    const Vector3 place = hero->GetPos();
    return GeneratedMaps::GetInstance().IsPlantedAround(place) &&
           !EntityManager::GetInstance().IsLoadingNear(place, kSeen);
  };
  WorldSlots::Get().pick = [] { WorldPick::GetInstance().Update(); };
  WorldSlots::Get().leaveStuckMap = [] { LandChange::GetInstance().LeaveStuckMap(); };
  WorldSlots::Get().askForMap = [] { MapNet::ReqSendMapLoader(MapState::GetInstance().CurMapID); };
  ConnectWalks();
  GamePointMgr::GetInstance().RegisterMouse();
  RegisterHeroKeys();
}

} // namespace orvane
