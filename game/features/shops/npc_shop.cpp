// The goods of a villager or the lots of the profiteer, how many are left, and buying them.
#include "game/features/shops/npc_shop.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/table_common.h"
#include "game/data/task_count.h"
#include "game/data/time_text.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/shop_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

static constexpr int32_t kProfiteer = 0;

namespace {

struct Limit {
  int32_t most = 0, bought = 0; // 0: there is none
  bool IsSet() const { return most > 0; }
  int32_t Left() const { return most - bought; }
  bool IsUsedUp() const { return IsSet() && Left() < 1; }
};

} // namespace

static Limit LimitOf(int32_t npc, int32_t goods) {
  for (const CNpcShopListPair* row : CNpcShopListTable::GetNpcShopItems(npc))
    if (row->m_nNpcShopID == goods && row->m_nTaskID > 0)
      return {row->m_nTaskCount, CTaskCount::Instance().GetTaskCount(row->m_nTaskID)};
  return {};
}

static const CItemCommon* ItemOf(const CNpcShopItemPair* goods) {
  return goods ? CItemDetail::GetTheItemDetail().GetItemByID(goods->m_nItemId) : nullptr;
}

static std::string WriteMoney(int64_t money) { return LogicCommon::FormatMoneyString(money); }

void WZ_NpcShopLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Quantity.InitData(WriteMoney, [this](int32_t count) { Buy(count); });
  m_ui.Grid_EntryListShopItem.OnCreate([this](Entry_ProfiteerShopItemCtrl& entry) {
    entry.OnClick([this, &entry] { Choose(entry); });
    entry.ItemBaseIcon.OnClick([&entry] {
      const CNpcShopItemPair* goods = CNpcShopItemTable::GetNpcShopItemPair(entry.NpcShopId);
      if (goods) ShowItemInfo({.itemId = static_cast<uint16_t>(goods->m_nItemId)});
    });
  });
}

void WZ_NpcShopLogic::ShowShop(int32_t npc) {
  CurNpcShopId = npc;
  m_ui.Quantity.Close(); // it may ask for the good of another shop
  SetVisible(true);
  Refresh();
  OnSecond();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntryListShopItem.GetObject());
}

void WZ_NpcShopLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) m_ui.Quantity.Close();
}

static std::vector<int32_t> GoodsOf(int32_t npc) {
  if (npc != kProfiteer) return CNpcShopListTable::GetNpcShopItemIDs(npc);
  const HeroFeatures* hero = FeaturesOfHero();
  return hero ? std::vector<int32_t>(hero->cShopNpcSellItem.begin(), hero->cShopNpcSellItem.end())
              : std::vector<int32_t>();
}

static std::string LevelOf(const CItemCommon& item) {
  const CItemEquip* armour = item.IsArmour() ? item.Equip() : nullptr;
  if (armour) return UICommon::GetString(eEnumType_NeedLevel, armour->ustNeedWearLevel);
  return item.IsReel() ? TableCommon::GetSkillPinjin(item.ustLevel) : std::string();
}

static void ShowGoods(Entry_ProfiteerShopItemCtrl& entry, const CNpcShopItemPair& goods, const Limit& limit) {
  const CItemCommon& item = *ItemOf(&goods);
  UICommon::SetItemBaseIcon(entry.ItemBaseIcon, item.ustItemID,
                            {.nCount = goods.m_nNumber,
                             .bIsShowCount = goods.IsProfiteerShop(),
                             .eMeetColor = eType_MeetSet1,
                             .bShowItemName = true});
  entry.Label_Price->SetText(WriteMoney(goods.m_nSilverPrice));
  const std::string level = LevelOf(item);
  entry.Label_Lv.SetActive(!level.empty());
  entry.Label_Lv->SetText(level);
  entry.Label_Max.SetActive(limit.IsSet() && !limit.IsUsedUp());
  entry.Label_Max->SetText(std::to_string(limit.Left()));
  entry.Sprite_ShouQin.SetActive(limit.IsUsedUp());
}

void WZ_NpcShopLogic::Refresh() {
  m_ui.Label_Time.SetActive(CurNpcShopId == kProfiteer);
  const std::vector<int32_t> goods = GoodsOf(CurNpcShopId);
  std::vector<int32_t> places; // of those that exist: a place of the profiteer's is empty when it was sold
  for (int32_t place = 0; place < static_cast<int32_t>(goods.size()); place++)
    if (ItemOf(CNpcShopItemTable::GetNpcShopItemPair(goods[static_cast<size_t>(place)]))) places.push_back(place);
  m_ui.Label_Nothing.SetActive(places.empty());
  m_ui.Grid_EntryListShopItem.Fill(places.size(), [&](Entry_ProfiteerShopItemCtrl& entry, size_t i) {
    entry.NpcShopIndex = places[i];
    entry.NpcShopId = goods[static_cast<size_t>(places[i])];
    ShowGoods(entry, *CNpcShopItemTable::GetNpcShopItemPair(entry.NpcShopId), LimitOf(CurNpcShopId, entry.NpcShopId));
  });
}

void WZ_NpcShopLogic::Choose(const Entry_ProfiteerShopItemCtrl& entry) {
  const CNpcShopItemPair* goods = CNpcShopItemTable::GetNpcShopItemPair(entry.NpcShopId);
  const CItemCommon* item = ItemOf(goods);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!item || !hero) return;
  const Limit limit = LimitOf(CurNpcShopId, entry.NpcShopId);
  if (limit.IsUsedUp()) return Say(UICommon::GetString(eEnumType_WZ_Shop_BuyItemTips));
  CurNpcShopItemId = entry.NpcShopId;
  CurNpcShopIndex = entry.NpcShopIndex;
  const int32_t payable = CountPayable(hero->m_values.GetAllMoney(), goods->m_nSilverPrice);
  const bool isLot = goods->IsProfiteerShop(), isPiled = !item->IsExclusive() && !item->IsEquip();
  m_ui.Quantity.Show({.itemId = static_cast<uint16_t>(goods->m_nItemId),
                      .price = goods->m_nSilverPrice,
                      .shown = isLot ? goods->m_nNumber : 0,
                      .most = limit.IsSet() && isPiled ? limit.Left() : payable,
                      .lot = isLot ? goods->m_nNumber : 0});
}

// Whether he can pay is the server's to say.
void WZ_NpcShopLogic::Buy(int32_t count) const {
  const CNpcShopItemPair* goods = CNpcShopItemTable::GetNpcShopItemPair(CurNpcShopItemId);
  if (!goods) return;
  if (CItemBag2::GetInstance().GetNullItemCount() < 1)
    return Say(UICommon::GetString(eEnumType_WZ_NpcShop_Condition_Err13));
  WZ_Net::Send_C_S_Tesk_BuyNpcShopItem(goods->IsProfiteerShop() ? CurNpcShopIndex : CurNpcShopId, CurNpcShopItemId,
                                       count);
}

void WZ_NpcShopLogic::OnSecond() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int64_t end = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_ResetMap_Other) : 0;
  if (end == 0) return m_ui.Label_Time->SetText("");
  const int64_t left = std::max<int64_t>(end - CServerTime::Instance().GetNowTime(), 0);
  m_ui.Label_Time->SetText(
      UICommon::GetString(eEnumType_WZ_NpcShop_Time, FormatTimeSpan(TimeSpan::FromSeconds(left), "hh:mm:ss")));
}

} // namespace orvane
