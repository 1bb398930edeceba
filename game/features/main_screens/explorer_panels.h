// What helps the hero on his way: elixirs at hand, the tasks that his player follows, and an arrow to the next one.
#pragma once
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/tables/item_records.h"
#include "game/ui/door.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/tower.h"
#include "platform/ui/widgets.h"

namespace orvane {

inline constexpr Door kBabelTowerDoor{
    eUI_WZ_Fight_BabelTower, 0, {25, 26}, [] { return TeskModuleCfgMgr::GetInstance().TianTianTa_ForceClose(); }};

struct Entry_FightElixirCtrl : Row {
  SLOTS(ItemBaseIcon);
  WIDGETS(Label, Label_Value);
  WIDGETS(Button, Button_UseItem);
  uint16_t ItemID = 0;
};

struct TaskTraceCtrl : Row {
  WIDGETS(Label, Label_Title, Label_Desc, Label_Progress);
  WIDGETS(Sprite, Sprite_Back);
  int32_t TaskID = 0;
  void FitText();
};

class ExplorerPanels : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  WIDGETS(SceneObject, Panel_SelectorElixir);
  WIDGETS(Button, Button_AddEnergyProbe, Button_CloseSelectorElixir);
  WIDGETS(Label, Label_NoElixirTips);
  ROWS(Entry_FightElixirCtrl, Grid_ElixirList, Entry_FightElixir);
  ROWS(TaskTraceCtrl, Table_TaskList, Entry_TaskTrace);
  WIDGETS(SceneObject, GuildArrow, Sprite_Arrow);

  void InitData();
  void ShowElixirSelector(emDanYaoShowType type);
  void Refresh(bool probe); // closes the elixirs outside the wild, and during a battle
  void RefreshTaskList();   // also once a second: tasks can have a time
  void CheckDistance();     // each frame while the tab is shown

private:
  void RefreshElixirList();

  emDanYaoShowType m_type = emDanYaoShowType::eType_Energy;
};

} // namespace orvane
