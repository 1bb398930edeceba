// The home tab, a city: the hero's card, the offers, and a building for each craft and shop.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/tabs.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

namespace orvane {

struct WZ_GameMain_HomeUI : WidgetSet {
  WIDGETS(Label, Label_RoleName, Label_RolePower, Label_RoleJustice, Label_Potential, Label_Money, Label_Silver);
  SLOTS(HeroHeadIcon);
  WIDGETS(SceneObject, Table_TopBtn_Main_Vertical, Table_TopBtn_Main_Horizontal);
  WIDGETS(Button, Button_Reche, Button_Welfare, Button_Smith, Button_Alchemy, Button_Practise, Button_RoleInfo);
  WIDGETS(Button, Button_Shop, Button_BookStore, Button_Mail, Button_RandomShop, Button_RecruitHeroFast);
  WIDGETS(Button, Button_FirstChe, Button_ADReward, Button_LotteryItem, Button_Discount, Button_JiJin, Button_VipCard);
  WIDGETS(Button, Button_YaBiao, Button_QQTips, Button_Entrance, Button_Shortcut, Button_Treasure);
  WIDGETS(Label, Label_Cnt);
  PANEL(Panel_AdsInfo);
  WIDGETS(Button, Button_CloseAdsInfo, Button_LockAds);
  SLOTS(Button_AdsItemIcon);
  WIDGETS(Label, Label_TitleAds);
};

class WZ_GameMain_HomeLogic : public Window<WZ_GameMain_HomeLogic, eUI_WZ_GameMain_Home, WZ_GameMain_HomeUI> {
public:
  void SetVisible(bool show) override;
  void Refresh();
  void RefreshRoleInfo();
  void RefreshPlayerAsset();
  void OnDataChanged() override { Refresh(); }

  void CheckAlert();
  void OnCheckAlert() override { CheckAlert(); }
  bool HasAlert(int32_t /*nArgument*/) const override { return AnyShowAlert; } // some button has a red dot

private:
  void InitData() override;
  void ShowAdsInfo();

  bool AnyShowAlert = false;
};

} // namespace orvane
