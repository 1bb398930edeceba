// Messages as whole frames, and back.
#pragma once
#include "net/message.h"

#include <string>

namespace orvane {

// With the length in its header; empty when the message is longer than a frame may be.
std::string WriteFrame(MsgBase& msg, size_t longest = 0xFFFF);

// Takes a frame as its receiver would; answers what was wrong with it, null if nothing.
const char* ReadFrame(const std::string& frame, MsgBase& msg);

inline const uint8_t* BytesOf(const std::string& frame) { return reinterpret_cast<const uint8_t*>(frame.data()); }

} // namespace orvane
