// What the pieces of the merge board bring when one has been put together for the first time.
#pragma once
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct CMiJing_ChessboardItemPair;

struct Entry_CompositeRewardCtrl : Row {
  WIDGETS(Sprite, base_needItem);
  WIDGETS(SceneObject, Sprite_have_claim, base_Claim, base_bg); // to be had, taken, and the way to the next one
  const CMiJing_ChessboardItemPair* piece = nullptr;

  void UpdateInfo(const CMiJing_ChessboardItemPair& made);
};

class MergeRewards : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  ROWS(Entry_CompositeRewardCtrl, Grid_CompositeReward, Entry_CompositeReward);

  PANEL(Panel_TreasurInfo); // of which a reward is a fragment
  WIDGETS(Sprite, TreasurInfo_Icon, TreasurInfo_Qa);
  WIDGETS(Label, Label_TreasurInfo_Name, Label_TreasurInfo_Desc);
  WIDGETS(Button, Button_TreasurInfo_Close);

  void InitData();
  void Refresh(bool reset);

private:
  void Take(const CMiJing_ChessboardItemPair& piece) const; // or tells what it would be
  void ShowTreasureInfo(int32_t treasure) const;
  void ScrollToOpen() const;
};

} // namespace orvane
