// Short sounds from rows of text: a row "sound NAME" and the layers that follow it. The head of
// content/sounds/sounds.txt tells the words.
#pragma once
#include "tools/make/figures/recipe.h"
#include "tools/make/music/signal.h"

#include <string>
#include <vector>

namespace orvane {

struct SoundRows {
  Recipe head;
  std::vector<Recipe> layers;
  std::string Name() const { return std::string(head.Word(1)); }
  int Variants() const { return static_cast<int>(head.Number("variants", 1)); } // that sound nearly alike
};
std::vector<SoundRows> ReadSounds(const std::string& file);

Samples MakeSound(const SoundRows& rows, int variant);

} // namespace orvane
