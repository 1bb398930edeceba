// Reading and writing UTF-8, one code point at a time.
#include "platform/utf8.h"

namespace orvane {

char32_t NextCodePoint(std::string_view text, size_t& pos) {
  const auto byteAt = [&](size_t at) { return static_cast<unsigned char>(text[at]); };
  const unsigned first = byteAt(pos++);
  if (first < 0x80) return first;
  const size_t more = first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 ? 2 : 1;
  if (first < 0xC2 || first >= 0xF5 || pos + more > text.size()) return 0xFFFD;
  char32_t value = first & (0x3Fu >> more);
  for (size_t i = 0; i < more; i++) {
    const unsigned next = byteAt(pos + i);
    if ((next & 0xC0) != 0x80) return 0xFFFD;
    value = value << 6 | (next & 0x3F);
  }
  const bool tooLong = (more == 2 && value < 0x800) || (more == 3 && value < 0x10000);
  if (tooLong || value > 0x10FFFF || (value >= 0xD800 && value < 0xE000)) return 0xFFFD;
  pos += more;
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
