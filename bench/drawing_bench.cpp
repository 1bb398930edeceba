// Pictures of places as most players see them, with their people. Drawn in software unless there is a graphics card.
#include "game/core/first_scene.h"
#include "game/ui/register_ui.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/world.h"
#include "platform/face.h"
#include "platform/scene.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"
#include "tests/support/content_scene.h"

#include <benchmark/benchmark.h>

#include <cmath>

using namespace orvane;

static void AddPeople(SceneObject& village, int count) {
  static constexpr const char* kWho[] = {"skn_swordsman", "skn_swordswoman", "skn_monk",  "skn_bandit",
                                         "skn_villager",  "skn_wanderer",    "skn_woman", "skn_official"};
  for (int i = 0; i < count; i++) { // in rings about the hero, all of them in view
    const float angle = static_cast<float>(i) * 2.4f, out = 0.75f * std::sqrt(static_cast<float>(i));
    AddToScene(village, kWho[i % std::size(kWho)], {std::cos(angle) * out, 2 + std::sin(angle) * out * 1.6f},
               angle * 57);
  }
}

static void DrawPlace(benchmark::State& state, const char* place) {
  RegisterWidgets();
  RegisterUiComponents();
  Clock::GetInstance().SetManual();
  OpenFirstScene();
  SceneObject* scene = LoadScene(place);
  Camera* camera = Camera::Main();
  if (!scene || !camera) return state.SkipWithError("the content is missing");
  AddPeople(*scene, static_cast<int>(state.range(0)));
  Clock::GetInstance().StartFrame(0.1);
  Scene::GetInstance().StepFrame();
  camera->Object().SetRotation(Quaternion::FromEuler({45, 0, 0}));
  camera->Object().SetPosition(Vector3{0, 1, 5} - camera->Object().Forward() * 24);
  const std::unique_ptr<Face> face = OpenHeadless(540, 960);
  const auto draw = [&] {
    DrawList list;
    DrawWorld(face->Size(), list);
    benchmark::DoNotOptimize(face->Capture(list).pixels.data());
  };
  draw(); // which brings everything to where it is drawn
  for (auto _ : state) draw();
  for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
  Scene::GetInstance().EndFrame();
  DestroySingleInstances();
}

static void BM_PictureOfTheVillage(benchmark::State& state) { DrawPlace(state, "cfg_village"); }
BENCHMARK(BM_PictureOfTheVillage)->Arg(0)->Arg(8)->Arg(50)->Unit(benchmark::kMillisecond)->UseRealTime();

static void BM_PictureOf(benchmark::State& state, const char* place) { DrawPlace(state, place); }
BENCHMARK_CAPTURE(BM_PictureOf, forge, "cfg_forge")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, harbour, "cfg_harbour")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, temple, "cfg_temple")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, marsh, "cfg_marsh")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, academy, "cfg_academy")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, maples, "cfg_maples")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, canal, "cfg_canal")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BM_PictureOf, ferry, "cfg_ferry")->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();
// A hero as he stands on his sheet, and as large with the mesh that fights have.
static void BM_PictureOfAHero(benchmark::State& state) {
  RegisterWidgets();
  RegisterUiComponents();
  Clock::GetInstance().SetManual();
  OpenFirstScene();
  SceneObject* hero = LoadModel("skn_lancer");
  if (!hero) return state.SkipWithError("the content is missing");
  const float metre = static_cast<float>(state.range(0)), wanted = 200;
  hero->SetLocalScale(Vector3{1, 1, 1} * metre);
  hero->SetLocalPosition({0, -metre, 0});
  const std::unique_ptr<Face> face = OpenHeadless(340, 440);
  const DrawList list = {{.kind = DrawCommand::Scene, .rect = {0, 0, 340, 440}, .size = wanted / metre, .scene = hero}};
  face->Capture(list);
  for (auto _ : state) benchmark::DoNotOptimize(face->Capture(list).pixels.data());
  for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
  Scene::GetInstance().EndFrame();
  DestroySingleInstances();
}
BENCHMARK(BM_PictureOfAHero)->Arg(200)->Arg(100)->Unit(benchmark::kMillisecond)->UseRealTime();
