// The top of the fight tab in the wild and on the floors of the tower: how the hero is, where he is, and automatic
// play.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

class ProbePanel : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_PotentialProbe, Label_MoneyProbe, Label_SilverProbe, Label_RoleEnergy);
  WIDGETS(Label, Label_RoleStatus, Label_MapName, Label_RestMapTime, Label_Probe_Progress);
  WIDGETS(Sprite, Sprite_RoleStatus, Sprite_MapImg);
  WIDGETS(Button, Button_ExitPata, Button_AutoHangup, Button_CloseAutoHangup);
  WIDGETS(SceneObject, AutoHangupInfo, Sprite_AutoHangupBg0, Sprite_AutoHangupBg1);
  WIDGETS(SceneObject, Sprite_AutoHangupBg_Start, Sprite_AutoHangupBg_Close);
  WIDGETS(Label, AutoHangupInfo_Time);

  void InitData();
  void Refresh();
  void UpdateShow(bool tower);
  void Update(float seconds); // each frame while the tab is shown
  void CountFloor();          // the tower has told of new kills

private:
  void ShowHealth();
  void ShowMap();
  void ShowTimeToReset();
  void ShowAutoHangup(float seconds);

  float CurBabelTowerProbeValue = 0;
  bool IsBabelTowerCurFloorPassed = false;
};

} // namespace orvane
