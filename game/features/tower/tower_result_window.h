// What a climb has found, and how it ends: left early for an exit item, or over, won or lost.
#pragma once
#include "game/features/tower/tower_finds.h"
#include "game/ui/window_ids/tower.h"

namespace orvane {

struct WZ_Fight_BabelTower_ResultUI : WidgetSet {
  WIDGETS(Label, Label_Result_Desc);
  WIDGETS(SceneObject, Sprite_Result_Success, Sprite_Result_Fail);
  TowerFinds Finds{*this};
  WIDGETS(Button, Button_Close, Button_ExitBabel, Button_CancelReward);            // while he climbs
  WIDGETS(Button, Button_ReceiveReward, Button_QuitNoReward, Button_GiveUpReward); // when it is over
  WIDGETS(Button, Button_RetainReward);
  WIDGETS(Label, Label_RetainReward_Price, Label_RetainReward_Ads_FirstFree);
  PANEL(Panel_MessageBox_FetchExitItem);
  WIDGETS(Label, Label_Title_FetchExitItem, Label_MessageInfo_FetchExitItem, Label_FetchExitItem_Price);
  WIDGETS(Button, Button_FetchExitItem_Cancel, Button_FetchExitItem_Buy);
};

class WZ_Fight_BabelTower_ResultLogic
    : public Window<WZ_Fight_BabelTower_ResultLogic, eUI_WZ_Fight_BabelTower_Result, WZ_Fight_BabelTower_ResultUI> {
public:
  void Open(int32_t /*page*/) override { ShowReward(); }
  void OnDataChanged() override;
  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;

  void ShowReward();           // or, when he asked here to leave for an item, ends the climb at once
  void ShowLoss(bool skipped); // of a fight: at once, or after a look at the field

private:
  void InitData() override;
  void Refresh(bool bResetPos);
  void ShowOutcome(bool isOver);
  void EndLook();
  void Leave();
  void ShowFetchExitItem();
  void BuyExitItem();

  float m_fDelayedShowReward = -1; // seconds since the fight was lost; -1 for none
  int32_t m_lostOn = 0;            // map
};

} // namespace orvane
