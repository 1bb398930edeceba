// What the kinds of content take out of their bundles.
#include "engine/resources/content_resources.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/world/particle_recipe.h"
#include "platform/animation/motion.h"
#include "platform/drawing/mesh.h"
#include "platform/sound/sound_clip.h"
#include "platform/texture.h"

#include <algorithm>
#include <map>

namespace orvane {

// Takes assets out of bundles or loose files and registers them under names by which widgets and
// models find them. The resource classes extend two ways of reading, one for an opened bundle and
// one for loose files, and remember what they registered so that DestroyResource can take it out
// again. Holders learn what to load while their template is read, so the template comes before the
// assets it names. Lists of names are texts parted by "|": "a| b|" gives "a" and "b".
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
    Take(asset);
  else
    DebugCustom::LogError(m_resInfo->strName + "error type can't load");
}

// The old picture is forgotten before the new one is set; the other way round, a new picture of
// the same name would be removed at once. Null only forgets, which is how DestroyResource uses it.
void TextureResource::Take(const AssetPtr& picture) {
  if (m_tex) ForgetTexture(m_tex->name);
  m_tex = picture;
  if (m_tex) SetTexture(m_tex->name, m_tex->data);
}

void TextureResource::ReadSetResourceLocalRaw() {
  TakeLooseAsset("", AssetKind::Texture);
  CountSize(m_resInfo->iSize);
  Take(m_ObjectNoPack);
}

void TextureResource::DestroyResource() {
  Take(nullptr);
  Resource::DestroyResource();
}

// --- Models ---

static void AddParts(const ObjectTemplate& object, std::vector<std::string>& names) {
  // Walks the object before its children and lists each name once, in the order of first sight: a
  // mesh "tree" used by the root and by two children is loaded a single time.
  for (const ObjectTemplate::Part& part : object.components)
    for (const auto& [field, value] : part.fields)
      if (field == "mesh" || field == "near" || field == "close" || field == "motions" || field == "sound" ||
          field == "recipe")
        if (std::ranges::find(names, value) == names.end()) names.push_back(value);
  for (const ObjectTemplate& child : object.children) AddParts(child, names);
}

std::vector<std::string> ModelParts(const ObjectTemplate& object) {
  std::vector<std::string> names;
  AddParts(object, names);
  return names;
}

// Setting and forgetting stand side by side, so a new kind of part needs one row here to be both
// registered and released.
static const struct PartKind {
  AssetKind kind;
  void (*set)(const std::string& name, std::string bytes);
  void (*forget)(const std::string& name);
} kPartKinds[] = {
    {AssetKind::Mesh, SetMesh, ForgetMesh},
    {AssetKind::Motions, SetMotions, ForgetMotions},
    {AssetKind::Sound, SetSound, ForgetSound},
    {AssetKind::Effect, SetParticleRecipe, ForgetParticleRecipe},
};

bool SetModelPart(const Asset& part) {
  const auto kind = std::ranges::find(kPartKinds, part.kind, &PartKind::kind);
  if (kind == std::end(kPartKinds)) return false;
  kind->set(part.name, part.data);
  return true;
}

// Only parts that were really registered are noted, so each set is matched by one forget when the
// resource is destroyed.
void ModelResource::TakePart(const AssetPtr& part) {
  if (part && SetModelPart(*part)) m_parts.emplace_back(part->kind, part->name);
}

void ModelResource::TakeParts(Archive& bundle) {
  for (const std::string& file : bundle.FileNames())
    if (AssetKindOf(file) != AssetKind::Template) TakePart(bundle.Load(file));
}

void ModelResource::ReadSetResource(const Archive::Ptr& bundle) {
  // The parts go in before the base takes the object, so that their names are known by the time it
  // is handed out.
  TakeParts(*bundle);
  Resource::ReadSetResource(bundle);
}

void ModelResource::ReadSetAsyncResource(const Archive::Ptr& bundle, const AssetPtr& asset) {
  TakeParts(*bundle);
  Resource::ReadSetAsyncResource(bundle, asset);
}

void ModelResource::ReadSetResourceLocalRaw() {
  // Here the object has to come first, because only its template tells which loose files are its
  // parts.
  Resource::ReadSetResourceLocalRaw();
  const ObjectTemplate* object = GetTemplate();
  if (!object) return;
  // Keeps the path up to its last slash: "model/tree/oak" gives "Assets/model/tree/". Without a
  // slash, npos + 1 wraps to 0 and "Assets/" is left.
  const std::string folder = "Assets/" + m_strFullUrl.substr(0, m_strFullUrl.rfind('/') + 1);
  for (const std::string& name : ModelParts(*object)) TakePart(LoadAssetAtPath(folder + name, AssetKind::Data));
}

void ModelResource::DestroyResource() {
  // The result of find is used unchecked. That holds because TakePart notes a kind only after
  // SetModelPart has found it in the table.
  for (const auto& [kind, name] : m_parts) std::ranges::find(kPartKinds, kind, &PartKind::kind)->forget(name);
  m_parts.clear();
  Resource::DestroyResource();
}

// --- Parts of bodies ---

static bool HasSkinnedMesh(const AssetPtr& asset) {
  // Looks at the components of the root only; a skinned mesh on a child does not count.
  const auto object = asset && asset->kind == AssetKind::Template ? ParseTemplate(asset->data) : std::nullopt;
  return object && std::ranges::count(object->components, "SkinnedRenderer", &ObjectTemplate::Part::type) > 0;
}

void SkinnedCompenontResource::ReadSetResource(const Archive::Ptr& bundle) {
  ModelResource::ReadSetResource(bundle);
  int found = 0;
  for (const std::string& file : bundle->FileNames())
    if (const AssetPtr asset = bundle->Load(file); HasSkinnedMesh(asset))
      m_MeshRenderer = ++found == 1 ? asset : nullptr;
}

void SkinnedCompenontResource::ReadSetResourceLocalRaw() {
  ModelResource::ReadSetResourceLocalRaw();
  if (HasSkinnedMesh(m_ObjectNoPack)) m_MeshRenderer = m_ObjectNoPack;
}

// --- Holders ---

// What the holder on an object's root names.
static std::vector<std::string> HeldNames(const ObjectTemplate& object, std::string_view holder,
                                          std::string_view listField) {
  for (const ObjectTemplate::Part& part : object.components)
    for (const auto& [field, value] : part.fields)
      if (part.type == holder && field == listField) return Names(value);
  return {};
}

// The fields of components that name pictures, one or several parted by "|".
static bool NamesPictures(std::string_view field) {
  // A field that shows pictures but is not matched here keeps the plain name, under which the
  // holder's pictures are not registered.
  return field == "texture" || field == "texs" || field.starts_with("m_Texture_") || field == "MainBg" ||
         field == "Logo" || field == "LoadingBG" || field == "LoadingPreBG";
}

static void RenamePictures(ObjectTemplate& object, const std::map<std::string, std::string>& newNames) {
  for (ObjectTemplate::Part& part : object.components)
    for (auto& [field, value] : part.fields) {
      if (!NamesPictures(field)) continue;
      std::string renamed;
      // Names missing from the map stay as they are: with "bg" mapped to "ui_login/bg", "bg|icon"
      // becomes "ui_login/bg|icon".
      for (const std::string& name : Names(value)) {
        const auto found = newNames.find(name);
        renamed.append(renamed.empty() ? "" : "|").append(found == newNames.end() ? name : found->second);
      }
      value = renamed;
    }
  for (ObjectTemplate& child : object.children) RenamePictures(child, newNames);
}

std::string HolderResource::OwnName(std::string_view picture) const {
  return m_resInfo->strName + "/" + std::string(picture);
}

void HolderResource::OnTemplateRead(ObjectTemplate& object) {
  // Must be copied before the renaming below, which also rewrites the holder's own "texs". The
  // bundle and the folder know the assets by their plain names only.
  m_names = HeldNames(object, m_holder, m_field);
  std::map<std::string, std::string> newNames;
  for (const std::string& name : HeldNames(object, "Texture2DHolder", "texs"))
    newNames.emplace(name, OwnName(AssetName(name)));
  RenamePictures(object, newNames);
}

void HolderResource::DropHeld() {
  for (const AssetPtr& asset : m_assets)
    if (asset && asset->kind == AssetKind::Texture) ForgetTexture(OwnName(asset->name));
  m_names.clear();
  m_assets.clear();
}

void HolderResource::TakeHeld(const std::function<AssetPtr(const std::string& name)>& load) {
  // Has to run before the template is read, since it clears m_names along with the assets.
  DropHeld();
  GetTemplate(); // which fills in the names
  for (const std::string& name : m_names) {
    // A failed load still adds its null, so the entries of GetHeld and GetHeldNames match by
    // position. The reference is good only until the next emplace_back.
    const AssetPtr& asset = m_assets.emplace_back(load(name));
    if (asset && asset->kind == AssetKind::Texture) SetTexture(OwnName(asset->name), asset->data);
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
  // One of the three is enough: an asset, an open bundle or a loose object.
  if (m_LoadedAsset || m_AssertBundle || m_ObjectNoPack) return true;
  DebugCustom::LogError("failed to load " + m_resInfo->strUrl);
  return false;
}

} // namespace orvane
