// What the kinds of content take out of their bundles.
#include "engine/resources/content_resources.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "platform/texture.h"

#include <algorithm>

namespace orvane {

static std::vector<std::string> Names(std::string_view text) {
  std::vector<std::string> names;
  for (std::string_view name : Split(text, '|'))
    if (name = Trim(name); !name.empty()) names.emplace_back(name);
  return names;
}

void Texture2DHolder::ReadFields(const TemplateFields& fields) {
  std::string text;
  if (fields.Get("texs", text)) texs = Names(text);
}

// --- Textures ---

void TextureResource::ReadSetResource(const Archive::Ptr& bundle) {
  Resource::ReadSetResource(bundle);
  const AssetPtr asset = GetAsset();
  if (asset && asset->kind == AssetKind::Texture)
    m_tex = asset;
  else
    DebugCustom::LogError(m_resInfo->strName + "error type can't load");
}

void TextureResource::ReadSetResourceLocalRaw() {
  TakeLooseAsset("", AssetKind::Texture);
  CountSize(m_resInfo->iSize);
  m_tex = m_ObjectNoPack;
}

void TextureResource::DestroyResource() {
  Resource::DestroyResource();
  m_tex = nullptr;
}

// --- Parts of bodies ---

static bool HasSkinnedMesh(const AssetPtr& asset) {
  const auto object = asset && asset->kind == AssetKind::Template ? ParseTemplate(asset->data) : std::nullopt;
  return object && std::ranges::count(object->components, "SkinnedMesh", &ObjectTemplate::Part::type) > 0;
}

void SkinnedCompenontResource::ReadSetResource(const Archive::Ptr& bundle) {
  Resource::ReadSetResource(bundle);
  int found = 0;
  for (const std::string& file : bundle->FileNames())
    if (const AssetPtr asset = bundle->Load(file); HasSkinnedMesh(asset))
      m_MeshRenderer = ++found == 1 ? asset : nullptr;
}

void SkinnedCompenontResource::ReadSetResourceLocalRaw() {
  Resource::ReadSetResourceLocalRaw();
  if (HasSkinnedMesh(m_ObjectNoPack)) m_MeshRenderer = m_ObjectNoPack;
}

// --- Holders ---

void HolderResource::DropHeld() {
  for (const AssetPtr& asset : m_assets)
    if (asset && asset->kind == AssetKind::Texture) ForgetTexture(asset->name);
  m_names.clear();
  m_assets.clear();
}

void HolderResource::TakeHeld(const std::function<AssetPtr(const std::string& name)>& load) {
  DropHeld();
  const ObjectTemplate* object = GetTemplate();
  if (!object) return;
  for (const ObjectTemplate::Part& part : object->components)
    for (const auto& [field, value] : part.fields)
      if (part.type == m_holder && field == m_field) m_names = Names(value);
  for (const std::string& name : m_names) {
    const AssetPtr& asset = m_assets.emplace_back(load(name));
    if (asset && asset->kind == AssetKind::Texture) SetTexture(asset->name, asset->data);
  }
}

void HolderResource::ReadSetResource(const Archive::Ptr& bundle) {
  Resource::ReadSetResource(bundle);
  TakeHeld([&](const std::string& name) { return bundle->Load(name); });
}

void HolderResource::ReadSetResourceLocalRaw() {
  Resource::ReadSetResourceLocalRaw();
  const std::string folder = "Assets/" + m_strFullUrl.substr(0, m_strFullUrl.rfind('/') + 1);
  TakeHeld([&](const std::string& name) { return LoadAssetAtPath(folder + name, AssetKind::Data); });
}

void HolderResource::DestroyResource() {
  DropHeld();
  Resource::DestroyResource();
}

bool OpenHolderResource::LoadResourceWhenDownloaded() {
  if (m_LoadedAsset || m_AssertBundle || m_ObjectNoPack) return true;
  DebugCustom::LogError("failed to load " + m_resInfo->strUrl);
  return false;
}

} // namespace orvane
