// Filling the bag's list, and buying more room.
#include "game/features/items/pack_window.h"

#include "game/features/heroes/hero_roster.h"
#include "game/features/items/equip_choice.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/slot_purchase.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void WZ_GameMain_PackLogic::InitData() {
  m_tabs.Add(m_ui.RadioButton_All, eType_All);
  m_tabs.Add(m_ui.RadioButton_Equip, eType_Equip);
  m_tabs.Add(m_ui.RadioButton_Elixir, eType_Elixir);
  m_tabs.Add(m_ui.RadioButton_SkillBook, eType_MijiReel);
  m_tabs.Add(m_ui.RadioButton_Other, eType_Other);
  m_tabs.OnChoose([this](EShowType type) { ShowPack(type); });
  ShowTipsOnClick(m_ui.Grid_ItemList);
  m_ui.Button_AddPackCell.OnClick([this] { AddPackCell(); });
  m_ui.Button_AutoUse.OnClick([this] { SetAutoUseItem(!m_bAutoUseItem); });
  m_ui.Button_Yes.OnClick([this] {
    m_ui.Panel_BuyPack.SetActive(false);
    BuyBagSlot();
  });
  m_ui.Button_No.OnClick([this] {
    SetAutoUseItem(false);
    m_ui.Panel_BuyPack.SetActive(false);
  });
  m_ui.Button_AutoSell.SetActive(false);
  m_ui.Panel_BuyPack.SetActive(false);
}

void WZ_GameMain_PackLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  m_ui.Panel_BuyPack.SetActive(false);
  if (bShow) ShowPack(eType_Other);
}

void WZ_GameMain_PackLogic::ShowPack(EShowType eType) {
  CurShowType = eType;
  Refresh(true);
}

// The best piece for each part, if it is stronger than what the main hero wears there.
static std::vector<const CCharItem*> BetterEquips() {
  std::vector<const CCharItem*> better;
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  for (int32_t part = 0; hero && part < c_equipParts; part++) better.push_back(BetterEquip(*hero, part));
  return better;
}

void WZ_GameMain_PackLogic::ShowItems() {
  const auto items = FilterShowItems(CurShowType, BagItems()), better = BetterEquips();
  m_ui.Grid_ItemList.Fill(items.size(), [&](ItemCell& cell, size_t i) {
    cell.Show(*items[i], ItemTips::InBag);
    cell.MarkBetter(std::ranges::count(better, items[i]) != 0);
  });
}

void WZ_GameMain_PackLogic::Refresh(bool bResetPos) {
  const CItemBag2& bag = CItemBag2::GetInstance();
  if (!bag.HasCome()) return;
  m_tabs.Show(CurShowType);
  ShowCounts();
  ShowItems();
  if (bResetPos) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ItemList.GetObject());
  m_ui.Label_PackCellNum->SetText(std::to_string(bag.GetNowBagSize() - bag.GetNullItemCount()));
  m_ui.Label_PackCellMax->SetText(std::to_string(bag.GetNowBagSize()));
}

void WZ_GameMain_PackLogic::ShowCounts() {
  const struct {
    const Bound<Toggle>& tab;
    EShowType type;
    int32_t text;
  } tabs[] = {{m_ui.RadioButton_Equip, eType_Equip, eEnumType_WZ_Pack_ItemCount_Equip},
              {m_ui.RadioButton_Elixir, eType_Elixir, eEnumType_WZ_Pack_ItemCount_Elixir},
              {m_ui.RadioButton_SkillBook, eType_MijiReel, eEnumType_WZ_Pack_ItemCount_SkillBook},
              {m_ui.RadioButton_Other, eType_Other, eEnumType_WZ_Pack_ItemCount_Other}};
  for (const auto& [tab, type, text] : tabs) SetButtonText(tab, UICommon::GetString(text, CountStacks(type)));
}

void WZ_GameMain_PackLogic::SetAutoUseItem(bool autoUse) {
  m_bAutoUseItem = autoUse;
  m_ui.Toggle_AutoUse->SetValue(autoUse);
}

static std::string CountOf(int32_t itemId, int32_t count) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  return item ? item->strItemName + "*" + std::to_string(count) : "";
}

void WZ_GameMain_PackLogic::AddPackCell() {
  SlotPrice price;
  if (!CheckBagPrice(price)) return;
  if (m_bAutoUseItem) return BuyBagSlot();
  constexpr int32_t kSilver = 2;
  const std::string question = UICommon::GetString(eEnumType_AddBagCellInfo) + "\n" +
                               CountOf(price.itemId, price.itemCount) + "  " + CountOf(kSilver, price.silver);
  m_ui.Label_MessageInfo->SetText(question);
  if (IsShow()) return m_ui.Panel_BuyPack.SetActive(true);
  if (auto* box = MessageBoxLogic::GetInstance()) // the panel lies in this window, which is hidden
    box->Show(
        UICommon::GetString(eEnumType_WarmAlarm), question,
        [](bool yes) {
          if (yes) BuyBagSlot();
        },
        eTypeYesNo);
}

} // namespace orvane
