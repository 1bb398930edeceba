// The player's counters, as the server's messages set them.
#include "game/data/server_time.h"
#include "game/data/task_count.h"
#include "game/start/replies.h"
#include "net/messages/enhancement.h"
#include "net/messages/time_and_old_shops.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct TaskCountTest : testing::Test {
  TaskCountTest() {
    // Connects the messages with their handlers; it has to come before the first ProcessMsg.
    InstallReplies();
    // The slots write into this fixture, so the destructor has to remove the counters that hold
    // them.
    m_counts.m_slots = {[this] { m_calls += "ads "; }, [this] { m_calls += "update "; }};
  }
  ~TaskCountTest() override { DestroySingleInstances(); }
  // Returns the slots called by this one message, in their order.
  std::string Receive(MsgBase&& message) {
    m_calls.clear();
    message.ProcessMsg();
    return m_calls;
  }
  CTaskCount& m_counts = CTaskCount::Instance();
  std::string m_calls;
};

} // namespace

TEST_F(TaskCountTest, AllCountsAndOne) {
  Msg_Ack_TaskCount_TaskCountList all;
  all.stWeek = 3;
  // 7999 is the last valid id.
  all.szQuestReceiveCount[7999] = 5;
  EXPECT_EQ(Receive(std::move(all)), "ads update ");
  EXPECT_EQ(CServerTime::Instance().GetServerWeek(), 3);
  EXPECT_EQ(m_counts.GetTaskCount(7999), 5);

  // A count is kept in a signed byte, so 200 becomes 200 - 256 = -56. Ids outside the range change
  // nothing and call no slot.
  const struct { int32_t id, count, expected; } cases[] = {{7, 3, 3}, {7, 200, -56}, {8000, 3, 0}, {-1, 3, 0}};
  for (const auto& [id, count, expected] : cases) {
    Msg_S_C_Ack_TaskCount_Change change;
    change.nQuestID = id;
    change.nQuestCount = count;
    EXPECT_EQ(Receive(std::move(change)), expected ? "update " : "") << id;
    EXPECT_EQ(m_counts.GetTaskCount(id), expected) << id;
  }
}

TEST_F(TaskCountTest, OtherCountsAreThoseOfTheWeekday) {
  // Valid days are 0 to 6. For 7 and -1 the 7 set by day 6 stays, so the order of the days matters
  // here.
  for (const int16_t week : {0, 6, 7, -1}) {
    Msg_Ack_TaskCountEx_List list;
    list.stWeek = week;
    for (int day = 0; day < 7; day++) list.m_Tack.m_DBTaskCountEx[day].m_nTaskCountEx[2] = day + 1;
    Receive(std::move(list));
    EXPECT_EQ(m_counts.GetWingBless(), week == 0 ? 1 : 7) << week;
  }
  for (const int32_t index : {4, 10, -1}) {
    Msg_Ack_TaskCountEx_Change change;
    change.nQuestID = index;
    change.nQuestCount = 12;
    Receive(std::move(change));
    EXPECT_EQ(m_counts.GetOtherCountByIndex(index), index == 4 ? 12 : 0);
  }
  // Liveness is the count at index 4, set in the loop.
  EXPECT_EQ(m_counts.GetLiveness(), 12);
}

TEST_F(TaskCountTest, TheServersTimeComesWithItsMilliseconds) {
  MsgSendRealTime time;
  time.lServerTime = 5000;
  // Sends a copy, because the message is used again with a text.
  Receive(MsgSendRealTime(time));
  EXPECT_EQ(CServerTime::Instance().GetSendServerTime(), 0); // without a text neither counts
  time.strTime = "Mon Jan 05 23:59:58 2015";
  Receive(std::move(time));
  EXPECT_EQ(CServerTime::Instance().GetSendServerTime(), 5000);
  // The expected value is 15:59:58 UTC, so the text counts as a time eight hours ahead of UTC.
  EXPECT_EQ(CServerTime::Instance().GetNowTime(), 1420473598);
}
