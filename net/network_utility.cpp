// The dispatcher: filter, make, read, hand over.
#include "net/network_utility.h"

#include "engine/core/debug_custom.h"
#include "net/network_msg.h"
#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

namespace {
struct Dispatcher {
  bool (*canDoProcess)(int type) = nullptr;
  void (*registerAll)() = nullptr;
  std::unique_ptr<MsgBase> (*getMsgByType)(int type) = nullptr;
  std::unordered_map<int, std::string> processMsg; // accepted types, with their names for the log
};
} // namespace

static Dispatcher& State() { return SingleInstance<Dispatcher>(); }

template <class F> static void SetOnce(F& place, F callback) {
  if (!place) place = callback;
}

void NetworkUtility::SetCanDoProcessCallBack(bool (*canDoProcess)(int)) { SetOnce(State().canDoProcess, canDoProcess); }
void NetworkUtility::SetRegisterProcessMsgCallBack(void (*registerAll)()) { SetOnce(State().registerAll, registerAll); }
void NetworkUtility::SetGetMsgByTypeCallBack(std::unique_ptr<MsgBase> (*getMsgByType)(int)) {
  SetOnce(State().getMsgByType, getMsgByType);
}

void NetworkUtility::RegisterProcessMsg() {
  if (State().registerAll) State().registerAll();
}

void NetworkUtility::AddProcessMsg(int type, const char* className) { State().processMsg.emplace(type, className); }

static void LogTypeError(const char* what, int type, const std::string& className) {
  DebugCustom::LogError(what + std::to_string(type) + " ,msg = " + className);
}

static std::unique_ptr<MsgBase> GetMsg(int type, const std::string& className) {
  std::unique_ptr<MsgBase> msg = State().getMsgByType ? State().getMsgByType(type) : nullptr;
  if (!msg) {
    LogTypeError("Msg not find ,cur type = ", type, className);
    return nullptr;
  }
  msg->Init(0);
  if (msg->m_sMsgHead.MsgType() != type) LogTypeError("Msg type errlr ,cur type = ", type, className);
  return msg;
}

std::unique_ptr<MsgBase> NetworkUtility::CreateMsg(int type) {
  const MsgInfo* info = NetworkMsg::GetInfo(type);
  const std::string className = info ? info->name : "?";
  std::unique_ptr<MsgBase> msg = GetMsg(type, className);
  if (!msg) DebugCustom::LogError(className + "找不到消息");
  return msg;
}

bool NetworkUtility::ProcessMsg(const uint8_t* frame, int size) {
  if (!frame || State().processMsg.empty()) return false;
  MsgHeader header;
  WireReader headReader(frame, size);
  header.Init(headReader);
  const int type = header.MsgType();
  const auto accepted = State().processMsg.find(type);
  if (accepted == State().processMsg.end()) {
    DebugCustom::LogWarning(std::to_string(type) + " Not Find The Msg DoProcessMsg Funs!");
    return false;
  }

  if (State().canDoProcess && !State().canDoProcess(type)) return true;
  std::unique_ptr<MsgBase> msg = GetMsg(type, accepted->second);
  if (!msg) return true;
  WireReader reader(frame, size);
  msg->Init(reader);
  if (reader.Error()) {
    DebugCustom::LogError(accepted->second + " " + reader.Error());
    return true;
  }
  msg->ProcessMsg();
  return true;
}

} // namespace orvane
