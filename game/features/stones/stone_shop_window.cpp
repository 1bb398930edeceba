// Drawing fate stones, and looking at all there are.
#include "game/features/stones/stone_shop_window.h"

#include "game/core/logic_common.h"
#include "game/data/system_common.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/features/stones/stone_look.h"
#include "game/features/stones/stone_window.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/text_ids/shops.h"
#include "game/tables/text_ids/stones.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"

#include <optional>

namespace orvane {

enum RewardType : uint16_t { enumRewardType_MingGe = 1, enumRewardType_Item = 2 };

static const CMingGe_wzPair* StoneOf(const SRewardItemsData& reward) {
  return reward.usType == enumRewardType_MingGe ? CMingGe_wzTable::GetMingGe_wzPair(reward.usItemID) : nullptr;
}

// --- Prices ---

static int64_t HeldTickets() {
  return CItemBag2::GetInstance().GetItemCount(static_cast<uint32_t>(SystemCommon::Instance().nMingGe_LotteryItemID));
}
static int32_t SilverFor(bool multi) {
  const SystemCommon& settings = SystemCommon::Instance();
  return multi ? settings.nMingGe_ManyLottery : settings.nMingGe_SingleLottery;
}
static bool HasTicketsFor(bool multi) {
  const SystemCommon& settings = SystemCommon::Instance();
  return HeldTickets() >= (multi ? settings.nMingGe_ManyLotteryItem : settings.nMingGe_SingleLotteryItem);
}

// Whether it is paid with tickets, which go first. None when he has too little of both, and is told so.
static std::optional<bool> ChoosePayment(bool multi) {
  if (HasTicketsFor(multi)) return true;
  if (HeldSilver() >= SilverFor(multi)) return false;
  SayNotSilver();
  return std::nullopt;
}

static void ShowPrice(const Bound<Label>& silver, const Bound<Label>& tickets, bool multi) {
  const bool hasTickets = HasTicketsFor(multi);
  silver.SetActive(!hasTickets);
  silver->SetText(std::to_string(SilverFor(multi)));
  tickets.SetActive(hasTickets);
}

// --- The window ---

void WZ_Hero_MingGe_ShopLogic::InitData() {
  m_ui.Button_Close.OnClick([this] {
    SetVisible(false);
    if (auto* stones = WZ_Hero_MingGeLogic::GetInstance()) stones->Refresh(m_hero);
  });
  m_ui.Button_TanMai_Once.OnClick([this] { Draw(false); });
  m_ui.Button_TanMai_Multi.OnClick([this] { Draw(true); });
  m_ui.Button_RepeatOnce.OnClick([this] { Repeat(false); });
  m_ui.Button_RepeatMulti.OnClick([this] { Repeat(true); });
  m_ui.Button_YuLan.OnClick([this] { ShowAllStones(); });
  m_ui.Button_Help.OnClick([this] {
    m_ui.Panel_Tips.SetActive(true);
    m_ui.Label_Help->SetText(UICommon::GetString(eEnumType_WZ_MingGe_MiaoShu));
  });
  const std::pair<const Bound<Button>&, const Bound<SceneObject>&> closing[] = {
      {m_ui.Button_CloseResultOnce, m_ui.Panel_Result_Once},
      {m_ui.Button_ResultOnce, m_ui.Panel_Result_Once},
      {m_ui.Button_CloseMulti, m_ui.Panel_Result_Multi},
      {m_ui.Button_ResultMulti, m_ui.Panel_Result_Multi},
      {m_ui.Button_CloseItemPreview, m_ui.Panel_MingGe_ShopItemPreview},
      {m_ui.Button_CloseInfo, m_ui.Panel_MingGeInfo}};
  for (const auto& [button, panel] : closing) button.OnClick([&panel] { panel.SetActive(false); });
  m_ui.Panel_Tips.OnClick([this] { m_ui.Panel_Tips.SetActive(false); });
  m_ui.Grid_ResultMultiItems.OnCreate(
      [this](Entry_MingGeResultItemCtrl& row) { row.OnClick([this, &row] { ShowStoneInfo(row.MingGeID); }); });
  m_ui.Grid_EntryItemPreview.OnCreate(
      [this](Entry_MingGe_ItemPreviewCtrl& row) { row.OnClick([this, &row] { ShowStoneInfo(row.MingGeID); }); });
  ClosePanels();
}

void WZ_Hero_MingGe_ShopLogic::ClosePanels() {
  for (const auto* panel : {&m_ui.Panel_Result_Once, &m_ui.Panel_Result_Multi, &m_ui.Panel_MingGe_ShopItemPreview,
                            &m_ui.Panel_Tips, &m_ui.Panel_MingGeInfo})
    panel->SetActive(false);
}

void WZ_Hero_MingGe_ShopLogic::Forget() {
  m_hero = 0;
  ClosePanels();
}

void WZ_Hero_MingGe_ShopLogic::Refresh(int64_t hero) {
  m_hero = hero;
  SetVisible(true);
  m_ui.Texture_Effect2->SetEnabled(true);
  RefreshUI();
}

// A draw whose star has not fallen yet is dropped. Its effect would play again, and send it, the next time.
void WZ_Hero_MingGe_ShopLogic::SetVisible(bool show) {
  if (!show) {
    m_waits = false;
    m_ui.Texture_Effect1->TurnOff();
  }
  Window::SetVisible(show);
}

void WZ_Hero_MingGe_ShopLogic::RefreshUI() {
  m_ui.Label_Silver->SetText(LogicCommon::FormatCommonNumString(HeldSilver()));
  m_ui.Label_Item->SetText(LogicCommon::FormatCommonNumString(HeldTickets()));
  ShowPrice(m_ui.Label_Silver_Once, m_ui.Label_Item_Once, false);
  ShowPrice(m_ui.Label_Silver_Multi, m_ui.Label_Item_Multi, true);
  ShowPrice(m_ui.Label_RepeatOncePrice, m_ui.Label_RepeatOnceItem, false);
  ShowPrice(m_ui.Label_RepeatMultiPrice, m_ui.Label_RepeatMultiItem, true);
}

// --- Drawing ---

void WZ_Hero_MingGe_ShopLogic::Draw(bool multi) {
  if (m_waits) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_Lottery_Tips_Lottering));
  const std::optional<bool> withTickets = ChoosePayment(multi);
  if (!withTickets) return;
  m_waits = true;
  m_ui.Texture_Effect1->SetPlayComplateCallFun(
      [this, multi, withTickets] { SendValues<Msg_C_S_Req_Tesk_MingGeRandom>(*withTickets, multi); });
  m_ui.Texture_Effect1->Restart();
}

void WZ_Hero_MingGe_ShopLogic::Repeat(bool multi) {
  if (const auto withTickets = ChoosePayment(multi)) SendValues<Msg_C_S_Req_Tesk_MingGeRandom>(*withTickets, multi);
}

void WZ_Hero_MingGe_ShopLogic::ShowLotteryResult(const Msg_S_C_Ack_Tesk_MingGeRandom& draw) {
  if (draw.bMulti)
    ShowLotteryResultPanelMulti(draw.sReward);
  else
    ShowLotteryResultPanelOnce(draw.sReward[0]);
  RefreshUI();
}

static void ShowReward(SceneObject* slot, const SRewardItemsData& reward) {
  ShowStone(slot, StoneOf(reward), reward.dwDamage);
  if (reward.usType == enumRewardType_Item)
    UICommon::SetItemBaseIcon(
        slot, reward.usItemID,
        {.nCount = reward.dwDamage, .bIsShowCount = true, .eMeetColor = eType_MeetSet1, .bShowItemName = true});
}

void WZ_Hero_MingGe_ShopLogic::ShowLotteryResultPanelOnce(const SRewardItemsData& reward) {
  m_ui.Panel_Result_Once.SetActive(true);
  ShowReward(m_ui.MingGeItemBaseIcon, reward);
  const CMingGe_wzPair* stone = StoneOf(reward);
  SceneObject* name = stone ? m_ui.MingGeItemBaseIcon->Child(UICommon::s_strName) : nullptr;
  if (!name) return;
  name->SetActive(true);
  if (auto* label = name->GetComponent<Label>()) label->SetText(StoneName(*stone));
}

void WZ_Hero_MingGe_ShopLogic::ShowLotteryResultPanelMulti(std::span<const SRewardItemsData> rewards) {
  m_ui.Panel_Result_Multi.SetActive(true);
  m_ui.Grid_ResultMultiItems.Fill(rewards.size(),
                                  [&](Entry_MingGeResultItemCtrl& row, size_t i) { row.UpdateInfo(rewards[i]); });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ResultMultiItems.GetObject());
}

void Entry_MingGeResultItemCtrl::UpdateInfo(const SRewardItemsData& reward) {
  constexpr int32_t kRare = 5;
  const CMingGe_wzPair* stone = StoneOf(reward);
  MingGeID = stone ? stone->m_nID : 0;
  ShowReward(ItemBaseIcon, reward);
  Texture_Effect_Select.SetActive(stone && stone->m_nQuality >= kRare);
}

// --- Looking at stones ---

void WZ_Hero_MingGe_ShopLogic::ShowAllStones() {
  m_ui.Panel_MingGe_ShopItemPreview.SetActive(true);
  const std::vector<uint16_t>& stones = CMingGe_wzTable::GetMingGeSorted();
  m_ui.Grid_EntryItemPreview.Fill(stones.size(),
                                  [&](Entry_MingGe_ItemPreviewCtrl& row, size_t i) { row.UpdateInfo(stones[i]); });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntryItemPreview.GetObject());
}

void Entry_MingGe_ItemPreviewCtrl::UpdateInfo(int32_t stone) {
  const CMingGe_wzPair* row = CMingGe_wzTable::GetMingGe_wzPair(stone);
  MingGeID = stone;
  ShowStone(&Object(), row);
  base_name.SetActive(row);
  if (row) base_name->SetText(StoneName(*row));
}

void WZ_Hero_MingGe_ShopLogic::ShowStoneInfo(int32_t stone) {
  constexpr int32_t kHighest = eWZ_MingGeLevelMax;
  const CMingGe_wzPair* row = CMingGe_wzTable::GetMingGe_wzPair(stone);
  if (!row) return;
  m_ui.Panel_MingGeInfo.SetActive(true);
  m_ui.CurMingGe_Name->SetText(StoneName(*row));
  m_ui.CurMingGe_Pro->SetText(StoneGain(*row, 1));
  m_ui.CurMingGe_ProMax->SetText(StoneGain(*row, kHighest));
  ShowStoneIcon(m_ui.CurMingGe_Icon.Get(), row);
}

} // namespace orvane
