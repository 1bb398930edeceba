#include "platform/kept_page.h"

#include "platform/drawing/joined_parts.h"
#include "platform/font.h"
#include "platform/painter.h"
#include "platform/texture.h"

#include <algorithm>
#include <cmath>
#include <ctime>
#include <span>
#include <utility>

namespace orvane {

static Rect Around(Rect rect, float more) {
  return {rect.x - more, rect.y - more, rect.width + 2 * more, rect.height + 2 * more};
}

// All that a command may touch.
static Rect PlaceOf(const DrawCommand& command) {
  Rect place = command.rect;
  if (command.kind == DrawCommand::Text) // strokes and outlines reach beyond their line
    place =
        Around({place.x, place.y, TextWidth(command.name, command.size), LineHeight(command.size)}, command.size / 3);
  if (command.turn != 0 && command.kind != DrawCommand::Scene) { // about the middle of its rectangle
    const Vector2 middle{command.rect.x + command.rect.width / 2, command.rect.y + command.rect.height / 2};
    const float wide = std::max(middle.x - place.x, place.x + place.width - middle.x);
    const float high = std::max(middle.y - place.y, place.y + place.height - middle.y);
    place = Around({middle.x, middle.y, 0, 0}, std::hypot(wide, high));
  }
  return Around(place, 1);
}

static Rect OnWholePixels(Rect rect) {
  const float x = std::floor(rect.x), y = std::floor(rect.y);
  return {x, y, std::ceil(rect.x + rect.width) - x, std::ceil(rect.y + rect.height) - y};
}

static float SizeOf(Rect rect) { return rect.width * rect.height; }

static float Sum(const std::vector<Rect>& parts) {
  float all = 0;
  for (const Rect& part : parts) all += SizeOf(part);
  return all;
}

// Without what lies below a page: a hidden world and all who walk there, or a figure.
static DrawList SeenOf(Painter& painter, const DrawList& list, Rect screen) {
  DrawList seen;
  for (size_t i = painter.CountCovered(list, screen); i < list.size(); i++) {
    const bool isScene = list[i].kind == DrawCommand::Scene;
    if (!isScene || i >= painter.CountCovered(list, Intersection(PlaceOf(list[i]), screen))) seen.push_back(list[i]);
  }
  return seen;
}

std::vector<Rect> ChangedParts(const DrawList& before, const DrawList& now, Rect screen) {
  if (before.size() != now.size()) return {screen};
  std::vector<Rect> parts, clips{screen};
  const auto add = [&](const DrawCommand& command) {
    const Rect seen = OnWholePixels(Intersection(clips.back(), PlaceOf(command)));
    if (SizeOf(seen) > 0) parts.push_back(Intersection(seen, screen));
  };
  for (size_t i = 0; i < now.size(); i++) {
    const DrawCommand& command = now[i];
    const bool isSame = command == before[i];
    if (command.kind == DrawCommand::PushClip || command.kind == DrawCommand::PopClip) {
      if (!isSame) return {screen};
      if (command.kind == DrawCommand::PushClip) clips.push_back(Intersection(clips.back(), command.rect));
      if (command.kind == DrawCommand::PopClip && clips.size() > 1) clips.pop_back();
    } else if (!isSame || command.kind == DrawCommand::Scene) {
      add(before[i]);
      add(command);
    }
  }
  return JoinedParts(std::move(parts), screen);
}

// By a hair that nobody sees at once, as something turns slowly or fades over a second.
static bool HardlyDiffers(const DrawCommand& before, const DrawCommand& now) {
  constexpr float kTurn = 1, kFade = 0.06f;
  if (now == before) return true;
  if (std::abs(now.turn - before.turn) > kTurn || std::abs(now.color.a - before.color.a) > kFade) return false;
  DrawCommand still = now;
  still.turn = before.turn;
  still.color.a = before.color.a;
  return still == before;
}

// Where a box lies before the rest, which shines faintly through mist.
static size_t FindMist(const DrawList& list, Rect screen) {
  constexpr float kThick = 0.5f;
  for (size_t i = list.size(); i-- > 0 && list[i].kind != DrawCommand::Scene;) // a figure before it must not jerk
    if (list[i].kind == DrawCommand::Box && list[i].color.a > kThick && list[i].color.a < 1 &&
        SizeOf(Intersection(list[i].rect, screen)) > SizeOf(screen) * 3 / 4)
      return i;
  return 0;
}

// Golden frames that glitter, or a figure that breathes, in a still window. Fewer pictures do for them.
bool KeptPage::OnlyStirs(const DrawList& list, const std::vector<Rect>& parts, Rect screen) const {
  const size_t mist = FindMist(list, screen);
  const auto before = std::span(m_list).subspan(FindMist(m_list, screen));
  return m_inSoftware && (mist > 0 || Sum(parts) < SizeOf(screen) / 3) &&
         std::ranges::equal(before, std::span(list).subspan(mist), HardlyDiffers);
}

// They take no more than a third of a core, unless they would jerk.
static std::chrono::milliseconds PauseAfter(std::clock_t startOfWork, std::chrono::milliseconds most) {
  using namespace std::chrono_literals;
  glFinish(); // the time of all cores counts
  return std::clamp(std::chrono::milliseconds((std::clock() - startOfWork) * 3'000 / CLOCKS_PER_SEC), 95ms, most);
}

bool KeptPage::Update(Painter& painter, const DrawList& list, int width, int height) {
  const Rect screen{0, 0, static_cast<float>(width), static_cast<float>(height)};
  DrawList seen = SeenOf(painter, list, screen);
  std::vector<Rect> parts{screen};
  bool isNew = true; // for another size or other images
  if (width != m_width || height != m_height) {
    // In the order of colours that windows have, so that showing it is a plain copy.
    m_texture = NewTexture(width, height, nullptr, {.given = GL_BGRA, .type = GL_UNSIGNED_INT_8_8_8_8_REV});
    m_framebuffer = NewFramebuffer({m_texture});
    m_width = width;
    m_height = height;
  } else if (m_textures == TextureChanges()) {
    parts = ChangedParts(m_list, seen, screen);
    isNew = false;
  }
  if (parts.empty()) return false;
  const auto now = std::chrono::steady_clock::now();
  if (!isNew && now < m_nextStir && OnlyStirs(seen, parts, screen)) return false;
  const std::clock_t startOfWork = std::clock();
  m_list = std::move(seen);
  m_textures = TextureChanges();
  glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
  painter.PaintParts(list, width, height, parts, m_inSoftware);
  const std::chrono::milliseconds most(FindMist(m_list, screen) > 0 ? 250 : 125);
  if (m_inSoftware) m_nextStir = now + PauseAfter(startOfWork, most);
  return true;
}

void KeptPage::Show() const {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, m_framebuffer);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, m_width, m_height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

} // namespace orvane
