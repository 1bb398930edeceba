/*
 * Collects corners and triangles of many shapes in one mesh. Tube, Ball and Turned only describe a
 * surface as a formula of u and v; Net samples it, finds the normals and joins the squares, while
 * Box and Triangle set their corners directly. These all pass through AddCorner, which applies the
 * current `place`, `snow` and part number, so set those before adding a shape. Cards write their
 * own corners and keep their triangles in a separate list. Take puts that list behind the solid
 * triangles and hands the mesh over, so it is the last call.
 */
#include "tools/make/scenery/solid.h"

#include "tools/make/scenery/cards.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

static const float kRound = 2 * std::numbers::pi_v<float>;

float Wavy(float x, float y) {
  // The weights add up to 1, so the sum stays within the range of Noise. The shifts keep the three
  // layers from lining up at the origin.
  return Noise(x, y) * 0.55f + Noise(x * 2 + 7, y * 2 + 3) * 0.28f + Noise(x * 4 + 1, y * 4 + 9) * 0.17f;
}

// Through all points without a corner.
static float Smoothly(float before, float from, float to, float after, float t) {
  // A Catmull-Rom curve: t = 0 gives `from` and t = 1 gives `to`, while the outer two values set
  // the slopes. It can overshoot: 0, 1, 1, 0 gives 1.125 halfway.
  return from +
         t * ((to - before) + t * ((2 * before - 5 * from + 4 * to - after) + t * (3 * (from - to) + after - before))) /
             2;
}

// Each gap between two stems takes an equal share of `part`, however long it is. With four stems,
// 0.5 becomes 1.5, which is halfway between stems 1 and 2. The list must not be empty.
Stem AlongStems(const std::vector<Stem>& stems, float part) {
  const int last = static_cast<int>(stems.size()) - 1;
  const float way = std::clamp(part, 0.f, 1.f) * static_cast<float>(last);
  // At the very end this keeps the last gap and lets t become 1, in place of starting a gap that
  // does not exist.
  const int index = std::min(static_cast<int>(way), last - 1);
  const float t = way - static_cast<float>(index);
  // The curve needs a neighbour on both sides, so the first and the last stem stand in for their
  // own missing ones.
  const auto at = [&](int i) { return stems[static_cast<size_t>(std::clamp(i, 0, last))]; };
  const Stem a = at(index - 1), b = at(index), c = at(index + 1), d = at(index + 2);
  return {{Smoothly(a.at.x, b.at.x, c.at.x, d.at.x, t), Smoothly(a.at.y, b.at.y, c.at.y, d.at.y, t),
           Smoothly(a.at.z, b.at.z, c.at.z, d.at.z, t)},
          std::max(0.001f, Smoothly(a.radius, b.radius, c.radius, d.radius, t))};
}

// --- Corners ---

static std::array<uint8_t, 4> Bytes(uint32_t color, float strength) {
  return {static_cast<uint8_t>(color >> 16), static_cast<uint8_t>(color >> 8), static_cast<uint8_t>(color),
          static_cast<uint8_t>(std::clamp(strength, 0.f, 1.f) * 255)};
}

// Snow lies on what faces up.
static uint32_t Snowy(uint32_t color, float snow, Vector3 normal) {
  constexpr uint32_t kSnow = 0xF0EBDE;
  // The normal has already been turned by `place`, so snow follows how a surface finally lies and
  // not how it was modelled.
  const float white = snow * Smooth(0.05f, 0.5f, normal.y);
  const auto channel = [&](int shift) {
    const float from = static_cast<float>(color >> shift & 0xFF), to = static_cast<float>(kSnow >> shift & 0xFF);
    return static_cast<uint32_t>(std::lerp(from, to, white)) << shift;
  };
  return channel(16) | channel(8) | channel(0);
}

uint32_t Solid::AddCorner(Vector3 position, Vector3 normal, Vector2 uv, Pigment pigment) {
  MeshVertex corner;
  corner.position = place * position;
  corner.normal = place.Turned(normal).Normalized();
  corner.uv = uv;
  corner.color = Bytes(Snowy(pigment.color, snow, corner.normal), pigment.line);
  corner.surface = pigment.surface;
  corner.part = m_part;
  m_mesh.vertices.push_back(corner);
  return static_cast<uint32_t>(m_mesh.vertices.size() - 1);
}

// Corners go around the square, and Cross(b - a, c - a) must point outwards; Net, Box and Triangle
// all keep to that order.
void Solid::AddSquare(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
  m_mesh.indices.insert(m_mesh.indices.end(), {a, b, c, a, c, d});
}

// --- Shapes ---

void Solid::Net(int across, int along, bool round, Pigment pigment, const Formula& formula, const Change& change) {
  constexpr float kStep = 0.002f; // to both sides, for the slope
  const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
  for (int row = 0; row <= along; row++)
    for (int column = 0; column <= across; column++) {
      const float u = static_cast<float>(column) / static_cast<float>(across);
      const float v = static_cast<float>(row) / static_cast<float>(along);
      // The slope is measured from both sides. A round surface may be asked for u slightly below 0
      // or above 1, so its formula has to repeat there; an open one is held at its edge.
      const Vector3 slopeU = formula(round ? u + kStep : std::min(u + kStep, 1.f), v) -
                             formula(round ? u - kStep : std::max(u - kStep, 0.f), v);
      const Vector3 slopeV = formula(u, std::min(v + kStep, 1.f)) - formula(u, std::max(v - kStep, 0.f));
      // The steps are tiny, so their cross product is too, about 0.000016 for slopes of length 1.
      // Scaling it up lets the next line tell a small surface from a point where the slope
      // vanishes.
      Vector3 normal = Cross(slopeV, slopeU) * 1e6f;
      if (normal.SqrLength() < 1e-4f) normal = {0, v < 0.5f ? -1.f : 1.f, 0}; // the tip of something round
      MeshVertex& corner = m_mesh.vertices[AddCorner(formula(u, v), normal, {u, v}, pigment)];
      // `corner` refers into the vertex list, so `change` may edit it but must not add anything to
      // this Solid, which could move the list.
      if (change) change(u, v, corner);
    }
  // A row has one corner more than it has squares. On a round surface the first and last column
  // share their positions but differ in u, as 0 and 1.
  const auto width = static_cast<uint32_t>(across) + 1;
  for (uint32_t row = 0; row < static_cast<uint32_t>(along); row++)
    for (uint32_t column = 0; column + 1 < width; column++) {
      const uint32_t corner = first + row * width + column;
      AddSquare(corner, corner + width, corner + width + 1, corner + 1);
    }
}

void Solid::Tube(const std::vector<Stem>& stems, int sides, int rings, Pigment pigment, const Change& change) {
  const auto formula = [&](float u, float v) {
    const Stem here = AlongStems(stems, v);
    // AlongStems clamps its argument, so at either end the direction is taken from one side only.
    const Vector3 way = (AlongStems(stems, v + 0.01f).at - AlongStems(stems, v - 0.01f).at).Normalized();
    // The helper axis must not be parallel to the way, or the cross product would vanish; a steep
    // tube therefore uses x in place of y.
    const Vector3 beside = std::fabs(way.y) > 0.95f ? Vector3{1, 0, 0} : Vector3{0, 1, 0};
    const Vector3 x = Cross(way, beside).Normalized(), y = Cross(x, way);
    return here.at + x * (std::cos(u * kRound) * here.radius) + y * (std::sin(u * kRound) * here.radius);
  };
  Net(sides, rings, true, pigment, formula, change);
}

void Solid::Ball(Vector3 middle, Vector3 radius, int sides, Pigment pigment, float rough) {
  // Drawn even when `rough` is 0, so a smooth ball also moves the random sequence on.
  const float seed = Random(0, 40);
  const auto formula = [&](float u, float v) {
    const float around = u * kRound, up = (v - 0.5f) * std::numbers::pi_v<float>;
    const Vector3 d{std::cos(around) * std::cos(up), std::sin(up), std::sin(around) * std::cos(up)};
    // Noise of 0.5 leaves the radius as it is; 0.75 with a roughness of 0.4 gives 1.2. It is read
    // from the direction and not from u, so the surface closes at the seam.
    const float out = 1 + rough * (Wavy(d.x * 1.5f + seed + 5, d.y * 1.5f + d.z * 1.7f + seed) - 0.5f) * 2;
    return middle + Scaled(d, radius) * out;
  };
  Net(sides, std::max(4, sides * 2 / 3), true, pigment, formula);
}

// The outline needs at least two points, since one would leave no rows. Two rows to each gap put
// one on every given point and one between, on the smoothed curve.
void Solid::Turned(const std::vector<Vector2>& outline, int sides, Pigment pigment) {
  std::vector<Stem> stems;
  for (Vector2 point : outline) stems.push_back({{0, point.y, 0}, point.x});
  const auto formula = [&](float u, float v) {
    const Stem here = AlongStems(stems, v);
    return Vector3{std::cos(u * kRound) * here.radius, here.at.y, std::sin(u * kRound) * here.radius};
  };
  Net(sides, static_cast<int>(outline.size() - 1) * 2, true, pigment, formula);
}

void Solid::Box(Vector3 middle, Vector3 half, Pigment pigment) {
  const Vector3 sides[] = {{half.x, 0, 0}, {0, half.y, 0}, {0, 0, half.z}};
  for (int side = 0; side < 3; side++)
    for (const float sign : {-1.f, 1.f}) {
      Vector3 u = sides[(side + 1) % 3], v = sides[(side + 2) % 3];
      // Opposite faces would wind the same way; swapping the axes turns the one on the negative
      // side outwards.
      if (sign < 0) std::swap(u, v);
      const Vector3 normal = (sides[side] * sign).Normalized(), face = middle + sides[side] * sign;
      // Each face is a part of its own, so the edges of the box get lines.
      NextPart();
      const uint32_t corner = AddCorner(face - u - v, normal, {0, 0}, pigment);
      AddCorner(face + u - v, normal, {1, 0}, pigment);
      AddCorner(face + u + v, normal, {1, 1}, pigment);
      AddCorner(face - u + v, normal, {0, 1}, pigment);
      AddSquare(corner, corner + 1, corner + 2, corner + 3);
    }
}

void Solid::Triangle(Vector3 a, Vector3 b, Vector3 c, Pigment pigment) {
  const Vector3 normal = Cross(b - a, c - a);
  const uint32_t corner = AddCorner(a, normal, {}, pigment);
  AddCorner(b, normal, {}, pigment);
  AddCorner(c, normal, {}, pigment);
  m_mesh.indices.insert(m_mesh.indices.end(), {corner, corner + 1, corner + 2});
}

// --- Cards ---

void Solid::Add(const Card& card) {
  const Rect picture = CardPlace(card.picture);
  // Drawn for every card, so each one uses up a random number even if mirroring makes no visible
  // difference.
  const bool mirrored = Coin();
  // Only the scale of `place` reaches the size of a card; its rotation moves the middle but does
  // not turn the picture.
  const float scale = place.Turned({0, 1, 0}).Length();
  const float cosine = std::cos(card.turn) * scale, sine = std::sin(card.turn) * scale;
  const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
  const Rect ink = InkOn(card.picture);
  for (const Vector2 corner : {Vector2{0, 0}, {0, 1}, {1, 1}, {1, 0}}) { // y up
    // Trims the card to the rectangle from InkOn, whose y counts from the top. With y 0.2 and
    // height 0.5 the corners lie at 0.3 and 0.8 from below. `size` still measures the whole
    // picture, so trimming does not shift it.
    const Vector2 at{ink.x + ink.width * corner.x, 1 - ink.y - ink.height * (1 - corner.y)};
    const float x = (mirrored ? 0.5f - at.x : at.x - 0.5f) * card.size.x,
                y = (card.stands ? at.y : at.y - 0.5f) * card.size.y;
    MeshVertex vertex;
    vertex.position = place * card.middle;
    // All four corners share one position; the normal carries the offset in the picture plane, and
    // its z the step towards the viewer.
    vertex.normal = {x * cosine - y * sine, x * sine + y * cosine, card.nearer};
    vertex.uv = {picture.x + picture.width * at.x, picture.y + picture.height * (1 - at.y)};
    vertex.color = Bytes(card.color, card.strength * (1 - 0.5f * snow));
    vertex.surface = card.picture == CardPicture::Mist ? Surface::Mist : Surface::Card;
    m_mesh.vertices.push_back(vertex);
  }
  for (const uint32_t step : {0, 1, 2, 0, 2, 3}) m_cards.push_back(first + step);
}

void Solid::Shadow(Vector3 middle, Vector2 radius, float strength) {
  Lay(CardPicture::Shadow, middle, radius, 0x5C6062, strength);
}

void Solid::Lay(CardPicture card, Vector3 middle, Vector2 radius, uint32_t color, float strength) {
  const Rect picture = CardPlace(card);
  const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
  for (const Vector2 at : {Vector2{0, 0}, {0, 1}, {1, 1}, {1, 0}}) {
    MeshVertex corner;
    // `radius` is half the size, and the 0.04 lifts the card off the ground it would otherwise
    // coincide with. Unlike in Add, the corners have real positions, so `place` turns the picture
    // too.
    corner.position = place * (middle + Vector3{(at.x * 2 - 1) * radius.x, 0.04f, (at.y * 2 - 1) * radius.y});
    corner.normal = {0, 0, 0.35f}; // over small bumps of the ground
    corner.uv = {picture.x + picture.width * at.x, picture.y + picture.height * at.y};
    corner.color = Bytes(color, strength);
    corner.surface = Surface::Card;
    m_mesh.vertices.push_back(corner);
  }
  for (const uint32_t step : {0, 1, 2, 0, 2, 3}) m_cards.push_back(first + step);
}

Mesh Solid::Take() {
  // Card triangles must follow the solid ones, so they are joined only here, before the count and
  // the bounds are taken.
  m_mesh.indices.insert(m_mesh.indices.end(), m_cards.begin(), m_cards.end());
  m_mesh.parts = {{0, static_cast<uint32_t>(m_mesh.indices.size())}};
  m_mesh.UpdateBounds();
  return std::move(m_mesh);
}

} // namespace orvane
