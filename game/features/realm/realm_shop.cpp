#include "game/features/realm/realm_shop.h"

#include "game/core/logic_common.h"
#include "game/features/arena/track.h"
#include "game/features/heroes/treasures.h"
#include "game/features/realm/realm_data.h"
#include "game/features/reply_row.h"
#include "game/tables/item_detail.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/text_ids/realm.h"
#include "game/tables/treasure_table.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/order_name.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static int64_t Points() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetData(TYPE_CharAttr_MiJingJiFen) : 0;
}

static int32_t Bought(const CMiJing_ShopPair& goods) {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(goods.m_nTaskID) : 0;
}
static int32_t Left(const CMiJing_ShopPair& goods) { return std::max(goods.m_nTaskMax - Bought(goods), 0); }

// The first three cost half.
static int64_t TotalPrice(const CMiJing_ShopPair& goods, int32_t count) {
  constexpr int32_t kCheap = 3;
  const int64_t cheap = std::clamp(kCheap - Bought(goods), 0, count), price = goods.m_nNeedPrice;
  return price * (count - cheap) + price * cheap / 2;
}

static bool IsOnSale(const CMiJing_ShopPair& goods) {
  return !goods.IsBaoWu() || goods.m_nUnLockNeedItem < 1 ||
         Treasures::GetSinglTreasureByIndex(goods.m_nUnLockNeedItem).byStarLevel > 0;
}

static const CItemCommon* ItemOf(const CMiJing_ShopPair& goods) {
  return goods.IsItem() ? CItemDetail::GetTheItemDetail().GetItemByID(goods.m_nItemID) : nullptr;
}

// --- The goods ---

void Entry_Sp_ItemInfoCtrl::UpdateInfo(const CMiJing_ShopPair& goods) {
  ShopID = goods.m_nID;
  const CItemCommon* item = ItemOf(goods);
  const CTreasurePair* treasure = goods.IsBaoWu() ? CTreasureTable::GetTreasurePair(goods.m_nItemID) : nullptr;
  const int32_t quality = treasure ? treasure->m_nQuality : item ? item->ustLevel : 0;
  const bool isLeft = Left(goods) > 0, isCheap = Bought(goods) < goods.m_nDiscount;
  Object().SetName(OrderName(isLeft ? 'a' : 'b', goods.m_nID));

  Label_Name->SetText(UICommon::QualityColorString(quality) + (treasure ? treasure->m_strName + "碎片"
                                                               : item   ? std::string(item->strItemName)
                                                                        : ""));
  Label_ItemDesc->SetText(goods.m_strItemDesc);
  Label_Cnt->SetText(std::to_string(goods.m_nItemNum));
  Label_Price->SetText(std::to_string(isCheap ? goods.m_nNeedPrice / 2 : goods.m_nNeedPrice));
  Label_Remaining->SetText(FormatText("剩余:{0}", {Left(goods)}));
  Sprite_Quality->SetSpriteName("Icon_" + std::to_string(quality));
  if (const auto* atlases = IconAtlasLogic::GetInstance(); atlases && treasure)
    atlases->SetSpriteInfo(Sprite_Icon.Get(), treasure->m_strDebrisIcon, eShowType_Treasure, false);
  else if (item)
    UICommon::SetUISpriteIcon(Sprite_Icon, item->ustItemID, true);
  else
    Sprite_Icon->SetSpriteName("");
  for (const Bound<Label>* label : {&Label_Price, &Label_Remaining}) label->SetActive(isLeft);
  Button_By.SetActive(isLeft);
  Sprite_ShouQin.SetActive(!isLeft);
  Sprite_Discount.SetActive(isCheap);
}

void RealmShop::InitData() {
  Panel_Shop.SetActive(false);
  Panel_ConfirmNum.SetActive(false);
  ShowHelpOnClick(Button_HelpTips, eEnumType_WZ_Fight_MiJing_ShopHelp);
  Grid_Sp_ItemList.OnCreate(
      [this](Entry_Sp_ItemInfoCtrl& row) { row.Button_By.OnClick([this, &row] { ShowConfirmNum(row.ShopID); }); });
  m_count.Bind(Input_SelNum.Get(), Button_DecMakeNum, Button_AddMakeNum, Button_MaxMakeNum);
  m_count.OnPick([this] { ShowTotal(); });
  m_count.SetLimit([this] {
    constexpr int32_t kAtOnce = 255;
    const CMiJing_ShopPair* goods = CMiJing_ShopTable::GetMiJing_ShopPair(m_chosen);
    const CItemCommon* item = goods ? ItemOf(*goods) : nullptr;
    return goods ? std::min(Left(*goods), item && item->IsExclusive() ? 1 : kAtOnce) : 0;
  });
  Button_Confirm.OnClick([this] { Buy(); });
  Button_CloseConfirmNum.OnClick([this] { ShowConfirmNum(0); });
}

void RealmShop::Refresh(bool reset) {
  Label_Currency->SetText(std::to_string(Points()));
  ShowTotal(); // a new season may have begun
  ShowTimeLeft();
  std::vector<const CMiJing_ShopPair*> onSale;
  for (const CMiJing_ShopPair& goods : CMiJing_ShopTable::Rows())
    if (IsOnSale(goods)) onSale.push_back(&goods);
  Grid_Sp_ItemList.Fill(onSale.size(), [&](Entry_Sp_ItemInfoCtrl& row, size_t i) { row.UpdateInfo(*onSale[i]); });
  if (reset) UICommon::ResetPosition_ScrollViewInParent(Grid_Sp_ItemList.GetObject());
}

void RealmShop::ShowTimeLeft() const {
  if (const int64_t end = MiJingData::GetAreaPassData().n64LastTime; end > 0)
    Label_LeftTime->SetText(SeasonTimeLeft(end));
}

// --- How many ---

void RealmShop::ShowConfirmNum(int32_t id) {
  const CMiJing_ShopPair* goods = CMiJing_ShopTable::GetMiJing_ShopPair(id);
  Panel_ConfirmNum.SetActive(goods);
  if (!goods) return;
  m_chosen = id;
  const CItemCommon* item = ItemOf(*goods);
  const int64_t count = goods->m_nItemNum;
  UICommon::ClearItemIcon(ItemBaseInfo, true, false);
  if (item)
    UICommon::SetItemBaseIcon(ItemBaseInfo, item->ustItemID,
                              {.nCount = count, .bIsShowCount = true, .bShowItemName = true});
  else if (goods->IsBaoWu())
    UICommon::SetBaoWuBaseIcon(ItemBaseInfo, static_cast<uint16_t>(goods->m_nItemID),
                               {.nCount = count, .bIsShowCount = true, .bShowItemName = true, .bDebrisIcon = true});
  Label_ItemDesc->SetText(goods->m_strItemDesc);
  const bool isFree = !item || !item->IsExclusive();
  const float shade = isFree ? 1 : 0.5f;
  for (const Bound<Button>* button : {&Button_DecMakeNum, &Button_AddMakeNum, &Button_MaxMakeNum}) {
    UICommon::ShowBtnColor(*button, shade, shade, shade, 1);
    (*button)->SetEnabled(isFree);
  }
  m_count.Pick(1);
}

void RealmShop::ShowTotal() const {
  const CMiJing_ShopPair* goods = CMiJing_ShopTable::GetMiJing_ShopPair(m_chosen);
  Label_Price->SetText(std::to_string(goods ? Left(*goods) : 0));
  Label_TotalPrices->SetText(LogicCommon::FormatCommonNumString(goods ? TotalPrice(*goods, m_count.Count()) : 0));
  Label_TotalCurrency->SetText(LogicCommon::FormatCommonNumString(Points()));
}

void RealmShop::Buy() const {
  const CMiJing_ShopPair* goods = CMiJing_ShopTable::GetMiJing_ShopPair(m_chosen);
  if (!goods) return;
  if (Left(*goods) < 1) return Say("售罄");
  const int64_t total = TotalPrice(*goods, m_count.Count());
  if (total < 1 || Points() < total) return Say(UICommon::GetString(eEnumType_MiJing_Shop_JiFen));
  SendValues<Msg_C_S_Req_MiJing_ShopBuy>(goods->m_nID, m_count.Count());
}

} // namespace orvane
