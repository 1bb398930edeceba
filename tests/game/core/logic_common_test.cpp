// Editions, the server's switches, and how amounts and times are written.
#include "game/core/logic_common.h"

#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>
#include <limits>

using namespace orvane;

namespace {

class LogicCommonTest : public testing::Test {
protected:
  ~LogicCommonTest() override {
    DestroySingleInstances();
    Edition::m_bPalor = Edition::m_bRecvedLoginInfo = Edition::bAlwaysSkin = false;
  }
  LogCapture m_log;
  LogicCommon& m_common = LogicCommon::Instance();
};

} // namespace

TEST_F(LogicCommonTest, AmountsAreCutToTwoDecimals) {
  struct Case {
    int64_t number;
    const char* text;
  };
  const int64_t least = std::numeric_limits<int64_t>::min();
  for (const Case& test : {Case{0, "0"},
                           {9999, "9999"},
                           {-9999, "-9999"},
                           {10000, "1.00万"},
                           {11400, "1.14万"},
                           {12345, "1.23万"},
                           {99999, "9.99万"},
                           {-12345, "-1.24万"},
                           {123456789, "1.23亿"},
                           {100000000000, "1.00千亿"},
                           {least, "-92233720.37千亿"}})
    EXPECT_EQ(LogicCommon::FormatCommonNumString(test.number), test.text);
  EXPECT_EQ(LogicCommon::FormatCommonNumString(123456789, true), "+1.23亿");
  EXPECT_EQ(LogicCommon::FormatCommonNumString(12.5), "12.5");
  EXPECT_EQ(LogicCommon::FormatCommonNumString(-12345.5), "-1.24万");
}

TEST_F(LogicCommonTest, MoneyIsCountedInLiangAndWen) {
  struct Case {
    int64_t number;
    const char* text;
  };
  for (const Case& test : {Case{999, "999文"},
                           {-500, "-500文"},
                           {1000, "1两"},
                           {1234, "1两234文"},
                           {-1500, "-1两500文"},
                           {12345678, "1.235万两"},
                           {20000000, "2万两"},
                           {-150000000000, "-1.5亿两"}})
    EXPECT_EQ(LogicCommon::FormatMoneyString(test.number), test.text);
  EXPECT_EQ(LogicCommon::FormatMoneyString(-1500, false), "1两500文");
}

TEST_F(LogicCommonTest, TimesOfTheDay) {
  EXPECT_EQ(LogicCommon::GetTimeString(59), "00:00:59");
  EXPECT_EQ(LogicCommon::GetTimeString(86399), "23:59:59");
  EXPECT_EQ(LogicCommon::FormatChronoTime(11), "亥");
  EXPECT_EQ(LogicCommon::FormatChronoTime(12), "");
  Cfg_Data::Instance().m_nChrono_Step = 0;
  EXPECT_EQ(LogicCommon::CalculateSecondToChrono(500), 0);
  Cfg_Data::Instance().m_nChrono_Step = 100;
  EXPECT_EQ(LogicCommon::CalculateSecondToChrono(1350), 1);
  EXPECT_EQ(LogicCommon::CalculateChronoToSecond(13), 100);
}

// The start waits for the first of the two newer messages. The older one may come before it and wakes nobody for good.
TEST_F(LogicCommonTest, TheFirstEditionMessageLetsTheStartGoOn) {
  int asked = 0, repeats = 0;
  m_common.m_CallbackCheckMsg = [&] {
    asked++;
    return Edition::m_bRecvedLoginInfo;
  };
  m_common.m_CallbackRepeat = [&] { repeats++; };
  m_common.OnEdition(LogicCommon::CDCode, 1);
  EXPECT_EQ(asked, 0);
  m_common.OnEdition(LogicCommon::CDCode, 0);
  EXPECT_EQ(asked, 1);
  EXPECT_TRUE(Edition::m_bPalor);
  m_common.OnEdition(LogicCommon::CDCodeEx1, 1, false);
  EXPECT_EQ(asked, 2);
  EXPECT_FALSE(m_common.m_bVerifyResource);
  m_common.OnEdition(LogicCommon::CDCodeEx1, 1, true);
  m_common.OnEdition(LogicCommon::CDCode, 0);
  EXPECT_EQ(asked, 2);
  EXPECT_EQ(repeats, 1);
  EXPECT_FALSE(m_common.m_bVerifyResource);
}

TEST_F(LogicCommonTest, TheServerSwitchesModules) {
  TeskModuleCfgMgr& modules = TeskModuleCfgMgr::GetInstance();
  SystemCommon::Instance().SignleSkillVersion = true;
  EXPECT_TRUE(modules.SingleSkillVersion()); // the file's word
  modules.Analyze("skill_version|0");
  EXPECT_FALSE(modules.SingleSkillVersion());
  modules.Analyze("SKILL_VERSION|1");
  EXPECT_TRUE(modules.SingleSkillVersion());

  modules.Analyze("yabiao_close| +1");
  for (const char* broken : {"yabiao_close|x", "yabiao_close|1|2", "yabiao_close", "", "|", "level_gift|0"})
    modules.Analyze(broken);
  EXPECT_TRUE(modules.YaBiao_ForceClose());
  modules.Analyze("yabiao_close|2");
  EXPECT_FALSE(modules.YaBiao_ForceClose());
}
