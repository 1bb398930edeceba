/*
 * Works out the height of the ground at a point from its distances to rounded lines, and turns
 * squares of it into meshes. The constructor rounds the lines before anything measures against
 * them. Height, fed by ToPath, ToRiver and WayHeight, is asked afresh for each corner rather than
 * read from a grid, so pieces built apart agree along a shared edge. Parts divides the Area, and
 * Piece builds one part, with water where a river is near.
 */
#include "tools/make/scenery/ground.h"

#include "tools/make/scenery/solid.h"
#include "tools/make/scenery/water.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const float kBeyond = 36; // paces of ground around the map
// A whole multiple of kStep and of the water's 1.5, so that both nets end exactly at the edge.
static const float kPiece = 18;  // side of one piece
static const float kStep = 1;    // between two corners
static const float kBed = -1.5f;
static const float kFar = 12; // distances are not needed beyond

namespace {
struct Nearest { // place on a way
  float distance, height;
};
} // namespace

// For a way from (0,0) to (4,0), the point (1,3) gives along = 4/16 = 0.25, so distance 3 and a
// quarter of the climb. Ends that coincide give along = 0, not a division by zero.
static Nearest ToSegment(Vector2 point, const GroundPoint& a, const GroundPoint& b) {
  const Vector2 way = b.at - a.at, off = point - a.at;
  const float along = std::clamp((off.x * way.x + off.y * way.y) / std::max(way.SqrLength(), 1e-6f), 0.f, 1.f);
  return {(off - way * along).Length(), std::lerp(a.height, b.height, along)};
}

static float ToLines(const std::vector<GroundLine>& lines, Vector2 point) {
  float nearest = 1e3f;
  for (const GroundLine& line : lines)
    for (size_t i = 0; i + 1 < line.size(); i++)
      nearest = std::min(nearest, ToSegment(point, line[i], line[i + 1]).distance);
  return nearest;
}

// The points joined by a line without corners.
static GroundLine Rounded(const GroundLine& points) {
  constexpr int kSteps = 6; // from one point to the next
  if (points.size() < 2) return points;
  std::vector<Stem> stems;
  for (const GroundPoint& point : points) stems.push_back({{point.at.x, point.height, point.at.y}, 0});
  GroundLine line;
  // Three points become 12 steps and 13 points, both ends included.
  const int steps = static_cast<int>(points.size() - 1) * kSteps;
  for (int i = 0; i <= steps; i++) {
    const Vector3 at = AlongStems(stems, static_cast<float>(i) / static_cast<float>(steps)).at;
    line.push_back({{at.x, at.z}, at.y});
  }
  return line;
}

Ground::Ground(GroundPlan plan) : m_plan(std::move(plan)) {
  for (auto* lines : {&m_plan.paths, &m_plan.rivers})
    for (GroundLine& line : *lines) line = Rounded(line);
  for (const GroundLine& line : m_plan.paths)
    for (const GroundPoint& point : line) m_climbs = m_climbs || point.height != 0;
}

// The land follows its ways, the nearest ones most.
float Ground::WayHeight(float x, float z) const {
  if (!m_climbs) return 0;
  float sum = 0, weights = 0;
  for (const GroundLine& line : m_plan.paths)
    for (size_t i = 0; i + 1 < line.size(); i++) {
      const Nearest near = ToSegment({x, z}, line[i], line[i + 1]);
      // A segment underfoot weighs 1/0.3^4, about 123, one 2 paces off about 0.04. The 0.3 keeps
      // the weight finite on the way itself.
      const float weight = 1 / std::pow(near.distance + 0.3f, 4.f);
      sum += near.height * weight;
      weights += weight;
    }
  return sum / weights;
}

// Their edges are alike, however wide they are.
float Ground::ToPath(float x, float z) const { return ToLines(m_plan.paths, {x, z}) - m_plan.pathWidth / 2 + 1; }
float Ground::ToRiver(float x, float z) const { return ToLines(m_plan.rivers, {x, z}) - m_plan.riverWidth / 2 + 2.5f; }

float Ground::Height(float x, float z) const {
  const float path = ToPath(x, z), seed = m_plan.seed;
  float height = (Wavy(x * 0.17f + seed, z * 0.17f) - 0.4f) * m_plan.hills * Smooth(1.2f, 5, path);
  height = std::max(height, kWaterHeight + 0.1f); // only rivers lie lower
  // Rocks close the valley. On the viewer's side they are low, or they would hide whoever stands behind them.
  const float nearer = Smooth(-1.5f, 1.5f, path - ToPath(x, z + 2));
  const float side = path - m_plan.valley + (Wavy(x * 0.16f + seed + 7, z * 0.16f) - 0.5f) * 7;
  const float rock = std::lerp(1.f, 0.4f, nearer) * (0.75f + 0.6f * Wavy(x * 0.3f, z * 0.3f + seed));
  height += m_plan.rocks *
            (rock * Smooth(0, std::lerp(3.6f, 1.5f, nearer), side) + 0.05f * std::max(0.f, side - 4) * (1 - nearer));
  height += WayHeight(x, z);
  // Blended in last, so a river cuts through hills, rocks and ways alike, down to kBed.
  const float river = 1 - Smooth(1.9f, 3.9f, ToRiver(x, z) + (Wavy(x * 0.9f, z * 0.9f) - 0.5f) * 0.8f);
  return height * (1 - river) + kBed * river;
}

float Ground::Steepness(float x, float z) const {
  constexpr float kAside = 0.5f;
  return Vector2{Height(x + kAside, z) - Height(x - kAside, z), Height(x, z + kAside) - Height(x, z - kAside)}.Length();
}

bool Ground::IsOnMap(Vector2 at) const { return std::max(std::fabs(at.x), std::fabs(at.y)) < m_plan.end; }

float Ground::Closes(float x, float z) const {
  const float beyond = std::max(std::fabs(x), std::fabs(z)) - m_plan.end;
  // With the default plan this begins 4.9 paces from a path and is full at 14, or it rises between
  // 12 and 2 paces before the end, whichever gives more.
  return std::max(Smooth(m_plan.valley * 0.35f, m_plan.valley, ToPath(x, z)), Smooth(-12, -2, beyond));
}

// Here uv carries measures: distances to path and river for ground, depth and distance to the
// river for water.
static MeshVertex Corner(Vector3 position, Vector3 normal, Vector2 uv, uint32_t color, Surface surface) {
  MeshVertex corner;
  corner.position = position;
  corner.normal = normal;
  corner.uv = uv;
  corner.color = {static_cast<uint8_t>(color >> 16), static_cast<uint8_t>(color >> 8), static_cast<uint8_t>(color), 0};
  corner.surface = surface;
  return corner;
}

template <class Needed> static void AddNet(Mesh& mesh, size_t first, uint32_t side, const Needed& needed) {
  for (uint32_t row = 0; row < side; row++)
    for (uint32_t column = 0; column < side; column++) {
      // Rows have side + 1 corners: with side 2, the second row starts at a = 3 and b = 6. A cell
      // left out keeps its corners; only its indices are missing.
      const uint32_t a = static_cast<uint32_t>(first) + row * (side + 1) + column, b = a + side + 1;
      if (needed(mesh.vertices[a].position)) mesh.indices.insert(mesh.indices.end(), {a, b, b + 1, a, b + 1, a + 1});
    }
}

Mesh Ground::Piece(const Rect& part) const {
  const Vector2 from{part.x, part.y};
  // A part is taken as square; its height is not read.
  const float side = part.width;
  Mesh mesh;
  const auto steps = static_cast<uint32_t>(std::lround(side / kStep));
  bool wet = false;
  for (uint32_t row = 0; row <= steps; row++)
    for (uint32_t column = 0; column <= steps; column++) {
      const float x = from.x + static_cast<float>(column) * kStep, z = from.y + static_cast<float>(row) * kStep;
      // Normals come from Height, not from the triangles, so they also match across pieces.
      constexpr float kAside = 0.15f;
      const Vector3 normal{Height(x - kAside, z) - Height(x + kAside, z), 2 * kAside,
                           Height(x, z - kAside) - Height(x, z + kAside)};
      const Vector2 distances{std::min(ToPath(x, z), kFar), std::min(ToRiver(x, z), kFar)};
      mesh.vertices.push_back(
          Corner({x, Height(x, z), z}, normal.Normalized(), distances, m_plan.color, Surface::Ground));
      wet = wet || distances.y < 4;
    }
  AddNet(mesh, 0, steps, [](Vector3) { return true; });
  if (wet) AddWater(mesh, from, side);
  // After AddWater, so that one part covers ground and water.
  mesh.parts = {{0, static_cast<uint32_t>(mesh.indices.size())}};
  mesh.UpdateBounds();
  return mesh;
}

void Ground::AddWater(Mesh& mesh, Vector2 from, float side) const {
  constexpr float kWaterStep = 1.5f;
  // Taken before the first water corner is added, since the ground's corners come first in the
  // same list.
  const size_t first = mesh.vertices.size();
  const auto steps = static_cast<uint32_t>(std::lround(side / kWaterStep));
  for (uint32_t row = 0; row <= steps; row++)
    for (uint32_t column = 0; column <= steps; column++) {
      const float x = from.x + static_cast<float>(column) * kWaterStep,
                  z = from.y + static_cast<float>(row) * kWaterStep;
      // 1 over the bed, falling to 0 where the ground comes up to the surface.
      const float deep = 1 - Smooth(kBed + 0.3f, kWaterHeight + 0.05f, Height(x, z));
      mesh.vertices.push_back(Corner({x, kWaterHeight, z}, {0, 1, 0}, {deep, ToRiver(x, z)}, 0xB2BDB8, Surface::Water));
    }
  AddNet(mesh, first, steps, [&](Vector3 corner) { // what lies below the ground would be painted, too
    return ToRiver(corner.x + kWaterStep / 2, corner.z + kWaterStep / 2) < 4.8f;
  });
}

Rect Ground::Area() const {
  const Vector2 from = m_plan.from, size = m_plan.to - from;
  // 60 paces of map become 132, then 8 pieces of 18, or 144. The surplus lies on the far side:
  // from -66 to 78.
  const auto whole = [](float length) { return std::ceil((length + 2 * kBeyond) / kPiece) * kPiece; };
  return {from.x - kBeyond, from.y - kBeyond, whole(size.x), whole(size.y)};
}

std::vector<Rect> Ground::Parts() const {
  std::vector<Rect> parts;
  const Rect all = Area();
  for (float z = all.y; z < all.y + all.height; z += kPiece)
    for (float x = all.x; x < all.x + all.width; x += kPiece) parts.push_back({x, z, kPiece, kPiece});
  return parts;
}

} // namespace orvane
