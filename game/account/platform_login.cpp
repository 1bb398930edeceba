// The two kinds of platform accounts, each on its way to the ordinary login.
#include "game/account/platform_login.h"

#include "engine/core/debug_custom.h"
#include "engine/core/hash_helper.h"
#include "game/account/login_logic.h"
#include "platform/device.h"
#include "platform/object_template.h"
#include "platform/services.h"

#include <utility>

namespace orvane {

void PlatformAnswer::LoggedIn(TapUseInfo account) {
  const std::lock_guard lock(m_lock);
  m_account = std::move(account);
}

void PlatformAnswer::Failed(std::string why) {
  const std::lock_guard lock(m_lock);
  m_failure = std::move(why);
}

void PlatformAnswer::Quit() {
  const std::lock_guard lock(m_lock);
  m_quit = true;
}

void PlatformAnswer::Take() {
  std::unique_lock lock(m_lock);
  const auto account = std::exchange(m_account, std::nullopt);
  const std::string failure = std::exchange(m_failure, {});
  const bool quit = m_quit;
  lock.unlock();
  if (!failure.empty()) DebugCustom::LogError("The platform's login failed: " + failure);
  if (quit) Device::GetInstance().RequestQuit();
  LoginLogic* login = LoginLogic::GetInstance();
  if (!account || !login) return;
  AccountSlots::Get().TapInfo = *account;
  login->OnTapTapLogined();
}

// --- The store ---

void HYKBData::ReadFields(const TemplateFields& fields) {
  fields.Get("AppID", AppID);
  fields.Get("passwordStart", m_start);
  fields.Get("passwordEnd", m_end);
}

void HYKBData::OnStarted() {
  if (AppID.empty()) DebugCustom::LogError("AppID为空！！！！");
  AccountSlots& slots = AccountSlots::Get();
  slots.m_TapTapLoginCallback = [] { PhoneServices::GetInstance().m_store->Login(); };
  slots.m_TapTapLoginOutCallback = [] { PhoneServices::GetInstance().m_store->Logout(); };
  slots.m_OnTapTapUpdateCallBack = [](const std::string&, bool, const std::string&) {}; // the store updates the game
  slots.startStore = [self = Ref<HYKBData>(this)] {
    if (self) self->StartModules();
  };
  const auto loggedIn = [answer = m_answer, start = m_start, end = m_end](const StorePlatform::User& user) {
    answer->LoggedIn({user.nick, user.userId, HashHelper::GetMD5_16(start + user.userId + end), true});
  };
  const auto failed = [answer = m_answer](int32_t code, const std::string& why) {
    answer->Failed(std::to_string(code) + " " + why);
  };
  PhoneServices::GetInstance().m_store->SetUserListener({loggedIn, [](const StorePlatform::User&) {}, failed});
}

void HYKBData::StartModules() {
  const auto tell = [answer = m_answer](int32_t code, const std::string& why) {
    if (code) answer->Failed(std::to_string(code) + " " + why);
  };
  StorePlatform& store = *PhoneServices::GetInstance().m_store;
  store.Start(StorePlatform::LoginModule, AppID, tell);
  store.Start(StorePlatform::AuxiliaryModule, AppID, tell);
}

// --- Shared accounts ---

void TapTapData::ReadFields(const TemplateFields& fields) {
  fields.Get("ClientID", ClientID);
  fields.Get("ClientToken", ClientToken);
  fields.Get("ServerURL", ServerURL);
}

static void FetchProfile(const std::shared_ptr<PlatformAnswer>& answer, const AccountPlatform::User& user) {
  PhoneServices::GetInstance().m_accounts->FetchProfile(
      [=](std::optional<AccountPlatform::Profile> profile, int32_t code, const std::string& why) {
        if (!profile) return answer->Failed(std::to_string(code) + " " + why);
        answer->LoggedIn({user.nickname.value_or(""), profile->openId, user.objectId});
      });
}

// The session of an earlier run makes it silent; otherwise the platform asks the player.
static void Login(const std::shared_ptr<PlatformAnswer>& answer, AccountPlatform::Way way) {
  constexpr int32_t kCancelled = 80002;
  PhoneServices::GetInstance().m_accounts->Login(
      way, [=](std::optional<AccountPlatform::User> user, int32_t code, const std::string& why) {
        if (user) return FetchProfile(answer, *user);
        if (way == AccountPlatform::RememberedSession && code == 0) return Login(answer, AccountPlatform::OwnScreen);
        answer->Failed(code == kCancelled ? "登录取消" : std::to_string(code) + " " + why);
      });
}

void TapTapData::OnStarted() {
  AccountSlots::Get().m_TapTapLoginCallback = [answer = m_answer] {
    Login(answer, AccountPlatform::RememberedSession);
  };
  AccountSlots::Get().m_TapTapLoginOutCallback = [] { PhoneServices::GetInstance().m_accounts->Logout(); };
  PhoneServices::GetInstance().m_accounts->Start({ClientID, ClientToken, ServerURL});
}

void RegisterPlatformLogin() {
  RegisterComponent<HYKBData>("HYKBData");
  RegisterComponent<TapTapData>("TapTapData");
}

} // namespace orvane
