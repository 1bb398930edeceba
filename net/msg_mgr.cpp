// The game channel's queue and connect sequence.
#include "net/msg_mgr.h"

#include "engine/core/debug_custom.h"
#include "net/messages/session_requests.h"
#include "net/msg_mgr_instance.h"
#include "net/network_utility.h"
#include "net/unmanaged_helper.h"
#include "platform/single_instance.h"

namespace orvane {

CCfg& CCfg::Instance() { return SingleInstance<CCfg>(); }

void CCfg::SetLoginData(const std::string& address, int port, const std::string& backAddress, int backPort) {
  m_szDstIP = address;
  m_iServerPort = port;
  m_szBackIP = backAddress;
  m_iBackPort = backPort;
}

MsgMgr& MsgMgr::GetInstance() { return SingleInstance<MsgMgr>(); }

MsgMgr::MsgMgr() : Singleton(true) {
  MsgMgrInstance::GetInstance().SetOnConnectServerCallBack([] { GetInstance().OnConnectServer(); });
}

bool MsgMgr::InsertMsg(std::unique_ptr<MsgBase> msg, int channel, int64_t pause) {
  if (!msg) return false;
  const ConnectionOwner* owner = GetInstance().m_owner;
  if (owner && owner->LocalVersion()) return true; // nobody is there who could hear it
  const int type = msg->m_sMsgHead.MsgType();
  const bool bCheck = type == Msg_C_S_Req_ServerTime::Type || type == MsgPing::Type;
  MsgMgrInstance::GetInstance().InsertMsg(std::move(msg), bCheck, channel, pause);
  return true;
}

void MsgMgr::OnConnectServer() {
  if (m_owner && m_owner->HasMainScreen()) MsgMgrInstance::GetInstance().ConnectServerTime();
}

void MsgMgr::Arm(Request& request, bool bReLogin) {
  if (request.m_bWaitSendMsg) return;
  m_dwConnectedTime = UnManagedHelper::Fq_TimeGetTime();
  request = {true, bReLogin};
}

bool MsgMgr::ConnectServer(bool bCheck, bool bGate) {
  m_bNeedReLoginCallSet = !bCheck;
  if (!m_owner) return false;
  if (bCheck) {
    const int server = m_owner->ChooseServer();
    if (server >= 0)
      LastConnectServerID = server;
    else
      DebugCustom::LogError("ServerListXML Err!!!");
  }
  if (!bGate) return m_owner->ConnectLogin();
  m_owner->ConnectGate();
  return false;
}

void MsgMgr::ConnectCall() {
  if (!m_bNeedReLoginCallSet) return;
  m_bNeedReLoginCallSet = false;
  if (m_owner) m_owner->OnConnectionBack();
}

void MsgMgr::MoveTo(const std::string& address, int port, const std::string& backAddress, int backPort) {
  MsgMgrInstance::GetInstance().LeaveConnection();
  NetworkUtility::ConnectServer(address, port, backAddress, backPort, 0);
}

void MsgMgr::CloseNetwork() {
  MsgMgrInstance::GetInstance().LeaveConnection();
  NetworkUtility::Close(0);
}

void MsgMgr::SendConnectToMsg_Login() {
  if (m_owner) m_owner->SendLogin();
}

void MsgMgr::SendConnectToMsg_Gate() {
  auto msg = NetworkUtility::CreateMsg<Msg_G2GW_AllocClient>();
  if (!msg) return;
  if (m_owner) msg->m_sMsgHead.m_nServerID = m_owner->GateServerID();
  if (m_gate.m_bReLogin)
    NetworkUtility::SendMessage(*msg, 0);
  else
    InsertMsg(std::move(msg), 0);
}

void MsgMgr::SingletonBeforeUpdate(const FrameTime&) {
  if (m_owner && m_owner->LocalVersion()) return;
  MsgMgrInstance::GetInstance().SingletonBeforeUpdate(m_owner && m_owner->IsComingBack());
  if (IsConnecting()) CompleteConnect();
}

// Sends the armed request when the channel is up, and connects anew when it does not come up.
void MsgMgr::CompleteConnect() {
  const bool bGate = !m_login.m_bWaitSendMsg;
  if (NetworkUtility::IsConnected(0)) {
    bGate ? SendConnectToMsg_Gate() : SendConnectToMsg_Login();
    (bGate ? m_gate : m_login).m_bWaitSendMsg = false;
    return;
  }
  const int64_t now = UnManagedHelper::Fq_TimeGetTime();
  if (now - m_dwConnectedTime <= 10000) return;
  ConnectServer(m_owner && !m_owner->HasEnteredWorld(), bGate);
  m_dwConnectedTime = now;
}

} // namespace orvane
