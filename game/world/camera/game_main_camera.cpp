/*
 * Places the world's camera in each late frame according to the roam mode, around the followed
 * creature or, without one, the reference object. TakeMap and TakeScene set the projection,
 * distances and locked angles. Shakes, pushes and path moves are only started by their methods;
 * OnLateFrame advances them. The offset of a push enters through GetPlayerPosition, so position
 * and gaze shift together. At login, selection and creation only the field of view is set.
 */
#include "game/world/camera/game_main_camera.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/formats/scene_info.h"
#include "game/core/game_main.h"
#include "game/ui/hot_key_manager.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"
#include "platform/clock.h"
#include "platform/degrees.h"
#include "platform/input.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

static const float kPlainSize = 10; // the orthographic size that shows what the row says

namespace {
struct TheCamera {
  Ref<GameMainCamera> camera;
};
} // namespace

GameMainCamera* GameMainCamera::getSingleton() { return SingleInstance<TheCamera>().camera.Get(); }

void GameMainCamera::OnCreated() {
  FollowCamera::OnCreated();
  // refCamera comes from FollowCamera::OnCreated, which must therefore run first. A component on a
  // camera other than the main one does not become the singleton.
  if (refCamera == Camera::Main()) SingleInstance<TheCamera>().camera = this;
  SaveInitSet();
}

// --- Whom it follows, on which map ---

void GameMainCamera::Follow(CBiology* creature) { m_followed = creature; }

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
  // The zoom is disabled on such a map, so a size left from the map before has to be put back
  // here.
  if (kind == ExploreMap) m_orthographicSize = kPlainSize;
  if (auto* zoom = Object().GetComponent<CameraZoom>()) zoom->SetEnabled(kind != ExploreMap);
}

void GameMainCamera::TakeScene(const SceneData& scene) {
  if (scene.uType == 1) return CompetionView();
  // A row counts for a screen as high as the layouts. On a higher one the camera stands back, to show the same width.
  const float higher = std::max(1.f, UiRoot::GetInstance().LayoutSize().y / 1280);
  // At a layout height of 1600, higher is 1.25: a row's distance of 12 becomes 15 and the nearest
  // free distance 5. Lower screens keep the row's numbers.
  const float distance = scene.fDistance * higher;
  m_free = {4 * higher, distance};
  // With equal ends, the wheel cannot change the distance of the locked view.
  m_locked = {distance, distance};
  m_lock = {scene.fAngleY, scene.fViewAngle, scene.fOffsetY * higher};
  // Set at once, so that the roll started below has no way left to glide.
  m_distance = distance;
  UpdateScrollWheelView();
}

void GameMainCamera::CompetionView() {
  // A range without width makes ValueToUpdate leave the field of view as it is.
  m_free = {8, 8};
  m_lock = {15.7f, 40, 2.5f};
  UpdateScrollWheelView();
}

void GameMainCamera::FightView() {
  m_free = {8, 13};
  m_lock = {15.5f, 40, 0.8f};
  UpdateScrollWheelView();
}

// --- Shakes ---

// It is felt less the farther off it falls.
void GameMainCamera::ShakeAt(Vector3 place, float seconds) {
  const HeroBody* hero = HeroBody::Get();
  if (!hero) return;
  const Vector3 way = place - hero->GetPos();
  // Height does not count. A blow 9 units off gives 1 / (3 + 1), a quarter of the full strength;
  // one at the hero's feet gives all of it.
  Shake(seconds, 1 / (std::sqrt(std::hypot(way.x, way.z)) + 1));
}

void GameMainCamera::FreezePlayerPos(bool bFreeze, float fSpeed, float fDistance) {
  if (!m_followed || !m_followed->IsInited()) return;
  // The push starts from no offset, while the release starts from wherever the push has come to.
  const Vector3 from = bFreeze ? Vector3() : m_vShakePos;
  const Vector3 to = bFreeze ? m_followed->GetForward() * fDistance : Vector3();
  // A way of 0.5 at speed 5 takes 0.1 seconds. Without a positive speed the length is 0, and the
  // next step arrives.
  m_push.Start(from, to, fSpeed > 0 ? (to - from).Length() / fSpeed : 0, Ease::InOutElastic);
}

void GameMainCamera::OnShakePoint(std::string_view strActionName) {
  const std::vector<std::string_view> parts = Split(strActionName, GlobleConfig::SplitSymbol_Part);
  // It indexes without a check, so each use must first make sure that the part exists.
  const auto number = [&](size_t part, float otherwise) { return ParseNumber<float>(parts[part]).value_or(otherwise); };
  constexpr float kSpeed = 5, kDistance = 0.5f;
  const bool starts = strActionName.find("ShakePointStart") != strActionName.npos;
  const bool ends = strActionName.find("ShakePointEnd") != strActionName.npos;
  if ((starts && parts.size() != 3) || (ends && parts.size() != 2)) DebugCustom::LogWarning("震屏点字串错误");
  // A start needs three parts, the last two being speed and distance; an end needs two, the last
  // being speed. With another count, the defaults 5 and 0.5 stand in.
  const float speed = parts.size() == (starts ? 3 : 2) ? number(1, kSpeed) : kSpeed;
  if (starts) FreezePlayerPos(true, speed, parts.size() == 3 ? number(2, kDistance) : kDistance);
  if (ends) FreezePlayerPos(false, speed, 0);
}

// --- Each frame ---

void GameMainCamera::OnLateFrame() {
  using enum eGameState;
  const eGameState state = GameMain::GetInstance().GetGameState();
  // Returning here also halts rolls, pushes and paths until the state changes.
  if (state == eLogin || state == eSelect || state == eCreate) {
    m_orthographic = false;
    return SetView(state == eLogin ? m_LoginFileOfView : m_SelectFileOfView);
  }
  StepRoll();
  // Stepped before the camera is placed, so that this frame already shows the new offset.
  if (m_push.running) m_vShakePos = m_push.Step(Clock::GetInstance().Delta());
  if (m_pathMove.running) StepPath();
  if (!m_followed && !player) return;
  ReadRoamKeys();
  switch (m_mode) {
  case NormalReal:
    ReadWheel(m_locked);
    // Copied in each frame, so that changes by TakeScene or ResetCameraSet take effect at once.
    m_view = m_lock;
    // The locked yaw is in degrees but StandAround takes radians: 270 goes in as about 4.71.
    return Stand(m_view.yaw * kDegree);
  case Normal: ReadWheel(m_free); return Stand(m_view.yaw);
  case HalfRoam:
    ReadWheel(m_free);
    return StepHalfRoam((player ? player->LocalPosition() : PlayerPos()) + Vector3{0, m_view.height, 0});
  case FullRoam: return StepFullRoam(Clock::GetInstance().RealDelta(), !HotKeyManager::GetInstance().IsPass());
  case PathMove: return LookAt(m_vLookTarget + Vector3{0, m_view.height, 0});
  }
}

void GameMainCamera::Stand(float yaw) {
  // Size is turned into distance, as the picture keeps its vanishing point: at size 15, a distance
  // of 12 becomes 18 and a height of 0.8 becomes 1.2.
  const float zoom = m_orthographic ? m_orthographicSize / kPlainSize : 1;
  StandAround({yaw, m_view.pitch, m_view.height * zoom}, m_distance * zoom, LiftBy(m_shake, m_shakeDis));
}

// --- Along a path ---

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
  // An empty path must not start, because size() - 1 would wrap around. Otherwise the glide counts
  // points: four of them give 0 to 3.
  if (!m_path.empty()) m_pathMove.Start(0, static_cast<float>(m_path.size() - 1), fTime, easyType);
}

void GameMainCamera::StepPath() {
  const float last = static_cast<float>(m_path.size() - 1);
  const float at = std::clamp(m_pathMove.Step(Clock::GetInstance().Delta()), 0.f, last);
  const size_t point = static_cast<size_t>(at), next = std::min(point + 1, m_path.size() - 1);
  // At 1.25 the camera is a quarter of the way from point 1 to point 2.
  Object().SetPosition(Lerp(m_path[point], m_path[next], at - static_cast<float>(point)));
  if (m_pathMove.running) return;
  DebugCustom::LogWarning("The camera moved before by its way " + std::to_string(SavedRoamMode));
  // The way back restores the former mode and calls nobody. The way there empties the callback
  // before calling it, so that it may set up another move.
  if (m_pathBack)
    SetRoamMode(SavedRoamMode);
  else if (auto done = std::exchange(m_OniTweenCompleted, nullptr))
    done();
}

} // namespace orvane
