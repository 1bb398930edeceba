// The shared random source of the game, and cryptographic bytes apart from it.
#pragma once
#include <cstddef>
#include <cstdint>
#include <functional>

namespace orvane {

class Random {
public:
  static float Value();                       // [0, 1)
  static int32_t Range(int32_t a, int32_t b); // [a, b); a when b is not above it
  static float Range(float a, float b);       // [a, b)

  // A test's own source of 32 random bits; an empty one brings back the built-in source.
  static void SetSource(std::function<uint32_t()> source);
};

// Fills the buffer from the system's source. For keys and tokens, never for play.
void CryptoRandomBytes(void* buffer, size_t size);

} // namespace orvane
