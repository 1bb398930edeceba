// Switches that the whole client reads: the state of the login connection, and what is done with input.
#pragma once

namespace orvane {

struct CGlobalVariables {
  static inline bool g_bConnectSuccFlag = false; // the login connection has come up
  static inline bool g_bClickLogin = true;       // the login window may wait for its connection
  static inline bool g_bLoginConnect = false;    // a login connection was made at least once
  static inline bool g_bSwitchGate = false;      // a move to another gate is under way
  static inline bool g_bConnectDis = true;       // cleared when the channel stays closed outside the login
};

struct CDqGlobalCfg {
  static inline bool bUseNewNetwork = false;
  static inline bool bHeadoffInput = false; // mouse and hot keys are not polled
  static inline bool bHeadoffNGUI = false;  // widget events are dropped before their handlers
};

// Both sets as they are at the start of the program.
void ResetGlobalFlags();

} // namespace orvane
