// What the recruits' notice board and the pedlar have in common: five offers, each for silver or for money, that the
// server replaces from time to time, or at once for silver.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/data/date_time.h"
#include "game/features/reply_row.h"
#include "game/features/shops/timed_shop.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct Cfg_DataValues;

struct OfferPrice {
  int32_t silver = 0, money = 0; // money counts where there is no price in silver
  bool InSilver() const { return silver > 0; }
  std::string Text() const;
  void Show(const Bound<Label>& label) const;
  bool CanPay() const;
};

struct OfferBoardRules {
  using Prices = OrderedMap<int32_t, uint32_t>;
  std::string_view refreshButton;

  TimeSpan Cfg_DataValues::*timeOfDay;
  Prices Cfg_DataValues::*coolDowns; // by rank
  uint32_t Cfg_DataValues::*longestCoolDown;
  Prices Cfg_DataValues::*prices; // by how often it was paid for today
  uint32_t Cfg_DataValues::*lastPrice;
  bool Cfg_DataValues::*asksForPrice;

  int64_t (*lastReset)(const HeroFeatures& hero);
  int32_t (*resetsToday)(const HeroFeatures& hero);
  bool (*hasRareOffer)(const HeroFeatures& hero); // which the player may not want to lose
  void (*reset)(bool isFree);

  int32_t helpText, busyText, priceQuestion, rareQuestion, tooPoorText;
  int32_t tooPoorUnasked; // when no question came before; kNotSilver for the common text
};

struct OfferBoard : WidgetPart {
  OfferBoard(WidgetSet& set, const OfferBoardRules& rules);
  Bound<Button> Button_Refresh;
  WIDGETS(Label, Label_LeftTime, Label_RefreshPrice);
  WIDGETS(Button, Button_HelpTips);
  PANEL(Panel_HelpBox);
  WIDGETS(Label, Label_HelpInfoDesc);
  WIDGETS(Button, Button_CloseHelpBox);

  void InitData();
  void Open(); // the window that it belongs to is shown, or hidden
  void Close();
  void OnNewOffers() { m_offers.OnAnswer(); }
  void Update(); // each frame while it is shown
  void Refresh();

private:
  uint32_t Price() const;
  void PayForOffers();
  void Pay(int32_t tooPoorText);

  const OfferBoardRules& m_rules;
  TimedShop m_offers;
};

} // namespace orvane
