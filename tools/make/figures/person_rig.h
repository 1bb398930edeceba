// People: their bones, and how a pose bends them.
#pragma once
#include "tools/make/figures/clips.h"
#include "tools/make/figures/skeleton.h"

namespace orvane {

enum PersonBone {
  kRoot,
  kPelvis,
  kSpine,
  kChest,
  kNeck,
  kHead,
  kRightUpperArm,
  kRightForearm,
  kRightHand,
  kLeftUpperArm,
  kLeftForearm,
  kLeftHand,
  kRightThigh,
  kRightCalf,
  kRightFoot,
  kLeftThigh,
  kLeftCalf,
  kLeftFoot,
  kRightSleeve,
  kLeftSleeve,
  kHair,
  kBeard,
  kSkirtFrontRight,
  kSkirtFrontRightHem,
  kSkirtFrontLeft,
  kSkirtFrontLeftHem,
  kSkirtBackRight,
  kSkirtBackRightHem,
  kSkirtBackLeft,
  kSkirtBackLeftHem,
  kPersonMovingBones
};
const Skeleton& PersonSkeleton(); // after those above come the ones that carry weapons, wings and effects

inline constexpr float kUpperArm = 0.285f, kForearm = 0.26f, kThigh = 0.44f, kCalf = 0.42f, kAnkle = 0.075f;

const Channels& PersonChannels();

// Bends the body to the poses of one clip, step by step: joints keep the side that they bend to.
class PersonRig {
public:
  Stance Solve(const Pose& pose);

private:
  struct Side { // across a limb, carried along from the step before
    Vector3 side, limb;
    bool known = false;
  };
  Vector3 Follow(Side& before, Vector3 limb, Vector3 wanted, float most) const;
  void Arm(Stance& stance, const Pose& pose, bool right);
  void Leg(Stance& stance, const Pose& pose, bool right);
  Quaternion Hand(const Stance& stance, int forearm, Vector3 point, bool right);

  Side m_elbows[2], m_knees[2];
  Quaternion m_hands[2]; // against their forearms
  bool m_handsKnown[2] = {};
};

} // namespace orvane
