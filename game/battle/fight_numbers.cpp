/*
 * Turns a blow's kind and number into a list of atlas sprite names and lets them rise from a host
 * object in the main UI, with one host kept per creature id. A status word is first reduced to a
 * kind, the table of kinds gives the sprite names for it, Host() finds or makes the object, and
 * Style() hands over a look that is built on first use and then shared. The numbers take their
 * looks from LookLikeBlow, while level-up words and plain texts use an unfilled one. Hosts live
 * until their object is destroyed or DeleteHUDEffect is called for the creature.
 */
#include "game/battle/fight_numbers.h"

#include "engine/config/globle_config.h"
#include "game/core/game_data.h"
#include "game/world/creature/biology.h"
#include "game/world/registry/biologies.h"
#include "net/records/battle.h"
#include "platform/ui/atlas.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

// Given only to the style of numbers at fixed places; the other styles keep the depth that
// UIHUDConfig starts with.
static const int32_t kWindowDepth = 94; // above the battle screen

namespace {

// One row for each FightNumberType, found by the enum's value, so a new type needs its row at the
// same position. An empty word means that the digits stand alone.
struct NumberKind {
  const char* word;   // before the digits
  const char* digits; // a sprite's name ends in its digit
  const char* extra;  // at fixed places
  bool critical = false;
};

} // namespace

// The digit is appended as it is, so a 7 becomes piaozi_shanghai_07.
static constexpr const char* kPlainDigits = "piaozi_shanghai_0";

// By FightNumberType
static constexpr NumberKind kKinds[FNT_Max] = {
    {"", kPlainDigits, ""},
    {"", "player_vs_monster0", ""},
    {"", kPlainDigits, ""},
    {"", kPlainDigits, "player_vs_ward"},
    {"player_vs_critical", "player_vs_monster", "", true},
    {"player_vs_miss", "", ""},
    {"restore_hp", "restore_hp", ""},
    {"", "monster_vs_player", ""},
    {"monster_vs_criticalPlayer", "monster_vs_player", "", true},
    {"", "monster_vs_pet", ""},
    {"monster_vs_criticalPet", "monster_vs_pet", "", true},
    {"", "pet_vs_monster", ""},
    {"pet_vs_critical", "pet_vs_monster", "", true},
    {"", kPlainDigits, ""},
    {"restore_hp", "restore_hp", "player_vs_xixue"},
    {"", kPlainDigits, "player_vs_bizhong"},
    {"", kPlainDigits, "player_vs_bipo"},
    {"restore_hp", "restore_hp", "player_vs_huifu"},
    {"", kPlainDigits, "player_vs_miss"},
    {"", kPlainDigits, "player_vs_zhaojia"},
    {"monster_vs_jian", "monster_vs_player", "monster_vs_liuxue"},
    {"monster_vs_jian", "monster_vs_player", "monster_vs_zhongdu"},
    {"", kPlainDigits, "player_vs_sudu"},
    {"", kPlainDigits, "player_vs_fangyu"},
    {"", kPlainDigits, "player_vs_mingzhong"},
    {"", kPlainDigits, "monster_vs_shanghaijiashen"},
    {"", kPlainDigits, "player_vs_gongji"},
    {"", kPlainDigits, "player_vs_duoshan"},
    {"", kPlainDigits, ""},
    {"", kPlainDigits, "ts_xuming"},
    {"", kPlainDigits, "ts_danghun"},
    {"", kPlainDigits, "ts_fengxue"},
    {"", kPlainDigits, "ts_xuruo"},
    {"", kPlainDigits, "ts_shunji"},
    {"", kPlainDigits, "ts_nifan"},
    {"", kPlainDigits, "weapon_XuanYun"},
    {"", kPlainDigits, "weapon_KuiShang"},
    {"", kPlainDigits, "weapon_HuTi"},
    {"", kPlainDigits, "weapon_QingXin"},
};

// Names come out in drawing order: extra, word, digits. A parry of 57 at a fixed place gives only
// player_vs_ward, but over a creature it gives the digits 5 and 7. FNT_Tesk_LiuXue with 30 at a
// fixed place gives monster_vs_liuxue, monster_vs_jian, then 3 and 0.
FightSprites FightSprites::Of(int32_t kind, int32_t number, bool atFixedPlace) {
  // A kind outside the enum falls back to row 0, plain digits, instead of reading past the table.
  const NumberKind& look = kKinds[kind >= 0 && kind < FNT_Max ? kind : FNT_NULL];
  const std::string word = look.word, extra = atFixedPlace ? look.extra : "";
  FightSprites sprites{{}, look.critical};
  // Comes before the extra word is added, so a kind without a word shows nothing at all for a
  // number below 1.
  if (word.empty() && number < 1) return sprites;
  if (!extra.empty()) sprites.names.push_back(extra);
  if (word.empty() && !extra.empty()) return sprites; // such a word says it all
  if (!word.empty()) sprites.names.push_back(word);
  if (number >= 1)
    for (const char digit : std::to_string(number)) sprites.names.push_back(look.digits + std::string(1, digit));
  return sprites;
}

enum { eCritical = 16, eMissed = 2, eImmune = 1024 | 2048 };

// The critical bit wins over the missed one: a state of 18 holds both and gives FNT_Crit.
FightNumberType GameHUDMgr::GetFightNumberType(int32_t skillState) {
  return skillState & eCritical ? FNT_Crit : skillState & eMissed ? FNT_Miss : FNT_NormalAttack;
}

// The status bits decide first, then immunity, and only then the sign: a negative number on either
// side means life given back.
FightNumberType GameHUDMgr::GetFightNumberType(const SAttTargetResult& result) {
  const FightNumberType type = GetFightNumberType(int32_t{result.ucStatus});
  if (type != FNT_NormalAttack) return type;
  if (result.ucStatus & eImmune) return FNT_Immunity;
  return result.stTagNum < 0 || result.stSrcNum < 0 ? FNT_Restore : FNT_NormalAttack;
}

// --- Styles ---

const HUDStyle& GameHUDMgr::Style(HUDStyle& style, void (*fill)(UIHUDConfig&)) {
  // A style whose atlas was not found is built again on the next call, so an atlas that arrives
  // late is still picked up. Once it has its atlas the fill is not run again, so callers that
  // share a style member must pass the same fill.
  if (style && style->spriteAltas) return style;
  const auto made = std::make_shared<UIHUDConfig>();
  made->spriteAltas = Atlas::Find("atlas_fight");
  fill(*made);
  style = made;
  return style;
}

// A blow's number springs up larger than it is, settles, and rises.
static void LookLikeBlow(UIHUDConfig& style) {
  // Each pair is a time in seconds and a value. The number is invisible until 0.06, peaks at 1.6
  // times its size at 0.09 and rests at 1 from 0.19; it climbs 46 units between 0.3 and 1.2 and
  // fades from 0.7 on.
  style.scaleCurve = {{0.06f, 0}, {0.09f, 1.6f}, {0.19f, 1}};
  style.x_offsetCurve = {{0, 0}};
  style.y_offsetCurve = {{0.3f, 0}, {1.2f, 46}};
  style.alphaCurve = {{0.7f, 1}, {1.2f, 0}};
}

// --- Hosts ---

UIHUDEffect* GameHUDMgr::Host(uint64_t creature) {
  // Objects can be destroyed from elsewhere, so dead entries are swept on every call; this also
  // removes the empty entry that is left behind when there was no main UI.
  std::erase_if(m_dicAllHUD, [](const auto& known) { return !known.second; });
  Ref<UIHUDEffect>& host = m_dicAllHUD[creature];
  if (host) return host.Get();
  SceneObject* windows = GameData::GetInstance().GetGameMainUI();
  if (!windows) return nullptr;
  host = SceneObject::Create(std::to_string(creature), windows)->AddComponent<UIHUDEffect>();
  host->Follow(FindBiology(creature));
  return host.Get();
}

void GameHUDMgr::DeleteHUDEffect(uint64_t creature) {
  const auto known = m_dicAllHUD.find(creature);
  if (known == m_dicAllHUD.end()) return;
  // The host may already be gone while its entry remains, so the entry is erased in both cases.
  if (known->second) known->second->Object().Destroy();
  m_dicAllHUD.erase(known);
}

static bool BecomesMiss(int32_t kind, int32_t number) { return number < 1 && kind != FNT_Miss; }

void GameHUDMgr::ShowFightNumber(uint64_t creature, int32_t kind, int32_t number) {
  if (GlobleConfig::m_bCloseHUD) return;
  const FightSprites sprites = FightSprites::Of(BecomesMiss(kind, number) ? FNT_Miss : kind, number, false);
  // The sprites are worked out first, so that a host is not made for nothing.
  UIHUDEffect* host = sprites.names.empty() ? nullptr : Host(creature);
  if (host) host->AddSprite(sprites.names, 0, Style(m_defaultConfig, LookLikeBlow), sprites.critical);
}

static float WidthOf(const FightSprites& sprites, const UIHUDConfig& style) {
  // A name that the atlas lacks adds no width, and without an atlas the width is 0.
  float width = 0;
  for (const std::string& name : sprites.names)
    if (const AtlasSprite* sprite = style.spriteAltas ? style.spriteAltas->Sprite(name) : nullptr)
      width += static_cast<float>(sprite->width);
  return width * (sprites.critical ? style.m_ScaleCrit : 1);
}

// Who stands at the edge has his numbers beside him.
static Vector3 OnScreen(Vector3 place, float width, const SceneObject& windows) {
  Vector3 local = windows.ToLocal(place);
  // Half of what the number leaves free: with a layout 1280 wide and a number of 200, x stays
  // within 540 of the middle. A number wider than the layout gets room 0 and is centred, which
  // also keeps the bounds of the clamp in order.
  const float room = std::max((UiRoot::GetInstance().LayoutSize().x - width) / 2, 0.f);
  local.x = std::clamp(local.x, -room, room);
  return windows.ToWorld(local);
}

void GameHUDMgr::ShowFightNumberEx(uint64_t creature, int32_t kind, int32_t number, Vector3 place, bool isTianShu) {
  if (GlobleConfig::m_bCloseHUD) return;
  // With isTianShu a number below 1 keeps its kind instead of turning into a miss; if that kind
  // has no word, no sprites result and the call ends without a host.
  const bool missed = !isTianShu && BecomesMiss(kind, number);
  const FightSprites sprites = FightSprites::Of(missed ? FNT_Miss : kind, number, true);
  UIHUDEffect* host = sprites.names.empty() ? nullptr : Host(creature);
  if (!host) return;
  // Host() lets a new host follow its creature, so it is told to stay before it gets its fixed
  // place.
  host->StayHere();
  const auto inWindow = [](UIHUDConfig& style) {
    LookLikeBlow(style);
    // Replaces the curve that LookLikeBlow has just set, so the order of these lines matters.
    style.y_offsetCurve = {{0.3f, 26}, {1.2f, 70}}; // above the bar
    style.depth = kWindowDepth;
  };
  const HUDStyle& style = Style(m_windowConfig, inWindow);
  host->Object().SetPosition(OnScreen(place, WidthOf(sprites, *style), *host->Object().Parent()));
  host->AddSprite(sprites.names, 0, style, sprites.critical);
}

void GameHUDMgr::ShowFightEffectSprite(uint64_t creature, eFightEffectType type) {
  // Indexed by eFightEffectType, and the sprite numbers do not run in the enum's order: 1 shows
  // 01, 2 shows 00, 3 shows 02.
  static constexpr const char* kWords[] = {"", "piaozi_zi_01", "piaozi_zi_00", "piaozi_zi_02"};
  if (type > E_NULL && type <= E_GeDang)
    AddSpriteHUDEffect(creature, kWords[type], 0, Style(m_FightAttackConfig, LookLikeBlow));
}

void GameHUDMgr::ShowLevelupSprite(uint64_t creature) {
  AddSpriteHUDEffect(creature, "levelup", 0, Style(m_LevelupTextConfig, [](UIHUDConfig&) {}));
}

void GameHUDMgr::AddSpriteHUDEffect(uint64_t creature, std::string_view sprite, float stay, const HUDStyle& style) {
  if (UIHUDEffect* host = Host(creature)) host->AddSprite(sprite, stay, style);
}

void GameHUDMgr::AddTextHUDEffect(uint64_t creature, std::string_view text, Color color, HUDTextConfigType type,
                                  float stay) {
  // The host is made before the type is looked at; the two accepted types share one style.
  UIHUDEffect* host = Host(creature);
  if (host && (type == TT_NormalAttack || type == TT_LevelUP))
    host->AddText(text, color, stay, Style(m_LevelupTextConfig, [](UIHUDConfig&) {}));
}

void GameHUDMgr::AddTextureHUDEffect(uint64_t creature, std::string_view texture, float stay) {
  if (UIHUDEffect* host = Host(creature)) host->AddTexture(texture, stay, Style(m_defaultConfig, LookLikeBlow));
}

} // namespace orvane
