/*
 * Moves an object along a path of corners, frame by frame, and sets it on the floor that the
 * colliders report. SetDestination searches at once or leaves the agent waiting, and OnAdvance
 * then tries again before it walks. SetPath, Walk and RemainingDistance share m_next and
 * m_restLength, which have to change together. Warp, Walk and Move all end in Place, so the height
 * is settled in one spot.
 */
#include "platform/navigation/nav_agent.h"

#include "platform/clock.h"
#include "platform/collision/collisions.h"
#include "platform/navigation/navigation.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

#include <limits>

namespace orvane {

static const float kOnMesh = 0.5f;   // how far beside the mesh still counts as on it
static const float kHeadRoom = 1.2f; // above the mesh, from where the ground is looked for

void NavAgent::ReadFields(const TemplateFields& fields) {
  fields.Get("speed", m_speed);
  fields.Get("stoppingDistance", m_stoppingDistance);
  fields.Get("turnSpeed", m_turnSpeed);
}

void NavAgent::OnCreated() {
  MarkColliders(Object());
  SetSteps(AdvanceStep);
}

static float FlatDistance(Vector3 a, Vector3 b) { return std::hypot(a.x - b.x, a.z - b.z); }

bool NavAgent::OnMesh() const {
  const Vector3 here = Object().Position();
  const auto nearest = Navigation::GetInstance().Nearest(here, kOnMesh);
  // The search looks in a square box, whose corner lies 0.71 away at a half side of 0.5, so the
  // distance is checked again. Height does not count.
  return nearest && FlatDistance(*nearest, here) <= kOnMesh;
}

// The mesh is coarse; the colliders know the exact height.
void NavAgent::Place(Vector3 ground) {
  // From 1.2 above the mesh to 1.2 below it. Where nothing is hit, the height of the mesh stays.
  const auto floor =
      Collisions::GetInstance().FirstObstacle(ground + Vector3{0, kHeadRoom, 0}, {0, -1, 0}, 2 * kHeadRoom);
  if (floor) ground.y = floor->point.y;
  Object().SetPosition(ground);
}

bool NavAgent::Warp(Vector3 point) {
  const auto nearest = Navigation::GetInstance().Nearest(point, 2);
  if (!nearest) return false;
  // The old path began somewhere else.
  ClearPath();
  Place(*nearest);
  return true;
}

// --- The path ---

void NavAgent::ClearPath() {
  m_path = {};
  m_next = 0;
  m_waiting = false;
}

void NavAgent::SetPath(NavPath path) {
  ClearPath();
  m_path = std::move(path);
  // A single corner is no way to go.
  if (m_path.corners.size() < 2) return ClearPath();
  m_next = 1;
  // Corner 0 is the start. With legs of 3, 4 and 5 the agent heads for corner 1 and 12 - 3 = 9
  // remain after it.
  m_restLength = m_path.Length() - (m_path.corners[1] - m_path.corners[0]).Length();
}

NavPath NavAgent::CalculatePath(Vector3 point) const {
  return Navigation::GetInstance().FindPath(Object().Position(), point);
}

bool NavAgent::SetDestination(Vector3 point) {
  if (!Live() || !Navigation::GetInstance().Mesh()) return false;
  m_destination = point;
  // While it waits, an older path stays and is walked on; the new one replaces it when the search
  // is granted.
  m_waiting = !Navigation::GetInstance().TakeSearch();
  if (!m_waiting) SetPath(CalculatePath(point));
  return m_waiting || HasPath();
}

float NavAgent::RemainingDistance() const {
  // Endless, so that a caller who compares it with a small distance does not take waiting for
  // arrival.
  if (m_waiting) return std::numeric_limits<float>::infinity();
  return HasPath() ? m_restLength + (m_path.corners[m_next] - Object().Position()).Length() : 0;
}

// --- Walking ---

void NavAgent::OnAdvance() {
  // Asks for a search only while waiting. SetPath ends the waiting even when no path was found.
  if (m_waiting && Navigation::GetInstance().TakeSearch()) SetPath(CalculatePath(m_destination));
  const float seconds = Clock::GetInstance().Delta();
  if (HasPath() && !m_stopped && seconds > 0 && m_speed > 0) Walk(m_speed * seconds, seconds);
}

static float TurnTowards(float from, float to, float most) {
  // The shorter way round: from 350 to 10 the difference is 20, not -340.
  const float difference = std::remainder(to - from, 360.f);
  return from + std::clamp(difference, -most, most);
}

void NavAgent::Walk(float way, float seconds) {
  const Vector3 start = Object().Position();
  Vector3 at = start;
  // One frame can pass several corners: with 5 units to go and a corner at 2, the other 3 go on
  // towards the next.
  while (HasPath()) {
    const Vector3 corner = m_path.corners[m_next];
    const float distance = FlatDistance(at, corner);
    const bool last = m_next + 1 == m_path.corners.size();
    const float left = last ? std::max(0.f, distance - m_stoppingDistance) : distance;
    if (way < left) {
      at = Lerp(at, corner, way / distance);
      break;
    }
    // Two corners in one spot would divide by 0.
    at = distance > 0 ? Lerp(at, corner, left / distance) : corner;
    way -= left;
    if (last) {
      ClearPath();
    } else {
      m_next++;
      m_restLength -= (m_path.corners[m_next] - corner).Length();
    }
  }
  // Without a real step there is no direction, and the object keeps the way it faces.
  if (FlatDistance(start, at) > 1e-5f) {
    const float yaw = std::atan2(at.x - start.x, at.z - start.z) * 57.29578f;
    Object().SetRotation(Quaternion::FromYaw(TurnTowards(Object().Rotation().Euler().y, yaw, m_turnSpeed * seconds)));
  }
  Place(at);
}

void NavAgent::Move(Vector3 by) {
  const NavMesh* mesh = Navigation::GetInstance().Mesh();
  if (Live() && mesh) Place(mesh->Slide(Object().Position(), Object().Position() + by));
}

} // namespace orvane
