// A packed tone for tests of sound.
#pragma once
#include <string>

namespace orvane {

std::string OggTone(float seconds, int channels); // 440 Hz at half volume

} // namespace orvane
