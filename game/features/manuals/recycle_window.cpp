// Laying manuals on the scales, and what they bring.
#include "game/features/manuals/recycle_window.h"

#include "game/core/logic_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/manuals/manual_net.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_offer_tables.h"
#include "game/tables/text_ids/manuals.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_message_manager.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kBuyer = 42; // among the people

static const CCharItem* InBag(int64_t onlyId) {
  return onlyId > 0 ? CItemBag2::GetInstance().GetItemByOnlyeID(onlyId) : nullptr;
}

// For the whole stack.
static int64_t PriceOf(const CCharItem& item) {
  const auto* row = CMartialRecycle_wzTable::GetMartialRecycle_wzPair(item.itembaseinfo.ustItemID);
  return row ? int64_t{row->m_nWuShiPoint} * item.itembaseinfo.ustItemCount : 0;
}

// The best first. Those of the highest qualities are too good for it.
static std::vector<const CCharItem*> SortItemForSelectItem() {
  constexpr int32_t kTooGood = 10;
  auto manuals = FilterShowItems(eType_MijiReel, BagItems());
  std::erase_if(manuals, [](const CCharItem* item) { return QualityOf(*item) >= kTooGood; });
  std::ranges::stable_sort(
      manuals, {}, [](const CCharItem* item) { return std::pair(-QualityOf(*item), item->itembaseinfo.ustItemID); });
  return manuals;
}

void WZ_MijiRecycleLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_AutoFill.OnClick([this] { AutoFill(); });
  m_ui.Button_StartRecycle.OnClick([this] {
    if (std::ranges::any_of(m_chosen, [](int64_t id) { return id > 0; }))
      WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_Recycle(m_chosen);
  });
  for (int32_t place = 0; place < m_ui.kPlaces; place++)
    m_ui.Button_RecycleItem[place].OnClick([this, place] { ClickRecycleItem(place); });
  for (int32_t i = 0; i < m_ui.kQualities; i++)
    m_ui.CheckBox_Quality[i].OnClick(
        [this, i] { m_isTaken[static_cast<size_t>(i)] = m_ui.CheckBox_Quality[i]->Value(); });
  UIMessageManager::GetInstance().AddPressNotify(m_ui.Label_CurWuShiPoint, [this](SceneObject*, bool down) {
    m_ui.Panel_WuShiPointToolTips.SetActive(down);
    m_ui.Label_ToolTips->SetText(UICommon::GetString(eEnumType_WarmAlarm));
  });
  m_ui.Selector.InitData([this](const ItemTips& chosen) {
    if (!InBag(chosen.itemOnlyId)) return;
    std::ranges::replace(m_chosen, chosen.itemOnlyId, 0); // from another place
    m_chosen[static_cast<size_t>(m_open)] = chosen.itemOnlyId;
    Refresh();
  });
}

void WZ_MijiRecycleLogic::Open(int32_t) {
  m_chosen = {};
  m_ui.Selector.Close();
  if (!IsShow()) SetVisible(true);
  Refresh();
}

void WZ_MijiRecycleLogic::Refresh() {
  const bool isEmpty = std::ranges::none_of(m_chosen, [](int64_t id) { return id > 0; });
  m_ui.Button_StartRecycle.SetActive(!isEmpty);
  m_ui.Button_AutoFill.SetActive(isEmpty);
  m_ui.Asker.Show(kBuyer, UICommon::GetString(eEnumType_WZ_MijiRecycle_Npc_ChatInfo));
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  m_ui.Label_CurWuShiPoint->SetText(
      LogicCommon::FormatCommonNumString(player ? player->m_values.Features().m_sWuShiShopLog.nWuShiPoint : 0));
  int64_t points = 0;
  for (int32_t place = 0; place < m_ui.kPlaces; place++) {
    ShowPlace(place);
    if (const CCharItem* item = InBag(m_chosen[static_cast<size_t>(place)])) points += PriceOf(*item);
  }
  m_ui.Label_RewardWuShiPoint->SetText(std::to_string(points));
  for (int32_t i = 0; i < m_ui.kQualities; i++) m_ui.CheckBox_Quality[i]->SetValue(m_isTaken[static_cast<size_t>(i)]);
  if (m_ui.Selector.IsOpen()) ShowSelector();
}

void WZ_MijiRecycleLogic::ShowPlace(int32_t place) const {
  SceneObject* slot = m_ui.Button_RecycleItem[place];
  if (const CCharItem* item = InBag(m_chosen[static_cast<size_t>(place)]))
    UICommon::SetItemBaseIcon(slot, item, {.bIsShowCount = true, .bSelected = true});
  else
    UICommon::ClearItemIcon(slot, true, true);
}

void WZ_MijiRecycleLogic::ClickRecycleItem(int32_t place) {
  const int64_t lying = m_chosen[static_cast<size_t>(place)];
  if (InBag(lying)) {
    std::ranges::replace(m_chosen, lying, 0);
    return Refresh();
  }
  m_open = place;
  ShowSelector();
}

void WZ_MijiRecycleLogic::ShowSelector() {
  m_ui.Selector.Show(SortItemForSelectItem(), eEnumType_WZ_MijiRecycle_NoMaterial,
                     [this](const ManualRow& row, const CCharItem& item) {
                       const bool isChosen = std::ranges::count(m_chosen, item.itembaseinfo.nOnlyInt) > 0;
                       UICommon::SetItemBaseIcon(row.ItemBaseIcon, &item,
                                                 {.bIsShowCount = true, .bSelected = isChosen, .bShowItemName = true});
                       row.Label_Price->SetText(LogicCommon::FormatCommonNumString(PriceOf(item)));
                     });
}

void WZ_MijiRecycleLogic::AutoFill() {
  auto manuals = SortItemForSelectItem();
  std::erase_if(manuals, [this](const CCharItem* item) {
    const auto quality = static_cast<size_t>(QualityOf(*item));
    return quality < 1 || quality > m_isTaken.size() || !m_isTaken[quality - 1];
  });
  if (manuals.empty()) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_MijiRecycle_NoMaterial));
  for (size_t i = 0; i < std::min(manuals.size(), m_chosen.size()); i++)
    m_chosen[i] = manuals[i]->itembaseinfo.nOnlyInt;
  Refresh();
}

} // namespace orvane
