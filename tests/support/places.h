// Where this checkout and its build lie. Only one file is told, so that all others compile alike in every checkout.
#pragma once
#include <string>

namespace orvane {

std::string InSource(const std::string& path);
std::string InBuild(const std::string& path);

} // namespace orvane
