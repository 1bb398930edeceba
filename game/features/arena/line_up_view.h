// Who goes into battle, and with which divine weapon: the player's own heroes or another's.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/row_list.h"
#include "net/records/arena.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct LineUpWeapon {
  int32_t id = 0; // 0 for none
  int32_t level = 0, star = 0;
};

struct LineUpView : WidgetPart {
  using WidgetPart::WidgetPart;
  Numbered<Sprite, 5> HeroBattle_icon{*this, "HeroBattle_icon_"};
  Numbered<Sprite, 5> HeroBattle_quality{*this, "HeroBattle_quality_"};
  Numbered<UIEffectCtrl, 5> Texture_Effect{*this, "Texture_Effect_"};
  WIDGETS(Button, Weapon);
  WIDGETS(Sprite, Weapon_Icon, Weapon_Quality);
  WIDGETS(Label, Label_WeaponLv);
  WIDGETS(SceneObject, Grid_WeaponStarlv);

  void ShowHero(int place, const SbwdhHeroCfg& hero); // nothing of a former one stays
  void ShowWeapon(const LineUpWeapon& weapon);
};

// The panel that tells of another player.
struct RivalPanel : WidgetPart {
  explicit RivalPanel(WidgetSet& set) : WidgetPart(set) {}
  PANEL(EnemyInfo);
  WIDGETS(Label, Label_Enemy_Name, Label_Enemy_Fight);
  WIDGETS(Button, Button_OK);
  WIDGETS(SceneObject, Weapon_Add);
  LineUpView LineUp{*this};

  void InitData(); // hides it
  // The name comes with the server's part in front.
  void Show(const std::string& name, int64_t power, const Array<SbwdhHeroCfg, eCI_Battle_Max>& heroes,
            const LineUpWeapon& weapon);
};

} // namespace orvane
