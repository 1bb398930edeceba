// How far each friendship has come, and what can be given.
#include "game/features/recruits/relationships.h"

#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/features/shops/hireling_icon.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/recruits.h"
#include "game/tables/text_ids/titles.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"

#include <algorithm>
#include <map>
#include <tuple>

namespace orvane {

using Relation = CRelationshipHero_wzPair;

static const Relation* FindRelation(int32_t id) {
  return CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(id);
}
static const CHero* InRoster(const Relation& relation) {
  return GameHeroMgr::GetInstance().FindHeroByCsvID(static_cast<uint16_t>(relation.m_nHeroID));
}
static bool HasJoined(const Relation& relation) {
  const CHero* hero = InRoster(relation);
  return hero && hero->OnlyID() != 0;
}
static int32_t ValueOf(const Relation& relation) {
  const HeroFeatures* player = FeaturesOfHero();
  return player ? player->m_sRelationshipHeroLog.GetValue(relation.m_nRelationID) : 0;
}
static bool IsFriend(const Relation& relation) { return ValueOf(relation) >= relation.m_nRelationValue; }

static void ShowGauge(const Bound<Slider>& gauge, const Relation& relation) {
  const float target = static_cast<float>(relation.m_nRelationValue);
  gauge->SetValue(IsFriend(relation) ? 1 : static_cast<float>(ValueOf(relation)) / target);
}

// Who has not joined yet comes first, and whoever is unknown last.
static std::vector<const Relation*> SortedRelations() {
  std::vector<const Relation*> relations;
  for (const Relation& relation : CRelationshipHero_wzTable::Rows())
    if (relation.m_nStatus > 0) relations.push_back(&relation);
  std::ranges::sort(relations, {}, [](const Relation* relation) {
    const CHeroPair* hero = CHeroTable::GetHeroPair(relation->m_nHeroID);
    return std::tuple(InRoster(*relation) != nullptr, !hero, relation->m_nIndex, hero ? -hero->m_nQuality : 0,
                      relation->m_nHeroID);
  });
  return relations;
}

static void ShowRelation(Entry_RelationshipHeroInfoCtrl& row, const Relation& relation) {
  const CHeroPair* hero = CHeroTable::GetHeroPair(relation.m_nHeroID);
  const bool hasJoined = hero && InRoster(relation), isFriend = IsFriend(relation);
  const bool isGrowing = hero && !hasJoined && !isFriend;
  row.RelationshipID = relation.m_nRelationID;
  if (hero)
    ShowHireling(row.HeroBaseIcon, *hero);
  else
    UICommon::ClearHeroIcon(row.HeroBaseIcon, true, false);
  row.Label_ItemDesc->SetText("");
  row.Label_SelectorRelationshipVar.SetActive(false);
  row.Sprite_Learned.SetActive(hasJoined);
  row.Button_Recruit.SetActive(hero && !hasJoined && isFriend);
  row.Button_GiveGift.SetActive(isGrowing);
  row.Label_SelectorRelationship.SetActive(isGrowing);
  row.Slider_SelectorRelationship.SetActive(isGrowing);
  if (isGrowing) ShowGauge(row.Slider_SelectorRelationship, relation);
}

static int32_t ReasonAgainstJoining(const Relation* relation) {
  if (!relation) return eEnumType_WZ_Home_RelationHero_Recruit_Condition_Err1;
  if (!CHeroTable::GetHeroPair(relation->m_nHeroID)) return eEnumType_WZ_Home_RelationHero_Recruit_Condition_Err2;
  if (HasJoined(*relation)) return eEnumType_WZ_Home_RelationHero_Recruit_Condition_Err3;
  return IsFriend(*relation) ? 0 : eEnumType_WZ_Home_RelationHero_Recruit_Condition_Err4;
}

static void AskToJoin(int32_t id) {
  if (!FindRelation(id)) return;
  AskWhether(UICommon::GetString(eEnumType_WZ_Home_RelationHero_Recruit_Ask_Tips), [id] {
    const Relation* relation = FindRelation(id);
    if (const int32_t reason = ReasonAgainstJoining(relation)) return Say(UICommon::GetString(reason));
    WZ_HeroDataNet::Send_C_S_Req_Tesk_RelationHero_Recruit(id, relation->m_nHeroID);
  });
}

void Relationships::InitData(PresentHero present) {
  Grid_RelationshipList.OnCreate([this, present = std::move(present)](Entry_RelationshipHeroInfoCtrl& row) {
    row.Button_GiveGift.OnClick([this, &row] { ChooseGift(row.RelationshipID); });
    row.Button_Recruit.OnClick([&row] { AskToJoin(row.RelationshipID); });
    row.HeroBaseIcon.OnClick([&row, present] {
      const Relation* relation = FindRelation(row.RelationshipID);
      if (const CHeroPair* hero = relation ? CHeroTable::GetHeroPair(relation->m_nHeroID) : nullptr) present(*hero);
    });
  });
  Grid_GiftList.OnCreate([this](Entry_RelationshipHeroGiftCtrl& row) {
    row.Button_UseItem.OnClick([this, &row] { Give(row.ItemID); });
    row.ItemBaseIcon.OnClick([&row] { ShowItemInfo({.itemId = row.ItemID}); });
  });
  Button_CloseSelectorGift.OnClick([this] { CloseGifts(); });
  CloseGifts();
}

void Relationships::Refresh(bool toStart) {
  if (m_receiver != 0) RefreshGifts(false);
  const auto relations = SortedRelations();
  Grid_RelationshipList.Fill(relations.size(),
                             [&](Entry_RelationshipHeroInfoCtrl& row, size_t i) { ShowRelation(row, *relations[i]); });
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(Grid_RelationshipList.GetObject());
}

// Presents

void Relationships::CloseGifts() {
  m_receiver = 0;
  Panel_SelectorGift.SetActive(false);
}

void Relationships::ChooseGift(int32_t relation) {
  if (!FindRelation(relation)) return;
  m_receiver = relation;
  Panel_SelectorGift.SetActive(true);
  RefreshGifts(true);
}

static bool IsPresent(const CItemCommon* item) {
  return item && item->nAddResult_Type == static_cast<int32_t>(emDanYaoShowType::eType_Relation);
}

// How many the bag holds of each, the highest id first.
static std::map<uint16_t, int64_t, std::greater<>> PresentsInBag() {
  std::map<uint16_t, int64_t, std::greater<>> presents;
  for (const CCharItem* item : BagItems())
    if (IsPresent(CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID)))
      presents[item->itembaseinfo.ustItemID] += item->itembaseinfo.ustItemCount;
  return presents;
}

static void ShowPresent(Entry_RelationshipHeroGiftCtrl& row, uint16_t id, int64_t count) {
  const CItemCommon& item = *CItemDetail::GetTheItemDetail().GetItemByID(id);
  row.ItemID = id;
  row.Label_Value->SetText(UICommon::GetString(eEnumType_Nature_Relation) + " " +
                           SignedAmount(item.nAddResult_Var, item.nAddResult_VarType != 0));
  row.Label_Value->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + item.ustLevel));
  UICommon::SetItemBaseIcon(
      row.ItemBaseIcon, id,
      {.nCount = count, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
}

void Relationships::RefreshGifts(bool toStart) {
  const Relation* relation = FindRelation(m_receiver);
  if (const CHeroPair* hero = relation ? CHeroTable::GetHeroPair(relation->m_nHeroID) : nullptr) {
    const int32_t target = relation->m_nRelationValue;
    Label_SelectorGiftTitle->SetText(hero->m_strName);
    Label_SelectorRelationshipVar->SetText(std::to_string(std::min(ValueOf(*relation), target)) + "/" +
                                           std::to_string(target));
    ShowGauge(Slider_SelectorRelationship, *relation);
  }
  const auto presents = PresentsInBag();
  auto present = presents.begin();
  Grid_GiftList.Fill(presents.size(), [&](Entry_RelationshipHeroGiftCtrl& row, size_t) {
    ShowPresent(row, present->first, present->second);
    ++present;
  });
  Label_NoGiftTips->SetText(UICommon::GetString(eEnumType_WZ_Home_RecruitHero_UseItem_NoGift));
  Label_NoGiftTips.SetActive(presents.empty());
  if (toStart) UICommon::ResetPosition_ScrollViewInParent(Grid_GiftList.GetObject());
}

static int32_t ReasonAgainstGiving(const Relation* relation, uint16_t itemId) {
  if (!relation) return eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err1;
  if (HasJoined(*relation)) return eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err2;
  if (IsFriend(*relation)) return eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err3;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  if (!item) return eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err4;
  if (!IsPresent(item)) return eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err5;
  return CItemBag2::GetInstance().GetItemCount(itemId) > 0 ? 0 : eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err6;
}

void Relationships::Give(uint16_t itemId) {
  const Relation* relation = FindRelation(m_receiver);
  if (const int32_t reason = ReasonAgainstGiving(relation, itemId)) return Say(UICommon::GetString(reason));
  WZ_HeroDataNet::Send_C_S_Req_Tesk_RelationHero_GiveGift(m_receiver, relation->m_nHeroID, itemId);
}

} // namespace orvane
