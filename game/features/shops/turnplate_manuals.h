// The manuals that can be won, and which of them the player has.
#pragma once
#include "game/ui/row_list.h"

namespace orvane {

struct Entry_LotteryItemPreviewCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(SceneObject, Label_Owned);
  uint16_t ItemID = 0;
};
using TurnplateManualRows = RowList<Entry_LotteryItemPreviewCtrl>;

void WireTurnplateManuals(TurnplateManualRows& rows);
void FillTurnplateManuals(TurnplateManualRows& rows);

} // namespace orvane
