// Who hears of a request: the log, and whoever waits for answers.
#include "net/send_request.h"

#include "engine/core/debug_custom.h"
#include "net/network_msg.h"
#include "platform/single_instance.h"

namespace orvane {

namespace {
// Logs the outcome of each request and passes the type of a sent one to a single shared callback.
struct Follower {
  std::function<void(int type)> requested;
};
} // namespace

// Replaces the earlier callback; an empty function ends the notices.
void OnRequested(std::function<void(int type)> follow) { SingleInstance<Follower>().requested = std::move(follow); }

bool NoteRequest(int type, bool sent) {
  // An unknown type has no info and is logged as [?].
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  const std::string name = std::string("[") + (info ? info->name : "?") + "]";
  if (sent)
    DebugCustom::Log("SendMessage Success. " + name);
  else
    DebugCustom::LogError("SendMessage Fail. " + name);
  const Follower& follower = SingleInstance<Follower>();
  // A failed request is only logged, so the follower never waits for its answer.
  if (sent && follower.requested) follower.requested(type);
  return sent;
}

} // namespace orvane
