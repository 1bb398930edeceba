// The welfare window's page of daily tasks: each brings activity, which opens five chests.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CDailyTasks_wzPair;

struct RC_ItemCtrl : Row {
  SLOTS(Item);
  WIDGETS(Label, Label_NeedCount, Label_RewardValue);
  WIDGETS(Button, Button_Claim, Button_GOON);
  WIDGETS(SceneObject, Sprite_HasGet);
  int32_t DailyTask_DTID = 0;

  void SetRCItemInfo(const CDailyTasks_wzPair& task);
};

class DailyTasksPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_RC_Count);
  WIDGETS(ProgressBar, RC_Progress);
  WIDGETS(Button, Button_RC_Box30, Button_RC_Box60, Button_RC_Box90, Button_RC_Box120, Button_RC_Box150);
  ROWS(RC_ItemCtrl, RC_Grid, RC_Item);

  void InitData();
  void Refresh();
  static bool HasAlert(); // something can be claimed
};

} // namespace orvane
