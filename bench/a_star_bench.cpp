// Long ways over 256 × 256 units: cell by cell, and over a navigation mesh of the same obstacles.
#include "engine/world/a_star.h"
#include "platform/navigation/nav_mesh.h"

#include <benchmark/benchmark.h>
#include <random>

namespace orvane {

namespace {
struct Obstacles {
  struct Box {
    int x, z, width, depth; // cells
  };
  std::vector<Box> boxes;
  std::vector<uint8_t> blocked = std::vector<uint8_t>(512 * 512);
  std::mt19937 random{5};

  Obstacles() {
    for (int i = 0; i < 900; i++) {
      const Box box{Pick(500), Pick(500), 2 + Pick(10), 2 + Pick(10)};
      boxes.push_back(box);
      for (int z = box.z; z < box.z + box.depth; z++)
        for (int x = box.x; x < box.x + box.width; x++) blocked[static_cast<size_t>(z * 512 + x)] = 1;
    }
  }
  int Pick(int below) { return std::uniform_int_distribution<int>(0, below - 1)(random); }
  Vector3 FreePoint() {
    for (;;) {
      const int x = Pick(512), z = Pick(512);
      if (!blocked[static_cast<size_t>(z * 512 + x)]) return {0.5f * float(x) + 0.25f, 0, 0.5f * float(z) + 0.25f};
    }
  }
};
} // namespace

static void GridWays(benchmark::State& state) {
  Obstacles obstacles;
  AStar::Init(512, 512, [&](int32_t x, int32_t z) { return obstacles.blocked[static_cast<size_t>(z * 512 + x)] != 0; });
  for (auto _ : state) {
    const Vector3 from = obstacles.FreePoint(), to = obstacles.FreePoint();
    GridPath path;
    benchmark::DoNotOptimize(AStar::FindPath(from.x, from.z, to.x, to.z, path));
  }
  AStar::Release();
}
BENCHMARK(GridWays)->Unit(benchmark::kMicrosecond);

static void MeshWays(benchmark::State& state) {
  Obstacles obstacles;
  NavGround ground;
  const Vector3 a{0, 0, 0}, b{0, 0, 256}, c{256, 0, 256}, d{256, 0, 0};
  ground.ground = {{a, b, c}, {a, c, d}};
  for (const Obstacles::Box& box : obstacles.boxes) {
    const float x = 0.5f * float(box.x), z = 0.5f * float(box.z), w = 0.5f * float(box.width),
                l = 0.5f * float(box.depth);
    const Vector3 e{x, 2, z}, f{x, 2, z + l}, g{x + w, 2, z + l}, h{x + w, 2, z};
    ground.obstacles.push_back({e, f, g});
    ground.obstacles.push_back({e, g, h});
    for (const auto& [from, to] : {std::pair(e, f), std::pair(f, g), std::pair(g, h), std::pair(h, e)}) {
      const Vector3 down{0, 3, 0};
      ground.obstacles.push_back({from, to, to - down});
      ground.obstacles.push_back({from, to - down, from - down});
    }
  }
  const std::shared_ptr<NavMesh> mesh = NavMesh::Read(BuildNavMesh(ground));
  for (auto _ : state) benchmark::DoNotOptimize(mesh->FindPath(obstacles.FreePoint(), obstacles.FreePoint()));
}
BENCHMARK(MeshWays)->Unit(benchmark::kMicrosecond);

} // namespace orvane
