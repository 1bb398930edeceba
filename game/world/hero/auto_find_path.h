// Walks the local hero to a place on another map: on each map to the point that leads on, over the maps between his own
// and the one he wants, as "AcrossMapFindPath.xml" knows them.
#pragma once
#include "game/data/across_map_config.h"
#include "platform/math.h"

#include <deque>

namespace orvane {

class CAutoFindPath {
public:
  static CAutoFindPath& Instance();

  void Start(int32_t nTargetMapID, float x, float y);
  bool StartToAcrossMap(); // a map has loaded: on to the next point; false when there is none
  void Clear();

  bool StopsAt(Vector3 pos) const; // the walk there was its own, and has arrived
  bool IsArriveTarget() const { return m_bArriveTarget; }
  Vector3 GetTargetPos() const { return m_vTargetPos; }
  const std::deque<SMapAcrossMapInfo>& Hops() const { return m_veFindPathMapList; }

private:
  bool FindAcrossMap(int32_t ownMap);
  bool WalkNextHop();
  void WalkTo(float x, float y);
  void Arrive(); // at the last point

  bool m_bArriveTarget = true;
  Vector3 m_vTargetPos; // of the present walk; on the ground
  int32_t m_nFindTargetMapID = -1;
  bool m_bIsAcrossMapMode = false;
  std::deque<SMapAcrossMapInfo> m_veFindPathMapList; // still to be walked
};

} // namespace orvane
