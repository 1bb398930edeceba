// Showing the offers, and the tests before one is taken.
#include "game/features/recruits/recruit_offers.h"

#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/shops/hireling_icon.h"
#include "game/features/shops/offer_board.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/recruits.h"
#include "game/ui/captions.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <tuple>

namespace orvane {

using Offer = CRecruitShops_wzPair;

static const Offer* FindOffer(int32_t id) { return CRecruitShops_wzTable::GetRecruitShops_wzPair(id); }
static const CHeroPair* HeroOf(const Offer& offer) {
  return offer.m_nItemType == eItemType_Hero ? CHeroTable::GetHeroPair(offer.m_nItemID) : nullptr;
}
static const CItemCommon* ThingOf(const Offer& offer) {
  return offer.m_nItemType == eItemType_Item ? CItemDetail::GetTheItemDetail().GetItemByID(offer.m_nItemID) : nullptr;
}
static OfferPrice PriceOf(const Offer& offer) { return {offer.m_nSilverPrice, offer.m_nMoneyPrice}; }

static void ShowOffer(Entry_RecruitItemInfoCtrl& row, const Offer& offer) {
  const bool isHero = offer.m_nItemType == eItemType_Hero;
  std::string_view description;
  if (const CHeroPair* hero = HeroOf(offer)) {
    ShowHireling(row.HeroBaseIcon, *hero);
    description = hero->m_strDesc;
  } else if (const CItemCommon* thing = ThingOf(offer)) {
    UICommon::SetItemBaseIcon(
        row.ItemBaseIcon, thing->ustItemID,
        {.nCount = offer.m_nItemCount, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
    description = thing->strItemDesc;
  }
  row.HeroBaseIcon.SetActive(isHero);
  row.ItemBaseIcon.SetActive(!isHero);
  row.Label_ItemDesc->SetText(offer.m_strItemDesc.empty() ? description : offer.m_strItemDesc);
  if (const SceneObject* caption = row.Button_Recruit ? row.Button_Recruit.GetObject()->Child("Label_title") : nullptr)
    if (auto* label = caption->GetComponent<Label>())
      label->SetText(UICommon::GetString(isHero ? eEnumType_WZ_Home_RecruitHero_BtnTitleHero
                                                : eEnumType_WZ_Home_RecruitHero_BtnTitleItem));
  PriceOf(offer).Show(row.Label_MoneyNum);
}

bool FillRecruitOffers(RecruitOfferRows& rows) {
  const HeroFeatures* player = FeaturesOfHero();
  std::vector<std::pair<int32_t, const Offer*>> offers;
  for (int32_t place = 0; player && place < eCI_RecruitHeroShop_Item_Max; place++)
    if (const Offer* offer = FindOffer(player->m_sRecruitHeroShopLog.ustRecruitID.Get(place)))
      offers.emplace_back(place, offer);
  rows.Fill(offers.size(), [&](Entry_RecruitItemInfoCtrl& row, size_t i) {
    row.Index = offers[i].first;
    row.RecruitCfgID = offers[i].second->m_nID;
    ShowOffer(row, *offers[i].second);
  });
  return !offers.empty();
}

bool HasRareHero() {
  const HeroFeatures* player = FeaturesOfHero();
  return player && std::ranges::any_of(player->m_sRecruitHeroShopLog.ustRecruitID, [](uint16_t id) {
           const Offer* offer = FindOffer(id);
           const CHeroPair* hero = offer ? HeroOf(*offer) : nullptr;
           return hero && hero->m_nQuality >= Cfg_Data::Instance().m_ustRecruitHeroAlertHeroQuality_Reset;
         });
}

// Buying

static bool IsHired(int32_t heroId) {
  const CHero* hero = GameHeroMgr::GetInstance().FindHeroByCsvID(static_cast<uint16_t>(heroId));
  return hero && hero->OnlyID() != 0;
}

// Why it cannot be had, as a client text; 0 when it can. The server's refusals have the same texts.
static int32_t ReasonAgainst(int32_t place, const Offer* offer) {
  const HeroFeatures* player = FeaturesOfHero();
  if (!offer || !player) return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err2;
  const bool isHero = offer->m_nItemType == eItemType_Hero;
  if (!isHero && offer->m_nItemType != eItemType_Item) return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err3;
  if (player->m_sRecruitHeroShopLog.ustRecruitID.Get(place) != offer->m_nID)
    return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err4; // others hang there by now
  if (!PriceOf(*offer).CanPay())
    return PriceOf(*offer).InSilver() ? kNotSilver : int32_t{eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err6};
  if (!isHero) {
    if (!ThingOf(*offer)) return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err11;
    return CItemBag2::GetInstance().GetNullItemCount() < 1 ? eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err12 : 0;
  }
  if (!HeroOf(*offer)) return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err7;
  if (IsHired(offer->m_nItemID)) return eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err8;
  return GameHeroMgr::GetInstance().IsMax() ? eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err9 : 0;
}

static void Recruit(int32_t place, int32_t id) {
  const int32_t reason = ReasonAgainst(place, FindOffer(id));
  if (reason == kNotSilver) return SayNotSilver();
  if (reason != 0) return Say(UICommon::GetString(reason));
  WZ_HeroDataNet::Send_C_S_Req_Tesk_RecruitHero_Buy(place, id);
}

static void AskWhetherToRecruit(int32_t place, int32_t id) {
  const Offer* offer = FindOffer(id);
  if (!offer) return Say(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err2));
  const OfferPrice price = PriceOf(*offer);
  const auto buy = [place, id] { Recruit(place, id); };
  if (offer->m_nItemType == eItemType_Hero) {
    const CHeroPair* hero = HeroOf(*offer);
    if (!hero) return Say(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err7));
    AskWhether(UICommon::GetString(price.InSilver() ? eEnumType_WZ_Home_RecruitHero_Recruit_Ask_Silver_Tips
                                                    : eEnumType_WZ_Home_RecruitHero_Recruit_Ask_Money_Tips,
                                   price.Text(), hero->m_strName),
               buy);
  } else if (offer->m_nItemType == eItemType_Item) {
    const CItemCommon* thing = ThingOf(*offer);
    if (!thing) return Say(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err11));
    AskWhether(UICommon::GetString(price.InSilver() ? eEnumType_WZ_Home_RecruitHero_BuyItem_Ask_Silver_Tips
                                                    : eEnumType_WZ_Home_RecruitHero_BuyItem_Ask_Money_Tips,
                                   price.Text(), thing->strItemName, offer->m_nItemCount),
               buy);
  }
}

void WireRecruitOffers(RecruitOfferRows& rows, PresentHero present) {
  rows.OnCreate([present = std::move(present)](Entry_RecruitItemInfoCtrl& row) {
    row.Button_Recruit.OnClick([&row] { AskWhetherToRecruit(row.Index, row.RecruitCfgID); });
    row.ItemBaseIcon.OnClick([&row] {
      const Offer* offer = FindOffer(row.RecruitCfgID);
      if (const CItemCommon* thing = offer ? ThingOf(*offer) : nullptr) ShowItemInfo({.itemId = thing->ustItemID});
    });
    row.HeroBaseIcon.OnClick([&row, present] {
      const Offer* offer = FindOffer(row.RecruitCfgID);
      if (const CHeroPair* hero = offer ? HeroOf(*offer) : nullptr) present(*hero);
    });
  });
}

// Who may come one day

static std::vector<const CHeroPair*> HeroesOfRenown() {
  constexpr int32_t kLeastQuality = 5;
  std::vector<const CHeroPair*> heroes;
  for (const Offer& offer : CRecruitShops_wzTable::Rows())
    if (const CHeroPair* hero = offer.m_nWeight > 0 ? HeroOf(offer) : nullptr;
        hero && hero->m_nQuality >= kLeastQuality)
      heroes.push_back(hero);
  std::ranges::sort(heroes, {}, [](const CHeroPair* hero) { return std::tuple(-hero->m_nQuality, hero->m_nID); });
  return heroes;
}

void WireRecruitPreview(RecruitPreviewRows& rows, PresentHero present) {
  rows.OnCreate([present = std::move(present)](Entry_RecruitHeroPreviewCtrl& row) {
    row.OnClick([&row, present] {
      if (const CHeroPair* hero = CHeroTable::GetHeroPair(row.HeroID)) present(*hero);
    });
  });
}

void FillRecruitPreview(RecruitPreviewRows& rows) {
  const auto heroes = HeroesOfRenown();
  rows.Fill(heroes.size(), [&](Entry_RecruitHeroPreviewCtrl& row, size_t i) {
    row.HeroID = heroes[i]->m_nID;
    ShowHireling(row.HeroBaseIcon, *heroes[i]);
    row.Label_Owned.SetActive(GameHeroMgr::GetInstance().FindHeroByCsvID(static_cast<uint16_t>(row.HeroID)));
  });
}

} // namespace orvane
