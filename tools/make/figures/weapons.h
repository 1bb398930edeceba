// What people hold: along z, with the grip at the origin.
#pragma once
#include "tools/make/figures/recipe.h"
#include "tools/make/figures/shape.h"

namespace orvane {

Mesh BuildWeapon(const Recipe& recipe, Detail detail);

} // namespace orvane
