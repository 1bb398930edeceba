#include "game/start/connect_effects.h"

#include "game/slots/creature_slots.h"
#include "game/tables/effect_tables.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/effects/bullets.h"
#include "game/world/effects/game_effect_mgr.h"

namespace orvane {

static GameEffectMgr& Effects() { return GameEffectMgr::GetInstance(); }

static uint32_t BindEffect(uint32_t effect, CBiology& creature) {
  auto* visible = dynamic_cast<CVisibleBiology*>(&creature);
  if (!visible) return 0;
  return creature.IsHeroPhoto() ? Effects().CreatePhotoBindEffect(effect, *visible, 0, 1)
                                : Effects().CreateBindEffect(effect, *visible, 0, 1, 1);
}

static bool EndsByItself(uint32_t handle) {
  const EffectObject* effect = Effects().GetEffect(handle);
  return effect && effect->GetConfig() && effect->GetConfig()->eLiveType != eELT_ManualDelete;
}

static void Fire(std::unique_ptr<EffectObject> bullet, bool withSound) {
  const uint32_t handle = bullet->Init(withSound);
  if (handle) Effects().AddEffect(handle, std::move(bullet));
}

static void Shoot(uint32_t effect, CBiology& caster, float speed, const CreatureSlots::BulletHit& hit) {
  constexpr float kAhead = 20;
  const EffectData* row = CEffectTable::GetEffect(effect);
  if (caster.m_Targets.empty()) {
    const Vector3 aim = caster.GetPos() + caster.GetForward() * kAhead;
    return Fire(std::make_unique<CPlayer2SceneBullet>(effect, row, caster, aim, speed), true);
  }
  bool sounds = true; // the first one for all
  for (const Ref<CBiology>& target : caster.m_Targets) {
    if (!target || target->GetHp() == 0 || !caster.m_SkillCastInfo) continue;
    Fire(std::make_unique<CPlayer2PlayerBullet>(effect, row, caster, *target, speed, hit),
         std::exchange(sounds, false));
  }
}

void ConnectEffects() {
  CreatureSlots& creatures = CreatureSlots::Get();
  creatures.bindEffect = BindEffect;
  creatures.placeEffect = [](uint32_t effect, CBiology& creature) {
    return Effects().CreateEffect(effect, creature.GetPos(), creature.GetRotate(), 0);
  };
  creatures.deleteEffect = [](uint32_t handle, bool evenIfItEnds) {
    if (evenIfItEnds || !EndsByItself(handle)) Effects().DeleteEffect(handle);
  };
  creatures.shoot = Shoot;
}

} // namespace orvane
