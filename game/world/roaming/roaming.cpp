#include "game/world/roaming/roaming.h"

#include "engine/core/debug_custom.h"
#include "game/world/camera/game_main_camera.h"
#include "platform/animation/motion_player.h"
#include "platform/clock.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/renderer.h"
#include "platform/input.h"
#include "platform/navigation/nav_agent.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"

namespace orvane {

static const float kFadeSeconds = 0.3f;

// --- The walker ---

void AloneRoamMainPlayerAI::ReadFields(const TemplateFields& fields) {
  fields.Get("CanUseWASD", CanUseWASD);
  fields.Get("WASD_EVERY_FRAME_DIS", WASD_EVERY_FRAME_DIS);
  fields.Get("MapMark", MapMark);
  fields.Get("PlayerColor", PlayerColor);
}

void AloneRoamMainPlayerAI::OnCreated() {
  if (!Object().GetComponent<NavAgent>()) DebugCustom::LogError(Object().Name() + " 没有包含NavMeshAgent组件");
  if (MapMark) MapMark = SceneObject::Instantiate(*MapMark);
  HideMark();
  Camera* camera = Camera::Main();
  if (!camera) {
    SceneObject* object = SceneObject::Create("Main Camera");
    object->SetTag("MainCamera");
    camera = object->AddComponent<Camera>();
  }
  if (!camera->Object().GetComponent<GameMainCamera>()) camera->Object().AddComponent<GameMainCamera>();
  SetSteps(FrameStep);
}

void AloneRoamMainPlayerAI::OnFrame() {
  const GameMainCamera* view = GameMainCamera::getSingleton();
  if (CanUseWASD && !(view && view->ThisRoamMode() == GameMainCamera::FullRoam)) Steer();
  FollowPath();
  if (PlayerColor != m_shownColor) ApplyColor();
}

static Vector3 OnGround(Vector3 way) { return Vector3{way.x, 0, way.z}.Normalized(); }

void AloneRoamMainPlayerAI::Steer() {
  const Input& input = Input::GetInstance();
  const auto along = [&](Key forth, Key back) { return input.Held(forth) ? 1.f : input.Held(back) ? -1.f : 0.f; };
  const float right = along(Key::D, Key::A), ahead = along(Key::W, Key::S);
  if (right == 0 && ahead == 0) {
    for (const Key key : {Key::W, Key::A, Key::S, Key::D})
      if (input.Released(key)) return StandStill();
    return;
  }
  constexpr uint32_t kGround = 1u << 11 | 1u << 12 | 1u << 30;
  constexpr float kSky = 2000, kDeep = 10000;
  const Camera* camera = Camera::Main();
  NavAgent* agent = Object().GetComponent<NavAgent>();
  if (!camera || !agent) return;
  const Quaternion turn = camera->Object().Rotation();
  const Vector3 way = OnGround(OnGround(turn * Vector3{1, 0, 0}) * right + OnGround(turn * Vector3{0, 0, 1}) * ahead);
  const Vector3 goal = Object().Position() + way * WASD_EVERY_FRAME_DIS;
  if (const auto ground = Collisions::GetInstance().FirstHit({goal.x, kSky, goal.z}, {0, -1, 0}, kDeep, kGround)) {
    agent->Resume();
    agent->SetDestination(ground->point);
    m_arrived = true;
    HideMark();
  }
  Fade("warn");
}

void AloneRoamMainPlayerAI::StandStill() {
  if (NavAgent* agent = Object().GetComponent<NavAgent>()) {
    agent->SetDestination(Object().Position());
    agent->Stop();
  }
  Fade("stand");
}

void AloneRoamMainPlayerAI::GoToMark(Vector3 place) {
  m_mark = place;
  m_arrived = false;
  ShowMapMark();
}

void AloneRoamMainPlayerAI::FollowPath() {
  constexpr float kStopMoveDistance = 0.3f;
  NavAgent* agent = Object().GetComponent<NavAgent>();
  if (m_arrived || !agent || agent->PathPending()) return;
  if (!agent->HasPath() && (m_mark - Object().Position()).Length() > kStopMoveDistance) {
    agent->Resume();
    agent->SetDestination(m_mark);
  } else if (agent->RemainingDistance() <= kStopMoveDistance) {
    StandStill();
    m_arrived = true;
    HideMark();
  } else {
    Fade("warn");
  }
}

void AloneRoamMainPlayerAI::Fade(const char* clip) {
  MotionPlayer* motions = Object().GetComponent<MotionPlayer>();
  if (motions && !motions->Playing(clip)) motions->CrossFade(clip, kFadeSeconds);
}

void AloneRoamMainPlayerAI::ShowMapMark() {
  if (!MapMark) return;
  MapMark->SetPosition(m_mark);
  MapMark->SetActive(true);
}

void AloneRoamMainPlayerAI::HideMark() {
  if (MapMark) MapMark->SetActive(false);
}

void AloneRoamMainPlayerAI::ApplyColor() {
  m_shownColor = PlayerColor;
  for (Renderer* renderer : Object().GetComponentsBelow<Renderer>())
    for (size_t part = 0; part < renderer->SharedMaterials().size(); part++)
      if (const auto material = renderer->OwnMaterial(part)) material->colors["_Color"] = PlayerColor;
}

// --- What goes with him ---

void AloneRoamMapMarkCtrl::OnFrame() {
  SceneObject* pointer = Object().FindBelow("Plane02");
  const Camera* camera = Camera::Main();
  if (!pointer || !camera) return;
  const Vector3 from = pointer->Position(), eye = camera->Object().Position();
  if (const Vector3 way = OnGround(eye - from); way != Vector3()) pointer->SetRotation(Quaternion::LookRotation(way));
}

void AloneLightRoundPlayer::ReadFields(const TemplateFields& fields) {
  fields.Get("followTarget", followTarget);
  fields.Get("Height", Height);
}

void AloneLightRoundPlayer::OnStarted() {
  if (!followTarget) DebugCustom::LogError("没有跟随目标");
  SetSteps(LateStep);
}

void AloneLightRoundPlayer::OnLateFrame() {
  if (followTarget) Object().SetPosition(followTarget->Position() + Vector3{0, Height, 0});
}

// --- The flight ---

std::vector<Ref<SceneObject>>& WaypointCam::Waypoints() {
  struct Places : std::vector<Ref<SceneObject>> {};
  return SingleInstance<Places>();
}

static void AddTree(SceneObject& object, std::vector<Ref<SceneObject>>& places) {
  places.emplace_back(&object);
  for (SceneObject* child : object.Children()) AddTree(*child, places);
}

void WaypointCam::OnCreated() {
  Waypoints().clear();
  AddTree(Object(), Waypoints());
}

void FlyCam::ReadFields(const TemplateFields& fields) {
  fields.Get("rotateSpeed", rotateSpeed);
  fields.Get("moveSpeed", moveSpeed);
  fields.Get("magnitudeMax", magnitudeMax);
}

void FlyCam::OnFrame() {
  const std::vector<Ref<SceneObject>>& places = WaypointCam::Waypoints();
  if (places.empty()) return;
  const SceneObject* goal = places[currentWaypoint % places.size()].Get();
  const Vector3 way = goal ? goal->Position() - Object().Position() : Vector3();
  const float seconds = Clock::GetInstance().Delta();
  if (way != Vector3())
    Object().SetRotation(Slerp(Object().Rotation(), Quaternion::LookRotation(way), seconds * rotateSpeed));
  Object().SetPosition(Object().Position() + Object().Forward() * (moveSpeed * seconds));
  if (way.Length() < magnitudeMax) currentWaypoint = (currentWaypoint + 1) % places.size();
}

void RegisterRoaming() {
  RegisterComponent<AloneRoamMainPlayerAI>("AloneRoamMainPlayerAI");
  RegisterComponent<AloneRoamMapMarkCtrl>("AloneRoamMapMarkCtrl");
  RegisterComponent<AloneLightRoundPlayer>("AloneLightRoundPlayer");
  RegisterComponent<WaypointCam>("WaypointCam");
  RegisterComponent<FlyCam>("FlyCam");
}

} // namespace orvane
