/*
 * Samples clips into motions with one track for each moving bone that has a parent. Bake runs
 * through time in small even steps and keeps the stance of every kStepsAFrame-th one through
 * AddFrame. For people, each step solves the rig and then moves the cloth on, so the steps must
 * come in order of time.
 */
#include "tools/make/figures/bake.h"

#include "tools/make/figures/cloth.h"
#include "tools/make/figures/person_rig.h"
#include "tools/make/figures/turns.h"

namespace orvane {

// Tracks are counted with the same test by which Bake creates them; if the two differed, turns
// would land on the wrong bones.
static void AddFrame(Motion& motion, const Skeleton& skeleton, const Stance& stance) {
  size_t track = 0;
  for (size_t bone = 0; bone < skeleton.size(); bone++) {
    if (!skeleton[bone].moves || skeleton[bone].parent < 0) continue;
    const size_t parent = static_cast<size_t>(skeleton[bone].parent);
    std::vector<Quaternion>& turns = motion.tracks[track].rotations;
    Quaternion turn = stance.turns[parent].Inverse() * stance.turns[bone];
    // A quaternion and its negative are the same turn. Taking the sign nearer to the previous key
    // keeps blending on the short way round.
    if (!turns.empty() && Dot(turns.back(), turn) < 0) turn = {-turn.x, -turn.y, -turn.z, -turn.w};
    turns.push_back(turn);
    if (skeleton[parent].parent < 0) motion.tracks[track].positions.push_back(stance.places[bone]);
    track++;
  }
}

Motion Bake(const Clip& clip, const Skeleton& skeleton, const StanceAt& stanceAt) {
  Motion motion{clip.name, clip.length, clip.loops, {}, clip.events};
  for (const Bone& bone : skeleton)
    if (bone.moves && bone.parent >= 0) motion.tracks.push_back({bone.name, {}, {}});

  const int frames = std::max(1, static_cast<int>(std::lround(clip.length * kFramesASecond)));
  const float step = clip.length / static_cast<float>(frames * kStepsAFrame);
  // Lets the cloth settle before anything is recorded: a loop runs three full rounds at negative
  // times, other clips hold their first moment.
  const int before = clip.loops ? 3 * frames * kStepsAFrame : 2 * kFramesASecond * kStepsAFrame;
  for (int i = -before; i < 0; i++) stanceAt(clip.loops ? static_cast<float>(i) * step : 0, step);
  for (int i = 0; i <= frames * kStepsAFrame; i++) {
    const Stance stance = stanceAt(static_cast<float>(i) * step, step);
    if (i % kStepsAFrame == 0) AddFrame(motion, skeleton, stance);
  }
  if (clip.loops) // without a seam
    for (Motion::Track& track : motion.tracks) {
      // Both keys show the same moment of the loop, but the cloth need not have come back exactly
      // to where it began.
      track.rotations.back() = track.rotations.front();
      if (!track.positions.empty()) track.positions.back() = track.positions.front();
    }
  return motion;
}

// Someone who stands still is touched by a breath of wind that comes and goes with the clip.
static Vector3 WindAt(const Clip& clip, float time) {
  if (clip.wind > 0) return {0, 0, -clip.wind};
  if (!clip.loops) return {};
  // Whole multiples of one round for each clip make the wind at the end equal to that at the
  // start.
  const float phase = time / clip.length * 360 * kDegree;
  return {0.35f * std::sin(phase), 0, -0.55f - 0.5f * std::sin(phase + 1) - 0.25f * std::sin(2 * phase)};
}

MotionSet BakePersonMotions(const std::vector<Clip>& clips) {
  MotionSet motions;
  for (const Clip& clip : clips) {
    // Made anew for each clip, so that no movement carries over from the one before.
    PersonRig rig;
    Cloth cloth;
    motions.push_back(Bake(clip, PersonSkeleton(), [&](float time, float step) {
      Stance stance = rig.Solve(clip.At(time, PersonChannels()));
      cloth.Step(stance, step, WindAt(clip, time));
      return stance;
    }));
  }
  return motions;
}

} // namespace orvane
