// The message header's defaults.
#include "net/message.h"

#include "engine/core/debug_custom.h"

namespace orvane {

void MsgHeader::Init(int type, int length) {
  // A length of 0 or less keeps the present one.
  if (length > 0) m_nlength = length;
  m_byMsgFlag = 0;
  m_stID = -1;
  m_stMsgType = static_cast<int16_t>(type);
  m_byCrc8 = 0;
  m_nServerID = -1;
}

// Without a type there is nothing to stamp; Msg overrides this and ProcessMsg.
void MsgBase::Init(int) {}

void MsgBase::ProcessMsg() { DebugCustom::LogError(std::to_string(m_sMsgHead.MsgType()) + "消息没有处理"); }

} // namespace orvane
