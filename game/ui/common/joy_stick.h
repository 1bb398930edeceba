// The stick that appears under the finger and steers the hero, for players who chose it in the settings.
#pragma once
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/hud.h"
#include "platform/ui/button.h"

namespace orvane {

struct JoyStickUI : WidgetSet {
  WIDGETS(UIEffectCtrl, Texture_Joystick_Effect);
  WIDGETS(Sprite, Sprite_joystick_touchlight, Sprite_joystick_touch); // the second one is the knob
  WIDGETS(Button, Btn_joystick);
};

// Places are pixels of the screen, y down, as the pointer has them.
class JoyStickLogic : public Window<JoyStickLogic, eUI_JoyStick, JoyStickUI> {
public:
  bool UseJoyStick = false;
  void SetUseJoy(bool bUse); // and remembers it

  void OnDown(float vPos_x, float vPos_y); // the window is shown already
  void OnUp() { OnPress(false); }
  void OnPress(bool bPress);
  bool GetInJoystick() const { return m_bInJoystick; }
  bool CanMove() const { return m_bCanMove; }
  void SetCanMove(bool can) { m_bCanMove = can; }
  void SetUIEffectCtrlEnable(bool bEnable) const { m_ui.Texture_Joystick_Effect->SetEnabled(bEnable); }
  float Axis2Angle(bool inDegree) const; // of the finger: 0 is up, positive to the right

  // Walks as with a key: 0 is where the camera looks, 90 to its right, -90 to its left.
  void ControlModel(float fangle);

  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void SetInJoystick(bool in);
  void Track();

  bool m_bInJoystick = false; // it is held
  bool m_bCanMove = true;
  Vector2 ve2_Center;
  Vector2 ve2_move; // from the middle to the finger, y up
};

} // namespace orvane
