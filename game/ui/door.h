// The buttons of the main screens that lead to a feature: when it opens, and whether something there waits.
#pragma once
#include "game/ui/window_id.h"

#include <cstdint>

namespace orvane {

class SceneObject;

struct Door {
  eAllUIs window = eUI_None; // what stands behind it
  int32_t page = 0;
  int32_t locks[2] = {};               // rows of the system-limit table that have to be open; 0 for none
  bool (*closed)() = nullptr;          // by the server, for all players
  bool (*opened)(bool tips) = nullptr; // by a rule of its own, which tells what is missing

  bool ArePassed(bool tips = false) const; // the locks; with tips the player is told what is missing
  bool IsOpen() const;
  void Enter() const; // or says why not
  bool HasAlert() const;
  bool Mark(SceneObject* button) const; // with its lock and red dot; answers whether it has one
};

} // namespace orvane
