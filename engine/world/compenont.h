// A part of a body that comes with a model of its own: a weapon in the hand, a wing, a piece of armour. It hangs on one
// of the body's bones, can be moved to another, and may carry an effect.
#pragma once
#include "engine/world/animation_action.h"
#include "engine/world/material_kinds.h"

#include <string>

namespace orvane {

class BoneEntity;
class Resource;
class ResInfo;

// Places for parts.
enum eComponent : int32_t {
  eComponent_none,
  eComponent_SkinMesh_body,
  eComponent_SkinMesh_head,
  eComponent_SkinMesh_Armor,
  eComponent_SkinMesh_hand,
  eComponent_Attatch_Armor,
  eComponent_Attatch_Hand_l,
  eComponent_Attatch_Hand_r,
  eComponent_Attatch_shoulder_l,
  eComponent_Attatch_Shoulder_r,
  eComponent_Attatch_Effect,
  eComponent_Attatch_Photo,
  eComponent_Attatch_Ride_Link,
  eComponent_Attatch_Wing,
  eComponent_MAX,
};

class Compenont : public Referable {
public:
  static constexpr uint32_t kNone = 0xFFFFFFFF; // for resources

  Compenont(BoneEntity& body, eComponent part, uint32_t resource, uint32_t effect, std::string bindBone);
  ~Compenont() override;
  Compenont(const Compenont&) = delete;
  Compenont& operator=(const Compenont&) = delete;

  void LoadComponentRes(); // its model comes in a later frame
  void OnEffectChange(uint32_t effect, const std::string& bindBone);
  virtual void Clear(); // takes model and effect away
  // Another resource in its place. An effect comes with its model, whose bones it may hang on.
  virtual void Restore(const ResInfo& resource, uint32_t effect, const std::string& bindBone);

  uint32_t ResID() const { return m_uiResID; }
  eComponent Part() const { return m_eComponent; }
  SceneObject* GetObject() const { return m_attachGameObject.Get(); }
  void ApplyMaterial(ShaderType kind, Color color, float alpha);
  void RestoreMaterial() { m_materials.Restore(); }

  eBone m_eAttachBone = EB_none; // that it was moved to

protected:
  friend class BoneEntity;
  virtual void OnComponentResLoaded(Resource& resource);
  void DropResource(Ref<Resource>& resource);
  void HangOn(SceneObject& bone); // makes the model when there is none yet

  Ref<BoneEntity> m_parentEntity;
  Ref<Resource> m_resource;
  uint32_t m_uiResID;

private:
  void LoadEffect();
  void DropEffect();

  eComponent m_eComponent;
  Ref<SceneObject> m_attachGameObject, m_effectGameObject;
  Ref<MeshRenderer> m_MeshRender;
  MaterialKinds m_materials;
  Ref<Resource> m_effectResource;
  uint32_t m_effectResId = kNone;
  std::string m_strBindBone; // of the body, for the effect
};

} // namespace orvane
