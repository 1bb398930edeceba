// The divine weapon that goes into battle with the heroes, and the panel in which the player chooses it.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct WZ_HeroBattleUI;

struct Item_WeaponInfoCtrl : Row {
  WIDGETS(Label, Label_Name);
  WIDGETS(SceneObject, Sprite_UpBattle, Grid_WeaponStarlv);
  WIDGETS(Button, Button_UpBattle, Button_DownBattle, Button_Exchange);
  int32_t WeaponID = 0;
};

class WeaponLineUp {
public:
  explicit WeaponLineUp(WZ_HeroBattleUI& ui) : m_ui(ui) {}
  void InitData();
  void Refresh();
  void Close();

private:
  void RefreshWeapon();
  void RefreshWeaponList();

  WZ_HeroBattleUI& m_ui;
};

} // namespace orvane
