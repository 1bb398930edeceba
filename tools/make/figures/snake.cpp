/*
 * Makes a snake as a chain of equal segments from tail to head: its bones, its stance at a moment
 * and its mesh. Segment i is bone i + 1 throughout, as bone 0 is the root. SolveSnake lays the
 * chain out from the tail by the pose's angles, then shifts it whole so that the neck stands where
 * the pose wants it. BuildSnake shapes the skin around the bones at rest and ties it to them by
 * the same numbers.
 */
#include "tools/make/figures/snake.h"

#include "tools/make/figures/turns.h"

namespace orvane {

static constexpr int kSegments = 14, kNeck = kSegments - 5; // from the neck on a snake can rise
static constexpr float kSegment = 0.11f, kThick = 0.05f;

static Skeleton MakeSkeleton() {
  Skeleton bones = {{"Root_node", -1, {}}};
  for (int i = 0; i < kSegments; i++) {
    const std::string name = i == 0 ? "Bip001" : i == kSegments - 1 ? "Bip001 Head" : "Body" + std::to_string(i);
    // The neck, segment 9, rests at z 0, so the tail begins at -0.99 and the head at 0.44.
    bones.push_back({name, i, {0, kThick, kSegment * static_cast<float>(i - kNeck)}});
  }
  bones.push_back({"Bind_bone", kNeck + 1, bones[kNeck + 1].place, {}, false});
  return bones;
}

const Skeleton& SnakeSkeleton() {
  static const Skeleton bones = MakeSkeleton();
  return bones;
}

enum SnakeChannel : size_t {
  kNeckAt, // where the neck leaves the ground
  kWave,   // degrees to the sides, waves along the body, waves that pass in one round of the clip
  kRise,   // degrees up: lower neck, upper neck, head
  kLook,   // degrees: roll of the body, turn of the neck, turn of the head
};

const Channels& SnakeChannels() {
  static const Channels channels = {{"neck", 0.f, false, kNeckAt},
                                    {"wave", 0.f, false, kWave, true},
                                    {"rise", 0.f, false, kRise, true},
                                    {"look", -0.03f, false, kLook, true}};
  return channels;
}

Stance SolveSnake(const Pose& pose, float cycle) {
  Stance stance(SnakeSkeleton().size());
  const Vector3 wave = pose[kWave], rise = pose[kRise], look = pose[kLook];
  Vector3 at;
  for (int i = 0; i < kSegments; i++) {
    // Counted in whole waves: with 2 waves along the body and 1 passing, segment 7 at cycle 0.25
    // is at 1 + 0.25, the full swing to one side. A whole number of passing waves makes the clip's
    // end meet its start.
    const float phase = wave.y * static_cast<float>(i) / kSegments + wave.z * cycle;
    const bool head = i == kSegments - 1, free = i > kNeck;
    // Segments up to 9 lie flat, 10 and 11 are the lower neck, 12 the upper neck and 13 the head.
    // The angles are not added up along the chain, so a head with rise 0 is level on a raised
    // neck.
    const float up = !free ? 0 : head ? rise.z : i <= kNeck + 2 ? rise.x : rise.y;
    const float yaw = wave.x * std::sin(phase * 360 * kDegree) *
                          (head   ? 0.2f
                           : free ? 0.6f
                                  : 1) +
                      (head   ? look.z
                       : free ? look.y
                              : 0);
    stance.turns[i + 1] = Quaternion::FromEuler({-up, yaw, look.x});
    // A bone stands where its segment begins, so the place is stored before the step to the next.
    stance.places[i + 1] = at;
    at += stance.turns[i + 1] * Vector3{0, 0, kSegment};
  }
  // Only now is it known where the neck came to lie. The shift leaves out the root and the bone
  // that only carries things, which keep their defaults.
  const Vector3 shift = pose[kNeckAt] + Vector3{0, kThick, 0} - stance.places[kNeck + 1];
  for (int i = 1; i <= kSegments; i++) stance.places[i] += shift;
  return stance;
}

Mesh BuildSnake(const Recipe& recipe, Detail detail) {
  Shape shape(detail);
  const uint32_t skin = recipe.Color("coat", 0x4f7f54), bands = recipe.Color("stripes", 0x2f4a38),
                 belly = recipe.Color("belly", 0xd9d3a8);
  const Skeleton& bones = SnakeSkeleton();
  std::vector<Ring> body;
  const int between = detail != Detail::Far ? 3 : 2, steps = (kSegments - 1) * between;
  for (int i = 0; i <= steps; i++) {
    const float along = static_cast<float>(i) / static_cast<float>(between), end = along / (kSegments - 1);
    // The last ring, at 13, would otherwise reach past the head's bone. Held at 12 it gets share 1
    // of bone 14, the head.
    const int bone = std::min(static_cast<int>(along), kSegments - 2);
    // The tail starts at 0.12 of the full thickness and reaches all of it after about 0.37 of the
    // length; from 0.8 on it narrows to 0.68 at the head.
    const float thick = kThick * std::min(1.f, 0.12f + end * 2.4f) * (end > 0.8f ? 1 - (end - 0.8f) * 1.6f : 1);
    Ring ring{{0, kThick, bones[1].place.z + along * kSegment}, {0, thick, 0}, {-thick, 0, 0}};
    // The share is how far the ring lies between two bones: at 4.33 it is held by bones 5 and 6, a
    // third by the latter.
    ring.hold = Hold::Between(bone + 1, bone + 2, (along - static_cast<float>(bone) - 0.5f) + 0.5f);
    // Whole division gives the segment, so one segment in three is banded however many rings it
    // has.
    ring.color = i / between % 3 == 2 ? bands : skin;
    body.push_back(ring);
  }
  shape.Tube(body, {skin, Surface::Skin}, 10);

  const int head = kSegments;
  const float z = bones[static_cast<size_t>(head)].place.z;
  const HoldAt hold = Held(kSegments);
  shape.NextPart();
  const auto slice = [&](float ahead, float wide, float high, float y = 0) {
    return Ring{{0, kThick + y, z + ahead}, {0, high, 0}, {-wide, 0, 0}};
  };
  shape.Tube({slice(-0.02f, 0.035f, 0.032f), slice(0.03f, 0.058f, 0.040f), slice(0.08f, 0.052f, 0.034f),
              slice(0.13f, 0.030f, 0.022f, -0.005f), slice(0.15f, 0.010f, 0.008f, -0.008f)},
             {skin, Surface::Skin}, 10, hold);
  for (float side : {1.f, -1.f})
    shape.Ball({0.040f * side, kThick + 0.018f, z + 0.075f}, {0.009f, 0.011f, 0.013f}, {0xe0b040, Surface::Plain, 0}, 6,
               hold);
  shape.Band({{0, kThick - 0.012f, z + 0.14f}, {0, kThick - 0.012f, z + 0.20f}}, {0.006f, 0.003f}, {1, 0, 0}, 0.002f,
             {0xb5443a, Surface::Skin, 0}, hold);
  // This needs the finished normals, so it follows the last piece. Corners facing more than about
  // 20 degrees below level take the belly's colour; the fourth byte, the outline's strength,
  // stays.
  shape.Change(0, [&](MeshVertex& corner) {
    if (corner.normal.y > -0.35f) return;
    corner.color[0] = static_cast<uint8_t>(belly >> 16), corner.color[1] = static_cast<uint8_t>(belly >> 8);
    corner.color[2] = static_cast<uint8_t>(belly);
  });

  Mesh mesh = shape.Take();
  // Corners name bones by their place in this list. The one left out is the last of the skeleton,
  // so the numbers of the others hold.
  for (const Bone& bone : bones)
    if (bone.moves) mesh.bones.push_back({bone.name, bone.place, {}});
  return mesh;
}

} // namespace orvane
