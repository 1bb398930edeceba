// What they add.
#include "game/features/heroes/treasures.h"

#include "game/core/server_controls.h"
#include "game/features/heroes/line_up.h"
#include "game/features/reply_row.h"
#include "game/tables/treasure_table.h"

#include <algorithm>

namespace orvane {

const TreasureData& Treasures::GetTreasureData() {
  static const TreasureData none;
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sTreasureData : none;
}

SingleTreasureInfo Treasures::GetSinglTreasureByIndex(int32_t nID) {
  return GetTreasureData().GetTreasureInfoByIndex(nID);
}

// Calls f(row, star, layers) for each treasure that has a layer at least.
template <class F> static void EachAtWork(F f) {
  for (int32_t id = 1; id < eCI_Treasure_Max; id++) {
    const SingleTreasureInfo treasure = Treasures::GetSinglTreasureByIndex(id);
    const CTreasurePair* row = treasure.byStarLevel ? CTreasureTable::GetTreasurePair(id) : nullptr;
    const int32_t layers = row ? row->GetLayers(treasure.byStarLevel, treasure.nTotalExp) : 0;
    if (layers >= 1) f(*row, treasure.byStarLevel, layers);
  }
}

std::vector<int32_t> Treasures::GetTreasureAddProID() {
  std::vector<int32_t> ids;
  EachAtWork([&](const CTreasurePair& row, uint8_t, int32_t) { ids.push_back(row.m_nID); });
  return ids;
}

float Treasures::GetTreasureAddFlair(const CHero& hero, int32_t nSchool) {
  constexpr uint16_t kAptitude = 1;
  constexpr float kUnit = 10000;
  if (ServerControls::Instance().m_bControl_TreasureClose) return 0;
  if (!WZ_HeroBattleData::GetInstance().IsBattleHero(hero.OnlyID())) return 0;
  int64_t sum = 0;
  EachAtWork([&](const CTreasurePair& row, uint8_t star, int32_t layers) {
    if (row._nProType != kAptitude || row._nType != nSchool) return;
    const int64_t each = hero.IsMainHero() ? row.GetTreasureStarMainAddVar(star) : row.GetTreasureStarHeroAddVar(star);
    sum += std::max<int64_t>(each, 0) * layers;
  });
  return static_cast<float>(sum) / kUnit;
}

} // namespace orvane
