// An upright capsule that is moved by a vector: it slides along walls, climbs steps, keeps to the ground and falls onto
// it.
#pragma once
#include "platform/math.h"

namespace orvane {

struct CapsuleMover {
  Vector3 center;
  float radius = 0.4f;
  float straight = 0.5f; // half of the part between its round ends
  float stepHeight = 0.3f;
  bool grounded = false;

  void Move(Vector3 by);

private:
  float Feet() const { return straight + radius; } // below the center
  void LeaveWalls();
  void Rise(float height);
  void Fall(float height);
};

} // namespace orvane
