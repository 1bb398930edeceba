// Reading and writing UTF-8, one code point at a time.
#pragma once
#include <string>
#include <string_view>

namespace orvane {

// One code point of UTF-8 text at `pos`, which moves on behind it. A broken or cut sequence reads
// as one U+FFFD.
char32_t NextCodePoint(std::string_view text, size_t& pos);
void AppendUtf8(std::string& text, char32_t codePoint);

} // namespace orvane
