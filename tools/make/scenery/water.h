// Where the water of all rivers stands.
#pragma once

namespace orvane {

inline constexpr float kWaterHeight = -0.55f;

} // namespace orvane
