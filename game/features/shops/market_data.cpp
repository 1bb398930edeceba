// The offers in the character's record.
#include "game/features/shops/market_data.h"

#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

static std::span<CShopCenterData> OffersOfHero() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return {};
  return hero->m_values.m_charinfo.otherdataclient_8.sShopCenterData;
}

void MarketData::UpdateMysteryShop(std::span<const CShopCenterData> offers) {
  const auto own = OffersOfHero();
  std::copy_n(offers.begin(), std::min(offers.size(), own.size()), own.begin());
}

void MarketData::DelectMysteryShop(int32_t index) {
  for (CShopCenterData& offer : OffersOfHero())
    if (index > 0 && offer.m_nShopCenterIndex == index) offer = {};
}

std::vector<CShopCenterData> MarketData::GetMysteryShopList() {
  std::vector<CShopCenterData> offers;
  std::ranges::copy_if(OffersOfHero(), std::back_inserter(offers),
                       [](const CShopCenterData& offer) { return offer.m_nShopCenterIndex > 0; });
  return offers;
}

} // namespace orvane
