// What a creature does between its actions.
#include "engine/config/globle_config.h"
#include "game/world/creature/biology.h"
#include "game/world/map_state.h"
#include "game/world/state/all_states.h"
#include "platform/random.h"

namespace orvane {

// --- Idle ---

void IdleState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  // Until the action is accepted it is asked for on each frame. Only later frames look whether it
  // still plays; testing at once could end the state before the motion began.
  if (!bSync)
    bSync = m_obj.SyncIdleAction(
        MakeAction({.full = GlobleConfig::s_strIdle, .callback = &CBiology::BattleSync, .wrap = WrapMode::Once}));
  else if (!m_obj.IsPlaying(GlobleConfig::s_strIdle))
    m_aimStateID = StateID_Auto;
}

// --- Auto ---

void AutoState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  // Sets no aim of its own here; what follows is left to AutoExecuteAI, which is told where the
  // creature came from.
  m_obj.AutoExecuteAI(fromId, fTime, fDTime);
}

// --- Stand ---

void StandState::StartState(float fTime, StateID /*FromId*/) {
  // Stored as a moment, not a length: starting at 10 with a draw of 4, it aims for Idle once the
  // time is past 14.
  m_fEndTime = fTime + Random::Range(m_obj.s_fAutoIdleIntervalMin, m_obj.s_fAutoIdleIntervalMax);
}

void StandState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (fTime > m_fEndTime) m_aimStateID = StateID_Idle;
  if (bSync) return;
  if (!m_obj.m_bHoldWeapon) {
    bSync = m_obj.SyncStandAction(MakeAction({.full = GlobleConfig::s_strStand, .callback = &CBiology::BattleSync}));
    return;
  }
  // With a weapon in hand the upper body gets a motion of its own over the stand, and the callback
  // is due at a fifth of it, not at the end.
  bSync = m_obj.SyncStandAction(MakeAction({.type = EAT_upper,
                                            .full = GlobleConfig::s_strStand,
                                            .upper = GlobleConfig::s_strWeaponSwarn,
                                            .callback = &CBiology::SwarnCallback,
                                            .callbackTime = 0.2f}));
  m_obj.SyncHoldFlag(false);
}

// --- Ready to fight ---

void BattleIngState::ShowPose() {
  if (!m_obj.IsPlayer() && !m_obj.IsCompetionPerson()) return;
  const bool posed = m_obj.IsPlaying(GlobleConfig::s_strHoldStand);
  // Taken before SyncHoldFlag, because the choice of action below depends on whether the weapon
  // was held on entry.
  const bool draws = !m_obj.m_bHoldWeapon;
  // Comes before the early return, so the flag is raised even when the pose is already playing.
  if (draws) m_obj.SyncHoldFlag(true);
  if (posed) return;
  m_obj.SyncAction(draws ? MakeAction({.type = EAT_upper,
                                       .full = GlobleConfig::s_strHoldStand,
                                       .upper = GlobleConfig::s_strWeaponSwarn,
                                       .callback = &CBiology::SwarnCallback,
                                       .callbackTime = 0.2f})
                         : MakeAction({.full = GlobleConfig::s_strHoldStand, .callback = &CBiology::BattleSync}));
}

void BattleIngState::StartState(float /*fTime*/, StateID /*FromId*/) {
  // A skill waiting to be cast keeps the pose from being shown; the attack on a valid target below
  // is started either way.
  if (!m_obj.m_SkillCastInfo) ShowPose();
  if (CBiology* target = m_obj.Target(); m_obj.IsValidAttack(target)) m_obj.DoBattle(*target);
}

void BattleIngState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  // It lasts for a single check; the fight goes on through whatever Auto chooses.
  m_aimStateID = StateID_Auto;
}

// --- Talking ---

void DialogState::StartCommand(float /*fTime*/, StateID /*FromId*/) {
  CBiology* target = m_obj.Target();
  if (!target || m_obj.IsNpc()) return;
  const Vector3 place = target->GetPos();
  // Too far away, the creature is sent walking to the target. Within the radius only a soul needs
  // anything done.
  if (!m_obj.IsInValidRadius(place.x, place.z, m_obj.fInteractiveRadius))
    m_obj.MoveToPos(place.x, place.z, eCM_mouse);
  else if (target->IsSoul())
    target->Destroy(); // it is taken up
}

void DialogState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  const CBiology* target = m_obj.Target();
  if (target) m_obj.FaceTo(target->GetPos());
  // Only an NPC stays in this state, and only while its target is within both radii together: 2
  // and 1.5 allow 3.5. Everyone else leaves for Stand after the first check.
  const bool listens = target && m_obj.IsNpc() &&
                       m_obj.IsInValidRadius(target->GetPos().x, target->GetPos().z,
                                             m_obj.fInteractiveRadius + target->fInteractiveRadius);
  if (!listens) m_aimStateID = StateID_Stand;
}

// --- Dancing ---

static const int32_t kDancersLevel = 10;

DanceState::DanceState(CBiology& obj)
    : ObjectState(obj, StateID_Dance),
      toDance(MakeAction(
          {.full = GlobleConfig::s_strDance, .callback = &CBiology::BattleSync, .wrap = WrapMode::PingPong})) {}

// As a creature's first state it dances without the tests of level and scene that StartState
// makes.
void DanceState::InitCommand() { bDance = m_obj.ShowDance(true); }

void DanceState::StartState(float /*fTime*/, StateID FromId) {
  // Kept as the state to go back to when CheckState finds that there is no dance.
  fromId = FromId;
  if (FromId == StateID_BattleIng) return;
  // Level 9 is turned away and level 10 may dance, but only where the scene type is 0.
  if (m_obj.GetLevel() < kDancersLevel || MapState::SceneType() != 0)
    m_aimStateID = StateID_Auto;
  else
    bDance = m_obj.ShowDance(true);
}

void DanceState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (bDance)
    m_obj.SyncDanceAction(toDance);
  else
    m_aimStateID = fromId;
}

bool DanceState::PermitState(float /*fTime*/, StateID ToId) {
  if (ToId == StateID_Dance) return false;
  // Ends the dance on the creature before the next state takes over.
  m_obj.ShowDance(false);
  return true;
}

// A state that is forced out is not asked through PermitState, so the dance has to be ended here
// as well.
void DanceState::Destroy() { m_obj.ShowDance(false); }

} // namespace orvane
