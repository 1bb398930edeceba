// Filling the furnace, and foreseeing what it gives.
#include "game/features/home/smelt_window.h"

#include "game/features/heroes/hero_net.h"
#include "game/features/home/smelting.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static const CCharItem* InBag(int64_t onlyId) {
  return onlyId == 0 ? nullptr : CItemBag2::GetInstance().GetItemByOnlyeID(onlyId);
}

// The weakest first.
template <class Wanted> static std::vector<const CCharItem*> EquipmentInBag(const Wanted& isWanted) {
  using Rank = std::tuple<int, uint16_t, uint16_t>;
  std::vector<std::pair<Rank, const CCharItem*>> ranked;
  const CItemBag2& bag = CItemBag2::GetInstance();
  for (int32_t place = 0; place < bag.GetNowBagSize(); place++) {
    const CCharItem* item = bag.GetItemByIndex(place);
    const CItemCommon* record =
        item->IsNull() ? nullptr : CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID);
    const CItemEquip* equip = record ? record->Equip() : nullptr;
    const int affixes = item->CountAffixNum();
    if (equip && isWanted(affixes))
      ranked.push_back({{affixes, equip->ustNeedWearLevel, item->itembaseinfo.ustItemID}, item});
  }
  std::ranges::stable_sort(ranked, {}, [](const auto& entry) { return entry.first; });
  std::vector<const CCharItem*> items;
  for (const auto& [rank, item] : ranked) items.push_back(item);
  return items;
}

void WZ_Home_SmeltLogic::InitData() {
  m_ui.Panel_Selector.SetActive(false);
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Smith.OnClick([this] {
    SetVisible(false);
    if (Logic* smithy = FindLogic(eUI_WZ_Home_Smith)) smithy->Open(0);
  });
  for (size_t place = 0; place < kPlaces; place++)
    m_ui.Button_SmithItem[static_cast<int>(place)].OnClick([this, place] { ClickSmithItem(place); });
  for (size_t i = 0; i < bFilterChecked.size(); i++) {
    const Bound<Toggle>& box = m_ui.CheckBox_Quality[static_cast<int>(i)];
    box.OnClick([this, i, &box] { bFilterChecked[i] = box->Value(); });
  }
  m_ui.Button_AutoFill.OnClick([this] { AutoFill(); });
  m_ui.Button_StartSmelt.OnClick([this] { WZ_HeroDataNet::Send_C_S_Hero_Smelt(SelectedItemOnlyID); });
  m_ui.Button_CloseSelector.OnClick([this] { m_ui.Panel_Selector.SetActive(false); });
  m_ui.Grid_EntryList.OnCreate([this](Entry_SmeltMaterialCtrl& row) {
    row.OnClick([this, &row] { InsertSelectedItem(row.ItemOnlyId); });
    row.ItemBaseIcon.OnClick([&row] {
      if (const CCharItem* item = InBag(row.ItemOnlyId))
        ShowItemInfo({.itemId = item->itembaseinfo.ustItemID, .itemOnlyId = row.ItemOnlyId});
    });
  });
  m_ui.Grid_SmeltPreviewItems.OnCreate([this](Entry_SmeltPreviewItemCtrl& row) {
    row.OnClick([this, &row] {
      m_ui.Panel_Selector.SetActive(false);
      ShowItemInfo({.itemId = row.ItemID});
    });
  });
}

void WZ_Home_SmeltLogic::Open(int32_t) {
  if (!IsShow()) SetVisible(true);
  ClearSelectedItem();
  Refresh();
}

void WZ_Home_SmeltLogic::OnDataChanged() {
  Refresh();
  if (m_ui.Panel_Selector && m_ui.Panel_Selector->ActiveSelf()) ShowSelector_Equip();
}

void WZ_Home_SmeltLogic::Clear() {
  ClearSelectedItem();
  m_ui.Panel_Selector.SetActive(false);
}

void WZ_Home_SmeltLogic::Refresh() {
  const bool isEmpty = std::ranges::count(SelectedItemOnlyID, 0) == static_cast<std::ptrdiff_t>(kPlaces);
  m_ui.Panel_ResultInfo.SetActive(!isEmpty);
  m_ui.Panel_TipsAlert.SetActive(isEmpty);
  m_ui.Button_StartSmelt.SetActive(!isEmpty);
  m_ui.Button_AutoFill.SetActive(isEmpty);
  m_ui.Label_Smelt_Tips->SetText(UICommon::GetString(eEnumType_WZ_SmeltUI_SelectItem_Tips));
  for (size_t place = 0; place < kPlaces; place++) {
    SceneObject* slot = m_ui.Button_SmithItem[static_cast<int>(place)];
    UICommon::ClearItemIcon(slot, true, true);
    UICommon::SetItemBaseIcon(slot, InBag(SelectedItemOnlyID[place]), {.bSelected = true});
  }
  for (size_t i = 0; i < bFilterChecked.size(); i++)
    m_ui.CheckBox_Quality[static_cast<int>(i)]->SetValue(bFilterChecked[i]);
  if (!isEmpty) ShowPreview();
}

void WZ_Home_SmeltLogic::ShowPreview() {
  constexpr uint16_t kMoney = 1;
  SmeltedMaterials materials;
  for (int64_t id : SelectedItemOnlyID)
    if (const CCharItem* item = InBag(id)) AddSmelted(*item, materials);
  materials.Remove(kMoney);
  const std::vector<std::pair<uint16_t, int32_t>> shown(materials.begin(), materials.end());
  m_ui.Grid_SmeltPreviewItems.Fill(shown.size(), [&](Entry_SmeltPreviewItemCtrl& row, size_t i) {
    row.ItemID = shown[i].first;
    UICommon::ClearItemIcon(row.ItemBaseIcon, true, false);
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, row.ItemID,
                              {.nCount = shown[i].second, .bIsShowCount = true, .bShowItemName = true});
  });
}

// --- What goes in ---

bool WZ_Home_SmeltLogic::IsSelected(int64_t itemOnlyId) const {
  return std::ranges::count(SelectedItemOnlyID, itemOnlyId) > 0;
}

void WZ_Home_SmeltLogic::ClickSmithItem(size_t place) {
  if (!InBag(SelectedItemOnlyID[place])) { // empty, or what lay there is gone
    CurCtrlIndex = place;
    ShowSelector_Equip();
    return UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntryList.GetObject());
  }
  SelectedItemOnlyID[place] = 0;
  Refresh();
}

void WZ_Home_SmeltLogic::ShowSelector_Equip() {
  m_ui.Panel_Selector.SetActive(true);
  const auto items = EquipmentInBag([](int) { return true; });
  m_ui.Grid_EntryList.Fill(items.size(), [&](Entry_SmeltMaterialCtrl& row, size_t i) {
    row.ItemOnlyId = items[i]->itembaseinfo.nOnlyInt;
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, items[i],
                              {.bSelected = IsSelected(row.ItemOnlyId), .bShowItemName = true, .bShowItemReqLv = true});
  });
}

void WZ_Home_SmeltLogic::InsertSelectedItem(int64_t itemOnlyId) {
  m_ui.Panel_Selector.SetActive(false);
  if (InBag(itemOnlyId)) {
    std::ranges::replace(SelectedItemOnlyID, itemOnlyId, 0); // it can lie in one place only
    SelectedItemOnlyID[CurCtrlIndex] = itemOnlyId;
  }
  Refresh();
}

void WZ_Home_SmeltLogic::AutoFill() {
  const auto items = EquipmentInBag([this](int affixes) {
    return affixes >= 1 && affixes <= static_cast<int>(bFilterChecked.size()) &&
           bFilterChecked[static_cast<size_t>(affixes - 1)];
  });
  for (size_t place = 0; place < std::min(items.size(), kPlaces); place++)
    SelectedItemOnlyID[place] = items[place]->itembaseinfo.nOnlyInt;
  Refresh();
}

} // namespace orvane
