// What the server tells of recruits and of friendships.
#include "game/data/table_common.h"
#include "game/features/recruits/recruit_window.h"
#include "game/features/refusals.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/heroes.h"
#include "game/tables/text_ids/recruits.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/hero_replies.h"

namespace orvane {

template <class Record, class T>
static void ReplaceLog(const T& msg, Record SCharOtherDataClient_9::*place, int32_t lastCode, int32_t firstText) {
  if (msg.ustResult != 0) return SayWhyNot(msg.ustResult, lastCode, firstText);
  Replace(0, place, msg.stLog);
}

static void TellGift(const Msg_S_C_Ack_Tesk_RelationHero_GiveGift& msg) {
  const CItemCommon* gift = CItemDetail::GetTheItemDetail().GetItemByID(msg.ustItemId);
  const auto* relation = CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(msg.ustRelationId);
  const CHeroPair* hero = relation ? CHeroTable::GetHeroPair(relation->m_nHeroID) : nullptr;
  const auto use = gift ? static_cast<emDanYaoShowType>(gift->nAddResult_Type) : emDanYaoShowType::eType_None;
  if (!hero || use != emDanYaoShowType::eType_Relation) return;
  Say(UICommon::GetString(
      eEnumType_WZ_Home_RelationHero_GiveGift_Ack_Tips, UICommon::QualityColorString(hero->m_nQuality), hero->m_strName,
      UICommon::QualityColorString(gift->ustLevel), TableCommon::GetDanYaoArrName(use, gift->nAddResult_VarType),
      SignedAmount(gift->nAddResult_Var, gift->nAddResult_VarType != 0)));
}

void InstallRecruitReplies() {
  using F = SCharOtherDataClient_9;
  OnMessage<Msg_S_C_Ack_Tesk_RecruitHero_Reset>([](const auto& msg) {
    ReplaceLog(msg, &F::m_sRecruitHeroShopLog, 4, eEnumType_WZ_Home_RecruitHero_Reset_Condition_Err1);
    if (msg.ustResult == 0) TellWindow(&WZ_Home_RecruitHeroLogic::OnNewOffers);
  });
  OnMessage<Msg_S_C_Ack_Tesk_RecruitHero_Buy>([](const auto& msg) {
    ReplaceLog(msg, &F::m_sRecruitHeroShopLog, 14, eEnumType_WZ_Home_RecruitHero_Buy_Condition_Err1);
  });
  OnMessage<Msg_S_C_Ack_Tesk_RecruitHero_Log>(
      [](const auto& msg) { Replace(0, &F::m_sRecruitHeroShopLog, msg.stLog); });
  OnMessage<Msg_S_C_Ack_Tesk_RelationHero_GiveGift>([](const auto& msg) {
    ReplaceLog(msg, &F::m_sRelationshipHeroLog, 11, eEnumType_WZ_Home_RelationHero_GiveGift_Condition_Err1);
    if (msg.ustResult == 0) TellGift(msg);
  });
  OnMessage<Msg_S_C_Ack_Tesk_RelationHero_Recruit>([](const auto& msg) {
    ReplaceLog(msg, &F::m_sRelationshipHeroLog, 9, eEnumType_WZ_Home_RelationHero_Recruit_Condition_Err1);
  });
  OnMessage<Msg_S_C_Ack_Tesk_RelationHero_Log>(
      [](const auto& msg) { Replace(0, &F::m_sRelationshipHeroLog, msg.stLog); });
}

} // namespace orvane
