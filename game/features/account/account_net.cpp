// Who the player is, what his store wants to know, and the answers.
#include "game/features/account/account_net.h"

#include "game/account/account_slots.h"
#include "game/account/select_logic.h"
#include "game/core/game_main.h"
#include "game/features/account/identity_check.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/account.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/device.h"

namespace orvane {

// Requests

bool WZ_Net::Send_C_S_Req_IDCardCheck(const std::string& strRealName, const std::string& strIDCard) {
  return SendValues<Msg_C_S_Req_IDCard_Check>(strRealName, strIDCard, "lkyhfp");
}

// Replies

// The check of the player's age is passed, under way, refused or broken.
static void TakeIdentity(const Msg_S_C_Tell_IDCard_Status& msg) {
  enum { Passed, UnderWay, Refused, Broken };
  GameMain& game = GameMain::GetInstance();
  WZ_IdentityCheckLogic* window = WZ_IdentityCheckLogic::GetInstance();
  if (window) window->EndWaiting();
  if (msg.bLogin) return game.SetNeedIDCardCheck(msg.byIDCardStatus != Passed);
  game.SetNeedIDCardCheck(msg.byIDCardStatus > UnderWay);
  switch (msg.byIDCardStatus) {
  case Broken: return ShowNotice(UICommon::GetString(eEnumType_WZ_IdentityCheck_Tips_Err5));
  case Refused: return ShowNotice(UICommon::GetString(eEnumType_WZ_IDCheckStatus_Fail));
  case UnderWay: ShowNotice(UICommon::GetString(eEnumType_WZ_IDCheckStatus_Ing)); break;
  }
  if (game.IsEnterWorld()) return; // he plays on
  const SelectLogic* select = SelectLogic::GetInstance();
  if (window) window->IDCardCheckResult_Success(select && select->IsHavePlayer());
}

void InstallAccountReplies() {
  OnMessage<Msg_S_C_Tell_IDCard_Status>(TakeIdentity);
  using Delete = Msg_S_C_Ack_Delete_Account;
  OnReply<Delete>({.code = &Delete::byCode,
                   .then =
                       [](const Delete&) {
                         ShowNotice(UICommon::GetString(eEnumType_DeleteAccount_Tips_Success),
                                    [] { Device::GetInstance().RequestQuit(); });
                       },
                   .otherwise = eEnumType_DeleteAccount_Tips_Err_ConfirmKey,
                   .redraw = Redraw::Never});
  OnMessage<MsgAckAliOrder>(
      [](const auto& msg) { AccountSlots::Get().receiveOrder(msg.m_szOrderInfo, msg.m_nPayType, msg.m_szOrderID); });
  OnMessage<Msg_S_C_ShowReviews>([](const auto&) { AccountSlots::Get().showReview(); });
  OnMessage<Msg_S_C_Send_AdsDataInfo>([](const auto&) { AccountSlots::Get().sendAdsAttributes(); });
}

} // namespace orvane
