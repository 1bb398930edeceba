// The catalogue of all messages, by number.
#pragma once
#include "net/message_table.h"

#include <memory>
#include <vector>

namespace orvane {

class NetworkMsg {
public:
  // A new message, not stamped yet; none for a number that the client cannot make.
  static std::unique_ptr<MsgBase> GetMsgByType(int type);
  static const MsgInfo* GetInfo(int type);            // null for a number that nobody knows
  static const std::vector<const MsgInfo*>& GetAll(); // by number
};

} // namespace orvane
