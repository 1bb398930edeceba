// What the client and the login server say to each other: requests, replies, and the server's settings for features.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

class LoginNet {
public:
  // The request to log in. The server's answer moves the game on.
  static void ReqLoginNew(const std::string& name, const std::string& password);
  static void ReqServerInfo(); // which edition is this, and what is there to know before a login
  static void Send_MsgSendIDFA(const std::string& name);
  // For developers: logs in with the current account.
  static void ReqLogin_Plat(const std::string& code, const std::string& codeEx, bool reLogin);
  static void ReqTapCert(const std::string& text);

  static void OnMsgAckControl_ModelEx(int32_t index, const std::string& text);
};

} // namespace orvane
