// Manuals that nobody needs are given away for martial points.
#pragma once
#include "game/features/manuals/manual_selector.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/skills.h"

#include <array>

namespace orvane {

struct WZ_MijiRecycleUI : WidgetSet {
  static constexpr int32_t kPlaces = 8, kQualities = 5;
  ManualAsker Asker{*this};
  WIDGETS(Label, Label_CurWuShiPoint, Label_RewardWuShiPoint);
  WIDGETS(SceneObject, Panel_WuShiPointToolTips);
  WIDGETS(Label, Label_ToolTips);
  Numbered<Button, kPlaces> Button_RecycleItem{*this, "Button_RecycleItem"};
  Numbered<Toggle, kQualities> CheckBox_Quality{*this, "CheckBox_Quality"};
  WIDGETS(Button, Button_Close, Button_AutoFill, Button_StartRecycle);
  ManualSelector Selector{*this, "Entry_MijiRecycleMaterial"};
};

class WZ_MijiRecycleLogic : public Window<WZ_MijiRecycleLogic, eUI_WZ_MijiRecycle, WZ_MijiRecycleUI> {
public:
  void Open(int32_t) override;
  void OnDataChanged() override { Refresh(); }
  void ClearSelectedItem() { m_chosen = {}; } // it is recycled

private:
  void InitData() override;
  void Refresh();
  void ShowPlace(int32_t place) const;
  void ClickRecycleItem(int32_t place);
  void ShowSelector();
  void AutoFill();

  std::array<int64_t, WZ_MijiRecycleUI::kPlaces> m_chosen = {}; // stacks of the bag, 0 in an empty place
  // Whether manuals of each quality are taken when all places are filled at once.
  std::array<bool, WZ_MijiRecycleUI::kQualities> m_isTaken = {true, true};
  int32_t m_open = 0; // the place that the selector fills
};

} // namespace orvane
