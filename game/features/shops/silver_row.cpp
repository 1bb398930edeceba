// Which amounts are for sale, and buying one.
#include "game/features/shops/silver_row.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/features/items/item_tips.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/slots/hero_view.h"
#include "game/tables/item_detail.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <set>

namespace orvane {

static std::vector<const CDiamondPair*> SilverForSale() {
  static std::set<int32_t> logged;
  std::vector<const CDiamondPair*> products;
  for (const CDiamondPair& product : CDiamondTable::GetDiamonList()) {
    if (product.IsMonthlyCard() || !product.m_bIsShow) continue;
    if (CItemDetail::GetTheItemDetail().GetItemByID(product.GetItemID()))
      products.push_back(&product);
    else if (logged.insert(product.m_nID).second)
      DebugCustom::LogError(FormatText("The product {0} has no item", {product.m_nID}));
  }
  std::ranges::sort(products, {}, &CDiamondPair::m_nID);
  return products;
}

static uint16_t PresentOf(const CDiamondPair& product, int32_t timesBought) {
  const bool isFirst = timesBought < 1 && product.m_nFirstRechargeGetItem > 0;
  return static_cast<uint16_t>(isFirst ? product.m_nFirstRechargeGetItem : std::max(product.m_nGetItem, 0));
}

void FillSilverRows(SilverRows& rows, SilverTips tips) {
  const std::vector<const CDiamondPair*> products = SilverForSale();
  rows.Fill(products.size(), [&](SilverRow& row, size_t i) {
    const CDiamondPair& product = *products[i];
    const HeroView* hero = HeroView::Get();
    const int32_t timesBought = hero ? hero->GetCharVar(product.m_nByTaskID) : 0;
    row.product = product.m_nID;
    row.toldItem = tips == SilverTips::OfPresent ? PresentOf(product, timesBought) : product.GetItemID();
    row.Label_YuanBao->SetText(std::to_string(product.m_nGetDiamond) + UICommon::GetString(eEnumType_Silver));
    row.Label_FirstBerDoubleTag->SetText(product.m_strFirstReche_UITips);
    row.Label_FirstBerDoubleTag.SetActive(timesBought == 0);
    row.Label_NormalBerTag->SetText(product.m_strGive_UITips);
    row.Label_NormalBerTag.SetActive(timesBought > 0);
    UICommon::SetItemBaseIcon(row.Item, product.GetItemID(), {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
    SetButtonText(row.Button_Buy, product.m_strRMB);
  });
}

void SellSilver(SilverRow& row) {
  row.Item.OnClick([&row] {
    if (row.toldItem) ShowItemInfo({.itemId = row.toldItem});
  });
  row.Button_Buy.OnClick([&row] {
    const CDiamondPair* product = CDiamondTable::GetDiamondPair(row.product);
    if (!product) return;
    SendValues<Msg_C_S_Req_Tesk_Discount>(0); // no pack comes with it
    BuyVIPItem(product);
  });
}

} // namespace orvane
