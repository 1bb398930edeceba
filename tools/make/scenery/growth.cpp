/*
 * Scatters things over the ground, one recipe row at a time, by throwing random points and keeping
 * those that fit. Add draws the middles of groups and hands each to AddGroup, which tests every
 * member with Suits for the ground and HasRoom for its neighbours. What is planted keeps later
 * rows away, but what is already sown stays where it is when something is planted on it, so the
 * order of rows matters. Planted things go out as a list, while Sown builds one mesh for an area.
 */
#include "tools/make/scenery/growth.h"

#include "tools/make/scenery/water.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace orvane {

namespace {
struct Range {
  float from = 0, to = 0;
  bool Has(float value) const { return value >= from && value <= to; }
};
} // namespace

struct Growth::Habit {
  std::vector<std::string> things;
  // Comes before apart, path and water, whose defaults read it while the members are set up in
  // this order.
  bool planted = false;
  float every, apart, edge, tall;
  Range group, size, path, water, steep;

  explicit Habit(const Recipe& row);
};

// "2-5", "2-" for 2 and more, "-5" for no more than 5, or "2" alone.
static Range ToRange(const Recipe& row, std::string_view key, Range otherwise) {
  const std::string_view text = row.Text(key);
  if (text.empty()) return otherwise;
  // "-5" has its dash at 0 and so no lower bound, which means that no range can start with a
  // negative number. "2" has no dash, and both ends are 2.
  const size_t dash = text.find('-');
  const float from = dash == 0 ? -1e6f : ToNumber(row, text.substr(0, dash));
  if (dash == text.npos) return {from, from};
  return {from, dash + 1 == text.size() ? 1e6f : ToNumber(row, text.substr(dash + 1))};
}

Growth::Habit::Habit(const Recipe& row)
    : planted(row.Word(0) == "plant"), every(row.Number("every", 8)), apart(row.Number("apart", planted ? 2.6f : 0.7f)),
      edge(row.Number("edge", 1)), tall(row.Number("tall", 1)), group(ToRange(row, "group", {1, 3})),
      size(ToRange(row, "size", {0.8f, 1.2f})), path(ToRange(row, "path", {planted ? 3.5f : 1.5f, 1e6f})),
      water(ToRange(row, "water", {planted ? 4.5f : 3.8f, 1e6f})), steep(ToRange(row, "steep", {0, 0.7f})) {
  std::istringstream names{std::string(row.Word(2))};
  for (std::string name; std::getline(names, name, ',');) things.push_back(name);
  if (things.empty()) row.Fail("does not tell what grows");
}

static float Between(std::mt19937& random, Range range) {
  return std::uniform_real_distribution<float>(range.from, range.to)(random);
}

// --- Where ---

bool Growth::Suits(const Habit& habit, Vector2 at) const {
  return (!habit.planted || m_ground.IsOnMap(at)) && habit.path.Has(m_ground.ToPath(at.x, at.y)) &&
         habit.water.Has(m_ground.ToRiver(at.x, at.y)) && habit.steep.Has(m_ground.Steepness(at.x, at.y));
}

bool Growth::HasRoom(const Habit& habit, Vector2 at) const {
  const float own = habit.planted ? habit.apart * 0.5f + 0.8f : 0.2f;
  for (const Kept& kept : m_kept) {
    const Vector2 off = kept.at - at;
    if (off.Length() < kept.reach + own) return false;
    constexpr float kLarge = 1.2f, kHides = 9; // seen from the south, what is planted hides so much behind it
    // off.y > 0 means that the kept room lies further on in z: for one at z = 0, a plant at z = -6
    // is refused when x is close, and one at z = 6 is not.
    const bool behind = off.y > 0 && off.y < kHides && std::fabs(off.x) < kept.reach + own;
    if (habit.planted && kept.reach > kLarge && behind) return false;
  }
  const float apart = habit.planted ? habit.apart * 0.85f : 0.6f;
  return std::ranges::none_of(m_planted, [&](const Plant& plant) { return (plant.at - at).Length() < apart; });
}

// Neighbours differ in kind, size and turn, and never stand in a row.
void Growth::AddGroup(const Habit& habit, Vector2 middle, std::mt19937& random) {
  constexpr float kTurn = 2.4f; // radians from one to the next
  const float start = Between(random, {0, 6.28f}), closes = m_ground.Closes(middle.x, middle.y);
  // Rounding makes the ends half as likely: of 1-3, a quarter each for 1 and 3, half for 2.
  const int count = static_cast<int>(std::lround(Between(random, habit.group)));
  size_t kind = random();
  for (int i = 0; i < count; i++) {
    // The first stands in the middle, as the root of 0 is 0; for the others the root spreads them
    // evenly over the disc.
    const float out = habit.apart * std::sqrt(static_cast<float>(i)) * Between(random, {0.8f, 1.25f});
    const float turn = start + kTurn * static_cast<float>(i);
    const Vector2 at = middle + Vector2{std::cos(turn), std::sin(turn)} * out;
    if (!Suits(habit, at) || !HasRoom(habit, at)) continue;
    // Of three kinds it goes on by 1 or 2, so two that follow each other differ. Refused places do
    // not count.
    kind += 1 + (habit.things.size() > 2 ? random() % (habit.things.size() - 1) : 0);
    const float size = Between(random, habit.size) * (i ? 0.9f : 1.1f) * std::lerp(1.f, habit.tall, closes);
    (habit.planted ? m_planted : m_sown)
        .push_back({habit.things[kind % habit.things.size()], at, Between(random, {0, 360}), size});
  }
}

void Growth::Add(const Recipe& row) {
  const Habit habit(row);
  unsigned seed = 1; // of the row's own, so that others can change
  // Two rows with the same list of things start from the same seed.
  for (const char letter : row.Word(2)) seed = seed * 31 + static_cast<unsigned char>(letter);
  std::mt19937 random(seed);
  const Rect area = m_ground.Area();
  const float nearest = habit.every / std::max(habit.edge, 1.f);
  // On 144 by 144 paces, every=9 with edge=2 gives 4.5 and so 8192 throws, eight for each square
  // of that side.
  const int tries = static_cast<int>(8 * area.width * area.height / (nearest * nearest));
  std::vector<Vector2> middles;
  for (int i = 0; i < tries; i++) {
    const Vector2 at{Between(random, {area.x, area.x + area.width}), Between(random, {area.y, area.y + area.height})};
    if (!Suits(habit, at)) continue;
    const float glade = 0.5f + 1.1f * Wavy(at.x * 0.09f + habit.every, at.y * 0.09f); // thick here, open there
    const float apart = habit.every * glade * std::lerp(1.f, 1 / habit.edge, m_ground.Closes(at.x, at.y));
    if (std::ranges::any_of(middles, [&](Vector2 other) { return (other - at).Length() < apart; })) continue;
    // Kept even if none of the group finds room, so the spot is not tried again.
    middles.push_back(at);
    AddGroup(habit, at, random);
  }
}

// --- What is sown ---

Mesh Growth::Sown(const Rect& area, const Build& build) const {
  // The same area gives the same seed. The 1e5 keeps the sum positive around the middle of the
  // map, for a negative float has no defined value as unsigned.
  Solid solid(static_cast<unsigned>(area.x * 7 + area.y * 131 + 1e5f));
  for (const Plant& plant : m_sown) {
    if (!area.Contains(plant.at)) continue;
    // What stands in a river is set on its surface instead of down on the bed.
    const float height = std::max(m_ground.Height(plant.at.x, plant.at.y), kWaterHeight);
    solid.place =
        Matrix::Of({plant.at.x, height, plant.at.y}, Quaternion::FromYaw(plant.yaw), Vector3{1, 1, 1} * plant.size);
    build(solid, plant.thing);
  }
  Mesh mesh = solid.Take();
  constexpr float kHighest = 5; // cards reach out of their places
  mesh.bounds.center.y += kHighest / 2;
  mesh.bounds.size += Vector3{2, kHighest, 2};
  return mesh;
}

} // namespace orvane
