#include "game/features/realm/merge_rewards.h"

#include "game/features/items/item_tips.h"
#include "game/features/realm/merge_pieces.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/treasure_table.h"
#include "game/ui/closes_panel.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

void Entry_CompositeRewardCtrl::UpdateInfo(const CMiJing_ChessboardItemPair& made) {
  piece = &made;
  SceneObject* slot = &Object();
  const int64_t count = made.m_nRewardCount;
  UICommon::ClearItemIcon(slot, true, false);
  if (made.m_nType)
    UICommon::SetBaoWuBaseIcon(slot, made.m_ustRewardID,
                               {.nCount = count, .bIsShowCount = count > 1, .bDebrisIcon = true});
  else
    UICommon::SetItemBaseIcon(slot, made.m_ustRewardID, {.nCount = count, .bIsShowCount = count > 1});
  base_needItem->SetSpriteName(made.m_strIcon);
  const PieceState state = StateOf(made);
  Sprite_have_claim.SetActive(state == PieceState::Made);
  base_Claim.SetActive(state == PieceState::Rewarded);
  base_bg.SetActive(made.m_nIndex < CMiJing_ChessboardItemTable::GetMaxIndex());
}

void MergeRewards::InitData() {
  ClosesPanel(Button_TreasurInfo_Close, Panel_TreasurInfo);
  Grid_CompositeReward.OnCreate(
      [this](Entry_CompositeRewardCtrl& row) { row.OnClick([this, &row] { Take(*row.piece); }); });
}

void MergeRewards::Refresh(bool reset) {
  std::vector<const CMiJing_ChessboardItemPair*> rewarded;
  std::ranges::copy_if(PiecesOfCycle(), std::back_inserter(rewarded),
                       [](const auto* piece) { return piece->m_ustRewardID != 0; });
  Grid_CompositeReward.Fill(rewarded.size(),
                            [&](Entry_CompositeRewardCtrl& row, size_t i) { row.UpdateInfo(*rewarded[i]); });
  if (reset) ScrollToOpen();
}

void MergeRewards::Take(const CMiJing_ChessboardItemPair& piece) const {
  if (StateOf(piece) == PieceState::Made)
    SendValues<Msg_C_S_Req_ClaimSynthesisReward>(piece.m_nIndex);
  else if (piece.m_nType)
    ShowTreasureInfo(piece.m_ustRewardID);
  else
    ShowItemInfo({.itemId = piece.m_ustRewardID});
}

void MergeRewards::ShowTreasureInfo(int32_t treasure) const {
  const CTreasurePair* row = CTreasureTable::GetTreasurePair(treasure);
  if (!row) return;
  Panel_TreasurInfo.SetActive(true);
  if (const auto* atlases = IconAtlasLogic::GetInstance())
    atlases->SetSpriteInfo(TreasurInfo_Icon.Get(), row->m_strDebrisIcon, eShowType_Treasure, false);
  TreasurInfo_Qa->SetSpriteName("Icon_" + std::to_string(row->m_nQuality));
  Label_TreasurInfo_Name->SetText(UICommon::QualityColorString(row->m_nQuality) + row->m_strName + "碎片");
  Label_TreasurInfo_Desc->SetText(row->m_strDesc);
}

// The first one that is still to be had comes into view, with the one before it.
void MergeRewards::ScrollToOpen() const {
  SceneObject* list = Grid_CompositeReward.GetObject();
  UICommon::ResetPosition_ScrollViewInParent(list);
  const auto& pieces = PiecesOfCycle();
  if (!list || pieces.size() < 2) return;
  const auto open = std::find_if(pieces.begin() + 1, pieces.end(),
                                 [](const auto* piece) { return StateOf(*piece) != PieceState::Rewarded; });
  const auto before = open == pieces.end() ? 0 : std::max<ptrdiff_t>(open - pieces.begin() - 2, 0);
  const std::vector<SceneObject*>& rows = list->Children();
  if (before < 1 || static_cast<size_t>(before) >= rows.size()) return;
  UICommon::SetScrollViewPos(list, rows[static_cast<size_t>(before)]->LocalPosition().x, 0);
  if (auto* view = list->GetComponentAbove<ScrollView>()) view->UpdatePosition(); // not past its end
}

} // namespace orvane
