// A frame of all windows, and setting them up over a large layout.
#include "game/core/game_data.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/row_list.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_table.h"
#include "platform/log.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

// Silences the log for a benchmark and cleans up after it, while the benchmarks time the updates
// of all windows and the set-up of their table. Each declares it first, so it is destroyed last.
// Its destructor destroys the single instances before it puts the old log sink back, so their end
// stays silent too.
struct Quiet {
  Quiet() : m_before(SetLogSink([](LogLevel, std::string_view) {})) {}
  ~Quiet() {
    DestroySingleInstances();
    SetLogSink(m_before);
  }
  LogSink m_before;
};

} // namespace

static void BM_WindowsFrame(benchmark::State& state) {
  Quiet quiet;
  SceneObject* main = SceneObject::Create("main");
  // The main object is handed over before the manager sets up its windows.
  GameData::GetInstance().SetGameMainUI(main);
  auto& manager = GameLogicManager::GetInstance();
  manager.InitAllLogicsData();
  for (auto _ : state) {
    manager.SingletonUpdate({0, 0.02f});
    UIUpdate::Instance().Update({0, 0.02f});
  }
}
BENCHMARK(BM_WindowsFrame)->Unit(benchmark::kMicrosecond);

// Each window has its share of 10,000 tagged labels.
static void BM_WindowsSetUp(benchmark::State& state) {
  Quiet quiet;
  SceneObject* main = SceneObject::Create("main");
  for (int i = 0; i < 10000; i++) {
    // The remainder deals the labels out in turn: label i goes to window i % size, and the first
    // label of a window also creates its root.
    const std::string root = kWindowTable[i % kWindowTable.size()].rootName;
    SceneObject* window = main->Child(root);
    if (!window) window = AddChild(*main, root);
    SceneObject* object = AddChild(*window, "Label_" + std::to_string(i));
    object->SetTag("UI/" + root);
    object->AddComponent<Label>()->SetText("text");
  }
  for (auto _ : state) {
    // The constructor is the work to be timed; showing the roots again for the next round is not.
    AllUIDefines windows;
    state.PauseTiming();
    for (SceneObject* window : main->Children()) window->SetActive(true); // only shown roots are found
    state.ResumeTiming();
  }
}
BENCHMARK(BM_WindowsSetUp)->Unit(benchmark::kMillisecond);
