// The registry of the managers that the frame drives, and its three phases.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"

#include <functional>
#include <string>

namespace orvane {

class SingletonManager {
public:
  static SingletonManager& GetInstance();

  // The first one registered under a key stays. The registry does not own its entries.
  void AddSingleton(const std::string& key, Singleton* singleton);
  void RemoveSingleton(const std::string& key);
  Singleton* GetSingleton(const std::string& key) const;

  // Each calls its phase of the singletons in the order of registration, then that of the two registries below.
  void SingletonsBeforeUpdate(const FrameTime& time);
  void SingletonsUpdate(const FrameTime& time);
  void SingletonAfterUpdate(const FrameTime& time);

  // The phases of a class-wide registry, which its own module fills in.
  struct Phases {
    std::function<void(const FrameTime&)> SingletonBeforeUpdate, SingletonUpdate, SingletonAfterUpdate;
  };
  Phases m_resourceManagers;
  Phases m_entityManagers;

private:
  void RunPhase(void (Singleton::*phase)(const FrameTime&),
                std::function<void(const FrameTime&)> Phases::*registryPhase, const FrameTime& time);

  // A removed singleton leaves its key with null, so that a phase may remove any of them.
  OrderedMap<std::string, Singleton*> m_mapStringSingle;
};

} // namespace orvane
