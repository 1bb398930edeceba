// NPCs, titles, the opening of features, and what is told about quests.
#include "game/slots/edition.h"
#include "game/tables/feature_table.h"
#include "game/tables/npc_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/title_table.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using NpcAndTaskTablesTest = TableTest;

TEST_F(NpcAndTaskTablesTest, NpcsHaveNamesAndKinds) {
  // The name holds a backslash and an n, which loading turns into a line break. Of a kind such as
  // Normal|普通 the part before the bar counts.
  LoadTable("Npc",
            TableRow<CNpcPair>({{"NpcID", "7"}, {"NpcName", "柳\\n掌柜"}, {"NpcType", "Normal|普通"}, {"Mask", "-1"}}));
  EXPECT_EQ(CNpcTable::GetNpcName(7), "柳\n掌柜");
  EXPECT_EQ(CNpcTable::GetNpcName(8), "");
  // -1 in this unsigned field means that all its bits are set.
  EXPECT_EQ(CNpcTable::GetNpcPair(7)->m_uMask, UINT32_MAX);
  EXPECT_EQ(CNpcTable::GetNpcType(CNpcTable::GetNpcPair(7)->m_strNpcType), eNpcType_Normal);
  EXPECT_EQ(CNpcTable::GetNpcType("Shop"), eNpcType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=Shop"));
  std::string name, text;
  EXPECT_FALSE(CNpcTable::GetNpcTypeString(eNpcType_Restore, name, text));
}

TEST_F(NpcAndTaskTablesTest, PrizesOfAFriendlyFight) {
  LoadTable("NpcQieCuo", "1,7,,,12|12|x|70000|5\n2,7,,,\n");
  // Repeats, text and the too large 70000 are left out, and the order of the rest is kept.
  EXPECT_THAT(CNpcQieCuoTable::GetNpcQieCuoPair(1)->m_lstShowItemIDs, ElementsAre(12, 5));
  EXPECT_THAT(CNpcQieCuoTable::GetNpcQieCuoPair(2)->m_lstShowItemIDs, testing::IsEmpty());
}

TEST_F(NpcAndTaskTablesTest, TitlesByNameAndRanking) {
  using Titles = CreputelistTable;
  LoadTable("reputelist", "1,Hero,,,,1*10||2|3*x|1*20|4*-5,0,0,0,\n2,hero,,,,,0,57,0,\n9,Far,,,,,0,58,0,\n");
  // Entries that are empty, lack a value or have an unreadable one are dropped. The second value
  // for attribute 1 is dropped too, but with a message, and negative values are allowed.
  EXPECT_EQ(Join(Titles::GetReputeById(1)->mapAttr), "1*10 4*-5 ");
  EXPECT_TRUE(m_log.Has("csv: CreputelistTable 1 ReputeAttr has an attribute twice"));
  // The number of rows, not the highest id, which is 9.
  EXPECT_EQ(Titles::GetReputeListSize(), 3);
  // Case does not matter, so rows 1 and 2 share a name, and the first of them wins.
  EXPECT_EQ(Titles::GetReputeByName("HERO"), Titles::GetReputeById(1));
  EXPECT_EQ(Titles::GetReputeByName("far"), Titles::GetReputeById(9)); // the last one, behind a gap
  EXPECT_EQ(Titles::GetReputeByName(""), nullptr);
  EXPECT_EQ(Titles::GetReputeByToptitleIndex(57), Titles::GetReputeById(2));
  EXPECT_EQ(Titles::GetReputeByToptitleIndex(58), nullptr);
}

TEST_F(NpcAndTaskTablesTest, WhatOpensAFeatureFollowsTheEdition) {
  // The kind is read up to the bar and must match in case: Task|任务 is known, while task is logged
  // and becomes None.
  LoadTable("SystemLimit_wz", "1,Practice|练功,,Level,20,0,0,7,30,\n2,Alchemy,,Task|任务,0,3001,-1,3002,0,\n"
                              "3,Smith,,task,0,0,0,0,0,\n");
  const auto row = CSystemLimit_wzTable::GetSystemLimit_wzPair;
  EXPECT_EQ(row(1)->LimitType, eLimitType_Level);
  EXPECT_EQ(row(2)->LimitType, eLimitType_Task);
  EXPECT_EQ(row(3)->LimitType, eLimitType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=task"));
  EXPECT_EQ(row(1)->GetNeedLevel(), 20);
  EXPECT_EQ(row(2)->GetNeedID(), 3001);
  // The getters look at this flag when they are called, so the rows loaded above answer
  // differently without a new load. The flag outlives the test and has to be set back at its end,
  // or later tests would read the other columns.
  Edition::m_bPalor = true;
  EXPECT_EQ(row(1)->GetNeedLevel(), 30);
  EXPECT_EQ(row(2)->GetNeedID(), 3002);
  Edition::m_bPalor = false;

  EXPECT_EQ(CSystemLimit_wzTable::GetOpenType("MiJing"), 32);
  std::string name, text;
  EXPECT_TRUE(CSystemLimit_wzTable::GetOpenTypeString(36, name, text));
  EXPECT_EQ(name + " " + text, "ContendMines ContendMines");
  // eOpenType_Max bounds the features and is not one itself, so it has no name.
  EXPECT_FALSE(CSystemLimit_wzTable::GetOpenTypeString(eOpenType_Max, name, text));
}

TEST_F(NpcAndTaskTablesTest, WhereAQuestLeads) {
  LoadTable("TaskHelp", TableRow<CTaskHelpPair>({{"Id", "3001"},
                                                 {"TaskType", "3"},
                                                 {"Guide", "3*1*10*20|3*1*50*60|5*2*7*8|4*3*1"},
                                                 {"GuideNpc", "9*1*6*1001"}}) +
                            TableRow<CTaskHelpPair>({{"Id", "40000"}, {"TaskType", "4"}}));
  const CTaskHelpPair& task = *CTaskHelpTable::GetTaskHelpById(3001);
  // The first two numbers of a Guide entry are the key, the others x and z, with y left at 0. Of
  // the two entries for 3*1 the first wins, and 4*3*1 lacks a number, so asking for 4 and 3 gives
  // the zero position.
  EXPECT_EQ(task.GetGuildPos(3, 1), (Vector3{10, 0, 20}));
  EXPECT_EQ(task.GetGuildPos(4, 1), Vector3());
  EXPECT_EQ(task.GetGuildPos(5, 2), (Vector3{7, 0, 8}));
  EXPECT_EQ(task.GetGuildPos(4, 3), Vector3());
  // The last number of the entry is the NPC. Its second number, 1, tells these two calls apart:
  // asking with 2 finds nothing and gives NPC 0.
  EXPECT_EQ(task.GetGuildNpc(3, 1).nNpcID, 1001);
  EXPECT_EQ(task.GetGuildNpc(3, 2).nNpcID, 0);

  EXPECT_EQ(CTaskHelpTable::GetTaskTypeByID(3001), 3);
  // 40000 does have a row, of type 4, which the next line finds by its index. By its id the type
  // is still -1, the same answer as for an id without a row.
  for (int32_t id : {3002, 40000, -1}) EXPECT_EQ(CTaskHelpTable::GetTaskTypeByID(id), -1) << id;
  EXPECT_EQ(CTaskHelpTable::GetTaskByIndex(1)->m_nId, 40000);
  // Indexes start at 0, so the count itself is the first one past the end.
  for (int32_t index : {-1, CTaskHelpTable::GetTaskHelpCount()})
    EXPECT_EQ(CTaskHelpTable::GetTaskByIndex(index), nullptr) << index;
  EXPECT_EQ(CTaskHelpTable::GetTaskHelpById(-1), nullptr);
}
