#include "game/world/roaming/roaming.h"

#include "engine/core/debug_custom.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/roaming/roam_cameras.h"
#include "platform/animation/motion_player.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/renderer.h"
#include "platform/input.h"
#include "platform/navigation/nav_agent.h"
#include "platform/object_template.h"
#include "platform/ui/debug_menu.h"
#include "platform/ui/label.h"

namespace orvane {

static const float kFadeSeconds = 0.3f;
static constexpr Rect kMenu{200, 100, 200, 80}; // pixels; over it the keys do not steer, shown or not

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
  if (!camera->Object().GetComponent<GameMainCamera>())
    camera->Object().AddComponent<GameMainCamera>()->SetPlayer(Object());
  MakeMenu();
  SetSteps(FrameStep);
}

void AloneRoamMainPlayerAI::OnFrame() {
  const GameMainCamera* view = GameMainCamera::getSingleton();
  const Input& input = Input::GetInstance();
  const bool flies = view && view->ThisRoamMode() == GameMainCamera::FullRoam;
  if (CanUseWASD && !flies && !kMenu.Contains(input.Pointer())) Steer();
  FollowPath();
  if (m_menu && input.Released(Key::Escape)) m_menu->Object().SetActive(!m_menu->Object().ActiveSelf());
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

template <class Change> static void ChangeMaterials(const SceneObject& figure, Change change) {
  for (Renderer* renderer : figure.GetComponentsBelow<Renderer>())
    for (size_t part = 0; part < renderer->SharedMaterials().size(); part++)
      if (const auto material = renderer->OwnMaterial(part)) change(*material);
}

void AloneRoamMainPlayerAI::ApplyColor() {
  m_shownColor = PlayerColor;
  ChangeMaterials(Object(), [&](Material& material) { material.colors["_Color"] = PlayerColor; });
}

// --- His menu ---

void AloneRoamMainPlayerAI::ApplyShader() {
  ChangeMaterials(Object(), [](Material& material) { material.shader = "Quorlan/Common/Toony Gooch RimLight"; });
}

void AloneRoamMainPlayerAI::MakeMenu() {
  constexpr float kWidth = 60, kHeight = 21, kColumn = 64, kRow = 25;
  constexpr Color kRed{1, 0, 0, 1};
  DebugMenu* menu = DebugMenu::Create("RoamMenu", kMenu);
  m_menu = menu;
  const std::string caption = "当前相机模式：";
  m_cameraMode = menu->AddText({0, 2 * kRow + 8}, caption + "锁视角", 13, kRed);
  struct Mode {
    const char* name;
    GameMainCamera::RoamMode mode;
  };
  float x = 0;
  for (const Mode& mode : {Mode{"锁视角", GameMainCamera::Normal}, Mode{"半漫游", GameMainCamera::HalfRoam},
                           Mode{"全漫游", GameMainCamera::FullRoam}}) {
    menu->AddButton({x, 0, kWidth, kHeight}, mode.name, [shown = m_cameraMode, caption, mode] {
      if (GameMainCamera* camera = GameMainCamera::getSingleton()) camera->SetRoamMode(mode.mode);
      if (shown) shown->SetText(caption + mode.name);
    });
    x += kColumn;
  }
  menu->AddText({0, kRow + 7}, "人物受光:", 13, {});
  for (const auto& [place, name] : {std::pair{kColumn, "漫反射"}, {2 * kColumn, "自发光"}})
    menu->AddButton({place, kRow, kWidth, kHeight}, name, [self = Ref(this)] {
      if (self) self->ApplyShader();
    });
}

void AloneRoamMainPlayerAI::OnDestroyed() {
  if (m_menu) m_menu->Object().Destroy();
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

void RegisterRoaming() {
  RegisterComponent<AloneRoamMainPlayerAI>("AloneRoamMainPlayerAI");
  RegisterComponent<AloneRoamMapMarkCtrl>("AloneRoamMapMarkCtrl");
  RegisterComponent<AloneLightRoundPlayer>("AloneLightRoundPlayer");
  RegisterComponent<AloneRoamCameraCtrl>("AloneRoamCameraCtrl");
  RegisterComponent<WaypointCam>("WaypointCam");
  RegisterComponent<FlyCam>("FlyCam");
}

} // namespace orvane
