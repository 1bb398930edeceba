// What he offers, and the tests before something is bought.
#include "game/features/shops/random_shop.h"

#include "game/data/cfg_data.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

using Offer = RandomShop_Log::RandomShopItem;

// Lists the pedlar's offers and takes a purchase from click to request, while OfferBoard handles
// their replacement by the rules in kRules. An offer joins a ready item from the hero's log with a
// table row that gives price, number and text. Refresh lists the places where both are known and
// ShowOffer fills the rows. A click on the buy button leads to AskWhetherToBuy, and agreeing leads
// to Buy, which tests the offer once more before it sends the place and the id.
static const CRandomShop_wzPair* RowOf(int32_t id) {
  // Id 0 stands for no offer and is not looked up. ThingOf accepts the null that results, so the
  // two can be chained.
  return id != 0 ? CRandomShop_wzTable::GetRandomShop_wzPair(id) : nullptr;
}
static const CItemCommon* ThingOf(const CRandomShop_wzPair* row) {
  return row ? CItemDetail::GetTheItemDetail().GetItemByID(row->m_nItemID) : nullptr;
}
static OfferPrice PriceOf(const CRandomShop_wzPair& row) { return {row.m_nSilverPrice, row.m_nMoneyPrice}; }

// Tells whether an offer deserves a question before it is replaced. Equipment is measured by its
// number of affixes and other things by their level, both against the same setting: at 4,
// equipment with 4 affixes counts and with 3 does not.
static bool IsRare(const Offer& offer) {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const CItemCommon* thing = offer.stItem.IsNull() ? nullptr : ThingOf(RowOf(offer.ustRandomShopID));
  const auto& types = settings.m_listRanRandomShopAlertItemType_Reset;
  // An empty list of types puts no limit on the type; otherwise only the listed types can be rare.
  if (!thing || (!types.empty() && !std::ranges::count(types, thing->ucItemType))) return false;
  return (thing->IsEquip() ? offer.stItem.CountAffixNum() : thing->ustLevel) >=
         settings.m_ustRandomShopAlertItemQuality_Reset;
}

using Settings = Cfg_DataValues;

// Members of the settings are named by pointer, so the board reads their present values when it
// needs them. The text for too little money is the same whether or not a question came before.
static constexpr OfferBoardRules kRules = {
    .refreshButton = "Button_RefreshShop",
    .timeOfDay = &Settings::m_hrRandomShopResetCoolDownDaily,
    .coolDowns = &Settings::m_mapRandomShopResetCoolDown,
    .longestCoolDown = &Settings::m_uiRandomShopCoolDownMax,
    .prices = &Settings::m_mapRandomShopResetPrice,
    .lastPrice = &Settings::m_uiRandomShopResetPriceMax,
    .asksForPrice = &Settings::m_bRandomShopShowPrice_Reset,
    .lastReset = [](const HeroFeatures& hero) { return hero.m_sRandomShopLog.nLastResetTime; },
    .resetsToday = [](const HeroFeatures& hero) -> int32_t { return hero.m_sRandomShopLog.ustResetCountDaily; },
    .hasRareOffer =
        [](const HeroFeatures& hero) { return std::ranges::any_of(hero.m_sRandomShopLog.stRandomShopItem, IsRare); },
    .reset = WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset,
    .helpText = eEnumType_WZ_Home_RandomShop_HelpInfoDesc,
    .busyText = eEnumType_WZ_Home_RandomShop_Tips_ResetCD,
    .priceQuestion = eEnumType_WZ_Home_RandomShop_Ask_Reset_ShowPrice,
    .rareQuestion = eEnumType_WZ_Home_RandomShop_Ask_Reset_ItemHighQuality,
    .tooPoorText = eEnumType_WZ_Home_RandomShop_Reset_Condition_Err3,
    .tooPoorUnasked = eEnumType_WZ_Home_RandomShop_Reset_Condition_Err3,
};

// OfferBoard holds its rules by reference, which is why kRules is static and not a temporary.
WZ_Home_RandomShopUI::WZ_Home_RandomShopUI() : Offers(*this, kRules) {}

// Why it cannot be bought, as a client text; 0 when it can. The server's refusals have the same texts.
static int32_t ReasonAgainst(int32_t place, int32_t id) {
  const HeroFeatures* hero = FeaturesOfHero();
  const CRandomShop_wzPair* row = RowOf(id);
  // Must come first, as the tests below use both the hero and the row.
  if (!hero || !row) return eEnumType_WZ_Home_RandomShop_Buy_Condition_Err2;
  if (hero->m_sRandomShopLog.stRandomShopItem.Get(place).ustRandomShopID != id)
    return eEnumType_WZ_Home_RandomShop_Buy_Condition_Err4; // there is something else by now
  // Too little silver is reported by the marker kNotSilver and not by a text of this shop; too
  // little money has a text of its own.
  if (!PriceOf(*row).CanPay())
    return PriceOf(*row).InSilver() ? kNotSilver : int32_t{eEnumType_WZ_Home_RandomShop_Buy_Condition_Err6};
  if (!ThingOf(row)) return eEnumType_WZ_Home_RandomShop_Buy_Condition_Err7;
  // A single empty slot is asked for, however many pieces the offer holds.
  return CItemBag2::GetInstance().GetNullItemCount() < 1 ? eEnumType_WZ_Home_RandomShop_Buy_Condition_Err8 : 0;
}

static void Buy(int32_t place, int32_t id) {
  const int32_t reason = ReasonAgainst(place, id);
  // The marker has to be caught before the lookup below, which expects the id of a client text.
  if (reason == kNotSilver) return SayNotSilver();
  if (reason != 0) return Say(UICommon::GetString(reason));
  SendValues<Msg_C_S_Req_Tesk_RandomShop_Buy>(place, id);
}

// Tests only what the question needs for its words. Price, bag and a changed offer are left to
// Buy, since they may be different by the time the player agrees.
static void AskWhetherToBuy(int32_t place, int32_t id) {
  const CRandomShop_wzPair* row = RowOf(id);
  if (!row) return Say(UICommon::GetString(eEnumType_WZ_Home_RandomShop_Buy_Condition_Err2));
  const CItemCommon* thing = ThingOf(row);
  if (!thing) return Say(UICommon::GetString(eEnumType_WZ_Home_RandomShop_Buy_Condition_Err7));
  const OfferPrice price = PriceOf(*row);
  AskWhether(UICommon::GetString(price.InSilver() ? eEnumType_WZ_Home_RandomShop_BuyItem_Ask_Silver_Tips
                                                  : eEnumType_WZ_Home_RandomShop_BuyItem_Ask_Money_Tips,
                                 price.Text(), thing->strItemName, row->m_nItemNum),
             [place, id] { Buy(place, id); });
}

// Ends the board's waiting even while the window is hidden; the list is then drawn at the next
// Open.
void WZ_Home_RandomShopLogic::OnNewOffers() {
  m_ui.Offers.OnNewOffers();
  if (IsShow()) Refresh();
}

void WZ_Home_RandomShopLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Offers.InitData();
  m_ui.Grid_RandomItemList.OnCreate([](Entry_RandomItemInfoCtrl& row) {
    // Both values are read at the click, so they are those of the latest filling: Index from
    // Refresh and RandomShopID from ShowOffer.
    row.Button_Buy.OnClick([&row] { AskWhetherToBuy(row.Index, row.RandomShopID); });
    row.ItemBaseIcon.OnClick([&row] {
      const HeroFeatures* hero = FeaturesOfHero();
      const Offer offer = hero ? hero->m_sRandomShopLog.stRandomShopItem.Get(row.Index) : Offer();
      // Shows the item from the log, with the affixes it already has, and not the general entry of
      // the item table.
      if (!offer.stItem.IsNull()) ShowItemInfo(offer.stItem);
    });
  });
}

// The window is made visible before the board is opened, and the list is filled before its scroll
// position is reset.
void WZ_Home_RandomShopLogic::Open(int32_t) {
  SetVisible(true);
  m_ui.Offers.Open();
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_RandomItemList.GetObject());
}

// The close button comes through here as well, so the board learns of each hiding that this method
// carries out.
void WZ_Home_RandomShopLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) m_ui.Offers.Close();
}

void WZ_Home_RandomShopLogic::UpdateUI(const FrameTime&) {
  if (IsShow()) m_ui.Offers.Update();
}

// Needs an offer whose row and item are both known; neither pointer is tested here, because
// Refresh has left out the others.
static void ShowOffer(Entry_RandomItemInfoCtrl& row, const Offer& offer) {
  const CRandomShop_wzPair& kind = *RowOf(offer.ustRandomShopID);
  const CCharItem item = offer.stItem.ToClass();
  row.RandomShopID = kind.m_nID;
  UICommon::SetItemBaseIcon(row.ItemBaseIcon, &item,
                            {.bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  // The row's own text goes before the item's, which is used only when the row has none.
  row.Label_ItemDesc->SetText(kind.m_strItemDesc.empty() ? std::string_view(ThingOf(&kind)->strItemDesc)
                                                         : kind.m_strItemDesc);
  PriceOf(kind).Show(row.Label_MoneyNum);
}

void WZ_Home_RandomShopLogic::Refresh() {
  // New data can arrive before there is a hero; the window then keeps what it shows.
  const HeroFeatures* hero = FeaturesOfHero();
  if (!hero) return;
  m_ui.Offers.Refresh();
  const auto& offers = hero->m_sRandomShopLog.stRandomShopItem;
  std::vector<int32_t> places;
  // An offer needs an item in the log as well as a known row and thing. With places 1 and 3 empty,
  // the rows 0, 1 and 2 stand for places 0, 2 and 4.
  for (int32_t place = 0; place < eCI_RandomShop_Item_Max; place++)
    if (!offers.Get(place).stItem.IsNull() && ThingOf(RowOf(offers.Get(place).ustRandomShopID)))
      places.push_back(place);
  m_ui.Grid_RandomItemList.Fill(places.size(), [&](Entry_RandomItemInfoCtrl& row, size_t i) {
    // The place and not the row number is stored, since the purchase request and the lookup in the
    // log both go by place.
    row.Index = places[i];
    ShowOffer(row, offers.Get(places[i]));
  });
  m_ui.Label_NoRandomItem.SetActive(places.empty());
  m_ui.Label_NoRandomItem->SetText(UICommon::GetString(eEnumType_WZ_Home_RandomShop_NoItem));
}

} // namespace orvane
