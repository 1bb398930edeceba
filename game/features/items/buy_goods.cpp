// Counts and prices, and buying what is sold on the spot.
#include "game/features/items/buy_goods.h"

#include "engine/core/number.h"
#include "game/core/logic_common.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_bag.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/jump_tables.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/captions.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void WZ_GeneralBuyGoodsInfoLogic::InitData() {
  m_ui.Button_Confirm.OnClick([this] {
    SetVisible(false);
    if (m_confirm) m_confirm(BuyCount());
  });
  m_ui.Button_MakeClose.OnClick([this] { SetVisible(false); });
  m_count.Bind(m_ui.Input_SelNum.Get(), m_ui.Button_DecMakeNum, m_ui.Button_AddMakeNum, m_ui.Button_MaxMakeNum);
  m_count.CountUnreadableAs(1);
  m_count.OnPick([this] { ShowTotal(); });
  m_count.SetLimit([this]() -> int32_t {
    if (m_goods.type == emHero) return 1;
    return m_goods.price > 0 ? static_cast<int32_t>(std::clamp<int64_t>(HeldSilver() / m_goods.price, 1, 99)) : 99;
  });
}

void WZ_GeneralBuyGoodsInfoLogic::ShowTotal() const {
  const int64_t total = int64_t{BuyCount()} * m_goods.price;
  m_ui.Label_TotalPrices->SetText(LogicCommon::FormatCommonNumString(total));
  m_ui.Label_Has->SetText(LogicCommon::FormatCommonNumString(HeldSilver()));
  m_ui.Button_Confirm->SetEnabled(HeldSilver() >= total);
}

bool WZ_GeneralBuyGoodsInfoLogic::ShowGoods() {
  SceneObject* slot = m_ui.ItemBaseInfo.GetObject();
  if (m_goods.type == emHero) {
    const CHeroPair* hero = CHeroTable::GetHeroPair(m_goods.id);
    if (!hero) return false;
    m_ui.Label_ItemDesc->SetText(hero->m_strDesc);
    UICommon::SetHeroBaseIcon(slot, static_cast<uint16_t>(m_goods.id), {.nQuality = hero->m_nQuality, .nHeroLevel = 1});
    return true;
  }
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(m_goods.id);
  if (!item) return false;
  m_ui.Label_ItemDesc->SetText(item->strItemDesc);
  UICommon::SetItemBaseIcon(slot, item->ustItemID, {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  return true;
}

void WZ_GeneralBuyGoodsInfoLogic::ShowBuyInfo(const Goods& goods, int32_t count, Confirm confirm) {
  m_goods = goods;
  m_confirm = std::move(confirm);
  SetVisible(true);
  if (!ShowGoods()) return SetVisible(false);
  SetBuyCount(count);
  m_ui.Label_Title->SetText(goods.title.empty() ? "购买数量" : goods.title);
  m_ui.Label_Price->SetText(LogicCommon::FormatCommonNumString(goods.price));
  if (!goods.name.empty()) SetSlotName(m_ui.ItemBaseInfo, goods.name);
}

// What is sold on the spot

// Why it cannot be bought, as a client text; none when it can.
static int32_t ReasonAgainst(const CJumpToShop_wzPair* row, int32_t itemId, int32_t count) {
  const bool reasons[] = {!row,
                          row && row->m_nItemID != itemId,
                          row && (count < 1 || count > row->m_nOnceMax),
                          !CItemDetail::GetTheItemDetail().GetItemByID(itemId),
                          row && (row->m_nSilverPrice < 1 || int64_t{count} * row->m_nSilverPrice > HeldSilver()),
                          CItemBag2::GetInstance().GetNullItemCount() < 1};
  const auto found = std::ranges::find(reasons, true);
  return found == std::end(reasons)
             ? eEnumType_None
             : eEnumType_WZ_JumpToShop_Buy_Condition_Err1 + static_cast<int32_t>(found - reasons);
}

void WZ_GeneralBuyGoodsInfoLogic::Open(int32_t itemId) { OfferGoods(static_cast<uint16_t>(itemId), 1); }

bool OfferGoods(uint16_t itemId, int64_t missing) {
  const CJumpToShop_wzPair* row = CJumpToShop_wzTable::GetJumpOptionByID(itemId);
  auto* box = WZ_GeneralBuyGoodsInfoLogic::GetInstance();
  if (!row || !box) return false;
  box->ShowBuyInfo({.id = itemId, .price = row->m_nSilverPrice}, Saturate<int32_t>(missing),
                   [itemId, index = row->m_nIndex](int32_t count) {
                     const int32_t reason =
                         ReasonAgainst(CJumpToShop_wzTable::GetJumpToShop_wzPair(index), itemId, count);
                     if (reason)
                       MessageTipsLogic::Toast(UICommon::GetString(reason));
                     else
                       SendValues<Msg_C_S_Req_Tesk_JumpToShop_Buy>(index, count);
                   });
  return true;
}

} // namespace orvane
