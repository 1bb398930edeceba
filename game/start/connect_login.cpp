// The slots that the login fills, and the files that it reads.
#include "game/start/connect_login.h"

#include "game/account/game_connection.h"
#include "game/account/login_logic.h"
#include "game/core/config.h"
#include "game/core/system_config.h"
#include "game/data/game_xml_mgr.h"
#include "game/slots/login_slots.h"
#include "game/tables/all_table_defines.h"

namespace orvane {

void ConnectLogin() {
  AllIniDefines::s_createLoginConfig = Config::CreateIni;
  GameXMLMgr::s_loadServerList = [](std::string_view text) { ServerListXML::Instance().LoadXML(text); };
  GameXMLMgr::s_loadSystemConfig = [](std::string_view text) { SystemConfig::GetInstrance().LoadXML(text); };

  MsgMgr::GetInstance().SetOwner(&GameConnection::GetInstance());

  LoginSlots::Get().connectGateAgain = [] { GameConnection::GetInstance().ConnectGate(); };
  LoginSlots::Get().requestServerInfo = LoginLogic::SMsg_C_S_Req_ServerInfo;
  LoginSlots::Get().showAlone = [] {
    if (auto* login = LoginLogic::GetInstance()) login->SetVisible(true);
  };
  LoginSlots::Get().loginAgain = [] {
    if (auto* login = LoginLogic::GetInstance()) login->OnReLogin();
  };
}

} // namespace orvane
