// A client between its start and the world, and a server that says what the test says.
#pragma once
#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/account/login_register.h"
#include "game/account/select_logic.h"
#include "game/account/select_net.h"
#include "game/core/config.h"
#include "game/tables/ui_texts.h"
#include "tests/support/client_test.h"

namespace orvane {

class AccountTest : public ClientTest {
protected:
  AccountTest() {
    m_socket.m_peer = nullptr;
    RememberServer();
  }

  void Restart() {
    ClientTest::Restart();
    RememberServer();
  }

  void OpenLogin(std::string_view servers = "<s>"
                                            "<server id='1' name='east' ip='east' port='10' Backip='e2' Backport='11' "
                                            "IsNew='0' ShowName='East' defsel='0'/>"
                                            "<server id='2' name='west' ip='west' port='20' Backip='w2' Backport='21' "
                                            "IsNew='1' ShowName='West' defsel='1'/></s>") {
    ServerListXML::Instance().LoadXML(servers);
    GameMain::GetInstance().SwitchGameState(eGameState::eLogin);
    Frame();
  }
  static LoginLogic& Login() { return *LoginLogic::GetInstance(); }

private:
  static void RememberServer() { Config::GetInstance().ParseIni("LastServerID=1\n"); }
};

} // namespace orvane
