// The fight tab: the way into battles, towers, contests and the wild, around the map of the world.
#pragma once
#include "game/features/main_screens/explorer_panels.h"
#include "game/features/main_screens/probe_panel.h"
#include "game/features/main_screens/world_map.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/tabs.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Btn_buffCtrl : Row {
  WIDGETS(Sprite, base_icon, base_qa);
  WIDGETS(Label, Label_Time);
  int32_t m_nBufferID = 0;
};

struct WZ_GameMain_FightUI : WidgetSet {
  WorldMap Map{*this};
  ProbePanel Probe{*this};
  ExplorerPanels Explorer{*this};
  WIDGETS(SceneObject, Panel_GameTop, Panel_GameCenter, Panel_GameTop_Probe, Panel_BottomBtn);
  WIDGETS(SceneObject, Table_TopBtn_Main_Horizontal, Table_TopBtn_Main_Vertical, Mist_Left, Mist_Right);
  WIDGETS(Button, Button_QuickFinsh, Button_Trophy, Button_Team, Button_MapIcon, Button_HeroFightInfo);
  WIDGETS(Button, Button_Recharge, Button_RechargeProbe, Button_FeatureNotice, Button_LiBao, Button_Task);
  WIDGETS(Button, Button_Shop, Button_MiJing, Button_RandomShop, Button_BabelTower, Button_RecruitHeroFast);
  WIDGETS(Button, Button_YaBiao, Button_PaTa, Button_BiWu, Button_ReturnCity);
  WIDGETS(SceneObject, Texture_Effect); // the tower's button glows for beginners
  WIDGETS(Label, Label_Money, Label_Silver, Label_Potential, Label_Location, Label_LBTime);
  ROWS(Btn_buffCtrl, Grid, Btn_buff);
  PANEL(BuffTips);
  WIDGETS(Button, BuffInfo); // closes the panel
  WIDGETS(Sprite, Buff_Icon, Buff_qa);
  WIDGETS(Label, Buff_Name, Buff_Desc);
};

class WZ_GameMain_FightLogic : public Window<WZ_GameMain_FightLogic, eUI_WZ_GameMain_Fight, WZ_GameMain_FightUI> {
public:
  void SetVisible(bool show) override;
  void Refresh();
  void OnDataChanged() override { Refresh(); }
  void UpdateUI(const FrameTime& time) override;
  void UpdateShow(bool bIsProbe, bool bIsPata); // in the wild, and on a floor of the tower
  void SetOperateVisible(bool show) { m_ui.Panel_BottomBtn.SetActive(show); } // not while he fights
  void RefreshPlayerAsset();
  void RefresheMapInfo() { m_ui.Map.RefresheMapInfo(); }
  void RefreshTaskList() { m_ui.Explorer.RefreshTaskList(); }
  void ShowElixirSelector(emDanYaoShowType type) { m_ui.Explorer.ShowElixirSelector(type); }
  void RefresheBuffInfo(); // the bar of what works on the hero
  void OnSecond() override;
  void CheckAlert();
  void OnCheckAlert() override { CheckAlert(); }
  bool HasAlert(int32_t /*nArgument*/) const override; // the bag of idle rewards holds something

private:
  void InitData() override;
  void ShowBuffTips(int32_t nID);
  void CheckDiscount();
  void PlaceButtons();
};

} // namespace orvane
