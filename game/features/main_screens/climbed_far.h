// The secret realm and the treasures wait for a hero who has come far.
#pragma once
#include <cstdint>

namespace orvane {

bool HasClimbedFar(int32_t text, bool tips); // the text names both conditions

} // namespace orvane
