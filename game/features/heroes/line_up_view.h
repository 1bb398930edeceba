// A line-up as the contests, the mines and the secret realm show it: five heroes, and the divine weapon beside them.
//
//   for (int32_t place = 0; place < eCI_Battle_Max; place++) LineUp.ShowHero(place, heroes[place].nCsvID, …);
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct LineUpView : WidgetPart {
  using WidgetPart::WidgetPart;
  Numbered<Sprite, 5> HeroBattle_icon{*this, "HeroBattle_icon_"}, HeroBattle_quality{*this, "HeroBattle_quality_"};
  Numbered<UIEffectCtrl, 5> Texture_Effect{*this, "Texture_Effect_"};

  // Nobody for an unknown hero. The quality is his own unless another one is given.
  void ShowHero(int32_t place, int32_t heroId, uint8_t bookLevel, int32_t quality = 0) const;
};

struct WeaponView : WidgetPart {
  using WidgetPart::WidgetPart;
  WIDGETS(Button, Weapon);
  WIDGETS(Sprite, Weapon_Icon, Weapon_Quality);
  WIDGETS(Label, Label_WeaponLv);
  WIDGETS(SceneObject, Grid_WeaponStarlv);

  void ShowWeapon(int32_t weaponId, int32_t level, int32_t star) const; // an empty frame for none
};

// What a heavenly book of this level looks like around its hero.
void ShowBookEffect(UIEffectCtrl* effect, uint8_t bookLevel);

} // namespace orvane
