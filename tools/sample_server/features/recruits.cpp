// Who can be recruited, for money or for friendship.
#include "game/data/cfg_data.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/offer_tables.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// Each time the next rows of the table, which begins with what the player does not have.
static void Fill(SamplePlayer& player) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  std::vector<const CRecruitShops_wzPair*> rows;
  for (const CRecruitShops_wzPair& row : CRecruitShops_wzTable::Rows()) rows.push_back(&row);
  std::ranges::stable_partition(rows, [&](const CRecruitShops_wzPair* row) {
    return row->m_nItemType != eItemType_Hero || !HasHero(player, row->m_nItemID);
  });
  const size_t places = shop.ustRecruitID.size(), first = shop.ustResetCountDaily * places;
  for (size_t i = 0; i < std::min(rows.size(), places); i++)
    shop.ustRecruitID[i] = static_cast<uint16_t>(rows[(first + i) % rows.size()]->m_nID);
  shop.nLastResetTime = ServerNow();
}

void BeginDayOfRecruits(SamplePlayer& player) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  shop.ustResetCountDaily = 0;
  Fill(player);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Log>(player, shop);
}

static void ResetRecruits(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Reset& request) {
  constexpr int32_t kNotEnoughSilver = 4;
  const Cfg_Data& rules = Cfg_Data::Instance();
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  const bool paid =
      request.bTimeEnd || PaySilver(player, NextPrice(rules.m_dictRecruitHeroResetPrice, shop.ustResetCountDaily,
                                                      rules.m_uiRecruitHeroResetPriceMax));
  if (paid) {
    if (!request.bTimeEnd) shop.ustResetCountDaily++;
    Fill(player);
  }
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Reset>(player, paid ? kDone : kNotEnoughSilver, shop);
}

static int32_t Hire(SamplePlayer& player, uint16_t& place, int32_t id) {
  enum { Done, Gone = 5, NotEnoughSilver, NotEnoughMoney };
  const auto* row = CRecruitShops_wzTable::GetRecruitShops_wzPair(id);
  if (!row || place != id) return Gone;
  const bool inSilver = row->m_nSilverPrice > 0;
  if (inSilver && !PaySilver(player, static_cast<uint32_t>(row->m_nSilverPrice))) return NotEnoughSilver;
  if (!inSilver && !PayMoney(player, static_cast<uint32_t>(row->m_nMoneyPrice))) return NotEnoughMoney;
  place = 0;
  if (row->m_nItemType == eItemType_Hero)
    AddHero(player, row->m_nItemID);
  else
    GiveThing(player, row->m_nItemID, row->m_nItemCount);
  return Done;
}

static void Hire(SamplePlayer& player, const Msg_C_S_Req_Tesk_RecruitHero_Buy& request) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  if (request.ustIndex >= shop.ustRecruitID.size()) return player.Refuse("the board has no such place");
  const int32_t result = Hire(player, shop.ustRecruitID[request.ustIndex], request.ustRecruitId);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Buy>(player, result, request.ustIndex, request.ustRecruitId, shop);
}

static void TakeGift(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_GiveGift& request) {
  const CItemCommon* gift = CItemDetail::GetTheItemDetail().GetItemByID(request.ustItemId);
  if (!gift) return player.Refuse("nobody knows that present");
  auto& relations = RecordOf(player).m_sRelationshipHeroLog.stRelationshipLog;
  auto relation =
      std::ranges::find(relations, request.ustRelationId, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  if (relation == relations.end())
    relation = std::ranges::find(relations, 0, &RelationshipHero_Log::Relationship_Log::ustRelationshipID);
  const bool taken = relation != relations.end() && PayThing(player, request.ustItemId, request.ustItemCount);
  if (taken)
    *relation = {request.ustRelationId,
                 static_cast<uint16_t>(relation->ustValue + gift->nAddResult_Var * request.ustItemCount)};
  Tell<Msg_S_C_Ack_Tesk_RelationHero_GiveGift>(player, taken ? kDone : kFailed, request.ustRelationId,
                                               request.ustHeroId, request.ustItemId, request.ustItemCount,
                                               RecordOf(player).m_sRelationshipHeroLog);
}

static void Befriend(SamplePlayer& player, const Msg_C_S_Req_Tesk_RelationHero_Recruit& request) {
  const RelationshipHero_Log& log = RecordOf(player).m_sRelationshipHeroLog;
  const auto* row = CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(request.ustRelationId);
  const bool comes =
      row && !HasHero(player, row->m_nHeroID) && log.GetValue(request.ustRelationId) >= row->m_nRelationValue;
  if (comes) AddHero(player, row->m_nHeroID);
  Tell<Msg_S_C_Ack_Tesk_RelationHero_Recruit>(player, comes ? kDone : kFailed, request.ustRelationId, request.ustHeroId,
                                              log);
}

static void ShowJobs(SamplePlayer& player) {
  RecruitHeroShop_Log& shop = RecordOf(player).m_sRecruitHeroShopLog;
  if (shop.nLastResetTime == 0) Fill(player);
  Tell<Msg_S_C_Ack_Tesk_RecruitHero_Log>(player, shop);
}

SampleFeature RecruitsFeature() {
  return {{Answer(ResetRecruits), Answer(Hire), Answer(TakeGift), Answer(Befriend)}, ShowJobs};
}

} // namespace orvane
