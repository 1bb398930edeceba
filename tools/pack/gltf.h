// Models from modelling programs, in the form glTF 2.0.
#pragma once
#include "tools/pack/kinds.h"

namespace orvane {

bool IsGltf(std::string_view file);

// An object with its bones, its mesh and, if it has any, its motions: "mdl_lion.glb" gives mdl_lion.object,
// mdl_lion.mesh and mdl_lion.motions.
std::vector<PackedFile> ReadGltf(Sources& sources, const std::string& file);

} // namespace orvane
