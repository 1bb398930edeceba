// The hero's way between two cities on the map of the world. When his marker has arrived, the server makes the city the
// one where he stays. Through a gate or home it takes him at once. The player learns when it does not answer.
#pragma once
#include "game/core/awaited.h"
#include "platform/math.h"

#include <cstdint>
#include <vector>

namespace orvane {

class WZ_GameMain_FightData {
public:
  static WZ_GameMain_FightData& GetInstance();

  void SetTargetCityID(int32_t nCityID); // sets out, or turns on the way
  void Update(float seconds);            // each frame
  void UpdateTanSuo();                   // the trip is over
  void SetAsksForMap(bool asks);         // from the request to the answer
  bool AsksForMap() const { return m_asksForMap; }

  bool IsMoving() const { return m_nTargetCityID > 0; } // until the server has answered
  int32_t TargetCityID() const { return m_nTargetCityID; }
  Vector3 Place() const { return m_place; }
  const std::vector<Vector3>& GetMovePath() const { return m_lstPath; } // the points before him, on the map

private:
  void Arrive();

  int32_t m_nTargetCityID = 0;
  std::vector<Vector3> m_lstPath;
  Vector3 m_place;
  float m_waited = 0, m_waitedForMap = 0; // for the server, in seconds
  Awaited m_asksForMap;
};

} // namespace orvane
