#include "tests/support/content_scene.h"

#include "game/core/first_scene.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/files.h"

#include <cstdio>
#include <filesystem>
#include <map>

namespace orvane {

static const int kGroundLayer = 30;

// Where each bundle lies, by the name of its resource.
static const std::map<std::string, std::string>& Bundles() {
  static std::map<std::string, std::string> bundles;
  const std::string root = ApplicationFolder().Path("");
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
  for (const MeshRenderer* renderer : scene.GetComponentsBelow<MeshRenderer>())
    if (const std::shared_ptr<const Mesh> mesh =
            renderer->Object().Layer() == kGroundLayer ? renderer->GetMesh() : nullptr)
      if (const std::optional<float> height = mesh->GroundHeight(x, z)) return *height;
  return 0;
}

SceneObject* LoadScene(const std::string& name) {
  SceneObject* scene = LoadModel(name);
  if (!scene) return nullptr;
  for (const bool ground : {true, false}) // which comes first, since the others stand on it
    for (SceneObject* place : std::vector(scene->Children())) {
      if ((place->Layer() == kGroundLayer) != ground) continue;
      SceneObject* model = LoadModel(place->Name());
      if (!model) {
        std::fprintf(stderr, "There is no model %s\n", place->Name().c_str());
        continue;
      }
      const Vector3 at = place->LocalPosition();
      if (!ground) place->SetLocalPosition({at.x, at.y + GroundHeight(*scene, at.x, at.z), at.z});
      model->SetParent(place, false);
    }
  return scene;
}

SceneObject* AddToScene(SceneObject& scene, const std::string& name, Vector2 at, float yaw) {
  SceneObject* model = LoadModel(name);
  if (!model) return nullptr;
  model->SetPosition({at.x, GroundHeight(scene, at.x, at.y), at.y});
  model->SetRotation(Quaternion::FromYaw(yaw));
  model->SetParent(&scene);
  return model;
}

} // namespace orvane
