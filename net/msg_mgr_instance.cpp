// The send queues of both channels.
#include "net/msg_mgr_instance.h"

#include "engine/core/number.h"
#include "engine/core/text.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "net/network_utility.h"
#include "net/unmanaged_helper.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const int kSecondaryPort = 10003;

void Help::OnStarted() { StartRoutine(UpdateMsg()); }

Routine Help::UpdateMsg() {
  for (;;) {
    co_await RealSeconds(0.1f);
    MsgMgrInstance::GetInstance().Update();
  }
}

void Help::ConnectServer() {
  MsgMgrInstance& queues = MsgMgrInstance::GetInstance();
  NetworkUtility::ConnectServer(queues.SecondaryDomainName, kSecondaryPort, queues.SecondaryIP, kSecondaryPort, 1);
}

MsgMgrInstance& MsgMgrInstance::GetInstance() { return SingleInstance<MsgMgrInstance>(); }

MsgMgrInstance::MsgMgrInstance() : m_helper(SceneObject::Create("helper")->AddComponent<Help>()) {}

void MsgMgrInstance::InsertMsg(std::unique_ptr<MsgBase> msg, bool bCheck, int iChannel, int64_t pause) {
  if (!msg) return;
  const int type = msg->m_sMsgHead.MsgType();
  const auto isSame = [type](const auto& waiting) { return waiting.msg->m_sMsgHead.MsgType() == type; };
  if (bCheck && std::any_of(m_lstMsg.begin(), m_lstMsg.end(), isSame)) return;
  (iChannel == 1 ? m_lstSecondaryMsg : m_lstMsg).push_back({std::move(msg), pause});
}

// It leaves the queue whether or not the channel took it.
void MsgMgrInstance::Send(Queue& queue, Queue::iterator message, int channel) {
  const auto msg = std::move(message->msg);
  queue.erase(message);
  NetworkUtility::SendMessage(*msg, channel);
}

// The steps of a login, which no other server may see, and the pings.
static bool BelongsToConnection(const MsgBase& msg) {
  static constexpr int kTypes[] = {MsgRightCheck2::Type,       MsgLogin3::Type,       MsgSendIDFAEx::Type,
                                   Msg_G2GW_AllocClient::Type, MsgGetCharacter::Type, MsgEnterWorld::Type,
                                   MsgReLogin::Type,           MsgPing::Type};
  return std::ranges::find(kTypes, msg.m_sMsgHead.MsgType()) != std::end(kTypes);
}

void MsgMgrInstance::LeaveConnection() {
  std::erase_if(m_lstMsg, [](const Waiting& waiting) { return BelongsToConnection(*waiting.msg); });
}

void MsgMgrInstance::SendAll() {
  while (!m_lstMsg.empty() && NetworkUtility::IsConnected(0)) Send(m_lstMsg, m_lstMsg.begin(), 0);
}

void MsgMgrInstance::ConnectServerTime() { m_dwReqTime = UnManagedHelper::Fq_TimeGetTime(); }

void MsgMgrInstance::SingletonBeforeUpdate(bool comingBack) {
  const bool connected = NetworkUtility::IsConnected(0);
  if (!connected) LeaveConnection();
  const auto mayGo = [&](const Waiting& waiting) { return !comingBack || BelongsToConnection(*waiting.msg); };
  const auto next = std::ranges::find_if(m_lstMsg, mayGo);
  if (m_lstMsg.empty() || (connected && next == m_lstMsg.end())) return;
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  if (connected) {
    if (now - m_sentAt < next->pause) return;
    m_sentAt = now;
    Send(m_lstMsg, next, 0);
  } else if (m_bCanReqConnect) {
    if (m_onConnectServer) m_onConnectServer();
    m_bCanReqConnect = false;
  } else if (now - m_dwReqTime > 9999) {
    m_bCanReqConnect = true;
  }
}

void MsgMgrInstance::Update() {
  if (!m_lstSecondaryMsg.empty()) {
    if (NetworkUtility::IsConnected(1)) {
      Send(m_lstSecondaryMsg, m_lstSecondaryMsg.begin(), 1);
    } else if (m_bCanReqConnectAuto) {
      if (m_helper) {
        m_helper->ConnectServer();
        m_dwReqTimeAuto = UnManagedHelper::Fq_TimeGetTime();
      }
      m_bCanReqConnectAuto = false;
    } else if (UnManagedHelper::Fq_TimeGetTime() - m_dwReqTimeAuto > 299) {
      m_bCanReqConnectAuto = true;
    }
  }
  NetworkUtility::RecvMessage(1);
}

int32_t MsgMgrInstance::ParseVersion(std::string_view text) {
  const auto parts = Split(text, '.');
  int32_t result = 0, unit = 1;
  bool any = false;
  for (size_t i = parts.size(); i-- > 0;) {
    auto value = ParseNumber<int32_t>(parts[i]);
    if (!value) continue;
    if (i == 0) *value = WrapAdd(*value, 4);
    result = WrapAdd(result, WrapMul(*value, unit));
    unit = WrapMul(unit, 10);
    any = true;
  }
  return any ? result : -1;
}

} // namespace orvane
