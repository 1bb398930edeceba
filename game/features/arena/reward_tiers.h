// Rewards for reaching an amount, claimed one after the other. A button claims the next one when it is reached, and
// otherwise opens the list of all.
//
//   static RewardTiers HarmTiers() { … }                       // from the table and the hero's record
//   UICommon::ShowAlert(button, HarmTiers().CanClaim());
//   HarmTiers().Show(m_ui.Grid_TotalHarmList);                 // whose layout sorts by name
#pragma once
#include "game/features/arena/reward_cells.h"
#include "game/tables/cell_reader.h"

namespace orvane {

struct TierRow : Row {
  WIDGETS(Label, Label_ItemDescripts, Label_RebatesVar);
  WIDGETS(Slider, Slider_Rebates);
  WIDGETS(SceneObject, Sprite_HasGet);
  SLOTS(Item1, Item2); // some layouts have but one
  RewardSlot slots[2];

protected:
  void OnCreated() override;
};

struct RewardTier {
  int32_t id = 0, number = 0; // usually the same; the number says when its turn is
  int64_t needed = 0;
  std::string text;
  ItemCounts rewards; // the first two are shown
};

struct RewardTiers {
  std::vector<RewardTier> tiers;
  int64_t reached = 0;
  int32_t claimed = 0;                             // the last one, 0 for none
  std::string (*write)(int64_t) = &std::to_string; // amounts

  bool CanClaim() const;
  void Show(RowList<TierRow>& list) const; // those that are still to be claimed first
};

} // namespace orvane
