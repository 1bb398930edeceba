// Looking up a hero's skill and its breakthrough.
#include "game/features/heroes/learned_skill.h"

#include "game/data/server_time.h"
#include "game/features/heroes/hero_roster.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_cost_tables.h"
#include "game/tables/manual_table.h"
#include "game/ui/countdown_text.h"

#include <algorithm>

namespace orvane {

int32_t LearnedSkill::Grade() const { return row->stSkillQuality; }
bool LearnedSkill::CanRise() const { return Level() < CSkill_TuPo_wzTable::GetPinJieMaxLevel(Grade()); }
const CSkill_TuPo_wzPair* LearnedSkill::NextLevel() const {
  return CSkill_TuPo_wzTable::GetSkill_TuPo_wzPair(Level() + 1);
}
bool LearnedSkill::IsBreaking() const { return hero->m_HeroInfo.ustBreachMiJiID == manual->m_nMijiId; }

LearnedSkill FindLearnedSkill(int64_t heroOnlyId, int32_t mijiId) {
  LearnedSkill found{GameHeroMgr::GetInstance().FindHero(heroOnlyId),
                     CMartialCheatsTable::GetMartialCheatsPair(mijiId)};
  if (!found.hero || !found.manual) return {};
  found.skill = WZ_SkillTool::GetHeroMijiSkill_byMijiID(*found.hero, mijiId);
  found.row = CItemDetail::GetTheItemDetail().GetSkillByID(found.skill.ustSkillID);
  return found;
}

const CMartialCheatsPair* ManualPaidWith(const CMartialCheatsPair& manual) {
  const uint16_t other = manual.JingYanCmeMijiID();
  return other != 0 ? CMartialCheatsTable::GetMartialCheatsPair(other) : &manual;
}

float BreakTime::Passed() const { return whole > 0 ? 1 - static_cast<float>(left) / static_cast<float>(whole) : 1; }

std::optional<BreakTime> TimeOfBreakthrough(const LearnedSkill& skill) {
  const CSkill_TuPo_wzPair* next = skill && skill.IsBreaking() && skill.CanRise() ? skill.NextLevel() : nullptr;
  if (!next) return std::nullopt;
  const int64_t whole = std::max(next->GetMijiBreachTime(skill.Grade()), 0);
  const int64_t start = std::max<int64_t>(skill.hero->m_HeroInfo.lnBreachStartTime, 0);
  return BreakTime{whole, std::clamp<int64_t>(whole - (CServerTime::Instance().GetNowTime() - start), 0, whole)};
}

std::string DurationText(int64_t seconds) { return CountdownText(seconds, true); }

} // namespace orvane
