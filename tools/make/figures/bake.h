// Turns clips into recorded motions.
#pragma once
#include "tools/make/figures/clips.h"
#include "tools/make/figures/skeleton.h"

#include <functional>

namespace orvane {

inline constexpr int kFramesASecond = 30;
inline constexpr int kStepsAFrame = 4; // of what follows late

// The stance at a time of the clip, so many seconds after the one asked for before.
using StanceAt = std::function<Stance(float time, float step)>;

// A clip that loops is gone through often enough that its end fits its beginning.
Motion Bake(const Clip& clip, const Skeleton& skeleton, const StanceAt& stanceAt);

MotionSet BakePersonMotions(const std::vector<Clip>& clips);

} // namespace orvane
