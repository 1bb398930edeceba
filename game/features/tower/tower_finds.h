// What a climb has found so far, as two windows show it.
#pragma once
#include "game/features/items/item_cell.h"

namespace orvane {

struct TowerFinds : WidgetPart {
  using WidgetPart::WidgetPart;
  ROWS(ItemCell, Grid_Tower_RewardItem, Entry_Tower_RewardItem);
  WIDGETS(SceneObject, Label_Nothing);

  void Show(); // what serves the player best comes first
  static bool HasAny();
};

} // namespace orvane
