// Equipment that is melted down.
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

namespace orvane {

static void Smelt(SamplePlayer& player, const Msg_C_S_Req_Tesk_Smelt& request) {
  constexpr uint16_t kIron = 5801;
  SampleBag& bag = player.Part<SampleBag>();
  int pieces = 0;
  for (const int64_t id : request.lstItemOnlyID)
    if (SCharItem* item = bag.Find(id)) {
      pieces += 2 + item->CountAffixNum();
      bag.TakeOut(player, *item, 1);
    }
  if (pieces > 0) GiveThing(player, kIron, pieces);
  Tell<Msg_S_C_Ack_Tesk_Smelt>(player, pieces > 0 ? kDone : kFailed, request.lstItemOnlyID);
}

SampleFeature SmeltingFeature() { return {{Answer(Smelt)}}; }

} // namespace orvane
