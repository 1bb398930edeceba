// Ready instances of one template, so that what comes and goes many times a second is made only once.
#pragma once
#include "engine/resources/res_info.h"
#include "platform/math.h"
#include "platform/object_template.h"

#include <cstdint>
#include <vector>

namespace orvane {

struct PrefabPoolSetting {
  int32_t preloadAmount = 1; // kept ready from the first use on
  bool limitInstances = true;
  int32_t limitAmount = 30; // that are out at a time
  bool limitFIFO = false;   // at the limit the oldest one is taken back
  bool cullDespawned = false;
  int32_t cullAbove = 15;     // so many returned ones stay
  int32_t cullDelay = 60;     // seconds between two rounds
  int32_t cullMaxPerPass = 5; // that go in one
};

class SpawnPool {
public:
  SpawnPool(SceneObject* parent, const PrefabPoolSetting& setting) : m_parent(parent), m_setting(setting) {}
  ~SpawnPool();
  SpawnPool(const SpawnPool&) = delete;
  SpawnPool& operator=(const SpawnPool&) = delete;

  // At a point without rotation, or where the template stands. Null at the limit.
  SceneObject* Spawn(const ObjectTemplate& object, const Vector3* at = nullptr);
  bool Despawn(SceneObject* object); // false for one that is not from here

private:
  void Make(const ObjectTemplate& object);
  void Cull();

  Ref<SceneObject> m_parent;
  PrefabPoolSetting m_setting;
  std::vector<Ref<SceneObject>> m_ready, m_out;
  float m_lastCull = 0;
};

// Installs pools as what resources take their instances from. A pool below a persistent parent is shared and stays when
// its resource goes.
void UseSpawnPools();

} // namespace orvane
