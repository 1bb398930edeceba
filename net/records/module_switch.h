// Whether a module of the game is open, and in which version.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct STeskModuleCfg {
  int32_t Module = -1, Version = -1;
  bool Enable = false;
  WIRE(Module, Version, Enable)

  std::string ToString() const {
    return std::to_string(Module) + "," + std::to_string(Version) + "," + (Enable ? "True" : "False");
  }
};
static_assert(WireSize<STeskModuleCfg> == 9);

} // namespace orvane
