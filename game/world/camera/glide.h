// A value on its way to another: the distance of the camera, the push of a blow.
#pragma once
#include "platform/ui/tween.h"

namespace orvane {

template <class T> struct Glide {
  bool running = false;

  void Start(T begin, T end, float length, Ease curve) { // a length of 0 arrives with the next step
    from = begin, to = end, seconds = length, passed = 0;
    ease = curve;
    running = true;
  }
  T Step(float elapsed) {
    passed += elapsed;
    running = passed < seconds;
    return running ? from + (to - from) * EaseValue(ease, passed / seconds) : to;
  }

private:
  T from{}, to{};
  float seconds = 0, passed = 0;
  Ease ease = Ease::Linear;
};

} // namespace orvane
