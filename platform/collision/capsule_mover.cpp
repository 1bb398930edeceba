/*
 * Moves an upright capsule in short level steps, pushing it out of walls after each one and then
 * lifting it or setting it on the ground. Collisions tells which obstacles are near, so triggers
 * and things that move by themselves do not hinder it. Rising clears grounded and falling finds it
 * anew, so after a move it tells how the last step ended.
 */
#include "platform/collision/capsule_mover.h"

#include "platform/collision/collisions.h"

namespace orvane {

// Spheres above the step height meet walls and are pushed out of them, level.
void CapsuleMover::LeaveWalls() {
  for (int pass = 0; pass < 3; pass++) {
    bool pushed = false;
    // With the default sizes the lowest sphere is 0.2 below the center and ends 0.6 below it, 0.3
    // above the feet; lower edges are left for Fall to climb.
    for (float height : {std::min(stepHeight - straight, straight), 0.f, straight}) {
      const Vector3 sphere = center + Vector3{0, height, 0};
      Collisions::GetInstance().TouchObstacles(sphere, radius, [&](Vector3 nearest) {
        const Vector3 away{center.x - nearest.x, 0, center.z - nearest.z};
        const float above = sphere.y - nearest.y, flat = away.Length();
        // The level distance at which the sphere just touches the point: radius 0.5 and a point
        // 0.3 higher give 0.4.
        const float needed = std::sqrt(std::max(0.f, radius * radius - above * above));
        if (flat >= needed || flat < 1e-5f) return;
        center += away * ((needed - flat) / flat);
        pushed = true;
      });
    }
    // Leaving one wall can push it into another, hence further passes until none pushes.
    if (!pushed) return;
  }
}

void CapsuleMover::Rise(float height) {
  const std::optional<RayHit> roof = Collisions::GetInstance().FirstObstacle(center, {0, 1, 0}, Feet() + height);
  // The head is as far above the center as the feet are below; under a roof that is already too
  // near it stays where it is.
  center.y += roof ? std::max(0.f, roof->distance - Feet()) : height;
  grounded = false;
}

// The highest ground below five points of the feet holds it.
void CapsuleMover::Fall(float height) {
  // Even Fall(0) looks a whole step below the feet, which keeps it on the ground down stairs and
  // slopes.
  const float reach = std::max(height, stepHeight), aside = radius / 2;
  float ground = Feet() + reach;
  grounded = false;
  for (Vector3 point :
       {Vector3(), Vector3{aside, 0, 0}, Vector3{-aside, 0, 0}, Vector3{0, 0, aside}, Vector3{0, 0, -aside}}) {
    if (const auto hit = Collisions::GetInstance().FirstObstacle(center + point, {0, -1, 0}, ground)) {
      ground = hit->distance;
      grounded = true;
    }
  }
  // Feet at 0.9 and ground 0.7 below the center lift it by 0.2; ground at 1.1 lowers it by 0.2.
  center.y += grounded ? Feet() - ground : -height;
}

void CapsuleMover::Move(Vector3 by) {
  const Vector3 flat{by.x, 0, by.z};
  const float length = flat.Length();
  if (!(length < 10000)) return; // nor for no number
  // With radius 0.4 a way of 1 unit takes 5 steps of 0.2.
  const int steps = std::max(1, static_cast<int>(std::ceil(length / (radius / 2))));
  for (int i = 1; i <= steps; i++) { // short ones, or it ends up behind a wall
    center += flat * (1 / static_cast<float>(steps));
    LeaveWalls();
    if (by.y > 0)
      Rise(by.y / static_cast<float>(steps));
    else
      Fall(i == steps ? -by.y : 0);
  }
}

} // namespace orvane
