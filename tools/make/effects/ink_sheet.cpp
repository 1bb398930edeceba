/*
 * Packs many small pictures into one opaque sheet and remembers where each lies. The constructor
 * lays down the fixed shapes, and Find adds a character when it is first asked for, so a lookup
 * can change the sheet. Both go through Add, which gets room from ShelfFor, samples the shape
 * inside the rim and has Rank turn drying times into red values. ToPicture returns a copy, so it
 * has to come after the last Find.
 */
#include "tools/make/effects/ink_sheet.h"

#include "platform/glyph.h"
#include "platform/utf8.h"
#include "tools/make/effects/ink_shapes.h"
#include "tools/make/ink.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

namespace orvane {

static const int kSide = 1024, kGap = 4; // pixels; smaller copies of the sheet would mix neighbours

InkSheet::InkSheet() : m_picture{kSide, kSide, std::vector<uint32_t>(size_t(kSide) * kSide, 0xFF000000)} {
  for (const NamedShape& shape : InkShapes()) Add(shape.name, shape.width, shape.height, shape.shape);
}

// Ink is ranked, so that what has dried by four tenths has lost four tenths of its ink.
static std::vector<uint8_t> Rank(const std::vector<WetInk>& ink) {
  std::vector<float> order;
  for (const WetInk& spot : ink)
    if (spot.stays > 0) order.push_back(spot.stays);
  std::ranges::sort(order);
  std::vector<uint8_t> ranks;
  for (const WetInk& spot : ink) {
    if (spot.stays <= 0) {
      ranks.push_back(0);
      continue;
    }
    // Counts the spots that dry strictly earlier, so equal spots share a rank. Times 1, 2, 3 and 4
    // give 0, 0.25, 0.5 and 0.75, stored as 4, 66, 129 and 192. Starting at 4 keeps the earliest
    // ink apart from bare paper, which is 0.
    const auto before = std::ranges::lower_bound(order, spot.stays) - order.begin();
    const bool alike = order.front() == order.back();
    const float rank = alike ? 1 : static_cast<float>(before) / static_cast<float>(order.size());
    ranks.push_back(static_cast<uint8_t>(4 + 251 * rank));
  }
  return ranks;
}

// Only a shelf of exactly this height is reused. Characters are 128 wide and take 132 with the
// gap, so seven fit: the seventh starts at 792, while an eighth would start at 924 and end at
// 1052.
InkSheet::Shelf& InkSheet::ShelfFor(const std::string& name, int width, int height) {
  for (Shelf& shelf : m_shelves)
    if (shelf.height == height && shelf.used + width <= kSide) return shelf;
  const int y = m_shelves.empty() ? 0 : m_shelves.back().y + m_shelves.back().height + kGap;
  if (y + height <= kSide) return m_shelves.emplace_back(Shelf{y, height});
  std::fprintf(stderr, "the sheet of effects has no room left for %s\n", name.c_str());
  std::exit(1);
}

void InkSheet::Add(const std::string& name, int width, int height, const InkShape& shape) {
  Shelf& shelf = ShelfFor(name, width, height);
  std::vector<WetInk> ink(size_t(width) * size_t(height));
  for (int y = 1; y < height - 1; y++) // its rim stays bare
    for (int x = 1; x < width - 1; x++)
      ink[size_t(y) * size_t(width) + size_t(x)] =
          shape((static_cast<float>(x) + 0.5f) / static_cast<float>(width) * 2 - 1,
                1 - (static_cast<float>(y) + 0.5f) / static_cast<float>(height) * 2);
  const std::vector<uint8_t> ranks = Rank(ink);
  for (size_t i = 0; i < ink.size(); i++) {
    const size_t x = size_t(shelf.used) + i % size_t(width), y = size_t(shelf.y) + i / size_t(width);
    const auto tone = static_cast<uint32_t>(std::clamp(ink[i].tone, 0.f, 1.f) * 255);
    m_picture.pixels[y * kSide + x] = 0xFF000000 | uint32_t(ranks[i]) << 16 | tone << 8;
  }
  const auto part = [](float pixels) { return pixels / kSide; };
  // Runs from the centre of the first pixel to the centre of the last, hence width - 1, so that
  // blending between pixels does not reach into the gap.
  m_places[name] = {part(static_cast<float>(shelf.used) + 0.5f), part(static_cast<float>(shelf.y) + 0.5f),
                    part(static_cast<float>(width) - 1), part(static_cast<float>(height) - 1)};
  shelf.used += width + kGap;
}

// Printed characters look alike everywhere, written ones have streaks.
void InkSheet::AddCharacter(const std::string& name, char32_t character) {
  constexpr int kSize = 104, kPicture = 128, kBlur = 3;
  const GlyphImage glyph = RenderGlyph(character, kSize, LetterWeight::Bold, 0);
  const auto covered = [&](int x, int y) {
    const int left = x - (kPicture - glyph.width) / 2, top = y - (kPicture - glyph.height) / 2;
    const bool inside = left >= 0 && top >= 0 && left < glyph.width && top < glyph.height;
    return inside ? glyph.coverage[size_t(top) * size_t(glyph.width) + size_t(left)] : 0;
  };
  Add(name, kPicture, kPicture, [&](float x, float y) {
    // Undoes the mapping in Add: column 10 arrives as 10.5 / 128 * 2 - 1, comes back as 10.5 and
    // is cut to 10.
    const int column = static_cast<int>((x + 1) * kPicture / 2), row = static_cast<int>((1 - y) * kPicture / 2);
    int sum = 0;
    for (int dy = -kBlur; dy <= kBlur; dy++)
      for (int dx = -kBlur; dx <= kBlur; dx++) sum += covered(column + dx, row + dy);
    // The window is 7 by 7 pixels, hence 49. Blurring makes the edges of a stroke dry before its
    // middle.
    const float ink = static_cast<float>(sum) / (49 * 255.f);
    return WetInk{ink > 0 ? ink - 0.12f + 0.25f * (Noise(x * 5 + 9, y * 22 + 40) - 0.5f) : 0, 0.7f};
  });
}

const Rect* InkSheet::Find(const std::string& name) {
  if (!m_places.contains(name)) {
    size_t at = 0;
    const char32_t character = NextCodePoint(name, at);
    if (character < 0x80 || at != name.size()) return nullptr;
    AddCharacter(name, character);
  }
  // Entries of a map stay in place when others are added, so pointers handed out earlier remain
  // valid.
  return &m_places[name];
}

} // namespace orvane
