// The ends of the offers are kept with the hero's save, so that each lasts only once.
#include "game/features/main_screens/level_gift.h"

#include "engine/core/text.h"
#include "game/data/server_time.h"
#include "game/features/heroes/hero_roster.h"
#include "game/tables/recharge_tables.h"
#include "game/world/main_role_player.h"

namespace orvane {

int64_t LevelGiftSecondsLeft() {
  constexpr int32_t kLevelOffers = 2;
  CMainRolePlayer* player = CMainRolePlayer::Get();
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  if (!player || !hero || !CServerTime::Instance().IsInitedTime()) return 0;
  const int64_t now = CServerTime::Instance().GetNowTime();
  auto& ends = player->m_save->GetCharInfo().m_otherinfo.m_dictDiscountTime;
  for (const CDiscount_wzPair* offer : CDiscount_wzTable::GetMapDiscountCSV(kLevelOffers)) {
    if (!offer->IsUnlockLv(hero->GetLevel()) || offer->IsBuy()) continue;
    std::string& end = ends[offer->m_nID];
    if (end.empty()) end = std::to_string(now + offer->m_nEffectiveTime);
    const int64_t left = ParseNumber<int64_t>(end).value_or(0) - now;
    if (left > 0) return left;
  }
  return 0;
}

} // namespace orvane
