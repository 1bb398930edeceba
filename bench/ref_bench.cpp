// What it costs to follow a reference that may have lost its object.
#include "platform/ref.h"

#include <benchmark/benchmark.h>
#include <random>
#include <vector>

namespace orvane {

namespace {
struct Thing : Referable {
  int value = 1;
};
} // namespace

static void BM_RefLookUp(benchmark::State& state) {
  std::vector<Thing> things(10000);
  std::vector<Ref<Thing>> refs;
  for (Thing& thing : things) refs.emplace_back(&thing);
  std::shuffle(refs.begin(), refs.end(), std::mt19937(1));
  for (auto _ : state) {
    int sum = 0;
    for (const Ref<Thing>& ref : refs)
      if (const Thing* thing = ref.Get()) sum += thing->value;
    benchmark::DoNotOptimize(sum);
  }
  state.SetItemsProcessed(state.iterations() * 10000);
}
BENCHMARK(BM_RefLookUp)->Unit(benchmark::kMicrosecond);

} // namespace orvane
