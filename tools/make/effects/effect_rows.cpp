/*
 * Turns rows of text into particle recipes in two passes. Read() sorts the rows: palettes and
 * effects are stored at once, while other rows are kept as they are with the latest effect.
 * Effects() then reads those kept rows into parts, looking up colours in the effect's palette and
 * pictures in the sheet. Palettes and effects must therefore be read before the rows that name
 * them, and Effects() comes after the last Read(). Mistakes go to the row's Fail(), and the code
 * behind such a call counts on it not returning.
 */
#include "tools/make/effects/effect_rows.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace orvane {

using Part = ParticlePart;

// --- Values ---

static const struct {
  std::string_view key;
  // Gives a reference into the part, so that SetValue() can assign through it. The lambdas capture
  // nothing, which lets them stand here as plain function pointers.
  Part::Range& (*of)(Part& part);
} kRanges[] = {
    {"at", [](Part& p) -> Part::Range& { return p.time.begin; }},
    {"life", [](Part& p) -> Part::Range& { return p.time.life; }},
    {"r", [](Part& p) -> Part::Range& { return p.curve.radius; }},
    {"a", [](Part& p) -> Part::Range& { return p.curve.angle; }},
    {"h", [](Part& p) -> Part::Range& { return p.curve.height; }},
    {"x", [](Part& p) -> Part::Range& { return p.curve.right; }},
    {"z", [](Part& p) -> Part::Range& { return p.curve.ahead; }},
    {"out", [](Part& p) -> Part::Range& { return p.motion.outward; }},
    {"rise", [](Part& p) -> Part::Range& { return p.motion.upward; }},
    {"ahead", [](Part& p) -> Part::Range& { return p.motion.forward; }},
    {"spin", [](Part& p) -> Part::Range& { return p.motion.spin; }},
    {"size", [](Part& p) -> Part::Range& { return p.size; }},
};

// Keys that take one number. SetValue() searches kRanges first, then this table and then kCounts,
// so a key found in an earlier table would hide the same key in a later one.
static const struct {
  std::string_view key;
  float& (*of)(Part& part);
} kNumbers[] = {
    {"every", [](Part& p) -> float& { return p.time.every; }},
    {"over", [](Part& p) -> float& { return p.time.spread; }},
    {"pitch", [](Part& p) -> float& { return p.curve.tilt.x; }},
    {"yaw", [](Part& p) -> float& { return p.curve.tilt.y; }},
    {"roll", [](Part& p) -> float& { return p.curve.tilt.z; }},
    {"drag", [](Part& p) -> float& { return p.motion.drag; }},
    {"g", [](Part& p) -> float& { return p.motion.weight; }},
    {"swirl", [](Part& p) -> float& { return p.motion.swirl; }},
    {"orbit", [](Part& p) -> float& { return p.motion.orbit; }},
    {"scatter", [](Part& p) -> float& { return p.motion.scatter; }},
    {"wave", [](Part& p) -> float& { return p.motion.sway; }},
    {"front", [](Part& p) -> float& { return p.front; }},
    {"fan", [](Part& p) -> float& { return p.fan; }},
    {"hold", [](Part& p) -> float& { return p.paint.hold; }},
    {"wet", [](Part& p) -> float& { return p.paint.wet; }},
    {"soft", [](Part& p) -> float& { return p.paint.soft; }},
    {"edge", [](Part& p) -> float& { return p.paint.edge; }},
    {"alpha", [](Part& p) -> float& { return p.paint.strength; }},
    {"body", [](Part& p) -> float& { return p.paint.covers; }},
    {"fade", [](Part& p) -> float& { return p.paint.fades; }},
    {"pull", [](Part& p) -> float& { return p.brush.pull; }},
    {"swell", [](Part& p) -> float& { return p.brush.press; }},
    {"jag", [](Part& p) -> float& { return p.brush.crooked; }},
    {"open", [](Part& p) -> float& { return p.brush.opens; }},
    {"grow", [](Part& p) -> float& { return p.brush.grows; }},
    {"lag", [](Part& p) -> float& { return p.brush.lag; }},
    {"rough", [](Part& p) -> float& { return p.brush.rough; }},
    {"turn", [](Part& p) -> float& { return p.card.turn; }},
    {"stretch", [](Part& p) -> float& { return p.card.stretch; }},
    {"flip", [](Part& p) -> float& { return p.card.flip; }},
    {"foot", [](Part& p) -> float& { return p.card.stands; }},
    {"dissolve", [](Part& p) -> float& { return p.dissolves; }},
};

// Keys whose fields are bytes. They go through ToCount(), which keeps fractions and numbers above
// 255 from being cut silently.
static const struct {
  std::string_view key;
  uint8_t& (*of)(Part& part);
} kCounts[] = {
    {"n", [](Part& p) -> uint8_t& { return p.count; }},
    {"copies", [](Part& p) -> uint8_t& { return p.copies; }},
    {"even", [](Part& p) -> uint8_t& { return p.evenly; }},
    {"gather", [](Part& p) -> uint8_t& { return p.gathers; }},
    {"view", [](Part& p) -> uint8_t& { return p.facesViewer; }},
    {"box", [](Part& p) -> uint8_t& { return p.isFrame; }},
};

// Takes whole numbers from 0 to 255: "12" gives 12, while "2.5", "-1" and "256" fail.
static uint8_t ToCount(const Recipe& row, std::string_view text) {
  const float number = ToNumber(row, text);
  if (number < 0 || number > 255 || number != std::floor(number))
    row.Fail(std::string(text) + " is no number of things");
  return static_cast<uint8_t>(number);
}

// "0.5..1.5" gives {0.5, 1.5}, and a lone "2" gives {2, 2}. Without dots the first substr() takes
// the whole text.
static Part::Range ToRange(const Recipe& row, std::string_view text) {
  const size_t dots = text.find("..");
  const float from = ToNumber(row, text.substr(0, dots));
  return {from, dots == text.npos ? from : ToNumber(row, text.substr(dots + 2))};
}

// The place in the list becomes the number of the enum's value, so the words must stand in the
// order of the enum that the caller casts to.
template <size_t size>
static uint8_t ToWord(const Recipe& row, std::string_view text, const char* const (&words)[size]) {
  const auto found = std::ranges::find(words, text);
  if (found == std::end(words)) row.Fail("does not know " + std::string(text));
  return static_cast<uint8_t>(found - std::begin(words));
}

// Tells whether the key is known. A number written for "lie" wraps round at FacingCount, so it
// names a valid facing however large it is.
static bool SetValue(const Recipe& row, std::string_view key, std::string_view text, Part& part) {
  if (const auto range = std::ranges::find(kRanges, key, [](const auto& k) { return k.key; });
      range != std::end(kRanges))
    range->of(part) = ToRange(row, text);
  else if (const auto number = std::ranges::find(kNumbers, key, [](const auto& k) { return k.key; });
           number != std::end(kNumbers))
    number->of(part) = ToNumber(row, text);
  else if (const auto count = std::ranges::find(kCounts, key, [](const auto& k) { return k.key; });
           count != std::end(kCounts))
    count->of(part) = ToCount(row, text);
  else if (key == "on")
    part.anchor = Part::Anchor(ToWord(row, text, {"ground", "chest", "head", "hand", "itself"}));
  else if (key == "lie")
    part.facing = Part::Facing(ToCount(row, text) % Part::FacingCount);
  else
    return key == "pic" || key == "ink";
  // "pic" and "ink" reach the line above: they count as known but set nothing here, because
  // ReadPictures() and ReadInk() need the sheet and the palette for them.
  return true;
}

// --- Rows ---

void EffectRows::AddPalette(const Recipe& row) {
  // Starts from the palette "ink" if there is one already, so a row need only name the colours
  // that differ from it.
  Palette palette;
  if (const auto ink = m_palettes.find("ink"); ink != m_palettes.end()) palette = ink->second;
  for (const auto& [name, value] : row.values) palette[name] = row.Color(name, 0);
  // Effects point at the palettes in this map. Its entries keep their address when others are
  // added, so those pointers stay good.
  m_palettes[std::string(row.Word(1))] = palette;
}

// "effect slash ink" has parts of its own, "effect slash_ice slash ice" those of an earlier one.
void EffectRows::AddEffect(const Recipe& row, bool inWindow) {
  // The first word after the name may be an earlier effect or a palette, and the effect wins if
  // both have that name. Further words must be palettes, the last of which counts.
  Effect effect;
  for (size_t word = 2; word < row.words.size(); word++) {
    const std::string_view name = row.Word(word);
    const auto like = std::ranges::find(m_effects, name, &Effect::name);
    const auto palette = m_palettes.find(name);
    if (word == 2 && like != m_effects.end())
      effect = *like;
    else if (palette != m_palettes.end())
      effect.palette = &palette->second;
    else
      row.Fail("there is neither an effect nor a palette " + std::string(name));
  }
  effect.name = row.Word(1);
  constexpr float kUsualFrame = 200;
  // Set anew even for a copied effect, so one of the world can be reused in a window. A frame of 0
  // is what marks an effect as one of the world later on.
  effect.frame = inWindow ? static_cast<int>(row.Number("frame", kUsualFrame)) : 0;
  if (!effect.palette) row.Fail("needs a palette");
  if (std::ranges::find(m_effects, effect.name, &Effect::name) != m_effects.end())
    row.Fail("there are two of this name");
  // Multiplies what was copied: an effect with "size" 1.5, made like one of size 2, has size 3.
  // One with parts of its own starts at 1.
  effect.size *= row.Number("size", 1);
  effect.speed *= row.Number("speed", 1);
  effect.more *= row.Number("more", 1);
  m_effects.push_back(std::move(effect));
}

// The end of the file's name decides whether its effects belong to windows. Rows that are neither
// palette nor effect are not checked here: a wrong key in them shows only in Effects().
void EffectRows::Read(const std::string& file) {
  const bool inWindow = file.ends_with("windows.txt");
  for (const Recipe& row : ReadRecipes(file)) {
    if (row.Word(0) == "palette")
      AddPalette(row);
    else if (row.Word(0) == "effect")
      AddEffect(row, inWindow);
    else if (m_effects.empty())
      row.Fail("belongs to no effect");
    else
      m_effects.back().parts.push_back(row);
  }
}

// --- Recipes ---

void EffectRows::ReadInk(const Effect& effect, const Recipe& row, Part& part) const {
  // "light/deep" gives a light rim and a deep core, and a single name gives both the same colour.
  const std::string_view text = row.Text("ink", "deep");
  const size_t slash = text.find('/');
  const auto color = [&](std::string_view name, std::array<uint8_t, 3>& rgb) {
    const auto found = effect.palette->find(name);
    if (found == effect.palette->end()) row.Fail("its palette has no " + std::string(name));
    // Takes red, green and blue from the top down: 0x102030 gives 16, 32 and 48. AddEffect() has
    // made sure that there is a palette.
    for (int i = 0; i < 3; i++) rgb[size_t(i)] = static_cast<uint8_t>(found->second >> (16 - 8 * i));
  };
  color(text.substr(0, slash), part.rim);
  color(slash == text.npos ? text : text.substr(slash + 1), part.core);
}

// Reads names parted by commas, in order. Cards without any get "drop" and strokes "brush".
void EffectRows::ReadPictures(const Recipe& row, Part& part) const {
  std::string_view names = row.Text("pic", part.kind == Part::Cards ? "drop" : "brush");
  while (!names.empty()) {
    const size_t comma = names.find(',');
    const std::string name(names.substr(0, comma));
    const Rect* place = m_sheet.Find(name);
    if (!place) row.Fail("there is no picture " + name);
    // Asked before the write, since the array has room for kMostPictures only.
    if (part.pictures == Part::kMostPictures) row.Fail("has too many pictures");
    part.picture[part.pictures++] = *place;
    // A comma at the end leaves an empty rest, which ends the loop without asking for a picture
    // without a name.
    names = comma == names.npos ? std::string_view() : names.substr(comma + 1);
  }
}

Part EffectRows::ReadPart(const Effect& effect, const Recipe& row) const {
  Part part;
  part.kind = Part::Kind(ToWord(row, row.Word(0), {"stroke", "cards", "figure"}));
  // This and the window's anchor are defaults, so they must be set before the row's values, which
  // may replace them.
  if (part.kind == Part::Cards) part.paint.hold = 0.3f;
  if (effect.frame > 0) part.anchor = Part::Itself;
  for (const auto& [key, value] : row.values)
    if (!SetValue(row, key, value, part)) row.Fail("does not know " + key);
  // A single thing stays single whatever "more" says. Otherwise 5 things with 1.5 make 7.5, cut to
  // 7, and 3 with 0.2 are held at 1. A count of 0 is not raised and fails below.
  if (part.count > 1)
    part.count = static_cast<uint8_t>(std::clamp(static_cast<float>(part.count) * effect.more, 1.f, 255.f));
  if (part.count == 0 || part.copies == 0) row.Fail("has nothing in it");
  ReadInk(effect, row, part);
  // A figure takes no pictures, so even a "pic" in its row is left unread.
  if (part.kind != Part::Figure) ReadPictures(row, part);
  return part;
}

std::vector<NamedEffect> EffectRows::Effects() const {
  constexpr float kWindowUnits = 100; // for one of the rows'
  std::vector<NamedEffect> effects;
  for (const Effect& effect : m_effects) {
    NamedEffect& made = effects.emplace_back(NamedEffect{effect.name, {}, effect.frame});
    // Rows for windows are written in the same small units as those of the world: a size of 1.5
    // becomes 150 in a window.
    made.recipe.size = effect.size * (effect.frame > 0 ? kWindowUnits : 1);
    made.recipe.speed = effect.speed;
    for (const Recipe& row : effect.parts) made.recipe.parts.push_back(ReadPart(effect, row));
  }
  return effects;
}

} // namespace orvane
