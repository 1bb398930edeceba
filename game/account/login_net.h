// What the client and the login server say to each other: requests, replies, and the server's settings for features.
#pragma once
#include "net/message.h"

#include <string>

namespace orvane {

struct MsgAckLogin;
struct Msg_S_C_Control_ModelEX;
struct Msg_S_C_Update;

class LoginNet {
public:
  static void InstallReceivers(); // once at the start

  // The request to log in. The server's answer moves the game on.
  static void ReqLoginNew(const std::string& name, const std::string& password);
  static void ReqServerInfo(); // which edition is this, and what is there to know before a login
  static void Send_MsgSendIDFA(const std::string& name);
  // For developers: logs in with the current account.
  static void ReqLogin_Plat(const std::string& code, const std::string& codeEx, bool reLogin);
  static void ReqTapCert(const std::string& text);

  static bool ProcessMsg(MsgBase& msg);

private:
  static void OnMsgAckLogin(const MsgAckLogin& msg);
  static void OnMsgAckUpDate(const Msg_S_C_Update& msg);
  static void OnMsgAckControl_ModelEx(int32_t index, const std::string& text);
};

} // namespace orvane
