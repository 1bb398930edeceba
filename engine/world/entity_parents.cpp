/*
 * Creates the scene objects that models hang below, all in the constructor, and hands them out by
 * entity type. The order of the table's rows sets the order of creation, while the number in a row
 * sets its slot in m_parents.
 */
#include "engine/world/entity_parents.h"

#include "platform/single_instance.h"

namespace orvane {

namespace {
struct Parent {
  int32_t type;
  const char* name;
};
} // namespace

// In the order in which they stand in the scene.
static constexpr Parent kParents[] = {
    {eStaticEntity, "StaticEntity"},       {eBoneEntity, "BoneEntity"},       {eDynamicEntity, "DynamicEntity"},
    {eComponentEntity, "ComponentEntity"}, {eSoundEntity, "SoundEntity"},     {eTerrainEntity, "TerrainEntity"},
    {eEffectEntity, "EffectEntity"},       {eShatterEntity, "ShatterEntity"}, {eShatterEntity + 1, "SCENEOBJECT"},
};

EntityParentSingleton& EntityParentSingleton::GetInstance() { return SingleInstance<EntityParentSingleton>(); }

EntityParentSingleton::EntityParentSingleton() {
  // The nine rows fill slots 0 to 8, the whole array. The folders below need this done, since they
  // ask Of() for their parents.
  for (const Parent& parent : kParents) m_parents[static_cast<size_t>(parent.type)] = SceneObject::Create(parent.name);
  m_boneFolder = SceneObject::Create("BoneEntityPersistFolder", Of(eBoneEntity));
  m_effectFolder = SceneObject::Create("EffectEntityPersistFolder", Of(eEffectEntity));
}

SceneObject* EntityParentSingleton::Of(int32_t type) const {
  // eShatterEntity is 7, so -1 or 12 both lead to slot 8 and the index stays inside the array.
  const bool known = type >= eStaticEntity && type <= eShatterEntity;
  return m_parents[static_cast<size_t>(known ? type : eShatterEntity + 1)].Get();
}

} // namespace orvane
