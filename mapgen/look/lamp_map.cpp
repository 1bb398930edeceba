/*
 * Keeps a texel of brightness for each tile and spreads light by the shortest way, in a Dijkstra
 * search with a row of waiting tiles for each length. AddLamp and MoveHeroTo both go through
 * Spread and write into channels of m_light, which SeenAt and ToPicture read. Seen can only grow,
 * while HeroLamp is wiped and laid anew when the hero enters another tile of the map.
 */
#include "mapgen/look/lamp_map.h"

#include <cmath>

namespace orvane {

static constexpr float kSight = 20, kHeroLamp = 12;

LampMap::LampMap(Grid2D<uint8_t> open, float tileSize, Vector2 corner)
    : m_open(std::move(open)), m_tileSize(tileSize), m_corner(corner), m_light(m_open.Size()) {}

Rect LampMap::Area() const {
  return {m_corner.x, m_corner.y, static_cast<float>(m_open.Width()) * m_tileSize,
          static_cast<float>(m_open.Height()) * m_tileSize};
}

GridPoint LampMap::TileAt(Vector3 place) const {
  return {WholeBelow((place.x - m_corner.x) / m_tileSize), WholeBelow((place.z - m_corner.y) / m_tileSize)};
}

// Ways are counted in tenths of a tile. They are short, so that those of one length can wait in a row of their own.
template <class F> void LampMap::Spread(Vector3 place, float reach, F found) const {
  constexpr int32_t kStraight = 10, kAcross = 14;
  constexpr float kThroughRock = 2.6f;
  const GridPoint start = TileAt(place);
  const auto end = static_cast<int32_t>(reach / m_tileSize * kStraight);
  if (m_open.OutBound(start) || end <= 0) return;
  const int32_t side = end / kStraight + 1;
  const GridPoint corner{start.x - side, start.y - side};
  // Filled with `end`, so that ways as long as that are refused and no index into `waiting` goes
  // past its last row.
  Grid2D<int32_t> ways({2 * side + 1, 2 * side + 1}, end);
  std::vector<std::vector<GridPoint>> waiting(static_cast<size_t>(end));
  const auto reached = [&](GridPoint at, int32_t way) {
    const GridPoint near{at.x - corner.x, at.y - corner.y};
    if (m_open.OutBound(at) || ways.OutBound(near) || way >= ways[near]) return;
    ways[near] = way;
    waiting[static_cast<size_t>(way)].push_back(at);
  };
  reached(start, 0);
  // A step adds at least 10, so the row being walked does not grow; tiles join later ones.
  for (int32_t way = 0; way < end; way++)
    for (size_t i = 0; i < waiting[static_cast<size_t>(way)].size(); i++) {
      const GridPoint at = waiting[static_cast<size_t>(way)][i];
      if (ways[{at.x - corner.x, at.y - corner.y}] < way) continue; // a shorter way was found since
      found(at, 1 - static_cast<float>(way) / static_cast<float>(end));
      for (int32_t x = -1; x <= 1; x++)
        for (int32_t y = -1; y <= 1; y++) {
          const GridPoint next = at + GridPoint{x, y};
          if ((x == 0 && y == 0) || m_open.OutBound(next)) continue;
          const auto step = static_cast<float>(x && y ? kAcross : kStraight);
          // The tile that is entered sets the price: a slanting step costs 14 in the open and 36
          // into rock.
          reached(next, way + static_cast<int32_t>(m_open[next] ? step : step * kThroughRock));
        }
    }
}

void LampMap::AddLamp(Vector3 place, float reach, Channel channel) {
  Spread(place, reach, [&](GridPoint at, float light) {
    uint8_t& known = m_light[at][channel];
    // The brighter one wins, so lamps do not add up and their order does not matter.
    known = std::max(known, static_cast<uint8_t>(light * 255));
  });
}

bool LampMap::MoveHeroTo(Vector3 place) {
  const GridPoint tile = TileAt(place);
  if (tile == m_hero || m_open.OutBound(tile)) return false;
  const auto side = static_cast<int32_t>(kHeroLamp / m_tileSize) + 1;
  // Wipes as far around the old tile as its lamp could reach.
  for (int32_t x = m_hero.x - side; x <= m_hero.x + side; x++)
    for (int32_t y = m_hero.y - side; y <= m_hero.y + side; y++)
      if (m_open.InBounds({x, y})) m_light[{x, y}][HeroLamp] = 0;
  m_hero = tile;
  AddLamp(place, kHeroLamp, HeroLamp);
  Spread(place, kSight, [&](GridPoint at, float near) {
    uint8_t& seen = m_light[at][Seen];
    // Full for two thirds of the way, then fading: a brightness of 0.1 becomes 0.3, stored as 76.
    seen = std::max(seen, static_cast<uint8_t>(std::min(near * 3, 1.f) * 255));
  });
  return true;
}

float LampMap::SeenAt(Vector3 place) const {
  // Values belong to the middles of tiles, hence the half; tiles outside count as 0.
  const Vector2 at{(place.x - m_corner.x) / m_tileSize - 0.5f, (place.z - m_corner.y) / m_tileSize - 0.5f};
  const GridPoint tile{WholeBelow(at.x), WholeBelow(at.y)};
  const auto value = [&](int32_t right, int32_t ahead) {
    const GridPoint near = tile + GridPoint{right, ahead};
    return m_open.InBounds(near) ? static_cast<float>(m_light[near][Seen]) / 255 : 0.f;
  };
  const float u = at.x - static_cast<float>(tile.x), v = at.y - static_cast<float>(tile.y);
  return std::lerp(std::lerp(value(0, 0), value(1, 0), u), std::lerp(value(0, 1), value(1, 1), u), v);
}

std::shared_ptr<const Picture> LampMap::ToPicture() const {
  // A copy is softened, since m_light must stay sharp for SeenAt and for the next picture.
  MapPicture soft = m_light;
  for (int i = 0; i < 2; i++) soft.Soften(soft.Whole());
  return std::make_shared<const Picture>(soft.ToPicture());
}

} // namespace orvane
