// One letter, unfolded.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/home.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct WZ_Home_MailDetailUI : WidgetSet {
  WIDGETS(Label, Label_MailTitle, Label_MailContent);
  WIDGETS(Button, Button_Delete, Button_ReadClose);
};

class WZ_Home_MailDetailLogic : public Window<WZ_Home_MailDetailLogic, eUI_WZ_Home_MailDetail, WZ_Home_MailDetailUI> {
public:
  void ShowMailDetail(int64_t lMailID);

private:
  void InitData() override;

  int64_t MailID = 0;
};

} // namespace orvane
