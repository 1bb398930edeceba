// Logging in with an account of the platform that the game was bought on. The first scene carries the component of the
// platform that a build is made for; without one, players have accounts of the game alone.
#pragma once
#include "game/account/account_slots.h"
#include "platform/component.h"

#include <memory>
#include <mutex>
#include <optional>

namespace orvane {

// What the platform answers, maybe on another thread, waits here for the game's own.
class PlatformAnswer {
public:
  void LoggedIn(TapUseInfo account);
  void Failed(std::string why);
  void Quit(); // the player may not play now
  void Take(); // each frame

private:
  std::mutex m_lock;
  std::optional<TapUseInfo> m_account;
  std::string m_failure;
  bool m_quit = false;
};

// A store with accounts of its own. Layout fields: AppID; passwordStart and passwordEnd, which the game's servers
// expect around an account's id before it becomes a password.
class HYKBData : public Component {
protected:
  void OnStarted() override;
  void OnFrame() override { m_answer->Take(); }
  void OnCreated() override { SetSteps(FrameStep); }
  void ReadFields(const TemplateFields& fields) override;

private:
  void StartModules();

  std::string AppID, m_start, m_end;
  std::shared_ptr<PlatformAnswer> m_answer = std::make_shared<PlatformAnswer>();
};

// Accounts that many games share. Layout fields: ClientID, ClientToken, ServerURL.
class TapTapData : public Component {
protected:
  void OnStarted() override;
  void OnFrame() override { m_answer->Take(); }
  void OnCreated() override { SetSteps(FrameStep); }
  void ReadFields(const TemplateFields& fields) override;

private:
  std::string ClientID, ClientToken, ServerURL;
  std::shared_ptr<PlatformAnswer> m_answer = std::make_shared<PlatformAnswer>();
};

void RegisterPlatformLogin(); // both, for layouts

} // namespace orvane
