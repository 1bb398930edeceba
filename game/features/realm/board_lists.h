// The lists that open over the merge board: its pieces, the rewards for merging much, and gift packs.
#pragma once
#include "game/features/arena/reward_tiers.h"
#include "game/features/shops/discount_pack.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Entey_ChessboardTreasureCtrl : Row { // a piece
  WIDGETS(Label, Label_Name, Label_ID);
  WIDGETS(Sprite, base_icon);
  WIDGETS(SceneObject, base_bg, base_UnLock);
};

struct Discount_ChessboardCtrl : Discount_BerItemCtrl {
  Discount_ChessboardCtrl() : Discount_BerItemCtrl("Button_By") {}
};

RewardTiers MergeTiers(); // for all that was put together in this season

class BoardLists : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_ChessboardTreasure);
  ROWS(Entey_ChessboardTreasureCtrl, Grid_ChessboardTreasureList, Entey_ChessboardTreasure);
  WIDGETS(Button, Button_ChessboardTreasure_Close);

  PANEL(Panel_TotalConsumeReward);
  ROWS(TierRow, Grid_TotalConsumeRewardList, Entey_TotalConsumeReward);
  WIDGETS(Button, Button_TotalConsumeReward_Close);

  PANEL(Panel_GiftPack);
  ROWS(Discount_ChessboardCtrl, Grid_Chessboard, Discount_Chessboard);
  WIDGETS(Button, Button_GiftPack_Close);

  void InitData();
  void Refresh(); // the packs, while they are shown
  void ShowPieces();
  void ShowTiers();
  void ShowGifts();
};

} // namespace orvane
