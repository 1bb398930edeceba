#include "game/features/items/reward_items.h"

#include "engine/core/number.h"
#include "game/core/logic_common.h"
#include "game/features/items/item_tips.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

namespace orvane {

void RewardItem::OnCreated() {
  Row::OnCreated();
  OnClick([this] {
    if (itemId) ShowItemInfo({.itemId = itemId});
  });
}

void RewardItem::Show(int32_t id, int64_t count) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
  itemId = item ? item->ustItemID : 0;
  UICommon::ClearItemIcon(&Object(), true, false);
  if (item) UICommon::SetItemBaseIcon(&Object(), itemId, {.nCount = count, .bIsShowCount = count > 1});
  if (!Lable_Num) return;
  Lable_Num.SetActive(item && count > 1);
  Lable_Num->SetText(LogicCommon::FormatCommonNumString(count));
}

void FillRewards(RowList<RewardItem>& rows, const ItemCounts& rewards) {
  auto reward = rewards.begin();
  rows.Fill(rewards.size(), [&](RewardItem& row, size_t) {
    row.Show(reward->first, reward->second);
    ++reward;
  });
  UICommon::ResetPosition_ScrollViewInParent(rows.GetObject());
}

} // namespace orvane
