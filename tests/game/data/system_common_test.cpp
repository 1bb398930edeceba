// The system parameters: what their sections do in their own way, and the look-ups.
#include "game/data/system_common.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

#include <new>

using namespace orvane;

namespace {

// The log belongs to the fixture, so the errors of several Read calls within a test add up.
struct SystemCommonTest : testing::Test {
  // Wraps the sections in a root element and reads them into new settings, so that nothing carries
  // over from one call to the next except the log.
  SystemCommon Read(const std::string& sections) const {
    SystemCommon settings;
    settings.LoadXML("<r>" + sections + "</r>");
    return settings;
  }
  LogCapture m_log;
};

// Copies the map in its own order into a vector, which can be compared with a written list; the
// order of the entries is thereby checked too.
template <class K, class V> std::vector<std::pair<K, V>> Entries(const OrderedMap<K, V>& map) {
  return {map.begin(), map.end()};
}
using Numbers = std::vector<std::pair<int32_t, int32_t>>;

} // namespace

TEST_F(SystemCommonTest, DefaultsHoldWithoutAFile) {
  // The memory is filled with a pattern before the object is built in it. A field that the
  // constructor forgets then shows garbage instead of a zero that happens to be right.
  alignas(SystemCommon) static char memory[sizeof(SystemCommon)];
  std::fill(std::begin(memory), std::end(memory), '\xCD');
  // Without parentheses after the type, since value-initialisation may set the memory to zero
  // first and hide a forgotten field.
  SystemCommon& settings = *new (memory) SystemCommon;
  EXPECT_TRUE(settings.m_bLoginUseAcc);
  EXPECT_EQ(settings.m_fAutoIdleIntervalMax, 10);
  EXPECT_EQ(settings.m_SpeedUpFight_OpenLevel, 40);
  EXPECT_EQ(settings.m_nTianFu_GengGai_ItemID, 60055);
  EXPECT_EQ(settings.m_nChallengeBoss_SilverMax, 0); // in no list
  EXPECT_EQ(settings.m_nWeaponEntryRateProbability, 0);
  EXPECT_EQ(settings.m_hrWuShiShopResetCoolDownDaily, TimeSpan());
  // With no list read, every level answers with one hero, and GetFightLevelByIndex below answers
  // with level 1.
  EXPECT_EQ(settings.GetMaxFightHero(99), 1);
  EXPECT_EQ(settings.GetFightLevelByIndex(4), 1);
  EXPECT_EQ(settings.GetTianFuUnLockMin(1), 500);
  EXPECT_EQ(settings.GetResetTianFuItemCount(0), 99);
  EXPECT_EQ(settings.GetTianFuLockNeedZiZhi(0), 500);
  // Unknown sections and a root without sections are no errors; only a text without any content
  // is.
  settings.LoadXML("<r><mainbattle/><x/></r>");
  settings.LoadXML("<r/>");
  EXPECT_TRUE(m_log.m_lines.empty());
  settings.LoadXML({});
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
  // An object built in given memory is not destroyed by itself, and what its members hold would
  // leak.
  settings.~SystemCommon();
}

TEST_F(SystemCommonTest, TheFirstErrorEndsTheReading) {
  // The second ReturnCity sets the item to 9 and then fails at its price. What was read up to
  // there stays, so the price is still 8 from the first, and AutomaticMax behind the error keeps
  // its default.
  const SystemCommon settings = Read("<ReturnCity itemID='7' Price='8'/><ReturnCity itemID='9' Price='?'/>"
                                     "<AutomaticMax max='1'/>");
  EXPECT_EQ(settings.m_nReturnCityItemID, 9);
  EXPECT_EQ(settings.m_nReturnCityItemIDPrice, 8);
  EXPECT_EQ(settings.m_AutomaticMax, 200000000);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(SystemCommonTest, HoursAndMapsAreFoundInTheirLists) {
  // The id is read as an unsigned 32-bit number, so -1 becomes 4294967295. The <x> in between is
  // skipped, which is why 4 is not found.
  SystemCommon settings = Read("<CanelAutoMap><Map ID='-1'/><x ID='4'/><Map ID='3'/></CanelAutoMap>"
                               "<StaminaTask><Time start='8' end='12' taskID='1'/></StaminaTask>"
                               "<StaminaTask><Time start='12' end='18' taskID='2'/></StaminaTask>"
                               "<Kestrun RoleRotate='1|2' MonsterRotate='0|-90|5'/>");
  EXPECT_TRUE(settings.IsCanelAutoMap(4294967295));
  EXPECT_FALSE(settings.IsCanelAutoMap(4));
  EXPECT_TRUE(settings.IsCanShowDropItemName(3));
  // Both ends of the hours count, so 12 fits the task from 8 to 12 and the one from 12 to 18; the
  // first in the file wins. The two sections add up instead of replacing each other.
  EXPECT_EQ(settings.GetStaminaTaskCfg(12).nTaskID, 1);
  EXPECT_EQ(settings.GetStaminaTaskCfg(18).nTaskID, 2);
  // An hour in no range gives an empty entry with task 0.
  EXPECT_EQ(settings.GetStaminaTaskCfg(19).nTaskID, 0);
  // A rotation needs three parts: '1|2' leaves the vector at zero.
  EXPECT_EQ(settings.m_vecRoleRotate, Vector3());
  EXPECT_EQ(settings.m_vecMonsterRotate, (Vector3{0, -90, 5}));
}

TEST_F(SystemCommonTest, LineUpGrowsWithTheLevel) {
  const SystemCommon rising = Read("<Tesk_MaxFightHero><Element level='1' value='1'/><Element level='10' value='2'/>"
                                   "<Element level='30' value='3'/></Tesk_MaxFightHero>");
  // The last entry whose level has been reached decides: 9 is still below the entry for 10, and 99
  // stays at the entry for 30.
  EXPECT_EQ(rising.GetMaxFightHero(9), 1);
  EXPECT_EQ(rising.GetMaxFightHero(10), 2);
  EXPECT_EQ(rising.GetMaxFightHero(99), 3);
  // The look-up in the other direction: a line-up of 3 opens at level 30.
  EXPECT_EQ(rising.GetFightLevelByIndex(3), 30);
  EXPECT_TRUE(m_log.m_lines.empty());
  // Once a list exists, a number that is not in it gives 0 and a log line, not the 1 that holds
  // without a list.
  EXPECT_EQ(rising.GetFightLevelByIndex(4), 0);
  EXPECT_TRUE(m_log.Has("GetFightLevelByIndex  No nIndex"));
  // The entries are used in the order of the file and not sorted. Level 20 is below the 30 of the
  // first entry, so the answer is 1, and the entry for level 1 behind it is not reached.
  const SystemCommon falling =
      Read("<Tesk_MaxFightHero><Element level='30' value='3'/><Element level='1' value='2'/></Tesk_MaxFightHero>");
  EXPECT_EQ(falling.GetMaxFightHero(20), 1);
  // The log line of GetFightLevelByIndex above is therefore not of the level Error.
  EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
  // Two entries with the same value are an error, even at different levels. Only the log matters
  // here, so the settings are dropped.
  Read("<Tesk_MaxFightHero><Element level='30' value='3'/><Element level='1' value='3'/></Tesk_MaxFightHero>");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(SystemCommonTest, ManualScoresFillTheirGaps) {
  // Levels without an entry take the last value other than 0 before them, and 0 if there is none.
  // With 2 giving 5 and 3 giving 0, level 3 keeps its 0 but level 4 is 5 again. Of two entries for
  // level 0 the later wins, and level 10 is outside the ten places and changes nothing.
  const std::pair<std::string, std::array<int32_t, 10>> cases[] = {
      {"", {}},
      {"<Jingyan Level='2' Value='5'/><Jingyan Level='6' Value='8'/>", {0, 0, 5, 5, 5, 5, 8, 8, 8, 8}},
      {"<Jingyan Level='2' Value='5'/><Jingyan Level='3' Value='0'/>", {0, 0, 5, 0, 5, 5, 5, 5, 5, 5}},
      {"<Jingyan Level='0' Value='1'/><x/><Jingyan Level='0' Value='2'/><Jingyan Level='10' Value='9'/>",
       {2, 2, 2, 2, 2, 2, 2, 2, 2, 2}},
  };
  for (const auto& [levels, expected] : cases) {
    const SystemCommon settings =
        Read("<MainBattle OpenLevel='1' ShowLevel='1'><SpeedUp_Miji id='7'>" + levels + "</SpeedUp_Miji></MainBattle>");
    for (int32_t level = 0; level < 10; level++) EXPECT_EQ(settings.GetFightSpeedUpScore(7, level), expected[level]);
    // Levels outside 0 to 9 give 0 instead of reading past the table.
    EXPECT_EQ(settings.GetFightSpeedUpScore(7, -1), 0);
    EXPECT_EQ(settings.GetFightSpeedUpScore(7, 10), 0);
    // The id is listed even when it has no levels at all.
    EXPECT_EQ(settings.GetFightSpeedUpMijiID(), std::vector<int32_t>{7});
  }
}

TEST_F(SystemCommonTest, WhatGrowthNeedsIsFoundByItsStep) {
  // Single='letters' is no error but simply false. The two ranges of TianShuEff overlap on
  // purpose, and the one with the higher index stands first.
  const SystemCommon settings = Read(
      "<Tesk_Skill_Version Single='letters'/>"
      "<Tesk_TianFuCfg ItemID_CS='1' ItemID_GG='2' ChangeTianFuNeedCount='3' ResetTianFuNeedBoxTipsQuality='4'>"
      "<unlock><element num='1' min='20' max='30'/></unlock>"
      "<TianFuXiaoHaos><xiaohao Index='2' count='4' needZiZhi='100'/></TianFuXiaoHaos></Tesk_TianFuCfg>"
      "<TianShuEff><element index='4' min='1' max='10' effResID='1'/><element index='2' min='5' max='20' effResID='2'/>"
      "</TianShuEff>");
  EXPECT_FALSE(settings.SignleSkillVersion);
  // The value read replaces the default 500, and a step that the list lacks gives 0.
  EXPECT_EQ(settings.GetTianFuUnLockMin(1), 20);
  EXPECT_EQ(settings.GetTianFuUnLockMin(2), 0);
  EXPECT_EQ(settings.GetResetTianFuItemCount(2), 4);
  // 7 lies in both ranges, 1 to 10 and 5 to 20, and the first in the file is taken, not the lowest
  // index. 11 lies only in the second and 21 in neither.
  EXPECT_EQ(settings.GetTianShuEffCfg(7).nResID, 1u);
  EXPECT_EQ(settings.GetTianShuEffCfg(11).nResID, 2u);
  EXPECT_EQ(settings.GetTianShuEffCfg(21).nResID, 0u);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
}

TEST_F(SystemCommonTest, WeeklyShopsBeginAnew) {
  const std::string first = "<Tesk_WuShiShopCfg><cool_down reset_cycle='4:30,8'><rank level='1' time='3600'/>"
                            "<rank level='2' time='1800'/></cool_down><reset_prices><price num='1' price='10'/>"
                            "<price num='3' price='50'/><price num='2' price='30'/><price num='-1' price='99'/>"
                            "</reset_prices></Tesk_WuShiShopCfg>";
  const SystemCommon settings = Read(first);
  EXPECT_EQ(settings.m_hrWuShiShopResetCoolDownDaily, TimeSpan::FromSeconds(4 * 3600 + 30 * 60));
  // The part behind the comma is the day; 8 comes out as 1.
  EXPECT_EQ(settings.m_nWuShiShopResetCoolDownWeekly, 1);
  EXPECT_EQ(settings.m_uiWuShiShopCoolDownMax, 3600u);
  // 50 is the price for num 3, although it is not the last in the file. The 99 under num -1 is
  // stored as the fourth price but does not raise the maximum.
  EXPECT_EQ(settings.m_uiWuShiShopResetPriceMax, 50u);
  EXPECT_EQ(settings.m_mapWuShiShopResetPrice.size(), 4u);
  // The other shop had no section and keeps its zero time.
  EXPECT_EQ(settings.m_hrShengWangShopResetCoolDownDaily, TimeSpan());
  // An empty section of the same name starts the shop over: the prices go, the day returns to 0
  // and the time to 22 hours. That time comes from reading a section; without one it is zero.
  const SystemCommon again = Read(first + "<Tesk_WuShiShopCfg/>");
  EXPECT_EQ(again.m_hrWuShiShopResetCoolDownDaily, TimeSpan::FromHours(22));
  EXPECT_EQ(again.m_nWuShiShopResetCoolDownWeekly, 0);
  EXPECT_EQ(again.m_uiWuShiShopResetPriceMax, 0u);
  EXPECT_TRUE(again.m_mapWuShiShopResetPrice.empty());
}

TEST_F(SystemCommonTest, RewardsLeaveOutWhatIsMalformed) {
  // A reward must have exactly two parts, so 'abc' and '102*1*5' are left out, and the second 101
  // does not overwrite the first.
  const SystemCommon settings = Read(
      "<Shortcut TaskID='1' Reward='101*2|abc|102*1*5|101*9|103*4'/>"
      "<YueKaCfg TaskID='2'><item VipCount='1' RewardItemID='5' RewardItemCount='1'/><item VipCount='3' "
      "RewardItemID='5' RewardItemCount='2'/></YueKaCfg>"
      "<AutoHangup ShowLayer='0' UseLayer='0' BaseTime='0' VipValidity='0' VipAddTime='0' VipTaskID='0' "
      "VipAddMoveSpeed='0' VipAddQN='0' BuyVipShowDay='0' BuyVipDiamondID='0'>"
      "<element ItemID='1' Count='6' BagMin='0' BagMax='50'/><element ItemID='2' Count='7' BagMin='50' BagMax='100'/>"
      "</AutoHangup><Entrance TaskID='1'/>");
  EXPECT_EQ(Entries(settings.m_mapShortcutReward), (Numbers{{101, 2}, {103, 4}}));
  // The VipCount sorts the rewards: 1 goes to the single list and 3 to the double one.
  EXPECT_EQ(Entries(settings.mapYueKaReward_Single), (Numbers{{5, 1}}));
  EXPECT_EQ(Entries(settings.mapYueKaReward_Double), (Numbers{{5, 2}}));
  // The lower end of a bag range is excluded and the upper included, so 50 belongs only to the
  // range from 0 to 50, and 0 to no range.
  EXPECT_EQ(Entries(settings.GetAutoHangupVipItemByBagSize(50)), (Numbers{{1, 6}}));
  EXPECT_TRUE(settings.GetAutoHangupVipItemByBagSize(0).empty());
  EXPECT_TRUE(m_log.Has("Entrance has no Reward"));
}

TEST_F(SystemCommonTest, ABrokenEntryOfTheRealmOrTheBossEndsItsList) {
  const std::string board =
      "<Chessboard ClaimkeysTime='0' ClaimkeysTimeMax='0' ClaimkeysID='0' ClaimkeysVipID='0' TotalMax='0' TaskID='0'>"
      "<element index='1' min='0' max='99' ismax='-1'/><element index='2' min='500' max='1000' "
      "ismax='1'/></Chessboard>";
  const std::string realm = "<MiJing ResetMj='0' OpenLevel='0' OpenLayer='0'>" + board;
  const SystemCommon settings = Read(realm + "</MiJing><ChallengeBoss StartTime='0:00' EndTime='0:30' TaskID='1' "
                                             "TaskMax='2'><element day='0' bossid='3' HardLevel='4' desc='a\\nb'/>"
                                             "<element day='1' bossid='3' HardLevel='4'/></ChallengeBoss>");
  // The maximum is the min of the entry marked ismax='1', not its max of 1000.
  EXPECT_EQ(settings.m_ClaimkeysMax, 500);
  // Above the range of the last entry, 5000 still finds that entry, while -1 below finds an empty
  // one with index 0.
  EXPECT_EQ(settings.GetClaimkeysCfgByVar(5000).nIndex, 2);
  EXPECT_TRUE(settings.GetClaimkeysCfgByVar(5000).bMax);
  // Only a positive ismax marks the entry; -1 does not.
  EXPECT_FALSE(settings.GetClaimkeysCfgByVar(50).bMax);
  EXPECT_EQ(settings.GetClaimkeysCfgByVar(-1).nIndex, 0);
  EXPECT_EQ(settings.m_hrMiJingResetCoolDownDaily, TimeSpan());
  // The attribute holds a backslash and an n, which become a line break.
  EXPECT_EQ(settings.GetChallengeBossMonsterCfg(0).strDesc, "a\nb");
  // The entry without desc is dropped, and the one for day 0 read before it stays.
  EXPECT_EQ(settings.GetChallengeBossMonsterCfg(1).nBossId, 0);
  EXPECT_TRUE(m_log.Has("element has no desc"));
  // With another child behind the board the maximum ends at 0, so here the board counts only as
  // the last child of MiJing.
  EXPECT_EQ(Read(realm + "<later/></MiJing>").m_ClaimkeysMax, 0);
}

TEST_F(SystemCommonTest, WeaponTiersByLevel) {
  const std::string tiers[] = {"<element index='1' addVar='100' Min='1' Max='10'/>",
                               "<element index='2' addVar='250' Min='11' Max='20'/>",
                               "<element index='3' addVar='500' Min='21' Max='30'/>"};
  // The arguments are places in tiers, so the same three tiers can be written in any order.
  const auto read = [&](int a, int b, int c) {
    return Read("<Weapon ForgeExchange='0' ForgeExp='0' ForgeVipExp='0'><WeaponLevelEnergy>" + tiers[a] + tiers[b] +
                tiers[c] +
                "</WeaponLevelEnergy><SkillLevel><element Lv='1' Min='0' Max='2'/>"
                "<element Lv='2' Min='3' Max='5'/></SkillLevel></Weapon>");
  };
  const SystemCommon rising = read(0, 1, 2);
  // 15 lies in the second tier and has the third above it. 25 lies in the last, so the next is -1.
  // 40 lies in none, which gives 0 now and -1 next.
  const struct { int32_t level, now, next; } cases[] = {{15, 250, 500}, {25, 500, -1}, {40, 0, -1}};
  for (const auto& test : cases) {
    EXPECT_EQ(rising.GetWeaponLevelEnergyByLevel(test.level), test.now);
    EXPECT_EQ(rising.GetWeaponLevelNextEnergyByLevel(test.level), test.next);
  }
  // With the third tier first in the file, level 5 must still lead to 250. Taking the first entry
  // above the level would give 500.
  EXPECT_EQ(read(2, 0, 1).GetWeaponLevelNextEnergyByLevel(5), 250);
  EXPECT_EQ(rising.GetWeaponSkillLevelByStar(3).nLv, 2);
  // Stars beyond the last range give an empty entry and not the highest level.
  EXPECT_EQ(rising.GetWeaponSkillLevelByStar(6).nLv, 0);
}
