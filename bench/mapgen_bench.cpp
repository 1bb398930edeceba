// Generated maps, from the seed to the first frame in which the hero stands there, and the longest frame on the way.
#include "mapgen/cave_builder.h"
#include "mapgen/caves/walkable_path.h"
#include "mapgen/dungeon_builder.h"
#include "tests/support/world_test.h"

#include <benchmark/benchmark.h>
#include <chrono>

namespace orvane {

namespace {
class Maps : public WorldTest {
public:
  using WorldTest::Frame;
  void TestBody() override {}
};
} // namespace

static AutoGenMapInfo SettingsOf(int side) {
  AutoGenMapInfo info;
  info.m_autoSceneCfgInfo.m_iWidth = side;
  info.m_autoSceneCfgInfo.m_fSquareWidth = 1;
  info.m_autoSceneCfgInfo.m_lstHeightCmp = {0, 1000, 0.6f, 1000};
  info.m_autoSceneCfgInfo.m_lstResIDs = {1, 2, 3};
  return info;
}

static void Enter(benchmark::State& state, MapBuilder& builder, AutoGenMapInfo info) {
  const std::vector<std::string> layers(4);
  double longest = 0;
  builder.Show(true);
  for ([[maybe_unused]] auto _ : state) {
    const auto timed = [&](const auto& frame) {
      const auto start = std::chrono::steady_clock::now();
      frame();
      const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
      longest = std::max(longest, time.count());
    };
    timed([&] {
      builder.Create(&info, layers, nullptr);
      Maps::Frame();
    });
    timed([&] {
      builder.LayOutBorder(info.m_autoSceneCfgInfo);
      builder.MoveHeroTo(builder.RandomGetWalkableTile()->reference);
      Maps::Frame();
    });
  }
  state.counters["longest_frame_ms"] = longest;
}

static void CaveToFirstFrame(benchmark::State& state) {
  Maps maps;
  auto* builder = SceneObject::Create("ProducalMapGenerator")->AddComponent<CaveBuilder>();
  builder->m_generator.randomFillPercent = 50;
  Enter(state, *builder, SettingsOf(static_cast<int>(state.range(0))));
}
BENCHMARK(CaveToFirstFrame)->Arg(50)->Arg(100)->Unit(benchmark::kMillisecond);

static void MapPictureOfACave(benchmark::State& state) {
  Maps maps;
  auto* builder = SceneObject::Create("ProducalMapGenerator")->AddComponent<CaveBuilder>();
  const AutoGenMapInfo info = SettingsOf(70);
  builder->Show(true);
  builder->Create(&info, std::vector<std::string>(4), nullptr);
  for (int i = 0; i < 100; i++) builder->MoveHeroTo(builder->RandomGetWalkableTile()->reference);
  for ([[maybe_unused]] auto _ : state) benchmark::DoNotOptimize(builder->DrawMap(512));
}
BENCHMARK(MapPictureOfACave)->Unit(benchmark::kMillisecond);

static void DungeonToFirstFrame(benchmark::State& state) {
  Maps maps;
  AutoGenMapInfo info = SettingsOf(50);
  info.m_autoSceneCfgInfo.Is2DDungeon = true;
  Enter(state, *SceneObject::Create("MapGenerator2D")->AddComponent<DungeonBuilder>(), info);
}
BENCHMARK(DungeonToFirstFrame)->Unit(benchmark::kMillisecond);

static void TrailOfACave(benchmark::State& state) {
  MapGenerator generator;
  generator.width = generator.height = static_cast<int>(state.range(0));
  generator.CreateMap(false);
  MeshGenerator mesh;
  mesh.GenerateMesh(generator.map, 4, 2, 1);
  const TileMeshData tiles(mesh.tileConfiguration, 1);
  for ([[maybe_unused]] auto _ : state) benchmark::DoNotOptimize(CalcWalkablePath(tiles));
}
BENCHMARK(TrailOfACave)->Arg(50)->Arg(100)->Arg(400)->Unit(benchmark::kMillisecond);

} // namespace orvane
