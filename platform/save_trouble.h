// Whether files still get onto the disk. The game tells the player once when they do not.
#pragma once
#include "platform/single_instance.h"

namespace orvane {

struct SaveTrouble {
  static SaveTrouble& GetInstance() { return SingleInstance<SaveTrouble>(); }
  bool m_met = false, m_told = false;
};

} // namespace orvane
