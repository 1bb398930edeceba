// Messages as the bytes of whole frames, and back.
#pragma once
#include "net/message.h"

#include <vector>

namespace orvane {

using Frame = std::vector<uint8_t>;

// With the length in its header; empty when the message is longer than a frame may be.
Frame WriteFrame(MsgBase& msg, size_t longest = 0xFFFF);

// Takes a frame as its receiver would; answers what was wrong with it, null if nothing.
inline const char* ReadFrame(const Frame& frame, MsgBase& msg) {
  WireReader reader(frame.data(), static_cast<int>(frame.size()));
  msg.Init(reader);
  return reader.Error();
}

} // namespace orvane
