// The mailbox on the wire.
#include "game/features/home/mail/mail_net.h"

#include "game/features/home/mail/mail_store.h"
#include "game/features/home/mail/mail_window.h"
#include "game/ui/ui_update.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

static constexpr int32_t kMailPage = 0; // there are no others

bool MailNet::MailReqMailList(int32_t type) { return SendValues<Msg_C_S_MailReqMailList>(kMailPage, type); }

void MailNet::MailReqUpdateMail(enumMailOperator MailOperator, int64_t nMailID) {
  SendValues<Msg_C_S_MailReqUpdateMail>(nMailID, int32_t{MailOperator}, kMailPage);
}

void MailNet::MailReqDeleteMail(int64_t nMailID) { SendValues<Msg_C_S_MailReqDeleteMail>(nMailID, kMailPage); }

// Refusals say nothing.
static void TakeMail(const Msg_S_C_MailAckUpdateMail& msg) {
  MailMgr& store = MailMgr::Instance();
  auto* window = WZ_Home_MailLogic::GetInstance();
  switch (msg._Results) {
  case eMailMsg_Init: return store.UpdateMail(msg.sMailData, true);
  case eMailMsg_InitEnd: store.EndInit(); break;
  case eMailMsg_Success: store.UpdateMail(msg.sMailData, false); break;
  case eMailMsg_DeleteMailFail: store.DeleteMail(msg.sMailData.n64MailID); break; // its name misleads
  default: // the bag may be full, but money needs no room
    if (window && window->WaitsFor(msg.sMailData.n64MailID)) break;
    return;
  }
  if (window && !window->CheckNeedUpdate(msg.sMailData.n64MailID)) return;
  UIUpdate::Instance().NeedUpdateUI();
  UIUpdate::Instance().NowUpdateAlert();
}

void InstallMailReplies() {
  OnMessage<Msg_S_C_MailAckUpdateMail>(TakeMail);
  // What these have changed comes with the mails themselves.
  OnMessage<Msg_S_C_MailAckSendMail>([](const auto&) {});
  OnMessage<Msg_S_C_MailAckDeleteMail>([](const auto&) {});
  OnMessage<Msg_S_C_MailAckMailList>([](const auto&) {});
  OnMessage<Msg_S_C_MailTelReceivedNewMail>([](const Msg_S_C_MailTelReceivedNewMail& msg) {
    MailMgr::Instance().New_PriMailCnt = msg.sprivMailCount;
    MailMgr::Instance().New_SysMailCnt = msg.ssystMailCount;
  });
}

} // namespace orvane
