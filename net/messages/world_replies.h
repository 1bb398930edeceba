// Generated maps and what stands on them, idle gains, statuses, account notices.
#pragma once
#include "net/message.h"
#include "net/records/character_state.h"
#include "net/records/crafting.h"
#include "net/records/fighting.h"
#include "net/records/item.h"
#include "net/records/map_elements.h"

namespace orvane {

// Idle gains and tasks.

struct Msg_S_C_Ack_LiveSkillData_Single : Msg<Msg_S_C_Ack_LiveSkillData_Single, 2863, To::WZ_TaskDataNet> {
  SLiveSkillData info;
  WIRE(info)
};

struct Msg_S_C_TBowl_AckOutTimeReward : Msg<Msg_S_C_TBowl_AckOutTimeReward, 2864, To::WZ_OutLineRewardNet> {
  int64_t n64AddExp = 0, n64AddMoney = 0, n64AddPotential = 0;
  int64_t n64OutTime = 0; // how long the player was away
  // All 30 places travel, 4 bytes each, so the frame is 14 + 32 + 120 = 166 bytes even for a
  // single item.
  Array<CCharItemOverview, 30> sRewardItem;
  WIRE(n64AddExp, n64AddMoney, n64AddPotential, n64OutTime, sRewardItem)
};

struct Msg_S_C_Ack_TaskSecondAddData : Msg<Msg_S_C_Ack_TaskSecondAddData, 2865, To::WZ_TaskDataNet> {
  int32_t nAddExp = 0, nAddMoney = 0, nAddPotential = 0, nTaskID = 0;
  WIRE(nAddExp, nAddMoney, nAddPotential, nTaskID)
};

struct Msg_S_C_Ack_Tesk_Justice : Msg<Msg_S_C_Ack_Tesk_Justice, 2909, To::WZ_Net> {
  // nJustice already contains the change: 40 before and nAddVar = -5 give 35, so adding nAddVar to
  // it would count the change twice.
  int32_t nAddVar = 0, nJustice = 0; // the change, and the new value
  WIRE(nAddVar, nJustice)
};

struct Msg_S_C_AckTaskTimeInfo : Msg<Msg_S_C_AckTaskTimeInfo, 2912, To::WZ_Net> {
  // Five entries of 12 bytes, sent in full, make 60 of the 74 bytes.
  Array<SQuestStateTime, 5> sQuestTimeData;
  WIRE(sQuestTimeData)
};

struct Msg_S_C_Ack_Tesk_TaskMonster : Msg<Msg_S_C_Ack_Tesk_TaskMonster, 2905, To::WZ_Net> {
  S_MapMonsterInfo sMonsterItem;
  WIRE(sMonsterItem)
};

struct Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos : Msg<Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos, 2906, To::WZ_Net> {
  // The same record as in Msg_S_C_Ack_Tesk_TaskMonster, in a frame of the same 498 bytes; only the
  // numbers, 2905 and 2906, tell the two apart.
  S_MapMonsterInfo sMonsterItem;
  WIRE(sMonsterItem)
};

// Maps.

struct Msg_S_C_Ack_Tesk_ChangeHangMapID : Msg<Msg_S_C_Ack_Tesk_ChangeHangMapID, 2885, To::WZ_GameMain_FightNet> {
  int32_t m_nMapID = 0;
  WIRE(m_nMapID)
};

struct Msg_S_C_AckReturnMainCity : Msg<Msg_S_C_AckReturnMainCity, 2892, To::WZ_GameMain_FightNet> {
  bool bCanReturn = false;
  // Thirty ids are sent whether or not so many items were used up, 240 bytes in all.
  Array<int64_t, 30> nDelItemOnlyID; // what the return used up
  // Lies behind the array, at byte 241 of the body, so another length for nDelItemOnlyID would
  // move it.
  bool bReturnBindPos = false;
  WIRE(bCanReturn, nDelItemOnlyID, bReturnBindPos)
};

// The number alone is the message; nothing follows the header.
struct Msg_S_C_Ack_Tesk_ResetMap : Msg<Msg_S_C_Ack_Tesk_ResetMap, 2886, To::WZ_Net> {};

struct Msg_S_C_Ack_Tesk_FlyToMap : Msg<Msg_S_C_Ack_Tesk_FlyToMap, 2887, To::WZ_Net> {
  // An unfilled reply holds 0 and so asks for no flight.
  int32_t nMapID = 0; // below 1: no flight
  bool bNewExploreMap = false, bReset = false;
  WIRE(nMapID, bNewExploreMap, bReset)
};

struct Msg_S_C_AckMapElement : Msg<Msg_S_C_AckMapElement, 2888, To::WZ_Net> {
  bool bRecover = false; // restored from its saved state
  // All 50 places travel at 36 bytes each, 1800 of the 1831 in the frame. With 12 in use the other
  // 38 are still sent, so a loop has to stop at nElementMaxCount and must not pass 50 either.
  Array<TESK_SceneItemPoint, 50> vecElement;
  int32_t nMapID = 0;
  int32_t nElementMaxCount = 0; // how many of the elements are in use
  int64_t n64RestMapTime = 0;   // the next reset of the monsters; below 1 the old one stays
  WIRE(bRecover, vecElement, nMapID, nElementMaxCount, n64RestMapTime)
};

struct Msg_S_C_AckSaveMapElement : Msg<Msg_S_C_AckSaveMapElement, 2889, To::WZ_Net> {};

struct Msg_S_C_AckDelMapElement : Msg<Msg_S_C_AckDelMapElement, 2890, To::WZ_Net> {
  int64_t lOnlyID = 0;
  int32_t nMapPointID = 0;
  // Starts false, so a reply counts as a success only if something sets it.
  bool bSucceed = false;
  WIRE(lOnlyID, nMapPointID, bSucceed)
};

struct Msg_S_C_Ack_Tesk_BattleMonster : Msg<Msg_S_C_Ack_Tesk_BattleMonster, 2891, To::WZ_Net> {
  SFightMonsterID sMonsterID;
  WIRE(sMonsterID)
};

struct Msg_S_C_Ack_Tesk_FightFront : Msg<Msg_S_C_Ack_Tesk_FightFront, 2910, To::WZ_Net> {
  // By the row's 46 bytes the length is 5: 14 + 5 * 4 + 3 * 4. Raising eHC_Monster_Max lengthens
  // this frame too.
  Array<int32_t, eHC_Monster_Max> nMonster;
  int32_t nMainMonsterID = 0, nMonsterHardLv = 0, nElementID = 0;
  WIRE(nMonster, nMainMonsterID, nMonsterHardLv, nElementID)
};

// NPCs of map points.

struct MSG_S_C_AckMapPointNpcShow : Msg<MSG_S_C_AckMapPointNpcShow, 2893, To::WZ_Net> {
  bool bCreate = false; // show and hide them now, not only note it
  Array<SCommonData, 10> sData;
  WIRE(bCreate, sData)
};

struct Msg_S_C_AckMapNpcIDInfo : Msg<Msg_S_C_AckMapNpcIDInfo, 2894, To::WZ_Net> {
  // Not the record of MSG_S_C_AckMapPointNpcShow: an entry takes 8 bytes here and 5 there, so 100
  // of them make 800 of the 814.
  Array<SCommonDataEx, 100> sData;
  WIRE(sData)
};

struct MSG_S_C_CreateNpcShow : Msg<MSG_S_C_CreateNpcShow, 2895, To::WZ_Net> {
  // The record of Msg_S_C_AckMapElement again, here just once: 36 bytes, and 50 with the header. A
  // change to it alters both frames.
  TESK_SceneItemPoint sMpcInfo;
  WIRE(sMpcInfo)
};

// Heroes and player.

struct Msg_S_C_Ack_Tesk_HealthState : Msg<Msg_S_C_Ack_Tesk_HealthState, 2896, To::WZ_Net> {
  int64_t nOnlyHeroID = 0;
  uint16_t ustHealthState = 0;
  WIRE(nOnlyHeroID, ustHealthState)
};

struct Msg_S_C_Ack_Tesk_UseItem : Msg<Msg_S_C_Ack_Tesk_UseItem, 2897, To::WZ_Net> {
  int64_t dwOnlyHeroID = 0;
  // The first two have the names and the order they have in Msg_C_S_Req_Tesk_UseItem; the result
  // comes behind them.
  uint16_t ustItemID = 0, ustCount = 0, ustResult = 0;
  WIRE(dwOnlyHeroID, ustItemID, ustCount, ustResult)
};

struct Msg_S_C_Ack_Tesk_FightingLv2 : Msg<Msg_S_C_Ack_Tesk_FightingLv2, 2916, To::WZ_Net> {
  int64_t lnHeroOnlyID = 0;
  FightingHeroDataLV2 sFightLV2;
  WIRE(lnHeroOnlyID, sFightLV2)
};

struct Msg_S_C_Ack_MainroleStatusInfo : Msg<Msg_S_C_Ack_MainroleStatusInfo, 2971, To::WZ_Net> {
  CMainRoleBuff sMRStatuseInfo;
  WIRE(sMRStatuseInfo)
};

// Gathering and sparring.

struct Msg_S_C_Ack_Tesk_LotteryQieCuoItem : Msg<Msg_S_C_Ack_Tesk_LotteryQieCuoItem, 2903, To::WZ_Net> {
  uint16_t ustResult = 0;
  // Msg_S_C_Ack_Tesk_Collect begins with the same two fields and adds 4 bytes, hence frames of 76
  // and 80.
  Array<CCharItemOverview, 15> sGetItem;
  WIRE(ustResult, sGetItem)
};

struct Msg_S_C_Ack_Tesk_Collect : Msg<Msg_S_C_Ack_Tesk_Collect, 2904, To::WZ_Net> {
  uint16_t ustResult = 0;
  Array<CCharItemOverview, 15> sGetItem;
  int32_t nCollectCsvID = 0;
  WIRE(ustResult, sGetItem, nCollectCsvID)
};

// Account.

struct Msg_S_C_Tell_IDCard_Status : Msg<Msg_S_C_Tell_IDCard_Status, 2966, To::WZ_Net> {
  // Starts at 2, so an unfilled message differs from one that carries 0.
  uint8_t byIDCardStatus = 2;
  bool bLogin = false;
  WIRE(byIDCardStatus, bLogin)
};

struct Msg_S_C_Ack_Delete_Account : Msg<Msg_S_C_Ack_Delete_Account, 2967, To::WZ_Net> {
  uint8_t byCode = 0;
  WIRE(byCode)
};

struct Msg_S_C_Tell_ShowGetItemTipsBox : Msg<Msg_S_C_Tell_ShowGetItemTipsBox, 2968, To::WZ_Net> {
  uint16_t ustItemID = 0;
  // Wider than the 16-bit counts of the other item messages; copied into one of those, 70000 would
  // become 4464.
  uint32_t unItemCount = 0;
  WIRE(ustItemID, unItemCount)
};

} // namespace orvane
