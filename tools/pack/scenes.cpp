// Scenes: the configuration that tells the client what stands where, and the ways over their ground.
#include "tools/pack/scenes.h"

#include "engine/world/scene_cfg.h"
#include "engine/world/scene_manager.h"
#include "platform/archive.h"
#include "platform/collision/collider.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/light.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/navigation/nav_mesh.h"
#include "platform/scene.h"
#include "platform/sound/audio_source.h"
#include "tools/make/scenery/water.h"
#include "tools/pack/kinds.h"
#include "tools/pack/xml_lines.h"

#include <algorithm>
#include <map>
#include <optional>

namespace orvane {

namespace {

// On the root of a scene. Template fields as the members, without their prefixes.
class SceneLighting : public Component {
public:
  RenderSettingData m_look;
  CamBlendSkyBoxData m_figures;

protected:
  void ReadFields(const TemplateFields& fields) override {
    fields.Get("fog", m_look.m_bFog);
    fields.Get("fogColor", m_look.m_FogColor);
    fields.Get("fogStart", m_look.m_fFogStartDistance);
    fields.Get("fogEnd", m_look.m_fFogEndDistance);
    fields.Get("ambient", m_look.m_colorAmbientLight);
    fields.Get("mainColor", m_figures.MainColor);
    fields.Get("rimColor", m_figures.RimColor);
    fields.Get("rimPower", m_figures.fPower);
    fields.Get("shadowColor", m_figures.ShadowColor);
    fields.Get("highLightColor", m_figures.HighLightColor);
  }
};

// A place that the game's tables know by its number.
class ScenePoint : public Component {
public:
  int32_t m_type = 0, m_index = 0;

protected:
  void ReadFields(const TemplateFields& fields) override {
    fields.Get("type", m_type);
    fields.Get("index", m_index);
  }
};

} // namespace

void RegisterSceneParts() {
  RegisterComponent<SceneLighting>("SceneLighting");
  RegisterComponent<ScenePoint>("ScenePoint");
}

// --- The scene as it will stand ---

static std::optional<ObjectTemplate> ReadModel(Sources& sources, const std::string& name) {
  std::optional<ObjectTemplate> model;
  for (const std::string& file : sources.Below("")) {
    if (AssetName(file) != name || !ResourceKindOf(file)) continue;
    for (const auto& [part, bytes] : ResourceKindOf(file)->read(sources, file)) {
      if (AssetKindOf(part) == AssetKind::Mesh) SetMesh(std::string(AssetName(part)), bytes);
      if (AssetKindOf(part) == AssetKind::Template && !model) model = ParseTemplate(bytes);
    }
  }
  return model;
}

// As its bundle will hold it; null when no source makes it.
static const ObjectTemplate* FindModel(Sources& sources, const std::string& name) {
  struct Known {
    std::optional<ObjectTemplate> model;
    std::set<std::string> files;
  };
  static std::map<std::string, Known> all;
  const auto [known, isNew] = all.try_emplace(name);
  auto& [model, files] = known->second;
  if (isNew) files = sources.Watch([&] { model = ReadModel(sources, name); });
  sources.Use(files);
  return model ? &*model : nullptr;
}

static bool IsGround(const SceneObject& place) { return place.Name().starts_with(ResTypeString::g_TerrainlPrefix); }
static bool IsModel(const SceneObject& place) { return ResourceKindOf(place.Name()) != nullptr; }

static void AddModel(Sources& sources, const std::string& file, SceneObject& place) {
  if (const ObjectTemplate* model = FindModel(sources, place.Name()))
    BuildTemplate(*model, &place);
  else
    sources.Fail(file, 0, "there is no model " + place.Name());
}

// What grows there by itself, see content/scenery/grounds.txt.
static void AddGrowth(Sources& sources, const std::string& file, const SceneObject& ground, SceneObject& scene) {
  const std::string name = "grown_" + ground.Name().substr(ResTypeString::g_TerrainlPrefix.size());
  const std::string grown = sources.FindHeld(file, name);
  const auto text = grown.empty() ? std::nullopt : ParseTemplate(sources.Read(grown));
  SceneObject* plants = text ? BuildTemplate(*text) : nullptr;
  if (!plants) return;
  for (SceneObject* plant : std::vector(plants->Children())) plant->SetParent(&scene, false);
  plants->DestroyNow();
}

// The objects of a scene that bear the name of a model get it. The ground stands where it was made, all else on it or
// on the water.
static SceneObject* BuildScene(Sources& sources, const std::string& file) {
  const auto text = ParseTemplate(sources.Read(file));
  SceneObject* scene = text ? BuildTemplate(*text) : nullptr;
  if (!scene) return nullptr;
  for (const SceneObject* place : std::vector(scene->Children()))
    if (IsGround(*place)) AddGrowth(sources, file, *place, *scene);
  std::vector<SceneObject*> things;
  for (SceneObject* place : std::vector(scene->Children())) {
    if (!IsModel(*place)) continue;
    if (!IsGround(*place)) {
      things.push_back(place);
      continue;
    }
    AddModel(sources, file, *place);
    place->SetPosition({});
  }
  Scene::GetInstance().TellMoved();
  for (SceneObject* place : things) { // before a bridge is there that another could land on
    const Vector3 at = place->Position();
    place->SetPosition({at.x, at.y + std::max(SceneManager::GetTerrainHeight(at.x, at.z), kWaterHeight), at.z});
  }
  for (SceneObject* place : things) AddModel(sources, file, *place);
  Scene::GetInstance().TellMoved();
  return scene;
}

// --- Its configuration ---

static Bounds BoundsOf(const SceneObject& place) {
  Extent whole;
  for (const Renderer* renderer : place.GetComponentsBelow<Renderer>(true)) {
    const Bounds box = renderer->WorldBounds();
    whole.Add(box.Min());
    whole.Add(box.Max());
  }
  for (const Collider* volume : place.GetComponentsBelow<Collider>(true)) { // it has to be there before the hero is
    if (!volume->Trigger()) continue;
    whole.Add(volume->WorldBounds().Min());
    whole.Add(volume->WorldBounds().Max());
  }
  if (place.GetComponentBelow<AudioSource>(true)) { // heard when it is near, seen or not
    constexpr Vector3 kHeard{20, 3, 20};
    whole.Add(place.Position() - kHeard);
    whole.Add(place.Position() + kHeard);
  }
  return whole.Empty() ? Bounds{place.Position(), {}} : Bounds{(whole.low + whole.high) * 0.5f, whole.high - whole.low};
}

static std::shared_ptr<EntityBaseInfo> Describe(Sources& sources, const SceneObject& place) {
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_vPos = place.Position();
  info->m_vScale = place.WorldScale();
  info->m_vRotate = place.Rotation();
  info->m_strName = place.Name();
  info->m_nResID = sources.m_numbers[place.Name()];
  info->m_eResType = ResourceKindOf(place.Name())->type;
  info->ilayer = place.Layer();
  const Bounds box = BoundsOf(place);
  info->m_vCenter = box.center;
  info->m_vSize = box.size;
  return info;
}

// The block stays what it is in the file.
template <class T> static void TakeFields(const T& from, T& block) {
  const DataBlock header = block;
  block = from;
  static_cast<DataBlock&>(block) = header;
}

static void FillView(const SceneObject& scene, SceneCfg& config) {
  Light noon;
  const auto* light = scene.GetComponentBelow<Light>();
  DirectionLightData& sun = config.GetDirLightData();
  sun.m_Color = light ? light->color : noon.color;
  sun.m_fIntensity = light ? light->intensity : noon.intensity;
  sun.m_quat = light ? light->Object().Rotation() : Quaternion::FromEuler(kUsualSun);

  CamBlendSkyBoxData& view = config.GetCamBlendSkyBoxData();
  if (const auto* lighting = scene.GetComponent<SceneLighting>()) {
    TakeFields(lighting->m_figures, view);
    TakeFields(lighting->m_look, config.GetRenderSettingBoxData());
  }
  config.GetRenderSettingBoxData().m_nTerrainLightIndex = 0; // of the light maps, if its row names any

  Camera usual;
  const auto* camera = scene.GetComponentBelow<Camera>(true);
  view.m_fNear = (camera ? camera : &usual)->Near();
  view.m_fFar = (camera ? camera : &usual)->Far();
  view.m_colBGColor = (camera ? camera : &usual)->Background();
}

static bool CheckScene(Sources& sources, const std::string& file) {
  return CheckXml(sources, file, sources.Read(file), [&](std::string_view element, int line) {
    if (element != "object" && !IsComponentType(element))
      sources.Fail(file, line, "there is no component " + std::string(element));
  });
}

std::vector<PackedFile> ReadScene(Sources& sources, const std::string& file) {
  SceneObject* scene = CheckScene(sources, file) ? BuildScene(sources, file) : nullptr;
  if (!scene) return {};
  SceneCfg config(scene->Name());
  FillView(*scene, config);
  for (const SceneObject* place : scene->Children()) {
    if (const auto* point = place->GetComponent<ScenePoint>())
      config.GetMapPointDataBlock().ListPoints.push_back(
          {{place->Position().x, place->Position().z}, static_cast<uint8_t>(point->m_type), point->m_index});
    if (IsModel(*place) && !IsGround(*place))
      config.GetEntityInfoListModel().m_ListAllEntityBaseInfo.push_back(Describe(sources, *place));
  }
  const std::string name = scene->Name();
  EndScene(*scene);
  std::string bytes;
  StreamWrapper stream(bytes);
  if (!config.WriteFile(stream)) sources.Fail(file, 0, "cannot be written");
  return {{name + ".bytes", std::move(bytes)}};
}

// --- What is made from it ---

SceneObject* BuildSceneOf(Sources& sources, const std::string& file, const ObjectTemplate& object) {
  const std::string of = file.substr(0, file.rfind('/') + 1) + std::string(object.Field("scene")) + ".object";
  return CheckScene(sources, of) ? BuildScene(sources, of) : nullptr;
}

void EndScene(SceneObject& scene) {
  scene.DestroyNow();
  Scene::GetInstance().EndFrame();
}

// The ground goes on behind the border of the map, for the eye. The map begins at 0,0 and has its middle where the
// scene stands. Whoever wants to cross a river needs a bridge.
static void EndWays(NavGround& ground, Vector3 middle) {
  const auto isOutside = [&](const Vector3& corner) {
    return corner.x < 0 || corner.z < 0 || corner.x > 2 * middle.x || corner.z > 2 * middle.z;
  };
  std::erase_if(ground.ground, [&](const Triangle& piece) {
    const bool wet = std::max({piece.a.y, piece.b.y, piece.c.y}) < kWaterHeight;
    return wet || isOutside(piece.a) || isOutside(piece.b) || isOutside(piece.c);
  });
}

std::vector<PackedFile> ReadWays(Sources& sources, const std::string& file) {
  const auto object = ParseTemplate(sources.Read(file));
  SceneObject* scene = object ? BuildSceneOf(sources, file, *object) : nullptr;
  if (!scene) return {};
  NavGround ground = CollectNavGround(*scene, 1u << 30);
  EndWays(ground, scene->Position());
  const std::string ways = BuildNavMesh(ground);
  EndScene(*scene);
  if (ways.empty()) sources.Fail(file, 0, "nobody can walk in " + std::string(object->Field("scene")));
  const std::string name(object->Field("name"));
  return {{name + ".object",
           "<object name=\"" + name + "\"><NavMeshDataHolder navMeshData=\"" + name + "_data\"/></object>"},
          {name + "_data.ways", ways}};
}

} // namespace orvane
