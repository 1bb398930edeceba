// Covers the screen while the connection is lost after the login, and hosts the routines that restore it.
#pragma once
#include "game/ui/logic.h"
#include "platform/component.h"

namespace orvane {

struct ProgressBarUI : WidgetSet {
  WIDGETS(SceneObject, Panel_ReLogin);
};

class ProgressBarLogic : public Window<ProgressBarLogic, eUI_ProgressBar, ProgressBarUI> {
public:
  void StartConnectToGate(Routine routine); // its first step runs at once
  void StartReLogin();                      // the gate has taken the client back: asks for the world
  bool MayReLogin() const { return !m_bNotReLongin; }

  // The root never changes, since routines run on it; hiding only takes the cover away.
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  bool HasTextKeys() const override { return false; }
  void SetReloginVisbale(bool bShow);

  struct ProgressBarData : Component {};
  Ref<ProgressBarData> m_ProgressBarData;
  bool m_bNotReLongin = false; // the watch over the connection rests
};

} // namespace orvane
