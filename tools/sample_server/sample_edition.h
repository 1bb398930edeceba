// Which edition the player's client is, as the control messages say it.
#pragma once
#include "net/message.h"

#include <cstdint>
#include <string_view>

namespace orvane {

struct SampleEdition {
  int16_t workType = 1; // 0 is the alternate one
  static constexpr std::string_view kKeptAs = "edition";
  WIRE(workType)
};

} // namespace orvane
