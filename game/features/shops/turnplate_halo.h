// The light that runs around the turnplate: faster and faster, for a while at full speed, then slower, until it enters
// the cell that was won.
#pragma once
#include "net/records/feature_limits.h"

#include <cstdint>

namespace orvane {

struct TurnplateHalo {
  enum Step { Stays, Moved, Arrived };

  int32_t cell = 0;
  bool isRunning = false;

  void Start(int32_t wonCell);
  Step Update(double seconds); // of a frame, in which it moves one cell at most

  static double Interval(double sinceStart); // between two steps

private:
  int32_t m_target = 0;
  double m_sinceStart = 0, m_sinceStep = 0;
};

} // namespace orvane
