#include "game/world/camera/game_main_camera.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/formats/scene_info.h"
#include "game/core/game_main.h"
#include "game/ui/hot_key_manager.h"
#include "game/world/camera/camera_moves.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/creature/biology.h"
#include "platform/clock.h"
#include "platform/input.h"
#include "platform/random.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

static const float kDegree = 0.017453292f;
static const float kRollSpeed = 10;                         // units a second
static const float kPlainSize = 10;                         // the orthographic size that shows what the row says
static const float kShakeAmount = 1.7f, kShakeDecrease = 1; // units at a full second left; seconds a second

namespace {
struct TheCamera {
  Ref<GameMainCamera> camera;
};
} // namespace

GameMainCamera* GameMainCamera::getSingleton() { return SingleInstance<TheCamera>().camera.Get(); }

void GameMainCamera::OnCreated() {
  refCamera = Object().GetOrAddComponent<Camera>();
  m_lock._CurDistance = m_targetDistance = m_free.max;
  if (refCamera == Camera::Main()) SingleInstance<TheCamera>().camera = this;
  SaveInitSet();
  SetSteps(LateStep);
}

// --- Whom it follows, on which map ---

void GameMainCamera::Follow(CBiology* creature) { m_followed = creature; }

bool GameMainCamera::HasTarget() const { return m_followed || player; }

Vector3 GameMainCamera::PlayerPos() const {
  if (m_followed) return m_followed->GetPos();
  return player ? player->LocalPosition() : Vector3();
}

Vector3 GameMainCamera::GetPlayerPosition() const { return PlayerPos() + m_vShakePos; }

void GameMainCamera::SetEditorReferenceTransform() {
  if (SceneObject* reference = SceneObject::Find("tree root node")) player = reference;
}

void GameMainCamera::TakeMap(MapKind kind) {
  m_orthographic = kind != FightMap;
  if (kind == ExploreMap) m_orthographicSize = kPlainSize;
  if (auto* zoom = Object().GetComponent<CameraZoom>()) zoom->SetEnabled(kind != ExploreMap);
}

void GameMainCamera::TakeScene(const SceneData& scene) {
  if (scene.uType == 1) return CompetionView();
  // A row counts for a screen as high as the layouts. On a higher one the camera stands back, to show the same width.
  const float higher = std::max(1.f, UiRoot::GetInstance().LayoutSize().y / 1280);
  const float distance = scene.fDistance * higher;
  m_free = {4 * higher, distance};
  m_locked = {distance, distance};
  m_lock = {scene.fViewAngle, scene.fAngleY, distance, scene.fOffsetY * higher};
  UpdateScrollWheelView();
}

void GameMainCamera::CompetionView() {
  m_free = {8, 8};
  m_lock = {40, 15.7f, m_lock._CurDistance, 2.5f};
  UpdateScrollWheelView();
}

void GameMainCamera::FightView() {
  m_free = {8, 13};
  m_lock = {40, 15.5f, m_lock._CurDistance, 0.8f};
  UpdateScrollWheelView();
}

// --- Its distance ---

void GameMainCamera::UpdateScrollWheelView() {
  if (Input::GetInstance().Touches().size() <= 1) RollTo(m_free.max);
}

void GameMainCamera::RollTo(float distance) {
  m_targetDistance = distance;
  const float way = std::fabs(distance - m_lock._CurDistance);
  m_roll.Start(m_lock._CurDistance, distance, way / kRollSpeed, Ease::OutSine);
}

void GameMainCamera::ReadWheel(Range range) {
  const float wheel = Input::GetInstance().WheelAxis();
  if (wheel == 0 || UiRoot::GetInstance().IsOverWidget()) return;
  const float wanted = m_targetDistance - 10 * wheel;
  RollTo(wanted < range.min   ? range.min
         : wanted > range.max ? range.max
                              : wanted); // the lower end may be the higher one
}

void GameMainCamera::ShowDistance(float distance) {
  m_lock._CurDistance = distance;
  const float width = m_free.max - m_free.min;
  if (width >= 0.1f) SetView(viewMin + (viewMax - viewMin) * std::clamp((distance - m_free.min) / width, 0.f, 1.f));
}

void GameMainCamera::StepGlides() {
  const float elapsed = Clock::GetInstance().Delta();
  if (m_roll.running) ShowDistance(m_roll.Step(elapsed));
  if (m_push.running) m_vShakePos = m_push.Step(elapsed);
  if (m_pathMove.running) StepPath();
}

// --- Shakes ---

void GameMainCamera::FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance) {
  if (!m_followed || !m_followed->IsInited()) return;
  const Vector3 from = bFreeze ? Vector3() : m_vShakePos;
  const Vector3 to = bFreeze ? m_followed->GetForward() * fDistance : Vector3();
  m_push.Start(from, to, fSpeed > 0 ? (to - from).Length() / fSpeed : 0, Ease::InOutElastic);
}

void GameMainCamera::OnShakePoint(std::string_view strActionName) {
  const std::vector<std::string_view> parts = Split(strActionName, GlobleConfig::SplitSymbol_Part);
  const auto number = [&](size_t part, float otherwise) { return ParseNumber<float>(parts[part]).value_or(otherwise); };
  constexpr float kSpeed = 5, kDistance = 0.5f;
  const bool starts = strActionName.find("ShakePointStart") != strActionName.npos;
  const bool ends = strActionName.find("ShakePointEnd") != strActionName.npos;
  if ((starts && parts.size() != 3) || (ends && parts.size() != 2)) DebugCustom::LogWarning("震屏点字串错误");
  const float speed = parts.size() == (starts ? 3 : 2) ? number(1, kSpeed) : kSpeed;
  if (starts) FreezePlayerPos(true, speed, parts.size() == 3 ? number(2, kDistance) : kDistance);
  if (ends) FreezePlayerPos(false, speed, 0);
}

// --- Each frame ---

void GameMainCamera::OnLateFrame() {
  using enum eGameState;
  const eGameState state = GameMain::GetInstance().GetGameState();
  if (state == eLogin || state == eSelect || state == eCreate) {
    m_orthographic = false;
    return SetView(state == eLogin ? m_LoginFileOfView : m_SelectFileOfView);
  }
  StepGlides();
  if (!HasTarget()) return;
  ReadRoamKeys();
  switch (m_mode) {
  case NormalReal:
    ReadWheel(m_locked);
    ViewAngle = m_lock._ViewAngleYLock;
    m_angleY = m_lock._ViewAngleXLock;
    roleCentreOffsetY = m_lock.roleCentreOffsetYLock;
    return StandAround(m_angleY * kDegree);
  case Normal: ReadWheel(m_free); return StandAround(m_angleY);
  case HalfRoam: ReadWheel(m_free); return StepHalfRoam();
  case FullRoam: return StepFullRoam();
  case PathMove: return CameraMoves::LookAt(Object(), m_vLookTarget + Vector3{0, roleCentreOffsetY, 0});
  }
}

void GameMainCamera::StandAround(float yaw) {
  const float zoom = m_orthographic ? m_orthographicSize / kPlainSize : 1;
  const float distance = m_lock._CurDistance * zoom, pitch = ViewAngle * kDegree;
  const float aside = distance * std::cos(pitch);
  const Vector3 target = GetPlayerPosition();
  Vector3 place = target + Vector3{aside * std::cos(yaw), distance * std::sin(pitch), aside * std::sin(yaw)};
  if (m_shake > 0) {
    place.y += Random::Value() * kShakeAmount * m_shake * m_shakeDis;
    m_shake -= Clock::GetInstance().Delta() * kShakeDecrease;
  }
  Object().SetPosition(place);
  CameraMoves::LookAt(Object(), target + Vector3{0, roleCentreOffsetY * zoom, 0});
}

// --- Its ways to move ---

void GameMainCamera::SetRoamMode(RoamMode mode) {
  SavedRoamMode = std::exchange(m_mode, mode);
  if (mode == HalfRoam) CameraMoves::TiltTo(Object(), GetPlayerPosition() + Vector3{0, roleCentreOffsetY, 0}, 45);
}

void GameMainCamera::ReadRoamKeys() {
  const Input& input = Input::GetInstance();
  if (input.Held(Key::F1)) return SetRoamMode(NormalReal);
  if (input.Held(Key::F2)) return SetRoamMode(Normal);
  if (input.Held(Key::F3))
    m_mode = HalfRoam;
  else if (input.Held(Key::F4))
    m_mode = FullRoam;
}

void GameMainCamera::LockView(bool bLocked) {
  m_isLockView = bLocked;
  SetRoamMode(bLocked ? NormalReal : Normal);
  if (bLocked) {
    refCamera->SetFar(tempFar);
    m_lock._CurDistance = m_free.max;
    return;
  }
  tempFar = refCamera->Far();
  refCamera->SetFar(150);
  m_angleY = 12.26001f;
  ViewAngle = 25.25f;
  m_lock._CurDistance = m_free.min;
}

void GameMainCamera::StepHalfRoam() {
  CameraMoves::KeepOffPoles(Object(), PlayerPos() + Vector3{0, roleCentreOffsetY, 0});
  const float distance = (Object().Position() - GetPlayerPosition()).Length();
  Object().SetPosition(Object().Position() + Object().Forward() * (distance - m_lock._CurDistance));
}

void GameMainCamera::MoveTo(Vector3 vDestPos, Quaternion q, float moveSpeed) {
  SetRoamMode(FullRoam);
  Full_MoveRate = moveSpeed;
  v_Dest = vDestPos;
  q_forward = q;
  vAutoMove = true;
}

void GameMainCamera::StepFullRoam() {
  constexpr float kFastest = 500;
  Full_MoveRate = std::clamp(Full_MoveRate + 10 * Input::GetInstance().WheelAxis(), 0.f, kFastest);
  const float step = Full_MoveRate * Clock::GetInstance().RealDelta();
  if (!vAutoMove) {
    if (!HotKeyManager::GetInstance().IsPass()) CameraMoves::FlyByKeys(Object(), step);
    return;
  }
  const Vector3 way = v_Dest - Object().Position();
  vAutoMove = way.Length() > step;
  if (!vAutoMove) return;
  Object().SetPosition(Object().Position() + way.Normalized() * step);
  Object().SetRotation(q_forward);
}

void GameMainCamera::StartPathMove(const std::string& strPathName, Vector3 vlookTarget, std::function<void()> callback,
                                   bool bReverse, float fTime, Ease easyType) {
  SetRoamMode(PathMove);
  m_vLookTarget = vlookTarget;
  m_OniTweenCompleted = std::move(callback);
  m_path.clear();
  if (const SceneObject* path = SceneObject::Find(strPathName))
    for (const SceneObject* point : path->Children()) m_path.push_back(point->Position());
  if (bReverse) std::ranges::reverse(m_path);
  m_pathBack = bReverse;
  if (!m_path.empty()) m_pathMove.Start(0, static_cast<float>(m_path.size() - 1), fTime, easyType);
}

void GameMainCamera::StepPath() {
  const float last = static_cast<float>(m_path.size() - 1);
  const float at = std::clamp(m_pathMove.Step(Clock::GetInstance().Delta()), 0.f, last);
  const size_t point = static_cast<size_t>(at), next = std::min(point + 1, m_path.size() - 1);
  Object().SetPosition(Lerp(m_path[point], m_path[next], at - static_cast<float>(point)));
  if (m_pathMove.running) return;
  DebugCustom::LogWarning("The camera moved before by its way " + std::to_string(SavedRoamMode));
  if (m_pathBack)
    SetRoamMode(SavedRoamMode);
  else if (auto done = std::exchange(m_OniTweenCompleted, nullptr))
    done();
}

} // namespace orvane
