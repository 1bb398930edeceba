// Moves the game channel.
#include "game/account/game_connection.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/account/login_logic.h"
#include "game/core/game_main.h"
#include "game/core/global_flags.h"
#include "game/ui/slots.h"
#include "net/network_utility.h"
#include "platform/single_instance.h"

namespace orvane {

GameConnection& GameConnection::GetInstance() { return SingleInstance<GameConnection>(); }

bool GameConnection::LocalVersion() const { return GlobleConfig::LocalVersion; }
bool GameConnection::HasEnteredWorld() const { return GameMain::GetInstance().GetGameState() > eGameState::eCreate; }
bool GameConnection::HasMainScreen() const { return Slots().gameMainUI() != nullptr; }

// Before the login window has chosen one, that is the newest.
int GameConnection::ChooseServer() {
  LoginLogic* login = LoginLogic::GetInstance();
  const ServerListXML& servers = ServerListXML::Instance();
  const ServerInfo* server = servers.GetServerInfo(login ? login->ServerID() : 0);
  if (!server) {
    server = servers.GetNewServerEx();
    if (server && login) login->SetServerID(server->nServerID);
  }
  if (!server) return -1;
  // One that only moved to another port is still looked for at the old one.
  CCfg& known = CCfg::Instance();
  if (server->nServerID != MsgMgr::GetInstance().LastConnectServerID || server->strServerIP != known.GetDstIP())
    known.SetLoginData(server->strServerIP, server->nServerPort, server->strBackIP, server->nBackPort);
  return server->nServerID;
}

bool GameConnection::ConnectLogin() {
  const CCfg& server = CCfg::Instance();
  CGlobalVariables::g_bConnectSuccFlag = false;
  DebugCustom::Log("Network.ConnectServer Start");
  NetworkUtility::ConnectServer(server.GetDstIP(), server.GetServerPort(), server.GetBackIP(), server.GetBackPort(), 0);
  m_bNeedConnect = true;
  return false;
}

void GameConnection::Update() {
  if (!m_bNeedConnect || !NetworkUtility::IsConnected(0)) return;
  m_bNeedConnect = false;
  CGlobalVariables::g_bConnectSuccFlag = CGlobalVariables::g_bLoginConnect = true;
  MsgMgr::GetInstance().ConnectCall();
}

void GameConnection::ConnectGateServer(int32_t serverID, const std::string& address, int32_t port, bool bReLogin) {
  if (address.empty()) return;
  m_bNeedConnect = false;
  NetworkUtility::ConnectServer(address, port, 0);
  m_gateServerID = serverID;
  m_gateAddress = address;
  m_gatePort = port;
  MsgMgr::GetInstance().SetNeedConnectGate(bReLogin);
}

void GameConnection::ConnectGate() { ConnectGateServer(m_gateServerID, std::string(m_gateAddress), m_gatePort, true); }

void GameConnection::SendLogin(bool bReLogin) {
  if (auto* login = LoginLogic::GetInstance()) login->ConnectServerSucc(bReLogin);
}

void GameConnection::OnConnectionBack() { GameMain::GetInstance().SetConnectServerData(); }

} // namespace orvane
