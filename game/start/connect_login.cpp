// The slots that the login fills, and the files that it reads.
#include "game/start/connect_login.h"

#include "game/account/game_connection.h"
#include "game/account/login_logic.h"
#include "game/core/config.h"
#include "game/core/system_config.h"
#include "game/data/game_xml_mgr.h"
#include "game/tables/all_table_defines.h"
#include "game/ui/slots.h"

namespace orvane {

void ConnectLogin() {
  AllIniDefines::s_createLoginConfig = Config::CreateIni;
  GameXMLMgr::s_loadServerList = [](std::string_view text) { ServerListXML::Instance().LoadXML(text); };
  GameXMLMgr::s_loadSystemConfig = [](std::string_view text) { SystemConfig::GetInstrance().LoadXML(text); };

  MsgMgr::GetInstance().SetOwner(&GameConnection::GetInstance());

  GameSlots& slots = Slots();
  slots.connectGateAgain = [] { GameConnection::GetInstance().ConnectGate(); };
  slots.requestServerInfo = LoginLogic::SMsg_C_S_Req_ServerInfo;
  slots.onReLogin = [] {
    if (auto* login = LoginLogic::GetInstance()) login->OnReLogin();
  };
}

} // namespace orvane
