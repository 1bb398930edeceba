// How a person looks, as the rows of content/figures/people.txt tell it.
#pragma once
#include "tools/make/figures/recipe.h"

namespace orvane {

struct Mood {
  std::string_view name;
  float frown, open, slant, smile, wide; // the brows' inner ends, the eyes and their corners, the mouth
};
inline constexpr Mood kMoods[] = {
    {"calm", 0, 1, 1, 0.2f, 1},
    {"smile", -0.6f, 0.8f, 0.8f, 2.3f, 1.15f},
    {"stern", 1.1f, 0.84f, 1.2f, -0.2f, 1},
    {"sly", 0.7f, 0.62f, 1.8f, 1.6f, 1},
    {"angry", 2.6f, 1, 1.7f, -1.3f, 1.15f},
    {"sad", -2.2f, 0.85f, -0.7f, -1.5f, 0.9f},
};
const Mood& MoodOf(std::string_view name, int otherwise = 0); // of those above

// What a row can tell; the values here are those of a plain man.
struct PersonLook {
  float scale = 1, head = 1.07f, wide = 1, belly = 1;
  uint32_t robe = 0x6f7f8c, trim = 0xe8e2d2, trousers = 0x55585c, belt = 0x3a3532, skin = 0xe6c3a0, hair = 0x26221f;
  std::string_view skirt = "short";  // none, short, knee, long: how far down the robe reaches
  std::string_view sleeves = "wide"; // wide, narrow, bare
  std::string_view hairdo = "knot";  // knot, woman, bald, scarf, loose, child
  std::string_view beard = "none";   // none, short, long
  std::string_view hat = "none";     // none, straw, official, crown
  std::string_view extra = "none";   // none, quiver, armour, apron, basket, cape
  std::string_view mood, marks;
  bool bracers = false;
  bool armed[2] = {false, false}; // whether the left and the right hand hold something
  int who = 0;                    // the number of the row: what it does not tell differs by it

  PersonLook(const Recipe& recipe, int number);
  float Own(int feature) const; // from 0 to 1, in steps that do not come again soon
};

} // namespace orvane
