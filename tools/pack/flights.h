// Flights of the camera in films.
#pragma once
#include "tools/pack/kinds.h"

namespace orvane {

bool IsFlight(std::string_view file);

// "canal_arrival.flight" gives canal_arrival.motions. Each line is a moment: seconds, where the camera is, and at what
// it looks, as "2.5  64,3,70  64,1,84". It passes all of them without a jerk, and begins and ends at rest.
std::vector<PackedFile> ReadFlight(Sources& sources, const std::string& file);

} // namespace orvane
