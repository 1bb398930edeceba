#include "game/features/escort/own_cart.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/task_count.h"
#include "game/features/escort/escort_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_tips.h"
#include "game/tables/event_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/escort.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"

#include <algorithm>
#include <cstdio>
#include <ranges>

namespace orvane {

void OwnCart::InitData() {
  Panel_Protect_Report.SetActive(false);
  // The one takes the place of the other: an impatient press would send the next cart off as it is.
  Button_Start_BiaoChe.OnClick([this] {
    constexpr double kPause = 1;
    if (Clock::GetInstance().ExactRealTime() - m_claimedAt > kPause) WZ_Net::Send_Msg_C_S_Req_Tesk_YunBiao(true);
  });
  Button_Reward_Claim.OnClick([this] {
    m_claimedAt = Clock::GetInstance().ExactRealTime();
    WZ_Net::Send_Msg_C_S_Req_Tesk_YunBiao(false);
  });
  Button_UpgradeBiaoCheQuality.OnClick([] { WZ_Net::Send_Msg_C_S_Req_Tesk_ChongZhiBiaoChe(); });
  Button_Protect_Report.OnClick([this] {
    Panel_Protect_Report.SetActive(true);
    SendValues<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog>();
    RefBeiJieLog();
  });
  Button_CloseProtect_Report.OnClick([this] { Panel_Protect_Report.SetActive(false); });
  GridReward.OnCreate([](Item_RewardItemCtrl& cell) {
    cell.OnClick([&cell] {
      if (cell.itemId) ShowItemInfo({.itemId = cell.itemId});
    });
  });
}

void OwnCart::ShowType(emShowType type) {
  const bool isReady = type == emShowType_NotBiaoChe, isOnItsWay = type == emShowType_HaveBiaoChe;
  BiaoChePanel.SetActive(isReady || isOnItsWay);
  Panel_Protect_Report.SetActive(false);
  for (const Bound<Button>* button : {&Button_UpgradeBiaoCheQuality, &Button_Start_BiaoChe}) button->SetActive(isReady);
  for (const Bound<Button>* button : {&Button_Protect_Report, &Button_Reward_Claim}) button->SetActive(isOnItsWay);
  Label_Protect_Report_Count.SetActive(isOnItsWay);
  Sprite_BiaoCheIcon.SetActive(isReady);
  YunBiaoPanel.SetActive(isOnItsWay);
  if (!isOnItsWay) return;
  UICommon::PlayAnimation(YunBiaoBg);
  SendValues<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog>(); // how often it has been robbed is seen at once
}

// --- The cart ---

void OwnCart::Refresh(const CYaBiao_wzPair& cart, bool onItsWay) {
  const SystemCommon& rules = SystemCommon::Instance();
  RefBiaoCheUI(cart, onItsWay);
  Label_LaveBiaoCheCount->SetText(UICommon::GetString(
      eEnumType_WZ_YaBiao_Err14, CTaskCount::Instance().GetTaskCount(rules.m_nTaskid_yb), rules.m_nCount_yb));
  Label_UpgradeBiaoCheQuality_NeedDiamond->SetText(std::to_string(rules.m_nShengPinZhi_yb));
  Label_BiaoCheName->SetText(CartName(cart));
  Label_BiaoChNeedTime->SetText(
      "[36240E]" + UICommon::GetString(eEnumType_WZ_Time_Minute, cart.m_nYbTime / 60, cart.m_nYbTime % 60));
  for (const Bound<Sprite>* icon : {&Sprite_BiaoCheIcon, &Sprite_Cart}) (*icon)->SetSpriteName(cart.m_strIcon);
  Label_Reward_Status->SetText("");
  Label_Protect_Report_Count->SetText(
      UICommon::GetString(eEnumType_WZ_YaBiao_Err16, Tesk_YaBiaoDataMgr::GetInstance().RobbedCount, 2));
  Label_Reward_FightPower->SetText(
      LogicCommon::FormatCommonNumString(GameHeroMgr::GetInstance().GetBattleFightPower()));

  std::vector<std::pair<int32_t, int64_t>> rewards(cart.m_dicRewardItem.begin(), cart.m_dicRewardItem.end());
  std::erase_if(rewards, [](const auto& reward) { return reward.first < 1 || reward.second < 1; });
  GridReward.Fill(rewards.size(), [&](Item_RewardItemCtrl& cell, size_t i) {
    cell.SetRCItemInfo(static_cast<uint16_t>(rewards[i].first), rewards[i].second);
  });

  const bool shines = onItsWay && !cart.m_strEffect.empty();
  if (shines) BiaoChe_Texture_Effect->strResName = cart.m_strEffect;
  BiaoChe_Texture_Effect->SetEnabled(shines);
  if (onItsWay) ShowWay();
}

void OwnCart::RefBiaoCheUI(const CYaBiao_wzPair& cart, bool onItsWay) {
  for (int32_t quality = 1; quality <= eWZ_YaBiao_QualityMax; quality++) {
    const CYaBiao_wzPair* row = CYaBiao_wzTable::GetYaBiao_wzPair(quality);
    const Bound<Label>& banner = Label_BCQuality[quality - 1];
    if (!row || !banner) continue;
    banner.SetActive(!onItsWay);
    banner->SetText(CartName(*row));
    if (SceneObject* mark = banner->Object().Child("Sprite")) mark->SetActive(quality == cart.m_nQuality);
  }
}

void OwnCart::ShowWay() {
  const int64_t left = SecondsToArrival();
  const bool isKnown = CartUnderWay() != nullptr, isThere = isKnown && left < 1;
  char time[48];
  std::snprintf(time, sizeof time, "[339608]%02d分%02d秒", static_cast<int>(left / 60), static_cast<int>(left % 60));
  if (isThere && Button_Reward_Claim && !Button_Reward_Claim->Enabled()) // it may have been robbed on its way
    SendValues<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog>();
  Label_BiaoChNeedTime->SetText(!isKnown ? "[339608]运送中!" : isThere ? "[339608]完成运镖!" : time);
  Button_Reward_Claim->SetEnabled(isThere);
}

void Item_RewardItemCtrl::SetRCItemInfo(uint16_t nItemID, int64_t nItemCount) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(nItemID);
  itemId = item ? nItemID : 0;
  UICommon::ClearItemIcon(&Object(), true, false);
  if (item) UICommon::SetItemBaseIcon(&Object(), nItemID, {.nCount = nItemCount, .bIsShowCount = true});
}

// --- Who has robbed it ---

static std::string TextOf(DateTime moment) {
  const LocalDate date = moment.Parts();
  char text[32];
  std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", date.year, date.month, date.day, date.hour,
                date.minute, date.second);
  return text;
}

void OwnCart::RefBeiJieLog() {
  std::vector<const TESK_QiangJieLog*> entries;
  for (const TESK_QiangJieLog& entry : Tesk_YaBiaoDataMgr::GetInstance().QiangJieLog | std::views::reverse)
    if (!entry.IsNull() && CYaBiao_wzTable::GetYaBiao_wzPair(entry.bEscortQuality)) entries.push_back(&entry);
  Grid_Protect_Report.Fill(entries.size(), [&](Item_YaBiao_Protect_ReportCtrl& line, size_t i) {
    const TESK_QiangJieLog& entry = *entries[i];
    const CYaBiao_wzPair& cart = *CYaBiao_wzTable::GetYaBiao_wzPair(entry.bEscortQuality);
    line.Label_Status->SetText(UICommon::GetString(entry.bWin ? eEnumType_WZ_YaBiao_Err26 : eEnumType_WZ_YaBiao_Err27));
    line.Label_Time->SetText(TextOf(CServerTime::Instance().secondToDataTime(entry.n64Time)));
    line.Label_Desc->SetText(UICommon::GetString(entry.bWin ? eEnumType_WZ_YaBiao_Err25 : eEnumType_WZ_YaBiao_Err24,
                                                 UICommon::QualityColorString(cart.m_nQuality), cart.m_strName,
                                                 OwnerName(entry.szCharName)));
  });
}

} // namespace orvane
