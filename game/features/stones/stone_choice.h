// The stones that may go into a place of a hero.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_MingGeInfoCtrl : Row {
  WIDGETS(SceneObject, base_active);
  WIDGETS(Label, base_name, base_count, base_Pro);
  int32_t MingGeID = 0;
};

class StoneChoice : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_MingGeSelect);
  ROWS(Entry_MingGeInfoCtrl, Grid_MingGeList, Entry_MingGeInfo);
  WIDGETS(Label, Label_NoEquipsTips);
  WIDGETS(Button, Button_Equip, Button_CloseSelector);

  void InitData();
  void Show(int64_t hero, int32_t place, bool replaces);
  void Close() { Panel_MingGeSelect.SetActive(false); }

private:
  void Refresh();

  int64_t m_hero = 0;
  int32_t m_place = 0, m_selected = 0; // a kind; 0 for none
  bool m_replaces = false;             // the stone that is worn there
};

} // namespace orvane
