// Covers the screen after the player started to buy something, until the shop answers or 6 seconds are over.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/waiting.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct WaitingRecheUI : WidgetSet {
  WIDGETS(Label, Label_Tips);
  WIDGETS(Button, Button_Close); // only keeps touches away from what lies below
  WIDGETS(Sprite, Sprite_TimeOut);
};

class WaitingRecheLogic : public Window<WaitingRecheLogic, eUI_WaitingReche, WaitingRecheUI> {
public:
  void ShowWaitInfo(bool bShow, std::string_view strTips);
  void UpdateUI(const FrameTime& time) override;

private:
  int64_t m_lShowTime = 0;
};

} // namespace orvane
