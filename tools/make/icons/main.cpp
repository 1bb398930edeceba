// Paints an icon for everything that the tables give one, and packs them into sheets.
//
//   make_icons FOLDER RECIPE...     among the recipes: kinds.txt, names.txt, the tables that it speaks of, and
//   people.txt
#include "tools/make/icons/icon_recipes.h"
#include "tools/make/icons/portrait.h"

#include "tools/make/ink.h"
#include "tools/make/recipe_table.h"
#include "tools/make/side_by_side.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <sstream>

using namespace orvane;

namespace {

// Finds the icons that the tables name, works out what each shows, and paints them into sheets.
// main reads names, kinds and people, then ReadColumn turns table rows into Icon entries, twins
// are added, and last PaintAll and SaveSheet make the pictures. The entries hold pointers into the
// lists of people and colours, so those must stay unchanged until the last sheet is saved. One map
// of counts serves all columns, which sets apart the icons of one kind. A table, line or kind that
// fails ends the program with 1.
struct Column { // of a table: its icons, and what tells their kinds
  std::string sheet, table, icon, name, quality, kind;
  std::string ending, version; // of a second icon for each: its shadow, or a piece of it
};

struct Twin { // a second name
  std::string sheet, name, icon;
};

struct Names {
  std::vector<std::pair<std::string, std::string>> words; // part of a name → kind; the last one in a name holds
  std::vector<std::pair<std::string, Color>> colors;
  std::vector<Column> columns;
  std::vector<Twin> twins;
};

struct Icon {
  std::string name, kind;
  IconLook look;
  // Points into the vector that main holds, as PaintAll subtracts its start to get the person's
  // number.
  const Recipe* person = nullptr; // whose portrait it is
  std::string version;            // "shadow", "piece", or none
};
using Sheets = std::map<std::string, std::vector<Icon>>;

constexpr int kPixels = 112, kGap = 2, kAcross = 17;

} // namespace

static std::optional<Names> ReadNames(const std::string& file) {
  Names names;
  std::ifstream lines(file);
  int number = 0;
  for (std::string text; std::getline(lines, text);) {
    number++;
    std::istringstream line(text.substr(0, text.find('#')));
    std::string first, a, b;
    if (!(line >> first)) continue;
    Column column{.sheet = first};
    if (first == "word" && line >> a >> b) {
      names.words.emplace_back(a, b);
    } else if (first == "color" && line >> a >> b) {
      names.colors.emplace_back(a, InkColor(static_cast<uint32_t>(std::strtoul(b.c_str(), nullptr, 16))));
    } else if (std::string icon; first == "twin" && line >> a >> b >> icon) {
      names.twins.push_back({a, b, icon});
    } else if (line >> column.table >> column.icon >> column.name >> column.quality >> column.kind) {
      // These two may be missing; an empty ending means no second icon.
      line >> column.ending >> column.version;
      names.columns.push_back(column);
    } else {
      // A word, color or twin line that is too short ends here too, since its failed stream also
      // fails the reading of a column.
      std::fprintf(stderr, "%s:%d: cannot be read: %s\n", file.c_str(), number, text.c_str());
      return std::nullopt;
    }
  }
  return names;
}

// --- Tables ---

static std::string KindOf(const std::string& name, const Column& column, const Names& names) {
  // With "=bow" each row of the column is a bow, whatever its name.
  if (column.kind.starts_with('=')) return column.kind.substr(1);
  std::string kind = column.kind;
  size_t last = 0;
  for (const auto& [word, its] : names.words) {
    const size_t at = name.rfind(word);
    // The word that ends furthest right wins: in "bowstring", "bow" ends at 3 and "string" at 9.
    // If two end at the same place the later line wins, so "bowstring" has to stand below "string"
    // to count.
    if (at != std::string::npos && at + word.size() >= last) kind = its, last = at + word.size();
  }
  return kind;
}

// Here the first fitting line wins, unlike in KindOf. The pointer leads into names; without one,
// ColorOf picks a dye by the count.
static const Color* DyeOf(const std::string& name, const Names& names) {
  for (const auto& [word, color] : names.colors)
    if (name.find(word) != std::string::npos) return &color;
  return nullptr;
}

// By the name of his figure, or by his own.
static const Recipe* FindPerson(const std::vector<Recipe>& people, std::string_view name) {
  if (name.starts_with("skn_")) name.remove_prefix(4);
  const auto found = std::ranges::find(people, name, [](const Recipe& person) { return person.Word(1); });
  return found == people.end() ? nullptr : &*found;
}

// The icons of one column, each once.
static bool ReadColumn(const std::string& file, const Column& column, const Names& names,
                       const std::vector<Recipe>& people, Sheets& sheets, std::map<std::string, int>& counts) {
  const std::optional<RecipeTable> table = RecipeTable::Read(file);
  if (!table || !table->Column(column.icon) || !table->Column(column.name)) {
    std::fprintf(stderr, "%s: there is no column %s or %s\n", file.c_str(), column.icon.c_str(), column.name.c_str());
    return false;
  }
  std::vector<Icon>& icons = sheets[column.sheet];
  for (const RecipeTable::Row& row : table->Rows()) {
    const std::string &icon = table->Cell(row, column.icon), &name = table->Cell(row, column.name);
    // Skipped before anything is counted, so repeated rows leave no gaps in the counts. The search
    // covers the whole sheet, also what other columns put there.
    if (icon.empty() || std::ranges::find(icons, icon, &Icon::name) != icons.end()) continue;
    std::string kind = KindOf(name, column, names);
    const Recipe* person = FindPerson(people, name);
    if (!person) person = FindPerson(people, kind);
    // The pictures of a person are then counted under one name, and that count becomes the picture
    // number of his portrait.
    if (person) kind = person->Word(1);
    const std::string& quality = table->Cell(row, column.quality);
    const int rank = quality.empty() ? 1 : std::atoi(quality.c_str());
    icons.push_back({icon, kind, {counts[kind]++, rank, DyeOf(name, names)}, person});
    if (column.ending.empty()) continue;
    // A copy, as push_back may move the vector's entries. It keeps the count, so the shadow or
    // piece is painted from the same look as the whole.
    Icon second = icons.back();
    second.name += column.ending;
    second.version = column.version;
    icons.push_back(second);
  }
  return true;
}

// --- Sheets ---

// In cells side by side, and beside it a file that says where each lies.
static bool SaveSheet(const std::string& path, const std::vector<Icon>& icons, const std::vector<Picture>& pictures) {
  constexpr int kCell = kPixels + kGap;
  // Rounded up: 17 icons fill one row, 18 need two.
  const int rows = (static_cast<int>(icons.size()) + kAcross - 1) / kAcross;
  Picture sheet{kAcross * kCell + kGap, rows * kCell + kGap, {}};
  // The top byte is alpha, so a place without an icon stays clear.
  sheet.pixels.assign(static_cast<size_t>(sheet.width) * static_cast<size_t>(sheet.height), 0x002B2624);
  std::ofstream list(path + ".sprites");
  for (size_t i = 0; i < icons.size(); i++) {
    const int x = kGap + static_cast<int>(i) % kAcross * kCell, y = kGap + static_cast<int>(i) / kAcross * kCell;
    list << icons[i].name << ' ' << x << ' ' << y << ' ' << kPixels << ' ' << kPixels << ';';
    for (int row = 0; row < kPixels; row++)
      std::copy_n(pictures[i].pixels.begin() + row * kPixels, kPixels,
                  sheet.pixels.begin() + (y + row) * sheet.width + x);
  }
  return SavePng(sheet, path + ".png") && list.good();
}

static void TurnIntoShadow(Picture& icon) {
  // Two fifths of the alpha are kept, 255 becoming 102, and the colour is replaced by a single
  // tone.
  for (uint32_t& pixel : icon.pixels) pixel = (pixel >> 24) * 2 / 5 << 24 | 0x3B3430;
}

// What is left between two jagged breaks across it, from the lower left to the upper right.
static void BreakOff(Picture& icon) {
  constexpr int kTooth = 13, kHalf = 44;
  for (int y = 0; y < icon.height; y++)
    for (int x = 0; x < icon.width; x++) {
      const int along = x - y, across = x + y;
      // A zigzag between 0 and 6 that repeats after 26 steps of x + y: 0 gives 6, 13 gives 0.
      const int tooth = std::abs(across % (2 * kTooth) - kTooth) / 2;
      uint32_t& pixel = icon.pixels[static_cast<size_t>(y * icon.width + x)];
      // What remains is a band reaching 44 to either side of the diagonal x = y, shifted by the
      // tooth. At x = 80, y = 20 the tooth is 4 and the depth 44 - 60 + 4 = -12, so the pixel
      // goes.
      const int depth = std::min(kHalf + along - tooth, kHalf - along + tooth); // within the piece
      if (depth < 0)
        pixel &= 0x00FFFFFF;
      else if (depth < 3)
        pixel = (pixel & 0xFF000000) | 0x3B3430;
    }
}

static std::vector<Picture> PaintAll(const std::vector<Icon>& icons, const IconKinds& kinds,
                                     const std::vector<Recipe>& people) {
  const auto paint = [&](const Icon& icon) {
    if (!icon.person) return kinds.Paint(icon.kind, icon.look, kPixels);
    return PaintPortrait(*icon.person, static_cast<int>(icon.person - people.data()), icon.look.count, kPixels);
  };
  // Given its full size before the jobs start: each job writes just its own place, so they need no
  // lock and no picture moves.
  std::vector<Picture> pictures(icons.size());
  std::vector<std::function<void()>> jobs;
  for (size_t i = 0; i < icons.size(); i++)
    jobs.push_back([&, i] {
      pictures[i] = paint(icons[i]);
      if (icons[i].version == "shadow") TurnIntoShadow(pictures[i]);
      if (icons[i].version == "piece") BreakOff(pictures[i]);
    });
  DoSideBySide(jobs);
  return pictures;
}

int main(int argc, char** argv) {
  std::map<std::string, std::string> files; // by their names
  // Without a slash rfind gives npos, and adding 1 makes it 0, so the whole argument is the name.
  for (int i = 2; i < argc; i++) files[std::string(argv[i]).substr(std::string(argv[i]).rfind('/') + 1)] = argv[i];
  IconKinds kinds;
  const std::optional<Names> names = ReadNames(files["names.txt"]);
  if (!names || !kinds.Read(files["kinds.txt"])) return 1;
  const std::vector<Recipe> people = ReadRecipes(files["people.txt"]);

  Sheets sheets;
  std::map<std::string, int> counts;
  for (const Column& column : names->columns)
    if (!ReadColumn(files[column.table], column, *names, people, sheets, counts)) return 1;
  // After the columns, for a twin copies an entry that must be there already; one whose icon is
  // not found is left out.
  for (const Twin& twin : names->twins) {
    std::vector<Icon>& icons = sheets[twin.sheet];
    const auto icon = std::ranges::find(icons, twin.icon, &Icon::name);
    if (icon == icons.end()) continue;
    Icon second = *icon;
    second.name = twin.name;
    icons.push_back(second);
  }
  for (const auto& [sheet, icons] : sheets) {
    // Checked before the sheet is painted, since Paint would throw on an unknown kind in the midst
    // of a job.
    for (const Icon& icon : icons)
      if (!icon.person && !kinds.Has(icon.kind)) {
        std::fprintf(stderr, "%s: there is no icon %s\n", files["kinds.txt"].c_str(), icon.kind.c_str());
        return 1;
      }
    if (!SaveSheet(std::string(argv[1]) + "/" + sheet, icons, PaintAll(icons, kinds, people))) return 1;
  }
  return 0;
}
