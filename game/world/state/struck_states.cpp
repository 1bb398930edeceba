// What a fight does to a creature: hits, falls, flights, death, and the dodge that spares it all that.
#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/biology.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/hero/game_skill_mgr.h"
#include "game/world/monster/monster_ai.h"
#include "game/world/registry/area.h"
#include "game/world/state/all_states.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"

#include <algorithm>

namespace orvane {

static const int32_t kDeadLayer = 15;
static const float kHitToDeath = 0.2f; // seconds between the last hit and death that look like one

// --- A hit ---

void StrikeState::StartCommand(float fTime, StateID FromId) {
  m_bStartCheckInterrupt = true;
  SetAnimOnceTrigger(m_obj);
  fromCommandId = FromId;
  if (FromId == StateID_Die) {
    m_aimStateID = StateID_Die;
    return;
  }
  if (m_obj.IsBaseMonster() && m_obj.m_FreezeTimeRecord.StartFreezeTime(fTime))
    m_obj.SendPosToServer(m_obj.m_FreezeTimeRecord.GetFreezeTime());

  std::string clip =
      m_obj.m_strBeAttackedAction.empty() ? std::string(GlobleConfig::s_strStrike) : m_obj.m_strBeAttackedAction;
  if (m_obj.IsPlayer()) clip = GlobleConfig::s_strStrike;
  m_obj.SyncAction(
      MakeAction({.full = clip, .callback = &CBiology::Strike, .callbackTime = 0.2f, .wrap = WrapMode::Once}));
  m_obj.SyncHoldFlag(true);
}

void StrikeState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (m_obj.m_FreezeTimeRecord.IsInFreezeTime(fTime)) return;
  if (fromCommandId == StateID_Move && m_obj.StrikesBackOnWay()) return;
  if (fromCommandId == StateID_Move)
    m_obj.MoveToPos(m_obj.aimPoint.x, m_obj.aimPoint.y, eCM_auto);
  else if (fromCommandId == StateID_Dialog || fromCommandId == StateID_Attack || fromCommandId == StateID_Pick)
    m_aimStateID = fromCommandId;
}

bool StrikeState::CheckInterrupt(float fTime, float fDTime) {
  const Animator* animator = m_bStartCheckInterrupt ? m_obj.GetAnimator() : nullptr;
  const int32_t next = animator ? animator->NextState().path : 0;
  if (next != AnimatorHasID::g_iAttackByHashID && next != AnimatorHasID::g_iStandHashID) return false;
  InterruptState(fTime, fDTime);
  return true;
}

void StrikeState::InterruptState(float /*fTime*/, float /*fDTime*/) {
  m_aimStateID = StateID_Auto;
  m_bStartCheckInterrupt = false;
}

bool StrikeState::Release(bool locked) {
  if (!locked) return true;
  const std::string_view clip = m_obj.m_bHoldWeapon ? GlobleConfig::s_strHoldStand : GlobleConfig::s_strStand;
  if (!m_obj.IsPlaying(clip))
    m_obj.SyncAction(
        MakeAction({.full = clip, .callback = &CBiology::Strike, .callbackTime = 0.2f, .wrap = WrapMode::Loop}));
  return false;
}

bool StrikeState::PermitState(float /*fTime*/, StateID ToId) {
  return ToId == StateID_Die || Release(m_obj.bHasLockBuffTime > 0);
}

bool StrikeState::PermitCommand(float /*fTime*/, StateID ToId) {
  return ToId == StateID_Die || Release(m_obj.bHasLockBuffTime > 0);
}

// --- On the ground ---

void LyingState::Prepare(float fTime, std::string_view clip) {
  SetAnimOnceTrigger(m_obj);
  fDieTime = fTime + m_obj.GetAnimationClipLength(clip);
}

// The body stays until its fall is over; then a monster goes.
void LyingState::LieDead(float fTime) {
  if (fTime < fDieTime) return;
  m_obj.ShowFootShadow(false);
  if (m_obj.IsBaseMonster()) m_obj.LeaveScene();
}

bool LyingState::PermitState(float /*fTime*/, StateID /*ToId*/) {
  if (!m_Restore) return false;
  m_obj.ShowFootShadow(true);
  OnRisen();
  Destroy();
  return true;
}

bool LyingState::PermitCommand(float fTime, StateID ToId) {
  if (m_Restore) return PermitState(fTime, ToId);
  if (!m_obj.IsNative() || ToId != StateID_Die) return false;
  Destroy();
  return true;
}

void LyingState::Destroy() {
  if (CVisibleBiology* figure = m_obj.Figure()) figure->RestoreMaterial();
}

// --- Death ---

void DieState::OnRisen() { m_obj.OnLive(); }

void DieState::StartState(float fTime, StateID /*FromId*/) {
  Prepare(fTime, GlobleConfig::s_strDie);
  if (m_obj.IsDied()) {
    m_obj.SyncAction(MakeAction(
        {.full = GlobleConfig::s_strDie, .callback = &CBiology::BattleSync, .wrap = WrapMode::ClampForever}));
    m_obj.OnDead();
  }
  m_obj.SyncHoldFlag(true);
  m_obj.ResetTarget();
}

void DieState::StartCommand(float fTime, StateID FromId) {
  Prepare(fTime, GlobleConfig::s_strDie);
  if (m_obj.IsSetHitToDie() && Clock::GetInstance().RealTime() - m_obj.GetSetHitToDieTime() > kHitToDeath)
    DebugCustom::LogError("最后一击到死亡间隔过长");
  else if (!m_obj.IsSetHitToDie() && (m_obj.IsMonster() || m_obj.IsBoss()))
    DebugCustom::LogError("没有最后一击而进入死亡状态" + std::to_string(m_obj.GetUid()));
  if (FromId == StateID_Die || !m_obj.IsDied()) return;
  if (GlobleConfig::m_bLogKeyAction)
    DebugCustom::LogWarning(
        (m_obj.IsSetHitToDie() ? "Has setHitToDie and PlayDieAction ID " : "Hasn't setHitToDie PlayDieAction ID ") +
        std::to_string(m_obj.GetUid()));
  m_obj.SyncDieAction(
      MakeAction({.full = GlobleConfig::s_strDie, .callback = &CBiology::BattleSync, .wrap = WrapMode::ClampForever}),
      false);
  m_obj.OnDead();
  const bool sinks = (m_obj.IsMonster() && !m_obj.IsHeroPhoto()) || m_obj.IsPet();
  if (CVisibleBiology* figure = sinks ? m_obj.Figure() : nullptr) figure->SetBodyLayer(kDeadLayer);
}

void DieState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (m_obj.IsDied()) return LieDead(fTime);
  if (std::exchange(m_Restore, true)) return;
  m_aimStateID = StateID_Stand;
  m_obj.SyncDieAction(
      MakeAction({.full = GlobleConfig::s_strRelive, .callback = &CBiology::BattleSync, .wrap = WrapMode::Once}), true);
}

// --- Knocked down ---

void DownState::Fall(float fTime) {
  Prepare(fTime, GlobleConfig::s_strDown);
  AddTimeEvent(fDieTime, &DownState::TimeEvent_ExitState);
  m_obj.SyncAction(
      MakeAction({.full = GlobleConfig::s_strDown, .callback = &CBiology::BattleSync, .wrap = WrapMode::ClampForever}));
}

void DownState::StartState(float fTime, StateID /*FromId*/) {
  Fall(fTime);
  m_obj.SyncHoldFlag(true);
  m_obj.ResetTarget();
}

void DownState::StartCommand(float fTime, StateID /*FromId*/) { Fall(fTime); }

void DownState::TimeEvent_ExitState(float /*fTime*/, float /*fDelayTime*/) {
  m_Restore = true;
  m_obj.PushCommand(StateID_BattleIng);
}

void DownState::CheckState(float fTime, float fDTime) {
  ObjectState::CheckState(fTime, fDTime);
  if (m_obj.IsDied()) LieDead(fTime);
}

// --- Blown away ---

bool BlowState::PermitState(float fTime, StateID /*ToId*/) { return fTime > StartTime; }

// --- Dodging ---

static float TileTime(const GridPath& from, float straight) {
  const GridPath to = from.Next();
  return from->x != to->x && from->y != to->y ? straight * 1.414f : straight;
}

void DodgeState::StartCommand(float fTime, StateID /*FromId*/) {
  const SkillCastInfo* cast = m_obj.m_SkillCastInfo.get();
  if (!cast || cast->uSkillID == GlobleConfig::s_nInvalidSkillID) return;
  m_newskillinfo = CClientSkillTable::GetSkillInfo(cast->uSkillID);
  if (!m_newskillinfo) return DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(cast->uSkillID));
  bHideMode = !m_newskillinfo->lstHitTime.empty();
  for (float hit : m_newskillinfo->lstHitTime) {
    if (hit == 0) {
      bHideMode = false;
      break;
    }
    AddTimeEvent(fTime + m_newskillinfo->m_fcastActionBeginTime + hit, &DodgeState::_TimeEvent_HitTarget);
  }
  fTimePerTile = m_obj.CalcTimePerTile();
  fTimeTotal = m_obj.SyncTotalTime(fTimePerTile, endGrid);
  PlayMotion();
  if (m_obj.movePaths.Next() && fTimePerTile > 0 && fTimeTotal > 0) StartDash();
}

void DodgeState::PlayMotion() {
  const int32_t base = m_obj.GetBaseSpeed();
  const Action dash = m_obj.m_bHoldWeapon ? MakeAction({.full = GlobleConfig::s_strDodge, .wrap = WrapMode::Loop})
                                          : MakeAction({.type = EAT_upperlower,
                                                        .full = GlobleConfig::s_strHoldStand,
                                                        .upper = GlobleConfig::s_strWeaponSwarn,
                                                        .lower = GlobleConfig::s_strDodge,
                                                        .callback = &CBiology::Dodge,
                                                        .callbackTime = 0.2f,
                                                        .wrap = WrapMode::Loop});
  if (base && fTimePerTile > 0) dash->playSpeed = static_cast<float>(60000 / base) / 1000 / fTimePerTile;
  m_obj.SyncAction(dash);
  m_obj.SyncHoldFlag(true);
}

void DodgeState::StartDash() {
  curTiletimer = TileTime(m_obj.movePaths, fTimePerTile);
  speed = 0.5f / fTimePerTile;
  const Vector2 way = m_obj.aimPoint - Ground(m_obj);
  fTimeTotal = way.Length() / speed;
  vDir = way.Length() > 1e-5f ? way * (1 / way.Length()) : Vector2();
  m_obj.FaceTo({m_obj.aimPoint.x, 0, m_obj.aimPoint.y});
}

void DodgeState::CheckState(float fTime, float fDTime) {
  const float step = std::min(fDTime, kLongestStep);
  _CheckEvent(fTime, step);
  totaltimer += step;
  perTiletimer += step;
  if (!m_obj.movePaths) return StopImp(); // else one who has vanished would stay away
  if (totaltimer > fTimeTotal) {
    if (bHideMode) PlaceAtEnd();
    return StopImp();
  }
  if (!bHideMode) {
    const Vector2 there = Ground(m_obj) + vDir * (speed * step);
    if (m_obj.IsNative() &&
        AStar::IsBlock(Saturate<int32_t>(std::nearbyint(2 * there.x)), Saturate<int32_t>(std::nearbyint(2 * there.y))))
      return StopImp();
    m_obj.SetPos(there.x, there.y, 0);
  }
  if (curTiletimer > 0 && perTiletimer > curTiletimer) PassTiles();
}

void DodgeState::PassTiles() {
  for (int32_t passed = Saturate<int32_t>(perTiletimer / curTiletimer); passed > 0 && m_obj.movePaths.Next(); passed--)
    m_obj.movePaths = m_obj.movePaths.Next();
  perTiletimer = 0;
  if (m_obj.movePaths.Next())
    curTiletimer = TileTime(m_obj.movePaths, fTimePerTile);
  else if (bHideMode)
    PlaceAtEnd();
}

void DodgeState::PlaceAtEnd() {
  if (!endGrid) return;
  Vector2 place{0.5f * static_cast<float>(endGrid->x) + 0.25f, 0.5f * static_cast<float>(endGrid->y) + 0.25f};
  if (m_obj.IsNative()) place = RoomBeside(m_obj, place, MonsterAI::kBlade); // he comes out beside them
  m_obj.SetPos(place.x, place.y, 0);
}

void DodgeState::_TimeEvent_HitTarget(float /*fTime*/, float /*fDelayTime*/) {
  m_obj.SetActive(false);
  if (!std::exchange(bFired, true) && m_obj.IsMainRole())
    GameSkillMgr::GetInstance().SkillBeginCoolDown(m_newskillinfo->m_uid, 1);
}

void DodgeState::StopImp() {
  if (m_obj.IsNative()) m_obj.movePaths = {};
  m_aimStateID = StateID_BattleIng;
  totaltimer = 0;
}

void DodgeState::ClearState() {
  m_obj.RestoreBattling(0, 0);
  m_obj.SetActive(true);
  ClearTimeEvent();
  if (AStar::IsBlock(Ground(m_obj))) {
    PlaceAtEnd();
    m_aimStateID = StateID_BattleIng;
  }
  if (m_obj.IsNative()) m_obj.movePaths = {};
  if (!std::exchange(bFired, true) && m_obj.IsNative() && m_newskillinfo)
    GameSkillMgr::GetInstance().SkillBeginCoolDown(m_newskillinfo->m_uid, 1);
}

bool DodgeState::PermitState(float /*fTime*/, StateID /*ToId*/) {
  ClearState();
  return true;
}

bool DodgeState::PermitCommand(float /*fTime*/, StateID ToId) {
  const bool other = m_obj.IsPlayer() && !m_obj.IsMainRole();
  if (ToId != StateID_Die && !(other && (ToId == StateID_Reving || ToId == StateID_Riding))) return false;
  ClearState();
  return true;
}

void DodgeState::Destroy() {
  StopImp();
  ClearState();
}

} // namespace orvane
