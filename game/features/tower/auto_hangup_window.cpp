// The three panels, and the start of a run.
#include "game/features/tower/auto_hangup_window.h"

#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/features/tower/tower_net.h"
#include "game/slots/battle_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/tower.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/countdown_text.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static int32_t FloorNow() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum : 0;
}
static int32_t HighestTarget() { return Cfg_Data::Instance().m_ustBabelTower_MaxFloor + 1; } // he leaves the last one

static SAutoHangup Run() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->stAutoHangup : SAutoHangup();
}
static int64_t SecondsOfVip() { return Run().nBuyVipEndTime - CServerTime::Instance().GetNowTime(); }

void WZ_AutoHangupLogic::InitData() {
  for (const auto* task : {&m_ui.CheckBox_Task2, &m_ui.CheckBox_Task3, &m_ui.CheckBox_Task4}) (*task)->SetValue(true);
  ShowTipsOnClick(m_ui.Finds.Grid_Tower_RewardItem);
  m_ui.Grid_ByVipRewardItemList.OnCreate([](Entry_ByVipRewardItemCtrl& row) {
    row.OnClick([&row] {
      if (row.m_ustItemID) ShowItemInfo({.itemId = row.m_ustItemID});
    });
  });
  for (const auto* button : {&m_ui.Button_Close, &m_ui.Button_RewardClose})
    button->OnClick([this] { SetVisible(false); });
  m_ui.Button_Help.OnClick([] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_AutoHangupHelp);
  });
  m_ui.Input_SelNum->SetMarkedByPress(true);
  m_repeat.AddFromPress(m_ui.Button_DecNum, [this] { return Step(-1); });
  m_repeat.AddFromPress(m_ui.Button_AddNum, [this] { return Step(1); });
  m_ui.Button_Start.OnClick([this] { Start(); });
  m_ui.Button_OpenByVip.OnClick([this] { ShowVipItems(); });
  m_ui.Button_CloseVip.OnClick([this] { m_ui.Panel_ByVip.SetActive(false); });
  m_ui.Button_ByVip.OnClick([this] {
    const CDiamondPair* product = CDiamondTable::GetDiamondPair(SystemCommon::Instance().m_nBuyVipDiamondID);
    if (!product) return;
    BuyVIPItem(product);
    m_ui.Panel_ByVip.SetActive(false);
  });
}

void WZ_AutoHangupLogic::Open(int32_t /*page*/) {
  constexpr int32_t kUsualClimb = 20;
  SetVisible(true);
  SelTargetLayer = std::min(FloorNow() + kUsualClimb, HighestTarget());
  m_ui.Input_SelNum->SetValue(std::to_string(SelTargetLayer));
  ShowPanel(m_ui.Panel_AutoHangup);
  Refresh();
}

void WZ_AutoHangupLogic::ShowPanel(const Bound<SceneObject>& panel) {
  m_ui.Panel_AutoHangup.SetActive(&panel == &m_ui.Panel_AutoHangup);
  m_ui.Panel_AutoHangupReward.SetActive(&panel == &m_ui.Panel_AutoHangupReward);
  m_ui.Panel_ByVip.SetActive(false);
}

// Whichever panel the player looks at stays open.
void WZ_AutoHangupLogic::OnDataChanged() {
  Refresh();
  if (m_ui.Panel_AutoHangupReward->ActiveSelf()) m_ui.Finds.Show();
}

void WZ_AutoHangupLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  m_repeat.Update(time);
  ShowVipTime();
}

// --- The way that he shall go ---

void WZ_AutoHangupLogic::Refresh() {
  constexpr int64_t kDay = 24 * 60 * 60;
  const bool isMember = SecondsOfVip() > 0;
  m_ui.Label_CurLayer->SetText(std::to_string(FloorNow()) + "层");
  m_ui.Label_HangingTime->SetText(isMember ? "" : ClockText(Run().nAutoHangupTime));
  m_ui.Label_HangingVipTime.SetActive(isMember);
  m_ui.Button_OpenByVip.SetActive(SystemCommon::Instance().m_nAutoHangupBuyVipShowDay >= SecondsOfVip() / kDay);
  m_shownVipTime = -1;
  ShowVipTime();
}

void WZ_AutoHangupLogic::ShowVipTime() {
  const int64_t left = std::max<int64_t>(SecondsOfVip(), 0);
  if (std::exchange(m_shownVipTime, left) == left) return;
  m_ui.Label_RemainingTime.SetActive(left > 0);
  m_ui.Label_RemainingTime->SetText(CountdownText(left, true));
}

// From what the player has typed, if it is a number.
bool WZ_AutoHangupLogic::Step(int32_t floors) {
  const int32_t from = ParseNumber<int32_t>(m_ui.Input_SelNum->Value()).value_or(SelTargetLayer);
  SelTargetLayer = floors < 0 ? std::max(from + floors, FloorNow() + 1) : std::min(from + floors, HighestTarget());
  m_ui.Input_SelNum->SetValue(std::to_string(SelTargetLayer));
  return SelTargetLayer != from;
}

bool WZ_AutoHangupLogic::IsSelectType(eAutoHangupTask emType) const {
  const Bound<Toggle>* const toggles[] = {&m_ui.CheckBox_Task2, &m_ui.CheckBox_Task3, &m_ui.CheckBox_Task4};
  return emType < eAutoHangupTask_Max && (*toggles[emType])->Value();
}

void WZ_AutoHangupLogic::Start() {
  if (FloorNow() >= SelTargetLayer) return Say("目标关卡，必须大于当前关卡");
  if (CItemBag2::GetInstance().GetNullItemCount() < 1) return Say(UICommon::GetString(eEnumType_AckFetchItem4));
  const auto start = [this] {
    const bool tasks[] = {IsSelectType(eAutoHangupTask_Collect), IsSelectType(eAutoHangupTask_Altar),
                          IsSelectType(eAutoHangupTask_Mining)};
    WZ_Net::Send_Msg_C_S_AutoHangupData(true, SelTargetLayer, tasks);
  };
  JoyStickLogic* stick = JoyStickLogic::GetInstance();
  if (!stick || !stick->UseJoyStick) return start();
  AskWhether(UICommon::GetString(eEnumType_AutoHangup_UseJoyStick), [=] {
    stick->UseJoyStick = false; // for now: his settings keep it
    start();
  });
}

// --- The membership ---

void Entry_ByVipRewardItemCtrl::InitData(uint16_t ustItemID, int32_t nItemCount) {
  m_ustItemID = ustItemID;
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(ustItemID);
  const IconAtlasLogic* atlases = IconAtlasLogic::GetInstance();
  base_cnt->SetText(item && nItemCount > 0 ? std::to_string(nItemCount) : "");
  if (atlases) base_icon->SetAtlas(atlases->GetItemAtlas(ustItemID));
  if (atlases) base_qa->SetAtlas(atlases->GetComAtlas());
  base_icon->SetSpriteName(item ? std::string(item->strIconInItemBag) : "");
  base_qa->SetSpriteName("Icon_" + std::to_string(item ? item->ustLevel : 1));
}

void WZ_AutoHangupLogic::ShowVipItems() {
  const auto gifts = SystemCommon::Instance().GetAutoHangupVipItemByBagSize(CItemBag2::GetInstance().GetNowBagSize());
  auto gift = gifts.begin();
  m_ui.Panel_ByVip.SetActive(true);
  m_ui.Grid_ByVipRewardItemList.Fill(gifts.size(), [&](Entry_ByVipRewardItemCtrl& row, size_t) {
    row.InitData(static_cast<uint16_t>(gift->first), gift->second);
    ++gift;
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ByVipRewardItemList.GetObject());
}

// --- What it has brought ---

// Whoever leaves the tower has just seen what he takes with him.
static bool IsClimbing() {
  const HeroFeatures* features = FeaturesOfHero();
  return features && features->m_sBabelTowerLog.m_stBabelTowerProg.m_ucState == SBabelTowerLog::eTowerState_Fighting;
}

void WZ_AutoHangupLogic::ShowAutoHangupReward() {
  m_bIsShowReward = BattleSlots::Get().isFight();
  if (m_bIsShowReward || !IsClimbing()) return;
  if (!IsShow()) SetVisible(true);
  ShowPanel(m_ui.Panel_AutoHangupReward);
  m_ui.Finds.Show();
}

void WZ_AutoHangupLogic::ShowWaitingReward() {
  if (std::exchange(m_bIsShowReward, false)) ShowAutoHangupReward();
}

} // namespace orvane
