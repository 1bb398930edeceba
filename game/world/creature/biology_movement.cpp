// How a creature is sent walking, and how it turns.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "game/data/cfg_data.h"
#include "game/ui/common/joy_stick.h"
#include "game/world/creature/biology.h"
#include "game/world/fight/auras_mgr.h"
#include "platform/clock.h"
#include "platform/collision/collisions.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"

#include <cmath>

namespace orvane {

static const uint32_t kGroundLayers = 1u << 11 | 1u << 12 | 1u << 30;
static const int32_t kQuickSearch = 127; // neighbours that a search for a key may look at
static const float kSnapAngle = 5;       // degrees
static const float kTurnGrowth = 8;      // of the turn's factor in a second

static StopFindPathFunction s_stopFindPath; // of whoever sent the local hero

void CBiology::SetStopFindPathFun(StopFindPathFunction fun) {
  if (!IsMainRole()) return;
  if (fun && GlobleConfig::m_bLogAllState)
    DebugCustom::Log("士兵Step1" + std::to_string(Clock::GetInstance().RealTime()));
  s_stopFindPath = std::move(fun);
}

// --- Questions ---

bool CBiology::IsInValidRadius(float tarX, float tarZ, float radius) const {
  const Vector3 pos = GetPos();
  return MathEx::FastDistance(pos.x, pos.z, tarX, tarZ) <= radius * radius;
}

bool CBiology::NeedVerifyPos(Vector3 vPos, float fVerifyRange) const {
  return MathEx::MagnitudeXZ(vPos, GetPos()) >= fVerifyRange;
}

float CBiology::CalcTimePerTile() const {
  const float speed = Cfg_Data::Instance().m_fRoleMoveSpeed;
  return speed > 0 ? 0.5f / speed : 0; // one that cannot walk never gets a tile further
}

float CBiology::SyncTotalTime(float fTimePerTile, GridPath& last) const {
  last = movePaths.Last();
  if (!movePaths) return 99999;
  float total = 0;
  for (GridPath at = movePaths, next = at.Next(); next; at = next, next = at.Next())
    total += at->x == next->x || at->y == next->y ? fTimePerTile : fTimePerTile * 1.414f;
  return total;
}

// --- The request ---

// The agent walks by itself where there is a mesh; the path over the cells serves the others.
static void SendAgent(NavAgent* agent, Vector3 goal) {
  if (!agent) return;
  agent->ClearPath();
  agent->Resume();
  agent->SetDestination(goal);
}

void CBiology::FindLine(float x, float z, LineSearch search) {
  const int32_t before = std::exchange(AStar::maxRoute, kQuickSearch);
  movePaths = {};
  findStyle = search(GetPos().x, GetPos().z, x, z, movePaths);
  AStar::maxRoute = before;
}

void CBiology::WalkStraight(float x, float z, eControlMode mode, int32_t dir) {
  FindLine(x, z, AStar::TryLineTest);
  if (findStyle == eFR_Block && !GetNav()) return;
  m_discreteDir = dir;
  controlMode = mode;
  PushCommand(StateID_Move);
}

void CBiology::WalkByKeys(float x, float z, int32_t dir) {
  if (dir == m_discreteDir && movePaths) return; // it goes on
  const Vector3 pos = GetPos();
  SendAgent(GetNav(), {x, pos.y, z});
  WalkStraight(x, z, eCM_keyboard, dir);
}

bool CBiology::SendAgentTo(float x, float z) {
  NavAgent* agent = GetNav();
  if (!agent || !agent->OnMesh()) return false;
  const auto ground = Collisions::GetInstance().FirstHit({x, GetPos().y + 10, z}, {0, -1, 0}, 20, kGroundLayers);
  const NavPath path = ground ? agent->CalculatePath(ground->point) : NavPath();
  if (path.corners.empty()) return false;
  agent->Resume();
  agent->SetPath(path);
  return true;
}

void CBiology::WalkToPoint(float x, float z) {
  const bool sent = SendAgentTo(x, z);
  const Vector3 pos = GetPos();
  movePaths = {};
  findStyle = AStar::FindPath(pos.x, pos.z, x, z, movePaths);
  if (GetNav() && GetNav()->OnMesh() ? !sent : findStyle == eFR_Block) return;
  controlMode = eCM_mouse;
  m_discreteDir = -1;
  PushCommand(StateID_Move);
}

void CBiology::MoveToPos(float x, float z, eControlMode mode, int32_t dir, StopFindPathFunction fun,
                         bool bCheckValidRadius) {
  if (!IsInited()) return;
  aimPoint = {x, z};
  SetStopFindPathFun(std::move(fun));
  switch (mode) {
  case eCM_keyboard:
  case eCM_stick: WalkByKeys(x, z, dir); break;
  case eCM_mouse: WalkToPoint(x, z); break;
  case eCM_auto:
    if (!GetNav()) break;
    SendAgent(GetNav(), {x, 0, z});
    PushCommand(StateID_Move);
    break;
  case eCM_keyboardCtrl: {
    FindLine(x, z, AStar::TryLineTestNoNull);
    if (findStyle == eFR_Block) break;
    m_discreteDir = -1;
    controlMode = eCM_keyboardCtrl;
    PushCommand(StateID_Dodge);
    break;
  }
  }
  if (bCheckValidRadius) CheckValidRadius(x, z);
}

void CBiology::CheckValidRadius(float x, float z) {
  const float reach = 2 * fInteractiveRadius;
  std::vector<SearchNode> nodes;
  for (GridPath at = movePaths; at; at = at.Next()) {
    nodes.push_back(*at);
    const float worldX = 0.5f * static_cast<float>(at->x) + 0.25f, worldZ = 0.5f * static_cast<float>(at->y) + 0.25f;
    if (MathEx::FastDistance(worldX, worldZ, x, z) > reach * reach) continue;
    nodes.back().position = {worldX, worldZ};
    movePaths = GridPath(std::move(nodes));
    return;
  }
}

bool CBiology::CheckMove(StateID /*fromstateid*/, float /*fDTime*/) {
  GameAurasMgr::GetInstance().CheckTargetsByMove(*this);
  return false;
}

void CBiology::OnWalkStopped() {
  SoundRun(true);
  const Vector3 pos = GetPos();
  if (const StopFindPathFunction stopped = std::exchange(s_stopFindPath, {})) stopped(pos.x, pos.z, 0);
}

// --- Turning ---

void CBiology::FaceTo(Vector3 point) {
  const Vector3 pos = GetPos();
  SetRot(MathEx::CalDirection(point.x, point.z, pos.x, pos.z));
}

void CBiology::SetMoveTo(float x, float z, bool bMove) {
  const Vector3 pos = GetPos();
  m_movePoint = {x, z};
  m_fRotAngleSpeed = 0;
  rotateTo = MathEx::CalDirection(x, z, pos.x, pos.z);
  if (!bMove) return;
  m_bNeedMove = true;
  m_eAttackStage = IsInState(StateID_Attack) ? eAttackStage_WaitAttackEnd : eAttackStage_WaitRotateEnd;
  if (IsInState(StateID_Move)) PushCommand(StateID_Manual);
}

bool CBiology::SetsOut() const {
  const ObjectState::Ptr next = m_curState ? m_curState->m_command : nullptr;
  return (m_bNeedMove && m_eAttackStage == eAttackStage_WaitRotateEnd) || (next && next->m_StateID() == StateID_Move);
}

static float DotOf(Quaternion a, Quaternion b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }

void CBiology::ProcessRotate(float /*fTime*/, float fDTime) {
  if (m_eAttackStage != eAttackStage_WaitRotateEnd) return;
  const float same = std::fabs(DotOf(GetRotate(), rotateTo));
  const float angle = same > 0.999999f ? 0 : 2 * std::acos(std::min(same, 1.f)) * 57.29578f;
  if (angle >= kSnapAngle) return TurnOn(fDTime);
  m_eAttackStage = eAttackStage_WaitInput;
  if (std::exchange(m_bNeedMove, false)) MoveToPos(m_movePoint.x, m_movePoint.y, eCM_mouse);
  SetRot(rotateTo);
}

void CBiology::TurnOn(float fDTime) {
  const JoyStickLogic* stick = JoyStickLogic::GetInstance();
  const float growth = stick && stick->UseJoyStick ? 12 * kTurnGrowth : kTurnGrowth;
  m_fRotAngleSpeed = std::clamp(m_fRotAngleSpeed + growth * fDTime, 0.f, NORMALANGLESPEED);
  SetRot(Slerp(GetRotate(), rotateTo, m_fRotAngleSpeed));
}

} // namespace orvane
