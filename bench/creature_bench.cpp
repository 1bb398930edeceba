// What 500 creatures cost in a frame, half of them on their way, with both steps of their states; and how quickly one
// is found among them, by its id or by where it stands. Their models are not part of it, see figure_bench.cpp.
#include "game/world/registry/area.h"
#include "game/world/registry/creature_registry.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

#include <benchmark/benchmark.h>

namespace orvane {

namespace {
class Walker : public CBiology {
public:
  explicit Walker(uint64_t id) : CBiology(id) {
    m_classId = m_childId = tEntity_Class_Monster;
    m_pos = {10.25f + static_cast<float>(id % 25) * 10, 0, 10.25f + static_cast<float>(id / 25) * 10};
  }
  bool IsInited() const override { return true; }
  bool IsDied() const override { return false; }
  bool IsNative() const override { return true; }
  float CalcTimePerTile() const override { return 0.1f; }
  Vector3 GetPos() const override { return m_pos; }
  void SetPosWithFloorHeight(float x, float z) override { m_pos = {x, 0, z}; }
  bool SyncAction(const Action&) override { return true; }

private:
  Vector3 m_pos;
};

struct Crowd : CreatureRegistry {
  explicit Crowd(int64_t count) : CreatureRegistry(Monsters) {
    for (int64_t i = 0; i < count; i++) Make<Walker>(static_cast<uint64_t>(i), static_cast<uint64_t>(i));
  }
};
} // namespace

static void Creatures(benchmark::State& state) {
  ObjectState::RegisterAllStateFunc();
  Clock& clock = Clock::GetInstance();
  clock.SetManual();
  AStar::Init(600, 600, [](int32_t, int32_t) { return false; });
  {
    Crowd crowd(state.range(0));
    for (auto _ : state) {
      clock.StartFrame(1 / 60.);
      CreatureRegistry::UpdateAll(clock.Time(), clock.Delta());
      crowd.UpdateAfter(clock.Time(), clock.Delta());
      crowd.ForEach([&](CBiology& creature) {
        if (creature.GetUid() % 2 && !creature.IsInState(StateID_Move))
          creature.MoveToPos(creature.GetPos().x + (clock.Frame() % 2 ? 8.f : -8.f), creature.GetPos().z, eCM_mouse);
      });
      clock.EndFrame();
    }
    int walking = 0;
    crowd.ForEach([&](const CBiology& creature) { walking += creature.IsInState(StateID_Move); });
    state.counters["walking"] = walking;
  }
  AStar::Release();
  DestroySingleInstances();
}
BENCHMARK(Creatures)->Arg(50)->Arg(500)->Unit(benchmark::kMicrosecond);

static void FindCreature(benchmark::State& state) {
  {
    const Crowd crowd(state.range(0));
    uint64_t id = 0;
    for (auto _ : state) benchmark::DoNotOptimize(CreatureRegistry::FindBiology(id = (id + 7) % crowd.Count()));
  }
  DestroySingleInstances();
}
BENCHMARK(FindCreature)->Arg(50)->Arg(1000);

static void CreaturesInArea(benchmark::State& state) {
  {
    const Crowd crowd(1000);
    const CBiology& caster = *crowd.Find(512);
    const Area areas[] = {Area::Circle(caster.GetPos(), 30), Area::Fan(caster, 30, 90),
                          Area::Rectangle(caster, 10, 20, 20)};
    std::vector<CBiology*> found;
    for (auto _ : state) {
      found.clear();
      FindInArea(areas[state.range(0)], found);
      benchmark::DoNotOptimize(found.data());
    }
  }
  DestroySingleInstances();
}
BENCHMARK(CreaturesInArea)->ArgName("shape")->DenseRange(0, 2)->Unit(benchmark::kMicrosecond);

} // namespace orvane
