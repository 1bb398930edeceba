// Walks the local hero to a place on another map: on each map to the gate that leads on, over the maps between his own
// and the one he wants, as "AcrossMapFindPath.xml" knows them. The player who sends him elsewhere ends it by Clear.
#pragma once
#include "game/data/across_map_config.h"
#include "platform/math.h"

#include <deque>

namespace orvane {

class CAutoFindPath {
public:
  static CAutoFindPath& Instance();

  // False when no way is known.
  bool Start(int32_t nTargetMapID, float x, float y);
  bool StartToAcrossMap(); // a map has loaded: on to the next point; false when there is none
  void Clear();

  bool StopsAt(Vector3 pos) const; // the walk there was its own, and has arrived
  bool LeadsTo(int32_t map) const { return m_bIsAcrossMapMode && m_nNextMapID == map; } // next, by a gate or a road
  bool LeavesMap() const; // the way goes on elsewhere: whoever stands here is only passed by
  bool IsArriveTarget() const { return m_bArriveTarget; }
  Vector3 GetTargetPos() const { return m_vTargetPos; }
  const std::deque<SMapAcrossMapInfo>& Hops() const { return m_veFindPathMapList; }

private:
  bool FindAcrossMap(int32_t ownMap);
  bool WalkNextHop();
  bool WalkTo(float x, float y); // false when there is no way
  bool IsNear(Vector3 pos) const;
  void Arrive(); // at the end of the present walk

  bool m_bArriveTarget = true;
  Vector3 m_vTargetPos; // of the present walk; on the ground
  int32_t m_nFindTargetMapID = -1, m_nNextMapID = -1;
  bool m_bIsAcrossMapMode = false;
  std::deque<SMapAcrossMapInfo> m_veFindPathMapList; // still to be walked
};

} // namespace orvane
