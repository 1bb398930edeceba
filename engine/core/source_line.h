// The line of the configuration file that is being read, for whoever wants to know where a complaint in the log
// belongs.
#pragma once
#include <cstdint>

namespace orvane {

inline int32_t g_sourceLine = 0; // 0 between files

} // namespace orvane
