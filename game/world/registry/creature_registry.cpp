#include "game/world/registry/creature_registry.h"

#include "engine/core/text.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <array>
#include <unordered_map>

namespace orvane {

namespace {
// What the registries share.
struct Crowd {
  struct Place {
    CreatureRegistry::Kind kind;
    size_t slot;
    CBiology* creature;
  };
  std::unordered_multimap<uint64_t, Place> places; // a monster of the client can have the number of a player
  std::array<CreatureRegistry*, CreatureRegistry::KindCount> registries{};
  std::array<bool, CreatureRegistry::KindCount> hidden{};
  std::vector<std::unique_ptr<CBiology>> gone; // in this frame

  static Crowd& Get() { return SingleInstance<Crowd>(); }
  auto Find(uint64_t uid, CreatureRegistry::Kind kind) const {
    auto [at, end] = places.equal_range(uid);
    while (at != end && at->second.kind != kind) ++at;
    return at == end ? places.end() : at;
  }
};
} // namespace

// Who answers to a number that several have; the others are looked up in their own registries only.
static int Precedence(CreatureRegistry::Kind kind) {
  using enum CreatureRegistry::Kind;
  static constexpr std::array kOrder = {Players, Monsters, Npcs, Items, Collects};
  const auto found = std::ranges::find(kOrder, kind);
  return found == kOrder.end() ? -1 : static_cast<int>(kOrder.end() - found);
}

CreatureRegistry::CreatureRegistry(Kind kind) : m_kind(kind) { Crowd::Get().registries[kind] = this; }

CreatureRegistry::~CreatureRegistry() {
  for (size_t i = 0; i < m_slots.size(); i++)
    if (m_slots[i]) Remove(i);
  Crowd::Get().registries[m_kind] = nullptr;
}

// --- All kinds ---

CBiology* CreatureRegistry::FindBiology(uint64_t uid) {
  CBiology* found = nullptr;
  int best = 0;
  for (auto [at, end] = Crowd::Get().places.equal_range(uid); at != end; ++at) {
    const int precedence = Precedence(at->second.kind);
    if (precedence <= best) continue;
    best = precedence;
    found = at->second.creature;
  }
  return found;
}

CBiology* CreatureRegistry::FindBiologyByName(std::string_view wszName) {
  for (Kind kind : {Players, Monsters, Npcs, Items})
    if (const CreatureRegistry* registry = Of(kind))
      if (CBiology* found = registry->FindByName(wszName)) return found;
  return nullptr;
}

CBiology* CreatureRegistry::FindBiology(Kind kind, uint64_t uid) {
  const Crowd& crowd = Crowd::Get();
  const auto found = crowd.Find(uid, kind);
  return found == crowd.places.end() ? nullptr : found->second.creature;
}

const CreatureRegistry* CreatureRegistry::Of(Kind kind) { return Crowd::Get().registries[kind]; }

void CreatureRegistry::UpdateAll(float fTime, float fElsp) {
  Crowd& crowd = Crowd::Get();
  for (size_t i = 0; i < KindCount; i++)
    if (crowd.registries[i]) crowd.registries[i]->Update(fTime, fElsp);
  crowd.gone.clear();
}

void CreatureRegistry::CleanUp(Kind kind, bool bNative) {
  if (CreatureRegistry* registry = Crowd::Get().registries[kind]) registry->CleanUp(bNative);
}

void CreatureRegistry::CleanUpAll(bool bNative) {
  for (size_t i = 0; i < KindCount; i++) CleanUp(static_cast<Kind>(i), bNative);
}

// --- One kind ---

CBiology* CreatureRegistry::FindByName(std::string_view name) const {
  if (name.empty()) return nullptr;
  const auto found = std::ranges::find_if(m_slots, [wanted = ToLower(name)](const std::unique_ptr<CBiology>& creature) {
    return creature && ToLower(creature->GetName()) == wanted;
  });
  return found == m_slots.end() ? nullptr : found->get();
}

void CreatureRegistry::SetHide(Kind kind, bool hide) {
  Crowd::Get().hidden[kind] = hide;
  ForEach(kind, [&](CBiology& creature) { creature.SetHide(hide, false); });
}

void CreatureRegistry::Add(std::unique_ptr<CBiology> creature) {
  size_t slot = m_slots.size();
  if (m_free.empty()) {
    m_slots.emplace_back();
  } else {
    slot = m_free.back();
    m_free.pop_back();
  }
  Crowd::Get().places.emplace(creature->GetUid(), Crowd::Place{m_kind, slot, creature.get()});
  m_slots[slot] = std::move(creature);
}

void CreatureRegistry::Remove(size_t slot) {
  Crowd& crowd = Crowd::Get();
  CBiology& creature = *m_slots[slot];
  OnRemoved(creature);
  crowd.places.erase(crowd.Find(creature.GetUid(), m_kind));
  crowd.gone.push_back(std::move(m_slots[slot]));
  m_free.push_back(slot);
  creature.End();
}

void CreatureRegistry::Update(float fTime, float fElsp) {
  m_beUpdates.clear();
  ForEach([this](CBiology& creature) { m_beUpdates.emplace_back(&creature); });
  for (size_t i = 0; i < m_beUpdates.size(); i++)
    if (CBiology* creature = m_beUpdates[i].Get(); creature && IsUpdated(*creature)) creature->Update(fTime, fElsp);
  OnUpdated();
  if (Crowd::Get().hidden[m_kind]) ForEach([](CBiology& creature) { creature.SetHide(true, false); });
  for (const Ref<CBiology>& updated : m_beUpdates)
    if (CBiology* creature = updated.Get(); creature && creature->Killed())
      Remove(Crowd::Get().Find(creature->GetUid(), m_kind)->second.slot);
}

void CreatureRegistry::UpdateAfter(float fTime, float fElsp) {
  ForEach([&](CBiology& creature) {
    if (IsUpdated(creature)) creature.MakeSureStateProcessInOneFrame(fTime, fElsp);
  });
}

void CreatureRegistry::CleanUp(bool bNative) {
  std::vector<std::unique_ptr<CBiology>> staying;
  for (size_t i = 0; i < m_slots.size(); i++) {
    if (!m_slots[i]) continue;
    if (!Stays(*m_slots[i], bNative)) {
      Remove(i);
      continue;
    }
    Crowd& crowd = Crowd::Get();
    crowd.places.erase(crowd.Find(m_slots[i]->GetUid(), m_kind));
    staying.push_back(std::move(m_slots[i]));
  }
  m_slots.clear();
  m_free.clear();
  for (std::unique_ptr<CBiology>& creature : staying) Add(std::move(creature));
}

} // namespace orvane
