// The hero goes to another map. The main city is only a screen; of all others the scene is loaded, and then the server
// hears that he has arrived and tells what stands there.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace orvane {

struct CWorldMapCfgPair;

class LandChange {
public:
  static LandChange& GetInstance();

  struct Goal {
    int32_t map = 0;
    Vector2 place; // x and z
    float direction = 0;
    bool evenIfThere = false; // also when he is on that map already
    bool sameMap = false;     // he comes back after a lost connection: nothing of it has changed
  };
  void ChangeLand(const Goal& goal);
  void EnterMainCity();
  void LeaveStuckMap(); // its scene never comes
  void LeaveMap();      // nobody is left in the world

  // Runs once, behind the next change.
  void SetCalBackAfterLandChangeLand(std::function<void()> callback) {
    m_CallbackAfterChangeLand = std::move(callback);
  }
  void SendMapLoaded(bool bChangeMap);

private:
  bool BeforeLandChanged(const CWorldMapCfgPair& map);
  void OnSceneLoaded();
  void AfterChangeLanded();

  std::function<void()> m_CallbackAfterChangeLand;
  Goal m_goal;
  int32_t m_stuckMap = 0;       // that did not load the last time
  bool m_waitsForScene = false; // also when one change overtakes another
};

} // namespace orvane
