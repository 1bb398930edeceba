// What twenty effects of a battle cost in a frame, before the renderer has them.
#include "engine/world/particle_painter.h"

#include <benchmark/benchmark.h>
#include <cmath>

using namespace orvane;

// As most are: two strokes, and something that flies.
static ParticleRecipe Blow() {
  ParticlePart stroke, drops;
  stroke.pictures = drops.pictures = 1;
  stroke.picture[0] = drops.picture[0] = {0, 0, 1, 1};
  stroke.curve.radius = {1.2f, 1.4f};
  stroke.curve.angle = {100, -95};
  drops.kind = ParticlePart::Cards;
  drops.count = 14;
  drops.motion.outward = {1, 3};
  drops.motion.weight = 9;
  return {1, 1, {stroke, stroke, drops}};
}

static void BM_TwentyEffects(benchmark::State& state) {
  const ParticleRecipe blow = Blow();
  std::vector<InkCorner> corners;
  int frame = 0;
  for (auto _ : state) {
    corners.clear();
    for (int i = 0; i < 20; i++)
      PaintParticles(blow, {.age = std::fmod(0.03f * float(frame) + 0.13f * float(i), 0.5f), .seed = i}, {}, {},
                     corners);
    benchmark::DoNotOptimize(corners.data());
    frame++;
  }
}
BENCHMARK(BM_TwentyEffects)->Unit(benchmark::kMillisecond);
