// The merge board: chests bring pieces, two alike make a better one, and all of it brings rewards.
#pragma once
#include "game/features/realm/board_lists.h"
#include "game/features/realm/merge_rewards.h"
#include "game/ui/common/ui_effect_ctrl.h"

#include <span>

namespace orvane {

struct Tr_Item_QpCtrl : Row { // a cell
  WIDGETS(Sprite, base_icon);
  WIDGETS(UIEffectCtrl, Texture_Effect);
  uint8_t byIndex = 0, byVar = 0; // its place, and the piece in it

  void ShowPiece();
  void Play(std::string_view effect);
};

class MergeBoard : public WidgetPart {
public:
  using WidgetPart::WidgetPart;
  PANEL(Panel_Chessboard);
  ROWS(Tr_Item_QpCtrl, Tr_Grid_Qp, Tr_Item_Qp);
  WIDGETS(Button, Button_CloseTreasure, Button_QiPanHelp, Button_Synthesis, Button_StartTreasure, Button_RestorKey);
  WIDGETS(Label, Label_QingTongYaoShi, Label_JingTieYaoShi);   // keys of bronze and iron
  WIDGETS(Label, Label_TreasureName, Label_RemainingAttempts); // which of them the chest takes
  WIDGETS(Label, Label_RestorKeyVar, Label_RestorKeyTime, Label_ResetTime);
  WIDGETS(ProgressBar, CD_Progress);
  WIDGETS(Label, Label_TotalConsumeVar); // how much was merged, and what the next reward asks for
  WIDGETS(Button, Button_TotalConsume, Button_OpenTreasureInfo, Button_GiftPack);
  WIDGETS(SceneObject, Sprite_TotalConsumeEff);
  MergeRewards Rewards{*this};
  BoardLists Lists{*this};

  void InitData();
  void Refresh(bool reset);
  void ShowTimeLeft() const;
  void PlayMerged(int32_t cell);                     // it holds another piece now
  void PlayMergedAll(std::span<const uint8_t> mask); // 1 for each cell that took part
  void CheckAlert() const;
  static bool HasAlert();

private:
  void ShowKeys() const;
  void ShowNextReward();
  Tr_Item_QpCtrl* Cell(size_t index) const;

  RewardSlot m_nextReward;
};

} // namespace orvane
