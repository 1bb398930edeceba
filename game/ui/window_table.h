// The one list of all windows: id, root object, class.
#pragma once
#include "game/ui/all_uis.h"

#include <memory>

namespace orvane {

class Logic;

struct WindowEntry {
  eAllUIs id;
  const char* rootName;
  std::unique_ptr<Logic> (*make)(eAllUIs id);
};

extern const WindowEntry kWindowTable[kWindowCount]; // in the order of the ids

} // namespace orvane
