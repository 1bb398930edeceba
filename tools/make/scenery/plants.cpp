// What grows, and the rocks between.
#include "tools/make/scenery/shapes.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

// Builds trees, low plants, stones and mist by giving Solid sizes that follow from a height, a
// radius or a spread. A tree first lists the Stems of its trunk and lets Tube put bark around
// them; pine and willow then read the same list again to place what grows on it. Balls give the
// foliage of pine and leaf tree a body, and ink cards give it its strokes. The random numbers come
// from one sequence inside Solid, so a draw that is added, dropped or moved changes what is drawn
// after it. Shadows and obstacles are set separately from the shape.
static constexpr Pigment kBark{0x6B5647, Surface::Rock}, kPaleBark{0x9A8C7C, Surface::Rock, 0.5f},
    kNeedles{0x98A596, Surface::Leaves, 0};
static constexpr uint32_t kInk = 0x2E3330;
static constexpr float kRound = std::numbers::pi_v<float> * 2;
// About 137.5 degrees, so seven branches at this step are spread around the stem without any two
// pointing the same way.
static constexpr float kApart = 2.4f; // radians between one branch and the next: they never line up

// A point on a level circle around the y axis: angle 0 lies towards +x and a quarter turn towards
// +z.
static Vector3 Around(float angle, float radius, float height) {
  return {std::cos(angle) * radius, height, std::sin(angle) * radius};
}

// Scales each channel on its own and rounds down, so 0x808080 with 0.5 becomes 0x404040. Keep
// `part` at 1 or less: a channel that grows beyond 255 would spill into the one above it.
static uint32_t Darker(uint32_t color, float part) {
  const auto channel = [&](int shift) {
    return static_cast<uint32_t>(static_cast<float>(color >> shift & 0xFF) * part) << shift;
  };
  return channel(16) | channel(8) | channel(0);
}

// A crooked trunk, and on each branch a flat pad of needles.
void Pine(Solid& solid, float height, float lean) {
  // Shifts the bends of the trunk and also turns the whole spiral of branches, so two pines of one
  // height still differ.
  const float seed = solid.Random(0, 6);
  std::vector<Stem> trunk;
  for (int i = 0; i < 6; i++) {
    const float t = static_cast<float>(i) / 5;
    // Every sideways term carries a factor t, which keeps the foot at the origin however the trunk
    // bends; the lean grows with t squared, so it shows mostly near the top. The foot starts 0.2
    // below the ground and is half as thick again, which hides its open end on uneven ground.
    trunk.push_back({{lean * t * t * height + std::sin(t * 7 + seed) * 0.09f * height * t, height * t - 0.2f,
                      std::cos(t * 5 + seed) * 0.06f * height * t},
                     0.055f * height * (1 - t * 0.8f) * (i ? 1.f : 1.5f)});
  }
  solid.Tube(trunk, 6, 7, kBark);
  constexpr int kBranches = 9;
  for (int i = 0; i < kBranches; i++) {
    const bool top = i == kBranches - 1;
    // Branches begin at 0.42 of the trunk and the last one sits at its tip, where t is 1.
    const float t = 0.42f + 0.58f * static_cast<float>(i) / (kBranches - 1);
    const Stem from = AlongStems(trunk, t);
    // Lower branches reach further: at t = 0.42 the length is 0.354 of the height, at the tip only
    // 0.11. That gives the tree its tapering outline.
    const float length = height * (0.42f * (1.12f - t) + 0.06f);
    const Vector3 way =
        top ? Vector3{0, 0.1f, 0} : Around(static_cast<float>(i) * kApart + seed, length, length * 0.12f);
    // The middle point is pulled down by 0.06 of the length, so the branch sags before it reaches
    // its pad. It starts on the centre line of the trunk, which hides its open end inside the
    // bark.
    solid.Tube({{from.at, from.radius * 0.42f},
                {from.at + way * 0.5f - Vector3{0, 0.06f * length, 0}, from.radius * 0.26f},
                {from.at + way * 0.8f, 0.02f}},
               3, 2, kBark);
    const Vector3 pad = from.at + way * 0.85f + Vector3{0, 0.12f, 0};
    const float radius = height * solid.Random(0.13f, 0.17f) * (top ? 1.1f : 1);
    // A new part number makes a thin line appear between the needles and the branch they rest on.
    solid.NextPart();
    solid.Ball(pad, {radius * 0.98f, radius * 0.34f, radius * 0.8f}, 6, kNeedles, 0.35f);
    // One stroke card to each side. With side -1 it is raised by 0.3 of the radius and keeps the
    // depth of the pad, with side 1 it is raised by only 0.05 and moved 0.3 towards -z, so the two
    // do not lie in one plane.
    for (const float side : {-1.f, 1.f})
      solid.Add({solid.Coin() ? CardPicture::PineA : CardPicture::PineB,
                 pad + Vector3{side * 0.35f, 0.175f - side * 0.125f, -0.15f - side * 0.15f} * radius,
                 {radius * 2.5f, radius * 2.3f},
                 kInk,
                 solid.Random(0.6f, 0.85f),
                 radius * 0.8f,
                 solid.Random(-0.12f, 0.12f)});
  }
  solid.Shadow({0.2f, 0, -0.1f}, {height * 0.24f, height * 0.19f}, 0.42f);
  // Only the trunk stops a walker; one can pass under the branches.
  solid.BlockRound(height * 0.07f, height * 0.5f);
}

// Eleven balls of leaves form a dome over a short trunk, and each hangs on a thin branch of its
// own. `color` is the colour of the balls; the strokes over them are a darker shade of it and
// plain ink.
void LeafTree(Solid& solid, float height, uint32_t color) {
  const float seed = solid.Random(0, 6);
  std::vector<Stem> trunk;
  for (int i = 0; i < 5; i++) {
    const float t = static_cast<float>(i) / 4;
    trunk.push_back({{std::sin(t * 4 + seed) * 0.08f * height * t, height * 0.75f * t - 0.2f,
                      std::cos(t * 3 + seed) * 0.06f * height * t},
                     0.04f * height * (1 - t * 0.75f) * (i ? 1.f : 1.5f)});
  }
  solid.Tube(trunk, 6, 5, kBark);
  for (int i = 0; i < 11; i++) {
    const float angle = static_cast<float>(i) * kApart + seed;
    // The square root spreads the balls evenly over the disc instead of crowding them in the
    // middle: the first is 0.056 of the height away from the axis, the last 0.33.
    const float out = height * 0.34f * std::sqrt((static_cast<float>(i) + 0.3f) / 11);
    // Taking off 0.9 of the distance bends the crown down at its rim. Apart from the random part
    // and the fixed 0.2, the middle ball is at 0.93 of the height and the outermost at 0.68.
    const Vector3 crown = Around(angle, out, height * (0.98f + solid.Random(-0.04f, 0.04f)) - 0.9f * out - 0.2f);
    const float radius = height * solid.Random(0.10f, 0.14f);
    solid.Tube({{{0, height * 0.42f, 0}, 0.022f * height},
                {Around(angle, out / 2, height * 0.62f), 0.014f * height},
                {crown, 0.02f}},
               3, 2, kBark);
    solid.NextPart();
    solid.Ball(crown, {radius * 1.15f, radius * 0.62f, radius}, 7, {color, Surface::Leaves, 0}, 0.4f);
    for (const bool dark : {false, true})
      solid.Add({solid.Coin() ? CardPicture::LeavesA : CardPicture::LeavesB,
                 crown + Vector3{solid.Random(-0.4f, 0.4f), dark ? -0.1f : 0.4f, dark ? -0.3f : 0} * radius,
                 {radius * 2.9f, radius * 2.6f},
                 dark ? kInk : Darker(color, 0.62f),
                 solid.Random(0.5f, 0.8f),
                 radius * 0.8f,
                 solid.Random(-0.5f, 0.5f)});
  }
  solid.Shadow({0.2f, 0, -0.1f}, {height * 0.24f, height * 0.19f}, 0.4f);
  solid.BlockRound(height * 0.06f, height * 0.5f);
}

// The crown is made of cards alone, hung around the last point of the trunk, so a change to the
// trunk moves the crown with it.
void Willow(Solid& solid, float height) {
  const float seed = solid.Random(0, 6), lean = solid.Coin() ? 0.1f : -0.1f;
  std::vector<Stem> trunk;
  for (int i = 0; i < 5; i++) {
    const float t = static_cast<float>(i) / 4;
    trunk.push_back(
        {{lean * height * t * t + std::sin(t * 5) * 0.05f * height, height * 0.72f * t - 0.2f, 0.05f * height * t},
         0.03f * height * (1 - t * 0.7f) * (i ? 1.f : 1.5f)});
  }
  solid.Tube(trunk, 7, 10, kPaleBark);
  for (int i = 0; i < 4; i++) {
    // The first curtain hangs above the tip; the other three stand around it, 2.1 radians apart,
    // which is close to a third of a turn.
    const Vector3 crown = trunk.back().at + Around(static_cast<float>(i) * 2.1f + seed, i ? height * 0.22f : 0,
                                                   i ? height * solid.Random(-0.06f, 0.04f) : height * 0.12f);
    for (const bool dark : {false, true}) {
      // Only curtains 0 and 2 get a dark layer, which makes six cards in all.
      if (dark && i % 2) continue;
      const float size = height * solid.Random(0.62f, 0.78f);
      // The card is centred 0.3 of its size below the crown, so the full picture reaches from 0.2
      // above that point to 0.8 below it.
      solid.Add({CardPicture::Willow,
                 crown - Vector3{0, size * 0.3f, dark ? 0.1f : 0},
                 {size * (dark ? 0.95f : 1.1f), size},
                 dark ? 0x545E4Cu : 0xA6AE96u,
                 dark ? 0.8f : 0.75f,
                 0.3f,
                 solid.Random(-0.05f, 0.05f)});
    }
  }
  solid.Shadow({0.3f, 0, -0.2f}, {height * 0.34f, height * 0.28f}, 0.38f);
  solid.BlockRound(height * 0.05f, height * 0.5f);
}

// Scatters the canes over a square of half size `spread`, but blocks the clump as one round
// obstacle of 0.8 of that, so single canes near the corners can be walked through.
void Bamboo(Solid& solid, int stems, float spread) {
  constexpr float kJoints = 8;
  for (int i = 0; i < stems; i++) {
    const Vector3 foot{solid.Random(-spread, spread), -0.1f, solid.Random(-spread, spread)};
    const float height = solid.Random(4, 5.6f), lean = solid.Random(0.4f, 1);
    const bool pale = i % 3 == 2;
    const Vector3 over = Around(solid.Random(0, 6.28f), lean, 0);
    // The sideways share grows from 0.15 to 0.5 to 1.2 while the height grows more and more
    // slowly, so the cane bends over at its top.
    const std::vector<Stem> cane = {{foot, 0.062f},
                                    {foot + over * 0.15f + Vector3{0, height * 0.45f, 0}, 0.055f},
                                    {foot + over * 0.5f + Vector3{0, height * 0.8f, 0}, 0.04f},
                                    {foot + over * 1.2f + Vector3{0, height, 0}, 0.014f}};
    solid.NextPart();
    solid.Tube(cane, 4, static_cast<int>(kJoints) * 2, {pale ? 0xB4B8A4u : 0x868D7Au, Surface::Leaves, 0},
               [&](float, float v, MeshVertex& corner) { // dark joints
                 // With two rings to a joint the rows fall on v * 8 = 0, 0.5, 1 and so on, and
                 // only the whole ones turn dark. The 0.01 catches a value such as 2.9999998,
                 // which floor would otherwise put at the end of the joint below and leave light.
                 const float joint = v * kJoints - std::floor(v * kJoints + 0.01f);
                 if (joint < 0.2f)
                   for (int part = 0; part < 3; part++)
                     corner.color[part] = static_cast<uint8_t>(corner.color[part] * 0.45f);
               });
    for (int leaf = 0; leaf < 4; leaf++) {
      const float side = leaf % 2 ? 1.f : -1.f;
      // The four cards climb from 0.42 to 0.98 of the cane and change sides each time; the turn
      // has the sign of the side.
      solid.Add({solid.Coin() ? CardPicture::BambooA : CardPicture::BambooB,
                 AlongStems(cane, 0.42f + 0.14f * static_cast<float>(leaf) * 4 / 3).at +
                     Vector3{side * solid.Random(0.25f, 0.5f), -0.3f, solid.Random(-0.3f, 0.2f)},
                 {solid.Random(1.4f, 1.8f), solid.Random(1.4f, 1.8f)},
                 pale ? 0x9FA896u : 0x343A35u,
                 pale ? 0.55f : 0.8f,
                 0.25f,
                 side * solid.Random(0.05f, 0.3f)});
    }
  }
  solid.Shadow({}, {spread + 0.9f, spread + 0.7f}, 0.45f);
  solid.BlockRound(spread * 0.8f, 3);
}

// `sizes` holds the least and the greatest size of a tuft, not a width and a height. The cards
// stand on the ground, so tufts of different size share one foot level.
static void Tufts(Solid& solid, int count, float spread, CardPicture picture, Vector2 sizes, uint32_t color) {
  for (int i = 0; i < count; i++) {
    const float size = solid.Random(sizes.x, sizes.y);
    solid.Add({picture,
               {solid.Random(-spread, spread), 0, solid.Random(-spread, spread)},
               {size, size},
               color,
               solid.Random(0.55f, 0.8f),
               0.25f,
               0,
               true});
  }
}

void Grass(Solid& solid, int tufts, float spread, float height, uint32_t color) {
  Tufts(solid, tufts, spread, CardPicture::Grass, Vector2{0.4f, 0.75f} * height, color);
}
void Reeds(Solid& solid, int tufts, float spread) {
  Tufts(solid, tufts, spread, CardPicture::Reeds, {0.8f, 1.3f}, 0x5A6048);
}

// The blossoms cover 0.15 to 0.85 of `size` above the ground, and their larger step towards the
// viewer, 0.3 against 0.25, keeps them in front of the grass.
void Flowers(Solid& solid, uint32_t color) {
  const float size = solid.Random(0.5f, 0.7f);
  solid.Add({CardPicture::Grass, {}, {size, size * 0.9f}, 0x4A5240, solid.Random(0.5f, 0.7f), 0.25f, 0, true});
  solid.Add({CardPicture::Flowers, {0, size * 0.5f, 0}, {size, size * 0.7f}, color, 0.95f, 0.3f, solid.Random(-1, 1)});
}

void Litter(Solid& solid, uint32_t color) {
  for (int i = 0; i < 2; i++)
    solid.Lay(CardPicture::Litter, {solid.Random(-0.4f, 0.4f), 0, solid.Random(-0.4f, 0.4f)},
              {solid.Random(0.8f, 1.2f), solid.Random(0.8f, 1.2f)}, i ? Darker(color, 0.8f) : color, 0.9f);
}

// Two washes of leaves, the nearer one lower and darker.
void Shrub(Solid& solid, float height, uint32_t color) {
  // The light wash comes first and the dark one after it. Both reach a little below the ground,
  // the light one from -0.17 to 1.27 of the height, so no gap shows underneath. No obstacle is
  // set.
  for (const bool dark : {false, true}) {
    const float size = height * (dark ? 1.25f : 1.6f);
    solid.Add({solid.Coin() ? CardPicture::LeavesA : CardPicture::LeavesB,
               {solid.Random(-0.25f, 0.25f) * height, height * (dark ? 0.4f : 0.55f), dark ? -0.1f : 0},
               {size, size * 0.9f},
               dark ? kInk : color,
               solid.Random(0.55f, 0.8f),
               0.3f,
               solid.Random(-0.3f, 0.3f)});
  }
  solid.Shadow({0.1f, 0, 0}, {height * 0.8f, height * 0.6f}, 0.3f);
}

// Leaves on and above the water.
void Lotus(Solid& solid, int leaves, float spread, uint32_t flower) {
  for (int i = 0; i < leaves; i++) {
    // `spread` is the distance of the second leaf, not the edge of the patch: leaf 0 is in the
    // middle, leaf 4 at twice the spread, leaf 9 at three times.
    const Vector3 middle = Around(static_cast<float>(i) * kApart, spread * std::sqrt(static_cast<float>(i)),
                                  solid.Random(0.04f, i % 3 ? 0.12f : 0.3f));
    const float size = solid.Random(0.2f, 0.4f);
    solid.NextPart();
    // v runs from the rim to the middle, which makes the leaf face up; the middle lies 0.06 lower,
    // so it is a shallow bowl.
    solid.Net(8, 1, true, {i % 3 ? 0x8FA58Au : 0x7C9682u, Surface::Leaves, 0.3f}, [&](float u, float v) {
      const float out = size * (1 - v);
      return middle + Vector3{std::cos(u * kRound) * out, -0.06f * v, std::sin(u * kRound) * out};
    });
  }
  for (const float size : {0.2f, 0.12f}) { // its petals, the inner ones higher
    // Colour 0 means no flower, so a black one cannot be asked for.
    if (!flower) break;
    solid.NextPart();
    solid.Net(16, 1, true, {size < 0.2f ? 0xF3DEDAu : flower, Surface::Plain, 0.5f}, [&](float u, float v) {
      // Eight waves on sixteen steps put one corner on each tip and one in each notch, at 1.05 and
      // 0.55 of the size. Fewer steps would lose the petals.
      const float out = size * (1 - v) * (0.8f + 0.25f * std::cos(u * kRound * 8));
      return Vector3{std::cos(u * kRound) * out, 0.5f - size * (0.6f + v), std::sin(u * kRound) * out};
    });
  }
}

void FarTree(Solid& solid, bool fir, uint32_t color) {
  const float height = solid.Random(2.8f, 4);
  solid.Add({fir ? CardPicture::Fir : CardPicture::FarTree,
             {},
             {height * (fir ? 0.7f : 1), height},
             color,
             solid.Random(0.45f, 0.75f),
             1.2f, // out of the slopes around
             0,
             true});
}

// The ball is centred at a quarter of its height radius, so most of its lower half is buried. The
// obstacle is smaller than the ball, 0.85 of the radius to each side and one radius high, so a
// walker gets close to the stone. The tufts hide its foot on the -z side.
void Rock(Solid& solid, Vector3 radius, uint32_t color) {
  solid.Ball({0, radius.y * 0.25f, 0}, radius, 13, {color, Surface::Rock}, 0.55f);
  solid.Shadow({radius.x * 0.3f, 0, -0.1f}, {radius.x * 1.5f, radius.z * 1.5f}, 0.4f);
  solid.Block({0, radius.y * 0.5f, 0}, {radius.x * 1.7f, radius.y, radius.z * 1.7f});
  for (int i = 0; i < 3; i++) {
    const float size = solid.Random(0.35f, 0.6f);
    solid.Add({CardPicture::Grass,
               {solid.Random(-0.9f, 0.9f) * radius.x, 0, radius.z * -solid.Random(0.9f, 1.2f)},
               {size, size},
               0x4A5240,
               0.75f,
               0.25f,
               0,
               true});
  }
}

void Pebbles(Solid& solid, int count, float spread, uint32_t color) {
  for (int i = 0; i < count; i++) {
    const float size = solid.Random(0.1f, 0.2f);
    const Vector3 at{solid.Random(-spread, spread), size * 0.3f, solid.Random(-spread, spread)};
    // Gives neighbouring pebbles different part numbers, so a line separates them where they
    // overlap.
    solid.NextPart();
    solid.Ball(at, {size * 1.3f, size * 0.8f, size}, 6, {color, Surface::Rock, 0.6f}, 0.3f);
    solid.Shadow({at.x, 0, at.z}, {size * 2, size * 1.6f}, 0.5f);
  }
}

// Three cards in a row with middles 0.3 of the width apart, each at least 0.6 wide, so their
// pictures overlap. For a width of 10 they are at -3, 0 and 3 and measure 6 to 9.
void MistBank(Solid& solid, float width) {
  for (int i = 0; i < 3; i++)
    solid.Add({CardPicture::Mist,
               {width * 0.3f * static_cast<float>(i - 1), solid.Random(0.4f, 1), solid.Random(-1, 1)},
               {width * solid.Random(0.6f, 0.9f), width * solid.Random(0.16f, 0.24f)},
               0xFFFFFF,
               solid.Random(0.5f, 0.8f),
               0.5f});
}

} // namespace orvane
