// Handing in what an offer asks for.
#include "game/features/manuals/offer_window.h"

#include "game/features/manuals/manual_net.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/text_ids/manuals.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

using Offered = MijiOfferRewardTaskLog::OfferRewardTask;

// Null for a place that the log does not have. One without an offer has the id 0.
static const Offered* FindOffer(int32_t index) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return nullptr;
  const auto& offers = player->m_values.Features().m_sMijiOfferRewardTaskLog.stOfferRewardTask;
  return index >= 0 && static_cast<size_t>(index) < offers.size() ? &offers[static_cast<size_t>(index)] : nullptr;
}

static const CMartialOfferRewardTask_wzPair* RowOf(const Offered* offer) {
  return offer ? CMartialOfferRewardTask_wzTable::GetMartialOfferRewardTask_wzPair(offer->ustOfferID) : nullptr;
}

static bool IsOver(const CMartialOfferRewardTask_wzPair& row, const Offered& offer) {
  return row.m_nMaxNum >= 1 && offer.ustExchangeCount >= row.m_nMaxNum;
}

void WZ_MijiOfferRewardLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Offer.OnClick([this] { Offer(); });
  const auto needs = [this] {
    const auto* row = RowOf(FindOffer(m_offer));
    return row ? ManualChoice::Needs(row->m_lstNeedMiji) : ManualChoice::Needs();
  };
  m_ui.Choice.InitData(needs, eEnumType_WZ_MijiOfferReward_NoMaterial, [this] { Refresh(); });
}

void WZ_MijiOfferRewardLogic::Open(int32_t offer) {
  if (!RowOf(FindOffer(offer))) return SetVisible(false);
  m_offer = offer;
  m_ui.Choice.Clear();
  if (!IsShow()) SetVisible(true);
  Refresh();
}

// An offer that the server has taken back stands there as it was, but nothing can be handed in.
void WZ_MijiOfferRewardLogic::Refresh() {
  const Offered* offer = FindOffer(m_offer);
  if (!offer) return;
  const CMartialOfferRewardTask_wzPair* row = RowOf(offer);
  if (row) {
    const bool isOver = IsOver(*row, *offer);
    m_ui.Panel_OfferRewardMaxTips.SetActive(isOver);
    m_ui.Panel_ResultPreview.SetActive(!isOver);
    m_ui.Panel_OfferRewardMaterial.SetActive(!isOver);
    m_ui.Asker.Show(row->m_nNpcId, row->m_strNpcText);
    m_ui.Choice.RefreshSelectedItemIcon(true);
  }
  m_ui.Label_RewardWuShiPoint->SetText(std::to_string(row ? row->m_nWuShiPoint : 0));
  m_ui.Button_Offer->SetEnabled(ReasonNotToOffer() == 0);
}

int32_t WZ_MijiOfferRewardLogic::ReasonNotToOffer() const {
  const Offered* offer = FindOffer(m_offer);
  const CMartialOfferRewardTask_wzPair* row = RowOf(offer);
  if (!offer) return eEnumType_WZ_MijiOfferReward_Exchange_Condition_Err1;
  if (!row) return eEnumType_WZ_MijiOfferReward_Exchange_Condition_Err2;
  if (IsOver(*row, *offer)) return eEnumType_WZ_MijiOfferReward_Exchange_Condition_Err4;
  const auto fault = m_ui.Choice.FindFault();
  return fault ? eEnumType_WZ_MijiOfferReward_Exchange_Condition_Err5 + *fault : 0;
}

void WZ_MijiOfferRewardLogic::Offer() {
  if (!CMainRolePlayer::Get()) return;
  if (const int32_t reason = ReasonNotToOffer()) return MessageTipsLogic::Toast(UICommon::GetString(reason));
  WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(FindOffer(m_offer)->ustOfferID, m_ui.Choice.Chosen());
}

} // namespace orvane
