// The chances of crafting.
#include "game/data/live_skill_rate.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/text.h"
#include "platform/single_instance.h"

namespace orvane {

// Works out, for each material quality and craft level, how 10000 parts are shared among six
// grades. Built fills one object for each pair of tables: InitBaseRate stores the base chances as
// level 0, then CalculateLevelRate derives the other levels from them. The order matters, because
// a quality without level 0 is skipped.
static constexpr int32_t kQualities = 5; // of materials, from 1 on

template <class Base, class Levels> static const CLiveSkillRate& Built() {
  // A local type of a template differs for each pair of tables, which keeps equipment and elixirs
  // apart. Until both tables have rows the rate stays empty and the next call tries again.
  struct Holder {
    CLiveSkillRate rate;
    bool isBuilt = false;
  };
  Holder& holder = SingleInstance<Holder>();
  if (!holder.isBuilt && !Base::Rows().empty() && !Levels::Rows().empty()) {
    holder.isBuilt = true;
    holder.rate.InitBaseRate(Base::Rows());
    holder.rate.CalculateLevelRate(Levels::Rows());
  }
  return holder.rate;
}

const CLiveSkillRate& CLiveSkillRate::Equip_Quality_Rate() {
  return Built<CMaterialBaseRate_Equip_wzTable, CMaterialLevelRate_Equip_wzTable>();
}

const CLiveSkillRate& CLiveSkillRate::Elixir_Quality_Rate() {
  return Built<CMaterialBaseRate_Elixir_wzTable, CMaterialLevelRate_Elixir_wzTable>();
}

const CLiveSkillRate::Rates* CLiveSkillRate::GetQualityRate(int32_t quality, int32_t level) const {
  const auto* levels = dictQualityRate.Find(quality);
  return levels ? levels->Find(level) : nullptr;
}

void CLiveSkillRate::InitBaseRate(const CsvRows<MaterialBaseRate>& rows) {
  for (const MaterialBaseRate& row : rows)
    if (row.m_nQuality >= 1 && row.m_nQuality <= kQualities)
      SetQualityRate(row.m_nQuality, 0,
                     {row.m_nRate0, row.m_nRate1, row.m_nRate2, row.m_nRate3, row.m_nRate4, row.m_nRate5});
}

void CLiveSkillRate::CalculateLevelRate(const CsvRows<MaterialLevelRate>& rows) {
  for (const MaterialLevelRate& row : rows) CalculateQualityLevelRate(row.m_nLV, row.m_dcitQualityRates);
}

void CLiveSkillRate::CalculateQualityLevelRate(int32_t level, const FlatMap<int32_t, Adjustments>& adjustments) {
  // A row for level 0 must not overwrite the base that the other levels start from.
  if (level == 0) return;
  for (int32_t quality = 1; quality <= kQualities; quality++) {
    const Rates* base = GetQualityRate(quality, 0);
    if (!base) continue;
    // A copy of the base, so percentages do not pile up from level to level.
    Rates rates = *base;
    if (const Adjustments* percents = adjustments.Find(quality)) CalcLevelRateAdjust(rates, *percents);
    // Also done without adjustments, so each derived level adds up to 10000.
    FixLevelRateSum(rates);
    SetQualityRate(quality, level, rates);
  }
}

void CLiveSkillRate::CalcLevelRateAdjust(Rates& rates, const Adjustments& adjustments) {
  for (const auto& [grade, percent] : adjustments) {
    if (grade < 0 || grade > 5) continue;
    int32_t& rate = rates[static_cast<size_t>(grade)];
    // The percentage is a change: 2000 with 25 becomes 2500, with -100 it becomes 0. The product
    // needs 64 bits.
    rate = Saturate<int32_t>(rate + int64_t{rate} * percent / 100);
  }
}

// The higher grades keep their chances first; the lowest takes what is left.
void CLiveSkillRate::FixLevelRateSum(Rates& rates) {
  // With 6000, 3000, 2000, 500 and 100 for grades 5 down to 1, grade 3 is cut to 1000 and the
  // grades below it get 0.
  int32_t left = 10000;
  for (size_t grade = 5; grade > 0; grade--) {
    rates[grade] = std::min(rates[grade], left);
    left -= rates[grade];
  }
  rates[0] = left;
}

void CLiveSkillRate::DebugPrintRate() const {
  for (const auto& [quality, levels] : dictQualityRate) {
    std::string text = FormatText("===== 材料品质：{0} ===== ", {quality});
    for (int32_t level = 0; level < static_cast<int32_t>(levels.size()); level++)
      if (const Rates* r = levels.Find(level))
        text += FormatText("\n{0}, {1}, {2}, {3}, {4}, {5}, {6}",
                           {level, (*r)[0], (*r)[1], (*r)[2], (*r)[3], (*r)[4], (*r)[5]});
    DebugCustom::Log(text);
  }
}

} // namespace orvane
