// Who may practise at home, with which elixirs, and what it brings him.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

namespace orvane {

class CHero;

struct PracticeGain {
  float base = 0; // from his cultivation and his level
  double bonus = 0;
  int32_t percent = 0; // that the elixir adds
  int64_t Total() const { return static_cast<int64_t>(base + bonus); }
};
// None when the item is no elixir of experience, or the level has no row.
std::optional<PracticeGain> PracticeGainOf(int32_t level, int32_t cultivation, uint16_t elixir);

bool IsPracticeElixir(uint16_t itemId);
std::vector<uint16_t> PracticeElixirs(); // that the bag holds
uint16_t BestPracticeElixir();           // of those; 0 for none

std::vector<const CHero*> PracticeHeroes(); // who may, the strongest first

// How often the hero may still practise today.
int32_t PracticesLeft(int64_t heroOnlyId);

// Says why not, or shows where to get the elixir.
bool CanPractise(int64_t heroOnlyId, uint16_t elixir);

} // namespace orvane
