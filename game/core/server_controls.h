// Switches of single features, as the server sets them. Each feature reads its own.
#pragma once
#include "platform/single_instance.h"

#include <initializer_list>
#include <string_view>

namespace orvane {

struct ServerControls {
  static ServerControls& Instance() { return SingleInstance<ServerControls>(); }

  // Closed by the server
  bool Control_BiWuDaHuiForceClose = false; // contest
  bool Control_TianShuForceClose = false;   // heavenly book
  bool Control_QQTipsForceClose = false;    // tip about the official group
  bool bCloseAutoHangup = false;
  bool m_bControl_TreasureClose = false, m_bControl_MiJingClose = false;   // treasure, secret realm
  bool _bControl_ChallengeBossClose = false;                               // world boss
  bool _bControl_WeaponClose = false, _bControl_ContendMinesClose = false; // divine weapons, contested mines

  // Opened by it
  bool IsOpenEntranceReward = false, IsOpenShortcutReward = false;
};

// Reads a text like "label|1|0": one number for each switch, which it sets unless it is 0. A text with too few or bad
// numbers changes none.
bool ReadSwitches(std::string_view text, std::initializer_list<bool*> switches);

} // namespace orvane
