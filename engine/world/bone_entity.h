// A figure with bones: a creature, a mount, a portrait. Parts and effects hang on its bones by their names.
#pragma once
#include "engine/world/compenont.h"
#include "engine/world/dynamic_entity.h"

#include <array>
#include <deque>
#include <unordered_map>

namespace orvane {

class BoneEntity : public DynamicEntity {
public:
  using DynamicEntity::DynamicEntity;

  // The bone's object, which is null for an unknown name, and where it is now.
  SceneObject* GetBind(std::string_view bone) const override;
  Vector3 GetBindPos(std::string_view bone) const override;
  void RemoveBone(const std::string& bone) { m_mapBones.erase(bone); }
  void ForgetBones(const SceneObject& model);          // that a part brought along
  static const char* Bone2BoneName(eBone bone);        // null for none
  static const char* Attach2BoneName(eComponent part); // where such a part hangs at first; null for none

  // --- Parts ---
  virtual void ChangeComponent(eComponent part, const ResInfo& resource, uint32_t effect = Compenont::kNone,
                               const std::string& bindBone = {});
  void RemoveComponent(eComponent part);
  bool AttachComponentToBone(eComponent part, eBone bone); // true when it hangs there then
  eBone GetComponentBone(eComponent part) const;
  bool HasComponent(eComponent part) const; // its model has come
  eComponent UpdateComponent(); // once a frame: hangs up one part that waits for a bone, and says which
  void SetRenderMesh(bool on) { m_bRenderMesh = on; } // shows the parts that are attached from now on
  bool GetRenderMesh() const { return m_bRenderMesh; }
  bool HideParent = false; // a part that arrives does not show the body again

  // --- Motions ---
  bool SyncAction(const Action& action) override;
  void SyncCallbackAction(const Action& action) override;
  bool HasAnimation(std::string_view name) const override;
  bool IsPlaying(std::string_view name) const override;

  void ApplyMaterial(ShaderType kind) override;
  void RestoreMaterial() override;
  bool Update(float time, float dt) override;
  void Destroy() override;

protected:
  void LoadGameObjectByRes(Resource& resource) override;
  void OnInited() override;
  bool SynAnimationAction(const Action& action) override;
  virtual void FillMapBones();
  void AddBones(SceneObject& below, bool replace);

  Compenont* PartAt(eComponent part) const;
  // The callback of an action comes once: at its point, or when another takes the action's place.
  void ArmCallback(const Action& action, float length);
  void CallPendingCallback();

  Ref<SkinnedRenderer> m_SkinMeshRender;
  MaterialKinds m_skinMaterials;
  std::array<std::unique_ptr<Compenont>, eComponent_MAX> m_components;
  std::unordered_map<std::string, Ref<SceneObject>> m_mapBones;

private:
  friend class Compenont;
  void StaticAttached(Compenont& part);   // its model has come
  bool DynanmicAttached(Compenont& part); // to the bone that was chosen
  void Show(Compenont& part);

  std::deque<eComponent> m_dynanmicAttachesQuest; // wait for a bone
  std::vector<eComponent> m_dynanmicAttachesCompleted;
  Action m_uActionCallback; // whose callback is still to come
  bool m_bRenderMesh = true;
};

} // namespace orvane
