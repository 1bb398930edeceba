// The clocks that the game reads: scaled game time, real time, and the millisecond clock of all time-outs. They move
// once a frame (the millisecond clock always), or only by hand when a test steps them.
#pragma once
#include <cstdint>

namespace orvane {

struct LocalDate {
  int32_t year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  int32_t dayOfWeek = 0; // 0 is Sunday
};

class Clock {
public:
  static Clock& GetInstance();
  Clock();

  float Time() const { return static_cast<float>(m_time); }         // game seconds, slowed or stopped by the scale
  float Delta() const { return m_delta; }                           // game seconds of the last frame
  float RealTime() const { return static_cast<float>(m_realTime); } // seconds since the start
  float RealDelta() const { return m_realDelta; }
  double ExactTime() const { return m_time; }
  double ExactRealTime() const { return m_realTime; }
  int64_t Frame() const { return m_frame; }

  float TimeScale() const { return m_timeScale; }
  void SetTimeScale(float scale) { m_timeScale = scale > 0 ? scale : 0; }

  // Game seconds between two fixed steps.
  static constexpr float kFixedStep = 0.02f;
  float FixedStep() const { return m_fixedStep; }
  void SetFixedStep(float seconds) { m_fixedStep = seconds > 0.001f ? seconds : 0.001f; }

  // Local wall-clock time in milliseconds since the start of year 1: read from the wall clock once, then monotonic.
  int64_t Milliseconds() const;
  LocalDate Date() const { return DateOf(Milliseconds()); }
  static LocalDate DateOf(int64_t milliseconds);

  void StartFrame();               // takes the real time that passed since the last call
  void StartFrame(double elapsed); // a frame of that many seconds
  void EndFrame() { m_frame++; }

  // From now on the clock moves only by StartFrame(elapsed) and Advance.
  void SetManual(int64_t milliseconds = 63900000000000);
  void Advance(int64_t milliseconds) { m_manualMilliseconds += milliseconds; }

private:
  double m_time = 0, m_realTime = 0;
  float m_delta = 0, m_realDelta = 0, m_timeScale = 1, m_fixedStep = kFixedStep;
  int64_t m_frame = 0;
  int64_t m_wallAtStart = 0;      // milliseconds since year 1
  int64_t m_monotonicAtStart = 0; // nanoseconds
  int64_t m_lastFrameAt = 0;      // nanoseconds
  bool m_manual = false;
  double m_manualRest = 0; // the part of a millisecond that stepped frames left over
  int64_t m_manualMilliseconds = 0;
};

} // namespace orvane
