// Which map the hero is on.
#include "game/world/map_state.h"

#include "engine/world/scene_manager.h"
#include "game/tables/world_map_tables.h"
#include "game/world/hero/hero_body.h"
#include "platform/single_instance.h"

namespace orvane {

MapState& MapState::GetInstance() { return SingleInstance<MapState>(); }

const CWorldMapCfgPair* MapState::GetMapPair(int32_t map) { return CWorldMapCfgTable::GetWorldMapCfgPair(map); }

const SceneData* MapState::GetScene(int32_t map) {
  const CWorldMapCfgPair* row = GetMapPair(map);
  return row ? SceneManager::GetInstance().GetMapData(static_cast<uint32_t>(row->m_nSceneID)) : nullptr;
}

int32_t MapState::SceneType() {
  const SceneManager& scenes = SceneManager::GetInstance();
  const SceneData* scene = scenes.GetMapData(scenes.GetCurSceneID());
  return scene ? static_cast<int32_t>(scene->uType) : 0;
}

bool MapState::IsAutoGenMap(int32_t map) {
  const SceneData* scene = GetScene(map);
  return scene && scene->m_bAutoGenerateMap;
}

bool MapState::NeedUpdateGenMap() const {
  if (CurMapID == kNone) return true;
  return IsAutoGenMap(CurMapID) && CurMapID != LastFlyMapID;
}

void MapState::SetLastFlyMapID() {
  const CWorldMapCfgPair* row = GetMapPair(CurMapID);
  LastFlyMapID = row && !row->IsMainCity() ? row->m_nMapId : kNone;
  if (LastFlyMapID < 1) return;
  if (const HeroBody* hero = HeroBody::Get()) LastFlyPos = hero->GetPos();
}

} // namespace orvane
