// The item file at its largest, and a full bag in its windows.
#include "bench/played_client.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/pack_window.h"
#include "game/features/tower/tower_bag.h"
#include "game/features/tower/tower_result_window.h"
#include "game/tables/item_detail.h"
#include "game/tables/item_file.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/tower.h"

#include <benchmark/benchmark.h>

using namespace orvane;

template <class T> static void AddMany(ItemFileWriter& file, uint8_t type, int first, int count) {
  T record;
  record.ucItemType = type;
  record.strItemDesc = "行走江湖的寻常行头";
  for (int id = first; id < first + count; id++) {
    record.ustItemID = static_cast<uint16_t>(id);
    record.strItemName = "青霜" + std::to_string(id);
    file.Add(record);
  }
}

static void BM_ItemFile(benchmark::State& state) {
  ItemFileWriter file;
  AddMany<CItemSkill>(file, ITEMTYPE_SKILL, StartID_Skill, 1400);
  AddMany<CItemStatus>(file, ITEMTYPE_STATUS, StartID_Status, 1300);
  AddMany<CItemEquip>(file, ITEMTYPE_ARMOUR, StartID_Weapon, 5000);
  AddMany<CItemCommon>(file, ITEMTYPE_TASK, StartID_Task, 22300);
  const std::string bytes = file.Bytes();
  for (auto _ : state) CItemDetail::GetTheItemDetail().Load(bytes);
  state.counters["bytes"] = static_cast<double>(bytes.size());
  DestroySingleInstances();
}
BENCHMARK(BM_ItemFile)->Unit(benchmark::kMillisecond);

// Half of it is equipment, which is compared with what the hero wears.
static void FillBag() {
  std::vector<SCharItem> items(CItemBag2::c_capacity);
  constexpr uint16_t kThings[] = {7712, 5701, 10703, 5801, 10713, 5711};
  for (size_t i = 0; i < items.size(); i++) {
    items[i].itembaseinfo = {
        .ustItemID = kThings[i % std::size(kThings)], .nOnlyInt = static_cast<int64_t>(i + 1), .ustItemCount = 1};
    items[i].equipdata.m_nIntensifyLevelES = static_cast<uint8_t>(i % 30);
  }
  CItemBag2::GetInstance().CreateFromData(items, CItemBag2::c_capacity);
  std::vector<BabelPackItem> finds;
  for (const SCharItem& item : items) finds.push_back({item.itembaseinfo.ustItemID, item.itembaseinfo.nOnlyInt, 1});
  TowerBag::GetInstance().InitBabelBagData(finds);
}

static void BM_FullBag(benchmark::State& state, eAllUIs window) {
  const PlayedClient game;
  if (!game.entered) return state.SkipWithError("the world was not entered");
  FillBag();
  Logic* logic = FindLogic(window);
  logic->SetVisible(true);
  WZ_GameMain_PackLogic::GetInstance()->ShowPack(eType_All);
  for (auto _ : state) logic->OnDataChanged();
  state.counters["shown"] = static_cast<double>(logic->GetRootObj()->GetComponentsBelow<ItemCell>().size());
}
BENCHMARK_CAPTURE(BM_FullBag, Bag, eUI_WZ_GameMain_Pack)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(BM_FullBag, Warehouse, eUI_WZ_GameMain_StoragePack)->Unit(benchmark::kMillisecond);

// What was found fills the list anew whenever the panel is drawn.
static void BM_EndOfClimb(benchmark::State& state) {
  const PlayedClient game;
  if (!game.entered) return state.SkipWithError("the world was not entered");
  FillBag();
  auto* panel = WZ_Fight_BabelTower_ResultLogic::GetInstance();
  for (auto _ : state) panel->ShowReward();
  state.counters["shown"] = static_cast<double>(panel->GetRootObj()->GetComponentsBelow<ItemCell>().size());
}
BENCHMARK(BM_EndOfClimb)->Unit(benchmark::kMillisecond);
