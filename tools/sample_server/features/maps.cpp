// The maps that the player walks on: the server hears where he is, and tells what stands there.
#include "net/messages/session_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"

namespace orvane {

static void FillMap(SamplePlayer& player, const Msg_C_S_Req_Tesk_MapLoaded& request) {
  Msg_S_C_AckMapElement elements;
  elements.nMapID = request.nMapID;
  player.Send(elements);
}

SampleFeature MapsFeature() {
  return {{
      Take<MsgMapLoaded>(),
      Take<Msg_C_S_CheckMovePos>(),
      Answer(FillMap),
  }};
}

} // namespace orvane
