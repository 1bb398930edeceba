// Pictures of places as most players see them, with their people. Drawn in software unless there is a graphics card.
#include "game/core/first_scene.h"
#include "game/ui/register_ui.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/gpu_pieces.h"
#include "platform/drawing/graphics_context.h"
#include "platform/drawing/scene_shaders.h"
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

// The place with its people, seen as in the game. It is gone again with this.
struct Place {
  Place(const char* name, int people) {
    RegisterWidgets();
    RegisterUiComponents();
    Clock::GetInstance().SetManual();
    OpenFirstScene();
    SceneObject* scene = LoadScene(name);
    camera = Camera::Main();
    if (!scene || !camera) return;
    AddPeople(*scene, people);
    Clock::GetInstance().StartFrame(0.1);
    Scene::GetInstance().StepFrame();
    camera->Object().SetRotation(Quaternion::FromEuler({45, 0, 0}));
    camera->Object().SetPosition(Vector3{0, 1, 5} - camera->Object().Forward() * 24);
    Camera::SetScreen(kScreen);
    isThere = true;
  }
  ~Place() {
    for (SceneObject* root : std::vector(Scene::GetInstance().Roots())) root->DestroyNow();
    Scene::GetInstance().EndFrame();
    DestroySingleInstances();
  }

  static constexpr Vector2 kScreen{540, 960};
  Camera* camera = nullptr;
  bool isThere = false;
};

static void DrawPlace(benchmark::State& state, const char* name) {
  const Place place(name, static_cast<int>(state.range(0)));
  if (!place.isThere) return state.SkipWithError("the content is missing");
  const std::unique_ptr<Face> face = OpenHeadless(540, 960);
  const auto draw = [&] {
    DrawList list;
    DrawWorld(face->Size(), list);
    benchmark::DoNotOptimize(face->Capture(list).pixels.data());
  };
  draw(); // which brings everything to where it is drawn
  for (auto _ : state) draw();
}

static void SetView(const GlProgram& program, const Eye& eye) {
  const float high = std::tan(eye.fieldOfView * 0.0087266f);
  program.Use();
  program.Set("eye", eye.position);
  program.Set("right", eye.axes.right);
  program.Set("up", eye.axes.up);
  program.Set("ahead", eye.axes.ahead);
  program.Set("lens", Color{high * Place::kScreen.x / Place::kScreen.y, high, eye.near, eye.far});
  program.Set("air", Color{eye.mistStart, eye.mistEnd, eye.bend, 1});
}

// The same triangles in one colour, and nothing else. A picture should take no more than twice as long.
static void BM_BareTrianglesOfTheVillage(benchmark::State& state) {
  static const char kFragment[] = "#version 330 core\nout vec4 color;\nvoid main() { color = vec4(0.5); }\n";
  const Place place("cfg_village", static_cast<int>(state.range(0)));
  if (!place.isThere) return state.SkipWithError("the content is missing");
  const std::unique_ptr<GraphicsContext> graphics = OpenGraphicsWithoutDisplay();
  const int width = static_cast<int>(Place::kScreen.x), height = static_cast<int>(Place::kScreen.y);
  const GlProgram things("things", SolidVertexShader(SolidKind::Things), kFragment);
  const GlProgram figures("figures", SolidVertexShader(SolidKind::Figures), kFragment);
  const GlTexture colors = NewTexture(width, height, nullptr, {});
  const GlTexture depth = NewTexture(
      width, height, nullptr, {.stored = GL_DEPTH24_STENCIL8, .given = GL_DEPTH_STENCIL, .type = GL_UNSIGNED_INT_24_8});
  GLuint names[2] = {};
  glGenFramebuffers(1, &names[0]);
  glGenTextures(1, &names[1]);
  const GlFramebuffer target(names[0]);
  const GlTexture poseTexture(names[1]);
  const GlBuffer poses = NewBuffer();
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, colors, 0);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
  glViewport(0, 0, width, height);
  glEnable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);
  GpuPieces pieces;
  Picture picture{width, height, std::vector<uint32_t>(static_cast<size_t>(width * height))};
  for (auto _ : state) {
    const ScenePicture scene = GatherWorld(*place.camera);
    const std::vector<GpuPieces::Run> runs = pieces.Arrange(scene);
    Fill(GL_TEXTURE_BUFFER, poses, scene.poses, GL_STREAM_DRAW);
    figures.Use();
    figures.SetTexture("poses", 1, poseTexture, GL_TEXTURE_BUFFER);
    glTexBuffer(GL_TEXTURE_BUFFER, GL_RGBA32F, poses);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    for (const GlProgram* program : {&things, &figures}) {
      SetView(*program, scene.eye);
      for (const GpuPieces::Run& run : runs)
        for (size_t layer = 0; layer < GpuPieces::Cards; layer++)
          if (run.bends == (program == &figures)) pieces.Draw(run, static_cast<GpuPieces::Layer>(layer));
    }
    glReadPixels(0, 0, width, height, GL_BGRA, GL_UNSIGNED_INT_8_8_8_8_REV, picture.pixels.data());
  }
}
BENCHMARK(BM_BareTrianglesOfTheVillage)->Arg(0)->Arg(50)->Unit(benchmark::kMillisecond)->UseRealTime();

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
