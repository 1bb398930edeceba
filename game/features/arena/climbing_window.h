// The climbing tower: who guards the next layer, what it gives, and the last one's rewards again for silver.
#pragma once
#include "game/features/arena/reward_cells.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/arena.h"

namespace orvane {

struct PaTa_FightRewardItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(SceneObject, base_shousheng); // only for the first victory
  RewardSlot reward;
};

struct WZ_Fight_PaTaUI : WidgetSet {
  WIDGETS(Label, Title_Label, Label_MonsterName, Label_MonsterInfo, Label_BattleNum, Label_NeedSilver);
  WIDGETS(SceneObject, Label_Time);
  WIDGETS(Sprite, HeroBattle_icon_1);
  ROWS(PaTa_FightRewardItemCtrl, Grid_PaTaRewardList, PaTa_FightRewardItem);
  WIDGETS(Button, Button_OK, Button_SaoDang, Button_Help, Button_Close);
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

class WZ_Fight_PaTaLogic : public Window<WZ_Fight_PaTaLogic, eUI_WZ_Fight_PaTa, WZ_Fight_PaTaUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override { RefreshLayerInfo(false); }
  void OnSecond() override { RefreshLayerInfo(false); }

private:
  void InitData() override;
  void RefreshLayerInfo(bool toStart);
  void RefreshSweep(int32_t layer);
  void Fight();
  void Sweep();

  int32_t m_shownLayer = 0;
};

} // namespace orvane
