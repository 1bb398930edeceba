#include "game/features/escort/escort_data.h"

#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/reply_row.h"
#include "game/slots/hero_view.h"
#include "game/tables/event_tables.h"
#include "game/ui/ui_common.h"
#include "game/world/feature_records.h"

namespace orvane {

bool IsYaYun() {
  const HeroFeatures* features = FeaturesOfHero();
  return features && features->m_sYaBiao.n64StartTime > 0 && features->m_sYaBiao.ustEscortQuality != 0;
}

const CYaBiao_wzPair* CartUnderWay() {
  return IsYaYun() ? CYaBiao_wzTable::GetYaBiao_wzPair(FeaturesOfHero()->m_sYaBiao.ustEscortQuality) : nullptr;
}

const CYaBiao_wzPair* NextCart() {
  const HeroView* hero = HeroView::Get();
  return hero ? CYaBiao_wzTable::GetYaBiao_wzPair(hero->GetCharVar(SystemCommon::Instance().m_nTask_bcpz)) : nullptr;
}

int64_t SecondsToArrival() {
  const CYaBiao_wzPair* cart = CartUnderWay();
  if (!cart) return 0;
  return FeaturesOfHero()->m_sYaBiao.n64StartTime + cart->m_nYbTime - CServerTime::Instance().GetNowTime();
}

std::string CartName(const CYaBiao_wzPair& cart) {
  return UICommon::QualityColorString(cart.m_nQuality) + cart.m_strName + "[-]";
}

std::string OwnerName(const std::string& name) { return name.substr(name.find('.') + 1); }

} // namespace orvane
