// 3,000 quests and 300 guides: making the lists of tasks anew, looking for a guide that is due, and the first states of
// all quests beside the parsing of their scripts.
#include "game/data/quests/quest_mgr.h"
#include "game/data/system_common.h"
#include "game/features/guide/guide_data.h"
#include "game/features/tasks/task_data.h"
#include "game/tables/guide_tables.h"
#include "game/tables/task_tables.h"
#include "game/world/main_role_player.h"
#include "net/messages/character_updates.h"
#include "tests/support/client_test.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

constexpr int16_t kFirst = QuestFacts::c_firstId, kLast = QuestFacts::c_lastId;

struct Quests : PlayTest {
  void TestBody() override {}
  Quests() {
    std::string tasks, guides, steps;
    for (int id = kFirst; id <= kLast; id++)
      tasks += TableRow<CTaskHelpPair>(
          {{"Id", std::to_string(id)}, {"Level", "1"}, {"TaskType", id % 2 ? "2" : "3"}, {"NpcId", "6"}});
    for (int id = 1; id <= 300; id++) {
      const std::string number = std::to_string(id), quest = std::to_string(kLast - id);
      guides += TableRow<CGuidePair>({{"ID", number}, {"QuestId", quest}, {"Steps", number}});
      steps += TableRow<CGuideStepCfgPair>(
          {{"Index", number}, {"UIName", "WZ_GameMain"}, {"CtrlName", "Button_Close"}}); // others have one
    }
    LoadTable("TaskHelp", tasks);
    LoadTable("Guide", guides);
    LoadTable("GuideStepCfg", steps);
    SetScripts();
  }
  static void SetScripts() {
    std::string text;
    for (int id = kFirst; id <= kLast; id++) {
      text =
          "[Name] quest\n[Intro] Somebody waits for somebody at the bridge, and has waited for long.\n[PlayerLevel] 1\n"
          "[Quest] " +
          std::to_string(id - 1) +
          "\n[Reward] Money 100\n[Reward] Exp 20\n[State] 0 open\n"
          "[State] 1 Go there\n[NextStateNeed] 2200 Wolves 3\n[DeliverNpc] Ann\n[State] 2 Come back\n[State] -1 over\n";
      CQuestMgr::Instance().SetQuestRawByte(static_cast<uint32_t>(id), text);
    }
  }
  static MsgTellCharVar States() {
    MsgTellCharVar msg;
    for (int16_t id = kFirst; id <= kLast; id++) msg.states.push_back({id, static_cast<int8_t>(id % 3 - 1)});
    msg.nStateCount = static_cast<int32_t>(msg.states.size());
    msg.m_bFristEnterTheWorld = true;
    return msg;
  }
};

} // namespace

static void ParsingOfQuests(benchmark::State& state) {
  Quests quests;
  for (auto _ : state) {
    state.PauseTiming();
    CQuestMgr::Instance() = {};
    Quests::SetScripts();
    state.ResumeTiming();
    for (int id = kFirst; id <= kLast; id++) benchmark::DoNotOptimize(CQuestMgr::Instance().GetQuest(id));
  }
}
BENCHMARK(ParsingOfQuests)->Unit(benchmark::kMicrosecond);

static void FirstStatesOfQuests(benchmark::State& state) {
  Quests quests;
  MsgTellCharVar states = Quests::States();
  for (auto _ : state) {
    state.PauseTiming();
    CQuestMgr::Instance() = {};
    Quests::SetScripts();
    CMainRolePlayer::Get()->m_quests = {};
    state.ResumeTiming();
    states.ProcessMsg();
  }
}
BENCHMARK(FirstStatesOfQuests)->Unit(benchmark::kMicrosecond);

static void TaskLists(benchmark::State& state) {
  Quests quests;
  Quests::States().ProcessMsg();
  for (auto _ : state) WZ_GameMain_TaskData::GetInstance().UpdateTaskList();
}
BENCHMARK(TaskLists)->Unit(benchmark::kMicrosecond);

static void GuidesThatAreNotDue(benchmark::State& state) {
  Quests quests;
  CMainRolePlayer::Get()->m_quests.AddMissingQuests();
  SystemCommon::Instance().m_nGuildQuestID = 0; // the tutorial is not over
  for (auto _ : state) GuideData::GetInstance().CheckGuide();
}
BENCHMARK(GuidesThatAreNotDue)->Unit(benchmark::kMicrosecond);
