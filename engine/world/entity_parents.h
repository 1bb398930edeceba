// The objects of the scene that the models of entities hang below, one for each kind of entity.
#pragma once
#include "engine/world/entity_base_info.h"
#include "platform/scene_object.h"

#include <array>

namespace orvane {

class EntityParentSingleton {
public:
  static EntityParentSingleton& GetInstance();
  EntityParentSingleton();

  SceneObject* Of(int32_t type) const; // an eEntityType; any other number has a parent of its own
  SceneObject* BoneEntityPersistGoParent() const { return m_boneFolder.Get(); }
  SceneObject* EffectEntityPersistGoParent() const { return m_effectFolder.Get(); }

private:
  std::array<Ref<SceneObject>, eShatterEntity + 2> m_parents;
  Ref<SceneObject> m_boneFolder, m_effectFolder; // of models that are kept for the whole run
};

} // namespace orvane
