// The page of the player's own cart: choosing and improving it, then its way, and who has robbed it.
#pragma once
#include "game/features/escort/escort_data.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Item_RewardItemCtrl : Row {
  uint16_t itemId = 0;

  void SetRCItemInfo(uint16_t nItemID, int64_t nItemCount);
};

struct Item_YaBiao_Protect_ReportCtrl : Row {
  WIDGETS(Label, Label_Status, Label_Time, Label_Desc);
};

class OwnCart : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(BiaoChePanel);
  WIDGETS(SceneObject, YunBiaoPanel, YunBiaoBg);
  Numbered<Label, eWZ_YaBiao_QualityMax> Label_BCQuality{*this, "Label_BCQuality"};
  WIDGETS(Label, Label_BiaoCheName, Label_BiaoChNeedTime, Label_LaveBiaoCheCount, Label_Reward_Status);
  WIDGETS(Label, Label_UpgradeBiaoCheQuality_NeedDiamond, Label_Reward_FightPower, Label_Protect_Report_Count);
  WIDGETS(Sprite, Sprite_BiaoCheIcon, Sprite_Cart);
  WIDGETS(UIEffectCtrl, BiaoChe_Texture_Effect);
  WIDGETS(Button, Button_UpgradeBiaoCheQuality, Button_Start_BiaoChe, Button_Reward_Claim, Button_Protect_Report);
  ROWS(Item_RewardItemCtrl, GridReward, Item_RewardItem);

  PANEL(Panel_Protect_Report);
  WIDGETS(Button, Button_CloseProtect_Report);
  ROWS(Item_YaBiao_Protect_ReportCtrl, Grid_Protect_Report, Item_YaBiao_Protect_Report);

  void InitData();
  void ShowType(emShowType type);
  void Refresh(const CYaBiao_wzPair& cart, bool onItsWay);
  void ShowWay(); // what changes each second
  void RefBeiJieLog();

private:
  void RefBiaoCheUI(const CYaBiao_wzPair& cart, bool onItsWay);

  double m_claimedAt = -1e9; // real time of the last press
};

} // namespace orvane
