// Switches that the whole client reads.
#include "game/core/global_flags.h"

namespace orvane {

void ResetGlobalFlags() {
  CGlobalVariables::g_bConnectSuccFlag = false;
  CGlobalVariables::g_bClickLogin = true;
  CGlobalVariables::g_bLoginConnect = false;
  CGlobalVariables::g_bSwitchGate = false;
  CGlobalVariables::g_bConnectDis = true;
  CDqGlobalCfg::bUseNewNetwork = false;
  CDqGlobalCfg::bHeadoffInput = false;
  CDqGlobalCfg::bHeadoffNGUI = false;
}

} // namespace orvane
