// Films that the player can watch for a reward. The server says when one may be played and what it brings; here is
// decided which network shows it, and when the button offers it. The films themselves are shown by the platform's ad
// player: it fills in AdPlayer and tells how each film ended. Without one, none is shown.
#pragma once
#include "game/data/date_time.h"
#include "net/messages/ads.h"
#include "platform/single_instance.h"

#include <functional>
#include <limits>
#include <string>

namespace orvane {

enum ADSType { ADSType_Mira, ADSType_ByteDance, ADSType_UNKNOWN }; // the networks
enum eAdsShowType { eAdsShowType_LoadNow, eAdsShowType_PlayNow };

struct AdPlayer {
  static AdPlayer& Get() { return SingleInstance<AdPlayer>(); }

  // Each answers whether a film has begun.
  std::function<bool()> showAds = [] { return false; };
  std::function<bool(const std::string& codeName, eAdsShowType)> showByteDanceAds = [](const std::string&,
                                                                                       eAdsShowType) { return false; };
  std::function<void(const std::string& data, const std::string& extra, const std::string& config)> configure =
      [](const std::string&, const std::string&, const std::string&) {};
};

class RewardedAds {
public:
  static RewardedAds& GetInstance() { return SingleInstance<RewardedAds>(); }

  // What the server sets, as texts.
  void ParseVersionByServerContorl(const std::string& strData); // "1|0|50|5*60|1*30"
  void ParseAdsStrategyConfig(const std::string& strData);      // "1*10*30*…"

  // What the home tab shows.
  bool IsUnlocked() const { return m_strategy.Enable; }
  bool ShowAdsAlert() const { return m_strategy.ShowMainRedTipsPoint; }
  int32_t RewardsLeft() const; // today

  void ReqAdsPlay(int32_t purpose); // eFuncAdsType
  void OnAckAdsPlay(const Msg_S_C_Ads_Play& msg, const std::string& codeName);
  void OnAdsUserInfo(const Msg_S_C_Ack_AdsUserInfo& msg);
  void OnAdsPlayEnd(const Msg_S_C_Ack_OnAdsPlayEnd& msg);
  void OnServerShowRedPoint() { m_strategy.ServerShowMainRedTipsPoint = true; }
  void CheckAdsTaskCount(); // the server's counters have come
  int32_t m_bNetAdv = 0;

  // What the ad player tells, all on the main thread.
  void OnPlayEnd(bool bSucceed, ADSType adsType);
  void CallBackView(bool bSucceed, int32_t type); // the film was seen: the reward is asked for
  void CallBackViewEx(int32_t nType);             // it was not seen to its end
  void SendAdsError(int32_t type, int32_t nErrorCode, const std::string& strErr);
  void UpdateAdsStateByStrategy(); // now and then

  ADSType GetAdsPlayType(ADSType origAdsType, bool bForceMira);

private:
  void Reset(bool played);
  bool MayShowRedPoint() const;

  int32_t m_purpose = FAT_max; // of the film that was asked for last
  int32_t m_randKey = 0;       // of the server, for its reward
  struct {
    bool UseAdsStragies = true, AutoFailChanger = false;
    int32_t TotalRewardCount = 50, TotalByteDanceAdsCounts = 49, CurByteDancePlayedCount = 0;
    float TimeInterval = 60; // seconds after a film in which the networks take turns
    int32_t ChangeTypeCountLimit = 5, ContinuePlayedCount = 0;
    ADSType LastPlayedAdsType = ADSType_UNKNOWN;
    float LastPlayedAdsTime = 0;
  } m_info;

  struct {
    int32_t AutoLoadAds = 1, CoolingTimeMin = 10, CoolingTimeMax = 30, MainRedPointTimeMin = 10,
            MainRedPointTimeMax = 30, MainRedPointCntCompare = 3, MainAverageCntCompare = 5,
            RedPointPayLevelCompare = 5, ExploreMapRedpointCDTime = 2, MainRedPointLoginDaysRequire = 5;
  } m_config;

  struct {
    DateTime MainLastPlayTime;
    int32_t MainRedPointTimeInterval = 1; // minutes
    int32_t MainAverageCntAllDays = 0, MainTodayAdsCnt = 0, PayLevel = 0, TotalLoginDays = 0;
  } m_player;

  struct {
    bool Enable = false; // the button offers a film; not before the ad player is there
    bool ShowMainRedTipsPoint = false, ServerShowMainRedTipsPoint = false;
    float LastPlayAdsTime = std::numeric_limits<float>::max();
    int32_t CoolingTime = 0; // seconds after that
  } m_strategy;
};

} // namespace orvane
