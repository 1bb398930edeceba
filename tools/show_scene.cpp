// Draws a scene of the packed content as the game shows it, or one model.
//
//   show_scene PICTURE SCENE [at=X,Z] [pitch=45] [yaw=0] [distance=24]     show_scene village.png cfg_village at=64,60
//   show_scene PICTURE MODEL [CLIP] [time=SECONDS] [yaw=25]                show_scene thrust.png skn_bandit attack01
//
// A clip without a time becomes a sheet of eight steps. size=540x960 sets the pixels of the picture, or of each step.
#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/core/singleton_manager.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/downloader.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/scene_manager.h"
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
#include "platform/scene.h"
#include "platform/ui/widgets.h"
#include "platform/web.h"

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
  Vector2 at{64, 64}, size{540, 960};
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

// --- Scenes ---

static void StepFrame() {
  Clock& clock = Clock::GetInstance();
  clock.StartFrame(0.02);
  const FrameTime time{clock.RealTime(), clock.RealDelta()};
  SingletonManager& managers = SingletonManager::GetInstance();
  managers.SingletonsBeforeUpdate(time);
  managers.SingletonsUpdate(time);
  managers.SingletonAfterUpdate(time);
  Web::GetInstance().Step();
  Scene::GetInstance().StepFrame();
  Scene::GetInstance().EndFrame();
  clock.EndFrame();
}

static bool StepUntil(const std::function<bool()>& done) {
  for (int frame = 0; frame < 5000 && !done(); frame++) StepFrame();
  return done();
}

// What the client has of its content after the start.
static bool OpenCatalogue() {
  GlobleConfig::SetPlatformLoadPath("file://application/");
  GlobleConfig::SetLoadResourceFromLocalBundle(true);
  SingletonManager& managers = SingletonManager::GetInstance();
  managers.AddSingleton("DownLoadHelperManager", &DownLoadHelperManager::GetInstance());
  managers.AddSingleton("SceneMgr", &SceneManager::GetInstance());
  RegisterAllResourceInstance();
  SceneManager::GetInstance().InitModule();
  auto catalogue = std::make_shared<ResInfo>();
  catalogue->iType = eRT_ResInfos;
  catalogue->strName = GlobleConfig_IP::s_ResInfoFile;
  catalogue->strUrl = std::string(GlobleConfig_IP::s_ConfigPath) + catalogue->strName;
  bool loaded = false;
  ResourceManagerFactory::LoadResource(catalogue, [&](Resource* resource) { loaded = resource->IsLoaded(); });
  return StepUntil([&] { return loaded; });
}

static int32_t Number(const std::string& resource) {
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(resource, true);
  return info ? static_cast<int32_t>(info->nResID) : -1;
}

// Through the scene manager, with what comes into the camera's view.
static bool LoadScene(const std::string& name) {
  const std::string place = name.substr(name.find('_') + 1);
  SceneData row;
  row.strSize = "128x128x32";
  row.MakeSize();
  row.iSceneCfgResID = Number(name);
  row.iTerrainResID = Number("te_" + place);
  row.iNavMeshDataResID = Number("nav_" + place);
  SceneManager::GetInstance().FillSceneData(row);
  static LoadProcessInfo progress;
  SceneManager::GetInstance().GoScene(row.nMapID, progress);
  return StepUntil([] { return progress.m_bDone; });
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

static Picture DrawScene(SceneObject& camera, Face& face, const Options& options) {
  constexpr float kAhead = 5; // the hero stands in the lower part of the picture
  const Vector3 ahead = Quaternion::FromYaw(options.yaw) * Vector3{0, 0, kAhead};
  Aim(camera, Vector3{options.at.x, 1, options.at.y} + ahead, options);
  if (!OpenCatalogue() || !LoadScene(options.subject)) return {};
  const float ground = SceneManager::GetTerrainHeight(options.at.x, options.at.y);
  Aim(camera, Vector3{options.at.x, ground + 1, options.at.y} + ahead, options);
  for (int frame = 0; frame < 300; frame++) StepFrame(); // for what stands at the edges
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
  Camera* camera = first ? Camera::Main() : nullptr;
  if (!camera) return 1;
  const std::unique_ptr<Face> face = OpenHeadless(static_cast<int>(options.size.x), static_cast<int>(options.size.y));
  Picture picture;
  if (options.subject.starts_with("cfg_"))
    picture = DrawScene(camera->Object(), *face, options);
  else if (SceneObject* model = Load(options.subject))
    picture = DrawModel(*model, camera->Object(), *face, options);
  else
    std::fprintf(stderr, "There is no %s in the content\n", options.subject.c_str());
  return !picture.pixels.empty() && SavePng(picture, options.picture) ? 0 : 1;
}
