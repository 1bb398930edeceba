// What the windows that take manuals share: the selector in which the player picks one of those in his bag, and the
// person who wants them.
#pragma once
#include "game/features/items/item_tips.h"

namespace orvane {

// A press on the icon tells of the manual, one beside it takes it.
struct ManualRow : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Price); // where they are sold
  ItemTips tips;
};

class ManualSelector : public WidgetPart {
public:
  ManualSelector(WidgetSet& set, std::string_view row)
      : WidgetPart(set), Grid_EntryList(*this, "Grid_EntryList", row) {}
  PANEL(Panel_Selector);
  WIDGETS(Button, Button_CloseSelector);
  WIDGETS(Label, Label_NoMartialTips);
  RowList<ManualRow> Grid_EntryList;

  void InitData(std::function<void(const ItemTips& chosen)> take);
  using ShowRow = std::function<void(const ManualRow& row, const CCharItem& item)>;
  void Show(const std::vector<const CCharItem*>& manuals, int32_t noneText,
            const ShowRow& show); // again: scrolled as it is
  bool IsOpen() const { return Panel_Selector && Panel_Selector->ActiveSelf(); }
  void Close() const { Panel_Selector.SetActive(false); }
};

struct ManualAsker : WidgetPart {
  using WidgetPart::WidgetPart;
  WIDGETS(Sprite, Sprite_NPCBg);
  WIDGETS(Label, Label_NpcName, Label_NpcLevel, Label_ChatInfo);

  void Show(int32_t npc, const std::string& words); // nobody speaks whom the table lacks
};

} // namespace orvane
