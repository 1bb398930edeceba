// The shops for reputation and for martial points. Both sell five things in quantities, and others after some days.
#pragma once
#include "game/features/shops/quantity_panel.h"
#include "game/features/shops/timed_shop.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"

namespace orvane {

struct PointShopKind;

struct PointShopEntry : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_ItemDesc, Label_MoneyNum);
  WIDGETS(Button, Button_By, Button_Buy); // each shop has one of them
  WIDGETS(SceneObject, Sprite_SellOut);
  int32_t Index = 0; // its place among the five
};

struct PointShopUI : WidgetSet {
  explicit PointShopUI(const PointShopKind& kind);

  WIDGETS(Button, Button_Close, Button_HelpTips);
  RowList<PointShopEntry> Grid_ItemList; // it and these two bear the name of the shop
  Bound<SceneObject> Label_NoItem;
  Bound<Label> Label_CurPoint;
  WIDGETS(Label, Label_LeftTime);
  QuantityPanel Quantity{*this};
  WIDGETS(Label, Label_TotalCurrency);
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

class PointShop : public Logic {
public:
  explicit PointShop(eAllUIs window);
  static PointShop* Find(eAllUIs window) { return dynamic_cast<PointShop*>(FindLogic(window)); }

  void Open(int32_t) override;
  void SetVisible(bool show) override;
  void OnDataChanged() override { Refresh(); }
  void UpdateUI(const FrameTime& time) override;
  void OnNewOffers();                             // or none: the wait for them is over
  void CloseQuantity() { m_ui.Quantity.Close(); } // it is bought

private:
  void InitData() override;
  WidgetSet* Widgets() override { return &m_ui; }
  void Refresh();
  void ShowOffer(PointShopEntry& entry, int32_t place) const;
  void Choose(int32_t place);
  void Buy(int32_t count);
  int32_t ReasonAgainst(int32_t count) const;
  void Explain(uint16_t itemId) const;

  const PointShopKind& m_kind;
  PointShopUI m_ui;
  TimedShop m_offers;
  int32_t m_place = 0, m_goods = 0; // whose quantity is asked
};

} // namespace orvane
