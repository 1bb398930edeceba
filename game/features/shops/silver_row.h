// Silver for real money: the row that sells it, in the recharge window and in the mall.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CDiamondPair;

struct SilverRow : Row {
  SLOTS(Item);
  WIDGETS(Label, Label_YuanBao, Label_FirstBerDoubleTag, Label_NormalBerTag); // the amount, and what comes with it
  WIDGETS(Button, Button_Buy);
  int32_t product = 0;
  uint16_t toldItem = 0; // by a touch on the icon
};

using SilverRows = RowList<SilverRow>;

// The icon tells of the present that comes with the purchase, or of the silver itself.
enum class SilverTips { OfPresent, OfSilver };
void FillSilverRows(SilverRows& rows, SilverTips tips);
void SellSilver(SilverRow& row); // what its buttons do

} // namespace orvane
