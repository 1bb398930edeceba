// The welfare window's growth fund: bought once for real money, it gives silver as the hero rises.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct JiJin_ItemCtrl : Row {
  SLOTS(Item);
  WIDGETS(Label, Label_ItemDescripts);
  WIDGETS(Button, Button_Get, Button_NotDone);
  WIDGETS(SceneObject, Sprite_HasGet);
  int32_t CZID = 0;
};

class GrowthFundPage : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(SceneObject, NotVip, IsVip); // until it is bought, and from then on
  WIDGETS(Button, Button_JiJin_Buy);
  ROWS(JiJin_ItemCtrl, JiJin_Grid, JiJin_Item);

  void InitData();
  void Refresh();
  static bool HasAlert(); // something can be claimed
};

} // namespace orvane
