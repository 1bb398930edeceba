// The mall's page of monthly cards: buying them, their gift of each day, and a reward for those who have both.
#pragma once
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

namespace orvane {

class MonthlyCards : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  Numbered<Button, 2> Button_MonthlyCard{*this, "Button_MonthlyCard_"};
  Numbered<Label, 2> Label_MonthlyCard{*this, "Label_MonthlyCard_"};
  WIDGETS(Label, Label_Content_Card_1TimeLeft, Label_Content_Card2_TimeLeft, Label_VipReward);
  WIDGETS(Button, Button_VipReward);
  WIDGETS(Sprite, Sprite_VipRewardbg);

  void InitData();
  void Refresh();
  static bool HasAlert(); // something can be claimed
};

} // namespace orvane
