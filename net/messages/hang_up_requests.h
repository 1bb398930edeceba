// Requests of idle play, tower, VIP and ads.
#pragma once
#include "net/message.h"

namespace orvane {

// Idle maps, checkpoints, wine house.

struct Msg_C_S_Req_GuaJiMap : Msg<Msg_C_S_Req_GuaJiMap, 1597> {
  // Map ids have 16 bits here but 32 in Msg_C_S_REQ_ChangeHangMapID, so an id above 65535 would
  // fit only there.
  uint16_t stCurMapID = 0;
  WIRE(stCurMapID)
};

struct Msg_C_S_REQ_ChangeHangMapID : Msg<Msg_C_S_REQ_ChangeHangMapID, 1623> {
  int32_t nMapID = 0;
  WIRE(nMapID)
};

struct Msg_C_S_Req_CheckpointChallenge : Msg<Msg_C_S_Req_CheckpointChallenge, 1600> {
  int32_t nMapID = 0, nElementID = 0, nPaTa = 0;
  WIRE(nMapID, nElementID, nPaTa)
};

struct Msg_C_S_Req_RefWinehouseHero : Msg<Msg_C_S_Req_RefWinehouseHero, 1601> {
  bool bSilver = false;
  WIRE(bSilver)
};

struct Msg_C_S_Req_BuyWinehouseHero : Msg<Msg_C_S_Req_BuyWinehouseHero, 1602> {
  uint16_t stShopIndex = 0, stShopHeroID = 0;
  // The place in the shop and the hero go together, so both have to be taken from the same state
  // of the shop.
  WIRE(stShopIndex, stShopHeroID)
};

struct Msg_C_S_Req_JoinEvent : Msg<Msg_C_S_Req_JoinEvent, 1612> {};

// The board of cells.

struct Msg_C_S_Req_CreateCells : Msg<Msg_C_S_Req_CreateCells, 1606> {
  int32_t nIndex = 0;
  bool bBoom = false;
  WIRE(nIndex, bBoom)
};

// Has the same shape as Msg_C_S_Req_CreateCells, an index and a flag in 19 bytes, so the number
// 1607 alone marks it as the other request.
struct Msg_C_S_Req_CellColdTime : Msg<Msg_C_S_Req_CellColdTime, 1607> {
  int32_t nIndex = 0;
  bool bCold = false;
  WIRE(nIndex, bCold)
};

struct Msg_C_S_Req_ResetCells : Msg<Msg_C_S_Req_ResetCells, 1608> {
  uint16_t nResetLv = 0;
  WIRE(nResetLv)
};

struct Msg_C_S_Req_UpdateCells : Msg<Msg_C_S_Req_UpdateCells, 1609> {};

// Guide, random events, exchange.

struct Msg_C_S_REQ_DoneGuild : Msg<Msg_C_S_REQ_DoneGuild, 1624> {
  int32_t nGuildIndex = 0, nGuildState = 0;
  WIRE(nGuildIndex, nGuildState)
};

struct Msg_C_S_REQ_RandEventResult : Msg<Msg_C_S_REQ_RandEventResult, 1629> {
  int32_t nRandEventID = 0;
  // A single byte on the wire, which makes this 14 + 4 + 1 = 19 bytes.
  bool bGetItem = false;
  WIRE(nRandEventID, bGetItem)
};

struct Msg_C_S_REQ_ExchangeConsume : Msg<Msg_C_S_REQ_ExchangeConsume, 1630> {};
struct Msg_C_S_REQ_ExchangeRefresh : Msg<Msg_C_S_REQ_ExchangeRefresh, 1632> {};

struct Msg_C_S_REQ_ExchangeGetItem : Msg<Msg_C_S_REQ_ExchangeGetItem, 1631> {
  uint16_t usIndex = 0;
  WIRE(usIndex)
};

struct Msg_C_S_REQ_WeiWangShop : Msg<Msg_C_S_REQ_WeiWangShop, 1633> {
  uint16_t nIndex = 0;
  WIRE(nIndex)
};

// Rankings and challenges.

struct Msg_C_S_Req_RankingList : Msg<Msg_C_S_Req_RankingList, 1415> {};
struct Msg_C_S_REQ_TianXiaBangRanking : Msg<Msg_C_S_REQ_TianXiaBangRanking, 1634> {};
struct Msg_C_S_REQ_TianXiaBangBuyCount : Msg<Msg_C_S_REQ_TianXiaBangBuyCount, 1636> {};
struct Msg_C_S_REQ_TianXiaBangClearCD : Msg<Msg_C_S_REQ_TianXiaBangClearCD, 1637> {};
struct Msg_C_S_REQ_TianXiaBangRewards : Msg<Msg_C_S_REQ_TianXiaBangRewards, 1638> {};

struct Msg_C_S_REQ_TianXiaBangChallenge : Msg<Msg_C_S_REQ_TianXiaBangChallenge, 1635> {
  uint16_t nIndex = 0;
  WIRE(nIndex)
};

struct Msg_C_S_Req_AmazingFight : Msg<Msg_C_S_Req_AmazingFight, 1639> {
  // Sent as 0 and 1; e_Max is 2 and serves as the unset value.
  enum eAmazingMsgType { e_Nums, e_Fight, e_Max };
  // The three share one width, so swapping two of them in WIRE would keep the size at 20 and still
  // change the meaning.
  uint16_t nAmazingID = 0, nIndexId = 0, nType = e_Max;
  WIRE(nAmazingID, nIndexId, nType)
};

// Tower and stamina.

struct Msg_C_S_REQ_PaTa : Msg<Msg_C_S_REQ_PaTa, 1643> {
  enum ePaTaType { ePaTa_None, ePaTa_Match, ePaTa_Forst, ePaTa_EMS, ePaTa_Max };
  // Zero is ePaTa_None, so unlike most request types with an enum this one starts at a named
  // neutral value and not at its maximum.
  uint16_t shType = 0;
  WIRE(shType)
};

struct Msg_C_S_REQ_PaTaSaoDang : Msg<Msg_C_S_REQ_PaTaSaoDang, 1644> {
  // Has no enum of its own, and its default is 0 as in Msg_C_S_REQ_PaTa.
  uint16_t shType = 0;
  bool bChongZhi = false;
  WIRE(shType, bChongZhi)
};

struct MSG_C_S_REQ_BuChongTiLi : Msg<MSG_C_S_REQ_BuChongTiLi, 1642> {};

// VIP.

struct Msg_C_S_Req_ActiveVip : Msg<Msg_C_S_Req_ActiveVip, 1480> {
  enum enumActiveVip { eApplyNextLevel_OP, eActiveTopLevel_OP, eActiveAndApply_OP, eMax_OP };
  // The operation starts at eMax_OP, which is 3, because 0 would already ask for
  // eApplyNextLevel_OP.
  uint16_t shType = eMax_OP, shVipLevel = 0;
  bool bFastGetGift = false;
  // The flag is widened to four bytes on the wire, unlike the other bools in these requests. That
  // gives 14 + 2 + 2 + 4 = 22; without the cast the message would be three bytes short.
  WIRE(shType, shVipLevel, as<int32_t>(bFastGetGift))
};

struct Msg_C_S_REQ_VIPReward : Msg<Msg_C_S_REQ_VIPReward, 1621> {
  uint16_t stVipLevel = 0;
  WIRE(stVipLevel)
};

// Ads and tasks.

struct Msg_C_S_REQ_GameAdsReward : Msg<Msg_C_S_REQ_GameAdsReward, 1618> {};

struct Msg_C_S_Add_Task : Msg<Msg_C_S_Add_Task, 1744> {
  int32_t nTaskID = 0;
  WIRE(nTaskID)
};

struct Msg_C_S_Adv_Log : Msg<Msg_C_S_Adv_Log, 1745> {
  int64_t n64ServerID = 0;
  // Despite its prefix, bNetAdv is a 32-bit number and takes four bytes; making it a bool would
  // shift the fields behind it.
  int32_t nAdvType = 0, bNetAdv = 0;
  Utf8<64> szGame;
  int32_t nErrorData = 0;
  Utf8<64> szRand;
  WIRE(n64ServerID, nAdvType, bNetAdv, szGame, nErrorData, szRand)
};

// Begins like Msg_C_S_Adv_Log up to the error number, then differs: it adds a text of 256 bytes
// and a number, and its szRand has 256 bytes instead of 64.
struct Msg_C_S_Adv_ErrLog : Msg<Msg_C_S_Adv_ErrLog, 1746> {
  int64_t n64ServerID = 0;
  int32_t nAdvType = 0, bNetAdv = 0;
  Utf8<64> szGame;
  int32_t nErrorCode = 0;
  Utf8<256> szError;
  int32_t nRand = 0;
  Utf8<256> szRand;
  WIRE(n64ServerID, nAdvType, bNetAdv, szGame, nErrorCode, szError, nRand, szRand)
};

struct Msg_C_S_Ads_ReqPlay : Msg<Msg_C_S_Ads_ReqPlay, 1747> {
  Utf8<64> szGame;
  int64_t n64ServerID = 0;
  int32_t nPlayCount = 0, n1 = 0, n2 = 0, nAdsRewardType = 0, n4 = 0;
  // The game comes before the server id here, while the two log messages send the server id first.
  WIRE(szGame, n64ServerID, nPlayCount, n1, n2, nAdsRewardType, n4)
};

// Inherits the fields of Msg_C_S_Ads_ReqPlay. The receiver To::Nobody is spelled out because
// template arguments go by position and the base is the fourth.
struct Msg_C_S_Ads_ReqPlay1 : Msg<Msg_C_S_Ads_ReqPlay1, 1748, To::Nobody, Msg_C_S_Ads_ReqPlay> {
  Utf8<32> szType, szData1;
  Utf8<64> szData2;
  // The inherited fields have to be named as well, or they would not travel. They go first, so
  // this message starts with the same layout as its base and the three texts follow.
  WIRE(Base<Msg_C_S_Ads_ReqPlay>{*this}, szType, szData1, szData2)
};

} // namespace orvane
