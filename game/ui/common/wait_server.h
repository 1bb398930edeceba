// Covers the screen while an answer of the server is late. UIUpdate::ShowWait opens and closes it.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/waiting.h"
#include "platform/ui/label.h"

namespace orvane {

struct WaitServerUI : WidgetSet {
  WIDGETS(Label, Label_DescInfo);
};

class WaitServerLogic : public Window<WaitServerLogic, eUI_WaitServer, WaitServerUI> {};

} // namespace orvane
