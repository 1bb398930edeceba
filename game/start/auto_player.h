// Plays by itself: presses and taps what a player would, where the player would do it.
#pragma once
#include "platform/math.h"

#include <optional>
#include <string>
#include <vector>

namespace orvane {

class SceneObject;

// Where a finger hits the widget, in pixels; none when something else lies over it.
std::optional<Vector2> PlaceToPress(const SceneObject& widget);

class AutoPlayer {
public:
  // How far it goes: into the world, on its journey, which begins with a battle that it wins and one that it loses, or
  // where the tutorial leads, until two quests are handed in.
  enum Goal { World, Battles, Quests };
  // After `patience` seconds without anything new it gives up.
  explicit AutoPlayer(float patience = 30, Goal goal = World) : m_patience(patience), m_goal(goal) {}

  // Once a frame, before the widgets hear of the input. False when it has ended.
  bool Step();
  bool Arrived() const { return m_arrived; }
  const std::string& Missing() const { return m_missing; } // what did not come

private:
  struct Wish;
  struct Chapter;
  static const std::vector<Chapter>& Journey();
  void Reach(const std::string& place);
  void CountFloor();
  bool Press(const Wish& wish);
  void CheckQuests();
  bool PressNext();
  void Walk();
  void WalkTo(Vector3 goal, float height);
  void Touch(Vector2 place);

  float m_patience;
  Goal m_goal;
  std::string m_place; // where it is
  float m_newsAt = 0, m_nextPressAt = 0;
  bool m_pressed = false, m_arrived = false;
  bool m_won = false, m_lost = false, m_contested = false;
  int32_t m_floor = 0, m_floorsSeen = 0; // of the tower
  size_t m_chapter = 0;                  // of the journey
  int m_questsBefore = 0, m_quests = 0;  // that were handed in before it came to the first map, and since
  Vector2 m_finger;
  std::string m_missing;
};

} // namespace orvane
