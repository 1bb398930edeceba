/*
 * Turns forces into velocity on each fixed step, velocity into a move, and the move that was
 * really made back into velocity. WakeUp asks the component for fixed steps and Sleep gives them
 * up, so a resting body is left alone until SetVelocity or AddImpulse wakes it. Both of these go
 * through WakeUp, which also starts the rest time anew.
 */
#include "platform/collision/rigid_body.h"

#include "platform/clock.h"
#include "platform/collision/capsule_mover.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

namespace orvane {

static const float kRestSpeed = 0.05f, kRestTime = 0.5f;
static const float kFriction = 8; // share of the speed that the ground takes in a second

void RigidBody::ReadFields(const TemplateFields& fields) {
  fields.Get("mass", m_mass);
  fields.Get("drag", m_drag);
  fields.Get("gravity", m_useGravity);
  fields.Get("kinematic", m_kinematic);
  fields.Get("constraints", m_constraints);
}

void RigidBody::OnCreated() {
  MarkColliders(Object());
  // A copied body takes over m_sleeping but not the request for steps, so one that is awake must
  // ask for them here.
  if (!m_sleeping) WakeUp();
}

void RigidBody::Sleep() {
  m_sleeping = true;
  m_velocity = {};
  SetSteps(NoStep);
}

void RigidBody::WakeUp() {
  m_sleeping = false;
  m_restTime = 0;
  SetSteps(FixedStep);
}

void RigidBody::SetVelocity(Vector3 velocity) {
  m_velocity = velocity;
  WakeUp();
}

void RigidBody::AddImpulse(Vector3 impulse) { SetVelocity(m_velocity + impulse * (1 / std::max(m_mass, 1e-4f))); }

void RigidBody::OnFixedStep() {
  if (m_kinematic) return;
  const float step = Clock::GetInstance().FixedStep();
  if (m_useGravity) m_velocity += kGravity * step;
  // Strong drag stops the body but cannot turn it round: drag 60 at a step of 0.02 gives 1 - 1.2,
  // which counts as 0.
  m_velocity = m_velocity * std::max(0.f, 1 - m_drag * step);
  if (m_constraints & FreezePositionX) m_velocity.x = 0;
  if (m_constraints & FreezePositionY) m_velocity.y = 0;
  if (m_constraints & FreezePositionZ) m_velocity.z = 0;
  MoveBy(m_velocity * step);
  // Measured after MoveBy, which takes the fall out of a grounded body's speed; otherwise gravity
  // alone would keep it awake.
  m_restTime = m_velocity.SqrLength() < kRestSpeed * kRestSpeed ? m_restTime + step : 0;
  if (m_restTime >= kRestTime) Sleep();
}

// Its collider moves as an upright capsule of about the same size. What stops it takes that part of its speed.
void RigidBody::MoveBy(Vector3 way) {
  const float step = Clock::GetInstance().FixedStep();
  const Collider* collider = Object().GetComponent<Collider>();
  if (!collider || collider->Trigger() || !m_detectCollisions) return Object().SetPosition(Object().Position() + way);
  const Bounds bounds = collider->WorldBounds();
  const float radius = std::max(0.05f, std::min({bounds.size.x, bounds.size.y, bounds.size.z}) / 2);
  CapsuleMover mover{.center = bounds.center,
                     .radius = radius,
                     .straight = std::max(0.f, bounds.size.y / 2 - radius),
                     .stepHeight = std::min(0.05f, radius)};
  mover.Move(way);
  const Vector3 moved = mover.center - bounds.center;
  Object().SetPosition(Object().Position() + moved);
  // The speed follows the way made: 0.04 in a step of 0.02 leaves 2, even if 0.1 was wanted.
  m_velocity = {moved.x / step, mover.grounded ? 0 : m_velocity.y, moved.z / step};
  if (mover.grounded) m_velocity = m_velocity * (1 - kFriction * step);
}

} // namespace orvane
