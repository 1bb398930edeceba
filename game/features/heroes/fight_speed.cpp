// Monthly cards and manuals make battles faster.
#include "game/features/heroes/fight_speed.h"

#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/manual_table.h"
#include "game/world/main_role_player.h"

namespace orvane {

int32_t CalcFightSpeedUpScore() { return CalcFightSpeedUpScoreByVipMonthlyCard() + CalcFightSpeedUpScoreByHeroSkill(); }

int32_t CalcFightSpeedUpScoreByVipMonthlyCard() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const SystemCommon& settings = SystemCommon::Instance();
  if (!player) return 0;
  return (player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_1) ? settings.m_nFightTimeX1 : 0) +
         (player->m_welfare.Vq_IsMonthlyCard(emVq_MonthlyCard_2) ? settings.m_nFightTimeX2 : 0);
}

int32_t CalcFightSpeedUpScoreByHeroSkill(uint16_t ustHeroId) {
  const CHero* hero = CMainRolePlayer::Get() ? GameHeroMgr::GetInstance().FindHeroByCsvID(ustHeroId) : nullptr;
  if (!hero) return 0;
  int32_t score = 0;
  for (const TESKHeroSkillData& skill : hero->GetSkillList())
    if (const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(skill.ustSkillID))
      score += SystemCommon::Instance().GetFightSpeedUpScore(manual->m_nMijiId, skill.ustSkillLevel - 1);
  return score;
}

} // namespace orvane
