// Where a climb through the babel tower can begin: its checkpoints, a tab for each range of floors.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/tower.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entry_FloorTypeItemCtrl : Row {
  WIDGETS(Toggle, RadioButton_FloorType);
  WIDGETS(Label, Label_Title);
  int32_t PageNum = 0;
};

struct Entry_TowerFloorItemCtrl : Row {
  WIDGETS(Label, Label_FloorNum, Label_UnlockedCondition);
  WIDGETS(SceneObject, Sprite_Locked);
  int32_t CheckPointIndex = 0;
};

struct WZ_Fight_BabelTowerUI : WidgetSet {
  WIDGETS(Label, Label_TowerDesc);
  WIDGETS(Button, Button_HelpTips, Button_Close);
  ROWS(Entry_FloorTypeItemCtrl, Grid_FloorTypeList, Entry_FloorTypeItem);
  ROWS(Entry_TowerFloorItemCtrl, Grid_FloorNumList, Entry_TowerFloorItem);
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);
};

class WZ_Fight_BabelTowerLogic
    : public Window<WZ_Fight_BabelTowerLogic, eUI_WZ_Fight_BabelTower, WZ_Fight_BabelTowerUI> {
public:
  void Open(int32_t /*page*/) override { ShowBabelTower(); }
  void OnDataChanged() override { Refresh(false); }
  void ShowBabelTower(); // on the range with the last checkpoint that he has opened

private:
  void InitData() override;
  void Refresh(bool bResetPos);
  void RefreshFloorTypeTab();
  void RefreshFloorNumList(bool bResetPos);
  void AskToEnter(int32_t checkPoint);

  int32_t CurSelectFloorTab = 1;
};

// Of the n-th entry of a day, in energy. Further ones cost as much as the last that has a price.
uint32_t CalcEntryNeedJingLi(int32_t nCalcNum);

} // namespace orvane
