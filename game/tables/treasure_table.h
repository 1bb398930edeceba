// Treasures: they gain experience and stars, and strengthen all heroes of the player.
#pragma once
#include "game/tables/csv_table.h"

#include <algorithm>
#include <array>

namespace orvane {

CSV_COLUMNS(CTreasureColumns, INT(m_nID), TEXT(m_strName), LINES(m_strItemDesc), INT(m_nQuality), TEXT(m_strIcon),
            TEXT(m_strDebrisIcon), INT(m_nMax), INT(m_nSingle), TEXT(m_strLayer), TEXT(m_strAddPro), TEXT(m_strMain),
            TEXT(m_strHero), LINES(m_strComment), TEXT(m_strConsumeFragment), TEXT(m_strConsumeMoney), TEXT(m_strDesc))

// Each m_nSingle of experience makes a layer, up to the limit of the star, and each layer gives the star's bonus.
struct CTreasurePair : CTreasureColumns {
  static constexpr size_t kStars = 30;
  using Stars = std::array<int32_t, kStars>;

  Stars _dicStarLayerMax{}, _dicMainAddVar{}, _dicHeroAddVar{}; // of star 1 and on
  Stars _dicConsumeFragment{}, _dicConsumeMoney{};              // to rise from star 0 and on
  uint16_t _nProType = 0;                                       // 1: the bonus adds to an aptitude, 2: to an attribute
  uint16_t _nType = 0;                                          // to which one
  std::string _strItemDesc, _strItemDescVar, _strItemDescHero, _strItemDescMain; // formats

  // What a treasure of this star needs for the next one.
  int32_t GetTreasureUpStarFragment(uint8_t byStar) const { return OfStar(_dicConsumeFragment, byStar); }
  int32_t GetTreasureUpStarMoney(uint8_t byStar) const { return OfStar(_dicConsumeMoney, byStar); }
  // What this star brings. Star 0 brings nothing.
  int32_t GetTreasureStarLayerMax(uint8_t byStar) const { return OfStar(_dicStarLayerMax, byStar - 1); }
  int32_t GetTreasureStarMainAddVar(uint8_t byStar) const { return OfStar(_dicMainAddVar, byStar - 1); }
  int32_t GetTreasureStarHeroAddVar(uint8_t byStar) const { return OfStar(_dicHeroAddVar, byStar - 1); }

  int32_t GetLayers(uint8_t byStar, int32_t nTotalExp) const {
    return m_nSingle > 0 ? std::min(nTotalExp / m_nSingle, GetTreasureStarLayerMax(byStar)) : 0;
  }
  int32_t GetLayerProgress(int32_t nTotalExp) const { return m_nSingle > 0 ? nTotalExp % m_nSingle : nTotalExp; }
  void Init();

private:
  static int32_t OfStar(const Stars& values, int32_t at) {
    return at >= 0 && at < static_cast<int32_t>(kStars) ? values[static_cast<size_t>(at)] : 0;
  }
};

class CTreasureTable : public CsvTable {
  CSV_TABLE_BODY(Treasure)
public:
  static int32_t GetMaxID() { return Highest(Rows(), &CTreasurePair::m_nID); }
};

} // namespace orvane
