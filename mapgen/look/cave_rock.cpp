/*
 * Turns the outlines of a cave into a height field and cuts that into small meshes. The
 * constructor works in a fixed order: MeasureDepths fills m_depths with signed distances to the
 * outlines, then Rise reads them to fill m_heights; Height, Depth and Pieces just read the
 * results. Both grids have the same square shape, centred on the origin, so PlaceOf and CellAt
 * serve for either. The unevenness comes from Hash, which depends on coordinates alone, so the
 * same cave and style give the same rock.
 */
#include "mapgen/look/cave_rock.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr float kStep = 0.5f;      // between two heights
static constexpr float kBeyond = 20;      // the camera sees so far over the edge of the map
static constexpr float kDeepest = 4;      // nothing changes further in
static constexpr int32_t kPieceSide = 32; // heights

// --- Noise of stone ---

static float Hash(int32_t x, int32_t y) { // 0 to 1
  // Unsigned, so that negative coordinates and overflow wrap around in a defined way.
  uint32_t hash = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  hash = (hash ^ (hash >> 13)) * 1274126177u;
  return static_cast<float>((hash ^ (hash >> 16)) & 0xFFFF) / 65535.f;
}

// An S-curve from 0 to 1, level at both ends: a quarter of the way gives 0.16, half of it 0.5.
static float Rising(float from, float to, float value) {
  const float part = std::clamp((value - from) / (to - from), 0.f, 1.f);
  return part * part * (3 - 2 * part);
}

static float Waves(float x, float y) {
  const int32_t i = WholeBelow(x), j = WholeBelow(y);
  const float u = Rising(0, 1, x - static_cast<float>(i)), v = Rising(0, 1, y - static_cast<float>(j));
  return std::lerp(std::lerp(Hash(i, j), Hash(i + 1, j), u), std::lerp(Hash(i, j + 1), Hash(i + 1, j + 1), u), v);
}

static float Clouds(float x, float y) {
  return Waves(x, y) * 0.55f + Waves(x * 2 + 7, y * 2 + 3) * 0.28f + Waves(x * 4 + 1, y * 4 + 9) * 0.17f;
}

// Blocks of stone, each of another height and tilted its own way; about -0.5 to 0.5.
static float Crag(float x, float y) {
  const int32_t left = WholeBelow(x), low = WholeBelow(y);
  // More than can occur: the point of the place's own cell is at most 2 away, squared, so one is
  // always found.
  float nearest = 9, height = 0;
  for (int32_t i = left - 1; i <= left + 1; i++)
    for (int32_t j = low - 1; j <= low + 1; j++) {
      const float awayX = static_cast<float>(i) + Hash(i, j) - x, awayY = static_cast<float>(j) + Hash(j + 77, i) - y;
      const float distance = awayX * awayX + awayY * awayY;
      if (distance >= nearest) continue;
      nearest = distance;
      height = Hash(i + 13, j + 5) - 0.5f + (awayX * 0.5f + awayY * 0.35f) * (Hash(i, j + 31) - 0.2f);
    }
  return height;
}

// --- How deep in the rock a place is ---

// Cuts the corners of a closed line.
static std::vector<Vector2> Rounded(const std::vector<Vector2>& line) {
  std::vector<Vector2> round;
  for (size_t i = 0; i < line.size(); i++) {
    const Vector2 a = line[i], b = line[(i + 1) % line.size()];
    // Each side gives two points, at a quarter and at three quarters of it, so the count doubles:
    // from (0, 0) to (4, 0) come (1, 0) and (3, 0).
    round.push_back(a * 0.75f + b * 0.25f);
    round.push_back(a * 0.25f + b * 0.75f);
  }
  return round;
}

Vector2 CaveRock::PlaceOf(GridPoint at) const {
  return {static_cast<float>(at.x) * kStep - m_reach, static_cast<float>(at.y) * kStep - m_reach};
}

GridPoint CaveRock::CellAt(float x, float z) const {
  const auto cell = [&](float value, int32_t size) {
    // Ends at size - 2, because Between also reads the next cell to the right and ahead.
    return std::clamp(static_cast<int32_t>((value + m_reach) / kStep), 0, size - 2);
  };
  return {cell(x, m_depths.Width()), cell(z, m_depths.Height())};
}

CaveRock::CaveRock(const MeshGenerator& cave, const MapStyle& style) {
  m_reach = static_cast<float>(cave.tileConfiguration.Width()) * cave.squareSize / 2 + kBeyond;
  const auto side = static_cast<int32_t>(2 * m_reach / kStep) + 1;
  // Depths stay squared until the end of MeasureDepths, so the limit of 4 starts as 16.
  m_depths = Grid2D<float>({side, side}, kDeepest * kDeepest);
  m_heights = Grid2D<float>({side, side});
  MeasureDepths(cave);
  Rise(style);
}

void CaveRock::MeasureDepths(const MeshGenerator& cave) {
  Grid2D<uint8_t> crossed(m_depths.Size()); // an outline runs between this place and the one to its left
  for (const MeshGenerator::Outline& outline : cave.AllOutlines) {
    std::vector<Vector2> line;
    // The last index is left out, as the modulo below and in Rounded closes the line.
    for (size_t i = 0; i + 1 < outline.size(); i++) {
      const Vector3 corner = cave.vertices[static_cast<size_t>(outline[i])];
      line.push_back({corner.x, corner.z});
    }
    line = Rounded(Rounded(line));
    for (size_t i = 0; i < line.size(); i++) {
      const Vector2 from = line[i], way = line[(i + 1) % line.size()] - from, to = from + way;
      const GridPoint low = CellAt(std::min(from.x, to.x) - kDeepest, std::min(from.y, to.y) - kDeepest);
      const GridPoint high = CellAt(std::max(from.x, to.x) + kDeepest, std::max(from.y, to.y) + kDeepest);
      for (int32_t z = low.y; z <= high.y; z++) {
        const float height = PlaceOf({0, z}).y;
        // An end exactly on the row counts as below it. A level line never passes this test, so
        // way.y is not 0 in the division.
        if ((from.y > height) != (to.y > height)) {
          const float x = from.x + (height - from.y) / way.y * way.x;
          const GridPoint right{static_cast<int32_t>(std::ceil((x + m_reach) / kStep)), z};
          // Flips instead of setting, so that two crossings between the same two places cancel
          // out.
          if (crossed.InBounds(right)) crossed[right] ^= 1;
        }
        for (int32_t x = low.x; x <= high.x; x++) {
          const Vector2 away = PlaceOf({x, z}) - from;
          // Finds the nearest point of the line, held between its ends; the tiny minimum avoids 0
          // / 0 where both ends coincide.
          const float part = std::clamp((away.x * way.x + away.y * way.y) / std::max(way.SqrLength(), 1e-9f), 0.f, 1.f);
          float& nearest = m_depths[{x, z}];
          nearest = std::min(nearest, (away - way * part).SqrLength());
        }
      }
    }
  }
  for (int32_t z = 0; z < m_depths.Height(); z++)
    for (int32_t x = 0, onFloor = 0; x < m_depths.Width(); x++) {
      // Each row begins in rock and changes sides at each crossing: flips at columns 7 and 31 make
      // 7 to 30 floor, and an outline inside another encloses rock again.
      onFloor ^= crossed[{x, z}];
      float& depth = m_depths[{x, z}];
      depth = std::sqrt(depth) * (onFloor ? -1.f : 1.f);
    }
}

// --- The rock itself ---

static float FreeHeight(Vector2 at, float depth, float crag, const MapStyle& style) {
  const float height = style.rockHeight * (0.62f + 0.75f * Clouds(at.x * 0.22f + 9, at.y * 0.22f + 4));
  return (height + crag * style.rockRoughness * 1.6f) * std::pow(Rising(-0.05f, style.rockRise, depth), 0.8f);
}

void CaveRock::Rise(const MapStyle& style) {
  constexpr float kView = 0.8f; // how steeply the camera looks down
  for (int32_t x = 0; x < m_heights.Width(); x++) {
    float toFloor = 9; // from here to where the floor begins again, further ahead
    // From far to near, because the floor that rock could hide lies at greater z, and its distance
    // must be known first.
    for (int32_t z = m_heights.Height() - 1; z >= 0; z--) {
      const Vector2 at = PlaceOf({x, z});
      const float known = m_depths[{x, z}];
      // Frays the edge by up to 0.35 on the rock's side but about 0.1 on the floor's, so that rock
      // creeps little onto the floor. m_depths keeps the values without this.
      const float depth = known + (Clouds(at.x * 0.8f + 40, at.y * 0.8f + 40) - 0.5f) * 0.7f * (known > 0 ? 1 : 0.3f);
      if (depth <= 0) {
        toFloor = 0;
        m_heights[{x, z}] = std::max(depth, -0.5f) * 0.6f; // below the floor
        continue;
      }
      toFloor += kStep;
      const float crag = Crag(at.x * 0.62f, at.y * 0.62f);
      // Limits rock by its distance to the floor ahead: half a unit before it the line of sight
      // leaves 0.42, two units before it 1.62. Within 0.6 of the edge a small extra grows in,
      // larger for a raised crag.
      const float hides = toFloor * kView + 0.02f + Rising(0, 0.6f, depth) * (0.08f + std::max(0.f, crag) * 0.35f);
      // At least 0.02, so that Piece does not take rock for ground below the floor.
      m_heights[{x, z}] = std::max(0.02f, std::min(FreeHeight(at, depth, crag, style), hides));
    }
  }
}

float CaveRock::Between(const Grid2D<float>& values, float x, float z) const {
  const GridPoint at = CellAt(x, z);
  const Vector2 corner = PlaceOf(at);
  const float u = std::clamp((x - corner.x) / kStep, 0.f, 1.f), v = std::clamp((z - corner.y) / kStep, 0.f, 1.f);
  const auto value = [&](int32_t right, int32_t ahead) { return values[at + GridPoint{right, ahead}]; };
  return std::lerp(std::lerp(value(0, 0), value(1, 0), u), std::lerp(value(0, 1), value(1, 1), u), v);
}

std::shared_ptr<const Mesh> CaveRock::Piece(GridPoint from) const {
  const auto height = [&](GridPoint at) {
    return m_heights[{std::clamp(at.x, 0, m_heights.Width() - 1), std::clamp(at.y, 0, m_heights.Height() - 1)}];
  };
  auto mesh = std::make_shared<Mesh>();
  Grid2D<int32_t> corners({kPieceSide + 1, kPieceSide + 1}, -1);
  const auto corner = [&](int32_t x, int32_t z) {
    int32_t& known = corners[{x, z}];
    if (known >= 0) return static_cast<uint32_t>(known);
    const GridPoint at = from + GridPoint{x, z};
    const Vector2 place = PlaceOf(at);
    known = static_cast<int32_t>(mesh->vertices.size());
    MeshVertex& vertex = mesh->vertices.emplace_back();
    vertex.position = {place.x, height(at), place.y};
    // The slope between both neighbours, 2 * kStep apart. They are read from the whole grid, not
    // just this piece, so the shading does not break at a seam.
    vertex.normal = Vector3{height(at + GridPoint{-1, 0}) - height(at + GridPoint{1, 0}), 2 * kStep,
                            height(at + GridPoint{0, -1}) - height(at + GridPoint{0, 1})}
                        .Normalized();
    vertex.surface = Surface::CaveRock;
    return static_cast<uint32_t>(known);
  };
  for (int32_t z = 0; z < kPieceSide && from.y + z + 1 < m_heights.Height(); z++)
    for (int32_t x = 0; x < kPieceSide && from.x + x + 1 < m_heights.Width(); x++) {
      const auto at = [&](int32_t right, int32_t ahead) { return height(from + GridPoint{x + right, z + ahead}); };
      if (std::max({at(0, 0), at(1, 0), at(0, 1), at(1, 1)}) <= 0) continue; // below the floor
      const uint32_t a = corner(x, z), b = corner(x, z + 1), c = corner(x + 1, z + 1), d = corner(x + 1, z);
      const bool across = std::abs(at(0, 0) - at(1, 1)) < std::abs(at(1, 0) - at(0, 1)); // the flatter way
      for (const uint32_t index : {a, b, across ? c : d, across ? a : b, c, d}) mesh->indices.push_back(index);
    }
  if (mesh->indices.empty()) return nullptr;
  mesh->parts = {{0, static_cast<uint32_t>(mesh->indices.size())}};
  mesh->UpdateBounds();
  return mesh;
}

std::vector<std::shared_ptr<const Mesh>> CaveRock::Pieces() const {
  std::vector<std::shared_ptr<const Mesh>> pieces;
  // Neighbouring pieces repeat the heights on their common edge. With 201 heights they start at 0,
  // 32 and so on to 192, the last having 8 squares.
  for (int32_t z = 0; z + 1 < m_heights.Height(); z += kPieceSide)
    for (int32_t x = 0; x + 1 < m_heights.Width(); x += kPieceSide)
      if (auto piece = Piece({x, z})) pieces.push_back(std::move(piece));
  return pieces;
}

std::shared_ptr<const Mesh> CaveFloorMesh(float reach) {
  constexpr float kSquare = 4;
  auto mesh = std::make_shared<Mesh>();
  const auto side = static_cast<uint32_t>(2 * (reach + kBeyond) / kSquare) + 1;
  const float start = -static_cast<float>(side) * kSquare / 2;
  for (uint32_t z = 0; z <= side; z++)
    for (uint32_t x = 0; x <= side; x++) {
      MeshVertex& vertex = mesh->vertices.emplace_back();
      vertex.position = {start + static_cast<float>(x) * kSquare, 0, start + static_cast<float>(z) * kSquare};
      vertex.normal = {0, 1, 0};
      vertex.surface = Surface::CaveFloor;
      // The last row and column just close squares begun before them; b already points to vertices
      // that the next row adds.
      if (x == side || z == side) continue;
      const uint32_t a = z * (side + 1) + x, b = a + side + 1;
      for (const uint32_t index : {a, b, b + 1, a, b + 1, a + 1}) mesh->indices.push_back(index);
    }
  mesh->parts = {{0, static_cast<uint32_t>(mesh->indices.size())}};
  mesh->UpdateBounds();
  return mesh;
}

} // namespace orvane
