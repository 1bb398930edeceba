/*
 * Draws the pictures for effects as formulas. A shape takes a point, with x to the right and y
 * upwards, and returns two numbers: the first is above 0 where there is ink, the second varies
 * over the picture on its own. Small distance helpers such as Dot, Rod and Line are combined by
 * Join or a plain maximum, and noise roughens them. Shapes with random parts draw these once, when
 * they are built, and keep them by value, so that each point asked for later sees the same
 * picture. InkShapes() lists them with names and sizes.
 */
#include "tools/make/effects/ink_shapes.h"

#include "tools/make/ink.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <random>

namespace orvane {

static const float kPi = 3.14159265f;

// --- Helpers: values above 0 lie inside ---

static float Grain(float x, float y, float seed) { return Noise(x + seed * 17.3f + 40, y + seed * 31.7f + 40); }
// The seed picks another piece of the noise: with seed 2 the point 0, 0 reads at 74.6, 103.4.
static float Mottle(float x, float y, float seed) { return Cloud(x + seed * 17.3f + 40, y + seed * 31.7f + 40, 4); }

// The greater of both, without an edge where they meet.
static float Join(float a, float b, float softness) {
  // Where a and b differ by softness or more, the greater comes out unchanged. Where they are
  // equal, a quarter of softness is added: -0.01 and -0.01 with 0.08 give 0.01, so ink fills the
  // gap between two near shapes. Softness must not be 0.
  const float share = std::clamp(0.5f + 0.5f * (a - b) / softness, 0.f, 1.f);
  return std::lerp(b, a, share) + softness * share * (1 - share);
}

// Falls evenly from the radius at the middle to 0 on the circle and below 0 outside it.
static float Dot(float x, float y, Vector2 middle, float radius) {
  return radius - std::hypot(x - middle.x, y - middle.y);
}

static float Rod(float x, float y, Vector2 from, Vector2 to, float radius) {
  const Vector2 way = to - from;
  // How far along the rod the nearest point lies, from 0 to 1 once clamped, which gives the rod
  // its round ends. The small addend avoids a division by zero when both ends are the same.
  const float along = ((x - from.x) * way.x + (y - from.y) * way.y) / (way.SqrLength() + 1e-6f);
  return Dot(x, y, from + way * std::clamp(along, 0.f, 1.f), radius);
}

// The width counts to either side, so the line is twice as thick as the number says.
static float Line(float distance, float width) { return width - std::abs(distance); }

// Each call moves the sequence on. A draw added, removed or put elsewhere changes all that the
// same shape draws after it.
class Luck { // random numbers that stay the same
public:
  explicit Luck(unsigned seed) : m_source(seed) {}
  float operator()(float from, float to) {
    // Scales the generator's output by hand: the standard fixes the numbers of mt19937, but not
    // those of its distributions, which may differ between libraries.
    return from + (to - from) * static_cast<float>(m_source()) / static_cast<float>(std::mt19937::max());
  }

private:
  std::mt19937 m_source;
};

// --- Strokes: from left to right ---

// A dry brush leaves streaks of paper.
static InkShape BrushStroke(float seed, float dryness) {
  return [=](float x, float y) -> WetInk {
    // The noise reads a fixed row for each side, so the upper and lower edges fray differently.
    const float edge = 1 - std::abs(y) - 0.2f * Grain(x * 9, y > 0 ? 1 : 5, seed);
    // Noise that changes slowly along x and fast along y makes long hairs. The three weights add
    // up to 1.
    const float hair = 0.45f * Grain(x * 2.2f, y * 7, seed + 1) + 0.35f * Grain(x * 5, y * 17, seed + 2) +
                       0.2f * Grain(x * 14, y * 34, seed + 3);
    if (edge <= 0) return {};
    // Dryness takes ink away where hair is thin: at 1.2, a hair of 0.3 has at most 0.52 and falls
    // well below 0, while hairs of 0.5 and more keep their ink.
    return {std::min(edge * 3.2f, 1.f) * (0.22f + hair) - dryness * (1 - Smooth(0.3f, 0.5f, hair)),
            0.35f + 0.65f * Grain(x * 3, y * 12, seed + 4)};
  };
}

static WetInk ThinLine(float x, float y) {
  // The second noise is centred on 0, so it both thickens and thins the line along its way.
  return {1 - std::abs(y) - 0.15f * Grain(x * 12, y > 0 ? 1 : 5, 3) + 0.25f * (Grain(x * 30, y * 3, 4) - 0.5f), 0.7f};
}

static WetInk Gleam(float /*x*/, float y) { return {1 - std::abs(y), 0.6f}; }

// --- Spots ---

static InkShape Wash(float roughness, float seed) {
  return [=](float x, float y) -> WetInk {
    const float radius = std::hypot(x, y);
    // The coarse noise dents the outline. The fine one is multiplied by the radius, so it frays
    // the rim but hardly touches the middle.
    const float rim = roughness * (Mottle(x * 2.2f, y * 2.2f, seed) - 0.15f),
                fringe = roughness * 1.15f * (Mottle(x * 7, y * 7, seed + 5) - 0.5f) * radius;
    return {0.93f - radius - rim + fringe, 0.35f + 0.65f * Mottle(x * 3, y * 3, seed + 9)};
  };
}

namespace {
// The direction must have length 1 and the length must not be 0, as InArm() projects on the one
// and divides by the other.
struct Arm { // of a splash
  Vector2 direction;
  float from = 0, length = 0, width = 0, bend = 0;
};
struct Drop {
  Vector2 place;
  float radius = 0;
};
} // namespace

// Narrower towards its end, which is round.
static float InArm(float x, float y, const Arm& arm, float thinning) {
  const float along = x * arm.direction.x + y * arm.direction.y;
  // Distance sideways from the arm, which sways along its way. The width also sets where the sway
  // begins, so arms of different widths do not sway in step.
  const float off = y * arm.direction.x - x * arm.direction.y + arm.bend * std::sin(along * 8 + arm.width * 90);
  const float share = std::clamp((along - arm.from) / arm.length, 0.f, 1.f);
  // How far the point lies past either end, 0 between them. Together with the sideways distance it
  // rounds the ends.
  const float beyond = std::max({0.f, along - arm.from - arm.length, arm.from - along});
  // With a width of 0.1 and a thinning of 0.9, 0.01 is left at the far end.
  return arm.width * (1 - thinning * share) - std::hypot(off, beyond);
}

// Ink that fell on paper: an uneven core, many short arms and few long thin ones, and drops that flew on.
static InkShape Blot(unsigned seed, int arms, float core, float thickness) {
  Luck luck(seed);
  std::vector<Arm> all;
  std::vector<Drop> drops;
  for (int i = 0; i < arms; i++) {
    // An arm may slip by up to 1.6 shares of the circle, so some crowd together and others leave
    // gaps.
    const float angle = (static_cast<float>(i) + luck(0, 1.6f)) / static_cast<float>(arms) * 2 * kPi;
    const Vector2 direction{std::cos(angle), std::sin(angle)};
    // The cube keeps most arms short: a draw of 0.5 goes only 0.125 of the way from the core to
    // the longest.
    const float far = std::pow(luck(0, 1), 3.f), length = std::lerp(core * 0.95f, 0.88f, far);
    all.push_back({direction, 0, length, thickness * luck(0.35f, 1.25f) * (1 - 0.45f * far), 0.03f});
    for (int k = 0; k < 2; k++) {
      const Vector2 aside = Vector2{-direction.y, direction.x} * luck(-0.05f, 0.05f);
      // Used as a square, so small drops are commoner than large ones. At 0.93 outwards, with the
      // shift aside and the greatest radius of 0.047, a drop still ends inside the picture.
      const float size = luck(0, 1);
      drops.push_back(
          {direction * std::min(0.93f, length + luck(0.05f, 0.35f)) + aside, 0.012f + 0.035f * size * size});
    }
  }
  // The closure needs copies of both lists, since the locals are gone when it is called.
  return [=](float x, float y) -> WetInk {
    const float radius = std::hypot(x, y) + 1e-4f, around = static_cast<float>(seed);
    // The noise is read on a circle, at the point's direction only, so the core's outline closes
    // without a seam. The small addend to the radius keeps the middle from dividing by zero.
    float ink = core * (0.55f + 0.9f * Grain(x / radius * 1.6f, y / radius * 1.6f, around)) - radius;
    for (const Arm& arm : all) ink = Join(ink, InArm(x, y, arm, 0.9f), 0.06f);
    // A plain maximum, unlike the arms' Join, so that drops stay apart from the blot.
    for (const Drop& drop : drops) ink = std::max(ink, Dot(x, y, drop.place, drop.radius));
    return {ink, 0.45f + 0.55f * Mottle(x * 3, y * 3, around)};
  };
}

// Ink flung from left to right, on a picture twice as wide as high.
static InkShape Fling(unsigned seed) {
  constexpr float kStart = -0.74f;
  Luck luck(seed);
  std::vector<Arm> all;
  for (int i = 0; i < 40; i++) {
    // The first 18 are arms that begin at the source, the other 22 are loose drops further on.
    const bool drop = i >= 18;
    // The sum of two draws makes angles near 0 the most frequent, so the ink flies mainly straight
    // ahead.
    const float angle = (luck(-0.5f, 0.5f) + luck(-0.5f, 0.5f)) * (drop ? 0.62f : 0.55f), far = luck(0, 1);
    const float from = drop ? 0.45f + 0.95f * far : 0.02f;
    // The cap ends an arm at 1.62 from the start at the latest, which is 0.88 in the picture. As a
    // drop starts at 1.4 at most, its length stays above 0.
    const float length = std::min(drop ? luck(0.05f, 0.27f) : 0.35f + 1.05f * std::pow(far, 1.6f), 1.62f - from);
    all.push_back(
        {{std::cos(angle), std::sin(angle)}, from, length, drop ? luck(0.01f, 0.035f) : luck(0.025f, 0.085f), 0.025f});
  }
  return [=](float x, float y) -> WetInk {
    // Halving y makes distances equal both ways on the wide picture, without which drops would
    // look flattened.
    const float right = x - kStart, up = y * 0.5f, around = static_cast<float>(seed);
    float ink = 0.17f * (0.6f + 0.8f * Grain(right * 7, up * 7, around)) - std::hypot((right - 0.1f) * 0.6f, up * 1.2f);
    // Tells drops from arms by their start: 0.45 or more against 0.02. Drops keep nearly their
    // whole width, while arms thin out.
    for (const Arm& arm : all) ink = Join(ink, InArm(right, up, arm, arm.from > 0.1f ? 0.2f : 0.65f), 0.025f);
    return {ink, 0.45f + 0.55f * Mottle(right * 3, up * 3, around)};
  };
}

// A torn star, for blows.
static InkShape Burst() {
  constexpr int kPoints = 11;
  constexpr float kValley = 0.34f;
  Luck luck(55);
  std::array<float, kPoints + 1> at{}, length{};
  for (int i = 0; i < kPoints; i++) {
    // Neighbours stay at least 0.4 apart, so the points keep their order and the search below can
    // rely on it.
    at[size_t(i)] = static_cast<float>(i) + luck(-0.3f, 0.3f);
    length[size_t(i)] = luck(0.5f, 0.96f);
  }
  // Repeats the first point one turn later, so the last gap can be handled like the others.
  at[kPoints] = at[0] + kPoints;
  length[kPoints] = length[0];
  return [=](float x, float y) -> WetInk {
    // Counts the angle in points, from 5.5 to 16.5, then brings it into the turn between at[0] and
    // at[kPoints]. That way the search finds a gap before it runs off the array.
    float turn = (std::atan2(y, x) / (2 * kPi) + 1) * kPoints;
    while (turn >= at[kPoints]) turn -= kPoints;
    size_t point = 0;
    while (turn >= at[point + 1]) point++;
    const float share = (turn - at[point]) / (at[point + 1] - at[point]);
    // Each half of a gap belongs to the nearer tip. Both halves reach kValley in the middle, so
    // changing over there leaves no step.
    const float tip = share < 0.5f ? length[point] : length[point + 1];
    // At a tip the formula gives the tip's own length, and halfway to the next it gives 0.34.
    const float radius = kValley * tip / (kValley + (tip - kValley) * (1 - std::abs(1 - 2 * share))); // straight edges
    return {radius - std::hypot(x, y) + 0.06f * (Mottle(x * 7, y * 7, 56) - 0.5f),
            0.45f + 0.55f * Mottle(x * 3, y * 3, 57)};
  };
}

static InkShape Puff(unsigned seed) {
  Luck luck(seed);
  std::vector<Drop> balls;
  for (int i = 0; i < 8; i++) {
    // Steps of 2.4 radians, close to the golden angle, spread the balls without lining them up.
    // The first stays in the middle and draws no distance.
    const float angle = static_cast<float>(i) * 2.4f + static_cast<float>(seed), off = i ? luck(0.3f, 0.42f) : 0;
    balls.push_back({{off * std::cos(angle), off * 0.85f * std::sin(angle)}, luck(0.3f, 0.48f)});
  }
  return [=](float x, float y) -> WetInk {
    const float around = static_cast<float>(seed);
    // Starts far enough below 0 to add nothing where a ball is near.
    float ink = -1;
    for (const Drop& ball : balls) ink = Join(ink, Dot(x, y, ball.place, ball.radius), 0.1f);
    return {ink + 0.22f * (Mottle(x * 3.5f, y * 3.5f, around) - 0.5f),
            0.5f - 0.3f * y + 0.5f * (Mottle(x * 3, y * 3, around + 2) - 0.5f)};
  };
}

static WetInk Mist(float x, float y) {
  // Flattened, with the cloud eating into it from the rim, so that it has no clear outline.
  return {1 - std::hypot(x, y * 1.25f) - 0.55f * (Mottle(x * 3.5f, y * 2.6f, 71) - 0.2f), 0.6f};
}

// --- Fire ---

// Tongues that grow together at their foot; pale there, and out first at their tips.
static InkShape Flame(unsigned seed, int tongues) {
  struct Tongue {
    float foot, top, lean, width, phase;
  };
  Luck luck(seed);
  std::vector<Tongue> all;
  for (int i = 0; i < tongues; i++) {
    // Feet stand evenly from -0.48 to 0.48. A lone tongue stands at 0, which also avoids a
    // division by zero, and is 1.6 times as wide.
    const float foot = tongues > 1 ? -0.48f + 0.96f * static_cast<float>(i) / static_cast<float>(tongues - 1) : 0;
    // One tongue always reaches 0.92, so the flame fills its picture whatever the others draw.
    const float top = i == tongues / 2 ? 0.92f : luck(0.1f, 0.7f);
    all.push_back({foot, top, foot * 0.5f + luck(-0.25f, 0.25f), luck(0.17f, 0.25f) * (tongues > 1 ? 1 : 1.6f),
                   static_cast<float>(i) * 2 + static_cast<float>(seed)});
  }
  return [=](float x, float y) -> WetInk {
    constexpr float kFoot = -0.85f;
    const float around = static_cast<float>(seed);
    // A low mound at the foot, to which the tongues are joined.
    float ink = 0.3f - std::hypot(x * 0.62f, y + 0.6f);
    for (const Tongue& tongue : all) {
      const float rise = (y - kFoot) / (tongue.top - kFoot);
      // Besides saving work, this keeps 1 - rise from going below 0, where pow() with a fraction
      // gives no number.
      if (rise < 0 || rise > 1) continue;
      const float middle =
          tongue.foot + tongue.lean * rise * rise + 0.13f * std::sin(rise * 5.5f + tongue.phase) * rise;
      // Narrows to nothing at the tip and is pinched at the foot: 0.45 of the width there, no
      // longer held back from a rise of 0.22 on.
      const float width = tongue.width * std::pow(1 - rise, 0.62f) * std::min(1.f, 0.45f + rise * 2.5f);
      ink = Join(ink, width - std::abs(x - middle), 0.05f);
    }
    ink -= 0.5f * (1 - Smooth(-0.95f, -0.62f, y - 0.25f * Grain(x * 4, 2, around)));
    // Changes the strength but not the outline, since what is above 0 stays above 0. Without
    // noise, the inside has 0.67 at y = 0 and 0.29 at 0.9.
    if (ink > 0) ink = std::min(ink * 9, 1.f) * (0.25f + 0.42f * (1 - y) + 0.12f * Grain(x * 5, y * 3, around));
    return {ink, 0.8f};
  };
}

// --- Turning things ---

static WetInk Swirl(float x, float y) {
  // Grows by 1 for each 0.46 outwards, so the arm winds twice up to 0.92. Where atan2 jumps by a
  // full turn this changes by exactly 1, which the floor() below removes.
  const float radius = std::hypot(x, y), turn = radius / 0.46f - std::atan2(y, x) / (2 * kPi);
  const float off = std::abs(turn - std::floor(turn) - 0.5f) * 2;
  return {radius < 0.92f ? 0.62f - off - 0.2f * Smooth(0.6f, 0.92f, radius) : 0, 0.8f};
}

// Ink drawn round into a hole.
static WetInk Vortex(float x, float y) {
  // The logarithm winds the hairs ever tighter towards the middle, and 0.05 keeps it finite there.
  // Only the cosine and sine of the turn are used, so the jump of atan2 leaves no seam.
  const float radius = std::hypot(x, y), turn = std::atan2(y, x) + 3.2f * std::log(radius + 0.05f);
  const float c = std::cos(turn), s = std::sin(turn);
  const float hair = 0.5f * Grain(c * 4, s * 4 + radius * 1.5f, 5) + 0.5f * Grain(c * 11, s * 11 + radius * 3, 6);
  const float rim = radius + 0.1f * (Mottle(x * 4, y * 4, 7) - 0.5f);
  if (rim > 0.95f) return {};
  // Hairs fade out between 0.8 and 0.95, and a full middle is laid over them that ends at 0.55.
  return {hair * (1.25f - 0.75f * rim) * (1 - Smooth(0.8f, 0.95f, rim)) + 0.9f * (1 - Smooth(0, 0.55f, radius)),
          0.3f + 0.7f * hair};
}

static WetInk Taiji(float x, float y) {
  const float upper = std::hypot(x, y - 0.45f), lower = std::hypot(x, y + 0.45f), radius = std::hypot(x, y);
  // The right half is dark. The upper small circle adds to it and the lower one takes away, which
  // bends the border. The eyes then reverse the colour and must come last.
  bool dark = (x > 0 || upper < 0.45f) && lower >= 0.45f;
  if (upper < 0.13f) dark = false;
  if (lower < 0.13f) dark = true;
  const float ring = Line(radius - 0.93f, 0.035f), tone = 0.5f + 0.5f * Mottle(x * 3, y * 3, 7);
  // The ring goes first, as it starts at 0.895, just inside the dark half's end at 0.9.
  if (ring > 0) return {0.2f + 0.2f * Mottle(x * 6, y * 6, 6), tone};
  return {radius < 0.9f && dark ? 0.15f + 0.3f * Mottle(x * 6, y * 6, 5) : 0, tone};
}

// --- Things ---

// Printed with a half dry brush: it dries in streaks, not from its rim. The lines of the hand stay bare.
static WetInk Palm(float x, float y) {
  static constexpr struct {
    Vector2 from, to;
    float width;
  } fingers[] = {{{-0.36f, -0.02f}, {-0.47f, 0.46f}, 0.082f},
                 {{-0.14f, 0.06f}, {-0.17f, 0.74f}, 0.09f},
                 {{0.08f, 0.06f}, {0.11f, 0.8f}, 0.092f},
                 {{0.27f, 0}, {0.37f, 0.62f}, 0.086f}};
  float ink =
      Join(Rod(x, y, {-0.16f, -0.5f}, {0.12f, -0.46f}, 0.3f), Rod(x, y, {-0.14f, -0.22f}, {0.15f, -0.2f}, 0.3f), 0.08f);
  // A maximum keeps the gaps between the fingers open. The factor steepens the ink without moving
  // the outline, because 0 stays 0.
  for (const auto& finger : fingers) ink = std::max(ink, Rod(x, y, finger.from, finger.to, finger.width) * 1.7f);
  ink = Join(ink, Rod(x, y, {0.22f, -0.42f}, {0.62f, -0.02f}, 0.105f) * 1.2f, 0.06f);
  // Two arcs round a point near the wrist thin the ink, limited to the palm so that they do not
  // run on into fingers and thumb.
  if (x > -0.3f && x < 0.25f && y < 0.05f)
    for (const float radius : {0.34f, 0.52f})
      ink -= 0.2f * (1 - Smooth(0, 0.035f, std::abs(std::hypot(x + 0.42f, y + 0.66f) - radius)));
  if (ink > 0)
    ink = std::min(ink * 9, 1.f) *
          (0.15f + 0.6f * Grain(x * 9 + y * 2, y * 2.2f, 81) + 0.4f * Grain(x * 22 + y * 4, y * 4, 83));
  return {ink, 0.2f + 0.8f * Mottle(x * 3, y * 3, 82)};
}

// Of bronze, drawn in lines; the inside is a thin wash that dries first.
static WetInk Bell(float x, float y) {
  // 0 at the mouth and 1 at the top of the body, which is at y = 0.76.
  const float height = (y + 0.86f) / 1.62f;
  // Half the width: 0.7 at the mouth, where it flares, and 0.14 at the top, so the divisions by it
  // below never meet 0.
  const float half = 0.5f + 0.2f * std::pow(std::max(0.f, 1 - height), 2.2f) -
                     0.36f * std::pow(std::clamp((height - 0.55f) / 0.45f, 0.f, 1.f), 2.6f);
  // round is -1 in the middle and 0 at the sides, which lifts the bands by 0.035 in the middle and
  // makes the body look round.
  const float inside = height < 0 || height > 1 ? -1 : half - std::abs(x), round = x * x / (half * half) - 1;
  float line = Line(std::hypot(x, (y - 0.82f) * 1.1f) - 0.09f, 0.028f); // the ring that it hangs on
  if (height > -0.02f && height < 1.02f) line = std::max(line, Line(inside, 0.03f));
  if (inside > 0)
    for (const float band : {0.02f, 0.13f, 0.5f, 0.57f, 0.86f})
      line = std::max(line, Line(height - band + 0.035f * round, band < 0.05f ? 0.02f : 0.01f));
  if (inside > 0 && height > 0.16f && height < 0.48f)
    for (const float rib : {-0.55f, 0.f, 0.55f}) line = std::max(line, Line(x / half - rib, 0.018f));
  const float mottled = Mottle(x * 6, y * 6, 91), shade = std::abs(x) / half;
  if (line > 0) return {0.5f + line * 8 + 0.3f * mottled, 1};
  return {inside > 0 ? 0.05f + 0.25f * mottled + 0.12f * shade : 0, 0.12f + 0.25f * shade};
}

static WetInk Leaf(float x, float y) {
  // Pointed at both ends, at -0.92 and 0.92, and broader on the left.
  const float half = 0.4f * std::sin(kPi * std::clamp((x + 0.92f) / 1.84f, 0.f, 1.f)) * (1 - 0.35f * x);
  const float off = y - 0.14f * (1 - x * x);
  // The middle vein and the halves above and below it differ in the second number only, so they do
  // not change the outline.
  return {half - std::abs(off), std::abs(off) < 0.05f ? 0.1f : off > 0 ? 0.75f : 0.5f};
}

static WetInk Blade(float x, float y) {
  // The power moves the widest place to the left, to about x = -0.35.
  const float along = std::pow(std::clamp((x + 0.95f) / 1.9f, 0.f, 1.f), 0.6f);
  // At the far end the sine of the rounded kPi falls just below 0, and pow() would give no number
  // without the max().
  return {0.8f * std::pow(std::max(0.f, std::sin(kPi * along)), 1.2f) - std::abs(y), 0.8f};
}

static WetInk Petal(float x, float y) {
  // Zero from about 0.93 on either side, and wider towards the right, where the notch is cut.
  const float half = 0.62f * std::sqrt(std::max(0.f, 1 - x * x * 1.15f)) * (0.72f + 0.42f * x);
  const float notch = std::abs(y) < 0.16f ? std::max(0.f, x - 0.68f) * (1 - std::abs(y) / 0.16f) : 0;
  return {half - std::abs(y) - notch, 0.45f + 0.35f * x};
}

static WetInk Flake(float x, float y) {
  const float radius = std::hypot(x, y), turn = std::atan2(y, x);
  // Folds the circle into six equal parts, each mirrored about its arm. Adding 4 pi, which is
  // twelve parts, keeps fmod() above 0 without shifting the pattern.
  const float within = std::abs(std::fmod(turn + 4 * kPi, kPi / 3) - kPi / 6);
  const float along = radius * std::cos(within), off = radius * std::sin(within);
  // Because of the mirroring, off is never below 0, and one slanted line gives a twig on both
  // sides of an arm.
  const float twig = along > 0.42f && along < 0.72f ? Line(off - (along - 0.42f) * 0.9f, 0.06f) : -1;
  return {std::max(along < 0.9f ? 0.075f - off : -1, twig), 0.8f};
}

static WetInk Shard(float x, float y) {
  // Sides at 0.62 and a point above and below at 0.95. The second number makes three facets, split
  // at -0.2 and 0.15.
  return {std::min(0.62f - std::abs(x), (0.95f - std::abs(y)) * 0.75f - std::abs(x) * 0.55f), x > 0.15f   ? 0.95f
                                                                                              : x > -0.2f ? 0.25f
                                                                                                          : 0.6f};
}

static WetInk Coin(float x, float y) {
  const float radius = std::hypot(x, y), hole = std::max(std::abs(x), std::abs(y));
  // The minimum keeps what is inside the circle and also outside the square hole, 0.48 wide.
  return {std::min(0.9f - radius, hole - 0.24f), std::abs(radius - 0.68f) < 0.05f ? 0.9f : 0.5f};
}

static WetInk Plum(float x, float y) { // five petals
  float ink = 0.3f - std::hypot(x, y);
  for (int i = 0; i < 5; i++) {
    // Sine goes to x and cosine to y below, so the first petal points upwards.
    const float turn = static_cast<float>(i) * 2 * kPi / 5;
    ink = std::max(ink, Dot(x, y, {0.48f * std::sin(turn), 0.48f * std::cos(turn)}, 0.36f));
  }
  return {ink, std::hypot(x, y) < 0.2f ? 0.1f : 0.75f};
}

static WetInk Foot(float x, float y) {
  // Ball and heel overlap by just 0.03, so the noise decides how firmly they hang together.
  const float sole =
      std::max(Rod(x, y, {-0.05f, 0.55f}, {0.05f, 0.12f}, 0.4f), Rod(x, y, {0.05f, -0.62f}, {0.05f, -0.55f}, 0.3f));
  return {sole + 0.12f * (Mottle(x * 3, y * 5, 3) - 0.5f), 0.5f};
}

static WetInk Chevron(float x, float y) { // an arrow's head, upwards
  // Distance above or below a roof whose ridge is at 0.35. Its limbs thin outwards and are cut off
  // at 0.88.
  const float off = y + 0.75f * std::abs(x) - 0.35f;
  const float ink = std::min(0.26f - 0.2f * std::abs(x) - std::abs(off), 0.88f - std::abs(x));
  return {ink + 0.1f * (Mottle(x * 4, y * 4, 4) - 0.5f), 0.7f};
}

static WetInk Bubble(float x, float y) {
  const float radius = std::hypot(x, y);
  const float ink = std::max(Line(radius - 0.76f, 0.11f), Dot(x, y, {-0.3f, 0.32f}, 0.12f));
  // The film inside gets barely more than 0, so it counts as ink but stays far weaker than the rim
  // and the glint.
  if (ink <= 0 && radius < 0.76f) return {0.01f, 0.15f};
  return {ink, 0.8f};
}

static WetInk Bundle(float x, float y) { // a knotted cloth with something in it
  // The cloth's body, its two loose ends and the knot between them, in this order.
  const float ink =
      std::max({0.6f - std::hypot(x * 0.85f, (y + 0.28f) * 1.15f), Rod(x, y, {0, 0.3f}, {-0.42f, 0.62f}, 0.12f),
                Rod(x, y, {0, 0.3f}, {0.4f, 0.66f}, 0.12f), Rod(x, y, {-0.1f, 0.27f}, {0.1f, 0.27f}, 0.14f)});
  // Two arcs that bend inwards from the knot. They touch only the second number and leave the
  // outline alone.
  const bool fold = std::abs(std::hypot(x - 0.5f, y - 0.3f) - 0.7f) < 0.05f ||
                    std::abs(std::hypot(x + 0.5f, y - 0.3f) - 0.7f) < 0.05f;
  return {ink, fold ? 0.95f : 0.5f - 0.3f * x};
}

static WetInk RoundDrop(float x, float y) { return {0.88f - std::hypot(x, y), 0.8f}; }

// Name, width and height, then the shape. A wide picture stretches its shape, which Fling() allows
// for. "brush" and "drop" are also the names that EffectRows asks for when a row gives no picture.
std::vector<NamedShape> InkShapes() {
  return {
      {"brush", 256, 64, BrushStroke(1, 0)},
      {"dry", 256, 64, BrushStroke(11, 1.2f)},
      {"line", 256, 32, ThinLine},
      {"gleam", 256, 32, Gleam},
      {"wash", 128, 128, Wash(0.45f, 2)},
      {"wash2", 128, 128, Wash(0.6f, 3)},
      {"blot", 128, 128, Blot(41, 17, 0.42f, 0.13f)},
      {"blot2", 128, 128, Blot(49, 21, 0.34f, 0.11f)},
      {"fling", 256, 128, Fling(71)},
      {"fling2", 256, 128, Fling(83)},
      {"burst", 128, 128, Burst()},
      {"puff", 128, 128, Puff(61)},
      {"puff2", 128, 128, Puff(67)},
      {"flame", 128, 128, Flame(2, 5)},
      {"flame2", 128, 128, Flame(8, 4)},
      {"tongue", 64, 128, Flame(5, 1)},
      {"swirl", 64, 64, Swirl},
      {"vortex", 256, 256, Vortex},
      {"mist", 256, 128, Mist},
      {"palm", 128, 128, Palm},
      {"taiji", 128, 128, Taiji},
      {"bell", 256, 256, Bell},
      {"drop", 32, 32, RoundDrop},
      {"leaf", 64, 64, Leaf},
      {"blade", 64, 32, Blade},
      {"petal", 64, 64, Petal},
      {"flake", 64, 64, Flake},
      {"shard", 32, 64, Shard},
      {"coin", 64, 64, Coin},
      {"plum", 64, 64, Plum},
      {"foot", 32, 64, Foot},
      {"chevron", 64, 64, Chevron},
      {"bubble", 64, 64, Bubble},
      {"bundle", 64, 64, Bundle},
  };
}

} // namespace orvane
