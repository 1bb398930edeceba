/*
 * Packs a sine of 440 Hz, the same in each channel: 0.5 seconds become 22050 samples.
 */
#include "tests/support/ogg_tone.h"

#include "tools/make/music/ogg.h"

#include <cmath>

namespace orvane {

std::string OggTone(float seconds, int channels) {
  return PackOgg(channels, static_cast<size_t>(seconds * 44100), 0.3f,
                 [](int, size_t at) { return 0.5f * std::sin(static_cast<float>(at) * 440 * 6.2831853f / 44100); });
}

} // namespace orvane
