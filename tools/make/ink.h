// A small painter of ink on paper: brush strokes, washes of mountains, and the soft shapes that sprites are made of.
#pragma once
#include "platform/math.h"
#include "platform/picture.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace orvane {

// The brush on its way: where it is, and how wide it is pressed down.
struct BrushPoint {
  float x, y, radius;
};

// Each picture is painted twice at once: in ink on paper, and for the other look in gold on a dark sheet.
class InkCanvas {
public:
  InkCanvas(int width, int height)
      : m_width(width), m_height(height), m_pixels(size_t(width) * size_t(height), {1, 1, 1, 0}), m_gold(m_pixels) {}
  int Width() const { return m_width; }
  int Height() const { return m_height; }

  // What is painted while they stay has the same colours in gold: dark things that bright letters stand on.
  void ColorsStay(bool stay) { m_colorsStay = stay; }

  // Lays a colour over the rectangle. The function answers how much of it each pixel takes, 0 to 1.
  using Coverage = std::function<float(float x, float y)>;
  void Wash(Rect area, Color color, const Coverage& coverage);
  void Fill(Color color);

  // A stroke through the points. A dry brush (0 to 1) leaves more and more streaks of paper towards its end.
  void Stroke(const std::vector<BrushPoint>& points, Color color, float dry = 0);
  // A filled shape with these corners, or a smooth one through them. Its colour gathers at the rim as far as `pool` (0
  // to 1) says.
  enum Corners { Sharp, Round };
  void Shape(const std::vector<Vector2>& corners, Color color, float pool = 0.25f, Corners kind = Sharp);
  // A range of mountains that fades into mist below its ridge, and hides what lies behind it. Over the last
  // pixels, as many as `joint` says, it comes back to where it began, so that copies stand side by side.
  void Mountains(float top, float height, float roughness, Color ink, Color mist, float seed, float joint = 0);

  void Paste(const InkCanvas& other, int x, int y);
  Picture ToPicture() const;
  Picture ToGoldPicture() const;

private:
  using Pixels = std::vector<Color>; // not multiplied by alpha

  Picture ToPicture(const Pixels& pixels) const;

  int m_width, m_height;
  Pixels m_pixels, m_gold;
  bool m_colorsStay = false;
};

// The colour that stands for this one on the dark sheet. White stays, since layouts give it its colour.
Color InGold(Color color);

constexpr Color InkColor(uint32_t rgb, float alpha = 1) { // 0xRRGGBB
  const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
  return {part(16), part(8), part(0), alpha};
}

constexpr Color Thin(Color color, float alpha) { return {color.r, color.g, color.b, alpha}; }

float Noise(float x, float y);                // smooth, 0 to 1
float Cloud(float x, float y, int fineness);  // several layers of it
float Smooth(float from, float to, float at); // 0 below, 1 above, soft in between
// The distance to a rectangle with round corners about (0, 0): negative inside.
float RoundBox(float x, float y, float halfWidth, float halfHeight, float corner);

// Shapes that many sprites have. `soft` blurs their edges.
Rect Whole(const InkCanvas& canvas);
void Block(InkCanvas& canvas, Rect at, float corner, Color color, float soft = 0.7f); // with round corners
void Disc(InkCanvas& canvas, Vector2 middle, float radius, Color color, float soft = 0.8f);
void Rod(InkCanvas& canvas, Rect at, Color color,
         float shade = 0.5f); // round wood that stands or lies, lit from one side

} // namespace orvane
