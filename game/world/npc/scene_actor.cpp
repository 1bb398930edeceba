#include "game/world/npc/scene_actor.h"

#include "engine/core/debug_custom.h"
#include "engine/world/game_object_helper.h"
#include "game/tables/task_tables.h"
#include "game/world/effects/creature_effects.h"

namespace orvane {

bool CSceneItem::InitConfigureAndChangeModel() {
  m_pStoryPair = CstoryTable::GetstoryPair(m_nStoryID);
  if (!m_pStoryPair) {
    DebugCustom::LogWarning("error storyid---" + std::to_string(m_nStoryID));
    return false;
  }
  if (ModelOf(Body))
    SetActive(true);
  else
    CreateBody(eBoneEntity, static_cast<uint32_t>(m_pStoryPair->m_nResID));
  SetName();
  return true;
}

void CSceneItem::SetName() {
  if (m_pStoryPair) m_Name = m_pStoryPair->m_strName;
}

void CSceneItem::Play(const Action& motion, int32_t count, int32_t effect) {
  m_pRepeat_Anim = motion;
  m_nRepeat_Count = count;
  m_nRepeat_EffectID = effect;
}

void CSceneItem::Update(float fTime, float fElsp) {
  CVisibleBiology::Update(fTime, fElsp);
  if (m_pRepeat_Anim && IsInited() && !IsPlaying(m_pRepeat_Anim->strFull)) {
    if (m_nRepeat_Count-- > 0)
      SyncAction(m_pRepeat_Anim);
    else
      Play(nullptr, 0, -1);
  }
  CheckEffect();
}

void CSceneItem::CheckEffect() {
  GameObjectHelper* events = GetObjectHelper();
  const int32_t effect = events ? events->story_effectid() : 0;
  if (!effect || effect != m_nRepeat_EffectID) return;
  CreatureEffects::Bind(static_cast<uint32_t>(effect), *this);
  events->story_clear();
}

} // namespace orvane
