// How a surface is drawn: the parameters of its shader, and when it comes among the others.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <map>
#include <string>

namespace orvane {

struct Material {
  std::string name;
  int32_t renderQueue = 2000;
  std::map<std::string, Color, std::less<>> colors; // by the parameter's name, "_Color" is the main one
  std::map<std::string, float, std::less<>> numbers;
};

} // namespace orvane
