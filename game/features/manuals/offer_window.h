// Somebody looks for manuals and pays martial points for them. The server opens it on one of the six offers in its log.
#pragma once
#include "game/features/manuals/manual_choice.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/skills.h"

namespace orvane {

struct WZ_MijiOfferRewardUI : WidgetSet {
  ManualAsker Asker{*this};
  WIDGETS(Button, Button_Close, Button_Offer);
  WIDGETS(SceneObject, Panel_ResultPreview, Panel_OfferRewardMaterial, Panel_OfferRewardMaxTips);
  WIDGETS(Label, Label_RewardWuShiPoint);
  ManualChoice Choice{*this, "Entry_MijiOfferRewardMaterial"};
};

class WZ_MijiOfferRewardLogic : public Window<WZ_MijiOfferRewardLogic, eUI_WZ_MijiOfferReward, WZ_MijiOfferRewardUI> {
public:
  void Open(int32_t offer) override; // by its place in the log
  void OnDataChanged() override { Refresh(); }

private:
  void InitData() override;
  void Refresh();
  int32_t ReasonNotToOffer() const; // a client text; 0 for none
  void Offer();

  int32_t m_offer = 0;
};

} // namespace orvane
