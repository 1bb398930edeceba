// The player's counters, and the messages that set them.
#include "game/data/task_count.h"

#include "game/data/server_time.h"
#include "game/slots/task_facts.h"
#include "net/messages/enhancement.h"
#include "net/messages/time_and_old_shops.h"
#include "net/on_message.h"
#include "platform/single_instance.h"

namespace orvane {

// Keeps the player's counters as the server last sent them and tells the windows when they change.
// The handlers of InstallTaskCountReplies take messages apart and pass the counts to the one
// shared instance, whose setters store them and then run the functions in m_slots. A message
// brings either a whole list or a single counter, and some set the server's time or weekday as
// well. The handlers do nothing until InstallTaskCountReplies has been called.
CTaskCount& CTaskCount::Instance() { return SingleInstance<CTaskCount>(); }

CTaskCount::CTaskCount() {
  // Instance is looked up when a count is asked for, not here, where the object is still being
  // built. Before the first call of Instance, this hook is not set.
  TaskFacts::s_count = [](int32_t taskId) { return Instance().GetTaskCount(taskId); };
}

void CTaskCount::SetTaskCount(const Counts& counts) {
  // Stored before the slots run, so that they already see the new counts. Only a whole list runs
  // checkAdsTaskCount; a single change does not.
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

void InstallTaskCountReplies() {
  OnMessage<MsgSendRealTime>([](const auto& msg) {
    // Without a time text, neither of the two clocks is touched.
    if (msg.strTime.empty()) return;
    CServerTime::Instance().SetServerTime(msg.strTime);
    CServerTime::Instance().SetServerTimeEx(msg.lServerTime);
  });
  OnMessage<Msg_S_C_Ack_TaskCount_Change>(
      [](const auto& msg) { CTaskCount::Instance().SetTaskCount(msg.nQuestID, msg.nQuestCount); });
  OnMessage<Msg_Ack_TaskCount_TaskCountList>([](const auto& msg) {
    // The weekday goes first, so that what needUpdateUI starts finds it up to date.
    CServerTime::Instance().SetServerWeek(msg.stWeek);
    CTaskCount::Instance().SetTaskCount(msg.szQuestReceiveCount);
  });
  OnMessage<Msg_Ack_TaskCountEx_List>([](const auto& msg) {
    const auto& days = msg.m_Tack.m_DBTaskCountEx;
    // The list holds one entry for each day and is indexed by the weekday. A day outside it leaves
    // the old counts in place.
    if (msg.stWeek < 0 || msg.stWeek >= static_cast<int>(days.size())) return;
    CTaskCount::Instance().SetOtherCount(days[msg.stWeek].m_nTaskCountEx);
  });
  OnMessage<Msg_Ack_TaskCountEx_Change>(
      [](const auto& msg) { CTaskCount::Instance().SetOtherCount(msg.nQuestID, msg.nQuestCount); });
}

} // namespace orvane
