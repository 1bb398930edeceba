// The base of every creature, and of everything else in a scene that has a model, a label and states.
//
// What a kind of creature is and does differently, it overrides; the defaults fit one that has nothing of the sort.
// What only some have are parts, and null for all others:
//
//   if (CVisibleBiology* figure = creature.Figure()) figure->RestoreMaterial();
#pragma once
#include "engine/world/a_star.h"
#include "game/tables/color_configure.h"
#include "game/world/creature/freeze_time_record.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/creature/status_control.h"
#include "game/world/creature/thing.h"
#include "game/world/state/object_state.h"
#include "net/records/battle.h"
#include "platform/math.h"
#include "platform/navigation/nav_mesh.h"

#include <functional>
#include <set>
#include <string>
#include <vector>

namespace orvane {

class Animator;
class CEnmity;
class CPlayer;
class CVisibleBiology;
class CreatureFight;
class GameObjectHelper;
class NavAgent;
struct MsgAckCharInfo;

enum eControlMode : int32_t { eCM_keyboard, eCM_mouse, eCM_keyboardCtrl, eCM_auto, eCM_stick };

enum eAttackStage : int32_t {
  eAttackStage_WaitAttackEnd,
  eAttackStage_WaitRotateEnd,
  eAttackStage_WaitGestureSkillEnd,
  eAttackStage_WaitInput
};

enum emArenaStatus : int32_t { emArnST_InMap, emArnST_Ready, emArnST_Fight, emArnST_Max };

// Called once when a walk stops: where, and which skill the hero wants to use there.
using StopFindPathFunction = std::function<void(float fX, float fY, uint32_t uSkillID)>;

class CBiology : public CThing {
public:
  static constexpr float NORMALANGLESPEED = 16, HALFANGLESPEED = 8;
  static constexpr int32_t SendStep = 64; // tiles between two messages with the place
  static constexpr int32_t g_iMaxPushComandsInSameFrame = 10;
  static constexpr uint32_t kNone = 0xFFFFFFFF;
  static constexpr int32_t kProtectedCamp = 9; // nobody can fight its creatures, nor keep them as a target

  explicit CBiology(uint64_t id) : CThing(id) {}
  ~CBiology() override { ClearState(); }
  void Destroy() override;

  // --- Its parts ---
  virtual CVisibleBiology* Figure() { return nullptr; } // its models, its name and its bar
  virtual CPlayer* Player() { return nullptr; }         // one who wears, rides and changes his shape
  virtual CreatureFight* Fight() { return nullptr; }    // its fight attributes and what changes them
  virtual CEnmity* Enmity() { return nullptr; }         // whom it minds

  // --- Its life ---
  virtual void Update(float fTime, float fElsp);
  void EnterScene();
  virtual void LeaveScene() { m_isDisAppear = true; } // hidden in the second update from now on, killed two later
  virtual bool IsInited() const { return false; }     // its model is there
  virtual bool IsBiologyNotified() const { return IsInited(); } // and it knows
  virtual bool IsDied() const = 0;
  virtual void OnDead() {}
  virtual void OnLive() {}
  virtual void SetActive(bool bActive);
  virtual void SetHide(bool /*bNeedHide*/, bool /*bNative*/) {}
  bool GetActive() const { return m_bActive; }
  bool IsHide() const { return m_bNeedHide; }
  bool Killed() const { return beKilled; } // its registry removes it
  void SetKilled(bool killed) { beKilled = killed; }
  bool IsDisAppear() const { return m_isDisAppear; }

  // --- What the server says of it ---
  virtual void OnMsgEnterMySight() { EnterScene(); } // again: it was known
  virtual void OnMsgExitMySight(bool /*bDie*/) {}
  virtual void SetCharInfo(const MsgAckCharInfo& /*charInfo*/) {}

  // --- Who it is ---
  virtual bool IsNative() const { return false; } // it decides itself; all others follow the server
  virtual bool IsMainRole() const { return false; }
  virtual int32_t GetLevel() const { return 0; }
  virtual uint32_t GetHp() const { return 0; }
  virtual uint32_t GetMaxHp() const { return 0; }
  virtual void SetHp(int64_t /*hp*/) {}
  virtual void SetMaxHp(int64_t /*hp*/) {}
  virtual void SetLevel(int32_t /*level*/) {}
  virtual int32_t GetDanceId() const { return -1; }
  virtual int32_t GetCampId() const { return 0; }
  bool IsBrokenObject() const { return m_bIsBrokenObject; }

  // --- Commands and states: biology_commands.cpp ---
  virtual void PushCommand(StateID stateid);
  virtual void ClearState();
  bool CheckCommand(StateID state); // whether this frame still takes it
  bool IsInState(StateID stateid) const { return m_curState && m_curState->m_StateID() == stateid; }
  // A state that was made in this frame begins in it. The registries call this behind their update.
  void MakeSureStateProcessInOneFrame(float fTime, float fElsp);
  virtual void AutoExecuteAI(StateID fromId, float fTime, float fDTime);

  ObjectState::Ptr m_curState;
  bool m_bProcessState = true;                                   // its states run and take commands
  float s_fAutoIdleIntervalMin = 5, s_fAutoIdleIntervalMax = 10; // seconds that it stands

  // --- Movement: biology_movement.cpp ---
  virtual void MoveToPos(float x, float z, eControlMode mode, int32_t dir = -1, StopFindPathFunction fun = {},
                         bool bCheckValidRadius = false);
  void CheckValidRadius(float x, float z);                       // cuts the path where the goal is within reach
  virtual float CalcTimePerTile() const;                         // seconds for half a unit
  float SyncTotalTime(float fTimePerTile, GridPath& last) const; // of the path, whose last node it gives
  virtual int32_t GetBaseSpeed() const { return 0; }
  virtual void SetMoveSpeed(float /*fMoveSpeed*/) {}
  virtual bool CheckMove(StateID fromstateid, float fDTime); // each frame on its way; true: the walk ends now
  virtual void SendMove() {}
  virtual void OnWalkStopped(); // of the local hero: it tells the server and whoever sent it
  bool IsInValidRadius(float tarX, float tarZ, float radius) const;
  bool NeedVerifyPos(Vector3 vPos, float fVerifyRange) const;
  void FaceTo(Vector3 point);

  GridPath movePaths;
  eFindResult findStyle = eFR_Curve;
  eControlMode controlMode = eCM_mouse;
  Vector2 aimPoint; // x and z
  int32_t m_discreteDir = -1;
  MapRoute navigateNode; // where it is on a way over several maps
  float fSpeedRate = 1;  // of its walk's motion
  float fInteractiveRadius = 1, fInteractiveHeight = 1;

  // The smooth turn: it faces a point over some frames, and then walks there if it is to.
  void SetMoveTo(float x, float z, bool bMove);
  bool SetsOut() const; // turns to where it will walk
  void ProcessRotate(float fTime, float fDTime);

  // --- Its body; all of this answers for a creature without one ---
  virtual Vector3 GetPos() const { return {}; }
  virtual void SetPos(float /*x*/, float /*z*/, float /*fHeight*/) {}
  virtual void SetPosWithFloorHeight(float /*x*/, float /*z*/) {}
  virtual Quaternion GetRotate() const { return {}; }
  virtual void SetRot(Quaternion /*rotation*/) {}
  Vector3 GetForward() const { return GetRotate() * Vector3{0, 0, 1}; }
  virtual NavAgent* GetNav() const { return nullptr; }
  virtual Animator* GetAnimator() const { return nullptr; } // of a portrait: of its copy
  virtual GameObjectHelper* GetObjectHelper() const { return nullptr; }
  virtual bool SyncAction(const std::shared_ptr<AnimationAction>& /*uAction*/) { return false; }
  virtual bool IsPlaying(std::string_view /*strName*/) const { return false; }
  virtual float GetAnimationClipLength(std::string_view /*strAction*/) const { return 0; }
  virtual void ShowFootShadow(bool /*b*/) {}

  // --- Actions of its states ---
  using Action = std::shared_ptr<AnimationAction>;
  bool m_bHoldWeapon = false;
  virtual void SyncHoldFlag(bool holdWeapon) { m_bHoldWeapon = holdWeapon; }
  bool SyncMoveAction(const Action& aniHold, const Action& aniFree);
  virtual bool SyncIdleAction(const Action& idle) { return SyncAction(idle); }
  virtual bool SyncStandAction(const Action& stand) { return SyncAction(stand); }
  virtual bool SyncDanceAction(const Action& dance);
  virtual bool SyncDieAction(const Action& ani, bool bRestore);
  virtual bool ShowDance(bool bStart);
  virtual void SwarnCallback(AnimationAction&) {}
  virtual void BattleSync(AnimationAction&) {}
  virtual void Dodge(AnimationAction&) {}
  virtual void Strike(AnimationAction&) {}
  virtual uint32_t SoundRun(bool /*bStop*/) { return kNone; }

  // --- Targets and fights: biology_combat.cpp ---
  CBiology* Target() const { return m_Target.Get(); }
  void SetTarget(CBiology* Target);
  void ResetTarget() { SetTarget(nullptr); }
  bool CanBeSelected() const;
  // What hits an area hits it.
  bool CanBalance() const { return (!Arn_NowInMap() || Arn_NowTheBattle()) && CanBeSelected(); }
  bool AddElementToTarget(CBiology& pTarget);
  CBiology* FindNearestTargetInTargets() const;
  virtual void FillTargets(int32_t /*iHitPointIndex*/) {} // of the skill, for one of its hits
  virtual bool IsValidAttack(const CBiology* target) const;
  // The point from which it reaches the other; false when it does so already.
  bool TryBattle(const CBiology& striker, float fAttackDis, Vector2& pos) const;
  virtual void DoBattle(CBiology& striker);
  void BeginCast(); // of the present skill; some need a while before they strike
  virtual void DoStrike(CBiology& striker);
  virtual bool StrikesBackOnWay() { return false; } // instead of walking on
  virtual void RestoreBattling(float fTime, float fDelayTime);
  virtual void RestoreComboeBattle(float fTime, float fDelayTime, int32_t nComboeIndex);
  virtual bool IsNormalAttack() const { return false; }                // the local hero's present skill
  virtual bool RestoreAttack(uint32_t uSkillID, uint32_t uSkillLevel); // its skill begins; false when it cannot
  // Hits that the server told of. They are shown, and leave it the hit points of their record, at their real time or
  // when the blow lands.
  virtual bool AddDamageResult(const SAttTargetDamResult& result); // false: it has that one already
  void PopDamageResult(const SAttTargetResult& result);            // at once
  virtual void OnSeeDamage(float fTime, bool bAll);
  void ClearDamageResult() { LstSeeDam.clear(); }
  void UpdateHitPointFeedbackData(const HitPointFeedbackParam& hitPointParam, Vector3 vForward, float fFreezeTime,
                                  eHitType hitType);
  void SendPosToServer(float fFreezeTime) const;

  std::vector<Ref<CBiology>> m_Targets; // of the skill being cast
  std::shared_ptr<SkillCastInfo> m_SkillCastInfo;
  Vector3 m_vPushDir;                // of the hits that it deals
  std::string m_strBeAttackedAction; // how it reacts to the last hit
  FreezeTimeRecord m_FreezeTimeRecord;
  float bHasLockBuffTime = 0;

  void SetAttackStage(eAttackStage stage) { m_eAttackStage = stage; }
  void EnterNextAttackStage(eAttackStage stage);
  eAttackStage GetAttackStage() const { return m_eAttackStage; }

  bool bInArena = false;
  emArenaStatus m_emArnStatus = emArnST_Max;
  bool Arn_NowInMap() const { return bInArena; }
  bool Arn_NowTheBattle() const { return Arn_NowInMap() && m_emArnStatus == emArnST_Fight; }

  // --- Buffs and statuses ---
  CBiologyStatusControl m_StatusContorl;

  // --- Its label ---
  const std::string& GetName() const { return m_Name; }
  virtual void SetName() {}                                       // reads it anew from what it is
  virtual int32_t GetTextColor() const { return CC_NAME_NORMAL; } // a row of CColor_Configure

protected:
  void TakeCommand(StateID stateid); // its state passes to that one next

  // For walks of its own making
  void SetStopFindPathFun(StopFindPathFunction fun); // called at the end of the walk; only the local hero is waited for
  using LineSearch = eFindResult (*)(float x1, float y1, float x2, float y2, GridPath& path);
  void FindLine(float x, float z, LineSearch search); // a quick search for keys and dashes, into movePaths
  void WalkStraight(float x, float z, eControlMode mode, int32_t dir); // as far as such a line is free
  bool SendAgentTo(float x, float z); // over the mesh; false when there is none or no way

  std::vector<SAttTargetDamResult> LstSeeDam;
  bool m_bActive = true, m_bNeedHide = false;
  StateID m_tempState = StateID_Null; // what it did when it was hidden
  std::string m_Name;

private:
  void UpdateBuff(float fTime);
  void RefreshSight();              // forgets a dead target
  bool UpdatePresence(float fElsp); // false: it is out of sight and does nothing
  void WalkByKeys(float x, float z, int32_t dir);
  void WalkToPoint(float x, float z);
  void TurnOn(float fDTime);

  // Commands of this frame
  std::set<StateID> m_commands, m_comandsInOnFrame;
  int64_t m_frameCount = -1, m_iCheckFrameCount = -1;
  int32_t m_iPushCommandsCountInSameFrame = 0;

  Ref<CBiology> m_Target;
  eAttackStage m_eAttackStage = eAttackStage_WaitInput;
  Quaternion rotateTo;
  float m_fRotAngleSpeed = 0;
  Vector2 m_movePoint;
  bool m_bNeedMove = false;

  float m_fStatusUpdateTime = 0;
  bool m_isDisAppear = false, m_bCache = false, beKilled = false;
  float m_disAppearPassTime = 0, m_fCachePassTime = 0;
};

} // namespace orvane
