#include "engine/world/generated_maps.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/entity_manager.h"
#include "engine/world/scene_manager.h"
#include "platform/drawing/light.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

GeneratedMaps& GeneratedMaps::GetInstance() { return SingleInstance<GeneratedMaps>(); }

void GeneratedMaps::Install() {
  SceneManager::GetInstance().m_generate = [](MapScene& scene) { return GetInstance().Load(scene); };
}

static MapGenerator* GeneratorOn(const char* name) {
  const SceneObject* object = SceneObject::Find(name);
  return object ? object->GetComponent<MapGenerator>() : nullptr;
}
static MapGenerator* Caves() { return GeneratorOn("ProducalMapGenerator"); }
static MapGenerator* GeneratorFor(const AutoGenMapInfo* info) {
  return info && info->m_autoSceneCfgInfo.Is2DDungeon ? GeneratorOn("MapGenerator2D") : Caves();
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

// --- Building ---

bool GeneratedMaps::Load(MapScene& scene) {
  for (const char* name : {"ProducalMapGenerator", "MapGenerator2D"})
    if (MapGenerator* generator = GeneratorOn(name)) generator->Show(false);
  if (!scene.GetSceneData()->m_bAutoGenerateMap) return false;
  const auto found =
      std::ranges::find(m_AutoGenMapInfo, scene.GetSceneData()->m_strAutoSceneCfgName, &AutoGenMapInfo::name);
  m_current = found == m_AutoGenMapInfo.end() ? nullptr : &*found;
  MapGenerator* generator = GeneratorFor(m_current);
  if (!generator) {
    DebugCustom::LogError("m_AutoMapGenerator Null");
    return false;
  }
  generator->Show(true);
  const auto finish = [&] {
    scene.SkipAuthoredParts();
    scene.CreateNecessary();
    scene.CheckCallBackWhenSceneLoaded();
  };
  if (!SceneManager::GetInstance().m_bReCreateMap) { // the one that stands is kept
    if (m_current) m_current->ApplyLight(), m_current->ApplyRenderring();
    finish();
  } else if (!m_current) {
    generator->Create(nullptr, {}, nullptr);
    finish();
    DebugCustom::LogError("Not Found MapInfo");
  } else {
    DestroyBorderGameObjects();
    const auto ready = [this, map = Ref(&scene), info = m_current](Resource* resource) {
      std::vector<std::string> layers;
      if (const auto* pictures = dynamic_cast<LightMapResource*>(resource))
        for (const AssetPtr& picture : pictures->GetTex())
          layers.push_back(picture ? pictures->GetResInfo()->strName + "/" + picture->name : std::string());
      if (map && map->GetSceneData() && info == m_current) Build(*map, *info, layers);
    };
    if (m_layers) ResourceManagerFactory::UnLoadResource(m_layers.Get());
    const int32_t layers = m_current->m_iLayerTextureResID;
    m_layers = layers < 0 ? nullptr : ResourceManagerFactory::LoadResource(static_cast<uint32_t>(layers), ready);
    if (!m_layers) ready(nullptr);
  }
  return true;
}

void GeneratedMaps::Build(MapScene& scene, const AutoGenMapInfo& info, const std::vector<std::string>& layers) {
  info.ApplyLight();
  info.ApplyRenderring();
  MapGenerator* generator = GeneratorFor(&info);
  if (!generator) return;
  const SavedMapInfo* saved = SceneManager::GetInstance().m_bReCoverMap ? SavedMapInfo::Current().get() : nullptr;
  generator->Create(&info.m_autoSceneCfgInfo, layers, saved);
  MeasureBorder();
  SaveAutoMapInfo(info.name);
  scene.SkipAuthoredParts();
  scene.CreateNecessary();
  scene.CheckCallBackWhenSceneLoaded();
}

void GeneratedMaps::SaveAutoMapInfo(const std::string& name) {
  SavedMapInfo& saved = *SavedMapInfo::Current();
  saved.m_strAutoSceneCfgName = name;
  for (const char* object : {"ProducalMapGenerator", "MapGenerator2D"})
    if (const MapGenerator* generator = GeneratorOn(object)) generator->Save(saved);
}

// --- The border ---

// What can stand there is loaded once out of sight, so that the generator knows how large it is.
void GeneratedMaps::MeasureBorder() {
  const AutoSceneCfgInfo& settings = m_current->m_autoSceneCfgInfo;
  const MapGenerator* generator = GeneratorFor(m_current);
  std::vector<int32_t> wanted;
  const auto want = [&](const std::vector<int32_t>& resources) {
    for (int32_t id : resources) { // one that does not exist would never arrive
      const bool exists = id > 0 && ResInfosResource::GetResInfo(static_cast<uint32_t>(id));
      if (exists && std::ranges::find(wanted, id) == wanted.end() && !generator->KnowsBounds(id)) wanted.push_back(id);
    }
  };
  want(settings.m_lstResIDs);
  for (const std::vector<int32_t>& group : settings.BorderGroupResIDs) want(group);
  want(settings.GroundResIDs);
  m_toMeasure = wanted.size();
  if (wanted.empty()) return OnAllMeasured();
  for (int32_t id : wanted) {
    auto info = std::make_shared<EntityBaseInfo>();
    info->m_nResID = static_cast<uint32_t>(id);
    info->m_eResType = eRT_Model;
    m_probes.push_back(EntityManager::GetInstance().CreateEntity(
        eStaticEntity, [this, id](Entity& probe, const std::any&) { OnProbeLoaded(probe, id); }, std::move(info)));
  }
}

void GeneratedMaps::OnProbeLoaded(Entity& probe, int32_t resource) {
  MapGenerator* generator = GeneratorFor(m_current);
  if (!m_current || !generator || m_toMeasure == 0) return;
  if (probe.GetObject()) generator->SetResBounds(*probe.GetObject(), resource);
  probe.SetPos({-10000, -10000, 0});
  if (--m_toMeasure == 0) OnAllMeasured();
}

void GeneratedMaps::OnAllMeasured() {
  EntityManager& entities = EntityManager::GetInstance();
  for (uint32_t probe : std::exchange(m_probes, {})) {
    if (Entity* entity = entities.GetEntity(probe, true)) entity->SetCacheTime(0);
    entities.DeleteEntity(probe, true);
  }
  m_border = GeneratorFor(m_current)->LayOutBorder(m_current->m_autoSceneCfgInfo);
}

void GeneratedMaps::Plant(BorderObject& border) {
  border.m_bPlanted = true;
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = static_cast<uint32_t>(border.m_iResID);
  info->m_eResType = eRT_Bone;
  const auto ready = [border](Entity& entity, const std::any&) {
    SceneObject* model = entity.GetObject();
    if (!model) return;
    if (border.parent) model->SetParent(border.parent.Get());
    model->SetLocalScale(model->LocalScale() * border.m_fScale);
    model->SetRotation(border.m_Rot * Quaternion::FromYaw(90));
    model->SetPosition(border.m_vPos + model->Forward() * 2);
    entity.SetLayer(14);
  };
  m_planted.push_back(EntityManager::GetInstance().CreateEntity(eStaticEntity, ready, std::move(info)));
}

void GeneratedMaps::UpdateAutoMapBorderGameObjects(Vector3 pos, bool all) {
  const MapGenerator* generator = m_border.empty() ? nullptr : GeneratorFor(m_current);
  if (!generator || !SceneManager::GetInstance().IsAutoGenMap()) return;
  const float reach = (all ? 100.f : 5.f) * generator->SquareSize();
  for (BorderObject& border : m_border)
    if (!border.m_bPlanted && (border.m_vPos - pos).SqrLength() <= reach * reach) Plant(border);
}

void GeneratedMaps::DestroyBorderGameObjects() {
  for (std::vector<uint32_t>* entities : {&m_planted, &m_probes})
    for (uint32_t entity : std::exchange(*entities, {})) EntityManager::GetInstance().DeleteEntity(entity, true);
  m_border.clear();
  m_toMeasure = 0;
}

std::optional<WalkableTile> GeneratedMaps::RandomGetWalkableTile(const std::vector<Vector3>& avoid) {
  constexpr int kTries = 20;
  constexpr float kApart = 0.5f;
  MapGenerator* generator = GeneratorFor(m_current);
  std::optional<WalkableTile> last;
  for (int i = 0; generator && i < kTries; i++) {
    const std::optional<WalkableTile> tile = generator->RandomGetWalkableTile();
    if (!tile) continue;
    last = tile;
    const auto near = [&](Vector3 other) { return SceneManager::IsInValidRadius(other, tile->reference, kApart); };
    if (std::ranges::none_of(avoid, near)) break;
  }
  return last;
}

} // namespace orvane
