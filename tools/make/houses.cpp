// Houses in ink: walls between posts, roofs with lifted corners, and what tells one from the other.
#include "tools/make/houses.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const Color kInk = InkColor(0x2B2624), kSlate = InkColor(0x5D666B), kWall = InkColor(0xEFE6D3);
static const Color kWood = InkColor(0x8A6A50), kStraw = InkColor(0xC79A5E), kRed = InkColor(0xB23A2B);

// A building stands on the middle of its canvas, this far above the lower edge.
static constexpr float kGround = 26;

static void Line(InkCanvas& canvas, const std::vector<BrushPoint>& points, Color color = kInk) {
  canvas.Stroke(points, color);
}

// --- Roofs ---

namespace {

struct Roof {
  // Rows of the canvas, counted downwards, so top is the smaller number.
  float top, eaves;         // heights on the canvas
  float ridge, width, lift; // half as wide as its ridge and its eaves; how far the corners rise
  Color tiles = kSlate;
};

} // namespace

// The place on the roof's side at a part of its way down.
static Vector2 OnSlope(const Roof& roof, float middle, float side, float down) {
  // The way outwards starts slowly and the way down quickly, which makes the slope hollow. With a
  // ridge of 50, a width of 82 and 30 between top and eaves, half way is about 63 out and 18 down.
  // The lift works only on the last 30 percent, and at 1 the point meets EavesAt at the corner.
  return {middle + side * (roof.ridge + (roof.width - roof.ridge) * std::pow(down, 1.25f)),
          roof.top + (roof.eaves - roof.top) * std::pow(down, 0.72f) - roof.lift * Smooth(0.7f, 1, down)};
}

static float EavesAt(const Roof& roof, float across) {
  // Across runs from -1 to 1. The third power keeps the middle nearly level: half way to the
  // corner only an eighth of the lift is reached.
  return roof.eaves - roof.lift * std::pow(std::abs(across), 3.0f);
}

static void PaintTiles(InkCanvas& canvas, const Roof& roof, float middle) {
  std::vector<Vector2> shape;
  // The outline runs in one go: down the left slope, along the eaves to the right, and up the
  // right slope. Another order would make the shape cross itself.
  for (int i = 0; i <= 8; i++) shape.push_back(OnSlope(roof, middle, -1, static_cast<float>(i) / 8));
  // Leaves out 0 and 12, because the slopes already bring the two corners.
  for (int i = 1; i < 12; i++) {
    const float across = static_cast<float>(i) / 6 - 1;
    shape.push_back({middle + across * roof.width, EavesAt(roof, across) + 2});
  }
  for (int i = 8; i >= 0; i--) shape.push_back(OnSlope(roof, middle, 1, static_cast<float>(i) / 8));
  canvas.Shape(shape, roof.tiles, 0.3f);

  // About one line of tiles per 7 pixels of half width: 82 gives 11 rows and 21 lines. The
  // outermost places are left out, since PaintRoof draws the edges there. A roof narrower than 7
  // gets no lines, and the division below is not reached.
  const int rows = static_cast<int>(roof.width / 7);
  for (int i = 1 - rows; i < rows; i++) {
    const float across = static_cast<float>(i) / static_cast<float>(rows);
    // The lines fan out from the short ridge to the wide eaves and stop a little short of the full
    // width, inside the drawn edge.
    const float from = middle + across * roof.ridge, to = middle + across * roof.width * 0.97f;
    Line(canvas,
         {{from, roof.top + 3, 0.5f},
          {std::lerp(from, to, 0.4f), std::lerp(roof.top, roof.eaves, 0.55f), 0.9f},
          {to, EavesAt(roof, across) - 1, 1}},
         Thin(kInk, 0.42f));
  }
}

static void PaintRoof(InkCanvas& canvas, const Roof& roof) {
  // The roof is centred on the canvas; a Roof has no place of its own sideways.
  const float middle = static_cast<float>(canvas.Width()) / 2;
  PaintTiles(canvas, roof, middle);
  std::vector<BrushPoint> eaves;
  for (int i = 0; i <= 10; i++) {
    const float across = static_cast<float>(i) / 5 - 1;
    // The brush thins from 2 in the middle to 1.4 at the lifted corners. The 2 added to the height
    // is the same as in PaintTiles, so the line lies on the rim of the tiles.
    eaves.push_back({middle + across * roof.width, EavesAt(roof, across) + 2, 2 - 0.6f * std::abs(across)});
  }
  Line(canvas, eaves);
  for (const float side : {-1.0f, 1.0f}) {
    std::vector<BrushPoint> edge;
    for (int i = 0; i <= 4; i++) {
      const Vector2 at = OnSlope(roof, middle, side, static_cast<float>(i) / 4);
      edge.push_back({at.x, at.y, 1.5f});
    }
    Line(canvas, edge);
  }
  const float left = middle - roof.ridge, right = middle + roof.ridge;
  // The ridge is drawn last, over the upper ends of the tile lines and edges. Its tips reach 7
  // beyond the ridge and 6 above it, so a roof needs that much room above its top.
  Line(canvas, {{left - 7, roof.top - 6, 1.6f},
                {left + 4, roof.top, 3},
                {middle, roof.top + 1, 3},
                {right - 4, roof.top, 3},
                {right + 7, roof.top - 6, 1.6f}});
}

// --- Walls ---

static void PaintBox(InkCanvas& canvas, float left, float top, float right, float bottom, Color color,
                     float pool = 0.15f) {
  canvas.Shape({{left, top}, {right, top}, {right, bottom}, {left, bottom}}, color, pool);
}

// Bays between posts: windows, and a door in the middle.
static void PaintWalls(InkCanvas& canvas, float halfWidth, float top, float bottom, int bays) {
  const float middle = static_cast<float>(canvas.Width()) / 2, left = middle - halfWidth, right = middle + halfWidth;
  PaintBox(canvas, left, top, right, bottom, kWall, 0.1f);
  // The shade belongs before the panels and posts, which are painted over it.
  canvas.Wash({left, top, right - left, 16}, Thin(kInk, 0.42f), // below the eaves
              [=](float, float y) { return 1 - Smooth(top, top + 15, y); });
  const auto post = [&](int i) { return std::lerp(left, right, static_cast<float>(i) / static_cast<float>(bays)); };
  for (int i = 0; i < bays; i++) {
    // With an odd number this is the middle bay; a single bay is all door. With four there is no
    // middle one and the door sits just right of it: for a half width of 56, between the posts at
    // 0 and 28.
    const bool door = i == bays / 2;
    // A door goes down to the floor, while a window stops 14 above it. The 6 on each side leaves a
    // strip of wall beside the posts.
    const float from = post(i) + 6, to = post(i + 1) - 6, sill = door ? bottom : bottom - 14;
    PaintBox(canvas, from, top + 14, to, sill, door ? InkColor(0x4A3B32) : InkColor(0xC9AE86));
    for (const float part : {0.33f, 0.66f}) {
      const float x = std::lerp(from, to, part);
      if (!door) Line(canvas, {{x, top + 14, 0.8f}, {x, sill, 0.8f}}, kWood);
    }
  }
  // One post more than there are bays, so that both ends are closed.
  for (int i = 0; i <= bays; i++) Line(canvas, {{post(i), top, 2.2f}, {post(i), bottom + 2, 2.4f}}, InkColor(0x6E5341));
  // The base lies below the given bottom, 9 deep, and up to 12 wider on each side. On an upper
  // storey it covers the ridge of the roof underneath, which makes the two parts join.
  canvas.Shape({{left - 8, bottom}, {right + 8, bottom}, {right + 12, bottom + 9}, {left - 12, bottom + 9}},
               InkColor(0x9A9C98), 0.2f);
  Line(canvas, {{left - 12, bottom + 10, 1.2f}, {middle, bottom + 10, 1.5f}, {right + 12, bottom + 10, 1.2f}});
}

// --- Marks ---

static void PaintShadow(InkCanvas& canvas) {
  const auto width = static_cast<float>(canvas.Width()), ground = static_cast<float>(canvas.Height()) - kGround + 8;
  canvas.Wash({0, ground - 20, width, 44}, Thin(kInk, 0.3f), [=](float x, float y) {
    // A flat ellipse with its middle 8 below the ground line, 0.46 of the canvas to each side and
    // 17 up and down. It is even in the inner 0.4 and fades out from there.
    return 1 - Smooth(0.4f, 1, std::hypot((x / width - 0.5f) / 0.46f, (y - ground) / 17));
  });
}

static void PaintFlag(InkCanvas& canvas, float x, float y, float height, Color color) {
  // The height runs downwards from y, so y is the top of the pole.
  Line(canvas, {{x, y, 1.8f}, {x, y + height, 2}}, InkColor(0x6E5341));
  canvas.Shape({{x + 2, y + 4}, {x + 26, y + 8}, {x + 24, y + 44}, {x + 2, y + 42}}, color, 0.2f);
}

static void PaintLantern(InkCanvas& canvas, float x, float y) {
  Line(canvas, {{x, y - 9, 0.8f}, {x, y, 0.8f}});
  Disc(canvas, {x, y + 6}, 6.4f, kRed);
  Line(canvas, {{x, y + 13, 1}, {x, y + 19, 1}}, kRed);
}

static void PaintSmoke(InkCanvas& canvas, float x, float y, float size) {
  for (int i = 0; i < 4; i++) {
    const auto puff = static_cast<float>(i);
    // Each puff is 17 times size higher than the last and drifts from side to side, while its
    // radius grows from 7 to about 20.
    const Vector2 at{x + std::sin(puff * 1.3f) * 9 * size + puff * 4, y - puff * 17 * size};
    // The wash reaches 90 above the start. The highest puff sits 51 times size up and frays out to
    // about 25, so a size above roughly 1.27 could be cut off at the top.
    canvas.Wash({x - 40, y - 90, 90, 100}, Thin(InkColor(0x9A9C98), 0.34f), [=](float px, float py) {
      const float edge = std::hypot(px - at.x, py - at.y) / (7 + puff * 4.4f);
      // The cloud shifts the edge in and out by up to a quarter of the radius, so that the puffs
      // don't look like discs.
      return 1 - Smooth(0.3f, 1, edge + (Cloud(px * 0.1f, py * 0.1f, 2) - 0.5f) * 0.5f);
    });
  }
}

// --- The buildings: x from the middle, y up from the ground ---

namespace {

struct Site {
  // Must stay the first member: the two below are worked out from it, and members are set up in
  // the order they are declared. It is a reference, so a Site may not outlive its canvas.
  InkCanvas& canvas;
  // On a canvas 190 high the ground is at row 164, so anything higher than 164 above the ground is
  // lost; at 250 there are 224.
  float middle = static_cast<float>(canvas.Width()) / 2, ground = static_cast<float>(canvas.Height()) - kGround;

  void Walls(float halfWidth, float bottom, float top, int bays) const {
    // Turns heights above the ground into rows. Bottom comes before top here, but PaintWalls wants
    // the top first.
    PaintWalls(canvas, halfWidth, ground - top, ground - bottom, bays);
  }
  void Cover(float top, float eaves, float ridge, float width, float lift, Color tiles = kSlate) const {
    PaintRoof(canvas, {ground - top, ground - eaves, ridge, width, lift, tiles});
  }
  // The radius is passed on as it is; only the place is converted.
  BrushPoint At(float x, float y, float radius) const { return {middle + x, ground - y, radius}; }
  void Beam(BrushPoint from, BrushPoint to, Color color = kWood) const { Line(canvas, {from, to}, color); }
};

} // namespace

// Built from the ground up, and that order matters. Each roof starts below the top of its walls
// and covers it, as 44 against 50, and the next walls begin just above the ridge, at 76 over 74,
// with their base hanging over it.
static void PaintTower(const Site& site) {
  site.Walls(50, 0, 50, 3);
  site.Cover(74, 44, 50, 82, 13);
  site.Walls(36, 76, 112, 3);
  site.Cover(134, 106, 36, 62, 12);
  site.Walls(24, 136, 164, 1);
  site.Cover(196, 158, 6, 46, 12);
  // The tip is 214 above the ground, which is row 10 on this building's taller canvas. The others'
  // height of 190 would cut it off.
  site.Beam(site.At(0, 214, 1.6f), site.At(0, 196, 3), kStraw);
}

static void PaintArmoury(const Site& site) {
  site.Walls(74, 0, 60, 3);
  site.Cover(112, 52, 44, 104, 17, InkColor(0x505A62));
  site.Beam(site.At(0, 146, 1), site.At(0, 96, 3.4f), InkColor(0x8E989B)); // a blade on the ridge
  site.Beam(site.At(-10, 108, 2), site.At(10, 108, 2), kInk);
}

static void PaintPost(const Site& site) {
  site.Walls(62, 0, 54, 3);
  site.Cover(102, 46, 46, 92, 14);
  // The pole is 122 long from 112 up, so its foot stands 10 below the ground line, in front of the
  // walls.
  PaintFlag(site.canvas, site.middle + 76, site.ground - 112, 122, InkColor(0x5E7F78));
}

// An open gate with a target and a rack of spears.
static void PaintTrainingYard(const Site& site) {
  for (const float x : {-72.0f, 72.0f}) site.Beam(site.At(x, 84, 5), site.At(x, -4, 5.4f));
  site.Cover(118, 84, 68, 100, 13);
  site.Beam(site.At(-72, 64, 3.6f), site.At(72, 64, 3.6f));
  for (const float x : {14.0f, 26.0f, 38.0f, 50.0f})
    site.Beam(site.At(x, 58, 1.8f), site.At(x - 3, -2, 2.2f), InkColor(0xA9825F));
  site.Beam(site.At(6, 30, 2.6f), site.At(58, 30, 2.6f));
  Line(site.canvas, {site.At(-46, -4, 2.4f), site.At(-34, 20, 2.4f), site.At(-22, -4, 2.4f)}, kWood);
  // From large to small: each disc covers the last except for its rim, so the first leaves an
  // outline 3 wide and the second a ring of 5.5. The colours below belong to these radii by their
  // place.
  static constexpr float kRings[] = {23, 20, 14.5f};
  const Color colors[] = {kInk, InkColor(0x9C4A3A), InkColor(0xE3D3B4)};
  for (size_t i = 0; i < std::size(kRings); i++)
    Disc(site.canvas, {site.middle - 34, site.ground - 30}, kRings[i], colors[i]);
}

static void PaintAlchemist(const Site& site) {
  PaintSmoke(site.canvas, site.middle + 30, site.ground - 108, 0.9f);
  site.Walls(54, 0, 54, 3);
  // A ridge of only 12 against eaves of 84 makes this roof nearly a point, on which the ball sits.
  site.Cover(116, 46, 12, 84, 13, InkColor(0x667A72));
  Disc(site.canvas, {site.middle, site.ground - 122}, 8, kStraw);
}

static void PaintSmithy(const Site& site) {
  PaintSmoke(site.canvas, site.middle - 44, site.ground - 122, 0.6f);
  // The chimney reaches down to 60 and the roof, painted later, starts at 92, so the roof hides
  // its foot.
  PaintBox(site.canvas, site.middle - 56, site.ground - 124, site.middle - 34, site.ground - 60, InkColor(0x8A827A),
           0.3f);
  site.Beam(site.At(-58, 124, 2.4f), site.At(-32, 124, 2.4f), kInk);
  site.Walls(66, 0, 54, 3);
  site.Cover(92, 46, 54, 92, 9, InkColor(0x6E5F55));
  // The glow has to follow the walls, or the dark door would cover it. The door is 32 wide, and
  // the light reaches 20 to each side, so some falls on the wall.
  const Vector2 fire{site.middle, site.ground - 14};
  site.canvas.Wash({fire.x - 24, fire.y - 28, 48, 44}, InkColor(0xE08A3C),
                   [=](float x, float y) { return (1 - Smooth(2, 20, std::hypot(x - fire.x, y - fire.y))) * 0.95f; });
}

static void PaintMarketHall(const Site& site) {
  // An odd number of bays here and above puts both doors on the middle line.
  site.Walls(76, 0, 54, 5);
  site.Cover(82, 46, 78, 108, 14);
  site.Walls(44, 84, 112, 3);
  site.Cover(146, 106, 34, 74, 14);
  for (const float x : {-58.0f, 58.0f}) PaintLantern(site.canvas, site.middle + x, site.ground - 36);
}

static void PaintInn(const Site& site) {
  site.Walls(70, 0, 50, 3);
  site.Cover(72, 42, 70, 96, 11, InkColor(0x6F6A63));
  site.Walls(56, 74, 108, 4);
  site.Cover(146, 102, 44, 84, 14, InkColor(0x6F6A63));
  PaintFlag(site.canvas, site.middle - 98, site.ground - 104, 112, kStraw);
}

static void PaintStall(const Site& site) {
  PaintBox(site.canvas, site.middle - 68, site.ground - 42, site.middle + 68, site.ground, InkColor(0xA9825F), 0.2f);
  for (const float side : {-1.0f, 1.0f}) site.Beam(site.At(side * 68, 92, 3), site.At(side * 64, 0, 3));
  for (int i = 0; i < 6; i++) { // the striped awning
    // Strips are 28 apart at the foot, and lean pulls the upper ends together as i grows. The foot
    // thus spans -84 to 84 and the top only about -76 to 75, which makes the awning narrower
    // above.
    const float left = site.middle - 84 + static_cast<float>(i) * 28, lean = static_cast<float>(i) * 2.6f;
    site.canvas.Shape({{left + 8 - lean, site.ground - 108},
                       {left + 32 - lean, site.ground - 108},
                       {left + 28, site.ground - 70},
                       {left, site.ground - 70}},
                      i % 2 ? kWall : InkColor(0x8C9DA3), 0.15f);
  }
  Line(site.canvas, {site.At(-84, 69, 1.6f), site.At(0, 67, 2), site.At(84, 69, 1.6f)});
  // The counter ends at 42 and the discs, 9 in radius, have their middles at 48, so they overlap
  // its edge a little and seem to rest on it.
  for (const float x : {-40.0f, -14.0f, 14.0f, 40.0f})
    Disc(site.canvas, {site.middle + x, site.ground - 48}, 9, x < 0 ? kStraw : InkColor(0x7C9B8A));
}

// --- Where nobody lives ---

// A mouth in a rock, with moss or snow on top.
static void PaintRock(const Site& site, Color rock, Color cover) {
  const auto at = [&](float x, float y) { return Vector2{site.middle + x, site.ground - y}; };
  // Goes from the left foot over the top to the right foot. The shaded side and the cover below
  // repeat some of these points, so a moved corner has to be moved there too or the colours leave
  // the outline.
  const std::vector<Vector2> outline = {at(-102, -2), at(-90, 36), at(-70, 54), at(-60, 90), at(-34, 102), at(-16, 132),
                                        at(10, 126),  at(26, 104), at(50, 96),  at(64, 60),  at(86, 44),   at(100, -2)};
  site.canvas.Shape(outline, rock, 0.3f);
  site.canvas.Shape({at(10, 126), at(26, 104), at(50, 96), at(64, 60), at(86, 44), at(100, -2), at(54, -2), at(50, 40),
                     at(30, 66), at(22, 92)},
                    Thin(InkColor(0x4F5B60), 0.3f), 0.1f); // the side without light
  site.canvas.Shape({at(-62, 88), at(-34, 102), at(-16, 132), at(10, 126), at(26, 104), at(50, 96), at(56, 80),
                     at(36, 88), at(20, 82), at(2, 100), at(-18, 94), at(-36, 82), at(-50, 84)},
                    cover, 0.12f);
  // Stroked piece by piece, which keeps the corners hard and makes each piece taper. The last
  // point is not joined to the first, so no line runs along the ground.
  for (size_t i = 0; i + 1 < outline.size(); i++)
    Line(site.canvas, {{outline[i].x, outline[i].y, 1.7f}, {outline[i + 1].x, outline[i + 1].y, 1.3f}});
  Line(site.canvas, {site.At(-70, 54, 1.4f), site.At(-58, 40, 1.1f), site.At(-60, 16, 0.4f)}, Thin(kInk, 0.6f));
  Line(site.canvas, {site.At(64, 60, 1.4f), site.At(58, 34, 1.1f), site.At(66, 12, 0.4f)}, Thin(kInk, 0.6f));
  // The mouth comes after the shade and the cracks, so that it is even and dark throughout.
  site.canvas.Shape(
      {at(-38, -2), at(-40, 22), at(-30, 46), at(-10, 60), at(12, 54), at(28, 36), at(32, 14), at(30, -2)},
      InkColor(0x34363A), 0.3f, InkCanvas::Round);
}

static void PaintCrystal(const Site& site, float x, float height, float lean) {
  // Lean shifts a point sideways in proportion to its height: with 0.16 the tip of a crystal 48
  // high moves about 8 to the right, while the foot stays nearly in place.
  const auto at = [&](float along, float y) { return Vector2{site.middle + x + along + lean * y, site.ground - y}; };
  site.canvas.Shape({at(-7, -4), at(-8, height * 0.7f), at(0, height), at(8, height * 0.66f), at(7, -4)},
                    InkColor(0xC4DCE4), 0.3f);
  for (const float side : {-8.0f, 8.0f}) {
    const Vector2 foot = at(side, -4), edge = at(side, height * 0.68f), tip = at(0, height);
    Line(site.canvas, {{foot.x, foot.y, 0.9f}, {edge.x, edge.y, 1.2f}, {tip.x, tip.y, 0.8f}}, Thin(kInk, 0.75f));
  }
}

static void PaintCavern(const Site& site) { PaintRock(site, InkColor(0xA39E94), InkColor(0x9DA98F)); }

static void PaintIceCavern(const Site& site) {
  PaintRock(site, InkColor(0xA3BAC6), InkColor(0xF2F5F3));
  // The crystals follow the rock, so they stand in front of it. The negative lean tilts the outer
  // left one away from the mouth.
  PaintCrystal(site, -66, 40, -0.2f);
  PaintCrystal(site, -50, 26, 0.1f);
  PaintCrystal(site, 52, 48, 0.16f);
  PaintCrystal(site, 70, 26, 0.3f);
}

// A hall of which one side still has its roof.
static void PaintRuin(const Site& site) {
  const auto at = [&](float x, float y) { return Vector2{site.middle + x, site.ground - y}; };
  PaintBox(site.canvas, site.middle - 92, site.ground - 9, site.middle + 92, site.ground + 2, InkColor(0x9A9C98), 0.2f);
  PaintBox(site.canvas, site.middle - 66, site.ground - 58, site.middle - 8, site.ground - 9, InkColor(0xD9CFB9), 0.3f);
  // Place and height of each post. They get shorter to the right, where the roof is missing; the
  // lower ends all stand on the floor at 9.
  static constexpr float kPosts[][2] = {{-70, 64}, {-36, 62}, {-4, 60}, {34, 44}, {70, 24}};
  for (const auto& [x, height] : kPosts) site.Beam(site.At(x, height, 3.4f), site.At(x, 9, 3.8f), InkColor(0x7C6250));
  site.canvas.Shape(
      {at(-104, 62), at(-74, 78), at(-50, 112), at(-6, 114), at(4, 96), at(-4, 84), at(12, 70), at(2, 56)},
      InkColor(0x5D666B), 0.35f);
  for (int i = 0; i < 7; i++) { // tiles
    // The lines lie 6.4 apart at the ridge and 14 at the eaves, so they spread with the remaining
    // piece of roof: the first runs from -46 to -88, the last from about -8 to -4.
    const float top = -46 + 6.4f * static_cast<float>(i), foot = -88 + 14 * static_cast<float>(i);
    Line(site.canvas, {site.At(top, 110, 0.7f), site.At(foot, 62, 1.1f)}, Thin(kInk, 0.5f));
  }
  Line(site.canvas, {site.At(-106, 64, 2.6f), site.At(-60, 59, 2.4f), site.At(4, 55, 1.6f)});
  Line(site.canvas, {site.At(-56, 118, 3), site.At(-48, 112, 2.8f), site.At(-6, 114, 2.2f)});
  for (const Vector2 tile : {Vector2{18, 12}, {48, 11}, {56, 15}, {86, 10}}) // fallen
    site.Beam(site.At(tile.x - 6, tile.y, 2.6f), site.At(tile.x + 6, tile.y + 2, 2.2f), InkColor(0x5D666B));
  Line(site.canvas, {site.At(88, 8, 3), site.At(82, 46, 2.2f), site.At(92, 78, 1.4f), site.At(88, 104, 0.5f)}, kWood);
  Line(site.canvas, {site.At(84, 52, 1.6f), site.At(66, 74, 1), site.At(60, 92, 0.4f)}, kWood);
}

void PaintLongRoof(InkCanvas& canvas, float ridge, float eaves) {
  const float half = static_cast<float>(canvas.Width()) / 2;
  // Ridge and eaves are rows of the canvas here, not heights above a ground. The eaves keep 8 free
  // on each side: on a width of 240 they reach 112 from the middle and the ridge about 103. Below
  // a width of about 115 the ridge would become longer than the eaves.
  PaintRoof(canvas, {ridge, eaves, half * 0.86f, half - 8, 10, kSlate});
}

std::vector<PaintedSprite> CityHouses() {
  // Has to be static: the paint functions made below keep a reference to their row and may be
  // called after this function has returned.
  static constexpr struct {
    const char* name;
    int height;
    void (*paint)(const Site& site);
  } kHouses[] = {{"tower", 250, PaintTower},         {"armoury", 190, PaintArmoury},
                 {"post", 190, PaintPost},           {"training", 190, PaintTrainingYard},
                 {"alchemist", 190, PaintAlchemist}, {"smithy", 190, PaintSmithy},
                 {"market", 190, PaintMarketHall},   {"inn", 190, PaintInn},
                 {"stall", 190, PaintStall},         {"cavern", 190, PaintCavern},
                 {"icecavern", 190, PaintIceCavern}, {"ruin", 190, PaintRuin}};
  std::vector<PaintedSprite> sprites;
  for (const auto& house : kHouses)
    sprites.push_back({house.name, 240, house.height, 0, 0, [&house](InkCanvas& canvas) {
                         // The shadow goes first, so that the building stands on it.
                         PaintShadow(canvas);
                         house.paint(Site{canvas});
                       }});
  return sprites;
}

} // namespace orvane
