// How a navigation mesh lies in a file. Damaged tiles would crash the library that walks them, so a digest guards them.
#pragma once
#include "platform/math.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct NavMeshFile {
  Vector3 origin;
  float tileSize = 0;
  std::vector<std::string> tiles;
};

std::string WriteNavMeshFile(const NavMeshFile& file);
std::optional<NavMeshFile> ReadNavMeshFile(std::string_view bytes);

} // namespace orvane
