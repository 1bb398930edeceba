// The stick on the screen.
#include "game/ui/common/joy_stick.h"

#include "game/core/game_data.h"
#include "game/slots/hero_slots.h"
#include "platform/input.h"
#include "platform/settings.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr float kStep = 1.5f; // how far ahead the hero is sent, in the world's units
static constexpr float kDegrees = 57.29578f;

void JoyStickLogic::InitData() { UseJoyStick = Settings::GetInstance().GetInt("UseJoy") == 1; }

void JoyStickLogic::SetUseJoy(bool bUse) {
  UseJoyStick = bUse;
  Settings::GetInstance().SetInt("UseJoy", bUse);
}

static void PlaceAt(SceneObject* object, Vector2 pixels) {
  if (!object) return;
  const Vector2 units = UiRoot::GetInstance().ToUnits(pixels);
  object->SetPosition({units.x, units.y, object->Position().z});
}

void JoyStickLogic::OnDown(float vPos_x, float vPos_y) {
  ve2_Center = {vPos_x, vPos_y};
  PlaceAt(m_RootObj.Get(), ve2_Center);
  OnPress(true);
}

void JoyStickLogic::OnPress(bool bPress) {
  if (!bPress) {
    if (m_ui.Sprite_joystick_touch) m_ui.Sprite_joystick_touch->Object().SetLocalPosition({});
    HeroSlots::Get().command(HeroSlots::StateID_Stand);
  }
  SetInJoystick(bPress);
}

void JoyStickLogic::SetInJoystick(bool in) {
  m_bInJoystick = in;
  m_ui.Sprite_joystick_touch.SetActive(in);
  m_ui.Sprite_joystick_touchlight.SetActive(in);
  if (in && HeroSlots::Get().state() == HeroSlots::StateID_Move) HeroSlots::Get().command(HeroSlots::StateID_Idle);
}

float JoyStickLogic::Axis2Angle(bool inDegree) const {
  return std::atan2(ve2_move.x, ve2_move.y) * (inDegree ? kDegrees : 1);
}

void JoyStickLogic::UpdateUI(const FrameTime&) {
  if (!IsShow()) {
    if (m_bInJoystick) SetInJoystick(false);
    return;
  }
  Track();
  if (!Input::GetInstance().Held(Key::MouseLeft)) SetVisible(false); // a finger counts as the left button
}

void JoyStickLogic::Track() {
  constexpr float kDeadZone = 0.3f; // squared
  const Input& input = Input::GetInstance();
  if (!m_bCanMove || !m_bInJoystick || input.Touches().size() > 1) return;
  ve2_move = {input.Pointer().x - ve2_Center.x, ve2_Center.y - input.Pointer().y};
  const float distance = ve2_move.Length();
  if (distance * distance < kDeadZone) return;

  const auto* collider = m_ui.Btn_joystick ? m_ui.Btn_joystick->Object().GetComponent<BoxCollider>() : nullptr;
  const float radius = collider ? collider->Size().x / 2 : distance;
  const Vector2 direction = ve2_move * (1 / distance);
  const Vector2 knob = direction * std::min(distance, radius);
  PlaceAt(m_ui.Sprite_joystick_touch.GetObject(), {ve2_Center.x + knob.x, ve2_Center.y - knob.y});
  HeroSlots::Get().move(direction * kStep);
}

void JoyStickLogic::ControlModel(float fangle) {
  const SceneObject* camera = GameData::GetInstance().m_GameMainCamera.Get();
  const int angle = static_cast<int>(fangle);
  if (!camera || angle < -180 || angle > 180) return;
  // The hero is told the direction in words too: ahead, back, left, right, then the quarters between them.
  int code = angle > 0 ? (angle < 90 ? 7 : 6) : (angle > -90 ? 4 : 5);
  if (angle % 90 == 0) code = angle == 0 ? 0 : angle == -90 ? 2 : angle == 90 ? 3 : 1;
  const Vector3 ahead = camera->Forward();
  const Vector3 way = Quaternion::FromYaw(static_cast<float>(angle)) * Vector3{ahead.x, 0, ahead.z}.Normalized();
  HeroSlots::Get().walk(Vector2{way.x, way.z} * kStep, code);
}

} // namespace orvane
