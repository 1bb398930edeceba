// A step of the replay while 500 turns wait for their time; and a frame of 500 creatures on which 32 statuses lie each.
#include "game/battle/battle.h"
#include "game/battle/fight_mgr.h"
#include "game/world/fight/fight_status.h"
#include "tests/support/table_rows.h"

#include <benchmark/benchmark.h>

namespace orvane {

static void ReplayStep(benchmark::State& state) {
  AttackData later;
  later.StartTime = 1 << 30;
  later.AttackerID = 1;
  MainBattleData::GetInstance().TurnDatas.assign(static_cast<size_t>(state.range(0)), later);
  for (auto _ : state) GameFightMgr::GetInstance().ProcessFight();
  MainBattleData::GetInstance().ClearTurnDatas();
}
BENCHMARK(ReplayStep)->Arg(500)->Unit(benchmark::kMicrosecond);

static void StatusesExpire(benchmark::State& state) {
  CItemStatus row;
  row.ustItemID = 2400;
  row.ucItemType = ITEMTYPE_STATUS;
  row.iDurationTime = 1 << 30;
  LoadItems(row);
  SCharacterBodyStatus status;
  status.StatusID = 2400;
  status.iLevel = 1;
  status.dwDurationTime = 1 << 30;
  const std::vector<SCharacterBodyStatus> statuses(CCharaFightStatus::kMostStatuses, status);
  std::vector<CCharaFightStatus> creatures(static_cast<size_t>(state.range(0)));
  for (CCharaFightStatus& creature : creatures) creature.CreateFromData(statuses);
  float now = 0;
  for (auto _ : state) {
    now += 0.016f;
    for (CCharaFightStatus& creature : creatures) benchmark::DoNotOptimize(creature.CheckStatusClear(now));
  }
}
BENCHMARK(StatusesExpire)->Arg(500)->Unit(benchmark::kMicrosecond);

} // namespace orvane
