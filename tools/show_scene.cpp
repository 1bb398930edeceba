// Draws a scene of the packed content as the game shows it, one model, or an effect.
//
//   show_scene PICTURE SCENE [MODEL@X,Z,YAW...] [at=X,Z] [pitch=45] [yaw=0] [distance=24]
//   show_scene PICTURE SETTINGS [MODEL@X,Z,YAW...] [seed=1] [spot=0.5] …     a map made by these settings
//   show_scene PICTURE MODEL [CLIP] [time=SECONDS] [step=SECONDS] [yaw=205] [distance=4]
//   show_scene PICTURE EFFECT [MODEL] [CLIP] [time=SECONDS] [step=SECONDS] [yaw=235] [pitch=42] [distance=6]
//
//   show_scene village.png cfg_village skn_swordswoman@0,0,0 skn_monk@-2,3,160
//   show_scene cave.png cave_stone seed=7 skn_swordswoman@0,0,0
//   show_scene blow.png skn_bandit attack01
//   show_scene sheet.png skn_lancer window=210 at=0,0.95
//   show_scene slash.png vfx_slash
//
// With window=PIXELS a model looks as it does in windows, so many pixels to a metre; `at` is then to the right and up.
//
// In a generated map a spot is a part of the way from its near end to the far one, and figures stand around it.
// map=PIXELS draws the map that the hero has when he comes from there.
//
// A clip without a time becomes a sheet of eight steps; so does anything with a time for one step. size=540x960 sets
// the pixels of the picture, or of each step.
#include "game/core/first_scene.h"
#include "game/ui/register_ui.h"
#include "game/world/scene_triggers.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/world.h"
#include "platform/face.h"
#include "platform/scene.h"
#include "platform/ui/figure_view.h"
#include "platform/ui/widgets.h"
#include "tests/support/console_errors.h"
#include "tests/support/content_scene.h"
#include "tests/support/generated_map.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <functional>
#include <map>

using namespace orvane;

namespace {

struct Options {
  std::string picture, subject;
  std::vector<std::string> words; // figures in a scene, or the clip of a model
  float pitch = 45, yaw = 0, distance = 24, time = -1, step = 0, seed = 1, spot = 0.5f, map = 0, window = 0;
  Vector2 at, size{540, 960};
  bool Scene() const { return subject.starts_with("cfg_"); }
  bool Effect() const { return subject.starts_with("vfx_"); }
};

} // namespace

static std::vector<float> ReadNumbers(std::string_view text) { // parted by anything
  std::vector<float> numbers;
  for (const char *at = text.data(), *end = at + text.size(); at < end;) {
    float number = 0;
    const auto [next, error] = std::from_chars(at, end, number);
    if (error == std::errc()) numbers.push_back(number);
    at = error == std::errc() ? next : at + 1;
  }
  return numbers;
}

// --- Clips ---

static void Step(float seconds) {
  Clock& clock = Clock::GetInstance();
  clock.StartFrame(seconds);
  Scene::GetInstance().StepFrame();
  Scene::GetInstance().EndFrame();
  clock.EndFrame();
}

// --- Pictures ---

static void Aim(SceneObject& camera, Vector3 at, const Options& options) {
  camera.SetRotation(Quaternion::FromEuler({options.pitch, options.yaw, 0}));
  camera.SetPosition(at - camera.Forward() * options.distance);
}

static Picture Draw(Face& face) {
  DrawList list;
  DrawWorld(face.Size(), list);
  return face.Capture(list);
}

// Each stands so far from `around`.
static void AddFigures(SceneObject& scene, Vector2 around, const Options& options) {
  for (const std::string& word : options.words) {
    const size_t name = word.find('@');
    std::vector<float> place = ReadNumbers(word.substr(std::min(word.size(), name + 1)));
    place.resize(3);
    if (!AddToScene(scene, word.substr(0, name), around + Vector2{place[0], place[1]}, place[2]))
      std::fprintf(stderr, "There is no model %s\n", word.c_str());
  }
}

static Picture DrawGenerated(SceneObject& camera, Face& face, const Options& options) {
  GeneratedMap map(options.subject, static_cast<int>(options.seed));
  const Vector3 hero = options.at == Vector2() ? map.Spot(options.spot) : Vector3{options.at.x, 0, options.at.y};
  map.Plant(hero);
  map.WearPathTo(hero);
  AddFigures(map.Root(), {hero.x, hero.z}, options);
  Step(0.5f); // lamps and figures take their places
  for (float seen = 0; options.map > 0 && seen <= options.spot; seen += 0.01f) map.LightFrom(map.Spot(seen));
  map.LightFrom(hero);
  if (options.map > 0) return map.DrawMap(static_cast<int>(options.map));
  constexpr float kAhead = 5;
  Aim(camera, hero + Vector3{0, 1, kAhead}, options);
  return Draw(face);
}

static Picture DrawScene(SceneObject& scene, SceneObject& camera, Face& face, const Options& options) {
  AddFigures(scene, {}, options);
  Step(0.5f);                 // for figures to stand as they do
  constexpr float kAhead = 5; // the hero stands in the lower part of the picture
  const Vector3 eyes{options.at.x, GroundHeight(scene, options.at.x, options.at.y) + 1, options.at.y};
  Aim(camera, eyes + Quaternion::FromYaw(options.yaw) * Vector3{0, 0, kAhead}, options);
  return Draw(face);
}

static void Paste(const Picture& part, int column, int row, Picture& whole) {
  for (int y = 0; y < part.height; y++)
    std::copy_n(part.pixels.begin() + y * part.width, part.width,
                whole.pixels.begin() + (row * part.height + y) * whole.width + column * part.width);
}

static bool StartClip(SceneObject& model, const std::string& clip) {
  Animator* animator = model.GetComponent<Animator>();
  const bool plays = animator && animator->Play(NameHash(std::string(Animator::kBaseLayer) + clip));
  if (!plays) std::fprintf(stderr, "It has no clip %s\n", clip.c_str());
  return plays;
}

// Lets the clip run until this part of it.
static void RunTo(const Animator& animator, float part) {
  constexpr float kStep = 1.f / 60;
  while (!animator.InTransition() && animator.CurrentState().normalizedTime < part) Step(kStep);
}

static constexpr int kColumns = 4, kRows = 2, kSteps = kColumns * kRows;

static Picture DrawSheet(Face& face, const std::function<Picture(int step)>& draw) {
  const int width = static_cast<int>(face.Size().x) * kColumns, height = static_cast<int>(face.Size().y) * kRows;
  Picture sheet{width, height, std::vector<uint32_t>(static_cast<size_t>(width) * static_cast<size_t>(height))};
  for (int step = 0; step < kSteps; step++) Paste(draw(step), step % kColumns, step / kColumns, sheet);
  return sheet;
}

static Picture DrawClip(const Animator* clip, Face& face, const Options& options) {
  return DrawSheet(face, [&](int step) {
    if (options.step > 0 && step > 0) Step(options.step);
    if (options.step <= 0 && clip) RunTo(*clip, static_cast<float>(step) / kSteps);
    return Draw(face);
  });
}

// On paper, with one unit of the window for each pixel.
static Picture DrawInWindow(SceneObject& shown, Face& face) {
  const Vector2 size = face.Size();
  const Rect whole{0, 0, size.x, size.y};
  return face.Capture({{.rect = whole, .color = {0.96f, 0.93f, 0.87f, 1}},
                       {.kind = DrawCommand::Scene, .rect = whole, .size = 1, .scene = &shown}});
}

static Picture DrawModel(SceneObject& model, SceneObject& camera, Face& face, const Options& options) {
  Aim(camera, {0, 1, 0}, options);
  const bool clip = !options.words.empty();
  if (clip && !StartClip(model, options.words.front())) return {};
  if (options.time > 0) Step(options.time);
  if (options.window > 0) {
    model.SetLocalScale(Vector3{1, 1, 1} * options.window);
    model.SetLocalPosition(Vector3{options.at.x, options.at.y, 0} * -options.window);
    model.SetLocalRotation(Quaternion::FromYaw(-options.yaw));
    return DrawInWindow(model, face);
  }
  const bool single = options.step <= 0 && (!clip || options.time >= 0);
  return single ? Draw(face) : DrawClip(model.GetComponent<Animator>(), face, options);
}

// --- Effects ---

// What happens first happens quickly.
static float MomentOf(int step, const Options& options) {
  static constexpr float kMoments[kSteps] = {0.03f, 0.08f, 0.14f, 0.22f, 0.35f, 0.5f, 0.75f, 1.1f};
  const float first = std::max(0.f, options.time);
  return options.step > 0 ? first + options.step * static_cast<float>(step) : first + kMoments[step];
}

// On a figure, or where one would stand.
static Picture DrawEffect(SceneObject& effect, SceneObject& camera, Face& face, const Options& options) {
  Aim(camera, {0, 1, 0}, options);
  const bool inWindow = effect.GetComponent<FigureView>();
  const std::string model = options.words.empty() ? "skn_bandit" : options.words.front();
  SceneObject* figure = inWindow || model == "none" ? nullptr : LoadModel(model);
  if (figure && options.words.size() > 1 && !StartClip(*figure, options.words[1])) return {};
  if (SceneObject* bone = figure ? figure->FindBelow("Bind_bone") : nullptr) effect.SetParent(bone, false);
  effect.SetActive(false); // and begins with the first step
  Step(0.01f);
  effect.SetActive(true);
  float time = 0;
  return DrawSheet(face, [&](int step) {
    for (constexpr float kStep = 1.f / 60; time < MomentOf(step, options); time += kStep) Step(kStep);
    return inWindow ? DrawInWindow(effect, face) : Draw(face);
  });
}

// --- The command line ---

static bool ReadOptions(int argc, char** argv, Options& options) {
  if (argc < 3) return false;
  options.picture = argv[1];
  options.subject = argv[2];
  if (options.subject.starts_with("skn_") ||
      options.subject.starts_with("mdl_")) { // from the front, near enough to fill the picture
    options.pitch = 12;
    options.yaw = 205;
    options.distance = 4;
    options.size = {360, 440};
  }
  if (options.Effect()) { // from as high as the game looks
    options.pitch = 42;
    options.yaw = 235;
    options.distance = 6;
    options.size = {320, 320};
  }
  const std::map<std::string_view, std::vector<float*>> numbers = {
      {"pitch", {&options.pitch}},
      {"yaw", {&options.yaw}},
      {"distance", {&options.distance}},
      {"time", {&options.time}},
      {"step", {&options.step}},
      {"seed", {&options.seed}},
      {"spot", {&options.spot}},
      {"map", {&options.map}},
      {"window", {&options.window}},
      {"at", {&options.at.x, &options.at.y}},
      {"size", {&options.size.x, &options.size.y}},
  };
  for (int i = 3; i < argc; i++) {
    const std::string_view word = argv[i];
    const size_t equals = word.find('=');
    if (equals == word.npos) {
      options.words.emplace_back(word);
      continue;
    }
    const auto option = numbers.find(word.substr(0, equals));
    const std::vector<float> values = ReadNumbers(word.substr(equals + 1));
    if (option == numbers.end() || option->second.size() != values.size()) return false;
    for (size_t k = 0; k < values.size(); k++) *option->second[k] = values[k];
  }
  return options.size.x >= 1 && options.size.y >= 1;
}

int main(int argc, char** argv) {
  Options options;
  if (!ReadOptions(argc, argv, options)) {
    std::fprintf(stderr,
                 "Usage: %s PICTURE SCENE|MODEL|EFFECT [CLIP] [MODEL@X,Z,YAW] [at=X,Z] [pitch=] [yaw=] [distance=] "
                 "[time=] [step=] [window=] [size=WxH]\n",
                 argv[0]);
    return 2;
  }
  PrintErrors();
  RegisterWidgets();
  RegisterUiComponents();
  RegisterSceneTriggers();
  Clock::GetInstance().SetManual();
  SceneObject* first = OpenFirstScene();
  const bool generated = GeneratedMap::Exists(options.subject);
  SceneObject* subject = generated ? first : options.Scene() ? LoadScene(options.subject) : LoadModel(options.subject);
  Camera* camera = Camera::Main();
  if (!first || !subject || !camera) {
    std::fprintf(stderr, "There is no %s in the content\n", options.subject.c_str());
    return 1;
  }
  const std::unique_ptr<Face> face = OpenHeadless(static_cast<int>(options.size.x), static_cast<int>(options.size.y));
  const auto draw = options.Scene() ? DrawScene : options.Effect() ? DrawEffect : DrawModel;
  const Picture picture =
      generated ? DrawGenerated(camera->Object(), *face, options) : draw(*subject, camera->Object(), *face, options);
  return !picture.pixels.empty() && SavePng(picture, options.picture) ? 0 : 1;
}
