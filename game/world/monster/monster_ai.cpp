#include "game/world/monster/monster_ai.h"

#include "engine/core/math_ex.h"
#include "game/tables/creature_tables.h"
#include "game/tables/skill_tables.h"
#include "game/world/hero/hero_body.h"
#include "game/world/monster/monster.h"
#include "game/world/registry/area.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "platform/random.h"

#include <algorithm>
#include <iterator>

namespace orvane {

static float Squared(float value) { return value * value; }

void MonsterAI::Update(float fElsp) {
  if (m_self.m_Enmity.UpdateEnmity(fElsp)) m_nMaxEnmity = m_self.m_Enmity.GetMaxEnmityChar();
}

void MonsterAI::Thinking(float fTime) {
  const bool isAble = m_self.GetActive() && !m_self.IsDied() && !m_self.Killed();
  if (m_bStopThinking || !isAble || !HeroBody::Get()) return;
  if (m_self.m_StatusContorl.IsLoseControl() || m_self.m_FreezeTimeRecord.IsInFreezeTime(fTime)) return;
  ChooseTarget();
  CBiology* target = m_self.Target();
  if (!target) return;
  if (!target->CanBalance()) return GiveUp(*target);
  if ((m_makesRoom = MakeRoom(*target))) return;
  if (MathEx::SqrMagnitudeXZ(m_self.GetPos(), target->GetPos()) > Squared(Reach()))
    Approach(*target);
  else
    UseSkill(*target);
}

float MonsterAI::Reach() const { return std::max(m_self.GetCasterRange(), kBlade); }

void MonsterAI::ChooseTarget() {
  if (m_nMaxEnmity && (m_nMaxEnmity != m_nLastMaxEnmity || !m_self.Target())) {
    m_nLastMaxEnmity = m_nMaxEnmity;
    m_self.SetTarget(FindBiology(m_nMaxEnmity));
  }
  Ref<CMonster>& camp = GameMonsterMgr::GetInstance().m_FBcbiology;
  if (m_self.Target() || !camp || camp == &m_self) return;
  if (!camp->IsDied()) return m_self.SetTarget(camp.Get());
  m_self.SetTarget(HeroBody::Get());
  camp = nullptr;
}

void MonsterAI::GiveUp(CBiology& target) {
  m_self.m_Enmity.RemoveEnmity(target.GetUid());
  m_self.ResetTarget();
  if (DistanceHome() < 2) StandAtHome();
}

void MonsterAI::Approach(CBiology& target) {
  Vector2 point;
  if (!m_self.m_PropertyPublic.nMoveSpeedLevel) {
    if (!m_self.IsInState(StateID_Stand)) m_self.PushCommand(StateID_Stand);
  } else if (m_self.TryBattle(target, Reach() - 1, point)) {
    m_self.MoveToPos(point.x, point.y, eCM_auto);
  }
}

bool MonsterAI::MakeRoom(const CBiology& target) {
  const Vector3 here = m_self.GetPos();
  if (!m_self.m_PropertyPublic.nMoveSpeedLevel || MathEx::MagnitudeXZ(here, target.GetPos()) > kBlade / 2) return false;
  const Vector2 aside = RoomBeside(m_self, {here.x, here.z}, kBlade);
  if (aside == Vector2{here.x, here.z}) return false;
  m_self.MoveToPos(aside.x, aside.y, eCM_auto);
  return true;
}

void MonsterAI::UseSkill(CBiology& target) {
  const CMonsterPair& row = *m_self.MonsterInfo();
  int32_t draw = Random::Range(0, 100);
  size_t chosen = 0;
  while (chosen < std::size(row.iSkillID) && (draw -= row.stSkillRate[chosen]) >= 0) chosen++;
  if (chosen == std::size(row.iSkillID) || !row.stSkillLevel[chosen]) return;

  auto cast = std::make_shared<SkillCastInfo>();
  cast->uSkillID = static_cast<uint32_t>(row.iSkillID[chosen]);
  cast->uSkillLevel = static_cast<uint32_t>(row.stSkillLevel[chosen]);
  cast->uTargetID = target.GetUid();
  cast->vCastPos = m_self.GetPos();
  cast->qvCastQuater = m_self.GetRotate();
  m_self.m_SkillCastInfo = cast;
  m_self.FaceTo(target.GetPos());
  m_self.PlayCreatureSound(CreatureSound_Attack);
  if (const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(cast->uSkillID))
    m_self.PushCommand(skill->m_uguideTime ? StateID_Guide : StateID_Attack);
}

bool MonsterAI::HasArrived() const {
  const CBiology* target = m_self.Target();
  if (!target || m_makesRoom) return false;
  if (m_nMaxEnmity && target->GetUid() != m_nMaxEnmity) return true; // it minds another one more by now
  return MathEx::SqrMagnitudeXZ(m_self.GetPos(), target->GetPos()) <= Squared(Reach());
}

// --- Home ---

float MonsterAI::DistanceHome() const {
  const Vector3 place = m_self.GetPos();
  return MathEx::FastDistance(place.x, place.z, m_VecBornPos.x, m_VecBornPos.y);
}

void MonsterAI::StandAtHome() {
  if (DistanceHome() > 0) m_self.SetPosWithFloorHeight(m_VecBornPos.x, m_VecBornPos.y);
  if (!m_self.IsInState(StateID_Stand)) m_self.PushCommand(StateID_Stand);
}

bool MonsterAI::GoHome() {
  if (!m_self.Target() || !m_self.Target()->IsDied()) return false;
  if (DistanceHome() < 1)
    StandAtHome();
  else
    m_self.MoveToPos(m_VecBornPos.x, m_VecBornPos.y, eCM_auto);
  return true;
}

} // namespace orvane
