// What the log says of a request.
#include "net/send_request.h"

#include "engine/core/debug_custom.h"
#include "net/network_msg.h"

namespace orvane {

bool LogRequest(int type, bool sent) {
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  const std::string name = std::string("[") + (info ? info->name : "?") + "]";
  if (sent)
    DebugCustom::Log("SendMessage Success. " + name);
  else
    DebugCustom::LogError("SendMessage Fail. " + name);
  return sent;
}

} // namespace orvane
