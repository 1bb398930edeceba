/*
 * Builds models and whole scenes directly from the bundles in the application folder. A resource
 * name is looked up in an index made from the folder tree, and its bundle becomes a tree of scene
 * objects. A scene adds its configuration to that: render settings are applied first, then terrain
 * and listed things are hung below one root, then ground light and sky go into the shared
 * SceneLook. GroundHeight answers how high the ground lies, so that further models can be stood on
 * it.
 */
#include "tests/support/content_scene.h"

#include "engine/world/scene_cfg.h"
#include "engine/world/terrain_entity.h"
#include "game/core/first_scene.h"
#include "platform/archive.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/drawing/scene_look.h"
#include "platform/files.h"
#include "platform/scene.h"

#include <cstdio>
#include <filesystem>
#include <map>

namespace orvane {

static const int kGroundLayer = 30;

// Where each bundle lies, by the name of its resource.
static const std::map<std::string, std::string>& Bundles() {
  static std::map<std::string, std::string> bundles;
  const std::string root = ApplicationFolder().Path("");
  // The folder is walked while the index is empty, so a bundle added after the first lookup isn't
  // found. When two files share a stem, emplace keeps the one that came first.
  if (bundles.empty())
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root))
      bundles.emplace(entry.path().stem(), std::filesystem::relative(entry.path(), root));
  return bundles;
}

SceneObject* LoadModel(const std::string& name) {
  const auto bundle = Bundles().find(name);
  return bundle == Bundles().end() ? nullptr : BuildFromBundle(bundle->second);
}

float GroundHeight(const SceneObject& scene, float x, float z) {
  Scene::GetInstance().TellMoved();
  // The ray starts at height 400 and goes down 500, so it finds ground between 400 and -100.
  // Ground without a collider is asked through its meshes below.
  const auto way = Collisions::GetInstance().FirstHit({x, 400, z}, {0, -1, 0}, 500, 1u << kGroundLayer);
  if (way) return way->point.y;
  for (const MeshRenderer* renderer : scene.GetComponentsBelow<MeshRenderer>())
    if (const std::shared_ptr<const Mesh> mesh =
            renderer->Object().Layer() == kGroundLayer ? renderer->GetMesh() : nullptr)
      if (const std::optional<float> height = mesh->GroundHeight(x, z)) return *height;
  return 0;
}

// What its configuration tells.
static std::unique_ptr<SceneCfg> ReadScene(const std::string& name) {
  const auto path = Bundles().find(name);
  const Archive::Ptr bundle =
      path == Bundles().end() ? nullptr : Archive::OpenFile(ApplicationFolder().Path(path->second));
  const auto asset = bundle ? bundle->Load(name) : nullptr;
  if (!asset) return nullptr;
  SceneCfg::RegisterBlocks();
  auto config = std::make_unique<SceneCfg>();
  StreamWrapper stream{std::string_view(asset->data)};
  return config->Initialize(stream) ? std::move(config) : nullptr;
}

SceneObject* LoadScene(const std::string& name) {
  const std::unique_ptr<SceneCfg> config = ReadScene(name);
  if (!config) return nullptr;
  config->GetRenderSettingBoxData().Apply();
  SceneObject* scene = SceneObject::Create(name);
  // "ab_forest" gives "forest"; without an underscore npos + 1 wraps to 0 and the whole name is
  // taken.
  const std::string map = name.substr(name.find('_') + 1);
  SceneObject* ground = LoadModel("te_" + map);
  if (ground) ground->SetParent(scene, false);
  for (const auto& thing : config->GetEntityInfoListModel().m_ListAllEntityBaseInfo) {
    SceneObject* model = LoadModel(thing->m_strName);
    if (!model) {
      std::fprintf(stderr, "There is no model %s\n", thing->m_strName.c_str());
      continue;
    }
    model->SetParent(scene, false);
    model->SetLocalPosition(thing->m_vPos);
    model->SetLocalRotation(thing->m_vRotate);
    model->SetLocalScale(thing->m_vScale);
  }
  // Moving the root last shifts all that hangs below it: a thing at local (64, 0, 64) ends up at
  // the origin.
  scene->SetLocalPosition({-64, 0, -64}); // maps begin at 0,0; their recipes count from the middle
  if (ground && LoadModel("ltm_light_" + map)) {
    SceneLook::GetInstance().groundLight = "ltm_light_" + map + "_map";
    SceneLook::GetInstance().groundArea = TerrainEntity::AreaOf(*ground);
  }
  // Without a sky model of that name, SceneLook keeps the sky it had.
  if (LoadModel("shd_sky_" + map)) {
    auto sky = std::make_shared<Material>();
    sky->textures["_MainTex"] = "horizon_" + map;
    SceneLook::GetInstance().sky = std::move(sky);
  }
  return scene;
}

SceneObject* AddToScene(SceneObject& scene, const std::string& name, Vector2 at, float yaw) {
  SceneObject* model = LoadModel(name);
  if (!model) return nullptr;
  // The y of the 2D place is the z of the world.
  model->SetPosition({at.x, GroundHeight(scene, at.x, at.y), at.y});
  model->SetRotation(Quaternion::FromYaw(yaw));
  model->SetParent(&scene);
  return model;
}

} // namespace orvane
