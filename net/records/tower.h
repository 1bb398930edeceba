// The babel tower and its automatic play.
#pragma once
#include "net/wire/wire.h"

namespace orvane {

struct SBabelTowerLog {
  enum ETowerState {
    eTowerState_Init,
    eTowerState_Fighting,
    eTowerState_Result,
    eTowerState_Rewarded,
    eTowerState_Finish
  };
  enum EAskRewardType { eAskRewardType_Wait, eAskRewardType_Retain, eAskRewardType_GiveUp };

  // The run that is under way. Elements are the things on the floor that can be fought, by kind.
  struct SBabelTowerProg {
    static constexpr int MAX_SCENE_ELEMENT = 16;
    uint16_t m_ustCurFloorNum = 0;
    uint8_t m_ucState = eTowerState_Init;
    bool m_bIsWin = false;
    uint8_t m_ucRetainReward = eAskRewardType_Wait, m_ucExitItemCnt = 0;
    Array<uint8_t, MAX_SCENE_ELEMENT> m_ucKillElement, m_ucTotalElement;
    WIRE(m_ustCurFloorNum, m_ucState, m_bIsWin, m_ucRetainReward, m_ucExitItemCnt, m_ucKillElement, m_ucTotalElement)
  };

  // Where the player came from.
  struct SBabelTowerEnterMapLog {
    uint32_t m_dwMapID = 0;
    int16_t m_stPosX = 0, m_stPosY = 0;
    WIRE(m_dwMapID, m_stPosX, m_stPosY)
  };

  uint16_t m_ustTopFloorNum = 0, m_ustEntryCountDaily = 0;
  int64_t m_nLastResetTime = 0;
  SBabelTowerProg m_stBabelTowerProg;
  SBabelTowerEnterMapLog m_stBabelTowerEnterMap;
  WIRE(m_ustTopFloorNum, m_ustEntryCountDaily, m_nLastResetTime, m_stBabelTowerProg, m_stBabelTowerEnterMap)
};
static_assert(WireSize<SBabelTowerLog> == 58);

struct SAutoHangup {
  int64_t nBuyVipEndTime = 0, nAutoHangupTime = 0;
  bool bAutoHangupIng = false;
  int64_t nKillMonsterCount = 0;
  WIRE(nBuyVipEndTime, nAutoHangupTime, bAutoHangupIng, nKillMonsterCount)

  void InitData(const SAutoHangup& source) { // a new run counts its monsters anew
    *this = source;
    nKillMonsterCount = 0;
  }
};
static_assert(WireSize<SAutoHangup> == 25);

} // namespace orvane
