// The notice board: who can be hired today, and the friends who may join one day.
#pragma once
#include "game/features/profile/hero_info_box.h"
#include "game/features/recruits/recruit_offers.h"
#include "game/features/recruits/relationships.h"
#include "game/features/shops/offer_board.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"

namespace orvane {

struct WZ_Home_RecruitHeroUI : WidgetSet {
  WZ_Home_RecruitHeroUI();
  WIDGETS(Toggle, RadioButton_Page1, RadioButton_Page2);
  WIDGETS(Button, Button_Close, Button_RecruitHeroPreview);
  WIDGETS(SceneObject, Panel_RecruitList);
  ROWS(Entry_RecruitItemInfoCtrl, Grid_RecruitList, Entry_RecruitItemInfo);
  WIDGETS(Label, Label_NoRecruitHero);
  OfferBoard Offers;
  Relationships Friends{*this};
  PANEL(Panel_RecruitHeroPreview);
  ROWS(Entry_RecruitHeroPreviewCtrl, Grid_EntryRecruitHeroPreview, Entry_RecruitHeroPreview);
  WIDGETS(Button, Button_CloseRecruitHeroPreview);
  PANEL(Panel_HeroInfo);
  WIDGETS(Button, Button_CloseHeroInfo);
  HeroPreview Hero{*this};
};

class WZ_Home_RecruitHeroLogic
    : public Window<WZ_Home_RecruitHeroLogic, eUI_WZ_Home_RecruitHero, WZ_Home_RecruitHeroUI> {
public:
  enum EShowType { eType_Recruit, eType_Relationship };

  void Open(int32_t page) override; // an EShowType
  void SetVisible(bool show) override;
  void OnDataChanged() override { Refresh(false); }
  void UpdateUI(const FrameTime& time) override;
  void OnNewOffers();

private:
  void InitData() override;
  void Refresh(bool toStart);

  PageTabs<EShowType> m_tabs;
};

} // namespace orvane
