// The mall: goods and heroes for silver, packs at a discount, monthly cards, rebates, and the turnplate that turns
// above its pages.
#pragma once
#include "game/features/profile/hero_info_box.h"
#include "game/features/shops/discount_pack.h"
#include "game/features/shops/mall_goods.h"
#include "game/features/shops/monthly_cards.h"
#include "game/features/shops/rebates.h"
#include "game/features/shops/silver_row.h"
#include "game/tables/shop_tables.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/window_ids/shops.h"

namespace orvane {

struct WZ_ShopsUI : WidgetSet {
  WIDGETS(Button, Button_Shop, Button_VipCard, Button_Ber, Button_Rebates, Button_Lottery, Button_Close,
          Button_YuanBao);
  WIDGETS(SceneObject, YuanBao, ShopAndBer, MonthlyCard, RightBtn);
  WIDGETS(Label, Label_YuanBao);
  WIDGETS(SceneObject, Label_ShopSoldout);
  Numbered<Button, 5> Button_SkillType{*this, "Button_SkillType"}; // the shelves
  WIDGETS(SceneObject, Panel_ShopItems, Panel_GiftPack, Panel_BerItems, Rebates);
  ROWS(Entry_Shops_ShopItemCtrl, Grid_ShopItem, Entry_Shops_ShopItem);
  ROWS(Discount_BerItemCtrl, Grid_GiftPack, Discount_GiftPack);
  ROWS(SilverRow, Grid_BerItem, Entry_Shops_BerItem);
  ROWS(Entry_RebatesItemCtrl, Grid_RebatesItem, Entry_RebatesItem);
  MonthlyCards Cards{*this};
  WIDGETS(SceneObject, Panel_HeroInfo);
  WIDGETS(Button, Button_Panel_HeroInfo_CloseMake);
  HeroPreview Hero{*this};
};

class WZ_ShopsLogic : public Window<WZ_ShopsLogic, eUI_WZ_Shops, WZ_ShopsUI> {
public:
  enum emShopPage { emShop, emCard, emBer, emRebates, emLottery };

  void ShowShops(emShopPage page, bool fromFightTab = false); // where closing leads back to
  void DirectJumpToBerUI();                                   // not during a battle

  void Open(int32_t page) override { ShowShops(static_cast<emShopPage>(page)); }
  void SetVisible(bool show) override;
  void OnDataChanged() override { Refresh(false); }
  bool HasAlert(int32_t page) const override;

private:
  void InitData() override;
  void ChoosePage(emShopPage page);
  void LeaveEmptyShelf();
  void Refresh(bool toStart);
  void RefreshShelf(bool toStart);
  void CheckAlert();

  PageTabs<emShopPage> m_tabs;
  int32_t m_shelf = eShopsGoodsShelf_Restore;
  bool m_fromFightTab = false;
};

} // namespace orvane
