// Two boxes that list items: what the player has just been given, and what a chest holds.
#pragma once
#include "game/features/items/item_cell.h"
#include "game/tables/cell_reader.h"
#include "game/ui/window_ids/boxes.h"

namespace orvane {

struct GeneralGetItemTipsBoxUI : WidgetSet {
  ROWS(ItemCell, Grid, Entry_ItemIcon);
  WIDGETS(Button, Button_Close, Button_CloseMake); // the latter keeps presses from what lies below
};

class GeneralGetItemTipsBoxLogic
    : public Window<GeneralGetItemTipsBoxLogic, eUI_GeneralGetItemTipsBox, GeneralGetItemTipsBoxUI> {
public:
  void AddGetItem(uint16_t ustItemID, uint32_t ustItemCount); // to the list, or to a new one when it was closed
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;

  std::vector<std::pair<uint16_t, uint32_t>> m_items;
  bool m_isNew = false; // the list grew in this frame
};

struct WZ_Common_ItemsShowUI : WidgetSet {
  WIDGETS(Button, Button_MaskClose);
  WIDGETS(Label, Label_Title_ItemName);
  ROWS(ItemCell, Table, ItemsShow);
};

class WZ_Common_ItemsShowLogic
    : public Window<WZ_Common_ItemsShowLogic, eUI_WZ_Common_ItemsShow, WZ_Common_ItemsShowUI> {
public:
  void ShowItems(const std::string& strTitle, const ItemCounts& items); // a count of 0 is not shown

private:
  void InitData() override;
};

} // namespace orvane
