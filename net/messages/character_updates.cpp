// The table of these messages.
#include "net/messages/character_updates.h"

#include "net/message_table.h"

namespace orvane {

// Lists the messages that keep the local character current, with the number and size of each.
// Besides received messages there are rows marked as dropped and as unused, so a type can be known
// here without being acted on. Types that declare no WIRE list have the bare header size of 14,
// whatever fields they hold: MsgUpdateStorage is one. The last row is written out by hand because
// it joins 2685 to a name whose struct has the number 2175.
MsgTable CharacterUpdateMessages() {
  // Built at compile time and kept for the whole run, so the rows do not vanish when the function
  // returns.
  static constexpr MsgInfo rows[] = {
      RECEIVED(MsgMoneyChange, 26),
      RECEIVED(MsgRMBGoldChange, 28),
      DROPPED(MsgAckGlodCovSilver, 14),
      UNUSED(MsgGlodCovSilver, 14),
      RECEIVED(MsgGetItem2, 92),
      RECEIVED(MsgRemoveItem, 20),
      RECEIVED(MsgEquipChanged2, 88),
      RECEIVED(Msg_S_C_Update_PackIndex, 89),
      RECEIVED(MsgChangeBagSize, 16),
      RECEIVED(Msg_S_C_bCanNotBeTraded, 14),
      DROPPED(MsgAckEquip, 14),
      UNUSED(MsgChangeItemPos, 14),
      UNUSED(MsgAckStorageMoveItem2, 23),
      DROPPED(MsgUpdateStorage, 14),
      RECEIVED(MsgAckSortItem, 240),
      RECEIVED(MsgConfirmSortedPack, 1746),
      DROPPED(MsgConfirmSortedStorage, 1458),
      DROPPED(MsgUpdateSortedPack, 14),
      DROPPED(MsgUpdateSortedStorage, 14),
      RECEIVED(MsgSyncOverlapItemEnd, 19),
      RECEIVED(MsgUpdateVisualEquip, 842),
      DROPPED(MsgUpdateVisualDrome, 14),
      UNUSED(MsgAddSkill, 28),
      UNUSED(MsgSkillExpUp, 26),
      UNUSED(Msg_S_C_ChangeFightSkill, 26),
      RECEIVED(MsgCharacterLevelup, 16),
      RECEIVED(MsgTellExploit, 20),
      RECEIVED(Msg_S_C_Update_CharLifeToViewClient, 30),
      RECEIVED(MsgUpdateVipLevel, 18),
      RECEIVED(MsgUpInfo, 14),
      RECEIVED(MsgChangePower, 18),
      RECEIVED(MsgChangePowerPoint, 18),
      RECEIVED(MsgUpdateBodyStatus, 14),
      RECEIVED(MsgTellCharVar, 19),
      RECEIVED(MsgUpdateMoveSpeed, 18),
      RECEIVED(MsgPKStateChange, 14),
      UNUSED(MsgChangePKFlag, 14),
      DROPPED(MsgCanControlMoving, 14),
      {2685, "MsgChangeBagSize", nullptr, true}, // the number of another message, under this one's name
  };
  return rows;
}

} // namespace orvane
