// The flat table behind all references.
#include "platform/ref.h"

#include <vector>

namespace orvane {

namespace {
struct Slot {
  const Referable* object;
  uint32_t generation;
};
} // namespace

static std::vector<Slot>& Slots() {
  static auto* slots = new std::vector<Slot>{{nullptr, 0}}; // slot 0 stays empty; outlives every static object
  return *slots;
}

static std::vector<uint32_t>& FreeSlots() {
  static auto* free = new std::vector<uint32_t>;
  return *free;
}

uint64_t Referable::Handle() const {
  if (m_handle) return m_handle;
  uint32_t slot;
  if (FreeSlots().empty()) {
    slot = static_cast<uint32_t>(Slots().size());
    Slots().push_back({this, 1});
  } else {
    slot = FreeSlots().back();
    FreeSlots().pop_back();
    Slots()[slot].object = this;
  }
  return m_handle = uint64_t(Slots()[slot].generation) << 32 | slot;
}

void Referable::DropRefs() {
  if (!m_handle) return;
  uint32_t slot = static_cast<uint32_t>(m_handle);
  Slots()[slot].object = nullptr;
  Slots()[slot].generation++;
  FreeSlots().push_back(slot);
  m_handle = 0;
}

const Referable* Referable::Resolve(uint64_t handle) {
  const Slot& slot = Slots()[static_cast<uint32_t>(handle)];
  return slot.generation == handle >> 32 ? slot.object : nullptr;
}

} // namespace orvane
