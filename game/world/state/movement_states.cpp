// Walking: by the agent where the ground has a navigation mesh, else from cell to cell.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "game/data/cfg_data.h"
#include "game/world/creature/biology.h"
#include "game/world/state/all_states.h"
#include "platform/clock.h"
#include "platform/navigation/nav_agent.h"

#include <algorithm>

namespace orvane {

// Moves a creature along its path, either through a navigation agent or tile by tile over path
// nodes. StartCommand takes the speeds and, without a usable agent, the first direction;
// CheckState then runs each frame, adds to perTiletimer and hands the step to FollowAgent or
// FollowCells. Over cells, vparent, m_vDir and m_fCurTimePerTile describe the current leg, and
// FinishTile renews them when its time is up. Stop drops the path and sets m_aimStateID, which the
// state machine reads on its next step. The last two states do not walk themselves but pick a
// successor or stand.
static Vector2 PlaceOf(const SearchNode& node) { // its middle, unless it knows better
  if (node.position) return {node.position->x, node.position->z};
  // A cell is half a unit wide, so the added quarter leads to its middle: node (4, 6) gives (2.25,
  // 3.25), the second number being the world's z.
  return {0.5f * static_cast<float>(node.x) + 0.25f, 0.5f * static_cast<float>(node.y) + 0.25f};
}

static bool Diagonal(const SearchNode& from, const SearchNode& to) { return from.x != to.x && from.y != to.y; }

Vector2 Ground(const CBiology& creature) { return {creature.GetPos().x, creature.GetPos().z}; }

// A vector too short to have a direction gives the zero vector, not a division by almost nothing;
// FinishTile tests for it before turning.
static Vector2 Unit(Vector2 v) { return v.Length() > 1e-5f ? v * (1 / v.Length()) : Vector2(); }

WalkState::WalkState(CBiology& obj, StateID id, const Kind& kind)
    : ObjectState(obj, id), m_kind(kind),
      holdMove(MakeAction({.full = kind.holdMove, .callback = &CBiology::BattleSync})),
      freeMove(MakeAction({.full = kind.freeMove, .callback = &CBiology::BattleSync})) {}

MoveState::MoveState(CBiology& obj)
    : WalkState(obj, StateID_Move,
                {.holdMove = GlobleConfig::s_strHoldRun,
                 .freeMove = GlobleConfig::s_strRun,
                 .usesAgent = true,
                 .stopsAtGoal = true}) {}

// It runs under StateID_Guide. Since it catches up, FinishTile lets it skip tiles after a long
// frame.
RunState::RunState(CBiology& obj)
    : WalkState(obj, StateID_Guide,
                {.holdMove = GlobleConfig::s_strRun, .freeMove = GlobleConfig::s_strStand, .catchesUp = true}) {}

// --- Setting out ---

bool WalkState::WalksByAgent() const {
  // Asked anew on each call, so a walk can change between agent and cells on its way when the
  // agent is disabled or leaves the mesh.
  const NavAgent* agent = m_kind.usesAgent ? m_obj.GetNav() : nullptr;
  return agent && agent->Enabled() && agent->OnMesh();
}

void WalkState::TakeSpeeds() {
  m_fTimePerTile = m_obj.CalcTimePerTile();
  m_fEndToTargetTime = m_obj.SyncTotalTime(m_fTimePerTile, endGrid);
  // A tile is half a unit long: 0.25 seconds for one make a speed of 2 units per second.
  speed = m_fTimePerTile > 0 ? 0.5f / m_fTimePerTile : 0;
  const int32_t base = m_obj.GetBaseSpeed();
  if (base == 0 || m_fTimePerTile <= 0) return;
  // The first division is between integers and gives whole milliseconds. A base of 200 gives 300,
  // so at 0.25 seconds per tile the motion plays at 0.3 / 0.25 = 1.2.
  const float playSpeed = static_cast<float>(60000 / base) / 1000 / m_fTimePerTile;
  holdMove->playSpeed = freeMove->playSpeed = playSpeed;
}

void WalkState::StartCommand(float /*fTime*/, StateID FromId) {
  if (m_obj.IsMainRole()) {
    if (GlobleConfig::m_bLogAttackInfo) DebugCustom::Log("Start move command");
    m_obj.ResetTarget();
    if (FromId == StateID_Attack) m_obj.m_SkillCastInfo = nullptr;
  }
  m_FromCommandId = FromId;
  // Must precede the sync below, as it sets the playSpeed of the two actions handed over there;
  // StartOverCells needs its times too.
  TakeSpeeds();
  // A walk behind a walk keeps its motion.
  if (FromId != m_StateID()) bSync = m_obj.SyncMoveAction(holdMove, freeMove);
  startGrid = m_obj.movePaths;
  if (!WalksByAgent()) return StartOverCells();
  NavAgent& agent = *m_obj.GetNav();
  // Kept so that DropPath can give the agent its speed back. For the main role and pets the next
  // line replaces it, so they end with the configured speed.
  OrigSpeed = agent.m_speed;
  if (m_obj.IsMainRole() || m_obj.IsPet()) OrigSpeed = speed = Cfg_Data::Instance().m_fRoleMoveSpeed;
  agent.m_speed = speed;
}

void WalkState::StartOverCells() {
  const GridPath next = startGrid.Next();
  if (!next || m_fEndToTargetTime <= 0 || m_fTimePerTile <= 0) return;
  // A diagonal is longer by the root of two and gets more time at the same speed: 0.25 seconds
  // become about 0.354.
  m_fCurTimePerTile = Diagonal(*startGrid, *next) ? m_fTimePerTile * 1.414f : m_fTimePerTile;
  // A curve heads for the next node and is steered again at each tile; the other styles go
  // straight for endGrid, which must be set by then.
  vparent = PlaceOf(m_obj.findStyle == eFR_Curve ? *next : *endGrid);
  const Vector2 way = vparent - Ground(m_obj);
  if (m_obj.controlMode == eCM_mouse && m_obj.findStyle == eFR_Straight) m_fEndToTargetTime = way.Length() / speed;
  m_vDir = Unit(way);
  const bool slides = m_obj.findStyle == eFR_Slide;
  if (slides && GlobleConfig::m_bLogMoveInfo) DebugCustom::Log("eFindResult.eFR_Slide");
  // A slide moves along m_vDir but looks towards aimPoint, so heading and movement may differ.
  Face(slides ? m_obj.aimPoint - Ground(m_obj) : m_vDir);
  angleacc = m_obj.findStyle == eFR_Curve ? CBiology::HALFANGLESPEED : CBiology::NORMALANGLESPEED;
}

void WalkState::Face(Vector2 direction) {
  // Nothing turns yet: this only stores the two ends, from the present rotation sq to the wanted
  // dq, between which Turn blends.
  dq = MathEx::CalDirection(direction.x, direction.y, 0, 0);
  sq = m_obj.GetRotate();
}

// --- On the way ---

void WalkState::CheckState(float /*fTime*/, float /*fDTime*/) {
  const Clock& clock = Clock::GetInstance();
  // The parameters are left aside for the clock's own time. The cap keeps one long frame from
  // carrying the creature far in a single step.
  const float step = std::min(clock.Delta(), kLongestStep);
  _CheckEvent(clock.Time(), step);
  if (m_obj.IsMainRole()) m_obj.SoundRun(false);
  if (m_obj.CheckMove(m_FromCommandId, step)) {
    // A native creature stops in full and loses its path; another one only names its successor and
    // keeps movePaths.
    if (m_obj.IsNative()) return Stop();
    m_aimStateID = StateID_Auto;
    return;
  }
  perTiletimer += step;
  WalksByAgent() ? FollowAgent(step) : FollowCells(step);
  if (m_aimStateID != m_StateID()) return; // it has arrived
  if (!bSync) bSync = m_obj.SyncMoveAction(holdMove, freeMove);
}

void WalkState::FollowAgent(float fDTime) {
  NavAgent& agent = *m_obj.GetNav();
  if (m_obj.controlMode == eCM_stick) {
    const Vector3 before = m_obj.GetPos();
    agent.Move(m_obj.GetForward() * (speed * fDTime));
    // The limit is a twentieth of the intended way: speed 4 over 0.05 seconds should give 0.2, so
    // it is 0.01. A step of no length proves nothing and is left out.
    if (fDTime > 0 && !m_obj.NeedVerifyPos(before, speed * fDTime * 0.05f)) Stop(); // against a wall
    return;
  }
  const bool walks = agent.HasPath() || agent.PathPending();
  if (!walks || agent.RemainingDistance() < agent.m_stoppingDistance) Stop();
}

void WalkState::Turn() {
  // The turning speed itself grows from frame to frame, at the rate StartOverCells chose, up to
  // NORMALANGLESPEED. The blend starts at sq, not at the last frame's rotation.
  anglespeed = std::clamp(anglespeed + perTiletimer * angleacc, 0.f, CBiology::NORMALANGLESPEED);
  m_obj.SetRot(Slerp(sq, dq, perTiletimer * anglespeed));
}

void WalkState::FollowCells(float fDTime) {
  if (m_fCurTimePerTile <= 0) return; // there is no way
  const Vector2 here = Ground(m_obj);
  const float left = (vparent - here).Length(), way = fDTime * speed;
  // Up to the last one, tiles end by the clock.
  const bool arrives = m_kind.stopsAtGoal && way > left && (m_obj.findStyle != eFR_Curve || !m_obj.movePaths.Next());
  // The last step is cut to what is left: with 0.1 to go and 0.15 possible it moves 0.1, so it
  // does not overshoot.
  const Vector2 there = here + m_vDir * (arrives ? left : way);
  m_obj.SetPosWithFloorHeight(there.x, there.y);
  if (arrives) return Stop();
  Turn();
  if (perTiletimer > m_fCurTimePerTile) FinishTile();
}

// A long frame may have passed several tiles.
void WalkState::SkipTiles() {
  // One tile is left for FinishTile to handle: a timer of 0.75 at 0.25 per tile gives 3, so 2 are
  // skipped. The loop stops at the last node, so movePaths does not run off the path.
  const int32_t passed = Saturate<int32_t>(perTiletimer / m_fCurTimePerTile) - 1;
  for (int32_t i = 0; i < passed && m_obj.movePaths.Next(); i++) {
    m_obj.movePaths = m_obj.movePaths.Next();
    step++;
  }
}

void WalkState::FinishTile() {
  const bool curve = m_obj.findStyle == eFR_Curve;
  if (m_kind.catchesUp) SkipTiles();
  // The rest is carried into the next tile: 0.27 less 0.25 leaves 0.02. SkipTiles has to come
  // first, as it reads the whole timer.
  perTiletimer -= m_fCurTimePerTile;
  if (++step >= CBiology::SendStep) {
    // Subtracting, not zeroing, keeps the surplus when skipped tiles pushed the count beyond
    // SendStep.
    step -= CBiology::SendStep;
    m_obj.SendMove();
  }
  const GridPath next = m_obj.movePaths.Next();
  if (!next) return;
  m_fCurTimePerTile = Diagonal(*m_obj.movePaths, *next) ? m_fTimePerTile * 1.414f : m_fTimePerTile;
  if (curve) {
    vparent = PlaceOf(*next);
    const GridPath behind = next.Next(); // it cuts the corner
    // Aiming halfway between the next two middles rounds the bend: (2.25, 3.25) and (2.75, 3.75)
    // give (2.5, 3.5).
    const Vector2 aim = behind ? (vparent + PlaceOf(*behind)) * 0.5f : vparent;
    const Vector2 way = aim - Ground(m_obj);
    // The cut corner changes the length of the leg, so the speed is fitted to the tile's time:
    // 0.75 units in 0.25 seconds need 3.
    if (m_obj.IsNative()) speed = way.Length() / m_fCurTimePerTile;
    m_vDir = Unit(way);
  }
  if (m_vDir != Vector2()) Face(m_vDir);
  m_obj.movePaths = next;
}

// --- The end ---

void WalkState::DropPath() {
  m_obj.movePaths = {};
  if (!WalksByAgent()) return;
  NavAgent& agent = *m_obj.GetNav();
  agent.ClearPath();
  agent.Stop();
  // Undoes what StartCommand set on the agent.
  agent.m_speed = OrigSpeed;
}

void WalkState::Stop() {
  DropPath();
  m_obj.fSpeedRate = 1;
  m_aimStateID = StateID_Auto;
  if (m_obj.IsMainRole()) m_obj.OnWalkStopped();
}

bool WalkState::OnBlockedCell() const { return AStar::IsBlock(Ground(m_obj)); }

static bool GoesOnWalking(StateID walk, StateID to) { return to == walk || to == StateID_Dodge; }

bool WalkState::PermitCommand(float /*fTime*/, StateID ToId) {
  if (ToId == StateID_Weapon) return false; // it draws it on the way, see WeaponState
  // Leaving for good drops the path. Strike is excepted because the main role refuses it just
  // below and needs its path to walk on.
  if (m_obj.IsNative() && !GoesOnWalking(m_StateID(), ToId) && ToId != StateID_Strike) DropPath();
  if (m_obj.IsMainRole() && ToId == StateID_Strike) return false;
  const bool blocked = OnBlockedCell();
  if (blocked && endGrid && GlobleConfig::m_bLogMoveInfo) DebugCustom::LogError("纠正位置，进入阻挡块内");
  if ((blocked && endGrid) || ToId == StateID_Stand) {
    m_aimStateID = StateID_Auto;
    return true;
  }
  if (!m_obj.IsNative() && m_obj.GetDanceId() > 0) m_obj.PushCommand(StateID_Dance);
  // On a blocked cell without an endGrid it gives way only when the creature has no health left.
  return !blocked || m_obj.GetHp() == 0;
}

bool WalkState::PermitState(float /*fTime*/, StateID ToId) {
  if (m_obj.IsNative() && !GoesOnWalking(m_StateID(), ToId)) DropPath();
  if (m_obj.IsNative() || m_obj.GetDanceId() <= 0) return true;
  // The dance goes first: the aim is refused now, and the pushed command is dealt with on a later
  // step.
  m_obj.PushCommand(StateID_Dance);
  return false;
}

// --- Over several maps, and behind somebody ---

void NavigateState::StartCommand(float /*fTime*/, StateID /*FromId*/) {
  // Goes on to the next node, but stays on the last one, so navigateNode is not emptied at the end
  // of the route.
  m_obj.navigateNode = m_obj.navigateNode.Next() ? m_obj.navigateNode.Next() : m_obj.navigateNode;
  if (m_obj.Target() && m_obj.Target()->IsSoul()) m_obj.PushCommand(StateID_Dialog);
}

void NavigateState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  m_aimStateID = StateID_Stand;
}

void FollowState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (!m_obj.Target()) {
    m_aimStateID = StateID_Auto;
    return;
  }
  if (!bSync) bSync = m_obj.SyncStandAction(MakeAction({.full = GlobleConfig::s_strStand}));
}

bool FollowState::PermitCommand(float /*fTime*/, StateID /*ToId*/) {
  bSync = m_obj.SyncStandAction(MakeAction({.full = GlobleConfig::s_strStand}));
  return true;
}

} // namespace orvane
