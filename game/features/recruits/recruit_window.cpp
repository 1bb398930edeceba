// Its two pages, and what lies over them.
#include "game/features/recruits/recruit_window.h"

#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/profile/profile_window.h"
#include "game/tables/text_ids/recruits.h"
#include "game/ui/ui_common.h"

namespace orvane {

using Settings = Cfg_DataValues;

static constexpr OfferBoardRules kRecruitRules = {
    .refreshButton = "Button_RefreshHero",
    .timeOfDay = &Settings::m_hrRecruitHeroResetCoolDownDaily,
    .coolDowns = &Settings::m_mapRecruitShopResetCoolDown,
    .longestCoolDown = &Settings::m_uiRecruitShopCoolDownMax,
    .prices = &Settings::m_dictRecruitHeroResetPrice,
    .lastPrice = &Settings::m_uiRecruitHeroResetPriceMax,
    .asksForPrice = &Settings::m_bRecruitHeroShowPrice_Reset,
    .lastReset = [](const HeroFeatures& hero) { return hero.m_sRecruitHeroShopLog.nLastResetTime; },
    .resetsToday = [](const HeroFeatures& hero) -> int32_t { return hero.m_sRecruitHeroShopLog.ustResetCountDaily; },
    .hasRareOffer = [](const HeroFeatures&) { return HasRareHero(); },
    .reset = WZ_HeroDataNet::Send_C_S_Req_Tesk_RecruitHero_Reset,
    .helpText = eEnumType_WZ_Home_RecruitHero_HelpInfoDesc,
    .busyText = eEnumType_WZ_Home_RecruitHero_Tips_ResetCD,
    .priceQuestion = eEnumType_WZ_Home_RecruitHero_Ask_Reset_ShowPrice,
    .rareQuestion = eEnumType_WZ_Home_RecruitHero_Ask_Reset_HeroHighQuality,
    .tooPoorText = eEnumType_WZ_Home_RecruitHero_Reset_Condition_Err3,
    .tooPoorUnasked = kNotSilver,
};

WZ_Home_RecruitHeroUI::WZ_Home_RecruitHeroUI() : Offers(*this, kRecruitRules) {}

void WZ_Home_RecruitHeroLogic::InitData() {
  m_tabs.Add(m_ui.RadioButton_Page1, eType_Recruit);
  m_tabs.Add(m_ui.RadioButton_Page2, eType_Relationship);
  m_tabs.OnChoose([this](EShowType) { Refresh(true); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });

  const PresentHero present = [this](const CHeroPair& hero) {
    m_ui.Panel_HeroInfo.SetActive(true);
    m_ui.Hero.Show(hero);
  };
  WireRecruitOffers(m_ui.Grid_RecruitList, present);
  WireRecruitPreview(m_ui.Grid_EntryRecruitHeroPreview, present);
  m_ui.Friends.InitData(present);
  m_ui.Offers.InitData();

  m_ui.Button_RecruitHeroPreview.OnClick([this] {
    m_ui.Panel_RecruitHeroPreview.SetActive(true);
    FillRecruitPreview(m_ui.Grid_EntryRecruitHeroPreview);
    UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntryRecruitHeroPreview.GetObject());
  });
  m_ui.Button_CloseRecruitHeroPreview.OnClick([this] { m_ui.Panel_RecruitHeroPreview.SetActive(false); });
  m_ui.Button_CloseHeroInfo.OnClick([this] { m_ui.Panel_HeroInfo.SetActive(false); });
  m_ui.Panel_RecruitHeroPreview.SetActive(false);
  m_ui.Panel_HeroInfo.SetActive(false);
}

void WZ_Home_RecruitHeroLogic::OnNewOffers() {
  m_ui.Offers.OnNewOffers();
  if (IsShow()) Refresh(false);
}

void WZ_Home_RecruitHeroLogic::Open(int32_t page) {
  SetVisible(true);
  m_tabs.Show(static_cast<EShowType>(page));
  m_ui.Offers.Open();
  Refresh(true);
}

void WZ_Home_RecruitHeroLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (const auto* sheet = WZ_GameMain_ProfileLogic::GetInstance()) sheet->ProcessUIDisplayerConflict();
  if (show) return;
  m_ui.Offers.Close();
  m_ui.Friends.CloseGifts();
  m_ui.Panel_RecruitHeroPreview.SetActive(false);
  m_ui.Panel_HeroInfo.SetActive(false);
}

void WZ_Home_RecruitHeroLogic::UpdateUI(const FrameTime&) {
  if (IsShow()) m_ui.Offers.Update();
}

void WZ_Home_RecruitHeroLogic::Refresh(bool toStart) {
  const EShowType page = m_tabs.Shown();
  m_tabs.Show(page);
  m_ui.Panel_RecruitList.SetActive(page == eType_Recruit);
  m_ui.Friends.Panel_RelationshipList.SetActive(page == eType_Relationship);
  if (page == eType_Relationship) return m_ui.Friends.Refresh(toStart);
  m_ui.Offers.Refresh();
  m_ui.Label_NoRecruitHero->SetText(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_NoHero));
  m_ui.Label_NoRecruitHero.SetActive(!FillRecruitOffers(m_ui.Grid_RecruitList));
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_RecruitList.GetObject());
}

} // namespace orvane
