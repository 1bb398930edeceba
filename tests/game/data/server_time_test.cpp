// The server's clock between the times that the server tells.
#include "game/data/server_time.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct ServerTimeTest : testing::Test {
  ServerTimeTest() {
    Clock::GetInstance().SetManual();
    m_time.m_slots.checkOutLineTimeEarnings = [this] { m_calls += "earnings "; };
    m_time.m_slots.checkAllAlert = [this] { m_calls += "alert "; };
    m_time.m_slots.refeashUI = [this] { m_calls += "ui "; };
    m_time.m_slots.checkSave = [this] { m_calls += "save "; };
    m_time.m_slots.refreshWelfare = [this] { m_calls += "welfare "; };
    m_time.m_slots.requestServerTime = [this] { m_requests++; };
  }
  ~ServerTimeTest() override { DestroySingleInstances(); }

  std::string m_calls;
  int m_requests = 0;
  LogCapture m_log;
  CServerTime m_time;
};

} // namespace

TEST_F(ServerTimeTest, ReadsTheServersText) {
  EXPECT_EQ(m_time.GetCurMonthDays(), 0);
  EXPECT_LT(m_time.GetNowTime(), 0);
  m_time.SetServerTime("Mon Jan 05 23:59:58 2015");
  EXPECT_EQ(m_time.GetServerWeek(), 1);
  EXPECT_EQ(m_time.GetServerTime(), DateTime::Of(2015, 1, 5, 23, 59, 58));
  EXPECT_EQ(m_time.GetNowTime(), 1420473598);
  EXPECT_EQ(m_time.GetCurMonthDays(), 31);
  m_time.SetServerTime("Thu Mar  5 08:00:00 2015");
  EXPECT_EQ(m_time.GetServerTime(), DateTime::Of(2015, 3, 5, 8));
  EXPECT_EQ(m_calls, "earnings earnings ");

  for (const char* broken : {"Thu Mar  5 08:00:00 201", "Tho Mar  5 08:00:00 2016", "Fri Mer  5 08:00:00 2016",
                             "Fri Feb 30 08:00:00 2016", "Fri Mar  5 24:00:00 2016", "Fri Mar  5 08:xx:00 2016"})
    m_time.SetServerTime(broken);
  m_time.SetServerTime("");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 6);
  EXPECT_EQ(m_time.GetServerTime(), DateTime::Of(2015, 3, 5, 8));
  EXPECT_EQ(m_time.GetServerWeek(), 4);
  EXPECT_EQ(m_calls, "earnings earnings ");
}

TEST_F(ServerTimeTest, FramesMoveItOnSecondBySecond) {
  m_time.UpdateUI(5);
  m_time.SetServerTime("Mon Jan 05 10:00:00 2015");
  m_calls.clear();
  m_time.UpdateUI(0.6f);
  EXPECT_EQ(m_calls, "");
  m_time.UpdateUI(0.6f);
  EXPECT_EQ(m_calls, "alert ui save welfare ");
  for (int i = 0; i < 4; i++) m_time.UpdateUI(1.2f);
  EXPECT_EQ(m_time.GetServerTime(), DateTime::Of(2015, 1, 5, 10, 0, 6)); // five times 1.2 s
}

TEST_F(ServerTimeTest, AsksForTheTimeAroundEachHour) {
  m_time.SetServerTime("Mon Jan 05 10:58:58 2015");
  const std::pair<int, int> secondsAndRequests[] = {{1, 0}, {1, 1}, {59, 1}, {1, 2}, {3538, 2}};
  for (const auto& [seconds, requests] : secondsAndRequests) {
    for (int i = 0; i < seconds; i++) m_time.UpdateUI(1);
    EXPECT_EQ(m_requests, requests) << m_time.GetServerTime().Parts().minute;
  }
  m_time.UpdateUI(1);
  m_time.UpdateUI(1);
  EXPECT_EQ(m_requests, 3);
}

TEST_F(ServerTimeTest, TimestampsAreUtcAndDatesThoseOfTheServer) {
  EXPECT_EQ(m_time.secondToDataTime(0), DateTime::Of(1970, 1, 1, 8));
  EXPECT_EQ(ConvertDataTimeHelper::ConvertDataTimeLong(*DateTime::Of(1970, 1, 1, 8)), 0);
  EXPECT_EQ(m_time.DayToDataTime(86400), "1970-01-02");
  EXPECT_EQ(m_time.DayToDataTime(INT64_MAX), "9999-12-31");
  EXPECT_EQ(m_time.DayToDataTime(INT64_MIN), "0001-01-01");
  // Two local times an hour apart, wherever this runs.
  const DateTime local = *DateTime::Of(2015, 1, 5, 12) + TimeSpan{5 * TimeSpan::TicksPerMillisecond};
  const int64_t stamp = ConvertDataTimeHelper::DateTimeToLongTimeStamp(local);
  EXPECT_EQ(ConvertDataTimeHelper::DateTimeToLongTimeStamp(local + TimeSpan::FromHours(1)) - stamp, 3600000);
  EXPECT_EQ(stamp % 1000, 5);
  EXPECT_LE(std::abs(stamp - 1420459200005), 14 * 3600000);
}

TEST_F(ServerTimeTest, HoursOfTheDevicesDay) {
  m_time.SetServerTime("Mon Jan 05 03:00:00 2015");
  const auto at = [](int32_t hour, int32_t minute) {
    Clock::GetInstance().SetManual(DateTime::Of(2015, 1, 5, hour, minute)->Ticks / TimeSpan::TicksPerMillisecond);
  };
  at(19, 0);
  EXPECT_TRUE(m_time.IsInTimeRange(19, 0, 20, 30));
  EXPECT_TRUE(m_time.IsInTimeRange(12, 0, 24, 0));
  EXPECT_FALSE(m_time.IsInTimeRange(20, 0, 19, 0));
  EXPECT_FALSE(m_time.IsInTimeRange(18, 0, 19, 0));
}

TEST_F(ServerTimeTest, MillisecondsForMovement) {
  m_time.SetServerTimeEx(5000);
  Clock::GetInstance().Advance(250);
  EXPECT_EQ(m_time.GetSendServerTime(), 5000);
  m_time.CheckSendTime(false);
  EXPECT_EQ(m_time.GetSendServerTime(), 5250);
  EXPECT_EQ(m_time.GetSendClientTime(), m_time.GetBootTime());
}
