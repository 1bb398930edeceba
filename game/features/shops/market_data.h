// The old market: fixed goods on two shelves, and offers that belong to the character.
#pragma once
#include "game/tables/shop_tables.h"
#include "net/records/shops.h"
#include "platform/single_instance.h"

#include <span>
#include <vector>

namespace orvane {

enum eMarketShowType {
  eMarketShowType_MysteryShop,
  eMarketShowType_BuyMoney,
  eMarketShowType_SpecialShop,
  eMarketShowType_DiscountShop,
};

class MarketData {
public:
  static MarketData& GetInstance() { return SingleInstance<MarketData>(); }
  eMarketShowType CurMarketShowType = eMarketShowType_SpecialShop;

  // The tables' lists, as they were when they were first asked for.
  void UpdateSpecialShop() { Keep(m_lstSpecialShopItem, 21); }
  void UpdateDiscountShop() { Keep(m_lstDiscountShopItem, 20); }
  CShopCenterTable::Goods m_lstSpecialShopItem, m_lstDiscountShopItem;

  static void UpdateMysteryShop(std::span<const CShopCenterData> offers);
  static void DelectMysteryShop(int32_t index); // all offers of this row
  static std::vector<CShopCenterData> GetMysteryShopList();

private:
  static void Keep(CShopCenterTable::Goods& goods, int32_t shelf) {
    if (goods.empty()) goods = CShopCenterTable::GetShopListBySelf(shelf);
  }
};

} // namespace orvane
