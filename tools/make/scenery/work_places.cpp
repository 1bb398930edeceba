// What people work at who do not only stand there.
#include "tools/make/scenery/shapes.h"

#include <cmath>

namespace orvane {

// Builds two places of work from Solid's shapes: a block with split wood around it, and a zither
// on a low table. Both stand on the ground around the origin and end with a shadow and one
// obstacle.
static constexpr Pigment kBark{0x6B5647, Surface::Wood}, kCutWood{0xCDB48A, Surface::Wood},
    kLacquer{0x4A3630, Surface::Wood};

void ChoppingBlock(Solid& solid) {
  solid.Turned({{0.38f, -0.1f}, {0.34f, 0.42f}, {0.33f, 0.42f}}, 10, kBark);
  solid.Turned({{0.33f, 0.42f}, {0.01f, 0.43f}}, 10, kCutWood);
  for (int i = 0; i < 7; i++) { // what is split already
    const float angle = static_cast<float>(i) * 0.8f + 0.6f, away = solid.Random(0.6f, 0.95f);
    // The negative absolute value keeps the wood on the -z side. The nearest middle is 0.6 away
    // and a piece reaches 0.2 from it, so it ends at 0.4, just outside the block's 0.38.
    const Vector3 middle{std::sin(angle) * away, 0.07f, -std::fabs(std::cos(angle)) * away};
    const float turn = solid.Random(0, 3);
    const Vector3 half{std::cos(turn) * 0.2f, 0, std::sin(turn) * 0.2f};
    solid.NextPart();
    solid.Tube({{middle - half, 0.075f}, {middle + half, 0.07f}}, 5, 1, i % 2 ? kCutWood : kBark);
  }
  solid.Shadow({0.1f, 0, -0.1f}, {0.9f, 0.8f}, 0.5f);
  solid.BlockRound(0.38f, 0.5f);
}

void Zither(Solid& solid) {
  constexpr float kTop = 0.27f, kHalf = 0.62f;
  solid.Box({0, kTop, 0}, {kHalf, 0.02f, 0.2f}, kBark);
  for (const float x : {-kHalf + 0.06f, kHalf - 0.06f}) solid.Box({x, kTop / 2, 0}, {0.03f, kTop / 2, 0.17f}, kBark);
  solid.NextPart();
  // The arch rises from 0.035 above kTop at the edges to 0.07 in the middle, so the strings at
  // 0.077 clear it.
  solid.Net(10, 4, false, kLacquer, [=](float u, float v) { // arched, and narrower at one end
    const float across = (0.5f - v) * 2, wide = 0.12f - 0.035f * u;
    return Vector3{(u * 2 - 1) * (kHalf - 0.05f), kTop + 0.035f + 0.035f * (1 - across * across), -across * wide};
  });
  for (int i = -2; i <= 2; i++)
    solid.Box({0, kTop + 0.077f, static_cast<float>(i) * 0.032f}, {kHalf - 0.1f, 0.003f, 0.003f},
              Pigment{0xE9E2D0}.Line(0));
  solid.Shadow({}, {0.8f, 0.4f}, 0.45f);
  solid.Block({0, 0.2f, 0}, {2 * kHalf, 0.4f, 0.4f});
}

} // namespace orvane
