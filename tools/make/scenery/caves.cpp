// What stands in caves and dungeons. Things that belong to a wall have the rock ahead of them, at +z.
#include "tools/make/scenery/shapes.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr uint32_t kInk = 0x3B3430;
static constexpr Pigment kRoot{0x85705C, Surface::Rock}, kBone{0xEFE6D0}, kBeam{0x7A5640, Surface::Wood},
    kFlame{0xF6C56C, Surface::Glow, 0.3f};

// Angle 0 points to +x and a quarter turn to +z. A negative radius gives the point on the opposite
// side, which Campfire and Tent use to lead poles across the middle.
static Vector3 Around(float angle, float radius, float height) {
  return {std::cos(angle) * radius, height, std::sin(angle) * radius};
}

// Scales red, green and blue one by one and drops whatever stands above them. A part above 1
// brightens: 0x7A5640 times 1.1 gives 0x865E46. The cap at 255 keeps a bright channel from
// spilling into the next one, as 0xF0 times 1.1 would with 264. The part must not be negative.
static uint32_t Shaded(uint32_t color, float part) {
  const auto channel = [&](int shift) {
    return std::min(255u, static_cast<uint32_t>(static_cast<float>(color >> shift & 0xFF) * part)) << shift;
  };
  return channel(16) | channel(8) | channel(0);
}

// --- Along walls ---

void Boulder(Solid& solid, Vector3 radius, uint32_t color) {
  // The middle lies at only 0.3 of the height radius, so the lower part of the ball is sunk in the
  // ground.
  solid.Ball({0, radius.y * 0.3f, 0}, radius, 11, {color, Surface::Rock}, 0.5f);
  solid.Shadow({0, 0, -radius.z * 0.4f}, {radius.x * 1.3f, radius.z}, 0.45f);
}

void Stalagmites(Solid& solid, float height, uint32_t color) {
  for (int i = 0; i < 3; i++) {
    // The first one has the full height and stands in the middle; the other two are 0.35 to 0.65
    // as high.
    const float high = height * (i ? solid.Random(0.35f, 0.65f) : 1), wide = height * (i ? 0.17f : 0.21f);
    // Between 3.4 and 6 the sine is negative, so the small ones stand at -z, in front of the rock
    // and not inside it.
    const Vector3 foot = Around(solid.Random(3.4f, 6), i ? height * 0.22f : 0, -0.1f);
    const float seed = solid.Random(0, 30);
    solid.NextPart();
    solid.Net(9, 7, true, {color, Surface::Rock}, [&](float u, float v) {
      const float turn = u * 6.28318f;
      // The noise is read along a circle instead of along u, so it has the same value at u 0 and u
      // 1 and the skin closes without a seam.
      const float rough = 1 + 0.56f * (Wavy(std::cos(turn) * 2 + seed, std::sin(turn) * 2 + v * 5) - 0.5f);
      // Narrows from 0.97 of wide at the foot to 0.05 at the tip, before the roughness.
      const float radius = wide * (std::pow(1 - v, 1.25f) * 0.92f + 0.05f) * rough;
      return foot + Vector3{std::cos(turn) * radius + v * v * 0.08f * height, high * v, std::sin(turn) * radius};
    });
  }
  solid.Shadow({0.1f, 0, -0.05f}, {height * 0.42f, height * 0.34f}, 0.5f);
}

// They come down the wall and run out on the floor.
void WallRoots(Solid& solid, float height) {
  constexpr int kRoots = 6;
  const float from = solid.Random(-0.2f, 0.2f);
  for (int i = 0; i < kRoots; i++) {
    // The roots fan out from one shared start. With from at 0 and a step of 0.2 the last one has
    // an aside of 0.5 on the wall, which the factors below widen to about 1.1 at its end on the
    // floor.
    const float aside = from + (static_cast<float>(i) - 2.5f) * solid.Random(0.12f, 0.3f);
    const float thick = i == 2 ? 0.1f : solid.Random(0.035f, 0.065f), bend = solid.Random(-0.25f, 0.25f);
    solid.NextPart();
    // The path starts at z 1.1, inside the rock, comes out near the face and runs on to -1.25.
    // Swinging bend from side to side makes it wind, and the last point lies under the floor so
    // that no cut end shows.
    solid.Tube({{{from, height * 0.95f, 1.1f}, thick},
                {{from + (aside - from) * 0.4f, height * 0.9f, 0.45f}, thick * 1.3f},
                {{aside + bend, height * 0.62f, 0.1f}, thick * 1.1f},
                {{aside - bend * 0.6f, height * 0.3f, -0.06f}, thick},
                {{aside * 1.3f + bend * 0.5f, 0.1f, -0.22f}, thick * 0.9f},
                {{aside * 1.6f - bend, 0.03f, -0.5f}, thick * 0.7f},
                {{aside * 2 + bend, 0.01f, -0.85f}, thick * 0.4f},
                {{aside * 2.2f - bend, -0.03f, -1.25f}, 0.008f}},
               6, 20, kRoot);
  }
}

void Mushrooms(Solid& solid, float size, uint32_t color) {
  const int count = 3 + solid.Coin() + solid.Coin();
  for (int i = 0; i < count; i++) {
    const float high = size * (i ? solid.Random(0.35f, 0.7f) : 1), wide = high * solid.Random(0.42f, 0.55f);
    // A step of 2.1 is about a third of a turn, which puts the first three small ones on different
    // sides of the big one in the middle.
    const Vector3 foot = Around(static_cast<float>(i) * 2.1f, i ? size * solid.Random(0.35f, 0.7f) : 0, 0);
    const Vector3 top = foot + Vector3{solid.Random(-0.08f, 0.08f) * high, high * 0.8f, 0};
    solid.NextPart();
    solid.Tube({{foot, high * 0.1f}, {(foot + top) * 0.5f, high * 0.07f}, {top, high * 0.08f}}, 7, 4, {0xE6DBC4});
    solid.NextPart();
    // The cap is built around the top of the stem by moving place. It must be put back after the
    // dots, or the next mushroom would start from this top and they would climb on each other.
    const Matrix before = solid.place;
    solid.place = before * Matrix::Of(top, {}, {1, 1, 1});
    solid.Turned({{wide * 0.97f, -0.02f * high},
                  {wide, 0.05f * high},
                  {wide * 0.72f, 0.24f * high},
                  {wide * 0.3f, 0.36f * high},
                  {0.01f, 0.38f * high}},
                 14, {color, Surface::Plain, 0.8f});
    // The dots sit on the slope of the cap: at 0.55 of wide the line between its profile points is
    // at 0.289 of high, so a middle at 0.3 leaves them standing out a little.
    for (int dot = 0; dot < 4; dot++)
      solid.Ball(Around(static_cast<float>(dot) * 1.6f, wide * 0.55f, 0.3f * high),
                 {wide * 0.13f, wide * 0.05f, wide * 0.13f}, 6, {0xF4ECDB, Surface::Plain, 0});
    solid.place = before;
  }
  solid.Shadow({0, 0, 0}, {size * 1.1f, size * 0.9f}, 0.5f);
}

// Six-sided, pointed, leaning out from one foot.
void Crystals(Solid& solid, float size, uint32_t color) {
  for (int i = 0; i < 6; i++) {
    // Steps of 2.4 never bring two of the six close to the same direction. The first is the
    // longest and almost upright, the others lean out by 0.25 to 0.6 for each unit of height.
    const float angle = static_cast<float>(i) * 2.4f, tilt = i ? solid.Random(0.25f, 0.6f) : 0.06f;
    const float length = size * (i ? solid.Random(0.45f, 0.8f) : 1.1f), wide = length * 0.15f;
    const Vector3 way = Vector3{std::cos(angle) * tilt, 1, std::sin(angle) * tilt * 0.8f}.Normalized();
    const Vector3 foot = Around(angle, i ? size * 0.16f : 0, -0.05f);
    // Two directions across the crystal, at right angles to each other. way always has a part
    // along y, so it is never parallel to z and the first product cannot vanish; the second needs
    // no scaling, as both its factors have length 1.
    const Vector3 side = Cross(way, {0, 0, 1}).Normalized(), front = Cross(way, side);
    for (int face = 0; face < 6; face++) {
      const auto corner = [&](int number, float high, float radius) {
        // A sixth of a turn for each number, so corner 6 of the last face meets corner 0 of the
        // first.
        const float turn = static_cast<float>(number) * 1.0472f + angle;
        return foot + way * high + side * (std::cos(turn) * radius) + front * (std::sin(turn) * radius);
      };
      const Vector3 a = corner(face, 0, wide * 0.75f), b = corner(face + 1, 0, wide * 0.75f);
      const Vector3 c = corner(face + 1, length * 0.74f, wide), d = corner(face, length * 0.74f, wide);
      // The shade repeats after three faces: 0.82, 0.91, 1. Neighbours therefore always differ,
      // and opposite faces are alike.
      const Pigment ice{Shaded(color, 0.82f + 0.09f * static_cast<float>(face % 3)), Surface::Glow, 0.8f};
      solid.NextPart();
      // The three triangles of a face list their corners in the same sense of turning; swapping
      // two corners would make one of them face the other way.
      solid.Triangle(a, d, c, ice);
      solid.Triangle(a, c, b, ice);
      solid.Triangle(d, foot + way * length, c, ice);
    }
  }
  solid.Shadow({0.1f, 0, 0}, {size * 0.7f, size * 0.5f}, 0.4f);
}

void Stakes(Solid& solid, float height) {
  for (int i = 0; i < 3; i++) {
    // With 0.34 between the middles and a radius of 0.15 at the foot, a gap of 0.04 is left.
    const float x = (static_cast<float>(i) - 1) * 0.34f, high = height * solid.Random(0.85f, 1.05f);
    solid.NextPart();
    solid.Tube({{{x, -0.1f, 0}, 0.15f}, {{x, high, 0}, 0.14f}, {{x, high + 0.32f, 0}, 0.01f}}, 7, 4,
               {0x9A7852, Surface::Wood});
  }
}

void DeadTree(Solid& solid, float height) {
  const std::vector<Stem> trunk = {{{0, -0.1f, 0}, 0.08f * height},
                                   {{0.05f * height, height * 0.35f, 0}, 0.05f * height},
                                   {{-0.05f * height, height * 0.7f, 0.04f * height}, 0.035f * height},
                                   {{0.08f * height, height, 0}, 0.008f * height}};
  solid.Tube(trunk, 8, 12, {0x7D6E60, Surface::Rock});
  for (int i = 0; i < 7; i++) {
    // Branches leave the trunk between 0.38 and 0.86 of its length. Using its place and radius
    // there keeps each one joined to the bent trunk and thinner than it.
    const Stem from = AlongStems(trunk, 0.38f + 0.08f * static_cast<float>(i));
    const float length = height * solid.Random(0.22f, 0.38f);
    // Level and as long as the branch; the points below lift it by 0.12, 0.5 and 0.62 of that
    // length, so it first goes out and then turns up.
    const Vector3 way = Around(static_cast<float>(i) * 2.4f, length, 0);
    solid.Tube({{from.at, from.radius * 0.7f},
                {from.at + way * 0.5f + Vector3{0, length * 0.12f, 0}, from.radius * 0.4f},
                {from.at + way * 0.8f + Vector3{0, length * 0.5f, 0}, from.radius * 0.22f},
                {from.at + way + Vector3{0, length * 0.62f, 0}, 0.008f}},
               5, 8, {0x7D6E60, Surface::Rock});
  }
  solid.Shadow({0.2f, 0, -0.1f}, {height * 0.3f, height * 0.22f}, 0.45f);
}

// --- On the floor ---

void Bones(Solid& solid) {
  solid.Ball({0, 0.16f, 0}, {0.17f, 0.16f, 0.19f}, 10, kBone);
  solid.Box({0, 0.06f, -0.13f}, {0.085f, 0.05f, 0.06f}, kBone);
  for (const float side : {-1.f, 1.f}) solid.Ball({side * 0.07f, 0.17f, -0.165f}, {0.045f, 0.05f, 0.03f}, 6, {kInk});
  for (int i = 0; i < 4; i++) {
    // The ribs follow each other away from the skull, each arching 0.03 lower than the last, and
    // all four meet the spine that is laid from z 0.3 to 1.1 below.
    const float z = 0.45f + 0.17f * static_cast<float>(i);
    solid.NextPart();
    for (const float side : {-1.f, 1.f})
      solid.Tube({{{0, 0.08f, z}, 0.03f},
                  {{side * 0.2f, 0.28f - 0.03f * static_cast<float>(i), z}, 0.026f},
                  {{side * 0.3f, 0.1f, z - 0.05f}, 0.02f},
                  {{side * 0.2f, 0, z - 0.08f}, 0.012f}},
                 5, 7, kBone);
  }
  solid.NextPart();
  solid.Tube({{{0, 0.08f, 0.3f}, 0.03f}, {{0.02f, 0.08f, 1.1f}, 0.025f}}, 5, 3, kBone);
  solid.Shadow({0, 0, 0.4f}, {0.8f, 0.9f}, 0.45f);
}

// Builds around the origin of place, so callers first move that to where the fire burns. The
// middle tongue has the full height, the four around it 0.6 of it, and the two colors alternate.
static void Flames(Solid& solid, float height, uint32_t outer, uint32_t inner) {
  for (int i = 0; i < 5; i++) {
    const float high = i ? height * 0.6f : height;
    const Vector3 foot = Around(static_cast<float>(i) * 1.3f, i ? height * 0.2f : 0, 0);
    solid.Tube({{foot, 0.02f},
                {foot + Vector3{0.02f, high * 0.3f, 0}, high * 0.2f},
                {foot + Vector3{-0.03f, high * 0.65f, 0}, high * 0.11f},
                {foot + Vector3{0.05f, high, 0}, 0.004f}},
               7, 7, {i % 2 ? outer : inner, Surface::Glow, 0.2f});
  }
}

void Campfire(Solid& solid) {
  for (int i = 0; i < 8; i++) {
    solid.NextPart();
    solid.Ball(Around(static_cast<float>(i) * 0.785f, 0.46f, 0.06f), {0.14f, 0.11f, 0.12f}, 7,
               {0x9A9C98, Surface::Rock}, 0.3f);
  }
  for (int i = 0; i < 4; i++) {
    const float angle = static_cast<float>(i) * 0.785f + 0.3f;
    // The second end has a negative radius, so each log rises across the middle and they lean over
    // one another.
    solid.Tube({{Around(angle, 0.34f, 0.05f), 0.05f}, {Around(angle, -0.1f, 0.25f), 0.045f}}, 6, 2,
               {0x5E4636, Surface::Wood});
  }
  solid.place = solid.place * Matrix::Of({0, 0.1f, 0}, {}, {1, 1, 1});
  Flames(solid, 0.72f, 0xF0A040, 0xFFD070);
  solid.BlockRound(0.4f, 0.5f);
}

void Tent(Solid& solid, uint32_t color) {
  constexpr float kFolds = 10;
  const auto cloth = [](float u, float v) {
    // Ten ridges around the tent, with one at u 0.
    const float turn = u * 6.28318f, fold = std::fabs(std::cos(turn * kFolds / 2));
    // Folds are deepest at the foot, where the radius goes from 1.62 on a ridge to 1.51 between
    // two, and fade towards the top, where an opening of 0.07 stays.
    const float radius = 1.55f * std::pow(1 - v, 0.82f) * (1 - 0.07f * (1 - fold) * (1 - v)) + 0.07f;
    // Unlike Around, this puts u 0 at -z, so the door looks away from the wall.
    return Vector3{std::sin(turn) * radius, 0.02f + 2.15f * v, -std::cos(turn) * radius};
  };
  solid.Net(40, 10, true, {color, Surface::Cloth}, cloth, [&](float u, float v, MeshVertex& corner) {
    // The door lies across the seam of the net, so the distance is counted from both ends: u 0.98
    // is as near as 0.02.
    const float fromDoor = u > 0.5f ? 1 - u : u;
    // The door narrows as it rises, from 0.062 to each side at the foot to 0.031 at v 0.4, and is
    // cut off at 0.68, below the band.
    const bool door = fromDoor < 0.062f * (1 - v * 1.25f) && v<0.68f, band = v> 0.7f && v < 0.82f;
    const uint32_t other = door ? 0x3A302A : band ? 0x6E5844 : color;
    // Only the color is replaced; the fourth value stays as it came in.
    corner.color = {static_cast<uint8_t>(other >> 16), static_cast<uint8_t>(other >> 8), static_cast<uint8_t>(other),
                    corner.color[3]};
  });
  // The poles cross above the tent. At 2.17, where the cloth ends, each is 0.046 from the middle
  // and so passes through the opening of 0.07.
  for (int i = 0; i < 5; i++)
    solid.Tube({{Around(static_cast<float>(i) * 1.256f, 0.05f, 2), 0.03f},
                {Around(static_cast<float>(i) * 1.256f, -0.3f, 2.62f), 0.025f}},
               5, 1, kBeam);
  solid.Shadow({0.1f, 0, 0}, {2.1f, 1.8f}, 0.55f);
  solid.BlockRound(1.3f, 2);
}

void Pillar(Solid& solid, float height, bool broken) {
  solid.Box({0, 0.12f, 0}, {0.48f, 0.12f, 0.48f}, {0x9A9C98, Surface::Rock});
  const float seed = solid.Random(0, 30);
  solid.NextPart();
  solid.Net(14, 8, true, {kBeam.color, Surface::Plain}, [&](float u, float v) {
    const float turn = u * 6.28318f;
    // The height depends on the direction alone, which gives a broken pillar a jagged rim that
    // still closes after a full turn.
    const float top = broken ? height * (0.84f + 0.32f * Wavy(std::cos(turn) * 2 + seed, std::sin(turn) * 2)) : height;
    // The narrow radius applies to the very top of the net, where it slopes the edge inwards.
    return Around(turn, v > 0.97f ? 0.19f : 0.32f, 0.2f + top * v);
  });
  solid.Ball({0, 0.2f + height * 0.97f, 0}, {0.3f, 0.06f, 0.3f}, 10, {Shaded(kBeam.color, 1.1f)});
  if (!broken) solid.Box({0, height + 0.25f, 0}, {0.46f, 0.1f, 0.46f}, {0x8A6A50, Surface::Wood});
  if (broken) { // the other part lies beside it
    solid.NextPart();
    solid.Tube({{{0.45f, 0.28f, -0.7f}, 0.28f}, {{0.95f, 0.28f, -0.8f}, 0.31f}, {{1.5f, 0.28f, -0.9f}, 0.26f}}, 12, 6,
               {kBeam.color});
    // Flat balls close the two ends of the fallen piece, in a lighter tone than its side.
    solid.Ball({0.45f, 0.28f, -0.7f}, {0.08f, 0.27f, 0.27f}, 10, {Shaded(kBeam.color, 1.15f)});
    solid.Ball({1.5f, 0.28f, -0.9f}, {0.08f, 0.25f, 0.25f}, 10, {Shaded(kBeam.color, 1.15f)});
    solid.Shadow({0.9f, 0, -0.8f}, {0.9f, 0.6f}, 0.5f);
  }
  solid.Shadow({0.1f, 0, -0.05f}, {0.8f, 0.6f}, 0.6f);
  // A low stump still blocks up to a height of 1.
  solid.BlockRound(0.45f, std::max(height, 1.f));
}

void Coffin(Solid& solid) {
  solid.Box({0, 0.06f, 0}, {1.15f, 0.06f, 0.55f}, {0x8E8C85, Surface::Rock});
  solid.NextPart();
  solid.Net(12, 5, false, {0x6E4A38, Surface::Wood}, [](float u, float v) {
    // The arc goes 1.65 to each side, slightly more than a quarter turn, so its edges curl under.
    // The end at x 1 is higher and wider: the crown is at 0.77 there against 0.63 at x -1, the
    // half width 0.46 against 0.34.
    const float turn = (v - 0.5f) * 3.3f, x = 1 - u * 2;
    return Vector3{x, 0.28f + 0.42f * std::cos(turn) + 0.07f * x * x * x, std::sin(turn) * (0.4f + 0.06f * x)};
  });
  for (const float side : {-1.f, 1.f})
    solid.Box({side, 0.36f + 0.05f * side, 0}, {0.05f, 0.28f, 0.42f}, {0x8E6A4A, Surface::Wood});
  solid.Shadow({0.05f, 0, 0}, {1.5f, 0.9f}, 0.6f);
  solid.Block({0, 0.4f, 0}, {2.2f, 0.8f, 1});
}

// A bronze bowl on a foot with a cold flame.
void FireBowl(Solid& solid) {
  // The profile climbs the outside to the rim at 0.8, then turns inwards and down to 0.74, which
  // makes the bowl hollow.
  solid.Turned({{0.2f, 0},
                {0.16f, 0.06f},
                {0.05f, 0.3f},
                {0.07f, 0.52f},
                {0.24f, 0.7f},
                {0.27f, 0.8f},
                {0.22f, 0.8f},
                {0.01f, 0.74f}},
               12, {0x6E7A6A, Surface::Metal});
  solid.Shadow({}, {0.45f, 0.35f}, 0.6f);
  solid.BlockRound(0.25f, 0.8f);
  solid.NextPart();
  // The flame starts at the bottom of the hollow. As place is not put back, whatever is built
  // after this would be raised too, so the flame comes last.
  solid.place = solid.place * Matrix::Of({0, 0.74f, 0}, {}, {1, 1, 1});
  Flames(solid, 0.5f, 0x6FC6C0, 0xC6F0E6);
}

// --- Walls of dungeons ---

// Goes from the middle to each side that has a height. Its foot lies in the ground, since pieces stand unevenly.
void WallPiece(Solid& solid, const WallArms& arms) {
  constexpr float kLength = 1.875f, kHalf = 0.575f, kFoot = 1, kCap = 0.07f;
  constexpr Pigment kStones{0x8D8070, Surface::CaveRock}, kCapStone{0xA39682, Surface::Rock, 0.5f};
  struct Arm {
    float height;
    Vector3 way;
  };
  const Arm all[] = {
      {arms.north, {0, 0, 1}}, {arms.east, {1, 0, 0}}, {arms.south, {0, 0, -1}}, {arms.west, {-1, 0, 0}}};
  // True when north and south are both there or both missing. Then every arm can start in the
  // middle, because a wall runs through or there is nothing to turn into.
  const bool straight = (arms.north > 0) == (arms.south > 0);
  for (const Arm& arm : all) {
    if (arm.height <= 0) continue;
    // At a corner the arm along z reaches past the middle and fills the corner, and the arm along
    // x starts at its side, so they do not overlap. With north and east, one covers z -0.575 to
    // 1.875 and the other x 0.575 to 1.875.
    const float from = straight         ? 0
                       : arm.way.z != 0 ? -kHalf
                                        : kHalf,
                middle = (kLength + from) / 2, half = (kLength - from) / 2;
    const auto size = [&](float high, float more) {
      // Only the width across the arm gets more, so the cap juts out at the sides but ends flush
      // where the next piece begins.
      return Vector3{arm.way.x != 0 ? half : kHalf + more, high, arm.way.z != 0 ? half : kHalf + more};
    };
    // Reaches from -1 to the height: for 3 the middle is at 1 and the half height is 2.
    solid.Box(arm.way * middle + Vector3{0, (arm.height - kFoot) / 2, 0}, size((arm.height + kFoot) / 2, 0), kStones);
    solid.Box(arm.way * middle + Vector3{0, arm.height + kCap, 0}, size(kCap, kCap), kCapStone);
  }
  if (!arms.posts) return;
  // There is no post at +kLength; a piece set 3.75 further along brings its own there. Post
  // heights come from arms.east whatever the other arms hold, so posts belong to walls that run
  // along x.
  for (const float x : {-kLength, 0.f}) { // on the side of the room
    solid.Box({x, 0.1f, -kHalf - 0.14f}, {0.26f, 0.1f, 0.2f}, {0x9A9C98, Surface::Rock});
    solid.NextPart();
    // With a radius of 0.15 at 0.14 from the wall, the post sinks 0.01 into it and no gap shows.
    solid.Tube({{{x, 0.2f, -kHalf - 0.14f}, 0.15f}, {{x, arms.east + 0.1f, -kHalf - 0.14f}, 0.15f}}, 9, 1, kBeam);
    solid.Box({x, arms.east + 0.18f, -kHalf - 0.14f}, {0.24f, 0.12f, 0.2f}, kBeam);
  }
  solid.Box({0, arms.east - 0.22f, -kHalf - 0.09f}, {kLength, 0.11f, 0.07f}, {0x6E4E3A, Surface::Wood});
}

void WallLamp(Solid& solid) {
  // The arm reaches back to z 0.4 to meet the rock. The rod below spans 2.4 down to 2, just where
  // the top of the lamp begins.
  solid.Box({0, 2.4f, 0.15f}, {0.03f, 0.03f, 0.25f}, {kInk});
  solid.Box({0, 2.2f, 0.05f}, {0.02f, 0.2f, 0.02f}, {kInk});
  solid.NextPart();
  solid.Turned({{0.07f, 1.55f}, {0.17f, 1.63f}, {0.2f, 1.78f}, {0.17f, 1.93f}, {0.07f, 2}}, 12, kFlame);
}

} // namespace orvane
