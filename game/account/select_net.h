// What the server says between the login and the world: which gate to go to, and which characters the account has.
#pragma once
#include "net/message.h"

#include <string>

namespace orvane {

struct MsgAckChar2;
struct MsgSwitchGate;

class SelectNet {
public:
  static SelectNet& Instance();
  static void InstallReceivers(); // once at the start

  const std::string& StrPlayerMD5() const { return m_strPlayerMD5; } // goes with a new login into the world
  // The account's first character is being made: creation covers the select window until the character enters.
  bool IsFirstLoad = false;
  void HavePlayer_SwitchToEnterGame();

  bool ProcessMsg(MsgBase& msg);

private:
  void MsgSwitchGateInfo(const MsgSwitchGate& msg);
  void MsgRetallocClientInfo();
  void MsgAckCharInfo(const MsgAckChar2& msg);
  void MsgEndAckCharInfo();

  std::string m_strPlayerMD5;
};

} // namespace orvane
