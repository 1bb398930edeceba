// A calendar time to the minute.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct SRealTime {
  uint16_t wYear = 0, wMonth = 0, wDay = 0, wHour = 0, wMinute = 0;
  WIRE(wYear, wMonth, wDay, wHour, wMinute)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SRealTime> == 10);

} // namespace orvane
