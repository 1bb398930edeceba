// The three kinds of limits: a quest, a level, a variable of the character.
#include "game/ui/system_unlock.h"

#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/feature_table.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

namespace orvane {

static bool IsReached(const CSystemLimit_wzPair& limit, const HeroView& hero, int64_t heroOnlyId) {
  if (limit.LimitType == eLimitType_Level) return HeroSlots::Get().levelOf(heroOnlyId) >= limit.GetNeedLevel();
  if (limit.LimitType == eLimitType_CharVar)
    return static_cast<int16_t>(hero.GetCharVar(limit.m_nTaskId)) >= limit.m_nStatus;
  const auto quest = hero.FindQuestInfoById(limit.GetNeedID());
  return quest && (quest->bDone || quest->chState >= limit.m_nStatus);
}

bool CheckSystemUnlocked(int32_t nSystemId, int64_t nHeroOnlyId, bool bShowTips) {
  const CSystemLimit_wzPair* limit = CSystemLimit_wzTable::GetSystemLimit_wzPair(nSystemId);
  if (!limit || limit->LimitType == eLimitType_None || limit->LimitType >= eLimitType_Max) return true;
  const HeroView* hero = HeroView::Get();
  if (!hero) return false;
  const int32_t need = limit->LimitType == eLimitType_Level ? limit->GetNeedLevel() : limit->GetNeedID();
  if (need == 0 || (need != -1 && IsReached(*limit, *hero, nHeroOnlyId))) return true;
  if (bShowTips)
    MessageTipsLogic::Toast(need == -1 ? UICommon::GetString(eEnumType_TemporarilyNotOpened) : limit->m_strTips);
  return false;
}

} // namespace orvane
