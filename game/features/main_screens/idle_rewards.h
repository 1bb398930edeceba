// What the hero earns without his player: in a quick battle for silver, or while the player was away.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/main_screens.h"
#include "net/records/item.h"
#include "platform/ui/widgets.h"

#include <span>

namespace orvane {

struct WZ_QuickBattleUI : WidgetSet {
  WIDGETS(Label, Label_needrmb);
  WIDGETS(Button, Button_Speed, Button_Close);
};

class WZ_QuickBattleLogic : public Window<WZ_QuickBattleLogic, eUI_WZ_QuickBattle, WZ_QuickBattleUI> {
public:
  void SetVisible(bool show) override;
  void OnDataChanged() override; // at midnight they are cheap again

private:
  void InitData() override;
  void Buy();
};

struct HangRewarItemCtrl : Row {
  SLOTS(ItemBaseIcon);
  uint16_t m_ustItemID = 0;
  void InitData(uint16_t item, int32_t count);
};
void ShowTipsOnClick(RowList<HangRewarItemCtrl>& cells);

struct WZ_OutLineRewardUI : WidgetSet {
  WIDGETS(Button, Button_Close);
  WIDGETS(Label, Label_Title_OutLine, Label_Title_QuickBattle, Label_OutTime, Label_RewardMoney, Label_RewardPotential);
  ROWS(HangRewarItemCtrl, Grid_OutTimeRewar, HangRewarItem);
};

// It only tells: the server has given all of it already.
class WZ_OutLineRewardLogic : public Window<WZ_OutLineRewardLogic, eUI_WZ_OutLineReward, WZ_OutLineRewardUI> {
public:
  struct Reward {
    bool isQuickBattle = false;
    int64_t seconds = 0, money = 0, potential = 0;
    std::span<const CCharItemOverview> items; // those with a count
  };
  void ShowReward(const Reward& reward);

private:
  void InitData() override;
};

} // namespace orvane
