// Light that walks: it goes round corners and hardly into rock. With it goes what the hero has seen.
#pragma once
#include "mapgen/look/map_picture.h"
#include "platform/math.h"

#include <memory>

namespace orvane {

class LampMap {
public:
  enum Channel { Seen, HeroLamp, Fire, Glimmer }; // of the picture's texels

  LampMap() = default;
  // Which small tiles can be walked on, how large they are, and where the first one begins.
  LampMap(Grid2D<uint8_t> open, float tileSize, Vector2 corner);

  void AddLamp(Vector3 place, float reach, Channel channel);
  bool MoveHeroTo(Vector3 place);    // false when that changes nothing
  float SeenAt(Vector3 place) const; // 0 to 1
  std::shared_ptr<const Picture> ToPicture() const;
  Rect Area() const;

private:
  GridPoint TileAt(Vector3 place) const;
  // Calls found(tile, brightness) for each tile that light from here reaches.
  template <class F> void Spread(Vector3 place, float reach, F found) const;

  Grid2D<uint8_t> m_open;
  float m_tileSize = 1;
  Vector2 m_corner;
  MapPicture m_light;
  GridPoint m_hero{-1, -1};
};

} // namespace orvane
