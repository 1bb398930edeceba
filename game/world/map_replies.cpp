// The server sends the hero to a map, and tells what stands there.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/core/game_main.h"
#include "game/slots/battle_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/common/loading_map.h"
#include "game/ui/ui_update.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/land_change.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/registry/scene_points.h"
#include "game/world/registry/task_monsters.h"
#include "net/messages/character_updates.h"
#include "net/messages/combat_requests.h"
#include "net/messages/world.h"
#include "net/messages/world_replies.h"
#include "net/on_message.h"

namespace orvane {

// --- He has to go ---

static void SendHero(const LandChange::Goal& goal) {
  const CWorldMapCfgPair* map = MapState::GetMapPair(goal.map);
  if (map && !map->IsMainCity()) ScenePoints::GetInstance().SetCurAutoSceneData(*map, false);
  LandChange::GetInstance().ChangeLand(goal);
}

static void OnChangeMap(const MsgChangeMap& msg) {
  constexpr float kEighthOfATurn = 45;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const auto map = static_cast<int32_t>(msg.m_sMap.dwMapId);
  const Vector2 place{static_cast<float>(msg.m_sMap1.fX) / 1000, static_cast<float>(msg.m_sMap1.fY) / 1000};
  if (hero->GetMapID() == map)
    LandChange::GetInstance().SendMapLoaded(false);
  else
    SendHero({.map = map, .place = place, .direction = msg.m_sMap.byDir * kEighthOfATurn, .evenIfThere = true});
  UIUpdate::Instance().NeedUpdateUI();
}

static void OnFlyToMap(const MsgFlyToMap& msg) {
  constexpr float kCell = 2 * GlobleConfig::ServerMapTileSize;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const auto map = static_cast<int32_t>(msg.dwMapID);
  if (hero && hero->GetMapID() != map) SendHero({.map = map, .place = {kCell * msg.x, kCell * msg.y}});
}

// --- He has come ---

// What stands on the map comes, and then it is ready to be played on.
static void OnMapElements(const Msg_S_C_AckMapElement& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || msg.nMapID != MapState::GetInstance().CurMapID) return;
  ScenePoints::GetInstance().Fill(msg);
  ShowTaskMonsters(*hero);
  if (!BattleSlots::Get().isFight()) hero->SetBattleStage(eBattleStage_Max);
  hero->m_save->SaveDataFile();
  GameMain::GetInstance().SetLoginingMap(false);
  MapNet::GetInstance().SendReqMovePosEx(true);
  if (auto* loading = LoadingMapLogic::GetInstance()) loading->SetVisible(false);
  UIUpdate::Instance().NowUpdateGuide();
  if (HeroBody* body = HeroBody::Get()) body->PushCommand(StateID_Stand);
  WorldSlots::Get().mapFilled();
  CAutoFindPath::Instance().StartToAcrossMap(); // he may only have come through here
}

// The places that the client has found are kept; battles have none.
static void OnElementsSaved(const Msg_S_C_AckSaveMapElement&) {
  const int32_t map = MapState::GetInstance().CurMapID;
  const CWorldMapCfgPair* row = MapState::GetMapPair(map);
  const bool isFight = row && row->IsFightMap();
  if (isFight) DebugCustom::LogError("OnMsgAckSaveMapElement, is fight map");
  if (!row || (isFight && !MapState::GetMapPair(MapState::GetInstance().LastFlyMapID)))
    DebugCustom::LogError("OnMsgAckSaveMapElement, pTmpPair is null, map=" + std::to_string(map));
}

void InstallMapReplies() {
  OnMessage<MsgChangeMap>(OnChangeMap);
  OnMessage<MsgFlyToMap>(OnFlyToMap);
  OnMessage<Msg_S_C_AckMapElement>(OnMapElements);
  OnMessage<Msg_S_C_AckSaveMapElement>(OnElementsSaved);
  OnMessage<Msg_S_C_Ack_Tesk_ResetMap>([](const Msg_S_C_Ack_Tesk_ResetMap&) {});
  OnMessage<MsgUpdateMoveSpeed>([](const MsgUpdateMoveSpeed& msg) {
    if (HeroBody* hero = HeroBody::Get()) hero->SetMoveSpeed(msg.fMoveSpeed);
  });
}

} // namespace orvane
