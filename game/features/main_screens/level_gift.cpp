// Looking for an offer that is still open.
#include "game/features/main_screens/level_gift.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/shops/discount_pack.h"

namespace orvane {

int64_t LevelGiftSecondsLeft() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  for (const CDiscount_wzPair* offer : CDiscount_wzTable::GetMapDiscountCSV(LevelPack)) {
    if (!hero || !offer->IsUnlockLv(hero->GetLevel()) || offer->IsBuy()) continue;
    const int64_t left = PackSecondsLeft(*offer);
    if (left > 0) return left;
  }
  return 0;
}

} // namespace orvane
