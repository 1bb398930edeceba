// Frames to and from the socket plug-in.
#include "engine/core/debug_custom.h"
#include "net/network_utility.h"
#include "platform/scene.h"
#include "platform/socket_plugin.h"

#include <cstring>

namespace orvane {

namespace {
// A handler may send while its own frame still lies in the receive buffer, so each direction has a buffer.
struct NetworkBuffer {
  uint8_t m_pMsgSend[kFrameLimit];
  uint8_t m_pMsgRecv[kFrameLimit];
};
} // namespace
static NetworkBuffer s_buffers[kSocketChannels];

static bool IsChannel(int channel) { return channel >= 0 && channel < kSocketChannels; }

void NetworkUtility::InitSocket() {
  SocketPlugin::GetInstance().SocketInit();
  RegisterProcessMsg();
}

void NetworkUtility::ConnectServer(const std::string& address, int port, int channel) {
  SocketPlugin::GetInstance().Connect(address, port, channel);
}

void NetworkUtility::ConnectServer(const std::string& address, int port, const std::string& backAddress, int backPort,
                                   int channel) {
  SocketPlugin::GetInstance().ConnectEx(address, port, backAddress, backPort, channel);
}

bool NetworkUtility::IsConnected(int channel) { return SocketPlugin::GetInstance().IsConnected(channel) != 0; }

bool NetworkUtility::IsClosed(int channel) { return SocketPlugin::GetInstance().IsClosed(channel) != 0; }

void NetworkUtility::Close(int channel) { SocketPlugin::GetInstance().Close(channel); }

bool NetworkUtility::SendMessage(MsgBase& msg, int channel) {
  if (!IsChannel(channel)) return false;
  uint8_t* buffer = s_buffers[channel].m_pMsgSend;
  WireWriter writer(buffer, kFrameLimit);
  msg.Write(writer);
  const int size = writer.Size();
  bool sent = false;
  if (!writer.Error()) {
    msg.m_sMsgHead.SetMsgLength(size);
    WireWriter head(buffer, MsgHeader::Size());
    msg.m_sMsgHead.Write(head);
    sent = SocketPlugin::GetInstance().SendMsg(buffer, size, channel) != -1;
  }
  std::memset(buffer, 0, static_cast<size_t>(size)); // the frame may have held a password
  if (!sent) DebugCustom::LogError(std::to_string(msg.m_sMsgHead.MsgType()) + " Msg Send Failed");
  return sent;
}

bool NetworkUtility::RecvMessage(int channel) {
  if (!IsChannel(channel)) return false;
  const uint8_t* buffer = s_buffers[channel].m_pMsgRecv;
  bool any = false;
  while (SocketPlugin::GetInstance().RecvMsg(s_buffers[channel].m_pMsgRecv, channel) == 1) {
    any = true;
    int32_t length;
    std::memcpy(&length, buffer, sizeof length);
    // An error in a handler ends this poll; the frames that still wait come with the next one.
    if (!Guarded("message", [&] { ProcessMsg(buffer, length); })) break;
  }
  return any;
}

} // namespace orvane
