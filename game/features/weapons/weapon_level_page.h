// A weapon's level: what it gives, what the next one costs, and how much energy it wins in battle.
#pragma once
#include "game/features/weapons/weapon_skill.h"
#include "game/ui/common/model_view.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_UpLevelEnergyCtrl : Row {
  WIDGETS(Label, base_id, base_desc);
};

class WeaponLevelPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_UpLevel);
  WIDGETS(ModelView, Sprite_UpLevel_WeaponIcon);
  WIDGETS(UIEffectCtrl, Texture_Weapon_UpLv);
  WIDGETS(Label, Label_UpLevel_WeaponName, Label_UpLevel_WeaponLevel, Label_UpLevel_Att, Label_UpLevel_Def);
  WIDGETS(Label, Label_UpLevel_CurHuiNeng, Label_UpLevel_NextHuiNeng, Label_UpLevel_JingTie);
  WIDGETS(SceneObject, Grid_UpLevel_WeaponStarlv);
  WeaponSkillCard Skill{*this, "UpLevel_"};
  WIDGETS(Button, Button_UpLevel, Button_UpLevel_ShowSkillInfo, Button_HuiNengInfo, Button_Reset);
  PANEL(Panel_UpLevelEnergy); // the tiers of energy
  ROWS(Entry_UpLevelEnergyCtrl, Grid_UpLevelEnergyList, Entry_UpLevelEnergy);
  WIDGETS(Button, Button_CloseUpLevelEnergy);

  void InitData();
  void Refresh(int32_t weapon);
  void ShowRaised(int32_t weapon);

private:
  void Refresh_Energy();
  void Rebirth();

  int32_t m_weapon = 0;
};

} // namespace orvane
