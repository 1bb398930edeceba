/*
 * Makes the monsters of the map as the type that fits their class, counts those that the settings
 * name, and leads the hero towards whoever strikes at him. The registry it derives from holds the
 * creatures, so the methods here only walk over them and keep a few counters beside them.
 */
#include "game/world/registry/monster_mgr.h"

#include "engine/config/globle_config.h"
#include "engine/core/helper.h"
#include "engine/core/math_ex.h"
#include "game/data/fight_config.h"
#include "game/data/map_config.h"
#include "game/world/hero/hero_body.h"
#include "game/world/map_state.h"
#include "game/world/monster/monster_ai.h"
#include "game/world/monster/monster_things.h"

namespace orvane {

CMonster* GameMonsterMgr::Create(tEntity_Class type, tEntity_Class childtype, uint64_t uid) {
  switch (childtype) {
  case tEntity_Class_Mast:
  case tEntity_Class_BreakItem: return nullptr;
  case tEntity_Class_Trap: return Make<CTrap>(uid, type, childtype, uid);
  case tEntity_Class_Box: return Make<CBox>(uid, type, childtype, uid);
  case tEntity_Class_BlockItem: return Make<CBlockItem>(uid, type, childtype, uid);
  default: return Make<CMonster>(uid, type, childtype, uid);
  }
}

int32_t GameMonsterMgr::GetMapMonsterNum() {
  const int32_t map = MapState::GetInstance().CurMapID;
  const int32_t layer = GlobleConfig::FBLayerAndDfficulty;
  // Maps with a script file have one list of monsters, kept under level 0; the others have one for
  // each value of layer and difficulty. The map and that level together form the key.
  const int32_t level = CMap_Config::Instance().IsMapScriptFile(map) ? 0 : layer;
  const uint32_t key = Helper::GEN_ID_UNION(static_cast<uint16_t>(map), static_cast<uint16_t>(level));
  const auto* monsters = SceneMonsterCfg::GetInstrance().GetElement(key);
  return monsters ? static_cast<int32_t>(monsters->size()) : 0;
}

void GameMonsterMgr::CleanUp(bool bNative) {
  CreatureRegistry::CleanUp(bNative);
  // Both counts belong to one map and start again from 0 with the next.
  CreateRef = DeadRef = 0;
}

// The hero goes for the nearest of those who strike at him, unless he has found somebody himself.
void GameMonsterMgr::OnUpdated() {
  HeroBody* hero = HeroBody::Get();
  if (!hero || !hero->IsInState(StateID_Strike) || !hero->m_autoBattle.WantToLockTargets().empty()) return;
  const CBiology* nearest = nullptr;
  // Squared distances are enough to compare by. With two monsters equally near, the first one
  // found stays.
  const auto distance = [&](const CBiology& to) { return MathEx::SqrMagnitudeXZ(to.GetPos(), hero->GetPos()); };
  ForEach([&](const CBiology& monster) {
    if (monster.Target() != hero || !monster.CanBeSelected()) return;
    if (!nearest || distance(monster) < distance(*nearest)) nearest = &monster;
  });
  if (nearest) hero->SetMoveTo(nearest->GetPos().x, nearest->GetPos().z, true);
}

void GameMonsterMgr::SetAllMonsterStopThink(bool bStop) const {
  ForEach([&](CBiology& creature) {
    // Not every monster has an AI, and one without it is passed over.
    if (MonsterAI* ai = static_cast<CMonster&>(creature).AI()) ai->m_bStopThinking = bStop;
  });
}

} // namespace orvane
