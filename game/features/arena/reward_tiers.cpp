#include "game/features/arena/reward_tiers.h"

#include "game/features/items/item_tips.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static SceneObject* SlotOf(const TierRow& row, int place) {
  return row.Object().Child("Item" + std::to_string(place + 1));
}

void TierRow::OnCreated() {
  Row::OnCreated();
  for (int place = 0; place < 2; place++)
    if (SceneObject* slot = SlotOf(*this, place))
      OnWidgetClick(slot, [this, place] {
        if (items[place] != 0) ShowItemInfo({.itemId = items[place]});
      });
}

bool RewardTiers::CanClaim() const {
  const auto next = std::ranges::find(tiers, claimed + 1, &RewardTier::number);
  return next != tiers.end() && reached >= next->needed;
}

static void ShowRewards(TierRow& row, const ItemCounts& rewards) {
  auto reward = rewards.begin();
  for (int place = 0; place < 2; place++) {
    SceneObject* slot = SlotOf(row, place);
    const auto [id, count] = reward == rewards.end() ? std::pair<int32_t, int64_t>() : *reward++;
    const bool isKnown = ShowReward(slot, id, count);
    row.items[place] = isKnown ? static_cast<uint16_t>(id) : 0;
    if (slot && place > 0) slot->SetActive(isKnown);
  }
}

void RewardTiers::Show(RowList<TierRow>& list) const {
  list.Fill(tiers.size(), [&](TierRow& row, size_t i) {
    const RewardTier& tier = tiers[i];
    const bool isClaimed = tier.id <= claimed, hasBar = reached > 0 && tier.needed > 0;
    const std::string number = std::to_string(tier.id);
    row.Object().SetName((isClaimed ? "b" : "a") + std::string(3 - std::min<size_t>(number.size(), 3), '0') + number);
    row.Label_ItemDescripts->SetText(tier.text);
    row.Label_RebatesVar->SetText(write(std::min(reached, tier.needed)) + "/" + write(tier.needed));
    row.Slider_Rebates->SetValue(hasBar ? static_cast<float>(reached) / static_cast<float>(tier.needed) : 0);
    row.Sprite_HasGet.SetActive(isClaimed);
    ShowRewards(row, tier.rewards);
  });
  UICommon::ResetPosition_ScrollViewInParent(list.GetObject());
}

} // namespace orvane
