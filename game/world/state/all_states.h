// Every state that a creature can be in. Times are game seconds.
#pragma once
#include "engine/world/a_star.h"
#include "game/world/state/object_state.h"
#include "platform/math.h"

namespace orvane {

struct CClientSkillPair;
struct HitPointFeedback;

inline constexpr float kLongestStep = 0.1f; // seconds of one frame that count; more would carry it through walls

Vector2 Ground(const CBiology& creature); // where it stands, seen from above

// --- resting_states.cpp ---

class IdleState : public ObjectState { // the first one of every creature
public:
  explicit IdleState(CBiology& obj) : ObjectState(obj, StateID_Idle) {}
  void CheckState(float fTime, float fDTime) override;

private:
  bool bSync = false; // its motion has started
};

class AutoState : public ObjectState { // it decides itself what comes
public:
  explicit AutoState(CBiology& obj) : ObjectState(obj, StateID_Auto) {}
  void StartState(float, StateID FromId) override { fromId = FromId; }
  void StartCommand(float, StateID FromId) override { fromId = FromId; }
  void CheckState(float fTime, float fDTime) override;

private:
  StateID fromId = StateID_Null;
};

class StandState : public ObjectState { // for a while, by chance
public:
  explicit StandState(CBiology& obj) : ObjectState(obj, StateID_Stand) {}
  void StartState(float fTime, StateID FromId) override;
  void StartCommand(float fTime, StateID FromId) override { StartState(fTime, FromId); }
  void CheckState(float fTime, float fDTime) override;

private:
  float m_fEndTime = 0;
  bool bSync = false;
};

class BattleIngState : public ObjectState { // ready for the next attack
public:
  explicit BattleIngState(CBiology& obj) : ObjectState(obj, StateID_BattleIng) {}
  void StartState(float fTime, StateID FromId) override;
  void StartCommand(float fTime, StateID FromId) override { StartState(fTime, FromId); }
  void CheckState(float fTime, float fDTime) override;
  bool PermitCommand(float, StateID ToId) override { return ToId != StateID_Stand; }

private:
  void ShowPose();
};

class DialogState : public ObjectState {
public:
  explicit DialogState(CBiology& obj) : ObjectState(obj, StateID_Dialog) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
};

class DanceState : public ObjectState {
public:
  explicit DanceState(CBiology& obj);
  void InitCommand() override;
  void StartState(float fTime, StateID FromId) override;
  void StartCommand(float fTime, StateID FromId) override { StartState(fTime, FromId); }
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override { return PermitState(fTime, ToId); }
  void Destroy() override;

private:
  StateID fromId = StateID_Null;
  Action toDance;
  bool bDance = true;
};

// --- movement_states.cpp ---

// Walks along the path over the cells that the creature's request prepared.
class WalkState : public ObjectState {
public:
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override;

protected:
  struct Kind {
    std::string_view holdMove, freeMove; // motions with the weapon drawn and without
    bool usesAgent = false;              // where the ground has a mesh
    bool stopsAtGoal = false;            // otherwise only CheckMove ends it
    bool catchesUp = false;              // a long frame passes several tiles
  };
  WalkState(CBiology& obj, StateID id, const Kind& kind);

private:
  bool WalksByAgent() const;
  void StartOverCells();
  void FollowAgent(float fDTime);
  void FollowCells(float fDTime);
  void Turn();
  void FinishTile();
  void SkipTiles();
  void TakeSpeeds();
  void Face(Vector2 direction);
  void Stop();
  bool OnBlockedCell() const;
  void DropPath();

  Kind m_kind;
  Action holdMove, freeMove;
  StateID m_FromCommandId = StateID_Null;
  GridPath startGrid, endGrid;
  Vector2 vparent; // the point that it walks towards
  Vector2 m_vDir{1, 1};
  Quaternion dq, sq; // turned to, and from
  float speed = 0, OrigSpeed = 5;
  float anglespeed = 0, angleacc = 0;
  float perTiletimer = 0;
  float m_fCurTimePerTile = 0, m_fEndToTargetTime = 1, m_fTimePerTile = 1;
  int32_t step = 0; // tiles since the last message with its place
  bool bSync = false;
};

class MoveState : public WalkState {
public:
  explicit MoveState(CBiology& obj);
};

class RunState : public WalkState { // while a skill is prepared
public:
  explicit RunState(CBiology& obj);
};

class NavigateState : public ObjectState { // one step of a way over several maps
public:
  explicit NavigateState(CBiology& obj) : ObjectState(obj, StateID_Navigate) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
};

class FollowState : public ObjectState { // its target
public:
  explicit FollowState(CBiology& obj) : ObjectState(obj, StateID_Follow) {}
  void CheckState(float fTime, float fDTime) override;
  bool PermitCommand(float fTime, StateID ToId) override;

private:
  bool bSync = false;
};

// --- attack_state.cpp ---

class AttackState : public ObjectState {
public:
  explicit AttackState(CBiology& obj) : ObjectState(obj, StateID_Attack) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool CheckInterrupt(float fTime, float fDTime) override;
  void InterruptState(float fTime, float fDTime) override;
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override;
  void Destroy() override;

  // An event of the attack's motion. The receiver calls it for every one.
  void ProcessHitPointFeedback(float fTime, float fDTime, const std::string& name);
  static int32_t GetHitPointIndex(std::string_view name); // "HitPoint3" is 3, "HitPoint" 0, all else -1

private:
  void Schedule(float fTime);
  void _TimeEvent_PlayEffect(float fTime, float fDelayTime);
  void _TimeEvent_PlayAction(float fTime, float fDelayTime);
  void _TimeEvent_ExitState(float fTime, float fDelayTime);
  void _TimeEvent_ExitPlayEffect(float fTime, float fDelayTime);
  void HitTargets(const HitPointFeedbackParam& param);
  void ShowOnCaster(const std::string& name, const HitPointFeedback& step);
  uint32_t PlayEffect(uint32_t effect, const HitPointFeedback* step = nullptr);
  void Shoot(uint32_t effect, const HitPointFeedback* step);
  static void StopEffect(uint32_t& effect);
  bool WalkOn(); // to where it was sent meanwhile

  const CClientSkillPair* m_newskillinfo = nullptr;
  Ref<CBiology> m_attacktarget;
  uint32_t m_uPlayEffectID = 0, m_uHitPointEffectID = 0;
  int32_t m_iComboIndex = 0, m_iCasterComboIndex = 0, m_nHitPointIndex = -1;
  Vector2 aimPos;
  bool m_bStartCheckInterrupt = false; // it has hit; now its motion may end it
  bool m_bExitedAttackState = false, bFired = false;
};

class EndAttackState : public ObjectState {
public:
  explicit EndAttackState(CBiology& obj) : ObjectState(obj, StateID_EndAttack) {}
  void StartState(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float, StateID ToId) override { return ToId == StateID_Dodge || ToId == StateID_BattleIng; }
  bool PermitCommand(float fTime, StateID ToId) override { return ToId == StateID_Die || PermitState(fTime, ToId); }

private:
  void _TimeEvent_PlayEndAttackAction(float fTime, float fDelayTime);
  void _TimeEvent_ExitState(float fTime, float fDelayTime);
  const CClientSkillPair* m_newskillinfo = nullptr;
};

// --- struck_states.cpp ---

class StrikeState : public ObjectState { // a hit has landed
public:
  explicit StrikeState(CBiology& obj) : ObjectState(obj, StateID_Strike) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool CheckInterrupt(float fTime, float fDTime) override;
  void InterruptState(float fTime, float fDTime) override;
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override;

private:
  bool Release(bool locked);
  StateID fromCommandId = StateID_Null;
  bool m_bStartCheckInterrupt = false;
};

// Lies on the ground, until it lives again or its time is over.
class LyingState : public ObjectState {
public:
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override;
  void Destroy() override;

protected:
  LyingState(CBiology& obj, StateID id) : ObjectState(obj, id) {}
  void Prepare(float fTime, std::string_view clip);
  void LieDead(float fTime);
  virtual void OnRisen() {}

  float fDieTime = 0;     // from then on it lies still
  bool m_Restore = false; // it may rise
};

class DieState : public LyingState {
public:
  explicit DieState(CBiology& obj) : LyingState(obj, StateID_Die) {}
  void StartState(float fTime, StateID FromId) override;
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;

protected:
  void OnRisen() override;
};

class DownState : public LyingState {
public:
  explicit DownState(CBiology& obj) : LyingState(obj, StateID_Down) {}
  void StartState(float fTime, StateID FromId) override;
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;

private:
  void Fall(float fTime);
  void TimeEvent_ExitState(float fTime, float fDelayTime);
};

class BlowState : public ObjectState { // flies through the air and dies
public:
  explicit BlowState(CBiology& obj) : ObjectState(obj, StateID_Blow) { m_aimStateID = StateID_Die; }
  void StartState(float fTime, StateID) override { StartTime = fTime; }
  void StartCommand(float fTime, StateID) override { StartTime = fTime; }
  void CheckState(float, float) override {}
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float, StateID) override { return false; }

private:
  float StartTime = 0;
};

class DodgeState : public ObjectState {
public:
  explicit DodgeState(CBiology& obj) : ObjectState(obj, StateID_Dodge) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float fTime, StateID ToId) override;
  bool PermitCommand(float fTime, StateID ToId) override;
  void Destroy() override;

private:
  void _TimeEvent_HitTarget(float fTime, float fDelayTime); // it vanishes
  void PlayMotion();
  void StartDash();
  void PassTiles();
  void PlaceAtEnd();
  void StopImp();
  void ClearState();

  const CClientSkillPair* m_newskillinfo = nullptr;
  GridPath endGrid;
  Vector2 vDir{1, 1};
  float speed = 0, totaltimer = 0, perTiletimer = 0, curTiletimer = 0, fTimeTotal = 1, fTimePerTile = 1;
  bool bHideMode = false, bFired = false; // the cool-down has begun
};

// --- small_states.cpp ---

class PickState : public ObjectState {
public:
  explicit PickState(CBiology& obj) : ObjectState(obj, StateID_Pick) {}
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float, StateID ToId) override { return ToId != StateID_Pick && ToId != StateID_Dance; }
  bool PermitCommand(float fTime, StateID ToId) override { return PermitState(fTime, ToId); }
};

// Waits for another model to carry it, and then goes on with what it did. It does not wait for ever.
class ModelChangeState : public ObjectState {
public:
  void StartCommand(float fTime, StateID FromId) override;
  void CheckState(float fTime, float fDTime) override;
  bool PermitCommand(float, StateID ToId) override { return bSync || ToId == StateID_Die; }

protected:
  ModelChangeState(CBiology& obj, StateID id);
  virtual bool StartMotion() = 0; // false while the model is not there
  virtual void GoOn(StateID FromId) = 0;

private:
  Action tostand;
  StateID fromCommandId = StateID_Null;
  float m_fStartTime = 0;
  bool bSync = false;
};

class RidingState : public ModelChangeState { // gets onto its mount
public:
  explicit RidingState(CBiology& obj) : ModelChangeState(obj, StateID_Riding) {}

protected:
  bool StartMotion() override;
  void GoOn(StateID FromId) override;
};

class RevingState : public ModelChangeState { // takes on its other body
public:
  explicit RevingState(CBiology& obj) : ModelChangeState(obj, StateID_Reving) {}
  void StartCommand(float fTime, StateID FromId) override;

protected:
  bool StartMotion() override;
  void GoOn(StateID FromId) override;
};

class WeaponState : public ObjectState { // draws it or puts it away
public:
  explicit WeaponState(CBiology& obj) : ObjectState(obj, StateID_Weapon) {}
  void CheckState(float fTime, float fDTime) override;
  bool PermitState(float, StateID ToId) override { return ToId != StateID_Weapon; }
  void TerminalCommand(StateID FromId) override;
};

class ShakeState : public ObjectState { // it failed to pick something up
public:
  explicit ShakeState(CBiology& obj) : ObjectState(obj, StateID_Attack) { m_aimStateID = StateID_Shake; }
  void StartCommand(float fTime, StateID FromId) override;
  bool PermitState(float, StateID) override { return false; }
};

class ManualState : public ObjectState { // somebody else moves it; to what comes next it was no state
public:
  explicit ManualState(CBiology& obj) : ObjectState(obj, StateID_Null) {}
};

class BornState : public ObjectState {
public:
  explicit BornState(CBiology& obj) : ObjectState(obj, StateID_Born) {}
  void StartCommand(float fTime, StateID FromId) override;
  bool PermitCommand(float fTime, StateID ToId) override;

private:
  void _TimeEvent_PlayAction(float fTime, float fDelayTime);
  void _TimeEvent_ExitState(float fTime, float fDelayTime);
  bool m_bExited = false;
};

class EnterSceneState : public ObjectState {
public:
  explicit EnterSceneState(CBiology& obj);
  void CheckState(float fTime, float fDTime) override;

private:
  Action toEnterSceneJoy;
  bool bSync = false;
};

} // namespace orvane
