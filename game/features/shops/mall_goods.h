// What the mall sells for silver: things, and heroes who join the player.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

#include <functional>

namespace orvane {

struct CHeroPair;
struct CShops_wzPair;

struct Entry_Shops_ShopItemCtrl : Row {
  SLOTS(Item);
  WIDGETS(Label, Label_ItemDescripts, Label_ItemPrice);
  WIDGETS(Button, Button_Buy);
  int32_t GoodsIdx = 0;
};

using MallGoodsRows = RowList<Entry_Shops_ShopItemCtrl>;

// On a shelf, without the heroes that the player has and what is unknown.
std::vector<const CShops_wzPair*> GoodsOnShelf(int32_t shelf);
void FillMallGoods(MallGoodsRows& rows, const std::vector<const CShops_wzPair*>& goods);
void SellMallGoods(MallGoodsRows& rows, std::function<void(const CHeroPair& hero)> present); // what their buttons do

} // namespace orvane
