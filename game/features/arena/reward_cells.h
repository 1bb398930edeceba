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
  void InitData(int32_t id, int64_t count);
};

// The same; a single one has no count, and a manual no frame.
struct RankRewarItemCtrl : RewardCell {
  WIDGETS(Label, Lable_Num);
  void InitData(int32_t id, int64_t count);
};

// A list of these cells, from items and their counts.
template <class Cell, class Items> void FillRewards(RowList<Cell>& list, const Items& items) {
  auto item = items.begin();
  list.Fill(items.size(), [&](Cell& cell, size_t) {
    cell.InitData(item->first, item->second);
    ++item;
  });
}

// A reward in an icon slot that stands on a row.
class RewardSlot {
public:
  struct Marks {
    bool isLocked = false, isClaimed = false;
  };
  // In some layouts the slot takes touches, in others the row.
  void Attach(SceneObject* slot, SceneObject* touched);
  bool Show(int32_t id, int64_t count, Marks marks); // false for an unknown item: the slot is empty then
  bool Show(int32_t id, int64_t count) { return Show(id, count, {}); }
  void SetActive(bool active) const;

private:
  Ref<SceneObject> m_slot;
  uint16_t m_item = 0;
};

// Side by side in the row of a rank or a stage: the list and its original stand on the row's scroll view.
void ShowRewardStrip(const SceneObject* view, std::string_view list, std::string_view original,
                     const ItemCounts& rewards);

} // namespace orvane
