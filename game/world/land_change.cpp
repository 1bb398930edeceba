// The hero goes to another map.
#include "game/world/land_change.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/entity_manager.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "engine/world/scene_manager.h"
#include "game/core/game_main.h"
#include "game/slots/battle_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/common/skin.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/preload.h"
#include "game/world/registry/biologies.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

LandChange& LandChange::GetInstance() { return SingleInstance<LandChange>(); }

static bool IsExplored(const CWorldMapCfgPair& map) { return map.IsExploreMap() || map.IsTongTianTaMap(); }

static GameMainCamera::MapKind KindOf(const CWorldMapCfgPair& map, const SceneData& scene) {
  if (map.IsFightMap()) return GameMainCamera::FightMap;
  return IsExplored(map) && !SceneInfo::Is2DMap(scene) ? GameMainCamera::ExploreMap : GameMainCamera::OrdinaryMap;
}

static void SetCamera(const CWorldMapCfgPair& map, const SceneData& scene) {
  GameMainCamera* camera = GameMainCamera::getSingleton();
  if (!camera) return;
  camera->TakeMap(KindOf(map, scene));
  camera->TakeScene(scene);
  camera->Follow(HeroBody::Get());
}

static void RemoveCreatures() { // all but the hero
  GamePointMgr::GetInstance().CleanUp();
  CleanBiologyManager(true);
}

static void PlaceHero(const LandChange::Goal& goal) {
  if (HeroBody* hero = HeroBody::Get()) EnterScene(*hero, goal.place.x, goal.place.y, goal.direction);
}

void LandChange::ChangeLand(const Goal& goal) {
  GameSceneAnimationMgr::Instance().SkipAll();
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!goal.evenIfThere && hero && hero->GetMapID() == goal.map) return;
  BattleSlots::Get().interrupt();
  const CWorldMapCfgPair* map = MapState::GetMapPair(goal.map);
  GameMain& game = GameMain::GetInstance();
  if (map && map->IsMainCity()) {
    if (hero) hero->SetMapID(goal.map);
    game.SwitchGameState(eGameState::eGame);
    return AfterChangeLanded();
  }
  MapState::GetInstance().LastFlyMapID = hero ? hero->GetMapID() : MapState::kNone;
  if (hero) hero->SetMapID(goal.map);
  if (!map || !BeforeLandChanged(*map)) return;

  m_goal = goal;
  game.SetLoadMap(false); // the main city has left it set
  game.SwitchGameState(eGameState::eLoading);
  SceneManager::GetInstance().GoScene(static_cast<uint32_t>(map->m_nSceneID), game.SceneProcess());
  if (game.IsReLogining() && goal.sameMap) AfterChangeLanded();
}

// The old map is left: its creatures and effects go, and the camera is set for the new one.
bool LandChange::BeforeLandChanged(const CWorldMapCfgPair& map) {
  SceneManager& scenes = SceneManager::GetInstance();
  const SceneData* scene = scenes.GetMapData(static_cast<uint32_t>(map.m_nSceneID));
  if (!scene) {
    DebugCustom::LogError("not found scend ID :" + std::to_string(map.m_nSceneID));
    return false;
  }
  if (!std::exchange(m_waitsForScene, true))
    scenes.SetCallBackWhenSceneLoaded([] { LandChange::GetInstance().OnSceneLoaded(); });
  RemoveCreatures();
  GameEffectMgr::GetInstance().DeleteAllEffect(false);
  GameMain::GetInstance().SceneProcess() = {};
  if (HeroBody* hero = HeroBody::Get()) {
    hero->PushCommand(StateID_Stand);
    if (scene->uType != 0) hero->DownRide();
    hero->ClearState();
    if (hero->Target() && !hero->Target()->IsSoul()) hero->ResetTarget();
    hero->m_autoBattle.FillNavPointInfo(map.m_nMapId);
  }
  SetCamera(map, *scene);
  ResourceManagerFactory::DestroyAllUnloadedResourceAndGC();
  scenes.m_bReCreateMap = MapState::GetInstance().NeedUpdateGenMap();
  return true;
}

void LandChange::OnSceneLoaded() {
  m_waitsForScene = false;
  AfterChangeLanded();
}

void LandChange::AfterChangeLanded() {
  m_stuckMap = 0;
  SendMapLoaded(true);
  UnloadPreLoadResource();
  ResourceManagerFactory::DestroyAllUnloadedResourceAndGC();
  if (GameMain::GetInstance().GetGameState() == eGameState::eLoading) PlaceHero(m_goal); // there is ground now
  if (GameMainCamera* camera = GameMainCamera::getSingleton()) camera->SetEditorReferenceTransform();
  const CWorldMapCfgPair* map = MapState::GetMapPair(MapState::GetInstance().CurMapID);
  if (Skin* skin = Skin::Main(); skin && map && map->IsFightMap()) skin->SyncAfterChangeLand(map->m_strSceneName);
  if (const auto callback = std::exchange(m_CallbackAfterChangeLand, nullptr)) callback();
}

// Nothing stands there that the server would tell of, so the map is ready.
static void OpenToPlay() {
  GameMain::GetInstance().SetLoginingMap(false);
  if (auto* cover = LoadingMapLogic::GetInstance()) cover->SetVisible(false);
}

void LandChange::SendMapLoaded(bool bChangeMap) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const bool sent = SendRequest<MsgMapLoaded>([&](auto& msg) { msg.m_sMsgHead.SetID(hero->ID()); });
  if (sent) {
    GameMain::GetInstance().SetLoadMap(true);
    GameMain::GetInstance().CloseLogo();
    DebugCustom::Log("Tell Maploaded Msg.");
  } else {
    DebugCustom::LogError("Send Message Fail:Maploaded");
  }
  if (!bChangeMap) return;
  GameLogicManager::AutoSound(eRC_SoundScene);
  const int32_t current = MapState::GetInstance().CurMapID;
  if (current <= 0) return;
  const CWorldMapCfgPair* map = MapState::GetMapPair(current);
  if (!map) return DebugCustom::LogError("No Find The WorldMapCfgPair! MapID=" + std::to_string(current));
  if (map->IsFightMap() || map->IsMainCity() || GlobleConfig::LocalVersion)
    OpenToPlay();
  else
    MapNet::ReqSendMapLoader(current);
}

// He goes to the middle of the city that would not load. When that fails, too, something of it is missing: he goes back
// to the main city.
void LandChange::LeaveStuckMap() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const CWorldMapCfgPair* map = MapState::GetMapPair(hero->GetMapID());
  hero->SetMapID(0);
  if (!map) return;
  const bool again = std::exchange(m_stuckMap, map->m_nMapId) == map->m_nMapId;
  if (again)
    SetCalBackAfterLandChangeLand([name = map->m_strMapName] { // a change closes all windows
      ShowNotice(name + "的文件缺失或损坏，现在去不了。");
    });
  if (map->m_bIsCity && !again)
    ChangeLand({.map = map->m_nMapId, .place = {map->m_fBronPointX, map->m_fBronPointY}, .evenIfThere = true});
  else
    SendValues<Msg_C_S_ReturnMainCity>(false, false, false, false);
}

void LandChange::LeaveMap() {
  GameSceneAnimationMgr::Instance().SkipAll();
  RemoveCreatures();
  CleanBiologyManager(false);
  GameEffectMgr::GetInstance().DeleteAllEffect(false);
  SceneManager::GetInstance().UnloadScene();
  SceneManager::GetInstance().ClearSceneInfo();
  MapState::GetInstance() = {};
}

void LandChange::EnterMainCity() {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetMainCity();
  if (CMainRolePlayer::Get() && city) ChangeLand({.map = city->m_nMapId, .evenIfThere = true});
}

} // namespace orvane
