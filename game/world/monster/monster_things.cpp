#include "game/world/monster/monster_things.h"

#include "game/world/hero/hero_body.h"

namespace orvane {

bool CBox::SyncDieAction(const Action& ani, bool bRestore) {
  return !bRestore && CVisibleBiology::SyncDieAction(ani, bRestore);
}

// --- Obstacles ---

void CBlockItem::Block(bool on) {
  if (std::exchange(bblocked, on) == on) return;
  const Vector3 low = bound.Min(), high = bound.Max();
  AStar::GenBoundGrid(low.x, low.z, high.x, high.z, on);
  HeroBody* hero = on ? HeroBody::Get() : nullptr;
  if (hero) hero->NotifyGridBlock();
}

void CBlockItem::OnEntityLoaded() {
  CMonsterThing::OnEntityLoaded();
  if (bound.size == Vector3()) bound = ModelOf(Body)->GetBoxBound(); // it never moves
  Block(true);
}

void CBlockItem::OnDead() { Block(false); }

void CBlockItem::Destroy() {
  Block(false);
  CMonsterThing::Destroy();
}

} // namespace orvane
