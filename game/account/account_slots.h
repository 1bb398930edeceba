// What the account's windows ask of the layers above them, and of what a platform supplies. Until its owner, named
// above each group, fills a slot in, it does nothing.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <string>

namespace orvane {

enum class eUserAgreement_String_EnumType : int32_t;

// An account of the platform on which the game was bought, as its login handed it over.
struct TapUseInfo {
  std::string NickName, Account, pswd;
  bool SkipOurFCMCheck = false; // the platform has checked the player's age
};

struct AccountSlots {
  static AccountSlots& Get() { return SingleInstance<AccountSlots>(); }

  // Purchase
  std::function<void()> doAllInitCallBack = [] {}; // services that need the player's consent; they start once a run
  std::function<std::string()> regionCode = [] { return std::string(); }; // of the store's country
  std::function<void(const std::string& info, int32_t payType, const std::string& orderId)> receiveOrder =
      [](const std::string&, int32_t, const std::string&) {};
  std::function<void()> showReview = [] {};        // the store's own question for a review
  std::function<void()> sendAdsAttributes = [] {}; // GetIADAttr
  std::function<void()> startStore = [] {};        // the platform's own modules, with the services above
  std::function<void()> roleCreated = [] {};       // TouTiaoAds: the account has its first character

  // WZ_GameMain_HomeLogic and WZ_VipData: texts that the server sends for them
  std::function<void(const std::string& text)> parseVersionByServerContorl = [](const std::string&) {};
  std::function<void(const std::string& text)> parseAdsStrategyConfig = [](const std::string&) {};
  std::function<void(const std::string& text)> parseVipConfig = [](const std::string&) {};

  // The platform's glue. Its login ends with LoginLogic::OnTapTapLogined.
  TapUseInfo TapInfo;
  std::function<void()> m_TapTapLoginCallback; // empty: the platform has no accounts
  std::function<void()> m_TapTapLoginOutCallback = [] {};
  // Empty: an update is a web page.
  std::function<void(const std::string& text, bool bForce, const std::string& url)> m_OnTapTapUpdateCallBack;
};

} // namespace orvane
