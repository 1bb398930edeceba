// Portraits of people: the robe, hat, hair and beard of their figures, and a face of their own.
#pragma once
#include "platform/picture.h"
#include "tools/make/figures/recipe.h"

namespace orvane {

// "who" makes a face differ from all others. A person's further pictures show him turned another way.
Picture PaintPortrait(const Recipe& person, int who, int picture, int pixels);

} // namespace orvane
