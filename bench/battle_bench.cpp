// A step of the replay while 500 turns wait for their time.
#include "game/battle/battle_data.h"
#include "game/battle/fight_mgr.h"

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

} // namespace orvane
