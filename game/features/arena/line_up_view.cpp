#include "game/features/arena/line_up_view.h"

#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/features/arena/arena_data.h"
#include "game/tables/hero_tables.h"
#include "game/tables/weapon_tables.h"
#include "game/ui/closes_panel.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/ui_common.h"

namespace orvane {

void LineUpView::ShowHero(int place, const SbwdhHeroCfg& hero) {
  const CHeroPair* row = CHeroTable::GetHeroPair(hero.nCsvID);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(HeroBattle_icon[place].Get(), row ? row->m_strIconFile : "", eShowType_Hero, false);
  HeroBattle_quality[place]->SetSpriteName(row ? "Icon_" + std::to_string(hero.nQuality) : "");
  UIEffectCtrl* book = Texture_Effect[place].Get();
  if (!book) return;
  book->TurnOff();
  book->strResName = row ? SystemCommon::Instance().GetTianShuEffCfg(hero.byTianShuLevel).strEffIcon : "";
  book->SetEnabled(!book->strResName.empty());
}

void LineUpView::ShowWeapon(const LineUpWeapon& weapon) {
  const CWeaponPair* row = weapon.id != 0 ? CWeaponTable::GetWeaponPair(weapon.id) : nullptr;
  Weapon.SetActive(row != nullptr);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(Weapon_Icon.Get(), row ? row->m_strIcon : "", eShowType_Item, false);
  Weapon_Quality->SetSpriteName("Icon_" + std::to_string(row ? row->m_nQuality : 1));
  Label_WeaponLv.SetActive(weapon.level != 0);
  Label_WeaponLv->SetText(std::to_string(weapon.level));
  Grid_WeaponStarlv.SetActive(weapon.level != 0);
  UICommon::SetWeaponStar(Grid_WeaponStarlv, weapon.star);
}

void RivalPanel::InitData() {
  ClosesPanel(Button_OK, EnemyInfo);
  Weapon_Add.SetActive(false);
}

void RivalPanel::Show(const std::string& name, int64_t power, const Array<SbwdhHeroCfg, eCI_Battle_Max>& heroes,
                      const LineUpWeapon& weapon) {
  EnemyInfo.SetActive(true);
  Label_Enemy_Name->SetText(BiWuDaHuiData::GetCharName(name));
  Label_Enemy_Fight->SetText(LogicCommon::FormatCommonNumString(power));
  for (int place = 0; place < eCI_Battle_Max; place++) LineUp.ShowHero(place, heroes.Get(place));
  LineUp.ShowWeapon(weapon);
}

} // namespace orvane
