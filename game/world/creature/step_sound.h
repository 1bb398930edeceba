// Steps sound like what they meet: grass, stone, wood or water.
#pragma once
#include "platform/math.h"

namespace orvane {

void SoundStep(Vector3 feet); // of anybody near the hero

} // namespace orvane
