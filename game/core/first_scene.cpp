// Builds the first scene.
#include "game/core/first_scene.h"

#include "platform/archive.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/texture.h"

namespace orvane {

SceneObject* BuildFromBundle(const std::string& path) {
  const Archive::Ptr bundle = Archive::OpenFile(ApplicationFolder().Path(path));
  if (!bundle) return nullptr;
  for (const std::string& file : bundle->FileNames())
    if (AssetKindOf(file) == AssetKind::Texture)
      if (const auto picture = bundle->Load(file)) SetTexture(picture->name, picture->data);
  const auto scene = bundle->Load(bundle->FileNames().front());
  const auto object = scene ? ParseTemplate(scene->data) : std::nullopt;
  return object ? BuildTemplate(*object) : nullptr;
}

} // namespace orvane
