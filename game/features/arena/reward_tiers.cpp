#include "game/features/arena/reward_tiers.h"

#include "game/ui/order_name.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

void TierRow::OnCreated() {
  Row::OnCreated();
  slots[0].Attach(Item1, Item1);
  slots[1].Attach(Item2, Item2);
}

bool RewardTiers::CanClaim() const {
  const auto next = std::ranges::find(tiers, claimed + 1, &RewardTier::number);
  return next != tiers.end() && reached >= next->needed;
}

static void ShowRewards(TierRow& row, const ItemCounts& rewards) {
  auto reward = rewards.begin();
  for (RewardSlot& slot : row.slots) {
    const auto [id, count] = reward == rewards.end() ? std::pair<int32_t, int64_t>() : *reward++;
    const bool isKnown = slot.Show(id, count);
    if (&slot != row.slots) slot.SetActive(isKnown);
  }
}

void RewardTiers::Show(RowList<TierRow>& list) const {
  list.Fill(tiers.size(), [&](TierRow& row, size_t i) {
    const RewardTier& tier = tiers[i];
    const bool isClaimed = tier.id <= claimed, hasBar = reached > 0 && tier.needed > 0;
    row.Object().SetName(OrderName(isClaimed ? 'b' : 'a', tier.id));
    row.Label_ItemDescripts->SetText(tier.text);
    row.Label_RebatesVar->SetText(write(std::min(reached, tier.needed)) + "/" + write(tier.needed));
    row.Slider_Rebates->SetValue(hasBar ? static_cast<float>(reached) / static_cast<float>(tier.needed) : 0);
    row.Sprite_HasGet.SetActive(isClaimed);
    ShowRewards(row, tier.rewards);
  });
  UICommon::ResetPosition_ScrollViewInParent(list.GetObject());
}

} // namespace orvane
