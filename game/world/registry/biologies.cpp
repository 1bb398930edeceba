#include "game/world/registry/biologies.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/world/scene_manager.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/creature_registry.h"

namespace orvane {

// --- Making them ---

// The local hero, other players and their servants.
static CBiology* CreatePlayer(tEntity_Class type, uint64_t uID, bool /*bMainRole*/, uint32_t uDBID) {
  return GamePlayerMgr::GetInstance().Create(type, uID, uDBID);
}

static CBiology* CreateMonster(tEntity_Class /*type*/, uint64_t /*uID*/) { return nullptr; }

static CBiology* Create(tEntity_Class type, uint64_t uID, bool bMainRole, uint32_t uDBID) {
  switch (type) {
  case tEntity_Class_None: DebugCustom::LogError("没有对应的实体对象,创建失败"); return nullptr;
  case tEntity_Class_Player:
  case tEntity_Class_SlavePerson: return CreatePlayer(type, uID, bMainRole, uDBID);
  default: break;
  }
  const bool isMonster = type == tEntity_Class_Monster || (type >= tEntity_Class_Soul && type <= tEntity_Class_BlockItem);
  return isMonster ? CreateMonster(type, uID) : nullptr;
}

CBiology* CreateBiology(tEntity_Class type, uint64_t uID, bool bMainRole, uint32_t uDBID) {
  CBiology* creature = Create(type, uID, bMainRole, uDBID);
  if (!creature) DebugCustom::LogError("创建角色失败");
  return creature;
}

CBiology* CreateBiologyAndEnterScene(tEntity_Class type, uint64_t uID, int32_t iPosX, int32_t iPosY, float fDir,
                                     bool bMainRole) {
  CBiology* creature = CreateBiology(type, uID, bMainRole);
  const Vector2 place = SceneManager::BlockToWorldSpace(iPosX, iPosY);
  if (auto* visible = dynamic_cast<CVisibleBiology*>(creature)) EnterScene(*visible, place.x, place.y, fDir);
  return creature;
}

// --- The scene ---

bool EnterScene(CVisibleBiology& creature, float fx, float fy, float dir, float fRotateUpAngel, float rotateInWorld) {
  if (!creature.InitConfigureAndChangeModel()) return false;
  const float tilt = creature.IsMainRole() || rotateInWorld == kTiltOfMap ? 0 : rotateInWorld;
  creature.SetPos(fx, fy, 0);
  if (!creature.IsPet()) creature.SetDirection({tilt, dir, 0}, fRotateUpAngel);
  creature.EnterScene();
  return true;
}

// --- Those that are there ---

CBiology* FindBiology(uint64_t uID) { return CreatureRegistry::FindBiology(uID); }
CBiology* FindBiologyByName(std::string_view wszName) { return CreatureRegistry::FindBiologyByName(wszName); }

void DeleteBiology(uint64_t uID) {
  for (CreatureRegistry::Kind kind : {CreatureRegistry::Players, CreatureRegistry::Monsters, CreatureRegistry::Photos})
    if (CBiology* creature = CreatureRegistry::FindBiology(kind, uID)) return creature->SetKilled(true);
}

uint16_t GetChangeClientMove(float fServerMoveSpeed) { return Saturate<uint16_t>(fServerMoveSpeed * 200 * 300 / 500); }

void CleanBiologyManager(bool bNative) { CreatureRegistry::CleanUpAll(bNative); }

} // namespace orvane
