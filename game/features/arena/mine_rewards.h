// Beside the map of the mines: what points bring, what the VIP brings, and who has come for the player's mine.
#pragma once
#include "game/features/arena/reward_tiers.h"

namespace orvane {

struct Item_ReportCtrl : Row {
  WIDGETS(Label, Label_Time, Label_Desc);
  WIDGETS(SceneObject, Sprite_win, Sprite_fail);
};

struct MineRewards : WidgetPart {
  using WidgetPart::WidgetPart;
  WIDGETS(Button, Button_Points, Button_BVip, Button_Fight_Log);
  PANEL(Panel_RewardPoints);
  WIDGETS(Button, Button_TotalConsumeReward_Close);
  ROWS(TierRow, Grid_RewardPointsList, Entey_RewardPoints);
  PANEL(Panel_ByVip);
  WIDGETS(Button, Button_ByVip, Button_CloseVip);
  ROWS(Entry_NeedIemCtrl, Grid_ByVipRewardItemList, Entry_ContendMinesByVipItem);
  PANEL(Panel_Report);
  WIDGETS(Button, Button_CloseProtect_Report);
  ROWS(Item_ReportCtrl, Grid_Report, Item_Report);
  WIDGETS(SceneObject, Label_Nothing); // in place of reports

  void InitData();
  void CheckAlert();
  static bool HasAlert();

private:
  void RefreshByVip();
  void ShowReport();
};

} // namespace orvane
