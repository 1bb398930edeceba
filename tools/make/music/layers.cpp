/*
 * Turns one row of a recipe into sound that is added to a buffer. PlayLayer finds the player for
 * the row's first word in kLayers and, for each repeat, hands it a Stroke with the time, pitch
 * factor and gain; the player reads its other settings from the row itself. Course and Shape
 * supply what changes while a stroke lasts, and LuckyIn what is drawn by chance. The loops here
 * add to the samples already there, so layers can lie over one another. EndOfLayer reckons from
 * the same row, without playing, when the layer is over.
 */
#include "tools/make/music/layers.h"

#include "tools/make/music/instruments.h"
#include "tools/make/music/score.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>

namespace orvane {

// --- Values ---

static std::vector<std::string_view> Parts(std::string_view text, char mark) {
  // There is at least one part: an empty text gives one empty part, and "a/" gives "a" and "".
  // After the last part end is npos, so end + 1 wraps to 0 and nothing more is removed. The parts
  // are views into the text and must not outlive it.
  std::vector<std::string_view> parts;
  for (size_t end = 0; end != text.npos; text.remove_prefix(std::min(text.size(), end + 1))) {
    end = text.find(mark);
    parts.push_back(text.substr(0, end));
  }
  return parts;
}

namespace {

// A value that changes over the layer's length: "700>2700>1000".
class Course {
public:
  Course(const Recipe& row, std::string_view key, double otherwise) {
    const std::string* text = row.Find(key);
    if (text)
      for (const std::string_view part : Parts(*text, '>')) m_values.push_back(ToNumber(row, part));
    else
      m_values = {otherwise};
  }
  // The values stand at equal distances over the share 0 to 1. With three of them a share of 0.75
  // gives at = 1.5, half way between the second and the third.
  double At(double share) const {
    if (m_values.size() == 1) return m_values.front();
    const double at = std::clamp(share, 0.0, 1.0) * static_cast<double>(m_values.size() - 1);
    // At share 1 three values give at = 2; the cap keeps before at 1, so before + 1 is still the
    // last value. A single value has returned already, or size() - 2 would wrap.
    const size_t before = std::min(static_cast<size_t>(at), m_values.size() - 2);
    const double from = m_values[before], to = m_values[before + 1],
                 part = Eased(0, 1, at - static_cast<double>(before));
    // Between positive values it moves by equal ratios, as the ear hears pitch. A ratio needs both
    // ends above 0, so others go through Between.
    return from > 0 && to > 0 ? from * std::pow(to / from, part) : Between(from, to, part);
  }

private:
  std::vector<double> m_values;
};

// How a layer begins and ends.
class Shape {
public:
  Shape(const Recipe& row, double length, std::string_view usual)
      : m_kind(row.Text("shape", usual)), m_length(length), m_rise(row.Number("rise", 0.001f)),
        m_peak(row.Number("peak", 0.5f)) {
    if (m_kind != "hit" && m_kind != "flat" && m_kind != "swell") row.Fail("there is no shape " + std::string(m_kind));
  }
  double At(double time) const {
    if (time > m_length) return 0;
    // exp(-6.9) is about 0.001, so a hit has sunk by some 60 decibels at its end, and the last 10
    // milliseconds lead it down to 0 without a click.
    if (m_kind == "hit")
      return (1 - std::exp(-time / m_rise)) * std::exp(-6.9 * time / m_length) *
             std::min(1.0, (m_length - time) / 0.01);
    if (m_kind == "flat") return std::min({1.0, time / std::max(m_rise, 0.005), (m_length - time) / 0.03});
    // The side climbs from 0 to 1 at the peak and falls back to 0. With the peak at 0.5, a quarter
    // of the way in gives side 0.5 and a strength of 0.5.
    const double share = time / m_length, side = share < m_peak ? share / m_peak : (1 - share) / (1 - m_peak);
    return std::pow(std::sin(side * kPi / 2), 2);
  }

private:
  // A view, so the text it points at has to outlive the Shape.
  std::string_view m_kind;
  double m_length, m_rise, m_peak;
};

// The tone is a factor on the row's hertz, except for the Stroke that PlayGrains makes for
// PlayGrain, where it is the hertz itself. The gain is a plain factor, not decibels, and a loop of
// 0 means that the sound does not repeat.
struct Stroke { // one time that a layer sounds
  const Recipe& row;
  double at, tone, gain, loop;
  Luck& luck;
};

} // namespace

static double LuckyIn(const Recipe& row, std::string_view key, double from, double to, Luck& luck) { // "800..3000"
  if (const std::string* text = row.Find(key)) {
    const size_t dots = text->find("..");
    from = ToNumber(row, std::string_view(*text).substr(0, dots));
    to = dots == text->npos ? from : ToNumber(row, std::string_view(*text).substr(dots + 2));
  }
  // Drawn by ratio when it starts above 0, so that low and high pitches get equal room: for
  // "800..3000" a draw of 0.5 gives about 1549, not 1900. A single number has to = from and comes
  // out unchanged.
  return from > 0 ? from * std::pow(to / from, luck.In(0, 1)) : luck.In(from, to);
}

// --- Noise ---

static void PlayNoise(Samples& out, const Stroke& stroke) {
  const Recipe& row = stroke.row;
  // A row with its own "len" sounds once even inside a loop; without one it fills the whole
  // buffer.
  const bool loops = stroke.loop > 0 && !row.Find("len");
  const double length = loops ? static_cast<double>(out.size()) / kRate : row.Number("len", 0.2f);
  const double sways = row.Number("sway", 0), flutter = row.Number("flutter", 0), deep = row.Number("deep", 0.6f),
               pink = row.Number("pink", 0), phase = stroke.luck.In(0, 6);
  const Course hertz(row, "f", 1000), sharpness(row, "q", 1);
  const Shape shape(row, length, loops ? "flat" : "swell");
  Filter once, twice;
  double brown = 0;
  // A stroke that starts past the end of the buffer has first above end, and the loop does not
  // run.
  const size_t first = CountOf(stroke.at), end = std::min(out.size(), first + CountOf(length));
  for (size_t i = first; i < end; i++) {
    const double time = static_cast<double>(i - first) / kRate, share = time / length;
    double sway = 1;
    if (loops) { // whole waves, so that it closes
      const double turn = 2 * kPi * time / stroke.loop;
      // The waves turn 1, 2 and 5 times in a loop, so they end where they began. Their weights add
      // up to 1, which keeps sway within 1 - sways and 1 + sways.
      sway += sways * (0.5 * std::sin(turn + phase) + 0.3 * std::sin(2 * (turn + phase)) +
                       0.2 * std::sin(5 * turn + 3 * phase));
    }
    // The band follows its courses in steps of 32 samples to save work. The first step falls on
    // the first sample, before either filter is used.
    if ((i - first) % 32 == 0) {
      const Filter band =
          Filter::Band(hertz.At(share) * stroke.tone * (loops ? 0.6 + 0.4 * sway : 1), sharpness.At(share));
      once.Become(band);
      twice.Become(band);
    }
    const double white = stroke.luck.Noise();
    brown += 0.06 * (white - brown);
    // In a loop the sway takes the place of the shape, and as it also lifts the band, a stronger
    // gust sounds brighter: a sway of 2 gives 4 times the strength and 1.4 times the hertz.
    double strength = loops ? sway * sway : shape.At(time);
    if (flutter > 0) strength *= 1 - deep * (0.5 + 0.5 * std::sin(2 * kPi * flutter * time + phase));
    // Two filters in a row make the band's sides steeper. The smoothed noise is much weaker than
    // the white, hence the factor 6; pink blends from one to the other.
    out[i] += stroke.gain * strength * 2 * twice(once(white * (1 - pink) + brown * 6 * pink));
  }
}

// --- Grains ---

static void PlayGrain(Samples& out, const Stroke& grain, double seconds, bool drop) {
  Filter band = Filter::Band(grain.tone, grain.luck.In(1.2, 3.5));
  const double rises = grain.row.Number("up", 1.4f); // a drop's bubble sings upwards as it closes
  // After 7 times `seconds` the strength is down to exp(-7), under a thousandth, so the cut is not
  // heard.
  const size_t first = CountOf(grain.at), end = std::min(out.size(), first + CountOf(seconds * 7));
  double phase = 0;
  for (size_t i = first; i < end; i++) {
    const double time = static_cast<double>(i - first) / kRate;
    const double strength = (1 - std::exp(-time / 0.0006)) * std::exp(-time / seconds);
    // The phase is summed sample by sample because the pitch moves; with "up" at 1.4 it is 1.4
    // times the tone after 4 times `seconds`.
    phase += 2 * kPi * grain.tone * std::pow(rises, time / (seconds * 4)) / kRate;
    out[i] += grain.gain * strength * (drop ? std::sin(phase) : band(grain.luck.Noise()) * 2.5);
  }
}

static void PlayGrains(Samples& out, const Stroke& stroke) {
  const Recipe& row = stroke.row;
  const bool loops = stroke.loop > 0 && !row.Find("len");
  const double length = loops ? static_cast<double>(out.size()) / kRate : row.Number("len", 0.1f);
  const std::string_view of = row.Text("of", "noise");
  const StruckKind* struck = FindStruck(of);
  if (!struck && of != "noise" && of != "drop") row.Fail("there are no grains of " + std::string(of));
  const int count = static_cast<int>(row.Number("count", 30) * (loops ? length : 1)); // in a loop so many a second
  for (int i = 0; i < count; i++) {
    // An "early" above 1 crowds the grains towards the start: with 2, a draw of 0.5 lands at 0.25.
    const double share = std::pow(stroke.luck.In(0, 1), row.Number("early", 1));
    const double hertz = LuckyIn(row, "f", 800, 3000, stroke.luck) * stroke.tone;
    const double seconds = LuckyIn(row, "each", 0.003, 0.01, stroke.luck);
    // The power makes many grains faint and few loud: by default it is 1.6, which turns a draw of
    // 0.5 into 0.33. An "uneven" of 0 makes them alike. Outside a loop they also sink to half over
    // the length.
    const double gain =
        stroke.gain * std::pow(stroke.luck.In(0.02, 1), row.Number("uneven", 0.8f) * 2) * (loops ? 1 : 1 - 0.5 * share);
    const double start = stroke.at + share * length;
    if (struck)
      Strike(out, *struck, {.start = start, .hertz = hertz, .loudness = 0.6 * std::pow(gain, 0.67)}, seconds * 7,
             stroke.luck);
    else
      PlayGrain(out, {row, start, hertz, gain, 0, stroke.luck}, seconds, of == "drop");
  }
}

// --- Calls: a throat, a beak or a wing ---

namespace {

// A buzz with a pitch of its own through the hollows of a body.
class Call {
public:
  Call(const Stroke& stroke, double length);
  void Play(Samples& out);

private:
  double Buzz(double time, double share);
  double InBody(double sample, double share);

  // Held by reference, so the stroke must live until Play is done.
  const Stroke& m_stroke;
  double m_length;
  Course m_hertz, m_breath, m_rough, m_tilt, m_open;
  Shape m_shape;
  double m_rate, m_deep, m_sway, m_chop, m_sharpness;
  std::vector<double> m_hollows;
  std::vector<Filter> m_body;
  Follower m_slow{30}, m_rattle{90};
  // Both count turns from 0 to 1, not radians. The half has to be kept apart: once m_phase is
  // wrapped, it no longer tells even turns from odd ones.
  double m_phase = 0, m_half = 0;
  std::array<double, 81> m_weights{};
  // Samples made so far. Buzz and InBody both refresh their slow values when it is a multiple of
  // 64, so it may only move on after both have run.
  size_t m_steps = 0;
};

} // namespace

Call::Call(const Stroke& stroke, double length)
    : m_stroke(stroke), m_length(length), m_hertz(stroke.row, "f", 440), m_breath(stroke.row, "breath", 0.05),
      m_rough(stroke.row, "rough", 0), m_tilt(stroke.row, "tilt", 1.2), m_open(stroke.row, "open", 1),
      m_shape(stroke.row, length, "swell"), m_rate(stroke.row.Number("rate", 0)),
      m_deep(stroke.row.Number("deep", 0.5f)), m_sway(stroke.row.Number("sway", 0)),
      m_chop(stroke.row.Number("chop", 0)), m_sharpness(stroke.row.Number("q", 4)) {
  if (const std::string* body = stroke.row.Find("body"))
    for (const std::string_view hollow : Parts(*body, '/')) m_hollows.push_back(ToNumber(stroke.row, hollow));
  m_body.resize(m_hollows.size());
}

double Call::Buzz(double time, double share) {
  // Trembles and sways are in semitones, hence the division by 12 below. Some tremble stays even
  // when rough is 0.
  const double rough = m_rough.At(share), trembles = m_slow(m_stroke.luck.Noise()) * 22 * (0.12 + 1.6 * rough);
  const double growls = m_rattle(m_stroke.luck.Noise()) * 12;
  const double sways = m_sway * std::sin(2 * kPi * m_rate * time);
  const double hertz = m_hertz.At(share) * m_stroke.tone * std::exp2((sways + trembles) / 12);
  m_phase += hertz / kRate;
  m_half += hertz / 2 / kRate;
  m_phase -= std::floor(m_phase);
  m_half -= std::floor(m_half);
  if (m_steps % 64 == 0)
    for (size_t number = 1; number < m_weights.size(); number++)
      m_weights[number] = std::pow(number, -m_tilt.At(share));
  // Overtones stop at 14000 hertz or at the 80th, the last that m_weights holds. At 440 hertz most
  // is 31.8, and the 31st sounds at 0.8 of its weight, so overtones fade in and out as the pitch
  // slides instead of clicking.
  const double most = std::min(80.0, 14000 / hertz), twice = 2 * std::cos(2 * kPi * m_phase);
  double wave = std::sin(2 * kPi * m_phase), before = 0, sum = 0;
  for (size_t number = 1; static_cast<double>(number) <= most; number++) {
    sum += m_weights[number] * wave * std::min(1.0, most - static_cast<double>(number));
    // sin((n + 1)x) = 2 cos(x) sin(nx) - sin((n - 1)x), which spares a sine for each overtone.
    const double next = twice * wave - before;
    before = wave;
    wave = next;
  }
  // Every other turn is weakened by up to `rough`, which the ear takes for a rasp an octave lower.
  // The breath is added afterwards and stays even.
  sum *= (1 - rough * 0.5 * (1 + std::cos(2 * kPi * m_half))) * (1 + rough * growls);
  return sum + m_breath.At(share) * m_stroke.luck.Noise() * 2;
}

double Call::InBody(double sample, double share) {
  if (m_body.empty()) return sample;
  double sum = sample * 0.08;
  for (size_t i = 0; i < m_body.size(); i++) {
    if (m_steps % 64 == 0) m_body[i].Become(Filter::Band(m_hollows[i] * m_open.At(share), m_sharpness));
    // The order of the hollows in the row sets their weight: 1.6, then 1.07, then 0.8.
    sum += m_body[i](sample) * 1.6 / (1 + 0.5 * static_cast<double>(i));
  }
  return sum;
}

void Call::Play(Samples& out) {
  const size_t first = CountOf(m_stroke.at), end = std::min(out.size(), first + CountOf(m_length));
  for (size_t i = first; i < end; i++, m_steps++) {
    const double time = static_cast<double>(i - first) / kRate, share = time / m_length;
    double strength = m_stroke.gain * m_shape.At(time);
    if (m_rate > 0) strength *= 1 - m_deep * (0.5 + 0.5 * std::sin(2 * kPi * m_rate * time));
    // The -1.5 starts the wave close to its lowest point, so the first chop rises from near
    // silence.
    if (m_chop > 0) strength *= std::pow(0.5 + 0.5 * std::sin(2 * kPi * m_chop * time - 1.5), 2);
    out[i] += strength * InBody(Buzz(time, share), share);
  }
}

// --- Notes ---

static void PlayNotes(Samples& out, const Stroke& stroke) {
  constexpr double kFirst = 293.66; // hertz of the first degree, as in the city's music
  const Recipe& row = stroke.row;
  const double gap = row.Number("gap", 0.1f), hold = row.Number("hold", 0.5f), ring = row.Number("ring", 1.6f);
  const StringKind* strings = FindStrings(row.Word(0));
  // The instruments know nothing of the stroke's gain, so they play into a buffer of their own
  // that is scaled at the end.
  Samples sound(out.size());
  std::vector<Note> song;
  for (const std::string_view text : Parts(row.Text("notes", "1"), '/')) {
    size_t at = 0;
    const std::optional<int> degree = ReadDegree(text, at);
    // The whole text must be read, so a degree with anything left behind it is refused. The lines
    // after each Fail count on it not returning.
    if (!degree || at != text.size()) row.Fail(std::string(text) + " is no note");
    // Degrees arrive as semitones above kFirst: 7 gives 440 hertz. The stroke's tone plays no
    // part.
    song.push_back({.start = stroke.at + gap * static_cast<double>(song.size()),
                    .length = hold,
                    .hertz = kFirst * std::exp2(*degree / 12.0),
                    .loudness = row.Number("loud", 0.6f)});
  }
  if (row.Word(0) == "flute") {
    // Each note lasts until the next begins, so the flute sings one phrase; only the last is held.
    for (size_t i = 0; i + 1 < song.size(); i++) song[i].length = gap;
    Sing(sound, song, *FindSinger("xiao"), 5);
  } else {
    for (const Note& note : song)
      if (strings)
        Pluck(sound, note, *strings, stroke.luck);
      else
        Strike(sound, *FindStruck("bell"), note, ring, stroke.luck);
  }
  for (size_t i = 0; i < out.size(); i++) out[i] += sound[i] * stroke.gain;
}

// --- One layer ---

static void PlayRing(Samples& out, const Stroke& stroke) {
  const Recipe& row = stroke.row;
  const StruckKind* kind = FindStruck(row.Text("of", "iron"));
  if (!kind) row.Fail("nothing rings like that");
  Samples sound(out.size());
  const Note note{
      .start = stroke.at, .hertz = row.Number("f", 500) * stroke.tone, .loudness = row.Number("loud", 0.8f)};
  Strike(sound, *kind, note, row.Number("ring", 0), stroke.luck);
  for (size_t i = 0; i < out.size(); i++) out[i] += sound[i] * stroke.gain * 2;
}

// PlayNotes reads the same first word again to choose its instrument; a name that is neither
// "flute" nor known to FindStrings sounds as a bell.
static const struct {
  std::string_view name;
  void (*play)(Samples& out, const Stroke& stroke);
} kLayers[] = {
    {"noise", PlayNoise},
    {"grains", PlayGrains},
    {"ring", PlayRing},
    {"call", [](Samples& out, const Stroke& stroke) { Call(stroke, stroke.row.Number("len", 0.5f)).Play(out); }},
    {"zheng", PlayNotes},
    {"qin", PlayNotes},
    {"pipa", PlayNotes},
    {"flute", PlayNotes},
    {"bell", PlayNotes},
};

// The last repeat starts times - 1 steps after the first: a "len" of 0.2 with "every" 0.5 and
// "times" 3 ends at 1.2 seconds.
double EndOfLayer(const Recipe& layer) {
  double length = layer.Number("len", layer.Number("ring", 0.6f));
  length += layer.Number("at", 0) + layer.Number("every", 0) * (layer.Number("times", 1) - 1);
  const std::string* notes = layer.Find("notes");
  if (!notes) return length;
  const double count = static_cast<double>(Parts(*notes, '/').size());
  return length + count * layer.Number("gap", 0.1f) + layer.Number("hold", 0.5f) + layer.Number("ring", 1.2f);
}

void PlayLayer(Samples& out, const Recipe& layer, double tone, double loop, Luck& luck) {
  const auto kind = std::ranges::find(kLayers, layer.Word(0), [](const auto& known) { return known.name; });
  if (kind == std::end(kLayers)) layer.Fail("there is no layer " + std::string(layer.Word(0)));
  const double every = layer.Number("every", 0.1f), loose = layer.Number("loose", 0.15f);
  double gain = FromDecibels(layer.Number("gain", 0));
  for (int time = 0; time < static_cast<int>(layer.Number("times", 1)); time++) {
    Stroke stroke{layer, layer.Number("at", 0) + time * every, tone, gain, loop, luck};
    if (time > 0) { // none is quite like the first
      // Kept at 0 or later, since the players turn it into an unsigned index.
      stroke.at = std::max(0.0, stroke.at + luck.Near() * loose * every * 0.5);
      stroke.tone *= 1 + luck.Near() * loose * 0.2;
      stroke.gain *= 1 - loose * luck.In(0, 1);
    }
    kind->play(out, stroke);
    // The fade adds up from stroke to stroke: at -6 the third is 12 decibels down. The chance
    // changes went to stroke.gain alone and do not pile up.
    gain *= FromDecibels(layer.Number("fade", 0));
  }
}

} // namespace orvane
