// The preloaded materials that entities put on to change their look.
#pragma once
#include "platform/material.h"

#include <functional>
#include <memory>
#include <string_view>

namespace orvane {

class Resource;

enum ShaderType : int32_t {
  ST_ORIGIN, // the entity's own material
  ST_DIFFUSE,
  ST_OUTLINE,
  ST_XRAY,
  ST_TOONY,
  ST_DISSOLVE,
  ST_NOISE,
  ST_TRANSPARENT,
  ST_TOONYTRANSPARENT,
  // 9 to 22 are the widgets' own, which no entity puts on
  ST_PREMULTIPLIEDMASK = 23,
  ST_MAX,
};

// What a scene says about the look of those in it.
struct SceneShading {
  Color MainColor, RimColor, ShadowColor, HighLightColor;
  float fPower = 0, fCutOff = 0;
};

class ShaderManager {
public:
  static ShaderManager& GetInstance();

  void OnMaterialsLoaded(Resource* resource);
  std::shared_ptr<Material> GetMaterial(ShaderType type) const; // null before the package arrived
  static ShaderType GetShaderEnumTypeByName(std::string_view materialName);

  // Sets what a shader of this kind needs. Without a current scene the kinds that depend on one stay as they are.
  static void UpdateMaterial(Material& material, ShaderType type, Color color, float alpha);

  // Answers whether there is a current scene, and fills in its shading; null when it has none.
  static std::function<bool(const SceneShading*& shading)> m_currentScene;

private:
  std::map<ShaderType, std::shared_ptr<Material>> dicShaderMaterials;
};

} // namespace orvane
