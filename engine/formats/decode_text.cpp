// Texts of configuration files.
#include "engine/formats/decode_text.h"

#include "engine/core/text.h"

namespace orvane {

static std::string DecodeUtf16(std::string_view bytes, size_t low, size_t high) {
  const auto unitAt = [&](size_t pos) {
    return static_cast<char32_t>(static_cast<unsigned char>(bytes[pos + low]) |
                                 static_cast<unsigned char>(bytes[pos + high]) << 8);
  };
  std::string text;
  for (size_t pos = 0; pos + 1 < bytes.size(); pos += 2) {
    char32_t point = unitAt(pos);
    if (point >= 0xD800 && point < 0xE000) {
      const char32_t second = point < 0xDC00 && pos + 3 < bytes.size() ? unitAt(pos + 2) : 0;
      const bool pair = second >= 0xDC00 && second < 0xE000;
      point = pair ? 0x10000 + ((point - 0xD800) << 10) + (second - 0xDC00) : 0xFFFD;
      if (pair) pos += 2;
    }
    AppendUtf8(text, point);
  }
  return text;
}

std::string DecodeText(std::string_view bytes) {
  if (bytes.starts_with("\xEF\xBB\xBF")) return std::string(bytes.substr(3));
  if (bytes.starts_with("\xFF\xFE")) return DecodeUtf16(bytes.substr(2), 0, 1);
  if (bytes.starts_with("\xFE\xFF")) return DecodeUtf16(bytes.substr(2), 1, 0);
  return std::string(bytes);
}

} // namespace orvane
