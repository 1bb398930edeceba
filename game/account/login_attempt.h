// An attempt to log in, from the connection to the server's answer.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <string>

namespace orvane {

class LoginAttempt {
public:
  static LoginAttempt& GetInstance() { return SingleInstance<LoginAttempt>(); }
  LoginAttempt();

  // Connects to the chosen server, if need be, and sends the request. One that is under way goes on, with this account.
  void Start(const std::string& name, const std::string& password);
  void ConnectServerSucc(); // the channel is up: sends the request
  void End() { m_tmStartLogin = 0; }
  enum Outcome { UnderWay, Silent, Unreachable, Unanswered };
  // Each frame. It says once that the server is silent, and goes on; then once that it gives up and closes the channel.
  Outcome Update();

private:
  std::string m_name, m_password;
  int64_t m_dwLoginTime;      // when the client started, in milliseconds
  int64_t m_tmStartLogin = 0; // when the attempt started; 0 while there is none
  bool m_toldSilence = false;
};

} // namespace orvane
