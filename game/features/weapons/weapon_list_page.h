// The rack with all divine weapons, and the one that is chosen there.
#pragma once
#include "game/features/weapons/weapon_skill.h"
#include "game/ui/common/model_view.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CWeaponPair;

struct Entry_WeaponIemCtrl : Row {
  WIDGETS(Sprite, base_icon, base_qa);
  WIDGETS(Label, base_lv);
  WIDGETS(SceneObject, grid_starlv, Sprite_UpBattle, base_lock, base_Sel);
  WIDGETS(UIEffectCtrl, Texture_UnLock);
  int32_t WeaponID = 0;

  void UpdateInfo(const CWeaponPair& weapon, int32_t inBattle);
};

class WeaponListPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_Info);
  ROWS(Entry_WeaponIemCtrl, Grid_WeaponList, Entry_WeaponIem);
  WIDGETS(ModelView, Sprite_WeaponIcon);
  WIDGETS(Sprite, Sprite_DebrisBg);
  WIDGETS(Label, Label_WeaponName, Label_CompositeNeedDebris);
  WIDGETS(SceneObject, Grid_WeaponStarlv);
  WeaponSkillCard Skill{*this, ""};
  WIDGETS(Button, Button_UnLock, Button_UpBattle, Button_DownBattle, Button_WeaponInfo, Button_ShowSkillInfo);
  WIDGETS(Button, Button_WeaponTotalPro, Button_Help, Button_BgMark);
  WIDGETS(Toggle, Button_Weapon, Button_Forge);
  PANEL(Panel_TotalPro);
  WIDGETS(Label, Label_TotalProInfo);
  WIDGETS(Button, Button_CloseTotalPro);

  void InitData();
  void Refresh(bool resetScroll);
  void ShowUnlocked(int32_t weapon);
  int32_t Selected() const; // at first the one in battle
  void Forget() { m_selected = 0; }

private:
  void RefreshSelWeapon();
  void RefreshTotalPro();
  void Compose();
  void ChangeBattle(bool joins);

  int32_t m_selected = 0; // 0: not chosen yet
};

} // namespace orvane
