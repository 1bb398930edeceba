// Messages as frames.
#include "tests/support/message_frames.h"

namespace orvane {

Frame WriteFrame(MsgBase& msg, size_t longest) {
  Frame frame(longest);
  WireWriter writer(frame.data(), static_cast<int>(frame.size()));
  msg.Write(writer);
  frame.resize(writer.Error() ? 0 : static_cast<size_t>(writer.Size()));
  // The length is known only after the whole message is written, so the header is written again
  // over the start of the frame.
  msg.m_sMsgHead.SetMsgLength(writer.Size());
  WireWriter header(frame.data(), static_cast<int>(frame.size()));
  msg.m_sMsgHead.Write(header);
  return frame;
}

} // namespace orvane
