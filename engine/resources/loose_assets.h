// Assets as loose files of a project folder, for work on content without packing it.
#pragma once
#include "engine/resources/resource.h"

namespace orvane {

// "Assets/ui/ui_login.object" is "ui/ui_Login.object" among the application's files: in any case, and without an ending
// whichever file has the name.
AssetPtr ReadLooseAsset(std::string_view path, AssetKind kind);

} // namespace orvane
