// Two gifts of one video platform: for coming in by its side bar, and for putting the game on the desktop. The server
// counts how far the player is with each.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_Dy_Ent_ItemIconCtrl : Row {
  SLOTS(ItemIcon);
  int32_t nItemID = 0;
};

struct DyRuKouUI : WidgetSet {
  PANEL(Panel_Entrance);
  WIDGETS(Button, Button_AddEntrance, Button_GetEntranceReward, Button_CloseEntrance);
  WIDGETS(SceneObject, Sprite_LingQu); // it was taken
  ROWS(Entry_Dy_Ent_ItemIconCtrl, Grid_Entrance, Entry_Dy_Ent_ItemIcon);
  PANEL(Panel_Shortcut);
  WIDGETS(Button, Button_CreateShortcut, Button_GetReward, Button_CloseShortcut);
  ROWS(Entry_Dy_Ent_ItemIconCtrl, Grid_Shortcut, Entry_Dy_Short_ItemIcon);
};

class DyRuKouLogic : public Window<DyRuKouLogic, eUI_DyRuKou, DyRuKouUI> {
public:
  enum DyRuKouType { emDyRuKou_Entrance, emDyRuKou_Shortcut };
  void Open(int32_t type) override;
  void ShowGift(bool shortcut) { Open(shortcut ? emDyRuKou_Shortcut : emDyRuKou_Entrance); }
  void Close(); // its gift was taken

private:
  void InitData() override;
  void RefreshEntrance();
  void RefreshShortcut();
};

} // namespace orvane
