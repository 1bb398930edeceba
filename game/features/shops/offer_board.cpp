// When new offers come, and what they cost before that.
#include "game/features/shops/offer_board.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

std::string OfferPrice::Text() const {
  return InSilver() ? std::to_string(silver) : LogicCommon::FormatMoneyString(std::max(money, 0));
}

void OfferPrice::Show(const Bound<Label>& label) const {
  label->SetText(Text());
  const SceneObject* object = label;
  if (!object) return;
  if (SceneObject* sign = object->Child("Sprite_SilverBg")) sign->SetActive(InSilver());
  if (SceneObject* sign = object->Child("Sprite_MoneyBg")) sign->SetActive(!InSilver());
}

bool OfferPrice::CanPay() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return false;
  return InSilver() ? int64_t{hero->m_values.GetAllSliver()} >= silver : int64_t{hero->m_values.GetAllMoney()} >= money;
}

OfferBoard::OfferBoard(WidgetSet& set, const OfferBoardRules& rules)
    : WidgetPart(set), Button_Refresh(set, rules.refreshButton), m_rules(rules) {}

static uint32_t Look(const OfferBoardRules::Prices& values, int32_t key, uint32_t otherwise) {
  const uint32_t* found = values.Find(key);
  return found ? *found : otherwise;
}

void OfferBoard::InitData() {
  m_offers.due = [this] {
    constexpr int32_t kRank = 1; // everybody's
    const HeroFeatures* hero = FeaturesOfHero();
    const Cfg_Data& settings = Cfg_Data::Instance();
    return NextReset({.timeOfDay = settings.*m_rules.timeOfDay,
                      .lastReset = hero ? m_rules.lastReset(*hero) : 0,
                      .coolDown = Look(settings.*m_rules.coolDowns, kRank, settings.*m_rules.longestCoolDown)});
  };
  m_offers.request = m_rules.reset;
  Button_Refresh.OnClick([this] { PayForOffers(); });
  Button_HelpTips.OnClick([this] {
    Panel_HelpBox.SetActive(true);
    Label_HelpInfoDesc->SetText(UICommon::GetString(m_rules.helpText));
  });
  Button_CloseHelpBox.OnClick([this] { Panel_HelpBox.SetActive(false); });
  Panel_HelpBox.SetActive(false);
}

void OfferBoard::Open() {
  if (FeaturesOfHero()) m_offers.Open();
}

void OfferBoard::Close() {
  m_offers.Close();
  Panel_HelpBox.SetActive(false);
}

void OfferBoard::Update() {
  if (!FeaturesOfHero()) return;
  m_offers.Update();
  m_offers.ShowTimeLeft(Label_LeftTime);
}

void OfferBoard::Refresh() {
  Label_RefreshPrice->SetText(std::to_string(Price()));
  Update();
}

uint32_t OfferBoard::Price() const {
  const HeroFeatures* hero = FeaturesOfHero();
  const Cfg_Data& settings = Cfg_Data::Instance();
  return hero ? Look(settings.*m_rules.prices, m_rules.resetsToday(*hero) + 1, settings.*m_rules.lastPrice) : 0;
}

void OfferBoard::PayForOffers() {
  const HeroFeatures* hero = FeaturesOfHero();
  if (!hero) return;
  if (m_offers.IsWaiting()) return Say(UICommon::GetString(m_rules.busyText));
  const auto pay = [this] { Pay(m_rules.tooPoorText); };
  if (m_rules.hasRareOffer(*hero)) return AskWhether(UICommon::GetString(m_rules.rareQuestion), pay);
  if (!(Cfg_Data::Instance().*m_rules.asksForPrice)) return Pay(m_rules.tooPoorUnasked);
  AskWhether(UICommon::GetString(m_rules.priceQuestion, Price()), pay);
}

void OfferBoard::Pay(int32_t tooPoorText) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  if (hero->m_values.GetAllSliver() >= Price())
    m_offers.Ask(false);
  else
    tooPoorText == kNotSilver ? SayNotSilver() : Say(UICommon::GetString(tooPoorText));
}

} // namespace orvane
