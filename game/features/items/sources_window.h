// Where to get what the player lacks, each with a button that leads there.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/items.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CJumpToUI_wzPair;

constexpr int32_t kSourcesOfMoney = 1;

struct Sources {
  int32_t id = 0; // of the item; other features have numbers of their own
  std::string title;
  std::vector<eAllUIs> origins; // windows that close when the player goes elsewhere
  int64_t missing = 1;          // so many are offered where it is sold on the spot
};
void ShowSources(const Sources& sources); // nothing, if none are known
void ShowShortage(uint16_t itemId, int64_t missing, std::vector<eAllUIs> askers);
inline void ShowShortage(uint16_t itemId, int64_t missing, eAllUIs asker) {
  ShowShortage(itemId, missing, std::vector{asker});
}

struct Entry_JumpOptionItemCtrl : Row {
  WIDGETS(Label, Label_Title, Label_Desc);
  WIDGETS(Button, Button_Jump);
  int32_t JumpIndex = 0;
};

struct WZ_JumpToUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  WIDGETS(Label, Label_Tips);
  ROWS(Entry_JumpOptionItemCtrl, Grid_EntryList, Entry_JumpOptionItem);
};

class WZ_JumpToLogic : public Window<WZ_JumpToLogic, eUI_WZ_JumpTo, WZ_JumpToUI> {
public:
  void ShowInfo(const Sources& sources);
  void Open(int32_t id) override { ShowInfo({.id = id}); }

private:
  void InitData() override;
  void JumpTo(int32_t option);

  Sources m_sources;
};

} // namespace orvane
