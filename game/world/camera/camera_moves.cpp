/*
 * Turns, tilts or flies a scene object that serves as a freely steered camera. Nothing is kept
 * between calls: the object's own position and rotation are read, changed and written back.
 * KeepOffPoles looks at the pivot first and then corrects the pitch through TiltTo, which relies
 * on TurnAround and LookAt.
 */
#include "game/world/camera/camera_moves.h"

#include "platform/input.h"
#include "platform/scene_object.h"

namespace orvane::CameraMoves {

void LookAt(SceneObject& camera, Vector3 point) {
  camera.SetRotation(Quaternion::LookRotation(point - camera.Position()));
}

void TurnAround(SceneObject& camera, Vector3 pivot, Quaternion turn) {
  camera.SetPosition(pivot + turn * (camera.Position() - pivot));
  camera.SetRotation(turn * camera.Rotation());
}

void TiltTo(SceneObject& camera, Vector3 pivot, float pitch) {
  const Quaternion own = camera.Rotation();
  // Wrapped in the camera's own rotation, the pitch step becomes a turn in the world's axes, which
  // TurnAround expects.
  TurnAround(camera, pivot, own * Quaternion::FromEuler({pitch - own.Euler().x, 0, 0}) * own.Inverse());
  LookAt(camera, pivot);
}

void KeepOffPoles(SceneObject& camera, Vector3 pivot) {
  constexpr float kLowest = 74, kHighest = 286; // down, and up
  LookAt(camera, pivot);
  const float read = camera.LocalRotation().Euler().x, pitch = read < 0 ? read + 360 : read;
  // A reading of -80 becomes 280 and is tilted to 286; 80 is tilted back to 74.
  if (pitch > 180 && pitch < kHighest) TiltTo(camera, pivot, kHighest);
  if (pitch > kLowest && pitch < 180) TiltTo(camera, pivot, kLowest);
}

void FlyByKeys(SceneObject& camera, float step) {
  const Input& input = Input::GetInstance();
  const auto along = [&](Key ahead, Key back) {
    return static_cast<float>(input.Held(ahead)) - static_cast<float>(input.Held(back));
  };
  const Vector3 own{along(Key::D, Key::A), 0, along(Key::W, Key::S)};
  const Vector3 way = camera.Rotation() * own + Vector3{0, along(Key::E, Key::Q), 0};
  camera.SetPosition(camera.Position() + way * step);
}

} // namespace orvane::CameraMoves
