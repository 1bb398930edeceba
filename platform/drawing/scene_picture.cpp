// From the scene's objects to the list of what is drawn.
#include "platform/drawing/scene_picture.h"

#include "platform/clock.h"
#include "platform/drawing/clear_view.h"
#include "platform/drawing/light.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/scene_look.h"
#include "platform/drawing/sky_box_helper.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const Vector3 kToSun{-0.55f, 0.8f, -0.3f};
static const int kWindowLayers[] = {5, 20, 21}; // what stands there is shown by windows, never in the world
static const float kCloseUp = 150;              // units of a window a metre, from which on one sees fingers and eyes
static const int kHeroLayer = 16;               // who stands there is never lost from sight behind a tree

namespace {
struct Renderers : std::vector<Renderer*> {};
struct Watchers : std::vector<SeenWatcher*> {};
} // namespace

void Renderer::OnCreated() { SingleInstance<Renderers>().push_back(this); }
void Renderer::OnDestroyed() { std::erase(SingleInstance<Renderers>(), this); }

SeenWatcher::SeenWatcher() { SingleInstance<Watchers>().push_back(this); }
SeenWatcher::~SeenWatcher() {
  std::ranges::replace(SingleInstance<Watchers>(), this, nullptr); // the list may be in use
}

// --- What materials say ---

static Color ColorOf(const Material& material, std::string_view name, Color otherwise) {
  const auto found = material.colors.find(name);
  return found == material.colors.end() ? otherwise : found->second;
}

static float FloatOf(const Material& material, std::string_view name) {
  const auto found = material.floats.find(name);
  return found == material.floats.end() ? 0 : found->second;
}

// Since the material was put on.
static float PartGone(const Material& material) {
  return std::clamp((Clock::GetInstance().Time() - FloatOf(material, "_StartTime")) * FloatOf(material, "_Speed"), 0.f,
                    1.f);
}

// The first material speaks for the whole thing: those that change a figure's look are put on all its parts alike.
static void ApplyMaterial(const Material& material, ScenePicture::Piece& piece) {
  const std::string& name = material.name;
  if (name.empty()) {
    piece.pigment = ColorOf(material, "_Color", {});
  } else if (name == "MHDiffuse") { // half grey is a colour that changes nothing
    const Color tint = ColorOf(material, "_Color", {0.5f, 0.5f, 0.5f, 1});
    piece.pigment = {tint.r * 2, tint.g * 2, tint.b * 2, 1};
  } else if (name == "Outline" || name == "XRay") {
    piece.touch.color = ColorOf(material, name == "XRay" ? "_XRayColor" : "_RimColor", {1, 1, 1, 1});
    piece.touch.color.a = name == "XRay" ? 0.4f : 0.15f;
    piece.marked = name == "Outline";
    piece.throughWalls |= name == "XRay";
  } else if (name == "Dissolve") {
    piece.touch.dried = PartGone(material);
  } else if (name == "Transparent") {
    piece.seenThrough = 0.65f;
  } else if (name == "MHToonyTransparent") {
    piece.seenThrough = PartGone(material);
  }
}

// --- Gathering ---

static void AddPiece(const Renderer& renderer, ScenePicture& picture) {
  if (const auto* ink = dynamic_cast<const InkRenderer*>(&renderer)) return ink->AddInk(picture.eye.axes, picture.ink);
  const auto* shape = dynamic_cast<const MeshRenderer*>(&renderer);
  if (!shape) return;
  const Matrix place = renderer.Object().WorldMatrix();
  const bool close = !picture.world && (place * Vector3{0, 1, 0} - place.Place()).Length() > kCloseUp;
  std::shared_ptr<const Mesh> mesh = shape->GetMesh(picture.world ? Detail::Far : close ? Detail::Close : Detail::Near);
  if (!mesh) return;
  picture.closeUp |= close;
  ScenePicture::Piece piece;
  piece.place = place;
  piece.object = static_cast<uint32_t>(renderer.Object().InstanceId());
  piece.touch = renderer.GetTouch();
  piece.throughWalls = picture.world && renderer.Object().Layer() == kHeroLayer;
  if (const std::shared_ptr<Material> material = renderer.SharedMaterial()) ApplyMaterial(*material, piece);
  if (piece.seenThrough >= 1 || piece.touch.dried >= 1) return;
  if (const auto* figure = dynamic_cast<const SkinnedRenderer*>(shape)) {
    piece.firstBone = static_cast<int32_t>(picture.poses.size());
    piece.shadow = figure->CastsShadow();
    figure->AddPose(picture.poses);
  }
  piece.mesh = std::move(mesh);
  picture.pieces.push_back(std::move(piece));
}

static bool InWorld(const Renderer& renderer) {
  return renderer.Live() && std::ranges::find(kWindowLayers, renderer.Object().Layer()) == std::end(kWindowLayers);
}

bool WorldIsEmpty() {
  return std::ranges::none_of(SingleInstance<Renderers>(), [](const Renderer* renderer) { return InWorld(*renderer); });
}

static Vector3 ToSun() {
  const Light* sun = Light::Sun();
  const Vector3 direction = sun ? -sun->Object().Forward() : kToSun;
  return direction.y > 0.2f ? direction : kToSun.Normalized(); // a light from below or the side leaves no wash
}

static Eye EyeOf(const Camera& camera) {
  const Quaternion turn = camera.Object().Rotation();
  Eye eye;
  eye.position = camera.Object().Position();
  eye.axes = {turn * Vector3{1, 0, 0}, turn * Vector3{0, 1, 0}, turn * Vector3{0, 0, 1}};
  eye.fieldOfView = camera.FieldOfView();
  eye.near = camera.Near();
  eye.far = SkyBoxHelper::InView() ? SkyBoxHelper::kFar : camera.Far();
  eye.bend = camera.Bend();
  const SceneLook& look = SceneLook::GetInstance();
  // From higher up the ground ends sooner; mist must have swallowed it before.
  const float steep = std::clamp((-eye.axes.ahead.y - 0.45f) / 0.25f, 0.f, 1.f);
  eye.mistStart = look.fog ? look.fogStart : std::lerp(30.f, 27.f, steep);
  eye.mistEnd = look.fog ? look.fogEnd : std::lerp(75.f, 60.f, steep);
  eye.mistEnd = std::max(eye.mistEnd, eye.mistStart + 1);
  return eye;
}

ScenePicture GatherWorld(const Camera& camera) {
  ScenePicture picture;
  picture.eye = EyeOf(camera);
  picture.toSun = ToSun();
  picture.lamplight = SceneLook::GetInstance().lamplight;
  picture.night = SceneLook::GetInstance().Night();
  const std::array<Camera::Plane, 6> planes = camera.FrustumPlanes();
  for (const Renderer* renderer : SingleInstance<Renderers>())
    if (InWorld(*renderer) && Camera::Touches(planes, renderer->WorldBounds())) AddPiece(*renderer, picture);
  ClearView(camera, picture);
  return picture;
}

ScenePicture GatherFigures(const SceneObject& root, Vector3 middle, float unitsHigh) {
  ScenePicture picture;
  picture.world = false;
  picture.toSun = kToSun.Normalized();
  constexpr float kDeep = 2000; // in front of and behind the window
  picture.eye.position = middle - Vector3{0, 0, kDeep};
  picture.eye.unitsHigh = unitsHigh;
  picture.eye.near = 0;
  picture.eye.far = 2 * kDeep;
  for (const Renderer* renderer : root.GetComponentsBelow<Renderer>())
    if (renderer->Live()) AddPiece(*renderer, picture);
  return picture;
}

// --- Watchers ---

static bool InView(const Renderer& renderer, const std::array<Camera::Plane, 6>& planes) {
  return renderer.Live() && (!InWorld(renderer) || Camera::Touches(planes, renderer.WorldBounds()));
}

void TellSeenWatchers() {
  const Camera* camera = Camera::Main();
  if (!camera) return;
  const std::array<Camera::Plane, 6> planes = camera->FrustumPlanes();
  auto& watchers = SingleInstance<Watchers>();
  std::erase(watchers, nullptr);
  for (size_t i = 0; i < watchers.size(); i++) { // they may come and go meanwhile
    const auto* component = dynamic_cast<const Component*>(watchers[i]);
    const Renderer* renderer = component && component->Live() ? component->Object().GetComponent<Renderer>() : nullptr;
    if (renderer && InView(*renderer, planes)) watchers[i]->OnWillBeDrawn();
  }
}

} // namespace orvane
