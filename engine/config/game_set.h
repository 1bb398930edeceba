// The game's seeded random numbers: the same seed brings the same run of numbers.
#pragma once
#include <cstdint>

namespace orvane {

class SeededRandom {
public:
  explicit SeededRandom(int32_t seed) : m_state(static_cast<uint32_t>(seed)) {}
  double NextDouble() { return static_cast<double>(NextBits() >> 11) * 0x1p-53; } // [0, 1)
  int32_t Next(int32_t end) { // [0, end); 0 when end is not above it
    return end > 0 ? static_cast<int32_t>(NextDouble() * end) : 0;
  }

private:
  uint64_t NextBits() {
    uint64_t bits = m_state += 0x9E3779B97F4A7C15u;
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9u;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EBu;
    return bits ^ bits >> 31;
  }
  uint64_t m_state;
};

class GameSet {
public:
  static inline int32_t seed = 6;
  static inline SeededRandom random{6};
  static void Reseed() {
    seed = (seed + 1) % 100;
    random = SeededRandom(seed);
  }
};

} // namespace orvane
