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

// Takes a request as the server would: also the body of one that the client itself reads as a bare header.
template <class T> const char* ReadRequest(const std::string& frame, T& msg) {
  WireReader reader(BytesOf(frame), static_cast<int>(frame.size()));
  msg.m_sMsgHead.Init(reader);
  reader.Read(msg);
  return reader.Error();
}

} // namespace orvane
