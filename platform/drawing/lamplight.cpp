#include "platform/drawing/lamplight.h"

namespace orvane {

std::string Lamplight::Defines() const {
  std::string defines = "#define LAMPLIT\n#define PATCHES " + std::to_string(patches) + "\n";
  return masonry ? defines + "#define MASONRY\n" : defines;
}

} // namespace orvane
