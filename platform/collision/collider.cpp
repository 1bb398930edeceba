// Shapes of scene objects, and what triggers tell.
#include "platform/collision/collider.h"

#include "platform/collision/collisions.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

namespace orvane {

void Collider::ReadFields(const TemplateFields& fields) {
  fields.Get("center", m_center);
  fields.Get("trigger", m_trigger);
}

void Collider::SetCenter(Vector3 center) {
  m_center = center;
  Refresh();
}

// Only triggers look around in fixed steps; the refresh also renews whether the entry is an
// obstacle.
void Collider::SetTrigger(bool trigger) {
  m_trigger = trigger;
  SetSteps(trigger ? FixedStep : NoStep);
  Refresh();
}

// A MovesItself on this object or on any parent makes the collider a mover. One that is added
// later has to call MarkColliders.
void Collider::OnCreated() {
  WatchPlace();
  for (const SceneObject* at = &Object(); at && !m_mover; at = at->Parent())
    m_mover = at->GetComponent<MovesItself>() != nullptr;
}

void Collider::OnEnabled() {
  if (m_trigger) SetSteps(FixedStep);
  m_entry = Collisions::GetInstance().Add(this);
  m_entered = true;
}

// Leaves the grid first, then says goodbye to all that were inside. The list is emptied
// beforehand, so code that runs on a message does not change the one being walked.
void Collider::OnDisabled() {
  if (std::exchange(m_entered, false)) Collisions::GetInstance().Remove(m_entry);
  std::vector<Ref<Collider>> before;
  before.swap(m_inside);
  for (const Ref<Collider>& other : before)
    if (other) Tell("OnTriggerLeave", *other);
}

// Does nothing outside the grid; Add reads the shape afresh when the collider is enabled.
void Collider::Refresh() {
  if (m_entered) Collisions::GetInstance().Refresh(m_entry);
}

void MovesItself::MarkColliders(SceneObject& object) {
  for (Collider* collider : object.GetComponentsBelow<Collider>(true)) {
    collider->m_mover = true;
    // The entry keeps its own obstacle flag, which would otherwise still stop other movers.
    collider->Refresh();
  }
}

Bounds Collider::WorldBounds() const {
  const Extent bounds = WorldShape().Bounds();
  return {(bounds.low + bounds.high) * 0.5f, bounds.high - bounds.low};
}

void Collider::Tell(std::string_view operation, Collider& other) {
  Object().Send({.operation = operation, .collider = &other});
  if (!other.Trigger()) other.Object().Send({.operation = operation, .collider = this}); // a trigger looks for itself
}

// Two things that both stand still tell each other nothing.
void Collider::OnFixedStep() {
  if (!m_trigger) return;
  std::vector<Ref<Collider>> inside;
  // The question also finds this trigger itself, as it stands in the same grid.
  for (Collider* other : Collisions::GetInstance().Within(WorldShape()))
    if (other != this && (m_mover || other->m_mover)) inside.push_back(other);
  // After the swap `before` has the last step's list and m_inside the new one, while `inside`
  // stays a copy that messages cannot change. With A and B before and B and C now, A leaves, C
  // enters and B hears nothing.
  std::vector<Ref<Collider>> before = inside;
  before.swap(m_inside);
  for (const Ref<Collider>& other : before)
    if (other && std::find(inside.begin(), inside.end(), other) == inside.end()) Tell("OnTriggerLeave", *other);
  for (const Ref<Collider>& other : inside)
    if (other && std::find(before.begin(), before.end(), other) == before.end()) Tell("OnTriggerEnter", *other);
}

Shape WorldBoxCollider::WorldShape() const {
  const Vector3 size = Scaled(Object().WorldScale(), m_size);
  const Quaternion turn = Object().Rotation();
  // A mirrored object has a negative scale, but half sizes must not be negative.
  return {.kind = Shape::Box,
          .center = Object().ToWorld(Center()),
          .half = {std::fabs(size.x) / 2, std::fabs(size.y) / 2, std::fabs(size.z) / 2},
          .axes = {turn * Vector3{1, 0, 0}, turn * Vector3{0, 1, 0}, turn * Vector3{0, 0, 1}}};
}

void WorldBoxCollider::ReadFields(const TemplateFields& fields) {
  Collider::ReadFields(fields);
  fields.Get("size", m_size);
}

// The cross-section stays round, so the larger level scale counts: radius 0.5 and height 2 at
// scale (2, 3, -4) give radius 2 and height 6.
Shape CapsuleCollider::WorldShape() const {
  const Vector3 scale = Object().WorldScale();
  return Shape::MakeCapsule(Object().ToWorld(Center()), m_radius * std::max(std::fabs(scale.x), std::fabs(scale.z)),
                            m_height * std::fabs(scale.y));
}

void CapsuleCollider::ReadFields(const TemplateFields& fields) {
  Collider::ReadFields(fields);
  fields.Get("radius", m_radius);
  fields.Get("height", m_height);
}

Shape MeshCollider::WorldShape() const {
  // Stands in when no mesh is set or its name was not found, so that the shape always has one. All
  // such colliders share it.
  static const auto nothing = std::make_shared<const CollisionMesh>(std::vector<Triangle>());
  const Quaternion turn = Object().Rotation();
  return {.kind = Shape::Mesh,
          .center = Object().ToWorld(Center()),
          .axes = {turn * Vector3{1, 0, 0}, turn * Vector3{0, 1, 0}, turn * Vector3{0, 0, 1}},
          .scale = Object().WorldScale(),
          .mesh = m_mesh ? m_mesh : nothing};
}

void MeshCollider::ReadFields(const TemplateFields& fields) {
  Collider::ReadFields(fields);
  std::string name;
  if (fields.Get("mesh", name)) m_mesh = CollisionMesh::FromMesh(name);
}

} // namespace orvane
