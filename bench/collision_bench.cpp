// What the questions about the world cost: 256 × 256 units of ground with 5,000 props and 500 creatures.
#include "platform/collision/character_controller.h"
#include "platform/collision/collisions.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <benchmark/benchmark.h>
#include <random>

namespace orvane {

namespace {
class World {
public:
  World() {
    std::vector<float> heights(257 * 257);
    for (size_t i = 0; i < heights.size(); i++)
      heights[i] = 2 * std::sin(static_cast<float>(i % 257) / 9) * std::cos(static_cast<float>(i / 257) / 11);
    SceneObject* ground = SceneObject::Create("ground");
    ground->SetLayer(30);
    ground->AddComponent<MeshCollider>()->SetMesh(CollisionMesh::FromHeights(heights, 257, 257));
    for (int i = 0; i < 5000; i++) {
      SceneObject* prop = Place("prop");
      prop->SetRotation(Quaternion::FromYaw(Pick(0, 360)));
      prop->AddComponent<WorldBoxCollider>()->SetSize({Pick(0.4f, 3), Pick(0.6f, 6), Pick(0.4f, 3)});
    }
    for (int i = 0; i < 500; i++) m_walkers.push_back(Place("walker")->AddComponent<CharacterController>());
  }
  ~World() { DestroySingleInstances(); }

  float Pick(float low, float high) { return std::uniform_real_distribution<float>(low, high)(m_random); }
  SceneObject* Place(const char* name) {
    SceneObject* object = SceneObject::Create(name);
    object->SetPosition({Pick(0, 256), 1, Pick(0, 256)});
    return object;
  }

  std::vector<CharacterController*> m_walkers;
  std::mt19937 m_random{3};
};
} // namespace

static void FloorRays(benchmark::State& state) {
  World world;
  for (auto _ : state)
    for (int i = 0; i < 1000; i++)
      benchmark::DoNotOptimize(Collisions::GetInstance().FirstHit({world.Pick(0, 256), 400, world.Pick(0, 256)},
                                                                  {0, -1, 0}, 1500, 1u << 30));
}
BENCHMARK(FloorRays)->Unit(benchmark::kMillisecond);

static void LongRaysWithAllHits(benchmark::State& state) {
  World world;
  for (auto _ : state)
    for (int i = 0; i < 1000; i++)
      benchmark::DoNotOptimize(Collisions::GetInstance().AllHits({world.Pick(0, 256), 3, world.Pick(0, 256)},
                                                                 {world.Pick(-1, 1), 0, world.Pick(-1, 1)}, 100));
}
BENCHMARK(LongRaysWithAllHits)->Unit(benchmark::kMillisecond);

static void WalkerMoves(benchmark::State& state) {
  World world;
  for (auto _ : state)
    for (CharacterController* walker : world.m_walkers)
      walker->Move({world.Pick(-0.1f, 0.1f), -0.2f, world.Pick(-0.1f, 0.1f)});
}
BENCHMARK(WalkerMoves)->Unit(benchmark::kMillisecond);

} // namespace orvane
