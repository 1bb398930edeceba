// What the server's replies tell the windows of the shops. Each window fills in its own; until it is there, nothing
// happens.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct Msg_S_C_Ack_Tesk_Lottery_Item;

struct ShopWindows {
  static ShopWindows& Get() { return SingleInstance<ShopWindows>(); }

  // WZ_NpcShopLogic
  std::function<void(int32_t npcId)> showNormalNpcShop = [](int32_t) {};
  std::function<void()> showProfiteerNpcShop = [] {};
  std::function<void()> hideSelectItemPanel = [] {};

  // WZ_Home_LotteryLogic. The reply ends with the call, so what is shown later is copied.
  std::function<void()> resetLottery = [] {}; // the wait for new prizes is over
  std::function<void(const Msg_S_C_Ack_Tesk_Lottery_Item& draw)> showLotteryResult =
      [](const Msg_S_C_Ack_Tesk_Lottery_Item&) {};
  std::function<void()> drawRefused = [] {}; // the next draw may be asked for

  // The shops whose goods change: their wait for new ones is over, and a purchase is done.
  std::function<void()> resetRandomShop = [] {};
  std::function<void()> resetShengWangShop = [] {}, hideShengWangConfirm = [] {};
  std::function<void()> resetWuShiShop = [] {}, hideWuShiConfirm = [] {};
};

} // namespace orvane
