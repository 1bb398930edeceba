// The longest lists of single windows, and what a shown window costs while nothing changes on it.
#include "bench/played_client.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/stones/stone_window.h"
#include "game/tables/bag_tables.h"
#include "game/tables/fate_stone_tables.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_table.h"
#include "game/world/main_role_player.h"
#include "tests/support/table_rows.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <utility>

using namespace orvane;

// In place of the rows that the client has read.
static void ReplaceTable(std::string_view name, const std::string& rows) {
  FindTable(name)->SetLoad(false);
  LoadTable(name, rows);
}

static void Press(eAllUIs window, std::string_view button) {
  SendEvent(*FindLogic(window)->GetRootObj()->FindBelow(button), [](WidgetEvents& events) { events.OnClick(); });
}

// One press chooses from 63 kinds of stones, 2,000,000,000 of each.
static void BM_StonesForFeeding(benchmark::State& state) {
  const PlayedClient game;
  if (!game.entered) return state.SkipWithError("the world was not entered");
  std::string stones;
  SMingGeBag& bag = CMainRolePlayer::Get()->m_values.Features().m_sMingGeBag;
  for (uint8_t kind = 1; kind < 64; kind++) {
    stones += TableRow<CMingGe_wzPair>({{"ID", std::to_string(kind)}, {"Name", "石"}, {"ExchangeExp", "1"}});
    bag.sMingGeBag[kind] = {kind, 2000000000};
  }
  ReplaceTable("MingGe_wz", stones);
  CHero& hero = *GameHeroMgr::GetInstance().GetMainHero();
  hero.m_HeroInfo.sMingGe[0] = {.ustMingGeID = 2, .ustLevel = 5, .n64Exp = -9000000000000000000};
  auto* window = WZ_Hero_MingGeLogic::GetInstance();
  window->Refresh(hero.m_HeroInfo.nOnlyHeroID);
  for (auto _ : state) {
    window->GetUI()->Feeding.Show(hero.m_HeroInfo.nOnlyHeroID, 0);
    Press(eUI_WZ_Hero_MingGe, "Button_SelectMingGe");
  }
  state.SetLabel(window->GetUI()->Feeding.Label_Exp->Text());
}
BENCHMARK(BM_StonesForFeeding)->Unit(benchmark::kMillisecond);

// The turnplate's list of the manuals that can be won.
static void BM_ManualsOfTheTurnplate(benchmark::State& state) {
  const PlayedClient game;
  if (!game.entered) return state.SkipWithError("the world was not entered");
  constexpr uint16_t kFirst = 5001;
  const CItemCommon* known = CItemDetail::GetTheItemDetail().GetItemByID(kFirst);
  if (!known || !known->Reel()) return state.SkipWithError("the content has no manual");
  ItemFileWriter items;
  std::string prizes;
  for (uint16_t i = 0; i < 100; i++) {
    CItemReel manual = *known->Reel();
    manual.ustItemID = static_cast<uint16_t>(kFirst + i);
    items.Add(manual);
    const std::string id = std::to_string(manual.ustItemID);
    prizes += TableRow<CLotteryItem_wzPair>({{"ID", id}, {"ItemID", id}, {"ItemNum", "1"}});
  }
  CItemDetail::GetTheItemDetail().Load(items.Bytes());
  ReplaceTable("LotteryItem_wz", prizes);
  FindLogic(eUI_WZ_Home_Lottery)->Open(0);
  for (auto _ : state) Press(eUI_WZ_Home_Lottery, "Button_ItemPreview");
  const SceneObject* list = FindLogic(eUI_WZ_Home_Lottery)->GetRootObj()->FindBelow("Grid_EntryItemPreview");
  state.counters["shown"] = static_cast<double>(list->Children().size());
}
BENCHMARK(BM_ManualsOfTheTurnplate)->Unit(benchmark::kMillisecond);

// --- Idle windows ---

// All that a frame does but for the picture itself.
static void IdleFrame(DrawList& list) {
  Scene::GetInstance().StepFrame();
  list.clear();
  UiRoot::GetInstance().Draw(list);
  Scene::GetInstance().EndFrame();
}

static std::chrono::nanoseconds TimeOfFrames() {
  DrawList list;
  const auto start = std::chrono::steady_clock::now();
  for (int i = 0; i < 50; i++) IdleFrame(list);
  return std::chrono::steady_clock::now() - start;
}

// Each window is shown in turn while nothing changes on it. What is measured, and named, is the dearest one.
static void BM_DearestIdleWindow(benchmark::State& state) {
  PlayedClient game;
  if (!game.entered) return state.SkipWithError("the world was not entered");
  std::pair<std::chrono::nanoseconds, eAllUIs> dearest;
  for (const WindowEntry& entry : kWindowTable) {
    if (!std::string_view(entry.rootName).starts_with("WZ_")) continue; // the others belong to the way into the world
    Logic* window = FindLogic(entry.id);
    window->Open(0);
    for (int i = 0; i < 20; i++) game.client.Frame(); // the server answers, and lists fill
    if (window->IsShow()) dearest = std::max(dearest, {TimeOfFrames(), entry.id});
    window->SetVisible(false);
  }
  FindLogic(dearest.second)->Open(0);
  for (int i = 0; i < 20; i++) game.client.Frame();
  DrawList list;
  for (auto _ : state) IdleFrame(list);
  state.SetLabel(std::string(AllUIDefines::GetName(dearest.second)));
}
BENCHMARK(BM_DearestIdleWindow)->Unit(benchmark::kMicrosecond);
