// The registry of the managers that the frame drives.
#include "engine/core/singleton_manager.h"

#include "platform/single_instance.h"

namespace orvane {

// Hands out the one registry, which keeps singletons under their names and passes each frame phase
// on to them. The three public phase methods differ only in the member pointers they give to
// RunPhase, which does the walking.
SingletonManager& SingletonManager::GetInstance() { return SingleInstance<SingletonManager>(); }

void SingletonManager::AddSingleton(const std::string& key, Singleton* singleton) {
  // An unknown key gets a null entry first. A removed key is filled again and keeps its old place
  // in the order.
  Singleton*& entry = m_mapStringSingle[key];
  if (!entry) entry = singleton;
}

void SingletonManager::RemoveSingleton(const std::string& key) {
  if (Singleton** entry = m_mapStringSingle.Find(key)) *entry = nullptr;
}

Singleton* SingletonManager::GetSingleton(const std::string& key) const {
  Singleton* const* entry = m_mapStringSingle.Find(key);
  return entry ? *entry : nullptr;
}

void SingletonManager::RunPhase(void (Singleton::*phase)(const FrameTime&),
                                std::function<void(const FrameTime&)> Phases::*registryPhase, const FrameTime& time) {
  // A singleton added under a new key during this walk lands at the end and is still reached in
  // the same phase.
  for (auto& [key, singleton] : m_mapStringSingle)
    if (singleton && singleton->IsAutoUpdate()) (singleton->*phase)(time);
  for (Phases* registry : {&m_resourceManagers, &m_entityManagers})
    if (registry->*registryPhase) (registry->*registryPhase)(time);
}

void SingletonManager::SingletonsBeforeUpdate(const FrameTime& time) {
  RunPhase(&Singleton::SingletonBeforeUpdate, &Phases::SingletonBeforeUpdate, time);
}

void SingletonManager::SingletonsUpdate(const FrameTime& time) {
  RunPhase(&Singleton::SingletonUpdate, &Phases::SingletonUpdate, time);
}

void SingletonManager::SingletonAfterUpdate(const FrameTime& time) {
  RunPhase(&Singleton::SingletonAfterUpdate, &Phases::SingletonAfterUpdate, time);
}

} // namespace orvane
