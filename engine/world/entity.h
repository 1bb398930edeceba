// A model in the world and the description that it was made from. The description stands for the model until that has
// come: getters answer from it, setters write it. EntityManager makes entities and hands out their numbers.
#pragma once
#include "engine/world/entity_base_info.h"
#include "engine/world/game_object_helper.h"
#include "engine/world/material_kinds.h"
#include "platform/draw_list.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class Animator;
class CharacterController;
class Entity;
class NavAgent;
class Resource;

using EntityInitNotify = std::function<void(Entity& entity, const std::any& userObject)>;
using EntityDestroyNotify = std::function<void(Entity& entity)>;

class Entity : public EntityEvents {
public:
  Entity(uint32_t handle, EntityInitNotify notify, eEntityType type, std::shared_ptr<EntityBaseInfo> info);
  ~Entity() override;
  Entity(const Entity&) = delete;
  Entity& operator=(const Entity&) = delete;

  uint32_t GetEntityHandle() const { return m_uHandle; }
  eEntityType GetEntityType() const { return m_EntityType; }
  const std::string& GetName() const { return m_strName; }
  EntityBaseInfo* GetEntityBaseInfo() const { return m_EntityBaseInfo.get(); } // null once it is destroyed
  Resource* GetRes() const;
  int32_t GetMemorySize() const;

  SceneObject* GetObject() const { return m_Object.Get(); }
  bool IsInited() const { return GetObject() != nullptr; } // it has its model
  bool IsLoading() const;                                  // its model is still to come
  bool IsNotified() const { return m_bNotified; }          // and its creator knows
  float GetDownLoadProcess() const { return m_fEntityInitProcess; }
  Animator* GetAnimator() const;
  CharacterController* GetCharacterCtrl() const;
  NavAgent* GetNavAgent() const; // off until the entity is placed
  GameObjectHelper* GetObjectHelper() const { return m_GameObjectHelper.Get(); }
  BiologyObjectHelper* AddStateObjectHelper(bool add);

  // --- Place and look ---
  Vector3 GetPos() const;
  Quaternion GetRotate() const;
  Vector3 GetForward() const;
  virtual Vector3 GetScale() const;
  virtual void SetPos(Vector3 /*position*/) {}
  virtual void SetDirection(Vector3 /*euler*/, float /*upAngle*/ = 0, float /*verifyHeight*/ = 0) {}
  virtual void SetRot(Quaternion /*rotation*/) {}
  virtual void SetScale(float /*x*/, float /*y*/, float /*z*/) {}
  virtual Vector3 GetBindPos(std::string_view bone) const;
  virtual SceneObject* GetBind(std::string_view bone) const;

  bool IsActive() const { return m_bActive; }
  virtual void SetActive(bool active);
  void SetLayer(int32_t layer); // of the whole model, but for its fog of war
  void SetReceShadow(bool on);
  void SetCastShadow(bool on);
  void SetRenderQueue(int32_t queue);
  void SetColor(Color color) { m_color = color; } // taken with the next material
  void SetAlpha(float alpha) { m_fAlpha = alpha; }
  virtual void ApplyMaterial(ShaderType kind) { m_curMatTypeRequest = kind; }
  virtual void RestoreMaterial() { m_curMatTypeRequest = ST_MAX; }

  Bounds GetBoxBound() const;                   // of its collider; empty without one
  Bounds GetMeshBounds() const;                 // of what is shown now, without its particles; empty for nothing
  std::vector<Vector3> GetBoundCenters() const; // of its skinned parts, each in its own space
  void SetBoxBoundCenter(Vector3 center);
  // The model alone, seen from the front and as high as `place`. Face::Capture makes a texture's picture of it.
  void DrawMesh(DrawList& target, Rect place) const;

  void WillDraw() override;
  uint32_t GetLastRenderTimer() const { return m_uLastRenderTimes; }
  bool IsStillSee() const; // it was drawn in this frame or the last one

  // --- Notes ---
  const std::string* GetUserString(std::string_view key) const; // null when there is none
  void SetUserString(const std::string& key, std::string text) { m_UserString[key] = std::move(text); }
  void AddDestroyNotify(EntityDestroyNotify notify) { m_DestroyNotifyInvoker.push_back(std::move(notify)); }
  std::function<void(Collider&)> evtIn, evtOut; // another collider entered or left its trigger
  void OnEnter(Collider& other) override;
  void OnExit(Collider& other) override;

  // Something of another entity hangs below this model; it gets its parent back before the model goes.
  void AddChildRecord(SceneObject& child, SceneObject* formerParent, Entity& entity);

  // --- For the manager ---
  bool IsAlwaysCached() const { return m_bAlwaysCached; }
  void SetAlwaysCached(bool on) { m_bAlwaysCached = on; }
  float GetCacheTime() const { return m_fCache; } // seconds that it is kept for reuse after it was deleted
  void SetCacheTime(float seconds) { m_fCache = seconds; }
  bool UpdatingCacheTime(float seconds) { return (m_fCache -= seconds) < 0; }
  virtual bool IsStaticEntity() const { return m_EntityBaseInfo && m_EntityBaseInfo->m_bStatic; }
  virtual bool Update(float time, float dt);
  virtual void ReAlive(uint32_t handle, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info);
  void OnDestroy(); // tells those who want to know
  virtual void Destroy();

protected:
  // The steps of an arrived model, in their order.
  virtual void LoadGameObjectByRes(Resource& resource);
  virtual void UpdateEntityInfo();
  virtual void OnInited();

  template <class T> T* Get() const { return m_Object ? m_Object->GetComponent<T>() : nullptr; }
  template <class T> std::vector<T*> GetBelow(bool withInactive = true) const {
    return m_Object ? m_Object->GetComponentsBelow<T>(withInactive) : std::vector<T*>();
  }

  std::shared_ptr<EntityBaseInfo> m_EntityBaseInfo;
  Ref<SceneObject> m_Object, m_RootNode;
  Ref<Animator> m_pAnimator;
  Ref<CharacterController> m_CharacterController;
  Ref<NavAgent> m_NavAgent;
  Ref<GameObjectHelper> m_GameObjectHelper;
  MaterialKinds m_materials;
  ShaderType m_curMatTypeRequest = ST_MAX;
  Color m_color{0.5f, 0.5f, 0.5f, 1};
  float m_fAlpha = 1;
  float m_fEntityInitProcess = 0;
  bool m_bActive = true;

private:
  struct ChildRecord {
    Ref<SceneObject> child, parent;
    Ref<Entity> entity;
  };
  void RequestResource();
  void OnResourceLoaded(Resource* resource);
  void Prepare(); // describes the model and tells its creator
  void ReParent();

  uint32_t m_uHandle;
  eEntityType m_EntityType;
  std::string m_strName;
  Ref<Resource> m_res;
  Ref<BiologyObjectHelper> m_pBiologyObjectStateHelper;
  EntityInitNotify m_firstNotify, m_notify; // of its first creator, and of the last when it was used again
  std::vector<EntityDestroyNotify> m_DestroyNotifyInvoker;
  std::map<std::string, std::string, std::less<>> m_UserString;
  std::vector<ChildRecord> m_ChildEntity;
  uint32_t m_uLastRenderTimes = 0;
  float m_fCache = 0;
  bool m_bNeedLoadResource = true;
  bool m_bNotified = false;
  bool m_bAlwaysCached = false;
};

} // namespace orvane
