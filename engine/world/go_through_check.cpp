/*
 * Casts a ray in each fixed step from the last position to the present one and a little beyond,
 * and acts on the first collider it meets. A trigger is sent a message, anything else puts the
 * body back before the hit. Init must supply the waiting function first, or no step checks
 * anything.
 */
#include "engine/world/go_through_check.h"

#include "engine/world/a_star.h"
#include "platform/collision/collider.h"
#include "platform/collision/collisions.h"
#include "platform/scene_object.h"

namespace orvane {

// It may have been put elsewhere meanwhile.
void GoThroughCheck::OnEnabled() {
  bLastUpdatedPos = true;
  bPreBlock = false;
}

void GoThroughCheck::Init(std::function<bool()> waiting) {
  m_waiting = std::move(waiting);
  bLastUpdatedPos = m_waiting && m_waiting();
  if (!bLastUpdatedPos) previousPosition = Object().Position();
  if (const Collider* collider = Object().GetComponent<Collider>()) {
    const Vector3 size = collider->WorldBounds().size;
    // Extents of 1, 2 and 1 with a skin of 0.1 give 0.45, so the body is put 0.95 before a hit.
    partialExtent = std::min({size.x, size.y, size.z}) / 2 * (1 - skinWidth);
  }
  SetSteps(FixedStep);
}

void GoThroughCheck::OnFixedStep() {
  if (!m_waiting || m_waiting()) return;
  // After a wait the start is taken anew; otherwise the move to the new place would be checked
  // like a walked way.
  if (std::exchange(bLastUpdatedPos, false)) previousPosition = Object().Position();
  const Vector3 way = Object().Position() - previousPosition, direction = way.Normalized();
  const auto hit = Collisions::GetInstance().FirstHit(previousPosition, direction, way.Length() + fDistacne, layerMask);
  if (hit && hit->collider->Trigger())
    hit->collider->Object().Send({.operation = "OnTriggerEnter", .collider = Object().GetComponent<Collider>()});
  else if (hit)
    Object().SetPosition(hit->point - direction * (partialExtent + fDistacne));
  previousPosition = Object().Position();
  bPreBlock = AStar::IsBlock(Vector2{previousPosition.x, previousPosition.z});
}

} // namespace orvane
