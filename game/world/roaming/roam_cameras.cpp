#include "game/world/roaming/roam_cameras.h"

#include "engine/world/entity_manager.h"
#include "game/world/camera/camera_moves.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/object_template.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <typeinfo>

namespace orvane {

static const float kDegree = 0.017453292f;

// How far the mouse has moved, in the measure of the factors here, y up.
static Vector2 MouseAxes() {
  const Vector2 move = Input::GetInstance().PointerMove();
  return {move.x * 0.1f, move.y * -0.1f};
}

// --- The camera that follows ---

namespace {
struct TheRoamCamera {
  Ref<AloneRoamCameraCtrl> camera;
};
} // namespace

AloneRoamCameraCtrl* AloneRoamCameraCtrl::getSingleton() { return SingleInstance<TheRoamCamera>().camera.Get(); }
AloneRoamCameraCtrl::Wishes& AloneRoamCameraCtrl::Wished() { return SingleInstance<Wishes>(); }

void AloneRoamCameraCtrl::ReadFields(const TemplateFields& fields) {
  fields.Get("player", player);
  fields.Get("bForEditor", bForEditor);
  fields.Get("distcMax", distcMax);
  fields.Get("distcMin", distcMin);
}

void AloneRoamCameraCtrl::OnCreated() {
  refCamera = Object().GetOrAddComponent<Camera>();
  m_distance = m_targetDistance = distcMax;
  SingleInstance<TheRoamCamera>().camera = this;
  SetSteps(LateStep);
}

std::optional<Vector3> AloneRoamCameraCtrl::Followed() const {
  const Entity* entity = bForEditor ? nullptr : EntityManager::GetInstance().GetEntity(Wished().ent, false);
  if (entity) return entity->GetPos();
  return player ? std::optional(player->LocalPosition()) : std::nullopt;
}

void AloneRoamCameraCtrl::OnLateFrame() {
  SwitchOverlay();
  if (m_roll.running) ValueToUpdate(m_roll.Step(Clock::GetInstance().Delta()));
  const std::optional<Vector3> followed = Followed();
  if (!followed) return;
  ReadKeys();
  if (thisRoamMode == FullRoam) return StepFullRoam();
  ReadWheel();
  if (thisRoamMode == HalfRoam) return StepHalfRoam(*followed);
  const Input& input = Input::GetInstance();
  if (thisRoamMode == NormalReal) {
    m_view = m_lock;
  } else if (input.Held(Key::MouseRight)) {
    m_view.yaw -= MouseAxes().x * rotationFactor;
    m_view.pitch -= MouseAxes().y * pushFactor;
  }
  StandAround(*followed);
}

// The effect comes with the scene; the last one counts.
void AloneRoamCameraCtrl::SwitchOverlay() const {
  Component* overlay = nullptr;
  for (Component* component : Object().Components())
    if (std::string_view(typeid(*component).name()).find("ScreenOverlay") != std::string_view::npos)
      overlay = component;
  if (overlay) overlay->SetEnabled(Wished().bblood);
}

void AloneRoamCameraCtrl::StandAround(Vector3 followed) {
  const float aside = m_distance * std::cos(m_view.pitch * kDegree);
  Vector3 place = followed + Vector3{aside * std::cos(m_view.yaw), m_distance * std::sin(m_view.pitch * kDegree),
                                     aside * std::sin(m_view.yaw)};
  Wishes& wished = Wished();
  if (wished.shake > 0) {
    place.y += Random::Value() * shakeAmount * wished.shake * wished.shakeDis;
    wished.shake -= Clock::GetInstance().Delta() * decreaseFactor;
  } else {
    wished.shake = 0;
  }
  Object().SetPosition(place);
  CameraMoves::LookAt(Object(), followed + Vector3{0, m_view.height, 0});
}

// --- Its modes ---

void AloneRoamCameraCtrl::ReadKeys() {
  const Input& input = Input::GetInstance();
  if (input.Held(Key::F1)) {
    m_lock.yaw = m_view.yaw;
    thisRoamMode = NormalReal;
  } else if (input.Held(Key::F2)) {
    thisRoamMode = Normal;
  } else if (input.Held(Key::F3)) {
    thisRoamMode = HalfRoam;
  } else if (input.Held(Key::F4)) {
    thisRoamMode = FullRoam;
  }
}

void AloneRoamCameraCtrl::SetRoamMode(RoamMode mode) {
  constexpr float kFirstPitch = 45;
  thisRoamMode = mode;
  if (mode == HalfRoam)
    CameraMoves::TiltTo(Object(), Followed().value_or(Vector3()) + Vector3{0, m_view.height, 0}, kFirstPitch);
}

void AloneRoamCameraCtrl::LockView(bool bLocked) {
  isLockView = bLocked;
  SetRoamMode(bLocked ? NormalReal : Normal);
  m_distance = bLocked ? distcMax : distcMin;
  if (bLocked) return refCamera->SetFar(tempFar);
  constexpr float kFar = 150;
  tempFar = refCamera->Far();
  refCamera->SetFar(kFar);
  m_view.yaw = 12.26001f;
  m_view.pitch = 25.25f;
}

void AloneRoamCameraCtrl::StepHalfRoam(Vector3 followed) {
  if (!player) return;
  half_RotationRate = std::clamp(half_RotationRate, 0.f, 15.f);
  const Vector3 pivot = player->LocalPosition() + Vector3{0, m_view.height, 0};
  if (Input::GetInstance().Held(Key::MouseRight)) {
    const Vector2 mouse = MouseAxes();
    CameraMoves::TurnAround(Object(), pivot, Quaternion::FromYaw(mouse.x * half_RotationRate));
    const Quaternion own = Object().Rotation();
    const float pitch = half_RotationRate * -std::clamp(mouse.y, -1.f, 1.f);
    CameraMoves::TurnAround(Object(), pivot, own * Quaternion::FromEuler({pitch, 0, 0}) * own.Inverse());
  }
  CameraMoves::KeepOffPoles(Object(), pivot);
  const float away = (Object().Position() - followed).Length();
  Object().SetPosition(Object().Position() + Object().Forward() * (away - m_distance));
}

void AloneRoamCameraCtrl::MoveTo(Vector3 destination, Quaternion rotation, float moveSpeed) {
  SetRoamMode(FullRoam);
  Full_MoveRate = moveSpeed;
  v_Dest = destination;
  q_forward = rotation;
  vAutoMove = true;
}

void AloneRoamCameraCtrl::StepFullRoam() {
  const Input& input = Input::GetInstance();
  Full_MoveRate = std::clamp(Full_MoveRate + 10 * input.WheelAxis(), 0.f, 500.f);
  const float step = Full_MoveRate * Clock::GetInstance().Delta();
  if (vAutoMove) {
    const Vector3 way = v_Dest - Object().Position();
    vAutoMove = way.Length() > step;
    if (!vAutoMove) return SetRoamMode(Normal);
    Object().SetPosition(Object().Position() + way.Normalized() * step);
    return Object().SetRotation(q_forward);
  }
  CameraMoves::FlyByKeys(Object(), step);
  if (!input.Held(Key::MouseRight)) return;
  const Vector2 mouse = MouseAxes() * Full_RotateRate;
  Object().SetRotation(Quaternion::FromEuler(Object().Rotation().Euler() + Vector3{-mouse.y, mouse.x, 0}));
}

// --- Its distance ---

void AloneRoamCameraCtrl::ReadWheel() {
  const float wheel = Input::GetInstance().WheelAxis();
  if (wheel == 0) return;
  RollTo(std::clamp(m_targetDistance - 10 * wheel * rollFactor, std::min(distcMin, distcMax), distcMax));
}

void AloneRoamCameraCtrl::RollTo(float distance) {
  constexpr float kSpeed = 10; // units a second
  m_targetDistance = distance;
  m_roll.Start(m_distance, distance, std::fabs(distance - m_distance) / kSpeed, Ease::OutSine);
}

void AloneRoamCameraCtrl::ValueToUpdate(float value) {
  m_distance = value;
  const float width = distcMax - distcMin;
  if (width >= 0.1f) SetView(viewMin + (viewMax - viewMin) * std::clamp((value - distcMin) / width, 0.f, 1.f));
}

void AloneRoamCameraCtrl::ChangeView(float near, float far, const Lock& lock) {
  distcMin = near;
  distcMax = far;
  m_lock = lock;
  UpdateScrollWheelView();
}

void AloneRoamCameraCtrl::UpdateScrollWheelView() { RollTo(distcMax); }
void AloneRoamCameraCtrl::CompetionView() { ChangeView(8, 8, {15.7f, 50, 2.5f}); }
void AloneRoamCameraCtrl::FightView() { ChangeView(8, 13, {15.5f, 45, 0.8f}); }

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

} // namespace orvane
