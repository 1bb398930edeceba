// The fight tab: the way into battles, towers, contests and the wild, around the map of the world.
#pragma once
#include "game/ui/logic.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct WZ_GameMain_FightUI : WidgetSet {
  WIDGETS(SceneObject, Panel_GameTop, Panel_GameCenter, Panel_GameTop_Probe, Label_Probe_Progress);
  WIDGETS(SceneObject, Table_TopBtn_Main_Horizontal, Table_TopBtn_Main_Vertical);
  WIDGETS(Button, Button_QuickFinsh, Button_Trophy, Button_Team, Button_MapIcon, Button_HeroFightInfo);
  WIDGETS(Button, Button_Recharge, Button_RechargeProbe, Button_FeatureNotice, Button_LiBao, Button_Task);
  WIDGETS(Button, Button_Shop, Button_MiJing, Button_RandomShop, Button_BabelTower, Button_RecruitHeroFast);
  WIDGETS(Button, Button_YaBiao, Button_PaTa, Button_BiWu);
};

class WZ_GameMain_FightLogic : public Window<WZ_GameMain_FightLogic, eUI_WZ_GameMain_Fight, WZ_GameMain_FightUI> {
public:
  void SetVisible(bool show) override;
  void Refresh();
  void OnDataChanged() override { Refresh(); }
  void UpdateShow(bool bIsProbe, bool bIsPata); // in the wild, and on a floor of the tower
  void CheckAlert();
  void OnCheckAlert() override { CheckAlert(); }
  bool HasAlert(int32_t /*nArgument*/) const override; // the bag of idle rewards holds something

private:
  void InitData() override;
};

} // namespace orvane
