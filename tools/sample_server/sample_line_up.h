// Who fights for the sample player.
#pragma once
#include "net/records/hero.h"

#include <vector>

namespace orvane {

class SamplePlayer;

std::vector<TESKHeroInfo> HeroesInLineUp(SamplePlayer& player); // by their places

} // namespace orvane
