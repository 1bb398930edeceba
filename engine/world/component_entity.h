// A character whose body is put together from equipment: a skeleton, and skinned parts that are merged into one mesh.
#pragma once
#include "engine/world/bone_entity.h"

namespace orvane {

// A part that becomes a piece of the body itself.
class SkinnedComponent : public Compenont {
public:
  using Compenont::Compenont;
  void Clear() override; // the body keeps it until the next part is merged
  void Restore(const ResInfo& resource, uint32_t effect, const std::string& bindBone) override;

protected:
  void OnComponentResLoaded(Resource& resource) override;
};

class ComponentEntity : public BoneEntity {
public:
  using BoneEntity::BoneEntity;

  void ChangeComponent(eComponent part, const ResInfo& resource, uint32_t effect = Compenont::kNone,
                       const std::string& bindBone = {}) override;
  bool SyncAction(const Action& action) override;
  void ResetAnimation() override;

protected:
  void FillMapBones() override;
  bool SynAnimationAction(const Action& action) override;

private:
  friend class SkinnedComponent;
  struct Merged {
    Ref<Compenont> part;
    std::shared_ptr<const Mesh> mesh;
    Renderer::Materials materials;
  };
  void GenerateSkinned(Compenont& part, const SkinnedRenderer& source);
  void RemoveMerged(const Compenont& part);
  void Rebuild();
  bool PlayPart(const AnimationAction& action, const std::string& name, bool stopsAll);

  std::vector<Merged> m_merged; // in the order in which they came
};

} // namespace orvane
