// Heads as they are seen close up, drawn like their painted portraits: features, hair and beards are flat pieces of
// colour that lie on the skull. Places on it are told as on a portrait, in hundredths of an icon, y down from the
// middle of the face.
#include "tools/make/figures/curve.h"
#include "tools/make/figures/person_body.h"
#include "tools/make/figures/person_rig.h"

#include <cmath>
#include <numbers>

namespace orvane {

// Builds a person's head for close views: a skin surface, with eyes, brows, nose, mouth, beard,
// hair and hat on it as thin sheets, bands and balls, all added to a Shape. Skull turns an angle
// and a height into a point in space; Face turns a place on the portrait into such an angle and
// adds the nose. Line, Area and Cover sample curves, send the points through a mapping of this
// kind and hand them over as sheets. The constructor settles the proportions from the look, then
// Build adds the pieces, skin first.
static constexpr float kUnit = 0.00524f, kChin = 25.5f, kChinHeight = 1.535f, kMiddle = 0.008f;
static constexpr float kPi = std::numbers::pi_v<float>;
static constexpr uint32_t kInk = 0x2b2624, kRed = 0xb5301f, kGold = 0xd6a843, kCrease = 0x7a5444, kCream = 0xf3ebda,
                          kStraw = 0xd5b26c;
static constexpr uint8_t kNoLine = 0, kThinLine = 110;

// Each channel is blended on its own. The share has to stay between 0 and 1, or a channel could
// leave 0 to 255 and spill into its neighbours.
static uint32_t Mix(uint32_t a, uint32_t b, float share) {
  uint32_t color = 0;
  for (int shift : {16, 8, 0}) {
    const float from = static_cast<float>(a >> shift & 255), to = static_cast<float>(b >> shift & 255);
    color |= static_cast<uint32_t>(std::lround(std::lerp(from, to, share))) << shift;
  }
  return color;
}

// What comes out of the wash as this colour, which thins it where there is light.
static uint32_t Dense(uint32_t color) {
  // Each channel is measured against the paper's and that share raised to 1.5, so one as light as
  // the paper stays and darker ones get darker still: a red of 122 is 0.5 of 244, which becomes
  // 0.354 and gives 86. Channels lighter than the paper could pass 255 and are cut there.
  constexpr float paper[] = {244, 236, 219};
  uint32_t dense = 0;
  for (int i = 0; i < 3; i++) {
    const int shift = 16 - 8 * i;
    const float part = std::max(1.f, static_cast<float>(color >> shift & 255)) / paper[i];
    dense |= static_cast<uint32_t>(std::lround(std::min(255.f, paper[i] * std::pow(part, 1.5f)))) << shift;
  }
  return dense;
}

namespace {

class CloseHead {
public:
  CloseHead(Shape& shape, const PersonLook& look);
  void Build();

private:
  using Place = std::function<Vector3(Vector2 at, float lift)>;
  // Around the head: angles from 0 in front to π behind; lift is away from the skin.
  Vector3 Skull(float angle, float y, float lift) const;
  Vector3 Face(Vector2 at, float lift) const;

  // Along a curve; the third of each point is half the width there.
  void Line(const Place& place, const std::vector<Vector3>& points, uint32_t color, float lift = 0.25f);
  void Area(const Place& place, const std::vector<Vector2>& corners, uint32_t color, float lift = 0.25f);
  void Spot(Vector2 at, float radius, uint32_t color, float lift);
  // Around the skull from one angle to the other, between two heights.
  void Cover(float from, float to, const Curve& low, const Curve& high, const Curve& lift, Paint paint, int rows,
             const HoldAt& hold = Held(kHead));

  void Skin();
  void Eye(float side);
  void Brow(float side);
  void NoseAndMouth();
  void Marks();
  void Beard();
  void Hair();
  void Strands(float lift);
  void Bun();
  void Pin(Vector3 at, float degrees);
  void Hat();
  bool Has(std::string_view mark) const { return m_look.marks.find(mark) != m_look.marks.npos; }

  Shape& m_shape;
  const PersonLook& m_look;
  const Mood& m_mood;
  // Members are set up in the order they stand here: m_half and m_jaw need the flags above them,
  // and m_wide needs m_jaw.
  const bool m_child, m_woman, m_old;
  const float m_half, m_jaw; // half the width of the face; how broad it is below
  // By height: m_wide gives a share of m_half, while m_front and m_back give the depth before and
  // behind the ears in icon units.
  const Curve m_wide, m_front, m_back;
  // Both mappings keep a pointer to this head, so a copy of it would still call into the old one.
  const Place m_onFace = [this](Vector2 at, float lift) { return Face(at, lift); };
  // Here at.x is an angle in radians, not a distance, so a Line running up the hair has its half
  // widths as angles too.
  const Place m_onHair = [this](Vector2 at, float lift) { return Skull(at.x, at.y, lift); };
};

} // namespace

// The sum of the channels counts, so pale means a mean above 150. Pale hair is also what sets
// m_old.
static bool IsPale(uint32_t color) { return (color >> 16 & 255) + (color >> 8 & 255) + (color & 255) > 450; }

static float JawOf(const PersonLook& look, bool child, bool woman) {
  if (child) return 0.7f;
  if (woman) return look.Own(2) * 0.4f;
  return look.beard == "none" || IsPale(look.hair) ? 0.2f + look.Own(2) * 0.3f : 0.4f + look.Own(2) * 0.6f;
}

// The curves run from the crown at -26 to the chin at 25.5. The jaw changes only the points of
// m_wide from 10 down: at 20, a jaw of 0.2 gives 0.52 + 0.19 * 0.2 = 0.558 of the half width, a
// jaw of 1 gives 0.71.
CloseHead::CloseHead(Shape& shape, const PersonLook& look)
    : m_shape(shape), m_look(look), m_mood(MoodOf(look.mood)), m_child(look.scale < 0.8f),
      m_woman(look.hairdo == "woman"), m_old(IsPale(look.hair)), m_half(m_child   ? 20
                                                                        : m_woman ? 16.8f + look.Own(1)
                                                                                  : 17.4f + look.Own(1) * 2.4f),
      m_jaw(JawOf(look, m_child, m_woman)), m_wide({{-26, 0.05f},
                                                    {-25, 0.38f},
                                                    {-22, 0.70f},
                                                    {-17, 0.90f},
                                                    {-9, 1},
                                                    {4, 0.985f},
                                                    {10, 0.90f + 0.07f * m_jaw},
                                                    {15, 0.76f + 0.14f * m_jaw},
                                                    {20, 0.52f + 0.19f * m_jaw},
                                                    {24, 0.27f + 0.16f * m_jaw},
                                                    {25.5f, 0.14f + 0.1f * m_jaw}}),
      m_front({{-26, 1},
               {-25, 8},
               {-22, 14.5f},
               {-16, 19},
               {-8, 21},
               {-4, 21},
               {2, 20},
               {9, 20.4f},
               {16, 20.8f},
               {21, 20.2f},
               {24, 18},
               {25.5f, 13}}),
      m_back({{-26, 1}, {-25, 8}, {-22, 14}, {-16, 19}, {-6, 21.5f}, {5, 20}, {14, 15}, {21, 9}, {25.5f, 4}}) {}

Vector3 CloseHead::Skull(float angle, float y, float lift) const {
  // A power below 1 pushes sine and cosine towards 1, which makes the section boxier: at 45
  // degrees 0.707 becomes 0.763. Face undoes this with 1 / 0.78, so the two numbers must change
  // together.
  constexpr float kFlat = 0.78f; // of the face: 1 is round
  // Only the outline is clamped, not the height: below the chin a point keeps the chin's width and
  // depth while it goes on down.
  const float s = std::sin(angle), c = std::cos(angle), inside = std::clamp(y, -26.f, kChin);
  // The two depths may differ without a step, since the cosine is 0 at the sides, where front and
  // back meet.
  const float wide = m_wide.At(inside) * m_half, deep = c > 0 ? m_front.At(inside) : m_back.At(inside);
  const Vector3 place{std::copysign(std::pow(std::abs(s), kFlat), s) * wide, kChin - y,
                      std::copysign(std::pow(std::abs(c), kFlat), c) * deep};
  // Away from the middle of the head, and upwards near its top.
  const Vector3 out = Vector3{place.x, std::max(0.f, -y - 8) * 0.9f, place.z}.Normalized();
  return Vector3{0, kChinHeight, kMiddle} + (place + out * lift) * kUnit;
}

// The place on the skin that a viewer in front sees there, with the nose on it.
Vector3 CloseHead::Face(Vector2 at, float lift) const {
  const float wide = m_wide.At(std::min(at.y, kChin)) * m_half;
  // The reverse of Skull: the angle at which the skull has this x. A place beyond the outline is
  // held at 0.99 of the width, about 81 degrees, so it lands near the edge of the face and asin
  // never gets more than 1.
  const float angle = std::asin(std::pow(std::min(0.99f, std::abs(at.x) / wide), 1 / 0.78f));
  // How far the nose stands out by height, 3.4 units at y 8.4 and back to 0 at 11.2. To the sides
  // it fades as a bell that broadens downwards, from 1.2 at y 0 to 2.04 at 8.4.
  static const Curve ridge({{-3, 0}, {2, 0.9f}, {8.4f, 3.4f}, {9.6f, 3.1f}, {11.2f, 0}});
  const float broad = 1.2f + 0.1f * std::max(0.f, at.y), off = at.x / broad;
  const float nose = ridge.At(at.y) * std::exp(-off * off) * (m_woman ? 0.7f : m_child ? 0.5f : 1);
  Vector3 place = Skull(std::copysign(angle, at.x), at.y, lift);
  place.z += nose * kUnit;
  return place;
}

// --- Flat pieces ---

static Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) { // a curve through b and c
  // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, while a and d only shape the slope, so
  // neighbouring spans join smoothly.
  const auto part = [t](float p, float q, float r, float s) {
    return q + 0.5f * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p)));
  };
  return {part(a.x, b.x, c.x, d.x), part(a.y, b.y, c.y, d.y)};
}

// Makes a ribbon: the path is sampled six times a span, and each sample is set off to both sides
// before it is placed, so the ribbon follows the surface. Needs at least two points.
void CloseHead::Line(const Place& place, const std::vector<Vector3>& points, uint32_t color, float lift) {
  constexpr int kSteps = 6;
  std::vector<Vector2> way;
  std::vector<float> widths;
  const int last = static_cast<int>(points.size()) - 1;
  const auto at = [&](int i) {
    // Past either end the end point itself serves as the neighbour that Between asks for.
    const Vector3& point = points[static_cast<size_t>(std::clamp(i, 0, last))];
    return Vector2{point.x, point.y};
  };
  for (int i = 0; i <= last * kSteps; i++) {
    // The very last sample belongs to the last span with a share of 1, as there is no span after
    // it: with three points, i = 12 gives from = 1.
    const int from = std::min(i / kSteps, last - 1);
    const float share = static_cast<float>(i - from * kSteps) / kSteps;
    way.push_back(Between(at(from - 1), at(from), at(from + 1), at(from + 2), share));
    widths.push_back(std::lerp(points[static_cast<size_t>(from)].z, points[static_cast<size_t>(from) + 1].z, share));
  }
  std::vector<Vector3> corners;
  for (size_t i = 0; i < way.size(); i++) {
    const Vector2 along = way[std::min(i + 1, way.size() - 1)] - way[i > 0 ? i - 1 : 0];
    // Samples that fall on one spot have no direction; the lower limit keeps the division from
    // being by 0.
    const float length = std::max(1e-4f, std::hypot(along.x, along.y));
    const Vector2 side = Vector2{-along.y, along.x} * (widths[i] / length);
    for (const float share : {-1.f, 1.f}) corners.push_back(place(way[i] + side * share, lift));
  }
  m_shape.Sheet(corners, 2, {Dense(color), Surface::Plain, kNoLine}, Held(kHead));
}

void CloseHead::Area(const Place& place, const std::vector<Vector2>& corners, uint32_t color, float lift) {
  constexpr int kSteps = 4;
  const int count = static_cast<int>(corners.size());
  std::vector<Vector2> outline;
  float turned = 0;
  Vector2 middle;
  // Corners wrap around, and one extra sample closes the outline on the first corner. Because
  // first and last are the same spot, i = 0 is left out of the mean.
  for (int i = 0; i <= count * kSteps; i++) {
    const auto at = [&](int k) { return corners[static_cast<size_t>((k + count) % count)]; };
    const int from = i / kSteps;
    outline.push_back(
        Between(at(from - 1), at(from), at(from + 1), at(from + 2), static_cast<float>(i % kSteps) / kSteps));
    if (i == 0) continue;
    const Vector2 a = outline[outline.size() - 2], b = outline.back();
    turned += a.x * b.y - a.y * b.x;
    middle = middle + b * (1.f / static_cast<float>(count * kSteps));
  }
  // turned is twice the signed area. A piece mirrored to the other side of the face runs round the
  // other way, so it is reversed where needed and all of them are wound alike.
  if (turned > 0) std::ranges::reverse(outline);
  std::vector<Vector3> points;
  // Each of the three rings is placed on the skin by itself, so the piece bends with the face
  // instead of cutting through it. They shrink towards the mean of the outline, so the shape
  // should have no part hidden from there.
  for (const float size : {1.f, 0.5f, 0.01f})
    for (const Vector2 at : outline) points.push_back(place(middle + (at - middle) * size, lift));
  m_shape.Sheet(points, outline.size(), {Dense(color), Surface::Plain, kNoLine}, Held(kHead));
}

void CloseHead::Spot(Vector2 at, float radius, uint32_t color, float lift) {
  std::vector<Vector2> corners;
  for (int i = 0; i < 6; i++) {
    const float turn = static_cast<float>(i) * kPi / 3;
    corners.push_back(at + Vector2{std::cos(turn), std::sin(turn)} * radius);
  }
  Area(m_onFace, corners, color, lift);
}

void CloseHead::Cover(float from, float to, const Curve& low, const Curve& high, const Curve& lift, Paint paint,
                      int rows, const HoldAt& hold) {
  // Columns go with the arc, which keeps the fineness alike for short and long strips: a full turn
  // gets 56 + 4 = 60.
  const int columns = static_cast<int>((to - from) * 9) + 4;
  std::vector<Vector3> points;
  for (int row = 0; row <= rows; row++)
    for (int column = 0; column <= columns; column++) {
      const float angle = std::lerp(from, to, static_cast<float>(column) / static_cast<float>(columns));
      const float up = static_cast<float>(row) / static_cast<float>(rows), side = std::abs(angle);
      // The edges go by the distance from the front, the same on both sides, but lift goes by the
      // share of the way up. Below y 18 a point keeps the outline found at 18 and drops straight
      // down, so nothing tucks in under the chin: an edge at 34 hangs 16 units, or 0.084, below
      // that.
      const float y = std::lerp(low.At(side), high.At(side), up), hangs = std::max(0.f, y - 18);
      points.push_back(Skull(angle, y - hangs, lift.At(up)) - Vector3{0, hangs * kUnit, 0});
    }
  m_shape.Sheet(points, static_cast<size_t>(columns) + 1, paint, hold);
}

// --- The face ---

void CloseHead::Skin() {
  constexpr int kRows = 34, kColumns = 44;
  // Taken before the sheet is added, so that Change starts at the skin's corners. The ears are
  // added after Change and keep their own colours.
  const size_t first = m_shape.Corners();
  std::vector<Vector3> points;
  for (int row = 0; row <= kRows; row++)
    for (int column = 0; column <= kColumns; column++) { // closer together in front
      // t runs from -1 to 1 and the angle reaches π at both ends, so the seam is at the back. In
      // front a column spans 0.057, where even spacing would give 0.143.
      const float t = static_cast<float>(column) * 2 / kColumns - 1, angle = kPi * t * (0.4f + 0.6f * t * t);
      const float y = std::lerp(kChin, -26.f, static_cast<float>(row) / kRows);
      const Vector3 skull = Skull(angle, y, 0);
      const float x = skull.x / kUnit;
      // Only the front carries the nose. By an angle of 1 it has faded to nothing and Face leads
      // back to Skull's own point, so the two join without a step.
      points.push_back(std::abs(angle) < 1 ? Face({x, y}, 0) : skull);
    }
  m_shape.Sheet(points, kColumns + 1, {m_look.skin, Surface::Skin, kThinLine}, Held(kHead));
  // As smooth in the light as an egg, and red where the blood shows.
  const Vector3 middle{0, kChinHeight + 0.13f, 0};
  m_shape.Change(first, [&](MeshVertex& corner) {
    const Vector3 out = corner.position - middle;
    // The direction from a point inside the head outweighs the sheet's own normal four to one,
    // which leaves only a hint of nose and jaw in the light.
    corner.normal = (corner.normal * 0.25f + Vector3{out.x, out.y * 0.55f, out.z}.Normalized()).Normalized();
    // Undoes Skull's conversion to get the place on the portrait. Since x loses its sign, one bell
    // around 10.5, 9.5 serves both cheeks; at its centre a woman or child gets 0.42 of the red, a
    // man 0.2.
    const float y = kChin - (corner.position.y - kChinHeight) / kUnit, x = std::abs(corner.position.x) / kUnit;
    const float cheek = std::exp(-(std::pow((x - 10.5f) / 4.2f, 2.f) + std::pow((y - 9.5f) / 3.2f, 2.f)));
    const float blood = corner.position.z > 0 ? cheek * (m_woman || m_child ? 0.42f : 0.2f) : 0;
    const uint32_t color = Mix(m_look.skin, 0xdb7f6b, blood);
    corner.color = {static_cast<uint8_t>(color >> 16), static_cast<uint8_t>(color >> 8), static_cast<uint8_t>(color),
                    kThinLine};
  });
  for (const float side : {1.f, -1.f}) {
    // An angle of 1.62 is just behind the side of the head, which is at π / 2 = 1.57.
    const Vector3 ear = Skull(side * 1.62f, 3, 0.3f);
    m_shape.Ball(ear, {0.008f, 0.028f, 0.017f}, {m_look.skin, Surface::Skin, kThinLine}, 8, Held(kHead),
                 Quaternion::FromEuler({0, side * 24, 0}));
    if (m_woman) m_shape.Ball(ear - Vector3{0, 0.043f, 0}, {0.006f, 0.011f, 0.006f}, {0x8dbb9c}, 6, Held(kHead));
  }
}

void CloseHead::Eye(float side) {
  const float wide = m_child ? 5.3f : m_woman ? 5.2f : 4.8f;
  const float high = (m_child ? 3.9f : m_woman ? 3.1f : 2.5f) * m_mood.open * (m_old ? 0.8f : 1);
  const float up = m_mood.slant * 0.9f;
  const Vector2 eye{side * (8.1f + m_look.Own(3) * 1.2f), m_child ? 4.5f : 1.5f};
  // Multiplying by side puts inner towards the nose in both eyes. Since y counts down, subtracting
  // the slant raises the outer corner.
  const Vector2 inner{eye.x - side * wide, eye.y + 0.7f}, outer{eye.x + side * wide, eye.y - up};
  const Vector2 lid{eye.x - side * wide * 0.3f, eye.y - high},
      lidOut{eye.x + side * wide * 0.45f, eye.y - high * 0.95f - up * 0.4f};
  Area(m_onFace,
       {inner,
        lid,
        lidOut,
        outer,
        {eye.x + side * wide * 0.3f, eye.y + high * 0.62f - up * 0.2f},
        {eye.x - side * wide * 0.4f, eye.y + high * 0.7f}},
       0xfbf5e8, 0.2f);
  // The iris shrinks with the opening but has a cap: a man's eye with open at 1 has high 2.5, asks
  // for 2.75 and gets 2.7.
  const float iris = std::min(high * 0.98f + 0.3f, m_child ? 3.4f : 2.7f);
  const Vector2 look{eye.x, eye.y - high * 0.12f - up * 0.2f};
  Spot(look, iris, 0x33241e, 0.3f);
  // Not mirrored by side, so the light falls on the same side of both eyes. The lifts rise from
  // 0.2 for the white to 0.5 for the lashes, which keeps the layers apart and in this order.
  Spot(look - Vector2{iris * 0.35f, iris * 0.4f}, iris * 0.3f + 0.2f, 0xffffff, 0.4f);
  const float lash = m_woman ? 1.6f : 0.5f;
  Line(m_onFace,
       {{inner.x, inner.y, 0.45f},
        {lid.x, lid.y, 1},
        {lidOut.x, lidOut.y, m_woman ? 1.35f : 1.15f},
        {outer.x + side * lash, outer.y - lash * 0.5f, 0.3f}},
       kInk, 0.5f);
  if (!m_old) return;
  Line(m_onFace, {{inner.x + side, eye.y + 3.6f, 0.2f}, {eye.x, eye.y + 4.8f, 0.4f}, {outer.x, eye.y + 3.4f, 0.2f}},
       kCrease);
  for (const float end : {-1.8f, 1.8f})
    Line(m_onFace, {{outer.x + side * 1.4f, eye.y, 0.2f}, {outer.x + side * 4, eye.y + end, 0.35f}}, kCrease);
}

void CloseHead::Brow(float side) {
  const float wide = m_woman ? 5.2f : 5, bold = m_woman ? 0.85f : m_child ? 0.9f : m_look.beard == "none" ? 1.2f : 1.5f;
  const float thick = bold * (0.85f + m_look.Own(4) * 0.5f);
  const Vector2 brow{side * 8.9f, m_child ? -4.5f : m_woman ? -6.7f : -5.7f};
  // A frown pushes the inner end down by its full amount and the outer end up by 0.45 of it: a
  // frown of 2 tilts the brow by 2.9 units.
  Line(m_onFace,
       {{brow.x - side * wide * 1.05f, brow.y + 0.8f + m_mood.frown, thick * 0.75f},
        {brow.x - side * wide * 0.1f, brow.y - 0.7f + m_mood.frown * 0.25f, thick},
        {brow.x + side * wide * 1.15f, brow.y + 0.9f - m_mood.frown * 0.45f, 0.2f}},
       m_old ? Mix(m_look.hair, 0x8a8680, 0.3f) : m_look.hair);
  if (m_mood.frown > 1) Line(m_onFace, {{side * 1.6f, -3, 0.4f}, {side * 1.3f, -7, 0.2f}}, kCrease);
  if (m_old || (m_look.beard != "none" && m_look.Own(5) > 0.4f)) // beside the mouth
    Line(m_onFace, {{side * 5, 9.5f, 0.2f}, {side * 7.5f, 12.2f, 0.45f}, {side * 8, 15, 0.2f}}, kCrease);
}

void CloseHead::NoseAndMouth() {
  constexpr uint32_t line = 0x6b4234;
  const float end = m_child ? 9.2f : 9.8f + m_look.Own(6) * 1.2f, tip = m_woman || m_child ? 1.6f : 2.5f;
  if (!m_child) Line(m_onFace, {{1.5f, 2, 0.15f}, {tip * 0.8f, 6, 0.4f}, {tip, end - 1.2f, 0.5f}}, line);
  Line(m_onFace, {{tip, end - 1, 0.5f}, {tip * 0.5f, end + 0.3f, 0.6f}, {-tip * 0.6f, end + 0.1f, 0.25f}}, line);

  const float wide = (m_child ? 3.2f : m_woman ? 3.8f : 5.2f) * m_mood.wide, y = m_child ? 14.5f : 16;
  // A smile raises the ends and lowers the middle: on a man, 2 puts the ends at 14.9 and the
  // middle at 16.9 instead of 16.
  const float ends = y - m_mood.smile * 0.55f, middle = y + m_mood.smile * 0.45f;
  if (m_woman)
    Area(m_onFace,
         {{-wide, ends},
          {-wide * 0.35f, middle - 1.7f},
          {0, middle - 1},
          {wide * 0.35f, middle - 1.7f},
          {wide, ends},
          {0, middle + 2.3f}},
         0xbe3f35);
  else
    Line(m_onFace, {{-2.2f, middle + 3, 0.15f}, {0, middle + 3.4f, 0.35f}, {2.2f, middle + 3, 0.15f}}, kCrease);
  Line(m_onFace, {{-wide, ends, 0.3f}, {0, middle, m_woman ? 0.4f : 0.8f}, {wide, ends, 0.3f}}, 0x5a2e26, 0.4f);
}

void CloseHead::Marks() {
  // The scar runs across one eye, so its lift is above the 0.5 of the lashes.
  if (Has("scar")) Line(m_onFace, {{12, -9, 0.3f}, {11.5f, 1.5f, 0.8f}, {9, 12, 0.3f}}, 0xa8503e, 0.6f);
  if (Has("sign")) Area(m_onFace, {{0, -15}, {1.9f, -11}, {0, -8}, {-1.9f, -11}}, kRed);
  if (!Has("veil")) return;
  m_shape.NextPart();
  Cover(-1.62f, 1.62f, Curve({{0, 34}, {0.8f, 31}, {1.62f, 20}}), Curve({{0, 5.4f}, {0.35f, 7}, {1, 6}, {1.62f, 3}}),
        Curve({{0, 4}, {0.5f, 2.6f}, {0.85f, 3.2f}, {1, 1.6f}}), {m_look.trim, Surface::Cloth}, 10);
}

void CloseHead::Beard() {
  if (m_look.beard == "none") return;
  const Paint hair{Dense(m_look.hair), Surface::Hair};
  const bool full = m_look.beard == "short" && m_look.wide > 1.09f, isLong = m_look.beard == "long";
  // Hair at the chin stays with the head and goes over to the beard's bone further down: the share
  // is 0 at a height of 1.545 and 1 at 1.465.
  const HoldAt hanging = [](Vector3 at) { return Hold::Between(kHead, kBeard, (1.545f - at.y) / 0.08f); };
  m_shape.NextPart();
  if (full) {
    Cover(-1.45f, 1.45f, Curve({{0, 34}, {0.5f, 32}, {1.1f, 22}, {1.45f, 10}}),
          Curve({{0, 11.8f}, {0.45f, 12}, {0.9f, 9}, {1.45f, -2}}),
          Curve({{0, 0.5f}, {0.3f, 3.2f}, {0.8f, 1.6f}, {1, 0.2f}}), hair, 12, hanging);
    // The beard's upper edge at 11.8 covers the mouth drawn before, so it is drawn again on top.
    // At y 16.6 the beard is 0.78 of the way up and lifted by about 1.6, which 2.4 clears.
    Line(m_onFace, {{-4.4f, 16.6f, 0.4f}, {0, 17.2f, 1.2f}, {4.4f, 16.6f, 0.4f}}, 0xa8604e, 2.4f);
    return;
  }
  const float length = isLong ? 45 : 9 + m_look.Own(7) * 6;
  const auto at = [&](float y, float z) { return Vector3{0, kChinHeight + (kChin - y) * kUnit, kMiddle + z * kUnit}; };
  const float wide = (isLong ? 9.f : 3.4f) * kUnit, thick = isLong ? 0.02f : 0.012f;
  m_shape.Band({at(20.5f, 19.6f), at(24, 20), at(24 + length * 0.45f, 20.5f), at(23 + length, 17.5f)},
               {wide * 0.8f, wide, wide * 0.8f, 0.001f}, {1, 0, 0}, thick, hair, hanging, 10);
  const float drop = isLong ? 10 : m_look.Own(8) * 3, bold = isLong ? 1.6f : 1;
  for (const float side : {-1.f, 1.f})
    Line(m_onFace, {{side * 0.7f, 12.6f, bold * 0.7f}, {side * 4.6f, 12.9f, bold}, {side * 8.4f, 13.4f + drop, 0.2f}},
         m_look.hair, 0.6f);
}

// --- Above it ---

// Where the hair begins, by the angle from the front.
static Curve HairLine(const PersonLook& look, bool child, bool woman, bool old) {
  // A smaller y is higher up, so old hair begins further back on the forehead.
  const float line = old ? -17 : -14.5f;
  if (look.hairdo == "loose")
    return Curve({{0, -7},
                  {0.16f, -13},
                  {0.34f, -6},
                  {0.55f, -12},
                  {0.75f, -5},
                  {0.95f, -8},
                  {1.2f, 6},
                  {1.5f, 12},
                  {3.2f, 24}});
  if (child || (woman && look.who % 3 == 1))
    return Curve({{0, -8.8f}, {0.3f, -8.4f}, {0.7f, -7}, {1, -4}, {1.2f, 6}, {1.4f, 12}, {3.2f, 23}});
  if (woman) return Curve({{0, -19.5f}, {0.35f, -15}, {0.75f, -9.5f}, {1.05f, -2}, {1.25f, 8}, {1.4f, 12}, {3.2f, 23}});
  // Comes down to 5 in front of the ear, climbs over it to about -4 and falls to the nape. The
  // last angle, 3.2, is just past π, so the curve reaches all the way round.
  return Curve({{0, line + look.Own(9) * 4 - 1.5f},
                {0.4f, line - 1.5f},
                {0.8f, line + 3},
                {1.05f, -6},
                {1.2f, 4},
                {1.35f, 5},
                {1.48f, -4},
                {1.72f, -3},
                {1.9f, 8},
                {3.2f, 19}});
}

void CloseHead::Strands(float lift) {
  const uint32_t strand = Mix(m_look.hair, m_old ? kInk : kCream, 0.20f);
  const Curve line = HairLine(m_look, m_child, m_woman, m_old);
  for (int i = -7; i <= 7; i++) {
    // The added 0.05 keeps the fifteen strokes from mirroring each other, and they start 1.5 above
    // the hair line so as to lie on hair, not skin.
    const float angle = static_cast<float>(i) * 0.21f + 0.05f, low = line.At(std::abs(angle)) - 1.5f;
    Line(m_onHair,
         {{angle, low, 0.006f}, {angle * 0.94f, std::lerp(low, -24.f, 0.5f), 0.014f}, {angle * 0.8f, -23, 0.004f}},
         strand, lift);
  }
}

void CloseHead::Pin(Vector3 at, float degrees) {
  const float turn = degrees * kPi / 180;
  const Vector3 way{std::cos(turn) * 0.075f, std::sin(turn) * 0.075f, 0};
  m_shape.Band({at - way, at + way}, {0.0042f, 0.0048f}, {0, 1, 0}, 0.0045f, {kGold, Surface::Metal}, Held(kHead), 8);
  m_shape.Ball(at + way, {0.011f, 0.011f, 0.011f}, {kGold, Surface::Metal}, 8, Held(kHead));
}

void CloseHead::Bun() {
  const HoldAt head = Held(kHead);
  const Paint hair{Dense(m_look.hair), Surface::Hair};
  // The crown of the head: 1.535 + 51.5 * 0.00524 = 1.805. Only ball counts from there; what goes
  // straight to Tube, Band, Pin or m_shape.Ball adds top itself.
  const float top = kChinHeight + (kChin + 26) * kUnit;
  const auto ball = [&](Vector3 at, Vector3 size, float lean = 0) {
    m_shape.Ball(Vector3{0, top, -0.015f} + at, size, hair, 12, head, Quaternion::FromEuler({0, 0, lean}));
  };
  m_shape.NextPart();
  if (m_look.hairdo == "knot") {
    m_shape.Tube({Flat(top - 0.004f, 0.032f, 0.032f, -0.02f), Flat(top + 0.018f, 0.028f, 0.028f, -0.02f)},
                 {m_look.belt}, 12, head);
    ball({0, 0.042f, -0.005f}, {0.036f, 0.033f, 0.036f});
    Pin({0, top + 0.040f, -0.02f}, 8);
  } else if (m_look.hairdo == "child") {
    for (const float side : {1.f, -1.f}) {
      ball({side * 0.085f, -0.012f, 0}, {0.041f, 0.040f, 0.041f});
      m_shape.Ball({side * 0.066f, top - 0.038f, -0.012f}, {0.024f, 0.014f, 0.026f}, {kRed}, 10, head,
                   Quaternion::FromEuler({0, 0, side * 40}));
    }
  } else if (m_woman) {
    const int kind = m_look.who % 4;
    if (kind == 0) {
      for (const float side : {1.f, -1.f}) ball({side * 0.055f, 0.022f, 0}, {0.036f, 0.052f, 0.034f}, side * -22);
      ball({0, 0.010f, 0.004f}, {0.034f, 0.026f, 0.03f});
    } else if (kind == 1) {
      ball({-0.005f, 0.020f, -0.01f}, {0.062f, 0.040f, 0.05f}),
          ball({0.014f, 0.052f, -0.012f}, {0.036f, 0.026f, 0.032f});
      Pin({0.01f, top + 0.024f, 0.012f}, 16);
    } else if (kind == 2) { // two loops
      for (const float side : {1.f, -1.f}) {
        std::vector<Vector3> points;
        for (int i = 0; i <= 16; i++) {
          const float turn = static_cast<float>(i) * kPi / 8;
          // Sixteen steps of π / 8 are a full turn, so the loop closes; beside the middle it spans
          // 0.012 to 0.080.
          points.push_back({side * (0.046f - 0.034f * std::cos(turn)), top + 0.036f + 0.036f * std::sin(turn), -0.02f});
        }
        m_shape.Band(points, std::vector<float>(points.size(), 0.0125f), {0, 0, 1}, 0.0125f, hair, head, 10);
      }
      ball({0, 0.004f, 0.004f}, {0.038f, 0.020f, 0.03f});
    } else {
      ball({0.078f, -0.008f, -0.02f}, {0.048f, 0.043f, 0.044f});
      Pin({0.078f, top - 0.006f, -0.005f}, 40);
    }
    const Vector3 flower = Skull(-0.82f, -19, 4.2f);
    for (int i = 0; i < 5; i++) {
      const float turn = static_cast<float>(i) * 1.257f;
      m_shape.Ball(flower + Vector3{std::cos(turn) * 0.017f, std::sin(turn) * 0.017f, 0}, {0.0125f, 0.0125f, 0.008f},
                   {Mix(m_look.belt, kCream, 0.25f)}, 8, head);
    }
    m_shape.Ball(flower + Vector3{0, 0, 0.006f}, {0.008f, 0.008f, 0.006f}, {kGold}, 8, head);
  }
}

void CloseHead::Hair() {
  if (m_look.hairdo == "bald") return;
  const Paint hair{Dense(m_look.hair), Surface::Hair};
  const bool loose = m_look.hairdo == "loose";
  m_shape.NextPart();
  const Curve line = HairLine(m_look, m_child, m_woman, m_old);
  Cover(-kPi, kPi, line, Curve({{0, -26}, {4, -26}}),
        Curve({{0, 0.1f}, {0.1f, 1.3f}, {0.5f, loose ? 3.6f : 2.4f}, {1, 2.4f}}), hair, 18);
  // Has to be more than the lift of the hair beneath, which is 2.4, or 3.6 when loose.
  Strands(loose ? 3.9f : 2.7f);
  const HoldAt hanging = [](Vector3 at) { return Hold::Between(kHead, kHair, (1.66f - at.y) / 0.16f); };
  // How far the hair falls down the back; at 0 there is none. With 0.60 it ends at a height of
  // 1.10.
  const float back = m_woman                   ? 0.60f
                     : loose                   ? 0.40f
                     : m_look.hairdo == "knot" ? 0.40f
                                               : 0,
              wide = m_woman ? 0.095f
                     : loose ? 0.13f
                             : 0.04f;
  if (back > 0)
    m_shape.Band({{0, 1.72f, -0.105f},
                  {0, 1.64f, -0.125f},
                  {0, 1.70f - back * 0.4f, -0.140f},
                  {0, 1.70f - back * 0.75f, -0.165f},
                  {0, 1.70f - back, -0.175f}},
                 {wide * 0.75f, wide * 0.95f, wide, wide * 0.8f, 0.01f}, {1, 0, 0}, 0.022f, hair, hanging, 14);
  if (m_woman || loose) // locks beside the face
    for (const float side : {1.f, -1.f}) {
      const auto at = [&](float angle, float y, float lift) { return Skull(side * angle, y, lift); };
      const Vector3 low = at(1.15f, 20, 3);
      m_shape.Band(
          {at(1.05f, -10, 1.6f), at(1.18f, 2, 2), at(1.2f, 14, 2.4f), low - Vector3{0, loose ? 0.02f : 0.045f, 0}},
          {0.009f, loose ? 0.012f : 0.009f, loose ? 0.011f : 0.008f, 0.0005f}, {1, 0, 0}, 0.011f, hair, Held(kHead), 8);
    }
}

void CloseHead::Hat() {
  const HoldAt head = Held(kHead);
  if (m_look.hairdo == "scarf" && m_look.hat == "none") {
    m_shape.NextPart();
    Cover(-kPi, kPi, Curve({{0, -13.5f}, {0.9f, -12}, {1.5f, -5}, {3.2f, 8}}), Curve({{0, -26}, {4, -26}}),
          Curve({{0, 2.4f}, {0.3f, 4.8f}, {0.7f, 5.6f}, {1, 5}}), {m_look.belt}, 12);
    m_shape.NextPart();
    Cover(-kPi, kPi, Curve({{0, -12}, {0.9f, -10.4f}, {1.5f, -3.2f}, {3.2f, 10}}),
          Curve({{0, -17}, {0.9f, -15.6f}, {1.5f, -9}, {3.2f, 3}}),
          Curve({{0, 2}, {0.3f, 4.6f}, {0.7f, 5.4f}, {1, 4.2f}}), {Mix(m_look.belt, kCream, 0.12f)}, 5);
    const Vector3 knot = Skull(1.75f, -5, 5);
    m_shape.Ball(knot, {0.016f, 0.016f, 0.020f}, {m_look.belt}, 10, head);
    for (const float end : {0.f, 1.f})
      m_shape.Band(
          {knot, knot + Vector3{0.030f, -0.012f - 0.03f * end, -0.01f},
           knot + Vector3{0.045f, -0.075f - 0.03f * end, -0.015f}},
          {0.008f, 0.020f, 0.024f}, {-0.6f, 0, 1}, 0.005f, {m_look.belt},
          [](Vector3 at) { return Hold::Between(kHead, kHair, (1.70f - at.y) / 0.1f); }, 8);
    return;
  }
  if (m_look.hat != "straw") return;
  m_shape.NextPart();
  static const Curve height({{0, 0.348f}, {0.02f, 0.342f}, {0.15f, 0.258f}, {0.287f, 0.180f}}); // by the distance
  const auto ring = [](float y, float radius, uint32_t color = kNoColor) {
    return Flat(kChinHeight + y, radius, radius, -0.005f, 0, color);
  };
  // The rings run along the underside out to the brim, round its edge and back in over the top, so
  // a single tube makes both faces. The first three bring darker colours of their own.
  std::vector<Ring> rings = {ring(0.186f, 0.19f, 0x8d7648), ring(0.170f, 0.283f, 0xa98a52),
                             ring(0.173f, 0.289f, 0xa98a52)};
  for (const float radius : {0.287f, 0.24f, 0.19f, 0.15f, 0.10f, 0.05f, 0.02f, 0.005f})
    rings.push_back(ring(height.At(radius), radius));
  m_shape.Tube(rings, {kStraw}, 24, head);
  const Place onHat = [](Vector2 at, float lift) {
    return Vector3{std::sin(at.x) * at.y, kChinHeight + height.At(at.y) + 0.002f + lift * 0.002f,
                   std::cos(at.x) * at.y - 0.005f};
  };
  for (int i = 0; i < 28; i++) {
    const float angle = static_cast<float>(i) * kPi / 14;
    // Half widths are angles here, so they must shrink outwards to keep the stripe even: 0.016 at
    // a distance of 0.09 and 0.006 at 0.274 both come to about 0.0015.
    Line(onHat, {{angle, 0.02f, 0.03f}, {angle, 0.09f, 0.016f}, {angle, 0.19f, 0.009f}, {angle, 0.274f, 0.006f}},
         0x9a7838);
  }
}

void CloseHead::Build() {
  m_shape.NextPart();
  Skin();
  for (const float side : {1.f, -1.f}) Eye(side), Brow(side);
  NoseAndMouth();
  Marks();
  Beard();
  Hair();
  // The knots rise above the crown of the head, so they are left out under any hat but a crown.
  if (m_look.hat == "none" || m_look.hat == "crown") Bun();
  Hat();
}

void AddCloseHead(Shape& shape, const PersonLook& look) { CloseHead(shape, look).Build(); }

} // namespace orvane
