#include "game/world/roaming/roam_cameras.h"

#include "engine/world/entity_manager.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <typeinfo>

namespace orvane {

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
  const std::pair<const char*, float*> numbers[] = {{"distcMax", &m_free.max},
                                                    {"distcMin", &m_free.min},
                                                    {"_angleYLock", &m_lock.yaw},
                                                    {"_ViewAngleLock", &m_lock.pitch},
                                                    {"roleCentreOffsetYLock", &m_lock.height},
                                                    {"_angleY", &m_view.yaw},
                                                    {"ViewAngle", &m_view.pitch},
                                                    {"roleCentreOffsetY", &m_view.height},
                                                    {"viewMin", &viewMin},
                                                    {"viewMax", &viewMax},
                                                    {"tempFar", &tempFar},
                                                    {"rotationFactor", &rotationFactor},
                                                    {"pushFactor", &pushFactor},
                                                    {"rollFactor", &rollFactor},
                                                    {"half_RotationRate", &half_RotationRate},
                                                    {"Full_RotateRate", &Full_RotateRate},
                                                    {"Full_MoveRate", &Full_MoveRate},
                                                    {"shakeAmount", &shakeAmount},
                                                    {"decreaseFactor", &decreaseFactor}};
  for (const auto& [name, number] : numbers) fields.Get(name, *number);
  int32_t mode = m_mode;
  if (fields.Get("thisRoamMode", mode) && mode >= NormalReal && mode <= FullRoam) m_mode = static_cast<RoamMode>(mode);
}

void AloneRoamCameraCtrl::OnCreated() {
  FollowCamera::OnCreated();
  SingleInstance<TheRoamCamera>().camera = this;
}

const Entity* AloneRoamCameraCtrl::FollowedEntity() const {
  return bForEditor ? nullptr : EntityManager::GetInstance().GetEntity(Wished().ent, false);
}

Vector3 AloneRoamCameraCtrl::GetPlayerPosition() const {
  if (const Entity* entity = FollowedEntity()) return entity->GetPos();
  return player ? player->LocalPosition() : Vector3();
}

void AloneRoamCameraCtrl::OnLateFrame() {
  SwitchOverlay();
  StepRoll();
  if (!player && !FollowedEntity()) return;
  if (Input::GetInstance().Held(Key::F1)) m_lock.yaw = m_view.yaw;
  ReadRoamKeys();
  if (m_mode == FullRoam) return Fly();
  ReadWheel(m_free);
  if (m_mode == HalfRoam) return TurnAroundByMouse();
  if (m_mode == NormalReal)
    m_view = m_lock;
  else
    TurnByMouse();
  StandAround(m_view, m_distance, LiftBy(Wished().shake, Wished().shakeDis));
}

// The effect comes with the scene; the last one counts.
void AloneRoamCameraCtrl::SwitchOverlay() const {
  Component* overlay = nullptr;
  for (Component* component : Object().Components())
    if (std::string_view(typeid(*component).name()).find("ScreenOverlay") != std::string_view::npos)
      overlay = component;
  if (overlay) overlay->SetEnabled(Wished().bblood);
}

// --- Its modes ---

void AloneRoamCameraCtrl::TurnByMouse() {
  if (!Input::GetInstance().Held(Key::MouseRight)) return;
  m_view.yaw -= MouseAxes().x * rotationFactor;
  m_view.pitch -= MouseAxes().y * pushFactor;
}

void AloneRoamCameraCtrl::TurnAroundByMouse() {
  if (!player) return;
  half_RotationRate = std::clamp(half_RotationRate, 0.f, 15.f);
  const Vector3 pivot = player->LocalPosition() + Vector3{0, m_view.height, 0};
  if (Input::GetInstance().Held(Key::MouseRight)) {
    const Vector2 mouse = MouseAxes();
    TurnAround(pivot, Quaternion::FromYaw(mouse.x * half_RotationRate));
    const Quaternion own = Object().Rotation();
    const float pitch = half_RotationRate * -std::clamp(mouse.y, -1.f, 1.f);
    TurnAround(pivot, own * Quaternion::FromEuler({pitch, 0, 0}) * own.Inverse());
  }
  StepHalfRoam(pivot);
}

void AloneRoamCameraCtrl::Fly() {
  const bool wasSent = vAutoMove;
  StepFullRoam(Clock::GetInstance().Delta(), true);
  if (wasSent && !vAutoMove) SetRoamMode(Normal);
  if (wasSent || !Input::GetInstance().Held(Key::MouseRight)) return;
  const Vector2 mouse = MouseAxes() * Full_RotateRate;
  Object().SetRotation(Quaternion::FromEuler(Object().Rotation().Euler() + Vector3{-mouse.y, mouse.x, 0}));
}

void AloneRoamCameraCtrl::ChangeView(Range range, const View& lock) {
  m_free = range;
  m_lock = lock;
  UpdateScrollWheelView();
}

void AloneRoamCameraCtrl::CompetionView() { ChangeView({8, 8}, {15.7f, 50, 2.5f}); }
void AloneRoamCameraCtrl::FightView() { ChangeView({8, 13}, {15.5f, 45, 0.8f}); }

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
