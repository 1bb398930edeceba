// When a shop's offers are due, and how often the server is asked for them.
#include "game/data/server_time.h"
#include "game/features/shops/timed_shop.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct TimedShopTest : testing::Test {
  TimedShopTest() {
    Clock::GetInstance().SetManual();
    m_clock.SetServerTime("Wed Jan 07 04:00:00 2015");
    m_shop.due = [this] { return m_due; };
    m_shop.request = [this](bool isFree) { (isFree ? m_free : m_paid)++; };
    m_due = m_clock.GetServerTime() + TimeSpan::FromSeconds(10);
  }
  ~TimedShopTest() override { DestroySingleInstances(); }
  void Pass(int seconds) {
    for (int i = 0; i < seconds * 10; i++) {
      Clock::GetInstance().StartFrame(0.1);
      m_clock.UpdateUI(0.1f);
      m_shop.Update();
    }
  }

  CServerTime& m_clock = CServerTime::Instance();
  TimedShop m_shop;
  DateTime m_due;
  int m_free = 0, m_paid = 0;
};

} // namespace

TEST_F(TimedShopTest, AsksOnceWhenTheTimeHasCome) {
  m_shop.Open();
  Pass(9);
  EXPECT_EQ(m_free, 0);
  EXPECT_EQ(m_shop.SecondsLeft(), 1);
  Pass(60);
  EXPECT_EQ(m_free, 1);
  EXPECT_FALSE(m_shop.Ask(false)); // one at a time
  m_due = m_clock.GetServerTime() + TimeSpan::FromHours(1);
  m_shop.OnAnswer();
  Pass(60);
  EXPECT_EQ(m_free, 1);
  EXPECT_TRUE(m_shop.Ask(false));
  EXPECT_EQ(m_paid, 1);
}

TEST_F(TimedShopTest, AsksLessAndLessForWhatDoesNotCome) {
  m_due = {};
  m_shop.Open();
  const int pauses[] = {5, 10, 20, 40, 60, 60};
  int asked = 1;
  for (const int pause : pauses) {
    EXPECT_EQ(m_free, asked);
    m_shop.OnAnswer();
    Pass(pause - 1);
    EXPECT_EQ(m_free, asked) << pause;
    Pass(2);
    asked++;
  }
  m_shop.Close(); // the answer is lost
  m_shop.Open();
  EXPECT_EQ(m_free, asked + 1);
}

TEST_F(TimedShopTest, OffersLastUntilAMomentOrForATime) {
  const int64_t now = m_clock.GetNowTime(), hour = 3600, day = 24 * hour;
  const TimeSpan four = TimeSpan::FromHours(4), five = TimeSpan::FromHours(5);
  const struct {
    ResetTimes times;
    int64_t seconds;
  } cases[] = {
      {{five, -1, now, 9 * day}, hour},
      {{four, -1, now, 9 * day}, day}, // just now counts as past
      {{five, -1, now - hour, 2 * hour - 600}, 3000},
      {{four, 1, now, 9 * day}, 5 * day}, // next Monday
      {{four, 3, now, 9 * day}, 7 * day},
      {{five, 3, now, 9 * day}, hour},
      {{five, -1, now - 3 * hour, hour}, -2 * hour},
  };
  for (const auto& [times, seconds] : cases)
    EXPECT_EQ((NextReset(times) - m_clock.GetServerTime()).TotalSeconds(), seconds);
}
