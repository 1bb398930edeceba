// Short postures: picking up, mounting, drawing a weapon, appearing.
#include "engine/config/globle_config.h"
#include "engine/core/math_ex.h"
#include "game/world/creature/biology.h"
#include "game/world/player/player.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/state/all_states.h"
#include "platform/random.h"

namespace orvane {

// --- Picking up, talking to, gathering ---

static const float kPickRange = 2;

static float Aside() { return Random::Range(0, 2) ? Random::Range(0.5f, 1.5f) : -Random::Range(0.5f, 1.5f); }

void PickState::StartCommand(float /*fTime*/, StateID /*FromId*/) {
  CBiology* target = m_obj.Target();
  if (!target) {
    m_aimStateID = StateID_Auto;
    return;
  }
  if (target->IsDied() || target->Killed()) return;
  const Vector3 place = target->GetPos();
  if (m_obj.IsNative() && !m_obj.IsInValidRadius(place.x, place.z, kPickRange)) {
    const float x = place.x + Aside(), z = place.z + Aside(); // not all at one spot
    const bool free = !AStar::IsBlock(static_cast<int32_t>(2 * x), static_cast<int32_t>(2 * z));
    return free ? m_obj.MoveToPos(x, z, eCM_mouse) : m_obj.MoveToPos(place.x, place.z, eCM_mouse);
  }
  if (CPlayer* player = m_obj.Player())
    player->SyncPickAction(
        MakeAction({.full = GlobleConfig::s_strStand, .callback = &CBiology::BattleSync, .wrap = WrapMode::PingPong}));
  m_obj.FaceTo(place);
  if (target->IsDropItem()) GameDropItemMgr::CheckPickItem(target->GetUid());
}

void PickState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (m_aimStateID == m_StateID()) m_aimStateID = m_obj.m_bHoldWeapon ? StateID_BattleIng : StateID_Stand;
}

// --- Another model ---

static const float kLongestWait = 3; // seconds for a model that may never come

ModelChangeState::ModelChangeState(CBiology& obj, StateID id)
    : ObjectState(obj, id), tostand(MakeAction({.full = GlobleConfig::s_strStand, .callback = &CBiology::BattleSync})) {
}

void ModelChangeState::StartCommand(float fTime, StateID FromId) {
  m_fStartTime = fTime;
  fromCommandId = FromId;
  bSync = StartMotion();
  m_obj.SyncHoldFlag(false);
}

void ModelChangeState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (!bSync) bSync = StartMotion() || fTime - m_fStartTime > kLongestWait;
  if (bSync) GoOn(fromCommandId);
}

bool RidingState::StartMotion() {
  const CPlayer* rider = m_obj.Player();
  return !rider || rider->SyncRideAction();
}

void RidingState::GoOn(StateID FromId) {
  switch (FromId) {
  case StateID_Null:
  case StateID_Idle:
  case StateID_Stand:
  case StateID_Riding:
  case StateID_Pick: m_aimStateID = StateID_Auto; break;
  case StateID_Move: m_obj.MoveToPos(m_obj.aimPoint.x, m_obj.aimPoint.y, eCM_auto); break;
  default: m_obj.PushCommand(FromId);
  }
}

void RevingState::StartCommand(float fTime, StateID FromId) {
  if (CPlayer* rider = m_obj.Player()) rider->DownRide();
  ModelChangeState::StartCommand(fTime, FromId);
}

bool RevingState::StartMotion() {
  CPlayer* player = m_obj.Player();
  return !player || player->SyncRevoAction();
}

void RevingState::GoOn(StateID FromId) {
  if (FromId == StateID_Move) return m_obj.MoveToPos(m_obj.aimPoint.x, m_obj.aimPoint.y, eCM_auto);
  if (FromId != StateID_Dodge) {
    m_aimStateID = StateID_Auto;
    return;
  }
  m_obj.findStyle = eFR_Straight;
  m_obj.controlMode = eCM_keyboardCtrl;
  m_obj.PushCommand(StateID_Dodge);
}

// --- The weapon ---

void WeaponState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  m_aimStateID = m_obj.m_bHoldWeapon ? StateID_Stand : StateID_BattleIng;
}

// A walker draws it on the way.
void WeaponState::TerminalCommand(StateID FromId) {
  if (FromId != StateID_Move) return;
  const bool held = m_obj.m_bHoldWeapon;
  m_obj.SyncAction(MakeAction({.type = EAT_upper,
                               .full = held ? GlobleConfig::s_strRun : GlobleConfig::s_strHoldRun,
                               .upper = GlobleConfig::s_strWeaponSwarn,
                               .callback = &CBiology::SwarnCallback,
                               .callbackTime = 0.2f}));
  m_obj.SyncHoldFlag(!held);
}

// --- A failure ---

void ShakeState::StartCommand(float /*fTime*/, StateID /*FromId*/) {
  static constexpr std::string_view kClip = "anim_PickFailed";
  const CVisibleBiology* figure = m_obj.Figure();
  if (!figure || !figure->HasAnimation(kClip)) return;
  m_obj.SyncAction(
      MakeAction({.full = kClip, .callbackTime = m_obj.GetAnimationClipLength(kClip), .wrap = WrapMode::Once}));
}

// --- Appearing ---

void BornState::StartCommand(float fTime, StateID /*FromId*/) {
  if (!m_obj.IsMonster() && !m_obj.IsBoss()) return; // others stay until somebody sends them on
  AddTimeEvent(fTime, &BornState::_TimeEvent_PlayAction);
  AddTimeEvent(fTime + m_obj.GetAnimationClipLength(GlobleConfig::s_strBorn), &BornState::_TimeEvent_ExitState);
}

void BornState::_TimeEvent_PlayAction(float /*fTime*/, float /*fDelayTime*/) {
  SetAnimOnceTrigger(m_obj);
  m_obj.SyncAction(MakeAction({.full = GlobleConfig::s_strBorn, .wrap = WrapMode::Once}));
}

void BornState::_TimeEvent_ExitState(float /*fTime*/, float /*fDelayTime*/) {
  m_bExited = true;
  m_obj.PushCommand(StateID_Stand);
}

bool BornState::PermitCommand(float /*fTime*/, StateID /*ToId*/) {
  if (m_bExited) m_obj.PushCommand(StateID_Auto); // in place of the one that waits
  return true;
}

EnterSceneState::EnterSceneState(CBiology& obj)
    : ObjectState(obj, StateID_EnterSceneJoy),
      toEnterSceneJoy(MakeAction({.full = GlobleConfig::s_strEnterSceneJoy, .wrap = WrapMode::Once})) {}

void EnterSceneState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (!bSync)
    bSync = m_obj.SyncAction(toEnterSceneJoy);
  else if (!m_obj.IsPlaying(GlobleConfig::s_strEnterSceneJoy))
    m_aimStateID = StateID_Auto;
}

} // namespace orvane
