// Which goods lie on a shelf, and buying some.
#include "game/features/shops/mall_goods.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/buy_goods.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/features/shops/hireling_icon.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/shop_tables.h"
#include "game/tables/text_ids/recruits.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <set>

namespace orvane {

// The hero who is sold; null for things.
static const CHeroPair* HeroOnSale(const CShops_wzPair& goods) {
  return goods.m_nGoodsShelf == eShopsGoodsShelf_Hero ? CHeroTable::GetHeroPair(goods.m_nGoodsID) : nullptr;
}

static bool IsKnown(const CShops_wzPair& goods) {
  const bool isKnown = CItemDetail::GetTheItemDetail().GetItemByID(goods.m_nGoodsID) &&
                       (goods.m_nGoodsShelf != eShopsGoodsShelf_Hero || HeroOnSale(goods));
  static std::set<int32_t> logged;
  if (!isKnown && logged.insert(goods.m_nIndex).second)
    DebugCustom::LogError(FormatText("The mall does not know what it sells as {0}", {goods.m_nIndex}));
  return isKnown;
}

std::vector<const CShops_wzPair*> GoodsOnShelf(int32_t shelf) {
  std::vector<const CShops_wzPair*> goods = CShops_wzTable::GetGoodsShelfFilter(shelf);
  std::erase_if(goods, [](const CShops_wzPair* row) {
    const CHeroPair* hero = HeroOnSale(*row);
    const bool isHis = hero && GameHeroMgr::GetInstance().FindHeroByCsvID(static_cast<uint16_t>(hero->m_nID));
    return isHis || !IsKnown(*row);
  });
  std::ranges::sort(goods, {}, &CShops_wzPair::m_nIndex);
  return goods;
}

static std::string NameOfGoods(const CShops_wzPair& goods) {
  const std::string name = LogicCommon::GetItemColorName(goods.m_nGoodsID);
  return goods.m_nGroupCount < 2 ? name : FormatText("{0} x {1}", {name, goods.m_nGroupCount});
}

static void ShowGoods(Entry_Shops_ShopItemCtrl& row, const CShops_wzPair& goods) {
  const auto id = static_cast<uint16_t>(goods.m_nGoodsID);
  row.GoodsIdx = goods.m_nIndex;
  row.Label_ItemPrice->SetText(LogicCommon::FormatCommonNumString(goods.m_nGroupPrice));
  if (const CHeroPair* hero = HeroOnSale(goods)) {
    ShowHireling(row.Item, *hero);
    return row.Label_ItemDescripts->SetText(hero->m_strDesc);
  }
  SetShine(row.Item, "");
  UICommon::SetItemBaseIcon(
      row.Item, id,
      {.nCount = goods.m_nGroupCount, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  row.Label_ItemDescripts->SetText(CItemDetail::GetTheItemDetail().GetItemByID(id)->strItemDesc);
  SetSlotName(row.Item, NameOfGoods(goods));
}

void FillMallGoods(MallGoodsRows& rows, const std::vector<const CShops_wzPair*>& goods) {
  rows.Fill(goods.size(), [&](Entry_Shops_ShopItemCtrl& row, size_t i) { ShowGoods(row, *goods[i]); });
}

static void BuyFromMall(const CShops_wzPair& goods) {
  const bool isHero = goods.m_nGoodsShelf == eShopsGoodsShelf_Hero;
  if (isHero && GameHeroMgr::GetInstance().IsMax())
    return Say(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err9));
  auto* box = WZ_GeneralBuyGoodsInfoLogic::GetInstance();
  if (!box) return;
  box->ShowBuyInfo({.type = isHero ? box->emHero : box->emItem,
                    .id = goods.m_nGoodsID,
                    .price = goods.m_nGroupPrice,
                    .name = isHero ? "" : NameOfGoods(goods)},
                   1, [index = goods.m_nIndex](int32_t groups) { WZ_Net::Send_C_S_Tesk_Shops_Buy(index, groups); });
}

void SellMallGoods(MallGoodsRows& rows, std::function<void(const CHeroPair& hero)> present) {
  rows.OnCreate([present = std::move(present)](Entry_Shops_ShopItemCtrl& row) {
    row.Item.OnClick([&row, present] {
      const CShops_wzPair* goods = CShops_wzTable::GetShops_wzPair(row.GoodsIdx);
      if (const CHeroPair* hero = goods ? HeroOnSale(*goods) : nullptr) return present(*hero);
      if (goods) ShowItemInfo({.itemId = static_cast<uint16_t>(goods->m_nGoodsID)});
    });
    row.Button_Buy.OnClick([&row] {
      if (const CShops_wzPair* goods = CShops_wzTable::GetShops_wzPair(row.GoodsIdx)) BuyFromMall(*goods);
    });
  });
}

} // namespace orvane
