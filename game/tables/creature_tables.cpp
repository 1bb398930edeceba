// Reading monsters and the bodies of players.
#include "game/tables/creature_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"
#include "platform/random.h"

namespace orvane {

// Works out the packed cells of monsters and player bodies as their rows load, and picks monsters
// at random. Skills go into three arrays that share one index, so that a skill keeps its own level
// and rate. Words for the monster's kind are registered before the first row is read.
void CMonsterPair::Init() {
  CellReader skills(m_strSkillID, WrongCount::Skip, std::size(iSkillID)); // "skill*level*rate|…"
  int32_t skill;
  for (int16_t level, rate; skills.Next(skill, level, rate);) {
    iSkillID[skills.Index()] = skill;
    stSkillLevel[skills.Index()] = level;
    stSkillRate[skills.Index()] = rate;
  }
}

void CMonsterTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {{"Normal", 1}, {"Boss", 2}};
  m_dicMonsterType.Load(types);
}

const CMonsterPair* CMonsterTable::RandomGetMonsterPair() {
  // At checks the index, so an empty table gives null.
  return GetMonster(Random::Range(0, static_cast<int32_t>(Rows().size())));
}

static void ReadElement(const std::string& cell, CCreateRole_Element& element, const char* problem) {
  // An empty cell is no error and leaves the element with no action and zero times; only a cell
  // that has text and cannot be read is logged.
  if (!cell.empty() && !ReadValues(cell, '|', element.strActionName, element.fBeginTime, element.fHoldTime,
                                   element.nEffectResID, element.fBeginTime2, element.fHoldTime2))
    DebugCustom::LogError(problem);
}

void CPlayerConfigPair::Init() {
  lstNormalAttackSkills = ReadNumbers<uint32_t>(m_strNormalAttackSkill);
  lstDefaultSkills = ReadNumbers<uint32_t>(m_strDefaultSkill);
  lstProfessionSkills = ReadNumbers<uint32_t>(m_strProfessionSkill);
  ReadVector(m_strGodPos, 'x', vGodPos);
  ReadElement(m_strCreateRole_Born, bornElement, "PlayerConfig.csv 字段 创建角色Step1-出生 出错！");
  ReadElement(m_strCreateRole_Attack, attackElement, "PlayerConfig.csv 字段 创建角色Step2-攻击 出错！");
}

} // namespace orvane
