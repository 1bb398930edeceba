/*
 * Makes finished single-channel sounds from rows of text. ReadSounds gathers a head row and the
 * layer rows behind it, and MakeSound plays those layers into one buffer, filters it, adds the
 * room, closes it to a loop or trims it, and sets its level last, since the steps before change
 * how loud it is. One Luck, seeded from name and variant, runs through the layers in order, so a
 * changed or moved layer can also change the chance of those after it.
 */
#include "tools/make/music/sound.h"

#include "tools/make/music/layers.h"

#include <algorithm>
#include <cmath>

namespace orvane {

std::vector<SoundRows> ReadSounds(const std::string& file) {
  std::vector<SoundRows> sounds;
  for (const Recipe& row : ReadRecipes(file)) {
    if (row.Word(0) == "sound")
      sounds.push_back({row, {}});
    else if (sounds.empty())
      row.Fail("belongs to no sound");
    else
      sounds.back().layers.push_back(row);
  }
  return sounds;
}

static const double kCross = 2; // seconds in which the end of a loop runs on into its beginning

static double LengthOf(const SoundRows& rows) {
  double length = 0;
  for (const Recipe& layer : rows.layers) length = std::max(length, EndOfLayer(layer));
  return length + 0.1;
}

static void AddEcho(const SoundRows& rows, bool loops, Samples& sound) {
  const double share = rows.head.Number("room", 0.1f);
  if (share <= 0) return;
  const Room room{rows.head.Number("t60", 0.6f), rows.head.Number("dull", 3500), 0.7};
  // A loop gets no tail, because CloseLoop counts on the length that MakeSound chose; a single
  // sound with a t60 of 0.6 grows by about 0.54 s.
  Samples left(sound.size() + (loops ? 0 : CountOf(room.seconds * 0.9))), right(left.size());
  AddRoom(sound, room, left, right);
  sound.resize(left.size());
  for (size_t i = 0; i < sound.size(); i++) sound[i] += share * left[i];
}

// Needs kCross seconds of sound behind `length`. The first sample becomes sound[end], which
// follows on sound[end - 1], so the jump back isn't heard; squared sine and cosine add up to 1,
// which keeps the power even.
static void CloseLoop(Samples& sound, double length) {
  const size_t end = CountOf(length), cross = CountOf(kCross);
  for (size_t i = 0; i < cross; i++) {
    const double turn = static_cast<double>(i) / static_cast<double>(cross) * kPi / 2;
    sound[i] = sound[i] * std::sin(turn) + sound[end + i] * std::cos(turn);
  }
  sound.resize(end);
}

// No silence before it, and none to speak of behind it.
static void Trim(const Recipe& head, Samples& sound) {
  double top = 0;
  for (const double sample : sound) top = std::max(top, std::abs(sample));
  const auto louder = [&](double share) { return [=](double sample) { return std::abs(sample) >= top * share; }; };
  const auto first = std::ranges::find_if(sound, louder(0.004));
  const auto last = std::find_if(sound.rbegin(), sound.rend(), louder(0.0015)).base();
  constexpr ptrdiff_t kBefore = 40;
  if (first < last) sound = Samples(first - std::min(kBefore, first - sound.begin()), last);
  if (head.Find("length")) sound.resize(CountOf(head.Number("length", 1))); // such as whole strides
  // Half the length at most, so that the two fades of a very short sound don't overlap.
  const size_t in = std::min<size_t>(30, sound.size() / 2), out = std::min(CountOf(0.03), sound.size() / 2);
  for (size_t i = 0; i < in; i++) sound[i] *= static_cast<double>(i) / static_cast<double>(in);
  for (size_t i = 0; i < out; i++)
    sound[sound.size() - 1 - i] *= 0.5 - 0.5 * std::cos(kPi * static_cast<double>(i) / static_cast<double>(out));
}

// As loud as asked, but with no more than 2 dB of its peaks rounded off.
static void SetLevel(const Recipe& head, bool loops, Samples& sound) {
  const double heard = loops ? Loudness({&sound}) : LoudestMoment(sound);
  double peak = 1e-9;
  for (const double sample : sound) peak = std::max(peak, std::abs(sample));
  // The second bound holds the peak at 1.1875 before the ceiling: a peak of 0.5 is raised 2.375
  // times at most, even if the level asks for more.
  const double gain = std::min(FromDecibels(head.Number("level", -20) - heard), 0.95 * 1.25 / peak);
  for (double& sample : sound) sample *= gain;
  SoftCeiling(sound, 0.55, 0.85);
}

static uint32_t SeedOf(const std::string& name, int variant) {
  uint32_t seed = static_cast<uint32_t>(variant) * 7919 + 17;
  for (const char letter : name) seed = seed * 31 + static_cast<uint8_t>(letter);
  return seed;
}

Samples MakeSound(const SoundRows& rows, int variant) {
  Luck luck(SeedOf(rows.Name(), variant));
  const double loop = rows.head.Number("loop", 0);
  Samples sound(CountOf(loop > 0 ? loop + kCross : LengthOf(rows)));
  // Only sounds with several variants are detuned; a single one keeps its written pitch.
  const double tone = rows.Variants() > 1 ? luck.In(0.94, 1.06) : 1;
  for (const Recipe& layer : rows.layers) PlayLayer(sound, layer, tone, loop, luck);
  if (rows.head.Find("low")) Filter::Low(rows.head.Number("low", 8000)).Apply(sound);
  Filter::High(rows.head.Number("high", 45)).Apply(sound);
  AddEcho(rows, loop > 0, sound);
  if (loop > 0)
    CloseLoop(sound, loop);
  else
    Trim(rows.head, sound);
  SetLevel(rows.head, loop > 0, sound);
  return sound;
}

} // namespace orvane
