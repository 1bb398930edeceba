// Rebates for those who have paid with real money up to an amount, each once.
#pragma once
#include "game/ui/row_list.h"
#include "platform/single_instance.h"
#include "platform/ui/widgets.h"

namespace orvane {

// What this character has paid so far, in yuan, as the server last told.
struct RechargeTotal {
  static RechargeTotal& GetInstance() { return SingleInstance<RechargeTotal>(); }
  int32_t yuan = 0;
};

struct Entry_RebatesItemCtrl : Row {
  SLOTS(Item1, Item2);
  WIDGETS(Label, Label_ItemDescripts, Label_RebatesVar); // how much is missing, and how far he is
  WIDGETS(Slider, Slider_Rebates);
  WIDGETS(Button, Button_Buy);
  WIDGETS(SceneObject, Sprite_HasGet);
  int32_t RebatesCsvID = 0;
};

using RebateRows = RowList<Entry_RebatesItemCtrl>;

void FillRebates(RebateRows& rows);
void GiveRebates(Entry_RebatesItemCtrl& row); // what its buttons do
bool HasRebate();                             // that can be claimed

} // namespace orvane
