// What is plucked or struck: sums of partials that die away, each at its own pace.
#include "tools/make/music/instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

namespace orvane {

// --- Partials ---

namespace {

// Sums dying sine waves without computing a sine per sample: a partial is a point on a wheel that
// is turned and shrunk a little from sample to sample, and its x is what is heard.
class Partials {
public:
  void Add(double hertz, double gain, double seconds) { m_all.push_back({hertz, gain, seconds}); }

  // `bend` answers how much higher than written it sounds at a moment.
  struct Course {
    // Without `rise` the sound is open from its first sample; otherwise it has opened to 63 %
    // after `rise` seconds.
    double seconds = 1, rise = 0;
    std::function<double(double time)> bend;
  };
  Samples Play(const Course& course, Luck& luck) const;

private:
  struct Partial {
    double hertz, gain, seconds; // until it is silent
  };
  struct Wheel { // turns and shrinks with each sample
    double x, y, turnX = 0, turnY = 0;
  };
  std::vector<Partial> m_all;
};

} // namespace

Samples Partials::Play(const Course& course, Luck& luck) const {
  constexpr size_t kBlock = 64; // samples that keep their pitch
  std::vector<Wheel> wheels;
  for (const Partial& partial : m_all) {
    // The wave is x, the sine of the phase, so small phases let the partials begin near zero, yet
    // not quite in step.
    const double phase = luck.In(-0.4, 0.4);
    wheels.push_back({partial.gain * std::sin(phase), partial.gain * std::cos(phase)});
  }
  Samples out(CountOf(course.seconds + 0.02));
  // Partials may ring longer than the course, so its end is faded: the last 0.15 s of a stroke of
  // 0.5 s, and 0.25 s at most.
  const double fade = std::min(0.25, course.seconds * 0.3);
  for (size_t i = 0; i < CountOf(course.seconds); i++) {
    const double time = static_cast<double>(i) / kRate;
    if (i % kBlock == 0) {
      const double bend = course.bend(time);
      for (size_t k = 0; k < wheels.size(); k++) {
        // Capped below half of kRate, 22050 Hz, above which a pitch would fold back as a wrong
        // lower one.
        const double angle = 2 * kPi * std::min(m_all[k].hertz * bend, 20000.0) / kRate;
        // After `seconds` these factors multiply to 0.001, which is 60 dB down. The bend doesn't
        // change this pace.
        const double shrink = std::pow(10, -3 / (m_all[k].seconds * kRate));
        wheels[k].turnX = shrink * std::cos(angle);
        wheels[k].turnY = shrink * std::sin(angle);
      }
    }
    double sum = 0;
    for (Wheel& wheel : wheels) {
      // The old x is still needed for y, after wheel.x is overwritten.
      const double x = wheel.x;
      wheel.x = x * wheel.turnX - wheel.y * wheel.turnY;
      wheel.y = x * wheel.turnY + wheel.y * wheel.turnX;
      sum += wheel.x;
    }
    const double opens = course.rise > 0 ? 1 - std::exp(-time / course.rise) : 1;
    out[i] = sum * opens * std::min(1.0, (course.seconds - time) / fade);
  }
  return out;
}

// What would run past the end of `out` is dropped, so `out` must have its full length beforehand.
static void Mix(Samples& out, double at, const Samples& sound, double gain) {
  const size_t first = CountOf(at);
  for (size_t i = 0; i < sound.size() && first + i < out.size(); i++) out[first + i] += sound[i] * gain;
}

// The noise of the stroke itself.
static void Knock(Samples& out, double hertz, double sharpness, double seconds, double gain, Luck& luck) {
  Filter band = Filter::Band(hertz, sharpness);
  // After five times `seconds` the noise is down to 0.7 % and can stop.
  for (size_t i = 0; i < std::min(CountOf(seconds * 5), out.size()); i++) {
    const double time = static_cast<double>(i) / kRate;
    out[i] += gain * band(luck.Noise()) * std::exp(-time / seconds) * (1 - std::exp(-time / 0.0004));
  }
}

// --- Strings ---

struct StringKind {
  std::string_view name;
  double place;   // where it is plucked, as a part of its length
  double bright;  // hertz above which the stroke gives less
  double seconds; // that it rings at 220 Hz
  double damping; // hertz at which a partial rings half as long
  double stiff;   // stretches the partials
  double nail;    // noise of the stroke
  double press;   // semitones of the late vibrato
  struct Wood {
    double hertz, octaves, decibels;
  };
  std::array<Wood, 3> body;
};

static const StringKind kStrings[] = {
    {"zheng", 0.12, 5200, 4.8, 3600, 0.00006, 0.16, 0.14, {{{210, 0.5, 5}, {440, 0.6, 4}, {1250, 0.8, 3}}}},
    {"qin", 0.17, 2100, 5.0, 1900, 0.00003, 0.06, 0.22, {{{130, 0.6, 5}, {290, 0.5, 4}, {620, 0.7, 3}}}},
    {"pipa", 0.08, 7000, 2.6, 3600, 0.0001, 0.3, 0.05, {{{340, 0.5, 5}, {620, 0.5, 4}, {1900, 0.8, 4}}}},
};

// Gives null for an unknown name, otherwise a pointer into the static table, which stays valid.
const StringKind* FindStrings(std::string_view name) {
  const auto found = std::ranges::find(kStrings, name, &StringKind::name);
  return found == std::end(kStrings) ? nullptr : found;
}

// Higher strings ring shorter: an octave up leaves 0.68 of the time, so the 4.8 s of the zheng at
// 220 Hz become 3.3 s at 440 Hz.
static double RingOf(const StringKind& kind, double hertz) { return kind.seconds * std::pow(220 / hertz, 0.55); }

static Partials PartialsOf(const StringKind& kind, const Note& note, Luck& luck) {
  Partials partials;
  const double ring = RingOf(kind, note.hertz) * (note.harmonic ? 1.25 : 1), place = kind.place * luck.In(0.92, 1.08);
  for (int number = 1; number <= 48; number++) {
    const double hertz = note.hertz * number * std::sqrt(1 + kind.stiff * number * number);
    // The partials rise with their number, so the first one too high ends the loop: at 440 Hz the
    // zheng keeps 28, the 29th lying near 13080 Hz.
    if (hertz > 13000) break;
    // A partial with a node where the string is plucked stays silent: at place 0.125 that is every
    // eighth. A harmonic skips this and simply weakens faster with the number.
    double gain =
        note.harmonic ? std::pow(number, -2.3) : std::abs(std::sin(kPi * number * place)) / std::pow(number, 0.95);
    // A louder stroke moves the point of half gain up: to 1.0 times `bright` at loudness 0.5, and
    // 1.45 times at 1.
    gain /= 1 + std::pow(hertz / (kind.bright * (0.55 + 0.9 * note.loudness)), 2);
    for (const StringKind::Wood& wood : kind.body) {
      const double off = std::log2(hertz / wood.hertz) / wood.octaves;
      gain *= FromDecibels(wood.decibels * std::exp(-off * off));
    }
    // A string swings in two ways: the louder one dies sooner, the other rings on a little off pitch.
    const double seconds = std::max(0.05, ring / (1 + std::pow(hertz / kind.damping, 1.4)));
    partials.Add(hertz, gain, seconds * 0.55);
    // Two partials this close together beat slowly, once in 2 to 7 seconds.
    partials.Add(hertz + luck.In(0.15, 0.5), gain * 0.28, seconds * 1.3);
  }
  return partials;
}

static void PluckOnce(Samples& out, const Note& note, const StringKind& kind, double seconds, Luck& luck) {
  const Partials partials = PartialsOf(kind, note, luck);
  // In octaves from the written pitch: a slide from 220 to 440 Hz gives -1, and exp2(-1) starts it
  // at half the pitch.
  const double slide = note.from > 0 ? std::log2(note.from / note.hertz) : 0;
  const double sways = note.length > 0.9 && !note.harmonic ? kind.press : 0, rate = luck.In(4.6, 5.6);
  const double strain = note.harmonic ? 0 : 0.1 * note.loudness; // a plucked string begins a little sharp
  const auto bend = [=](double time) {
    const double sway = std::clamp((time - 0.35) / 0.4, 0.0, 1.0) * std::exp(-std::max(0.0, time - 0.9) / 0.8) *
                        std::sin(2 * kPi * rate * (time - 0.35));
    // The slide is in octaves already; vibrato and strain are in semitones, hence the division by
    // 12.
    return std::exp2(slide * (1 - Eased(0, 1, (time - 0.07) / 0.13)) +
                     (sways * sway + strain * std::exp(-time / 0.05)) / 12);
  };
  Samples sound = partials.Play({seconds, 0.0006, bend}, luck);
  if (!note.harmonic) {
    Knock(sound, 2900, 0.8, 0.004, kind.nail * (0.4 + note.loudness), luck);
    Knock(sound, 190, 1.5, 0.018, kind.nail * 1.2, luck);
  }
  // Half the loudness leaves 0.35 of this gain, on top of the duller partials.
  Mix(out, note.start, sound, 0.5 * std::pow(note.loudness, 1.5));
}

void Pluck(Samples& out, const Note& note, const StringKind& kind, Luck& luck) {
  if (!note.rolled) {
    // Low strings stop 0.7 s after the note and others 1.6 s, so bass notes overlap less; neither
    // outlasts 1.3 times its ring.
    const double wanted = note.hertz < 200 ? note.length + 0.7 : std::max(note.length + 1.6, 1.2);
    return PluckOnce(out, note, kind, std::min(RingOf(kind, note.hertz) * 1.3, wanted), luck);
  }
  for (double time = 0; time < note.length - 0.04; time += luck.In(0.074, 0.086)) { // of five fingers, swelling
    Note stroke = note;
    stroke.start += time;
    // Rises from half the loudness to 0.85 of it in the middle of the roll, and sinks back.
    stroke.loudness *= 0.5 + 0.35 * std::sin(kPi * time / note.length);
    PluckOnce(out, stroke, kind, 0.5, luck);
  }
}

// --- Struck things ---

struct StruckKind {
  std::string_view name;
  double rise, seconds; // until it is loud, until it is silent
  double noise, noiseHertz;
  double drop; // semitones that the pitch falls after the stroke
  struct Mode {
    double ratio, gain, ring; // of its hertz, and of its time
  };
  std::vector<Mode> modes;
};

static const StruckKind kStruck[] = {
    {"block", 0.0004, 0.16, 0.25, 2200, 0, {{1, 1, 1}, {1.58, 0.35, 0.7}, {2.77, 0.5, 0.45}, {4.2, 0.18, 0.3}}},
    {"drum",
     0.0015,
     2,
     0.9,
     750,
     2.2,
     {{1, 1, 1},
      {1.51, 0.7, 0.6},
      {1.99, 0.62, 0.5},
      {2.44, 0.36, 0.4},
      {2.9, 0.3, 0.3},
      {3.6, 0.24, 0.24},
      {4.7, 0.18, 0.18}}},
    {"rim", 0.0004, 0.12, 0.8, 1800, 0, {{1, 1, 1}, {1.47, 0.7, 0.8}, {2.09, 0.6, 0.6}, {3.4, 0.4, 0.4}}},
    {"bell",
     0.0008,
     4.2,
     0.05,
     5200,
     0,
     {{0.5, 0.16, 1},
      {1, 1, 1},
      {1.19, 0.18, 0.8},
      {2, 0.42, 0.6},
      {2.74, 0.3, 0.4},
      {4.1, 0.14, 0.22},
      {5.4, 0.08, 0.14}}},
    {"gong",
     0.012,
     5.5,
     0.25,
     900,
     0.7,
     {{1, 1, 1},
      {1.52, 0.5, 0.9},
      {1.99, 0.6, 0.8},
      {2.61, 0.45, 0.7},
      {3.33, 0.4, 0.55},
      {4.12, 0.36, 0.45},
      {5.37, 0.3, 0.35},
      {6.71, 0.25, 0.28},
      {8.9, 0.2, 0.2},
      {11.3, 0.14, 0.15}}},
    {"blade",
     0.0008,
     1.7,
     0.5,
     5200,
     0,
     {{1, 0.22, 0.9},
      {2.756, 1, 1},
      {3.87, 0.35, 0.5},
      {5.404, 0.6, 0.65},
      {7.21, 0.16, 0.3},
      {8.933, 0.16, 0.27},
      {11.7, 0.08, 0.15}}},
    {"coin", 0.0003, 0.5, 0.2, 7000, 0, {{1, 1, 1}, {1.73, 0.7, 0.8}, {2.33, 0.5, 0.6}, {3.91, 0.3, 0.4}}},
    {"plank",
     0.0006,
     0.22,
     0.6,
     1500,
     0.4,
     {{1, 1, 1}, {1.9, 0.7, 0.7}, {2.7, 0.45, 0.5}, {3.8, 0.4, 0.4}, {5.2, 0.25, 0.3}}},
    {"iron",
     0.0004,
     0.45,
     0.5,
     4200,
     0,
     {{1, 1, 1}, {1.41, 0.8, 0.9}, {2.23, 0.7, 0.7}, {3.17, 0.5, 0.5}, {4.63, 0.4, 0.4}, {6.1, 0.2, 0.3}}},
};

const StruckKind* FindStruck(std::string_view name) {
  const auto found = std::ranges::find(kStruck, name, &StruckKind::name);
  return found == std::end(kStruck) ? nullptr : found;
}

static void StrikeOnce(Samples& out, const StruckKind& kind, const Note& note, double seconds, Luck& luck) {
  Partials partials;
  // The exponent below grows with the ratio: at loudness 0.25 a mode of ratio 1 keeps 0.71 of its
  // gain, one of ratio 3 only 0.5.
  for (const StruckKind::Mode& mode : kind.modes) {
    const double hertz = note.hertz * mode.ratio;
    if (hertz > 16000) continue;
    // Soft strokes are duller.
    const double gain = mode.gain * std::pow(note.loudness, 0.25 * std::log2(mode.ratio + 1)) * luck.In(0.85, 1.15);
    partials.Add(hertz, gain * 0.65, seconds * mode.ring);
    partials.Add(hertz + luck.In(0.6, 2.4), gain * 0.35, seconds * mode.ring * 0.9);
  }
  // In semitones above the written pitch at the start, of which 37 % is left after 45 ms: a drum
  // at loudness 1 begins 1.14 times as high.
  const double drop = kind.drop * note.loudness;
  const auto bend = [=](double time) { return std::exp2(drop * std::exp(-time / 0.045) / 12); };
  Samples sound = partials.Play({seconds, kind.rise, bend}, luck);
  Knock(sound, kind.noiseHertz, 0.7, 0.005, kind.noise * note.loudness, luck);
  Mix(out, note.start, sound, 0.5 * std::pow(note.loudness, 1.5));
}

void Strike(Samples& out, const StruckKind& kind, const Note& note, double seconds, Luck& luck) {
  // Zero or less asks for the kind's own time.
  if (seconds <= 0) seconds = kind.seconds;
  if (!note.rolled) return StrikeOnce(out, kind, note, seconds, luck);
  double gap = 0.16; // a roll grows quicker and louder
  // `time` moves on by the old gap before the gap shrinks: strokes come at 0, 0.16 and 0.309 s,
  // and the fourteenth shortening reaches the floor of 0.062 s.
  for (double time = 0; time < note.length - 0.03; time += gap, gap = std::max(0.062, gap * 0.93)) {
    Note stroke = note;
    stroke.start += time;
    stroke.loudness *= (0.45 + 0.55 * time / note.length) * luck.In(0.9, 1.1);
    StrikeOnce(out, kind, stroke, seconds, luck);
  }
}

} // namespace orvane
