// Who somebody is that the hero may meet in a city.
#pragma once
#include "game/features/main_screens/city_detail.h"

namespace orvane {

struct WZ_NpcDetailUI : WidgetSet {
  WIDGETS(Label, Label_Name, Label_NeedLv, Label_Desc);
  WIDGETS(SceneObject, NpcHead); // with an NpcHeadCtrl
  WIDGETS(Button, Button_Close);
};

class WZ_NpcDetailLogic : public Window<WZ_NpcDetailLogic, eUI_WZ_NpcDetail, WZ_NpcDetailUI> {
public:
  void Open(int32_t nNpcID) override;

private:
  void InitData() override {
    m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  }
};

} // namespace orvane
