// Who can be recruited, for money or for friendship.
#include "game/tables/hero_tables.h"
#include "game/tables/offer_tables.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static void Fill(RecruitHeroShop_Log& shop) {
  const auto rows = CRecruitShops_wzTable::Rows();
  for (size_t i = 0; i < std::min(rows.size(), shop.ustRecruitID.size()); i++)
    shop.ustRecruitID[i] = static_cast<uint16_t>(rows[i].m_nID);
  shop.nLastResetTime = ServerNow();
}

static void ResetRecruits(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Reset& request) {
  constexpr uint32_t kPrice = 50;
  constexpr int32_t kNotEnoughSilver = 4;
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  const bool paid = request.bTimeEnd || PaySilver(player, kPrice);
  if (paid) Fill(shop);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Reset>(player, paid ? kDone : kNotEnoughSilver, shop);
}

static void Hire(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Buy& request) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  const auto* row = CRecruitShops_wzTable::GetRecruitShops_wzPair(request.ustRecruitId);
  if (!row || shop.ustRecruitID.Get(request.ustIndex) != request.ustRecruitId)
    return player.Refuse("nobody offers that");
  const bool paid = row->m_nSilverPrice > 0 ? PaySilver(player, static_cast<uint32_t>(row->m_nSilverPrice))
                                            : PayMoney(player, static_cast<uint32_t>(row->m_nMoneyPrice));
  if (paid) {
    shop.ustRecruitID[request.ustIndex] = 0;
    if (row->m_nItemType == eItemType_Hero)
      AddHero(player, row->m_nItemID);
    else
      GiveThing(player, row->m_nItemID, row->m_nItemCount);
  }
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Buy>(player, paid ? kDone : kFailed, request.ustIndex, request.ustRecruitId, shop);
}

static void TakeGift(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_GiveGift& request) {
  constexpr uint16_t kPerGift = 20;
  auto& relations = RecordOf(player).m_sRelationshipHeroLog.stRelationshipLog;
  auto relation =
      std::ranges::find(relations, request.ustRelationId, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  if (relation == relations.end())
    relation = std::ranges::find(relations, 0, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  const bool taken = relation != relations.end() && PayThing(player, request.ustItemId, request.ustItemCount);
  if (taken)
    *relation = {request.ustRelationId, static_cast<uint16_t>(relation->ustValue + kPerGift * request.ustItemCount)};
  Tell<Msg_S_C_Ack_Tesk_RelationHero_GiveGift>(player, taken ? kDone : kFailed, request.ustRelationId,
                                               request.ustHeroId, request.ustItemId, request.ustItemCount,
                                               RecordOf(player).m_sRelationshipHeroLog);
}

static void Befriend(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_Recruit& request) {
  const RelationshipHero_Log& log = RecordOf(player).m_sRelationshipHeroLog;
  const auto* row = CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(request.ustRelationId);
  const bool comes = row && log.GetValue(request.ustRelationId) >= row->m_nRelationValue;
  if (comes) AddHero(player, row->m_nHeroID);
  Tell<Msg_S_C_Ack_Tesk_RelationHero_Recruit>(player, comes ? kDone : kFailed, request.ustRelationId, request.ustHeroId,
                                              log);
}

static void ShowJobs(SamplePlayer& player) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  if (shop.nLastResetTime == 0) Fill(shop);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Log>(player, shop);
}

SampleFeature RecruitsFeature() {
  return {{Answer(ResetRecruits), Answer(Hire), Answer(TakeGift), Answer(Befriend)}, ShowJobs};
}

} // namespace orvane
