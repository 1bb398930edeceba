// The shared random source.
#include "platform/random.h"

#include <cstdlib>
#include <random>
#include <sys/random.h>

namespace orvane {

static std::function<uint32_t()> s_source;

static uint32_t NextBits() {
  static std::mt19937 generator{std::random_device{}()};
  return s_source ? s_source() : static_cast<uint32_t>(generator());
}

void Random::SetSource(std::function<uint32_t()> source) { s_source = std::move(source); }

float Random::Value() { return static_cast<float>(NextBits() >> 8) * (1.0f / 16777216.0f); }

int32_t Random::Range(int32_t a, int32_t b) {
  if (b <= a) return a;
  uint64_t span = static_cast<uint64_t>(static_cast<int64_t>(b) - a);
  return static_cast<int32_t>(a + static_cast<int64_t>(NextBits() * span >> 32));
}

float Random::Range(float a, float b) { return a + (b - a) * Value(); }

void CryptoRandomBytes(void* buffer, size_t size) {
  char* at = static_cast<char*>(buffer);
  while (size > 0) {
    ssize_t got = getrandom(at, size, 0);
    if (got <= 0) std::abort(); // a key that is not random is worse than no program
    at += got;
    size -= static_cast<size_t>(got);
  }
}

} // namespace orvane
