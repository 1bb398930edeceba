/*
 * Turns skills into effects and creates these effects hidden, before anybody casts them.
 * PreLoadResouce loads the zones of the map, throws out what was held before, and then fills two
 * groups: one from the skills it is given, one from the monsters in the registry. The groups are
 * separate by kind, but UnloadPreLoadResource empties both.
 */
#include "game/world/preload.h"

#include "engine/world/entity_manager.h"
#include "game/data/fight_config.h"
#include "game/tables/creature_tables.h"
#include "game/tables/effect_tables.h"
#include "game/tables/skill_tables.h"
#include "game/world/game_zone_mgr.h"
#include "game/world/map_state.h"
#include "game/world/monster/monster.h"
#include "game/world/registry/creature_registry.h"

#include <algorithm>

namespace orvane {

std::vector<uint32_t> EffectsOf(std::span<const uint32_t> skills) {
  std::vector<uint32_t> effects;
  // Numbers of 0 or less mean no effect, and repeated ones are dropped while the order stays: 7,
  // 0, 7, 12 gives 7, 12.
  const auto add = [&](int32_t effect) {
    const auto id = static_cast<uint32_t>(effect);
    if (effect > 0 && std::ranges::find(effects, id) == effects.end()) effects.push_back(id);
  };
  for (uint32_t id : skills) {
    const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(id);
    if (!skill) continue;
    for (const HitPointFeedback& step : skill->m_listHitPointReAction) {
      // Each hit point may have one effect for the cast and further ones for the reactions to the
      // hit.
      add(step.m_iCastEffectID);
      for (const HitPointFeedbackParam& reaction : step.m_ListFeedbackParam) add(reaction.m_iFeedbackHitEffectID);
    }
  }
  return effects;
}

// They wait out of sight, and keep their resources in memory.
static void PreLoadEffect(std::span<const uint32_t> skills, ePreloadResType kind) {
  EntityManager& entities = EntityManager::GetInstance();
  for (uint32_t effect : EffectsOf(skills)) {
    const EffectData* row = CEffectTable::GetEffect(effect);
    if (!row) continue;
    // Runs for the entity once it is created, so the effect is not seen before a fight needs it.
    const auto hide = [](Entity& entity, const std::any&) { entity.SetActive(false); };
    entities.AddPreLoadEntity(kind, entities.CreateEntity(eEffectEntity, hide, DescribeEffect(row->nResID)));
  }
}

void PreLoadResouce(std::span<const uint32_t> heroSkills) {
  const auto map = static_cast<uint32_t>(MapState::GetInstance().CurMapID);
  GameZoneMgr::GetInstance().LoadZoneInfo(SceneMonsterCfg::GetInstrance().GetElementZoneInfo(map));
  // Must come before the first PreLoadEffect, because it empties both groups and would take the
  // new effects along.
  UnloadPreLoadResource();
  PreLoadEffect(heroSkills, preloadResType_RoleDepend);
  std::vector<uint32_t> skills;
  // Monsters that appear later are not covered; their effects are not made ready here.
  CreatureRegistry::ForEach(CreatureRegistry::Monsters, [&](CBiology& creature) {
    const CMonsterPair* row = static_cast<const CMonster&>(creature).MonsterInfo();
    // Monsters of one kind bring the same skills again and again. That does no harm, since
    // EffectsOf keeps each effect once.
    if (row)
      for (int32_t skill : row->iSkillID) skills.push_back(static_cast<uint32_t>(skill));
  });
  PreLoadEffect(skills, preloadResType_SceneDepend);
}

void UnloadPreLoadResource() {
  EntityManager::GetInstance().DeletePreloadEntity(preloadResType_RoleDepend);
  EntityManager::GetInstance().DeletePreloadEntity(preloadResType_SceneDepend);
}

} // namespace orvane
