/*
 * Lists the heroes of the battle line-up with their icon, state of health and class of weapon.
 * Opening the window fills the grid from WZ_HeroBattleData and scrolls back to the start; changed
 * data only refills it, so the scroll position is not reset. Each row clears itself before it
 * looks up its hero, so a seat without one stays blank.
 */
#include "game/battle/hero_health_window.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/line_up.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/ui_common.h"

#include <cmath>
#include <cstdio>

namespace orvane {

void WZ_Fight_HeroHealthLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_Fight_HeroHealthLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  // Hiding needs no new data; the rows are filled again at the next opening.
  if (!bShow) return;
  Refresh();
  // Comes after Refresh, so that the position is reset for the rows now in the grid.
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_FightHeroHealth.GetObject());
}

void WZ_Fight_HeroHealthLogic::Refresh() {
  const GameHeroMgr::LineUp& lineUp = WZ_HeroBattleData::GetInstance().GetBattleHeroIDsList();
  m_ui.Grid_FightHeroHealth.Fill(lineUp.size(),
                                 [&](Entry_FightHeroHealthCtrl& row, size_t i) { row.UpdateInfo(lineUp[i]); });
}

void Entry_FightHeroHealthCtrl::Reset() {
  UICommon::ClearHeroIcon(HeroBaseIcon, false, false);
  Label_State.SetActive(false);
  Label_HeroStatusVar.SetActive(false);
  Sprite_EquipType.SetActive(false);
}

// "87.5%"
static std::string Percentage(float share) {
  char text[16];
  // Rounds to two places, and %g drops zeros at the end: 0.875 gives 87.5%, 0.33333 gives 33.33%
  // and 1 gives 100%.
  std::snprintf(text, sizeof text, "%g%%", std::round(share * 10000) / 100);
  return text;
}

static std::string WeaponClass(const CHero& hero) {
  static constexpr const char* kClasses[] = {"", "Weapon_Quan", "Weapon_Dao", "Weapon_Jian", "Weapon_Gun"};
  const CItemEquip* weapon = CItemDetail::GetTheItemDetail().GetEquip(hero.GetEquipIDByPart(eWeaponPart));
  // The class is checked against 1 to 4 before it serves as an index. No weapon or another class
  // gives an empty name, which hides the icon.
  return weapon && weapon->stEquipClass >= 1 && weapon->stEquipClass <= 4 ? kClasses[weapon->stEquipClass] : "";
}

void Entry_FightHeroHealthCtrl::UpdateInfo(int64_t lHeroOnlyID) {
  Reset();
  // An id of 0 or less is not looked up.
  const CHero* hero = lHeroOnlyID > 0 ? GameHeroMgr::GetInstance().FindHero(lHeroOnlyID) : nullptr;
  // A hero without a table row is treated like an empty seat, and the row stays as Reset left it.
  if (!hero || !CHeroTable::GetHeroPair(hero->HeroID())) return;
  UICommon::SetHeroBaseIcon(HeroBaseIcon, hero->HeroID(),
                            {.nQuality = hero->GetQuality(), .nHeroLevel = hero->GetLevel()});
  const uint16_t health = hero->GetHealth();
  Label_State.SetActive(true);
  Label_State->SetText(LogicCommon::FormatHealthStatus(health) + "(" +
                       Percentage(Cfg_Data::Instance().GetHeroHealthCoefficient(health)) + ")");
  Label_HeroStatusVar.SetActive(true);
  Label_HeroStatusVar->SetText(UICommon::GetString(eEnumType_WZ_Profile_StatusVar, health, 100));
  const std::string weapon = WeaponClass(*hero);
  Sprite_EquipType.SetActive(!weapon.empty());
  Sprite_EquipType->SetSpriteName(weapon);
}

} // namespace orvane
