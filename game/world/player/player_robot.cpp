/*
 * Lets a player fight without orders. AutoExecuteAI brings him to a stand if need be and hands
 * over to Thinking, which takes the hero as target if there is none and draws a skill. Depending
 * on the distance it then ends in Approach, which walks, or in Cast, which strikes. Nothing of the
 * plan is kept but the target, so each round of thinking draws a new skill.
 */
#include "game/world/player/player_robot.h"

#include "engine/core/math_ex.h"
#include "game/world/hero/hero_body.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

CPlayerRobotMonster::CPlayerRobotMonster(uint64_t id) : CPlayer(tEntity_Class_Player, id) {
  // The base class is told that this is an ordinary player; m_childId alone marks the robot here.
  m_childId = tEntity_Class_PlayerRobot;
}

void CPlayerRobotMonster::SetHp(int64_t hp) {
  // With a maximum of 100, a value of 250 stays 250, where CPlayer would cut it to 100.
  m_PropertyPublic.nHPCur = static_cast<int32_t>(hp);
  UpdateHp();
}

bool CPlayerRobotMonster::IsValidAttack(const CBiology* target) const {
  // The hero is accepted before the rules for players are asked, so they cannot rule him out.
  return target && (target->IsMainRole() || CPlayer::IsValidAttack(target));
}

bool CPlayerRobotMonster::AddDamageResult(const SAttTargetDamResult& result) {
  const bool known = std::ranges::any_of(LstSeeDam, [&](const SAttTargetDamResult& other) {
    // Two results are the same blow when both time and attacker agree exactly. The second is
    // refused with false and does not reach the base class.
    return other.fTime == result.fTime && other.result.stAttackerWho == result.result.stAttackerWho;
  });
  return !known && CPlayer::AddDamageResult(result);
}

// --- What he does ---

void CPlayerRobotMonster::AutoExecuteAI(StateID fromId, float fTime, float /*fDTime*/) {
  if (Arn_NowInMap() && !Arn_NowTheBattle()) return;
  if (!IsInState(StateID_Auto) && !IsInState(StateID_Stand)) PushCommand(StateID_Stand);
  if (IsInited() && !IsInState(StateID_Born)) Thinking(fromId, fTime);
}

// Professions 1 to 3 pick rows 0 to 2, so profession 2 draws from 1100 to 1136. A row has the
// indexes 0 to 3, and Range must leave out its upper end.
uint32_t CPlayerRobotMonster::UseSkill() const {
  static constexpr uint32_t kSkills[3][4] = {
      {1000, 1024, 1012, 1036}, {1100, 1112, 1124, 1136}, {1200, 1212, 1236, 1224}};
  const int32_t sect = GetProfession() - 1;
  return sect >= 0 && sect < 3 ? kSkills[sect][Random::Range(0, 4)] : 0;
}

void CPlayerRobotMonster::Thinking(StateID fromId, float fTime) {
  constexpr uint32_t kWaits = 1800; // the blow of one who is still making up his mind
  HeroBody* hero = HeroBody::Get();
  if (!GetActive() || IsDied() || Killed() || Die || !hero) return;
  if (!Target()) SetTarget(hero);
  // While he is frozen or out of control no command is pushed at all, not even to stand.
  if (m_StatusContorl.IsLoseControl() || m_FreezeTimeRecord.IsInFreezeTime(fTime)) return;
  const CBiology* target = Target();
  const uint32_t skill = UseSkill();
  if (!target || !skill) return PushCommand(StateID_Stand);

  // Both radii together are the reach, and squares are compared to save the root: with 1.5 and 0.5
  // the reach is 2, and a distance of 3 gives 9 against 4, so he comes closer.
  const float range = fInteractiveRadius + target->fInteractiveRadius;
  if (MathEx::SqrMagnitudeXZ(hero->GetPos(), GetPos()) > range * range) return Approach(*target, range);
  if (skill != kWaits) return Cast(skill, *target);
  if (fromId != StateID_Auto && !IsInState(StateID_Stand)) PushCommand(StateID_Stand);
}

void CPlayerRobotMonster::Cast(uint32_t skill, const CBiology& target) {
  // The cast must be described before BeginCast. The target is named by its uid and not by a
  // pointer; the place and the rotation are his own.
  m_SkillCastInfo = std::make_shared<SkillCastInfo>(SkillCastInfo{.uSkillID = skill,
                                                                  .uSkillLevel = 1,
                                                                  .uTargetID = target.GetUid(),
                                                                  .vCastPos = GetPos(),
                                                                  .qvCastQuater = GetRotate()});
  BeginCast();
}

void CPlayerRobotMonster::Approach(const CBiology& target, float range) {
  // A speed of 0 would leave him walking on the spot.
  if (m_PropertyPublic.nMoveSpeedLevel == 0) return PushCommand(StateID_Stand);
  Vector2 goal{target.GetPos().x, target.GetPos().z};
  // Half a unit less than the reach, so that he ends up inside it and strikes at the next thought
  // instead of stopping on its edge. The goal starts as the place of the target.
  TryBattle(target, range - 0.5f, goal);
  MoveToPos(goal.x, goal.y, eCM_auto);
}

} // namespace orvane
