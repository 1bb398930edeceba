// Moves a creature by vectors through the world: it stops at walls, climbs steps and stands on the ground.
#pragma once
#include "platform/collision/collider.h"

namespace orvane {

// Template fields: center, radius, height, stepOffset.
class CharacterController : public CapsuleCollider, public MovesItself {
public:
  float StepOffset() const { return m_stepOffset; }
  bool Grounded() const { return m_grounded; } // after the last move
  void Move(Vector3 by);                       // at once; gravity is part of the vector

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_stepOffset = 0.3f;
  bool m_grounded = false;
};

} // namespace orvane
