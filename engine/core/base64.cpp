// Bytes as text.
#include "engine/core/base64.h"

#include <cstdint>

namespace orvane {

// Converts between groups of three bytes and four digits, where a digit's position in this table
// is its six-bit value: encoding indexes the table and decoding searches it.
static const std::string_view kDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string EncodeBase64(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (size_t at = 0; at < bytes.size(); at += 3) {
    // Bytes past the end count as 0, so a last group still yields four digits: "A" first becomes
    // "QQAA".
    const auto byteAt = [&](size_t i) { return i < bytes.size() ? static_cast<unsigned char>(bytes[i]) : 0u; };
    const uint32_t group = byteAt(at) << 16 | byteAt(at + 1) << 8 | byteAt(at + 2);
    for (int shift = 18; shift >= 0; shift -= 6) text += kDigits[group >> shift & 63];
  }
  // Overwrites the digits that stand for missing bytes: two after one leftover byte, making
  // "QQ==", one after two, none after a full group.
  for (size_t missing = (3 - bytes.size() % 3) % 3; missing > 0; missing--) text[text.size() - missing] = '=';
  return text;
}

std::optional<std::string> DecodeBase64(std::string_view text) {
  std::string bytes;
  bytes.reserve(text.size() / 4 * 3);
  uint32_t group = 0;
  size_t digits = 0, padding = 0;
  for (char c : text) {
    if (c == ' ' || c == '\t' || c == '\r' || c == '\n') continue;
    if (c == '=') {
      padding++;
      continue;
    }
    const size_t digit = kDigits.find(c);
    if (digit == std::string_view::npos || padding > 0) return std::nullopt;
    group = group << 6 | static_cast<uint32_t>(digit);
    // The first digit of a group completes no byte, each of the next three completes one.
    if (const size_t place = digits++ % 4; place > 0) bytes += static_cast<char>(group >> (6 - 2 * place) & 255);
  }
  // A lone leftover digit holds 6 bits, too few for a byte. Padding must match exactly: "QQ=="
  // passes, "QQ" and "QQ=" do not.
  if (digits % 4 == 1 || padding != (4 - digits % 4) % 4) return std::nullopt;
  return bytes;
}

} // namespace orvane
