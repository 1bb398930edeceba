// Pairs of numbers in one text, "1*100|2*200".
#pragma once
#include "game/data/xml_settings.h"

namespace orvane {

std::string PairText(const OrderedMap<int32_t, int32_t>& pairs);

// Adds them to the map. A piece that is no pair is left out. False at one that does not read, or at a key that is known
// already when that is an error.
bool ReadPairs(std::string_view text, OrderedMap<int32_t, int32_t>& pairs, Repeat repeat);

} // namespace orvane
