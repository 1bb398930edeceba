// What a season of the secret realm brings beside its battles: the pass, and the shop for its points.
#include "game/data/system_common.h"
#include "game/tables/secret_realm_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_realm.h"
#include "tools/sample_server/sample_treasures.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/show_text.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// --- The pass ---

static SecretAreaPassData& PassOf(SamplePlayer& player) { return RecordOf(player).sSecretAreaPassData; }
static void TellPass(SamplePlayer& player) { Tell<Msg_S_C_Ack_PassData>(player, PassOf(player)); }

static void GiveAll(SamplePlayer& player, const ItemCounts& things) {
  constexpr int32_t kNone = 65535;
  for (const auto& [id, count] : things)
    if (id != kNone && count > 0) GiveThing(player, id, count);
}

void GivePassPoints(SamplePlayer& player, int32_t points) {
  SecretAreaPassData& pass = PassOf(player);
  pass.ustIntegral = static_cast<uint16_t>(pass.ustIntegral + points);
  for (const CMiJing_PassLevelPair& row : CMiJing_PassLevelTable::Rows())
    if (row.m_nNeedExp <= pass.ustIntegral) pass.byLevel = std::max(pass.byLevel, static_cast<uint8_t>(row.m_nLevel));
  TellPass(player);
}

static void RewardLevels(SamplePlayer& player, const Msg_C_S_Req_PassOneClickClaim&) {
  SecretAreaPassData& pass = PassOf(player);
  if (pass.byDrawLevel == pass.byLevel) return ShowText(player, "没有可领取的奖励");
  for (const CMiJing_PassLevelPair& row : CMiJing_PassLevelTable::Rows()) {
    if (row.m_nLevel <= pass.byDrawLevel || row.m_nLevel > pass.byLevel) continue;
    GiveThings(player, row.m_strFreeReward);
    if (pass.bIntermediate) GiveThings(player, row.m_strIntermediateReward);
    if (pass.bAdvanced) GiveThings(player, row.m_strAdvancedReward);
  }
  pass.byDrawLevel = pass.byLevel;
  TellPass(player);
}

// With points, and with all that the levels up to there have for those who paid.
static void SellPass(SamplePlayer& player, const Msg_C_S_Req_PassBuyVip& request) {
  using Reply = Msg_S_C_Ack_PassBuyVip;
  const SystemCommon& settings = SystemCommon::Instance();
  SecretAreaPassData& pass = PassOf(player);
  const bool isAdvanced = request.byType == emPassLevelType_Advanced;
  bool& owned = isAdvanced ? pass.bAdvanced : pass.bIntermediate;
  const int32_t price = isAdvanced ? settings.m_nAdvanced_Silver : settings.m_nIntermediate_Silver;
  if (owned) return Tell<Reply>(player, request.byType, int32_t{Reply::emRE_HaveVip});
  if (!PaySilver(player, static_cast<uint32_t>(price)))
    return Tell<Reply>(player, request.byType, int32_t{Reply::emRE_NotSivler});
  owned = true;
  GivePassPoints(player, isAdvanced ? settings.m_nAdvanced_Exp : settings.m_nIntermediate_Exp);
  GiveAll(player, CMiJing_PassLevelTable::GetBuyVipGetReward(pass.byLevel, pass.byDrawLevel, pass.bIntermediate,
                                                             pass.bAdvanced));
  pass.byDrawLevel = pass.byLevel;
  Tell<Reply>(player, request.byType, int32_t{Reply::emRE_Success});
  TellPass(player);
}

// --- The shop ---

static void SellForPoints(SamplePlayer& player, const Msg_C_S_Req_MiJing_ShopBuy& request) {
  using Reply = Msg_S_C_Ack_MiJing_ShopBuy;
  constexpr int32_t kPoints = 117;
  const CMiJing_ShopPair* goods = CMiJing_ShopTable::GetMiJing_ShopPair(request.byIndex);
  if (!goods || request.byCount < 1) return player.Refuse("nobody sells that");
  const int32_t bought = TimesTaken(player, goods->m_nTaskID), count = request.byCount;
  const int32_t cheap = std::clamp(goods->m_nDiscount - bought, 0, count);
  const int32_t price = goods->m_nNeedPrice * (count - cheap) + goods->m_nNeedPrice * cheap / 2;
  Reply::emResult result = Reply::emRE_Success;
  if (bought + count > goods->m_nTaskMax)
    result = Reply::emRE_Max;
  else if (!PayThing(player, kPoints, price))
    result = Reply::emRE_NotCurrency;
  if (result == Reply::emRE_Success) {
    player.Part<SampleVariables>().Set(player, goods->m_nTaskID, bought + count);
    if (goods->IsBaoWu())
      GiveFragments(player, goods->m_nItemID, goods->m_nItemNum * count);
    else
      GiveThing(player, goods->m_nItemID, goods->m_nItemNum * count);
  }
  Tell<Reply>(player, int32_t{result}, request.byIndex);
}

void BeginSeasonOfRealm(SamplePlayer& player) {
  PassOf(player) = {.n64LastTime = EndOfRealmSeason()};
  TellPass(player);
  for (const CMiJing_ShopPair& goods : CMiJing_ShopTable::Rows())
    if (TimesTaken(player, goods.m_nTaskID) != 0) player.Part<SampleVariables>().Set(player, goods.m_nTaskID, 0);
}

static void EnterSeason(SamplePlayer& player) {
  SecretAreaPassData& pass = PassOf(player);
  if (pass.n64LastTime != 0) return TellPass(player);
  pass.n64LastTime = EndOfRealmSeason();
  GivePassPoints(player, 180); // he has won some already
}

SampleFeature RealmSeasonFeature() {
  return {{Answer(RewardLevels), Answer(SellPass), Answer(SellForPoints)}, EnterSeason};
}

} // namespace orvane
