// What the server says between the login and the world: which gate to go to, and which characters the account has.
#pragma once
#include <string>

namespace orvane {

struct MsgAckChar2;
struct MsgReLogin;
struct MsgSwitchGate;

class SelectNet {
public:
  static SelectNet& Instance();

  const std::string& StrPlayerMD5() const { return m_strPlayerMD5; } // goes with a new login into the world
  // The account's first character is being made: creation covers the select window until the character enters.
  bool IsFirstLoad = false;
  void HavePlayer_SwitchToEnterGame();

  void MsgSwitchGateInfo(const MsgSwitchGate& msg);
  void MsgRetallocClientInfo();
  void MsgAckCharInfo(const MsgAckChar2& msg);
  void MsgEndAckCharInfo();
  void MsgReLoginInfo(const MsgReLogin& msg);

private:
  std::string m_strPlayerMD5;
};

} // namespace orvane
