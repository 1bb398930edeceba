// The tabs that frame the game. Each belongs to a window of its own, of which one is shown.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/ui/button.h"

namespace orvane {

struct WZ_GameMainUI : WidgetSet {
  WIDGETS(Button, Button_Home, Button_Fight, Button_Profile, Button_Task, Button_Team, Button_Pack);
  WIDGETS(SceneObject, Ground_Task); // behind the task window, and when it was closed
};

class WZ_GameMainLogic : public Window<WZ_GameMainLogic, eUI_WZ_GameMain, WZ_GameMainUI> {
public:
  enum EShowType { eType_Home, eType_Fight, eType_Profile, eType_Task, eType_Team, eType_Pack, eType_Max };
  EShowType CurShowType = eType_Fight; // is remembered while the tabs are hidden

  void SetVisible(bool show) override;
  void ShowGameMain(EShowType type); // unless that tab is shown already
  void Open(int32_t type) override { ShowGameMain(static_cast<EShowType>(type)); }
  void ChangeShowType(EShowType type);

  bool CanClickMainMenuItem() const; // not during a battle, nor on the way between two cities
  void ClickTab(EShowType type);     // as the player does; for windows that lead there

  void Refresh();
  void OnDataChanged() override { Refresh(); }
  void RefreshShowAlert();
  void OnCheckAlert() override { RefreshShowAlert(); }

private:
  void InitData() override;
  void RefreshShowType(EShowType type);
  void RefreshButtonStatus(EShowType type);

  EShowType m_beforeTasks = eType_Fight; // the tab to go back to when their window closes
};

} // namespace orvane
