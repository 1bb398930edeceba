/*
 * Turns pinches and wheel movement into a gliding change of the camera's orthographic size, and
 * keeps that size in the settings. OnFrame gathers the wheel, because a frame may pass without a
 * fixed step; OnFixedStep reads the gesture, sets a new aim and approaches it bit by bit. While
 * two fingers pinch, the game's own input is switched off through GameMain.
 */
#include "game/world/camera/camera_zoom.h"

#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/world/camera/game_main_camera.h"
#include "platform/input.h"
#include "platform/settings.h"
#include "platform/single_instance.h"
#include "platform/ui/ui_root.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr const char* kSetting = "camerazoom";

namespace {
struct TheZoom {
  Ref<CameraZoom> zoom;
};
} // namespace

CameraZoom* CameraZoom::getSingleton() { return SingleInstance<TheZoom>().zoom.Get(); }

void CameraZoom::OnCreated() {
  refCamera = Object().GetComponent<GameMainCamera>();
  SingleInstance<TheZoom>().zoom = this;
  SetRange({});
  CallEvery(1, 10, [this] { SaveZoom(); });
  SetSteps(FrameStep | FixedStep);
}

void CameraZoom::SetRange(const Range& range) {
  m_range = range;
  const float kept = Settings::GetInstance().GetFloat(kSetting, range.SavedZoomValue);
  // With a range of 10 to 20, a stored 35 is ignored and the scene's own value stands.
  if (kept >= range.ZoomMin && kept <= range.ZoomMax) m_range.SavedZoomValue = kept; // anything else is no size
  SetCameraZoom(m_range.SavedZoomValue);
}

void CameraZoom::SetCameraZoom(float fSize) {
  if (refCamera) refCamera->SetOrthographicSize(fSize);
}

void CameraZoom::SaveZoom() {
  if (refCamera) Settings::GetInstance().SetFloat(kSetting, refCamera->OrthographicSize());
}

void CameraZoom::OnEnabled() { SetCameraZoom(m_range.SavedZoomValue); }
void CameraZoom::OnDisabled() {
  // A pinch may have switched the input off, and once disabled nothing here would switch it on
  // again.
  GameMain::GetInstance().CanProcessInput = true;
  if (refCamera) m_range.SavedZoomValue = refCamera->OrthographicSize();
}

// --- The gesture ---

// Not every frame has a fixed step, and what begins and the wheel are told for a frame only.
void CameraZoom::OnFrame() {
  const std::vector<Touch>& touches = Input::GetInstance().Touches();
  if (touches.size() == 1 && touches[0].phase == Touch::Began) GameMain::GetInstance().CanProcessInput = true;
  if (!UiRoot::GetInstance().IsOverWidget()) m_wheel += Input::GetInstance().WheelAxis();
}

float CameraZoom::ReadPinch() {
  const std::vector<Touch>& touches = Input::GetInstance().Touches();
  const bool zoomed = std::exchange(wasZoomingLastFrame, touches.size() == 2);
  // The first step with two fingers only notes their distance; m_lastPinch is still that of an
  // earlier pinch.
  if (!wasZoomingLastFrame) return 0;
  GameMain::GetInstance().CanProcessInput = false;
  const float before = std::exchange(m_lastPinch, (touches[0].position - touches[1].position).Length());
  return zoomed ? m_lastPinch - before : 0;
}

float CameraZoom::ReadGesture() {
  constexpr float kPerScreen = 0.02f * 1080, kFastest = 2; // as wide as a phone's
  // Dividing by the screen's width makes the gesture independent of resolution: 50 pixels on a
  // width of 1080 give 1.
  const float pinch = ReadPinch() / std::max(UiRoot::GetInstance().ScreenSize().x, 1.f) * kPerScreen;
  const float wheel = std::exchange(m_wheel, 0.f);
  if (pinch != 0 || wheel != 0) m_byFingers = wheel == 0;
  ZoomLerpSpeed = m_byFingers ? std::min(std::fabs(pinch), kFastest) : 1; // it rests while the fingers do
  return m_byFingers ? pinch : wheel;
}

void CameraZoom::OnFixedStep() {
  if (!refCamera || GameData::GetInstance().m_bMovingUI) return;
  const float gesture = ReadGesture();
  // From size 20, a gesture of 0.3 with a step of 10 aims at 17.
  if (gesture != 0 && refCamera->Orthographic()) Aim(refCamera->OrthographicSize() - gesture * m_range.ZoomStep);
  if (ZoomStart) Approach();
}

void CameraZoom::Aim(float wanted) {
  ZoomStartOrthgraphicSize = refCamera->OrthographicSize();
  fZoomDelta = std::clamp(wanted, m_range.ZoomMin, m_range.ZoomMax) - ZoomStartOrthgraphicSize;
  fCurZoom = 0;
  ZoomStart = fZoomDelta != 0;
}

void CameraZoom::Approach() {
  // At speed 1 a tenth of the rest is covered in each step: a delta of -3 gives -0.3, then -0.57.
  fCurZoom += (fZoomDelta - fCurZoom) * std::clamp(ZoomLerpSpeed * 0.1f, 0.f, 1.f);
  if (std::fabs(fCurZoom - fZoomDelta) < 1e-4f)
    ZoomStart = false;
  else
    SetCameraZoom(ZoomStartOrthgraphicSize + fCurZoom);
}

} // namespace orvane
