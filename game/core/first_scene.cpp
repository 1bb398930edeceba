// Builds the first scene.
#include "game/core/first_scene.h"

#include "platform/animation/motion.h"
#include "platform/archive.h"
#include "platform/drawing/mesh.h"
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
    if (part && part->kind == AssetKind::Mesh) SetMesh(part->name, part->data);
    if (part && part->kind == AssetKind::Motions) SetMotions(part->name, part->data);
  }
  const auto scene = bundle->Load(bundle->FileNames().front());
  const auto object = scene ? ParseTemplate(scene->data) : std::nullopt;
  return object ? BuildTemplate(*object) : nullptr;
}

} // namespace orvane
