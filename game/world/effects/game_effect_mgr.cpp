/*
 * Owns the effect objects by handle and runs them once a frame. The Create methods go through
 * Make, which prepares and starts an object before it is stored. Removal normally has two stages:
 * DeleteEffect marks the effect dead and queues its handle, and SingletonAfterUpdate empties the
 * queue. So an effect deleted during the update pass, even by itself, stays in memory until that
 * pass is over. DeleteAllEffect(false) skips the wait.
 */
#include "game/world/effects/game_effect_mgr.h"

#include "engine/world/effect_object.h"
#include "engine/world/entity_manager.h"
#include "game/tables/effect_tables.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/registry/biologies.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <utility>

namespace orvane {

GameEffectMgr& GameEffectMgr::GetInstance() { return SingleInstance<GameEffectMgr>(); }

GameEffectMgr::GameEffectMgr() : Singleton(true) {}
GameEffectMgr::~GameEffectMgr() = default;

// --- Creating ---

template <class T> T* GameEffectMgr::Make(uint32_t templateId, float duration, const std::function<void(T&)>& prepare) {
  auto effect = std::make_unique<T>(templateId, CEffectTable::GetEffect(templateId), duration);
  // Must come before Init, so that an effect starts with its place and scale already set.
  if (prepare) prepare(*effect);
  const uint32_t handle = effect->Init(true);
  if (!handle) return nullptr;
  T* made = effect.get();
  AddEffect(handle, std::move(effect));
  return made;
}

static uint32_t HandleOf(const EffectObject* effect) { return effect ? effect->GetUID() : 0; }

uint32_t GameEffectMgr::CreateEffect(uint32_t templateId, float duration) {
  return HandleOf(Make<EffectObject>(templateId, duration, {}));
}

uint32_t GameEffectMgr::CreateEffect(uint32_t templateId, Vector3 position, Quaternion rotation, float duration) {
  return CreateEffect(templateId, position, rotation, {1, 1, 1}, duration);
}

uint32_t GameEffectMgr::CreateEffect(uint32_t templateId, Vector3 position, Quaternion rotation, Vector3 scale,
                                     float duration) {
  return HandleOf(Make<EffectObject>(templateId, duration, [&](EffectObject& effect) {
    effect.SetPosition(position);
    effect.SetRotation(rotation);
    effect.SetScale(scale);
  }));
}

uint32_t GameEffectMgr::CreateBindEffect(uint32_t templateId, CVisibleBiology& creature, float duration, float scaleX,
                                         float scaleY) {
  auto* effect = Make<BindEffectObject>(templateId, duration, [&](BindEffectObject& made) {
    // scaleY goes to the z axis and the height stays 1, so the two scales stretch the effect along
    // the ground.
    made.SetScale({scaleX, 1, scaleY});
  });
  if (effect) creature.BindEffect(*effect);
  return HandleOf(effect);
}

uint32_t GameEffectMgr::CreateBindEffect(uint32_t templateId, uint64_t creature, float duration, float scaleX,
                                         float scaleY) {
  // The cast gives null both for an unknown creature and for one that is no CVisibleBiology;
  // either way the answer is 0.
  auto* found = dynamic_cast<CVisibleBiology*>(FindBiology(creature));
  return found ? CreateBindEffect(templateId, *found, duration, scaleX, scaleY) : 0;
}

uint32_t GameEffectMgr::CreatePhotoBindEffect(uint32_t templateId, CVisibleBiology& creature, float duration,
                                              float scale) {
  auto* effect = Make<BindEffectObject>(templateId, duration, {});
  if (!effect) return 0;
  effect->SetPhotoScale(scale);
  creature.PhotoBindEffect(*effect);
  return effect->GetUID();
}

// --- Managing ---

void GameEffectMgr::AddEffect(uint32_t handle, std::unique_ptr<EffectObject> effect) {
  // A handle that waits for its removal is refused, because the removal goes by handle alone and
  // would take the new object as well.
  if (std::ranges::find(m_listDelay, handle) == m_listDelay.end()) m_mapEffect.Add(handle, std::move(effect));
}

EffectObject* GameEffectMgr::GetEffect(uint32_t handle) const {
  const auto* effect = m_mapEffect.Find(handle);
  return effect ? effect->get() : nullptr;
}

// Two calls in one frame queue the handle twice; SingletonAfterUpdate looks each one up again and
// skips the second once the effect is gone.
void GameEffectMgr::DeleteEffect(uint32_t handle) {
  EffectObject* effect = GetEffect(handle);
  if (!effect) return;
  effect->Dead();
  m_listDelay.push_back(handle);
}

void GameEffectMgr::Remove(uint32_t handle) {
  if (EffectObject* effect = GetEffect(handle)) effect->Dead(); // or nobody would end its sounds
  m_mapEffect.Remove(handle);
  EntityManager::GetInstance().DeleteEntity(handle, false);
  // The listener is called last, when GetEffect no longer finds the handle, and only once, since
  // extract has taken it out of the map.
  const auto listener = m_EffectDestoryEvent.extract(handle); // which may take itself out, too
  if (listener && listener.mapped()) listener.mapped()(handle);
}

void GameEffectMgr::DeleteAllEffect(bool delayed) {
  // Effects that were queued before are still in m_mapEffect, so emptying the queue loses none of
  // them and the loop lists each handle once.
  m_listDelay.clear();
  for (const auto& [handle, effect] : m_mapEffect) m_listDelay.push_back(handle);
  if (delayed) return;
  // The loop runs over a list of its own: a listener that calls DeleteEffect appends to
  // m_listDelay, which would otherwise change under the loop.
  for (const uint32_t handle : std::exchange(m_listDelay, {})) Remove(handle);
  m_EffectDestoryEvent.clear();
}

// Two effects named fire and one named smoke give "fire:2,smoke:1"; those without a name are left
// out.
std::string GameEffectMgr::PrintEffects() const {
  OrderedMap<std::string, int> counts;
  for (const auto& [handle, effect] : m_mapEffect)
    if (const std::string name = effect->GetName(); !name.empty()) counts[name]++;
  std::string text;
  for (const auto& [name, count] : counts) text += (text.empty() ? "" : ",") + name + ":" + std::to_string(count);
  return text;
}

// --- Each frame ---

void GameEffectMgr::SingletonUpdate(const FrameTime& time) {
  std::vector<uint32_t> all; // an effect that hits something may make others
  // Handles are copied because Update may add to the map. An effect made during this pass
  // therefore gets its first Update in the next frame, and each handle is looked up again in case
  // it has gone meanwhile.
  for (const auto& [handle, effect] : m_mapEffect) all.push_back(handle);
  for (const uint32_t handle : all) {
    EffectObject* effect = GetEffect(handle);
    if (!effect) continue;
    if (effect->IsAlive())
      effect->Update(time.fTime, time.fDTime);
    else
      DeleteEffect(handle);
  }
}

void GameEffectMgr::SingletonAfterUpdate(const FrameTime& /*time*/) {
  // What a listener deletes during this loop lands in the emptied queue and goes at the end of the
  // next frame.
  for (const uint32_t handle : std::exchange(m_listDelay, {}))
    if (GetEffect(handle)) Remove(handle);
}

} // namespace orvane
