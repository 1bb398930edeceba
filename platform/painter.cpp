// Turns a draw list into a picture. Everything is laid on whole pixels, so that text and thin lines stay sharp.
#include "platform/painter.h"

#include "platform/degrees.h"
#include "platform/drawing/scene_painter.h"
#include "platform/font.h"
#include "platform/utf8.h"

#include <algorithm>
#include <cstddef>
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

static int OnPixel(float at) { return static_cast<int>(std::floor(Bounded(at, -1e6f, 1e6f) + 0.5f)); }

static Rect OnPixels(Rect rect) {
  const int x = OnPixel(rect.x), y = OnPixel(rect.y);
  // What has a size at all keeps at least one pixel.
  const int width = rect.width > 0 ? std::max(1, OnPixel(rect.x + rect.width) - x) : 0;
  const int height = rect.height > 0 ? std::max(1, OnPixel(rect.y + rect.height) - y) : 0;
  return {static_cast<float>(x), static_cast<float>(y), static_cast<float>(width), static_cast<float>(height)};
}

static const char kVertexShader[] = R"(#version 330 core
layout(location = 0) in vec2 position; // pixels from the upper left corner
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 part;
layout(location = 3) in vec4 color;
layout(location = 4) in vec2 form;
uniform vec2 screen;
out vec2 at;
flat out vec4 within, tint;
flat out vec2 shape; // which of the texture's smaller copies, and whether only a disc of it is seen

void main() {
  at = uv;
  within = part;
  tint = color;
  shape = form;
  gl_Position = vec4(position.x / screen.x * 2.0 - 1.0, 1.0 - position.y / screen.y * 2.0, 0.0, 1.0);
}
)";

// Colours are multiplied with their alpha.
static const char kFragmentShader[] = R"(#version 330 core
in vec2 at;
flat in vec4 within, tint;
flat in vec2 shape;
uniform sampler2D image;
out vec4 result;

void main() {
  vec4 color = textureLod(image, clamp(at, within.xy, within.zw), shape.x);
  if (shape.y > 0.0) {
    float away = length((at * 2.0 - within.xy - within.zw) / (within.zw - within.xy));
    color *= 1.0 - smoothstep(1.0 - 2.0 * fwidth(away), 1.0, away);
  }
  if (tint.r < 0.0) color.rgb = vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))); // asks for gray
  result = color * vec4(abs(tint.rgb) * tint.a, tint.a);
}
)";

static const uint8_t kWhite[] = {255, 255, 255, 255};

Painter::Painter()
    : m_program("widgets", kVertexShader, kFragmentShader), m_white(NewTexture(1, 1, kWhite, {})), m_array(NewArray()),
      m_buffer(NewBuffer()) {
  glBindVertexArray(m_array);
  glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
  const size_t places[] = {offsetof(Corner, position), offsetof(Corner, uv), offsetof(Corner, part),
                           offsetof(Corner, color), offsetof(Corner, form)};
  for (GLuint slot = 0; slot < std::size(places); slot++) {
    glEnableVertexAttribArray(slot);
    glVertexAttribPointer(slot, slot == 2 || slot == 3 ? 4 : 2, GL_FLOAT, GL_FALSE, sizeof(Corner),
                          reinterpret_cast<const void*>(places[slot]));
  }
}

Painter::~Painter() = default;

void Painter::Paint(const DrawList& list, int width, int height, bool follows) {
  PaintParts(list, width, height, {{0, 0, static_cast<float>(width), static_cast<float>(height)}}, follows);
}

void Painter::PaintParts(const DrawList& list, int width, int height, const std::vector<Rect>& parts, bool follows) {
  m_follows = follows;
  m_width = width;
  m_height = height;
  m_glyphs.StartFrame();
  m_textures.ForgetOld();
  GLint framebuffer = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &framebuffer);
  m_framebuffer = static_cast<GLuint>(framebuffer);
  glEnable(GL_SCISSOR_TEST);
  for (const Rect& part : parts) PaintPart(list, part);
  glDisable(GL_SCISSOR_TEST);
}

void Painter::PaintPart(const DrawList& list, Rect part) {
  m_clips = {part};
  ApplyClip();
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  const size_t covered = CountCovered(list, part);
  for (size_t i = 0; i < list.size(); i++) {
    const bool isClip = list[i].kind == DrawCommand::PushClip || list[i].kind == DrawCommand::PopClip;
    if (isClip || i >= covered) PaintCommand(list[i]);
  }
  Flush();
}

size_t Painter::CountCovered(const DrawList& list, Rect part) {
  const auto isWhole = [&](const Rect& rect) {
    return rect.x <= part.x && rect.y <= part.y && rect.x + rect.width >= part.x + part.width &&
           rect.y + rect.height >= part.y + part.height;
  };
  size_t covered = 0;
  std::vector<bool> clips; // whether each leaves the whole part
  for (size_t i = 0; i < list.size(); i++) {
    const DrawCommand& command = list[i];
    if (command.kind == DrawCommand::PushClip) clips.push_back(isWhole(command.rect));
    if (command.kind == DrawCommand::PopClip && !clips.empty()) clips.pop_back();
    if (!isWhole(command.rect) || std::ranges::count(clips, false)) continue;
    if (command.round || command.turn != 0 || command.color.a < 1) continue;
    const Texture* texture = command.kind == DrawCommand::Sprite ? m_textures.Find(command.name) : nullptr;
    if (command.kind == DrawCommand::Box || (texture && texture->isOpaque)) covered = i;
  }
  return covered;
}

Picture Painter::Capture(const DrawList& list, int width, int height, bool follows) {
  const GlTexture texture = NewTexture(width, height, nullptr, {});
  const GlFramebuffer framebuffer = NewFramebuffer({texture});
  Paint(list, width, height, follows);
  return ReadFramebuffer(framebuffer, width, height);
}

Picture ReadFramebuffer(GLuint framebuffer, int width, int height) {
  Picture picture{width, height, std::vector<uint32_t>(static_cast<size_t>(width) * static_cast<size_t>(height))};
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
  glReadPixels(0, 0, width, height, GL_BGRA, GL_UNSIGNED_INT_8_8_8_8_REV, picture.pixels.data());
  for (int above = 0, below = height - 1; above < below; above++, below--) // OpenGL begins at the bottom
    std::swap_ranges(picture.pixels.begin() + above * width, picture.pixels.begin() + (above + 1) * width,
                     picture.pixels.begin() + below * width);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  return picture;
}

// --- Batches ---

void Painter::Flush() {
  if (m_corners.empty()) return;
  m_program.Use();
  m_program.Set("screen", Vector2{static_cast<float>(m_width), static_cast<float>(m_height)});
  m_program.SetTexture("image", 0, m_texture);
  glViewport(0, 0, m_width, m_height);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glBindVertexArray(m_array);
  glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_corners.size() * sizeof(Corner)), m_corners.data(),
               GL_STREAM_DRAW);
  glDrawArrays(GL_TRIANGLES, 0, static_cast<GLsizei>(m_corners.size()));
  m_corners.clear();
}

// What is squeezed in one direction only, like the middle of a narrow frame, keeps its lines: the other one counts. A
// little squeezed, the texture itself is sharper than its half.
static float SmallerCopy(Rect from, Rect to) {
  const float squeezed = std::min(from.width / std::max(to.width, 1.f), from.height / std::max(to.height, 1.f));
  return std::log2(std::max(squeezed, 1.f)) - 0.2f;
}

void Painter::Copy(Image image, Rect source, Rect target, Color color, Turn turn, bool mirrored, bool round) {
  if (!Visible(target, turn)) return;
  const Rect from = OnPixels(source), to = OnPixels(target);
  if (image.texture != m_texture || m_corners.size() > 60000) Flush();
  m_texture = image.texture;
  const auto bounded = [](float part) { return Bounded(part, -1, 1); };
  const Color tint{bounded(color.r), bounded(color.g), bounded(color.b), Bounded(color.a, 0, 1)};
  // Half a pixel inside, so that what lies beside it on the texture does not show.
  const Rect part{(from.x + 0.5f) / image.size.x, (from.y + 0.5f) / image.size.y,
                  (from.x + std::max(0.5f, from.width - 0.5f)) / image.size.x,
                  (from.y + std::max(0.5f, from.height - 0.5f)) / image.size.y};
  const Vector2 form{SmallerCopy(from, to), round ? 1.f : 0.f};
  const float radians = turn.degrees * kDegree, sine = std::sin(radians), cosine = std::cos(radians);
  for (const Vector2 corner : {Vector2{0, 0}, {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}}) {
    const Vector2 off = Vector2{to.x + to.width * corner.x, to.y + to.height * corner.y} - turn.about;
    const float along = mirrored ? 1 - corner.x : corner.x;
    m_corners.push_back(
        {turn.about + Vector2{off.x * cosine - off.y * sine, off.x * sine + off.y * cosine},
         {(from.x + from.width * along) / image.size.x, (from.y + from.height * corner.y) / image.size.y},
         part,
         tint,
         form});
  }
}

void Painter::Fill(Rect target, Color color, Turn turn) { Copy({m_white, {1, 1}}, {0, 0, 1, 1}, target, color, turn); }

void Painter::ApplyClip() {
  Flush();
  const Rect clip = OnPixels(m_clips.back());
  glScissor(static_cast<GLint>(clip.x), m_height - static_cast<GLint>(clip.y + clip.height),
            static_cast<GLsizei>(clip.width), static_cast<GLsizei>(clip.height));
}

bool Painter::Visible(Rect target, Turn turn) const {
  const Rect clip = m_clips.back();
  if (clip.width <= 0 || clip.height <= 0) return false;
  if (turn.degrees != 0) return target.width > 0 && target.height > 0;
  const Rect seen = Intersection(clip, OnPixels(target));
  return seen.width > 0 && seen.height > 0;
}

// --- Commands ---

void Painter::PaintCommand(const DrawCommand& command) {
  const Rect& rect = command.rect;
  const Rect pixels = OnPixels(rect); // or what is turned over would lie a pixel beside its place
  const Turn turn{command.turn, {pixels.x + pixels.width / 2, pixels.y + pixels.height / 2}};
  switch (command.kind) {
  case DrawCommand::Box: Fill(rect, command.color, turn); break;
  case DrawCommand::Sprite:
    if (const Texture* texture = m_textures.Find(command.name))
      PaintSprite(command, *texture, turn);
    else
      PaintMissing(command, turn);
    break;
  case DrawCommand::Text: {
    const Line line{command.name, {rect.x, rect.y}, command.size, std::numeric_limits<float>::max(), command.weight};
    if (command.outline.a > 0) PaintLine(line, true, command.outline, turn);
    PaintLine(line, false, command.color, turn);
    break;
  }
  case DrawCommand::Scene: PaintScene(command); break;
  case DrawCommand::PushClip:
    m_clips.push_back(Intersection(m_clips.back(), OnPixels(rect)));
    ApplyClip();
    break;
  case DrawCommand::PopClip:
    if (m_clips.size() > 1) m_clips.pop_back();
    ApplyClip();
    break;
  }
}

// In nine pieces, of which only the middle ones stretch.
void Painter::PaintSprite(const DrawCommand& command, const Texture& texture, Turn turn) {
  const Image image{texture.texture, {texture.width, texture.height}};
  Rect source = command.source;
  if (source.width <= 0 || source.height <= 0) source = {0, 0, texture.width, texture.height};
  const Rect& target = command.rect;
  const float sign = command.gray ? -1.0f : 1.0f; // which the shader understands
  const Color color = command.color * Color{sign, sign, sign, 1};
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
      if (part.width > 0 && part.height > 0) Copy(image, part, place, color, turn, command.mirrored, command.round);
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
    const GlyphAtlas::Glyph& glyph = m_glyphs.Find(codePoint, size, line.weight, outline);
    const auto scaled = [&](int length) { return static_cast<float>(length) * stretch; };
    if (glyph.page)
      Copy({glyph.page, {GlyphAtlas::kPageSize, GlyphAtlas::kPageSize}},
           {static_cast<float>(glyph.x), static_cast<float>(glyph.y), static_cast<float>(glyph.width),
            static_cast<float>(glyph.height)},
           {std::round(x) + scaled(glyph.left), std::round(line.at.y) + scaled(glyph.top), scaled(glyph.width),
            scaled(glyph.height)},
           color, turn);
    x = next;
  }
}

void Painter::PaintScene(const DrawCommand& command) {
  const Rect place = OnPixels(command.rect);
  const Camera* camera = command.scene ? command.scene->GetComponent<Camera>() : Camera::Main();
  if (!Visible(place, {}) || (!camera && !command.scene)) return;
  Flush();
  if (!m_scenes) m_scenes = std::make_unique<ScenePainter>(m_textures);
  const float unit = std::max(command.size, 1e-3f);
  const ScenePicture picture =
      camera ? GatherWorld(*camera)
             : GatherFigures(*command.scene, {command.sceneMiddle.x, command.sceneMiddle.y, 0}, place.height / unit);
  m_scenes->Paint(picture, {.framebuffer = m_framebuffer,
                            .x = static_cast<int>(place.x),
                            .y = m_height - static_cast<int>(place.y + place.height),
                            .width = static_cast<int>(place.width),
                            .height = static_cast<int>(place.height),
                            .alpha = Bounded(command.color.a, 0, 1),
                            .follows = m_follows});
}

} // namespace orvane
