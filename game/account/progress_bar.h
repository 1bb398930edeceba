// Covers the screen while the connection is lost after the login. A server that only does not answer is told of, over
// whatever the player sees, and leaves him what needs no answer.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/waiting.h"

namespace orvane {

struct ProgressBarUI : WidgetSet {
  WIDGETS(SceneObject, Panel_ReLogin, Panel_Silent);
};

class ProgressBarLogic : public Window<ProgressBarLogic, eUI_ProgressBar, ProgressBarUI> {
public:
  // The window itself always stands; hiding only takes the cover away.
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

private:
  bool HasTextKeys() const override { return false; }
  void SetReloginVisbale(bool bShow);
};

} // namespace orvane
