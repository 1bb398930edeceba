// Pictures of the characters in use, side by side on a few textures, so that a page of text is drawn in a few batches.
#pragma once
#include "platform/drawing/gl.h"
#include "platform/glyph.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace orvane {

class GlyphAtlas {
public:
  struct Glyph {
    GLuint page = 0; // none for a blank
    int x = 0, y = 0, width = 0, height = 0;
    int left = 0, top = 0; // see GlyphImage
  };
  static constexpr int kPageSize = 1024;
  static constexpr int kMaxSize = 200; // larger text is stretched
  const Glyph& Find(char32_t codePoint, int size, LetterWeight weight, bool outline);

  void StartFrame(); // forgets everything when too many sizes have piled up

private:
  Glyph Add(char32_t codePoint, int size, LetterWeight weight, bool outline);
  void AddPage();

  std::unordered_map<uint64_t, Glyph> m_glyphs;
  std::vector<GlTexture> m_pages; // the last one is being filled, row by row
  int m_x = 0, m_y = 0, m_rowHeight = 0;
};

} // namespace orvane
