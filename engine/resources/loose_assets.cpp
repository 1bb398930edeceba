// Finds assets among loose files.
#include "engine/resources/loose_assets.h"

#include "engine/core/text.h"
#include "platform/files.h"

namespace orvane {

// Finds a loose file by its path and makes an asset of it, named after the file without folder and
// last extension. Names are compared without regard to case, and an extension may be left out:
// "oak" matches "Oak.x" but not "oak2.x". Data accepts files of every kind. The first match
// decides, even if it cannot be read.
AssetPtr ReadLooseAsset(std::string_view path, AssetKind kind) {
  if (path.starts_with("Assets/")) path.remove_prefix(7);
  const std::string wanted = ToLower(path);
  for (const std::string& file : ApplicationFolder().List(path.substr(0, path.rfind('/') + 1))) {
    const std::string lower = ToLower(file);
    if (lower != wanted && !lower.starts_with(wanted + ".")) continue;
    if (kind != AssetKind::Data && kind != AssetKindOf(file)) continue;
    auto data = ApplicationFolder().Read(file);
    if (!data) return nullptr;
    const std::string name = file.substr(file.rfind('/') + 1);
    return std::make_shared<Asset>(Asset{name.substr(0, name.rfind('.')), AssetKindOf(file), std::move(*data)});
  }
  return nullptr;
}

} // namespace orvane
