/*
 * Holds the tools that the sounds are shaped with: curves, filters of two poles, loudness in LUFS,
 * a soft limit and a room. Loudness is measured on a copy sent through two filters that imitate
 * hearing, so the samples themselves stay as they are. The room adds to what the ears already
 * hold: a few early reflections straight from the dry sound, and a long tail from delay lines that
 * feed one another. Filters and delays remember earlier samples, so sound has to pass through them
 * in order.
 */
#include "tools/make/music/signal.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace orvane {

// For amplitudes, not power: 20 decibels are ten times as much.
double FromDecibels(double decibels) { return std::pow(10, decibels / 20); }
double Between(double from, double to, double share) { return from + (to - from) * share; }
double Eased(double from, double to, double share) {
  // Beyond the ends it stays at `from` or `to`, while Between goes on past them. A quarter of the
  // way gives 0.156, as the curve starts and ends level.
  const double part = std::clamp(share, 0.0, 1.0);
  return Between(from, to, part * part * (3 - 2 * part));
}

// --- Filters ---

Filter Filter::Of(double n0, double n1, double n2, double d0, double d1, double d2) {
  Filter filter;
  // Everything is divided by d0, so that the recursion needs no factor for its own result.
  filter.m_b0 = n0 / d0;
  filter.m_b1 = n1 / d0;
  filter.m_b2 = n2 / d0;
  filter.m_a1 = d1 / d0;
  filter.m_a2 = d2 / d0;
  return filter;
}

namespace {
struct Turn { // of a filter, for one sample
  double cosine, width;
  Turn(double hertz, double sharpness) {
    // The cap keeps the angle below half a turn, beyond which a filter would fold back.
    const double angle = 2 * kPi * std::min(hertz, 20000.0) / kRate;
    cosine = std::cos(angle);
    width = std::sin(angle) / (2 * sharpness);
  }
};
} // namespace

// Passes its middle frequency at full strength; more sharpness makes it narrower.
Filter Filter::Band(double hertz, double sharpness) {
  const Turn t(hertz, sharpness);
  return Of(t.width, 0, -t.width, 1 + t.width, -2 * t.cosine, 1 - t.width);
}

Filter Filter::Peak(double hertz, double sharpness, double decibels) {
  const Turn t(hertz, sharpness);
  // Divided by 40, not 20, because the gain works twice, above and below the fraction: 12 decibels
  // make it about 2, and the peak about 4.
  const double gain = std::pow(10, decibels / 40);
  return Of(1 + t.width * gain, -2 * t.cosine, 1 - t.width * gain, 1 + t.width / gain, -2 * t.cosine,
            1 - t.width / gain);
}

Filter Filter::High(double hertz) {
  const Turn t(hertz, 0.707);
  return Of((1 + t.cosine) / 2, -(1 + t.cosine), (1 + t.cosine) / 2, 1 + t.width, -2 * t.cosine, 1 - t.width);
}

Filter Filter::Low(double hertz, double sharpness) {
  const Turn t(hertz, sharpness);
  return Of((1 - t.cosine) / 2, 1 - t.cosine, (1 - t.cosine) / 2, 1 + t.width, -2 * t.cosine, 1 - t.width);
}

// The two steps of ITU-R BS.1770 at this rate.
Filter Filter::Head() { return Of(1.5308412, -2.6509800, 1.1690790, 1, -1.6636551, 0.7125954); }
Filter Filter::Deaf() { return Of(1, -2, 1, 1, -1.9891697, 0.9891991); }

double Filter::operator()(double sample) {
  const double result = m_b0 * sample + m_b1 * m_x1 + m_b2 * m_x2 - m_a1 * m_y1 - m_a2 * m_y2;
  // The older value has to move on before the newer one is overwritten.
  m_x2 = m_x1;
  m_x1 = sample;
  m_y2 = m_y1;
  m_y1 = result;
  return result;
}

// Takes over the coefficients but keeps its own past samples, so a filter can be retuned in the
// middle of a sound.
void Filter::Become(const Filter& other) {
  m_b0 = other.m_b0;
  m_b1 = other.m_b1;
  m_b2 = other.m_b2;
  m_a1 = other.m_a1;
  m_a2 = other.m_a2;
}

void Filter::Apply(Samples& samples) {
  for (double& sample : samples) sample = (*this)(sample);
}

Follower::Follower(double hertz) : m_speed(1 - std::exp(-2 * kPi * hertz / kRate)) {}

// --- Loudness ---

static Samples Heard(const Samples& samples) {
  Samples heard = samples;
  Filter::Head().Apply(heard);
  Filter::Deaf().Apply(heard);
  return heard;
}

// The floor keeps silence from asking for the logarithm of 0; it comes out near -120.7.
static double ToLufs(double power) { return -0.691 + 10 * std::log10(std::max(power, 1e-12)); }

static double MeanAbove(const std::vector<double>& powers, double gate) {
  double sum = 0, count = 0;
  for (const double power : powers)
    if (power > gate) {
      sum += power;
      count++;
    }
  return count > 0 ? sum / count : 1e-12;
}

// Blocks of 0.4 seconds start every 0.1, and the channels' powers are added within a block. A
// sound shorter than one block has none and counts as silence.
double Loudness(const std::vector<const Samples*>& channels) {
  const size_t block = CountOf(0.4), step = block / 4;
  std::vector<double> powers;
  for (const Samples* channel : channels) {
    const Samples heard = Heard(*channel);
    for (size_t start = 0, which = 0; start + block <= heard.size(); start += step, which++) {
      double power = 0;
      for (size_t i = start; i < start + block; i++) power += heard[i] * heard[i];
      if (powers.size() <= which) powers.push_back(0);
      powers[which] += power / static_cast<double>(block);
    }
  }
  // Two gates: blocks under -70 LUFS are dropped, then those more than 10 decibels below the mean
  // of the rest, so pauses do not make a piece seem quieter.
  const double silence = std::pow(10, (-70 + 0.691) / 10);
  return ToLufs(MeanAbove(powers, MeanAbove(powers, silence) * 0.1));
}

double LoudestMoment(const Samples& samples) {
  const Samples heard = Heard(samples);
  const size_t window = CountOf(0.2);
  double sum = 0, most = 0;
  for (size_t i = 0; i < heard.size(); i++) {
    sum += heard[i] * heard[i];
    // The sum slides along: what falls out of the window is taken off again. Until the window is
    // full it is still divided by its whole length.
    if (i >= window) sum -= heard[i - window] * heard[i - window];
    most = std::max(most, sum / static_cast<double>(window));
  }
  return ToLufs(most);
}

void SoftCeiling(Samples& samples, double knee, double top) {
  for (double& sample : samples) {
    const double size = std::abs(sample);
    // Between 0.6 and 0.82, a sample of 1 becomes about 0.81. The curve leaves the knee at the
    // slope it arrived with, so there is no corner.
    if (size > knee) sample = std::copysign(knee + (top - knee) * std::tanh((size - knee) / (top - knee)), sample);
  }
}

// --- Rooms ---

namespace {

// A ring in which the oldest sample sits where the next is written. Read it, overwrite it, then
// call Next.
class Delay {
public:
  explicit Delay(double samples) : m_held(std::max<size_t>(1, static_cast<size_t>(samples))) {}
  size_t Length() const { return m_held.size(); }
  double& Oldest() { return m_held[m_at]; }
  void Next() { m_at = (m_at + 1) % m_held.size(); }

private:
  Samples m_held;
  size_t m_at = 0;
};

// Eight echoes that feed one another, each turn duller. The left ear hears other ones than the right.
class Echoes {
public:
  explicit Echoes(const Room& room) : m_soft(kCount, Follower(room.dullness)) {
    for (const double length : {1031, 1327, 1523, 1747, 1973, 2203, 2411, 2687}) {
      m_lines.emplace_back(length * room.size);
      // Makes each line lose 60 decibels in room.seconds, whatever its length: one lasting a tenth
      // of that keeps about half per pass.
      m_gains.push_back(std::pow(10, -3 * static_cast<double>(m_lines.back().Length()) / kRate / room.seconds));
    }
    for (const double length : {113, 241, 337, 471}) m_blurs.emplace_back(length * room.size);
  }

  void Step(double sample, double& left, double& right) {
    std::array<double, kCount> heard{};
    double sum = 0;
    // All lines are read before any is written, because each gets a share of the sum.
    for (size_t i = 0; i < kCount; i++) sum += heard[i] = m_soft[i](m_lines[i].Oldest()) * m_gains[i];
    const double blurred = Blur(sample);
    for (size_t i = 0; i < kCount; i++) {
      // Taking a quarter of the sum from each of eight lines mixes them without changing their
      // energy, so the tail dies away only through the gains and the dulling.
      m_lines[i].Oldest() = blurred * (i % 2 ? -0.35 : 0.35) + heard[i] - sum * 0.25;
      m_lines[i].Next();
    }
    left += heard[0] + heard[2] - heard[4] + heard[6];
    right += heard[1] - heard[3] + heard[5] + heard[7];
  }

private:
  static constexpr size_t kCount = 8;

  double Blur(double sample) { // so that single echoes cannot be told apart
    for (Delay& line : m_blurs) {
      constexpr double kShare = 0.62;
      // An all-pass: it smears a sample in time but leaves the strength of each frequency alone.
      const double held = line.Oldest(), in = sample + held * kShare;
      sample = held - in * kShare;
      line.Oldest() = in;
      line.Next();
    }
    return sample;
  }

  std::vector<Delay> m_lines, m_blurs;
  std::vector<Follower> m_soft;
  std::vector<double> m_gains;
};

} // namespace

void AddRoom(const Samples& dry, const Room& room, Samples& left, Samples& right) {
  // The dry sound some time ago, with silence before its start and after its end; bigger rooms
  // wait longer.
  const auto earlier = [&](size_t at, double seconds) {
    const size_t wait = CountOf(seconds * room.size);
    return at >= wait && at - wait < dry.size() ? dry[at - wait] : 0;
  };
  static constexpr double kWalls[] = {0.007, 0.011, 0.017, 0.023, 0.031, 0.041}; // seconds to the nearest and back
  Echoes echoes(room);
  for (size_t i = 0; i < left.size(); i++) {
    echoes.Step(earlier(i, 0.012), left[i], right[i]);
    // The walls take turns, left first, and weaken from 0.22 to about 0.073 at the sixth.
    double strength = 0.22, wall = 0;
    for (const double seconds : kWalls) {
      (static_cast<int>(wall) % 2 ? right : left)[i] += earlier(i, seconds) * strength / (1 + wall * 0.4);
      wall++;
    }
  }
}

} // namespace orvane
