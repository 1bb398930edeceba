// Tests of entities and scenes: content, all components of the world, and a ground that is always there.
#pragma once
#include "engine/core/singleton_manager.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/entity_manager.h"
#include "engine/world/scene_ground.h"
#include "engine/world/scene_manager.h"
#include "platform/collision/collider.h"
#include "platform/drawing/renderer.h"
#include "platform/scene.h"
#include "platform/world_components.h"
#include "tests/support/content_test.h"

namespace orvane {

// Model() or Put() makes a resource, Info() describes an entity that uses it, and Make() creates
// that entity and waits for it. StandOn() is for tests that need ground beneath it.
class WorldTest : public ContentTest {
protected:
  WorldTest() {
    RegisterWorldComponents();
    SceneManager::GetInstance().InitModule();
    SingletonManager::GetInstance().AddSingleton("SceneMgr", &SceneManager::GetInstance());
  }
  // Clears the scene's data while the module is still set up, then takes the module down.
  ~WorldTest() override {
    SceneManager::GetInstance().ClearSceneInfo();
    SceneManager::GetInstance().UnInitModule();
  }

  // A resource of the catalogue that holds this object and more files.
  uint32_t Model(ResType type, const std::string& name, const std::string& object, Files more = {}) {
    // The list is a copy, so the caller's own stays as it was.
    more.insert(more.begin(), {name + ".object", object});
    return Put(type, name, more);
  }
  // Bundle and description go by the same name. The id returned is what Info() takes as its
  // resource.
  uint32_t Put(ResType type, const std::string& name, const Files& files) {
    PutBundle(name + ".vxpak", files);
    const ResInfo::Ptr info = Describe(type, name);
    ResInfosResource::AddDependResInfo(info);
    return info->nResID;
  }

  static std::shared_ptr<EntityBaseInfo> Info(uint32_t resource, Vector3 place = {}, bool bStatic = false) {
    auto info = std::make_shared<EntityBaseInfo>();
    info->m_nResID = resource;
    info->m_vPos = place;
    info->m_bStatic = bStatic;
    return info;
  }
  // Runs frames until the entity says that it is notified. If it is no T, the expectation fails
  // but the test goes on, and the caller gets null.
  template <class T = Entity> T* Make(eEntityType type, const std::shared_ptr<EntityBaseInfo>& info) {
    const uint32_t handle = m_entities.CreateEntity(type, {}, info);
    auto* entity = dynamic_cast<T*>(m_entities.GetEntity(handle, info->m_bStatic));
    EXPECT_TRUE(entity && FramesUntil([&] { return entity->IsNotified(); }));
    return entity;
  }

  // Ground everywhere at one height, in a scene that counts as loaded.
  void StandOn(float height) {
    // A later call moves the same ground instead of adding another.
    if (!m_ground) m_ground = SceneObject::Create("ground");
    m_ground->SetLayer(30);
    m_ground->GetOrAddComponent<WorldBoxCollider>()->SetSize({200, 2, 200});
    // The box is 2 high, so its middle lies 1 below its top: at 4 for a height of 5.
    m_ground->SetPosition({0, height - 1, 0});
    Scene::GetInstance().TellMoved();
    SceneGround::Get().isLoaded = [] { return true; };
  }

  EntityManager& m_entities = EntityManager::GetInstance();
  Ref<SceneObject> m_ground;
};

} // namespace orvane
