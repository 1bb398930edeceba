// Walks its object over the navigation mesh: it goes along its path by itself, turns the way it goes and keeps to the
// ground.
#pragma once
#include "platform/collision/collider.h"
#include "platform/navigation/nav_mesh.h"

namespace orvane {

// Template fields: speed, stoppingDistance, turnSpeed.
class NavAgent : public Component, public MovesItself {
public:
  float m_speed = 3.5f;         // units a second
  float m_stoppingDistance = 0; // from the goal
  float m_turnSpeed = 720;      // degrees a second

  bool OnMesh() const;      // stands on the mesh of the scene
  bool Warp(Vector3 point); // false when there is no mesh near it; then it stays

  // The way comes at once or, when many ask in one frame, in one of the next.
  bool SetDestination(Vector3 point); // false when it cannot walk at all
  void SetPath(NavPath path);
  NavPath CalculatePath(Vector3 point) const;
  bool HasPath() const { return m_next < m_path.corners.size(); }
  bool PathPending() const { return m_waiting; }
  const NavPath& Path() const { return m_path; }
  float RemainingDistance() const; // along the path; endless while one is waited for, 0 without one
  void ClearPath();

  void Stop() { m_stopped = true; } // it keeps its path
  void Resume() { m_stopped = false; }
  bool Stopped() const { return m_stopped; }
  void Move(Vector3 by); // at once, as far as the mesh goes

protected:
  void OnCreated() override;
  void OnAdvance() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Walk(float way, float seconds);
  void Place(Vector3 ground); // on what carries it there

  NavPath m_path;
  size_t m_next = 0;      // corner that it goes to
  float m_restLength = 0; // of the path after that corner
  Vector3 m_destination;
  bool m_waiting = false;
  bool m_stopped = false;
};

} // namespace orvane
