// What a tap or a click into the world does: the hero walks to the place, or turns to whom it met; for players who
// steer with the stick, that appears under the finger.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <string>

namespace orvane {

class HeroBody;

class CFingerMgr {
public:
  static CFingerMgr& Instance();

  void Follow();     // each frame: the way of the finger that is down
  bool CheckClick(); // true when the hero has heard of it
  void OnSingleTap(HeroBody& hero);

  // On maps that are the hero's alone, gestures use skills: of those bound to the name, the last that he knows. Fingers
  // draw a "line" or a "circle".
  bool CheckFingerCustom(const std::string& gesture);
  bool FingerGestureRoll(Vector3 point); // towards it; false when he cannot

private:
  bool IsDoubleTap();
  std::string Drawn() const; // empty for a tap
  void WalkTo(HeroBody& hero, Vector3 point);
  void MissGround(HeroBody& hero);
  void ShowMoveEffect(Vector3 place);

  uint32_t m_moveTargetShowID = 0; // the mark on the ground; there is one at a time
  float m_fCheckTime_interior = -1;
  Vector2 m_vClickPos;
  Vector2 m_strokeBegin;
  float m_strokeReach = 0; // the farthest point of it from there
};

} // namespace orvane
