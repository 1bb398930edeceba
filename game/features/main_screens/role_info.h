// The player's card: his name, his good name, and the face that he shows to others, which he can choose among those of
// his heroes.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/widgets.h"

namespace orvane {

void ShowOwnFace(SceneObject* slot); // the one that he has chosen

struct SelectHeadIconCtrl : Row {
  SLOTS(HeroBaseIcon);
  uint16_t HeroId = 0;
};

struct WZ_SelectHeadIconUI : WidgetSet {
  WIDGETS(Button, Button_HeadIconBg, Button_JusticeDesc, Button_SystemSetting);
  WIDGETS(Label, Label_RoleName, Label_RoleJustice, Label_Group);
  SLOTS(HeroHeadIcon);
  ROWS(SelectHeadIconCtrl, Grid_HeadIconList, SelectHeadIcon);
  PANEL(Panel_JusticeTips);
  WIDGETS(Label, Label_JusticeDesc);
  WIDGETS(Button, Button_CloseTips);
};

class WZ_SelectHeadIconLogic : public Window<WZ_SelectHeadIconLogic, eUI_WZ_SelectHeadIcon, WZ_SelectHeadIconUI> {
public:
  void Open(int32_t) override;
  void Refresh();
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Choose(uint16_t hero);

  uint16_t ClickHeroID = 0; // whom the player has asked for since he opened the window
};

} // namespace orvane
