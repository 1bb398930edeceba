// What one remembers of a place: gates, towers, ships, stairs, courts.
#include "tools/make/scenery/shapes.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

static constexpr uint32_t kInk = 0x2B2624, kTiles = 0x5D666B;
static constexpr Pigment kBrick{0x8C9092, Surface::Rock, 0.7f}, kCap{0xB4B2A8}, kPlaster{0xE9DFCB}, kBeam{0x8A6A50},
    kOldBeam{0x6B5647}, kRedPost{0x8A5F48}, kLeaf{0x7E3F34, Surface::Wood}, kGold{0xD9B25F, Surface::Metal},
    kBronze{0x7C7A58, Surface::Metal}, kIron{0x55585C, Surface::Metal}, kEmber{0xF0A040, Surface::Glow, 0.3f};
static constexpr float kRound = 2 * std::numbers::pi_v<float>;

// yaw is in degrees, as the factor 57.29578 in Pagoda shows. A place set with it holds for the
// shapes that follow, until it is set back to {}.
static Matrix At(Vector3 place, float yaw = 0) {
  return Matrix::Of(place, Quaternion::FromEuler({0, yaw, 0}), {1, 1, 1});
}

// --- The city of forges ---

// Painters show a few stones and leave the rest to the eye.
static void Bricks(Solid& solid, Vector3 middle, Vector2 half, int count) {
  constexpr float kHigh = 0.16f, kLong = 0.34f;
  for (int i = 0; i < count; i++) {
    // Snaps to courses of 0.32: a throw of 0.5 gives floor(1.56) = 1 and so 0.48, the middle of
    // the second course above the centre.
    const float row = std::floor(solid.Random(-half.y, half.y - kHigh) / (2 * kHigh)) * 2 * kHigh + kHigh;
    // Half a brick away from both ends, so half.x has to be more than kLong. A second brick to the
    // right is left out where it would pass the end.
    const float x = solid.Random(-half.x + kLong, half.x - kLong);
    for (const float more : {0.f, solid.Coin() ? 2 * kLong : 0})
      if (x + more < half.x - kLong)
        solid.Box(middle + Vector3{x + more, row, 0}, {kLong * 0.96f, kHigh * 0.92f, 0.02f}, kBrick.Line(0.4f));
  }
}

static void Battlements(Solid& solid, float length, float height, float z) {
  // A length of 12 gives 10 teeth, 1.2 apart, the first 0.6 from the end. Half a step at each end
  // lets walls set end to end keep the rhythm.
  const int teeth = static_cast<int>(length / 1.1f);
  for (int i = 0; i < teeth; i++)
    solid.Box({length * ((static_cast<float>(i) + 0.5f) / static_cast<float>(teeth) - 0.5f), height + 0.3f, z},
              {0.32f, 0.3f, 0.16f}, kBrick);
}

void Rampart(Solid& solid, float length, float height) {
  constexpr float kThick = 1.1f, kFoot = 1; // in the ground, since pieces stand unevenly
  // Box takes half sizes around a middle: for a height of 4 the middle 1.5 and the half 2.5 reach
  // from -1 to 4.
  solid.Box({0, (height - kFoot) / 2, 0}, {length / 2, (height + kFoot) / 2, kThick}, kBrick);
  solid.Box({0, height, 0}, {length / 2, 0.08f, kThick + 0.1f}, kCap);
  for (const float side : {-1.f, 1.f}) {
    Battlements(solid, length, height, side * (kThick - 0.1f));
    Bricks(solid, {0, height / 2, side * kThick}, {length / 2, height / 2}, static_cast<int>(length * 0.9f));
  }
  solid.Shadow({0.3f, 0, -0.6f}, {length * 0.55f, 2.2f}, 0.5f);
  // Block takes whole sizes, unlike Box, hence no halves here; it starts at the ground and leaves
  // out the foot.
  solid.Block({0, height / 2, 0}, {length, height, 2 * kThick});
}

// An arch through a bastion, and a tower of two storeys on it.
void CityGate(Solid& solid, float width) {
  constexpr float kHeight = 4.6f, kDeep = 1.7f, kOpen = 1.75f, kSpring = 2.1f, kArch = 1.35f, kLintel = 3.5f;
  // The piers fill what the opening leaves: a width of 8 gives side = 1.125, so each runs from
  // 1.75 to 4 paces from the middle. Bricks needs side above 0.34, and so a width above about 4.9.
  const float half = width / 2, side = (half - kOpen) / 2;
  for (const float x : {-1.f, 1.f}) {
    solid.Box({x * (kOpen + side), kHeight / 2, 0}, {side, kHeight / 2, kDeep}, kBrick);
    // Only the piers block; the opening between them stays free.
    solid.Block({x * (kOpen + side), kHeight / 2, 0}, {side * 2, kHeight, kDeep * 2});
    for (const float z : {-kDeep, kDeep})
      Bricks(solid, {x * (kOpen + side), kHeight / 2, z}, {side, kHeight / 2}, static_cast<int>(side * 5));
    solid.place = At({x * (kOpen + 0.45f), 0, kDeep + 0.5f}, x * 62); // an open leaf of the gate
    solid.Box({0, 1.4f, 0}, {0.8f, 1.4f, 0.07f}, kLeaf);
    // Studs in three columns and four rows: number 7 is column 1, row 2, at 0 across and 1.65 up.
    for (int i = 0; i < 12; i++)
      solid.Ball({static_cast<float>(i % 3) * 0.5f - 0.5f, 0.45f + static_cast<float>(i / 3) * 0.6f, 0.08f},
                 {0.07f, 0.07f, 0.05f}, 6, kGold);
    // Back to the gate's own place, or what follows would stand turned with the leaf.
    solid.place = {};
  }
  solid.Box({0, (kLintel + kHeight) / 2, 0}, {kOpen, (kHeight - kLintel) / 2, kDeep}, kBrick);
  // From 2.1 at the sides to 3.45 in the middle, just under kLintel. The max keeps a rounding
  // error beyond x = 1 from becoming the root of a negative number.
  const auto arch = [](float x) { return kSpring + kArch * std::sqrt(std::max(0.f, 1 - x * x)); };
  for (const float face : {-1.f, 1.f})
    solid.Net(14, 1, false, kBrick, [&](float u, float v) {
      // Runs the other way on the other face, so that each faces outward.
      const float x = (1 - u * 2) * face;
      return Vector3{x * kOpen, std::lerp(arch(x), kLintel, v), face * kDeep};
    });
  solid.NextPart();
  solid.Net(14, 1, false, {0x6A6E70, Surface::Rock}, [&](float u, float v) { // seen from below
    const float x = 1 - u * 2;
    return Vector3{x * kOpen, arch(x), (v * 2 - 1) * kDeep};
  });
  solid.Box({0, 4.05f, kDeep + 0.05f}, {1.1f, 0.36f, 0.06f}, {kInk});
  solid.Box({0, 4.05f, kDeep + 0.1f}, {0.95f, 0.24f, 0.03f}, kGold);
  solid.Box({0, kHeight, 0}, {half, 0.1f, kDeep + 0.12f}, kCap);
  for (const float z : {-kDeep, kDeep}) Battlements(solid, width, kHeight, z * 0.94f);
  Storeys(solid, {.width = width * 0.62f, .depth = 2.3f, .wall = 1.7f, .roof = 1.5f, .floors = 2}, kHeight + 0.1f);
  solid.Shadow({0.4f, 0, -0.8f}, {half * 1.15f, 3.2f}, 0.55f);
}

// A furnace with an open mouth, an anvil with a glowing blade, water to quench it.
void Forge(Solid& solid) {
  // Pairs of radius and height, turned about the upright axis; the foot is in the ground, and the
  // last pair bends in over the rim of the chimney.
  solid.Turned({{1.3f, -0.2f}, {1.28f, 0.9f}, {1, 1.8f}, {0.55f, 2.5f}, {0.42f, 3.6f}, {0.3f, 3.6f}}, 14,
               {0x8A7468, Surface::Rock});
  solid.Box({0, 0.75f, 1.15f}, {0.62f, 0.75f, 0.2f}, {0x6E625A, Surface::Rock});
  solid.Box({0, 0.68f, 1.34f}, {0.4f, 0.46f, 0.04f}, kEmber);
  solid.Box({0, 0.14f, 1.75f}, {0.45f, 0.06f, 0.4f}, {0xD86A30, Surface::Glow, 0.3f});
  solid.NextPart();
  solid.Turned({{0.3f, 0}, {0.26f, 0.55f}, {0.01f, 0.55f}}, 9, kOldBeam);
  solid.place = At({2.1f, 0, 1.3f}, 20);
  solid.NextPart();
  solid.Turned({{0.3f, 0}, {0.26f, 0.5f}, {0.01f, 0.5f}}, 9, kOldBeam);
  solid.Box({0, 0.62f, 0}, {0.36f, 0.12f, 0.16f}, kIron);
  solid.Box({0.1f, 0.77f, 0}, {0.6f, 0.025f, 0.05f}, kEmber);
  solid.place = At({-1.9f, 0, 1.3f});
  solid.NextPart();
  // The line goes over the rim at 0.8 and ends on a level at 0.7, which closes the tub a little
  // below its rim.
  solid.Turned({{0.34f, 0}, {0.42f, 0.4f}, {0.36f, 0.8f}, {0.3f, 0.8f}, {0.3f, 0.7f}, {0.01f, 0.7f}}, 12, kBeam);
  solid.place = {};
  solid.Shadow({0.2f, 0, 0}, {2.6f, 2}, 0.55f);
  solid.BlockRound(1.3f, 3);
  solid.Block({2.1f, 0.4f, 1.3f}, {0.7f, 0.8f, 0.6f});
  solid.Block({-1.9f, 0.4f, 1.3f}, {0.8f, 0.8f, 0.8f});
}

// --- The harbour ---

// Its sails are mats between battens.
void Junk(Solid& solid, uint32_t sails) {
  constexpr float kHalf = 4.4f, kWide = 1.35f;
  // Lifts both ends: nothing amidships, 0.12 halfway, 0.95 at bow and stern.
  const auto sheer = [](float x) { return std::pow(std::fabs(x), 3.f) * 0.95f; };
  for (const bool inside : {false, true}) {
    solid.NextPart();
    solid.Net(20, 6, false, {inside ? 0xA08468u : 0x5B4A3Eu, Surface::Wood}, [&](float u, float v) {
      // The two skins run in opposite directions, so that one is seen from outside and the other
      // from inside. around stops short of a quarter turn each way, which leaves the top open.
      const float x = inside ? u * 2 - 1 : 1 - u * 2, around = (v * 2 - 1) * 1.45f;
      const float wide = kWide * (1 - std::pow(std::fabs(x), 3.f) * 0.7f) * (inside ? 0.92f : 1);
      return Vector3{x * kHalf, 1.2f - std::cos(around) * (inside ? 0.75f : 1.2f) + sheer(x), std::sin(around) * wide};
    });
  }
  solid.NextPart();
  solid.Net(1, 10, false, {0xB49C74}, [](float u, float v) { // the cabin
    const float around = (v * 2 - 1) * 1.5f;
    return Vector3{-1.7f - (1 - u) * 1.9f, 1.3f + std::cos(around) * 1.25f, std::sin(around) * 1.05f};
  });
  const struct { float x, height, wide; } masts[] = {{1.9f, 5.2f, 1.5f}, {-0.7f, 6.6f, 1.9f}};
  constexpr int kMats = 6;
  for (const auto& mast : masts) {
    solid.NextPart();
    solid.place = At({mast.x, 0, 0}, 65); // the sails stand nearly across the ship
    solid.Tube({{{0, 0.5f, 0}, 0.1f}, {{0, mast.height + 0.6f, 0}, 0.05f}}, 6, 2, kOldBeam);
    for (int i = 0; i < kMats; i++) {
      // A height of 5.2 leaves 3.2 paces above the foot of the sail at 2, so each mat is 0.53
      // high.
      const float low = 2 + (mast.height - 2) * static_cast<float>(i) / kMats, high = low + (mast.height - 2) / kMats;
      // Full at the foot and 0.6 of it at the top: 1.5 becomes 0.9.
      const auto wide = [&](float y) { return mast.wide * (1 - 0.4f * std::pow((y - 2) / (mast.height - 2), 2.f)); };
      solid.NextPart();
      for (const float side : {-1.f, 1.f})
        solid.Net(4, 1, false, {sails, Surface::Cloth}, [&](float u, float v) {
          const float y = std::lerp(low, high, v), x = (1 - u * 2) * side;
          // Both faces share the belly and the slant of 0.18; side * 0.005 parts them so that they
          // do not lie in one plane.
          return Vector3{0.25f + x * wide(y), y + 0.18f * x, 0.16f + 0.14f * (1 - x * x) + side * 0.005f};
        });
      solid.Tube({{{0.25f - wide(low), low - 0.18f, 0.2f}, 0.03f}, {{0.25f + wide(low), low + 0.18f, 0.2f}, 0.03f}}, 4,
                 1, kOldBeam);
    }
    solid.place = {};
  }
  solid.Block({0, 1, 0}, {2 * kHalf, 2.4f, 2 * kWide});
}

// Hung up to dry.
void Nets(Solid& solid, float length) {
  const float half = length / 2;
  for (const float x : {-half, 0.f, half}) {
    solid.NextPart();
    solid.Tube({{{x, -0.2f, 0}, 0.055f}, {{x, 2.15f, 0}, 0.045f}}, 5, 1, kOldBeam);
  }
  solid.Tube({{{-half - 0.2f, 2, 0}, 0.04f}, {{half + 0.2f, 2, 0}, 0.04f}}, 5, 1, kBeam);
  const auto hangs = [&](float u, float v) { // deeper between the posts
    // Zero at u = 0, 0.5 and 1, where the posts are; in between the net hangs down to 0.5 instead
    // of 0.85.
    const float between = std::fabs(std::sin(u * kRound));
    return Vector3{(u * 2 - 1) * half, 2 - v * (1.15f + 0.35f * between), 0.1f + 0.35f * v * v};
  };
  const int cords = static_cast<int>(length * 4);
  // Each cord moves on by four places on its way down, so those that start up to four before the
  // edge still come in at the side. Of 12 cords, the one at i = -2 enters halfway down.
  for (int i = -4; i < cords; i++)
    for (const float way : {-1.f, 1.f}) { // two sets that cross
      std::vector<Stem> cord;
      for (int step = 0; step <= 4; step++) {
        const float v = static_cast<float>(step) / 4,
                    lean = (static_cast<float>(i) + v * 4) / static_cast<float>(cords);
        const float u = way > 0 ? lean : 1 - lean;
        if (u >= 0 && u <= 1) cord.push_back({hangs(u, v), 0.012f});
      }
      // A cord that only touches a corner has one point and makes no tube.
      if (cord.size() > 1) solid.Tube(cord, 3, static_cast<int>(cord.size()), {0x6F6250, Surface::Plain, 0});
    }
  solid.Shadow({0, 0, 0.2f}, {half * 1.1f, 0.6f}, 0.4f);
  solid.Block({0, 1, 0.1f}, {length, 2, 0.4f});
}

// --- The temple ---

static constexpr float kAbove = 0.18f; // the ground, which is no ramp exactly

// From its foot at +z up to its top at -z.
Mesh StairsWay(const StairSize& size) {
  Solid way(1);
  way.Net(1, 6, false, {0}, [&](float u, float v) {
    return Vector3{(0.5f - u) * size.width, kAbove + 0.05f + v * size.rise, (0.5f - v) * size.length};
  });
  return way.Take();
}

void Stairs(Solid& solid, const StairSize& size) {
  // A rise of 2.1 gives 10 steps of 0.21, the remainder spread over them all. A rise below 0.2
  // would give none, and the next line divides by their number.
  const int steps = static_cast<int>(size.rise / 0.2f);
  const float high = size.rise / static_cast<float>(steps), deep = size.length / static_cast<float>(steps);
  for (int i = 0; i < steps; i++) {
    const float top = kAbove + high * static_cast<float>(i + 1),
                z = size.length / 2 - deep * (static_cast<float>(i) + 0.5f);
    // 0.56 is more than half, so each step reaches into the next and no gap shows between them.
    solid.Box({solid.Random(-0.04f, 0.04f), top - 0.3f, z}, {size.width / 2, 0.3f, deep * 0.56f},
              {i % 2 ? 0xB0AFA6u : 0xA6A69Eu});
  }
  for (const float side : {-1.f, 1.f}) { // low walls, and a post where each ends
    const float x = side * (size.width / 2 + 0.2f);
    solid.NextPart();
    solid.Tube({{{x, 0.3f, size.length / 2}, 0.2f}, {{x, size.rise + 0.35f, -size.length / 2}, 0.2f}}, 4, 2,
               {0x9A9C98, Surface::Rock});
    for (const float end : {-1.f, 1.f}) {
      const float foot = end > 0 ? 0 : size.rise;
      solid.Box({x, foot + 0.45f, end * size.length / 2}, {0.24f, 0.6f, 0.24f}, {0x9A9C98, Surface::Rock});
      solid.Ball({x, foot + 1.2f, end * size.length / 2}, {0.2f, 0.2f, 0.2f}, 8, {0x8C8E8C, Surface::Rock});
    }
    // As high as the upper end needs, along the whole length, so the sides are closed and only the
    // way between them is free.
    solid.Block({x, size.rise / 2 + 0.5f, 0}, {0.4f, size.rise + 1, size.length});
  }
}

void Pagoda(Solid& solid, float radius, int floors) {
  constexpr float kWall = 1.5f, kRise = 1.3f;
  constexpr int kSides = 6;
  solid.Turned({{radius * 1.4f, -0.4f}, {radius * 1.4f, 0.35f}, {radius * 1.35f, 0.4f}, {0.01f, 0.4f}}, 24, {0x9A9C98});
  float floor = 0.4f, wide = radius;
  for (int storey = 0; storey < floors; storey++) {
    solid.NextPart();
    solid.Turned({{wide, floor}, {wide, floor + kWall + 0.2f}}, 18, kPlaster);
    for (int i = 0; i < kSides; i++) {
      const float angle = kRound * (static_cast<float>(i) + 0.5f) / kSides;
      // The posts stand at 30, 90, 150 degrees and so on, the doors 0.52 radians before them, half
      // of the 60 degrees between two: at 0, 60, 120.
      const Vector3 way{std::sin(angle), 0, std::cos(angle)}, door{std::sin(angle - 0.52f), 0, std::cos(angle - 0.52f)};
      solid.NextPart();
      solid.Tube({{way * (wide + 0.03f) + Vector3{0, floor, 0}, 0.09f},
                  {way * (wide + 0.03f) + Vector3{0, floor + kWall + 0.15f, 0}, 0.09f}},
                 6, 1, kRedPost);
      solid.place = At(door * wide + Vector3{0, floor, 0}, (angle - 0.52f) * 57.29578f);
      solid.Box({0, kWall * 0.42f, 0}, {wide * 0.2f, kWall * 0.4f, 0.06f}, {storey ? 0xE6C283u : 0x5A4436u});
      solid.place = {};
    }
    const bool last = storey == floors - 1;
    PointedRoof(solid, wide * 1.3f + 0.55f, floor + kWall, last ? kRise * 1.5f : kRise, kTiles);
    // Each storey starts 2 paces above the last and has 0.86 of its width: a radius of 2 becomes
    // 1.72, then 1.48.
    floor += kWall + 0.5f;
    wide *= 0.86f;
  }
  // floor has already gone on to a storey that is not built. For three floors it is 6.4: the last
  // roof goes from 5.9 to 7.85, and the ornament starts at 7.75, inside its point.
  const float top = floor + kRise * 1.5f - 0.6f;
  solid.NextPart();
  solid.Turned({{0.16f, top},
                {0.28f, top + 0.2f},
                {0.1f, top + 0.4f},
                {0.2f, top + 0.6f},
                {0.05f, top + 0.85f},
                {0.01f, top + 1.5f}},
               9, kGold);
  solid.Shadow({0.6f, 0, -0.6f}, {radius * 2.1f, radius * 1.9f}, 0.55f);
  solid.BlockRound(radius * 1.4f, 4);
}

// As high as a man, under a roof of its own, with the beam that strikes it.
void Bell(Solid& solid) {
  for (const float x : {-1.3f, 1.3f})
    for (const float z : {-0.8f, 0.8f}) {
      solid.NextPart();
      solid.Tube({{{x, -0.1f, z}, 0.12f}, {{x * 0.92f, 3, z * 0.9f}, 0.1f}}, 7, 1, kRedPost);
      solid.Block({x, 1, z}, {0.3f, 2, 0.3f});
    }
  solid.Box({0, 2.85f, 0}, {1.5f, 0.13f, 0.13f}, kBeam);
  solid.NextPart();
  solid.Turned({{0.66f, 0.75f}, {0.6f, 0.85f}, {0.54f, 1.4f}, {0.48f, 2}, {0.3f, 2.35f}, {0.01f, 2.42f}}, 18, kBronze);
  for (const float y : {1.f, 1.75f}) {
    solid.NextPart();
    solid.Turned({{0.6f - y * 0.03f, y}, {0.6f - y * 0.05f, y + 0.08f}}, 18, kGold);
  }
  solid.Tube({{{0, 2.4f, 0}, 0.09f}, {{0, 2.8f, 0}, 0.09f}}, 6, 1, kIron);
  solid.NextPart();
  // Passes between the two posts on this side and ends about 0.4 short of the bronze.
  solid.Tube({{{0.95f, 1.25f, 0.3f}, 0.12f}, {{2.5f, 1.3f, 0.6f}, 0.12f}}, 8, 1, kBeam);
  Roof(solid, {1.8f, 1.1f}, 4, 0.9f, kTiles);
  solid.Shadow({0.3f, 0, -0.2f}, {2, 1.5f}, 0.5f);
  solid.Block({0, 1.3f, 0}, {1.3f, 2, 1.3f});
}

// --- The academy ---

static void GalleryFloor(Solid& solid, float length) {
  // Gallery and GalleryWay share this, so the floor that is drawn and the one GalleryWay returns
  // stay alike.
  solid.Box({0, 0.02f, 0}, {length / 2 + 0.2f, 0.14f, 1.1f}, {0xA9A9A0});
}

// A covered way with a bench along its back.
void Gallery(Solid& solid, float length) {
  const float half = length / 2;
  // A length of 10 gives 6 posts, 2 apart. At least 3 also keep posts - 1 from being 0.
  const int posts = std::max(3, static_cast<int>(length / 1.9f) + 1);
  GalleryFloor(solid, length);
  for (int i = 0; i < posts; i++) {
    const float x = length * (static_cast<float>(i) / static_cast<float>(posts - 1) - 0.5f);
    for (const float z : {-0.85f, 0.85f}) {
      solid.NextPart();
      solid.Tube({{{x, 0.1f, z}, 0.085f}, {{x, 2.3f, z}, 0.08f}}, 6, 1, kRedPost);
    }
    // Only the front posts block one by one; the back has one block along its whole length.
    solid.Block({x, 1, 0.85f}, {0.25f, 2, 0.25f});
  }
  for (const float z : {-0.85f, 0.85f}) solid.Box({0, 2.25f, z}, {half, 0.1f, 0.06f}, kBeam);
  solid.Box({0, 0.55f, -0.85f}, {half, 0.05f, 0.2f}, kBeam);
  solid.Box({0, 0.95f, -1}, {half, 0.04f, 0.04f}, kBeam);
  for (int i = 0; i <= static_cast<int>(length * 2); i++)
    solid.Box({-half + static_cast<float>(i) * 0.5f, 0.75f, -1}, {0.025f, 0.2f, 0.025f}, kOldBeam);
  Roof(solid, {half + 0.45f, 1.4f}, 3.15f, 0.8f, kTiles);
  solid.Shadow({0.2f, 0, -0.2f}, {half * 1.1f, 1.7f}, 0.5f);
  solid.Block({0, 0.5f, -0.9f}, {length, 1, 0.4f});
}

Mesh GalleryWay(float length) {
  Solid way(1);
  GalleryFloor(way, length);
  return way.Take();
}

static constexpr float kYardHeight = 2.3f, kYardThick = 0.16f;

static void YardRoof(Solid& solid, float length, float height) {
  Roof(solid, {length / 2, 0.5f}, height + 0.32f, 0.34f, kTiles);
}

void YardWall(Solid& solid, float length) {
  // Reaches from 0.6 below the ground up to kYardHeight.
  solid.Box({0, kYardHeight / 2 - 0.3f, 0}, {length / 2, kYardHeight / 2 + 0.3f, kYardThick}, kPlaster);
  solid.Box({0, 0.1f, 0}, {length / 2, 0.25f, kYardThick + 0.05f}, {0x9A9C98, Surface::Rock});
  YardRoof(solid, length, kYardHeight);
  solid.Shadow({0.1f, 0, -0.3f}, {length * 0.52f, 0.9f}, 0.45f);
  solid.Block({0, kYardHeight / 2, 0}, {length, kYardHeight, 0.5f});
}

// A wall with a round way through it.
void MoonGate(Solid& solid, float length) {
  constexpr float kHole = 1.3f, kMiddle = 1.22f, kHeight = 3;
  // Measured from the middle of the hole, so half.y reaches up to 3 and as far down, 0.56 into the
  // ground.
  const Vector2 half{length / 2, kHeight - kMiddle};
  const auto edge = [&](float u) { // where the ray from the middle leaves the wall
    const Vector2 way{std::cos(u * kRound), std::sin(u * kRound)};
    // For a length of 6, half is (3, 1.78): the level ray goes 3 out, and the one at 45 degrees
    // stops at (1.78, 1.78) on the top edge. The 1e-4 avoids a division by zero for level and
    // upright rays.
    return way * std::min(half.x / std::max(std::fabs(way.x), 1e-4f), half.y / std::max(std::fabs(way.y), 1e-4f));
  };
  const float inner = kHole + 0.14f;
  for (const float side : {-1.f, 1.f}) {
    solid.NextPart();
    solid.Net(48, 1, true, kPlaster, [&](float u, float v) {
      const Vector2 way{std::cos(u * kRound), std::sin(u * kRound)}, far = edge(u);
      const Vector2 at = way * kHole * (1 - v) + far * v;
      // side mirrors x along with z, so that each face looks outward.
      return Vector3{side * at.x, kMiddle + at.y, side * kYardThick};
    });
    solid.NextPart();
    solid.Net(48, 1, true, {0x8C8E8C}, [&](float u, float v) {
      const float out = std::lerp(kHole, inner, v);
      return Vector3{side * std::cos(u * kRound) * out, kMiddle + std::sin(u * kRound) * out,
                     side * (kYardThick + 0.03f)};
    });
    // Reaches a little into the hole: for a length of 6 each wing covers 1.04 to 3, which leaves
    // 2.08 free of the 2.6.
    const float wing = half.x - kHole * 0.8f;
    solid.Block({side * (half.x - wing / 2), kYardHeight / 2, 0}, {wing, kYardHeight, 0.5f});
  }
  solid.NextPart();
  solid.Net(48, 1, true, {0xA9A9A0}, [&](float u, float v) { // the thickness of the wall
    return Vector3{std::cos(u * kRound) * kHole, kMiddle + std::sin(u * kRound) * kHole, (v * 2 - 1) * kYardThick};
  });
  YardRoof(solid, length, kHeight);
}

} // namespace orvane
