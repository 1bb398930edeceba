/*
 * Turns two tables, one of digit styles and one of words, into a list of named sprites. Write
 * measures the text at once to fix the size of the picture, but leaves the painting to a function
 * stored in the sprite. When that is called with a canvas, PaintText walks the characters twice,
 * first for the rim and then for the letters, and PaintGlyph washes in one glyph at a time.
 */
#include "tools/make/fight_sprites.h"

#include "platform/font.h"
#include "platform/glyph.h"
#include "platform/utf8.h"

#include <algorithm>
#include <cmath>

namespace orvane {

namespace {

// The same size goes to the glyph renderer and to the measuring of text, which keeps the picture
// as wide as what is painted in it.
struct Look {
  int size;
  uint32_t color, rim;
};

struct Word {
  const char* name;
  const char* text;
  Look look;
};

} // namespace

static constexpr uint32_t kPaper = 0xF9F3E6, kInk = 0x2B2624;
// In order: size, colour of the letters, colour of the rim. kOwnBlow and kClass set pale letters
// in a dark rim, the others darker letters in a pale one.
static constexpr Look kBlow{44, 0xC23A2A, kPaper}, kHeal{38, 0x2F7D4E, kPaper}, kOwnBlow{40, 0xF9F3E6, kInk},
    kPetBlow{36, 0x8A5DAE, kPaper}, kAgainstPet{36, 0xA0560F, kPaper}, kPlain{38, 0x3A302A, kPaper};
// Words on their own: what helps, what harms, the moves of the heavenly book, those of divine weapons.
static constexpr Look kGood{34, 0x2F62A0, kPaper}, kBad{34, 0x7A489E, kPaper}, kBook{40, 0x9A5A14, kPaper},
    kWeapon{38, 0x1F7378, kPaper}, kCritical{44, 0xC23A2A, 0xF3D9A4};
static constexpr Look kClass{32, 0xF9F3E6, kInk}; // of weapons
// Serves as the rim asked of RenderGlyph, the margin on each side of the picture and the offset of
// the first glyph, so these change together.
static constexpr int kRim = 3;

// The digits of a kind: its name ends in the digit.
static constexpr std::pair<const char*, Look> kDigits[] = {
    {"piaozi_shanghai_0", kPlain}, {"player_vs_monster0", kOwnBlow}, {"player_vs_monster", kCritical},
    {"restore_hp", kHeal},         {"monster_vs_player", kBlow},     {"monster_vs_pet", kAgainstPet},
    {"pet_vs_monster", kPetBlow},
};

// A sprite is known by its name, not by its text: the same word stands under several names, often
// in different looks.
static constexpr Word kWords[] = {
    {"restore_hp", "+", kHeal},
    {"monster_vs_jian", "-", kBlow},
    {"player_vs_critical", "暴击", kCritical},
    {"monster_vs_criticalPlayer", "暴击", kBlow},
    {"monster_vs_criticalPet", "暴击", kAgainstPet},
    {"pet_vs_critical", "暴击", kPetBlow},
    {"player_vs_miss", "闪避", kGood},
    {"player_vs_ward", "招架", kGood},
    {"player_vs_xixue", "吸血", kGood},
    {"player_vs_bizhong", "必中", kGood},
    {"player_vs_bipo", "必破", kGood},
    {"player_vs_huifu", "回复", kHeal},
    {"player_vs_zhaojia", "招架", kGood},
    {"monster_vs_liuxue", "流血", kBad},
    {"monster_vs_zhongdu", "中毒", kBad},
    {"player_vs_sudu", "身法", kGood},
    {"player_vs_fangyu", "防御", kGood},
    {"player_vs_mingzhong", "命中", kGood},
    {"monster_vs_shanghaijiashen", "破绽", kBad},
    {"player_vs_gongji", "攻击", kGood},
    {"player_vs_duoshan", "灵巧", kGood},
    {"ts_xuming", "续命", kBook},
    {"ts_danghun", "荡魂", kBook},
    {"ts_fengxue", "封穴", kBook},
    {"ts_xuruo", "虚弱", kBook},
    {"ts_shunji", "瞬击", kBook},
    {"ts_nifan", "逆反", kBook},
    {"weapon_XuanYun", "眩晕", kWeapon},
    {"weapon_KuiShang", "溃伤", kWeapon},
    {"weapon_HuTi", "护体", kWeapon},
    {"weapon_QingXin", "清心", kWeapon},
    {"levelup", "升级", kCritical},
    {"piaozi_zi_00", "暴击", kCritical},
    {"piaozi_zi_01", "闪避", kGood},
    {"piaozi_zi_02", "格挡", kGood},
    {"Weapon_Quan", "拳", kClass},
    {"Weapon_Dao", "刀", kClass},
    {"Weapon_Jian", "剑", kClass},
    {"Weapon_Gun", "棍", kClass},
};

// Here x is the pen position; the glyph's own left and top shift its image from there. Coverage
// from 0 to 255 becomes a strength from 0 to 1, and pixels beyond the image get none.
static void PaintGlyph(InkCanvas& canvas, const GlyphImage& glyph, int x, Color color) {
  const Rect area{static_cast<float>(x + glyph.left), static_cast<float>(kRim + glyph.top),
                  static_cast<float>(glyph.width), static_cast<float>(glyph.height)};
  canvas.Wash(area, color, [&](float px, float py) {
    const int column = static_cast<int>(px - area.x), row = static_cast<int>(py - area.y);
    if (column < 0 || row < 0 || column >= glyph.width || row >= glyph.height) return 0.f;
    return static_cast<float>(glyph.coverage[static_cast<size_t>(row * glyph.width + column)]) / 255;
  });
}

static void PaintText(InkCanvas& canvas, std::string_view text, const Look& look) {
  // The rim of the whole text comes first. Done letter by letter, the rim of one character could
  // cover the edge of the one before it.
  for (const bool rim : {true, false}) {
    // Stays a fraction and is cut only for painting, so that rounding does not add up: with
    // advances of 20.4 the fourth glyph lands at 64, not at 63.
    float x = kRim;
    for (size_t at = 0; at < text.size();) {
      const char32_t character = NextCodePoint(text, at);
      PaintGlyph(canvas, RenderGlyph(character, look.size, LetterWeight::Bold, rim ? kRim : 0), static_cast<int>(x),
                 InkColor(rim ? look.rim : look.color));
      x += GlyphAdvance(character, static_cast<float>(look.size));
    }
  }
}

// The stored function holds copies of text and look, because it runs after this call has returned.
// A text 40.2 wide gives a picture of 41 + 6 = 47 pixels.
static PaintedSprite Write(std::string name, std::string text, const Look& look) {
  const auto size = static_cast<float>(look.size);
  return {std::move(name),
          static_cast<int>(std::ceil(TextWidth(text, size))) + 2 * kRim,
          static_cast<int>(std::ceil(LineHeight(size))) + 2 * kRim,
          0,
          0,
          [text, look](InkCanvas& canvas) { PaintText(canvas, text, look); }};
}

std::vector<PaintedSprite> FightSprites() {
  std::vector<PaintedSprite> sprites;
  // Names must not meet across kinds: player_vs_monster gives player_vs_monster0 to
  // player_vs_monster9, while player_vs_monster0 gives player_vs_monster00 to player_vs_monster09.
  for (const auto& [name, look] : kDigits)
    for (int digit = 0; digit < 10; digit++)
      sprites.push_back(Write(name + std::to_string(digit), std::to_string(digit), look));
  for (const Word& word : kWords) sprites.push_back(Write(word.name, word.text, word.look));
  return sprites;
}

} // namespace orvane
