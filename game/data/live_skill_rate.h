// The chances of each grade when the player forges or brews: by the quality of the material and his level in the craft.
#pragma once
#include "game/tables/crafting_tables.h"

#include <array>

namespace orvane {

class CLiveSkillRate {
public:
  using Rates = std::array<int32_t, 6>; // of grades 0 to 5, in hundredths of a per cent; together 100 %

  // Each is built once its tables have rows, and stays as it is then.
  static const CLiveSkillRate& Equip_Quality_Rate();
  static const CLiveSkillRate& Elixir_Quality_Rate();

  const Rates* GetQualityRate(int32_t quality, int32_t level) const; // level 0 has the base chances; null when unknown
  void SetQualityRate(int32_t quality, int32_t level, const Rates& rates) { dictQualityRate[quality][level] = rates; }
  void InitBaseRate(const CsvRows<MaterialBaseRate>& rows);
  void CalculateLevelRate(const CsvRows<MaterialLevelRate>& rows);
  void DebugPrintRate() const;

private:
  using Adjustments = FlatMap<int32_t, int32_t>; // per cent, by grade
  void CalculateQualityLevelRate(int32_t level, const FlatMap<int32_t, Adjustments>& adjustments);
  static void CalcLevelRateAdjust(Rates& rates, const Adjustments& adjustments);
  static void FixLevelRateSum(Rates& rates);

  OrderedMap<int32_t, OrderedMap<int32_t, Rates>> dictQualityRate; // by quality, then by level
};

} // namespace orvane
