// Draws a scene of the packed content as the game shows it, or one model.
//
//   show_scene PICTURE SCENE [at=X,Z] [pitch=45] [yaw=0] [distance=24]     show_scene village.png cfg_village at=0,-4
//   show_scene PICTURE MODEL [CLIP] [time=SECONDS] [yaw=25]                show_scene thrust.png skn_bandit attack01
//
// A clip without a time becomes a sheet of eight steps. size=540x960 sets the pixels of the picture, or of each step.
#include "game/core/first_scene.h"
#include "game/ui/register_ui.h"
#include "platform/animation/animator.h"
#include "platform/animation/motion_player.h"
#include "platform/clock.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "platform/drawing/world.h"
#include "platform/face.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/ui/widgets.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <filesystem>
#include <map>

using namespace orvane;

namespace {

struct Options {
  std::string picture, subject, clip;
  float pitch = 45, yaw = 0, distance = 24, time = -1;
  Vector2 at, size{540, 960};
};

} // namespace

// --- Content ---

// Where each bundle lies, by the name of its resource.
static const std::map<std::string, std::string>& Bundles() {
  static std::map<std::string, std::string> bundles;
  const std::string root = ApplicationFolder().Path("");
  if (bundles.empty())
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root))
      bundles.emplace(entry.path().stem(), std::filesystem::relative(entry.path(), root));
  return bundles;
}

static SceneObject* Load(const std::string& name) {
  const auto bundle = Bundles().find(name);
  return bundle == Bundles().end() ? nullptr : BuildFromBundle(bundle->second);
}

static float GroundHeight(const SceneObject& scene, Vector3 at) {
  for (const MeshRenderer* renderer : scene.GetComponentsBelow<MeshRenderer>())
    if (const std::shared_ptr<const Mesh> mesh = renderer->Object().Layer() == 30 ? renderer->GetMesh() : nullptr)
      if (const std::optional<float> height = mesh->GroundHeight(at.x, at.z)) return *height;
  return 0;
}

// Objects that bear the name of a model get it, and stand on the ground.
static void FillScene(SceneObject& scene) {
  for (const bool ground : {true, false})
    for (SceneObject* place : std::vector(scene.Children())) {
      if (place->Name().starts_with("te_") != ground) continue;
      SceneObject* model = Load(place->Name());
      if (!model) {
        std::fprintf(stderr, "There is no model %s\n", place->Name().c_str());
        continue;
      }
      const Vector3 at = place->LocalPosition();
      if (!ground) place->SetLocalPosition({at.x, at.y + GroundHeight(scene, at), at.z});
      model->SetParent(place, false);
    }
}

// --- Clips ---

static void Show(SceneObject& model, const Motion& motion, float time) {
  if (motion.Frames() < 2 || motion.length <= 0) return;
  const float frame = std::clamp(time / motion.length, 0.f, 1.f) * static_cast<float>(motion.Frames() - 1);
  const auto index = static_cast<size_t>(frame + 0.5f);
  for (const Motion::Track& track : motion.tracks) {
    SceneObject* bone = model.FindBelow(track.bone);
    if (!bone) continue;
    bone->SetLocalRotation(track.rotations[index]);
    if (!track.positions.empty()) bone->SetLocalPosition(track.positions[index]);
  }
}

static std::shared_ptr<const Motion> FindClip(const SceneObject& model, const std::string& name) {
  if (MotionPlayer* player = model.GetComponent<MotionPlayer>()) {
    const MotionPlayer::Clip* clip = player->FindClip(name);
    return clip ? clip->track.motion : nullptr;
  }
  const Animator* animator = model.GetComponent<Animator>();
  const auto motions = animator ? FindMotions(animator->ControllerName()) : nullptr;
  if (!motions) return nullptr;
  const auto clip = std::ranges::find(*motions, name, &Motion::name);
  if (clip != motions->end()) return {motions, &*clip};
  std::fprintf(stderr, "It can");
  for (const Motion& motion : *motions) std::fprintf(stderr, " %s", motion.name.c_str());
  return std::fprintf(stderr, "\n"), nullptr;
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

static Picture DrawScene(SceneObject& scene, SceneObject& camera, Face& face, const Options& options) {
  FillScene(scene);
  constexpr float kAhead = 5; // the hero stands in the lower part of the picture
  const Vector3 hero{options.at.x, 0, options.at.y};
  const Vector3 eyes{hero.x, GroundHeight(scene, hero) + 1, hero.z};
  Aim(camera, eyes + Quaternion::FromYaw(options.yaw) * Vector3{0, 0, kAhead}, options);
  return Draw(face);
}

static void Paste(const Picture& part, int column, int row, Picture& whole) {
  for (int y = 0; y < part.height; y++)
    std::copy_n(part.pixels.begin() + y * part.width, part.width,
                whole.pixels.begin() + (row * part.height + y) * whole.width + column * part.width);
}

static Picture DrawModel(SceneObject& model, SceneObject& camera, Face& face, const Options& options) {
  Aim(camera, {0, 1, 0}, options);
  if (options.clip.empty()) return Draw(face);
  const std::shared_ptr<const Motion> clip = FindClip(model, options.clip);
  if (!clip) {
    std::fprintf(stderr, "There is no clip %s\n", options.clip.c_str());
    return {};
  }
  if (options.time >= 0) {
    Show(model, *clip, options.time);
    return Draw(face);
  }
  constexpr int kColumns = 4, kRows = 2;
  const int width = static_cast<int>(face.Size().x) * kColumns, height = static_cast<int>(face.Size().y) * kRows;
  Picture sheet{width, height, std::vector<uint32_t>(static_cast<size_t>(width) * static_cast<size_t>(height))};
  for (int step = 0; step < kColumns * kRows; step++) {
    Show(model, *clip, clip->length * static_cast<float>(step) / (kColumns * kRows - 1));
    Paste(Draw(face), step % kColumns, step / kColumns, sheet);
  }
  return sheet;
}

// --- The command line ---

static bool ReadNumbers(std::string_view text, char between, float& first, float* second = nullptr) {
  const size_t split = second ? text.find(between) : text.size();
  const auto read = [](std::string_view part, float& number) {
    return std::from_chars(part.data(), part.data() + part.size(), number).ec == std::errc();
  };
  return read(text.substr(0, split), first) &&
         (!second || (split < text.size() && read(text.substr(split + 1), *second)));
}

static bool ReadOptions(int argc, char** argv, Options& options) {
  if (argc < 3) return false;
  options.picture = argv[1];
  options.subject = argv[2];
  if (!options.subject.starts_with("cfg_")) { // a model: from the front, near enough to fill the picture
    options.pitch = 12;
    options.yaw = 205;
    options.distance = 4.4f;
    options.size = {360, 440};
  }
  const std::map<std::string_view, std::function<bool(std::string_view)>> readers = {
      {"pitch", [&](std::string_view text) { return ReadNumbers(text, 0, options.pitch); }},
      {"yaw", [&](std::string_view text) { return ReadNumbers(text, 0, options.yaw); }},
      {"distance", [&](std::string_view text) { return ReadNumbers(text, 0, options.distance); }},
      {"time", [&](std::string_view text) { return ReadNumbers(text, 0, options.time); }},
      {"at", [&](std::string_view text) { return ReadNumbers(text, ',', options.at.x, &options.at.y); }},
      {"size", [&](std::string_view text) { return ReadNumbers(text, 'x', options.size.x, &options.size.y); }},
  };
  for (int i = 3; i < argc; i++) {
    const std::string_view option = argv[i];
    const size_t equals = option.find('=');
    const auto reader = readers.find(option.substr(0, equals));
    if (equals == option.npos)
      options.clip = option;
    else if (reader == readers.end() || !reader->second(option.substr(equals + 1)))
      return false;
  }
  return options.size.x >= 1 && options.size.y >= 1;
}

int main(int argc, char** argv) {
  Options options;
  if (!ReadOptions(argc, argv, options)) {
    std::fprintf(stderr,
                 "Usage: %s PICTURE SCENE|MODEL [CLIP] [at=X,Z] [pitch=] [yaw=] [distance=] [time=] [size=WxH]\n",
                 argv[0]);
    return 2;
  }
  RegisterWidgets();
  RegisterUiComponents();
  Clock::GetInstance().SetManual();
  SceneObject* first = OpenFirstScene();
  SceneObject* subject = Load(options.subject);
  Camera* camera = Camera::Main();
  if (!first || !subject || !camera) {
    std::fprintf(stderr, "There is no %s in the content\n", options.subject.c_str());
    return 1;
  }
  const std::unique_ptr<Face> face = OpenHeadless(static_cast<int>(options.size.x), static_cast<int>(options.size.y));
  const auto draw = options.subject.starts_with("cfg_") ? DrawScene : DrawModel;
  const Picture picture = draw(*subject, camera->Object(), *face, options);
  return !picture.pixels.empty() && SavePng(picture, options.picture) ? 0 : 1;
}
