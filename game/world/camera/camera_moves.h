// Moves that cameras share which somebody steers freely.
#pragma once
#include "platform/math.h"

namespace orvane {

class SceneObject;

namespace CameraMoves {
void LookAt(SceneObject& camera, Vector3 point);
void TurnAround(SceneObject& camera, Vector3 pivot, Quaternion turn); // about the pivot, in the world's axes
void TiltTo(SceneObject& camera, Vector3 pivot, float pitch);         // degrees; then it looks at the pivot
void KeepOffPoles(SceneObject& camera, Vector3 pivot);                // looks at the pivot, never from right above it
void FlyByKeys(SceneObject& camera, float step);                      // W, A, S and D as it looks, E up and Q down
} // namespace CameraMoves

} // namespace orvane
