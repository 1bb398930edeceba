/*
 * Turns a creature's wish for an effect into calls on the effect manager, which keeps the objects
 * and answers with handles. Bound and placed effects are made by the manager itself, with 0 as
 * duration so that the effect's row decides how long they last. Bullets are built here, started,
 * and handed to the manager only once they have a handle.
 */
#include "game/world/effects/creature_effects.h"

#include "game/tables/effect_tables.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/effects/bullets.h"
#include "game/world/effects/game_effect_mgr.h"

namespace orvane {

static GameEffectMgr& Effects() { return GameEffectMgr::GetInstance(); }

uint32_t CreatureEffects::Bind(uint32_t effect, CBiology& creature) {
  CVisibleBiology* figure = creature.Figure();
  if (!figure) return 0;
  return creature.IsHeroPhoto() ? Effects().CreatePhotoBindEffect(effect, *figure, 0, 1)
                                : Effects().CreateBindEffect(effect, *figure, 0, 1, 1);
}

uint32_t CreatureEffects::Place(uint32_t effect, const CBiology& creature) {
  return Effects().CreateEffect(effect, creature.GetPos(), creature.GetRotate(), 0);
}

// An unknown handle, or an effect without a config, counts as not ending by itself, so Delete
// passes it on.
static bool EndsByItself(uint32_t handle) {
  const EffectObject* effect = Effects().GetEffect(handle);
  return effect && effect->GetConfig() && effect->GetConfig()->eLiveType != eELT_ManualDelete;
}

void CreatureEffects::Delete(uint32_t handle, bool evenIfItEnds) {
  if (evenIfItEnds || !EndsByItself(handle)) Effects().DeleteEffect(handle);
}

static void Fire(std::unique_ptr<EffectObject> bullet, bool withSound) {
  const uint32_t handle = bullet->Init(withSound);
  if (handle) Effects().AddEffect(handle, std::move(bullet));
}

void CreatureEffects::Shoot(uint32_t effect, CBiology& caster, float speed, const BulletHit& hit) {
  constexpr float kAhead = 20;
  const EffectData* row = CEffectTable::GetEffect(effect);
  // Without targets the bullet aims at a point 20 units ahead, and hit is not given to it.
  if (caster.m_Targets.empty()) {
    const Vector3 aim = caster.GetPos() + caster.GetForward() * kAhead;
    return Fire(std::make_unique<CPlayer2SceneBullet>(effect, row, caster, aim, speed), true);
  }
  bool sounds = true; // the first one for all
  for (const Ref<CBiology>& target : caster.m_Targets) {
    // A skipped target does not use up the sound: the exchange below runs only when a bullet is
    // made.
    if (!target || target->GetHp() == 0 || !caster.m_SkillCastInfo) continue;
    Fire(std::make_unique<CPlayer2PlayerBullet>(effect, row, caster, *target, speed, hit),
         std::exchange(sounds, false));
  }
}

} // namespace orvane
