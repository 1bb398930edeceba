// Messages as frames.
#include "tools/sample_server/message_frames.h"

namespace orvane {

std::string WriteFrame(MsgBase& msg, size_t longest) {
  std::string frame(longest, '\0');
  uint8_t* bytes = reinterpret_cast<uint8_t*>(frame.data());
  WireWriter writer(bytes, static_cast<int>(longest));
  msg.Write(writer);
  if (writer.Error()) return {};
  msg.m_sMsgHead.SetMsgLength(writer.Size());
  WireWriter header(bytes, MsgHeader::Size());
  msg.m_sMsgHead.Write(header);
  frame.resize(static_cast<size_t>(writer.Size()));
  return frame;
}

const char* ReadFrame(const std::string& frame, MsgBase& msg) {
  WireReader reader(BytesOf(frame), static_cast<int>(frame.size()));
  msg.Init(reader);
  return reader.Error();
}

} // namespace orvane
