// The tutorial's conditions and the way through its steps.
#include "engine/core/text.h"
#include "game/tables/guide_tables.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

using GuideTablesTest = TableTest;

// The cell is split three times: "#" parts the conditions, "|" the entries of one and "*" the
// fields of an entry. Guide 1 ends up with four: Task, Variable and TaskFight from CheckCondition,
// then one built from CheckType and CheckParam. Other is no known kind and is dropped whole.
TEST_F(GuideTablesTest, ConditionsForTheStart) {
  LoadTable("Guide",
            TableRow<CGuidePair>({{"ID", "1"},
                                  {"CheckType", "Task|任务"},
                                  {"CheckParam", "1003|1|2"},
                                  {"CheckCondition", "Task|1001*1|1002*0|1004#Variable|skillver*1|other*2#Other|1*1#"
                                                     "TaskFight|1*2*3*1|4*5*6|7*8*9*0*5"}}) +
                TableRow<CGuidePair>({{"ID", "2"}, {"CheckCondition", "Task|1001"}, {"CheckType", "Task"}}));
  const auto& conditions = CGuideTable::GetGuidePair(1)->GetStepConditions();
  ASSERT_EQ(conditions.size(), 4u);

  // 1004 has no state behind it and is left out, so two of the three quests remain. A state of 0,
  // as 1002 has, is a value like any other.
  ASSERT_EQ(conditions[0].ListQuestState.size(), 2u);
  EXPECT_EQ(conditions[0].ListQuestState[1].NKeyId, 1002);
  EXPECT_THAT(conditions[0].ListQuestState[1].ListValues, ElementsAre(0));
  ASSERT_EQ(conditions[1].ListVariables.size(), 2u);
  EXPECT_EQ(conditions[1].m_enCondType, CGuideCondition::eCondType_Variable);
  EXPECT_EQ(conditions[1].ListVariables[0].NKeyId, CGuideCondition::eType_SkillVer);
  EXPECT_EQ(conditions[1].ListVariables[1].NKeyId, CGuideCondition::eType_None);
  EXPECT_EQ(conditions[1].ListVariables[1].SKeyId, "other");
  // An entry needs at least four fields, which costs 4*5*6 its place. The third is the monster and
  // the fourth the result; the 5 behind 7*8*9*0 changes nothing.
  ASSERT_EQ(conditions[2].ListTaskFights.size(), 2u);
  EXPECT_EQ(conditions[2].ListTaskFights[0].NMonsterId, 3);
  EXPECT_TRUE(conditions[2].ListTaskFights[0].BResult);
  EXPECT_FALSE(conditions[2].ListTaskFights[1].BResult);
  EXPECT_EQ(conditions[3].ListQuestState[0].NKeyId, 1003);
  EXPECT_THAT(conditions[3].ListQuestState[0].ListValues, ElementsAre(1, 2));

  // Neither cell of this guide is complete: what remains is one condition that holds no quest, and
  // no error is logged.
  const auto& empty = CGuideTable::GetGuidePair(2)->GetStepConditions();
  ASSERT_EQ(empty.size(), 1u);
  EXPECT_THAT(empty[0].ListQuestState, IsEmpty());
  EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
}

TEST_F(GuideTablesTest, ConditionsForTheEnd) {
  const auto read = [](const char* type, const char* cell) {
    CGuidePair guide;
    guide.m_strFinishType = type;
    guide.m_strFinishCount = cell;
    guide.Init();
    return guide;
  };
  LoadTable("Guide", "1\n"); // from then on the names of the types are known
  const struct {
    // The operator stays 6 where the type takes none, the cell is too short or the word is
    // unknown. Skill_Count wants hero, skill and value, so 1*2*3 is read and 1*2 leaves the whole
    // condition at its defaults, without even the -1 behind it. An unknown word costs less: more|5
    // keeps its 5.
    const char *type, *cell, *read; // operator quest state hero check id skill value, the list, where to go
  } cases[] = {
      {"Task_State", "1001|2", "6 1001 2 0 0 0 0 0 [] 0 0"},
      {"Skill_Count", "GE|1*2*3|-1", "3 0 0 1 0 0 2 3 [] -1 0"},
      {"Skill_Count", "ge|1*2|-1", "6 0 0 0 0 0 0 0 [] 0 0"},
      {"Equip_Count", "ge|1*3|-1", "3 0 0 1 0 0 0 3 [] -1 0"},
      {"Hero_Count", "lt|5|-1|7", "0 0 0 0 0 0 0 5 [] -1 7"},
      {"Battle_Count", "eq", "6 0 0 0 0 0 0 0 [] 0 0"},
      {"Skill_Learned", "ue|-1*1*1000*4", "5 0 0 -1 1 1000 0 4 [] 0 0"},
      {"Skill_Used", "eq|0*2*10*7*x*8", "4 0 0 0 2 0 10 0 [7 8 ] 0 0"},
      {"Skill_Used", "eq|0*2*10", "6 0 0 0 0 0 0 0 [] 0 0"},
      {"Hero_Count", "more|5", "6 0 0 0 0 0 0 5 [] 0 0"},
  };
  for (const auto& test : cases) {
    const CGuidePair guide = read(test.type, test.cell);
    const CGuideFinishCondition* c = guide.GetFinishCondition();
    ASSERT_NE(c, nullptr) << test.cell;
    std::string list;
    for (int32_t value : c->LstValue) list += std::to_string(value) + " ";
    EXPECT_EQ(
        FormatText("{0} {1} {2} {3} {4} {5} {6} {7} [{8}] {9} {10}",
                   {static_cast<int32_t>(c->enGuideCondOperate), c->NQuestId, c->NState, c->NHeroId, c->NCheckType,
                    c->NIdOrType, c->NSkillType, c->NValue, list, c->NNextStepTypeSucc, c->NNextStepTypeFail}),
        test.read)
        << test.cell;
  }
  // Without a type or without a cell there is no condition at all, unlike a cell that is too
  // short.
  EXPECT_EQ(read("Hero_Count", "").GetFinishCondition(), nullptr);
  EXPECT_EQ(read("", "ge|1").GetFinishCondition(), nullptr);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1); // the value "x"
  EXPECT_EQ(read("Hero", "ge|1").GetFinishCondition(), nullptr);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=Hero"));
}

TEST_F(GuideTablesTest, TheWayThroughTheSteps) {
  const auto step = [](const char* id, const char* condition) {
    return TableRow<CGuideStepCfgPair>(
        {{"Index", id}, {"FinishType", "SkillAdvancedLv|等级"}, {"FinishCount", condition}});
  };
  LoadTable("Guide", "1,,0,0,,,,2005|2006|2007|2005,,,,\n2,,0,0,,,,,,,,\n");
  LoadTable("GuideStepCfg", step("1", "ge|5|-1|0") + step("2", "ge|5") + step("3", "ge|5|2007|-1") +
                                step("4", "ge|5|9999|2005") + step("5", "") + step("6", "eq") +
                                step("7", "eq|1|-1|-1"));
  const CGuidePair* guide = CGuideTable::GetGuidePair(1);
  const struct {
    // From index 1, a direction of -1 goes on to 2, and 0 or none stays at 1. A larger number is
    // the id of a step to look up in the guide, so 2007 gives 2 and 9999 gives -1. Step 5 has no
    // condition and goes on either way; step 6 has too short a cell and stays.
    int32_t step, met, notMet; // the index after 1
  } cases[] = {{1, 2, 1}, {2, 1, 1}, {3, 2, 2}, {4, -1, 0}, {5, 2, 2}, {6, 1, 1}, {7, 2, 2}};
  for (const auto& test : cases) {
    const CGuideStepCfgPair* row = CGuideStepCfgTable::GetGuideStepCfgPair(test.step);
    EXPECT_EQ(guide->GetNextIndex(1, *row, true), test.met) << test.step;
    EXPECT_EQ(guide->GetNextIndex(1, *row, false), test.notMet) << test.step;
  }
  // The direction holds the step's id and not its place in the guide; GetNextIndex turns 2007 into
  // index 2.
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(3)->GetNextStepType(true), CGuideStepCondition::eType_Specify);
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(3)->GetNextStepIndex(true), 2007);
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(1)->GetCondition()->NLevel, 5);
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(5)->GetCondition(), nullptr);
  // Steps do not know "eq".
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(7)->GetCondition()->EGuideStepOperate,
            EGuideCondOperate::eType_Max);

  // 2005 stands at 0 and at 3, and the first place counts. An unknown id gives -1, whereas a place
  // outside the list gives the id 0: with four entries, 4 is already past the end.
  EXPECT_EQ(guide->GetGuideIndex(2005), 0);
  EXPECT_EQ(guide->GetGuideIndex(1), -1);
  for (const auto& [index, id] : {std::pair(-1, 0), {1, 2006}, {4, 0}}) EXPECT_EQ(guide->GetGuideStep(index), id);
  EXPECT_EQ(CGuideTable::GetGuidePair(2)->GetTotalSteps(), 0);
}

TEST_F(GuideTablesTest, AStepReadsItsPlace) {
  LoadTable("GuideStepCfg", TableRow<CGuideStepCfgPair>({{"Index", "1"},
                                                         {"Size", "300|120"},
                                                         {"Pos", "1|-2.5|3"},
                                                         {"FinishType", "BaseAttriPoint"},
                                                         {"FinishCount", "ge|1"},
                                                         {"PanelRenderQ", "2|3100"}}) +
                                TableRow<CGuideStepCfgPair>({{"Index", "2"}}));
  const CGuideStepCfgPair* step = CGuideStepCfgTable::GetGuideStepCfgPair(1);
  // A vector needs three parts. 300|120 has two and stays zero instead of being filled halfway.
  EXPECT_EQ(step->m_vecSize, Vector3());
  EXPECT_EQ(step->m_vecPos, (Vector3{1, -2.5f, 3}));
  EXPECT_EQ(step->NPanelRenderStartAt, 3100);
  EXPECT_EQ(step->GetCondition(), nullptr);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=BaseAttriPoint"));
  EXPECT_EQ(CGuideStepCfgTable::GetGuideStepCfgPair(2)->NPanelRenderQ, -1);
}

// The order of the rows decides. Guide 6 waits for 5: if 5 was read before, its quest 9001 is
// marked, and if 5 comes later it is not. In the third case row 7, which waits for 6, follows
// both, and then 9001 is marked too.
TEST_F(GuideTablesTest, QuestsOfGuidesThatOthersWaitFor) {
  const struct {
    const char* rows; // id, quest, guide to wait for
    bool waitedFor;   // the guide with quest 9001
  } cases[] = {
      {"5,,9001,0\n6,,9002,5\n", true}, {"6,,9002,5\n5,,9001,0\n", false}, {"6,,9002,5\n5,,9001,0\n7,,9003,6\n", true}};
  for (const auto& test : cases) {
    // The tables are thrown away and registered anew so that no case sees the marks of the one
    // before; the check that follows runs ahead of loading and would fail on a leftover.
    DestroySingleInstances();
    AllTableDefines::RegisteAllTables();
    EXPECT_FALSE(CGuideTable::IsNeedCheckTaskState(9001));
    LoadTable("Guide", test.rows);
    EXPECT_EQ(CGuideTable::IsNeedCheckTaskState(9001), test.waitedFor) << test.rows;
    EXPECT_FALSE(CGuideTable::IsNeedCheckTaskState(9003));
  }
}
