// One frame of a crowded fight: 500 creatures, each tested against 50 areas of one kind.
#include "engine/core/math_ex.h"

#include <benchmark/benchmark.h>

#include <random>
#include <vector>

using namespace orvane;

static const int kCreatures = 500, kAreas = 50;

static std::vector<Vector3> Crowd(int count, unsigned seed) {
  std::mt19937 random(seed);
  std::uniform_real_distribution<float> place(0, 64);
  std::vector<Vector3> crowd(static_cast<size_t>(count));
  for (Vector3& at : crowd) at = {place(random), 0, place(random)};
  return crowd;
}

template <class Test> static void Frames(benchmark::State& state, Test test) {
  const std::vector<Vector3> creatures = Crowd(kCreatures, 1), areas = Crowd(kAreas, 2);
  for (auto _ : state) {
    int inside = 0;
    for (Vector3 area : areas)
      for (Vector3 creature : creatures) inside += test(area, creature);
    benchmark::DoNotOptimize(inside);
  }
  state.SetItemsProcessed(state.iterations() * kCreatures * kAreas);
}

static void BM_AreaCircle(benchmark::State& state) {
  Frames(state, [](Vector3 area, Vector3 c) { return MathEx::InSide::InCircle(area.x, area.z, 8, c.x, c.z); });
}
BENCHMARK(BM_AreaCircle)->Unit(benchmark::kMicrosecond);

// As the callers do it: first the range, then the angle.
static void BM_AreaFanInRange(benchmark::State& state) {
  const Quaternion facing = Quaternion::FromYaw(30);
  Frames(state, [&](Vector3 area, Vector3 c) {
    return MathEx::FastDistance(area, c) <= 64 && MathEx::InFanSector(area, facing, 8, 90, c, false);
  });
}
BENCHMARK(BM_AreaFanInRange)->Unit(benchmark::kMicrosecond);

static void BM_AreaFan(benchmark::State& state) {
  const Quaternion facing = Quaternion::FromYaw(30);
  const bool bBack = state.range(0) != 0;
  Frames(state, [&](Vector3 area, Vector3 c) { return MathEx::InFanSector(area, facing, 8, 90, c, bBack); });
}
BENCHMARK(BM_AreaFan)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

static void BM_AreaRectangle(benchmark::State& state) {
  Frames(state, [](Vector3 a, Vector3 c) {
    return MathEx::InSide::InRect(c, a, a + Vector3{4, 0, 1}, a + Vector3{2, 0, 9}, a + Vector3{-2, 0, 8});
  });
}
BENCHMARK(BM_AreaRectangle)->Unit(benchmark::kMicrosecond);
