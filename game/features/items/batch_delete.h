// Throws away many stacks at once: materials of one kind or manuals, as far as the player ticks their level, kind and
// quality. What he ticks is kept between runs.
#pragma once
#include "game/data/batch_delete.h"
#include "game/features/items/item_cell.h"
#include "game/ui/window_ids/items.h"

#include <map>

namespace orvane {

enum emBatchDelType { emZhuZao = 3, emDanYao = 5, emAtchDelSkill = 6 }; // materials: their type
inline bool BatchDeletes(int32_t materialType) { return materialType == emZhuZao || materialType == emDanYao; }

// A row of options, of which at least one is ticked.
class BatchOptions {
public:
  virtual ~BatchOptions() = default;
  virtual std::vector<BatchDelElement_Base> List() = 0;
  virtual int32_t Heading() = 0;               // text id above all options
  virtual int32_t Title() = 0;                 // and above these
  virtual bool Tick(uint16_t id, bool on) = 0; // false: it was the last one
  virtual bool Takes(int32_t value) = 0;       // an item whose level, kind or quality is this
};

struct BatchOptionRow : Row {
  WIDGETS(Toggle, Toggle_Option);
  WIDGETS(Label, Label_Option);
  uint16_t id = 0;
};

struct WZ_BatchDelItemUI : WidgetSet {
  PANEL(Panel_Option);
  WIDGETS(Label, Label_Title_Option, Label_Title_OptionUP, Label_Title_OptionDOWN);
  ROWS(BatchOptionRow, Grid_UP_Option, Button_Toggle_Item_Option);
  ROWS(BatchOptionRow, Grid_DOWN_Option, Button_Toggle_Item_Option);
  WIDGETS(Button, Button_BatchDel_Option, Button_CloseMake_Option);
  PANEL(Panel_Listing);
  ROWS(ItemCell, Grid_Listing, Entry_Item_Listing);
  WIDGETS(Label, Label_Empty_Listing);
  WIDGETS(Button, Button_Confirm_BatchDel, Button_CloseMake_Listing);
};

class WZ_BatchDelItemLogic : public Window<WZ_BatchDelItemLogic, eUI_WZ_BatchDelItem, WZ_BatchDelItemUI> {
public:
  WZ_BatchDelItemLogic();
  void Open(int32_t type) override; // emBatchDelType
  void SetVisible(bool bShow) override;
  std::vector<const CCharItem*> Candidates(); // the best first, no more than can be thrown away at once

private:
  struct Group {
    std::unique_ptr<BatchOptions> kind, quality; // manuals have no kinds
  };
  void InitData() override;
  Group& Options() { return m_groups[m_type]; }
  void ShowOptions(RowList<BatchOptionRow>& list, BatchOptions* options);
  void ShowCandidates();
  void Delete();

  std::map<int32_t, Group> m_groups;
  int32_t m_type = emZhuZao;
  std::vector<int64_t> m_listed; // the stacks that the player has seen
};

} // namespace orvane
