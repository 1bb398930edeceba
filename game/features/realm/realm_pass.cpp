#include "game/features/realm/realm_pass.h"

#include "game/data/system_common.h"
#include "game/features/items/costs.h"
#include "game/features/realm/realm_data.h"
#include "game/features/reply_row.h"
#include "game/tables/secret_realm_tables.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static const SecretAreaPassData& Pass() { return MiJingData::GetAreaPassData(); }

static int32_t PriceOf(emPassLevelType track) {
  const SystemCommon& settings = SystemCommon::Instance();
  return track == emPassLevelType_Advanced ? settings.m_nAdvanced_Silver : settings.m_nIntermediate_Silver;
}

void RealmPass::InitData() {
  CloseOffer();
  Button_CloseBuyVipInfo.OnClick([this] { CloseOffer(); });
  Button_Intermediate.OnClick([this] { Offer(emPassLevelType_Intermediate); });
  Button_Advanced.OnClick([this] { Offer(emPassLevelType_Advanced); });
  Button_BuyMember.OnClick([this] { Buy(); });
  Button_Receive.OnClick([] { SendValues<Msg_C_S_Req_PassOneClickClaim>(); });
}

void RealmPass::Refresh(bool reset) {
  const SecretAreaPassData& pass = Pass();
  Track track{.level = pass.byLevel, .claimed = pass.byDrawLevel, .points = pass.ustIntegral};
  for (const CMiJing_PassLevelPair& row : CMiJing_PassLevelTable::Rows())
    track.levels.push_back({.level = row.m_nLevel,
                            .needed = row.m_nNeedExp,
                            .isListed = row.m_nShowReward > 0,
                            .rewards = {{row.m_sFreeReward},
                                        {row.m_sIntermediateReward, pass.bIntermediate},
                                        {row.m_sAdvancedReward, pass.bAdvanced}}});
  Levels.Show(track, reset);
  Button_Intermediate.SetActive(!pass.bIntermediate);
  Button_Advanced.SetActive(!pass.bAdvanced);
  MoveToX(Button_Receive, pass.bIntermediate && pass.bAdvanced ? 0 : -192);
  ShowTimeLeft();
}

void RealmPass::ShowTimeLeft() const {
  if (Pass().n64LastTime > 0) Label_RefreshTime->SetText(SeasonTimeLeft(Pass().n64LastTime));
}

bool RealmPass::HasAlert() { return Pass().byDrawLevel < Pass().byLevel; }

// Some levels have nothing for those who paid.
static ItemCounts WithoutGaps(const ItemCounts& rewards) {
  ItemCounts things;
  for (const auto& [id, count] : rewards)
    if (count > 0) things.Add(id, count);
  return things;
}

// What it would bring at once, with the points that come with it, and on all levels.
void RealmPass::Offer(emPassLevelType track) {
  m_offered = track;
  Panel_BuyPass.SetActive(true);
  const bool isAdvanced = track == emPassLevelType_Advanced;
  const SecretAreaPassData& pass = Pass();
  const SystemCommon& settings = SystemCommon::Instance();
  Label_BuyMemberSilver->SetText(std::to_string(PriceOf(track)));
  Label_ButTips1->SetText(
      UICommon::GetString(isAdvanced ? eEnumType_PassLevel_BuyPass_Tips3 : eEnumType_PassLevel_BuyPass_Tips1));
  Label_ButTips2->SetText(
      UICommon::GetString(isAdvanced ? eEnumType_PassLevel_BuyPass_Tips4 : eEnumType_PassLevel_BuyPass_Tips2));
  const int32_t points = isAdvanced ? settings.m_nAdvanced_Exp : settings.m_nIntermediate_Exp;
  const int32_t beyond = CMiJing_PassLevelTable::GetAddExpAfterLevel(pass.byLevel, pass.ustIntegral, points);
  const ItemCounts atOnce = CMiJing_PassLevelTable::GetBuyVipGetReward(
      beyond - 1, pass.byDrawLevel, !isAdvanced || pass.bIntermediate, isAdvanced || pass.bAdvanced);
  Levels.ShowGains(WithoutGaps(atOnce), WithoutGaps(CMiJing_PassLevelTable::GetPassLevelTotalReward(track)));
}

void RealmPass::Buy() const {
  if (HeldSilver() < PriceOf(m_offered)) return SayNotSilver();
  SendValues<Msg_C_S_Req_PassBuyVip>(int32_t{m_offered});
}

} // namespace orvane
