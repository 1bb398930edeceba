// What the next fight will show is made ready when the hero has come to a map, so that no blow waits for its effect.
#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace orvane {

// The effects of the heroes' skills, and those of the monsters that are there. They stay until the map is left.
void PreLoadResouce(std::span<const uint32_t> heroSkills);
void UnloadPreLoadResource();

std::vector<uint32_t> EffectsOf(std::span<const uint32_t> skills); // rows of the effect table, each once

} // namespace orvane
