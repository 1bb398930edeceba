// The keyboard in the world: W, A, S and D walk, alone or in pairs, as the camera looks.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

void RegisterHeroKeys(); // once at the start

// Where a step by these keys leads, and the direction's name: ahead 0, back 1, left 2, right 3, then the quarters ahead
// left, back left, back right, ahead right. -1 when they do not make a direction.
enum eMoveStateType : uint32_t { eMST_None = 0, eMST_Up = 1, eMST_Left = 2, eMST_Right = 4, eMST_Down = 8 };
struct KeyStep {
  Vector2 way;
  int32_t direction = -1;
};
KeyStep StepOfKeys(uint32_t keys, Vector3 cameraAhead);

} // namespace orvane
