// Paints an icon: shapes that look puffed up, washed in three tones like all that is painted here, with the outline of
// a brush that is not quite steady. An icon is 100 x 100 units, y down.
#pragma once
#include "tools/make/ink.h"

#include <optional>

namespace orvane {

struct IconPaint {
  Color color;
  enum Form { Round, Ridge, Flat } form = Round; // Ridge: two slopes, as a blade has
  bool glossy = false;                           // bare paper in the light
  bool outlined = true;
};

class IconPainter {
public:
  // The seed makes the hand differ from icon to icon.
  IconPainter(int pixels, float seed);

  // What is painted from now on stands about this point, turned and scaled; mirrored, it is turned the other way round.
  void Place(Vector2 at, float degrees, float size);
  void SetMirrored(bool mirrored) { m_mirrored = mirrored; }
  // Moves and shrinks all that is placed from now on just as far as this area needs to lie within the icon.
  void FitIn(Rect area);
  Rect Reach() const { return m_reach; } // what the shapes take so far; on a tile they end with it
  bool IsCut() const;                    // whether that is more than there is

  void Area(std::vector<Vector2> corners, const IconPaint& paint, InkCanvas::Corners kind);
  void Band(std::vector<BrushPoint> points, const IconPaint& paint); // along a curve, as wide as its points say
  void Oval(Vector2 middle, Vector2 radius, const IconPaint& paint);
  void Ring(Vector2 middle, float radius, float width, const IconPaint& paint);
  // A square of wet colour, light in its middle. What comes later stays on it.
  void Tile(Color color);

  void Rim(); // a wider line around the whole
  Picture ToPicture() const;

private:
  struct Touch {
    float distance = 0; // to the shape's edge, negative inside
    Vector2 slant;      // of its surface: where it faces, 0 for the viewer
  };
  template <class TouchAt> void Lay(Rect bounds, const IconPaint& paint, const TouchAt& touchAt);
  Color Tone(const IconPaint& paint, const Touch& touch, Vector2 at) const;
  void Over(size_t pixel, Color color, float cover);
  Vector2 ToIcon(Vector2 point) const;

  int m_pixels;
  float m_unit; // pixels
  float m_seed;
  Vector2 m_at, m_along{1, 0};
  Vector2 m_shift; // of all places
  float m_shrink = 1;
  Rect m_reach;
  bool m_mirrored = false;
  std::vector<Color> m_colors;                // multiplied by alpha
  std::optional<std::vector<float>> m_ground; // alpha of the tile
};

} // namespace orvane
