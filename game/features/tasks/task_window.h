// The tasks of the player on three pages: main and side quests, adventures, and how far he has come in his crafts.
#pragma once
#include "game/features/tasks/task_data.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/tabs.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct RewardTaskItemCtrl : Row {
  WIDGETS(Sprite, Sprite_Item);
  WIDGETS(Label, Label_Count);
};

struct TaskItemCtrl : Row {
  WIDGETS(Label, Label_Type, Label_Name, Label_Desc, Label_Target);
  WIDGETS(Label, Label_RewardTit, Label_AddMoney, Label_AddPotential, Label_AddExp);
  ROWS(RewardTaskItemCtrl, Grid_RewardItem, RewardItem);
  WIDGETS(Toggle, CheckBox_TaskTrack);
  STaskData m_pTaskData;

  void InitTaskData(const STaskData& task);
  void RefreshTaskTime();
  void HideType(); // where all are of one kind

private:
  int ShowRewards(int y); // answers where what follows may stand
};

struct SkillLiveItemCtrl : Row {
  WIDGETS(Label, Label_Name, Label_Level, Label_SliderInfo);
  WIDGETS(Slider, UISlider_SkillExp);
  WIDGETS(Sprite, Sprite_Icon);
  int32_t m_nSkillID = 0;
};

struct WZ_GameMain_TaskUI : WidgetSet {
  WIDGETS(Toggle, RadioButton_Task, RadioButton_Achievement, RadioButton_Adventure, RadioButton_Skill);
  WIDGETS(SceneObject, ScrollView_TaskList, ScrollView_AdventureList, ScrollView_SkillList);
  ROWS(TaskItemCtrl, Table_TaskList, TaskItem);
  ROWS(TaskItemCtrl, Table_AdventureList, TaskItem);
  ROWS(SkillLiveItemCtrl, Grid_SkillLiveList, SkillLiveItem);
  WIDGETS(SceneObject, Label_Nothing);
  WIDGETS(Button, Button_Close, Button_CloseMake); // the second one lies around the window
};

class WZ_GameMain_TaskLogic : public Window<WZ_GameMain_TaskLogic, eUI_WZ_GameMain_Task, WZ_GameMain_TaskUI> {
public:
  void Open(int32_t page) override;
  void UpdateUI(const FrameTime& time) override; // also while it is hidden: others show tasks, too
  void Refresh();
  void OnDataChanged() override { Refresh(); }
  void OnSecond() override;

private:
  void InitData() override;
  void ShowTasks(RowList<TaskItemCtrl>& list);
  void ShowSkillLive();

  eTaskShowType m_page = eTask_Main;
};

} // namespace orvane
