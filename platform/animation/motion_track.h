// One motion on its way: how far it is, and what happened since the last look.
#pragma once
#include "platform/animation/motion.h"

namespace orvane {

enum class WrapMode : int32_t {
  Default = 0,
  Once = 1,
  Loop = 2,
  PingPong = 4,
  ClampForever = 8
}; // default: as recorded

struct MotionTrack {
  std::shared_ptr<const Motion> motion;
  WrapMode wrap = WrapMode::Default;
  double time = 0;    // seconds of it since its start; grows on when it repeats
  bool begun = false; // the events at the very start are over

  bool Repeats() const;
  bool Ended() const { return !Repeats() && time >= motion->length; }
  float NormalizedTime() const; // above 1 from the second pass on
  void SetNormalizedTime(float share);
  float Moment() const; // the time within the recording

  // Goes on and adds each event that it passes, once a pass, also when a long frame jumps over it.
  void Advance(double seconds, std::vector<const Motion::Event*>& passed);
};

} // namespace orvane
