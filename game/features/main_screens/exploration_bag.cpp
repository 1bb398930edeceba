// What the bag holds, and taking it out.
#include "game/features/main_screens/exploration_bag.h"

#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/tables/daily_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/item_requests.h"
#include "net/messages/old_arena.h"
#include "net/send_request.h"

#include <algorithm>
#include <tuple>

namespace orvane {

namespace {
struct Find {
  const CItemCommon* item;
  uint16_t count;
};
} // namespace

static std::vector<Find> Finds() {
  std::vector<Find> finds;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return finds;
  for (const CCharItemOverview& slot : hero->m_values.Live().stTbowlItem) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(slot.m_ustItemID);
    if (item && slot.m_ustItemCount > 0) finds.push_back({item, slot.m_ustItemCount});
  }
  return finds;
}

void WZ_HangRewarLogic::InitData() {
  m_ui.Button_Close.OnClick([this] {
    SetVisible(false);
    TakeAll();
  });
  ShowTipsOnClick(m_ui.Grid_HangRewar);
}

void WZ_HangRewarLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) return;
  constexpr int32_t kExploration = 13; // its row in the table of activities; without it nothing is shown
  std::vector<Find> finds;
  if (CActivityCountTable::GetActivityCountPair(kExploration)) finds = Finds();
  std::ranges::sort(finds, {}, [](const Find& find) { return std::tuple(-find.item->ustLevel, find.item->ustItemID); });
  m_ui.Grid_HangRewar.Fill(finds.size(), [&](HangRewarItemCtrl& cell, size_t i) {
    cell.InitData(finds[i].item->ustItemID, finds[i].count);
  });
  m_ui.Label_Nothing.SetActive(finds.empty());
}

bool WZ_HangRewarLogic::HasAlert(int32_t) const { return !Finds().empty(); }

void WZ_HangRewarLogic::TakeAll() {
  if (CItemBag2::GetInstance().GetNullItemCount() < 1) return Say(UICommon::GetString(eEnumType_AckFetchItem4));
  if (!Finds().empty()) SendRequest<Msg_C_S_TBowl_ReqFetchItem>([](auto&) {}); // of all
}

static void TakeOut(const Msg_S_C_TBowl_AckFetchItem& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  for (size_t i = 0; i < msg.ustItemID.size(); i++) {
    uint16_t left = msg.ustItemCnt[i];
    for (CCharItemOverview& slot : hero->m_values.Live().stTbowlItem) {
      const uint16_t taken = slot.m_ustItemID == msg.ustItemID[i] ? std::min(slot.m_ustItemCount, left) : uint16_t{0};
      slot.m_ustItemCount -= taken;
      left -= taken;
    }
  }
}

void InstallExplorationReplies() {
  OnMessage<Msg_S_C_TBowl_AckTBowl>([](const Msg_S_C_TBowl_AckTBowl& msg) {
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.Live().stTbowlItem = msg.sRewardItem;
  });
  OnMessage<Msg_S_C_TBowl_AckFetchItem>([](const Msg_S_C_TBowl_AckFetchItem& msg) {
    static constexpr CodeTexts kResults[] = {{1, 4, eEnumType_AckFetchItem1}};
    TakeOut(msg);
    SayRefusal(msg.ustResult, kResults, 0);
    RedrawAll();
  });
}

} // namespace orvane
