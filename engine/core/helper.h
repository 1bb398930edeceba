// Small helpers: gzip data, bits of a flag word, two short numbers in one id.
#pragma once
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

class Helper {
public:
  static constexpr size_t kMaxUnpacked = size_t{256} << 20;
  // None for damaged or unfinished gzip data, and for more than `maxSize` bytes of content.
  static std::optional<std::string> DecompressData(std::string_view bytes, size_t maxSize = kMaxUnpacked);
  static std::string CompressData(std::string_view bytes);

  template <class T, class M> static void SET_FLAG(T& flags, M mask) { flags = static_cast<T>(flags | mask); }
  // Every bit of the mask; an empty one is always there.
  template <class T, class M> static bool HAS_FLAG(T flags, M mask) { return (flags & mask) == mask; }

  static uint32_t GEN_ID_UNION(uint16_t high, uint16_t low) { return uint32_t{high} << 16 | low; }
  static void GEN_ID_PARSE(uint32_t value, uint16_t& high, uint16_t& low) {
    high = static_cast<uint16_t>(value >> 16);
    low = static_cast<uint16_t>(value & 0xFFFF);
  }

  static void PrintGameLog(std::string_view text);
};

} // namespace orvane
