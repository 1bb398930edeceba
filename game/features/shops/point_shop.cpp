// The offers, how long they last, and why one cannot be bought.
#include "game/features/shops/point_shop.h"

#include "game/core/logic_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/pets/pet_store.h"
#include "game/features/pets/pet_window.h"
#include "game/features/reply_row.h"
#include "game/features/shops/point_shop_kinds.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

// Shows what a points shop offers, lets the player choose a quantity and sends the purchase; what
// differs between shops is read through m_kind. Refresh picks out the places that have something
// to sell and has ShowOffer draw them. A click goes to Choose, which notes the place and the goods
// id and opens the quantity panel, and the panel's confirmation calls Buy. Buy tests the choice
// again against the hero's present data, because offers, points and bag can change while the panel
// is open.
static std::string_view NameOf(const PointShopKind& kind, const std::string& before, const std::string& behind) {
  // The joined string dies with this statement, so the view returned must not point into it.
  return WidgetNames::Keep(before + kind.word + behind);
}

// With the word "WuShi" the list is Grid_WuShiShopItemList, its rows Entry_WuShiShopItemInfo and
// the two labels Label_NoWuShiShopItem and Label_CurWuShiPoint.
PointShopUI::PointShopUI(const PointShopKind& kind)
    : Grid_ItemList(*this, NameOf(kind, "Grid_", "ShopItemList"), NameOf(kind, "Entry_", "ShopItemInfo")),
      Label_NoItem(*this, NameOf(kind, "Label_No", "ShopItem")),
      Label_CurPoint(*this, NameOf(kind, "Label_Cur", "Point")) {}

// m_ui takes its widget names from m_kind, so m_kind must stay declared ahead of m_ui in the
// class.
PointShop::PointShop(eAllUIs window) : Logic(window), m_kind(PointShopKindOf(window)), m_ui(m_kind) {}

static std::string WritePoints(int64_t points) { return LogicCommon::FormatCommonNumString(points); }

static const CItemCommon* ItemOf(const PointGoods& goods) {
  return CItemDetail::GetTheItemDetail().GetItemByID(goods.itemId);
}

void PointShop::InitData() {
  m_offers.due = [this] {
    const HeroFeatures* hero = FeaturesOfHero();
    return hero ? m_kind.nextOffers(*hero) : DateTime();
  };
  m_offers.request = m_kind.reset;

  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_HelpTips.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(m_kind.helpText));
  });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
  m_ui.Panel_HelpBox.SetActive(false);
  m_ui.Quantity.InitData(WritePoints, [this](int32_t count) { Buy(count); });
  m_ui.Grid_ItemList.OnCreate([this](PointShopEntry& entry) {
    // The row is captured by reference and Index is read at the click, so a refilled row acts on
    // the place that ShowOffer last wrote to it.
    for (const Bound<Button>* button : {&entry.Button_By, &entry.Button_Buy})
      button->OnClick([this, &entry] { Choose(entry.Index); });
    entry.ItemBaseIcon.OnClick([this, &entry] {
      const HeroFeatures* hero = FeaturesOfHero();
      const auto goods = hero ? m_kind.goods(m_kind.offer(*hero, entry.Index).id) : std::nullopt;
      if (goods) Explain(static_cast<uint16_t>(goods->itemId));
    });
  });
}

// The answer is passed on even while the window is hidden; only the drawing is left out, and Open
// does that later.
void PointShop::OnNewOffers() {
  m_offers.OnAnswer();
  if (IsShow()) Refresh();
}

// A pet is shown by the id in the first entry of shUseGetSkill, the same id by which ReasonAgainst
// looks for a pet already owned. Anything else, or a pet while there is no pet logic, gets the
// ordinary item tips.
void PointShop::Explain(uint16_t itemId) const {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  auto* pet = m_kind.sellsPets && item && item->IsPet() ? WZ_APetLogic::GetInstance() : nullptr;
  if (pet)
    pet->ShowBaseInfo(item->shUseGetSkill[0], true);
  else
    ShowItemInfo({.itemId = itemId});
}

void PointShop::Open(int32_t) {
  SetVisible(true);
  m_offers.Open();
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ItemList.GetObject());
}

// The close button hides the window through here too, so the quantity panel and the help box do
// not stay open for the next visit.
void PointShop::SetVisible(bool show) {
  Logic::SetVisible(show);
  if (show) return;
  m_offers.Close();
  m_ui.Quantity.Close();
  m_ui.Panel_HelpBox.SetActive(false);
}

void PointShop::UpdateUI(const FrameTime&) {
  if (!IsShow()) return;
  m_offers.Update();
  m_offers.ShowTimeLeft(m_ui.Label_LeftTime, true);
}

void PointShop::Refresh() {
  const HeroFeatures* hero = FeaturesOfHero();
  if (!hero) return;
  std::vector<int32_t> places;
  for (int32_t place = 0; place < eCI_ShengWangShop_Item_Max; place++) {
    // ShowOffer dereferences both the goods and the item without a test, so a place that lacks
    // either must be left out here.
    const auto goods = m_kind.goods(m_kind.offer(*hero, place).id);
    if (goods && ItemOf(*goods)) places.push_back(place);
  }
  // Rows are filled without gaps, so a row number is not a place: offers at places 0, 2 and 4 fill
  // rows 0, 1 and 2.
  m_ui.Grid_ItemList.Fill(places.size(), [&](PointShopEntry& entry, size_t i) { ShowOffer(entry, places[i]); });
  m_ui.Label_NoItem.SetActive(places.empty());
  if (Label* label = m_ui.Label_NoItem ? m_ui.Label_NoItem->GetComponent<Label>() : nullptr)
    label->SetText(UICommon::GetString(m_kind.emptyText));
  for (const Bound<Label>* label : {&m_ui.Label_CurPoint, &m_ui.Label_TotalCurrency})
    (*label)->SetText(WritePoints(m_kind.points(*hero)));
  m_offers.ShowTimeLeft(m_ui.Label_LeftTime, true);
}

// Stays at 0 when more was bought than the stock now allows: stock 5 with 7 bought gives 0, not
// -2.
static int32_t Remaining(const PointGoods& goods, const PointOffer& offer) {
  return std::max(goods.stock - offer.bought, 0);
}

// Needs a hero, and a place whose goods and item exist, as Refresh has made sure.
void PointShop::ShowOffer(PointShopEntry& entry, int32_t place) const {
  const PointOffer offer = m_kind.offer(*FeaturesOfHero(), place);
  const PointGoods goods = *m_kind.goods(offer.id);
  const CItemCommon& item = *ItemOf(goods);
  const int32_t remaining = Remaining(goods, offer);
  entry.Index = place;
  UICommon::SetItemBaseIcon(
      entry.ItemBaseIcon, item.ustItemID,
      {.nCount = remaining, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  entry.Label_ItemDesc->SetText(goods.desc.empty() ? std::string_view(item.strItemDesc) : goods.desc);
  entry.Label_MoneyNum->SetText(WritePoints(goods.price));
  // Price and buttons give way to the sold-out sign at 0, so exactly one of the two states is
  // visible.
  entry.Label_MoneyNum.SetActive(remaining > 0);
  for (const Bound<Button>* button : {&entry.Button_By, &entry.Button_Buy}) button->SetActive(remaining > 0);
  entry.Sprite_SellOut.SetActive(remaining < 1);
}

void PointShop::Choose(int32_t place) {
  const HeroFeatures* hero = FeaturesOfHero();
  if (!hero) return;
  const PointOffer offer = m_kind.offer(*hero, place);
  const auto goods = m_kind.goods(offer.id);
  if (!goods) return;
  // Place and id are kept together, so that ReasonAgainst can tell when the place has since been
  // given to other goods.
  m_place = place;
  m_goods = offer.id;
  const int32_t remaining = Remaining(*goods, offer);
  // The smaller of stock and purse sets the bound: with 10 in stock, 4 bought and 250 points at a
  // price of 60, 6 remain but only 4 can be paid, so most is 4.
  m_ui.Quantity.Show({.itemId = static_cast<uint16_t>(goods->itemId),
                      .price = goods->price,
                      .shown = remaining,
                      .most = std::min(remaining, CountPayable(m_kind.points(*hero), goods->price))});
}

// After a refusal the panel stays open for another count; after sending it closes without waiting
// for the answer.
void PointShop::Buy(int32_t count) {
  if (const int32_t reason = ReasonAgainst(count)) return Say(UICommon::GetString(reason));
  m_kind.buy(m_place, m_goods, count);
  m_ui.Quantity.Close();
}

// Why it cannot be bought, as a client text; 0 when it can. The server's refusals have the same texts.
int32_t PointShop::ReasonAgainst(int32_t count) const {
  // Each value is the distance of its text from m_kind.refusals, so SoldOut, which is 5, gives
  // refusals + 5. The values have to follow the order of the client texts.
  enum Refusal {
    Unknown = 1,
    OtherGoods = 3,
    TooFewPoints,
    SoldOut,
    TooFewLeft,
    NoItem,
    BagFull,
    BadCount = 10,
    HasPet
  };
  const auto because = [this](Refusal refusal) { return m_kind.refusals + refusal; };
  // Comes first, so that the sums and products below work with a count from 1 to 99.
  if (count < 1 || count > 99) return because(BadCount);
  const HeroFeatures* hero = FeaturesOfHero();
  const auto goods = m_kind.goods(m_goods);
  if (!hero || !goods) return because(Unknown);
  const CItemCommon* item = ItemOf(*goods);
  if (!item) return because(NoItem);
  if (m_kind.sellsPets && item->IsPet() && WZ_APetMgr::Instance().GetAPetDataByCsvID(item->shUseGetSkill[0]))
    return because(HasPet);
  const PointOffer offer = m_kind.offer(*hero, m_place);
  if (offer.id != m_goods) return because(OtherGoods); // new offers have come meanwhile
  // Stands ahead of the next test, which would also hold with nothing left and would then give the
  // text for too few.
  if (offer.bought >= goods->stock) return because(SoldOut);
  // With a stock of 5 and 3 bought, a count of 2 passes and 3 is refused.
  if (offer.bought + count > goods->stock) return because(TooFewLeft);
  // Multiplied in 64 bits, because 99 pieces at 30,000,000 would not fit in 32.
  if (int64_t{count} * goods->price > m_kind.points(*hero)) return because(TooFewPoints);
  // One empty slot is enough here, whatever the count.
  if (CItemBag2::GetInstance().GetNullItemCount() < 1) return because(BagFull);
  return 0;
}

} // namespace orvane
