// Quick battles, and the list of gains.
#include "game/features/main_screens/idle_rewards.h"

#include "game/core/logic_common.h"
#include "game/features/items/item_tips.h"
#include "game/slots/task_facts.h"
#include "game/tables/client_texts.h"
#include "game/tables/daily_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/world_replies.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

// --- Quick battles ---

namespace {
struct QuickBattles {
  int32_t used = 0, allowed = 0; // today
  int32_t price = -1;            // of the next one; below 0 there is none to buy
};
} // namespace

static QuickBattles CountQuickBattles() {
  const CActivityCountPair* rule = CActivityCountTable::GetActivityCountPair(eActivityCount_QuickBattle);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!rule || !hero) return {};
  const int32_t used = TaskFacts::Count(rule->m_nTaskID);
  const CRefreshConsumePair* price = CRefreshConsumeTable::GetRefreshConsumePairByID(used);
  return {used, rule->m_nInitCount + hero->m_welfare.GetVipAddQuickBattleCnt(), price ? price->m_nSFSilver : -1};
}

void WZ_QuickBattleLogic::InitData() {
  m_ui.Button_Speed.OnClick([this] { Buy(); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_QuickBattleLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (show) OnDataChanged();
}

void WZ_QuickBattleLogic::OnDataChanged() {
  const int32_t price = CountQuickBattles().price;
  if (price >= 0) m_ui.Label_needrmb->SetText(std::to_string(price));
}

void WZ_QuickBattleLogic::Buy() {
  const QuickBattles battles = CountQuickBattles();
  if (battles.price < 0) return;
  if (battles.used >= battles.allowed)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_KuaiSuZhandouNoCount));
  if (CMainRolePlayer::Get()->m_values.GetData(TYPE_Silver) < battles.price) // bound silver does not pay for them
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_NotSilverZhandou));
  SendValues<MSG_C_S_REQ_QuickBattle>();
  SetVisible(false);
}

// --- The gains ---

void HangRewarItemCtrl::InitData(uint16_t item, int32_t count) {
  m_ustItemID = item;
  UICommon::SetItemBaseIcon(ItemBaseIcon, item, {.nCount = count, .bIsShowCount = true, .bShowItemName = true});
}

void ShowTipsOnClick(RowList<HangRewarItemCtrl>& cells) {
  cells.OnCreate(
      [](HangRewarItemCtrl& cell) { cell.OnClick([&cell] { ShowItemInfo({.itemId = cell.m_ustItemID}); }); });
}

void WZ_OutLineRewardLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  ShowTipsOnClick(m_ui.Grid_OutTimeRewar);
}

void WZ_OutLineRewardLogic::ShowReward(const Reward& reward) {
  SetVisible(true);
  m_ui.Label_Title_OutLine.SetActive(!reward.isQuickBattle);
  m_ui.Label_Title_QuickBattle.SetActive(reward.isQuickBattle);
  m_ui.Label_OutTime->SetText(LogicCommon::GetTimeString(static_cast<int32_t>(reward.seconds)));
  m_ui.Label_RewardMoney->SetText(LogicCommon::FormatMoneyString(reward.money));
  m_ui.Label_RewardPotential->SetText(std::to_string(reward.potential));
  std::vector<CCharItemOverview> items;
  for (const CCharItemOverview& item : reward.items)
    if (item.m_ustItemCount != 0) items.push_back(item);
  m_ui.Grid_OutTimeRewar.Fill(items.size(), [&](HangRewarItemCtrl& cell, size_t i) {
    cell.InitData(items[i].m_ustItemID, items[i].m_ustItemCount);
  });
}

static void TakeQuickBattle(const MSG_S_C_ACK_QuickBattle& msg) {
  enum { Done, Refused };
  constexpr int64_t kSeconds = 7200; // of the hero's time that it stands for
  if (msg.stResult == Refused) return ShowNotice(UICommon::GetString(eEnumType_KuaiSuZhandouShiBai));
  auto* window = WZ_OutLineRewardLogic::GetInstance();
  if (msg.stResult != Done || !window) return;
  UIUpdate::Instance().NeedUpdateUI();
  window->ShowReward({true, kSeconds, msg.dwMoney, msg.dwPotential, msg.sRewardItem});
}

void InstallIdleRewardReplies() {
  OnMessage<MSG_S_C_ACK_QuickBattle>(TakeQuickBattle);
  OnMessage<Msg_S_C_TBowl_AckOutTimeReward>([](const Msg_S_C_TBowl_AckOutTimeReward& msg) {
    if (auto* window = WZ_OutLineRewardLogic::GetInstance())
      window->ShowReward({false, msg.n64OutTime, msg.n64AddMoney, msg.n64AddPotential, msg.sRewardItem});
  });
}

} // namespace orvane
