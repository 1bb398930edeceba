// Reading recipes, and painting from them.
#include "tools/make/icons/icon_recipes.h"

#include "tools/make/icons/icon_painter.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <fstream>
#include <sstream>

namespace orvane {

// --- Colours ---

static constexpr uint32_t kDyes[] = {0x5B7894, 0xB8492F, 0x7FA27F, 0xCF9B44, 0x7C5578, 0x4C8583,
                                     0xC98486, 0x4A5160, 0xE3D3AE, 0x8A7052, 0x96A55C, 0xA9B7BE};
static constexpr uint32_t kMetals[] = {0xC8D0D2, 0x8F9BA3, 0xD8B25A, 0x9A6A48, 0x6E7E86, 0x5F8F88};
static constexpr uint32_t kWoods[] = {0x8A6042, 0x6B4630, 0xB08A58, 0x57423A, 0x9C4B36};
static constexpr uint32_t kGold = 0xD6A843;

// The count wraps round, so a list of colours never runs out: among the six metals, count 8 takes
// number 2, 0xD8B25A.
template <size_t N> static Color Nth(const uint32_t (&colors)[N], int count) {
  return InkColor(colors[static_cast<size_t>(count) % N]);
}

// A name such as "dye" or "gold", or "rrggbb".
static Color ColorOf(const std::string& name, const IconLook& look) {
  static const std::map<std::string, uint32_t> fixed = {
      {"gold", kGold},    {"steel", 0xC6D0D3}, {"red", 0xB5301F},  {"cream", 0xEFE3C8}, {"ink", 0x2B2624},
      {"dark", 0x4A413C}, {"jade", 0x8DBB9C},  {"leaf", 0x6F8F55}, {"skin", 0xEDCBA8},  {"hair", 0x2E2A29},
  };
  // A dye spoken of in the name goes first. Otherwise steps of 5 through the twelve dyes meet each
  // once before one comes again: 0, 5, 10, 3 and so on.
  if (name == "dye") return look.dye ? *look.dye : Nth(kDyes, look.count * 5);
  // Steps of 7 from 3 also meet all twelve, but not the one that "dye" takes from the list for the
  // same count: count 0 gives 0 and 3, count 1 gives 5 and 10.
  if (name == "dye2") return Nth(kDyes, look.count * 7 + 3);
  if (name == "metal") return look.quality >= 4 ? InkColor(kGold) : Nth(kMetals, look.count);
  if (name == "wood") return Nth(kWoods, look.count);
  // The names must be looked up before digits are read, for strtoul takes what it can: "dark"
  // would come out as 0xDA.
  if (const auto found = fixed.find(name); found != fixed.end()) return InkColor(found->second);
  return InkColor(static_cast<uint32_t>(std::strtoul(name.c_str(), nullptr, 16)));
}

// --- Reading ---

static bool ReadPoint(const std::string& text, std::vector<float>& numbers) {
  std::istringstream parts(text);
  for (std::string part; std::getline(parts, part, ',');) {
    float number = 0;
    const auto [end, error] = std::from_chars(part.data(), part.data() + part.size(), number);
    // Refused are an empty part, as in "3,,4", and a part with anything after its number, as in
    // "12x".
    if (error != std::errc() || end != part.data() + part.size()) return false;
    numbers.push_back(number);
  }
  return !numbers.empty();
}

// How many numbers each point of a shape has, and how many points it needs.
static constexpr struct Shape {
  const char* name;
  size_t numbers, points;
} kShapes[] = {
    {"at", 4, 1},   {"use", 0, 0},  {"tile", 0, 0}, {"area", 2, 3},
    {"poly", 2, 3}, {"band", 3, 2}, {"oval", 4, 1}, {"ring", 4, 1},
};

// The order is: turn and slash, "both", shape, colour, then points and words mixed; the first two
// may be left out. "1/3 both oval dye 30,40,8,5 glossy" is an oval for counts 1, 4, 7 and so on,
// painted twice. After a false return the line may be half filled.
bool IconKinds::ReadLine(const std::string& text, Line& line) const {
  std::istringstream tokens(text);
  std::string token;
  tokens >> token;
  if (const size_t slash = token.find('/'); slash != std::string::npos) {
    // At least 1, as PaintLines divides by it.
    line.turn = std::atoi(token.c_str()), line.of = std::max(1, std::atoi(token.c_str() + slash + 1));
    tokens >> token;
  }
  if (token == "both") line.both = true, tokens >> token;
  line.shape = token;
  const auto shape = std::ranges::find(kShapes, token, [](const Shape& known) { return std::string(known.name); });
  if (shape == std::end(kShapes)) return false;
  if (token != "at" && !(tokens >> line.color)) return false;
  // For "use" the colour's place holds the name of a kind, whose heading must already have been
  // read.
  if (token == "use") return m_kinds.contains(line.color);
  while (tokens >> token) {
    if (std::isalpha(static_cast<unsigned char>(token[0]))) {
      line.words.push_back(token);
      continue;
    }
    line.points.emplace_back();
    if (!ReadPoint(token, line.points.back()) || line.points.back().size() != shape->numbers) return false;
  }
  return line.points.size() >= shape->points;
}

bool IconKinds::Read(const std::string& file) {
  std::ifstream lines(file);
  std::vector<Line>* kind = nullptr;
  int number = 0;
  for (std::string text; std::getline(lines, text);) {
    number++;
    text.resize(std::min(text.size(), text.find('#')));
    if (text.find_first_not_of(" \t\r") == std::string::npos) continue;
    if (text.starts_with("icon ")) {
      // The pointer stays good while further kinds are added, because a map does not move its
      // entries. A heading that comes again adds to the lines already there. In "icon bow" the
      // last letter is at 7, so 3 letters are taken.
      kind = &m_kinds[text.substr(5, text.find_last_not_of(" \t\r") - 4)];
      continue;
    }
    Line line;
    if (!kind || !ReadLine(text, line)) {
      std::fprintf(stderr, "%s:%d: cannot be read: %s\n", file.c_str(), number, text.c_str());
      return false;
    }
    kind->push_back(std::move(line));
  }
  // Still 0 when the file could not be opened or is empty.
  return number > 0;
}

// --- Painting ---

void IconKinds::PaintLine(IconPainter& painter, const Line& line, const IconLook& look) {
  const auto is = [&](const char* word) { return std::ranges::find(line.words, word) != line.words.end(); };
  IconPaint paint{ColorOf(line.color, look)};
  if (is("flat")) paint.form = IconPaint::Flat;
  if (is("ridge")) paint.form = IconPaint::Ridge;
  paint.glossy = is("glossy");
  paint.outlined = !is("plain");
  // Each shape that gets here needs a point. "use" and "tile" may have none, so PaintLines must
  // deal with them first.
  const std::vector<float>& first = line.points.front();
  if (line.shape == "oval") return painter.Oval({first[0], first[1]}, {first[2], first[3]}, paint);
  if (line.shape == "ring") return painter.Ring({first[0], first[1]}, first[2], first[3], paint);
  if (line.shape == "band") {
    std::vector<BrushPoint> points;
    for (const auto& point : line.points) points.push_back({point[0], point[1], point[2]});
    return painter.Band(std::move(points), paint);
  }
  std::vector<Vector2> corners;
  for (const auto& point : line.points) corners.push_back({point[0], point[1]});
  painter.Area(std::move(corners), paint, line.shape == "poly" ? InkCanvas::Sharp : InkCanvas::Round);
}

// Lines are painted in their order. A "use" goes on with the same painter and the same count, so a
// place set by the used kind holds on after it. The kind must exist, or at() throws; Has tells
// beforehand.
void IconKinds::PaintLines(IconPainter& painter, const std::string& kind, const IconLook& look) const {
  for (const Line& line : m_kinds.at(kind)) {
    if (look.count % line.of != line.turn) continue;
    if (line.shape == "use") {
      PaintLines(painter, line.color, look);
    } else if (line.shape == "tile") {
      painter.Tile(ColorOf(line.color, look));
    } else if (line.shape == "at") {
      const std::vector<float>& place = line.points.front();
      painter.Place({place[0], place[1]}, place[2], place[3]);
    } else {
      PaintLine(painter, line, look);
      if (!line.both) continue;
      painter.SetMirrored(true);
      PaintLine(painter, line, look);
      painter.SetMirrored(false);
    }
  }
}

Picture IconKinds::Paint(const std::string& kind, const IconLook& look, int pixels) const {
  // Made from the count and the length of the name alone, so the second painting below gets the
  // same hand as the first.
  const float seed = static_cast<float>(look.count) * 3.1f + static_cast<float>(kind.size()) * 7.3f;
  IconPainter painter(pixels, seed);
  const auto paint = [&] {
    painter.Place({50, 50}, 0, 1);
    PaintLines(painter, kind, look);
  };
  paint();
  if (painter.IsCut()) {
    const Rect reach = painter.Reach();
    // A new painter, since the old one already carries the shapes; and FitIn before painting, for
    // it acts only on what is placed afterwards.
    painter = IconPainter(pixels, seed); // a tassel hangs out, or the like
    painter.FitIn(reach);
    paint();
  }
  painter.Rim();
  return painter.ToPicture();
}

} // namespace orvane
