// The features that the player has still to discover, and the task that opens each.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/main_screens.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct NewFeatureNoticeCtrl : Row {
  WIDGETS(Label, Label_Title, Label_Content, Label_UnlockDescript);
};

struct WZ_NewFeatureNoticeUI : WidgetSet {
  WIDGETS(Button, Button_Close, Button_CloseMake);
  ROWS(NewFeatureNoticeCtrl, Grid, NewFeatureNotice);
};

class WZ_NewFeatureNoticeLogic
    : public Window<WZ_NewFeatureNoticeLogic, eUI_WZ_NewFeatureNotice, WZ_NewFeatureNoticeUI> {
public:
  void SetVisible(bool show) override;
  static bool HasUnlockAll(); // also while nothing is known of the tasks

private:
  void InitData() override;
};

} // namespace orvane
