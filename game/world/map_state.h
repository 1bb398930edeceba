// Which map the hero is on and which he left, and what is known of maps before they are loaded.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

struct CWorldMapCfgPair;
struct SceneData;

class MapState {
public:
  static constexpr int32_t kNone = -1;
  static MapState& GetInstance();

  int32_t CurMapID = kNone;
  int32_t LastFlyMapID = kNone; // the last one that he left, unless it was the main city
  Vector3 LastFlyPos;           // where he stood when he left it
  void SetLastFlyMapID();

  static const CWorldMapCfgPair* GetMapPair(int32_t map); // null for one that the tables do not know
  static const SceneData* GetScene(int32_t map);
  static int32_t SceneType();            // of the present one; 0 for ordinary ground
  static bool IsAutoGenMap(int32_t map); // it is made anew for each visit
  bool NeedUpdateGenMap() const;         // the present one is another than the last generated one
};

} // namespace orvane
