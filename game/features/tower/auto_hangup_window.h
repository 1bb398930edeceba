// Automatic play in the tower: how far to climb and what to do on the way, its membership, and what it has brought
// home.
#pragma once
#include "game/features/tower/tower_finds.h"
#include "game/ui/hold_repeat.h"
#include "game/ui/window_ids/tower.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct Entry_ByVipRewardItemCtrl : Row {
  WIDGETS(Sprite, base_icon, base_qa);
  WIDGETS(Label, base_cnt);
  uint16_t m_ustItemID = 0;
  void InitData(uint16_t ustItemID, int32_t nItemCount);
};

struct WZ_AutoHangupUI : WidgetSet {
  PANEL(Panel_AutoHangup);
  WIDGETS(Label, Label_CurLayer, Label_HangingTime, Label_HangingVipTime, Label_RemainingTime);
  WIDGETS(TextInput, Input_SelNum);
  WIDGETS(Button, Button_DecNum, Button_AddNum, Button_OpenByVip, Button_Help, Button_Start, Button_Close);
  WIDGETS(Toggle, CheckBox_Task2, CheckBox_Task3, CheckBox_Task4); // gathering, the altar, mining
  PANEL(Panel_ByVip);
  ROWS(Entry_ByVipRewardItemCtrl, Grid_ByVipRewardItemList, Entry_ByVipRewardItem);
  WIDGETS(Button, Button_ByVip, Button_CloseVip);
  PANEL(Panel_AutoHangupReward);
  TowerFinds Finds{*this};
  WIDGETS(Button, Button_RewardClose);
};

enum eAutoHangupTask { eAutoHangupTask_Collect, eAutoHangupTask_Altar, eAutoHangupTask_Mining, eAutoHangupTask_Max };

class WZ_AutoHangupLogic : public Window<WZ_AutoHangupLogic, eUI_WZ_AutoHangup, WZ_AutoHangupUI> {
public:
  void Open(int32_t page) override;
  void OnDataChanged() override;
  void UpdateUI(const FrameTime& time) override;

  bool IsSelectType(eAutoHangupTask emType) const; // the player wants it done on the way
  void ShowAutoHangupReward();                     // once the battle that may run is over
  void ShowWaitingReward();                        // it is

private:
  void InitData() override;
  void ShowPanel(const Bound<SceneObject>& panel); // one of the two that fill the window
  void Refresh();
  void ShowVipTime();
  void ShowVipItems();
  bool Step(int32_t floors); // by a button; false when there are no more
  void Start();

  int32_t SelTargetLayer = 0;
  int64_t m_shownVipTime = -1; // its label is written once a second
  bool m_bIsShowReward = false;
  HoldRepeat m_repeat{0.1f};
};

} // namespace orvane
