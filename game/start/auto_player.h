// Plays the way into the game by itself: presses what a player would press, where the player would press it. A new
// player also looks around in the city.
#pragma once
#include "game/ui/all_uis.h"
#include "platform/math.h"

#include <string>

namespace orvane {

class SceneObject;

class AutoPlayer {
public:
  // After `patience` seconds without anything new it gives up.
  explicit AutoPlayer(float patience = 30, bool isNew = false) : m_patience(patience), m_isNew(isNew) {}

  // Once a frame, before the widgets hear of the input. False when it has ended.
  bool Step();
  bool Entered() const { return m_entered; }
  const std::string& Missing() const { return m_missing; } // what did not come

private:
  void Reach(const std::string& place);
  void PressNext();

  float m_patience;
  bool m_isNew;
  std::string m_place; // where it is
  float m_newsAt = 0, m_nextPressAt = 0;
  bool m_pressed = false, m_entered = false;
  Vector2 m_finger;
  std::string m_missing;
};

} // namespace orvane
