#include "game/world/registry/monster_mgr.h"

#include "engine/core/math_ex.h"
#include "game/world/hero/hero_body.h"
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

void GameMonsterMgr::CleanUp(bool bNative) {
  CreatureRegistry::CleanUp(bNative);
  CreateRef = DeadRef = 0;
}

// The hero goes for the nearest of those who strike at him, unless he has found somebody himself.
void GameMonsterMgr::OnUpdated() {
  HeroBody* hero = HeroBody::Get();
  if (!hero || !hero->IsInState(StateID_Strike) || !hero->m_autoBattle.WantToLockTargets().empty()) return;
  const CBiology* nearest = nullptr;
  const auto distance = [&](const CBiology& to) { return MathEx::SqrMagnitudeXZ(to.GetPos(), hero->GetPos()); };
  ForEach([&](const CBiology& monster) {
    if (monster.Target() != hero || !monster.CanBeSelected()) return;
    if (!nearest || distance(monster) < distance(*nearest)) nearest = &monster;
  });
  if (nearest) hero->SetMoveTo(nearest->GetPos().x, nearest->GetPos().z, true);
}

void GameMonsterMgr::SetAllMonsterStopThink(bool bStop) const {
  ForEach([&](CBiology& creature) {
    if (MonsterAI* ai = static_cast<CMonster&>(creature).AI()) ai->m_bStopThinking = bStop;
  });
}

} // namespace orvane
