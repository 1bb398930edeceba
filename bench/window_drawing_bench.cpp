// A window of the bag's size, from its packed layout to the picture of a phone.
#include "game/core/first_scene.h"
#include "game/start/qy_m_game.h"
#include "game/ui/register_ui.h"
#include "game/ui/ui_common.h"
#include "platform/clock.h"
#include "platform/face.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

// 120 items in the bag, of which the screen shows 54.
class Bag {
public:
  // Opens the packed bag window with 120 filled cells and times its frames, its picture and the
  // filling. The constructor silences the log, registers the components, opens the first scene and
  // builds the window from its bundle. Frame steps the scene and leaves the draw list in m_list,
  // from which BM_BagPicture captures its image. When the bundle cannot be built, m_window is null
  // and nothing is filled, so users check it first.
  Bag() : m_before(SetLogSink([](LogLevel, std::string_view) {})) {
    RegisterWidgets();
    RegisterUiComponents();
    RegisterComponent<QyMGame>("QyMGame");
    Clock::GetInstance().SetManual();
    if (SceneObject* scene = OpenFirstScene()) {
      // The game's own component is switched off, so that the scene does not start the game during
      // the frames.
      scene->GetComponent<QyMGame>()->SetEnabled(false);
      scene->FindBelow("GameLogo")->SetActive(false);
    }
    m_window = BuildFromBundle("ui/ui_wz_gamemain_pack.vxpak");
    if (m_window) Fill();
  }
  ~Bag() {
    // The instances go first, while the log is still silent; then the earlier sink returns.
    DestroySingleInstances();
    SetLogSink(m_before);
  }

  // Adds 120 cells to those the grid already has and clears none. It needs a window, as it follows
  // m_window without a check.
  void Fill() {
    SceneObject* grid = m_window->FindBelow("Grid_ItemList");
    const SceneObject* cell = m_window->FindBelow("Entry_PackItem");
    for (int i = 0; i < 120; i++) {
      SceneObject* item = AddChild(*grid, *cell);
      item->SetActive(true);
      SceneObject* slot = item->Child("ItemBaseIcon");
      // The quality argument cycles through 1 to 6 and the count runs from 1 to 120, so the cells
      // differ.
      UICommon::SetItemBaseIcon(slot, "ingot", i % 6 + 1, eShowType_Item, {.nCount = i + 1, .bIsShowCount = true});
      slot->Child(UICommon::s_strIcon)->GetComponent<Sprite>()->SetAtlas(Atlas::Find("atlas_ink"));
    }
    grid->GetComponent<Grid>()->Reposition();
  }

  void Frame() {
    Clock::GetInstance().StartFrame(0.02);
    Scene::GetInstance().StepFrame();
    // The list must hold one frame only; without this it would grow with every call.
    m_list.clear();
    UiRoot::GetInstance().Draw(m_list);
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }

  SceneObject* m_window;
  DrawList m_list;

private:
  LogSink m_before;
};

} // namespace

static void BM_BagFrame(benchmark::State& state) {
  Bag bag;
  if (!bag.m_window) return state.SkipWithError("no packed content beside the program");
  for (auto _ : state) bag.Frame();
  state.counters["drawn"] = static_cast<double>(bag.m_list.size());
}
BENCHMARK(BM_BagFrame)->Unit(benchmark::kMillisecond);

static void BM_BagPicture(benchmark::State& state) {
  Bag bag;
  if (!bag.m_window) return state.SkipWithError("no packed content beside the program");
  // One frame fills m_list, which is then captured again and again unchanged.
  bag.Frame();
  const std::unique_ptr<Face> face = OpenHeadless(720, 1280);
  face->Capture(bag.m_list); // reads the textures
  for (auto _ : state) benchmark::DoNotOptimize(face->Capture(bag.m_list));
}
BENCHMARK(BM_BagPicture)->Unit(benchmark::kMillisecond);

static void BM_BagOpens(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    Bag bag;
    state.ResumeTiming();
    if (bag.m_window) bag.Fill();
    state.PauseTiming();
    bag.m_window = nullptr;
    state.ResumeTiming();
  }
}
// A fixed number of rounds, since each one also builds a whole bag with the clock stopped.
BENCHMARK(BM_BagOpens)->Unit(benchmark::kMillisecond)->Iterations(10);
