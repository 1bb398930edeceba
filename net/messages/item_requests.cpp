// The text of a chat; the table of these messages.
#include "net/messages/item_requests.h"

#include "engine/core/text.h"
#include "net/message_limits.h"
#include "net/message_table.h"

#include <algorithm>

namespace orvane {

// Checks the text before it touches any field, so a refused text leaves the earlier one with its
// length and links in place.
void MsgChat::SetString(const std::string& text) {
  int characters = 0;
  // NextCodePoint moves pos forward by itself, so the loop has no step for it. The result counts
  // characters, not bytes.
  for (size_t pos = 0; pos < text.size(); characters++) NextCodePoint(text, pos);
  // The limit is exclusive: a text of exactly dr_MaxChatString characters is refused.
  if (characters == 0 || characters >= MESSAGELEN_DEFINE::dr_MaxChatString) return;
  // Forgets links from before, so a caller has to add its links after the text. The three link
  // arrays keep their old contents.
  nHyberItemCnt = 0;
  szString = text;
  // Counts bytes plus one, capped at the limit: "hi" gives 3, a single three-byte character gives
  // 4.
  nStringLen = std::min(static_cast<int32_t>(text.size()) + 1, MESSAGELEN_DEFINE::dr_MaxChatString);
}

// MsgChat stands at its full sent size, with all 1024 bytes of text: 14 + 1114 = 1128.
MsgTable ItemRequests() {
  static constexpr MsgInfo rows[] = {
      SENT(MsgMoveGoods, 20),
      SENT(MsgMoveStorageItem, 32),
      SENT(MsgTelOverlapItemEnd, 19),
      SENT(MsgReqSortItem, 238),
      SENT(Msg_C_S_Req_ChangePackSize, 16),
      SENT(Msg_C_S_Req_BatchReduce, 136),
      SENT(MsgEquip, 16),
      SENT(MsgEquipToWhere, 22),
      SENT(MsgUnEquip, 20),
      RECEIVED(MsgUseGoods, 60),
      SENT(MsgPickItem, 24),
      SENT(MsgPickItemEx, 25),
      SENT(Msg_C_S_TBowl_ReqFetchItem, 20),
      SENT(Msg_C_S_ReqUsePropsCard, 48),
      SENT(MsgBuyOrSellGoods, 22),
      SENT(MsgGetShopCenter, 14),
      SENT(MsgShopCenterBuy, 21),
      SENT(Msg_C_S_Req_ShopCenterRefresh, 15),
      SENT(Msg_C_S_ReqEmsShopBuy, 20),
      SENT(Msg_C_S_Req_QHOP, 21),
      SENT(Msg_C_S_Req_HeCheng, 18),
      SENT(Msg_C_S_Req_Smelt, 26),
      SENT(Msg_C_S_Req_Forge, 16),
      RECEIVED(MsgChat, 1128),
      SENT(MsgReqScript, 19),
      SENT(MsgScriptCancel, 14),
      SENT(MsgScriptAckShowQuestDlg, 16),
      SENT(MsgControlScript, 38),
      SENT(Msg_C_S_MailReqUpdateMail, 26),
      SENT(Msg_C_S_MailReqDeleteMail, 24),
      SENT(Msg_C_S_MailReqMailList, 18),
      SENT(Msg_C_S_Req_ActivityList, 14),
      SENT(Msg_C_S_Req_ActivityReward, 22),
      SENT(Msg_C_S_Req_OnlineTime, 14),
      SENT(Msg_C_S_Req_OnlineState, 18),
      RECEIVED(MsgOnlineReward, 28),
      SENT(Msg_C_S_TitleReqSetCurTitleIndex, 15),
      RECEIVED(MsgReqChangeOwnAttribute, 18),
      RECEIVED(MsgReqAddFriend, 52),
      RECEIVED(MsgReferInviteResult, 100),
  };
  return rows;
}

} // namespace orvane
