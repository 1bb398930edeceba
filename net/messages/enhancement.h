// Daily counters, and the older ways to improve equipment.
#pragma once
#include "net/message.h"
#include "net/records/character_state.h"
#include "net/records/equipment_growth.h"
#include "net/records/item.h"

namespace orvane {

// Counters.

struct Msg_S_C_Ack_TaskCount_Change : Msg<Msg_S_C_Ack_TaskCount_Change, 2248, To::CTaskCountNet> {
  int32_t nQuestID = 0, nQuestCount = 0;
  WIRE(nQuestID, nQuestCount)
};

struct Msg_Ack_TaskCount_TaskCountList : Msg<Msg_Ack_TaskCount_TaskCountList, 2484, To::CTaskCountNet> {
  int16_t stWeek = 0;
  // One signed byte for each counter, so none can exceed 127 here, although
  // Msg_S_C_Ack_TaskCount_Change carries a count of 32 bits.
  Array<int8_t, 8000> szQuestReceiveCount;
  WIRE(stWeek, szQuestReceiveCount)
};

struct Msg_Ack_TaskCountEx_List : Msg<Msg_Ack_TaskCountEx_List, 2582, To::CTaskCountNet> {
  // Starts at -1, unlike the week in Msg_Ack_TaskCount_TaskCountList, which starts at 0.
  int16_t stWeek = -1;
  DBTaskCountEx m_Tack;
  WIRE(stWeek, m_Tack)
};

// The fields match Msg_S_C_Ack_TaskCount_Change; the message number decides which set of counters
// is meant.
struct Msg_Ack_TaskCountEx_Change : Msg<Msg_Ack_TaskCountEx_Change, 2583, To::CTaskCountNet> {
  int32_t nQuestID = 0, nQuestCount = 0;
  WIRE(nQuestID, nQuestCount)
};

// Gems, enhancement, stars, synthesis.

struct Msg_S_C_Ack_XQCfg : Msg<Msg_S_C_Ack_XQCfg, 2592> {};

struct Msg_S_C_Ack_XQInfo : Msg<Msg_S_C_Ack_XQInfo, 2593> {
  SXiangQian sXQInfo;
  WIRE(sXQInfo)
};

struct Msg_S_C_Ack_XQOP : Msg<Msg_S_C_Ack_XQOP, 2594> {
  // Success is 1 here, not 0. Testing for nonzero would also accept refusals such as
  // emXQ_MaterialNotEnough, which is 2, so compare with the name.
  enum emXQ_Result {
    emXQ_Fail,
    emXQ_Success,
    emXQ_MaterialNotEnough,
    emXQ_MoneyNotEnough,
    emXQ_GoldNotEnough,
    emXQ_RoleLevNotEnough,
    emXQ_HoleCanNotXQ,
    emXQ_XPositionNoItem,
    emXQ_BagEnoughSpace,
    emXQ_NotAllowedGem,
    emXQ_LevelNotEnoughOpenSysReq,
    emXQ_Other
  };
  // An untouched reply reads as a failure.
  int32_t m_emXqResult = emXQ_Fail;
  bool m_bCloseUI = false;
  WIRE(m_emXqResult, m_bCloseUI)
};

// The same record also comes in Msg_S_C_TELL_QHGreatMasterInfo and
// Msg_S_C_Tell_SX_GreatMasterInfo. Nothing inside it says which system it belongs to, so that must
// be taken from the message type.
struct Msg_S_C_Tell_GemGreatMasterInfo : Msg<Msg_S_C_Tell_GemGreatMasterInfo, 2595> {
  SAllGreatMasterInfo sGemGreatMasterInfo;
  WIRE(sGemGreatMasterInfo)
};

struct Msg_S_C_Ack_QHInfo : Msg<Msg_S_C_Ack_QHInfo, 2596> {
  SQiangHuInfo sQHinfo;
  WIRE(sQHinfo)
};

struct Msg_S_C_AckQHOP : Msg<Msg_S_C_AckQHOP, 2597> {
  // Agrees with emXQ_Result for fail and success but not after that: 3 is too little money there
  // and emQH_ReachCurRoleQHMaxLev here. The texts for one enum cannot serve the other.
  enum emQH_Result {
    emQH_Fail,
    emQH_Success,
    emQH_MoneyNotEnough,
    emQH_ReachCurRoleQHMaxLev,
    emQH_ReachSysQHMaxLev,
    emQH_RoleLevNotEnough,
    emQH_XPositionNoItem,
    emQH_Other
  };
  int32_t m_emQHResult = emQH_Fail;
  bool m_bCloseUI = false;
  WIRE(m_emQHResult, m_bCloseUI)
};

struct Msg_S_C_TELL_QHGreatMasterInfo : Msg<Msg_S_C_TELL_QHGreatMasterInfo, 2598> {
  SAllGreatMasterInfo sQHGreatMasterInfo;
  WIRE(sQHGreatMasterInfo)
};

struct Msg_S_C_Ack_HeCheng : Msg<Msg_S_C_Ack_HeCheng, 2600> {
  // Success is 0 and failure 1, the reverse of the two enums above, so a shared check of the
  // result would misread this reply.
  enum emResult {
    emRE_Success,
    emRE_Fail,
    emRE_MoneyNotEnough,
    emRE_MaterialNotEnough,
    emRE_HCItemNotExist,
    emRE_BagEnoughSpace,
    emRE_Other
  };
  // The default is 6, which is not success, where a plain 0 would have been.
  int32_t m_emResualt = emRE_Other;
  // The default is the largest 16-bit value, so 0 is not the mark of an unset item.
  uint16_t m_ustHCItem = 0xFFFF;
  WIRE(m_emResualt, m_ustHCItem)
};

struct Msg_S_C_Ack_ShengXing : Msg<Msg_S_C_Ack_ShengXing, 2601> {
  // Back to 0 for failure and 1 for success. Both this enum and the one in Msg_S_C_Ack_HeCheng are
  // called emResult, so qualify the name with its message.
  enum emResult {
    emSX_Fail,
    emSX_Success,
    emSX_MoneyNotEnough,
    emSX_MaterialNotEnough,
    emSX_SXLevMax,
    emSX_PositionNoItem,
    emSX_Other
  };
  int32_t m_emResult = emSX_Other;
  WIRE(m_emResult)
};

struct Msg_S_C_Tell_SXInfo : Msg<Msg_S_C_Tell_SXInfo, 2602> {
  SShengXingInfo m_sSXInfo;
  WIRE(m_sSXInfo)
};

struct Msg_S_C_Tell_SX_GreatMasterInfo : Msg<Msg_S_C_Tell_SX_GreatMasterInfo, 2603> {
  SAllGreatMasterInfo sSXGreatMasterInfo;
  WIRE(sSXGreatMasterInfo)
};

// Transfer, smelting and forging.

struct Msg_S_C_Ack_BatchReduce : Msg<Msg_S_C_Ack_BatchReduce, 2461> {
  enum enumReduce { e_reduce_succeed, e_reduce_faild, e_reduce_max };
  enum enumReduceType { eReduce_Type, eSmelt_Type, eMax_Type };
  // Starts past the real results, because 0 would mean e_reduce_succeed.
  int16_t stResult = e_reduce_max;
  uint16_t shType = eMax_Type;
  WIRE(stResult, shType)
};

struct Msg_C_S_Req_IntensifyTransfer : Msg<Msg_C_S_Req_IntensifyTransfer, 1476> {
  Array<S_AdvanceInfo, 2> sReduce;
};

struct Msg_S_C_Ack_IntensifyTransfer : Msg<Msg_S_C_Ack_IntensifyTransfer, 2462> {
  // Success sits in the middle, at 3, with errors on both sides of it. Neither a test for zero nor
  // a comparison by size can find it.
  enum enumIntensifyTransfer {
    e_transfer_error_notfind,
    e_transfer_error_not,
    e_transfer_error_notmoney,
    e_transfer_succeed,
    e_transfer_error_notgodvalue,
    e_transfer_error_notsilver,
    e_transfer_max
  };
  // Zero is e_transfer_error_notfind, so this default is a refusal even though it is not
  // e_transfer_max.
  int16_t stResult = 0;
  // Two entries here and two in items, both present whatever the result is; look at stResult
  // before using them.
  Array<S_AdvanceInfo, 2> transfer;
  Array<SCharItem, 2> items;
  WIRE(stResult, transfer, items)
};

struct Msg_C_S_Req_EquipLevelUp : Msg<Msg_C_S_Req_EquipLevelUp, 1511> {
  int16_t stIndex = -1, stSrcType = 2;
  bool bUsePerfect = false;
};

struct Msg_S_C_Ack_EquipLevelUp : Msg<Msg_S_C_Ack_EquipLevelUp, 2543> {
  // Has success at 3 as in enumIntensifyTransfer, but the later values differ. e_levelup_fail is
  // separate from the values named as errors, so a check for those alone would overlook it.
  enum enumEquipLevelUp {
    e_levelup_error_notfind,
    e_levelup_error_not,
    e_levelup_error_notmaterial,
    e_levelup_succeed,
    e_levelup_error_notgodvalue,
    e_levelup_fail,
    e_levelup_max
  };
  int16_t stResult = e_levelup_max, stIndex = -1, stSrcType = 2;
  SCharItem item;
  WIRE(stResult, stIndex, stSrcType, item)
};

struct Msg_S_C_Ack_Smelt : Msg<Msg_S_C_Ack_Smelt, 2632> {
  uint32_t dwGetPoint = 0;
  // The three places come in full even when fewer items were gained: 3 * 69 = 207 bytes after the
  // 4 of dwGetPoint.
  Array<SCharItem, 3> items;
  WIRE(dwGetPoint, items)
};

struct Msg_S_C_Ack_Forge : Msg<Msg_S_C_Ack_Forge, 2633> {
  // Both items are part of the message at all times, at 69 bytes each, which gives 14 + 138 = 152.
  SCharItem sForge_NormalItem, sForge_GodItem;
  WIRE(sForge_NormalItem, sForge_GodItem)
};

struct Msg_C_S_Req_CreateGuildWar : Msg<Msg_C_S_Req_CreateGuildWar, 1477> {
  int64_t nGuildID = 0;
};

// Dungeon results.

struct Msg_S_C_Ack_EctypeSettlement : Msg<Msg_S_C_Ack_EctypeSettlement, 2607> {
  int32_t m_nIndex = -1;
  Array<SCharItem, 4> items;
  WIRE(m_nIndex, items)
};

struct Msg_S_C_EctypeSettlementInfo : Msg<Msg_S_C_EctypeSettlementInfo, 2608> {
  // Both start at -1, so a value that never arrived differs from zero stars or a time of zero.
  int32_t nCurStarNum = -1, nCopyTime = -1;
  WIRE(nCurStarNum, nCopyTime)
};

} // namespace orvane
