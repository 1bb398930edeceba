// Ways over 256 × 256 units, as far as a screen and as the map: cell by cell, and over a navigation mesh of the same
// obstacles.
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
  bool Free(int x, int z) const {
    return x >= 0 && z >= 0 && x < 512 && z < 512 && !blocked[static_cast<size_t>(z * 512 + x)];
  }
  // Two free points, at most so many units apart on either axis.
  std::pair<Vector3, Vector3> Way(int64_t units) {
    const int reach = static_cast<int>(units) * 2;
    for (;;) {
      const int x = Pick(512), z = Pick(512), toX = x - reach + Pick(2 * reach), toZ = z - reach + Pick(2 * reach);
      const auto middle = [](int cell) { return 0.5f * static_cast<float>(cell) + 0.25f; };
      if (Free(x, z) && Free(toX, toZ)) return {{middle(x), 0, middle(z)}, {middle(toX), 0, middle(toZ)}};
    }
  }
};
} // namespace

static void GridWays(benchmark::State& state) {
  Obstacles obstacles;
  AStar::Init(512, 512, [&](int32_t x, int32_t z) { return obstacles.blocked[static_cast<size_t>(z * 512 + x)] != 0; });
  for (auto _ : state) {
    const auto [from, to] = obstacles.Way(state.range(0));
    GridPath path;
    benchmark::DoNotOptimize(AStar::FindPath(from.x, from.z, to.x, to.z, path));
  }
  AStar::Release();
}
BENCHMARK(GridWays)->Arg(12)->Arg(256)->Unit(benchmark::kMicrosecond);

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
  for (auto _ : state) {
    const auto [from, to] = obstacles.Way(state.range(0));
    benchmark::DoNotOptimize(mesh->FindPath(from, to));
  }
}
BENCHMARK(MeshWays)->Arg(12)->Arg(256)->Unit(benchmark::kMicrosecond);

} // namespace orvane
