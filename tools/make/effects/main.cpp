// Makes the effects of the world and of windows from the rows in content/effects, and the picture that they are cut
// from.
//
//   make_effects FOLDER ROWS...
#include "platform/drawing/renderer.h"
#include "platform/object_template.h"
#include "tools/make/effects/effect_rows.h"

#include <algorithm>
#include <cstdio>
#include <fstream>

using namespace orvane;

static bool Write(const std::string& path, const std::string& bytes) {
  if (std::ofstream(path, std::ios::binary) << bytes) return true;
  std::fprintf(stderr, "%s cannot be written\n", path.c_str());
  return false;
}

// In a window it needs a frame to be seen in.
static ObjectTemplate ObjectOf(const NamedEffect& effect, const std::string& recipe) {
  ObjectTemplate object{{{"name", "vfx_" + effect.name}}, {}, {}};
  const std::string frame = std::to_string(effect.frame);
  if (effect.frame > 0) object.components.push_back({"FigureView", {{"width", frame}, {"height", frame}}});
  object.components.push_back({"ParticleEffect", {{"recipe", recipe}}});
  return object;
}

int main(int count, char** arguments) {
  if (count < 3) {
    std::fprintf(stderr, "make_effects FOLDER ROWS...\n");
    return 2;
  }
  const std::string folder = std::string(arguments[1]) + "/";
  InkSheet sheet;
  EffectRows rows(sheet);
  for (int i = 2; i < count; i++) rows.Read(arguments[i]);
  for (const NamedEffect& effect : rows.Effects()) {
    const std::string recipe = "fx_" + effect.name;
    if (!Write(folder + recipe + ".effect", WriteParticleRecipe(effect.recipe)) ||
        !Write(folder + "vfx_" + effect.name + ".object", WriteTemplate(ObjectOf(effect, recipe))))
      return 1;
  }
  return SavePng(sheet.ToPicture(), folder + InkRenderer::kTexture + ".png") ? 0 : 1;
}
