// What each stage of the secret realm brings, difficulty by difficulty.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entey_RewardPreviewCtrl : Row { // a stage
  WIDGETS(Label, Lable_Ranking);
  WIDGETS(SceneObject, RP_ScrollView_Reward);
};

class StageRewards : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(Button, Button_DiffRewardInfo);
  PANEL(Panel_RewardPreview);
  WIDGETS(Label, Label_RewardName);
  WIDGETS(Button, Button_MiJing_Left, Button_MiJing_Right, Button_RewardPreviewClose);
  ROWS(Entey_RewardPreviewCtrl, Grid_RewardList, Entey_RewardPreview);

  void InitData();

private:
  void Show(int32_t difficulty); // or the nearest one that there is

  int32_t m_difficulty = 1;
};

} // namespace orvane
