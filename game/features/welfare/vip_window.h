// The three tiers: those that the hero has with their rewards, the others while he may buy them.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/shops.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct WZ_VipUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_MaskClose);
  WIDGETS(Label, Label_YuanBao, Label_ByTime);
  Numbered<SceneObject, 3> Entry_Vip{*this, "Entry_Vip_"};
  Numbered<Label, 3> Label_Name{*this, "Label_Name"}, Label_Desc{*this, "Label_Desc"}, Label_Tips{*this, "Label_Tips_"};
  Numbered<SceneObject, 3> Label_Tips_xian{*this, "Label_Tips_xian"};
  Numbered<Button, 3> Button_Vip{*this, "Button_Vip"}, Button_Draw{*this, "Button_Draw"},
      Button_Receiving{*this, "Button_Receiving"};
};

class WZ_VipLogic : public Window<WZ_VipLogic, eUI_WZ_Vip, WZ_VipUI> {
public:
  void Refeash();
  void Open(int32_t) override { Refeash(); }
  void OnDataChanged() override { Refeash(); }
  void OnSecond() override { RefeashTime(); }

private:
  void InitData() override;
  void RefeashTime();
  void RefeashTier(int32_t place);

  bool m_bShow = false; // the hero may still buy, by his own deadline
};

} // namespace orvane
