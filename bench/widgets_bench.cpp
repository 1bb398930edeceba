// What the widget kit costs: filling lists, measuring texts, and frames with many widgets.
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

#include <benchmark/benchmark.h>

using namespace orvane;

// Builds a scroll list from templates and times filling it, measuring label texts and running
// whole frames over it. LongList owns the setup: it registers the widgets, builds a window with a
// grid and keeps one hidden row to copy from. Its destructor destroys the single instances, so
// each benchmark, or each round of FillListTwice, starts afresh.
static const char kRow[] = R"(<object name="row"><BoxCollider size="600 80 1"/><Button/><DragScroll/>
    <object name="bg"><Sprite sprite="Row_Bg" width="600" height="80"/></object>
    <object name="icon" position="-250 0 0"><Sprite sprite="Icon_1" width="64" height="64" depth="1"/></object>
    <object name="name" position="-200 15 0"><Label size="24" depth="2" pivot="left"/></object>
    <object name="count" position="250 -15 0"><Label size="20" depth="2" pivot="right"/></object></object>)";

// A list in a scroll view, and how a window fills it: rows are reused, the missing ones copied.
class LongList {
public:
  LongList() {
    RegisterWidgets();
    Clock::GetInstance().SetManual();
    m_window = BuildTemplate(*ParseTemplate(R"(<object name="window"><object name="view">
        <ClipPanel clips="true" viewSize="600 900"/><ScrollView/>
        <object name="grid"><Grid cellWidth="600" cellHeight="84" perLine="1"/></object></object></object>)"));
    // The pattern row hangs on the window and not on the grid, so Fill never counts it among the
    // rows to reuse.
    m_row = BuildTemplate(*ParseTemplate(kRow), m_window);
    m_row->SetActive(false);
    m_grid = m_window->FindBelow("grid");
  }
  ~LongList() { DestroySingleInstances(); }

  void Fill(int count, const std::string& unit) {
    for (int i = 0; i < count; i++) {
      const auto place = static_cast<size_t>(i);
      // Row i is the grid's child i if there is one, else a new copy of the pattern. In
      // FillListTwice the first call makes 500 copies and the second only changes their texts.
      // Rows beyond count are left as they are.
      SceneObject* row = place < m_grid->Children().size() ? m_grid->Children()[place] : AddChild(*m_grid, *m_row);
      // The pattern is inactive, so a row is switched on before use.
      row->SetActive(true);
      row->Child("name")->GetComponent<Label>()->SetText("[3AD41C]第" + std::to_string(i) + unit + "[-]");
      row->Child("count")->GetComponent<Label>()->SetText(std::to_string(i * 37) + "/" + unit);
    }
    // The grid places the rows first; the view is reset once they have their positions.
    m_grid->GetComponent<Grid>()->Reposition();
    m_window->FindBelow("view")->GetComponent<ScrollView>()->ResetPosition();
  }

  SceneObject *m_window, *m_row, *m_grid;
};

static void FillListTwice(benchmark::State& state) {
  for (auto _ : state) {
    LongList list;
    list.Fill(500, "件");
    list.Fill(500, "个");
  }
}
BENCHMARK(FillListTwice)->Unit(benchmark::kMillisecond);

static void PrintedSizeOfLabels(benchmark::State& state) {
  LongList list;
  std::vector<Label*> labels;
  for (int i = 0; i < 1000; i++) {
    labels.push_back(AddChild(*list.m_window, "label")->AddComponent<Label>());
    labels.back()->SetText("[3AD41C]少林[-]长老传授了一门武功 " + std::to_string(i));
  }
  for (auto _ : state)
    for (const Label* label : labels) benchmark::DoNotOptimize(label->PrintedSize());
}
BENCHMARK(PrintedSizeOfLabels)->Unit(benchmark::kMicrosecond);

// 2,500 rows of four widgets: all on the screen, or in a list that shows eleven of them.
static void FrameOf10000Widgets(benchmark::State& state) {
  LongList list;
  list.Fill(2500, "件");
  if (state.range(0)) {
    SceneObject* view = list.m_window->FindBelow("view");
    // 2,500 rows of 84 make 210,000, so the view holds the whole list. Without this, 900 / 84
    // gives a little under eleven rows.
    view->GetComponent<ClipPanel>()->SetViewSize({600, 210000});
    view->GetComponent<ScrollView>()->ResetPosition();
    // Shrinks the 210,000 to 1,260, so that the tall view fits on the screen.
    list.m_window->SetLocalScale({0.006f, 0.006f, 1});
  }
  UiRoot& root = UiRoot::GetInstance();
  Input& input = Input::GetInstance();
  DrawList drawn;
  float x = 0;
  for (auto _ : state) {
    Clock::GetInstance().StartFrame(0.016);
    // The pointer moves by one each frame and returns to 0 after 700, so it never rests.
    x = x < 700 ? x + 1 : 0;
    input.FeedPointer({x, 640});
    input.StartFrame();
    root.Step();
    Scene::GetInstance().StepFrame();
    // Emptied each frame, so the counter below tells the widgets of the last frame and not a sum.
    drawn.clear();
    root.Draw(drawn);
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }
  state.counters["drawn"] = static_cast<double>(drawn.size());
}
BENCHMARK(FrameOf10000Widgets)->ArgName("all")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
