// Where the game channel goes: to the login server that the player chose, or to the gate that the server named.
#pragma once
#include "net/msg_mgr.h"

namespace orvane {

struct ServerInfo;

class GameConnection : public ConnectionOwner {
public:
  static GameConnection& GetInstance(); // it must be given to MsgMgr::SetOwner once

  void Update(); // each frame: sees that the login server is reached

  // The gate is asked for a place once it is reached. An empty address changes nothing.
  void ConnectGateServer(int32_t serverID, const std::string& address, int32_t port, bool bReLogin);

  bool LocalVersion() const override;
  bool HasEnteredWorld() const override;
  bool HasMainScreen() const override;
  bool IsComingBack() const override;
  int ChooseServer() override;
  bool ConnectLogin() override;
  void ConnectGate() override;
  int GateServerID() const override { return m_gateServerID; }
  void SendLogin() override;
  void OnConnectionBack() override;

private:
  const ServerInfo* ServerToAsk();

  int32_t m_asked = 0;         // how many servers were asked before one was chosen
  bool m_bNeedConnect = false; // on the way to the login server
  int32_t m_gateServerID = 0, m_gatePort = 0;
  std::string m_gateAddress;
};

} // namespace orvane
