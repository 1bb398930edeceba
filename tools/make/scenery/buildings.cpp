// What people have built, and what they have left standing about.
#include "tools/make/scenery/shapes.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace orvane {

// Builds models of houses, bridges, boats and small props by adding boxes, tubes, nets and turned
// profiles to a Solid that the caller hands in. Models stand near height 0 with y up, and most
// also add a shadow and blocks that bar the way. House works through Storeys, which stacks Walls
// and Roof; Gate and Well borrow Roof, and Pavilion borrows PointedRoof. BridgeWay and PavilionWay
// return separate meshes to walk on, whose heights must agree with Bridge and Pavilion. The
// placement in solid.place carries over from shape to shape, so whoever sets it puts it back.
static constexpr uint32_t kInk = 0x2B2624, kRidge = 0x3E4244;
static constexpr Pigment kStone{0x9A9C98}, kPlaster{0xE9DFCB}, kBeam{0x8A6A50}, kOldBeam{0x6B5647}, kPlank{0xCBB597},
    kPaperWindow{0xE6C283}, kDoor{0x5A4436}, kGold{0xD9B25F, Surface::Metal}, kGlow{0xF3C77A};

// Angles are in degrees, as Bridge converts its slope before the call.
static Matrix At(Vector3 place, float yaw = 0, float pitch = 0) {
  return Matrix::Of(place, Quaternion::FromEuler({pitch, yaw, 0}), {1, 1, 1});
}

// --- Houses ---

void Roof(Solid& solid, Vector2 eaves, float top, float rise, uint32_t tiles) {
  constexpr float kTile = 0.34f;
  // Lifts the ends of the roof. The fifth power keeps the middle flat: at the eaves, x = 1 rises
  // by 0.42 but x = 0.5 by only 0.013.
  const auto corner = [&](float x, float v) { return std::pow(std::fabs(x), 5.f) * 0.42f * (0.35f + 0.65f * v); };
  for (const float side : {-1.f, 1.f}) {
    solid.NextPart();
    solid.Net(
        12, 5, false, {tiles, Surface::Roof},
        [&](float u, float v) {
          // x turns round together with z, so the second slope is the first one given a half turn,
          // and both keep the same winding.
          const float x = (u * 2 - 1) * side;
          // v runs from the ridge at 0 to the eaves at 1. The slope is steep at first and flattens
          // out: halfway down, about two thirds of the drop is done. The eaves end 1.12 times the
          // rise below top, before the corners are lifted.
          return Vector3{x * (eaves.x + v * v * 0.12f),
                         top - rise * 1.12f * (1 - std::pow(1 - v, 1.55f)) + corner(x, v), side * v * eaves.y};
        },
        [&](float u, float v, MeshVertex& vertex) {
          // One tile column for each 0.34 of width, so wide and narrow roofs show tiles of the
          // same size.
          vertex.uv = {u * eaves.x * 2 / kTile, v};
        });
    solid.NextPart();
    solid.Net(12, 1, false, {kRidge}, [&](float u, float v) { // the edge that the eaves show
      const float x = (u * 2 - 1) * side;
      // This is the slope's own formula at v = 1, so the strip follows the lifted corners. Change
      // both together or a gap opens along the eaves.
      return Vector3{x * (eaves.x + 0.12f), top - rise * 1.12f + corner(x, 1) - v * 0.13f, side * (eaves.y + 0.01f)};
    });
  }
  solid.NextPart();
  solid.Tube({{{-eaves.x - 0.1f, top + 0.55f, 0}, 0.06f},
              {{-eaves.x * 0.8f, top + 0.16f, 0}, 0.11f},
              {{0, top + 0.05f, 0}, 0.11f},
              {{eaves.x * 0.8f, top + 0.16f, 0}, 0.11f},
              {{eaves.x + 0.1f, top + 0.55f, 0}, 0.06f}},
             5, 10, {kRidge});
}

// Plaster between posts, with a door and windows in front.
static void Walls(Solid& solid, Vector3 half, float floor) {
  // half holds half sizes, so the wall reaches from floor to floor + half.y * 2. The front looks
  // along +z.
  const float middle = floor + half.y;
  solid.Box({0, middle, 0}, half, kPlaster);
  // Five posts at -1, -0.5, 0, 0.5 and 1 of the half width. The windows below sit at 0.75, in the
  // middle of the outer bays, so moving the posts means moving them too.
  for (int i = 0; i <= 4; i++)
    solid.Box({-half.x + static_cast<float>(i) * half.x / 2, middle, half.z + 0.03f}, {0.07f, half.y, 0.06f}, kBeam);
  for (const float x : {-half.x - 0.02f, half.x + 0.02f})
    for (const float z : {-half.z, 0.f, half.z}) solid.Box({x, middle, z}, {0.06f, half.y, 0.07f}, kBeam);
  solid.Box({0, floor + half.y * 2 - 0.08f, half.z + 0.05f}, {half.x, 0.09f, 0.07f}, kBeam);
  // The middle lies as high as the half height, 0.84 of half.y, so the door starts exactly at the
  // floor.
  solid.Box({0, floor + half.y * 0.84f, half.z + 0.04f}, {half.x * 0.24f, half.y * 0.84f, 0.03f}, kDoor);
  for (const float x : {-0.75f, 0.75f}) {
    solid.Box({x * half.x, floor + half.y * 1.1f, half.z + 0.04f}, {half.x * 0.17f, half.y * 0.4f, 0.03f},
              kPaperWindow);
    solid.Box({x * half.x, floor + half.y * 1.1f, half.z + 0.07f}, {0.02f, half.y * 0.4f, 0.01f}, kOldBeam);
  }
}

// Stacks storeys from the ground up, each with walls, two gables and a roof. The width and depth
// shrink to 0.72 for the next one, while the wall height stays the same.
void Storeys(Solid& solid, const HouseSize& size, float floor) {
  constexpr float kOverhang = 0.55f;
  Vector2 half{size.width / 2, size.depth / 2};
  for (int storey = 1; storey <= size.floors; storey++) {
    Walls(solid, {half.x, size.wall / 2, half.y}, floor);
    const bool last = storey == size.floors;
    // Roofs between storeys get 0.55 of the full rise. With walls of 2, a roof of 1 and a floor at
    // 0.3, the lower of two storeys has its top at 2.85.
    const float rise = last ? size.roof : size.roof * 0.55f, top = floor + size.wall + rise;
    for (const float side : {-1.f, 1.f}) { // gables
      const Vector3 front{side * half.x, floor + size.wall, half.y}, back{side * half.x, floor + size.wall, -half.y};
      const Vector3 peak{side * half.x, top - 0.1f, 0};
      solid.NextPart();
      // The corners go round the other way on the left, so that both gables face outwards.
      side > 0 ? solid.Triangle(front, back, peak, kPlaster) : solid.Triangle(back, front, peak, kPlaster);
    }
    Roof(solid, {half.x + kOverhang, half.y + 0.8f}, top, rise, size.tiles);
    // The next storey starts inside the roof below, so no gap shows between them. In the example
    // above that is 2.85 - 0.55 * 0.45, about 2.6.
    floor = top - rise * 0.45f;
    half = half * 0.72f;
  }
}

void House(Solid& solid, const HouseSize& size) {
  constexpr float kStep = 0.3f;
  // The box is centred on the ground, so half of it is buried and its top lies at kStep, where the
  // walls begin.
  solid.Box({0, 0, 0}, {size.width / 2 + 0.45f, kStep, size.depth / 2 + 0.45f}, kStone);
  Storeys(solid, size, kStep);
  solid.Shadow({0.5f, 0, -0.4f}, {size.width * 0.85f, size.depth * 0.95f}, 0.5f);
  // Block takes full sizes where Box takes halves. This one covers the base and reaches wall +
  // 0.3, the top of the lowest walls; upper storeys and overhanging eaves are left out.
  solid.Block({0, size.wall / 2, 0}, {size.width + 0.9f, size.wall + 0.6f, size.depth + 0.9f});
}

void PointedRoof(Solid& solid, float radius, float foot, float rise, uint32_t tiles) {
  constexpr int kCorners = 6;
  const float round = std::numbers::pi_v<float> * 2;
  solid.NextPart();
  solid.Net(
      36, 8, true, {tiles, Surface::Roof},
      [&](float u, float v) {
        // The absolute cosine peaks twice a turn, hence the halved kCorners: six peaks, 60 degrees
        // apart. The 36 steps round give six to a corner, so the points of the net meet the peaks;
        // keep their number a multiple of six.
        const float corner = std::pow(std::fabs(std::cos(u * round * kCorners / 2)), 6.f);
        // v runs from the rim to the tip here. The added 0.02 keeps the tip from shrinking to a
        // single point.
        const float out = radius * (1 - v) * (1 + 0.1f * corner * (1 - v)) + 0.02f;
        return Vector3{std::cos(u * round) * out, foot + std::pow(v, 1.5f) * rise + corner * 0.35f * (1 - v),
                       std::sin(u * round) * out};
      },
      [&](float u, float v, MeshVertex& vertex) {
        // v is turned over so that it counts down from the tip, as Roof counts down from its
        // ridge.
        vertex.uv = {u * 30, 1 - v};
      });
  solid.NextPart();
  solid.Net(18, 1, true, {0x555B5E}, [&](float u, float v) { // its underside, which far towers show
    const float out = radius * std::lerp(0.4f, 1.03f, v);
    return Vector3{std::cos(u * round) * out, foot + 0.1f, std::sin(u * round) * out};
  });
}

// Six posts under a pointed roof.
void Pavilion(Solid& solid, float radius) {
  constexpr int kPosts = 6;
  // Pairs are radius and height. The last one, almost on the axis, closes the floor at 0.2, the
  // height PavilionWay uses as well.
  solid.Turned({{radius * 1.15f, -0.2f}, {radius * 1.15f, 0.16f}, {radius * 1.1f, 0.2f}, {0.01f, 0.2f}}, 24, kStone);
  for (int i = 0; i < kPosts; i++) {
    const float angle = std::numbers::pi_v<float> * 2 * (static_cast<float>(i) + 0.5f) / kPosts;
    const Vector3 foot{std::cos(angle) * radius * 0.88f, 0.2f, std::sin(angle) * radius * 0.88f};
    // Each post is blocked by itself, so the space between them stays open to walk through.
    solid.Block(foot + Vector3{0, 1.1f, 0}, {0.3f, 2.2f, 0.3f});
    solid.NextPart();
    solid.Tube({{foot, 0.09f}, {foot + Vector3{0, 2.3f, 0}, 0.08f}}, 7, 1, {0x8A5F48});
  }
  PointedRoof(solid, radius * 1.45f, 2.45f, 1.5f, 0x5D666B);
  solid.NextPart();
  solid.Ball({0, 4.05f, 0}, {0.13f, 0.2f, 0.13f}, 8, kGold);
  solid.Shadow({0.3f, 0, -0.3f}, {radius * 1.8f, radius * 1.6f}, 0.5f);
}

void Gate(Solid& solid, float width) {
  const float half = width / 2;
  for (const float side : {-1.f, 1.f}) {
    solid.Box({side * half, 0.15f, 0}, {0.28f, 0.3f, 0.28f}, kStone);
    // Only the posts are blocked. Their blocks are 0.56 wide, so a gate of width 4 leaves 3.44 to
    // pass through.
    solid.Block({side * half, 1.5f, 0}, {0.56f, 3, 0.56f});
    solid.NextPart();
    solid.Tube({{{side * half, 0.3f, 0}, 0.15f}, {{side * half, 3.6f, 0}, 0.13f}}, 8, 2, {0x8A5F48});
  }
  solid.Box({0, 3.0f, 0}, {half + 0.5f, 0.12f, 0.1f}, {0x7A5442});
  solid.Box({0, 3.35f, 0.06f}, {half * 0.36f, 0.24f, 0.05f}, {kInk});
  solid.Box({0, 3.7f, 0}, {half + 0.3f, 0.08f, 0.12f}, {0x7A5442});
  // Lifts the roof alone by 0.1. Without the reset after it, the shadow and whatever the caller
  // adds next would be lifted too.
  solid.place = At({0, 0.1f, 0});
  Roof(solid, {half + 0.9f, 0.75f}, 4.4f, 0.62f, 0x5D666B);
  solid.place = {};
  solid.Shadow({0.2f, 0, -0.2f}, {half + 0.9f, 0.9f}, 0.45f);
}

// --- Ways ---

static float BridgeHeight(const BridgeSize& size, float part) { // -1 to 1 along it
  // A parabola: 0.25 + rise in the middle and 0.25 at both ends. Beyond the ends it goes on
  // falling, which BridgeWay makes use of.
  return 0.25f + size.rise * (1 - part * part);
}

Mesh BridgeWay(const BridgeSize& size) {
  constexpr float kIntoGround = 1.15f; // a step at its ends would keep everybody off
  Solid way(1);
  way.Net(1, 14, false, {0}, [=](float u, float v) {
    // part runs to 1.15 either way. With a rise of 1 the height there is 0.25 - 0.32 + 0.05, just
    // below the ground, so the way comes out of it without a step. The 0.05 is half a plank's
    // thickness and puts the way on top of the planks.
    const float part = (v * 2 - 1) * kIntoGround;
    return Vector3{(u - 0.5f) * size.width, BridgeHeight(size, part) + 0.05f, part * size.length / 2};
  });
  return way.Take();
}

Mesh PavilionWay(float radius) {
  Solid way(1);
  // Same floor as in Pavilion, but the rim becomes a ramp that starts below the ground at 1.5
  // times the radius.
  way.Turned({{radius * 1.5f, -0.25f}, {radius * 1.1f, 0.2f}, {0.01f, 0.2f}}, 18, {0x9A9C98, Surface::Rock});
  return way.Take();
}

// Planks along z, arched between railings or flat.
void Bridge(Solid& solid, const BridgeSize& size) {
  const float half = size.length / 2, side = size.width / 2;
  const auto height = [&](float part) { return BridgeHeight(size, part); };
  const int planks = static_cast<int>(size.length * 2.6f);
  for (int i = 0; i < planks; i++) {
    // The middle of the plank, from -1 to 1 along the bridge. A length of 5 gives 13 planks, the
    // first at -0.92.
    const float at = (static_cast<float>(i) + 0.5f) / static_cast<float>(planks) * 2 - 1;
    // The pitch follows the slope of BridgeHeight, 2 * rise * at / half, turned into degrees. With
    // a rise of 1 and a half length of 2.5, a plank at 0.5 tilts by about 22.
    solid.place = At({0, height(at), at * half}, 0, std::atan(size.rise * 2 * at / half) * 57.29578f);
    solid.Box({}, {side, 0.05f, half / static_cast<float>(planks) * 0.98f}, i % 2 ? kPlank : Pigment{0xC0A888});
  }
  // Rails and posts work out their own heights, so the tilt of the last plank must not stay in
  // force.
  solid.place = {};
  const auto rail = [&](float x, float above, float thick, Pigment pigment) {
    std::vector<Stem> stems;
    for (int i = 0; i <= 6; i++) {
      // Seven points at steps of a third, the same as for the posts below, so that rails and posts
      // meet.
      const float at = static_cast<float>(i) / 3 - 1;
      stems.push_back({{x, height(at) + above, at * half}, thick});
    }
    solid.NextPart();
    solid.Tube(stems, 4, 8, pigment);
  };
  for (const float x : {-side, side}) {
    rail(x * 0.9f, -0.16f, 0.13f, kOldBeam);
    // Without rails there is no block at the sides either; the beams under the planks and the
    // piles are still built.
    if (!size.rails) continue;
    solid.Block({x, 1.2f, 0}, {0.15f, 2.2f, size.length});
    for (int i = 0; i <= 6; i++) {
      const float at = static_cast<float>(i) / 3 - 1;
      solid.Box({x, height(at) + 0.3f, at * half}, {0.06f, 0.48f, 0.06f}, kBeam);
      solid.Box({x, height(at) + 0.82f, at * half}, {0.085f, 0.05f, 0.085f}, kBeam);
    }
    rail(x, 0.62f, 0.045f, kBeam);
    rail(x, 0.3f, 0.045f, kBeam);
  }
  for (const float at : {-0.45f, 0.45f})
    for (const float x : {-0.8f, 0.8f}) solid.Box({x * side, -0.4f, at * half}, {0.09f, 1.2f, 0.09f}, kOldBeam);
}

void Fence(Solid& solid, float length) {
  // At least two posts, since the spacing divides by posts - 1. A length of 5 gives five posts,
  // 1.25 apart.
  const int posts = std::max(2, static_cast<int>(length / 1.1f) + 1);
  for (int i = 0; i < posts; i++) {
    const float x = length * (static_cast<float>(i) / static_cast<float>(posts - 1) - 0.5f);
    solid.NextPart();
    solid.Tube({{{x, -0.1f, 0}, 0.05f}, {{x + solid.Random(-0.03f, 0.03f), 0.95f, 0}, 0.045f}}, 5, 1, kBeam);
  }
  for (const float y : {0.35f, 0.72f}) {
    solid.NextPart();
    solid.Tube({{{-length / 2, y, 0.05f}, 0.03f},
                {{0, y + solid.Random(-0.04f, 0.04f), 0.05f}, 0.03f},
                {{length / 2, y, 0.05f}, 0.03f}},
               5, 4, kOldBeam);
  }
  solid.Shadow({0, 0, -0.1f}, {length * 0.55f, 0.35f}, 0.35f);
  solid.Block({0, 0.5f, 0}, {length, 1, 0.2f});
}

void Boat(Solid& solid, bool covered) {
  for (const bool inside : {false, true}) {
    solid.NextPart();
    solid.Net(16, 6, false, {inside ? 0xA08468u : 0x5B4A3Eu, Surface::Wood}, [&](float u, float v) {
      // The hull is laid twice, outside and inside. x runs the opposite way on the inside, which
      // turns its faces towards the passengers.
      const float x = inside ? u * 2 - 1 : 1 - u * 2, around = (v * 2 - 1) * 1.45f;
      // Narrows to 0.14 of the width at bow and stern. The inside is slimmer and shallower, and
      // its bottom lies 0.07 above the outer one, which gives the hull its thickness.
      const float wide = (1 - std::pow(std::fabs(x), 2.6f) * 0.86f) * (inside ? 0.45f : 0.5f);
      return Vector3{x * 1.9f,
                     0.34f - std::cos(around) * 0.34f * (inside ? 0.8f : 1) + std::pow(std::fabs(x), 3.f) * 0.42f,
                     std::sin(around) * wide};
    });
  }
  // Only a covered boat is blocked, up to a height of 0.8.
  if (covered) { // others carry planks
    solid.Block({0, 0.4f, 0}, {3.6f, 0.8f, 1});
    solid.NextPart();
    solid.Net(3, 10, false, {0xB49C74}, [](float u, float v) { // a mat for a roof
      const float around = (v * 2 - 1) * 1.5f;
      return Vector3{(u - 0.5f) * 1.5f, 0.3f + std::cos(around) * 0.72f, std::sin(around) * 0.47f};
    });
  }
  solid.NextPart();
  solid.Tube({{{-1.2f, 0.2f, 0.3f}, 0.03f}, {{-1.9f, 1.9f, 0.1f}, 0.025f}}, 5, 2, kBeam);
}

// --- Smaller things ---

void Lantern(Solid& solid, bool ofStone) {
  // Stands before the branch because the hanging lantern returns early and needs a block as well.
  solid.BlockRound(ofStone ? 0.35f : 0.15f, 1.6f);
  if (!ofStone) { // hangs from a post
    solid.Tube({{{0, 0, 0}, 0.06f}, {{0, 2.3f, 0}, 0.05f}}, 6, 1, kBeam);
    solid.Tube({{{0, 2.2f, 0}, 0.035f}, {{0.3f, 2.32f, 0}, 0.035f}, {{0.55f, 2.25f, 0}, 0.03f}}, 5, 3, kBeam);
    solid.NextPart();
    solid.Ball({0.55f, 1.85f, 0}, {0.2f, 0.25f, 0.2f}, 10, {0xD8A05A});
    solid.Box({0.55f, 2.11f, 0}, {0.09f, 0.03f, 0.09f}, {kInk});
    solid.Box({0.55f, 1.6f, 0}, {0.08f, 0.03f, 0.08f}, {kInk});
    solid.Shadow({0.1f, 0, 0}, {0.5f, 0.4f}, 0.5f);
    return;
  }
  constexpr Pigment kWeathered{0xA5A49B, Surface::Rock};
  solid.Box({0, 0.08f, 0}, {0.3f, 0.08f, 0.3f}, kWeathered);
  solid.NextPart();
  solid.Turned({{0.13f, 0.15f}, {0.1f, 0.5f}, {0.14f, 0.82f}}, 8, kWeathered);
  solid.Box({0, 0.9f, 0}, {0.25f, 0.06f, 0.25f}, kWeathered);
  solid.Box({0, 1.1f, 0}, {0.17f, 0.16f, 0.17f}, kGlow);
  // The corner posts stick out past the glowing box, 0.215 against 0.17, so the light shows
  // between them.
  for (const float x : {-0.18f, 0.18f})
    for (const float z : {-0.18f, 0.18f}) solid.Box({x, 1.1f, z}, {0.035f, 0.17f, 0.035f}, kWeathered);
  solid.NextPart();
  solid.Turned({{0.4f, 1.26f}, {0.27f, 1.38f}, {0.1f, 1.5f}, {0.05f, 1.6f}, {0.01f, 1.64f}}, 8, {0x6D6F70});
  solid.Shadow({0.1f, 0, 0}, {0.6f, 0.5f}, 0.5f);
}

void Banner(Solid& solid, uint32_t color) {
  solid.BlockRound(0.15f, 3);
  solid.Tube({{{0, 0, 0}, 0.05f}, {{0, 3.4f, 0}, 0.035f}}, 6, 1, kBeam);
  solid.NextPart();
  // Two sheets back to back. u is reversed on the second to turn its faces round, and 0.008
  // between them keeps the two from lying in the same plane.
  for (const float side : {1.f, -1.f})
    solid.Net(6, 6, false, {color, Surface::Cloth}, [&](float u, float v) {
      const float along = side > 0 ? u : 1 - u;
      // The wave is multiplied by along, so the cloth is still at the pole and swings up to 0.1 at
      // its free edge.
      return Vector3{0.05f + along * 0.75f, 3.3f - v * 1.5f - along * 0.1f,
                     std::sin(along * 5 + v * 2) * 0.1f * along - side * 0.004f};
    });
  solid.Shadow({0.2f, 0, 0}, {0.5f, 0.3f}, 0.4f);
}

void Chest(Solid& solid) {
  solid.Box({0, 0.24f, 0}, {0.42f, 0.24f, 0.28f}, {0x9A6B43, Surface::Wood});
  // Bends a strip from front to back over the chest, starting at 0.48, the top of the box. above
  // lifts the gold bands a little off the lid so that they don't sink into it.
  const auto arch = [&](float middle, float half, float above, Pigment pigment) {
    solid.NextPart();
    solid.Net(1, 8, false, pigment, [=](float u, float v) {
      const float around = v * std::numbers::pi_v<float>;
      return Vector3{middle + (1 - u * 2) * half, 0.48f + std::sin(around) * (0.22f + above),
                     std::cos(around) * (0.29f + above)};
    });
  };
  arch(0, 0.43f, 0, {0xAA7A4E, Surface::Wood});
  for (const float x : {-0.28f, 0.28f}) {
    solid.Box({x, 0.24f, 0}, {0.035f, 0.24f, 0.295f}, kGold);
    arch(x, 0.035f, 0.012f, kGold);
  }
  solid.Box({0, 0.48f, 0.3f}, {0.08f, 0.09f, 0.02f}, kGold);
  solid.Shadow({0.1f, 0, 0}, {0.75f, 0.55f}, 0.6f);
  solid.Block({0, 0.35f, 0}, {0.86f, 0.7f, 0.6f});
}

void Jars(Solid& solid) {
  solid.Block({0, 0.35f, 0.15f}, {1.7f, 0.7f, 0.8f});
  for (int i = 0; i < 3; i++) {
    // Jar and shadow are both given around the origin and moved by this; the middle jar stands
    // 0.35 further forward.
    solid.place = At({static_cast<float>(i) * 0.6f - 0.6f, 0, i == 1 ? 0.35f : 0});
    solid.NextPart();
    solid.Turned({{0.2f, 0}, {0.29f, 0.3f}, {0.24f, 0.6f}, {0.16f, 0.68f}, {0.01f, 0.68f}}, 12,
                 {i % 2 ? 0x8C6A4Eu : 0x6E5B4Eu});
    solid.Shadow({}, {0.5f, 0.4f}, 0.5f);
  }
  solid.place = {};
}

// Leaves in a ring, and a flower that tells the kinds apart.
void Herb(Solid& solid, uint32_t flower) {
  for (int i = 0; i < 7; i++) {
    // Seven steps of 0.9 radians make 6.3, almost exactly a full turn, so the leaves are spread
    // evenly. Another number of leaves needs another step.
    const float angle = static_cast<float>(i) * 0.9f, length = solid.Random(0.34f, 0.5f);
    const Vector3 out{std::cos(angle), 0, std::sin(angle)}, beside{-out.z, 0, out.x};
    solid.NextPart();
    for (const float side : {1.f, -1.f})
      solid.Net(2, 5, false, {i % 2 ? 0x6F9A6Au : 0x88B07Au, Surface::Plain, 0.6f}, [&](float u, float v) {
        // The sine runs from 0.12 to 3.02, so a leaf is widest halfway and nearly pointed at both
        // ends. side mirrors the net to give the leaf a second face.
        const float wide = (u - 0.5f) * side * 0.2f * std::sin(v * 2.9f + 0.12f);
        // The leaf bows over: it is highest at about 0.73 of its length, 0.4 * length up, and
        // droops to 0.35 * length at the tip.
        return out * (length * v) + Vector3{0, 0.02f + length * (1.1f * v - 0.75f * v * v), 0} + beside * wide;
      });
  }
  for (int i = 0; i < 3; i++) {
    const Vector3 top{solid.Random(-0.12f, 0.12f), solid.Random(0.4f, 0.62f), solid.Random(-0.12f, 0.12f)};
    solid.Tube({{{0, 0, 0}, 0.015f}, {top, 0.012f}}, 4, 2, {0x6F8A60, Surface::Plain, 0.3f});
    solid.NextPart();
    solid.Ball(top, {0.075f, 0.06f, 0.075f}, 7, {flower, Surface::Plain, 0.6f});
  }
  solid.Shadow({}, {0.55f, 0.45f}, 0.5f);
}

void Ore(Solid& solid, uint32_t vein) {
  solid.Ball({0, 0.25f, 0}, {0.62f, 0.5f, 0.5f}, 11, {0x7F8182, Surface::Rock}, 0.5f);
  for (int i = 0; i < 5; i++) {
    const float angle = static_cast<float>(i) * 1.3f + 0.5f, high = solid.Random(0.3f, 0.5f);
    // The feet lie inside the rock, which hides the lower ends of the crystals. They lean
    // outwards, as the later points add a share of foot.
    const Vector3 foot{std::cos(angle) * 0.32f, 0.35f, std::sin(angle) * 0.28f};
    solid.NextPart();
    solid.Tube({{foot, 0.1f},
                {foot + Vector3{foot.x * 0.4f, high * 0.8f, foot.z * 0.4f}, 0.08f},
                {foot + Vector3{foot.x * 0.6f, high, foot.z * 0.6f}, 0.004f}},
               5, 3, {vein, Surface::Metal});
  }
  solid.Shadow({0.1f, 0, 0}, {1, 0.8f}, 0.5f);
  solid.BlockRound(0.5f, 0.8f);
}

void Well(Solid& solid) {
  // The profile climbs the outside, crosses the rim and goes down the inside to 0.1, which makes
  // the well hollow.
  solid.Turned({{0.72f, 0}, {0.7f, 0.6f}, {0.62f, 0.64f}, {0.5f, 0.6f}, {0.5f, 0.1f}}, 14, {0x9A9C98, Surface::Rock});
  for (const float x : {-0.75f, 0.75f}) {
    solid.NextPart();
    solid.Tube({{{x, 0, 0}, 0.06f}, {{x, 1.75f, 0}, 0.05f}}, 6, 1, kBeam);
  }
  solid.Tube({{{-0.8f, 1.45f, 0}, 0.05f}, {{0.8f, 1.45f, 0}, 0.05f}}, 6, 1, kOldBeam);
  Roof(solid, {1.05f, 0.65f}, 2.2f, 0.45f, 0x7A6A5A);
  solid.Shadow({0.1f, 0, -0.1f}, {1.2f, 0.9f}, 0.5f);
  solid.BlockRound(0.8f, 1.4f);
}

void Stall(Solid& solid, uint32_t cloth) {
  solid.Box({0, 0.45f, 0.2f}, {1.3f, 0.45f, 0.4f}, kBeam);
  for (const float x : {-1.25f, 1.25f})
    for (const float z : {-0.6f, 0.6f}) {
      solid.NextPart();
      // The back posts are taller to carry the sloping cloth, which is at about 2.3 where they
      // stand.
      solid.Tube({{{x, 0, z}, 0.045f}, {{x, z > 0 ? 1.9f : 2.3f, z}, 0.04f}}, 5, 1, kOldBeam);
    }
  for (int stripe = 0; stripe < 6; stripe++) {
    solid.NextPart();
    // Six stripes, each a third of a unit wide, fill -1 to 1 and are then stretched to 1.45 either
    // way.
    const float left = static_cast<float>(stripe) / 3 - 1;
    for (const float side : {1.f, -1.f})
      solid.Net(1, 3, false, {stripe % 2 ? 0xF0E6D2u : cloth, Surface::Cloth}, [&](float u, float v) {
        const float x = left + (side > 0 ? 1 - u : u) / 3;
        // The extra 0.1 beyond v = 0.8 pulls down the front edge alone, as a hem. The second face
        // lies 0.01 lower so that the two don't coincide.
        return Vector3{x * 1.45f, 2.35f - v * 0.55f - (v > 0.8f ? 0.1f : 0) - (side > 0 ? 0 : 0.01f),
                       -0.75f + v * 1.6f};
      });
  }
  for (int i = 0; i < 5; i++) {
    solid.NextPart();
    // The counter ends at 0.9 and the wares reach down to 0.87, so they rest in it and don't
    // float.
    solid.Ball({static_cast<float>(i) * 0.5f - 1, 1, 0.25f}, {0.15f, 0.13f, 0.15f}, 8,
               {i % 2 ? 0xC98A4Eu : 0x7F9A78u, Surface::Plain, 0.6f});
  }
  solid.Shadow({0.2f, 0, -0.1f}, {1.9f, 1.2f}, 0.5f);
  solid.Block({0, 0.5f, 0}, {2.7f, 1, 1.4f});
}

} // namespace orvane
