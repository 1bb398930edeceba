// Turns a draw list into a picture. Everything is laid on whole pixels, so that text and thin lines stay sharp.
#include "platform/painter.h"

#include "platform/font.h"
#include "platform/log.h"
#include "platform/utf8.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <functional>
#include <limits>

namespace orvane {

static const float kNameSize = 11; // of the type on sprites without a texture
// So that sprites without a texture can be told apart.
static const Color kMissingTints[] = {{0.25f, 0.35f, 0.55f, 0.7f}, {0.25f, 0.5f, 0.45f, 0.7f},
                                      {0.5f, 0.3f, 0.3f, 0.7f},    {0.45f, 0.4f, 0.2f, 0.7f},
                                      {0.4f, 0.3f, 0.5f, 0.7f},    {0.35f, 0.4f, 0.4f, 0.7f}};

// What is no number, as broken layouts have it, becomes the lower bound.
static float Bounded(float value, float least, float most) { return std::max(least, std::min(value, most)); }

static Uint8 ToByte(float part) { return static_cast<Uint8>(Bounded(part, 0, 1) * 255 + 0.5f); }

static int OnPixel(float at) { return static_cast<int>(std::floor(Bounded(at, -1e6f, 1e6f) + 0.5f)); }

static SDL_Rect OnPixels(Rect rect) {
  const int x = OnPixel(rect.x), y = OnPixel(rect.y);
  // What has a size at all keeps at least one pixel.
  const int width = rect.width > 0 ? std::max(1, OnPixel(rect.x + rect.width) - x) : 0;
  const int height = rect.height > 0 ? std::max(1, OnPixel(rect.y + rect.height) - y) : 0;
  return {x, y, width, height};
}

Painter::~Painter() {
  for (auto& [name, texture] : m_textures) SDL_DestroyTexture(texture.texture);
  SDL_DestroyTexture(m_white);
}

void Painter::Paint(const DrawList& list) {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(m_renderer, &width, &height);
  m_clips = {{0, 0, static_cast<float>(width), static_cast<float>(height)}};
  m_glyphs.StartFrame();
  ForgetOldTextures();
  SDL_SetRenderDrawBlendMode(m_renderer, SDL_BLENDMODE_BLEND);
  SDL_SetRenderDrawColor(m_renderer, 0, 0, 0, 255);
  SDL_RenderClear(m_renderer);
  for (const DrawCommand& command : list) PaintCommand(command);
  SDL_RenderSetClipRect(m_renderer, nullptr);
}

Picture Painter::Capture(const DrawList& list) {
  Paint(list);
  Picture picture;
  SDL_GetRendererOutputSize(m_renderer, &picture.width, &picture.height);
  picture.pixels.resize(static_cast<size_t>(picture.width) * static_cast<size_t>(picture.height));
  SDL_RenderReadPixels(m_renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, picture.pixels.data(), picture.width * 4);
  return picture;
}

void Painter::PaintCommand(const DrawCommand& command) {
  const Rect& rect = command.rect;
  const Turn turn{command.turn, {rect.x + rect.width / 2, rect.y + rect.height / 2}};
  switch (command.kind) {
  case DrawCommand::Box: Fill(rect, command.color, turn); break;
  case DrawCommand::Sprite:
    if (const Texture* texture = LoadedTexture(command.name))
      PaintSprite(command, *texture, turn);
    else
      PaintMissing(command, turn);
    break;
  case DrawCommand::Text: {
    const Line line{command.name, {rect.x, rect.y}, command.size, std::numeric_limits<float>::max(), command.bold};
    if (command.outline.a > 0) PaintLine(line, true, command.outline, turn);
    PaintLine(line, false, command.color, turn);
    break;
  }
  case DrawCommand::PushClip:
    m_clips.push_back(Intersection(m_clips.back(), rect));
    ApplyClip();
    break;
  case DrawCommand::PopClip:
    if (m_clips.size() > 1) m_clips.pop_back();
    ApplyClip();
    break;
  }
}

void Painter::ApplyClip() {
  const SDL_Rect pixels = OnPixels(m_clips.back());
  SDL_RenderSetClipRect(m_renderer, &pixels);
}

bool Painter::Visible(Rect target, Turn turn) const {
  const Rect clip = m_clips.back();
  if (clip.width <= 0 || clip.height <= 0) return false;
  if (turn.degrees != 0) return true;
  const Rect seen = Intersection(clip, target);
  return seen.width > 0 && seen.height > 0;
}

void Painter::Fill(Rect target, Color color, Turn turn) {
  if (!Visible(target, turn)) return;
  if (turn.degrees == 0) {
    const SDL_Rect pixels = OnPixels(target);
    SDL_SetRenderDrawColor(m_renderer, ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a));
    SDL_RenderFillRect(m_renderer, &pixels);
    return;
  }
  if (!m_white) {
    const uint32_t white = 0xFFFFFFFF;
    m_white = SDL_CreateTexture(m_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, 1, 1);
    SDL_UpdateTexture(m_white, nullptr, &white, 4);
    SDL_SetTextureBlendMode(m_white, SDL_BLENDMODE_BLEND);
  }
  Copy(m_white, {0, 0, 1, 1}, target, color, turn);
}

void Painter::Copy(SDL_Texture* texture, Rect source, Rect target, Color color, Turn turn, bool mirrored) {
  if (!Visible(target, turn)) return;
  const SDL_Rect from = OnPixels(source), to = OnPixels(target);
  SDL_SetTextureColorMod(texture, ToByte(color.r), ToByte(color.g), ToByte(color.b));
  SDL_SetTextureAlphaMod(texture, ToByte(color.a));
  const SDL_Point about{OnPixel(turn.about.x) - to.x, OnPixel(turn.about.y) - to.y};
  SDL_RenderCopyEx(m_renderer, texture, &from, &to, turn.degrees, &about,
                   mirrored ? SDL_FLIP_HORIZONTAL : SDL_FLIP_NONE);
}

// In nine pieces, of which only the middle ones stretch.
void Painter::PaintSprite(const DrawCommand& command, const Texture& texture, Turn turn) {
  Rect source = command.source;
  if (source.width <= 0 || source.height <= 0) source = {0, 0, texture.width, texture.height};
  const Rect& target = command.rect;
  const Vector2 from{std::min(command.border.x, source.width / 2), std::min(command.border.y, source.height / 2)};
  const Vector2 to{std::min(from.x * command.cornerScale, target.width / 2),
                   std::min(from.y * command.cornerScale, target.height / 2)};
  const float sourceX[] = {0, from.x, source.width - from.x, source.width};
  const float sourceY[] = {0, from.y, source.height - from.y, source.height};
  const float targetX[] = {0, to.x, target.width - to.x, target.width};
  const float targetY[] = {0, to.y, target.height - to.y, target.height};
  for (int row = 0; row < 3; row++)
    for (int column = 0; column < 3; column++) {
      const Rect part{source.x + sourceX[column], source.y + sourceY[row], sourceX[column + 1] - sourceX[column],
                      sourceY[row + 1] - sourceY[row]};
      const float left = command.mirrored ? target.width - targetX[column + 1] : targetX[column];
      const Rect place{target.x + left, target.y + targetY[row], targetX[column + 1] - targetX[column],
                       targetY[row + 1] - targetY[row]};
      if (part.width > 0 && part.height > 0) Copy(texture.texture, part, place, command.color, turn, command.mirrored);
    }
}

void Painter::PaintMissing(const DrawCommand& command, Turn turn) {
  const std::string& label = command.label.empty() ? command.name : command.label;
  const Rect& rect = command.rect;
  const Color tint = command.color * kMissingTints[std::hash<std::string>()(label) % std::size(kMissingTints)];
  const Color light{1, 1, 1, command.color.a * 0.6f};
  Fill(rect, tint, turn);
  Fill({rect.x, rect.y, rect.width, 1}, light, turn);
  Fill({rect.x, rect.y, 1, rect.height}, light, turn);
  if (rect.height >= kNameSize)
    PaintLine({label, {rect.x + 2, rect.y + 1}, kNameSize, rect.x + rect.width}, false, light, turn);
}

void Painter::PaintLine(const Line& line, bool outline, Color color, Turn turn) {
  const int size = static_cast<int>(Bounded(line.size, 1, GlyphAtlas::kMaxSize) + 0.5f);
  const float stretch = std::max(1.0f, line.size / GlyphAtlas::kMaxSize);
  float x = line.at.x;
  for (size_t pos = 0; pos < line.text.size();) {
    const char32_t codePoint = NextCodePoint(line.text, pos);
    const float next = x + GlyphAdvance(codePoint, line.size);
    if (next > line.right) break;
    const GlyphAtlas::Glyph& glyph = m_glyphs.Find(codePoint, size, line.bold, outline);
    const auto scaled = [&](int length) { return static_cast<float>(length) * stretch; };
    if (glyph.page)
      Copy(glyph.page,
           {static_cast<float>(glyph.x), static_cast<float>(glyph.y), static_cast<float>(glyph.width),
            static_cast<float>(glyph.height)},
           {std::round(x) + scaled(glyph.left), std::round(line.at.y) + scaled(glyph.top), scaled(glyph.width),
            scaled(glyph.height)},
           color, turn);
    x = next;
  }
}

void Painter::ForgetOldTextures() {
  std::erase_if(m_textures, [](const auto& entry) {
    const bool old = entry.second.file != FindTexture(entry.first);
    if (old) SDL_DestroyTexture(entry.second.texture);
    return old;
  });
}

const Painter::Texture* Painter::LoadedTexture(const std::string& name) {
  auto known = m_textures.find(name);
  if (known == m_textures.end()) {
    Texture loaded{FindTexture(name)};
    if (!loaded.file) return nullptr;
    SDL_RWops* bytes = SDL_RWFromConstMem(loaded.file->data(), static_cast<int>(loaded.file->size()));
    loaded.texture = IMG_LoadTexture_RW(m_renderer, bytes, 1);
    int width = 0, height = 0;
    if (!loaded.texture) WriteLog(LogLevel::Warning, "Cannot read the image " + name + ": " + SDL_GetError());
    SDL_QueryTexture(loaded.texture, nullptr, nullptr, &width, &height);
    SDL_SetTextureScaleMode(loaded.texture, SDL_ScaleModeLinear);
    loaded.width = static_cast<float>(width);
    loaded.height = static_cast<float>(height);
    known = m_textures.emplace(name, std::move(loaded)).first;
  }
  return known->second.texture ? &known->second : nullptr;
}

} // namespace orvane
