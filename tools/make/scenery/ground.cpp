#include "tools/make/scenery/ground.h"

#include "tools/make/scenery/solid.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const float kBeyond = 36; // paces of ground around the map
static const float kPiece = 18;  // side of one piece
static const float kStep = 1;    // between two corners
static const float kWater = -0.55f, kBed = -1.5f;
static const float kFar = 12; // distances are not needed beyond

static float ToSegment(Vector2 point, Vector2 a, Vector2 b) {
  const Vector2 way = b - a, off = point - a;
  const float along = std::clamp((off.x * way.x + off.y * way.y) / std::max(way.SqrLength(), 1e-6f), 0.f, 1.f);
  return (off - way * along).Length();
}

static float ToLines(const std::vector<std::vector<Vector2>>& lines, Vector2 point) {
  float nearest = 1e3f;
  for (const auto& line : lines)
    for (size_t i = 0; i + 1 < line.size(); i++) nearest = std::min(nearest, ToSegment(point, line[i], line[i + 1]));
  return nearest;
}

// The points joined by a line without corners.
static std::vector<Vector2> Rounded(const std::vector<Vector2>& points) {
  constexpr int kSteps = 6; // from one point to the next
  if (points.size() < 2) return points;
  std::vector<Stem> stems;
  for (const Vector2 point : points) stems.push_back({{point.x, 0, point.y}, 0});
  std::vector<Vector2> line;
  const int steps = static_cast<int>(points.size() - 1) * kSteps;
  for (int i = 0; i <= steps; i++) {
    const Vector3 at = AlongStems(stems, static_cast<float>(i) / static_cast<float>(steps)).at;
    line.push_back({at.x, at.z});
  }
  return line;
}

Ground::Ground(GroundPlan plan) : m_plan(std::move(plan)) {
  for (auto* lines : {&m_plan.paths, &m_plan.rivers})
    for (std::vector<Vector2>& line : *lines) line = Rounded(line);
}

float Ground::ToPath(float x, float z) const { return ToLines(m_plan.paths, {x, z}) * 2 / m_plan.pathWidth; }
float Ground::ToRiver(float x, float z) const { return ToLines(m_plan.rivers, {x, z}) * 5 / m_plan.riverWidth; }

float Ground::Height(float x, float z) const {
  const float path = ToPath(x, z), seed = m_plan.seed;
  float height = (Wavy(x * 0.17f + seed, z * 0.17f) - 0.4f) * m_plan.hills * Smooth(1.2f, 5, path);
  const float side = std::max(0.f, path - 7.5f);
  height += std::min(side * side * m_plan.slopes, side * 1.1f) * (0.6f + 0.8f * Wavy(x * 0.2f + seed + 7, z * 0.2f));
  const float river = 1 - Smooth(1.9f, 3.9f, ToRiver(x, z) + (Wavy(x * 0.9f, z * 0.9f) - 0.5f) * 0.8f);
  return height * (1 - river) + kBed * river;
}

static MeshVertex Corner(Vector3 position, Vector3 normal, Vector2 uv, uint32_t color, Surface surface) {
  MeshVertex corner;
  corner.position = position;
  corner.normal = normal;
  corner.uv = uv;
  corner.color = {static_cast<uint8_t>(color >> 16), static_cast<uint8_t>(color >> 8), static_cast<uint8_t>(color), 0};
  corner.surface = surface;
  return corner;
}

static void AddNet(Mesh& mesh, size_t first, uint32_t side) {
  for (uint32_t row = 0; row < side; row++)
    for (uint32_t column = 0; column < side; column++) {
      const uint32_t a = static_cast<uint32_t>(first) + row * (side + 1) + column, b = a + side + 1;
      mesh.indices.insert(mesh.indices.end(), {a, b, b + 1, a, b + 1, a + 1});
    }
}

Mesh Ground::Piece(Vector2 from, float side) const {
  Mesh mesh;
  const auto steps = static_cast<uint32_t>(std::lround(side / kStep));
  bool wet = false;
  for (uint32_t row = 0; row <= steps; row++)
    for (uint32_t column = 0; column <= steps; column++) {
      const float x = from.x + static_cast<float>(column) * kStep, z = from.y + static_cast<float>(row) * kStep;
      constexpr float kAside = 0.15f;
      const Vector3 normal{Height(x - kAside, z) - Height(x + kAside, z), 2 * kAside,
                           Height(x, z - kAside) - Height(x, z + kAside)};
      const Vector2 distances{std::min(ToPath(x, z), kFar), std::min(ToRiver(x, z), kFar)};
      mesh.vertices.push_back(
          Corner({x, Height(x, z), z}, normal.Normalized(), distances, m_plan.color, Surface::Ground));
      wet = wet || distances.y < 4;
    }
  AddNet(mesh, 0, steps);
  if (wet) AddWater(mesh, from, side);
  mesh.parts = {{0, static_cast<uint32_t>(mesh.indices.size())}};
  mesh.UpdateBounds();
  return mesh;
}

void Ground::AddWater(Mesh& mesh, Vector2 from, float side) const {
  constexpr float kWaterStep = 1.5f;
  const size_t first = mesh.vertices.size();
  const auto steps = static_cast<uint32_t>(std::lround(side / kWaterStep));
  for (uint32_t row = 0; row <= steps; row++)
    for (uint32_t column = 0; column <= steps; column++) {
      const float x = from.x + static_cast<float>(column) * kWaterStep,
                  z = from.y + static_cast<float>(row) * kWaterStep;
      const float deep = 1 - Smooth(kBed + 0.3f, kWater + 0.05f, Height(x, z));
      mesh.vertices.push_back(Corner({x, kWater, z}, {0, 1, 0}, {deep, 0}, 0xBCC7C4, Surface::Water));
    }
  AddNet(mesh, first, steps);
}

std::vector<Mesh> Ground::Pieces() const {
  std::vector<Mesh> pieces;
  for (float z = m_plan.from.y - kBeyond; z < m_plan.to.y + kBeyond; z += kPiece)
    for (float x = m_plan.from.x - kBeyond; x < m_plan.to.x + kBeyond; x += kPiece)
      pieces.push_back(Piece({x, z}, kPiece));
  return pieces;
}

} // namespace orvane
