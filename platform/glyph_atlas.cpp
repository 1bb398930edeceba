// Pictures of the characters in use.
#include "platform/glyph_atlas.h"

#include "platform/glyph.h"

#include <SDL.h>
#include <algorithm>

namespace orvane {

static const int kPageSize = 1024;
static const size_t kMaxPages = 8;

GlyphAtlas::~GlyphAtlas() {
  for (SDL_Texture* page : m_pages) SDL_DestroyTexture(page);
}

void GlyphAtlas::StartFrame() {
  if (m_pages.size() <= kMaxPages) return;
  for (SDL_Texture* page : m_pages) SDL_DestroyTexture(page);
  m_pages.clear();
  m_glyphs.clear();
}

const GlyphAtlas::Glyph& GlyphAtlas::Find(char32_t codePoint, int size, bool bold, bool outline) {
  const uint64_t key = uint64_t(codePoint) << 32 | uint64_t(size) << 2 | uint64_t(bold) << 1 | uint64_t(outline);
  auto found = m_glyphs.find(key);
  if (found == m_glyphs.end()) found = m_glyphs.emplace(key, Add(codePoint, size, bold, outline)).first;
  return found->second;
}

void GlyphAtlas::AddPage() {
  SDL_Texture* page =
      SDL_CreateTexture(m_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, kPageSize, kPageSize);
  const std::vector<uint32_t> clear(kPageSize * kPageSize);
  SDL_UpdateTexture(page, nullptr, clear.data(), kPageSize * 4);
  SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
  m_pages.push_back(page);
  m_x = m_y = m_rowHeight = 0;
}

GlyphAtlas::Glyph GlyphAtlas::Add(char32_t codePoint, int size, bool bold, bool outline) {
  const GlyphImage image =
      RenderGlyph(codePoint, size, bold, outline ? std::max(1.0f, static_cast<float>(size) / 16) : 0);
  if (image.width == 0 || image.width > kPageSize || image.height > kPageSize) return {};

  if (m_x + image.width > kPageSize) {
    m_x = 0;
    m_y += m_rowHeight;
    m_rowHeight = 0;
  }
  if (m_pages.empty() || m_y + image.height > kPageSize) AddPage();
  const SDL_Rect place{m_x, m_y, image.width, image.height};
  m_x += image.width + 1; // a gap keeps neighbours out of stretched characters
  m_rowHeight = std::max(m_rowHeight, image.height + 1);

  std::vector<uint32_t> pixels;
  for (uint8_t coverage : image.coverage) pixels.push_back(uint32_t(coverage) << 24 | 0xFFFFFF);
  SDL_UpdateTexture(m_pages.back(), &place, pixels.data(), place.w * 4);
  return {m_pages.back(), place.x, place.y, place.w, place.h, image.left, image.top};
}

} // namespace orvane
