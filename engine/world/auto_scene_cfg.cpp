#include "engine/world/auto_scene_cfg.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "platform/collision/collider.h"
#include "platform/drawing/light.h"
#include "platform/drawing/renderer.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <unordered_map>

namespace orvane {

// --- Bounds ---

namespace {
struct AllResBounds : std::unordered_map<int32_t, BoundInfo> {};
} // namespace

// Around all parts and the origin, where the model is measured.
template <class T> static Bounds BoundsOfAll(const SceneObject& model) {
  Bounds whole;
  for (const T* part : model.GetComponentsBelow<T>(true)) whole = Union(whole, part->WorldBounds());
  return whole;
}

// Whoever made a model need not say where it stops people: what is higher than a knee does so in its middle.
float BoundInfo::BlockedReach() const {
  constexpr float kKnee = 0.7f, kMiddle = 0.25f;
  if (Block.size.x > 0) return std::max(Block.size.x, Block.size.z) / 2;
  return Bound.size.y > kKnee ? std::min(Bound.size.x, Bound.size.z) * kMiddle : 0;
}

bool ResBounds::GetResBounds(int32_t resource, BoundInfo& bound) {
  const auto& all = SingleInstance<AllResBounds>();
  const auto known = all.find(resource);
  if (known != all.end()) bound = known->second;
  return known != all.end();
}

void ResBounds::SetResBounds(const SceneObject& model, int32_t resource) {
  if (BoundInfo known; GetResBounds(resource, known))
    return DebugCustom::Log(std::to_string(resource) + " already has bound");
  const Bounds bounds = CalcBoundWithChild(model);
  SingleInstance<AllResBounds>().emplace(resource,
                                         BoundInfo{resource, bounds, bounds.size.x, BoundsOfAll<Collider>(model)});
}

Bounds ResBounds::CalcBoundWithChild(const SceneObject& model) { return BoundsOfAll<Renderer>(model); }

void AutoSceneCfgInfo::SortBorderRes() {
  for (BorderRes& group : BorderGroupResIDs) {
    group.ResBoundInfos.clear();
    for (const int32_t id : group.ResIDs) {
      BoundInfo bound;
      if (!ResBounds::GetResBounds(id, bound)) continue;
      if (bound.Size > group.MaxSize) {
        group.MaxSize = bound.Size;
        group.MaxBorderResIndx = static_cast<int32_t>(group.ResBoundInfos.size());
      }
      group.ResBoundInfos.push_back(bound);
    }
  }
}

// --- The whole ---

bool AutoGenMapInfo::LightInfo::SaveLight(const Light& light) {
  if (!light.directional) return false;
  lightData.m_Color = light.color;
  lightData.m_quat = light.Object().Rotation();
  lightData.m_uLightMode = static_cast<uint32_t>(light.renderMode);
  lightData.m_uCullMask = light.cullingMask;
  lightData.m_fIntensity = light.intensity;
  shadowData.m_fShadowBias = light.shadowBias;
  shadowData.m_fShadowStrength = light.shadowStrength;
  shadowData.m_uShadowMode = static_cast<uint16_t>(light.shadowType);
  return true;
}

void AutoGenMapInfo::ApplyLight() const {
  Light* sun = GlobleConfig::s_MainLight.Get();
  if (!sun || m_lightData.empty()) return;
  const auto& [light, shadow] = m_lightData.front();
  sun->shadowBias = shadow.m_fShadowBias;
  sun->shadowType = shadow.m_uShadowMode;
  sun->shadowStrength = shadow.m_fShadowStrength;
  sun->intensity = light.m_fIntensity;
  sun->renderMode = static_cast<int32_t>(light.m_uLightMode);
  sun->Object().SetLocalRotation(light.m_quat);
  sun->color = light.m_Color;
  sun->cullingMask = 0x60003F11;
}

void AutoGenMapInfo::FindResources(const std::function<int32_t(const std::string& name)>& idOf) {
  const auto find = [&](const std::vector<std::string>& names, std::vector<int32_t>& ids) {
    if (names.empty()) return;
    ids.clear();
    for (const std::string& name : names) ids.push_back(name == "-" ? -1 : idOf(name));
  };
  if (!m_names.layers.empty()) m_iLayerTextureResID = idOf(m_names.layers);
  find(m_names.border, m_autoSceneCfgInfo.m_lstResIDs);
  find(m_names.ground, m_autoSceneCfgInfo.GroundResIDs);
  m_autoSceneCfgInfo.BorderGroupResIDs.resize(
      std::max(m_names.groups.size(), m_autoSceneCfgInfo.BorderGroupResIDs.size()));
  for (size_t i = 0; i < m_names.groups.size(); i++)
    find(m_names.groups[i], m_autoSceneCfgInfo.BorderGroupResIDs[i].ResIDs);
}

} // namespace orvane
