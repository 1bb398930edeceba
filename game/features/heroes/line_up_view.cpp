#include "game/features/heroes/line_up_view.h"

#include "game/data/system_common.h"
#include "game/tables/hero_tables.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/ui_common.h"

namespace orvane {

void ShowBookEffect(UIEffectCtrl* effect, uint8_t bookLevel) {
  if (!effect) return;
  effect->TurnOff();
  effect->strResName = SystemCommon::Instance().GetTianShuEffCfg(bookLevel).strEffIcon;
  effect->SetEnabled(!effect->strResName.empty());
}

static void ShowIcon(Sprite* sprite, std::string_view icon, eAtlasShowType kind) {
  if (const auto* atlases = IconAtlasLogic::GetInstance()) atlases->SetSpriteInfo(sprite, icon, kind, false);
}

static std::string FrameOf(int32_t quality) { return "Icon_" + std::to_string(quality); }

void LineUpView::ShowHero(int32_t place, int32_t heroId, uint8_t bookLevel, int32_t quality) const {
  const CHeroPair* row = CHeroTable::GetHeroPair(heroId);
  ShowIcon(HeroBattle_icon[place].Get(), row ? row->m_strIconFile : "", eShowType_Hero);
  HeroBattle_quality[place]->SetSpriteName(row ? FrameOf(quality ? quality : row->m_nQuality) : "");
  if (row)
    ShowBookEffect(Texture_Effect[place].Get(), bookLevel);
  else
    Texture_Effect[place]->TurnOff();
}

void WeaponView::ShowWeapon(int32_t weaponId, int32_t level, int32_t star) const {
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(weaponId);
  ShowIcon(Weapon_Icon.Get(), row ? row->m_strIcon : "", eShowType_Item);
  Weapon_Quality->SetSpriteName(FrameOf(row ? row->m_nQuality : 1));
  Label_WeaponLv.SetActive(level != 0);
  Label_WeaponLv->SetText(std::to_string(level));
  Grid_WeaponStarlv.SetActive(level != 0);
  UICommon::SetWeaponStar(Grid_WeaponStarlv, star);
}

} // namespace orvane
