// Rewards in the lists of the modes: items whose icon stands on the row itself. A press tells of the item.
#pragma once
#include "game/tables/cell_reader.h"
#include "game/ui/row_list.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct RewardCell : Row {
  WIDGETS(Sprite, base_icon, base_qa);
  uint16_t itemId = 0;

protected:
  void OnCreated() override;
  bool ShowItem(int32_t id); // false for an unknown one: the cell is empty then
};

// With its exact count.
struct Entry_NeedIemCtrl : RewardCell {
  WIDGETS(Label, base_cnt);
  void InitData(int32_t id, int64_t count);
};

// The count is shortened.
struct Entry_BuyVipGetAllIemCtrl : RewardCell {
  WIDGETS(Label, base_cnt);
  void UpdateInfo(int32_t id, int64_t count);
};

// The same; a single one has no count, and a manual no frame.
struct RankRewarItemCtrl : RewardCell {
  WIDGETS(Label, Lable_Num);
  void InitData(int32_t id, int64_t count);
};

// In a slot of a row: false for an unknown item, and the slot is empty.
struct RewardMarks {
  bool isLocked = false, isClaimed = false;
};
bool ShowReward(SceneObject* slot, int32_t id, int64_t count, RewardMarks marks = {});

// Side by side in the row of a rank or a stage: the list and its original stand on the row's scroll view.
void ShowRewardStrip(const SceneObject* view, std::string_view list, std::string_view original,
                     const ItemCounts& rewards);

} // namespace orvane
