// Messages to frames and back.
#include "net/network_utility.h"

#include "engine/core/debug_custom.h"
#include "platform/scene.h"
#include "platform/socket_plugin.h"

#include <cstring>
#include <unordered_map>

namespace orvane {

namespace {

// A handler may send while its own frame still lies in the receive buffer, so each direction has a buffer.
struct NetworkBuffer {
  uint8_t m_pMsgSend[kFrameLimit];
  uint8_t m_pMsgRecv[kFrameLimit];
};
NetworkBuffer s_buffers[kSocketChannels];

std::unordered_map<int, const char*> s_mapProcessMsg; // class names by type
NetworkUtility::CanDoProcessCall s_canDoProcess;
NetworkUtility::RegisterCall s_registerProcessMsg;
NetworkUtility::GetMsgCall s_getMsgByType;

bool IsChannel(int channel) { return channel >= 0 && channel < kSocketChannels; }

} // namespace

void NetworkUtility::SetCanDoProcessCallBack(CanDoProcessCall call) {
  if (!s_canDoProcess) s_canDoProcess = call;
}

void NetworkUtility::SetRegisterProcessMsgCallBack(RegisterCall call) {
  if (!s_registerProcessMsg) s_registerProcessMsg = call;
}

void NetworkUtility::SetGetMsgByTypeCallBack(GetMsgCall call) {
  if (!s_getMsgByType) s_getMsgByType = call;
}

void NetworkUtility::AddProcessMsg(int type, const char* className) { s_mapProcessMsg.emplace(type, className); }

void NetworkUtility::Reset() {
  s_mapProcessMsg.clear();
  s_canDoProcess = nullptr;
  s_registerProcessMsg = nullptr;
  s_getMsgByType = nullptr;
}

void NetworkUtility::InitSocket() {
  SocketPlugin::GetInstance().SocketInit();
  if (s_registerProcessMsg) s_registerProcessMsg();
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

// A stamped message of the type, or null.
static std::unique_ptr<MsgBase> GetMsg(int type, const char* className) {
  auto msg = s_getMsgByType ? s_getMsgByType(type) : nullptr;
  if (!msg) {
    DebugCustom::LogError("Msg not find ,cur type = " + std::to_string(type) + " ,msg = " + className);
    return nullptr;
  }
  msg->Init(0);
  if (msg->m_sMsgHead.MsgType() != type)
    DebugCustom::LogError("Msg type errlr ,cur type = " + std::to_string(type) + " ,msg = " + className);
  return msg;
}

std::unique_ptr<MsgBase> NetworkUtility::CreateMsg(int type) {
  auto msg = GetMsg(type, "MsgBase");
  if (!msg) DebugCustom::LogError("MsgBase找不到消息");
  return msg;
}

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

// Reads the message of a frame; null when the frame does not hold one.
static std::unique_ptr<MsgBase> ReadMsg(const uint8_t* frame, int length, int type, const char* className) {
  auto msg = GetMsg(type, className);
  if (!msg) return nullptr;
  WireReader reader(frame, length);
  msg->Init(reader);
  if (!reader.Error()) return msg;
  DebugCustom::LogError(std::string(className) + " " + reader.Error());
  return nullptr;
}

bool NetworkUtility::ProcessMsg(const uint8_t* frame, int length) {
  if (!frame || length < MsgHeader::Size() || s_mapProcessMsg.empty()) return false;
  int16_t type;
  std::memcpy(&type, frame + 7, sizeof type);
  auto found = s_mapProcessMsg.find(type);
  if (found == s_mapProcessMsg.end()) {
    DebugCustom::LogWarning(std::to_string(type) + " Not Find The Msg DoProcessMsg Funs!");
    return false;
  }
  if (s_canDoProcess && !s_canDoProcess(type)) return true;
  auto msg = ReadMsg(frame, length, type, found->second);
  return msg ? msg->ProcessMsg() : true;
}

} // namespace orvane
