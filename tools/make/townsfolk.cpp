// One of them, seen from the front: 100 high from the feet to the hair, then as large as he is to be.
#include "tools/make/townsfolk.h"

#include <cmath>

namespace orvane {

void Paint(InkCanvas& canvas, const Townsman& man) {
  const float size = man.height / 100;
  const auto stroke = [&](std::vector<BrushPoint> points, Color color) {
    for (BrushPoint& point : points)
      point = {man.feet.x + point.x * size, man.feet.y + point.y * size, point.radius * size};
    canvas.Stroke(points, color);
  };
  const auto shape = [&](std::vector<Vector2> corners, Color color) {
    for (Vector2& corner : corners) corner = man.feet + corner * size;
    canvas.Shape(corners, color, 0.35f);
  };
  const Color ink = InkColor(0x2B2624), skin = InkColor(0xEBD0B0), straw = InkColor(0xC79A5E);
  canvas.Wash({man.feet.x - 30 * size, man.feet.y - 8 * size, 60 * size, 16 * size}, InkColor(0x3B3430, 0.4f),
              [&](float x, float y) {
                return 1 - Smooth(0.3f, 1, std::hypot((x - man.feet.x) / (26 * size), (y - man.feet.y) / (7 * size)));
              });
  stroke({{-6, -10, 3.4f}, {-7, -1, 3.6f}}, ink);
  stroke({{6, -10, 3.4f}, {7, -1, 3.6f}}, ink);
  if (man.hasSword) stroke({{-20, -36, 1.4f}, {15, -79, 1.8f}}, ink);
  shape({{-16, -8}, {16, -8}, {12, -46}, {11, -75}, {-11, -75}, {-12, -46}}, man.robe);
  for (const float side : {-1.0f, 1.0f}) {
    stroke({{side * 10, -70, 4.6f}, {side * 17, -56, 5.2f}, {side * 15, -42, 5}}, man.robe);
    stroke({{side * 16, -8, 0.9f}, {side * 12, -44, 0.8f}}, ink);
    stroke({{side * 14, -70, 0.7f}, {side * 22, -55, 0.9f}, {side * 19, -39, 0.8f}}, ink);
    stroke({{side * 5, -76, 1.2f}, {side * -1.5f, -62, 1}}, InkColor(0xF6EEDD));
  }
  stroke({{-12, -50, 1.8f}, {12, -50, 1.8f}}, ink);
  stroke({{0, -85, 7.4f}, {0.5f, -83, 7}}, skin);
  if (man.hasHat) {
    shape({{-20, -88}, {0, -103}, {20, -88}, {0, -84}}, straw);
    stroke({{-20, -88, 0.8f}, {0, -84.5f, 0.8f}, {20, -88, 0.8f}}, ink);
    return;
  }
  stroke({{-6, -89, 3.4f}, {0, -92, 4.4f}, {6, -89, 3.4f}}, ink);
  stroke({{0, -98, 3.4f}, {0.5f, -99, 3.4f}}, ink);
}

} // namespace orvane
