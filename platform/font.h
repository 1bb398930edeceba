// The size of printed text. The same numbers with and without a screen, since windows lay out their rows by them.
#pragma once
#include <string_view>

namespace orvane {

float GlyphAdvance(char32_t codePoint, float size); // pixels to the next character
float TextWidth(std::string_view text, float size); // of one line without mark-up
float LineHeight(float size);

} // namespace orvane
