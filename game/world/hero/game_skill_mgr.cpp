#include "game/world/hero/game_skill_mgr.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "game/tables/item_detail.h"
#include "game/world/hero/hero_body.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

GameSkillMgr& GameSkillMgr::GetInstance() { return SingleInstance<GameSkillMgr>(); }

void GameSkillMgr::CleanUp() {
  m_mapSkill.clear();
  m_mapPetSkill.clear();
  m_fPublicCD = 0;
  m_nPhaseSkillID = kNoPhaseSkill;
}

static void CountDown(float& left, float fDTime) { left = std::max(left - fDTime, 0.f); }

void GameSkillMgr::SingletonAfterUpdate(const FrameTime& time) {
  const HeroBody* hero = HeroBody::Get();
  if (!hero) return;
  CountDown(m_fPublicCD, time.fDTime);
  const bool isAble = m_fPublicCD <= 0 && hero->m_skills.UpdateSkillAvailable();
  for (auto& [id, skill] : m_mapSkill) {
    CountDown(skill.fCDLeftTime, time.fDTime);
    if (hero->m_skills.IsActive(id)) skill.bAvailable = isAble && skill.fCDLeftTime <= 0;
    if (hero->m_skills.IsNormalAttack(id)) skill.bAvailable = isAble;
  }
  for (auto& [pet, skills] : m_mapPetSkill)
    for (auto& [id, skill] : skills) CountDown(skill.fCDLeftTime, time.fDTime);
}

// --- What the hero knows ---

void GameSkillMgr::UpdateSkills(std::span<const SkillElement> skills) {
  for (const SkillElement& skill : skills) m_mapSkill[skill.ustSkillID] = skill;
}

bool GameSkillMgr::AddSkill(const SkillElement& skill) { return m_mapSkill.Add(skill.ustSkillID, skill); }

int32_t GameSkillMgr::GetSkillLevel(uint32_t id) const {
  const SkillElement* skill = GetSkill(id);
  return skill ? skill->stSkillLevel : 1;
}

void GameSkillMgr::SetSkill(uint32_t id, int16_t level) {
  if (SkillElement* skill = m_mapSkill.Find(id)) skill->stSkillLevel = level;
}

void GameSkillMgr::LockSkill(uint32_t id, bool lock) {
  if (SkillElement* skill = m_mapSkill.Find(id)) skill->bLocked = lock;
}

static const CItemSkill* RowOfSkill(uint32_t id) {
  return CItemDetail::GetTheItemDetail().GetSkillByID(static_cast<int32_t>(id));
}

// A stage that is complete stays the present one until the next is learned.
uint16_t GameSkillMgr::GetCurPhaseState() {
  constexpr uint16_t kFirst = 2348, kLast = 2359;
  for (uint16_t id = kFirst; id <= kLast; id++) {
    const SkillElement* skill = GetSkill(id);
    const CItemSkill* row = skill ? RowOfSkill(id) : nullptr;
    if (!row) continue;
    const bool isComplete = skill->stSkillLevel == row->ustSkillMaxLvl;
    if (skill->stSkillLevel < row->ustSkillMaxLvl || (isComplete && !(id < kLast && GetSkill(id + 1u))))
      return m_nPhaseSkillID = id;
  }
  return m_nPhaseSkillID = kNoPhaseSkill;
}

// --- Pets ---

bool GameSkillMgr::AddSkillByPet(uint64_t pet, const SkillElement& skill) {
  return pet && m_mapPetSkill[pet].Add(skill.ustSkillID, skill);
}

// Null, and a line in the log, for an unknown one.
const SkillElement* GameSkillMgr::FindOfPet(uint64_t pet, uint32_t id) const {
  const Skills* skills = m_mapPetSkill.Find(pet);
  const SkillElement* skill = skills ? skills->Find(id) : nullptr;
  if (!skills)
    DebugCustom::LogError("当前英雄不存在!ID: " + std::to_string(pet));
  else if (!skill)
    DebugCustom::LogError("英雄技能信息不存在!ID: " + std::to_string(id));
  return skill;
}

// --- Cool-downs ---

void GameSkillMgr::ClearCD() {
  m_fPublicCD = 0;
  for (auto& [id, skill] : m_mapSkill) skill.fCDLeftTime = 0;
}

float GameSkillMgr::GetSkillLeftCDTime(uint32_t id) const {
  const SkillElement* skill = GetSkill(id);
  if (!skill) DebugCustom::LogError("技能信息不存在!ID: " + std::to_string(id));
  return skill ? skill->fCDLeftTime : 0;
}

float GameSkillMgr::GetSkillLeftCDTimeByPet(uint64_t pet, uint32_t id) const {
  const SkillElement* skill = pet ? FindOfPet(pet, id) : nullptr;
  return skill ? skill->fCDLeftTime : 0;
}

static bool CheckRow(uint32_t id, uint32_t level, const std::string& missing) {
  if (RowOfSkill(id)) return true;
  DebugCustom::LogError(missing + "|ID=" + std::to_string(id) + "Level=SkillLevel=" + std::to_string(level) + "|");
  return false;
}

void GameSkillMgr::SkillBeginCoolDown(uint32_t id, uint32_t level) {
  if (GlobleConfig::LocalVersion || !CheckRow(id, level, "当前技能不存在！")) return;
  if (SkillElement* skill = m_mapSkill.Find(id))
    skill->fCDTotalTime = skill->fCDLeftTime = 0;
  else
    DebugCustom::LogError("玩家技能信息不存在!ID: " + std::to_string(id));
}

void GameSkillMgr::SkillBeginCoolDownByPet(uint64_t pet, uint32_t id, uint32_t level) {
  if (GlobleConfig::LocalVersion || !CheckRow(id, level, "当前英雄技能不存在！") || !FindOfPet(pet, id)) return;
  SkillElement& skill = m_mapPetSkill[pet][id];
  skill.fCDTotalTime = skill.fCDLeftTime = 0;
}

// --- Casting ---

bool GameSkillMgr::CastSkill(uint32_t id, HeroBody& caster) {
  const Vector3 here = caster.GetPos();
  SkillCastInfo cast{.uSkillID = id, .vCastPos = here, .qvCastQuater = caster.GetRotate()};
  if (const CBiology* target = caster.Target()) {
    cast.uTargetID = target->GetUid();
    cast.vCastPos = target->GetPos();
    cast.qvCastQuater = MathEx::CalDirection(cast.vCastPos.x, cast.vCastPos.z, here.x, here.z);
  }
  return caster.m_skills.SkillCanCast(cast, m_mapSkill);
}

bool GameSkillMgr::CastSkill(const SkillCastInfo& cast, HeroBody& caster) {
  return !GlobleConfig::LocalVersion && caster.m_skills.SkillCanCast(cast, m_mapSkill);
}

} // namespace orvane
