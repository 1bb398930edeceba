// Switches that the whole client reads: what is done with input.
#pragma once

namespace orvane {

struct CDqGlobalCfg {
  static inline bool bHeadoffInput = false; // mouse and hot keys are not polled
  static inline bool bHeadoffNGUI = false;  // widget events are dropped before their handlers
};

// As they are at the start of the program.
inline void ResetGlobalFlags() { CDqGlobalCfg::bHeadoffInput = CDqGlobalCfg::bHeadoffNGUI = false; }

} // namespace orvane
