// Resources that hand out something else than the object of their name.
#pragma once
#include "engine/resources/resource.h"
#include "platform/component.h"

namespace orvane {

// On an object of the user interface: names of the textures that belong to it.
class Texture2DHolder : public Component {
public:
  std::vector<std::string> texs;

protected:
  void ReadFields(const TemplateFields& fields) override;
};

class TextureResource final : public Resource {
public:
  using Resource::Resource;
  const AssetPtr& GetTexture() const { return m_tex; }

  void ReadSetResource(const Archive::Ptr& bundle) override;
  void ReadSetResourceLocalRaw() override;
  void DestroyResource() override;

private:
  void Take(const AssetPtr& picture);

  AssetPtr m_tex; // widgets can show it under its name
};

// A model, an effect, a sound or films: an object, and the meshes, motions, recipes and sounds that it names. They lie
// in its bundle and can be found by their names for as long as one that has them is there.
class ModelResource : public Resource {
public:
  using Resource::Resource;
  void ReadSetResource(const Archive::Ptr& bundle) override;
  void ReadSetAsyncResource(const Archive::Ptr& bundle, const AssetPtr& asset) override;
  void ReadSetResourceLocalRaw() override;
  void DestroyResource() override;

private:
  void TakeParts(Archive& bundle);
  void TakePart(const AssetPtr& part);
  std::vector<std::pair<AssetKind, std::string>> m_parts;
};
std::vector<std::string> ModelParts(const ObjectTemplate& object);
bool SetModelPart(const Asset& part); // so that models find it by its name; false for what is none

// A part of a body. Its bundle should hold one object with a skinned mesh; of several none is taken.
class SkinnedCompenontResource final : public ModelResource {
public:
  using ModelResource::ModelResource;
  const AssetPtr& GetMeshRenderer() const { return m_MeshRenderer; }

  void ReadSetResource(const Archive::Ptr& bundle) override;
  void ReadSetResourceLocalRaw() override;

private:
  AssetPtr m_MeshRenderer;
};

// The first asset of the bundle is an object with a holder: a component with one field, "a|b|c", that names the assets
// beside it. Widgets can show the pictures among them for as long as the resource lives. A picture belongs to its
// bundle, so two windows can each have a "bg": its objects find it under that name, all others as "ui_login/bg".
class HolderResource : public Resource {
public:
  HolderResource(ResInfo::Ptr info, std::string_view holder, std::string_view field)
      : Resource(std::move(info)), m_holder(holder), m_field(field) {}
  const std::vector<std::string>& GetHeldNames() const { return m_names; }
  const std::vector<AssetPtr>& GetHeld() const { return m_assets; } // null where there is no such asset

  void ReadSetResource(const Archive::Ptr& bundle) override;
  void ReadSetResourceLocalRaw() override;
  void DestroyResource() override;

protected:
  void OnTemplateRead(ObjectTemplate& object) override;

private:
  std::string OwnName(std::string_view picture) const;
  void TakeHeld(const std::function<AssetPtr(const std::string& name)>& load);
  void DropHeld();
  std::string_view m_holder, m_field;
  std::vector<std::string> m_names;
  std::vector<AssetPtr> m_assets;
};

// A layout.
class UIResource final : public HolderResource {
public:
  explicit UIResource(ResInfo::Ptr info) : HolderResource(std::move(info), "Texture2DHolder", "texs") {}
};

// These are worth nothing without what they hold, and keep their bundle open.
class OpenHolderResource : public HolderResource {
public:
  using HolderResource::HolderResource;
  bool LoadResourceWhenDownloaded() override;
  bool IsValildResource() const override { return !GetHeld().empty(); }
};

class LightMapResource final : public OpenHolderResource {
public:
  explicit LightMapResource(ResInfo::Ptr info) : OpenHolderResource(std::move(info), "Texture2DHolder", "texs") {}
  const std::vector<AssetPtr>& GetTex() const { return GetHeld(); }
};

class NavMeshResource final : public OpenHolderResource {
public:
  explicit NavMeshResource(ResInfo::Ptr info)
      : OpenHolderResource(std::move(info), "NavMeshDataHolder", "navMeshData") {}
  AssetPtr GetNavMeshData() const { return GetHeld().empty() ? nullptr : GetHeld().front(); }
};

// Packages that start-up hands to a catalogue.
class MaterialResource final : public HolderResource {
public:
  explicit MaterialResource(ResInfo::Ptr info) : HolderResource(std::move(info), "MaterialHolder", "arrMaterials") {}
};

class AnimatorControllerHelperResource final : public HolderResource {
public:
  explicit AnimatorControllerHelperResource(ResInfo::Ptr info)
      : HolderResource(std::move(info), "AnimatorControllerHolder", "m_animatorCtrls") {}
};

class MeshCookResource final : public HolderResource {
public:
  explicit MeshCookResource(ResInfo::Ptr info)
      : HolderResource(std::move(info), "MeshCookingDataHolder", "m_meshCookCtrl") {}
};

class StateMachineResource final : public HolderResource {
public:
  explicit StateMachineResource(ResInfo::Ptr info)
      : HolderResource(std::move(info), "StateMachinesHolder", "m_stateMachines") {}
};

} // namespace orvane
