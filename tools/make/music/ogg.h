// Packs sound as the game reads it.
#pragma once
#include <functional>
#include <string>

namespace orvane {

// Ogg Vorbis of 44,100 samples a second. `quality` goes from 0 to 1; `sample` answers one from -1 to 1.
std::string PackOgg(int channels, size_t length, float quality,
                    const std::function<float(int channel, size_t at)>& sample);

} // namespace orvane
