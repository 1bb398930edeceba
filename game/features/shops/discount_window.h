// Packs at a discount, for a day, for a week, and for some time after the hero has reached a level.
#pragma once
#include "game/features/shops/discount_pack.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/window_ids/shops.h"

namespace orvane {

struct WZ_DiscountUI : WidgetSet {
  WIDGETS(Button, Button_Day, Button_Week, Button_Level, Button_Close);
  WIDGETS(SceneObject, Ob_DayBg, Ob_WeekBg, Ob_LevelBg, Label_Nothing);
  ROWS(Discount_BerItemCtrl, Grid_BerItem, Discount_BerItem);
};

class WZ_DiscountLogic : public Window<WZ_DiscountLogic, eUI_WZ_Discount, WZ_DiscountUI> {
public:
  void ShowDiscount(PackType type);
  void Open(int32_t type) override { ShowDiscount(static_cast<PackType>(type)); }
  void OnDataChanged() override { Refresh(); }
  void OnSecond() override;
  bool HasAlert(int32_t) const override { return HasFreePack(); }

private:
  void InitData() override;
  void Refresh();
  std::vector<Discount_BerItemCtrl*> ShownPacks() const;

  PageTabs<PackType> m_tabs;
};

} // namespace orvane
