// The page of each gift.
#include "game/features/welfare/platform_gifts.h"

#include "game/data/system_common.h"
#include "game/features/items/item_tips.h"
#include "game/slots/hero_view.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/tabs.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

enum Progress { NotDone, Done, Taken };

static int32_t ProgressOf(int32_t variable) {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(variable) : NotDone;
}

void DyRuKouLogic::InitData() {
  const auto bind = [this](const Bound<Button>& act, const Bound<Button>& claim, const Bound<Button>& close,
                           bool shortcut) {
    act.OnClick([shortcut] { SendValues<Msg_C_S_DyCreateGift>(shortcut); });
    claim.OnClick([shortcut] { SendValues<Msg_C_S_DyGetReward>(shortcut); });
    close.OnClick([this] { SetVisible(false); });
  };
  bind(m_ui.Button_AddEntrance, m_ui.Button_GetEntranceReward, m_ui.Button_CloseEntrance, false);
  bind(m_ui.Button_CreateShortcut, m_ui.Button_GetReward, m_ui.Button_CloseShortcut, true);
  for (auto* list : {&m_ui.Grid_Entrance, &m_ui.Grid_Shortcut})
    list->OnCreate([](Entry_Dy_Ent_ItemIconCtrl& row) {
      row.OnClick([&row] { ShowItemInfo({.itemId = static_cast<uint16_t>(row.nItemID)}); });
    });
}

void DyRuKouLogic::Close() {
  SetVisible(false);
  if (Logic* home = FindLogic(eUI_WZ_GameMain_Home)) home->OnDataChanged();
}

void DyRuKouLogic::Open(int32_t type) {
  SetVisible(true);
  m_ui.Panel_Entrance.SetActive(type == emDyRuKou_Entrance);
  m_ui.Panel_Shortcut.SetActive(type == emDyRuKou_Shortcut);
  type == emDyRuKou_Entrance ? RefreshEntrance() : RefreshShortcut();
}

static void ShowRewards(RowList<Entry_Dy_Ent_ItemIconCtrl>& list, const OrderedMap<int32_t, int32_t>& rewards) {
  const std::vector items(rewards.begin(), rewards.end());
  list.Fill(items.size(), [&](Entry_Dy_Ent_ItemIconCtrl& row, size_t i) {
    row.nItemID = items[i].first;
    UICommon::SetItemBaseIcon(row.ItemIcon, static_cast<uint16_t>(row.nItemID),
                              {.nCount = items[i].second, .bIsShowCount = true, .eMeetColor = eType_MeetSet1});
  });
}

void DyRuKouLogic::RefreshEntrance() {
  const SystemCommon& settings = SystemCommon::Instance();
  ShowRewards(m_ui.Grid_Entrance, settings.m_mapEntranceReward);
  const int32_t progress = ProgressOf(settings.m_nEntranceTaskID);
  m_ui.Sprite_LingQu.SetActive(progress == Taken);
  m_ui.Button_AddEntrance.SetActive(progress == NotDone);
  m_ui.Button_GetEntranceReward.SetActive(progress == Done);
}

void DyRuKouLogic::RefreshShortcut() {
  const SystemCommon& settings = SystemCommon::Instance();
  ShowRewards(m_ui.Grid_Shortcut, settings.m_mapShortcutReward);
  const int32_t progress = ProgressOf(settings.m_nShortcutTaskID);
  if (progress >= Taken) return SetVisible(false);
  m_ui.Button_CreateShortcut->SetEnabled(progress == NotDone);
  m_ui.Button_GetReward->SetEnabled(progress == Done);
}

} // namespace orvane
