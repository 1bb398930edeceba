// The bodies of animals, from the rows of content/figures/beasts.txt.
#pragma once
#include "tools/make/figures/recipe.h"
#include "tools/make/figures/shape.h"
#include "tools/make/figures/skeleton.h"

namespace orvane {

// `rows` are the beast's own row and the ones with its shape.
Mesh BuildBeast(const std::vector<Recipe>& rows, const Skeleton& skeleton, Detail detail);

} // namespace orvane
