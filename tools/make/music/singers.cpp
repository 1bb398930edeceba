// Flutes and bows. A phrase is one breath: pitch and loudness glide from note to note.
#include "tools/make/music/instruments.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace orvane {

struct SingerKind {
  std::string_view name;
  double tilt, tiltWhenLoud;   // how quickly harmonics grow weaker, less so when it is loud
  double rise, fall;           // seconds
  double dip, dipTime;         // how far the tone sinks between two joined notes
  double glide, slide;         // seconds of a usual change of pitch, and of a slide
  double vibrato, rate, later; // semitones, hertz, seconds until it begins
  double breath, breathHertz;
  double top; // hertz above which it fades
  int voices; // that play together
  struct Hollow {
    double hertz, sharpness, decibels;
  };
  std::array<Hollow, 4> body;
};

// clang-format off
static const SingerKind kSingers[] = {
    {"xiao", 2.3, 0.5, 0.070, 0.16, 0.30, 0.035, 0.014, 0.07, 0.17, 4.7, 0.45, 0.22, 2300, 5500, 1,
     {{{500, 0.8, 2}, {1100, 1, 0}, {2500, 1, -3}, {200, 1, 0}}}},
    {"dizi", 1.25, 0.35, 0.030, 0.09, 0.35, 0.022, 0.008, 0.05, 0.16, 5.4, 0.30, 0.20, 4600, 10000, 1,
     {{{900, 0.8, 1}, {1900, 1.2, 3}, {3900, 1.4, 6}, {300, 1, -3}}}},
    {"erhu", 1.05, 0.30, 0.080, 0.14, 0.45, 0.050, 0.030, 0.13, 0.30, 5.7, 0.25, 0.13, 3000, 5200, 1,
     {{{310, 1.5, -4}, {780, 2, 6}, {1350, 2.5, 5}, {2900, 2, 4}}}},
    {"low", 0.85, 0.35, 0.260, 0.50, 0.15, 0.120, 0.040, 0.20, 0.16, 4.8, 0.50, 0.020, 1200, 1500, 3,
     {{{70, 1.0, -5}, {230, 1.5, 4}, {480, 1.5, 2}, {1500, 0.7, -8}}}},
    {"bass", 0.80, 0.30, 0.045, 0.12, 0.55, 0.030, 0.020, 0.10, 0.12, 5.0, 0.40, 0.045, 1400, 2000, 3,
     {{{70, 1.0, -4}, {230, 1.5, 4}, {480, 1.5, 3}, {1500, 0.7, -5}}}},
};
// clang-format on

const SingerKind* FindSinger(std::string_view name) {
  const auto found = std::ranges::find(kSingers, name, &SingerKind::name);
  return found == std::end(kSingers) ? nullptr : found;
}

namespace {

// The notes from one breath to the next, sung by one voice.
class Phrase {
public:
  Phrase(const SingerKind& kind, const Note* first, const Note* last, double late, Luck& luck);
  void Sing(Samples& out);

private:
  struct Moment {
    double time, inNote, share; // since the start of the note, and which part of it is over
  };
  void NextNote();
  void FollowPitch(const Moment& now);
  double Arc(const Moment& now) const;
  double Envelope(const Moment& now) const;
  double Tone(double hertz, double tilt);
  double Step(const Moment& now);

  const SingerKind& m_kind;
  const Note *m_first, *m_last, *m_note;
  Luck& m_luck;
  double m_late, m_begin, m_end;
  std::vector<double> m_tongue; // how clearly each note is parted from the one before
  double m_middle = 0;          // of its pitches, in octaves
  double m_pitch, m_strength, m_rate, m_phase = 0;
  Follower m_drift{1.5};
  Filter m_breath, m_air;
  static constexpr size_t kHarmonics = 60;
  std::array<double, kHarmonics + 1> m_weights{};
  size_t m_steps = 0;
};

} // namespace

Phrase::Phrase(const SingerKind& kind, const Note* first, const Note* last, double late, Luck& luck)
    : m_kind(kind), m_first(first), m_last(last), m_note(first), m_luck(luck), m_late(late),
      m_begin(first->start + late), m_end(last->start + last->length + late), m_strength(first->loudness),
      m_rate(kind.rate), m_breath(Filter::Band(first->hertz, 6)), m_air(Filter::Band(kind.breathHertz, 0.7)) {
  if (last->breath) m_end -= std::min(0.22, last->length * 0.25);
  m_pitch = first->from > 0 ? std::log2(first->from) : std::log2(first->hertz) - 0.05;
  m_tongue.push_back(1);
  for (const Note* note = first; note <= last; note++) {
    m_tongue.push_back(luck.In(0, 1) < 0.45 ? 0.25 : 1.15); // some notes are slurred, others struck anew
    m_middle += std::log2(note->hertz) / static_cast<double>(last - first + 1);
  }
}

void Phrase::NextNote() {
  m_note++;
  m_breath.Become(Filter::Band(m_note->hertz, 6));
  m_rate = m_kind.rate * m_luck.In(0.93, 1.07);
}

void Phrase::FollowPitch(const Moment& now) {
  constexpr double kGrace = 0.075, kSliding = 0.5; // seconds
  const double wanted = std::log2(m_note->grace > 0 && now.inNote < kGrace ? m_note->grace : m_note->hertz);
  const double seconds = m_note->from > 0 && now.inNote < kSliding ? m_kind.slide : m_kind.glide;
  m_pitch += (wanted - m_pitch) * (1 - std::exp(-1 / (seconds * kRate)));
}

// Long notes swell and sink, short ones fall off, and so does the phrase, which dies away on its last note.
double Phrase::Arc(const Moment& now) const {
  const bool longNote = m_note->length > 0.8;
  double arc = longNote ? 0.8 + 0.26 * std::sin(kPi * std::pow(now.share, 0.75)) : 1.02 - 0.14 * now.share;
  const double whole = std::clamp((now.time - m_begin) / (m_end - m_begin), 0.0, 1.0);
  arc *= 0.84 + 0.22 * std::sin(kPi * std::pow(whole, 0.85));
  return m_note == m_last && longNote ? arc * (1 - 0.45 * now.share * now.share) : arc;
}

double Phrase::Envelope(const Moment& now) const {
  const size_t number = static_cast<size_t>(m_note - m_first);
  const auto dip = [&](size_t note, double off, double share) {
    return 1 - m_kind.dip * m_tongue[note] * share * std::exp(-std::pow(off / m_kind.dipTime, 2));
  };
  double envelope = 1 - std::exp(-(now.time - m_begin) / m_kind.rise * 2);
  if (now.time > m_end) envelope *= std::exp(-(now.time - m_end) / m_kind.fall * 3);
  if (m_note > m_first) envelope *= dip(number, now.inNote, 1);
  if (m_note < m_last) envelope *= dip(number + 1, m_note->length - now.inNote, 0.7);
  return envelope;
}

// All harmonics of one wave; the highest come and go softly as the pitch moves.
double Phrase::Tone(double hertz, double tilt) {
  if (m_steps++ % 64 == 0)
    for (size_t number = 1; number <= kHarmonics; number++) m_weights[number] = std::pow(number, -tilt);
  m_phase += hertz / kRate;
  m_phase -= std::floor(m_phase);
  const double most = std::min<double>(kHarmonics, 15000 / hertz), twice = 2 * std::cos(2 * kPi * m_phase);
  double wave = std::sin(2 * kPi * m_phase), before = 0, sum = 0;
  for (size_t number = 1; static_cast<double>(number) <= most; number++) {
    sum += m_weights[number] * wave * std::min(1.0, most - static_cast<double>(number));
    const double next = twice * wave - before;
    before = wave;
    wave = next;
  }
  return sum;
}

double Phrase::Step(const Moment& now) {
  FollowPitch(now);
  const double wander = m_drift(m_luck.Noise()) * (m_kind.voices > 1 ? 14 : 5);
  const double deep = m_note->length > 0.55 ? std::clamp((now.inNote - m_kind.later) / 0.6, 0.0, 1.0) : 0;
  const double sway = std::sin(2 * kPi * m_rate * now.inNote), arc = Arc(now), envelope = Envelope(now);
  const double higher = 0.09 * (std::log2(m_note->hertz) - m_middle); // sings out a little
  m_strength += ((m_note->loudness + higher) * arc - m_strength) * 0.0006;
  const double vibrato = m_kind.vibrato * deep * (0.6 + 0.5 * now.share) * sway;
  const double hertz = std::exp2(m_pitch + (vibrato + wander + 0.22 * (arc - 1)) / 12); // weaker is a little flat
  const double tilt = m_kind.tilt - m_kind.tiltWhenLoud * (m_strength * envelope - 0.5) * 2 - 0.08 * deep * sway;
  double spit = std::exp(-(now.time - m_begin) / 0.04);
  if (m_note > m_first) spit += 0.5 * std::exp(-now.inNote / 0.03);
  const double noise = m_luck.Noise();
  const double breath = m_kind.breath * (m_breath(noise) * 3.5 + m_air(noise) * 1.1) * (0.6 + 1.6 * spit);
  return std::pow(m_strength, 1.3) * envelope * (1 + 0.19 * deep * sway) * (Tone(hertz, tilt) * 0.5 + breath);
}

void Phrase::Sing(Samples& out) {
  const size_t end = std::min(out.size(), CountOf(m_end + m_kind.fall * 2));
  for (size_t i = CountOf(m_begin); i < end; i++) {
    const double time = static_cast<double>(i) / kRate;
    while (m_note < m_last && time >= m_note[1].start + m_late) NextNote();
    const double inNote = time - m_note->start - m_late;
    out[i] += Step({time, inNote, std::clamp(inNote / m_note->length, 0.0, 1.0)});
  }
}

void Sing(Samples& out, const std::vector<Note>& notes, const SingerKind& kind, uint32_t seed) {
  constexpr double kPause = 0.03; // seconds that part two phrases
  for (int voice = 0; voice < kind.voices; voice++) {
    Luck luck(seed + static_cast<uint32_t>(voice) * 77);
    Samples sound(out.size());
    for (size_t first = 0, last = 0; first < notes.size(); first = ++last) {
      while (last + 1 < notes.size() && !notes[last].breath &&
             notes[last + 1].start - notes[last].start - notes[last].length < kPause)
        last++;
      Phrase(kind, &notes[first], &notes[last], voice * 0.018, luck).Sing(sound);
    }
    for (const SingerKind::Hollow& hollow : kind.body)
      Filter::Peak(hollow.hertz, hollow.sharpness, hollow.decibels).Apply(sound);
    Filter::Low(kind.top, 0.6).Apply(sound);
    const double gain = 1 / (1 + voice * 2.2); // equal ones would cancel each other out
    for (size_t i = 0; i < out.size(); i++) out[i] += sound[i] * gain;
  }
}

} // namespace orvane
