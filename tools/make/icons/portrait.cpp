// The head is painted about the middle of the face, the body about the hollow of the neck, both in units of the icon.
#include "tools/make/icons/portrait.h"

#include "tools/make/figures/person_look.h"
#include "tools/make/icons/icon_painter.h"

#include <algorithm>
#include <cmath>

namespace orvane {

namespace {

// Paints a person's head and shoulders on a tile, from the look in a recipe and two numbers, the
// person's and the picture's. The constructor settles turn, mood, proportions, colours and size;
// Paint then lays the parts from back to front, since each covers what lies under it. The body
// stands upright below the face, the head is tilted about its own middle, and most parts rely on
// the place that an earlier one has set. Edge and Front bend points for the turn of the head, the
// outline less than the features.
constexpr Color kInk = InkColor(0x2B2624), kCream = InkColor(0xF3EBDA), kRed = InkColor(0xB5301F),
                kGold = InkColor(0xD6A843), kCrease = InkColor(0x7A5444), kStraw = InkColor(0xD5B26C),
                kJade = InkColor(0x8DBB9C), kSteel = InkColor(0x9AA3A8);

class Portrait {
public:
  Portrait(const Recipe& person, int who, int picture, int pixels);
  Picture Paint();

private:
  // Turned, the far half of a face is narrower, and all of it moves aside.
  Vector2 Edge(float x, float y) const;
  Vector2 Front(float x, float y) const;
  // Wherever the place was before, this brings it back to the face. The tilt is small: a turn of
  // 0.34 gives 1.7 degrees.
  void AtHead() { m_painter.Place(m_middle, m_turn * 5, m_size); }

  void Line(std::vector<BrushPoint> points, Color color) {
    m_painter.Band(std::move(points), {color, IconPaint::Flat, false, false});
  }
  void Shape(std::vector<Vector2> corners, Color color, bool glossy = false) {
    m_painter.Area(std::move(corners), {color, IconPaint::Round, glossy}, InkCanvas::Round);
  }
  void Flat(std::vector<Vector2> corners, Color color) {
    m_painter.Area(std::move(corners), {color, IconPaint::Flat, false, false}, InkCanvas::Round);
  }
  void Ball(Vector2 at, float wide, float high, Color color, bool glossy = false) {
    m_painter.Oval(at, {wide, high}, {color, IconPaint::Round, glossy});
  }
  void Pin(Vector2 at, float degrees);

  void HairBehind();
  void Body();
  void Armour();
  void Head();
  void Eye(float side);
  void Brow(float side);
  void NoseAndMouth();
  void Marks();
  void Beard();
  void HairInFront();
  void Bun();
  void Hat();
  // Any part of the text will do, so a mark that is contained in a longer word is found as well.
  bool Has(std::string_view mark) const { return m_marks.find(mark) != m_marks.npos; }
  float Own(int feature) const { return m_look.Own(feature); }

  // Declared before the members that are worked out from it, for they are set in the order of
  // declaration.
  const PersonLook m_look;
  // A view only: the text it looks at must outlast the portrait.
  const std::string_view m_marks;
  const int m_who;
  const bool m_child, m_woman, m_old;
  Mood m_mood;
  float m_turn, m_near; // -0.4 to 0.4; the side that is nearer to us
  float m_half, m_jaw;  // half the width of the face; how broad it is below
  float m_size = 1;     // so that hats have room
  Vector2 m_middle;     // of the face
  Color m_skin, m_hair, m_robe, m_trim, m_belt;
  IconPainter m_painter;
};

} // namespace

static Color Mix(Color a, Color b, float share) {
  return {std::lerp(a.r, b.r, share), std::lerp(a.g, b.g, share), std::lerp(a.b, b.b, share), 1};
}

// Red, green and blue are added, so the bound is a mean of 150: 0x8A8680 makes 138 + 134 + 128 =
// 400 and is not pale. Pale hair is what makes a person old here.
static bool IsPale(uint32_t color) { return (color >> 16 & 255) + (color >> 8 & 255) + (color & 255) > 450; }

// How far hair and hat stand above the middle of the face.
static float HeightOf(const PersonLook& look) {
  // The hat goes before the hairdo, because Hat paints no bun under the hats that it knows.
  if (look.hat != "none") return look.hat == "straw" ? 44 : 47;
  if (look.hairdo == "woman") return 47;
  if (look.hairdo == "knot") return 43;
  return 37;
}

Portrait::Portrait(const Recipe& person, int who, int picture, int pixels)
    : m_look(person, who), m_marks(person.Text("marks")), m_who(who), m_child(m_look.scale < 0.8f),
      m_woman(m_look.hairdo == "woman"), m_old(IsPale(m_look.hair)), m_skin(InkColor(m_look.skin)),
      m_hair(InkColor(m_look.hair)), m_robe(InkColor(m_look.robe)), m_trim(InkColor(m_look.trim)),
      m_belt(InkColor(m_look.belt)), m_painter(pixels, static_cast<float>(who) * 4.7f + static_cast<float>(picture)) {
  constexpr float kTurns[] = {0.28f, -0.22f, 0.12f, -0.32f, 0.2f, -0.12f, 0.34f, -0.26f};
  // Steps of 3 go through all eight turns, so one person's first eight pictures differ: for person
  // 0 they take 0, 3, 6, 1, 4, 7, 2, 5.
  m_turn = kTurns[static_cast<size_t>(who + picture * 3) % std::size(kTurns)];
  // Opposite in sign to the turn: a face turned to the right has its near half on the left.
  m_near = m_turn < 0 ? 1.f : -1.f;
  m_mood = MoodOf(m_look.mood, (who + picture) % 3);
  m_half = m_child ? 20 : m_woman ? 16.8f + Own(1) : 17.4f + Own(1) * 2.4f;
  m_jaw = m_child                           ? 0.7f
          : m_woman                         ? Own(2) * 0.4f
          : m_old || m_look.beard == "none" ? 0.2f + Own(2) * 0.3f
                                            : 0.4f + Own(2) * 0.6f;
  // The taller the hat or hair, the smaller the head. A straw hat gives 77 / (26 + 44) = 1.1,
  // plain hair 77 / (26 + 37) = 1.22. The bound of 1.3 takes hold only if HeightOf returns less
  // than about 33.
  m_size = std::min(1.3f, 77 / (26 + HeightOf(m_look)));
  // Sets the chin, 25.5 below the middle, at y = 79 for any size, while the top of hat or hair
  // comes to about 2.5.
  m_middle = {50 + m_turn * 4, 79 - 25.5f * m_size};
}

// For points on the outline of the head. With a turn of 0.28 the far edge at 17 comes to 17.3 and
// the near one at -17 to -15.3. Above y = -6 the shift is smaller, so the skull moves less than
// the jaw.
Vector2 Portrait::Edge(float x, float y) const {
  const bool far = x * m_near < 0;
  const float turned = std::abs(m_turn);
  return {x * (far ? 1 - 0.32f * turned : 1 + 0.03f * turned) + m_turn * (y > -6 ? 6.5f : 3.5f), y};
}

// For what stands on the front of the face. It moves aside much further than the outline, and the
// far half shrinks more: with a turn of 0.28, x = 8 comes to 10.1 and -8 to -4.7.
Vector2 Portrait::Front(float x, float y) const {
  const bool far = x * m_near < 0;
  const float turned = std::abs(m_turn);
  return {m_turn * 12 + x * (far ? 1 - 0.55f * turned : 1 + 0.02f * turned), y};
}

// --- Behind the face ---

void Portrait::HairBehind() {
  AtHead();
  const float half = m_half;
  if (m_look.extra == "cape") {
    // The cape hangs upright from the neck, so it needs a place like that of Body; afterwards the
    // hair needs the head's place again.
    m_painter.Place({50, m_middle.y + 28 * m_size}, 0, m_size);
    Shape({{-17, -6}, {-40, 5}, {-52, 40}, {52, 40}, {40, 5}, {17, -6}}, Mix(m_robe, kInk, 0.35f));
    AtHead();
  }
  if (m_woman)
    Shape({{-half - 3, -14},
           {0, -31},
           {half + 3, -14},
           {half + 4.5f, 12},
           {half + 7, 40},
           {half - 2, 58},
           {-half + 2, 58},
           {-half - 7, 40},
           {-half - 4.5f, 12}},
          m_hair);
  if (m_look.hairdo == "loose")
    Shape({{-half - 4, -18},
           {-8, -34},
           {-2, -28},
           {8, -35},
           {half + 5, -20},
           {half + 12, -6},
           {half + 6, 6},
           {half + 13, 22},
           {half + 4, 30},
           {half + 8, 50},
           {-half - 6, 50},
           {-half - 3, 32},
           {-half - 13, 24},
           {-half - 6, 6},
           {-half - 12, -4}},
          m_hair);
  // Two tails hang on the far side; the second, with end = 1, hangs lower than the first.
  if (m_look.hairdo == "scarf")
    for (float end : {0.f, 1.f})
      m_painter.Band({{-m_near * (half - 1), -13, 2.6f},
                      {-m_near * (half + 8), -7 + end * 5, 3.8f},
                      {-m_near * (half + 10 - end * 4), 6 + end * 7, 4.2f}},
                     {m_belt});
}

// Body calls this once its place is set and the neck is painted, so the numbers count from the
// hollow of the neck.
void Portrait::Armour() {
  const Color plate = Mix(m_robe, kSteel, 0.6f);
  Shape({{-18, 8}, {0, 14}, {18, 8}, {24, 42}, {-24, 42}}, plate, true);
  for (float y : {20.f, 27.f}) Line({{-21, y, 0.5f}, {0, y + 4, 0.8f}, {21, y, 0.5f}}, kInk);
  for (float side : {-1.f, 1.f}) {
    Shape({{side * 13, 0}, {side * 34, 2}, {side * 44, 15}, {side * 41, 27}, {side * 20, 18}}, plate, true);
    m_painter.Band({{side * 20, 18, 1.3f}, {side * 41, 25, 1.5f}}, {m_trim});
  }
  m_painter.Band({{-15, -4, 4.2f}, {0, 9, 4.6f}, {15, -4, 4.2f}}, {m_belt});
}

void Portrait::Body() {
  // The shoulders move against the turn while the face moves with it: at 0.28 the body stands at x
  // = 49.4 and the face at 51.1.
  m_painter.Place({50 - m_turn * 2, m_middle.y + 28 * m_size}, 0, m_size);
  const float neck = m_child ? 6 : m_woman ? 6.4f : 8.6f * m_look.wide;
  const float half = (m_child ? 25 : m_woman ? 30 : 36) * m_look.wide;
  // The robe runs on below the icon's lower edge, and the tile cuts it, so that no hem shows.
  Shape({{-9, -3},
         {-half * 0.6f, 1},
         {-half, 8},
         {-half - 6, 24},
         {-half - 8, 44},
         {half + 8, 44},
         {half + 6, 24},
         {half, 8},
         {half * 0.6f, 1},
         {9, -3}},
        m_robe);
  for (float side : {-1.f, 1.f})
    Line({{side * (half - 9), 16, 0.4f}, {side * (half - 12), 23, 0.9f}, {side * (half - 11), 36, 0.5f}}, kInk);
  Shape({{-neck, -18}, {neck, -18}, {neck + 1, -2}, {neck + 4, 5}, {0, 13}, {-neck - 4, 5}, {-neck - 1, -2}},
        Mix(m_skin, kCrease, 0.25f));
  // Armour brings a band of its own for the neck; the collar, the strap and the beads below are
  // left out with it.
  if (m_look.extra == "armour") return Armour();
  m_painter.Band({{neck + 3, -6, 2.2f}, {neck + 1, 4, 2.4f}, {0, 13, 2.2f}}, {kCream});
  m_painter.Band({{-neck - 3, -6, 2.2f}, {-neck - 1, 4, 2.4f}, {1, 14, 2.2f}}, {kCream});
  m_painter.Band({{-neck - 6, -5, 3.3f}, {-neck - 3, 7, 3.3f}, {-3, 18, 3.3f}}, {m_trim});
  // Painted last and carried on across the middle to x = -14, so this side of the collar laps over
  // the other.
  m_painter.Band({{neck + 6, -5, 3.3f}, {neck + 3, 7, 3.3f}, {-4, 22, 3.3f}, {-14, 36, 3.3f}}, {m_trim});
  if (m_look.extra == "quiver" || m_look.extra == "basket")
    m_painter.Band({{m_near * 25, 0, 2.6f}, {m_near * 16, 18, 2.8f}, {-m_near * 2, 40, 2.8f}}, {InkColor(0x6B4630)});
  if (m_look.hairdo == "bald")
    for (int i = 0; i < 9; i++) {
      // From 0.25 to 2.89 radians, which with y down is the lower half of an oval: the beads run
      // from x = 16.5 through the bottom to -16.5.
      const float turn = 0.25f + static_cast<float>(i) * 0.33f;
      Ball({std::cos(turn) * 17, 3 + std::sin(turn) * 19}, 3, 3, InkColor(0x7A3F2A), true);
    }
}

// --- The face ---

void Portrait::Head() {
  AtHead();
  for (float side : {-1.f, 1.f}) {
    // The far ear is hidden once the turn is over 0.28; of the turns in the list those are -0.32
    // and 0.34.
    if (side * m_near < 0 && std::abs(m_turn) > 0.28f) continue;
    const Vector2 ear = Edge(side * (m_half + 0.6f), 3);
    Ball(ear, 3.2f, 5.2f, m_skin);
    if (m_woman) Ball(ear + Vector2{0, 9}, 1.7f, 2.4f, kJade, true);
  }
  std::vector<Vector2> outline;
  // x is in shares of m_half, y in units. The jaw widens the two lowest side corners: a child's
  // 0.7 makes them 0.891 and 0.514.
  const Vector2 right[] = {
      {0, -26},  {0.74f, -22}, {1, -9}, {0.985f, 4}, {0.8f + 0.13f * m_jaw, 14}, {0.36f + 0.22f * m_jaw, 23},
      {0, 25.5f}};
  for (size_t i = 0; i < 7; i++) outline.push_back(Edge(right[i].x * m_half, right[i].y));
  // The left half goes back up from 5 to 1; 0 and 6 lie on the middle line and must not come
  // twice.
  for (size_t i = 5; i > 0; i--) outline.push_back(Edge(-right[i].x * m_half, right[i].y));
  Shape(std::move(outline), m_skin);
  for (float side : {-1.f, 1.f}) {
    if (m_woman || m_child)
      m_painter.Oval(Front(side * 10.5f, 9.5f), {3.4f, 2.2f},
                     {Mix(m_skin, InkColor(0xDB7F6B), 0.45f), IconPaint::Flat, false, false});
    Eye(side), Brow(side);
  }
  NoseAndMouth();
}

void Portrait::Eye(float side) {
  const bool far = side * m_near < 0;
  const float wide = (m_child ? 5.3f : m_woman ? 5.2f : 4.8f) * (far ? 1 - 0.3f * std::abs(m_turn) : 1);
  const float high = (m_child   ? 3.9f
                      : m_woman ? 3.1f
                                : 2.5f) *
                     m_mood.open * (m_old ? 0.8f : 1),
              up = m_mood.slant * 0.9f;
  const Vector2 eye = Front(side * (8.1f + Own(3) * 1.2f), m_child ? 4.5f : 1.5f);
  // side points outwards, so the inner corner is the one towards the nose for both eyes. As y goes
  // down, a positive slant lifts the outer corner.
  const Vector2 inner{eye.x - side * wide, eye.y + 0.7f}, outer{eye.x + side * wide, eye.y - up};
  const Vector2 lid{eye.x - side * wide * 0.3f, eye.y - high},
      lidOut{eye.x + side * wide * 0.45f, eye.y - high * 0.95f - up * 0.4f};
  Flat({inner,
        lid,
        lidOut,
        outer,
        {eye.x + side * wide * 0.3f, eye.y + high * 0.62f - up * 0.2f},
        {eye.x - side * wide * 0.4f, eye.y + high * 0.7f}},
       InkColor(0xFBF5E8));
  // The iris shrinks with a narrowed eye and is bounded in an open one: for a man a height of 2.5
  // gives 2.75, cut to 2.7, and 1.5 gives 1.77.
  const float iris = std::min(high * 0.98f + 0.3f, m_child ? 3.4f : 2.7f);
  const Vector2 look{eye.x + m_turn * 1.6f, eye.y - high * 0.12f - up * 0.2f};
  const auto dot = [this](Vector2 at, float radius, Color color) {
    m_painter.Oval(at, {radius, radius}, {color, IconPaint::Flat, false, false});
  };
  dot(look, iris, InkColor(0x33241E));
  dot(look - Vector2{iris * 0.35f, iris * 0.4f}, iris * 0.3f + 0.2f, {1, 1, 1, 1});
  const float lash = m_woman ? 1.6f : 0.5f;
  // After the iris, so that the lid lies over its upper rim.
  Line({{inner.x, inner.y, 0.45f},
        {lid.x, lid.y, 1},
        {lidOut.x, lidOut.y, m_woman ? 1.35f : 1.15f},
        {outer.x + side * lash, outer.y - lash * 0.5f, 0.4f}},
       kInk);
  if (!m_old) return;
  Line({{inner.x + side, eye.y + 3.6f, 0.3f}, {eye.x, eye.y + 4.8f, 0.6f}, {outer.x, eye.y + 3.4f, 0.3f}}, kCrease);
  for (float end : {-1.8f, 1.8f})
    Line({{outer.x + side * 1.4f, eye.y, 0.3f}, {outer.x + side * 4, eye.y + end, 0.5f}}, kCrease);
}

void Portrait::Brow(float side) {
  const float wide = m_woman ? 5.2f : 5, thick = (m_woman                  ? 0.85f
                                                  : m_child                ? 0.9f
                                                  : m_look.beard == "none" ? 1.2f
                                                                           : 1.5f) *
                                                 (0.85f + Own(4) * 0.5f);
  const Vector2 brow = Front(side * 8.9f, m_child ? -4.5f : m_woman ? -6.7f : -5.7f);
  const Color color = IsPale(m_look.hair) ? Mix(m_hair, InkColor(0x8A8680), 0.3f) : m_hair;
  // A frown pushes the inner end down by its full amount and lifts the outer end by 0.45 of it.
  Line({{brow.x - side * wide * 1.05f, brow.y + 0.8f + m_mood.frown, thick * 0.75f},
        {brow.x - side * wide * 0.1f, brow.y - 0.7f + m_mood.frown * 0.25f, thick},
        {brow.x + side * wide * 1.15f, brow.y + 0.9f - m_mood.frown * 0.45f, 0.3f}},
       color);
  if (m_old && !m_woman)
    Line({{brow.x + side * wide * 0.5f, brow.y, thick},
          {brow.x + side * wide * 1.3f, brow.y + 2, thick * 0.9f},
          {brow.x + side * wide * 1.6f, brow.y + 7, 0.3f}},
         color);
  if (m_mood.frown > 1) {
    const Vector2 low = Front(side * 1.6f, -3), high = Front(side * 1.3f, -7);
    Line({{low.x, low.y, 0.5f}, {high.x, high.y, 0.3f}}, kCrease);
  }
  if (m_old || (m_look.beard != "none" && Own(5) > 0.4f)) { // beside the mouth
    const Vector2 high = Front(side * 5, 9.5f), low = Front(side * 8, 15);
    Line({{high.x, high.y, 0.3f}, {(high.x + low.x) / 2 + side, (high.y + low.y) / 2, 0.6f}, {low.x, low.y, 0.3f}},
         kCrease);
  }
}

void Portrait::NoseAndMouth() {
  const Color line = InkColor(0x6B4234);
  // The nose leans to the far side, the way the face is turned.
  const float side = -m_near, end = m_child ? 9.2f : 9.8f + Own(6) * 1.4f;
  const Vector2 bridge = Front(side * 1.3f, 3), tip = Front(side * (m_woman || m_child ? 1.8f : 2.9f), end - 0.6f),
                below = Front(-side * 0.6f, end + 0.5f);
  if (m_child)
    Line({{tip.x, tip.y, 0.5f}, {below.x, below.y, 0.6f}}, line);
  else
    Line({{bridge.x, bridge.y, 0.3f},
          {tip.x, tip.y - 1.4f, 0.6f},
          {tip.x + side * 0.3f, tip.y + 0.2f, 0.8f},
          {below.x, below.y, 0.5f}},
         line);

  const float wide = (m_child ? 3.2f : m_woman ? 3.8f : 5.2f) * m_mood.wide, y = m_child ? 14.5f : 16;
  // On a grown face a smile of 1 lifts the corners to 15.45 and sinks the middle to 16.45; a
  // negative one bends the mouth the other way.
  const Vector2 left = Front(-wide, y - m_mood.smile * 0.55f), middle = Front(0, y + m_mood.smile * 0.45f),
                right = Front(wide, y - m_mood.smile * 0.55f);
  if (m_woman)
    Flat({left,
          {middle.x - wide * 0.35f, middle.y - 1.7f},
          {middle.x, middle.y - 1},
          {middle.x + wide * 0.35f, middle.y - 1.7f},
          right,
          {middle.x, middle.y + 2.3f}},
         InkColor(0xBE3F35));
  Line({{left.x, left.y, 0.4f}, {middle.x, middle.y, m_woman ? 0.4f : 0.9f}, {right.x, right.y, 0.4f}},
       InkColor(0x5A2E26));
}

void Portrait::Marks() {
  if (Has("scar")) {
    const Vector2 high = Front(m_near * 12, -9), low = Front(m_near * 9, 12);
    Line({{high.x, high.y, 0.4f}, {(high.x + low.x) / 2 + 1, (high.y + low.y) / 2, 1}, {low.x, low.y, 0.4f}},
         InkColor(0xA8503E));
  }
  if (Has("sign")) {
    const Vector2 at = Front(0, -11);
    Flat({{at.x, at.y - 4}, {at.x, at.y - 4}, {at.x + 2.1f, at.y}, {at.x, at.y + 3}, {at.x - 2.1f, at.y}}, kRed);
  }
  if (Has("veil"))
    Shape({Edge(-m_half * 1.03f, 5), Front(-8, 7.5f), Front(0, 6.4f), Front(8, 7.5f), Edge(m_half * 1.03f, 5),
           Edge(m_half * 0.9f, 20), Edge(m_half * 0.3f, 33), Edge(-m_half * 0.3f, 33), Edge(-m_half * 0.9f, 20)},
          m_trim);
}

void Portrait::Beard() {
  if (m_look.beard == "none") return;
  const float half = m_half;
  // Only a broad person with a short beard gets the full one. On others "short" ends in the tuft
  // on the chin further down, as does any word but "long".
  const bool full = m_look.beard == "short" && m_look.wide > 1.09f;
  const Vector2 chin = Front(0, 20);
  if (full) {
    Shape({Edge(-half * 1.02f, 0), Edge(-half * 0.85f, 9), Front(-8, 12), Front(0, 11.8f), Front(8, 12),
           Edge(half * 0.85f, 9), Edge(half * 1.02f, 0), Edge(half * 1.06f, 16), Edge(half * 0.86f, 27),
           Edge(half * 0.3f, 34), Edge(-half * 0.3f, 34), Edge(-half * 0.86f, 27), Edge(-half * 1.06f, 16)},
          m_hair);
    // The beard has covered the mouth that Head painted, so a new one is drawn on it, and the
    // moustache at the end is skipped.
    Line({{chin.x - 4.4f, chin.y - 3, 0.6f}, {chin.x, chin.y - 2.8f, 1.5f}, {chin.x + 4.4f, chin.y - 3, 0.6f}},
         InkColor(0xA8604E));
    return;
  }
  if (m_look.beard == "long") {
    Shape({Edge(-half * 0.74f, 14),
           {chin.x - 5, chin.y - 1},
           {chin.x + 5, chin.y - 1},
           Edge(half * 0.74f, 14),
           {chin.x + 12, chin.y + 16},
           {chin.x + 7, chin.y + 34},
           {chin.x + 1, chin.y + 45},
           {chin.x + 1, chin.y + 45},
           {chin.x - 6, chin.y + 34},
           {chin.x - 12, chin.y + 16}},
          m_hair);
    for (float i : {-1.f, 0.f, 1.f})
      Line({{chin.x + i * 4, chin.y + 4, 0.3f},
            {chin.x + i * 5, chin.y + 18, 0.6f},
            {chin.x + i * 2.6f, chin.y + 36, 0.3f}},
           Mix(m_hair, m_old ? kInk : kCream, 0.3f));
  } else {
    const float length = 9 + Own(7) * 6;
    Shape({{chin.x - 3, chin.y + 1},
           {chin.x + 3, chin.y + 1},
           {chin.x + 3.8f, chin.y + 6},
           {chin.x + 0.6f, chin.y + 2 + length},
           {chin.x + 0.6f, chin.y + 2 + length},
           {chin.x - 3, chin.y + 6}},
          m_hair);
  }
  // The ends of the moustache hang 10 units lower with a long beard, otherwise as low as the
  // person's own trait says.
  const float drop = m_look.beard == "long" ? 10 : Own(8) * 3, thick = m_look.beard == "long" ? 1.6f : 1;
  for (float side : {-1.f, 1.f}) {
    const Vector2 lip = Front(side * 1.1f, 12.6f), cheek = Front(side * 4.6f, 12.9f),
                  end = Front(side * 8.4f, 13.4f + drop);
    Line({{lip.x, lip.y, thick * 0.7f}, {cheek.x, cheek.y, thick}, {end.x, end.y, 0.3f}}, m_hair);
  }
}

// --- Above it ---

void Portrait::HairInFront() {
  if (m_look.hairdo == "bald") return;
  const float half = m_half, line = m_old ? -17 : -14.5f;
  std::vector<Vector2> hair;
  // This runs over the crown from left to right; below then comes back from right to left. A list
  // in the other order would make the outline cross itself.
  for (Vector2 at : {Vector2{-half - 1.6f, 5},
                     {-half - 3, -10},
                     {-half * 0.78f, -25},
                     {0, -31},
                     {half * 0.78f, -25},
                     {half + 3, -10},
                     {half + 1.6f, 5}})
    hair.push_back(Edge(at.x, at.y));
  std::vector<Vector2> below;
  if (m_look.hairdo == "loose")
    below = {{half - 3, -1},      {half * 0.7f, -12},  {half * 0.45f, -7}, {half * 0.2f, -14},
             {-half * 0.15f, -6}, {-half * 0.4f, -13}, {-half * 0.7f, -9}, {-half + 3, 0}};
  else if (m_child || (m_woman && m_who % 3 == 1)) // a fringe
    below = {{half - 2.6f, -3},     {half * 0.62f, -7.5f},  {half * 0.2f, -9},
             {-half * 0.2f, -8.6f}, {-half * 0.62f, -7.2f}, {-half + 2.6f, -3}};
  else if (m_woman)
    below = {{half - 2, -2},      {half * 0.78f, -9},  {half * 0.4f, -15}, {0, -19.5f},
             {-half * 0.4f, -15}, {-half * 0.78f, -9}, {-half + 2, -2}};
  else
    below = {{half - 1.6f, -1},
             {half * 0.84f, line + 4},
             {half * 0.46f, line - 1.5f},
             {0, line + Own(9) * 4 - 1.5f},
             {-half * 0.46f, line - 1.5f},
             {-half * 0.84f, line + 4},
             {-half + 1.6f, -1}};
  for (Vector2 at : below) hair.push_back(Edge(at.x, at.y));
  Shape(std::move(hair), m_hair);
  // Strands must differ from the hair: ink on the pale hair of the old, cream on that of the
  // others.
  const Color strand = Mix(m_hair, m_old ? kInk : kCream, 0.22f);
  for (float i : {-2.f, -1.f, 0.f, 1.f, 2.f}) {
    const Vector2 low = Edge(i * half * 0.34f, line - 4 + std::abs(i) * 1.4f), high = Edge(i * half * 0.2f, -28);
    Line({{low.x, low.y, 0.3f}, {(low.x + high.x) / 2 + i * 0.6f, (low.y + high.y) / 2, 0.5f}, {high.x, high.y, 0.2f}},
         strand);
  }
  if (m_woman || m_look.hairdo == "loose")
    for (float side : {-1.f, 1.f}) {
      const Vector2 high = Edge(side * (half + 0.4f), -6), low = Edge(side * (half + 1.4f), 12);
      m_painter.Band(
          {{high.x, high.y, 2.4f}, {low.x, low.y, 2.2f}, {low.x + side * (Own(10) * 4 - 2), low.y + 18, 0.5f}},
          {m_hair});
    }
}

void Portrait::Pin(Vector2 at, float degrees) {
  // 0.01745 is one degree in radians. The pin reaches 13 units to either side of its middle, and
  // the ball sits on the end that the angle points to.
  const float turn = degrees * 0.01745f;
  const Vector2 way{std::cos(turn) * 13, std::sin(turn) * 13};
  m_painter.Band({{at.x - way.x, at.y - way.y, 0.9f}, {at.x + way.x, at.y + way.y, 1}}, {kGold});
  Ball(at + way, 2.2f, 2.2f, kGold, true);
}

void Portrait::Bun() {
  // The bun stays nearly still when the head turns: at 0.28 it moves by 0.6, where Front moves the
  // face by 3.4.
  const float x = m_turn * 2;
  if (m_look.hairdo == "knot") {
    Ball({x, -34.5f}, m_old ? 5.2f : 6.6f, m_old ? 5 : 6.2f, m_hair);
    m_painter.Band({{x - 5.6f, -29.5f, 1.9f}, {x + 5.6f, -29.5f, 1.9f}}, {m_belt});
    Pin({x, -34}, -8 * m_near);
  } else if (m_look.hairdo == "child") {
    for (float side : {-1.f, 1.f}) {
      Ball({x + side * 16, -27}, 7.6f, 7.4f, m_hair);
      m_painter.Band({{x + side * 11, -21, 1.9f}, {x + side * 17, -19.5f, 1.9f}}, {kRed});
    }
  } else if (m_woman) {
    // Four ways to put up the hair, by the person's number and so the same in each picture. The
    // fringe goes by threes, so both together repeat after twelve persons.
    const int kind = m_who % 4;
    if (kind == 0) {
      for (float side : {-1.f, 1.f})
        Shape({{x + side * 3, -27}, {x + side * 8, -41}, {x + side * 17, -38}, {x + side * 15, -24}}, m_hair);
      Ball({x, -30}, 6, 5, m_hair);
    } else if (kind == 1) {
      Ball({x - 1, -34}, 12, 8, m_hair), Ball({x + 3, -40}, 7, 5, m_hair);
      Pin({x + 2, -34}, -16);
    } else if (kind == 2) {
      for (float side : {-1.f, 1.f}) m_painter.Ring({x + side * 8.5f, -35.5f}, 6.6f, 2.6f, {m_hair});
      Ball({x, -29.5f}, 7, 4, m_hair);
    } else {
      Ball({x + m_near * 14, -28}, 9, 8, m_hair);
      Pin({x + m_near * 14, -28}, m_near * 40);
    }
    const Vector2 flower = Edge(-m_near * m_half * 0.8f, -20);
    for (int i = 0; i < 5; i++) {
      // 1.257 is a fifth of a full circle. The petals come before the heart of the flower, which
      // lies over them.
      const float turn = static_cast<float>(i) * 1.257f;
      Ball(flower + Vector2{std::cos(turn), std::sin(turn)} * 3.4f, 2.5f, 2.5f, Mix(m_belt, kCream, 0.25f));
    }
    Ball(flower, 1.7f, 1.7f, kGold);
  }
}

// Works in the head's place, which Head set and the parts after it kept. A hat that is known here
// goes before the scarf, and the scarf before the bun, so the bun is painted only if there is
// neither.
void Portrait::Hat() {
  const float half = m_half, x = m_turn * 3;
  if (m_look.hat == "straw") {
    m_painter.Area({{-40 + x, -9},
                    {-18 + x, -25},
                    {x, -42},
                    {x, -42},
                    {18 + x, -25},
                    {40 + x, -9},
                    {22 + x, -6},
                    {x, -4.5f},
                    {-22 + x, -6}},
                   {kStraw}, InkCanvas::Round);
    for (float i = -3; i <= 3; i++)
      Line({{x + i * 1.2f, -38, 0.2f}, {x + i * 10.5f, -10 + std::abs(i) * 0.6f, 0.6f}}, InkColor(0xA8874C));
    for (float side : {-1.f, 1.f})
      Line({{side * half + x, -6, 0.6f}, {side * half * 0.85f + x, 14, 0.7f}, {x, 27, 0.6f}}, m_belt);
  } else if (m_look.hat == "official") {
    const Color black = InkColor(0x3D3735);
    // The wings go first, so that the cap covers their inner ends.
    for (float side : {-1.f, 1.f})
      m_painter.Band({{x + side * 16, -17, 1.4f}, {x + side * 27, -19, 2.8f}, {x + side * 39, -17, 3.2f}}, {black});
    Shape({{-half - 2 + x, -9},
           {-half - 1 + x, -22},
           {-14 + x, -26},
           {-12 + x, -39},
           {x, -43},
           {12 + x, -39},
           {14 + x, -26},
           {half + 1 + x, -22},
           {half + 2 + x, -9},
           {x * 1.6f, -12.5f}},
          black);
    // x * 2 here and x * 3 for the stone below: what lies further forward moves further with the
    // turn.
    m_painter.Band({{-half - 1 + x, -12, 1.9f}, {x * 2, -15.5f, 2}, {half + 1 + x, -12, 1.9f}}, {m_trim});
    Ball({x * 3, -18}, 3.4f, 3.8f, kJade, true);
  } else if (m_look.hat == "crown") {
    Ball({x, -32}, 7, 6, m_hair);
    Shape({{x - 8, -28}, {x - 10, -40}, {x - 4, -36}, {x, -45}, {x, -45}, {x + 4, -36}, {x + 10, -40}, {x + 8, -28}},
          kGold, true);
    Ball({x, -33}, 2.6f, 2.6f, kRed, true);
  } else if (m_look.hairdo == "scarf") {
    Shape({{-half - 3 + x, -6},
           {-half - 2 + x, -22},
           {-8, -33},
           {10, -33},
           {half + 2 + x, -22},
           {half + 3 + x, -6},
           {x * 2, -12}},
          m_belt);
    m_painter.Band({{-half - 2 + x, -8, 3}, {x * 2, -13, 3.2f}, {half + 2 + x, -8, 3}}, {Mix(m_belt, kInk, 0.25f)});
  } else {
    Bun();
  }
}

Picture Portrait::Paint() {
  // The tile must come first, for only what is painted later is kept within it.
  m_painter.Tile(Mix(InkColor(0xE6DAC1), m_robe, 0.26f));
  HairBehind();
  Body();
  Head();
  Marks();
  Beard();
  HairInFront();
  Hat();
  // After all the parts, because the line goes around the whole.
  m_painter.Rim();
  return m_painter.ToPicture();
}

// Each portrait is painted once and dropped; a second Paint would lay the parts over those already
// there.
Picture PaintPortrait(const Recipe& person, int who, int picture, int pixels) {
  return Portrait(person, who, picture, pixels).Paint();
}

} // namespace orvane
