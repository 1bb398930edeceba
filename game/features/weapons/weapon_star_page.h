// A weapon's stars: ten steps make one, and each is paid with fragments.
#pragma once
#include "game/ui/common/model_view.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

namespace orvane {

class WeaponStarPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  static constexpr int kStepsOfStar = 10, kHighest = 100;

  PANEL(Panel_UpStar);
  WIDGETS(ModelView, Sprite_UpStar_WeaponIcon);
  WIDGETS(SceneObject, Panel_StarIcon, Grid_UpStarl_WeaponStarlv);
  Numbered<Sprite, kStepsOfStar> Sprite_Starbg{*this, "Sprite_Starbg"};
  WIDGETS(UIEffectCtrl, Texture_Weapon_StarUp, Texture_Weapon_StarUpLv); // a step, a whole star
  WIDGETS(Label, Label_UpStar_Debris, Label_UpStar_ShowPro, Label_UpStar_ShowNextPro, Label_ShowUpStarTotalProInfo);
  WIDGETS(Sprite, Sprite_UpStarDebrisBg);
  WIDGETS(Button, Button_UpStarLevel, Button_UpStarTotalPro);
  PANEL(Panel_UpStarTotalPro);
  WIDGETS(Label, Label_UpStarTotalProInfo);
  WIDGETS(Button, Button_CloseUpStarTotalPro);

  void InitData();
  void Refresh(int32_t weapon);
  void ShowRaised(int32_t weapon);

private:
  void RefreshStar_Icon(int32_t steps);
  void RefreshUpStarTotalPro();

  int32_t m_weapon = 0;
};

} // namespace orvane
