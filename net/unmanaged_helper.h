// Small services that the network code and the features around it share: the clock of all time-outs, random numbers,
// ids.
#pragma once
#include <cstdint>

namespace orvane {

struct UnManagedHelper {
  // Local wall-clock time in milliseconds, counted from the start of year 1. Time-outs compare its differences.
  static int64_t Fq_TimeGetTime();
  static int32_t GetTickCount();                 // milliseconds since the machine was started; wraps around
  static int32_t rand(int32_t max);              // [0, max); 0 stands for the largest number
  static int32_t rand(int32_t min, int32_t max); // [min, max); min when max is not above it
  static int64_t CreateOnlyID();                 // for scene objects that the client makes itself
};

} // namespace orvane
