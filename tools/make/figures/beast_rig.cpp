/*
 * Reads the skeleton of a four-legged animal, bends it to a pose and writes its gaits as clips. A
 * pose holds turns for the trunk and offsets for the paws; SolveBeast turns the trunk from the
 * hips outward, then finds the leg joints that bring the paws to their places. ReadGait fills such
 * poses from a few numbers, so gaits and written clips go through the same solver. The order of
 * bones and channels is shared with the enums and must stay in step with them.
 */
#include "tools/make/figures/beast_rig.h"

#include "tools/make/figures/turns.h"

namespace orvane {

// --- Bones ---

Skeleton ReadBeastSkeleton(const Recipe& recipe) {
  // Bones are found by their index, so they must be added in the order of BeastBone, parents
  // before children.
  Skeleton bones;
  const auto place = [&](std::string_view key) { return ToVector(recipe, recipe.Text(key)); };
  const auto bone = [&](const char* name, int parent, Vector3 at) { bones.push_back({name, parent, at}); };
  bone("Root_node", -1, {});
  bone("Bip001", kBeastRoot, place("hips"));
  bone("Bip001 Spine", kBeastHips, place("spine"));
  bone("Bip001 Spine1", kBeastSpine, place("chest"));
  bone("Bip001 Neck", kBeastChest, place("neck"));
  bone("Bip001 Head", kBeastNeck, place("head"));
  bone("Jaw", kBeastHead, place("head") + Vector3{0, -0.04f, 0.06f});
  bone("Tail1", kBeastHips, place("tail1"));
  bone("Tail2", kTail1, place("tail2"));
  bone("Tail3", kTail2, place("tail3"));

  struct Leg {
    std::array<const char*, 3> names, places;
    int parent;
    float side;
  };
  // The keys in the beast's row. Both sides read the same three places, and the left one turns x
  // round.
  static constexpr std::array<const char*, 3> fore = {"shoulder", "elbow", "wrist"}, hind = {"hip", "knee", "hock"};
  static constexpr Leg legs[] = {
      {{"Bip001 R UpperArm", "Bip001 R Forearm", "Bip001 R Hand"}, fore, kBeastChest, 1},
      {{"Bip001 L UpperArm", "Bip001 L Forearm", "Bip001 L Hand"}, fore, kBeastChest, -1},
      {{"Bip001 R Thigh", "Bip001 R Calf", "Bip001 R Foot"}, hind, kBeastHips, 1},
      {{"Bip001 L Thigh", "Bip001 L Calf", "Bip001 L Foot"}, hind, kBeastHips, -1},
  };
  for (const Leg& leg : legs)
    for (size_t i = 0; i < 3; i++) {
      Vector3 at = place(leg.places[i]);
      at.x *= leg.side;
      // The upper bone hangs on the trunk, the other two on the bone added just before.
      bone(leg.names[i], i == 0 ? leg.parent : static_cast<int>(bones.size()) - 1, at);
    }
  const Vector3 back = place("spine"), chest = place("chest");
  // These are marked as not moving and come after the 22 moving bones, so that they shift no index
  // used by the mesh.
  const auto carrier = [&](const char* name, int parent, Vector3 at) {
    bones.push_back({name, parent, at, {}, false});
  };
  carrier("Bind_bone", kBeastSpine, back);
  // Without a seat it stands 0.15 above the spine, midway between spine and chest.
  carrier("B_md_node", kBeastSpine, {0, recipe.Number("seat", back.y + 0.15f), (back.z + chest.z) / 2});
  return bones;
}

float PawOf(const Skeleton& skeleton, int leg) {
  return skeleton[kLegs + leg * 3 + 2].place.z + (leg < 2 ? 0.02f : 0.05f);
}

// --- Poses ---

enum BeastChannel : size_t {
  kBodyAt,
  kBodyTurn,
  kChestAgainstHips,
  kNeckTurn,
  kHeadTurn,
  kTailTurn,
  kJawTurn,
  kForeRight,
  kForeLeft,
  kHindRight,
  kHindLeft // paws, from where they stand at rest
};

const Channels& BeastChannels() {
  static const Channels channels = {
      {"body", 0.02f, false, kBodyAt},
      {"hips", 0.02f, false, kBodyTurn, true},
      {"chest", 0, false, kChestAgainstHips, true},
      {"neck", -0.01f, false, kNeckTurn, true},
      {"head", -0.02f, false, kHeadTurn, true},
      {"tail", -0.05f, false, kTailTurn, true},
      {"jaw", 0, false, kJawTurn, true},
      {"rfore", 0, false, kForeLeft},
      {"lfore", 0, false, kForeRight},
      {"rhind", 0, false, kHindLeft},
      {"lhind", 0, false, kHindRight},
  };
  return channels;
}

// The sign of z changes here, so turns from a pose must pass through this to roll the same way.
static Quaternion Lean(Vector3 degrees) { return Quaternion::FromEuler({degrees.x, degrees.y, -degrees.z}); }

// Bends a leg of two lengths so that its paw stands at its rest place plus the offset. Paws do not
// follow the body, so they stay on the ground when it sways. The parent must already be solved.
static void SolveLeg(Stance& stance, const Skeleton& bones, int leg, Vector3 offset, bool lies) {
  const int upper = kLegs + leg * 3, parent = bones[upper].parent;
  const bool fore = leg < 2;
  stance.Attach(bones, upper);
  const Vector3 paw{bones[upper].place.x, 0, PawOf(bones, leg)}, ankleOverPaw = bones[upper + 2].place - paw;

  // A lifted paw folds back. On an animal that lies on its side the feet lie with it.
  const float lying = lies ? std::clamp((0.75f - (stance.turns[kBeastHips] * Vector3{0, 1, 0}).y) / 0.5f, 0.f, 1.f) : 0;
  // With the hip at height 1, a lift of 0.1 folds a fore paw by 15 degrees and a hind one by 7.
  // Reaching 0.2 forward takes off 5 and 9.
  const float fold = std::min(offset.y / bones[upper].place.y, 0.5f) * (fore ? 150 : 70) - offset.z * (fore ? 25 : 45);
  // The foot takes its turn from the ground, not from the leg above. As a lying body tips over, it
  // takes the turn of the hips instead: half of it at 60 degrees, all of it from about 76.
  const Quaternion foot = Blend({}, stance.turns[kBeastHips], lying) * Lean({fold * (1 - lying), 0, 0});

  const float thigh = (bones[upper + 1].place - bones[upper].place).Length();
  const float calf = (bones[upper + 2].place - bones[upper + 1].place).Length();
  const Vector3 hip = stance.places[upper], way = paw + offset + foot * ankleOverPaw - hip, limb = way.Normalized();
  // Keeps the triangle of the two bones possible. A paw out of reach is left short of its place,
  // with the leg almost straight.
  const float length = std::clamp(way.Length(), std::abs(thigh - calf) + 0.02f, (thigh + calf) * 0.995f);
  // The way the middle joint points: back for the elbow, forward and down for the hind knee.
  const Vector3 pole = stance.turns[parent] * (fore ? Vector3{0, 0, -1} : Vector3{0, -1, 0.6f});
  const Vector3 side = (pole - limb * Dot(pole, limb)).Normalized();
  // The law of cosines gives how far along the line from hip to ankle the knee stands. With both
  // bones 0.5 and a length of 0.8 this is 0.4, and the knee stands 0.3 off the line.
  const float along = (thigh * thigh + length * length - calf * calf) / (2 * length);
  const Vector3 knee = hip + limb * along + side * std::sqrt(std::max(0.f, thigh * thigh - along * along));
  const Vector3 ankle = hip + limb * length, across = stance.turns[parent] * Vector3{1, 0, 0};
  stance.turns[upper] = Aim(knee - hip, across, bones[upper + 1].place - bones[upper].place, {1, 0, 0});
  stance.turns[upper + 1] = Aim(ankle - knee, across, bones[upper + 2].place - bones[upper + 1].place, {1, 0, 0});
  stance.turns[upper + 2] = foot;
  stance.places[upper + 1] = knee;
  stance.places[upper + 2] = ankle;
}

Stance SolveBeast(const Skeleton& bones, const Pose& pose) {
  Stance stance(bones.size());
  const Vector3 middle{0, bones[kBeastHips].place.y, 0}; // the body turns about the middle between its legs
  stance.turns[kBeastHips] = Lean(pose[kBodyTurn]);
  stance.places[kBeastHips] = middle + pose[kBodyAt] + stance.turns[kBeastHips] * (bones[kBeastHips].place - middle);

  // Turns are against the parent, so the calls must go from the hips outward.
  const auto turn = [&](int bone, Quaternion against) {
    stance.turns[bone] = stance.turns[bones[bone].parent] * against;
    stance.Attach(bones, bone);
  };
  // Spine and chest take half each, so the back bends in a curve and not at one joint.
  const Quaternion half = Lean(pose[kChestAgainstHips] * 0.5f);
  turn(kBeastSpine, half);
  turn(kBeastChest, half);
  turn(kBeastNeck, Lean(pose[kNeckTurn]));
  turn(kBeastHead, Lean(pose[kHeadTurn]));
  turn(kBeastJaw, Lean(pose[kJawTurn]));
  // The turns add up along the tail: 10 degrees give 10, 18 and 26 against the hips.
  turn(kTail1, Lean(pose[kTailTurn]));
  turn(kTail2, Lean(pose[kTailTurn] * 0.8f));
  turn(kTail3, Lean(pose[kTailTurn] * 0.8f));
  // Only a roll counts. An animal that rears is tipped as steeply but keeps its feet level.
  const bool lies = std::abs(pose[kBodyTurn].z) > 30;
  for (int leg = 0; leg < 4; leg++) SolveLeg(stance, bones, leg, pose[kForeRight + static_cast<size_t>(leg)], lies);
  return stance;
}

// --- Gaits ---

namespace {
struct Gait {
  std::array<float, 4> phases{}; // of the cycle, at which each leg comes down
  // `ground` is the share of the cycle a paw stays down and must lie between 0 and 1, as PawIn
  // divides by it and by the rest.
  float ground, stride, lift, bob, pitch;
  bool gallops;
};
} // namespace

static Vector3 PawIn(const Gait& gait, float phase) {
  // Brings a phase before zero into the cycle too: -0.25 becomes 0.75.
  phase -= std::floor(phase);
  // On the ground the paw goes back at an even speed, as the ground would under a walking animal.
  // A stride of 0.5 over 0.6 of a one-second cycle is 0.83 a second.
  if (phase < gait.ground) return {0, 0, gait.stride * (0.5f - phase / gait.ground)};
  const float u = (phase - gait.ground) / (1 - gait.ground), forward = u * u * (3 - 2 * u);
  // In the air it eases forward by the same stride, so both halves meet, and is lifted a little
  // more early than late.
  return {0, gait.lift * std::sin(u * 180 * kDegree) * (1.15f - 0.3f * u), gait.stride * (forward - 0.5f)};
}

static Pose PoseIn(const Gait& gait, float cycle) {
  // `times` must be whole, or the end of the cycle would not meet its beginning. `later` is in
  // radians.
  const auto wave = [&](float times, float later = 0) { return std::sin(cycle * times * 360 * kDegree + later); };
  Pose pose{};
  for (size_t leg = 0; leg < 4; leg++) pose[kForeRight + leg] = PawIn(gait, cycle - gait.phases[leg]);
  // A gallop rocks the body once in a cycle, with the neck turning against the pitch; other gaits
  // bob twice, once for each side's step.
  if (gait.gallops) {
    pose[kBodyAt].y = gait.bob * wave(1, -1.2f);
    pose[kBodyTurn].x = gait.pitch * wave(1, 0.4f);
    pose[kChestAgainstHips].x = -1.6f * gait.pitch * wave(1, 1.6f);
    pose[kNeckTurn] = {8 - 0.9f * gait.pitch * wave(1, 0.2f), -2 * wave(1), 0};
    pose[kHeadTurn].x = -8;
    pose[kTailTurn].x = -9 + 5 * wave(1, -0.6f);
  } else {
    pose[kBodyAt].y = gait.bob * wave(2);
    pose[kBodyTurn] = {gait.pitch * wave(1), 0, 2 * wave(1)};
    pose[kChestAgainstHips].y = 4 * wave(1);
    pose[kNeckTurn] = {4 + 3 * wave(2, 1), -2 * wave(1), 0};
    pose[kHeadTurn].x = -4 - 2 * wave(2);
    pose[kTailTurn] = {-4 + 3 * wave(2), 7 * wave(1, -0.8f), 0};
  }
  return pose;
}

Clip ReadGait(const Recipe& recipe) {
  Gait gait{{},
            recipe.Number("ground", 0.6f),
            recipe.Number("stride", 0.5f),
            recipe.Number("lift", 0.1f),
            recipe.Number("bob", 0.01f),
            recipe.Number("pitch", 1),
            recipe.Text("gallop") == "yes"};
  const Vector3 phases = ToVector(recipe, recipe.Text("phases")); // against the right fore leg
  // Right fore, left fore, right hind, left hind: "0,.5,.75" sets both fore paws down together and
  // the hind ones half and three quarters of a cycle later.
  gait.phases = {0, phases.x, phases.y, phases.z};

  Clip clip{.name = std::string(recipe.Word(1)), .length = recipe.Number("loop", 1), .loops = true};
  const int keys = 24;
  // No key stands at the full length, for a looping clip goes on from its last key to its first.
  for (int i = 0; i < keys; i++) {
    const float cycle = static_cast<float>(i) / keys;
    clip.keys.push_back({cycle * clip.length, PoseIn(gait, cycle)});
  }
  // PawIn puts a paw down at phase 0, which for a leg is its own phase in the cycle. Only the fore
  // legs call out.
  for (size_t leg : {0, 1})
    clip.events.push_back({gait.phases[leg] * clip.length, leg == 0 ? "RightFootOnGround" : "LeftFootOnGround", ""});
  return clip;
}

} // namespace orvane
