// Covers the screen while a map loads: how far it is, and a tip that changes every three seconds.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/waiting.h"
#include "platform/ui/label.h"
#include "platform/ui/progress_bar.h"

#include <vector>

namespace orvane {

struct LoadingMapUI : WidgetSet {
  WIDGETS(orvane::Slider, Slider);
  WIDGETS(Label, pb_val, tips);
};

class LoadingMapLogic : public Window<LoadingMapLogic, eUI_LoadingMap, LoadingMapUI> {
public:
  // Hides once the map has loaded and what stands around the hero can be seen, not before.
  void SetVisible(bool bVisable) override;
  void UpdateUI(const FrameTime& time) override;

  void SetLoadingInfo(std::string_view text, float val, bool bRest); // bRest clears the text
  void SetLoadingInfo(std::string_view name);                        // in place of the tip
  void SetTipsInfo() { m_isStart = true; }                           // tips change until it hides

private:
  void InitData() override;
  bool HasTextKeys() const override { return false; }

  bool m_isStart = false;
  float m_currentTime = 0; // since the last tip
  std::vector<std::string> m_strLoadingTips;
  void Hide();
  void CheckSilence(float seconds);

  bool bNeedCloseUI = false; // somebody wanted to hide it meanwhile
  float m_waited = 0;        // for the view, since the map has loaded
  float m_silence = 0;       // since then, until the server tells what stands there
};

} // namespace orvane
