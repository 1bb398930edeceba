// The tab in which the player chooses who goes into battle, and where each stands.
#pragma once
#include "game/features/profile/weapon_line_up.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/heroes.h"
#include "platform/ui/widgets.h"

namespace orvane {

class CHero;

struct WZ_HeroBattleItemCtrl : Row {
  SLOTS(HeroBaseIcon);
  WIDGETS(Label, Label_Name, Label_Level, Label_BattleNum, Label_State);
  WIDGETS(SceneObject, Sprite_BattleType, Sprite_Sel); // he is in the line-up; he has just joined
  WIDGETS(Sprite, Sprite_EquipType);
  int64_t OnlyHeroID = 0;
};

struct WZ_HeroBattleUI : WidgetSet {
  WIDGETS(Label, Label_BattleNum, Label_HeroNum);
  Numbered<SceneObject, 5> HeroBattlePos{*this, "HeroBattlePos"};
  ROWS(WZ_HeroBattleItemCtrl, Grid_HeroList, WZ_HeroBattleItem);
  WIDGETS(Button, Weapon); // the divine weapon that fights with them
  WIDGETS(SceneObject, Weapon_Add, Grid_WeaponStarlv);
  WIDGETS(Sprite, Weapon_Icon, Weapon_Quality);
  WIDGETS(Label, Label_WeaponLv);
  PANEL(Panel_Weapon);
  ROWS(Item_WeaponInfoCtrl, Grid_WeaponList, Item_WeaponInfo);
  WIDGETS(Button, Button_WeaponClose);
};

class WZ_HeroBattleLogic : public Window<WZ_HeroBattleLogic, eUI_WZ_HeroBattle, WZ_HeroBattleUI> {
public:
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }
  bool HasAlert(int32_t) const override; // there is room for one more hero

private:
  void InitData() override;
  void Refresh();
  void RefreshLineUp();
  void RefreshHeroList();
  void ShowPlace(int32_t place);
  bool TouchHero(int64_t onlyId); // joins or leaves
  void Move(const SceneObject* from, int32_t to);

  WeaponLineUp m_weapon{m_ui};
};

} // namespace orvane
