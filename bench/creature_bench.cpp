// What 500 creatures cost in a frame, half of them on their way, with both steps of their states. Their models are not
// part of it, see figure_bench.cpp.
#include "game/world/creature/biology.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

#include <benchmark/benchmark.h>
#include <memory>

namespace orvane {

namespace {
class Walker : public CBiology {
public:
  explicit Walker(uint64_t id) : CBiology(id) {
    m_classId = m_childId = tEntity_Class_Monster;
    m_pos = {static_cast<float>(id % 25) * 10, 0, static_cast<float>(id / 25) * 10};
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
} // namespace

static void Creatures(benchmark::State& state) {
  ObjectState::RegisterAllStateFunc();
  Clock& clock = Clock::GetInstance();
  clock.SetManual();
  std::vector<std::unique_ptr<Walker>> crowd;
  for (int64_t i = 0; i < state.range(0); i++) crowd.push_back(std::make_unique<Walker>(i));
  for (auto _ : state) {
    clock.StartFrame(1 / 60.);
    for (const auto& creature : crowd) creature->Update(clock.Time(), clock.Delta());
    for (const auto& creature : crowd) {
      creature->MakeSureStateProcessInOneFrame(clock.Time(), clock.Delta());
      if (creature->GetUid() % 2 && !creature->IsInState(StateID_Move))
        creature->MoveToPos(creature->GetPos().x + (clock.Frame() % 2 ? 8.f : -8.f), creature->GetPos().z, eCM_mouse);
    }
    clock.EndFrame();
  }
  crowd.clear();
  DestroySingleInstances();
}
BENCHMARK(Creatures)->Arg(50)->Arg(500)->Unit(benchmark::kMicrosecond);

} // namespace orvane
