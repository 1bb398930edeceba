// The mines that players fight for: a map of their layers, and how much the player may still do there today.
#pragma once
#include "game/features/arena/line_up_view.h"
#include "game/features/arena/mine_panels.h"
#include "game/features/arena/mine_rewards.h"
#include "game/ui/logic.h"

namespace orvane {

struct WZ_Fight_ContendMinesUI : WidgetSet {
  PANEL(Panel_Mines);
  Numbered<Button, 9> Button_{*this, "Button_"}; // the layers
  Numbered<Label, 9> Label_KD_{*this, "Label_KD_"};
  WIDGETS(Button, Button_My, Button_Help, Button_Weapon, Button_Forge_BgMark);
  WIDGETS(Label, Label_KD_My, Label_SnatchCoun, Label_DayVar, Label_CollectionTime, Label_OpenTime, Label_VipInfo,
          Label_VipTimeDesc);
  WIDGETS(SceneObject, Sprite_MainRolePic, Sprite_LockVip);
  MineRewards Rewards{*this};
  MineLayerPanel Layer{*this};
  MinePanel Mine{*this};
  RivalPanel Rival{*this};
};

class WZ_Fight_ContendMinesLogic
    : public Window<WZ_Fight_ContendMinesLogic, eUI_WZ_Fight_ContendMines, WZ_Fight_ContendMinesUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override;
  void OnCheckAlert() override;
  bool HasAlert(int32_t) const override { return MineRewards::HasAlert(); }
  void UpdateUI(const FrameTime&) override;
  void ShowKDLockBattleInfo(int64_t mine); // who defends it

  struct Fight {
    std::string opponent, mine;
  };
  static Fight LastFight();

private:
  void InitData() override;
  void RefreshBaseInfo();
  void RefreshMinesCount();
  void ShowTimes();

  int64_t m_shownTime = -1; // the second that the clocks show
};

} // namespace orvane
