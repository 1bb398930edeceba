#include "game/features/arena/rank_bands.h"

#include "game/ui/ui_common.h"

namespace orvane {

// The first three ranks have a seal of their own in place of the number.
static std::string TextOf(const RankBand& band) {
  const std::string first = std::to_string(band.first);
  if (band.first == band.last) return band.first > 3 ? first : "";
  return band.isOpen || band.last < band.first ? first + "以上" : first + "-" + std::to_string(band.last);
}

void RankBandRow::Show(const RankBand& band) {
  Lable_Ranking->SetText(TextOf(band));
  const Bound<SceneObject>* const marks[][2] = {{&bg1, &Color1}, {&bg2, &Color2}, {&bg3, &Color3}};
  for (int32_t rank = 1; rank <= 3; rank++)
    for (const Bound<SceneObject>* mark : marks[rank - 1]) mark->SetActive(band.first == rank);
  bg.SetActive(band.first > 3);

  if (band.rewards) ShowRewardStrip(RR_ScrollView_Reward, "RR_RewardGrid", "RankRewarItem", *band.rewards);
}

void ShowBands(RowList<RankBandRow>& list, const std::vector<RankBand>& bands) {
  list.Fill(bands.size(), [&](RankBandRow& row, size_t i) { row.Show(bands[i]); });
  UICommon::ResetPosition_ScrollViewInParent(list.GetObject());
}

} // namespace orvane
