/*
 * Lends the collider's world shape to a CapsuleMover for one move, then carries the way it went
 * and its grounded state back to the object.
 */
#include "platform/collision/character_controller.h"

#include "platform/collision/capsule_mover.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

namespace orvane {

void CharacterController::ReadFields(const TemplateFields& fields) {
  CapsuleCollider::ReadFields(fields);
  fields.Get("stepOffset", m_stepOffset);
}

void CharacterController::Move(Vector3 by) {
  if (!Live()) return;
  const Shape shape = WorldShape();
  CapsuleMover mover{
      .center = shape.center, .radius = shape.half.x, .straight = shape.half.y, .stepHeight = m_stepOffset};
  mover.Move(by);
  m_grounded = mover.grounded;
  // Only the difference is added, because the shape's center may lie beside the object's position.
  Object().SetPosition(Object().Position() + mover.center - shape.center);
}

} // namespace orvane
