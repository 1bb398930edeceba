// Which film is shown, when one is offered, and what it brings.
#include "game/features/main_screens/rewarded_ads.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/account/account_slots.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/task_count.h"
#include "game/features/reply_row.h"
#include "game/slots/hero_view.h"
#include "game/slots/task_facts.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "net/unmanaged_helper.h"
#include "platform/clock.h"

#include <algorithm>

namespace orvane {

static float Now() { return Clock::GetInstance().RealTime(); }

static int32_t RewardsToday() {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(Cfg_Data::Instance().m_nAdsTaskID) : 0;
}

// --- The server's settings: a value that cannot be read leaves the old one ---

template <class T> static void Read(std::string_view text, T& value) {
  if (const auto number = ParseNumber<int32_t>(text)) value = static_cast<T>(*number);
}

void RewardedAds::ParseVersionByServerContorl(const std::string& strData) {
  const auto parts = Split(strData, GlobleConfig::SplitSymbol_Part);
  if (parts.size() < 4) return;
  Read(parts[0], m_info.UseAdsStragies);
  Read(parts[1], m_info.AutoFailChanger);
  Read(parts[2], m_info.TotalRewardCount);
  const auto turns = Split(parts[3], '*');
  if (turns.size() != 2) return DebugCustom::LogError("ads cfg err! " + std::string(parts[3]));
  Read(turns[0], m_info.ChangeTypeCountLimit);
  Read(turns[1], m_info.TimeInterval);
  for (size_t i = 4; i < parts.size(); i++) {
    const auto pair = Split(parts[i], '*');
    if (pair.size() == 2 && pair[0] == "1") Read(pair[1], m_info.TotalByteDanceAdsCounts);
  }
  UIUpdate::Instance().NeedUpdateUI();
}

void RewardedAds::ParseAdsStrategyConfig(const std::string& strData) {
  int32_t* const values[] = {&m_config.AutoLoadAds,
                             &m_config.CoolingTimeMin,
                             &m_config.CoolingTimeMax,
                             &m_config.MainRedPointTimeMin,
                             &m_config.MainRedPointTimeMax,
                             &m_config.MainRedPointCntCompare,
                             &m_config.MainAverageCntCompare,
                             &m_config.RedPointPayLevelCompare,
                             &m_config.ExploreMapRedpointCDTime,
                             &m_config.MainRedPointLoginDaysRequire};
  const auto parts = Split(strData, '*');
  if (parts.size() < 9) return;
  for (size_t i = 0; i < std::min(parts.size(), std::size(values)); i++) Read(parts[i], *values[i]);
}

// --- Playing one ---

int32_t RewardedAds::RewardsLeft() const { return std::max(m_info.TotalRewardCount - RewardsToday(), 0); }

void RewardedAds::ReqAdsPlay(int32_t purpose) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return Say("广告数据未初始化完成！");
  m_purpose = purpose;
  SendRequest<Msg_C_S_Ads_ReqPlay1>([&](Msg_C_S_Ads_ReqPlay1& msg) {
    msg.szGame = LogicCommon::Instance().GetBundleID();
    msg.n64ServerID = hero->GetDBid();
    msg.nPlayCount = RewardsToday();
    msg.nAdsRewardType = purpose;
    msg.szType = purpose == FAT_Normal              ? "Main"
                 : purpose == FAT_AdsBabel_ExitItem ? "AdsBabel_ExitItem"
                 : purpose == FAT_AdsBabel_Retain   ? "AdsBabel_Retain"
                                                    : "";
  });
}

void RewardedAds::OnAckAdsPlay(const Msg_S_C_Ads_Play& msg, const std::string& codeName) {
  const bool known = msg.nAdsRewardType >= FAT_Normal && msg.nAdsRewardType < FAT_max;
  m_purpose = known ? msg.nAdsRewardType : FAT_max;
  m_randKey = msg.nRandKey;
  ADSType type = msg.nAdsType == ADSType_Mira ? ADSType_Mira : ADSType_ByteDance;
  if (m_info.UseAdsStragies) type = GetAdsPlayType(type, msg.bForceMira == 1);
  const AdPlayer& player = AdPlayer::Get();
  const auto play = [&](ADSType network) {
    return network == ADSType_Mira ? player.showAds() : player.showByteDanceAds(codeName, eAdsShowType_LoadNow);
  };
  if (!play(type) && m_info.AutoFailChanger) play(type == ADSType_Mira ? ADSType_ByteDance : ADSType_Mira);
}

ADSType RewardedAds::GetAdsPlayType(ADSType origAdsType, bool bForceMira) {
  ADSType type = origAdsType;
  const bool takesTurns = !bForceMira && Now() - m_info.LastPlayedAdsTime < m_info.TimeInterval;
  if (takesTurns && m_info.LastPlayedAdsType != ADSType_UNKNOWN) {
    type = ADSType_ByteDance;
    if (m_info.LastPlayedAdsType == ADSType_ByteDance && ++m_info.ContinuePlayedCount >= m_info.ChangeTypeCountLimit) {
      m_info.ContinuePlayedCount = 0;
      type = ADSType_Mira;
    }
  }
  if (m_info.CurByteDancePlayedCount <= m_info.TotalByteDanceAdsCounts) return type;
  m_info.ContinuePlayedCount = 0;
  return ADSType_Mira;
}

void RewardedAds::CheckAdsTaskCount() {
  m_info.CurByteDancePlayedCount = TaskFacts::Count(Cfg_Data::Instance().GetAdsTaskID(1));
}

// --- What the ad player tells ---

void RewardedAds::OnPlayEnd(bool bSucceed, ADSType adsType) {
  if (bSucceed) {
    Reset(true);
    if (adsType == ADSType_ByteDance) m_info.CurByteDancePlayedCount++;
  }
  m_info.LastPlayedAdsType = adsType;
  m_info.LastPlayedAdsTime = Now();
}

void RewardedAds::CallBackView(bool bSucceed, int32_t type) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!bSucceed || !hero || !CServerTime::Instance().IsInitedTime()) return;
  if (m_purpose == FAT_AdsBabel_ExitItem || m_purpose == FAT_AdsBabel_Retain)
    SendValues<Msg_C_S_Req_Tesk_GameAdsReward_BabelTower>(m_purpose, m_randKey);
  if (m_purpose != FAT_Normal) return;
  SendRequest<Msg_C_S_Adv_Log>([&](Msg_C_S_Adv_Log& msg) {
    msg.n64ServerID = hero->GetDBid();
    msg.nAdvType = type;
    msg.bNetAdv = m_bNetAdv;
    msg.szGame = LogicCommon::Instance().GetBundleID();
  });
  if (RewardsLeft() > 0) SendValues<Msg_C_S_REQ_GameAdsReward>();
}

void RewardedAds::CallBackViewEx(int32_t nType) {
  if (!HeroView::Get() || !CServerTime::Instance().IsInitedTime()) return;
  if (nType == 1) Say(UICommon::GetString(eEnumType_ShowAds1));
  if (nType == 2) Say(UICommon::GetString(eEnumType_ShowAds2));
}

void RewardedAds::SendAdsError(int32_t type, int32_t nErrorCode, const std::string& strErr) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || !CServerTime::Instance().IsInitedTime()) return;
  SendRequest<Msg_C_S_Adv_ErrLog>([&](Msg_C_S_Adv_ErrLog& msg) {
    msg.n64ServerID = hero->GetDBid();
    msg.nAdvType = type;
    msg.bNetAdv = m_bNetAdv;
    msg.szGame = LogicCommon::Instance().GetBundleID();
    msg.nErrorCode = nErrorCode;
    msg.szError = strErr.substr(0, 254);
  });
}

// --- When the button offers one ---

void RewardedAds::Reset(bool played) {
  m_strategy.CoolingTime = UnManagedHelper::rand(m_config.CoolingTimeMin, m_config.CoolingTimeMax);
  m_strategy.LastPlayAdsTime = Now();
  m_strategy.Enable = m_strategy.ShowMainRedTipsPoint = false;
  if (played) m_player.MainLastPlayTime = DateTime::Local();
  UIUpdate::Instance().NowUpdateAlert();
}

bool RewardedAds::MayShowRedPoint() const {
  return m_player.TotalLoginDays >= m_config.MainRedPointLoginDaysRequire &&
         m_player.PayLevel < m_config.RedPointPayLevelCompare;
}

void RewardedAds::UpdateAdsStateByStrategy() {
  const auto before = std::pair(m_strategy.Enable, m_strategy.ShowMainRedTipsPoint);
  m_strategy.Enable = Now() - m_strategy.LastPlayAdsTime > static_cast<float>(m_strategy.CoolingTime);
  if (MayShowRedPoint()) {
    const int64_t seconds = (DateTime::Local() - m_player.MainLastPlayTime).TotalSeconds();
    const bool isDue = m_strategy.Enable && m_player.MainAverageCntAllDays < m_config.MainAverageCntCompare &&
                       m_player.MainTodayAdsCnt < m_config.MainRedPointCntCompare &&
                       seconds > int64_t{m_player.MainRedPointTimeInterval} * 60;
    if (m_strategy.ServerShowMainRedTipsPoint) { // the server may ask for it at any time
      m_strategy.CoolingTime = 0;
      m_strategy.LastPlayAdsTime = std::min(m_strategy.LastPlayAdsTime, Now() - 1);
      m_strategy.Enable = true;
    }
    if (isDue || m_strategy.ServerShowMainRedTipsPoint) m_strategy.ShowMainRedTipsPoint = true;
    m_strategy.ServerShowMainRedTipsPoint = false;
  }
  if (before != std::pair(m_strategy.Enable, m_strategy.ShowMainRedTipsPoint)) UIUpdate::Instance().NowUpdateAlert();
}

// --- What the server knows of earlier films ---

void RewardedAds::OnAdsUserInfo(const Msg_S_C_Ack_AdsUserInfo& msg) {
  m_player.MainLastPlayTime =
      msg.lLastPlayTime ? CServerTime::Instance().secondToDataTime(msg.lLastPlayTime) : DateTime::Local();
  m_player.MainRedPointTimeInterval = msg.nRedPointTimeInterval;
  m_player.MainAverageCntAllDays = msg.nMainAverageCntAllDays;
  m_player.MainTodayAdsCnt = msg.nMainTodayAdsCnt;
  m_player.PayLevel = msg.nPayLevel;
  m_player.TotalLoginDays = msg.nTotalLoginDays;
}

void RewardedAds::OnAdsPlayEnd(const Msg_S_C_Ack_OnAdsPlayEnd& msg) {
  if (msg.szAdsType != "Main") return;
  m_player.MainLastPlayTime = DateTime::Local();
  m_player.MainRedPointTimeInterval = msg.nRedPointTimeInterval;
  m_player.MainTodayAdsCnt = msg.nMainTodayAdsCnt;
}

void InstallAdReplies() {
  const auto ads = []() -> RewardedAds& { return RewardedAds::GetInstance(); };
  OnMessage<Msg_S_C_Adv_Init>([=](const auto& msg) { ads().m_bNetAdv = msg.bNetAdv; });
  OnMessage<Msg_S_C_Ads_ParameterEx>(
      [](const auto& msg) { AdPlayer::Get().configure(msg.szData, msg.szDataEx, msg.szDataEx1); });
  OnMessage<Msg_S_C_Ads_Play>([=](const auto& msg) { ads().OnAckAdsPlay(msg, ""); });
  OnMessage<Msg_S_C_Ads_Play1>([=](const auto& msg) { ads().OnAckAdsPlay(msg, msg.szType); });
  OnMessage<Msg_S_C_Ack_AdsUserInfo>([=](const auto& msg) { ads().OnAdsUserInfo(msg); });
  OnMessage<Msg_S_C_Ack_OnAdsPlayEnd>([=](const auto& msg) { ads().OnAdsPlayEnd(msg); });
  OnMessage<Msg_S_C_Ack_OnServerShowRedPoint>([=](const auto&) { ads().OnServerShowRedPoint(); });
  OnMessage<Msg_S_C_ACK_GameAdsReward>([](const auto&) { UIUpdate::Instance().NeedUpdateUI(); });
  CTaskCount::Instance().m_slots.checkAdsTaskCount = [=] { ads().CheckAdsTaskCount(); };
  AccountSlots::Get().parseVersionByServerContorl = [=](const auto& text) { ads().ParseVersionByServerContorl(text); };
  AccountSlots::Get().parseAdsStrategyConfig = [=](const auto& text) { ads().ParseAdsStrategyConfig(text); };
}

} // namespace orvane
