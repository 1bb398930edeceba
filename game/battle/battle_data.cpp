#include "game/battle/battle_data.h"

#include "game/battle/battle_window.h"
#include "game/battle/result_window.h"
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/guide/guide_data.h"
#include "game/features/player/char_var.h"
#include "game/slots/creature_slots.h"
#include "game/ui/ui_update.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/hud/biology_hud.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <utility>

namespace orvane {

void MainBattleData::SendMainBattle(int32_t nMapID, int32_t nElementID, int32_t nPaTa) {
  IsFight = SendValues<Msg_C_S_Req_CheckpointChallenge>(nMapID, nElementID, nPaTa) || IsFight;
}

void MainBattleData::GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& verdict) {
  IsFightCD = true;
  NeedBagFullTips = verdict.byNeedBagFullTips != 0;
  m_isResultAsked = false;
  m_bWin = verdict.bWin;
  GuideData::GetInstance().m_lastFight.won = m_bWin;
  if (auto* screen = MainBattleLogic::GetInstance()) screen->SetVisible(true);
  if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->SetBattleStage(eBattleStage_Ing);
  RewardMoney = verdict.nTotalMoney;
  RewardExp = verdict.nTotalExp;
  RewardPotential = verdict.nTotalPotential;
  NpcQieCuoId = verdict.nNpcQieCuoId;
  FightRestKey = verdict.n64Key;
  if (!m_bWin) LogicCommon::Instance().m_bAutoGoIntoBattle = false;
}

void MainBattleData::GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tesk_FightItem& items) {
  for (size_t i = 0; i < m_cRewardItemsData2.size(); i++)
    m_cRewardItemsData2[i] = i < items.stItems.size() ? CCharItem(items.stItems[i]) : CCharItem();
  if (auto* result = ResultRewardLogic::GetInstance()) result->ReftResult(m_bWin);
}

void MainBattleData::AddTurnDatas(std::span<const AttackData> records) {
  std::ranges::copy_if(records, std::back_inserter(TurnDatas),
                       [](const AttackData& turn) { return turn.AttackerID > 0; });
}

// Whoever presses skip twice, or just as the last turn is over, would ask again for what the server gives only once.
void MainBattleData::SendFightResult() {
  if (!std::exchange(m_isResultAsked, true)) SendValues<Msg_C_S_Req_Tesk_FightResult>(FightRestKey);
}

void MainBattleData::TestShowFight() {
  m_isResultAsked = false;
  m_bWin = true;
  if (auto* screen = MainBattleLogic::GetInstance()) screen->SetVisible(true);
}

void MainBattleData::EndFight() {
  if (!std::exchange(IsFight, false)) return;
  CharVar::Instance().CharVar_UpdateTaskUI = true;
  UIUpdate::Instance().NeedUpdateUI();
}

void MainBattleData::FollowCoolDown() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int64_t end = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_MianFeiChouQu) : 0;
  const bool rests = CServerTime::Instance().GetNowTime() < end;
  if (end == 0 || rests == IsFightCD) return;
  IsFightCD = rests;
  ShowFightIcon(rests);
}

void ShowFightIcon(bool show) {
  const auto* hero = dynamic_cast<const CVisibleBiology*>(CreatureSlots::Get().hero());
  if (BiologyHUD* label = hero ? hero->GetCreatureTitleModule() : nullptr) label->SetShowFightIcon(show);
}

} // namespace orvane
