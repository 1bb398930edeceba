// Equipment that is melted down.
#include "game/features/home/smelting.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

namespace orvane {

static void Smelt(SamplePlayer& player, const Msg_C_S_Req_Tesk_Smelt& request) {
  SampleBag& bag = player.Part<SampleBag>();
  SmeltedMaterials materials;
  int32_t result = kFailed;
  for (const int64_t id : request.lstItemOnlyID)
    if (SCharItem* item = bag.Find(id)) {
      AddSmelted(*item, materials);
      bag.TakeOut(player, *item, 1);
      result = kDone; // some give nothing
    }
  for (const auto& [id, count] : materials) GiveThing(player, id, count);
  Tell<Msg_S_C_Ack_Tesk_Smelt>(player, result, request.lstItemOnlyID);
}

SampleFeature SmeltingFeature() { return {{Answer(Smelt)}}; }

} // namespace orvane
