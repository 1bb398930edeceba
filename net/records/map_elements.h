// What stands on generated maps: scene points, monsters, NPCs; and the timers of quests.
#pragma once
#include "net/records/feature_limits.h"
#include "net/wire/vector.h"

namespace orvane {

struct SQuestStateTime {
  int16_t stQuestID = 0, nTime = 0; // nTime is the duration
  int64_t dwStartTime = 0;
  WIRE(stQuestID, nTime, dwStartTime)
};
static_assert(WireSize<SQuestStateTime> == 12);

enum eSceneItemPointState { e_Avaliable, e_Removed };

struct TESK_SceneItemPoint {
  Vector3 m_vTileCenter;
  int32_t m_iTileIndex = 0, m_type = 16, m_state = e_Avaliable, m_iID = 0, m_nCnt = 1, m_iRotate = 0;
  WIRE(m_vTileCenter, m_iTileIndex, m_type, m_state, m_iID, m_nCnt, m_iRotate)

  void Clear() { // the place and the id stay
    m_type = 16;
    m_state = e_Avaliable;
    m_nCnt = 1;
  }
};
static_assert(WireSize<TESK_SceneItemPoint> == 36);

struct SMonsterInfo {
  int64_t nOnlyID = 0;
  int32_t nMonsterID = 0, nPos = 0; // nPos is the place in the formation
  WIRE(nOnlyID, nMonsterID, nPos)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SMonsterInfo> == 16);

struct SFightMonsterID {
  int32_t nElementID = 0, nMapID = 0, nHardLv = 0, nNpcID = 0, nFightType = 0;
  Array<SMonsterInfo, eHC_Monster_Max> lstMonster;
  WIRE(nElementID, nMapID, nHardLv, nNpcID, nFightType, lstMonster)

  void Clear() { *this = {}; }
};
static_assert(WireSize<SFightMonsterID> == 100);

// An NPC of a map point, shown or hidden.
struct SCommonData {
  int32_t m_nID = 0;
  bool m_bValue = false;
  WIRE(m_nID, m_bValue)
};
static_assert(WireSize<SCommonData> == 5);

struct SCommonDataEx {
  int32_t m_nID = 0, m_nValue = 0;
  WIRE(m_nID, m_nValue)
};
static_assert(WireSize<SCommonDataEx> == 8);

struct S_TaskMonster {
  int64_t lOnlyID = 0;
  float m_fPosX = 0, m_fPosY = 0;
  int32_t nMonsterDiff = 0, nStationID = 0;
  WIRE(lOnlyID, m_fPosX, m_fPosY, nMonsterDiff, nStationID)
};
static_assert(WireSize<S_TaskMonster> == 24);

struct S_MapMonsterInfo {
  int32_t m_nMapID = 0;
  Array<S_TaskMonster, 20> smapMonster;
  WIRE(m_nMapID, smapMonster)
};
static_assert(WireSize<S_MapMonsterInfo> == 484);

// The task NPCs and task monsters of all maps.
struct SMasterDataInfo {
  Array<SCommonData, 200> mapTaskNpc;
  Array<S_MapMonsterInfo, 20> mapMonsterData;
  WIRE(mapTaskNpc, mapMonsterData)
};
static_assert(WireSize<SMasterDataInfo> == 10680);

} // namespace orvane
