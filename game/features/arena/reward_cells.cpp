// Icons, frames and counts of rewards.
#include "game/features/arena/reward_cells.h"

#include "game/core/logic_common.h"
#include "game/features/items/item_tips.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

namespace orvane {

static const CItemCommon* ItemOf(int32_t id) {
  const bool isItem = id > 0 && id < 65535; // the last number stands for none in some tables
  return isItem ? CItemDetail::GetTheItemDetail().GetItemByID(static_cast<uint16_t>(id)) : nullptr;
}

void RewardCell::OnCreated() {
  Row::OnCreated();
  OnClick([this] {
    if (itemId != 0) ShowItemInfo({.itemId = itemId});
  });
}

bool RewardCell::ShowItem(int32_t id) {
  const CItemCommon* item = ItemOf(id);
  itemId = item ? item->ustItemID : 0;
  base_icon.SetActive(item != nullptr);
  base_qa.SetActive(item != nullptr);
  if (!item) return false;
  UICommon::SetUISpriteIcon(base_icon, itemId, true);
  base_qa->SetSpriteName("Icon_" + std::to_string(item->ustLevel));
  return true;
}

void Entry_NeedIemCtrl::InitData(int32_t id, int64_t count) {
  base_cnt->SetText(ShowItem(id) && count > 0 ? std::to_string(count) : "");
}

void Entry_BuyVipGetAllIemCtrl::InitData(int32_t id, int64_t count) {
  base_cnt->SetText(ShowItem(id) ? LogicCommon::FormatCommonNumString(count) : "");
}

void RankRewarItemCtrl::InitData(int32_t id, int64_t count) {
  Lable_Num.SetActive(ShowItem(id) && count > 1);
  Lable_Num->SetText(LogicCommon::FormatCommonNumString(count));
  if (const CItemCommon* item = ItemOf(id)) base_qa.SetActive(!item->IsSkill());
}

void ShowRewardStrip(const SceneObject* view, std::string_view list, std::string_view original,
                     const ItemCounts& rewards) {
  SceneObject* grid = view ? view->Child(list) : nullptr;
  const SceneObject* cell = view ? view->Child(original) : nullptr;
  if (!grid || !cell) return;
  auto reward = rewards.begin();
  for (auto* row : UICommon::FillingComponentsExcludedChild<RankRewarItemCtrl>(grid, rewards.size(), grid, cell)) {
    row->InitData(reward->first, reward->second);
    ++reward;
  }
  RepositionRows(grid);
}

void RewardSlot::Attach(SceneObject* slot, SceneObject* touched) {
  m_slot = slot;
  if (!touched) return;
  OnWidgetClick(touched, [this] {
    if (m_item != 0) ShowItemInfo({.itemId = m_item});
  });
}

bool RewardSlot::Show(int32_t id, int64_t count, Marks marks) {
  const CItemCommon* item = ItemOf(id);
  m_item = item ? item->ustItemID : 0;
  UICommon::ClearItemIcon(m_slot.Get(), true, false);
  if (!item) return false;
  UICommon::SetItemBaseIcon(m_slot.Get(), m_item,
                            {.nCount = count,
                             .bIsShowCount = count > 0,
                             .eMeetColor = eType_MeetSet1,
                             .bLocked = marks.isLocked,
                             .bActive = marks.isClaimed});
  return true;
}

void RewardSlot::SetActive(bool active) const {
  if (m_slot) m_slot->SetActive(active);
}

} // namespace orvane
