// The prizes, what a draw costs, and how its result is shown.
#include "game/features/shops/turnplate_window.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/table_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/features/shops/shop_net.h"
#include "game/tables/bag_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/shops.h"
#include "game/ui/door.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static const CLotteryItem_wzPair* PrizeIn(int32_t cell) {
  const HeroFeatures* hero = FeaturesOfHero();
  const auto* prize =
      hero ? CLotteryItem_wzTable::GetLotteryItem_wzPair(hero->m_sLotteryLog.ustLotteryID.Get(cell)) : nullptr;
  return prize && CItemDetail::GetTheItemDetail().GetItemByID(prize->m_nItemID) ? prize : nullptr;
}

void WZ_Home_LotteryLogic::InitData() {
  m_prizes.due = [] {
    const HeroFeatures* hero = FeaturesOfHero();
    const int64_t last = hero ? hero->m_sLotteryLog.nResetTime : 0;
    return CServerTime::Instance().secondToDataTime(EndOfTime(last, Cfg_Data::Instance().m_uiLotteryResetSpanTime));
  };
  m_prizes.request = WZ_Net::Send_Msg_C_S_Req_Tesk_Lottery_Reset;

  for (int32_t cell = 0; cell < eCI_Lottery_Item_Max; cell++)
    m_ui.Icon_LotteryItem[cell].OnClick([cell] {
      if (const auto* prize = PrizeIn(cell)) ShowItemInfo({.itemId = static_cast<uint16_t>(prize->m_nItemID)});
    });
  m_ui.Button_LotteryOnce.OnClick([this] { AskToDraw(1); });
  m_ui.Button_LotteryMulti.OnClick([this] { AskToDraw(eCI_Lottery_Result_Max); });
  m_ui.Button_ResetLotteryItems.OnClick([this] { AskForNewPrizes(); });
  m_ui.Button_Recharge.OnClick([] { Door{eUI_WZ_ChongZhi}.Enter(); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });

  m_ui.Button_HelpInfo.OnClick([this] {
    m_ui.Panel_Tips.SetActive(true);
    m_ui.Label_LotteryTips_Desc->SetText(UICommon::GetString(eEnumType_WZ_Lottery_HelpInfoDesc));
  });
  m_ui.Button_CloseTips.OnClick([this] { m_ui.Panel_Tips.SetActive(false); });
  m_ui.Button_ItemPreview.OnClick([this] {
    m_ui.Panel_LotteryItemPreview.SetActive(true);
    FillTurnplateManuals(m_ui.Grid_EntryItemPreview);
  });
  m_ui.Button_CloseItemPreview.OnClick([this] { m_ui.Panel_LotteryItemPreview.SetActive(false); });
  WireTurnplateManuals(m_ui.Grid_EntryItemPreview);

  const auto repeat = [this](int32_t draws) {
    const DrawCost cost{draws, true};
    if (IsFree()) Draw(cost, cost.InTickets()); // as its button says
  };
  m_ui.Results.InitData(repeat, [this] { Refresh(); });
  HidePanels();
}

void WZ_Home_LotteryLogic::HidePanels() {
  m_ui.Panel_Tips.SetActive(false);
  m_ui.Panel_LotteryItemPreview.SetActive(false);
  m_ui.Results.Close();
}

void WZ_Home_LotteryLogic::Open(int32_t) {
  SetVisible(true);
  HidePanels();
  if (FeaturesOfHero()) m_prizes.Open();
  Refresh();
}

void WZ_Home_LotteryLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (show) return;
  m_prizes.Close();
  m_isDrawing = m_halo.isRunning = false;
  for (const Bound<SceneObject>& cell : m_ui.Icon_LotteryItem) StopCellEffect(cell);
  HidePanels();
}

void WZ_Home_LotteryLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow() || !FeaturesOfHero()) return;
  m_prizes.Update();
  m_prizes.ShowTimeLeft(m_ui.Label_ResetLeftTime);
  m_ui.Results.Update(time.fDTime);
  const TurnplateHalo::Step step = m_halo.Update(time.fDTime);
  if (step != TurnplateHalo::Stays) MarkCell(m_halo.cell);
  if (step == TurnplateHalo::Arrived) PlayCellEffect(m_ui.Icon_LotteryItem[m_halo.cell], [this] { ShowPrize(); });
}

void WZ_Home_LotteryLogic::MarkCell(int32_t cell) {
  for (int32_t i = 0; i < eCI_Lottery_Item_Max; i++) UICommon::SetItemSelect(m_ui.Icon_LotteryItem[i], i == cell);
}

// Draws

bool WZ_Home_LotteryLogic::IsFree() const {
  if (m_isDrawing)
    Say(UICommon::GetString(eEnumType_WZ_Lottery_Tips_Lottering));
  else if (m_prizes.IsWaiting())
    Say(UICommon::GetString(eEnumType_WZ_Lottery_Tips_ResetCD));
  return !m_isDrawing && !m_prizes.IsWaiting();
}

void WZ_Home_LotteryLogic::AskToDraw(int32_t draws) {
  if (!IsFree()) return;
  const DrawCost cost{draws};
  const bool inTickets = cost.InTickets();
  AskWhether(UICommon::GetString(eEnumType_WZ_Lottery_Confirm_Tips, cost.Amount(),
                                 UICommon::GetString(inTickets ? eEnumType_lottery_ticket : eEnumType_Silver),
                                 ConvertChineseNumString(draws)),
             [this, cost, inTickets] { Draw(cost, inTickets); });
}

void WZ_Home_LotteryLogic::Draw(const DrawCost& cost, bool inTickets) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || m_isDrawing) return;
  const uint32_t price = Cfg_Data::Instance().GetLotteryPrice(static_cast<uint16_t>(cost.draws), cost.isRepeat);
  if (inTickets ? !cost.InTickets() : hero->m_values.GetAllSliver() < price) return SayNotSilver();
  if (CItemBag2::GetInstance().GetNullItemCount() < cost.draws)
    return Say(UICommon::GetString(eEnumType_WZ_Lottery_Condition_Err7));
  m_isDrawing = true;
  SendValues<Msg_C_S_Req_Tesk_Lottery_Item>(cost.draws, cost.isRepeat, inTickets);
}

void WZ_Home_LotteryLogic::TakeResult(const Msg_S_C_Ack_Tesk_Lottery_Item& reply) {
  const size_t count = std::min<size_t>({reply.ucItemCnt, reply.stItems.size(), eCI_Lottery_Result_Max});
  m_won.assign(reply.stItems.begin(), reply.stItems.begin() + static_cast<ptrdiff_t>(count));
  if (!IsShow()) {
    m_isDrawing = false; // agreed to after the window was left
    return;
  }
  const bool isOne = reply.ustLotteryNum == 1;
  const int32_t cell = reply.ucLotteryIndex.Get(0);
  if (!isOne) m_halo.cell = 0;
  if (m_won.empty() || m_won.front().IsNull()) {
    m_isDrawing = false;
    return Refresh();
  }
  if (isOne && !reply.bRepeat && cell < eCI_Lottery_Item_Max) return m_halo.Start(cell);
  if (reply.bRepeat) Refresh();
  if (isOne) return ShowPrize();
  m_isDrawing = false;
  m_ui.Results.ShowAll(m_won, !reply.bRepeat);
}

void WZ_Home_LotteryLogic::OnDrawRefused() {
  m_isDrawing = false;
  if (IsShow()) Refresh(); // new prizes may have come meanwhile
}

void WZ_Home_LotteryLogic::ShowPrize() {
  m_isDrawing = false;
  if (!m_won.empty()) m_ui.Results.ShowOne(m_won.front());
}

// New prizes

void WZ_Home_LotteryLogic::AskForNewPrizes() {
  if (!IsFree()) return;
  const uint32_t price = Cfg_Data::Instance().m_uiLotteryResetItemsPrice;
  AskWhether(UICommon::GetString(eEnumType_WZ_Lottery_Tips_Reset, price), [this, price] {
    const CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (!hero) return;
    hero->m_values.GetAllSliver() < price ? SayNotSilver() : void(m_prizes.Ask(false));
  });
}

void WZ_Home_LotteryLogic::OnNewPrizes() {
  m_prizes.OnAnswer();
  if (!IsShow() || m_isDrawing || m_ui.Results.IsRevealing()) return; // shown once the draw is over
  m_halo.cell = 0;
  Refresh();
}

// What is shown

void WZ_Home_LotteryLogic::Refresh() {
  ShowMoney();
  m_prizes.ShowTimeLeft(m_ui.Label_ResetLeftTime);
  ShowGuarantee();
  ShowPrizes();
}

void WZ_Home_LotteryLogic::ShowMoney() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  m_ui.Label_Silver->SetText(LogicCommon::FormatCommonNumString(hero->m_values.GetAllSliver()));
  m_ui.Label_Ticket->SetText(
      LogicCommon::FormatCommonNumString(hero->m_values.Features().m_sLotteryLog.nLotteryTicket));
  m_ui.Label_ResetLotteryPrice->SetText(std::to_string(Cfg_Data::Instance().m_uiLotteryResetItemsPrice));
  DrawCost{1}.Show(m_ui.Label_LotteryOncePrice, m_ui.Label_LotteryOnceTicket);
  DrawCost{eCI_Lottery_Result_Max}.Show(m_ui.Label_LotteryMultiPrice, m_ui.Label_LotteryMultiTicket);
  m_ui.Results.ShowPrices();
}

void WZ_Home_LotteryLogic::ShowGuarantee() {
  constexpr int32_t kRare = 3;
  const HeroFeatures* hero = FeaturesOfHero();
  const int32_t* draws = Cfg_Data::Instance().m_mapLotteryGuarantee.Find(kRare);
  const int32_t left = hero && draws ? *draws - hero->m_sLotteryLog.GetLotteryNum(kRare) : 0;
  m_ui.Label_GuaranteeInfo->SetText(!hero || !draws ? ""
                                    : left > 0 ? UICommon::GetString(eEnumType_WZ_Lottery_Guarantee1_Prediction, left)
                                               : UICommon::GetString(eEnumType_WZ_Lottery_Guarantee1_Next));
}

void WZ_Home_LotteryLogic::ShowPrizes() {
  for (int32_t cell = 0; cell < eCI_Lottery_Item_Max; cell++) {
    SceneObject* slot = m_ui.Icon_LotteryItem[cell];
    UICommon::ClearItemIcon(slot, true, false);
    if (const auto* prize = PrizeIn(cell))
      UICommon::SetItemBaseIcon(
          slot, static_cast<uint16_t>(prize->m_nItemID),
          {.nCount = prize->m_nItemNum, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
  }
}

} // namespace orvane
