// Pictures of single characters, for whoever draws text. Their places follow from the sizes in font.h.
#pragma once
#include <cstdint>
#include <vector>

namespace orvane {

enum class LetterWeight : uint8_t { Plain, Firm, Bold }; // all are equally wide

struct GlyphImage {
  int left = 0, top = 0; // of its upper left corner, from the pen and from the top of the line
  int width = 0, height = 0;
  std::vector<uint8_t> coverage; // row by row, 255 is solid
};

// Empty for blanks, and for everything when no font is installed. With an `outline`, only the line of that many pixels
// around the character.
GlyphImage RenderGlyph(char32_t codePoint, int size, LetterWeight weight, float outline);

} // namespace orvane
