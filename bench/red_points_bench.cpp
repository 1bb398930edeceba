// One look at all red points, while nothing waits for the player: so each list is read to its end.
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/shops/discount_pack.h"
#include "game/features/shops/rebates.h"
#include "game/features/welfare/welfare_window.h"
#include "game/tables/daily_tables.h"
#include "game/tables/offer_tables.h"
#include "tests/support/client_test.h"
#include "tools/sample_server/sample_bag.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

// Builds a logged-in state whose tables and bag are filled, so that the benchmarks below have long
// lists to walk. The constructor writes the table texts, loads them, fills each place of the bag,
// opens the main window and runs one frame. Each benchmark creates its own player before its loop,
// so none of this is timed.
struct Player : PlayTest {
  void TestBody() override {}
  Player() {
    std::string packs, rebates, tasks;
    for (int i = 1; i <= 200; i++) {
      const std::string id = std::to_string(i);
      // TaskID runs from 6101 for the first pack to 6300 for the last.
      packs += TableRow<CDiscount_wzPair>({{"ID", id}, {"TaskID", std::to_string(6100 + i)}, {"Buckshee", "1"}});
      if (i <= 100) rebates += TableRow<CRebates_wzPair>({{"ID", id}, {"Rmb", "1000"}, {"TaskID", id}});
    }
    for (int i = 1; i <= 255; i++)
      tasks += TableRow<CDailyTasks_wzPair>({{"DTID", std::to_string(i)}, {"NeedCount", "9"}});
    LoadTable("Discount_wz", packs);
    LoadTable("Rebates_wz", rebates);
    LoadTable("DailyTasks_wz", tasks);
    CItemBag2& bag = CItemBag2::GetInstance();
    // The size is set before the loop below puts an item in each place up to the capacity.
    bag.SetPackSize(CItemBag2::c_capacity);
    for (int32_t place = 0; place < CItemBag2::c_capacity; place++) bag.SetItem(SampleBag::Make(5701), place);
    FindLogic(eUI_WZ_GameMain)->Open(0);
    Frame();
  }
};

} // namespace

static void RedPoints(benchmark::State& state) {
  const Player player;
  // The || stops at the first true answer, so a 1 here means that something waits and that a
  // search may have ended early; the times are then not those of full passes.
  state.counters["waits"] = HasFreePack() || HasRebate() || DailyTasksPage::HasAlert(); // must be 0
  for (auto _ : state) {
    UIUpdate::Instance().NowUpdateAlert();
    UIUpdate::Instance().Update({});
  }
}
BENCHMARK(RedPoints)->Unit(benchmark::kMicrosecond);

// The ninety fields of a treasure map, all of them dug up.
static void TreasureMap(benchmark::State& state) {
  Player player;
  LoadContentTable("XunBao_Ku_wz");
  LoadContentTable("XunBao_Tu_wz");
  STesk_XunBao& hunt = FeaturesOfHero()->m_sTeskXunBao;
  hunt.byCurXBID = 1;
  // Taken by reference, so that the 4 lands in the hunt's own array.
  for (uint16_t& found : hunt.usrXBKu) found = 4;
  Logic* window = FindLogic(eUI_WZ_Fuli);
  window->Open(WZ_FuliLogic::emXunBao);
  for (auto _ : state) window->OnDataChanged();
}
BENCHMARK(TreasureMap)->Unit(benchmark::kMicrosecond);

// A shown window on which nothing changes.
static void IdleWindow(benchmark::State& state) {
  Player player;
  // The argument of the benchmark is the number of the window, cast back to its enumerator.
  Logic* window = FindLogic(static_cast<eAllUIs>(state.range(0)));
  window->Open(0);
  for (auto _ : state) window->UpdateUI({});
}
BENCHMARK(IdleWindow)->Arg(eUI_WZ_Fuli)->Arg(eUI_WZ_ShengWangShop)->Unit(benchmark::kNanosecond);
