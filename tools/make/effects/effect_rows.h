// Effects as rows of text. The head of content/effects/world.txt tells the words.
#pragma once
#include "engine/world/particle_recipe.h"
#include "tools/make/effects/ink_sheet.h"
#include "tools/make/figures/recipe.h"

#include <map>
#include <string>
#include <vector>

namespace orvane {

struct NamedEffect {
  std::string name;
  ParticleRecipe recipe;
  int frame = 0; // side of the square in a window that it is seen in; 0 for one of the world
};

class EffectRows {
public:
  explicit EffectRows(InkSheet& sheet) : m_sheet(sheet) {}
  void Read(const std::string& file); // later files may use what earlier ones have
  std::vector<NamedEffect> Effects() const;

private:
  using Palette = std::map<std::string, uint32_t, std::less<>>;
  struct Effect {
    std::string name;
    const Palette* palette = nullptr;
    float size = 1, speed = 1, more = 1;
    int frame = 0;
    std::vector<Recipe> parts;
  };
  void AddPalette(const Recipe& row);
  void AddEffect(const Recipe& row, bool inWindow);
  ParticlePart ReadPart(const Effect& effect, const Recipe& row) const;
  void ReadInk(const Effect& effect, const Recipe& row, ParticlePart& part) const;
  void ReadPictures(const Recipe& row, ParticlePart& part) const;

  InkSheet& m_sheet;
  std::map<std::string, Palette, std::less<>> m_palettes;
  std::vector<Effect> m_effects;
};

} // namespace orvane
