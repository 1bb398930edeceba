// Builds the first scene.
#include "game/core/first_scene.h"

#include "engine/resources/content_resources.h"
#include "platform/archive.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/texture.h"

namespace orvane {

SceneObject* BuildFromBundle(const std::string& path) {
  const Archive::Ptr bundle = Archive::OpenFile(ApplicationFolder().Path(path));
  if (!bundle) return nullptr;
  for (const std::string& file : bundle->FileNames()) {
    const auto part = bundle->Load(file);
    if (part && part->kind == AssetKind::Texture) SetTexture(part->name, part->data);
    if (part) SetModelPart(*part);
  }
  const auto scene = bundle->Load(bundle->FileNames().front());
  const auto object = scene ? ParseTemplate(scene->data) : std::nullopt;
  return object ? BuildTemplate(*object) : nullptr;
}

SceneObject* OpenFirstScene() {
  const char* const path = "first_scene.vxpak";
  const Archive::Ptr bundle = Archive::OpenFile(ApplicationFolder().Path(path));
  return bundle && bundle->IsWhole() ? BuildFromBundle(path) : nullptr;
}

} // namespace orvane
