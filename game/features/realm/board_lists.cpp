#include "game/features/realm/board_lists.h"

#include "game/features/realm/merge_pieces.h"
#include "game/features/realm/realm_data.h"
#include "game/ui/closes_panel.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

RewardTiers MergeTiers() {
  const SChessboard& board = MiJingData::GetChessboardData();
  RewardTiers tiers{.reached = board.ustTotalVar, .claimed = board.byReceivedRewardID};
  for (const CMiJing_ConsumePair& row : CMiJing_ConsumeTable::Rows()) {
    ItemCounts reward;
    reward.Add(row.ustItemIDs[0], row.ustItemCounts[0]);
    tiers.tiers.push_back({.id = row.m_nID,
                           .number = row.m_nID,
                           .needed = row.m_nNeedVar,
                           .text = FormatText("累计炼器{0}次", {row.m_nNeedVar}),
                           .rewards = reward});
  }
  return tiers;
}

void BoardLists::InitData() {
  ClosesPanel(Button_ChessboardTreasure_Close, Panel_ChessboardTreasure);
  ClosesPanel(Button_TotalConsumeReward_Close, Panel_TotalConsumeReward);
  ClosesPanel(Button_GiftPack_Close, Panel_GiftPack);
  Grid_Chessboard.OnCreate([](Discount_ChessboardCtrl& row) { SellPack(row); });
}

void BoardLists::Refresh() {
  if (Panel_GiftPack && Panel_GiftPack->ActiveSelf()) ShowGifts();
}

void BoardLists::ShowPieces() {
  constexpr int32_t kFirst = 1; // which everybody has
  Panel_ChessboardTreasure.SetActive(true);
  const auto& pieces = PiecesOfCycle();
  Grid_ChessboardTreasureList.Fill(pieces.size(), [&](Entey_ChessboardTreasureCtrl& row, size_t i) {
    const CMiJing_ChessboardItemPair& piece = *pieces[i];
    row.Label_Name->SetText(piece.m_strName);
    row.Label_Name.SetActive(false);
    row.base_bg.SetActive(false);
    row.base_icon->SetSpriteName(piece.m_strIcon);
    row.Label_ID->SetText(FormatText("Lv.{0}", {piece.m_nIndex}));
    row.base_UnLock.SetActive(piece.m_nIndex == kFirst || StateOf(piece) != PieceState::Unknown);
  });
  UICommon::ResetPosition_ScrollViewInParent(Grid_ChessboardTreasureList.GetObject());
}

void BoardLists::ShowTiers() {
  Panel_TotalConsumeReward.SetActive(true);
  MergeTiers().Show(Grid_TotalConsumeRewardList);
}

void BoardLists::ShowGifts() {
  Panel_GiftPack.SetActive(true);
  ShowPacks(Grid_Chessboard, CDiscount_wzTable::GetMapDiscountCSV(RealmPack));
}

} // namespace orvane
