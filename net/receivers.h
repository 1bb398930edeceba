// Which group a message of the server belongs to. Each message has a function of its own, installed by its feature, see
// on_message.h; the group only says what follows, whoever handled it.
#pragma once
#include <cstdint>

namespace orvane {

struct MsgBase;

enum class To : uint8_t {
  Nobody, // the message is read and dropped
  Handler,
  WZ_NpcChatDialogNet,
  // After these, the player may go on: each is an answer that he waited for.
  AmazingNet,
  BasePropertyNet,
  BindAccountNet,
  CDKeyGiftNet,
  CharVarNet,
  ComProcessNet,
  CreateNet,
  CTaskCountNet,
  GetItemNet,
  HeroBattleNet,
  KestrunNet,
  LoginNet,
  MailNet,
  PackNet,
  PlayerMgr_Msg,
  SelectNet,
  TreasureMsg,
  WZ_APetDataNet,
  WZ_GameMain_FightNet,
  WZ_HangRewarNet,
  WZ_HeroDataNet,
  WZ_Net,
  WZ_OutLineRewardNet,
  WZ_QuickBattleNet,
  WZ_SystemSettingNet,
  WZ_TaskDataNet,
  WZ_VipData,
};

constexpr bool IsAnswer(To group) { return group > To::WZ_NpcChatDialogNet; }

// Calls the function for messages of this type; without one, the message is logged as not handled.
void HandOver(int type, To group, MsgBase& msg);

} // namespace orvane
