// What the panel shows, and the bounds of the count.
#include "game/features/shops/quantity_panel.h"

#include "game/features/items/item_tips.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

// Asks for a count between a least and a most and hands it to the shop's callback. InitData must
// come before Show, which uses the price writer stored there; Show sets the bounds, and each pick
// rewrites the total.
static constexpr int32_t kMostAtOnce = 99;

// Clamped before it is narrowed: 250 at 60 gives 4, and 1,000,000 at 1 gives 99.
int32_t CountPayable(int64_t purse, int64_t price) {
  return price > 0 ? static_cast<int32_t>(std::clamp<int64_t>(purse / price, 0, kMostAtOnce)) : 0;
}

void QuantityPanel::InitData(Write price, std::function<void(int32_t count)> confirm) {
  m_write = price;
  m_count.Bind(Input_SelNum.Get(), Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum);
  // Read from m_goods when asked, so Show need not set the limit anew.
  m_count.SetLimit([this] { return m_goods.most; });
  m_count.OnPick([this] { ShowTotal(); });
  Button_Confirm.OnClick([this, confirm = std::move(confirm)] { confirm(m_count.Count()); });
  Button_CloseConfirmNum.OnClick([this] { Close(); });
  ItemBaseInfo.OnClick([this] { ShowItemInfo({.itemId = m_goods.itemId}); });
  Close();
}

void QuantityPanel::Show(const PricedGoods& goods) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(goods.itemId);
  if (!item) return;
  m_goods = goods;
  const bool isFixed = goods.lot > 0 || item->IsExclusive() || item->IsEquip();
  // A lot is its own maximum; exclusive items and equipment are held to one.
  m_goods.most = goods.lot > 0 ? goods.lot : std::min(goods.most, isFixed ? 1 : kMostAtOnce);
  Panel_ConfirmNum.SetActive(true);
  UICommon::SetItemBaseIcon(
      ItemBaseInfo, goods.itemId,
      {.nCount = goods.shown, .bIsShowCount = goods.shown > 0, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  Label_Price->SetText(m_write(goods.price));
  Label_ItemDesc->SetText(item->strItemDesc);
  for (const Bound<Button>* button : {&Button_AddMakeNum, &Button_DecMakeNum, &Button_MaxMakeNum}) {
    const float shade = isFixed ? 0.5f : 1;
    UICommon::ShowBtnColor(*button, shade, shade, shade, 1);
    (*button)->SetEnabled(!isFixed);
  }
  m_count.SetLeast(std::max(goods.lot, 1));
  m_count.Pick(1);
}

void QuantityPanel::ShowTotal() const {
  // A lot has one price for the whole: 10 for 500 cost 500, whereas 3 single ones at 60 cost 180.
  Label_TotalPrices->SetText(m_write(m_goods.price * (m_goods.lot > 0 ? 1 : m_count.Count())));
}

} // namespace orvane
