// Filling the boxes that list items.
#include "game/features/items/item_lists.h"

#include "engine/core/number.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

namespace orvane {

void GeneralGetItemTipsBoxLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  ShowTipsOnClick(m_ui.Grid);
}

void GeneralGetItemTipsBoxLogic::AddGetItem(uint16_t ustItemID, uint32_t ustItemCount) {
  if (!IsShow()) m_items.clear();
  SetVisible(true);
  if (CItemDetail::GetTheItemDetail().GetItemByID(ustItemID)) m_items.emplace_back(ustItemID, ustItemCount);
  m_isNew = true;
}

// Many come in one frame.
void GeneralGetItemTipsBoxLogic::UpdateUI(const FrameTime&) {
  if (!std::exchange(m_isNew, false)) return;
  m_ui.Grid.Fill(m_items.size(), [this](ItemCell& cell, size_t i) { cell.Show(m_items[i].first, m_items[i].second); });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid.GetObject());
}

void WZ_Common_ItemsShowLogic::InitData() {
  m_ui.Button_MaskClose.OnClick([this] { SetVisible(false); });
  ShowTipsOnClick(m_ui.Table);
}

void WZ_Common_ItemsShowLogic::ShowItems(const std::string& strTitle, const ItemCounts& items) {
  SetVisible(true);
  m_ui.Label_Title_ItemName->SetText(strTitle);
  auto item = items.begin();
  m_ui.Table.Fill(items.size(), [&](ItemCell& cell, size_t) {
    cell.Show(Saturate<uint16_t>(item->first), item->second);
    ++item;
  });
}

} // namespace orvane
