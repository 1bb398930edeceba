// Where an object's plane lies on another one, seen from the front: places, turns and scales in two dimensions.
#pragma once
#include "platform/math.h"
#include "platform/scene_object.h"

namespace orvane {

struct Placement {
  // A point (px, py) stands at (xx px + xy py + x, yx px + yy py + y).
  float xx = 1, xy = 0, yx = 0, yy = 1, x = 0, y = 0;

  static Placement Local(const SceneObject& object); // on its parent
  static Placement World(const SceneObject& object);

  Vector2 operator*(Vector2 point) const { return {xx * point.x + xy * point.y + x, yx * point.x + yy * point.y + y}; }
  Vector2 Turned(Vector2 step) const { return {xx * step.x + xy * step.y, yx * step.x + yy * step.y}; }
  Placement operator*(const Placement& inner) const;
  Placement Inverse() const;    // all zeros for something squeezed flat
  Rect Around(Rect rect) const; // the upright rectangle around the placed one
};

} // namespace orvane
