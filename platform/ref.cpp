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

static const uint64_t kNobody = 1ull << 32; // slot 0, which has another generation

static std::vector<uint32_t>& FreeSlots() {
  static auto* free = new std::vector<uint32_t>;
  return *free;
}

static uint64_t TakeHandle(const Referable* object) {
  uint32_t slot;
  if (FreeSlots().empty()) {
    slot = static_cast<uint32_t>(Slots().size());
    Slots().push_back({object, 1});
  } else {
    slot = FreeSlots().back();
    FreeSlots().pop_back();
    Slots()[slot].object = object;
  }
  return uint64_t(Slots()[slot].generation) << 32 | slot;
}

uint64_t Referable::Handle() const { return m_handle ? m_handle : m_handle = TakeHandle(this); }

void Referable::DropRefs() {
  const uint32_t slot = static_cast<uint32_t>(m_handle);
  m_handle = kNobody; // also for those who ask for a reference from now on
  if (!slot) return;
  Slots()[slot].object = nullptr;
  Slots()[slot].generation++;
  FreeSlots().push_back(slot);
}

const Referable* Referable::Resolve(uint64_t handle) {
  const Slot& slot = Slots()[static_cast<uint32_t>(handle)];
  return slot.generation == handle >> 32 ? slot.object : nullptr;
}

// --- Copies ---

void CopiedRefs::Expect(const Referable& original) {
  if (original.m_handle && original.m_handle != kNobody) m_copies[original.m_handle] = TakeHandle(nullptr);
}

void CopiedRefs::Arrive(const Referable& original, Referable& copy) {
  const auto found = m_copies.find(original.m_handle);
  if (found == m_copies.end()) return;
  copy.m_handle = found->second;
  Slots()[static_cast<uint32_t>(copy.m_handle)].object = &copy;
}

uint64_t CopiedRefs::HandleOfCopy(uint64_t handle) const {
  const auto found = m_copies.find(handle);
  return found == m_copies.end() ? handle : found->second;
}

} // namespace orvane
