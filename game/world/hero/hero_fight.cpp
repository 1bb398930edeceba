// The local hero: how his attacks go on, and how he takes a blow.
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/skill_cast.h"
#include "game/world/hero/hero_body.h"
#include "game/world/map_net.h"

namespace orvane {

bool HeroBody::IsNormalAttack() const { return m_SkillCastInfo && m_skills.IsNormalAttack(m_SkillCastInfo->uSkillID); }

bool HeroBody::IsValidAttack(const CBiology* target) const {
  if (!target || !m_autoBattle.CanStrike(*target)) return false;
  if (!m_SkillCastInfo) return true;
  const uint32_t skill = m_SkillCastInfo->uSkillID, level = m_SkillCastInfo->uSkillLevel;
  if (skill == GlobleConfig::s_nInvalidSkillID) return false;
  if (!CClientSkillTable::GetSkillInfo(skill)) {
    DebugCustom::LogWarning("Can`t find skill info.ID:" + std::to_string(skill));
    return false;
  }
  if (!SkillExists(skill, level)) {
    DebugCustom::LogWarning("Can`t find skill info! ID:" + std::to_string(skill) +
                            "SkillLevel:" + std::to_string(level));
    return false;
  }
  return GameSkillMgr::GetInstance().GetSkillLeftCDTime(skill) <= 0;
}

void HeroBody::DoBattle(CBiology& /*striker*/) { m_skills.DoBattle(); }

void HeroBody::DoStrike(CBiology& /*striker*/) {
  const StateID next = m_curState && m_curState->m_command ? m_curState->m_command->m_StateID() : StateID_Null;
  const bool attacks =
      m_SkillCastInfo || IsInState(StateID_Attack) || next == StateID_Attack || next == StateID_BattleIng;
  if (IsRiding())
    DownRide();
  else if (!attacks)
    PushCommand(StateID_Strike);
  SyncHoldFlag(true);
}

// The skill that dodges takes him a little ahead.
bool HeroBody::RestoreAttack(uint32_t uSkillID, uint32_t uSkillLevel) {
  if (uSkillID != GetDodgeSkillId()) return CPlayer::RestoreAttack(uSkillID, uSkillLevel);
  const Vector3 ahead = GetForward(), way = Vector3{ahead.x, 0, ahead.z}.Normalized() * (GetDodgeAlong() / 2);
  MoveToPos(GetPos().x + way.x, GetPos().z + way.z, eCM_keyboardCtrl);
  return findStyle != eFR_Block;
}

void HeroBody::RestoreBattling(float /*fTime*/, float /*fDelayTime*/) { m_skills.RestoreBattling(); }

void HeroBody::RestoreComboeBattle(float fTime, float /*fDelayTime*/, int32_t nComboeIndex) {
  if (!m_SkillCastInfo || nComboeIndex < 1 || nComboeIndex > 2) return;
  m_skills.GoOn(fTime);
  MapNet::GetInstance().SendReqMovePosEx(false);
}

void HeroBody::OnDead() {
  CPlayer::OnDead();
  m_skills.ClearMasterCastSkill(false);
}

void HeroBody::OnLive() {
  m_skills.ClearMasterCastSkill(false);
  CPlayer::OnLive();
}

} // namespace orvane
