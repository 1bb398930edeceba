// Choosing a material.
#include "game/features/home/material_selector.h"

#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/tables/text_ids/manuals.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

MaterialSelector::MaterialSelector(WidgetSet& set, const Craft& craft)
    : WidgetPart(set),
      m_list(set, "Grid_EntryListMaterial", WidgetNames::Keep(std::string("Entry_") + craft.word + "Material")) {}

void MaterialSelector::InitData(std::function<void(uint16_t)> choose) {
  Close();
  Button_CloseSelectorMaterial.OnClick([this] { Close(); });
  Button_SelectMaterial.OnClick([this, choose = std::move(choose)] {
    Close();
    choose(m_marked);
  });
  m_list.OnCreate([this](MaterialRow& row) {
    row.OnClick([this, &row] {
      m_marked = row.MaterialID;
      Refresh();
    });
    row.ItemBaseIcon.OnClick([&row] { ShowItemInfo({.itemId = row.MaterialID}); });
  });
}

void MaterialSelector::Show(const Recipe& recipe, uint16_t material) {
  m_materials = *recipe.materials;
  m_used = m_marked = material;
  Panel_SelectorMaterial.SetActive(true);
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_list.GetObject());
}

void MaterialSelector::Refresh() {
  if (!Panel_SelectorMaterial || !Panel_SelectorMaterial->ActiveSelf()) return;
  const CItemBag2& bag = CItemBag2::GetInstance();
  std::vector<uint16_t> held;
  std::ranges::copy_if(m_materials, std::back_inserter(held), [&](uint16_t id) { return bag.GetItemCount(id) > 0; });
  m_list.Fill(held.size(), [&](MaterialRow& row, size_t i) {
    row.MaterialID = held[i];
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, held[i],
                              {.nCount = bag.GetItemCount(held[i]),
                               .bIsShowCount = true,
                               .eMeetColor = eType_MeetSet1,
                               .bSelected = held[i] == m_used,
                               .bActive = held[i] == m_marked,
                               .bShowItemName = true});
  });
  Label_NoMaterialTips->SetText(UICommon::GetString(eEnumType_WZ_UseItem_NoMaterial));
  Label_NoMaterialTips.SetActive(held.empty());
}

} // namespace orvane
