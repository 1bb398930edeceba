// Who takes a received message. The messages know no game class: each receiver installs itself at start-up.
#pragma once
#include <cstdint>

namespace orvane {

struct MsgBase;

enum class To : uint8_t {
  Nobody,  // the message is read and dropped
  Handler, // the function that is installed as the message's own Handler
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
  WZ_NpcChatDialogNet,
  WZ_OutLineRewardNet,
  WZ_QuickBattleNet,
  WZ_SystemSettingNet,
  WZ_TaskDataNet,
  WZ_VipData,
  Count
};

using MsgReceiver = bool (*)(MsgBase& msg);
void InstallReceiver(To to, MsgReceiver receiver); // a null receiver empties the place

// Hands the message over; while the place is empty, the message is logged as not handled.
bool ProcessBy(To to, MsgBase& msg);

} // namespace orvane
