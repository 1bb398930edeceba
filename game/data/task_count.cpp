// The player's counters, and the messages that set them.
#include "game/data/task_count.h"

#include "game/data/server_time.h"
#include "net/messages/enhancement.h"
#include "net/messages/time_and_old_shops.h"
#include "platform/single_instance.h"

namespace orvane {

CTaskCount& CTaskCount::Instance() { return SingleInstance<CTaskCount>(); }

void CTaskCount::SetTaskCount(const Counts& counts) {
  m_cTaskCount = counts;
  m_slots.checkAdsTaskCount();
  m_slots.needUpdateUI();
}

void CTaskCount::SetTaskCount(int32_t taskId, int32_t count) {
  if (!IsIn(m_cTaskCount, taskId)) return;
  m_cTaskCount[taskId] = static_cast<int8_t>(count);
  m_slots.needUpdateUI();
}

void CTaskCount::SetOtherCount(const OtherCounts& counts) {
  m_nOtherCount = counts;
  m_slots.needUpdateUI();
}

void CTaskCount::SetOtherCount(int32_t index, int32_t count) {
  if (!IsIn(m_nOtherCount, index)) return;
  m_nOtherCount[index] = count;
  m_slots.needUpdateUI();
}

static void Apply(const MsgSendRealTime& message) {
  if (message.strTime.empty()) return;
  CServerTime::Instance().SetServerTime(message.strTime);
  CServerTime::Instance().SetServerTimeEx(message.lServerTime);
}

static void Apply(const Msg_S_C_Ack_TaskCount_Change& message) {
  CTaskCount::Instance().SetTaskCount(message.nQuestID, message.nQuestCount);
}

static void Apply(const Msg_Ack_TaskCount_TaskCountList& message) {
  CServerTime::Instance().SetServerWeek(message.stWeek);
  CTaskCount::Instance().SetTaskCount(message.szQuestReceiveCount);
}

static void Apply(const Msg_Ack_TaskCountEx_List& message) {
  const auto& days = message.m_Tack.m_DBTaskCountEx;
  if (message.stWeek < 0 || message.stWeek >= static_cast<int>(days.size())) return;
  CTaskCount::Instance().SetOtherCount(days[message.stWeek].m_nTaskCountEx);
}

static void Apply(const Msg_Ack_TaskCountEx_Change& message) {
  CTaskCount::Instance().SetOtherCount(message.nQuestID, message.nQuestCount);
}

template <class Message> static void ApplyAs(const MsgBase& message) {
  if (const auto* one = dynamic_cast<const Message*>(&message)) Apply(*one);
}

bool CTaskCountNet::ProcessMsg(MsgBase& message) {
  ApplyAs<MsgSendRealTime>(message);
  ApplyAs<Msg_S_C_Ack_TaskCount_Change>(message);
  ApplyAs<Msg_Ack_TaskCount_TaskCountList>(message);
  ApplyAs<Msg_Ack_TaskCountEx_List>(message);
  ApplyAs<Msg_Ack_TaskCountEx_Change>(message);
  CTaskCount::Instance().m_slots.hideWait();
  return true;
}

} // namespace orvane
