/*
 * Joins relative paths to the two folders that the build defines.
 */
#include "tests/support/places.h"

namespace orvane {

std::string InSource(const std::string& path) { return ORVANE_SOURCE_DIR "/" + path; }
std::string InBuild(const std::string& path) { return ORVANE_BUILD_DIR "/" + path; }

} // namespace orvane
