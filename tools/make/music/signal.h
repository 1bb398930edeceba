// What every sound is built of: chance, filters, loudness and rooms.
#pragma once
#include <cstddef>
#include <cstdint>
#include <random>
#include <vector>

namespace orvane {

constexpr double kRate = 44100, kPi = 3.14159265358979;
using Samples = std::vector<double>;
inline size_t CountOf(double seconds) { return seconds > 0 ? static_cast<size_t>(seconds * kRate) : 0; }

double FromDecibels(double decibels);
double Between(double from, double to, double share); // even
double Eased(double from, double to, double share);   // soft at both ends

class Luck { // random numbers, the same ones every time
public:
  explicit Luck(uint32_t seed) : m_source(seed) {}
  double In(double from, double to) { return from + (to - from) * (static_cast<double>(m_source()) / 4294967296.0); }
  double Noise() { return In(-1, 1); }
  double Near() { return (Noise() + Noise() + Noise()) * 0.58; } // about 0, seldom beyond 1

private:
  std::mt19937 m_source;
};

// The usual filters of the second order.
class Filter {
public:
  static Filter Band(double hertz, double sharpness);
  static Filter Peak(double hertz, double sharpness, double decibels);
  static Filter High(double hertz);                          // lets pass what is above
  static Filter Low(double hertz, double sharpness = 0.707); // and below
  static Filter Head();                                      // how a head and its ears weigh what they hear
  static Filter Deaf();                                      // to the deepest

  double operator()(double sample);
  void Become(const Filter& other); // without a click
  void Apply(Samples& samples);

private:
  static Filter Of(double n0, double n1, double n2, double d0, double d1, double d2);
  double m_b0 = 1, m_b1 = 0, m_b2 = 0, m_a1 = 0, m_a2 = 0;
  double m_x1 = 0, m_x2 = 0, m_y1 = 0, m_y2 = 0;
};

class Follower { // follows slowly
public:
  explicit Follower(double hertz);
  double operator()(double sample) { return m_value += m_speed * (sample - m_value); }

private:
  double m_speed, m_value = 0;
};

// Loudness in LUFS: of everything that is not silence, or of the loudest fifth of a second.
double Loudness(const std::vector<const Samples*>& channels);
double LoudestMoment(const Samples& samples);

// What a room adds to a sound.
struct Room {
  double seconds = 2;     // until it is silent
  double dullness = 4000; // hertz above which the walls swallow
  double size = 1;
};
void AddRoom(const Samples& dry, const Room& room, Samples& left, Samples& right);

// Rounds off what would be louder than `top`, from `knee` on.
void SoftCeiling(Samples& samples, double knee, double top);

} // namespace orvane
