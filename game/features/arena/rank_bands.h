// What ranks bring: a row for each band of them, with its rewards side by side.
#pragma once
#include "game/features/arena/reward_cells.h"
#include "game/tables/cell_reader.h"

namespace orvane {

struct RankBand {
  int32_t first = 0, last = 0;
  bool isOpen = false; // all who stand below the first one, too
  const ItemCounts* rewards = nullptr;
};

struct RankBandRow : Row {
  WIDGETS(Label, Lable_Ranking);
  WIDGETS(SceneObject, bg, bg1, bg2, bg3, Color1, Color2, Color3, RR_ScrollView_Reward);
  void Show(const RankBand& band);
};

void ShowBands(RowList<RankBandRow>& list, const std::vector<RankBand>& bands);

} // namespace orvane
