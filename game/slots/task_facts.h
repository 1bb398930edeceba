// How often the player has done a limited thing. The server's counters fill the place in; without them it is never.
#pragma once
#include <cstdint>

namespace orvane {

struct TaskFacts {
  static inline int32_t (*s_count)(int32_t taskId) = nullptr;
  static int32_t Count(int32_t taskId) { return s_count ? s_count(taskId) : 0; }
};

} // namespace orvane
