// What a tap or a click into the world does: the hero walks to the place, or turns to whom it met; for players who
// steer with the stick, that appears under the finger.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

class HeroBody;

class CFingerMgr {
public:
  static CFingerMgr& Instance();

  bool CheckClick(); // true when the hero has heard of it
  void OnSingleTap(HeroBody& hero);

private:
  void WalkTo(HeroBody& hero, Vector3 point);
  void MissGround(HeroBody& hero);
  void ShowMoveEffect(Vector3 place);

  uint32_t m_moveTargetShowID = 0; // the mark on the ground; there is one at a time
};

} // namespace orvane
