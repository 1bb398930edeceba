// Process-wide objects and their common end.
#include "platform/single_instance.h"

#include <vector>

namespace orvane {

static std::vector<void (*)()>& Destroyers() {
  static std::vector<void (*)()> list;
  return list;
}

void detail::RegisterSingleInstance(void (*destroy)()) { Destroyers().push_back(destroy); }

void DestroySingleInstances() {
  // A destructor may use, and so make, another one: go on until none is left.
  while (!Destroyers().empty()) {
    void (*destroy)() = Destroyers().back();
    Destroyers().pop_back();
    destroy();
  }
}

} // namespace orvane
