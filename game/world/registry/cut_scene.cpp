#include "game/world/registry/cut_scene.h"

#include "engine/core/text.h"
#include "engine/world/game_scene_animation_mgr.h"
#include "engine/world/scene_ground.h"
#include "game/tables/task_tables.h"
#include "game/ui/hot_key_manager.h"
#include "game/ui/logic.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/monster/monster.h"
#include "game/world/npc/scene_actor.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/creature_registry.h"
#include "platform/animation/animator.h"
#include "platform/single_instance.h"

namespace orvane {

namespace {
class GameSceneItemMgr : public CreatureRegistry {
public:
  static GameSceneItemMgr& GetInstance() { return SingleInstance<GameSceneItemMgr>(); }
  GameSceneItemMgr() : CreatureRegistry(SceneItems) {}
  CSceneItem* CreateItem(uint64_t uid) { return Make<CSceneItem>(uid, uid); }
  CScenePlayer* CreatePlayer(uint64_t uid) { return Make<CScenePlayer>(uid, uid); }
};
} // namespace

static void ShieldWorld(bool shield) {
  using enum CreatureRegistry::Kind;
  for (CreatureRegistry::Kind kind : {Monsters, Npcs, Collects, Pets}) CreatureRegistry::SetHide(kind, shield);
  CreatureRegistry::ForEach(Monsters, [=](CBiology& it) { static_cast<CMonster&>(it).ShowLive(!shield); });
  GamePlayerMgr::GetInstance().SetHide(shield, true);
  HotKeyManager::GetInstance().PassKeyMessage(shield);
  SceneAnimCmdLogic::Get().SetUISystemVisible(!shield);
}

void SceneAnimationLogicInterface::Install() {
  SceneAnimCmdLogic::m_singleton = &SingleInstance<SceneAnimationLogicInterface>();
  GameSceneAnimationMgr::Instance().m_slots.shieldWorld = ShieldWorld;
}

// --- Actors ---

// The actor steps onto the stage when he has something to do.
static CVisibleBiology* OnStage(uint64_t id) {
  auto* actor = GameSceneItemMgr::GetInstance().Find<CVisibleBiology>(id);
  if (actor) actor->SetHide(false, true);
  return actor;
}

static void Place(CVisibleBiology& actor, Vector2 point, Quaternion rotation, bool hide) {
  actor.SetRot(rotation);
  actor.SetPos(point.x, point.y, 0);
  actor.EnterScene();
  if (hide) actor.SetHide(true, true);
}

void SceneAnimationLogicInterface::CreateCreature(uint64_t id, uint32_t baseId, int32_t /*type*/, Vector3 position,
                                                  Quaternion rotation, uint32_t speed, bool hide) {
  const CstoryPair* story = CstoryTable::GetstoryPair(static_cast<int32_t>(baseId));
  CSceneItem* actor = story ? GameSceneItemMgr::GetInstance().CreateItem(id) : nullptr;
  if (!actor) return;
  actor->m_nStoryID = story->m_nid;
  actor->m_PropertyPublic = {
      .nNpcID = story->m_nNPCID, .nHPCur = 1, .nHPMaxCur = 1, .nMoveSpeedLevel = static_cast<uint16_t>(speed)};
  if (actor->InitConfigureAndChangeModel()) Place(*actor, {position.x, position.z}, rotation, hide);
}

void SceneAnimationLogicInterface::CreatePlayerSelf(uint64_t id, Vector2 point, Quaternion rotation, bool hide) {
  const HeroBody* hero = HeroBody::Get();
  CScenePlayer* actor = hero ? GameSceneItemMgr::GetInstance().CreatePlayer(id) : nullptr;
  if (!actor) return;
  actor->m_PropertyPublic = hero->m_PropertyPublic;
  actor->lstEquips = hero->lstEquips;
  actor->ModelResId = hero->ModelResId;
  if (actor->InitConfigureAndChangeModel()) Place(*actor, point, rotation, hide);
}

void SceneAnimationLogicInterface::DestoryCreature(uint64_t id) {
  if (CBiology* actor = GameSceneItemMgr::GetInstance().Find(id)) actor->SetKilled(true);
}

// --- What they do ---

void SceneAnimationLogicInterface::PlayAnimation(uint64_t id, const std::string& name, int32_t count, int32_t effect) {
  if (count < 1 || !GameSceneItemMgr::GetInstance().Find<CSceneItem>(id)) return;
  auto& actor = static_cast<CSceneItem&>(*OnStage(id));
  if (ToLower(name) == "born") return; // he has come, that is all
  auto motion = std::make_shared<AnimationAction>();
  motion->eType = EAT_full;
  motion->strFull = name;
  motion->crosstime = 0.2f;
  motion->crosstime_callback = actor.GetAnimationClipLength(name);
  motion->eMode = WrapMode::Once;
  actor.Play(motion, count, effect);
}

void SceneAnimationLogicInterface::StopAnimation(uint64_t id) {
  if (CVisibleBiology* actor = OnStage(id)) actor->PushCommand(StateID_Stand);
}

void SceneAnimationLogicInterface::MoveTo(uint64_t id, Vector2 point) {
  if (CVisibleBiology* actor = OnStage(id)) actor->MoveToPos(point.x, point.y, eCM_mouse);
}

// --- Effects ---

void SceneAnimationLogicInterface::CreateBindEffect(uint64_t id, int32_t effect) {
  CVisibleBiology* actor = OnStage(id);
  if (!actor) return;
  m_effects[effect] = GameEffectMgr::GetInstance().CreateBindEffect(static_cast<uint32_t>(effect), *actor, 0, 1, 1);
}

void SceneAnimationLogicInterface::CreateSceneEffect(int32_t effect, Vector3 position) {
  const Vector3 ground{position.x, SceneGround::Get().height(position.x, position.z), position.z};
  m_effects[effect] = GameEffectMgr::GetInstance().CreateEffect(static_cast<uint32_t>(effect), ground, {}, 0);
}

void SceneAnimationLogicInterface::DestoryEffect(int32_t effect) {
  const auto made = m_effects.find(effect);
  if (made == m_effects.end()) return;
  GameEffectMgr::GetInstance().DeleteEffect(made->second);
  m_effects.erase(made);
}

void SceneAnimationLogicInterface::EndTalk() { HotKeyManager::GetInstance().PassKeyMessage(false); }

// The windows of the map stay as they are, only beside the screen. Whatever opens meanwhile can be seen.
void SceneAnimationLogicInterface::SetUISystemVisible(bool visible) {
  constexpr float kBeside = 10000;
  for (const eAllUIs window : {eUI_BiologyHUD, eUI_MiniMap, eUI_WZ_GameMain, eUI_WZ_GameMain_Fight}) {
    const Logic* logic = FindLogic(window);
    SceneObject* root = logic ? logic->GetRootObj() : nullptr;
    if (root) root->SetLocalPosition({visible ? 0 : kBeside, root->LocalPosition().y, root->LocalPosition().z});
  }
}

void SceneAnimationLogicInterface::SteerCamera(bool steer) {
  GameMainCamera* camera = GameMainCamera::getSingleton();
  if (!camera) return;
  if (!steer) camera->SetRoamMode(GameMainCamera::NormalReal);
  camera->SetEnabled(steer);
}

} // namespace orvane
