// Requests of travel, items, shops, welfare and the account.
#pragma once
#include "net/message.h"
#include "net/records/map_elements.h"

namespace orvane {

// Travel and maps.

struct Msg_C_S_Req_Tesk_FlyToMap : Msg<Msg_C_S_Req_Tesk_FlyToMap, 1830> {
  // Msg_S_C_Ack_Tesk_FlyToMap has these two fields in the same order and adds bReset.
  int32_t nMapID = 0;
  bool bNewExploreMap = false;
  WIRE(nMapID, bNewExploreMap)
};

struct Msg_C_S_Req_Tesk_MapLoaded : Msg<Msg_C_S_Req_Tesk_MapLoaded, 1831> {
  int32_t nMapID = 0;
  WIRE(nMapID)
};

struct Msg_C_S_Req_Tesk_SaveMapElement : Msg<Msg_C_S_Req_Tesk_SaveMapElement, 1832> {
  // Sent whole, however few places are filled: at the 36 bytes a point takes, 1800 bytes.
  Array<TESK_SceneItemPoint, 50> vElement;
  // Here the count goes before the map, while Msg_S_C_AckMapElement has the map first. Both are
  // int32_t, so a swap in WIRE would still build and keep the length.
  int32_t nElementMaxCount = 0, nMapID = 0;
  WIRE(vElement, nElementMaxCount, nMapID)

  Msg_C_S_Req_Tesk_SaveMapElement() { // places without a point travel as zeros
    // Runs before a caller can fill a point, so real points overwrite the zeros. Only these two
    // members are cleared; the others keep what TESK_SceneItemPoint gives them.
    for (TESK_SceneItemPoint& point : vElement) point.m_type = point.m_nCnt = 0;
  }
};

struct Msg_C_S_Req_Tesk_DelMapElement : Msg<Msg_C_S_Req_Tesk_DelMapElement, 1833> {
  int64_t lOnlyID = 0;
  int32_t nMapPointID = 0;
  bool bCancel = false;
  // Follows the one-byte flag directly, at byte 13 of the body, without the padding that the
  // struct has in memory.
  int32_t nMapID = 0;
  WIRE(lOnlyID, nMapPointID, bCancel, nMapID)
};

struct Msg_C_S_ReturnMainCity : Msg<Msg_C_S_ReturnMainCity, 1836> {
  // Four separate bytes, and nothing here keeps two of them from being set together, so a sender
  // sets just those it means.
  bool bDie = false, bUseSilver = false, bStuck = false, bAds = false;
  WIRE(bDie, bUseSilver, bStuck, bAds)
};

struct Msg_C_S_Req_Tesk_Collect : Msg<Msg_C_S_Req_Tesk_Collect, 1841> {
  int32_t nElementID = 0;
  int64_t dwOnlyID = 0;
  WIRE(nElementID, dwOnlyID)
};

struct Msg_C_S_Req_Tesk_Zone : Msg<Msg_C_S_Req_Tesk_Zone, 1842> {
  uint16_t ustZoneID = 0;
  WIRE(ustZoneID)
};

struct Msg_C_S_Req_Tesk_UpdateTaskMonsterPos : Msg<Msg_C_S_Req_Tesk_UpdateTaskMonsterPos, 1845> {
  // The record that Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos carries as well, so a change to its
  // layout affects both directions.
  S_MapMonsterInfo sTaskMonster;
  WIRE(sTaskMonster)
};

struct Msg_C_S_Req_Tesk_FightFront : Msg<Msg_C_S_Req_Tesk_FightFront, 1847> {
  int32_t nMapID = 0, nElementID = 0;
  bool bEscape = false;
  WIRE(nMapID, nElementID, bEscape)
};

// The number identifies the message, not its place in the header, so the 3 has to stay although
// its neighbours are in the 1800s.
struct Msg_C_S_CheckMovePos : Msg<Msg_C_S_CheckMovePos, 3> {
  Vector3 vStartPos, vEndPos;
  int64_t lServerTime = 0, lClientTime = 0;
  bool bMove = false;
  int32_t nSpeed = 0;
  WIRE(vStartPos, vEndPos, lServerTime, lClientTime, bMove, nSpeed)
};

struct Msg_C_S_AutoHangup : Msg<Msg_C_S_AutoHangup, 4> {
  bool bStart = false;
  int32_t nTargetLayer = 0;
  // Only the index tells which filter a flag belongs to, so the order of the three is part of the
  // protocol.
  Array<bool, 3> bFilterChecked;
  WIRE(bStart, nTargetLayer, bFilterChecked)
};

// Items and storage.

struct Msg_C_S_Req_Tesk_UseItem : Msg<Msg_C_S_Req_Tesk_UseItem, 1837> {
  int64_t dwOnlyHeroID = 0;
  uint16_t ustItemID = 0, ustCount = 0;
  WIRE(dwOnlyHeroID, ustItemID, ustCount)
};

struct Msg_C_S_Req_Tesk_ThrowAwayItems : Msg<Msg_C_S_Req_Tesk_ThrowAwayItems, 1844> {
  int64_t lnItemOnlyID = 0;
  // Holds up to 65535; 65536 would wrap to 0, so a larger amount has to go out in several
  // requests.
  uint16_t ustItemCount = 0;
  WIRE(lnItemOnlyID, ustItemCount)
};

struct Msg_C_S_Req_Batch_Del_Items : Msg<Msg_C_S_Req_Batch_Del_Items, 1991> {
  // Pairs with ustItemCounts by index: the count at place 3 belongs to the id at place 3. Both
  // arrays travel whole, 400 + 100 bytes, so the places behind the last item reach the other end
  // too.
  Array<int64_t, 50> n64ItemOnlyIDs;
  Array<uint16_t, 50> ustItemCounts;
  WIRE(n64ItemOnlyIDs, ustItemCounts)
};

struct Msg_C_S_Req_Tesk_Storage_Info : Msg<Msg_C_S_Req_Tesk_Storage_Info, 1864> {
  uint8_t byPageIndex = 0;
  WIRE(byPageIndex)
};

struct Msg_C_S_Req_Tesk_Storage_Take : Msg<Msg_C_S_Req_Tesk_Storage_Take, 1865> {
  // emTakeNone is 0 and the default of byTakeType, so a request without a direction asks neither
  // to take out nor to put in.
  enum emStoreTakeType { emTakeNone, emTakeOut, emTakeIn };
  uint8_t byTakeType = 0, byPageIndex = 0;
  int64_t n64ItemOnlyID = 0;
  WIRE(byTakeType, byPageIndex, n64ItemOnlyID)
};

struct Msg_C_S_Req_Tesk_Storage_Unlock : Msg<Msg_C_S_Req_Tesk_Storage_Unlock, 1866> {
  // One byte, so a request can name at most 255 grids.
  uint8_t byGridCount = 0;
  WIRE(byGridCount)
};

// Shops.

struct Msg_C_S_Req_Tesk_ShowNpcShopItem : Msg<Msg_C_S_Req_Tesk_ShowNpcShopItem, 1838> {
  uint16_t ustNpcID = 0;
  WIRE(ustNpcID)
};

struct Msg_C_S_Req_Tesk_BuyNpcShopItem : Msg<Msg_C_S_Req_Tesk_BuyNpcShopItem, 1839> {
  // Four numbers of the same type, so the compiler accepts them in any order. Assign them by name,
  // as a mix-up would only show in what is bought.
  uint16_t ustIndex = 0, ustID = 0, ustItemID = 0, ustCount = 0;
  WIRE(ustIndex, ustID, ustItemID, ustCount)
};

struct Msg_C_S_Req_Tesk_Shops_Buy : Msg<Msg_C_S_Req_Tesk_Shops_Buy, 1848> {
  uint16_t ustIdx = 0, ustBuyGroup = 0;
  WIRE(ustIdx, ustBuyGroup)
};

struct Msg_C_S_Req_Tesk_JumpToShop_Buy : Msg<Msg_C_S_Req_Tesk_JumpToShop_Buy, 1880> {
  // Has the layout of Msg_C_S_Req_Tesk_Shops_Buy, two 16-bit numbers, but the second is a count
  // here and a group there.
  uint16_t ustIdx = 0, ustBuyCount = 0;
  WIRE(ustIdx, ustBuyCount)
};

struct Msg_C_S_Req_Tesk_RandomShop_Reset : Msg<Msg_C_S_Req_Tesk_RandomShop_Reset, 1881> {
  // The resets of the other shops and of the lottery have the same one-byte body; the message
  // number alone tells which is meant.
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_RandomShop_Buy : Msg<Msg_C_S_Req_Tesk_RandomShop_Buy, 1882> {
  uint16_t ustIndex = 0, ustRandomShopId = 0;
  WIRE(ustIndex, ustRandomShopId)
};

struct Msg_C_S_Req_Tesk_WuShiShop_Reset : Msg<Msg_C_S_Req_Tesk_WuShiShop_Reset, 1992> {
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_WuShiShop_Buy : Msg<Msg_C_S_Req_Tesk_WuShiShop_Buy, 1993> {
  // Adds a quantity to the index and id that Msg_C_S_Req_Tesk_RandomShop_Buy sends. It starts at
  // 0, so it has to be set even to buy one.
  uint16_t ustIndex = 0, ustWuShiShopId = 0, ustQuantity = 0;
  WIRE(ustIndex, ustWuShiShopId, ustQuantity)
};

struct Msg_C_S_Req_Tesk_ShengWangShop_Reset : Msg<Msg_C_S_Req_Tesk_ShengWangShop_Reset, 1906> {
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_ShengWangShopBy : Msg<Msg_C_S_Req_Tesk_ShengWangShopBy, 1907> {
  uint16_t ustIndex = 0, ustShengWangShopId = 0, ustQuantity = 0;
  WIRE(ustIndex, ustShengWangShopId, ustQuantity)
};

// Draws.

struct Msg_C_S_Req_Tesk_LotteryQieCuoItem : Msg<Msg_C_S_Req_Tesk_LotteryQieCuoItem, 1840> {
  int32_t nNpcQieCuoId = 0;
  WIRE(nNpcQieCuoId)
};

struct Msg_C_S_Req_Tesk_Lottery_Reset : Msg<Msg_C_S_Req_Tesk_Lottery_Reset, 1868> {
  bool bTimeEnd = false;
  WIRE(bTimeEnd)
};

struct Msg_C_S_Req_Tesk_Lottery_Item : Msg<Msg_C_S_Req_Tesk_Lottery_Item, 1869> {
  uint16_t ustLotteryNum = 0;
  // Both start false, so a plain draw needs only ustLotteryNum.
  bool bRepeat = false, bUseTicket = false;
  WIRE(ustLotteryNum, bRepeat, bUseTicket)
};

struct Msg_C_S_Req_Tesk_XunBao_Push : Msg<Msg_C_S_Req_Tesk_XunBao_Push, 1850> {
  uint8_t byGridIdx = 0;
  WIRE(byGridIdx)
};

// Here and in the next struct no field is sent; the message number says what is asked.
struct Msg_C_S_Req_Tesk_XunBao_Refresh : Msg<Msg_C_S_Req_Tesk_XunBao_Refresh, 1851> {};
struct Msg_C_S_Req_Tesk_XunBao_Get : Msg<Msg_C_S_Req_Tesk_XunBao_Get, 1853> {};

struct Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get : Msg<Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get, 1852> {
  uint8_t byBaoXiangIdx = 0;
  WIRE(byBaoXiangIdx)
};

// Welfare.

struct Msg_C_S_Req_Tesk_Shops_MonthlyCard_Day_Receive : Msg<Msg_C_S_Req_Tesk_Shops_MonthlyCard_Day_Receive, 1849> {
  // byMCard carries one of these as a single byte. Its default 0 is the None value, so a sender
  // has to set 1 or 2 to name a card.
  enum emVq_MonthlyCardType { emVq_MonthlyCard_None, emVq_MonthlyCard_1, emVq_MonthlyCard_2 };
  uint8_t byMCard = 0;
  WIRE(byMCard)
};

struct Msg_C_S_Req_YueKa_Reward : Msg<Msg_C_S_Req_YueKa_Reward, 2> {};

struct Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim : Msg<Msg_C_S_Req_Tesk_ChengZhang_JiJin_Claim, 1854> {
  uint16_t ustCZID = 0;
  WIRE(ustCZID)
};

// This one and the next three have no body, so a sender can't pass along a day or a task.
struct Msg_C_S_Req_Tesk_Monthly_Calendar_Get : Msg<Msg_C_S_Req_Tesk_Monthly_Calendar_Get, 1855> {};
struct Msg_C_S_Req_Tesk_Monthly_Calendar_Sign : Msg<Msg_C_S_Req_Tesk_Monthly_Calendar_Sign, 1856> {};
struct Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign : Msg<Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign, 1857> {};
struct Msg_C_S_Req_Tesk_Daily_Tasks_Get : Msg<Msg_C_S_Req_Tesk_Daily_Tasks_Get, 1858> {};

struct Msg_C_S_Req_Tesk_Daily_Tasks_Claim : Msg<Msg_C_S_Req_Tesk_Daily_Tasks_Claim, 1859> {
  uint16_t ustDTID = 0;
  WIRE(ustDTID)
};

struct Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang : Msg<Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang, 1860> {
  // Two bytes here, while Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get sends its index as one, so the two
  // bodies are not interchangeable.
  uint16_t ustBaoXiangIdx = 0;
  WIRE(ustBaoXiangIdx)
};

struct Msg_C_S_Req_Tesk_FirstCharge_ClaimGift : Msg<Msg_C_S_Req_Tesk_FirstCharge_ClaimGift, 1861> {};

struct Msg_C_S_Req_Tesk_Rebates : Msg<Msg_C_S_Req_Tesk_Rebates, 1870> {
  uint16_t ustIndex = 0;
  WIRE(ustIndex)
};

struct Msg_C_S_Req_Tesk_Discount : Msg<Msg_C_S_Req_Tesk_Discount, 1871> {
  // The same body as Msg_C_S_Req_Tesk_Rebates; 1870 and 1871 keep the two apart.
  uint16_t ustIndex = 0;
  WIRE(ustIndex)
};

struct Msg_C_S_DyCreateGift : Msg<Msg_C_S_DyCreateGift, 5> {
  bool bShortcut = false;
  WIRE(bShortcut)
};

struct Msg_C_S_DyGetReward : Msg<Msg_C_S_DyGetReward, 6> {
  bool bShortcut = false;
  WIRE(bShortcut)
};

// Guide and battle.

struct Msg_C_S_Req_Tesk_Event_Monitor_Guide : Msg<Msg_C_S_Req_Tesk_Event_Monitor_Guide, 1883> {
  // Signed 16-bit numbers, so nothing above 32767 fits: 40000 would arrive as -25536.
  int16_t stSysVar = 0, stSysVal = 0;
  WIRE(stSysVar, stSysVal)
};

struct Msg_C_S_Req_Tesk_FightResult : Msg<Msg_C_S_Req_Tesk_FightResult, 1884> {
  int64_t n64Key = 0;
  WIRE(n64Key)
};

// Account and identity.

struct Msg_C_S_Req_IDCard_Check : Msg<Msg_C_S_Req_IDCard_Check, 1902> {
  // The capacities count bytes, not characters. A Chinese character mostly takes 3 in UTF-8, so
  // ten of them already use 30 of the 32.
  Utf8<32> szRealName, szIDCard;
  Utf8<33> szAccount;
  WIRE(szRealName, szIDCard, szAccount)
};

struct Msg_C_S_Req_Delete_Account : Msg<Msg_C_S_Req_Delete_Account, 1903> {
  Utf8<64> szConfirmDelKey;
  WIRE(szConfirmDelKey)
};

struct Msg_C_S_GameInfo_Req : Msg<Msg_C_S_GameInfo_Req, 1900> {
  Utf8<1024> m_szInfo;
  WIRE(m_szInfo)
};

struct Msg_C_S_GameInfo_Write : Msg<Msg_C_S_GameInfo_Write, 1901> {
  Utf8<1024> m_szInfo;
  // Begins behind the full 1024 bytes of m_szInfo, however short that text is.
  Utf8<64> m_szPassword;
  WIRE(m_szInfo, m_szPassword)
};

struct Msg_C_P_PTotal : Msg<Msg_C_P_PTotal, 1885> {
  Utf8<1024> szData;
  WIRE(szData)
};

struct Msg_C_S_ReqModifyConfig : Msg<Msg_C_S_ReqModifyConfig, 1894> {
  bool AutoLoadAds = false;
  // Nothing here checks the pairs, so whoever fills them has to keep each Min at or below its Max.
  int32_t CoolingTimeMin = 0, CoolingTimeMax = 0, MainRedPointTimeMin = 0, MainRedPointTimeMax = 0;
  int32_t MainRedPointCntTarget = 0, MainRedPointCntCompare = 0, RedPointPayLevelCompare = 0;
  int32_t ExploreMapRedpointCDTime = 0;
  Utf8<64> strKey;
  // From here on most defaults are not 0, and the frame has no mark for an unset field. A sender
  // that leaves these alone still sends 2, 2, 2, 2, 20, 0 and 10.
  int32_t Server_MainRedPoint_ReqECPMTimeInterval = 2, Server_MainRedPoint_ECPMCompare = 2;
  int32_t Server_MainRedPoint_SendStartIndex = 2, Server_MainRedPoint_SendInterval = 2;
  int32_t Server_MainRedPoint_SendPercent = 20, MainRedPointLoginDaysRequire = 0, ReqLoadAds_CDTime = 10;
  // Fifteen of the seventeen fields are int32_t. Two swapped names would still build and keep the
  // length of 14 + 1 + 15 * 4 + 64 = 139 bytes, yet mix up the values.
  WIRE(AutoLoadAds, CoolingTimeMin, CoolingTimeMax, MainRedPointTimeMin, MainRedPointTimeMax, MainRedPointCntTarget,
       MainRedPointCntCompare, RedPointPayLevelCompare, ExploreMapRedpointCDTime, strKey,
       Server_MainRedPoint_ReqECPMTimeInterval, Server_MainRedPoint_ECPMCompare, Server_MainRedPoint_SendStartIndex,
       Server_MainRedPoint_SendInterval, Server_MainRedPoint_SendPercent, MainRedPointLoginDaysRequire,
       ReqLoadAds_CDTime)
};

// Orders and platforms.

struct MsgReqAliOrder : Msg<MsgReqAliOrder, 1862> {
  Utf8<1024> m_szOrderInfo;
  // Comes behind the 1024 bytes of the order text, so another capacity there would move it.
  Utf8<33> m_szPlatform;
  WIRE(m_szOrderInfo, m_szPlatform)
};

struct MsgSendIDFAEx : Msg<MsgSendIDFAEx, 1863> {
  Utf8<33> szUserName;
  Utf8<64> szIDFA, szGameName;
  int32_t nVersion = 0;
  WIRE(szUserName, szIDFA, szGameName, nVersion)
};

struct Msg_C_S_Send_AdsDataInfo : Msg<Msg_C_S_Send_AdsDataInfo, 1990> {
  Utf8<64> szGameName;
  // Sent at full capacity, so even a short report makes a frame of 14 + 64 + 2048 = 2126 bytes.
  Utf8<2048> szInfo;
  WIRE(szGameName, szInfo)
};

struct Msg_C_S_SendTTData : Msg<Msg_C_S_SendTTData, 981> {
  Utf8<1024> szTTData;
  int32_t nLoginType = 0;
  WIRE(szTTData, nLoginType)
};

struct Msg_C_S_Req_TapCert : Msg<Msg_C_S_Req_TapCert, 983> {
  Utf8<128> szData;
  WIRE(szData)
};

struct Msg_C_S_HWP_ResultData : Msg<Msg_C_S_HWP_ResultData, 982> {
  Utf8<2048> m_szData;
  Utf8<1024> m_szSign;
  Utf8<64> m_szHWOrderID;
  Utf8<33> m_szAccountName;
  bool m_bBy = false;
  // These are sent even when they stay 0: 32 bytes at the end of a frame of 3216. Dropping them
  // from WIRE would shorten it to 3184.
  int64_t m_nTmp1 = 0, m_nTmp2 = 0, m_nTmp3 = 0, m_nTmp4 = 0;
  WIRE(m_szData, m_szSign, m_szHWOrderID, m_szAccountName, m_bBy, m_nTmp1, m_nTmp2, m_nTmp3, m_nTmp4)
};

struct Msg_C_P_HWOrderEnd : Msg<Msg_C_P_HWOrderEnd, 984> {
  Utf8<64> m_szHWOrderID;
  WIRE(m_szHWOrderID)
};

struct Msg_C_P_HWP_Restore : Msg<Msg_C_P_HWP_Restore, 985> {
  Utf8<128> m_szToken;
  Utf8<64> m_szProductId;
  Utf8<32> m_szCurrency;
  Utf8<64> m_szHWOrderID;
  // Holds whole numbers only, so a price of 6.50 has to be scaled first or loses its fraction.
  int32_t m_nPrice = 0;
  // Has 64 bytes here but 33 in Msg_C_S_HWP_ResultData, so a name that fits here may not fit
  // there.
  Utf8<64> m_szAccountName;
  Utf8<1024> m_szSign;
  WIRE(m_szToken, m_szProductId, m_szCurrency, m_szHWOrderID, m_nPrice, m_szAccountName, m_szSign)
};

struct Msg_C_S_SendMergeASData : Msg<Msg_C_S_SendMergeASData, 986> {
  // Three texts of 64 bytes each, so the body takes 192 bytes whatever they hold.
  Utf8<64> szPackName, szIDFV, szAID;
  WIRE(szPackName, szIDFV, szAID)
};

} // namespace orvane
