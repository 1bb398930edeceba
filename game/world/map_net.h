// What the world tells the server and asks of it: where the hero stands, what stands on his map, where he wants to go.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <vector>

namespace orvane {

struct SceneItemPoint;

class MapNet {
public:
  static MapNet& GetInstance();

  // Where he is now, if that has changed. With `bCheck` at most every half second.
  void SendReqMovePosEx(bool bCheck);

  static void ReqSendMapLoader(int32_t nMapID); // the map stands; the server tells what is on it
  static void Send_C_S_Tesk_FightFront(int32_t nMapID, int32_t nElementID, bool bEscape);
  static void Send_C_S_Tesk_Zone(int32_t ustZoneID);
  static void Send_C_S_Tesk_Collect(int32_t nElementID, int64_t dwOnlyID); // only near what is gathered
  static void SendTaskMonsterPos(int32_t nMapID);

  static void ReqSaveMapElement(const std::vector<SceneItemPoint>& lstElement); // of the present map
  static void ReqDelElement(int64_t lOnlyID, int32_t nElementPoint, bool bCancel);

private:
  void Report(Vector3 from, Vector3 to);

  Vector3 m_vLastSavePos; // of the last report
  int64_t m_lLastSaveTime = 0;
};

} // namespace orvane
