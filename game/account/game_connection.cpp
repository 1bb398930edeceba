// Moves the game channel.
#include "game/account/game_connection.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/account/login_attempt.h"
#include "game/account/login_logic.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "net/network_utility.h"
#include "platform/single_instance.h"

namespace orvane {

GameConnection& GameConnection::GetInstance() { return SingleInstance<GameConnection>(); }

bool GameConnection::LocalVersion() const { return GlobleConfig::LocalVersion; }
bool GameConnection::HasEnteredWorld() const { return GameMain::GetInstance().GetGameState() > eGameState::eCreate; }
bool GameConnection::IsComingBack() const { return GameMain::GetInstance().IsComingBack(); }
bool GameConnection::HasMainScreen() const { return GameData::GetInstance().GetGameMainUI() != nullptr; }

// Before the login window has chosen one, any server may tell what the start waits for: the player's last one first,
// and then the others in turn, for one may be closed.
const ServerInfo* GameConnection::ServerToAsk() {
  const ServerListXML& servers = ServerListXML::Instance();
  if (servers.GetNodeCount() == 0) return nullptr;
  const int32_t last = servers.GetSeverIndexbyName(LoginLogic::GetDictConfigValue("ServerName"));
  return servers.GetNode(((last < 0 ? servers.GetNewServer() : last) + m_asked++) % servers.GetNodeCount());
}

int GameConnection::ChooseServer() {
  const LoginLogic* login = LoginLogic::GetInstance();
  const int32_t chosen = login ? login->ServerID() : 0;
  const ServerInfo* server = chosen > 0 ? ServerListXML::Instance().GetServerInfo(chosen) : ServerToAsk();
  if (!server) return -1;
  // One that only moved to another port is still looked for at the old one.
  CCfg& known = CCfg::Instance();
  if (server->nServerID != MsgMgr::GetInstance().LastConnectServerID || server->strServerIP != known.GetDstIP())
    known.SetLoginData(server->strServerIP, server->nServerPort, server->strBackIP, server->nBackPort);
  return server->nServerID;
}

bool GameConnection::ConnectLogin() {
  const CCfg& server = CCfg::Instance();
  DebugCustom::Log("Network.ConnectServer Start");
  MsgMgr::GetInstance().MoveTo(server.GetDstIP(), server.GetServerPort(), server.GetBackIP(), server.GetBackPort());
  m_bNeedConnect = true;
  return false;
}

void GameConnection::Update() {
  if (!m_bNeedConnect || !NetworkUtility::IsConnected(0)) return;
  m_bNeedConnect = false;
  MsgMgr::GetInstance().ConnectCall();
}

void GameConnection::ConnectGateServer(int32_t serverID, const std::string& address, int32_t port, bool bReLogin) {
  if (address.empty()) return;
  m_bNeedConnect = false;
  MsgMgr::GetInstance().MoveTo(address, port);
  m_gateServerID = serverID;
  m_gateAddress = address;
  m_gatePort = port;
  MsgMgr::GetInstance().SetNeedConnectGate(bReLogin);
}

void GameConnection::ConnectGate() { ConnectGateServer(m_gateServerID, std::string(m_gateAddress), m_gatePort, true); }

void GameConnection::SendLogin() { LoginAttempt::GetInstance().ConnectServerSucc(); }

void GameConnection::OnConnectionBack() { GameMain::GetInstance().SetConnectServerData(); }

} // namespace orvane
