// Paints the map of the world that the cities lie on, in tiles: mountains, the river, woods, and the roads of the
// tables.
//
//   make_world_map FOLDER WorldMapCfg.csv WorldCityCfg.csv     writes BigMap_1.png and on, row by row
#include "tools/make/ink.h"
#include "tools/make/recipe_table.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <sstream>

using namespace orvane;

// The map is 1024 by 2048 pixels. The river's course and the peaks below are written in these
// pixels, so a new size needs them redrawn.
static constexpr int kTile = 512, kColumns = 2, kRows = 4; // common.xml says the same
static constexpr int kWidth = kColumns * kTile, kHeight = kRows * kTile;
static const Color kPaper = InkColor(0xEFE5CF), kInk = InkColor(0x2B2624);

using Points = std::vector<Vector2>;

// --- The tables: y runs up there, from the map's upper left corner ---

// "12*-34|56*-78"
static Points ReadPoints(const std::string& text) {
  Points points;
  std::istringstream parts(text);
  for (std::string part; std::getline(parts, part, '|');) {
    // Negating y turns the table's upward axis into the canvas's downward one: "12*-34" becomes
    // {12, 34}. A part that does not parse is skipped, and its neighbours are then joined
    // directly.
    float x = 0, y = 0;
    if (std::sscanf(part.c_str(), "%f*%f", &x, &y) == 2) points.push_back({x, -y});
  }
  return points;
}

// A row counts only if IsCity is exactly "True" and its position parses. This separator is a bar,
// where the roads use a star.
static Points Cities(const RecipeTable& maps) {
  Points cities;
  for (const RecipeTable::Row& row : maps.Rows()) {
    float x = 0, y = 0;
    if (maps.Cell(row, "IsCity") == "True" && std::sscanf(maps.Cell(row, "MapBtnPos").c_str(), "%f|%f", &x, &y) == 2)
      cities.push_back({x, -y});
  }
  return cities;
}

// --- Land and water ---

static void Peak(InkCanvas& canvas, Rect place, float seed) {
  const float foot = place.y, height = place.height, half = place.width;
  const auto ridge = [=](float x) {
    // Falls from 1 at the middle to 0 at half the width; max keeps pow from a negative base
    // further out.
    const float slope = std::max(0.0f, 1 - std::pow(std::abs(x - place.x) / half, 1.25f));
    return foot - height * std::pow(slope, 1.15f) * (0.82f + 0.36f * Cloud(x * 0.045f + seed, seed, 3));
  };
  const auto fade = [=](float x, float y) { // into the paper, at the foot and the sides
    return (1 - Smooth(0.7f, 1, std::abs(x - place.x) / half)) * (1 - Smooth(-height * 0.1f, height * 0.12f, y - foot));
  };
  // Reaches above the highest ridge that noise from 0 to 1 gives, 1.18 heights, and below the foot
  // to where the fade has ended.
  const Rect area{place.x - half, foot - height * 1.3f, half * 2, height * 1.5f};
  // Blots out whatever was painted behind this mountain, so that nearer ones hide those further
  // back.
  canvas.Wash(area, kPaper, [&](float x, float y) { return Smooth(-0.6f, 0.9f, y - ridge(x)) * fade(x, y); });
  canvas.Wash(area, InkColor(0x4F5B60, 0.85f), [&](float x, float y) {
    const float depth = y - ridge(x);
    if (depth < -1) return 0.0f;
    const float folds = Cloud(x * 0.05f + depth * 0.03f + seed, depth * 0.01f + seed, 3);
    // The shade thins with depth, to about 37 percent half a height below the ridge, while the rim
    // adds a dark outline a few pixels thick.
    const float slope =
        std::exp(-std::max(depth, 0.0f) / (height * 0.5f)) * (0.25f + 0.7f * Smooth(0.35f, 0.7f, folds));
    const float rim = std::exp(-std::max(depth, 0.0f) / 2.6f) * 0.5f;
    return Smooth(-0.8f, 0.8f, depth) * fade(x, y) * std::min(1.0f, slope + rim);
  });
}

// Projects the place onto the line and clamps to its ends, so beyond an end the distance is to
// that end. The share of the way, 0 to 1, goes to along if wanted.
static float DistanceToLine(Vector2 at, Vector2 from, Vector2 to, float* along = nullptr) {
  const float dx = to.x - from.x, dy = to.y - from.y;
  const float part = std::clamp(((at.x - from.x) * dx + (at.y - from.y) * dy) / (dx * dx + dy * dy), 0.0f, 1.0f);
  if (along) *along = part;
  return std::hypot(at.x - from.x - dx * part, at.y - from.y - dy * part);
}

// How far a place lies inside the river, from the north-west to the sea in the south-east; negative on land.
static float RiverAt(float x, float y) {
  // Position and half the river's width at each bend. Neighbours must differ, as DistanceToLine
  // divides by their distance. Both ends lie outside the map, so neither rounded end shows.
  static constexpr BrushPoint kCourse[] = {{-30, 716, 10},  {185, 794, 14},  {355, 973, 16},  {470, 1152, 20},
                                           {667, 1260, 24}, {796, 1434, 30}, {940, 1530, 44}, {1100, 1590, 80}};
  float depth = -1e9f;
  for (size_t i = 0; i + 1 < std::size(kCourse); i++) {
    const BrushPoint &from = kCourse[i], &to = kCourse[i + 1];
    float along = 0;
    const float distance = DistanceToLine({x, y}, {from.x, from.y}, {to.x, to.y}, &along);
    // The deepest stretch wins, which joins them without seams. Halfway along the first, the
    // radius is 12, so the middle there is 12 deep before the wobble.
    depth = std::max(depth, std::lerp(from.radius, to.radius, along) - distance);
  }
  // Noise from 0 to 1 shifts the banks by up to 7 pixels either way.
  return depth + (Cloud(x * 0.02f, y * 0.02f, 2) - 0.5f) * 14;
}

static void PaintRiver(InkCanvas& canvas) {
  // Spans y 640 to 1720, which has to hold the whole course with its radius and wobble; a moved
  // course may need a new band.
  const Rect land{0, 640, kWidth, 1080};
  canvas.Wash(land, InkColor(0xBFCCC8), [](float x, float y) { return Smooth(-0.8f, 0.8f, RiverAt(x, y)); });
  canvas.Wash(land, InkColor(0x6E8489), [](float x, float y) { // wet banks, and a few lines of current
    const float depth = RiverAt(x, y);
    if (depth < -0.8f) return 0.0f;
    // The noise changes quickly across the river and slowly along it, which draws it out into
    // streaks that follow the banks.
    const float current = depth > 5 ? 0.16f * Smooth(0.62f, 0.72f, Noise(depth * 0.45f, (x + y) * 0.012f)) : 0;
    return 0.55f * std::exp(-std::max(depth, 0.0f) / 2.2f) + current;
  });
}

// Order matters: each peak covers those before it, as {850, 790} stands in front of {920, 760}.
// The index also seeds the shape, so a row put in the middle reshapes all behind it.
static constexpr Rect kPeaks[] = {
    // the middle of the foot, half the width, the height
    {160, 210, 190, 130}, {420, 190, 170, 110},  {700, 215, 190, 140},  {930, 200, 170, 120},  {80, 400, 140, 130},
    {470, 400, 130, 110}, {760, 430, 150, 130},  {620, 460, 90, 70},    {960, 500, 130, 140},  {180, 470, 90, 80},
    {50, 640, 110, 110},  {920, 760, 130, 150},  {850, 790, 90, 84},    {990, 830, 90, 90},    {480, 830, 90, 80},
    {60, 960, 120, 120},  {150, 1010, 90, 80},   {970, 1010, 110, 110}, {60, 1230, 110, 110},  {980, 1350, 100, 100},
    {700, 1540, 100, 90}, {640, 1570, 70, 56},   {50, 1580, 130, 130},  {150, 1640, 100, 90},  {230, 1840, 150, 130},
    {90, 1900, 150, 130}, {620, 1890, 150, 110}, {960, 1920, 170, 130}, {420, 1980, 190, 130}, {780, 2010, 190, 130}};

static void PaintMountains(InkCanvas& canvas) {
  for (size_t i = 0; i < std::size(kPeaks); i++) Peak(canvas, kPeaks[i], static_cast<float>(i) * 3.7f + 2);
}

static void PaintRoads(InkCanvas& canvas, const std::vector<Points>& roads) {
  constexpr float kStep = 17;
  for (const Points& road : roads) {
    // Carried over from one stretch to the next to keep the dots even around bends. A stretch of
    // 40 gets dots at 0, 17 and 34, then 51 - 40 leaves 11 for the next, again 17 apart.
    float until = 0; // the next dot
    for (size_t i = 0; i + 1 < road.size(); i++) {
      const float dx = road[i + 1].x - road[i].x, dy = road[i + 1].y - road[i].y, length = std::hypot(dx, dy);
      // A stretch without length never enters this loop, so nothing is divided by zero.
      for (; until < length; until += kStep) {
        const float x = road[i].x + dx * until / length, y = road[i].y + dy * until / length;
        canvas.Stroke({{x - 0.5f, y, 3.4f}, {x + 0.5f, y, 3.4f}}, InkColor(0x5B473A, 0.9f));
      }
      until -= length;
    }
  }
}

static void PaintWoods(InkCanvas& canvas, const Points& cities, const std::vector<Points>& roads) {
  // Keeps trees 12 pixels off the water, out of the box around each peak, and 18 pixels off the
  // roads.
  const auto isTaken = [&](Vector2 at) {
    if (RiverAt(at.x, at.y) > -12) return true;
    for (const Rect& peak : kPeaks)
      if (std::abs(at.x - peak.x) < peak.width && at.y < peak.y + 10 && at.y > peak.y - peak.height) return true;
    // The free circle is centred 20 pixels above the city's point.
    for (const Vector2& city : cities)
      if (std::hypot(at.x - city.x, at.y - city.y + 20) < 84) return true;
    for (const Points& road : roads)
      for (size_t i = 0; i + 1 < road.size(); i++)
        if (DistanceToLine(at, road[i], road[i + 1]) < 18) return true;
    return false;
  };
  // These are 130 tries, not 130 trees: a taken place is dropped without another attempt. Places
  // come from noise over the index rather than a random generator.
  for (int i = 0; i < 130; i++) {
    const float x = 24 + (kWidth - 48) * Noise(static_cast<float>(i) * 7.3f, 2),
                y = 420 + (kHeight - 560) * Noise(static_cast<float>(i) * 3.1f, 9);
    if (isTaken({x, y})) continue;
    // Three boughs, each 5 pixels higher and narrower than the last: 7, 4.5 and 2 pixels to a
    // side.
    for (const float up : {0.0f, 5.0f, 10.0f})
      canvas.Stroke({{x - 7 + up / 2, y - up, 0.8f}, {x, y - up - 3, 2.1f}, {x + 7 - up / 2, y - up, 0.8f}},
                    InkColor(0x5F6E63, 0.55f));
    canvas.Stroke({{x, y + 4, 0.9f}, {x, y - 12, 0.7f}}, Thin(kInk, 0.5f));
  }
}

static bool SaveTiles(const Picture& map, const std::string& name) {
  for (int i = 0; i < kColumns * kRows; i++) {
    Picture tile{kTile, kTile, {}};
    for (int row = 0; row < kTile; row++) {
      // Start of one row of the tile within the map, whose pixels lie row by row and must be
      // kWidth wide. Tile 3 is row 1, column 1, so it starts at 512 * 1024 + 512 and is saved as
      // number 4.
      const auto from = map.pixels.begin() + (i / kColumns * kTile + row) * kWidth + i % kColumns * kTile;
      tile.pixels.insert(tile.pixels.end(), from, from + kTile);
    }
    if (!SavePng(tile, name + std::to_string(i + 1) + ".png")) return false;
  }
  return true;
}

int main(int argc, char** argv) {
  const auto maps = RecipeTable::Read(argc > 2 ? argv[2] : ""), ways = RecipeTable::Read(argc > 3 ? argv[3] : "");
  if (!maps || !ways) {
    std::fprintf(stderr, "Usage: %s FOLDER WorldMapCfg.csv WorldCityCfg.csv\n", argv[0]);
    return 2;
  }
  std::vector<Points> roads;
  // A row without readable points gives an empty road, which draws nothing and keeps no trees
  // away.
  for (const RecipeTable::Row& row : ways->Rows()) roads.push_back(ReadPoints(ways->Cell(row, "MovePos")));

  InkCanvas canvas(kWidth, kHeight);
  canvas.Fill(kPaper);
  canvas.Wash({0, 0, kWidth, kHeight}, InkColor(0x6B5440, 0.2f),
              [](float x, float y) { return Smooth(0.45f, 0.9f, Cloud(x / 260, y / 260, 3)); });
  // Mountains follow the river because their paper wash must cover it. Woods already avoid the
  // roads, which go on top of everything.
  PaintRiver(canvas);
  PaintMountains(canvas);
  PaintWoods(canvas, Cities(*maps), roads);
  PaintRoads(canvas, roads);
  const std::string folder = argv[1];
  // The gold tiles are tried only once all plain ones are saved; a failure in either gives exit
  // code 1, unreadable tables give 2.
  return SaveTiles(canvas.ToPicture(), folder + "/BigMap_") &&
                 SaveTiles(canvas.ToGoldPicture(), folder + "/gold_BigMap_")
             ? 0
             : 1;
}
