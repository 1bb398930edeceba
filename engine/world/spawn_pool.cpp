/*
 * Hands out instances of a template and takes them back instead of destroying them. Spawn moves an
 * instance from m_ready to m_out, making new ones when none is ready, and Despawn moves it back.
 * PooledInstances puts such a pool behind CachInfo, and UseSpawnPools installs the function that
 * builds it.
 */
#include "engine/world/spawn_pool.h"

#include "platform/clock.h"
#include "platform/scene_object.h"

#include <algorithm>

namespace orvane {

SpawnPool::~SpawnPool() {
  for (const auto* list : {&m_ready, &m_out})
    for (const Ref<SceneObject>& object : *list)
      if (object) object->Destroy();
}

void SpawnPool::Make(const ObjectTemplate& object) {
  SceneObject* made = BuildTemplate(object, m_parent.Get());
  made->SetName(made->Name() + "(Clone)");
  made->SetActive(false);
  m_ready.push_back(made);
}

SceneObject* SpawnPool::Spawn(const ObjectTemplate& object, const Vector3* at) {
  const auto gone = [](const Ref<SceneObject>& ref) { return !ref || ref->Destroyed(); };
  // Instances may have been destroyed elsewhere; dropping them first keeps them from counting
  // against the limit or being handed out.
  std::erase_if(m_ready, gone);
  std::erase_if(m_out, gone);
  if (m_setting.limitInstances && m_out.size() >= static_cast<size_t>(std::max(0, m_setting.limitAmount))) {
    if (!m_setting.limitFIFO || m_out.empty()) return nullptr;
    // The oldest goes to the end of m_ready, from where the next instance is taken; if culling
    // removes it at once, a new one is made below.
    Despawn(m_out.front().Get());
  }
  // The preload amount counts only while nothing is out, held between 1 and 100: with 5, the first
  // call makes five and leaves four ready.
  if (m_ready.empty())
    for (int i = 0; i < std::clamp(m_out.empty() ? m_setting.preloadAmount : 1, 1, 100); i++) Make(object);

  SceneObject* spawned = m_ready.back().Get();
  m_ready.pop_back();
  m_out.push_back(spawned);
  if (at) {
    spawned->SetPosition(*at);
    spawned->SetRotation({});
  }
  spawned->SetActive(true);
  return spawned;
}

bool SpawnPool::Despawn(SceneObject* object) {
  const auto found = std::ranges::find(m_out, object);
  if (!object || found == m_out.end()) return false;
  m_out.erase(found);
  object->SetActive(false);
  object->SetParent(m_parent.Get());
  m_ready.push_back(object);
  if (m_setting.cullDespawned) Cull();
  return true;
}

void SpawnPool::Cull() {
  const size_t kept = static_cast<size_t>(std::max(0, m_setting.cullAbove));
  const float now = Clock::GetInstance().RealTime();
  if (m_ready.size() <= kept || now - m_lastCull < static_cast<float>(m_setting.cullDelay)) return;
  m_lastCull = now;
  // With 22 ready, cullAbove 15 and cullMaxPerPass 5, one round leaves 17; the rest waits for a
  // Despawn after cullDelay has passed.
  for (int i = 0; i < m_setting.cullMaxPerPass && m_ready.size() > kept; i++) {
    m_ready.front()->Destroy();
    m_ready.erase(m_ready.begin());
  }
}

// --- For resources ---

namespace {
class PooledInstances : public CachInfo {
public:
  PooledInstances(std::string_view name, SceneObject* persistParent, SceneObject* otherParent,
                  const PrefabPoolSetting* setting)
      : m_parent(persistParent ? persistParent : SceneObject::Create(std::string(name) + "Folder", otherParent)),
        m_persistent(persistParent != nullptr), m_pool(m_parent.Get(), setting ? *setting : PrefabPoolSetting()) {}

  SceneObject* Instantiate(const ObjectTemplate& object) override { return m_pool.Spawn(object); }
  bool DestroyInstance(SceneObject* object) override { return m_pool.Despawn(object); }
  bool DestroyPool() override {
    // The folder is destroyed only if this object created it.
    if (!m_persistent && m_parent) m_parent->Destroy();
    return !m_persistent;
  }

private:
  // m_pool is initialised from m_parent, so it must stay declared after it.
  Ref<SceneObject> m_parent;
  bool m_persistent;
  SpawnPool m_pool;
};
} // namespace

void UseSpawnPools() {
  CachInfo::m_build = [](std::string_view name, SceneObject* persistParent, SceneObject* otherParent,
                         const PrefabPoolSetting* setting) -> std::shared_ptr<CachInfo> {
    return std::make_shared<PooledInstances>(name, persistParent, otherParent, setting);
  };
}

} // namespace orvane
