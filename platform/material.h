// How a surface is drawn: a shader by name and what it is given. Data only; the face reads what it can use.
#pragma once
#include "platform/math.h"

#include <map>
#include <string>

namespace orvane {

struct Material {
  std::string name, shader;
  std::map<std::string, std::string> textures; // by slot; "_MainTex" is the picture itself
  std::map<std::string, float> floats;
  std::map<std::string, Color> colors;
  int renderQueue = 3000;
};

} // namespace orvane
