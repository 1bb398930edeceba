// How a player is sent walking and into its states.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/tables/creature_tables.h"
#include "game/world/player/player.h"
#include "platform/clock.h"
#include "platform/navigation/nav_agent.h"

namespace orvane {

static NavAgent* Walker(const CPlayer& player) { // null off the mesh
  NavAgent* agent = player.GetNav();
  return agent && agent->OnMesh() ? agent : nullptr;
}

void CPlayer::MoveToPos(float x, float z, eControlMode mode, int32_t dir, StopFindPathFunction fun,
                        bool bCheckValidRadius) {
  // An order that is refused here changes nothing: the old aim and the old stop function stay.
  if (!ModelOf(Body) || (Arn_NowInMap() && !Arn_NowTheBattle())) return;
  aimPoint = {x, z};
  SetStopFindPathFun(std::move(fun));
  if (mode == eCM_keyboard || mode == eCM_stick)
    WalkByKeys(x, z, mode, dir);
  else if (mode == eCM_auto)
    WalkAlone(x, z);
  else if (mode == eCM_keyboardCtrl)
    DashTo(x, z);
  else
    WalkToTap(x, z);
  if (bCheckValidRadius) CheckValidRadius(x, z);
}

// The old path is cleared before the agent resumes, or it would set off for its former goal.
// WalkStraight follows with or without an agent, so keys also work off the mesh.
void CPlayer::WalkByKeys(float x, float z, eControlMode mode, int32_t dir) {
  if (NavAgent* agent = Walker(*this)) {
    agent->ClearPath();
    agent->Resume();
    if (mode != eCM_stick) agent->SetDestination({x, GetPos().y, z}); // the stick pushes it
  }
  WalkStraight(x, z, mode, dir);
}

// The search on the grid decides whether he goes at all. When it is blocked, no command is pushed
// and the agent is not touched, but the former path is already gone. An agent on the mesh gets the
// goal in addition to the path in movePaths.
void CPlayer::WalkAlone(float x, float z) {
  movePaths = {};
  findStyle = AStar::FindPath(GetPos().x, GetPos().z, x, z, movePaths);
  if (findStyle == eFR_Block) return;
  controlMode = eCM_mouse;
  // The direction of the keys no longer counts. It is reset together with controlMode before the
  // command is pushed, so that the new state finds both in place.
  m_discreteDir = -1;
  PushCommand(StateID_Move);
  NavAgent* agent = Walker(*this);
  if (!agent) return;
  agent->ClearPath();
  agent->Resume();
  agent->SetDestination({x, 0, z});
}

void CPlayer::DashTo(float x, float z) {
  FindLine(x, z, AStar::TryLineTestNoNull);
  // A blocked line stops the dash just for a player without an agent. Here it is enough to have
  // one, even off the mesh, unlike in the walks that ask Walker.
  if (findStyle == eFR_Block && !GetNav()) return;
  m_discreteDir = -1;
  controlMode = eCM_keyboardCtrl;
  PushCommand(StateID_Dodge);
}

// The agent is asked first, and the path on the grid is worked out in either case, so movePaths
// and findStyle belong to this goal. Which answer counts depends on the ground: on the mesh that
// of the agent, off it that of the grid. A blocked grid therefore does not hold up an agent that
// has accepted the goal.
void CPlayer::WalkToTap(float x, float z) {
  const bool sent = SendAgentTo(x, z);
  movePaths = {};
  findStyle = AStar::FindPath(GetPos().x, GetPos().z, x, z, movePaths);
  if (Walker(*this) ? !sent : findStyle == eFR_Block) return;
  controlMode = eCM_mouse;
  m_discreteDir = -1;
  PushCommand(StateID_Move);
}

void CPlayer::PushCommand(StateID stateid) {
  // Commands are dropped, not kept for later, while states are not processed; the weapon state is
  // also refused on a mount.
  if (!m_bProcessState || (stateid == StateID_Weapon && IsRiding())) return;
  const Clock& clock = Clock::GetInstance();
  if (GlobleConfig::m_bLogState && IsMainRole())
    DebugCustom::Log(FormatText("{0}主角创建命令{1} Time={2} Frame={3}",
                                {std::to_string(GetClassId()), StateName(stateid), std::to_string(clock.RealTime()),
                                 std::to_string(clock.Frame())}));
  TakeCommand(stateid);
}

void CPlayer::SetMoveSpeed(float fMoveSpeed) {
  // The property has 16 bits, so the speed is limited to their range instead of wrapping round.
  // The settings and the agent get the full value.
  m_PropertyPublic.nMoveSpeedLevel = Saturate<uint16_t>(fMoveSpeed);
  if (!IsMainRole()) return; // only the hero's speed is that of the settings
  Cfg_Data::Instance().m_fRoleMoveSpeed = fMoveSpeed;
  if (NavAgent* agent = GetNav()) agent->m_speed = fMoveSpeed;
}

// --- What the tables say ---

int32_t CPlayer::GetBaseSpeed() const { return m_config ? static_cast<int32_t>(m_config->m_ubaseSpeed) : 0; }
float CPlayer::GetDodgeAlong() const { return m_config ? m_config->m_fdodgeDistance : 0; }
// 0 stands for no dodge skill, either because there is no row or because another shape is worn.
uint32_t CPlayer::GetDodgeSkillId() const { return m_config && !IsTransformed() ? m_config->m_udodgeSkill : 0; }

bool CPlayer::RestoreAttack(uint32_t uSkillID, uint32_t uSkillLevel) {
  // The dodge skill of the table is accepted without asking the base class.
  return uSkillID == GetDodgeSkillId() || CVisibleBiology::RestoreAttack(uSkillID, uSkillLevel);
}

void CPlayer::FillTargets(int32_t /*iHitPointIndex*/) {
  // Emptied first, so that targets of the former blow are not hit again; without a target the list
  // stays empty.
  m_Targets.clear();
  if (Target()) AddElementToTarget(*Target());
}

} // namespace orvane
