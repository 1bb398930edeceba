/*
 * Builds the mesh of a person with spread arms from the measures, colours and clothes of a look.
 * The builder adds tubes, bands and balls to one shape, and each comes with a function that picks
 * bones and weights from a corner's place. Clothes are thus bound by their heights and distances
 * in this pose, so moving a part or a bone can call for new limits in those functions. Layers are
 * kept apart by small differences in size or depth. The head goes into the same shape before the
 * mesh is taken out and gets its bones.
 */
#include "tools/make/figures/person_body.h"

#include "tools/make/figures/curve.h"
#include "tools/make/figures/person_rig.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr uint32_t kLeather = 0x4b3f36, kLinen = 0xf3ebda;
static constexpr uint8_t kNoLine = 0;

static uint32_t Darker(uint32_t color) {
  // Works on one byte in its place. The two upper ones keep 11/20 and the lowest 12/20, so a grey
  // of 200 becomes 110, 110, 120, slightly blue. Shares below 20 cannot spill into the next byte.
  const auto part = [&](int shift, uint32_t share) { return ((color >> shift & 255) * share / 20) << shift; };
  return part(16, 11) | part(8, 11) | part(0, 12);
}

// --- Which bones hold the clothes ---

static Hold HoldTorso(Vector3 at) {
  // Each bend lies inside its range, and the share passes 0 or 1 before the next range begins, so
  // neighbours meet on the same bone. At 1.03 pelvis and spine hold half each; at 1.12 both
  // formulas mean the spine alone.
  if (at.y < 1.12f) return Hold::Between(kPelvis, kSpine, (at.y - 0.96f) / 0.14f);
  if (at.y < 1.38f) return Hold::Between(kSpine, kChest, (at.y - 1.13f) / 0.14f);
  return Hold::Between(kChest, kNeck, (at.y - 1.44f) / 0.05f);
}

// By the angle between two of the four panels, and by the height from the hips over the panels to their hems.
static Hold HoldSkirt(Vector3 at) {
  static constexpr std::array<int, 4> panels = {kSkirtFrontRight, kSkirtFrontLeft, kSkirtBackRight, kSkirtBackLeft};
  // The middles of the panels in radians, in the order of the bones above. 0 is straight ahead and
  // positive is towards the right, so 0.7 is about 40 degrees and 2.44 about 140.
  static constexpr std::array<float, 4> angles = {0.7f, -0.7f, 2.44f, -2.44f};
  std::array<std::pair<float, int>, 4> near;
  for (size_t i = 0; i < 4; i++) {
    // A panel reaches about 97 degrees to either side of its middle, and squaring favours the
    // nearer one. Straight ahead, both front panels get 0.78 and both back ones 0, so the front
    // ones share evenly.
    const float share = std::max(0.f, std::cos(std::atan2(at.x, at.z) - angles[i]) + 0.12f);
    near[i] = {share * share, panels[i]};
  }
  // Only the two strongest panels are needed, in order. Pairs compare by share first, and equal
  // shares are settled by the number of the bone.
  std::ranges::partial_sort(near, near.begin() + 2, std::greater());
  const auto [first, second] = std::pair(near[0].second, near[1].second);
  // The sum cannot be 0, because the nearest panel's middle is at most about 0.87 radians away,
  // well within its reach.
  const float share = near[1].first / (near[0].first + near[1].first);
  // The first goes from 0 at height 1.03 to 1 at 0.87, handing the cloth from the hips to the
  // panels; the second goes from 0 at 0.64 to 1 at 0.48, handing it to their lower bones.
  const float hanging = std::clamp((1.03f - at.y) / 0.16f, 0.f, 1.f),
              low = std::clamp((0.64f - at.y) / 0.16f, 0.f, 1.f);
  // At 0.8 the panels already hold everything and their lower bones nothing yet, so both results
  // agree there. The split is needed because two panels with two bones each fill all four places
  // and leave none for the pelvis.
  if (at.y > 0.8f) return {{kPelvis, first, second}, {1 - hanging, hanging * (1 - share), hanging * share}};
  // The lower bone of a panel has to follow its upper one directly in the skeleton.
  return {{first, second, first + 1, second + 1},
          {(1 - share) * (1 - low), share * (1 - low), (1 - share) * low, share * low}};
}

static HoldAt HoldLeg(int thigh) {
  // Shin and foot must follow the thigh in the skeleton, as thigh + 1 and thigh + 2. The hip bends
  // around 0.92, the knee around 0.50 and the ankle between 0.10 and 0.05; between these a single
  // bone holds the leg.
  return [thigh](Vector3 at) {
    if (at.y > 0.85f) return Hold::Between(thigh, kPelvis, (at.y - 0.86f) / 0.12f);
    if (at.y > 0.28f) return Hold::Between(thigh + 1, thigh, (at.y - 0.44f) / 0.12f);
    return Hold::Between(thigh + 1, thigh + 2, (0.10f - at.y) / 0.05f);
  };
}

// What hangs far below the forearm follows the sleeve's own bone.
static HoldAt HoldArm(bool right) {
  return [right](Vector3 at) {
    const int upper = right ? kRightUpperArm : kLeftUpperArm;
    const Vector3 shoulder = PersonSkeleton()[upper].place;
    // Measured outwards from the shoulder and downwards from it, so that the same limits serve
    // both arms.
    const float along = std::abs(at.x) - std::abs(shoulder.x), below = shoulder.y - at.y;
    // The elbow bends over a length of 0.10, with half the weight on each bone exactly at the end
    // of the upper arm.
    const float lower = std::clamp((along - kUpperArm + 0.05f) / 0.10f, 0.f, 1.f);
    // Two shares are multiplied, so the sleeve's bone comes in gradually both along the arm and
    // downwards. It has no hold before 0.8 of the upper arm or less than 0.05 below the shoulder's
    // height.
    const float hanging = along < kUpperArm * 0.8f ? 0
                                                   : std::clamp((below - 0.05f) / 0.13f, 0.f, 1.f) *
                                                         std::clamp((along - kUpperArm * 0.8f) / 0.16f, 0.f, 1.f);
    // Corners on the body's side of the shoulder are held partly by the chest, up to half from
    // 0.0625 inwards. There the forearm and the sleeve have no weight, which is why the four
    // weights still add up to 1.
    const float chest = std::clamp(-along * 8, 0.f, 0.5f);
    return Hold{{upper, upper + 1, right ? kRightSleeve : kLeftSleeve, kChest},
                {(1 - lower) * (1 - hanging) * (1 - chest), lower * (1 - hanging), hanging, chest}};
  };
}

// --- The body, from the neck down ---

namespace {

// Good for one mesh, since Build takes the result out of the shape at its end.
class PersonBuilder {
public:
  PersonBuilder(const PersonLook& look, Detail detail) : m_look(look), m_shape(detail) {}
  Mesh Build();

private:
  void Torso();
  void Collar();
  void Shirt();
  void Sash();
  void Skirt();
  void Leg(bool right);
  void Arm(bool right);
  void WideSleeve(bool right);
  void Hand(bool right);
  void Extra();
  void Scales(Paint plate);
  void Pendant();

  Ring Waist(float y, float wide, float deep, float z = 0) const;
  // The height of the hem above the ground. Without a skirt, 9 lies above everything, so that no
  // part of the legs counts as hidden in Leg.
  float Hem() const {
    return m_look.skirt == "long" ? 0.10f : m_look.skirt == "knee" ? 0.42f : m_look.skirt == "short" ? 0.62f : 9;
  }

  // A reference, so the look has to outlive the builder; BuildPerson uses both within a single
  // expression.
  const PersonLook& m_look;
  Shape m_shape;
};

} // namespace

Ring PersonBuilder::Waist(float y, float wide, float deep, float z) const {
  Ring ring = Flat(y, wide, deep, z);
  // Rings around the trunk come through here, so that shirt, belt and armour share one outline.
  ring.bulge = 0.9f;
  return ring;
}

void PersonBuilder::Torso() {
  // Half the belly's effect goes to the width of the waist: a belly of 1.4 makes it 1.2 times as
  // wide but 1.4 times as deep. The terms with b - 1 push the rings forward and vanish for a belly
  // of 1.
  const float w = m_look.wide, b = m_look.belly, half = b * 0.5f + 0.5f;
  m_shape.NextPart();
  std::vector<Ring> torso = {Waist(0.84f, 0.10f * w, 0.09f * b),
                             Waist(0.90f, 0.145f * w, 0.115f * b),
                             Waist(0.97f, 0.145f * w, 0.115f * b, 0.08f * (b - 1)),
                             Waist(1.06f, 0.128f * w * half, 0.102f * b, 0.012f + 0.09f * (b - 1)),
                             Waist(1.18f, 0.145f * w, 0.108f * b, 0.01f),
                             Waist(1.30f, 0.172f * w, 0.115f),
                             Waist(1.38f, 0.178f * w, 0.105f, -0.005f),
                             Waist(1.435f, 0.13f * w, 0.085f, -0.01f),
                             Waist(1.475f, 0.065f, 0.062f, -0.005f)};
  if (m_shape.IsClose()) { // the shoulders slope down from the neck
    // Replaces the two top rings by their index and adds a higher one, so these numbers depend on
    // the list above having nine rings.
    torso[7] = Waist(1.432f, 0.172f * w, 0.088f, -0.01f);
    torso[8] = Waist(1.462f, 0.118f * w, 0.074f, -0.01f);
    torso.push_back(Waist(1.495f, 0.062f, 0.060f, -0.005f));
  }
  m_shape.Tube(torso, {m_look.robe}, 16, HoldTorso);
  m_shape.Tube({Waist(1.43f, 0.052f, 0.052f), Waist(1.56f, 0.047f, 0.05f, 0.01f)}, {m_look.skin, Surface::Skin}, 10,
               HoldTorso);
  m_shape.NextPart();
  // The belt is a little wider and deeper than the torso's ring at 1.06, or the robe would show
  // through it.
  m_shape.Tube(
      {Waist(1.015f, 0.148f * w * half, 0.122f * b, 0.012f), Waist(1.075f, 0.142f * w * half, 0.117f * b, 0.014f)},
      {m_look.belt}, 16, HoldTorso);
}

// Two bands, the left one over the right one.
void PersonBuilder::Collar() {
  // The shirt is drawn also under armour, where it becomes a scarf, so it comes before the return;
  // the robe's bands would be hidden there.
  if (m_shape.IsClose()) Shirt();
  if (m_shape.IsClose() && m_look.extra == "armour") return;
  const float b = m_look.belly, front = 0.006f;
  const std::vector<float> widths = {0.020f, 0.024f, 0.026f, 0.026f, 0.025f, 0.022f};
  // Only this band is moved forward by 0.006, which keeps it in front where it crosses the middle.
  // Its lower points follow the belly, so it stays on the robe of a stout person.
  m_shape.Band({{0.07f, 1.475f, -0.045f + front},
                {0.085f, 1.465f, 0.02f + front},
                {0.062f, 1.40f, 0.098f + front},
                {0.02f, 1.28f, 0.122f + front},
                {-0.035f, 1.16f, 0.060f * b + 0.07f + front},
                {-0.075f, 1.07f, 0.105f * b + 0.012f + front}},
               widths, {1, 0.25f, 0}, 0.010f, {m_look.trim}, HoldTorso, 6);
  m_shape.Band(
      {{-0.07f, 1.475f, -0.045f}, {-0.085f, 1.465f, 0.02f}, {-0.062f, 1.40f, 0.098f}, {-0.030f, 1.30f, 0.116f}}, widths,
      {1, -0.25f, 0}, 0.010f, {m_look.trim}, HoldTorso, 6);
}

// Its collar shows inside that of the robe; under armour a scarf keeps the neck.
void PersonBuilder::Shirt() {
  const bool scarf = m_look.extra == "armour";
  m_shape.NextPart();
  // Each band is mirrored in x and in the direction of its width. The scarf ends higher and is
  // thicker than the shirt's collar.
  for (const float side : {1.f, -1.f})
    m_shape.Band({{0.046f * side, 1.520f, -0.045f},
                  {0.060f * side, 1.508f, 0.02f},
                  {0.038f * side, 1.438f, 0.086f},
                  {0.002f * side, scarf ? 1.39f : 1.340f, 0.113f}},
                 {0.020f, 0.022f, 0.020f, 0.016f}, {1, 0.25f * side, 0}, scarf ? 0.016f : 0.009f,
                 {scarf ? m_look.belt : kLinen}, HoldTorso, 6);
  // Collar adds its bands without beginning a part, so the next one begins here.
  m_shape.NextPart();
}

void PersonBuilder::Sash() {
  const float b = m_look.belly;
  // The depth follows the belly near the belt, and the last point has a fixed one further down.
  // The skirt's holds let the ends swing with the panels instead of staying with the torso.
  m_shape.Band({{-0.03f, 1.05f, 0.135f * b + 0.01f}, {-0.035f, 0.90f, 0.165f * b}, {-0.04f, 0.72f, 0.20f}},
               {0.022f, 0.026f, 0.032f}, {1, 0, 0}, 0.008f, {m_look.belt}, HoldSkirt);
  m_shape.Band({{0.01f, 1.05f, 0.135f * b + 0.01f}, {0.015f, 0.92f, 0.163f * b}, {0.02f, 0.80f, 0.19f}},
               {0.020f, 0.024f, 0.030f}, {1, 0, 0}, 0.008f, {m_look.belt}, HoldSkirt);
}

static std::vector<Ring> Wider(std::vector<Ring> rings, float factor) {
  // Scales both half axes about the ring's own center, so the height stays. The rings come by
  // value, and the caller's stay as they were.
  for (Ring& ring : rings) ring.right = ring.right * factor, ring.up = ring.up * factor;
  return rings;
}

void PersonBuilder::Skirt() {
  if (m_look.skirt == "none") return;
  const bool isLong = m_look.skirt == "long";
  // Whole numbers drop the remainder: 9, 7 and 5 steps become 5, 4 and 3 when the mesh is not
  // fine.
  const int steps = (isLong ? 9 : m_look.skirt == "knee" ? 7 : 5) * (m_shape.IsFine() ? 10 : 6) / 10;
  const float bottom = isLong ? 0.285f : m_look.skirt == "knee" ? 0.245f : 0.215f, hem = Hem();
  std::vector<Ring> rings;
  for (int i = 0; i <= steps; i++) {
    // The skirt widens faster just below the waist than at the hem: halfway down it has already 57
    // percent of the flare. The first ring is the hem, on which the border and the braid below
    // rely.
    const float up = static_cast<float>(i) / static_cast<float>(steps), out = std::pow(1 - up, 0.8f);
    rings.push_back(Flat(hem + (1.04f - hem) * up, 0.142f * m_look.wide + (bottom - 0.142f) * out,
                         0.116f * m_look.belly + (bottom * 0.92f - 0.116f) * out, 0.008f));
    // Folds have their full depth over the lower three quarters and fade towards the belt: at 0.9
    // of the way up, 0.028 is left.
    rings.back().folds = 0.07f * std::min(1.f, (1 - up) * 4);
  }
  m_shape.NextPart();
  // The number of the first corner of the cloth, taken before the tube is added, so that Change
  // can find it.
  const size_t cloth = m_shape.Corners();
  m_shape.Tube(rings, {m_look.robe}, 20, HoldSkirt, Ends::Open);
  if (m_shape.IsClose()) // or where knees push it out, its hem would be dark
    m_shape.Change(cloth, [](MeshVertex& corner) {
      // Tilts the normals upwards, which changes the shading and leaves the shape as it is.
      corner.normal = (corner.normal + Vector3{0, 0.35f, 0}).Normalized();
    });
  // Two copies of the hem's ring, one a little lower and one higher, made wider so that the trim
  // lies outside the cloth and not in the same surface.
  std::vector<Ring> border = {rings[0], rings[0]};
  border[0].center.y -= 0.005f;
  border[1].center.y += isLong ? 0.045f : 0.03f;
  m_shape.Tube(Wider(border, m_shape.IsClose() ? 1.01f : 1.02f), {m_look.trim}, 20, HoldSkirt, Ends::Open);
  if (m_shape.IsClose()) { // and a braid above it
    std::vector<Ring> braid = {rings[0], rings[0]};
    // The skirt is narrower higher up, so the braid shrinks with it: in a long one 0.062 of 0.94
    // is a share of 0.066, and 0.38 of that takes off 2.5 percent. The later factor of 1.012 keeps
    // it just outside the cloth.
    const float up = isLong ? 0.062f : 0.048f, share = up / (1.04f - hem);
    for (Ring& ring : braid) {
      ring.center.y += up;
      ring.right = ring.right * (1 - share * 0.38f), ring.up = ring.up * (1 - share * 0.38f);
    }
    braid[1].center.y += 0.009f;
    m_shape.Tube(Wider(braid, 1.012f), {m_look.trim, Surface::Cloth, kNoLine}, 20, HoldSkirt, Ends::Open);
  }
  const size_t lining = m_shape.Corners();
  m_shape.Tube(Wider(rings, 0.94f), {Darker(m_look.trim), Surface::Cloth, kNoLine}, 20, HoldSkirt, Ends::Open);
  // The lining is a smaller copy of the skirt, and its faces must point inwards to be seen from
  // below the hem.
  m_shape.TurnInsideOut(lining);
}

void PersonBuilder::Leg(bool right) {
  const int thigh = right ? kRightThigh : kLeftThigh;
  const float x = right ? 0.09f : -0.09f, trousers = m_look.bracers ? 0.85f : 1;
  const uint32_t boot = m_look.skirt == "long" ? 0x3a3836 : 0x45413d;
  const auto ring = [&](float y, float radius, float z, uint32_t color) {
    // Keeps legs from poking through the cloth. With a hem at 0.42 the rings from 0.50 up are
    // thinned and those up to 0.38 stay full; the extra 0.05 leaves the part near the hem as it
    // is.
    if (y > Hem() + 0.05f) radius *= 0.56f; // thinner under the robe
    return Flat(y, radius, radius * 1.05f, z, x, color);
  };
  m_shape.NextPart();
  // The rings at 0.27 and 0.29 lie close together, so boot turns into trousers sharply and the
  // wider cloth hangs over the shaft. Bracers go with narrower trousers around the shin.
  m_shape.Tube({ring(0.07f, 0.050f, -0.005f, boot), ring(0.14f, 0.052f, -0.005f, boot),
                ring(0.27f, 0.064f, -0.012f, boot), ring(0.29f, 0.082f * trousers, -0.01f, m_look.trousers),
                ring(0.38f, 0.086f * trousers, -0.008f, m_look.trousers), ring(0.50f, 0.084f, 0.004f, m_look.trousers),
                ring(0.62f, 0.090f, 0.004f, m_look.trousers), ring(0.80f, 0.100f, 0, m_look.trousers),
                ring(0.93f, 0.095f, 0, m_look.trousers)},
               {m_look.trousers}, 10, HoldLeg(thigh));
  // An upright slice across the shoe, given by its lowest and highest points; the tube runs from
  // the heel at negative z to the toes. The foot alone holds it, so it does not bend.
  const auto slice = [&](float z, float wide, float low, float high) {
    return Ring{{x, (low + high) / 2, z}, {wide, 0, 0}, {0, (high - low) / 2, 0}, kNoColor, 0.75f};
  };
  m_shape.Tube({slice(-0.075f, 0.035f, 0, 0.06f), slice(-0.05f, 0.048f, 0, 0.10f), slice(0, 0.050f, 0, 0.105f),
                slice(0.07f, 0.052f, 0, 0.075f), slice(0.14f, 0.050f, 0, 0.055f), slice(0.185f, 0.028f, 0.015f, 0.05f)},
               {boot, Surface::Cloth}, 8, Held(thigh + 2));
  if (!m_shape.IsClose()) return;
  m_shape.NextPart(); // a sole of white felt
  // A little wider than the shoe and reaching 0.002 below it, so the felt shows at the edge and
  // underneath.
  m_shape.Tube({slice(-0.078f, 0.034f, -0.002f, 0.014f), slice(-0.05f, 0.050f, -0.002f, 0.016f),
                slice(0.07f, 0.0545f, -0.002f, 0.016f), slice(0.14f, 0.052f, -0.002f, 0.016f),
                slice(0.188f, 0.028f, 0.004f, 0.018f)},
               {kLinen}, 8, Held(thigh + 2));
}

// A slice through an arm: how far along, how far it reaches above and below the line of the bones, and its half depth.
static Ring ArmRing(bool right, float along, float above, float below, float deep, uint32_t color = kNoColor) {
  const Vector3 shoulder = PersonSkeleton()[right ? kRightUpperArm : kLeftUpperArm].place;
  const float sign = right ? 1.f : -1.f;
  // The center moves by half the difference, so the ring reaches exactly as far as asked: 0.06
  // above and 0.26 below give a center 0.10 lower and a half height of 0.16. The depth changes
  // sign with the side because the left arm runs the other way along x, and its surface must still
  // face outwards.
  return {{shoulder.x + along * sign, shoulder.y + (above - below) / 2, 0},
          {0, (above + below) / 2, 0},
          {0, 0, deep * sign},
          color};
}

// Where an arm leaves the body; seen close, the shoulder is round.
static std::vector<Ring> Shoulder(bool right, bool close, float below, float deep) {
  // The first rings lie inside the body, so no gap opens at the joint. The last one stays short of
  // 0.10, where both kinds of sleeve go on.
  if (!close) return {ArmRing(right, -0.06f, 0.03f, 0.05f, 0.05f), ArmRing(right, -0.01f, 0.056f, below, deep)};
  return {ArmRing(right, -0.075f, 0, 0.045f, 0.035f), ArmRing(right, -0.055f, 0.018f, 0.055f, 0.054f),
          ArmRing(right, -0.025f, 0.036f, 0.066f, 0.062f), ArmRing(right, 0.03f, 0.050f, below, deep)};
}

void PersonBuilder::WideSleeve(bool right) {
  const HoldAt hold = HoldArm(right);
  const auto ring = [&](float along, float above, float below, float deep) {
    return ArmRing(right, along, above, below, deep);
  };
  std::vector<Ring> sleeve = Shoulder(right, m_shape.IsClose(), 0.075f, 0.070f);
  // The upper edge stays nearly level while the lower one drops from 0.082 to 0.33. HoldArm gives
  // this hanging part to the sleeve's own bone.
  for (const Ring& next :
       {ring(0.10f, 0.060f, 0.082f, 0.070f), ring(0.22f, 0.060f, 0.095f, 0.066f), ring(0.30f, 0.058f, 0.125f, 0.062f),
        ring(0.38f, 0.058f, 0.18f, 0.056f), ring(0.46f, 0.060f, 0.26f, 0.05f), ring(0.52f, 0.062f, 0.33f, 0.046f)})
    sleeve.push_back(next);
  m_shape.Tube(sleeve, {m_look.robe}, 12, hold, Ends::OpenEnd);
  m_shape.Tube({ring(0.505f, 0.063f, 0.335f, 0.050f), ring(0.545f, 0.066f, 0.355f, 0.050f)}, {m_look.trim}, 12, hold,
               Ends::Open);
  const float in = m_shape.IsClose() ? 0.003f : 0;
  // A short dark piece just inside the cuff stands for the inside of the sleeve. Seen close it is
  // smaller, to keep clear of the trim.
  m_shape.Tube({ring(0.505f, 0.056f - in, 0.325f - in * 3, 0.043f - in),
                ring(0.515f, 0.056f - in, 0.325f - in * 3, 0.043f - in)},
               {Darker(m_look.trim), Surface::Cloth, kNoLine}, 12, hold);
}

void PersonBuilder::Arm(bool right) {
  m_shape.NextPart();
  if (m_look.sleeves == "wide") {
    WideSleeve(right);
  } else {
    const bool bare = m_look.sleeves == "bare";
    // Bracers go before bare skin: an arm with both shows leather here.
    const uint32_t lower = m_look.bracers ? kLeather : bare ? m_look.skin : m_look.robe;
    const float thin = bare ? 0.8f : 1;
    const auto ring = [&](float along, float radius, uint32_t color = kNoColor) {
      return ArmRing(right, along, radius, radius, radius, color);
    };
    std::vector<Ring> arm = Shoulder(right, m_shape.IsClose(), 0.070f, 0.068f);
    arm.push_back(ring(0.10f, 0.063f)), arm.push_back(ring(0.22f, 0.058f));
    if (m_shape.IsClose()) arm.push_back(ring(0.280f, 0.0555f)); // where the colour changes at once
    for (const Ring& next :
         {ring(0.285f, 0.055f * thin, lower == m_look.robe ? kNoColor : lower), ring(0.34f, 0.053f * thin, lower),
          ring(0.50f, 0.042f * thin, lower), ring(0.52f, 0.036f, lower)})
      arm.push_back(next);
    m_shape.Tube(arm, {m_look.robe}, 10, HoldArm(right));
    if (m_shape.IsClose() && m_look.bracers)
      for (const float along : {0.315f, 0.40f, 0.485f}) { // straps
        // The straps follow the taper of the forearm, from 0.0565 at the first to about 0.045 at
        // the last, just outside the leather.
        const float size = 0.0565f - (along - 0.315f) * 0.066f;
        m_shape.NextPart();
        m_shape.Tube({ring(along - 0.006f, size), ring(along + 0.006f, size - 0.0005f)}, {m_look.belt}, 10,
                     HoldArm(right), Ends::Open);
      }
  }
  Hand(right);
}

// Fingers lie around what the hand holds, which points forward while the arms are spread; empty ones hang a little
// bent.
void PersonBuilder::Hand(bool right) {
  const int hand = right ? kRightHand : kLeftHand;
  const Vector3 wrist = PersonSkeleton()[hand].place;
  const float sign = right ? 1.f : -1.f;
  const Paint skin{m_look.skin, Surface::Skin};
  // From further off, a ball for the hand and a small one for the thumb are enough; a wide sleeve
  // does without the thumb.
  if (!m_shape.IsClose()) {
    m_shape.Ball(wrist + Vector3{0.035f * sign, 0, 0}, {0.058f, 0.043f, 0.048f}, skin, 8, Held(hand));
    if (m_look.sleeves != "wide")
      m_shape.Ball(wrist + Vector3{0.02f * sign, 0, 0.05f}, {0.02f, 0.018f, 0.03f}, skin, 6, Held(hand));
    return;
  }
  // Index 1 is the right hand and 0 the left one.
  const bool holds = m_look.armed[right];
  const auto finger = [&](std::vector<Vector3> points, float thick) {
    // Points are given for a right hand, from the wrist; x is mirrored for the left. Each finger
    // has four points to go with the four thicknesses below.
    for (Vector3& point : points) point = wrist + Vector3{point.x * sign, point.y, point.z};
    m_shape.NextPart();
    m_shape.Band(points, {thick, thick, thick * 0.95f, thick * 0.6f}, {0, 0, 1}, thick, skin, Held(hand), 6);
  };
  m_shape.NextPart();
  // The back of a closed hand sits above the grip, so that the fingers can pass around it; an open
  // hand lies level with the wrist.
  if (holds)
    m_shape.Ball(wrist + Vector3{0.022f * sign, 0.016f, 0}, {0.042f, 0.022f, 0.042f}, skin, 10, Held(hand));
  else
    m_shape.Ball(wrist + Vector3{0.036f * sign, 0, 0}, {0.050f, 0.021f, 0.040f}, skin, 10, Held(hand));
  for (int i = 0; i < 4; i++) {
    // Four fingers from z 0.030 back to -0.030, the first one next to the thumb. The second is the
    // longest and the last the shortest, which counts only for an open hand; closed ones run out
    // to 0.068 and come back to 0.030 underneath.
    const float z = 0.030f - 0.020f * static_cast<float>(i), far = i == 3 ? 0.82f : i == 1 ? 1.05f : 1;
    if (holds)
      finger({{0.044f, 0.025f, z}, {0.068f, 0.008f, z}, {0.060f, -0.020f, z}, {0.030f, -0.026f, z}}, 0.0112f);
    else
      finger({{0.066f, 0.004f, z},
              {0.066f + 0.034f * far, 0.001f, z * 1.05f},
              {0.066f + 0.060f * far, -0.013f, z},
              {0.066f + 0.074f * far, -0.032f, z * 0.9f}},
             0.0105f);
  }
  if (holds)
    finger({{0.002f, 0.004f, 0.036f}, {0.020f, -0.014f, 0.048f}, {0.040f, -0.027f, 0.046f}, {0.056f, -0.028f, 0.036f}},
           0.0125f);
  else
    finger({{0.010f, -0.004f, 0.034f}, {0.038f, -0.014f, 0.052f}, {0.066f, -0.024f, 0.054f}, {0.086f, -0.032f, 0.048f}},
           0.012f);
}

// Armour seen close: rows of plates, the upper ones over the lower ones, with a hem of their own colour.
void PersonBuilder::Scales(Paint plate) {
  const Paint hem{m_look.trim};
  // Half width and half depth by height, a little outside the torso's rings. The rows read them at
  // any height, so they follow the body without rings of their own.
  const Curve wide({{1.08f, 0.158f}, {1.22f, 0.172f}, {1.36f, 0.186f}, {1.42f, 0.16f}}),
      deep({{1.08f, 0.136f}, {1.22f, 0.137f}, {1.36f, 0.128f}, {1.42f, 0.11f}});
  const auto row = [&](float low, float high, Paint paint, float out) {
    // Only the lower edge is pushed out, so each row slants and stands off the one below it.
    const auto ring = [&](float y, float more) {
      return Waist(y, (wide.At(y) + more) * m_look.wide, (deep.At(y) + more) * m_look.belly, 0.004f);
    };
    m_shape.NextPart();
    m_shape.Tube({ring(low, out), ring(high, 0)}, paint, 18, HoldTorso, Ends::Open);
  };
  // The hem comes lowest. Rows begin every 0.05 but are 0.065 high: the first ends at 1.165 and
  // the second starts at 1.15, so each covers the top 0.015 of the one below.
  row(1.085f, 1.10f, hem, 0.012f);
  for (int i = 0; i < 6; i++)
    row(1.10f + 0.05f * static_cast<float>(i), 1.165f + 0.05f * static_cast<float>(i), plate, 0.009f);
  for (const bool right : {true, false})
    for (int i = 2; i >= 0; i--) {
      // Three plates on each shoulder, the outermost first, in the colour of the hem. Those nearer
      // the neck are larger, 0.100 against 0.088, and so lie over the next one.
      const float along = 0.045f * static_cast<float>(i), size = 0.100f - 0.006f * static_cast<float>(i);
      m_shape.NextPart();
      m_shape.Tube({ArmRing(right, along - 0.07f, 0.03f, 0.03f, size * 0.5f),
                    ArmRing(right, along - 0.03f, size * 0.66f, size * 0.7f, size * 0.9f),
                    ArmRing(right, along + 0.035f, size * 0.85f, size * 0.9f, size)},
                   i == 2 ? hem : plate, 12, HoldArm(right), Ends::Open);
    }
}

// Jade with a tassel, at the belt.
void PersonBuilder::Pendant() {
  const float x = 0.088f * m_look.wide, z = 0.112f * m_look.belly + 0.022f;
  // The cord leans outwards and forwards as it goes down, to stay in front of the widening skirt:
  // at 0.80 it is 0.077 further forward than at the belt.
  const auto at = [&](float y) { return Vector3{x + (1.04f - y) * 0.10f, y, z + (1.04f - y) * 0.32f}; };
  m_shape.NextPart();
  m_shape.Band({at(1.04f), at(0.95f)}, {0.003f, 0.003f}, {1, 0, 0}, 0.003f, {0xb5301f}, HoldSkirt);
  m_shape.Ball(at(0.93f), {0.021f, 0.021f, 0.008f}, {0x7fb392}, 10, HoldSkirt);
  m_shape.NextPart();
  m_shape.Band({at(0.91f), at(0.88f), at(0.80f)}, {0.005f, 0.010f, 0.014f}, {1, 0, 0}, 0.007f, {0xb5301f}, HoldSkirt);
}

void PersonBuilder::Extra() {
  // A look has one extra at the most, chosen by its word; a word that is not listed adds nothing.
  m_shape.NextPart();
  if (m_look.extra == "quiver") {
    m_shape.Band({{0.10f, 1.10f, -0.15f}, {-0.10f, 1.50f, -0.17f}}, {0.05f, 0.055f}, {1, 0, 0}, 0.045f,
                 {0x6b4630, Surface::Wood}, HoldTorso, 8);
    for (float i : {0.f, 1.f, 2.f})
      m_shape.Band(
          {{-0.085f - 0.02f * i, 1.49f, -0.18f + 0.015f * i}, {-0.12f - 0.025f * i, 1.60f, -0.185f + 0.015f * i}},
          {0.014f, 0.018f}, {1, 0, 0}, 0.006f, {0xe8e2d2}, HoldTorso);
  } else if (m_look.extra == "armour") { // plates on chest, back and shoulders
    const Paint plate{0x6a6f74, Surface::Metal};
    // Scales makes its own plates for chest and shoulders, so the simple ones below are left out.
    if (m_shape.IsClose()) return Scales(plate);
    m_shape.Tube({Waist(1.10f, 0.150f * m_look.wide, 0.128f * m_look.belly, 0.008f),
                  Waist(1.22f, 0.168f * m_look.wide, 0.132f, 0.006f), Waist(1.36f, 0.182f * m_look.wide, 0.125f),
                  Waist(1.40f, 0.150f * m_look.wide, 0.105f, -0.005f)},
                 plate, 14, HoldTorso, Ends::Open);
    for (bool right : {true, false})
      m_shape.Ball(PersonSkeleton()[right ? kRightUpperArm : kLeftUpperArm].place +
                       Vector3{right ? 0.05f : -0.05f, 0.005f, 0},
                   {0.105f, 0.085f, 0.095f}, plate, 10, HoldArm(right));
  } else if (m_look.extra == "apron") {
    // Runs further forward towards its lower end, to stay before the skirt. Above 1.04 it bends
    // with the torso, below that it swings with the panels.
    m_shape.Band(
        {{0, 1.27f, 0.146f}, {0, 1.05f, 0.158f * m_look.belly}, {0, 0.86f, 0.205f * m_look.belly}, {0, 0.62f, 0.262f}},
        {0.075f, 0.115f, 0.125f, 0.135f}, {1, 0, 0}, 0.008f, {m_look.trim},
        [](Vector3 at) { return at.y > 1.04f ? HoldTorso(at) : HoldSkirt(at); });
  } else if (m_look.extra == "cape") { // around the back; its front is inside the body
    const auto ring = [](float y, float wide, float deep, float z) { return Flat(y, wide, deep, z); };
    m_shape.Tube(
        {ring(0.60f, 0.27f, 0.22f, -0.085f), ring(0.86f, 0.235f, 0.18f, -0.07f), ring(1.10f, 0.20f, 0.14f, -0.05f),
         ring(1.34f, 0.205f, 0.12f, -0.05f), ring(1.44f, 0.12f, 0.075f, -0.035f)},
        {Darker(m_look.robe)}, 16, [](Vector3 at) { return at.y > 1.04f ? HoldTorso(at) : HoldSkirt(at); }, Ends::Open);
  } else if (m_look.extra == "basket") { // of a herb gatherer, on the back
    // A stiff thing, held by the chest alone, so that it keeps its shape when the back bends.
    m_shape.Tube({Flat(1.02f, 0.10f, 0.075f, -0.215f), Flat(1.20f, 0.13f, 0.095f, -0.225f),
                  Flat(1.40f, 0.15f, 0.11f, -0.235f), Flat(1.42f, 0.14f, 0.10f, -0.235f)},
                 {0xb08a55, Surface::Wood}, 12, Held(kChest));
    m_shape.Ball({0, 1.42f, -0.235f}, {0.12f, 0.06f, 0.085f}, {0x7f8f5e, Surface::Leaves}, 8, Held(kChest));
  }
}

Mesh PersonBuilder::Build() {
  Torso();
  Collar();
  for (bool right : {true, false}) {
    Leg(right);
    Arm(right);
  }
  Skirt();
  Sash();
  // The pendant swings with the skirt, so it needs one, and an apron would cover it.
  if (m_shape.IsClose() && m_look.extra != "apron" && m_look.skirt != "none") Pendant();
  Extra();

  AddHead(m_shape, m_look);

  // Everything, the head included, must be in the shape by now.
  Mesh mesh = m_shape.Take();
  // Only bones that move are listed, in the skeleton's order and at the places where they are
  // while the arms are spread.
  for (const Bone& bone : PersonSkeleton())
    if (bone.moves) mesh.bones.push_back({bone.name, bone.place, {}});
  return mesh;
}

Mesh BuildPerson(const PersonLook& look, Detail detail) { return PersonBuilder(look, detail).Build(); }

} // namespace orvane
