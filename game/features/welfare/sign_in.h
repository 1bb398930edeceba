// The welfare window's calendar: a reward for each day of the month on which the player signs in. Missed days cost
// silver.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct QD_ItemCtrl : Row {
  SLOTS(Item);
  WIDGETS(Label, Label_Days);
  WIDGETS(Button, Button_Get);
  WIDGETS(SceneObject, Sprite_HasSing);
  int32_t Month = 0, Day = 0; // the reward of that many sign-ins in that month
};

class SignInPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(Label, Label_MonthTitle, Label_QD_NowDays, Label_QD_DayCount, Label_QD_BuQianDayCount,
          Label_QD_BuQianXiaohao);
  WIDGETS(Button, Button_QD_BuQian);
  ROWS(QD_ItemCtrl, QD_Grid, QD_Item);

  void InitData();
  void Refresh();
  static bool HasAlert(); // today is not signed
};

} // namespace orvane
