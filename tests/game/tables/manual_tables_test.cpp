// Manuals: the skills that they teach, what raising these costs, and what becomes of surplus manuals.
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/manual_table.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Most tests look at one manual: LoadManual fills the table with a single row and returns a
// reference into it, good for as long as that table stands. SkillOf and BreachOf turn a null
// pointer into -1, so that a list of cases can hold "none" as a number.
struct ManualTablesTest : TableTest {
  using Cells = std::initializer_list<std::pair<std::string_view, std::string_view>>;

  static const CMartialCheatsPair& LoadManual(Cells cells) {
    LoadTable("MartialCheats", TableRow<CMartialCheatsPair>(cells));
    return CMartialCheatsTable::Rows()[0];
  }
  static int32_t SkillOf(const CMartialCheatsPair::CMijiBreachSkill* skill) { return skill ? skill->ustSkillID : -1; }
  static int32_t BreachOf(const CMartialCheatsPair::CMijiUpgradeSkillCfg* config) {
    return config ? config->ustBreach : -1;
  }
};

} // namespace

TEST_F(ManualTablesTest, SkillsComeWithBreakthroughs) {
  const CMartialCheatsPair& manual = LoadManual({{"MijiId", "8"},
                                                 {"UnlockSkills", "101*1|102*3|103*5"},
                                                 {"UnlockDesc", "a|b|c|d|e|f"},
                                                 {"SkillDesc", "x\\ny|z"},
                                                 {"UpgradeMijiCfg", "3#201*202|7#301"}});
  EXPECT_EQ(manual.GetMijiBaseSkill().ustSkillID, 101);
  // The base skill keeps the backslash and the n as they stand, while the manual's own text has a
  // real line break.
  EXPECT_EQ(manual.GetMijiBaseSkill().strSkillDesc, "x\\ny");
  EXPECT_EQ(manual.m_strSkillDesc, "x\ny|z");
  // Texts go by breakthrough and not by skill: index 4 is breakthrough 5, which brings 103 and has
  // the fifth text.
  EXPECT_EQ(manual.m_pArrBreachSkills[4].strUnlockDesc, "e");
  // Breakthrough 0 gives an entry whose skill is 0, whereas 2 gives no entry because no skill
  // comes with it. The next one is the nearest above: 102 comes at 3, seen from 1 as well as from
  // 2.
  const struct {
    uint16_t breach;
    int32_t now, next;
  } breaches[] = {{0, 0, 101}, {1, 101, 102}, {2, -1, 102}, {5, 103, -1}};
  for (const auto& test : breaches) {
    EXPECT_EQ(SkillOf(manual.GetMijiBreachInfo(test.breach)), test.now) << test.breach;
    EXPECT_EQ(SkillOf(manual.GetMijiNextBreachInfo(test.breach)), test.next) << test.breach;
  }
  // A refined skill is traced back through its breakthrough: 202 is in the list for 3, and 3
  // brought 102. No skill comes with 7, so 301 leads nowhere.
  const std::pair<uint16_t, int32_t> origins[] = {{102, 102}, {202, 102}, {301, -1}, {999, -1}};
  for (const auto& [skill, origin] : origins)
    EXPECT_EQ(SkillOf(manual.GetMijiBreachInfoBySkillID(skill)), origin) << skill;
}

TEST_F(ManualTablesTest, RefiningDependsOnBreakthroughs) {
  const CMartialCheatsPair& manual = LoadManual({{"MijiId", "8"},
                                                 {"UpgradeMijiCfg", "5#1*2*3*4|5#1*2|2#1*x*3"},
                                                 {"UpgradeSkillDesc", "5#a*b|2#c|5#d"},
                                                 {"UpgradeSkillDesc1", "2#a|9#b|2#c"},
                                                 {"UpgradeSkillDesc2", "2#a"}});
  // The 4 comes from the first list for 5, though 5#1*2 then replaces that list. Descriptions for
  // the same breakthrough are joined instead: a and b, then d.
  EXPECT_EQ(manual.MijiMaxJingYanLevel, 4);
  EXPECT_THAT(manual.GetMijiUpgradeSkillCfg(5)->ulstUpgradeSkill, ElementsAre(1, 2));
  EXPECT_THAT(manual.GetMijiUpgradeSkillCfg(2)->ulstUpgradeSkill, ElementsAre(1, 0, 3)); // later levels keep theirs
  EXPECT_THAT(manual.GetMijiUpgradeSkillCfg(5)->ulstUpgradeSkillDesc, ElementsAre("a", "b", "d"));
  EXPECT_THAT(manual.GetMijiUpgradeSkillCfg(2)->ulstUpgradeSkillDesc1, ElementsAre("a"));
  // The 9 in UpgradeSkillDesc1 has no list of skills. That ends the reading, so 2#c is lost and so
  // is this next column.
  EXPECT_THAT(manual.GetMijiUpgradeSkillCfg(2)->ulstUpgradeSkillDesc2, IsEmpty());
  EXPECT_TRUE(m_log.Has("MartialCheats UpgradeSkillDesc1 is ERROR!!! MijiID=8"));

  // Among the lists within maxBreach that reach the level, the highest breakthrough is taken:
  // level 2 gives 5 with a limit of 9 and 2 with a limit of 4. Level 3 leaves 2, the one with
  // three skills, and level 4 nothing, in spite of the maximum of 4.
  const struct {
    int32_t level, maxBreach, config;
  } configs[] = {{2, 9, 5}, {2, 4, 2}, {2, 1, -1}, {3, 9, 2}, {4, 9, -1}};
  for (const auto& test : configs)
    EXPECT_EQ(BreachOf(manual.GetMijiUpgradeSkillCfgByJingYanLevel(test.level, test.maxBreach)), test.config)
        << test.level << " " << test.maxBreach;
  // Level 1 needs 5 although the list for 2 has that level as well. 10 is the answer when no list
  // from minBreach on reaches the level.
  const struct { int32_t level, minBreach, breach; } needs[] = {{1, 0, 5}, {3, 0, 2}, {3, 3, 10}, {4, 0, 10}};
  for (const auto& test : needs)
    EXPECT_EQ(manual.GetJingYanLevelNeedBreach(test.level, test.minBreach), test.breach)
        << test.level << " " << test.minBreach;
}

TEST_F(ManualTablesTest, WhoMayLearnAManual) {
  const CMartialCheatsPair& manual = LoadManual({{"MijiId", "8"},
                                                 {"OnlyTheyCanLearn", "3#4|5"},
                                                 {"OnlyTheyCanNotLearn", "6|7|6|8"},
                                                 {"RecommendedOccupation", "2|3"}});
  // Heroes may be parted by # or by |. One that is listed twice ends the list but stays in it, as
  // do those before. A manual without a recommendation suits occupation 1 too.
  EXPECT_TRUE(manual.IsItAExclusiveSkill());
  for (uint16_t hero : {3, 4, 5}) EXPECT_TRUE(manual.OnlyICanLearn(hero)) << hero;
  EXPECT_FALSE(manual.OnlyICanLearn(6));
  EXPECT_TRUE(manual.OnlyICanNotLearn(7));
  EXPECT_FALSE(manual.OnlyICanNotLearn(8)); // behind the mistake
  EXPECT_TRUE(m_log.Has("MartialCheats OnlyTheyCanNotLearn is ERROR!!! 内容重复  MijiID=8"));
  EXPECT_TRUE(manual.IsRecommendOccupation(3));
  EXPECT_FALSE(manual.IsRecommendOccupation(1));
  EXPECT_TRUE(CMartialCheatsPair().IsRecommendOccupation(1));
}

// The counts show the order of reading: skills, camps, refining, heroes. A bad camp in row 2
// leaves no configuration; a bad hero in row 3 comes after it and even keeps hero 1. Row 4 has a
// skill that is no number, which is logged but stops nothing.
TEST_F(ManualTablesTest, AMistakeEndsWhatComesAfterIt) {
  const struct {
    const char *skills, *camps, *heroes, *complaint;
    size_t configs, learners;
  } cases[] = {{"101*1|102|103*5", "", "1", "MartialCheats is ERROR!!! MijiID=1", 0, 0},
               {"101*1", "2|x", "1", "MartialCheats  RecommendedOccupation is ERROR!!! MijiID=2", 0, 0},
               {"101*1", "2", "1|x", "MartialCheats OnlyTheyCanLearn is ERROR!!! 非数值类型 MijiID=3", 1, 1},
               {"x*1|102*2", "2", "1", "MartialCheatsTable 4 UnlockSkills has no number", 1, 1}};
  std::string rows;
  for (int32_t id = 1; const auto& test : cases)
    rows += TableRow<CMartialCheatsPair>({{"MijiId", std::to_string(id++)},
                                          {"MartialTyp", "1"},
                                          {"UnlockSkills", test.skills},
                                          {"UpgradeMijiCfg", "1#5"},
                                          {"RecommendedOccupation", test.camps},
                                          {"OnlyTheyCanLearn", test.heroes}});
  LoadTable("MartialCheats", rows);
  for (int32_t id = 1; const auto& test : cases) {
    const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(id++);
    EXPECT_TRUE(m_log.Has(test.complaint)) << test.complaint;
    EXPECT_EQ(manual->m_dcUpgradeSkillCfg.size(), test.configs) << test.complaint;
    EXPECT_EQ(manual->m_lustOnlyTheyCanLearn_HeroCsvID.size(), test.learners) << test.complaint;
  }
  EXPECT_EQ(CMartialCheatsTable::GetMijiByType(1).size(), 4u);
  EXPECT_THAT(CMartialCheatsTable::GetMijiByType(2), IsEmpty());
}

TEST_F(ManualTablesTest, PricesOfRefining) {
  EXPECT_EQ(CMartialCheats_UpgradeTable::GetPinJieMaxLevel(1), 0);
  LoadTable("MartialCheats_Upgrade", "1,10,20,30,40,50,1,2,3,4,5\n2,11,0,31,0,70000,1,2,3,4,5\n");
  // The highest level is the last with a price other than 0: grade 2 costs 20 and then 0, so it
  // ends at 1. Prices are cut to 16 bits, and 70000 - 65536 = 4464. Grades outside 1 to 5 give
  // 65535.
  const struct {
    int32_t grade;
    uint16_t maxLevel, price, refund; // the last two at level 2
  } cases[] = {{0, 0, 65535, 65535}, {1, 2, 11, 1}, {2, 1, 0, 2}, {5, 2, 4464, 5}, {6, 0, 65535, 65535}};
  const CMartialCheats_UpgradePair* row = CMartialCheats_UpgradeTable::GetMartialCheats_UpgradePair(2);
  for (const auto& test : cases) {
    EXPECT_EQ(CMartialCheats_UpgradeTable::GetPinJieMaxLevel(test.grade), test.maxLevel) << test.grade;
    EXPECT_EQ(row->CmeValue(test.grade), test.price) << test.grade;
    EXPECT_EQ(row->RefundValue(test.grade), test.refund) << test.grade;
  }
}

TEST_F(ManualTablesTest, PricesOfRaisingASkill) {
  LoadTable("Skill_TuPo_wz", "1,4*1|2*2|5*3,,4*1,,,4*9,,,,,11,12,13,14,15\n"
                             "3,4*1|2,,4*1,,,,,,,,0,0,0,0,0\n"
                             "2,,,x*1|2*5,,,,,,,,0,0,0,0,0\n"
                             "4,,,,,,,,,,1*1,0,0,0,0,0\n");
  const auto items = [](const CSkill_TuPo_wzPair::CValues* values) {
    std::string text;
    for (const CSkill_TuPo_wzPair::CValue& value : *values)
      text += std::to_string(value.m_ustItemID) + "*" + std::to_string(value.m_nCount) + " ";
    return text;
  };
  const auto row = CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair;
  // A cell gives two values at most, so 5*3 is dropped, and an unused place reads 0*0. In row 3
  // the 2 has no count, which brings a message; x*1 in row 2 becomes 0*0 and 2*5 is still read.
  EXPECT_EQ(items(row(1)->GetMijiLevelupCossume(ePinJie_Basis)), "4*1 2*2 ");
  EXPECT_EQ(items(row(1)->GetMijiLevelupRefund(ePinJie_Basis)), "4*9 0*0 ");
  EXPECT_EQ(items(row(1)->GetMijiLevelupCossume(ePinJie_Die)), "0*0 0*0 ");
  EXPECT_EQ(items(row(3)->GetMijiLevelupCossume(ePinJie_Basis)), "4*1 0*0 ");
  EXPECT_TRUE(m_log.Has("Skill_TuPo_wz is ERROR!!! Index=3"));
  EXPECT_EQ(items(row(2)->GetMijiLevelupCossume(ePinJie_Superior)), "0*0 2*5 ");
  const struct {
    // Grade 3 has costs in the rows 1, 3 and 2, in that order, and ends at 2. Grade 5 has a refund
    // in row 4 but no cost, and a refund does not count.
    int32_t grade, time, maxLevel; // the last row with a price, though its level is not the highest
  } cases[] = {{0, 0, 0}, {1, 11, 3}, {2, 12, 0}, {3, 13, 2}, {5, 15, 0}, {6, 0, 0}};
  for (const auto& test : cases) {
    EXPECT_EQ(row(1)->GetMijiBreachTime(test.grade), test.time) << test.grade;
    EXPECT_EQ(CSkill_TuPo_wzTable::GetPinJieMaxLevel(test.grade), test.maxLevel) << test.grade;
  }
  // These grades give null, so the lambda items must not be called with them: it follows the
  // pointer without asking.
  for (int32_t grade : {0, 6}) {
    EXPECT_EQ(row(1)->GetMijiLevelupCossume(grade), nullptr) << grade;
    EXPECT_EQ(row(1)->GetMijiLevelupRefund(grade), nullptr) << grade;
  }
}

TEST_F(ManualTablesTest, ManualsThatAreAskedFor) {
  // Both tables read the cell alike and keep three entries. 2*5101*1 has a field too many, 1*10
  // one too few, 3 is no known kind and the last bar has nothing behind it; x counts as 0.
  const std::string needs = "2*5101|1*10*3|2*5101*1|1*10|3*1|2*x|";
  LoadTable("MartialConvert", "1,5001," + needs + ",0,0,\n2,5001,,0,0,\n");
  LoadTable("MartialOfferRewardTask_wz", "1,0,0," + needs + ",0,0,0,,\n");
  const auto text = [](const std::vector<SNeedMiji>& list) {
    std::string needed;
    for (const SNeedMiji& need : list)
      needed += (need.eNeedMijiType == SNeedMiji::eType_MijiID ? "id " : "any ") + std::to_string(need.stIDorCat) +
                "*" + std::to_string(need.stRank) + " ";
    return needed;
  };
  EXPECT_EQ(text(CMartialConvertTable::GetMartialConvertPair(1)->m_lstNeedMiji), "id 5101*0 any 10*3 id 0*0 ");
  EXPECT_EQ(text(CMartialConvertTable::GetMartialConvertPair(2)->m_lstNeedMiji), "");
  EXPECT_EQ(text(CMartialOfferRewardTask_wzTable::GetMartialOfferRewardTask_wzPair(1)->m_lstNeedMiji),
            "id 5101*0 any 10*3 id 0*0 ");
}
