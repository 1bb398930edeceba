// The layers that sounds are made of: noise, grains, struck things, calls of animals, and a few notes.
#pragma once
#include "tools/make/figures/recipe.h"
#include "tools/make/music/signal.h"

namespace orvane {

double EndOfLayer(const Recipe& layer); // seconds
// `tone` is how much higher than written it sounds. A loop of some seconds is filled from end to end.
void PlayLayer(Samples& out, const Recipe& layer, double tone, double loop, Luck& luck);

} // namespace orvane
