// What the main screens ask for beside travel.
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"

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

SampleFeature MainScreensFeature() { return {{Answer(FightQuickly)}}; }

} // namespace orvane
