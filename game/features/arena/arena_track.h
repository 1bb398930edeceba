// The arena's track: what its levels bring, and the membership that brings more.
#pragma once
#include "game/features/arena/track.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/arena.h"

namespace orvane {

struct WZ_Fight_BiWuZhiLuUI : WidgetSet {
  WIDGETS(Label, Label_MaxTips, Label_RewardSilver, Label_RefreshTime);
  WIDGETS(SceneObject, Sprite_HaveVip);
  WIDGETS(Button, Button_Receive, Button_BuyVip, Button_BgMark);
  ROWS(Entry_NeedIemCtrl, Grid_VipGetItemList, Entry_VipNeedIem);
  TrackUI Track{*this};
  PANEL(Panel_BuyVipInfo);
  WIDGETS(Button, Button_BuyMember, Button_CloseBuyVipInfo);
};

class WZ_Fight_BiWuZhiLuLogic : public Window<WZ_Fight_BiWuZhiLuLogic, eUI_WZ_Fight_BiWuZhiLu, WZ_Fight_BiWuZhiLuUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override { Refresh(false); }
  void UpdateUI(const FrameTime&) override;

private:
  void InitData() override;
  void Refresh(bool toStart);
  void RefreshVipInfo();
  void BuyMembership();

  int64_t m_shownTime = -1; // the second that the countdown shows
};

} // namespace orvane
