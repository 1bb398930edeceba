// The tasks that the player has, could take, and follows.
#include "game/data/quests/quest_mgr.h"
#include "game/data/server_time.h"
#include "game/features/player/char_var.h"
#include "game/features/tasks/task_window.h"
#include "game/slots/bag_slots.h"
#include "game/tables/task_tables.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/system_unlock.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_info.h"
#include "tests/game/ui/window_fixture.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

namespace {

using Tasks = WZ_GameMain_TaskData;

struct TaskTest : WindowTest {
  static constexpr int16_t kFirst = 3001;

  TaskTest() {
    CServerTime::Instance().SetServerTime("Mon Jan 05 12:00:00 2015");
    LoadTable("String_client", "489,,failed,\n494,,{0} {1}/{2},\n");
    LoadItems(CItemCommon{.ustItemID = 5811, .strItemName = "root", .ucItemType = ITEMTYPE_TASK});
    MakeWindows();
    m_entry.charinfo.baseinfo.liveinfo.ustLevel = 10;
    CMainRolePlayer::EnterWorld(m_entry);
  }
  ~TaskTest() override { CMainRolePlayer::LeaveWorld(); }

  // Quests of these types, numbered from 3001; each asks for three roots.
  static void Make(const std::vector<int>& types, const std::string& more = "") {
    std::string rows;
    for (size_t i = 0; i < types.size(); i++) {
      const int id = kFirst + static_cast<int>(i);
      rows +=
          TableRow<CTaskHelpPair>({{"Id", std::to_string(id)}, {"Level", "1"}, {"TaskType", std::to_string(types[i])}});
      CQuestMgr::Instance().ParseQuest("[Name] quest" + std::to_string(id) +
                                           "\n[State] 0 open\n[State] 1 gather\n[NextStateNeed] Item 5811 3\n" + more +
                                           "[State] -1 over\n",
                                       static_cast<uint32_t>(id));
    }
    LoadTable("TaskHelp", rows);
  }
  static void SetState(int32_t quest, int32_t state) {
    CMainRolePlayer::Get()->m_quests.ChangeQuestState(quest, state);
    CharVar::Instance().CharVar_UpdateTaskUI = true;
    Tasks::GetInstance().Update();
  }
  static std::vector<int32_t> Listed(eTaskShowType page) {
    std::vector<int32_t> ids;
    for (const STaskData& task : Tasks::GetInstance().UpdateTaskList(page)) ids.push_back(task.nTaskID);
    return ids;
  }

  MsgAckEnterWorld2 m_entry;
};

} // namespace

TEST_F(TaskTest, MainTasksComeFirstAndOneIsOfferedWhileNoneIsUnderWay) {
  Make({enum_Type_Lateral, enum_Type_Masterstroke, enum_Type_Masterstroke, enum_Type_Adventure});
  for (int32_t id = kFirst; id < kFirst + 4; id++) SetState(id, 0);
  EXPECT_THAT(Listed(eTask_Main), ElementsAre(3002, 3001));
  EXPECT_THAT(Listed(eTask_Adventure), ElementsAre()); // those are only met
  SetState(3001, 1);
  SetState(3003, 1);
  SetState(3004, 1);
  EXPECT_THAT(Listed(eTask_Main), ElementsAre(3003, 3001));
  EXPECT_THAT(Listed(eTask_Adventure), ElementsAre(3004));
  SetState(3003, -1);
  EXPECT_THAT(Listed(eTask_Main), ElementsAre(3002, 3001));
}

TEST_F(TaskTest, AQuestOpensItsFeatureOnceItIsAccepted) {
  Make({enum_Type_Lateral});
  LoadTable("SystemLimit_wz", "28,YaBiao,,Task|quest,0,3001,1,3001,0,accept it first,\n");
  CMainRolePlayer& hero = *CMainRolePlayer::Get();
  for (const auto& [state, isOpen] : {std::pair(0, false), {1, true}, {-1, true}, {0, false}}) {
    hero.ChangeQuestState(3001, state);
    EXPECT_EQ(CheckSystemUnlocked(28), isOpen) << state;
  }
}

TEST_F(TaskTest, AnEndedQuestGoesThoughAnItemForAnotherOneCameAtOnce) {
  Make({enum_Type_Lateral, enum_Type_Lateral});
  SetState(3001, 1);
  SetState(3002, 1);
  CharVar& news = CharVar::Instance();
  CMainRolePlayer::Get()->m_quests.ChangeQuestState(3001, -1);
  news.CharVar_UpdateTaskUI = news.m_bNeedRebuild = true; // by 2072
  news.AddNeedRefTasks({3002});                           // by the bag
  Tasks::GetInstance().Update();
  EXPECT_THAT(Listed(eTask_Main), ElementsAre(3002));
}

TEST_F(TaskTest, ThePlayerFollowsFiveAtMostAndHisChoiceStays) {
  Make(std::vector<int>(6, enum_Type_Lateral));
  Tasks& tasks = Tasks::GetInstance();
  for (int32_t id = kFirst; id < kFirst + 6; id++) SetState(id, 1);
  EXPECT_TRUE(tasks.IsTaskTracked(3005)); // by itself, while there is room
  EXPECT_FALSE(tasks.IsTaskTracked(3006) || tasks.AddTaskTrack(3006, true));
  tasks.AddTaskUnTrack(3002);
  EXPECT_TRUE(tasks.AddTaskTrack(3006, true));
  tasks.AddTaskUnTrack(3006);
  tasks.UpdateTaskList();
  EXPECT_FALSE(tasks.IsTaskTracked(3002));
  SetState(3002, -1);
  SetState(3002, 1); // a new beginning
  EXPECT_TRUE(tasks.IsTaskTracked(3002));
}

TEST_F(TaskTest, ATaskTellsHowFarItIsAndHowLongItLasts) {
  Make({enum_Type_Masterstroke}, "[Time] 9000 late\n[DeliverNpc] Ling\n");
  BagSlots::Get().itemCount = [](uint32_t) { return 2; };
  SetState(kFirst, 1);
  const auto text = [] { return Tasks::GetInstance().UpdateTaskList(eTask_Main).at(0).Target(); };
  EXPECT_EQ(text(), "gather\nroot 2/3");
  const int64_t now = CServerTime::Instance().GetNowTime();
  SQuestStateTime& time = CMainRolePlayer::Get()->m_values.Features().sQuestTimeData[0];
  const std::pair<int16_t, const char*> cases[] = {{3725, "01:02:05"}, {125, "02:05"}};
  for (const auto& [seconds, left] : cases) {
    time = {kFirst, seconds, now};
    EXPECT_EQ(text(), "gather\nroot 2/3\n" + std::string(left));
  }
  time.dwStartTime = now - 500;
  EXPECT_TRUE(text().ends_with("\n00:00"));
}

TEST_F(TaskTest, TheArrowPointsAtThePlaceAndThenAtWhoeverWaits) {
  const std::string place = std::to_string(CMainRolePlayer::Get()->GetMapID()) + "*1*58*56";
  LoadTable("TaskHelp",
            TableRow<CTaskHelpPair>({{"Id", "3001"}, {"TaskType", "3"}, {"FinishNpcId", "6"}, {"Guide", place}}));
  Make({enum_Type_Lateral}); // the row above stays
  CNpc* girl = GameNpcMgr::GetInstance().Create(9);
  girl->m_nNpcID = 6;
  int roots = 2;
  BagSlots::Get().itemCount = [&](uint32_t) { return roots; };
  const auto arrow = [] { return Tasks::GetInstance().InitGuildArrow(); };
  SetState(3001, 1);
  CMainRolePlayer::Get()->m_quests.CheckTaskIsDone(3001);
  EXPECT_EQ(arrow(), Vector3(58, 0, 56));
  roots = 3;
  CMainRolePlayer::Get()->m_quests.CheckTaskIsDone(3001);
  EXPECT_EQ(arrow(), girl->GetPos());
}

TEST_F(TaskTest, ATaskAlsoGoesOnOnOtherMaps) {
  LoadContentTable("MapPoint");
  LoadTable("TaskHelp", TableRow<CTaskHelpPair>(
                            {{"Id", "3001"}, {"TaskType", "3"}, {"FinishNpcId", "3"}, {"Guide", "12*1*58*56"}}));
  Make({enum_Type_Lateral}); // the row above stays
  int roots = 2;
  BagSlots::Get().itemCount = [&](uint32_t) { return roots; };
  SetState(kFirst, 1);
  const auto expect = [](int32_t map, Vector3 ground) {
    const auto place = Tasks::WhereNext(kFirst);
    ASSERT_TRUE(place);
    EXPECT_EQ(place->map, map);
    EXPECT_EQ(place->ground, ground);
  };
  expect(12, {58, 0, 56});
  roots = 3;
  CharVar::Instance().CheckTaskItem(5811);
  expect(2, {59, 0, 62}); // where the one stands who waits for them
  EXPECT_FALSE(Tasks::WhereNext(kFirst + 1));
}

TEST_F(TaskTest, EachStepOfTheSamplesQuestsLeadsSomewhere) {
  for (const char* table : {"MapPoint", "TaskHelp", "WorldMapCfg"}) LoadContentTable(table);
  for (const CTaskHelpPair& row : CTaskHelpTable::Rows()) {
    std::string script;
    ASSERT_EQ(ReadWholeFile(InSource("content/quest/quest" + std::to_string(row.m_nId) + ".quest"), script), "");
    CQuestMgr::Instance().ParseQuest(script, static_cast<uint32_t>(row.m_nId));
    const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(row.m_nId);
    ASSERT_TRUE(quest) << row.m_nId;
    for (int16_t state = 1; quest->GetQuestState(state); state++) {
      SetState(row.m_nId, state);
      const auto place = Tasks::WhereNext(row.m_nId);
      EXPECT_TRUE(place && CWorldMapCfgTable::GetWorldMapCfgPair(place->map)) << row.m_nId << " " << state;
    }
  }
}

TEST_F(TaskTest, TheWindowHidesSideTasksThatNobodyHasTaken) {
  Make({enum_Type_Lateral, enum_Type_Masterstroke});
  SetState(3001, 0);
  SetState(3002, 1);
  auto* window = WZ_GameMain_TaskLogic::GetInstance();
  window->Open(eTask_Main);
  std::vector<int32_t> shown;
  for (const SceneObject* row : window->GetUI()->Table_TaskList.GetObject()->Children())
    if (row->ActiveSelf()) shown.push_back(row->GetComponent<TaskItemCtrl>()->m_pTaskData.nTaskID);
  EXPECT_THAT(shown, ElementsAre(3002));
}

TEST_F(TaskTest, ATaskIsAsHighAsItsTextsAndTheLineOfItsRewards) {
  Make({enum_Type_Lateral}); // it brings nothing, and has the line all the same
  SetState(3001, 1);
  auto* window = WZ_GameMain_TaskLogic::GetInstance();
  window->Open(eTask_Main);
  const auto* task = window->GetUI()->Table_TaskList.GetObject()->GetComponentsBelow<TaskItemCtrl>().front();
  const int texts = task->Label_Desc->Height() + task->Label_Target->Height();
  EXPECT_EQ(task->Object().GetComponent<Widget>()->Height(), 45 + 12 + texts + 30 + 30);
}
