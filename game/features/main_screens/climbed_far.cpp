// His level, and the highest floor of the tower.
#include "game/features/main_screens/climbed_far.h"

#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/ui/ui_common.h"

namespace orvane {

bool HasClimbedFar(int32_t text, bool tips) {
  const SystemCommon& rules = SystemCommon::Instance();
  const HeroFeatures* features = FeaturesOfHero();
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  const int32_t floor = features ? features->m_sBabelTowerLog.m_ustTopFloorNum : 0;
  const bool isFar = floor >= rules.m_nOpenLayer && (!hero || hero->GetLevel() >= rules.m_nOpenLevel);
  if (!isFar && tips) Say(UICommon::GetString(text, rules.m_nOpenLevel, rules.m_nOpenLayer));
  return isFar;
}

} // namespace orvane
