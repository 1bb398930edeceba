// The player's rank in a craft, and how likely each outcome is with a material.
#pragma once
#include "game/features/home/craft.h"
#include "platform/ui/button.h"
#include "platform/ui/progress_bar.h"

namespace orvane {

class CraftRank : public WidgetPart {
public:
  CraftRank(WidgetSet& set, const Craft& craft);
  void InitData();
  void RefreshSkillRankTitle() const;
  void RefreshRateEffect(uint16_t material) const;

  WIDGETS(Label, Label_RankTitle, Label_ExperienceRate);
  WIDGETS(ProgressBar, Slider_Experience);
  WIDGETS(Button, Button_RankInfo);
  PANEL(Panel_RankEffectInfo);

private:
  const Craft& m_craft;
  // For each outcome, from nothing at all to the best quality.
  Numbered<Label, 6> Label_MateRate{*this, "Label_MateRate"}, Label_RankRate{*this, "Label_RankRate"};
  PANEL(Panel_Tips);
  Bound<Label> m_tips;
  WIDGETS(Button, Button_CloseTips);
};

} // namespace orvane
