// How a person looks, as the rows of content/figures/people.txt tell it.
#pragma once
#include "tools/make/figures/recipe.h"

namespace orvane {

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
  bool bracers = false;

  explicit PersonLook(const Recipe& recipe);
};

} // namespace orvane
