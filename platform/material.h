// How a surface is drawn: a shader by name, what it is given, and when it comes among the others. Data only; the face
// reads what it can use.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <map>
#include <string>

namespace orvane {

struct Material {
  std::string name, shader;
  std::map<std::string, std::string, std::less<>> textures; // by slot; "_MainTex" is the picture itself
  std::map<std::string, float, std::less<>> floats;
  std::map<std::string, Color, std::less<>> colors; // "_Color" is the main one
  int32_t renderQueue = 3000;
};

} // namespace orvane
