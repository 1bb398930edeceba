// Server time, payment orders, and the shops of earlier versions.
#pragma once
#include "net/message.h"
#include "net/records/activity.h"
#include "net/records/character_state.h"
#include "net/records/shops.h"

namespace orvane {

// Time.

struct MsgSendRealTime : Msg<MsgSendRealTime, 2168, To::CTaskCountNet> {
  // Takes 30 bytes of the frame however short the text is; header, text and lServerTime make the
  // 52 of its row.
  Utf8<30> strTime;
  int64_t lServerTime = 0;
  WIRE(strTime, lServerTime)
};

struct Msg_S_C_FirstOpenServerTime : Msg<Msg_S_C_FirstOpenServerTime, 2459, To::AmazingNet> {
  int64_t m_nTime_OpenTheServer = 0, m_nTime_ComposeTheServer = 0;
  WIRE(m_nTime_OpenTheServer, m_nTime_ComposeTheServer)
};

struct MsgUpdateTime : Msg<MsgUpdateTime, 2077> {
  // No WIRE line names these fields, and the row counts 14 bytes, the header alone, so they are
  // not part of the frame.
  std::string szYearName;
  int16_t stYear = 0, stMonth = 0, stDay = 0, stHour = 0, stMinute = 0;
};

struct MsgTellCLockNum : Msg<MsgTellCLockNum, 2170> {
  int32_t nLockNum = 0, nLockNumMax = 0;
  bool bIsShow = false;
};

struct MsgSendOnLineTime : Msg<MsgSendOnLineTime, 2628> {
  uint32_t nOnlineTime = 0;
  WIRE(nOnlineTime)
};

// Times of saves and activities.

struct Msg_S_C_Ack_UpdateLastSaveTime : Msg<Msg_S_C_Ack_UpdateLastSaveTime, 2500, To::Handler> {
  // The default lies one past the last usable index, 49, so an unfilled message names no slot.
  // Check the range before indexing with it, since 16 bits can hold far more.
  uint16_t shType = 50; // one of the 50 times that are kept; 50 is none of them
  int64_t nTime = 0;
  WIRE(shType, nTime)
};

struct Msg_S_C_Ack_Tell_ActiveTime_Info : Msg<Msg_S_C_Ack_Tell_ActiveTime_Info, 2526> {
  int32_t iChangeCount = 0;
  // All 32 entries travel even when fewer matter, which is how the frame reaches 658 bytes: 14 + 4
  // + 32 * 20.
  Array<SBaseInfo, 32> items;
  WIRE(iChangeCount, items)
};

struct Msg_S_C_Update_Share_Info : Msg<Msg_S_C_Update_Share_Info, 2527> {
  SShareInfo sShareInfo;
};

// Orders, and the report of steps.

struct Msg_C_S_Palor_Steps : Msg<Msg_C_S_Palor_Steps, 1625> {
  Utf8<64> szSteps;
  WIRE(szSteps)
};

struct Msg_C_S_PalorOrder : Msg<Msg_C_S_PalorOrder, 1626> {
  // The capacity is part of the frame, 14 + 512 = 526, so changing it means changing the row and
  // the other end as well.
  Utf8<512> m_szItemCard;
  WIRE(m_szItemCard)
};

struct Msg_S_C_Palor_Order : Msg<Msg_S_C_Palor_Order, 2692> {
  bool bResult = false;
  WIRE(bResult)
};

// The fields are packed without padding: 8 + 1 + 8 + 4 + 4 + 1 = 26, and the header makes 40. The
// alignment that the struct has in memory plays no part.
struct Msg_P_C_Order : Msg<Msg_P_C_Order, 2639, To::Handler> {
  int64_t m_n64OrderID = 0;
  bool m_bSuee = false; // paid
  int64_t m_n64RealPoint = 0;
  int32_t m_nItemID = 0, m_nItemCount = 0; // the item is a row of the recharge table
  bool m_bBuy = false;                     // a purchase that was restored
  WIRE(m_n64OrderID, m_bSuee, m_n64RealPoint, m_nItemID, m_nItemCount, m_bBuy)
};

// The first shop.

struct MsgGetShop : Msg<MsgGetShop, 2008> {};

struct MsgAckGetShop : Msg<MsgAckGetShop, 2009> {
  // One length for all five arrays, so an index that is valid in one of them is valid in the
  // others.
  enum enumAckGetShop { eMaxItem = 32 };
  uint8_t byType = 0;
  Array<int16_t, eMaxItem> nIds, nCounts;
  Array<uint32_t, eMaxItem> dwSellPrices, dwBuyPrices;
  Array<int16_t, eMaxItem> nBuyCounts;
  int16_t nCount = 0;
  bool bCheckDisClost = true;
};

struct MsgAckBuyOrSellGoods : Msg<MsgAckBuyOrSellGoods, 2010> {
  // The codes run from 0 to 5 in this order, and ustResult holds them as a plain number. A new
  // code belongs at the end, as one put in between would renumber those behind it.
  enum enumBuyOrSellGoods {
    error_sucess,
    error_shop_no_this_item,
    error_you_no_this_item,
    error_game_no_this_item,
    error_no_stock_item,
    error_money_not_enough
  };
  uint16_t ustItemId = 0, ustPackIndex = 0, ustCount = 0;
  bool bIsBuy = false;
  // Starts at 0, which equals error_sucess, so a reply that nobody filled reads as a success.
  uint16_t ustResult = 0;
  bool bCanUse = true;
  int64_t n64UseTime = -1;
  // dwCurMoneyBind starts at the largest 32-bit value, which keeps an unset amount apart from a
  // real 0.
  uint32_t dwCurMoney = 0, dwCurMoneyBind = 0xFFFFFFFF;
  int64_t nOnlyID = -1;
  bool bBackBuy = false;
  uint8_t usBackBuyIndex = 32;
  bool bIsSoulBounded = false;
  WIRE(ustItemId, ustPackIndex, ustCount, bIsBuy, ustResult, bCanUse, n64UseTime, dwCurMoney, dwCurMoneyBind, nOnlyID,
       bBackBuy, usBackBuyIndex, bIsSoulBounded)
};

struct MsgRetShopCenterItemCnt : Msg<MsgRetShopCenterItemCnt, 2195> {
  uint16_t ustItemId = 0, ustCount = 0;
  int16_t shShopCenterFlag = -1;
  WIRE(ustItemId, ustCount, shShopCenterFlag)
};

struct MsgTellShopCenterOffSet : Msg<MsgTellShopCenterOffSet, 2204> {
  int16_t stOffSell = 100;
};

// The shop centre

struct Msg_C_S_Req_LoadShopCenterData : Msg<Msg_C_S_Req_LoadShopCenterData, 1482> {
  int16_t shFlagIndex = -1;
};

struct Msg_C_S_Req_UpdateShopCenterData : Msg<Msg_C_S_Req_UpdateShopCenterData, 1483> {};

struct Msg_S_C_Ack_RefreshShopCenter : Msg<Msg_S_C_Ack_RefreshShopCenter, 2644> {
  // Nine entries of 9 bytes, sent in full each time: 81 bytes, and 95 with the header.
  Array<CShopCenterData, 9> items;
  WIRE(items)
};

struct Msg_S_C_Ack_DelectShopCenter : Msg<Msg_S_C_Ack_DelectShopCenter, 2645> {
  int32_t delShopCenterIndex = -1;
  WIRE(delShopCenterIndex)
};

struct Msg_S_C_Ack_RefreshSpecialSkill : Msg<Msg_S_C_Ack_RefreshSpecialSkill, 2647> {
  Array<CSpecialSkillData, 10> items;
  WIRE(items)
};

struct Msg_S_C_Ack_DelectSpecialSkill : Msg<Msg_S_C_Ack_DelectSpecialSkill, 2648> {
  // Starts at 0, while delShopCenterIndex starts at -1, so an unset message here looks the same as
  // one that names index 0.
  int32_t delSpecialSkillIndex = 0;
  WIRE(delSpecialSkillIndex)
};

struct Msg_S_C_Ack_Master : Msg<Msg_S_C_Ack_Master, 2646> {
  int32_t nResultIndex = 0;
  WIRE(nResultIndex)
};

} // namespace orvane
