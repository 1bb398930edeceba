#include "tools/make/figures/weapons.h"

#include <cmath>

namespace orvane {

static constexpr uint8_t kStrongLine = 200;

static Hold Whole(Vector3) { return Hold::By(0); }

namespace {
struct WeaponColors {
  uint32_t blade, grip, fitting, tassel;
  explicit WeaponColors(const Recipe& recipe)
      : blade(recipe.Color("blade", 0xdfe4e6)), grip(recipe.Color("grip", 0x3a2c26)),
        fitting(recipe.Color("fitting", 0xb8a05c)), tassel(recipe.Color("tassel", 0xb5443a)) {}
  Paint Blade() const { return {blade, Surface::Metal, kStrongLine}; }
  Paint Grip() const { return {grip, Surface::Wood, kStrongLine}; }
  Paint Fitting() const { return {fitting, Surface::Metal, kStrongLine}; }
  Paint Tassel() const { return {tassel, Surface::Cloth, kStrongLine}; }
};
} // namespace

static void Tassel(Shape& shape, const WeaponColors& colors, float end) {
  shape.Band({{0, 0, end}, {0, -0.012f, end - 0.08f}, {0, -0.014f, end - 0.20f}}, {0.004f, 0.013f, 0.018f}, {1, 0, 0},
             0.009f, colors.Tassel(), Whole);
}

static void Sword(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.13f}, {0, 0, 0.05f}}, {0.016f, 0.016f}, {1, 0, 0}, 0.014f, colors.Grip(), Whole, 6);
  shape.Band({{0, 0, 0.05f}, {0, 0, 0.078f}}, {0.055f, 0.05f}, {1, 0, 0}, 0.022f, colors.Fitting(), Whole, 6);
  shape.NextPart();
  shape.Band({{0, 0, 0.07f}, {0, 0, 0.52f * length}, {0, 0, 0.92f * length}, {0, 0, length}},
             {0.027f, 0.025f, 0.021f, 0.002f}, {1, 0, 0}, 0.009f, colors.Blade(), Whole);
  Tassel(shape, colors, -0.13f);
}

static void Sabre(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{-0.02f, 0, -0.13f}, {0, 0, 0.05f}}, {0.018f, 0.018f}, {1, 0, 0}, 0.015f, colors.Grip(), Whole, 6);
  shape.Ball({0, 0, 0.06f}, {0.055f, 0.05f, 0.014f}, colors.Fitting(), 8, Whole);
  shape.NextPart();
  shape.Band({{0, 0, 0.07f},
              {0.008f, 0, 0.30f * length},
              {0, 0, 0.6f * length},
              {-0.035f, 0, 0.83f * length},
              {-0.10f, 0, length}},
             {0.030f, 0.038f, 0.052f, 0.055f, 0.003f}, {1, 0, 0}, 0.009f, colors.Blade(), Whole);
}

static void Staff(Shape& shape, const WeaponColors& colors, float length) {
  const float back = -0.44f * length, front = 0.56f * length;
  shape.Band({{0, 0, back}, {0, 0, 0}, {0, 0, front}}, {0.018f, 0.019f, 0.018f}, {1, 0, 0}, 0.018f, colors.Grip(),
             Whole, 8);
  for (float end : {back, front - 0.09f})
    shape.Band({{0, 0, end}, {0, 0, end + 0.09f}}, {0.024f, 0.024f}, {1, 0, 0}, 0.024f, colors.Fitting(), Whole, 8);
}

static void Spear(Shape& shape, const WeaponColors& colors, float length) {
  const float back = -0.42f * length, front = 0.44f * length;
  shape.Band({{0, 0, back}, {0, 0, 0}, {0, 0, front}}, {0.017f, 0.018f, 0.016f}, {1, 0, 0}, 0.017f, colors.Grip(),
             Whole, 8);
  shape.NextPart();
  shape.Band({{0, 0, front - 0.02f}, {0, 0, front + 0.08f}, {0, 0, front + 0.28f}}, {0.016f, 0.038f, 0.002f}, {1, 0, 0},
             0.011f, colors.Blade(), Whole);
  shape.NextPart();
  shape.Ball({0, 0, front - 0.04f}, {0.042f, 0.042f, 0.07f}, colors.Tassel(), 8, Whole);
}

static void Axe(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.25f * length}, {0, 0, 0.75f * length}}, {0.019f, 0.017f}, {1, 0, 0}, 0.017f, colors.Grip(),
             Whole, 8);
  shape.NextPart();
  const float head = 0.66f * length; // the edge looks along x
  shape.Band({{-0.05f, 0, head}, {0.04f, 0, head}, {0.13f, 0, head}, {0.17f, 0, head}}, {0.035f, 0.04f, 0.10f, 0.12f},
             {0, 0, 1}, 0.018f, colors.Blade(), Whole);
}

// Rings about the grip, from one side to the other.
static void Fan(Shape& shape, const WeaponColors& colors, float length) {
  const auto leaf = [&](float from, float to, float thickness, Paint paint) {
    std::vector<Ring> rings;
    const int steps = shape.IsFine() ? 10 : 6;
    for (int i = 0; i <= steps; i++) {
      const float angle = (static_cast<float>(i) / static_cast<float>(steps) - 0.5f) * 2.5f;
      const Vector3 out{0, std::sin(angle), std::cos(angle)};
      rings.push_back({Vector3{0, 0, 0.04f} + out * ((from + to) / 2), out * ((to - from) / 2), {thickness, 0, 0}});
    }
    shape.Tube(rings, paint, 8, Whole);
  };
  leaf(0.06f, length, 0.006f, {colors.blade, Surface::Cloth, kStrongLine});
  shape.NextPart();
  if (shape.IsFine()) // its ribs
    for (int i = -4; i <= 4; i++) {
      const float angle = static_cast<float>(i) * 0.275f;
      const Vector3 out{0, std::sin(angle), std::cos(angle)};
      shape.Band({Vector3{0, 0, 0.04f} + out * 0.08f, Vector3{0, 0, 0.04f} + out * (length - 0.004f)}, {0.003f, 0.002f},
                 Cross(out, {1, 0, 0}), 0.008f, {colors.grip, Surface::Wood, 0}, Whole);
    }
  leaf(0, 0.10f, 0.009f, colors.Grip());
}

static void Bow(Shape& shape, const WeaponColors& colors, float length) {
  const auto at = [&](float z, float x) { return Vector3{x, 0, z * length}; }; // for the left hand
  shape.Band({at(-0.5f, 0.16f), at(-0.42f, 0.15f), at(-0.24f, 0.04f), at(0, -0.01f), at(0.24f, 0.04f), at(0.42f, 0.15f),
              at(0.5f, 0.16f)},
             {0.012f, 0.016f, 0.021f, 0.023f, 0.021f, 0.016f, 0.012f}, {1, 0, 0}, 0.016f, colors.Grip(), Whole, 6);
  shape.Band({at(-0.48f, 0.16f), at(0.48f, 0.16f)}, {0.004f, 0.004f}, {1, 0, 0}, 0.004f, {0x3a3532, Surface::Cloth, 0},
             Whole);
}

static void Whip(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.12f}, {0, 0, 0.10f}}, {0.018f, 0.016f}, {1, 0, 0}, 0.016f, colors.Grip(), Whole, 6);
  std::vector<Vector3> points;
  std::vector<float> widths;
  const int steps = shape.IsFine() ? 22 : 12;
  for (int i = 0; i <= steps; i++) { // coiled
    const float way = static_cast<float>(i) / static_cast<float>(steps), angle = way * 14;
    points.push_back({0.11f * std::sin(angle), -0.02f - 0.16f * way * length, 0.12f + 0.11f * (1 - std::cos(angle))});
    widths.push_back(0.012f - 0.008f * way);
  }
  shape.Band(points, widths, {0, 1, 0}, 0.009f, {colors.blade, Surface::Wood, kStrongLine}, Whole, 5);
}

static void Needles(Shape& shape, const WeaponColors& colors, float length) {
  for (float side : {-1.f, 0.f, 1.f})
    shape.Band({{0.012f * side, 0, -0.02f}, {0.05f * side, 0, 0.5f * length}, {0.075f * side, 0, length}},
               {0.005f, 0.005f, 0.001f}, {1, 0, 0}, 0.005f, colors.Blade(), Whole);
}

static void Flute(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.25f * length}, {0, 0, 0.75f * length}}, {0.015f, 0.015f}, {1, 0, 0}, 0.015f, colors.Grip(),
             Whole, 8);
  Tassel(shape, colors, -0.25f * length);
}

// Held by a block from which a lion looks up.
static void Seal(Shape& shape, const WeaponColors& colors, float length) {
  const auto slice = [&](float z, float half) {
    return Ring{{0, 0, z * length}, {half * length, 0, 0}, {0, half * length, 0}, kNoColor, 0.35f};
  };
  shape.Tube({slice(0, 0.36f), slice(0.05f, 0.40f), slice(0.45f, 0.40f), slice(0.50f, 0.36f)},
             {colors.blade, Surface::Rock, kStrongLine}, 16, Whole);
  shape.NextPart();
  const Paint gold = colors.Fitting();
  shape.Ball({0, 0, 0.62f * length}, Vector3{0.20f, 0.28f, 0.15f} * length, gold, 10, Whole);
  shape.Ball({0, 0.20f * length, 0.82f * length}, Vector3{0.14f, 0.14f, 0.14f} * length, gold, 10, Whole);
}

// --- What people work with ---

static void Hammer(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.2f * length}, {0, 0, 0.8f * length}}, {0.016f, 0.015f}, {1, 0, 0}, 0.015f, colors.Grip(), Whole,
             6);
  shape.NextPart();
  shape.Band({{-0.09f, 0, 0.8f * length}, {0.09f, 0, 0.8f * length}}, {0.045f, 0.045f}, {0, 0, 1}, 0.04f,
             colors.Blade(), Whole, 6);
}

static void Broom(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, 0, -0.12f * length}, {0, 0, 0.66f * length}}, {0.018f, 0.018f}, {1, 0, 0}, 0.018f, colors.Grip(),
             Whole, 6);
  shape.NextPart();
  shape.Band({{0, 0, 0.6f * length}, {0, 0, 0.74f * length}, {0, 0, length}}, {0.03f, 0.075f, 0.15f}, {1, 0, 0}, 0.05f,
             {colors.blade, Surface::Cloth, kStrongLine}, Whole, 8);
}

// Open, on the left palm: its pages look up when the hand points ahead.
static void Book(Shape& shape, const WeaponColors& colors, float length) {
  const Paint page{colors.blade, Surface::Cloth, kStrongLine}, cover{colors.grip, Surface::Cloth, kStrongLine};
  for (const float side : {-1.f, 1.f}) {
    shape.Band({{0, 0.03f, 0.1f}, {side * length, 0.07f, 0.1f}}, {0.12f, 0.12f}, {0, 0, 1}, 0.012f, page, Whole);
    shape.Band({{0, 0.01f, 0.1f}, {side * length * 1.06f, 0.05f, 0.1f}}, {0.13f, 0.13f}, {0, 0, 1}, 0.006f, cover,
               Whole);
    shape.NextPart();
  }
}

// It leads away from whoever pulls it, and sags.
static void Rope(Shape& shape, const WeaponColors& colors, float length) {
  shape.Band({{0, -0.1f, -0.3f},
              {0, 0, 0},
              {0, -0.09f * length, 0.35f * length},
              {0, -0.13f * length, 0.65f * length},
              {0, -0.1f * length, length}},
             {0.01f, 0.01f, 0.01f, 0.01f, 0.01f}, {1, 0, 0}, 0.01f, colors.Grip(), Whole, 5);
}

// Its line hangs straight down while the rod points a little up.
static void Rod(Shape& shape, const WeaponColors& colors, float length) {
  const Vector3 tip{0, 0, length}, down{0, -0.94f, -0.34f};
  shape.Band({{0, 0, -0.2f}, {0, 0, 0.5f * length}, tip}, {0.017f, 0.013f, 0.006f}, {1, 0, 0}, 0.012f, colors.Grip(),
             Whole, 6);
  shape.Band({tip, tip + down * (0.62f * length)}, {0.005f, 0.005f}, {1, 0, 0}, 0.005f, colors.Fitting(), Whole);
}

Mesh BuildWeapon(const Recipe& recipe, Detail detail) {
  struct Kind {
    std::string_view name;
    void (*build)(Shape& shape, const WeaponColors& colors, float length);
    float length;
  };
  static constexpr Kind kinds[] = {{"sword", Sword, 0.96f}, {"sabre", Sabre, 0.82f}, {"staff", Staff, 1.7f},
                                   {"spear", Spear, 2},     {"axe", Axe, 0.95f},     {"fan", Fan, 0.32f},
                                   {"bow", Bow, 1.24f},     {"whip", Whip, 1},       {"needles", Needles, 0.2f},
                                   {"flute", Flute, 0.7f},  {"seal", Seal, 0.5f},   {"hammer", Hammer, 0.42f},
                                   {"broom", Broom, 1.36f}, {"book", Book, 0.2f},   {"rope", Rope, 2},
                                   {"rod", Rod, 2.2f}};
  Shape shape(detail);
  const std::string_view wanted = recipe.Text("kind");
  for (const Kind& kind : kinds) {
    if (kind.name != wanted) continue;
    kind.build(shape, WeaponColors(recipe), recipe.Number("length", kind.length));
    shape.Change(0, [broad = recipe.Number("broad", 1)](MeshVertex& corner) {
      corner.position.x *= broad;
      corner.position.y *= broad;
    });
    return shape.Take();
  }
  recipe.Fail("there is no weapon of the kind " + std::string(wanted));
}

} // namespace orvane
