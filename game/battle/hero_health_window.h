// How those in the line-up are: what their health leaves of their strength, and what they fight with.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/battle.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_FightHeroHealthCtrl : Row {
  SLOTS(HeroBaseIcon);
  WIDGETS(Label, Label_State, Label_HeroStatusVar);
  WIDGETS(Sprite, Sprite_EquipType);

  void UpdateInfo(int64_t lHeroOnlyID);

private:
  void Reset();
};

struct WZ_Fight_HeroHealthUI : WidgetSet {
  ROWS(Entry_FightHeroHealthCtrl, Grid_FightHeroHealth, Entry_FightHeroHealth);
  WIDGETS(Button, Button_Close);
};

class WZ_Fight_HeroHealthLogic
    : public Window<WZ_Fight_HeroHealthLogic, eUI_WZ_Fight_HeroHealth, WZ_Fight_HeroHealthUI> {
public:
  void SetVisible(bool bShow) override;
  void OnDataChanged() override { Refresh(); }
  void Refresh();

private:
  void InitData() override;
};

} // namespace orvane
