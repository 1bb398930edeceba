// Rewarded ads, and an exchange and random events that the client only reads.
#pragma once
#include "net/message.h"

namespace orvane {

enum eFuncAdsType { // what the reward of an ad is for
  FAT_Normal,
  FAT_AdsReturnCity,
  FAT_AdsReLiveAndReCity,
  FAT_AdsBuff,
  FAT_AdsTask,
  FAT_AdsBabel_ExitItem,
  FAT_AdsBabel_Retain,
  FAT_max
};

// Exchange and random events.

struct Msg_S_C_ExchangeConsume : Msg<Msg_S_C_ExchangeConsume, 2700> {
  uint32_t dwExchangeVar = 0;
  WIRE(dwExchangeVar)
};

struct Msg_S_C_ExchangeGetItem : Msg<Msg_S_C_ExchangeGetItem, 2701> {};
struct Msg_S_C_ExchangeRefresh : Msg<Msg_S_C_ExchangeRefresh, 2702> {};

struct Msg_S_C_RandEvent : Msg<Msg_S_C_RandEvent, 2698> {
  int32_t m_nRandEventID = 0, m_nGetRandItem = 0, m_nGetRandCount = 0;
  WIRE(m_nRandEventID, m_nGetRandItem, m_nGetRandCount)
};

struct Msg_S_C_ACK_RandEventResult : Msg<Msg_S_C_ACK_RandEventResult, 2699> {
  int32_t nResult = 0;
  WIRE(nResult)
};

struct Msg_S_C_WeiWangShop : Msg<Msg_S_C_WeiWangShop, 2703> {
  int32_t nResult = 0;
  WIRE(nResult)
};

struct Msg_S_C_TianXiaBangRanking : Msg<Msg_S_C_TianXiaBangRanking, 2704> {};

struct Msg_S_C_TianXiaBangChallenge : Msg<Msg_S_C_TianXiaBangChallenge, 2705> {
  int32_t nResult = 0;
  WIRE(nResult)
};

struct Msg_S_C_ACK_WuGongFenJie : Msg<Msg_S_C_ACK_WuGongFenJie, 2706> {};

// Set-up and play.

struct Msg_S_C_Adv_Init : Msg<Msg_S_C_Adv_Init, 2805, To::Handler> {
  int32_t nAdvType = 0, bNetAdv = 0, nErrorData = 0;
  Utf8<64> szRand;
  WIRE(nAdvType, bNetAdv, nErrorData, szRand)
};

struct Msg_S_C_Adv_Reward : Msg<Msg_S_C_Adv_Reward, 2806> {
  int64_t n64ServerID = 0;
  int32_t nAdvType = 0, bNetAdv = 0, nErrorData = 0;
  Utf8<64> szRand;
  int32_t bResult = 0; // stays here
  WIRE(n64ServerID, nAdvType, bNetAdv, nErrorData, szRand)
};

struct Msg_S_C_Ads_Parameter : Msg<Msg_S_C_Ads_Parameter, 2710> {
  Utf8<256> szData;
  int32_t nRand1 = 0, nRand2 = 0;
  Utf8<256> szDataEx;
  WIRE(szData, nRand1, nRand2, szDataEx)
};

struct Msg_S_C_Ads_ParameterEx : Msg<Msg_S_C_Ads_ParameterEx, 2715, To::Handler, Msg_S_C_Ads_Parameter> {
  Utf8<256> szDataEx1, szDataEx2, szDataEx3;
  WIRE(Base<Msg_S_C_Ads_Parameter>{*this}, szDataEx1, szDataEx2, szDataEx3)
};

struct Msg_S_C_Ads_Play : Msg<Msg_S_C_Ads_Play, 2811, To::Handler> {
  int32_t nAdsType = 0;   // 0: the engine's own network, others: the second one
  int32_t bForceMira = 0; // 1: the engine's own, whatever the strategy says
  int32_t nBuyMoney = 0, bSkipAds = 0;
  int32_t nAdsRewardType = 0; // eFuncAdsType
  int32_t nRandKey = 0;       // goes back when the reward is claimed
  WIRE(nAdsType, bForceMira, nBuyMoney, bSkipAds, nAdsRewardType, nRandKey)
};

struct Msg_S_C_Ads_Play1 : Msg<Msg_S_C_Ads_Play1, 2812, To::Handler, Msg_S_C_Ads_Play> {
  Utf8<32> szType; // code name of the place that shows the ad
  Utf8<32> szData1;
  Utf8<64> szData2;
  WIRE(Base<Msg_S_C_Ads_Play>{*this}, szType, szData1, szData2)
};

// Counters of the player.

struct Msg_S_C_Ack_AdsUserInfo : Msg<Msg_S_C_Ack_AdsUserInfo, 2962, To::Handler> {
  int64_t lLastPlayTime = 0; // of the main ad, on the server's clock; 0: never
  int32_t nRedPointTimeInterval = 0, nMainAverageCntAllDays = 0, nMainTotalAdsCnt = 0;
  int32_t nMainTodayAdsCnt = 0, nTotalAdsCnt = 0, nTodayAdsCnt = 0, nPayLevel = 0, nTotalLoginDays = 0;
  int32_t nExploreMapRedpointCDTime = 0;
  WIRE(lLastPlayTime, nRedPointTimeInterval, nMainAverageCntAllDays, nMainTotalAdsCnt, nMainTodayAdsCnt, nTotalAdsCnt,
       nTodayAdsCnt, nPayLevel, nTotalLoginDays, nExploreMapRedpointCDTime)
};

struct Msg_S_C_Ack_OnAdsPlayEnd : Msg<Msg_S_C_Ack_OnAdsPlayEnd, 2963, To::Handler> {
  Utf8<64> szAdsType; // "Main", "AdsBabel_Exit" or "AdsBabel_Retain"
  int64_t lNowTime = 0;
  int32_t nMainTodayAdsCnt = 0, nBuffTodayAdsCnt = 0, nRedPointTimeInterval = 0;
  WIRE(szAdsType, lNowTime, nMainTodayAdsCnt, nBuffTodayAdsCnt, nRedPointTimeInterval)
};

struct Msg_S_C_Ack_OnServerShowRedPoint : Msg<Msg_S_C_Ack_OnServerShowRedPoint, 2964, To::Handler> {
  bool bShow = false; // the point is shown in any case
  WIRE(bShow)
};

} // namespace orvane
