/*
 * Turns a recipe and a moment into four-cornered pieces of ink and keeps nothing between calls:
 * place, size and colour follow from the age and from Chance, so the same moment gives the same
 * picture. PaintParticles scales time and size, gives each part a seed and lets a PartPainter
 * append its strokes, which are strips along a curve, or its cards, which are single pictures in
 * flight. Both first settle their age in a Start method, and the later steps rely on the state it
 * fills. TouchOfParticles handles the parts that colour a figure instead.
 */
#include "engine/world/particle_painter.h"

#include "platform/degrees.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const float kDryingTime = 0.4f; // seconds, once it is stopped
static const float kSettling = 0.35f;  // seconds until what stays has its full size

// --- Chance ---

// What is left to chance, each by itself.
enum Matter {
  // These numbers go into the hash of Chance, so a new entry anywhere but at the end changes the
  // look of existing effects.
  kOfLife,
  kOfAngle,
  kOfRadius,
  kOfHeight,
  kOfOutward,
  kOfUpward,
  kOfForward,
  kOfScatterX,
  kOfScatterY,
  kOfScatterZ,
  kOfRight,
  kOfAhead,
  kOfSize,
  kOfTurn,
  kOfSpin,
  kOfBegin,
  kOfCopy,
  kOfCrookX,
  kOfCrookZ,
  kOfWidth
};

// Mixes the three numbers in unsigned arithmetic, where overflow simply wraps. The upper 24 bits
// are divided by 2 to the 24th, which a float holds exactly, so the result does not round up to 1.
static float Chance(int which, Matter what, int seed) { // [0, 1), always the same for the same numbers
  uint32_t hash = static_cast<uint32_t>(which) * 374761393u + static_cast<uint32_t>(what) * 668265263u +
                  static_cast<uint32_t>(seed) * 2246822519u;
  hash = (hash ^ (hash >> 16)) * 0x7feb352du;
  hash = (hash ^ (hash >> 15)) * 0x846ca68bu;
  return static_cast<float>((hash ^ (hash >> 16)) >> 8) / 16777216.f;
}

static float Waver(float at, int seed) { // smooth, 0 to 1
  // Whole numbers have a value from Chance, and between them it blends with a curve that is flat
  // at both ends. At 2.5 it is halfway between the values of 2 and 3.
  const float step = std::floor(at), part = at - step;
  const int which = static_cast<int>(step);
  return std::lerp(Chance(which, kOfWidth, seed), Chance(which + 1, kOfWidth, seed), part * part * (3 - 2 * part));
}

static float Brake(float share) { // quick at first
  // Half of the time brings 0.875 of the way, as 1 - 0.5 * 0.5 * 0.5.
  const float rest = 1 - std::clamp(share, 0.f, 1.f);
  return 1 - rest * rest * rest;
}

// How far something comes in a time that slows down, at one unit a second.
static float Way(float time, float drag) { return drag > 0 ? (1 - std::exp(-drag * time)) / drag : time; }

static uint8_t Byte(float part) { return static_cast<uint8_t>(std::clamp(part, 0.f, 1.f) * 255 + 0.5f); }

namespace {

// Draws one part.
class PartPainter {
public:
  // Holds references to all that it gets, so it must not outlive them. m_gone stays 0 until the
  // stop and then rises to 1 within kDryingTime: stopped at 1, it is 0.5 at age 1.2. A life that
  // ends at 0 or below marks a part that stays until it is stopped.
  PartPainter(const ParticlePart& part, const ParticleMoment& moment, const ParticleStand& stand, const Viewer& viewer,
              std::vector<InkCorner>& corners)
      : m_part(part), m_moment(moment), m_stand(stand), m_viewer(viewer), m_corners(corners),
        m_tilt(Quaternion::FromEuler({part.curve.tilt.x, part.curve.tilt.y, -part.curve.tilt.z})),
        m_gone(std::clamp((moment.age - moment.stopped) / kDryingTime, 0.f, 1.f)), m_stays(part.time.life.to <= 0) {}

  void Stroke(int copy);
  void Card(int index);

private:
  struct StrokeState {
    float head = 1, age = 0;   // how far it is drawn, and for how long
    float grown = 1, spin = 0; // of its radius, and degrees
    Vector3 drift;
  };
  struct CardState {
    int index = 0, round = 0;           // each round has its own luck
    float age = 0, life = 0, share = 0; // of its life
    Vector3 velocity;
    bool landed = false;
    // The number for Chance that differs from round to round: card 3 has 3 in the first round and
    // 117 in round 2.
    int Own() const { return index + round * 57; }
  };
  struct Ink { // of one point
    float dried = 0, strength = 1;
  };

  float Luck(int which, Matter what) const { return Chance(which, what, m_moment.seed); }
  Vector3 OnCurve(float share, const StrokeState& stroke, int copy) const;
  Vector3 Crook(float share, int copy) const;
  Vector3 ToWorld(Vector3 onCurve, Vector3 shift) const;
  InkCorner Corner(Vector3 position, Vector2 uv, Ink ink) const;

  int Segments() const;
  bool StartStroke(int copy, StrokeState& stroke) const;
  Vector3 AcrossStroke(Vector3 along) const;
  float Width(float share, float head) const;
  Ink StrokeInk(float share, const StrokeState& stroke) const;

  bool StartCard(CardState& card) const;
  Vector3 MoveCard(CardState& card) const;
  float CardSize(const CardState& card) const;
  void TurnCard(const CardState& card, Vector3& right, Vector3& up) const;
  Ink CardInk(const CardState& card) const;

  const ParticlePart& m_part;
  const ParticleMoment& m_moment;
  const ParticleStand& m_stand;
  const Viewer& m_viewer;
  std::vector<InkCorner>& m_corners;
  const Quaternion m_tilt;
  const float m_gone; // how much has dried since it was stopped
  const bool m_stays;
};

} // namespace

// --- Places ---

// Straight pieces, as lightning goes; its end finds its aim.
Vector3 PartPainter::Crook(float share, int copy) const {
  const float at = share * 11, part = at - std::floor(at);
  const int piece = static_cast<int>(at);
  // Full freedom in the middle, 0.4 at the start and none at the end, so that the stroke meets its
  // aim. At a share of 0.9 half is left.
  const float loose = std::min({1.f, 5 * (1 - share), 0.4f + 5 * share});
  const auto off = [&](Matter what) {
    const int seed = m_moment.seed + copy;
    return std::lerp(Chance(piece, what, seed), Chance(piece + 1, what, seed), part) - 0.5f;
  };
  return Vector3{off(kOfCrookX), 0, off(kOfCrookZ)} * (2 * m_part.brush.crooked * loose);
}

Vector3 PartPainter::OnCurve(float share, const StrokeState& stroke, int copy) const {
  const auto& curve = m_part.curve;
  // Between minus and plus half of rough. With rough at 0.2 a copy is up to a tenth wider or
  // narrower and turned by up to 3 degrees.
  const float own = (Luck(copy, kOfCopy) - 0.5f) * m_part.brush.rough; // what parts it from the other copies
  const float copied = static_cast<float>(copy) * m_part.fan;
  const float angle = (curve.angle.At(share) + stroke.spin + copied + own * 30) * kDegree;
  float radius = curve.radius.At(share) * stroke.grown * (1 + own);
  const float sine = std::sin(angle), cosine = std::cos(angle);
  // Pushes the circle out towards its corners. Along an axis the divisor is 1; at 45 degrees it is
  // about 0.75, so the radius grows to 1.33 times, where a true square would have 1.41.
  if (m_part.isFrame) { // nearly a square
    constexpr float kPower = 12;
    radius /= std::pow(std::pow(std::abs(sine), kPower) + std::pow(std::abs(cosine), kPower), 1 / kPower);
  }
  float height = curve.height.At(share);
  if (m_part.motion.sway > 0) height += m_part.motion.sway * std::sin(share * 18 + stroke.spin * kDegree);
  const Vector3 place{radius * sine, height, radius * cosine};
  return m_part.brush.crooked > 0 ? place + Crook(share, copy) : place;
}

Vector3 PartPainter::ToWorld(Vector3 onCurve, Vector3 shift) const {
  const auto& curve = m_part.curve;
  // The tilt turns the curve around the middle of its height, so the middle is taken off before
  // and added again after. The shift is added untilted.
  const Vector3 middle{0, (curve.height.from + curve.height.to) / 2, 0};
  const Vector3 place = m_tilt * (onCurve - middle), origin = m_stand.anchors[m_part.anchor];
  if (!m_part.facesViewer) return origin + m_stand.turn * (place + middle + shift) * m_stand.size;
  // For a picture that faces the viewer the curve's ground plane becomes the plane of view, and
  // its height points towards the viewer.
  const Vector3 seen = m_viewer.right * place.x + m_viewer.up * place.z - m_viewer.ahead * place.y;
  return origin + (seen + m_stand.turn * (shift + middle)) * m_stand.size;
}

InkCorner PartPainter::Corner(Vector3 position, Vector2 uv, Ink ink) const {
  const auto& paint = m_part.paint;
  const auto color = [&](const std::array<uint8_t, 3>& rgb) {
    return InkCorner::Bytes{rgb[0], rgb[1], rgb[2], Byte(ink.strength)};
  };
  return {.position = position,
          .uv = uv,
          .rim = color(m_part.rim),
          .core = color(m_part.core),
          .dried = Byte(ink.dried),
          .soft = Byte(paint.soft),
          .edge = Byte(paint.edge),
          .covers = Byte(paint.covers)};
}

// --- Strokes ---

int PartPainter::Segments() const {
  // About one piece for 5 degrees, but at least 10 and at most 80: a full circle gets 72. Crooked
  // strokes need enough for their 11 straight stretches, frames for their corners.
  const float arc = std::abs(m_part.curve.angle.to - m_part.curve.angle.from);
  if (m_part.brush.crooked > 0) return 32;
  return m_part.isFrame ? 48 : static_cast<int>(std::clamp(arc / 5, 10.f, 80.f));
}

bool PartPainter::StartStroke(int copy, StrokeState& stroke) const {
  const auto& brush = m_part.brush;
  const float begin = m_part.time.begin.from + static_cast<float>(copy) * brush.lag;
  const float every = m_part.time.every, life = m_part.time.life.to;
  float age = m_moment.age - begin, earlier = 0; // rounds
  // Takes off the rounds that are over. With a round every 2 seconds, age 5 gives two earlier
  // rounds, 4 seconds, and leaves 1.
  if (every > 0 && age > 0) earlier = std::floor(age / every) * every;
  age -= earlier;
  // The end of the stroke is painted pull seconds after its start, so its life is over that much
  // later.
  const bool over = m_stays ? m_gone >= 1 : age > life + brush.pull;
  // After a stop no new round begins, while one that is under way runs to its end.
  if (age < 0 || over || earlier + begin > m_moment.stopped) return false;
  constexpr float kSlow = 0.2f; // a slower one goes evenly
  if (brush.pull > 0) stroke.head = std::min(1.f, age / brush.pull);
  if (brush.pull <= kSlow) stroke.head = Brake(stroke.head);
  stroke.age = age;
  // Goes from the plain radius at the start to grows times that at the end. What stays has no end
  // to measure by, so it takes kSettling.
  stroke.grown = 1 + (brush.grows - 1) * Brake(m_stays ? age / kSettling : age / (life + brush.pull));
  stroke.spin = m_part.motion.spin.from * age;
  stroke.drift =
      Vector3{0, m_part.motion.upward.from, m_part.motion.forward.from} * Way(age, std::max(0.01f, m_part.motion.drag));
  return true;
}

// The brush lies on what it paints: the ground, or the picture.
Vector3 PartPainter::AcrossStroke(Vector3 along) const {
  const bool lies = m_part.facing == ParticlePart::Up && !m_part.facesViewer;
  const Vector3 side = Cross(along, lies ? m_stand.turn * (m_tilt * Vector3{0, 1, 0}) : m_viewer.ahead);
  // A stroke that runs nearly along the line of sight has no usable side, and normalizing it would
  // give a wild direction.
  return side.Length() < 0.05f ? m_viewer.right : side.Normalized();
}

float PartPainter::Width(float share, float head) const {
  const float press = m_part.brush.press;
  float width = 0.9f + 0.2f * Waver(share * 6, m_moment.seed); // without an end
  // The brush swells up to the share press and thins out after it. With press at 0.3 a share of
  // 0.15 is half pressed, which gives 0.77 of the width. A negative press means no thin ends, just
  // the slight waver from 0.9 to 1.1.
  if (press >= 0) {
    const float pressed = share < press ? share / press : (1 - share) / std::max(1 - press, 1e-3f);
    width = std::pow(std::sin(1.5708f * std::clamp(pressed, 0.f, 1.f)), 0.75f);
  }
  constexpr float kTip = 0.06f;
  // While the stroke is still being drawn, its last bit before the head narrows down to 0.35.
  if (head < 1) width *= 0.35f + 0.65f * std::clamp((head - share) / kTip, 0.f, 1.f);
  return m_part.size.from * width * m_stand.size * 0.5f;
}

PartPainter::Ink PartPainter::StrokeInk(float share, const StrokeState& stroke) const {
  const auto& paint = m_part.paint;
  float end = m_gone;
  if (!m_stays) { // it dries in the order in which it was painted
    // Counts from when the brush passed this point, so the start dries before the end. Dividing is
    // possible because a part that does not stay has a life above 0.
    const float age = std::max(0.f, stroke.age - m_part.brush.pull * share) / m_part.time.life.to;
    end = age < paint.hold ? 0 : std::pow(std::min(1.f, (age - paint.hold) / std::max(1 - paint.hold, 1e-3f)), 0.8f);
  }
  const float wet = paint.wet + m_part.brush.opens * share * share;
  // The end shows in two ways, shared out by fades: at 0 the ink dries and keeps its strength, at
  // 1 it stays as wet as it was and its strength goes to 0.
  return {wet + (1.02f - wet) * end * (1 - paint.fades), paint.strength * (1 - paint.fades * end)};
}

void PartPainter::Stroke(int copy) {
  StrokeState stroke;
  if (!StartStroke(copy, stroke)) return;
  const int segments = Segments();
  const Rect picture = m_part.picture[0];
  const bool turned = (m_moment.seed + copy) & 1; // so that not all look alike
  // The other edge of the picture, whichever top is: with y 10 and height 4, top 14 gives 10 and
  // top 10 gives 14.
  const float top = turned ? picture.y : picture.y + picture.height, bottom = picture.y * 2 + picture.height - top;
  const auto place = [&](int point) {
    // Points beyond either end fall on the end itself, so the first and last direction are taken
    // from one neighbour alone. Shares go up to head, so a stroke in progress has as many pieces
    // as a finished one.
    const float share = stroke.head * static_cast<float>(std::clamp(point, 0, segments)) / static_cast<float>(segments);
    const Vector3 shift = stroke.drift + Vector3{m_part.curve.right.At(share), 0, m_part.curve.ahead.At(share)};
    return ToWorld(OnCurve(share, stroke, copy), shift);
  };

  Vector3 before = place(0), here = before;
  InkCorner last[2];
  for (int point = 0; point <= segments; point++) {
    const float share = stroke.head * static_cast<float>(point) / static_cast<float>(segments);
    const Vector3 next = place(point + 1);
    // Uses the points before and after, not one piece alone, so that neighbouring pieces meet in
    // the same two corners.
    const Vector3 across = AcrossStroke((next - before).Normalized()) * Width(share, stroke.head);
    const Vector3 middle = here - m_viewer.ahead * (m_part.front * m_stand.size);
    const float u = picture.x + picture.width * (0.08f + 0.84f * share);
    const Ink ink = StrokeInk(share, stroke);
    const InkCorner sides[] = {Corner(middle + across, {u, top}, ink), Corner(middle - across, {u, bottom}, ink)};
    // Each piece is four corners in order around it, the near two from the step before. The first
    // point has no piece yet.
    if (point > 0) m_corners.insert(m_corners.end(), {last[0], sides[0], sides[1], last[1]});
    std::ranges::copy(sides, last);
    before = here;
    here = next;
  }
}

// --- Cards ---

bool PartPainter::StartCard(CardState& card) const {
  const auto& time = m_part.time;
  const int count = m_part.count;
  // Drawn by the plain index, because the round is known only once the beginning is. It also keeps
  // a card's rounds evenly spaced.
  float begin = time.begin.At(Luck(card.index, kOfBegin));
  if (count > 1) begin += time.spread * static_cast<float>(card.index) / static_cast<float>(count);
  card.age = m_moment.age - begin;
  if (card.age < 0) return false;
  float earlier = 0;
  // A card that would live longer than every is cut short, since the next round takes over its
  // number.
  if (time.every > 0) {
    const float rounds = std::floor(card.age / time.every);
    earlier = rounds * time.every;
    // Keeps the number small however old the effect gets, so that the conversion to int stays in
    // range.
    card.round = static_cast<int>(std::fmod(rounds, 1000.f));
    card.age -= earlier;
  }
  card.life = std::max(time.life.At(Luck(card.Own(), kOfLife)), 1e-3f);
  card.share = m_stays ? 0 : card.age / card.life;
  // Rounds that would begin after the stop are left out. What stays lasts until it has dried.
  return begin + earlier <= m_moment.stopped && (m_stays ? m_gone < 1 : card.share < 1);
}

Vector3 PartPainter::MoveCard(CardState& card) const {
  const auto& curve = m_part.curve;
  const auto& motion = m_part.motion;
  const int count = m_part.count;
  const auto luck = [&](Matter what) { return Luck(card.Own(), what); };
  const float even = (static_cast<float>(card.index) + 0.5f) / static_cast<float>(count);
  // Even parts spread over the range, so 4 cards stand at 0.125, 0.375, 0.625 and 0.875. Other
  // groups are left to chance, and a card by itself takes the given share: the middle of the
  // angle, but the start of right and ahead.
  const auto spot = [&](Matter what, float single) { return m_part.evenly ? even : count > 1 ? luck(what) : single; };

  // What gathers goes its way backwards.
  const float time = m_part.gathers ? card.life - card.age : card.age;
  // The second value is the slope of the first, so card.velocity matches the way that is really
  // flown.
  const float way = Way(time, motion.drag), slowed = std::exp(-motion.drag * time);
  // Orbit follows the age of the whole effect and turns all cards together; swirl follows the
  // card's own time, which runs down to 0 when it gathers.
  const float angle =
      (curve.angle.At(spot(kOfAngle, 0.5f)) + motion.orbit * m_moment.age + motion.swirl * time) * kDegree;
  const Vector3 side{std::sin(angle), 0, std::cos(angle)};
  const float outward = motion.outward.At(luck(kOfOutward));
  const Vector3 scattered =
      Vector3{luck(kOfScatterX) - 0.5f, luck(kOfScatterY) - 0.5f, luck(kOfScatterZ) - 0.5f} * (2 * motion.scatter);
  const Vector3 flight = Vector3{0, motion.upward.At(luck(kOfUpward)), motion.forward.At(luck(kOfForward))} + scattered;

  Vector3 place = side * (curve.radius.At(m_part.evenly ? even : luck(kOfRadius)) + outward * way) + flight * way;
  place.y += curve.height.At(m_part.evenly ? even : luck(kOfHeight)) - 0.5f * motion.weight * time * time;
  if (motion.sway > 0) {
    const float number = static_cast<float>(card.index);
    place.x += motion.sway * std::sin(time * 3 + number);
    place.z += motion.sway * 0.6f * std::cos(time * 2.3f + number * 2);
  }
  card.velocity = (side * outward + flight) * slowed - Vector3{0, motion.weight * time, 0};
  constexpr float kGround = 0.02f;
  // Just what has weight and starts from the ground anchor can land. CardSize and TurnCard read
  // this flag, so they must come after this method.
  card.landed = motion.weight > 0 && m_part.anchor == ParticlePart::Ground && place.y < kGround;
  if (card.landed) place.y = kGround;
  return ToWorld(place, {curve.right.At(spot(kOfRight, 0)), 0, curve.ahead.At(spot(kOfAhead, 0))});
}

float PartPainter::CardSize(const CardState& card) const {
  const float grown = m_part.gathers ? card.share : Brake(m_stays ? card.age / kSettling : card.share);
  const float luck = Luck(card.Own(), kOfSize);
  // Squaring makes small ones more frequent: luck of 0 gives 0.6, 0.5 gives 0.825, and the largest
  // come close to 1.5. Single and even cards keep their exact size.
  const float own = m_part.count > 1 && !m_part.evenly ? 0.6f + 0.9f * luck * luck : 1;
  return m_part.size.At(grown) * own * (card.landed ? 1.5f : 1) * m_stand.size * 0.5f;
}

void PartPainter::TurnCard(const CardState& card, Vector3& right, Vector3& up) const {
  const auto& look = m_part.card;
  float angle = m_part.fan + m_part.motion.spin.At(Luck(card.Own(), kOfSpin)) * card.age;
  if (m_part.count > 1) angle += (Luck(card.Own(), kOfTurn) - 0.5f) * look.turn;
  right = m_viewer.right;
  up = m_viewer.up;
  // Starts from the viewer's axes and replaces them by facing. A landed card lies flat whatever
  // its facing was, so the landed cases have to override the others.
  if (m_part.facing != ParticlePart::Viewer || card.landed) right = m_stand.turn * Vector3{1, 0, 0};
  if (m_part.facing == ParticlePart::Up || card.landed) up = m_stand.turn * Vector3{0, 0, 1};
  if (m_part.facing == ParticlePart::Ahead && !card.landed) up = {0, 1, 0};

  const bool stretched = look.stretch > 0 && !card.landed; // along the way that is seen
  const Vector3 velocity = m_stand.turn * card.velocity;
  const Vector2 seen{Dot(velocity, m_viewer.right), Dot(velocity, m_viewer.up)};
  // The direction of flight on the screen replaces the card's own angle. One that hardly moves
  // across the view keeps its angle, since its direction would mean nothing.
  if (stretched && seen.Length() > 1e-3f) angle = std::atan2(seen.y, seen.x) / kDegree;
  const float cosine = std::cos(angle * kDegree), sine = std::sin(angle * kDegree);
  const Vector3 along = right * cosine + up * sine;
  // Needs the old right, which is why the new one waits in along.
  up = up * cosine - right * sine;
  right = along;
  // Stretching grows with the speed that is seen, up to a speed of 6: with stretch at 1, speed 4
  // doubles the length and 6 or more gives 2.5 times. A flipping card instead narrows to nothing
  // and comes back mirrored, as the cosine changes its sign.
  if (stretched)
    right = right * (1 + look.stretch * std::min(1.5f, seen.Length() * 0.25f));
  else if (look.flip > 0 && !card.landed) // as leaves and coins turn over
    right = right * std::cos(card.age * look.flip + static_cast<float>(card.index));
}

PartPainter::Ink PartPainter::CardInk(const CardState& card) const {
  const auto& paint = m_part.paint;
  const float dries = std::max(1 - paint.hold, 1e-3f);
  const float end = m_stays ? m_gone : std::max(0.f, (card.share - paint.hold) / dries);
  constexpr float kAppears = 0.08f, kBrief = 0.4f; // seconds; what lasts longer than this appears softly
  const bool softly = m_stays || m_part.time.life.to > kBrief;
  // Begins at a quarter of its strength and has all of it after 0.06 seconds. Brief cards skip
  // this, as it would take up too much of their life.
  const float seen = softly ? std::min(1.f, 0.25f + card.age / kAppears) : 1;
  return {paint.wet + (1.02f - paint.wet) * end * (1 - paint.fades), paint.strength * (1 - paint.fades * end) * seen};
}

void PartPainter::Card(int index) {
  CardState card{.index = index};
  if (!StartCard(card)) return;
  Vector3 middle = MoveCard(card) - m_viewer.ahead * (m_part.front * m_stand.size), right, up;
  TurnCard(card, right, up);
  const Rect picture = m_part.picture[static_cast<size_t>(index) % m_part.pictures];
  // The longer side of the picture gets the full size. One twice as wide as high keeps its width
  // and gets half the height.
  const float size = CardSize(card), shape = picture.height / picture.width;
  right = right * (shape > 1 ? size / shape : size);
  up = up * (shape > 1 ? size : size * shape);
  // With stands at 1 the card is lifted by 0.92 of its half height, so that its foot and not its
  // middle is near the place.
  middle += up * (0.92f * m_part.card.stands);
  const Ink ink = CardInk(card);
  const float left = picture.x, top = picture.y, end = left + picture.width, bottom = top + picture.height;
  m_corners.push_back(Corner(middle - right + up, {left, top}, ink));
  m_corners.push_back(Corner(middle + right + up, {end, top}, ink));
  m_corners.push_back(Corner(middle + right - up, {end, bottom}, ink));
  m_corners.push_back(Corner(middle - right - up, {left, bottom}, ink));
}

// --- The whole ---

static ParticleMoment Scaled(const ParticleMoment& moment, float speed) {
  // The stop is scaled like the age, or the time since then would come out wrong. At speed 2 the
  // ink dries in half the time.
  return {moment.age * speed, moment.stopped * speed, moment.seed};
}

void PaintParticles(const ParticleRecipe& recipe, const ParticleMoment& moment, const ParticleStand& stand,
                    const Viewer& viewer, std::vector<InkCorner>& corners) {
  ParticleMoment now = Scaled(moment, recipe.speed);
  ParticleStand sized = stand;
  sized.size *= recipe.size;
  // Spreads neighbouring seeds apart before each part adds 17: seed 2 gives 279 to the first part
  // and 296 to the second. Parts that draw nothing here take their number too, so a part added at
  // the end leaves the others as they look.
  now.seed *= 131;
  for (const ParticlePart& part : recipe.parts) {
    now.seed += 17;
    PartPainter painter(part, now, sized, viewer, corners);
    if (part.kind == ParticlePart::Stroke)
      for (int copy = 0; copy < part.copies; copy++) painter.Stroke(copy);
    if (part.kind == ParticlePart::Cards)
      for (int card = 0; card < part.count; card++) painter.Card(card);
  }
}

Renderer::Touch TouchOfParticles(const ParticleRecipe& recipe, const ParticleMoment& moment) {
  const ParticleMoment now = Scaled(moment, recipe.speed);
  const float gone = std::clamp((now.age - now.stopped) / kDryingTime, 0.f, 1.f);
  Renderer::Touch touch;
  for (const ParticlePart& part : recipe.parts) {
    const float age = now.age - part.time.begin.from, life = part.time.life.to, hold = part.paint.hold;
    if (part.kind != ParticlePart::Figure || age < 0) continue;
    // A part without a life stays at 0 until the stop and then goes with the drying time.
    const float share = life > 0 ? age / life : gone;
    if (share >= 1) {
      // A figure that dissolved stays gone after the part is over, while a colour just ends.
      if (part.dissolves > 0) touch.dried = 1; // it is gone
      continue;
    }
    constexpr float kAppears = 0.04f; // seconds
    // A part that starts with the effect and holds nearly to its end has its colour from the first
    // frame; others take kAppears to reach it.
    const bool atOnce = part.time.begin.from == 0 && hold > 0.9f;
    const float comes = atOnce ? 1 : std::min(1.f, age / kAppears);
    const float stays = share < hold ? 1 : 1 - (share - hold) / std::max(1 - hold, 1e-3f);
    const float amount = comes * stays * part.paint.strength;
    const auto& color = part.core;
    // Colours are not mixed: the strongest part wins, and the first of equal ones stays.
    if (amount > touch.color.a)
      touch.color = {static_cast<float>(color[0]) / 255, static_cast<float>(color[1]) / 255,
                     static_cast<float>(color[2]) / 255, amount};
    // Positive values dissolve the figure bit by bit, 0.8 at half the life giving 0.4. Negative
    // ones bring it back, from that much down to 0. If several parts dissolve, the last one
    // counts.
    if (part.dissolves > 0) touch.dried = share * part.dissolves;
    if (part.dissolves < 0) touch.dried = (1 - share) * -part.dissolves;
  }
  return touch;
}

} // namespace orvane
