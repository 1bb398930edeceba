/*
 * Moves sleeves, hair, beard and skirt after a body that has already been posed. Step reads the
 * places and turns of the body's bones from the Stance, lets springs and trailing tips follow them
 * with a delay, and writes the turns of the cloth bones back. Speeds come from how far a bone went
 * since the last call, so state is carried between calls. The first call has no such past: while
 * m_hangs is false, things start where they want to be. Later calls divide by seconds, which must
 * be above 0.
 */
#include "tools/make/figures/cloth.h"

#include "tools/make/figures/person_rig.h"
#include "tools/make/figures/turns.h"

namespace orvane {

static constexpr float kSleeve = 0.32f, kPanel = 0.42f; // how far they hang down
static constexpr float kFloor = 0.03f;                  // cloth lies on the ground

void Cloth::Spring::Step(float wanted, float pull, float damping, float seconds) {
  // A damped spring in degrees: pull is its frequency in radians a second, so 13 swings in about
  // half a second, and damping below 1 lets it overshoot. Speed is updated before angle, and its
  // limit keeps one step of 1/60 second within 25 degrees.
  speed += ((wanted - angle) * pull * pull - speed * 2 * damping * pull) * seconds;
  speed = std::clamp(speed, -1500.f, 1500.f);
  angle += speed * seconds;
}

void Cloth::Step(Stance& stance, float seconds, Vector3 wind) {
  m_time += seconds;
  for (bool right : {true, false}) StepSleeve(stance, right, seconds, wind);
  for (bool hair : {true, false}) StepStrand(stance, hair, seconds, wind);
  StepSkirt(stance, seconds, wind);
  m_hangs = true;
}

void Cloth::StepSleeve(Stance& stance, bool right, float seconds, Vector3 wind) {
  const int bone = right ? kRightSleeve : kLeftSleeve;
  const float sign = right ? 1.f : -1.f;
  stance.Attach(PersonSkeleton(), bone);
  const Quaternion arm = stance.turns[PersonSkeleton()[bone].parent];
  const Vector3 along = arm * Vector3{sign, 0, 0}, below = arm * Vector3{0, -1, 0}, beside = arm * Vector3{0, 0, 1};

  const Vector3 speed = m_hangs ? (stance.places[bone] - m_sleeveAt[right]) * (1 / seconds) : Vector3();
  m_sleeveAt[right] = stance.places[bone];
  // Gravity counts as 1, and moving through the air drags the sleeve back: a speed of 2 adds 0.44
  // against it. The next line limits the sum to a length of 1.
  Vector3 pull = Vector3{0, -1, 0} - (speed - wind) * 0.22f;
  pull = pull * (1 / std::max(1.f, pull.Length()));
  const float down = Dot(pull, below), aside = Dot(pull, beside), free = std::hypot(down, aside);
  // When the arm points along the pull, hardly anything is left across it and the angle around the
  // arm means nothing. It therefore fades out once free is under 0.625 and is 0 near the end.
  const float around = free > 0.01f ? std::atan2(aside, down) / kDegree * std::clamp(free * 1.6f, 0.f, 1.f) : 0;
  const float lengthwise = std::asin(std::clamp(Dot(pull, along), -1.f, 1.f)) / kDegree * 0.75f;
  const std::array<float, 2> wanted = {std::clamp(around, -115.f, 115.f), std::clamp(lengthwise, -55.f, 60.f)};

  std::array<Spring, 2>& swing = m_sleeves[right];
  for (size_t i = 0; i < 2; i++) {
    if (!m_hangs) swing[i].angle = wanted[i];
    swing[i].Step(wanted[i], i == 0 ? 13.f : 15.f, 0.45f, seconds);
  }
  const float a = swing[0].angle * kDegree, b = swing[1].angle * kDegree;
  const Vector3 hanging = below * std::cos(a) + beside * std::sin(a);
  const Vector3 way = (hanging * std::cos(b) + along * std::sin(b)) * kSleeve;
  stance.turns[bone] = Aim(LieDown(way, kFloor - stance.places[bone].y, beside),
                           along * std::cos(b) - hanging * std::sin(b), {0, -1, 0}, {sign, 0, 0});
}

void Cloth::StepStrand(Stance& stance, bool hair, float seconds, Vector3 wind) {
  const int bone = hair ? kHair : kBeard;
  const Vector3 rest = hair ? Vector3{0, -0.42f, -0.05f} : Vector3{0, -0.22f, 0.03f};
  const float stiffness = hair ? 0.012f : 0.05f, drag = hair ? 0.04f : 0.05f, most = (hair ? 105 : 55) * kDegree;
  stance.Attach(PersonSkeleton(), bone);
  const Quaternion head = stance.turns[kHead];
  const Vector3 root = stance.places[bone];

  Strand& strand = m_strands[hair];
  if (!m_hangs) strand.tip = strand.before = root + head * rest;
  // The speed is not stored but is the way the tip went in the last step, so every correction
  // below also acts on the next one. drag and stiffness are shares per step.
  const Vector3 speed = (strand.tip - strand.before) * (1 - drag);
  strand.before = strand.tip;
  strand.tip += speed + Vector3{0, -9.8f * seconds * seconds, 0} + wind * (drag * seconds) +
                (root + head * rest - strand.tip) * stiffness;
  if (hair) { // stays behind the back
    const Vector3 back = stance.turns[kChest] * Vector3{0, 0, -1};
    const float behind = Dot(strand.tip - stance.places[kChest], back);
    if (behind < 0.15f && strand.tip.y > stance.places[kChest].y - 0.3f) strand.tip += back * (0.15f - behind);
  }
  strand.tip.y = std::max(strand.tip.y, kFloor);

  const Vector3 straight = (head * rest).Normalized();
  Vector3 way = (strand.tip - root).Normalized();
  if (std::acos(std::clamp(Dot(straight, way), -1.f, 1.f)) > most) {
    // Beyond the limit, the tip is turned back to it in the plane it swung in. If it points almost
    // exactly against its rest, that plane is undefined, so hair goes backwards and a beard
    // forwards.
    Vector3 out = way - straight * Dot(way, straight);
    if (out.Length() < 0.05f) out = head * Vector3{0, 0, hair ? -1.f : 1.f};
    out = (out - straight * Dot(out, straight)).Normalized();
    way = straight * std::cos(most) + out * std::sin(most);
  }
  // Comes after the other corrections, so the strand keeps its length whatever they did.
  strand.tip = root + way * rest.Length();
  stance.turns[bone] = TurnBetween(straight, way) * head;
}

// --- The skirt ---

static constexpr std::array<int, 4> kPanelBones = {kSkirtFrontRight, kSkirtFrontLeft, kSkirtBackRight, kSkirtBackLeft};
// Same order as kPanelBones. Left and right stand next to each other, so index ^ 1 is the panel
// beside; the sign of z tells front from back.
static constexpr std::array<Vector3, 4> kPanelWays = {
    {{0.64f, 0, 0.77f}, {-0.64f, 0, 0.77f}, {0.64f, 0, -0.77f}, {-0.64f, 0, -0.77f}}};

static float SwingOf(Vector3 way, Vector3 out, Vector3 down) {
  return std::atan2(Dot(way, out), Dot(way, down)) / kDegree;
}

// It flies out while the hips turn.
void Cloth::TurnSkirt(Quaternion hips, float seconds) {
  const Vector3 ahead = hips * Vector3{0, 0, 1};
  const float yaw = std::atan2(ahead.x, ahead.z) / kDegree;
  // The remainder takes the short way round: from 179 to -179 degrees is 2, not -358. The skirt is
  // turned back by as much, so it lags behind the hips until its spring brings it round.
  const float turned = m_hangs ? std::remainder(yaw - m_hipsYaw, 360.f) : 0;
  m_hipsYaw = yaw;
  if ((hips * Vector3{0, 1, 0}).y > 0.5f) m_skirtYaw -= turned;
  m_skirtYawSpeed += (-m_skirtYaw * 140 - m_skirtYawSpeed * 11) * seconds;
  m_skirtYaw = std::clamp(m_skirtYaw + m_skirtYawSpeed * seconds, -35.f, 35.f);
}

// How far a limb is raised towards a side; one that points between two sides is raised towards both.
static float RaisedTo(Vector3 limb, Vector3 out, Vector3 down) {
  const Vector3 flat = limb - down * Dot(limb, down);
  const float raised = std::atan2(flat.Length(), Dot(limb, down)) / kDegree;
  // The factor lets a leg straight ahead count in full for both front panels: 0.77 * 1.9 is above
  // 1.
  return raised * std::clamp(Dot(flat.Normalized(), out) * 1.9f, -1.f, 1.f);
}

// How far the legs below push a panel out, at the hips and at the knee.
static std::array<float, 2> PushOfLegs(const Stance& stance, size_t panel, Vector3 out, Vector3 down, float upright) {
  const bool right = kPanelWays[panel].x > 0;
  const int near = right ? kRightThigh : kLeftThigh, far = right ? kLeftThigh : kRightThigh;
  const auto swing = [&](int bone) { return RaisedTo(stance.places[bone + 1] - stance.places[bone], out, down); };
  const float lying = 1 - upright;
  const float thigh =
      std::max({swing(near) * 1.08f + 7 * upright - 20 * lying, swing(far) * 0.75f - 12 * lying, -22.f});
  const float calf = std::max(swing(near + 1), swing(far + 1) * 0.5f) - 16 * lying;
  return {std::min(thigh, 104.f), std::clamp(calf, -30.f, kPanelWays[panel].z < 0 ? 40.f : 75.f)};
}

void Cloth::StepSkirt(Stance& stance, float seconds, Vector3 wind) {
  const Quaternion hips = stance.turns[kPelvis];
  const Vector3 speed = (m_hangs ? (stance.places[kPelvis] - m_hipsAt) * (1 / seconds) : Vector3()) - wind;
  m_hipsAt = stance.places[kPelvis];
  TurnSkirt(hips, seconds);

  const Vector3 up = hips * Vector3{0, 1, 0};
  const float upright = std::clamp((std::clamp(up.y, 0.f, 1.f) - 0.2f) * 1.6f, 0.f, 1.f);
  const float spin = std::min(22.f, std::abs(m_skirtYawSpeed) * 0.12f), flare = upright * 26 - 19;
  std::array<std::array<float, 2>, 4> push, wanted;
  // Finished for all four panels before any of them moves, because each also needs the push on its
  // neighbour.
  for (size_t i = 0; i < 4; i++) {
    const Vector3 out = hips * kPanelWays[i];
    push[i] = PushOfLegs(stance, i, out, -up, upright);
    const float hang = SwingOf({0, -1, 0}, out, -up) * upright;
    const float blown = std::clamp(-Dot(speed, out) * 7 * upright, -15.f, 45.f);
    const bool flutters = wind.Length() > 1.29f && kPanelWays[i].z < 0;
    wanted[i] = {flare + hang * 0.8f + blown * 0.6f + spin * 0.6f,
                 flare - 2 + hang + blown + spin + (flutters ? 7 * std::sin(m_time * 17 + static_cast<float>(i)) : 0)};
  }
  for (size_t i = 0; i < 4; i++)
    for (size_t k = 0; k < 2; k++) { // a panel drags the one beside it along, and lies on the legs
      const float least = std::max(push[i][k], push[i ^ 1][k] * 0.6f);
      const float aim = std::max(wanted[i][k], least);
      Spring& swing = m_panels[i].swing[k];
      if (!m_hangs) swing = {aim, 0};
      swing.Step(aim, k == 0 ? 15.f : 11.f, 0.42f, seconds);
      const float most = std::max(least + 6, 58.f); // however quickly a leg kicks it up
      if (swing.angle > most) swing = {most, std::min(swing.speed, 0.f)};
      if (swing.angle >= least) continue;
      // A panel inside the leg is moved out by half the gap, at most 12 degrees a step: 10 gives
      // 5, and 40 gives 12. Its inward speed is dropped so that it does not sink back in.
      swing.angle += std::min((least - swing.angle) * 0.5f, 12.f);
      swing.speed = std::max(swing.speed, 0.f);
    }
  for (int i = 0; i < 4; i++) HangPanel(stance, i);
}

// The panel lies over a raised leg: where that turns it to, and from 0 to 1 how firmly.
static std::pair<float, float> HeldByLeg(const Stance& stance, Vector3 panelWay) {
  std::pair<float, float> held;
  for (int thigh : {kRightThigh, kLeftThigh}) {
    const Vector3 leg = stance.turns[kPelvis].Inverse() * (stance.places[thigh + 1] - stance.places[thigh]);
    const float raised = std::atan2(std::hypot(leg.x, leg.z), -leg.y) / kDegree;
    const float aside =
        std::remainder((std::atan2(leg.x, leg.z) - std::atan2(panelWay.x, panelWay.z)) / kDegree, 360.f);
    // Starts at 25 degrees and is full at 70. A thigh straight ahead turns the front right panel
    // by about -40 degrees, over the leg; of two legs the firmer one wins.
    const float firm = std::clamp((raised - 25) / 45, 0.f, 1.f);
    if (std::abs(aside) < 65 && firm > held.second) held = {aside, firm};
  }
  return held;
}

void Cloth::HangPanel(Stance& stance, int panel) const {
  const Skeleton& bones = PersonSkeleton();
  const size_t index = static_cast<size_t>(panel);
  const int bone = kPanelBones[index], hem = bone + 1;
  const Quaternion hips = stance.turns[kPelvis];
  const Vector3 down = hips * Vector3{0, -1, 0};
  const auto [aside, held] = HeldByLeg(stance, kPanelWays[index]);
  const auto way = [&, aside = aside, held = held](size_t part, float free) {
    const float yaw = free + (aside - free) * held;
    const float angle = m_panels[index].swing[part].angle * kDegree;
    return hips * Quaternion::FromYaw(yaw) * kPanelWays[index] * std::sin(angle) + down * std::cos(angle);
  };
  const auto hang = [&](int part, Vector3 rest, Vector3 wanted) {
    stance.Attach(bones, part);
    const Vector3 fall = wanted.Normalized() * rest.Length();
    const Vector3 lying = LieDown(fall, kFloor - stance.places[part].y, hips * kPanelWays[index]);
    stance.turns[part] = TurnBetween(hips * rest, lying) * hips;
  };
  // The upper part goes first, since the hem is attached to it. It takes half of the skirt's lag
  // and the hem all of it, which twists the cloth downwards.
  hang(bone, bones[hem].place - bones[bone].place, way(0, m_skirtYaw * 0.5f));
  hang(hem, {kPanelWays[index].x * 0.05f, -kPanel, kPanelWays[index].z * 0.05f}, way(1, m_skirtYaw));
}

} // namespace orvane
