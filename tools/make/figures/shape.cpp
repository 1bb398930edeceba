/*
 * Builds skinned meshes from rings of corners, point grids and end caps. Tube, Ball and Band
 * describe a form as rings and hand them to Lay, which places the corners, joins neighbouring
 * rings with triangles and closes the ends; Sheet joins its points directly. Both finish with
 * Smooth, which needs all triangles of the piece and touches only these, so pieces that meet keep
 * a hard edge. Detail decides how many corners go around. All pieces gather in one mesh, which
 * Take reorders and moves out, so it comes last.
 */
#include "tools/make/figures/shape.h"

#include "tools/make/figures/curve.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

// A share of 0.25 gives 0.75 to the first bone and 0.25 to the second. The two spare places name
// bone 0 with no share.
Hold Hold::Between(int from, int to, float share) {
  share = std::clamp(share, 0.f, 1.f);
  return {{from, to}, {1 - share, share}};
}

HoldAt Held(int bone) {
  return [bone](Vector3) { return Hold::By(bone); };
}

void Shape::AddCorner(Vector3 place, uint32_t color, const Paint& paint, const Hold& hold) {
  MeshVertex corner;
  corner.position = place;
  corner.color = {static_cast<uint8_t>(color >> 16), static_cast<uint8_t>(color >> 8), static_cast<uint8_t>(color),
                  paint.line};
  corner.surface = paint.surface;
  corner.part = m_part;
  int left = 255;
  size_t strongest = 0;
  for (size_t i = 0; i < 4; i++) {
    corner.bones[i] = static_cast<uint8_t>(hold.bones[i]);
    corner.weights[i] = static_cast<uint8_t>(std::lround(std::clamp(hold.shares[i], 0.f, 1.f) * 255));
    left -= corner.weights[i];
    if (corner.weights[i] > corner.weights[strongest]) strongest = i;
  }
  // Rounded weights may miss 255, and the strongest bone takes the difference. Shares of 0.5 and
  // 0.5 round to 128 and 128, so the first becomes 127.
  corner.weights[strongest] = static_cast<uint8_t>(corner.weights[strongest] + left);
  m_mesh.vertices.push_back(corner);
}

void Shape::AddTriangle(size_t a, size_t b, size_t c) {
  for (size_t corner : {a, b, c}) m_mesh.indices.push_back(static_cast<uint32_t>(corner));
}

void Shape::Smooth(size_t firstCorner, size_t firstIndex) {
  std::vector<MeshVertex>& corners = m_mesh.vertices;
  const std::vector<uint32_t>& indices = m_mesh.indices;
  for (size_t i = firstIndex; i < indices.size(); i += 3) {
    const Vector3 a = corners[indices[i]].position;
    // The cross product is left at its full length, which grows with the area, so large triangles
    // count for more in a corner's normal.
    const Vector3 normal = Cross(corners[indices[i + 1]].position - a, corners[indices[i + 2]].position - a);
    for (size_t k = 0; k < 3; k++) corners[indices[i + k]].normal += normal;
  }
  // Tiny triangles give tiny sums: sides of 0.001 make about 0.000001. The factor lifts these
  // before they are normalized.
  for (size_t i = firstCorner; i < corners.size(); i++) corners[i].normal = (corners[i].normal * 1e4f).Normalized();
}

void Shape::AddEnd(const Ring& ring, size_t firstOfRing, int sides, bool far, Paint paint, const HoldAt& hold) {
  const size_t middle = Corners();
  AddCorner(ring.center, ring.color == kNoColor ? paint.color : ring.color, paint,
            hold ? hold(ring.center) : ring.hold);
  for (int side = 0; side < sides; side++) {
    const size_t a = firstOfRing + static_cast<size_t>(side), b = firstOfRing + static_cast<size_t>((side + 1) % sides);
    // Seen from beyond the far end, a to b runs counterclockwise. The near end faces the other
    // way, so its order is swapped to keep the front outside.
    far ? AddTriangle(a, b, middle) : AddTriangle(b, a, middle);
  }
}

// Further rings between those given, so that no corner shows.
static std::vector<Ring> Rounded(const std::vector<Ring>& rings) {
  // Each stretch between two rings gives two rings, and the last is added at the end: 3 rings
  // become 5. There must be at least one.
  constexpr int kSteps = 2;
  std::vector<Ring> all;
  // Distance along the tube for the curve. Half the change in size counts too, so rings with one
  // centre are still apart: sizes 0.2 and 0.1 give 0.05. The small addition keeps the distances
  // growing even between equal rings.
  std::vector<float> way = {0};
  for (size_t i = 1; i < rings.size(); i++)
    way.push_back(way.back() + (rings[i].center - rings[i - 1].center).Length() +
                  0.5f * std::abs(rings[i].right.Length() - rings[i - 1].right.Length()) + 1e-4f);
  for (size_t i = 0; i + 1 < rings.size(); i++) {
    // At the ends the missing neighbour is replaced by the end ring itself: with 4 rings, the
    // first stretch uses 0, 0, 1, 2 and the last 1, 2, 3, 3.
    const std::array<size_t, 4> near = {i > 0 ? i - 1 : 0, i, i + 1, std::min(i + 2, rings.size() - 1)};
    for (int step = 0; step < kSteps; step++) {
      const float share = static_cast<float>(step) / kSteps;
      const auto mix = [&](auto part) {
        return CurveThrough({way[near[0]], way[near[1]], way[near[2]], way[near[3]]},
                            {part(rings[near[0]]), part(rings[near[1]]), part(rings[near[2]]), part(rings[near[3]])},
                            share);
      };
      const auto mixed = [&](Vector3 Ring::*of) {
        return Vector3{mix([&](const Ring& r) { return (r.*of).x; }), mix([&](const Ring& r) { return (r.*of).y; }),
                       mix([&](const Ring& r) { return (r.*of).z; })};
      };
      // Colour and hold are not blended but come whole from one ring; the halfway ring takes those
      // of the next.
      Ring ring = rings[share < 0.5f ? i : i + 1];
      ring.center = mixed(&Ring::center), ring.right = mixed(&Ring::right), ring.up = mixed(&Ring::up);
      ring.bulge = mix([](const Ring& r) { return r.bulge; }), ring.folds = mix([](const Ring& r) { return r.folds; });
      all.push_back(ring);
    }
  }
  all.push_back(rings.back());
  return all;
}

void Shape::Tube(const std::vector<Ring>& rings, Paint paint, int sides, const HoldAt& hold, Ends ends) {
  if (!IsClose()) return Lay(rings, paint, IsFine() ? sides : std::max(4, sides * 6 / 10), hold, ends);
  // Folds make seven waves around, so 72 sides leave about ten corners to a wave. Rounded would
  // copy holds instead of blending them, so only tubes held by place get its further rings.
  const bool folded = std::ranges::any_of(rings, [](const Ring& ring) { return ring.folds > 0; });
  Lay(hold ? Rounded(rings) : rings, paint, folded ? 72 : std::max(8, sides * 2), hold, ends);
}

void Shape::Lay(const std::vector<Ring>& rings, Paint paint, int sides, const HoldAt& hold, Ends ends) {
  // Corner number `side` of ring number `ring` lies at first + ring * around + side. The triangles
  // and ends below count on this order.
  const size_t first = Corners(), firstIndex = m_mesh.indices.size(), around = static_cast<size_t>(sides);
  for (const Ring& ring : rings)
    for (int side = 0; side < sides; side++) {
      const float angle = static_cast<float>(side) * 2 * std::numbers::pi_v<float> / static_cast<float>(sides);
      float c = std::cos(angle), s = std::sin(angle);
      // Pushes the corner out until the powers of c and s sum up to 1. With bulge 0.5 at 45
      // degrees, 0.707 becomes 0.841, while corners on the axes stay.
      if (ring.bulge != 1) {
        const float out =
            std::pow(std::pow(std::abs(c), 2 / ring.bulge) + std::pow(std::abs(s), 2 / ring.bulge), -ring.bulge / 2);
        c *= out, s *= out;
      }
      if (IsClose() && ring.folds > 0) {
        // The inner sine makes the folds uneven. Both sines take whole multiples of the angle, so
        // the outline closes without a step; folds of 0.2 vary the size from 0.8 to 1.2.
        const float out = 1 + ring.folds * std::sin(angle * 7 + 1.3f * std::sin(angle * 2 + 0.7f));
        c *= out, s *= out;
      }
      const Vector3 place = ring.center + ring.right * c + ring.up * s;
      AddCorner(place, ring.color == kNoColor ? paint.color : ring.color, paint, hold ? hold(place) : ring.hold);
    }
  for (size_t ring = 0; ring + 1 < rings.size(); ring++)
    for (size_t side = 0; side < around; side++) {
      const size_t a = first + ring * around + side, b = first + ring * around + (side + 1) % around;
      AddTriangle(a, b, a + around);
      AddTriangle(b, b + around, a + around);
    }
  if (ends == Ends::Closed || ends == Ends::OpenEnd) AddEnd(rings.front(), first, sides, false, paint, hold);
  if (ends == Ends::Closed) AddEnd(rings.back(), first + (rings.size() - 1) * around, sides, true, paint, hold);
  Smooth(first, firstIndex);
}

void Shape::Ball(Vector3 center, Vector3 radius, Paint paint, int sides, const HoldAt& hold, Quaternion turn) {
  if (IsClose()) sides = std::max(8, sides * 13 / 10);
  // The steps from pole to pole are counted before far sides are cut: 6 sides become 3 steps of 4
  // sides when far, 4 steps of 8 when close.
  const int steps = std::max(3, IsFine() ? sides * 6 / 10 : sides * 4 / 10);
  if (!IsFine()) sides = std::max(4, sides * 6 / 10);
  std::vector<Ring> rings;
  for (int i = 0; i <= steps; i++) {
    const float angle = std::numbers::pi_v<float> * (static_cast<float>(i) / static_cast<float>(steps) - 0.5f);
    // Rings at the poles keep a fiftieth of the width, as at zero their corners would fall
    // together and leave triangles without area.
    const float wide = std::max(0.02f, std::cos(angle));
    rings.push_back({center + turn * Vector3{0, std::sin(angle) * radius.y, 0}, turn * Vector3{0, 0, radius.z * wide},
                     turn * Vector3{radius.x * wide, 0, 0}});
  }
  Lay(rings, paint, sides, hold, Ends::Open);
}

void Shape::Band(const std::vector<Vector3>& points, const std::vector<float>& widths, Vector3 side, float thickness,
                 Paint paint, const HoldAt& hold, int sides) {
  std::vector<Ring> rings;
  for (size_t i = 0; i < points.size(); i++) {
    const Vector3 before = points[i > 0 ? i - 1 : 0], after = points[std::min(i + 1, points.size() - 1)];
    // The part of side that runs along the band is taken out, so the ring stands square to the
    // way. side must not be parallel to the way, and widths needs an entry for each point.
    const Vector3 way = (after - before).Normalized(), across = (side - way * Dot(side, way)).Normalized();
    rings.push_back({points[i], across * widths[i], Cross(way, across) * thickness});
  }
  Tube(rings, paint, sides, hold);
}

void Shape::Sheet(const std::vector<Vector3>& points, size_t columns, Paint paint, const HoldAt& hold) {
  const size_t first = Corners(), firstIndex = m_mesh.indices.size();
  for (const Vector3 point : points) AddCorner(point, paint.color, paint, hold(point));
  for (size_t i = 0; i + columns < points.size(); i++) {
    // The last point of a row has no neighbour to its right; without this, triangles would join it
    // to the start of the next row.
    if (i % columns == columns - 1) continue;
    const size_t a = first + i;
    AddTriangle(a, a + 1, a + columns);
    AddTriangle(a + 1, a + columns + 1, a + columns);
  }
  Smooth(first, firstIndex);
}

void Shape::Change(size_t firstCorner, const std::function<void(MeshVertex&)>& change) {
  std::for_each(m_mesh.vertices.begin() + static_cast<std::ptrdiff_t>(firstCorner), m_mesh.vertices.end(), change);
}

void Shape::TurnInsideOut(size_t firstCorner) {
  for (size_t i = 0; i < m_mesh.indices.size(); i += 3)
    if (m_mesh.indices[i] >= firstCorner) std::swap(m_mesh.indices[i], m_mesh.indices[i + 1]);
  Change(firstCorner, [](MeshVertex& corner) { corner.normal = -corner.normal; });
}

// What was built last lies outside. Drawn first, it spares the washes of all that it hides.
Mesh Shape::Take() {
  std::vector<uint32_t>& indices = m_mesh.indices;
  // Reversing the list also reverses the corners within a triangle, and the swap puts these right:
  // 0 1 2 3 4 5 becomes 5 4 3 2 1 0, then 3 4 5 0 1 2.
  std::ranges::reverse(indices);
  for (size_t i = 0; i < indices.size(); i += 3) std::swap(indices[i], indices[i + 2]);
  m_mesh.parts = {{0, static_cast<uint32_t>(m_mesh.indices.size())}};
  m_mesh.UpdateBounds();
  return std::move(m_mesh);
}

} // namespace orvane
