// The local hero's walks: who sends him, what ends them, and when the server hears where he is.
#include "engine/core/math_ex.h"
#include "engine/world/scene_manager.h"
#include "game/core/game_main.h"
#include "game/slots/battle_slots.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/game_zone_mgr.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/hero/soul.h"
#include "game/world/map_net.h"
#include "platform/clock.h"

namespace orvane {

static const float kArrived = 2;        // from what he was sent to
static const float kReportEvery = 0.5f; // seconds

static bool UsesStick(const JoyStickLogic* stick) { return stick && stick->UseJoyStick; }

// The new goal is one step from where he stands now, so it has to be given again for as long as he
// is to go on. The second part of way counts along z: from x 10, z 5 a way of (0, 1) leads to x
// 10, z 6. The automatic path is dropped first, so that it does not steer against the player.
void HeroBody::WalkBy(Vector2 way, int32_t direction) {
  CAutoFindPath::Instance().Clear();
  const Vector3 pos = GetPos();
  MoveToPos(pos.x + way.x, pos.z + way.y, eCM_keyboard, direction);
}

// Even when a locked attack refuses the step, the automatic path is already gone. He turns to the
// goal before he sets out.
void HeroBody::SteerBy(Vector2 way) {
  CAutoFindPath::Instance().Clear();
  if (m_skills.IsLockedAttack()) return;
  const Vector3 goal = GetPos() + Vector3{way.x, 0, way.y};
  FaceTo(goal);
  MoveToPos(goal.x, goal.z, eCM_stick);
}

// CheckMove reads this flag and ends the walk at its next call. The stick is let go whatever stop
// says, also when the flag is taken back.
void HeroBody::SetForcedToStopMoving(bool stop) {
  m_FroceStopMove = stop;
  fLastStopTime = Clock::GetInstance().Time();
  JoyStickLogic* stick = JoyStickLogic::GetInstance();
  if (UsesStick(stick)) stick->OnUp();
}

void HeroBody::StopWalking() {
  if (s_hero) s_hero->SetForcedToStopMoving(true);
}

// --- What ends a walk ---

// True: the walk is over. What he came for begins with a command of its own.
bool HeroBody::CheckMove(StateID fromstateid, float fDTime) {
  const JoyStickLogic* stick = JoyStickLogic::GetInstance();
  // Only a walk that the stick began ends with the stick; one by keyboard or by path goes on while
  // it rests.
  const bool letGo = controlMode == eCM_stick && stick && !stick->GetInJoystick();
  if (letGo || m_FroceStopMove) return true;
  if (!movePaths && !GetNav()) return true;
  if (BattleSlots::Get().isCoolingDown()) {
    if (auto* tips = MessageTipsLogic::GetInstance()) tips->ShowTips(UICommon::GetString(eEnumType_WZ_InBattle));
    return true;
  }
  GameZoneMgr::GetInstance().Update();
  if (CAutoFindPath::Instance().StopsAt(GetPos())) return true;
  if (Target() && ArrivesAtTarget(fromstateid)) return true;
  MapNet::GetInstance().SendReqMovePosEx(true);
  return CPlayer::CheckMove(fromstateid, fDTime);
}

// StateID_Pick ends here without a command if its target has died meanwhile. For states other than
// the three named below, only a soul can end the walk.
bool HeroBody::ArrivesAtTarget(StateID from) {
  CBiology& target = *Target();
  const Vector3 goal = target.GetPos();
  if (from == StateID_Pick && (target.IsDied() || target.Killed())) return true;
  if (from != StateID_Dialog && from != StateID_BattleIng && from != StateID_Pick)
    return target.IsSoul() && ArrivesAtGoal(static_cast<const CSoul&>(target));
  if (!IsInValidRadius(goal.x, goal.z, kArrived)) return false;
  movePaths = {};
  PushCommand(from);
  return true;
}

bool HeroBody::ArrivesAtGoal(const CSoul& goal) {
  const Vector3 place = goal.GetPos();
  // Coordinates mean something only within their own scene, so the same numbers on another map
  // must not count as arrival.
  if (goal.stateId == StateID_Null || goal.mapId != SceneManager::GetInstance().GetCurSceneID() ||
      !IsInValidRadius(place.x, place.z, fInteractiveRadius))
    return false;
  movePaths = {};
  PushCommand(goal.stateId);
  return true;
}

// --- What the server hears ---

static bool SameTurn(Vector3 a, Vector3 b) { return (a - b).SqrLength() < 1e-10f; }

void HeroBody::ReportPlace(float fTime) {
  if (GameMain::GetInstance().GetGameState() != eGameState::eGame &&
      GameMain::GetInstance().GetGameState() != eGameState::eProbe)
    return;
  const Vector3 pos = GetPos(), turn = GetRotate().Euler();
  // This compares with the last saved place, not with the last frame, so slow steps add up. Height
  // does not count.
  const bool moved = MathEx::SqrMagnitudeXZ(pos, m_vLastSavePos) > 0 || !SameTurn(turn, m_vlastSaveDir);
  if (!m_bStartCollectPos && moved) {
    m_bStartCollectPos = true;
    // A start of zero lets the first report go out without waiting for the interval. After one at
    // 10.0 that saw him moved, the next is due past 10.5.
    m_dwStartCollectPosTime = 0;
  }
  const bool walks = IsInState(StateID_Move);
  if (!walks || !m_bStartCollectPos || fTime - m_dwStartCollectPosTime <= kReportEvery) return;
  MapNet::GetInstance().SendReqMovePosEx(false);
  if (!moved) return;
  m_dwStartCollectPosTime = fTime;
  m_vLastSavePos = pos;
  m_vlastSaveDir = turn;
}

// The request goes out here whatever the interval says, or the last part of the way would stay
// unreported.
void HeroBody::OnWalkStopped() {
  CPlayer::OnWalkStopped();
  MapNet::GetInstance().SendReqMovePosEx(false);
}

} // namespace orvane
