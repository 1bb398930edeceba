// Long texts, the old quest list, and positions that come together; the table of these messages.
#include "net/messages/world.h"

#include "engine/core/debug_custom.h"
#include "net/message_table.h"
#include "net/pos_change_package.h"

namespace orvane {

// Fills and applies some of the world messages and lists them all in a table. SetString and AddMrg
// refuse what goes past a limit and then leave the message as it was; on success they keep its
// length or count in step with the contents. ProcessMsg works the other way round: it unpacks a
// batch and handles the entries one by one.
void MsgAckScript::SetString(const std::string& text) {
  // Counts bytes, not characters. 1022 still pass; with 1023 the former text and length stay.
  if (text.size() > 1022) {
    DebugCustom::LogError("字符串过长");
    return;
  }
  szString = text;
  // The fixed part is 22 bytes, so a text of 100 gives 122. Without this step the length would
  // still describe the former text.
  m_sMsgHead.SetMsgLength(FrameSize<MsgAckScript> + static_cast<int>(text.size()));
}

bool MsgReqEmsmrg::AddMrg(const SEMSMrg& mrg) {
  // The 2000th record still fits and the next is turned away, so a caller that ignores the result
  // loses it.
  if (ems.size() >= 2000) return false;
  ems.push_back(mrg);
  nCount++;
  return true;
}

void MsgPosChange::ProcessMsg() {
  // Lives for this call only; the loop ends because each pop takes an entry out.
  CPosChangePackage package;
  package.LoadPackMsg(*this); // what stands before a broken entry counts all the same
  while (!package.IsEmpty()) ProcessPosChange(package.PopPosChangeInfo());
}

MsgTable WorldMessages() {
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgChangeMap, 39),
      RECEIVED(MsgPosChange, 16),
      RECEIVED(Msg_S_C_Ack_PickItem, 26),
      DROPPED(MsgS_C_SaveMapPos, 14),
      RECEIVED(Msg_S_C_Toy_TellEvent, 65),
      UNUSED(MsgReadytoUseSpecialSkill, 14),
      UNUSED(MsgUseSpecialSkill, 14),
      DROPPED(MsgDisableUseSpecialSkill, 14),
      DROPPED(MsgAckQueryAttack2, 14),
      RECEIVED(MsgAckScript, 22),
      DROPPED(MsgScriptShow, 14),
      RECEIVED(MsgAllNpcOnTheMap, 16),
      RECEIVED(MsgTellMapNpcQuest, 15),
      RECEIVED(MsgScriptReqShowQuestDlg, 1040),
      RECEIVED(MsgSetDialogName, 46),
      RECEIVED(MsgDoneQuest, 20),
      RECEIVED(Msg_Accept_Quest, 18),
      RECEIVED(MsgSC_SetAskRewardQuest, 17),
      UNUSED(Msg_Req_Call_LuaScript, 14),
      UNUSED(Msg_C_S_ChancelState, 14),
      RECEIVED(MsgShowText, 280),
      RECEIVED(MsgClientShowMsg, 270),
      RECEIVED(MsgOpenUI, 22),
      RECEIVED(MsgReqFirstTip, 14),
      UNUSED(MsgAckShowEmsmrg, 14),
      DROPPED(MsgReqEmsmrg, 14),
      DROPPED(MsgShowTimeTop, 14),
      DROPPED(MsgShutDownTimeTop, 14),
  };
  return rows;
}

} // namespace orvane
