#include "tools/make/figures/person_rig.h"

#include "tools/make/figures/turns.h"

namespace orvane {

// --- Bones ---

static Skeleton MakeSkeleton() {
  const float shoulder = 0.185f, elbow = shoulder + kUpperArm, wrist = elbow + kForearm, high = 1.405f;
  const float cuff = elbow + kForearm * 0.75f;
  Skeleton bones = {
      {"Root_node", -1, {}},
      {"Bip001", kRoot, {0, 0.94f, 0}},
      {"Bip001 Spine", kPelvis, {0, 1.05f, 0}},
      {"Bip001 Spine1", kSpine, {0, 1.23f, 0}},
      {"Bip001 Neck", kChest, {0, 1.47f, -0.005f}},
      {"Bip001 Head", kNeck, {0, 1.545f, 0.005f}},
      {"Bip001 R UpperArm", kChest, {shoulder, high, 0}},
      {"Bip001 R Forearm", kRightUpperArm, {elbow, high, 0}},
      {"Bip001 R Hand", kRightForearm, {wrist, high, 0}},
      {"Bip001 L UpperArm", kChest, {-shoulder, high, 0}},
      {"Bip001 L Forearm", kLeftUpperArm, {-elbow, high, 0}},
      {"Bip001 L Hand", kLeftForearm, {-wrist, high, 0}},
      {"Bip001 R Thigh", kPelvis, {0.09f, 0.935f, 0}},
      {"Bip001 R Calf", kRightThigh, {0.09f, 0.935f - kThigh, 0}},
      {"Bip001 R Foot", kRightCalf, {0.09f, kAnkle, 0}},
      {"Bip001 L Thigh", kPelvis, {-0.09f, 0.935f, 0}},
      {"Bip001 L Calf", kLeftThigh, {-0.09f, 0.935f - kThigh, 0}},
      {"Bip001 L Foot", kLeftCalf, {-0.09f, kAnkle, 0}},
      {"R_sleeve", kRightForearm, {cuff, high, 0}},
      {"L_sleeve", kLeftForearm, {-cuff, high, 0}},
      {"Hair", kHead, {0, 1.70f, -0.11f}},
      {"Beard", kHead, {0, 1.565f, 0.09f}},
      {"Skirt_FR", kPelvis, {0.11f, 1.0f, 0.09f}},
      {"Skirt_FR_hem", kSkirtFrontRight, {0.15f, 0.56f, 0.13f}},
      {"Skirt_FL", kPelvis, {-0.11f, 1.0f, 0.09f}},
      {"Skirt_FL_hem", kSkirtFrontLeft, {-0.15f, 0.56f, 0.13f}},
      {"Skirt_BR", kPelvis, {0.11f, 1.0f, -0.09f}},
      {"Skirt_BR_hem", kSkirtBackRight, {0.15f, 0.56f, -0.13f}},
      {"Skirt_BL", kPelvis, {-0.11f, 1.0f, -0.09f}},
      {"Skirt_BL_hem", kSkirtBackLeft, {-0.15f, 0.56f, -0.13f}},
  };
  const auto carrier = [&](const char* name, int parent, Vector3 place, Vector3 turn = {}) {
    bones.push_back({name, parent, place, Quaternion::FromEuler(turn), false});
  };
  // What a hand holds lies along its z, with the grip at the node. On the back it hangs with the grip over a shoulder.
  carrier("R_hand_node", kRightHand, {wrist + 0.035f, high, 0});
  carrier("L_hand_node", kLeftHand, {-wrist - 0.035f, high, 0});
  carrier("B_md_node", kChest, {0.17f, 1.50f, -0.17f}, {62, -90, 0});
  carrier("B_md_node_Zq", kChest, {-0.17f, 1.50f, -0.17f}, {62, 90, 0});
  carrier("Wing_node", kChest, {0, 1.36f, -0.13f});
  carrier("Bone_Armor_001", kChest, {0, 1.30f, 0});
  carrier("Bind_bone", kSpine, {0, 1.12f, 0});
  return bones;
}

const Skeleton& PersonSkeleton() {
  static const Skeleton bones = MakeSkeleton();
  return bones;
}

// --- Poses ---

enum PersonChannel : size_t {
  kHips, // from their place at rest
  kPelvisTurn,
  kChestTurn,
  kHeadTurn, // degrees: leaning forward, turning right, leaning right; the chest against the pelvis
  kRightHandAt,
  kLeftHandAt, // from the shoulder, in lengths of the arm
  kRightFootAt,
  kLeftFootAt, // on the ground
  kRightFootTurn,
  kLeftFootTurn, // heel up, toes out
  kRightPoint,
  kLeftPoint, // where the thing in the hand points, the weaker the shorter
  kRightElbow,
  kLeftElbow,
  kRightKnee,
  kLeftKnee, // the side to bend to; none for the natural one
  kGrip      // the left hand holds what the right one has: how far along, and how firmly, from 0 to 1
};

const Channels& PersonChannels() {
  static const Channels channels = {
      {"hips", 0.03f, false, kHips},
      {"pelvis", 0.03f, false, kPelvisTurn, true},
      {"chest", 0.012f, false, kChestTurn, true},
      {"head", -0.01f, false, kHeadTurn, true},
      {"rhand", -0.012f, true, kLeftHandAt},
      {"lhand", -0.03f, true, kRightHandAt},
      {"rfoot", 0, false, kLeftFootAt},
      {"lfoot", 0, false, kRightFootAt},
      {"rsole", 0, false, kLeftFootTurn, true},
      {"lsole", 0, false, kRightFootTurn, true},
      {"rpoint", -0.03f, true, kLeftPoint},
      {"lpoint", -0.03f, true, kRightPoint},
      {"relbow", -0.01f, false, kLeftElbow},
      {"lelbow", -0.02f, false, kRightElbow},
      {"rknee", 0, false, kLeftKnee},
      {"lknee", 0, false, kRightKnee},
      {"grip", 0, false, kGrip, true},
  };
  return channels;
}

static Quaternion Lean(Vector3 degrees) { return Quaternion::FromEuler({degrees.x, degrees.y, -degrees.z}); }

static Vector3 Across(Vector3 v, Vector3 limb) { return v - limb * Dot(v, limb); }

// The side to bend to turns with the limb, and from there at most `most` degrees towards the wanted one; less where the
// limb points almost to that side, so that the joint cannot flip.
Vector3 PersonRig::Follow(Side& before, Vector3 limb, Vector3 wanted, float most) const {
  const Vector3 across = Across(wanted, limb);
  if (!before.known) return before = {across.Normalized(), limb, true}, before.side;
  const Vector3 carried = Across(TurnBetween(before.limb, limb) * before.side, limb).Normalized();
  const Vector3 other = Cross(limb, carried);
  const float sure = std::clamp(across.Length() / std::max(0.01f, wanted.Length()) / 0.35f, 0.f, 1.f);
  const float angle = across.Length() > 1e-4f ? std::atan2(Dot(across, other), Dot(across, carried)) : 0;
  const float turn = std::clamp(angle * sure * sure, -most * kDegree, most * kDegree);
  before = {(carried * std::cos(turn) + other * std::sin(turn)).Normalized(), limb, true};
  return before.side;
}

// A joint that would lie below `floor` is turned up about the line between the ends of its limb.
static Vector3 AboveFloor(Vector3 side, Vector3 limb, float middle, float reach, float floor) {
  if (middle + side.y * reach >= floor || reach < 0.01f) return side;
  const Vector3 up = Across({0, 1, 0}, limb).Normalized(), other = Cross(limb, up);
  if (up.y * reach < 0.01f) return side;
  const float high = std::min(1.f, (floor - middle) / (up.y * reach));
  return up * high + other * (std::copysign(std::sqrt(1 - high * high), Dot(side, other)));
}

// Where a limb of two bones bends: how far along, and how far to the side.
static Vector2 BendOf(float upper, float lower, float length) {
  const float along = std::clamp((upper * upper + length * length - lower * lower) / (2 * upper * length), -1.f, 1.f);
  return {upper * along, upper * std::sqrt(1 - along * along)};
}

// Where the left hand goes to hold a staff that lies in the right one.
static Vector3 SecondGrip(const Stance& stance, const Pose& pose, Vector3 way) {
  const float palm = 0.035f, firm = pose[kGrip].y;
  if (firm <= 0) return way;
  const Vector3 point = stance.turns[kRightHand] * Vector3{palm, 0, pose[kGrip].x} + stance.places[kRightHand];
  const Vector3 toPoint = point - stance.places[kLeftUpperArm];
  return Lerp(way, toPoint * (1 / (kUpperArm + kForearm)) - toPoint.Normalized() * 0.06f, firm);
}

void PersonRig::Arm(Stance& stance, const Pose& pose, bool right) {
  const int upper = right ? kRightUpperArm : kLeftUpperArm;
  const float sign = right ? 1.f : -1.f;
  const float lowest = 0.05f;
  stance.Attach(PersonSkeleton(), upper);
  const Vector3 shoulder = stance.places[upper];

  Vector3 way = pose[right ? kRightHandAt : kLeftHandAt];
  if (!right) way = SecondGrip(stance, pose, way);
  if (way.Length() < 1e-4f) way = {0, -1, 0};
  way = way.Normalized() * (std::clamp(way.Length(), 0.25f, 0.995f) * (kUpperArm + kForearm));
  way = LieDown(way, lowest - shoulder.y, stance.turns[kChest] * Vector3{sign, 0, 0});
  const Vector3 limb = way.Normalized();
  Vector3 pole = pose[right ? kRightElbow : kLeftElbow];
  if (pole.Length() < 0.01f) pole = stance.turns[kChest] * Vector3{sign * 0.45f, -0.75f, -0.5f};

  const Vector2 bend = BendOf(kUpperArm, kForearm, way.Length());
  Vector3 side = Follow(m_elbows[right], limb, pole, 9);
  side = AboveFloor(side, limb, shoulder.y + limb.y * bend.x, bend.y, lowest);
  const Vector3 elbow = shoulder + limb * bend.x + side * bend.y;
  stance.turns[upper] = Aim(elbow - shoulder, side, {sign, 0, 0}, {0, -1, 0});
  stance.turns[upper + 1] = Aim(shoulder + way - elbow, side, {sign, 0, 0}, {0, -1, 0});
  stance.places[upper + 1] = elbow;
  stance.places[upper + 2] = shoulder + way;
  stance.turns[upper + 2] = Hand(stance, upper + 1, pose[right ? kRightPoint : kLeftPoint], right);
}

// What the hand holds points along its z. The wrist turns no faster than a wrist can.
Quaternion PersonRig::Hand(const Stance& stance, int forearm, Vector3 point, bool right) {
  const Quaternion arm = stance.turns[forearm];
  const float strength = std::clamp(point.Length() * 1.4f, 0.f, 1.f), sign = right ? 1.f : -1.f;
  Quaternion wanted; // against the forearm
  if (strength > 0.02f) {
    const Vector3 way = Lerp(Vector3{0, 0, 1}, arm.Inverse() * point.Normalized(), strength);
    wanted = Aim(way, {sign, 0, 0}, {0, 0, 1}, {sign, 0, 0});
  }
  const float most = 6;
  if (m_handsKnown[right]) {
    const float angle = AngleBetween(m_hands[right], wanted);
    if (angle > most) wanted = Blend(m_hands[right], wanted, most / angle);
  }
  m_hands[right] = wanted;
  m_handsKnown[right] = true;

  const float blade = 0.9f; // stays above the ground
  const Vector3 lies = (arm * wanted) * Vector3{0, 0, blade};
  const float lowest = std::max(0.04f - stance.places[forearm + 1].y, -blade);
  return TurnBetween(lies, LieDown(lies, lowest, stance.turns[kChest] * Vector3{sign, 0, 0})) * arm * wanted;
}

// The foot turns about its ball when the heel rises, and about the heel when the toes do.
static Vector3 AnkleOver(Vector3 foot, Vector3 turn) {
  const float pivot = turn.x > 0 ? 0.15f : -0.05f;
  return foot + Quaternion::FromYaw(turn.y) * Vector3{0, 0, pivot} + Lean(turn) * Vector3{0, kAnkle, -pivot};
}

void PersonRig::Leg(Stance& stance, const Pose& pose, bool right) {
  const int thigh = right ? kRightThigh : kLeftThigh;
  const Vector3 turn = pose[right ? kRightFootTurn : kLeftFootTurn];
  stance.Attach(PersonSkeleton(), thigh);
  const Vector3 hip = stance.places[thigh];
  const Vector3 way = AnkleOver(pose[right ? kRightFootAt : kLeftFootAt], turn) - hip, limb = way.Normalized();
  const float length = std::min(way.Length(), (kThigh + kCalf) * 0.998f);

  Vector3 pole = pose[right ? kRightKnee : kLeftKnee];
  if (pole.Length() < 0.01f) pole = Quaternion::FromYaw(turn.y) * Vector3{right ? 0.12f : -0.12f, 0.15f, 1};
  const Vector2 bend = BendOf(kThigh, kCalf, length);
  Vector3 side = Follow(m_knees[right], limb, pole, 9);
  side = AboveFloor(side, limb, hip.y + limb.y * bend.x, bend.y, 0.07f);
  const Vector3 knee = hip + limb * bend.x + side * bend.y, ankle = hip + limb * length;
  stance.turns[thigh] = Aim(knee - hip, side, {0, -1, 0}, {0, 0, 1});
  stance.turns[thigh + 1] = Aim(ankle - knee, side, {0, -1, 0}, {0, 0, 1});
  stance.turns[thigh + 2] = Lean(turn);
  stance.places[thigh + 1] = knee;
  stance.places[thigh + 2] = ankle;
}

// A planted foot pulls the hips down rather than leave the ground.
static float SinkOfHips(const Stance& stance, const Pose& pose, bool right) {
  const Bone &pelvis = PersonSkeleton()[kPelvis], &thigh = PersonSkeleton()[right ? kRightThigh : kLeftThigh];
  const Vector3 foot = pose[right ? kRightFootAt : kLeftFootAt];
  const Vector3 ankle = AnkleOver(foot, pose[right ? kRightFootTurn : kLeftFootTurn]);
  const Vector3 hip = stance.places[kPelvis] + stance.turns[kPelvis] * (thigh.place - pelvis.place);
  const float away = std::hypot(ankle.x - hip.x, ankle.z - hip.z), leg = (kThigh + kCalf) * 0.99f;
  if (foot.y >= 0.05f || away >= leg * 0.95f) return 0;
  return std::max(0.f, hip.y - ankle.y - std::sqrt(leg * leg - away * away));
}

// Whoever lies down lies on the ground.
static void LieOnGround(Stance& stance) {
  const Vector3 skull = stance.places[kHead] + stance.turns[kHead] * Vector3{0, 0.13f, 0};
  const float lift =
      std::max({0.f, 0.115f - stance.places[kPelvis].y, 0.12f - stance.places[kChest].y, 0.13f - skull.y});
  for (int bone : {kPelvis, kSpine, kChest, kNeck, kHead}) stance.places[bone].y += lift;
}

Stance PersonRig::Solve(const Pose& pose) {
  const Skeleton& bones = PersonSkeleton();
  Stance stance(bones.size());
  stance.turns[kPelvis] = Lean(pose[kPelvisTurn]);
  stance.places[kPelvis] = bones[kPelvis].place + pose[kHips];
  for (bool right : {true, false}) stance.places[kPelvis].y -= SinkOfHips(stance, pose, right);

  const Quaternion half = Lean(pose[kChestTurn] * 0.5f);
  stance.turns[kSpine] = stance.turns[kPelvis] * half;
  stance.turns[kChest] = stance.turns[kSpine] * half;
  stance.turns[kHead] = Lean(pose[kHeadTurn]);
  stance.turns[kNeck] = Blend(stance.turns[kChest], stance.turns[kHead], 0.5f);
  for (int bone : {kSpine, kChest, kNeck, kHead}) stance.Attach(bones, bone);
  LieOnGround(stance);
  for (bool right : {true, false}) {
    Arm(stance, pose, right);
    Leg(stance, pose, right);
  }
  for (int bone = kRightSleeve; bone < kPersonMovingBones; bone++) {
    stance.turns[bone] = stance.turns[bones[bone].parent];
    stance.Attach(bones, bone);
  }
  return stance;
}

} // namespace orvane
