// How long it is until a moment of the server: "03:04:05", or days and hours; "00:00:00" once it has come.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

std::string TimeLeftUntil(int64_t moment); // in seconds, as the server tells it

} // namespace orvane
