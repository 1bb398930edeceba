// Animals on four legs: their bones, and how a pose bends them.
#pragma once
#include "tools/make/figures/clips.h"
#include "tools/make/figures/skeleton.h"

namespace orvane {

enum BeastBone {
  kBeastRoot,
  kBeastHips,
  kBeastSpine,
  kBeastChest,
  kBeastNeck,
  kBeastHead,
  kBeastJaw,
  kTail1,
  kTail2,
  kTail3,
  kLegs, // from here on upper leg, lower leg and foot: front right, front left, hind right, hind left
  kBeastMovingBones = kLegs + 12
};

// The places of the bones stand in the beast's row.
Skeleton ReadBeastSkeleton(const Recipe& recipe);
float PawOf(const Skeleton& skeleton, int leg); // its z, where the foot ends on the ground

const Channels& BeastChannels();
Stance SolveBeast(const Skeleton& skeleton, const Pose& pose);

// A row like "gait move length=.9 phases=0,.5,.75 ..." written out as a clip.
Clip ReadGait(const Recipe& recipe);

} // namespace orvane
