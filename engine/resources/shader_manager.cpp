// Which material stands for which look, and what each needs.
#include "engine/resources/shader_manager.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/content_resources.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

namespace orvane {

// Turns the names in a loaded material package into one shared material per look, and writes onto
// a material what its look needs. The table kShaderKinds drives both: OnMaterialsLoaded finds the
// look of a name in it, and UpdateMaterial reads there which properties to set. GetMaterial has
// something to give once OnMaterialsLoaded has run. Looks that depend on a scene also need
// m_currentScene to be set.
std::function<bool(const SceneShading*& shading)> ShaderManager::m_currentScene;

namespace {
struct ShaderKind {
  ShaderType type;
  std::string_view materialName;
  int32_t renderQueue = 0; // 0 leaves it
  bool ofScene = false;    // takes the scene's shading first
  // The property that takes the caller's colour; null when the look has none.
  const char* color = nullptr;
  bool timed = false;
};
} // namespace

static constexpr ShaderKind kShaderKinds[] = {
    {ST_DIFFUSE, "MHDiffuse", 2200, false, "_Color"},
    {ST_OUTLINE, "Outline", 2300, false, "_RimColor"},
    {ST_XRAY, "XRay", 2100, true, "_XRayColor"},
    {ST_TOONY, "MHToony", 2200, true},
    {ST_DISSOLVE, "Dissolve", 2310, true, "_DissColor", true},
    {ST_NOISE, "MHNoiseShader", 2200, true},
    {ST_TRANSPARENT, "Transparent", 3000},
    {ST_TOONYTRANSPARENT, "MHToonyTransparent", 3000, true, nullptr, true},
    {ST_PREMULTIPLIEDMASK, "MHPremultipliedMaskColored"},
};

ShaderManager& ShaderManager::GetInstance() { return SingleInstance<ShaderManager>(); }

ShaderType ShaderManager::GetShaderEnumTypeByName(std::string_view materialName) {
  for (const ShaderKind& kind : kShaderKinds)
    if (kind.materialName == materialName) return kind.type;
  return ST_MAX;
}

void ShaderManager::OnMaterialsLoaded(Resource* resource) {
  // A null resource or one of another class casts to null and is ignored.
  if (const auto* package = dynamic_cast<MaterialResource*>(resource)) {
    for (const std::string& name : package->GetHeldNames()) {
      const ShaderType type = GetShaderEnumTypeByName(name);
      // An emplace keeps the material already stored for a look, so a package reported again does
      // not replace what others hold.
      if (type != ST_MAX)
        dicShaderMaterials.emplace(type, std::make_shared<Material>(Material{.name = name, .renderQueue = 2000}));
    }
  }
}

std::shared_ptr<Material> ShaderManager::GetMaterial(ShaderType type) const {
  const auto found = dicShaderMaterials.find(type);
  return found == dicShaderMaterials.end() ? nullptr : found->second;
}

static bool TakeSceneShading(Material& material) {
  const SceneShading* shading = nullptr;
  // Both failures come before the first write, so the material is then unchanged.
  if (!ShaderManager::m_currentScene || !ShaderManager::m_currentScene(shading)) return false;
  if (!shading) {
    DebugCustom::LogWarning("loading scene,envData null");
    return false;
  }
  material.colors["_Color"] = shading->MainColor;
  material.colors["_RimColor"] = shading->RimColor;
  material.floats["_RimPower"] = shading->fPower;
  material.colors["_SColor"] = shading->ShadowColor;
  material.colors["_LColor"] = shading->HighLightColor;
  material.floats["_Cutoff"] = shading->fCutOff;
  return true;
}

void ShaderManager::UpdateMaterial(Material& material, ShaderType type, Color color, float alpha) {
  for (const ShaderKind& kind : kShaderKinds) {
    if (kind.type != type) continue;
    // Leaves before colour, times and render queue are set, so a material is not left half
    // updated.
    if (kind.ofScene && !TakeSceneShading(material)) return;
    if (kind.color) material.colors[kind.color] = color;
    // The caller's alpha serves as the speed here: ST_DISSOLVE with alpha 0.5 at time 12 gets
    // _StartTime 12, _Speed 0.5 and queue 2310.
    if (kind.timed) {
      material.floats["_StartTime"] = Clock::GetInstance().Time();
      material.floats["_Speed"] = alpha;
    }
    if (kind.renderQueue) material.renderQueue = kind.renderQueue;
  }
}

} // namespace orvane
