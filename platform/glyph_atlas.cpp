// Pictures of the characters in use.
#include "platform/glyph_atlas.h"

#include "platform/glyph.h"

#include <algorithm>

namespace orvane {

static const size_t kMaxPages = 8;

void GlyphAtlas::StartFrame() {
  if (m_pages.size() <= kMaxPages) return;
  m_pages.clear();
  m_glyphs.clear();
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(char32_t codePoint, int size, LetterWeight weight, bool outline) {
  const uint64_t key = uint64_t(codePoint) << 32 | uint64_t(size) << 3 | uint64_t(weight) << 1 | uint64_t(outline);
  auto found = m_glyphs.find(key);
  if (found == m_glyphs.end()) found = m_glyphs.emplace(key, Add(codePoint, size, weight, outline)).first;
  return found->second;
}

// Only the coverage is kept; it is read as white of that strength.
void GlyphAtlas::AddPage() {
  const std::vector<uint8_t> clear(static_cast<size_t>(kPageSize) * kPageSize);
  m_pages.push_back(NewTexture(kPageSize, kPageSize, clear.data(), {.stored = GL_R8, .given = GL_RED}));
  const GLint white[] = {GL_RED, GL_RED, GL_RED, GL_RED};
  glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, white);
  m_x = m_y = m_rowHeight = 0;
}

GlyphAtlas::Glyph GlyphAtlas::Add(char32_t codePoint, int size, LetterWeight weight, bool outline) {
  const GlyphImage image =
      RenderGlyph(codePoint, size, weight, outline ? std::max(1.0f, static_cast<float>(size) / 16) : 0);
  if (image.width == 0 || image.width > kPageSize || image.height > kPageSize) return {};

  if (m_x + image.width > kPageSize) {
    m_x = 0;
    m_y += m_rowHeight;
    m_rowHeight = 0;
  }
  if (m_pages.empty() || m_y + image.height > kPageSize) AddPage();
  const Glyph glyph{m_pages.back(), m_x, m_y, image.width, image.height, image.left, image.top};
  m_x += image.width + 1; // a gap keeps neighbours out of stretched characters
  m_rowHeight = std::max(m_rowHeight, image.height + 1);
  glBindTexture(GL_TEXTURE_2D, glyph.page);
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, glyph.x, glyph.y, glyph.width, glyph.height, GL_RED, GL_UNSIGNED_BYTE,
                  image.coverage.data());
  return glyph;
}

} // namespace orvane
