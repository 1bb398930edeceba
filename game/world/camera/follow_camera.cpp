/*
 * Gives a camera its distance, stance, shake and ways of roaming, while a derived class says whom
 * it follows and calls the steps. ReadWheel and UpdateScrollWheelView choose a target distance
 * through RollTo, and StepRoll then carries m_distance there. StandAround places the camera from a
 * view, a distance and the lift that LiftBy returns. StepHalfRoam and StepFullRoam move it when it
 * is steered freely, and SetRoamMode remembers the mode that was left.
 */
#include "game/world/camera/follow_camera.h"

#include "platform/clock.h"
#include "platform/degrees.h"
#include "platform/input.h"
#include "platform/random.h"
#include "platform/scene_object.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <cmath>

namespace orvane {

void FollowCamera::OnCreated() {
  refCamera = Object().GetOrAddComponent<Camera>();
  m_distance = m_targetDistance = m_free.max;
  SetSteps(LateStep);
}

// --- Its distance ---

void FollowCamera::UpdateScrollWheelView() {
  if (Input::GetInstance().Touches().size() <= 1) RollTo(m_free.max);
}

void FollowCamera::ReadWheel(Range range) {
  const float wheel = Input::GetInstance().WheelAxis();
  if (wheel == 0 || UiRoot::GetInstance().IsOverWidget()) return;
  // Counted from the target, not from the present distance, so that quick turns of the wheel add
  // up: 0.1 takes a target of 12 to 11.
  const float wanted = m_targetDistance - 10 * wheel * rollFactor;
  // std::clamp must not be given a lower bound above the upper one. With {12, 4} a wanted 11 lies
  // below min and gives 12.
  RollTo(wanted < range.min   ? range.min
         : wanted > range.max ? range.max
                              : wanted); // the lower end may be the higher one
}

void FollowCamera::RollTo(float distance) {
  constexpr float kSpeed = 10; // units a second
  m_targetDistance = distance;
  // The time follows from the way: from 4 to 12 takes 0.8 seconds. A new roll begins where the
  // camera is now, even in the middle of another.
  m_roll.Start(m_distance, distance, std::fabs(distance - m_distance) / kSpeed, Ease::OutSine);
}

void FollowCamera::StepRoll() {
  if (m_roll.running) ValueToUpdate(m_roll.Step(Clock::GetInstance().Delta()));
}

void FollowCamera::ValueToUpdate(float distance) {
  m_distance = distance;
  const float width = m_free.max - m_free.min;
  // Distance 8 between 4 and 12 is halfway, which gives a field of view of 50. A range without
  // width would divide by zero, so it leaves the view alone.
  if (width >= 0.1f) SetView(viewMin + (viewMax - viewMin) * std::clamp((distance - m_free.min) / width, 0.f, 1.f));
}

// --- How it stands ---

void FollowCamera::LookAt(Vector3 point) {
  Object().SetRotation(Quaternion::LookRotation(point - Object().Position()));
}

void FollowCamera::TurnAround(Vector3 pivot, Quaternion turn) {
  Object().SetPosition(pivot + turn * (Object().Position() - pivot));
  Object().SetRotation(turn * Object().Rotation());
}

void FollowCamera::TiltTo(Vector3 pivot, float pitch) {
  const Quaternion own = Object().Rotation();
  // The change of pitch is meant about the camera's own x axis; wrapping it in its rotation
  // expresses it in the world's axes.
  TurnAround(pivot, own * Quaternion::FromEuler({pitch - own.Euler().x, 0, 0}) * own.Inverse());
  LookAt(pivot);
}

void FollowCamera::StandAround(const View& view, float distance, float lift) {
  // Only the pitch is converted from degrees. Distance 10 at a pitch of 30 stands about 8.66 aside
  // and 5 up.
  const float aside = distance * std::cos(view.pitch * kDegree), up = distance * std::sin(view.pitch * kDegree);
  const Vector3 target = GetPlayerPosition();
  Object().SetPosition(target + Vector3{aside * std::cos(view.yaw), up + lift, aside * std::sin(view.yaw)});
  LookAt(target + Vector3{0, view.height, 0});
}

float FollowCamera::LiftBy(float& shake, float factor) const {
  // The remaining shake is also its strength, so the jolts grow weaker as it runs down to 0.
  const float lift = shake > 0 ? Random::Value() * shakeAmount * shake * factor : 0;
  shake = std::max(shake - Clock::GetInstance().Delta() * decreaseFactor, 0.f);
  return lift;
}

// --- Its ways to move ---

void FollowCamera::SetRoamMode(RoamMode mode) {
  constexpr float kFirstPitch = 45;
  // The mode that is left must be kept before it is replaced, since a path move returns to it.
  SavedRoamMode = std::exchange(m_mode, mode);
  if (mode == HalfRoam) TiltTo(GetPlayerPosition() + Vector3{0, m_view.height, 0}, kFirstPitch);
}

void FollowCamera::ReadRoamKeys() {
  const Input& input = Input::GetInstance();
  if (input.Held(Key::F1)) return SetRoamMode(NormalReal);
  if (input.Held(Key::F2)) return SetRoamMode(Normal);
  if (input.Held(Key::F3))
    m_mode = HalfRoam;
  else if (input.Held(Key::F4))
    m_mode = FullRoam;
}

void FollowCamera::LockView(bool bLocked) {
  constexpr float kFar = 150;
  m_isLockView = bLocked;
  SetRoamMode(bLocked ? NormalReal : Normal);
  m_distance = bLocked ? m_free.max : m_free.min;
  if (bLocked) return refCamera->SetFar(tempFar);
  // Read before kFar replaces it, because locking the view puts this value back.
  tempFar = refCamera->Far();
  refCamera->SetFar(kFar);
  m_view.yaw = 12.26001f;
  m_view.pitch = 25.25f;
}

void FollowCamera::StepHalfRoam(Vector3 pivot) {
  constexpr float kLowest = 74, kHighest = 286; // down, and up
  LookAt(pivot);
  const float read = Object().LocalRotation().Euler().x, pitch = read < 0 ? read + 360 : read;
  // Euler angles may come negative: -80 was turned into 280 above and is now raised to 286.
  if (pitch > 180 && pitch < kHighest) TiltTo(pivot, kHighest);
  if (pitch > kLowest && pitch < 180) TiltTo(pivot, kLowest);
  const float away = (Object().Position() - GetPlayerPosition()).Length();
  // At 10 units away with m_distance 8 it moves 2 forward; when it is too near, the difference is
  // negative and it backs off.
  Object().SetPosition(Object().Position() + Object().Forward() * (away - m_distance));
}

void FollowCamera::MoveTo(Vector3 vDestPos, Quaternion q, float moveSpeed) {
  SetRoamMode(FullRoam);
  Full_MoveRate = moveSpeed;
  v_Dest = vDestPos;
  q_forward = q;
  vAutoMove = true;
}

void FollowCamera::StepFullRoam(float seconds, bool byKeys) {
  constexpr float kFastest = 500;
  Full_MoveRate = std::clamp(Full_MoveRate + 10 * Input::GetInstance().WheelAxis(), 0.f, kFastest);
  const float step = Full_MoveRate * seconds;
  if (!vAutoMove) {
    if (byKeys) FlyByKeys(step);
    return;
  }
  const Vector3 way = v_Dest - Object().Position();
  // The flight ends once no more than one step remains; a full step from there would carry it past
  // the place.
  vAutoMove = way.Length() > step;
  if (!vAutoMove) return;
  Object().SetPosition(Object().Position() + way.Normalized() * step);
  Object().SetRotation(q_forward);
}

void FollowCamera::FlyByKeys(float step) {
  const Input& input = Input::GetInstance();
  const auto along = [&](Key ahead, Key back) {
    return static_cast<float>(input.Held(ahead)) - static_cast<float>(input.Held(back));
  };
  const Vector3 own{along(Key::D, Key::A), 0, along(Key::W, Key::S)};
  const Vector3 way = Object().Rotation() * own + Vector3{0, along(Key::E, Key::Q), 0};
  Object().SetPosition(Object().Position() + way * step);
}

} // namespace orvane
