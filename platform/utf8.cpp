// Reading and writing UTF-8, one code point at a time.
#include "platform/utf8.h"

namespace orvane {

char32_t NextCodePoint(std::string_view text, size_t& pos) {
  const unsigned first = static_cast<unsigned char>(text[pos++]);
  if (first < 0x80) return first;
  if (first < 0xC2 || first >= 0xF5) return 0xFFFD;
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  // The second byte has a narrower range where the character would be too long, a surrogate or above the last one.
  unsigned lowest = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
  unsigned highest = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
  char32_t value = first & (0x3Fu >> more);
  for (int i = 0; i < more; i++) {
    const unsigned next = pos < text.size() ? static_cast<unsigned char>(text[pos]) : 0;
    if (next < lowest || next > highest) return 0xFFFD;
    value = value << 6 | (next & 0x3F);
    pos++;
    lowest = 0x80;
    highest = 0xBF;
  }
  return value;
}

void AppendUtf8(std::string& text, char32_t c) {
  const auto put = [&](char32_t byte) { text += static_cast<char>(static_cast<unsigned char>(byte)); };
  if (c < 0x80) {
    put(c);
  } else if (c < 0x800) {
    put(0xC0 | c >> 6);
    put(0x80 | (c & 0x3F));
  } else if (c < 0x10000) {
    put(0xE0 | c >> 12);
    put(0x80 | (c >> 6 & 0x3F));
    put(0x80 | (c & 0x3F));
  } else {
    put(0xF0 | c >> 18);
    put(0x80 | (c >> 12 & 0x3F));
    put(0x80 | (c >> 6 & 0x3F));
    put(0x80 | (c & 0x3F));
  }
}

} // namespace orvane
