/*
 * Keeps the time of one motion and finds the events between two looks. For a repeating motion the
 * time is not folded back, which lets Advance count whole passes and Moment work out the place
 * within one.
 */
#include "platform/animation/motion_track.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace orvane {

static const double kMostPasses = 100; // that one frame reports; only a broken recording is that short

bool MotionTrack::Repeats() const {
  return wrap == WrapMode::Loop || wrap == WrapMode::PingPong || (wrap == WrapMode::Default && motion->loops);
}

float MotionTrack::NormalizedTime() const {
  if (motion->length <= 0) return begun ? 1.f : 0.f;
  const double share = time / motion->length;
  return static_cast<float>(Repeats() ? share : std::min(share, 1.));
}

void MotionTrack::SetNormalizedTime(float share) {
  time = std::isfinite(share) ? std::max(0.f, share) * motion->length : 0;
  begun = time > 0;
}

float MotionTrack::Moment() const {
  const double length = motion->length;
  if (length <= 0) return 0;
  if (!Repeats()) return static_cast<float>(std::min(time, length));
  const double within = std::fmod(time, length);
  // With a length of 2, a time of 2.5 is 0.5 into the way back, so the moment is 1.5.
  const bool back = wrap == WrapMode::PingPong && std::fmod(time, 2 * length) >= length;
  return static_cast<float>(back ? length - within : within);
}

void MotionTrack::Advance(double seconds, std::vector<const Motion::Event*>& passed) {
  const double length = motion->length;
  // Before the first step stands -1, so that an event at 0 counts as passed.
  const double before = std::exchange(begun, true) ? time : -1;
  time = std::max(0., time + seconds);
  if (!Repeats()) time = std::min(time, length);
  if (motion->events.empty() || (time <= before)) return;

  const double lastPass = length > 0 && Repeats() ? std::floor(time / length) : 0;
  double pass = length > 0 && Repeats() ? std::floor(std::max(before, 0.) / length) : 0;
  // From 1.5 to 4.5 with a length of 2, passes 0 to 2 are tried; an event at 1 falls on 1, 3 and
  // 5, and only 3 counts.
  for (pass = std::max(pass, lastPass - kMostPasses); pass <= lastPass; pass++) {
    for (const Motion::Event& event : motion->events) {
      const double at = pass * length + event.time;
      if (at > before && at <= time) passed.push_back(&event);
    }
  }
}

} // namespace orvane
