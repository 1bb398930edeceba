// What the main screens ask for beside travel.
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/old_arena.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <utility>

namespace orvane {

static void FightQuickly(SamplePlayer& player, const MSG_C_S_REQ_QuickBattle&) {
  MSG_S_C_ACK_QuickBattle reply;
  reply.stResult = 0;
  reply.dwMoney = 2400;
  reply.dwPotential = 600;
  reply.sRewardItem[0] = {5701, 3};
  reply.sRewardItem[1] = {5841, 2};
  for (const CCharItemOverview& item : reply.sRewardItem)
    if (item.m_ustItemCount)
      player.Part<SampleBag>().Give(player, SampleBag::Make(item.m_ustItemID, item.m_ustItemCount));
  player.Send(reply);
}

// Whenever he comes, he has found something since he was here last.
static void Explore(SamplePlayer& player) {
  Msg_S_C_TBowl_AckTBowl finds;
  finds.sRewardItem = player.character.baseinfo.liveinfo.stTbowlItem;
  finds.sRewardItem[0] = {5701, 6};
  finds.sRewardItem[1] = {5811, 3};
  finds.sRewardItem[2] = {5841, 12};
  player.character.baseinfo.liveinfo.stTbowlItem = finds.sRewardItem;
  player.Send(finds);
}

static void TakeFinds(SamplePlayer& player, const Msg_C_S_TBowl_ReqFetchItem&) {
  Msg_S_C_TBowl_AckFetchItem reply;
  reply.ustResult = reply.E_SUCCESS;
  size_t taken = 0;
  for (CCharItemOverview& slot : player.character.baseinfo.liveinfo.stTbowlItem) {
    if (slot.m_ustItemCount == 0) continue;
    if (!player.Part<SampleBag>().HasRoom()) {
      reply.ustResult = reply.E_SUCCESS_BUT_LESS;
      break;
    }
    GiveThing(player, slot.m_ustItemID, slot.m_ustItemCount);
    reply.ustItemID[taken] = slot.m_ustItemID;
    reply.ustItemCnt[taken++] = slot.m_ustItemCount;
    slot = {};
  }
  player.Send(reply);
}

// There is one code, good for one time.
static void RedeemCode(SamplePlayer& player, const Msg_C_S_ReqUsePropsCard& request) {
  enum { Redeemed, Used = 4, Unknown = 5 };
  struct Code {
    bool isUsed = false;
  };
  if (request.m_szItemCard != "YUNSHAN") return Tell<Msg_S_C_AckUsePropsCard>(player, Unknown);
  if (std::exchange(player.Part<Code>().isUsed, true)) return Tell<Msg_S_C_AckUsePropsCard>(player, Used);
  GiveThing(player, 5702, 2);
  Tell<Msg_S_C_AckUsePropsCard>(player, Redeemed);
}

SampleFeature MainScreensFeature() { return {{Answer(FightQuickly), Answer(TakeFinds), Answer(RedeemCode)}, Explore}; }

} // namespace orvane
