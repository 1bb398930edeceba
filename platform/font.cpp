// The one font of the game: a Chinese font of the machine, read with FreeType. Without one, sizes are guessed and text
// stays invisible.
#include "platform/font.h"

#include "platform/glyph.h"
#include "platform/log.h"
#include "platform/single_instance.h"
#include "platform/utf8.h"

#include <cstdlib>
#include <string>
#include <unordered_map>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace orvane {

static const char* const kFontFiles[] = {
    "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Regular.ttf",
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/wqy-microhei/wqy-microhei.ttc",
    "/usr/share/fonts/truetype/wqy/wqy-zenhei.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/noto-cjk/NotoSansCJK-Regular.ttc",
};

static const int kBoldPart = 42, kFirmPart = 90; // lines are thicker by this part of the height

namespace {

// All sizes in here are parts of the font's height.
class Font {
public:
  static Font& GetInstance() { return SingleInstance<Font>(); }
  Font();
  ~Font();
  Font(const Font&) = delete;
  Font& operator=(const Font&) = delete;

  float Advance(char32_t codePoint);
  float LineHeight() const { return m_lineHeight; }
  GlyphImage Render(char32_t codePoint, int size, LetterWeight weight, float outline);

private:
  bool Open(const char* path);
  float MeasureAdvance(char32_t codePoint);

  float m_ascent = 0.95f, m_lineHeight = 1.2f;
  FT_Library m_library = nullptr;
  FT_Face m_face = nullptr;
  FT_Stroker m_stroker = nullptr;
  std::unordered_map<char32_t, float> m_advances;
};

Font::Font() {
  if (FT_Init_FreeType(&m_library) != 0) return;
  FT_Stroker_New(m_library, &m_stroker);

  if (const char* chosen = std::getenv("ORVANE_FONT"))
    Open(chosen);
  else
    for (const char* path : kFontFiles)
      if (Open(path)) break;
  if (!m_face) {
    WriteLog(LogLevel::Warning, "No readable font: install fonts-lxgw-wenkai, or set ORVANE_FONT to a font file");
    return;
  }
  const float unit = 1 / static_cast<float>(m_face->units_per_EM);
  m_ascent = m_face->ascender * unit;
  m_lineHeight = static_cast<float>(m_face->ascender - m_face->descender) * unit;
}

Font::~Font() {
  if (m_stroker) FT_Stroker_Done(m_stroker);
  if (m_library) FT_Done_FreeType(m_library); // with its faces
}

bool Font::Open(const char* path) {
  if (FT_New_Face(m_library, path, 0, &m_face) == 0 && FT_IS_SCALABLE(m_face)) return true;
  if (m_face) FT_Done_Face(m_face);
  m_face = nullptr;
  return false;
}

float Font::Advance(char32_t codePoint) {
  auto [found, added] = m_advances.try_emplace(codePoint, 0.0f);
  if (added) found->second = MeasureAdvance(codePoint);
  return found->second;
}

float Font::MeasureAdvance(char32_t codePoint) {
  if (codePoint < ' ') return 0;
  if (!m_face) return codePoint < 0x2E80 ? 0.5f : 1.0f; // Chinese characters are square
  if (FT_Load_Char(m_face, codePoint, FT_LOAD_NO_SCALE) != 0) return 0;
  return static_cast<float>(m_face->glyph->metrics.horiAdvance) / static_cast<float>(m_face->units_per_EM);
}

GlyphImage Font::Render(char32_t codePoint, int size, LetterWeight weight, float outline) {
  if (!m_face || codePoint < ' ' || FT_Set_Pixel_Sizes(m_face, 0, static_cast<FT_UInt>(size)) != 0 ||
      FT_Load_Char(m_face, codePoint, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0)
    return {};
  if (weight != LetterWeight::Plain && m_face->glyph->format == FT_GLYPH_FORMAT_OUTLINE)
    FT_Outline_Embolden(&m_face->glyph->outline, size * 64 / (weight == LetterWeight::Bold ? kBoldPart : kFirmPart));

  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(m_face->glyph, &glyph) != 0) return {};
  if (outline > 0 && m_stroker) {
    FT_Stroker_Set(m_stroker, static_cast<FT_Fixed>(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                   0);
    FT_Glyph_Stroke(&glyph, m_stroker, true);
  }
  GlyphImage image;
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& bitmap = drawn->bitmap;
    image.left = drawn->left;
    image.top = static_cast<int>(m_ascent * static_cast<float>(size) + 0.5f) - drawn->top;
    image.width = static_cast<int>(bitmap.width);
    image.height = static_cast<int>(bitmap.rows);
    for (int row = 0; row < image.height; row++) {
      const unsigned char* line = bitmap.buffer + row * bitmap.pitch;
      image.coverage.insert(image.coverage.end(), line, line + image.width);
    }
  }
  FT_Done_Glyph(glyph);
  return image;
}

} // namespace

float GlyphAdvance(char32_t codePoint, float size) { return Font::GetInstance().Advance(codePoint) * size; }

float TextWidth(std::string_view text, float size) {
  Font& font = Font::GetInstance();
  float width = 0;
  for (size_t pos = 0; pos < text.size();) width += font.Advance(NextCodePoint(text, pos));
  return width * size;
}

float LineHeight(float size) { return Font::GetInstance().LineHeight() * size; }

GlyphImage RenderGlyph(char32_t codePoint, int size, LetterWeight weight, float outline) {
  return Font::GetInstance().Render(codePoint, size, weight, outline);
}

} // namespace orvane
