/*
 * Turns a text of timed places and aims into a packed camera motion. ReadFlight collects the lines
 * as moments, Fly samples them about 30 times a second, and PointAt draws a smooth curve through
 * them with the speeds from Speed. The divisions in these rely on what ReadFlight enforces: at
 * least two moments, the first at 0, each later than the one before.
 */
#include "tools/pack/flights.h"

#include "engine/core/text.h"
#include "platform/animation/motion.h"

#include <algorithm>
#include <cmath>

namespace orvane {

bool IsFlight(std::string_view file) { return file.ends_with(".flight"); }

namespace {
struct Moment {
  float time = 0;
  Vector3 place, aim;
};
} // namespace

static std::optional<Vector3> ReadPoint(std::string_view text) {
  const std::vector<std::string_view> parts = Split(text, ',');
  if (parts.size() != 3) return std::nullopt;
  const auto x = ParseNumber<float>(parts[0]), y = ParseNumber<float>(parts[1]), z = ParseNumber<float>(parts[2]);
  return x && y && z ? std::optional(Vector3{*x, *y, *z}) : std::nullopt;
}

static std::optional<Moment> ReadMoment(std::string_view line) {
  std::vector<std::string_view> words = Split(line, ' ');
  // Several spaces in a row count as one. A point must be written without spaces, or it falls into
  // too many words.
  std::erase(words, "");
  if (words.size() != 3) return std::nullopt;
  const auto time = ParseNumber<float>(words[0]);
  const auto place = ReadPoint(words[1]), aim = ReadPoint(words[2]);
  return time && place && aim ? std::optional(Moment{*time, *place, *aim}) : std::nullopt;
}

// How fast it passes a moment: as from the one before to the one behind it.
static Vector3 Speed(const std::vector<Moment>& moments, size_t at, Vector3 Moment::*point) {
  // The flight starts and ends at rest.
  if (at == 0 || at + 1 == moments.size()) return {};
  const Moment &before = moments[at - 1], &behind = moments[at + 1];
  return (behind.*point - before.*point) * (1 / (behind.time - before.time));
}

// A cubic Hermite curve, exactly a at t = 0 and b at t = 1. Speeds are per second, hence the
// factor length. Both stretches at a moment share its speed, so the movement has no kink there.
static Vector3 PointAt(const std::vector<Moment>& moments, size_t from, float time, Vector3 Moment::*point) {
  const Moment &a = moments[from], &b = moments[from + 1];
  const float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
  return a.*point * (2 * t3 - 3 * t2 + 1) + Speed(moments, from, point) * (length * (t3 - 2 * t2 + t)) +
         b.*point * (3 * t2 - 2 * t3) + Speed(moments, from + 1, point) * (length * (t3 - t2));
}

static Motion Fly(const std::string& name, const std::vector<Moment>& moments) {
  constexpr float kRate = 30;
  Motion::Track camera; // without a name it is the object itself
  // Rounded up, then spread evenly to end on the last moment: 2.02 seconds give 61 steps and 62
  // samples.
  const auto frames = static_cast<int>(std::ceil(moments.back().time * kRate));
  for (int frame = 0; frame <= frames; frame++) {
    const float time = moments.back().time * static_cast<float>(frame) / static_cast<float>(frames);
    // Stops at the last stretch, so the final time still has a moment behind it.
    size_t from = 0;
    while (from + 2 < moments.size() && moments[from + 1].time <= time) from++;
    const Vector3 place = PointAt(moments, from, time, &Moment::place);
    camera.positions.push_back(place);
    camera.rotations.push_back(Quaternion::LookRotation(PointAt(moments, from, time, &Moment::aim) - place));
  }
  return {.name = name, .length = moments.back().time, .tracks = {std::move(camera)}, .events = {}};
}

std::vector<PackedFile> ReadFlight(Sources& sources, const std::string& file) {
  const std::string text = sources.Read(file);
  std::vector<Moment> moments;
  int number = 0;
  for (std::string_view line : Split(text, '\n')) {
    number++;
    // Without a '#' the whole line stays. Skipped lines are still counted, which keeps the
    // reported numbers right.
    line = Trim(line.substr(0, line.find('#')));
    if (line.empty()) continue;
    const std::optional<Moment> moment = ReadMoment(line);
    // Equal times fail too. A failed line is not kept, so the next is compared with the last good
    // one.
    const bool isLater = moment && (moments.empty() ? moment->time == 0 : moment->time > moments.back().time);
    if (isLater)
      moments.push_back(*moment);
    else
      sources.Fail(file, number, "is no moment behind the one before: seconds x,y,z x,y,z, the first at 0");
  }
  if (moments.size() < 2) return sources.Fail(file, 0, "needs two moments"), std::vector<PackedFile>();
  // "a/b/tour.flight" gives "tour"; without a slash, npos + 1 wraps to 0 and the sum still holds.
  const std::string name = file.substr(file.rfind('/') + 1, file.rfind('.') - file.rfind('/') - 1);
  return {{name + ".motions", WriteMotions({Fly(name, moments)})}};
}

} // namespace orvane
