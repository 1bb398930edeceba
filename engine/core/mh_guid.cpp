// A 128-bit identifier and its text form.
#include "engine/core/mh_guid.h"

#include "engine/core/text.h"
#include "platform/random.h"

#include <bit>
#include <cinttypes>
#include <cstdio>
#include <cstring>

namespace orvane {

// Keeps an identifier as two 64-bit halves and converts it to and from raw bytes and text. The
// text shows each half as a number, highest digit first, while the bytes follow memory order, so
// the two run opposite ways within a half: bytes 01 to 08 print as 0807060504030201.
static_assert(std::endian::native == std::endian::little, "both halves are copied as they lie in memory");

MHGuid::MHGuid(const Bytes& bytes) {
  std::memcpy(&_a, bytes.data(), 8);
  std::memcpy(&_b, bytes.data() + 8, 8);
}

MHGuid MHGuid::RandomGenerate() {
  Bytes bytes;
  CryptoRandomBytes(bytes.data(), bytes.size());
  return MHGuid(bytes);
}

static std::optional<MHGuid> Fail(std::string* error, std::string message) {
  if (error) *error = std::move(message);
  return std::nullopt;
}

// The length test counts bytes, dashes included, so enough dashes can pass it and still run out of
// digits in the loop.
std::optional<MHGuid> MHGuid::Parse(std::string_view input, std::string* error) {
  static constexpr std::string_view hex = "0123456789ABCDEF";
  if (input.size() < 32) return Fail(error, "Invalid Guid format");
  MHGuid guid;
  size_t pos = 0;
  for (int digits = 0; digits < 32;) {
    if (pos == input.size()) return Fail(error, "Invalid Guid format. String too short");
    const size_t start = pos;
    // Steps over a whole character, so that the error message can quote it unbroken.
    NextCodePoint(input, pos);
    const std::string_view character = input.substr(start, pos - start);
    if (character == "-") continue;
    const size_t value = hex.find(ToUpper(character));
    if (value == std::string_view::npos)
      return Fail(error, "Invalid Guid format : " + std::string(character) + " is not a hexadecimal character");
    // Only a real digit is counted; the first 16 fill _a, the rest _b.
    uint64_t& half = digits++ < 16 ? guid._a : guid._b;
    half = half << 4 | value;
  }
  return guid;
}

MHGuid::Bytes MHGuid::ToByteArray() const {
  Bytes bytes;
  std::memcpy(bytes.data(), &_a, 8);
  std::memcpy(bytes.data() + 8, &_b, 8);
  return bytes;
}

std::string MHGuid::ToString() const {
  // Two times 16 digits, the dash and the closing zero.
  char text[34];
  std::snprintf(text, sizeof text, "%016" PRIx64 "-%016" PRIx64, _a, _b);
  return text;
}

} // namespace orvane
