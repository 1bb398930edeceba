#include "game/features/realm/stage_rewards.h"

#include "game/features/arena/reward_cells.h"
#include "game/features/realm/realm_data.h"
#include "game/tables/secret_realm_tables.h"
#include "game/ui/closes_panel.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void StageRewards::InitData() {
  ClosesPanel(Button_RewardPreviewClose, Panel_RewardPreview);
  Button_DiffRewardInfo.OnClick([this] { Show(MiJingData::GetAncientSecretAreaData().byLayerMax); });
  Button_MiJing_Left.OnClick([this] { Show(m_difficulty - 1); });
  Button_MiJing_Right.OnClick([this] { Show(m_difficulty + 1); });
}

void StageRewards::Show(int32_t difficulty) {
  m_difficulty = std::max(std::min(difficulty, CMiJing_DifficultyTable::GetMax()), 1);
  Panel_RewardPreview.SetActive(true);
  const CMiJing_DifficultyPair* row = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(m_difficulty);
  if (!row) return;
  Label_RewardName->SetText(row->m_strName);
  Grid_RewardList.Fill(eWZ_MiJing_BarrierMax, [&](Entey_RewardPreviewCtrl& stage, size_t i) {
    const auto number = static_cast<int32_t>(i) + 1;
    stage.Lable_Ranking->SetText(FormatText("第{0}关", {number}));
    ShowRewardStrip(stage.RP_ScrollView_Reward, "RP_RewardGrid", "RP_RewarItem", row->GetRewardCfg(number));
  });
  UICommon::ResetPosition_ScrollViewInParent(Grid_RewardList.GetObject());
}

} // namespace orvane
