// What 200 other players cost in a frame beside their models, and a message with as many attributes as one can hold.
#include "game/world/player/player_mgr.h"
#include "game/world/update_types.h"
#include "platform/clock.h"

#include <benchmark/benchmark.h>

using namespace orvane;

static constexpr uint64_t s_players = 200;

static void FillWorld() {
  ObjectState::RegisterAllStateFunc();
  Clock::GetInstance().SetManual();
  for (uint64_t i = 1; i <= s_players; i++) {
    CPlayer* player = GamePlayerMgr::GetInstance().Create(tEntity_Class_Player, i, static_cast<uint32_t>(i));
    player->m_PropertyPublic.nHPCur = player->m_PropertyPublic.nHPMaxCur = 100;
    player->EnterScene();
  }
}

static void Players(benchmark::State& state) {
  FillWorld();
  Clock& clock = Clock::GetInstance();
  for (auto _ : state) {
    clock.StartFrame(1 / 60.);
    GamePlayerMgr::GetInstance().Update(clock.Time(), clock.Delta());
    clock.EndFrame();
  }
  DestroySingleInstances();
}
BENCHMARK(Players)->Unit(benchmark::kMicrosecond);

static void PlayerAttributes(benchmark::State& state) {
  FillWorld();
  CPlayer& player = *GamePlayerMgr::GetInstance().Get(1);
  std::vector<SCharAttrChange> changes(49);
  for (size_t i = 0; i < changes.size(); i++)
    changes[i] = {.ustWhichAttr = static_cast<uint16_t>(i % 2 ? CharAttr_HP : CharAttr_PhysicAtt), .data = {0, 50}};
  for (auto _ : state) ApplyAttrs(player, changes);
  DestroySingleInstances();
}
BENCHMARK(PlayerAttributes)->Unit(benchmark::kMicrosecond);
