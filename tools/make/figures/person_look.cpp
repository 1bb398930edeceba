/*
 * Turns a row of the recipe into a PersonLook, handing each default in as the fallback for its
 * key, and finds moods by name.
 */
#include "tools/make/figures/person_look.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// An unknown or empty name gives the entry at `otherwise`, which is not checked against the
// table's size.
const Mood& MoodOf(std::string_view name, int otherwise) {
  const auto found = std::ranges::find(kMoods, name, &Mood::name);
  return found == std::end(kMoods) ? kMoods[otherwise] : *found;
}

// Keeps the fraction of a multiple of the row's number: row 3, feature 1 gives 3 * 0.755 = 2.265,
// so 0.265. Row 0 gives 0 for every feature.
float PersonLook::Own(int feature) const {
  const float steps = static_cast<float>(who) * (0.618f + static_cast<float>(feature) * 0.137f);
  return steps - std::floor(steps);
}

PersonLook::PersonLook(const Recipe& recipe, int number) : who(number) {
  scale = recipe.Number("scale", scale);
  head = recipe.Number("head", head);
  wide = recipe.Number("wide", wide);
  belly = recipe.Number("belly", belly);
  robe = recipe.Color("robe", robe);
  trim = recipe.Color("trim", trim);
  trousers = recipe.Color("trousers", trousers);
  belt = recipe.Color("belt", belt);
  skin = recipe.Color("skin", skin);
  hair = recipe.Color("haircolor", hair);
  skirt = recipe.Text("skirt", skirt);
  sleeves = recipe.Text("sleeves", sleeves);
  hairdo = recipe.Text("hair", hairdo);
  beard = recipe.Text("beard", beard);
  hat = recipe.Text("hat", hat);
  extra = recipe.Text("extra", extra);
  mood = recipe.Text("mood");
  marks = recipe.Text("marks");
  armed[0] = recipe.Text("left", "none") != "none";
  armed[1] = recipe.Text("right", "none") != "none";
  bracers = recipe.Text("bracers") == "yes";
}

} // namespace orvane
