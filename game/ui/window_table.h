// The one list of all windows: id, root object, class.
#pragma once
#include "game/ui/window_id.h"

#include <memory>
#include <span>

namespace orvane {

class Logic;

struct WindowEntry {
  eAllUIs id;
  const char* rootName;
  std::unique_ptr<Logic> (*make)(eAllUIs id);
  bool ofTheMap = false; // speaks of what is there, and closes when the hero goes to another one
};

extern const std::span<const WindowEntry> kWindowTable; // in the order of the ids, without gaps

} // namespace orvane
