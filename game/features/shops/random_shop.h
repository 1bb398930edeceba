// The pedlar: five things, each already made with its affixes, for silver or for money.
#pragma once
#include "game/features/shops/offer_board.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"

namespace orvane {

struct Entry_RandomItemInfoCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_ItemDesc, Label_MoneyNum);
  WIDGETS(Button, Button_Buy);
  int32_t Index = 0, RandomShopID = 0; // its place, and what is offered there
};

struct WZ_Home_RandomShopUI : WidgetSet {
  WZ_Home_RandomShopUI();
  WIDGETS(Button, Button_Close);
  ROWS(Entry_RandomItemInfoCtrl, Grid_RandomItemList, Entry_RandomItemInfo);
  WIDGETS(Label, Label_NoRandomItem);
  OfferBoard Offers;
};

class WZ_Home_RandomShopLogic : public Window<WZ_Home_RandomShopLogic, eUI_WZ_Home_RandomShop, WZ_Home_RandomShopUI> {
public:
  void Open(int32_t) override;
  void SetVisible(bool show) override;
  void OnDataChanged() override { Refresh(); }
  void UpdateUI(const FrameTime& time) override;
  void OnNewOffers(); // or none: the wait for them is over

private:
  void InitData() override;
  void Refresh();
};

} // namespace orvane
