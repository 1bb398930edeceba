// What the panel shows in each state of the climb, and what its buttons ask of the server.
#include "game/features/tower/tower_result_window.h"

#include "game/data/cfg_data.h"
#include "game/features/items/costs.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/tower_floor.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/tower.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/encounter.h"
#include "game/world/hero/hero_body.h"
#include "net/messages/mode_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

using Log = SBabelTowerLog;

static Log::SBabelTowerProg PresentClimb() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sBabelTowerLog.m_stBabelTowerProg : Log::SBabelTowerProg();
}

static int32_t MapNow() {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetMapID() : 0;
}

static void Quit() {
  constexpr int32_t kAnyElement = 1;
  SendValues<Msg_C_S_Req_Tesk_Quit_BabelTower>();
  SendValues<Msg_C_S_Req_Tesk_FightFront>(MapNow(), kAnyElement, true); // whoever he has met is left, too
  Encounter::Get() = {};
}

// The first time costs nothing.
static bool IsKeepingFree() {
  const HeroView* hero = HeroView::Get();
  return hero && hero->GetCharVar(Cfg_Data::Instance().m_stRetainReward_Ads_FirstSkipAds_CharVarID) < 1;
}

static void KeepFinds() {
  using Request = Msg_C_S_Req_Tesk_Retain_Reward_BabelTower;
  const uint32_t price = Cfg_Data::Instance().m_uiBabelTower_RetainRewardPrice;
  if (PresentClimb().m_ucRetainReward == Log::eAskRewardType_Retain) return Quit();
  if (PresentClimb().m_ucState != Log::eTowerState_Result)
    return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Retain_Err_NotWaitSelect));
  if (IsKeepingFree()) return void(SendValues<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower>(Request::eRetainType_CharVar));
  if (HeldSilver() < price) return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Retain_Err_SilverNotEnough));
  AskWhether(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_RetainReward, price),
             [] { SendValues<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower>(Request::eRetainType_Silver); });
}

void WZ_Fight_BabelTower_ResultLogic::InitData() {
  ShowTipsOnClick(m_ui.Finds.Grid_Tower_RewardItem);
  m_ui.Panel_MessageBox_FetchExitItem.SetActive(false);
  m_ui.Button_Close.OnClick([this] {
    if (PresentClimb().m_ucState == Log::eTowerState_Fighting) SetVisible(false);
  });
  m_ui.Button_CancelReward.OnClick([this] { SetVisible(false); });
  m_ui.Button_ExitBabel.OnClick([this] { Leave(); });
  for (const auto* button : {&m_ui.Button_ReceiveReward, &m_ui.Button_QuitNoReward, &m_ui.Button_GiveUpReward})
    button->OnClick(Quit);
  m_ui.Button_RetainReward.OnClick(KeepFinds);
  m_ui.Button_FetchExitItem_Cancel.OnClick([this] { m_ui.Panel_MessageBox_FetchExitItem.SetActive(false); });
  m_ui.Button_FetchExitItem_Buy.OnClick([this] { BuyExitItem(); });
}

// --- When it shows ---

void WZ_Fight_BabelTower_ResultLogic::SetVisible(bool bShow) {
  Window::SetVisible(bShow);
  if (!bShow) return m_ui.Panel_MessageBox_FetchExitItem.SetActive(false);
  TowerFloor::IsEscapeBabelByUseItemManual = false;
  if (AutoHangupData::IsAutoHangupIng()) HeroBody::StopWalking(); // it goes on when he stays
}

// He has left the tower, which need not take him to another map.
void WZ_Fight_BabelTower_ResultLogic::OnDataChanged() {
  if (PresentClimb().m_ucState == Log::eTowerState_Init)
    SetVisible(false);
  else
    Refresh(false);
}

void WZ_Fight_BabelTower_ResultLogic::ShowReward() {
  if (!IsShow()) SetVisible(true);
  if (!std::exchange(TowerFloor::IsEscapeBabelByUseItemManual, false)) return Refresh(true);
  Quit();
  SetVisible(false);
}

void WZ_Fight_BabelTower_ResultLogic::ShowLoss(bool skipped) {
  m_lostOn = MapNow();
  m_fDelayedShowReward = 0;
  if (skipped) EndLook();
}

void WZ_Fight_BabelTower_ResultLogic::UpdateUI(const FrameTime& time) {
  constexpr float kLook = 2;
  if (m_fDelayedShowReward < 0) return;
  m_fDelayedShowReward += time.fDTime;
  if (m_fDelayedShowReward >= kLook || MapNow() != m_lostOn) EndLook();
}

// Somebody who was taken elsewhere meanwhile has nothing to decide there.
void WZ_Fight_BabelTower_ResultLogic::EndLook() {
  m_fDelayedShowReward = -1;
  if (MapNow() != m_lostOn) return;
  BattleSlots::Get().hideResult();
  ShowReward();
}

// --- What it shows ---

void WZ_Fight_BabelTower_ResultLogic::Refresh(bool bResetPos) {
  const uint8_t state = PresentClimb().m_ucState;
  const bool isOver = state >= Log::eTowerState_Result && state <= Log::eTowerState_Finish;
  m_ui.Button_Close.SetActive(!isOver); // he has to decide about what he found
  m_ui.Button_ExitBabel.SetActive(!isOver);
  m_ui.Button_CancelReward.SetActive(!isOver);
  ShowOutcome(isOver);
  if (!isOver) m_ui.Label_Result_Desc->SetText(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Result_Desc_Fighting));
  m_ui.Finds.Show();
  if (bResetPos) UICommon::ResetPosition_ScrollViewInParent(m_ui.Finds.Grid_Tower_RewardItem.GetObject());
}

void WZ_Fight_BabelTower_ResultLogic::ShowOutcome(bool isOver) {
  const Log::SBabelTowerProg climb = PresentClimb();
  const bool won = climb.m_bIsWin, found = TowerFinds::HasAny();
  const bool keeps = won || climb.m_ucRetainReward == Log::eAskRewardType_Retain;
  m_ui.Sprite_Result_Success.SetActive(isOver && won);
  m_ui.Sprite_Result_Fail.SetActive(isOver && !won);
  m_ui.Button_QuitNoReward.SetActive(isOver && !found);
  m_ui.Button_ReceiveReward.SetActive(isOver && found && keeps);
  m_ui.Button_GiveUpReward.SetActive(isOver && found && !keeps);
  m_ui.Button_RetainReward.SetActive(isOver && found && !keeps);
  if (!isOver) return;
  const int32_t text = won ? (found ? eEnumType_WZ_Fight_BabelTower_Result_Desc_Success
                                    : eEnumType_WZ_Fight_BabelTower_Result_Desc_Success_NoReward)
                           : (found ? eEnumType_WZ_Fight_BabelTower_Result_Desc_Fial
                                    : eEnumType_WZ_Fight_BabelTower_Result_Desc_Fial_NoReward);
  m_ui.Label_Result_Desc->SetText(UICommon::GetString(text));
  m_ui.Label_RetainReward_Ads_FirstFree.SetActive(IsKeepingFree());
  m_ui.Label_RetainReward_Price->SetText(
      IsKeepingFree() ? "免费" : std::to_string(Cfg_Data::Instance().m_uiBabelTower_RetainRewardPrice));
}

// --- Leaving early ---

static const CItemCommon* ExitItem() {
  return CItemDetail::GetTheItemDetail().GetItemByID(Cfg_Data::Instance().m_ustBabelTower_Escape_Need_ItemId);
}

void WZ_Fight_BabelTower_ResultLogic::Leave() {
  if (!TowerFloor::IsBabelTowerEnoughExitItemCount()) return ShowFetchExitItem();
  AskWhether(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_ExitUseItem),
             [] { TowerFloor::RequestEscapeBabelTower(true); });
}

void WZ_Fight_BabelTower_ResultLogic::ShowFetchExitItem() {
  const CItemCommon* item = ExitItem();
  m_ui.Panel_MessageBox_FetchExitItem.SetActive(true);
  m_ui.Label_Title_FetchExitItem->SetText(UICommon::GetString(eEnumType_WarmAlarm));
  m_ui.Label_MessageInfo_FetchExitItem->SetText(
      UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_By_EixtItem, item ? item->strItemName : ""));
  m_ui.Label_FetchExitItem_Price->SetText(std::to_string(Cfg_Data::Instance().m_uiBabelTower_Escape_Item_SilverPrice));
}

void WZ_Fight_BabelTower_ResultLogic::BuyExitItem() {
  const CItemCommon* item = ExitItem();
  const uint32_t price = Cfg_Data::Instance().m_uiBabelTower_Escape_Item_SilverPrice;
  if (!item) return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Err_CfgNotFound));
  if (TowerFloor::IsBabelTowerEnoughExitItemCount())
    return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_BuyItem_Err_HasItem));
  if (HeldSilver() < price) return Say(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_BuyItem_Err_SilverNotEnough));
  AskWhether(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_By_EixtItem_Tips, price, item->strItemName), [this] {
    SendValues<Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower>();
    m_ui.Panel_MessageBox_FetchExitItem.SetActive(false);
  });
}

} // namespace orvane
