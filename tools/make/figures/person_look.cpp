#include "tools/make/figures/person_look.h"

namespace orvane {

PersonLook::PersonLook(const Recipe& recipe) {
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
  bracers = recipe.Text("bracers") == "yes";
}

} // namespace orvane
