// The messages of character select.
#include "game/account/select_net.h"

#include "game/account/account_session.h"
#include "game/account/game_connection.h"
#include "game/account/login_logic.h"
#include "game/account/select_logic.h"
#include "game/core/game_main.h"
#include "game/slots/login_slots.h"
#include "game/ui/message_box.h"
#include "net/messages/character_info.h"
#include "net/messages/login.h"
#include "net/messages/session_requests.h"
#include "net/network_helper.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "net/unmanaged_helper.h"

namespace orvane {

using enum eGameState;

SelectNet& SelectNet::Instance() { return SingleInstance<SelectNet>(); }

void SelectNet::MsgSwitchGateInfo(const MsgSwitchGate& msg) {
  const eGameState state = GameMain::GetInstance().GetGameState();
  const std::string address = msg.szGateIP;
  if ((state != eSelect && state != eCreate) || address.empty() || msg.uGatePort == 0) return;
  GameConnection::GetInstance().ConnectGateServer(static_cast<int32_t>(msg.m_dwServerID), address, msg.uGatePort,
                                                  false);
}

// The gate has taken the client in: it may ask for the characters, or for its old place in the world.
void SelectNet::MsgRetallocClientInfo() {
  const AccountSession& session = AccountSession::GetInstance();
  const eGameState state = GameMain::GetInstance().GetGameState();
  const bool expected = state == eSelect || state == eCreate || state == eLoading || state == eGame || state == eProbe;
  if (!expected || session.SessionKey == 0) return;
  if (GameMain::GetInstance().IsSendReLoginMsg()) {
    const bool sent = SendRequest<MsgReLogin>([&](MsgReLogin& request) {
      request.m_strMD5 = m_strPlayerMD5;
      request.nAccountID = session.AccountID;
    });
    if (sent) GameMain::GetInstance().SetReLogining(true);
    return;
  }
  SendRequest<MsgGetCharacter>([&](MsgGetCharacter& request) {
    request.nSessionKey = session.SessionKey;
    request.nAccountID = session.AccountID;
    request.szAccount = session.UseName;
    request.dwEnterWorldTime = static_cast<uint32_t>(UnManagedHelper::Fq_TimeGetTime());
  });
}

void SelectNet::MsgAckCharInfo(const MsgAckChar2& msg) {
  GameMain& game = GameMain::GetInstance();
  SelectLogic* select = SelectLogic::GetInstance();
  if (!select) return;
  // A connection that was lost came back: the characters are known, unless it was lost before they had come.
  if (game.IsReSelect() && select->IsHavePlayer()) return;
  const bool created = game.GetGameState() == eCreate;
  if (!created && game.GetGameState() != eSelect) return;

  if (created) game.SwitchGameState(eSelect);
  select->AddPlayer({msg.baseinfo, msg.visual, msg.dwCharacterID, true, msg.bIsDel != 0, msg.stWhichSlot});
  if (created ? !IsFirstLoad : game.NeedIDCardCheck()) return;
  IsFirstLoad = false;
  game.SetReSelect(false);
  select->EnterWorldAtOnce();
}

void SelectNet::MsgEndAckCharInfo() {
  GameMain& game = GameMain::GetInstance();
  SelectLogic* select = SelectLogic::GetInstance();
  if (game.GetGameState() == eGame || !select) return;
  if (auto* box = MessageBoxLogic::GetInstance()) box->SetVisible(false);
  const bool back = game.IsReSelect();
  game.SetReSelect(false);
  if (back && (select->IsHavePlayer() || game.GetGameState() == eCreate)) return; // the screen stays as it was

  if (select->IsHavePlayer() && !game.NeedIDCardCheck()) return HavePlayer_SwitchToEnterGame();
  IsFirstLoad = true;
  if (select->IsHavePlayer())
    game.SwitchGameState(eCreate); // its first window proves the player's age
  else
    select->OnCreateBtnClick();
}

void SelectNet::HavePlayer_SwitchToEnterGame() {
  IsFirstLoad = false;
  GameMain::GetInstance().SwitchGameState(eSelect);
}

// The token for the next time that the connection is lost.
void SelectNet::MsgReLoginInfo(const MsgReLogin& msg) {
  m_strPlayerMD5 = msg.m_strMD5;
  GameMain::GetInstance().ReLoginClearUI();
}

void InstallSelectReplies() {
  OnMessage<MsgSwitchGate>([](const auto& msg) { SelectNet::Instance().MsgSwitchGateInfo(msg); });
  OnMessage<Msg_ServerAllocSuc>([](const auto&) { SelectNet::Instance().MsgRetallocClientInfo(); });
  OnMessage<MsgAckChar2>([](const auto& msg) { SelectNet::Instance().MsgAckCharInfo(msg); });
  OnMessage<MsgEndAckChar>([](const auto&) { SelectNet::Instance().MsgEndAckCharInfo(); });
  OnMessage<MsgReLogin>([](const auto& msg) { SelectNet::Instance().MsgReLoginInfo(msg); });
  OnMessage<MsgAckEnterWorld2>([](auto& msg) { GameMain::GetInstance().AckEnterWorld(msg); });
  NetworkHelper::IsReSelect = [] { return GameMain::GetInstance().IsReSelect(); };
  LoginSlots::Get().isCreatingFirstRole = [] { return SelectNet::Instance().IsFirstLoad; };
}

} // namespace orvane
